/*
 * Lays out a notice in two steps: build() drops the panel in, and dialogAppearanceEnd() fills it
 * once it has arrived. The texts and their places come from look_, the buttons from the derived
 * class.
 */
#include "shop/NoticeDialog.h"

#include "rules/player/Language.h"
#include "shop/ArtButton.h"
#include "ui/buttons/TouchButton.h"

namespace {

// Design units.
constexpr int WIDTH = 968, HEIGHT = 1190, MIDDLE = WIDTH / 2;
constexpr int TEXT_WIDTH = 674, HEADLINE_HEIGHT = 142, BODY_SIZE = 48;
constexpr ArtButton MAIN_BUTTON{"UpdateBtn", 64, 490};
constexpr Point MAIN_PLACE{172, 1108};
constexpr double MAIN_SCALE = 1.1;

}  // namespace

void NoticeDialog::build() {
  BaseDialog::build();
  dropIn(look_.back, WIDTH, HEIGHT);
}

void NoticeDialog::dialogAppearanceEnd() {
  BaseDialog::dialogAppearanceEnd();
  createTitle(look_.title);
  addTextInBand(Point(MIDDLE, look_.headlineTop), HEADLINE_HEIGHT, Language::getText(look_.headline),
                look_.headlineSize, TEXT_WIDTH, look_.headlineColour);
  addTextInBand(Point(MIDDLE, look_.bodyBand.top), look_.bodyBand.height, Language::getText(look_.body),
                BODY_SIZE, TEXT_WIDTH);
  // Before initButtonsShow() and the enabling, so that both find the derived class's buttons in
  // place.
  createButtons();
  initButtonsShow();
  setIsAllEnabled(true);
  openMarkizAnimation();
}

// The label is a text key, looked up here.
void NoticeDialog::addMainButton(const char* label, Callback onPressed) {
  panel_->addChild(
      MAIN_BUTTON.create(Language::getText(label), MAIN_PLACE, MAIN_SCALE, std::move(onPressed)));
}
