/*
 * Shows the score as a label and a number in one text field, which is rewritten whole at each
 * update.
 */
#include "hud/score/ScorePanel.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/levels/GamePlayConfig.h"
#include "rules/player/Language.h"

void ScorePanel::build() {
  createContent();
  content->addChild(ImageUtil::createStaticMovie("ui_bott_score_assemb", app()->animLib));
  _scoreText = TextUtil::createVornTxt(166, 10, "", TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_42,
                                       Align::center, 270, GamePlayConfig::WHITE_TEXT_COLOR);
  content->addChild(_scoreText);
  // The label has to be set before the first updatescoreText, which puts it in front of the 0.
  label_ = Language::getText(Language::TXT_Score) + " : ";
  updatescoreText(0);
}

void ScorePanel::updatescoreText(int score) { _scoreText->setText(label_ + std::to_string(score)); }
