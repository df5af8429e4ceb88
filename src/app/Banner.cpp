/*
 * Divides the banner's height by the vertical stage scale, dropping fractions: 101 at scale 2
 * gives 50.
 */
#include "app/Banner.h"

#include "app/Application.h"
#include "app/Main.h"
#include "services/KVMobileUtils.h"

int bannerHeight() {
  const bool isOn = Application::instance()->isBottomAds;
  return isOn ? static_cast<int>(KVMobileUtils::BANNERAD_HEIGHT / Main::scaleY) : 0;
}
