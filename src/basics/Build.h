#pragma once

// What kind of program was built.
struct Build {
  static constexpr int version = 102;
  static inline bool isDeveloper = DEVELOPER_BUILD;  // tests switch it
};
