/*
 * Starts a sample movie on the button when constructed and leaves it on the main clock until
 * destroy() disposes it; stop() and resume() do not touch it.
 */
#include "flow/parts/CoinsShopLiveObj.h"

#include "animation/SampleMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"

namespace {
constexpr double FRAME_RATE = 50;
}

CoinsShopLiveObj::CoinsShopLiveObj(const Ref<Node>& displayObject, const Ref<Container>& targ)
    : movie_(ImageUtil::createLPSampleMovieCont("Shop_BtnBox_anim_sample",
                                                Application::instance()->menuAnimLib, displayObject, targ, {},
                                                FRAME_RATE)) {
  mainClock().add(movie_);
}

void CoinsShopLiveObj::destroy() { movie_->dispose(); }
