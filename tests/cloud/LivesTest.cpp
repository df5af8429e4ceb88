// Random lives: LIVES is how many, SEED is other luck. A life in which something went wrong is told by its
// shortest part in which the same still does.
#include "Life.h"
#include "support/FromOutside.h"

namespace {

using Steps = std::vector<Life::Step>;

Steps randomSteps(unsigned seed) {
  constexpr int MOST = 24;
  constexpr std::array WEATHER = {BadLine::good, BadLine::good, BadLine::bad, BadLine::cut};
  std::vector<const Life::Deed*> choice;
  // Each deed enters the choice as often as its weight says, so an even draw favours it in
  // proportion: a deed of weight 3 fills three places.
  for (const Life::Deed& deed : Life::DEEDS) choice.insert(choice.end(), deed.weight, &deed);
  std::mt19937 dice(seed);
  Steps steps(1 + dice() % MOST);
  for (auto& [deed, day, luck] : steps) {
    deed = choice[dice() % choice.size()];
    day = WEATHER[dice() % WEATHER.size()];
    luck = dice();
  }
  return steps;
}

struct Outcome {
  explicit Outcome(const Steps& steps) : steps(steps) {
    Life life;
    wrong = life.live(steps);
    story = life.story();
  }
  // Without the numbers.
  std::string kind() const {
    // Digits go and the text is cut at the first semicolon, so two lives that fail alike but with
    // other amounts count as the same kind. Without a semicolon the whole text stays.
    std::string letters = wrong;
    std::erase_if(letters, [](unsigned char letter) { return std::isdigit(letter); });
    return letters.substr(0, letters.find(';'));
  }

  Steps steps;
  std::string wrong, story;
};

Outcome shortest(Outcome found) {
  const auto isSimpler = [&found](const Steps& steps) {
    const Outcome other(steps);
    const bool isSame = other.kind() == found.kind();
    if (isSame) found = other;
    return isSame;
  };
  // Going from the last step to the first keeps the lower indexes valid when a step is erased.
  for (std::size_t i = found.steps.size(); i-- > 0;) {
    Steps fewer = found.steps, calmer = found.steps;
    fewer.erase(fewer.begin() + static_cast<long>(i));
    calmer[i].day = BadLine::good;
    // The order matters: only if the life without step i no longer fails alike is found.steps
    // unchanged, and index i still in range for the second attempt, which keeps the step but gives
    // it a good day.
    if (!isSimpler(fewer) && found.steps[i].day != BadLine::good) isSimpler(calmer);
  }
  return found;
}

TEST(LivesTest, NothingThatAPlayerHasEarnedIsLostOrDoubled) {
  const int lives = fromOutside("LIVES", 4), first = fromOutside("SEED", 28);
  for (int seed = first; seed < first + lives; ++seed) {
    const Outcome outcome(randomSteps(seed));
    if (outcome.wrong.empty()) continue;
    const Outcome simplest = shortest(outcome);
    ADD_FAILURE() << "SEED=" << seed << " LIVES=1, " << outcome.wrong << "\nIn short:\n"
                  << simplest.story << "=> " << simplest.wrong;
  }
}

}  // namespace
