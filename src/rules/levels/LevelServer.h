#pragma once
#include <string>

#include "platform/data/Xml.h"
#include "platform/device/Http.h"

// How developer builds speak to the server that keeps the levels of the editor.
struct LevelServer {
  static constexpr int LEVELS_PER_PAGE = 10;

  // `operation`: "save", "removeOne", "getAll" or "getOne".
  static HttpRequest request(const std::string& operation, HttpRequest::Fields fields);
  // Answers while no `levelServer` is set.
  static inline HttpAnswer (*local)(const HttpRequest&) = nullptr;

  // What cannot be read counts as an error.
  struct Reply {
    explicit Reply(const HttpAnswer& answer);
    int number(std::string_view attribute) const;  // 0 when it is missing

    XmlElement root;
    bool isError = true;
    std::string message = "Unreadable answer";
  };
};
