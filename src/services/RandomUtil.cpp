/*
 * Draws numbers from randomInt(), brought into a range by the remainder, and builds weighted
 * choices and shuffles on them.
 */
#include "services/RandomUtil.h"

#include <algorithm>
#include <limits>
#include <numeric>

#include "platform/data/Numbers.h"

int RandomUtil::randomInt() { return toInt(roundHalfUp(randomReal() * std::numeric_limits<int>::max())); }

int RandomUtil::generateRandom(int low, int high) {
  if (low == high) return low;
  if (high < low) std::swap(low, high);
  return randomInt() % (high - low) + low;
}

int RandomUtil::chooseWeighedItem(std::span<const int> weights) {
  const int sum = std::accumulate(weights.begin(), weights.end(), 0);
  if (sum <= 0) return 0;
  // Weights 2, 3, 5 add up to 10; a draw of 4 leaves 2, then -1, so index 1 is chosen.
  int left = randomInt() % sum, index = 0;
  while ((left -= weights[index]) >= 0) ++index;
  return index;
}

std::vector<int> RandomUtil::generateRandomArray(int n) {
  std::vector<int> numbers(std::max(n, 0));
  std::iota(numbers.begin(), numbers.end(), 0);
  for (int& number : numbers) std::swap(number, numbers[generateRandom(0, n)]);
  return numbers;
}
