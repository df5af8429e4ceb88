// Makes everything that the game loads from the sources in assets/: docs/assets.md.
#include <malloc.h>

#include <cstdlib>
#include <iostream>

#include "Sheets.h"

namespace {

// Drawings stay drawn, whichever worktree asks for them.
fs::path memory() {
  const char* cache = std::getenv("XDG_CACHE_HOME");
  const char* home = std::getenv("HOME");
  return (cache && *cache ? fs::path(cache) : fs::path(home ? home : "/tmp") / ".cache") / "game-drawings";
}

}  // namespace

int main(int count, char** arguments) {
  const std::vector<std::string> given(arguments + 1, arguments + count);
  const std::string option = given.size() > 3 ? given[3] : "";
  if (given.size() < 3 || (option == "--sheets" && given.size() < 5)) {
    std::cerr << "usage: asset_builder SOURCES CONTENT FONT [--left | --sheets FOLDER]\n";
    return 2;
  }
  // Blurs take and give back megabytes all the time: keep them instead of asking the system anew.
  mallopt(M_MMAP_THRESHOLD, 1 << 30);
  mallopt(M_TRIM_THRESHOLD, 1 << 30);
  mallopt(M_ARENA_MAX, 1);

  return runBuilder([&](Report& report) {
    const Painter painter(memory(), given[2]);
    const Content content(given[0], given[2], painter, report);
    if (option == "--sheets") {
      drawSheets(content, painter, given[4]);
      return;
    }
    Output output(given[1]);
    content.make(output);
    if (output.count() > 0) painter.forgetOld();
    const bool isAsked = option == "--left";
    if (output.count() > 0 || isAsked) report.printLeft(isAsked);
    if (isAsked) report.printNotes();
  });
}
