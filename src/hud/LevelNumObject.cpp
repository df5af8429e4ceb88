/*
 * Draws the level's number over the translated word for "level", on a static back. Nothing here
 * changes after the build, so another level number needs a new object.
 */
#include "hud/LevelNumObject.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"
#include "rules/player/AppData.h"
#include "rules/player/Language.h"

void LevelNumObject::build() {
  createContent();
  content->addChild(ImageUtil::createStaticMovie("lvl_num_back_static", app()->animLib, Point{6, -40}));
  content->addChild(TextUtil::createTxtCentred({134, 22}, std::to_string(appData()->levelNum),
                                               TextUtil::VIVAVIZER_COMMON_DIGIT, TextUtil::TXT_96));
  // Centred on the same x as the number, 90 design units lower.
  content->addChild(TextUtil::createTxtCentred({134, 112}, Language::getText(Language::TXT_Level),
                                               TextUtil::VIVAVIZER_COMMON, TextUtil::TXT_42));
}
