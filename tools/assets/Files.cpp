/*
 * Helpers for files, text and threads that share no state between calls. Failures to read or write
 * are thrown, while xmlMistake() returns what it finds, for the caller to report.
 */
#include "Files.h"

#include <pugixml.hpp>

#include <algorithm>
#include <atomic>
#include <cstdint>
#include <cstdio>
#include <exception>
#include <fstream>
#include <iterator>
#include <mutex>
#include <sstream>
#include <stdexcept>
#include <thread>

std::string readFile(const fs::path& path) {
  std::ifstream in(path, std::ios::binary);
  if (!in) throw std::runtime_error("cannot read " + path.string());
  return {std::istreambuf_iterator<char>(in), {}};
}

void writeFile(const fs::path& path, std::string_view content) {
  fs::create_directories(path.parent_path());
  // The thread's id keeps two writers of one path apart. The part file lies in the target's
  // folder, so the rename need not copy between file systems.
  std::ostringstream part;
  part << path.string() << '.' << std::this_thread::get_id() << ".part";
  {
    std::ofstream out(part.str(), std::ios::binary);
    out.write(content.data(), std::streamsize(content.size()));
    // Closing flushes the buffer, so the test below also sees a write that failed late.
    out.close();
    if (!out) throw std::runtime_error("cannot write " + path.string());
  }
  fs::rename(part.str(), path);
}

std::vector<fs::path> filesIn(const fs::path& folder, const std::string& ending) {
  std::vector<fs::path> found;
  if (!fs::is_directory(folder)) return found;
  for (const auto& entry : fs::directory_iterator(folder))
    if (entry.path().extension() == ending) found.push_back(entry.path());
  // Directories are listed in no fixed order; sorting makes runs repeatable.
  std::sort(found.begin(), found.end());
  return found;
}

std::vector<std::string> split(std::string_view text, char separator) {
  std::vector<std::string> parts;
  // With <= a trailing separator yields a last empty part: "a;b;" gives a, b and "". An empty text
  // gives one empty part.
  for (std::size_t start = 0; start <= text.size();) {
    const std::size_t end = std::min(text.find(separator, start), text.size());
    parts.emplace_back(text.substr(start, end - start));
    start = end + 1;
  }
  return parts;
}

std::vector<std::string> words(std::string_view text) {
  std::istringstream in{std::string(text)};
  return {std::istream_iterator<std::string>(in), {}};
}

std::string trimmed(std::string_view text) {
  const auto first = text.find_first_not_of(" \t\r");
  if (first == std::string_view::npos) return "";
  return std::string(text.substr(first, text.find_last_not_of(" \t\r") - first + 1));
}

std::optional<XmlMistake> xmlMistake(std::string_view text) {
  pugi::xml_document document;
  const auto result = document.load_buffer(text.data(), text.size());
  if (result) return {};
  return XmlMistake{1 + int(std::count(text.begin(), text.begin() + result.offset, '\n')),
                    result.description()};
}

std::string fingerprint(std::string_view content) {
  // FNV-1a with two starts: 128 bits.
  std::uint64_t a = 0xcbf29ce484222325u, b = 0x9e3779b97f4a7c15u;
  for (const unsigned char byte : content) {
    a = (a ^ byte) * 0x100000001b3u;
    b = (b ^ byte) * 0x100000001b3u + 0x632be59bd9b4e019u;
  }
  // Two times 16 hex digits and the closing zero.
  char text[33];
  std::snprintf(text, sizeof text, "%016llx%016llx", static_cast<unsigned long long>(a),
                static_cast<unsigned long long>(b));
  return text;
}

void inParallel(std::size_t count, const std::function<void(std::size_t)>& work) {
  std::atomic<std::size_t> next = 0;
  std::exception_ptr error;
  std::mutex mutex;
  const auto run = [&] {
    // The counter hands out each index once, in whatever order threads come. After an error the
    // remaining indices are still worked on.
    for (std::size_t i; (i = next++) < count;) try {
        work(i);
      } catch (...) {
        std::scoped_lock lock(mutex);
        if (!error) error = std::current_exception();
      }
  };
  std::vector<std::jthread> threads;
  // hardware_concurrency() may return 0 when the number is unknown.
  const std::size_t wanted = std::min<std::size_t>(count, std::max(1u, std::thread::hardware_concurrency()));
  // Starts at 1 because the calling thread works too.
  for (std::size_t i = 1; i < wanted; ++i) threads.emplace_back(run);
  run();
  // Destroying a jthread joins it, so error is read only after all work has ended.
  threads.clear();
  if (error) std::rethrow_exception(error);
}
