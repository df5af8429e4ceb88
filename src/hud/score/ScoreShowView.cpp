/*
 * Waits out its delay on the game clock with an empty container, then puts the points in it and
 * plays a movie on that container. When the movie ends, the content is hidden and onShowEnd tells
 * the listener.
 */
#include "hud/score/ScoreShowView.h"

#include "animation/SampleMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "play/GameLocation.h"
#include "play/LevelLayers.h"

void ScoreShowView::build() {
  createContent(layers()->scoreLay, position_);
  addDelayedCall(loc()->gameJuggler, _extraDelay, bind(this, &ScoreShowView::show));
}

void ScoreShowView::destroy() {
  // There is no movie yet if the view is destroyed during its delay.
  if (rise_) std::exchange(rise_, nullptr)->dispose();
  View::destroy();
}

void ScoreShowView::show() {
  const auto text = TextUtil::createTxtCentred({}, "+" + std::to_string(_count),
                                               TextUtil::VIVAVIZER_COMMON_DIGIT, TextUtil::TXT_46);
  content->addChild(text)->alignPivot();
  rise_ = ImageUtil::createOPSampleMovieContRemove("add_score_anim_sample", app()->animLib, content,
                                                   layers()->scoreLay, bind(this, &ScoreShowView::onShown));
  loc()->gameJuggler->add(rise_);
}

void ScoreShowView::onShown() {
  content->setVisible(false);
  onShowEnd.dispatch();
}
