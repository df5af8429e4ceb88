/*
 * The usual message with OK, plus an icon on the panel.
 */
#include "ui/dialogs/NoInternetDialog.h"

#include "animation/StaticMovie.h"
#include "app/Application.h"
#include "framework/ImageUtil.h"
#include "rules/player/Language.h"

NoInternetDialog::NoInternetDialog()
    : OkInformationDialog(Language::exclaimed(Language::TITLE_Error),
                          Language::getText(Language::TXT_NoInternet)) {}

void NoInternetDialog::createDialog(const std::string& dialogName, bool atZero) {
  // The base has to fill the panel first, so that the icon lies over the frame. Its negative y
  // lets it jut out above the top edge.
  OkInformationDialog::createDialog(dialogName, atZero);
  panel_->addChild(
      ImageUtil::createStaticMovie("IconNoInternetBackDialog_static", app()->menuAnimLib, Point{60, -38}));
}
