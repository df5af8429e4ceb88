/*
 * Keeps the list of benchmarks, runs them and offers the helpers they measure with. Static Bench
 * objects enter themselves before main() begins; main() then forks a child for each benchmark
 * whose name contains the first argument, or for every one without an argument.
 */
#include "Bench.h"

#include <GLES3/gl3.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <ctime>
#include <map>

#include "platform/device/Driver.h"

namespace {
std::map<std::string, std::function<void()>>& all() {
  // A local static is built on first use, so it is ready for Bench objects in other files,
  // whatever order their initialisation takes. A second benchmark of the same name replaces the
  // first.
  static std::map<std::string, std::function<void()>> benches;
  return benches;
}
}  // namespace

Bench::Bench(std::string name, std::function<void()> run) { all()[std::move(name)] = std::move(run); }

void figure(const std::string& name, double value, const std::string& unit) {
  std::string text = name;
  for (char& c : text)
    if (c == ' ') c = '_';
  std::printf("%s %.4g %s\n", text.c_str(), value, unit.c_str());
  std::fflush(stdout);
}

double milliseconds(const std::function<void()>& call) {
  const auto start = std::chrono::steady_clock::now();
  call();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

double cpuNanoseconds() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return 1e9 * static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec);
}

void drawWithoutPixels(Driver& driver) {
  driver.drawing(true);
  glEnable(GL_RASTERIZER_DISCARD);
}

// Each in a process of its own: none finds the window open or the memory warm.
int main(int count, char** arguments) {
  int failures = 0;
  for (const auto& [name, run] : all()) {
    if (count > 1 && name.find(arguments[1]) == std::string::npos) continue;
    const pid_t child = fork();
    if (child == 0) {
      run();
      return 0;
    }
    int status = 0;
    waitpid(child, &status, 0);
    // An uncaught exception or a signal makes the status nonzero as well, so a crashed benchmark
    // counts as one failure.
    failures += status != 0;
  }
  return failures;
}
