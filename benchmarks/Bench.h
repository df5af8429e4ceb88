#pragma once
#include <functional>
#include <string>

class Driver;

// One benchmark; a static object of this class in any file here is run by ./bench.
class Bench {
 public:
  Bench(std::string name, std::function<void()> run);
};

// One line of the output.
void figure(const std::string& name, double value, const std::string& unit);
// Milliseconds that a call takes.
double milliseconds(const std::function<void()>& call);
// What this thread has worked so far, without the time that others had the processor.
double cpuNanoseconds();
// From now on frames are drawn, but their pixels are left out: filling them is the work of a graphics
// processor.
void drawWithoutPixels(Driver& driver);
