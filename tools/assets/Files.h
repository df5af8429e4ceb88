#pragma once
#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace fs = std::filesystem;

std::string readFile(const fs::path& path);
// Whole or not at all; makes the folder.
void writeFile(const fs::path& path, std::string_view content);
// Files of one ending directly in a folder, sorted; none when there is no such folder.
std::vector<fs::path> filesIn(const fs::path& folder, const std::string& ending);

std::vector<std::string> split(std::string_view text, char separator);
std::vector<std::string> words(std::string_view text);
std::string trimmed(std::string_view text);

struct XmlMistake {
  int line;
  std::string text;
};
std::optional<XmlMistake> xmlMistake(std::string_view text);

// Names a content: equal contents, equal names.
std::string fingerprint(std::string_view content);

// Calls work(0) ... work(count - 1) on all processors; the first error is thrown on.
void inParallel(std::size_t count, const std::function<void(std::size_t)>& work);
