#pragma once
#include <optional>

#include "Ingredient.h"
#include "Script.h"

// Takes the words of a line one after the other. Numbers that move are written 300>900>200.
class Words {
 public:
  explicit Words(const Line& line, std::size_t first = 0) : line_(line), next_(first) {}

  bool hasMore() const { return next_ < line_.words.size(); }
  std::string take();
  double number();
  double positive();
  double time();  // 0 or more
  int key();      // of a note such as c4
  Curve curve();
  // Hertz, a note (c5), or x2: twice the pitch of the note that is played.
  Frequency frequency();
  std::optional<Frequency> maybeFrequency();
  [[noreturn]] void refuse(const std::string& word) const;  // it is not known here

 private:
  const Line& line_;
  std::size_t next_;
};
