/*
 * Ranks the player and the friends with a cached score for one level, and hangs the result on a
 * dialog's panel. build() first fills cells_ through rank(), then hands them to a
 * LeaderBoardScroller and places its content. destroy() ends the scroller before it lets the panel
 * and the cells go.
 */
#include "cloud/dialogs/AssemblyLeaderBoard.h"

#include <algorithm>

#include "app/Main.h"
#include "cloud/VornCloud.h"
#include "cloud/dialogs/LeaderBoardScroller.h"
#include "framework/ImageUtil.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"
#include "ui/dialogs/BaseDialog.h"

namespace {
constexpr int BELOW_TOP = 1310, LEFT_OF_MIDDLE = 15;  // design units
}

AssemblyLeaderBoard::AssemblyLeaderBoard(Ref<Container> panel, int levelNum, BaseDialog* dialog,
                                         double defWidth)
    : panel_(std::move(panel)), levelNum_(levelNum), dialog_(shared(dialog)), defWidth_(defWidth) {}

void AssemblyLeaderBoard::build() {
  rank();
  const double stageWidth = Main::stageWidth / panel_->scaleX();  // as the panel measures
  scroller_ = make<LeaderBoardScroller>(cells_, dialog_, stageWidth);
  const double width = scroller_->maxNonVisHorizontalScroll();
  // Without art the strip starts at 0. One wider than the stage has the panel's own offset undone;
  // a narrower one is centred on the art: with a defWidth of 968 and a width of 600 it starts at
  // 184, less the adapted 15.
  const double x = defWidth_ == -1      ? 0
                   : width > stageWidth ? -panel_->x() / panel_->scaleX()
                                        : (defWidth_ - width) / 2 - adaptSize(LEFT_OF_MIDDLE);
  scroller_->content->setPosition(x, adaptSize(BELOW_TOP));
  panel_->addChild(scroller_->content);
}

void AssemblyLeaderBoard::rank() {
  // getScore() takes the level counted from 1, the cloud's cache the one counted from 0.
  const auto data = appData();
  // The player comes first, and so stays before friends with the same score.
  cells_ = {{.nameUser = Language::getText(Language::You_TXT),
             .bitmapTexture = ImageUtil::createTextureFromBitmap(data->profilePictureBitmap.get()),
             .scoreUser = data->getScore(levelNum_ + 1),
             .isYouIcon = true}};
  for (const FriendScore& result : cloud()->getPreLoadedScoreDataByLevel(levelNum_)) {
    const auto person = cloud()->getFriendDataByFriendFBID(result.fbId);
    cells_.push_back(
        {.nameUser = result.name,
         .bitmapTexture = ImageUtil::createTextureFromBitmap(person ? person->bitmap.get() : nullptr),
         .scoreUser = result.scores});
  }
  std::ranges::stable_sort(cells_, std::greater(), &LeaderBoardData::scoreUser);
  // Added after the sort, the button stays last whatever the scores are. The loop below numbers it
  // too: after the player and two friends it gets 4.
  cells_.push_back({.isFacebookBtn = true});
  for (int place = 0; auto& cell : cells_) cell.number = ++place;
}

void AssemblyLeaderBoard::destroy() {
  if (scroller_) std::exchange(scroller_, nullptr)->destroy();
  panel_ = nullptr;
  cells_.clear();
  Controller::destroy();
}
