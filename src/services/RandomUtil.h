#pragma once
#include <span>
#include <vector>

// Whole numbers by chance, all equally likely (which those of MMath are not).
class RandomUtil {
 public:
  static int randomInt();  // 0 to the largest int
  // From the smaller up to, not including, the larger; equal ones give themselves.
  static int generateRandom(int low, int high);
  static bool randomBoolean() { return randomInt() % 2 == 0; }
  static bool chance(int n) { return n < 2 || randomInt() % n == 0; }  // one in n
  static int chooseWeighedItem(std::span<const int> weights);          // its index
  static std::vector<int> generateRandomArray(int n);                  // 0 to n - 1, shuffled
};
