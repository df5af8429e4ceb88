/*
 * Shows a reward as a picture with its amount. The constructor only keeps the values; build draws
 * them, the text last so that it lies over the picture.
 */
#include "ui/faces/BatchIcon.h"

#include "animation/Movie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "framework/text/TextUtil.h"

BatchIcon::BatchIcon(int iconType, int count, int txtPosX, int txtPosY, int txtSize, double movieScale)
    : iconType_(iconType),
      amount_(count),
      txtPosX_(txtPosX),
      txtPosY_(txtPosY),
      txtSize_(txtSize),
      movieScale_(movieScale) {}

void BatchIcon::build() {
  createContent();
  const auto picture = ImageUtil::createOnePlayMovie("boosters_iconMC", app()->animLib);
  // The movie serves as a set of pictures: it is halted at the frame that iconType_ names.
  picture->goTo(iconType_).stop();
  // Scales the picture alone. The text is its sibling, so txtSize_ is not affected.
  picture->setScale(movieScale_);
  content->addChild(picture);
  content->addChild(TextUtil::createTxt(txtPosX_, txtPosY_, "+" + std::to_string(amount_),
                                        TextUtil::VIVAVIZER_COMMON_DIGIT, txtSize_, Align::center, -1,
                                        0xFFFFFF));
}
