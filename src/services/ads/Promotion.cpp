/*
 * Picks one of the promoted games at random for a small image or a full-screen overlay. After
 * setGames() and loadPictures(), a choice falls only on a game whose picture has arrived. A place
 * in names_ is also a place in storeIds, so both must keep the same order. chooseImage() remembers
 * its game for openChosenGame(); the full-screen choice leaves that memory alone.
 */
#include "services/ads/Promotion.h"

#include "platform/data/Log.h"
#include "platform/device/Program.h"
#include "platform/display/Texture.h"
#include "services/KVMobileUtils.h"
#include "services/RandomUtil.h"
#include "services/ads/PromoOverlay.h"
#include "services/ads/PromoPictures.h"

namespace {
constexpr std::size_t MOST_GAMES = 32;  // each costs two requests, and the memory of two pictures
}

void Promotion::build() {
  const std::string device = KVMobileUtils::TABLET ? "_tablet" : "_phone";
  const std::string shape =
      KVMobileUtils::ORIENTATION == KVMobileUtils::LANDSCAPE ? "_landscape" : "_portrait";
  using Kind = PromoPictures::Kind;
  images_ = make<PromoPictures>(Kind{.fileEnding = ".png", .addressEnding = ".png", .mayBeShipped = true});
  fullScreens_ = make<PromoPictures>(Kind{.fileEnding = "_fs.png", .addressEnding = device + shape + ".jpg"});
}

void Promotion::setGames(const Value& names) {
  names_.clear();
  for (const Value& item : names.items()) {
    if (names_.size() == MOST_GAMES) return logLine("Too many promoted games: the rest is left out");
    // A name becomes part of a path.
    const std::string name = item.toText().value_or("");
    if (!Storage::isPlain(name)) logLine("The name of a promoted game is refused");
    // A refused name still takes a place, or later games would get the store id of a neighbour.
    names_.push_back(Storage::isPlain(name) ? name : "");
  }
}

// Skips a name equal to the one before it: for A, A, B it loads A and B once per kind.
void Promotion::loadPictures() {
  for (const auto& pictures : {fullScreens_, images_})
    for (std::size_t i = 0; i < names_.size(); ++i)
      if (!names_[i].empty() && (i == 0 || names_[i] != names_[i - 1])) pictures->load(names_[i]);
}

std::optional<Promotion::Game> Promotion::chooseGame(const PromoPictures& pictures) const {
  // The walk starts at random and wraps round: with 3 games and start 2 it tries 2, 0, 1. The
  // remainder also brings a start equal to the size back to 0.
  const std::size_t start = RandomUtil::generateRandom(0, static_cast<int>(names_.size()));
  for (std::size_t step = 0; step < names_.size(); ++step) {
    const std::size_t i = (start + step) % names_.size();
    if (pictures.of(names_[i])) return Game{names_[i], storeIds.at(i).toText().value_or("")};
  }
  return std::nullopt;
}

Ref<Texture> Promotion::chooseImage() {
  chosen_ = chooseGame(*images_);
  return chosen_ ? Texture::fromPicture(*images_->of(chosen_->name), true) : nullptr;
}

void Promotion::openChosenGame() {
  if (!chosen_ || chosen_->storeId.empty()) return;
  KVMobileUtils::showAppInStore(chosen_->storeId);
  KVMobileUtils::logEvent("promoImageClicked", Value::object({{"game", chosen_->name}}));
}

bool Promotion::showFullScreen() {
  // With no games at all, not even the failure is logged.
  if (names_.empty()) return false;
  const auto game = chooseGame(*fullScreens_);
  if (game) {
    if (const auto earlier = overlay_.lock()) earlier->dispose();
    overlay_ = program().overlay().addChild(make<PromoOverlay>(*fullScreens_->of(game->name), game->storeId));
  }
  KVMobileUtils::logEvent(game ? "fsAdXPShown" : "fsAdXPNotShown");
  return game.has_value();
}
