#pragma once
#include "platform/device/phone/AdMediation.h"
#include "platform/device/phone/AddressOpener.h"
#include "platform/device/phone/Advertising.h"
#include "platform/device/phone/Alerts.h"
#include "platform/device/phone/Analytics.h"
#include "platform/device/phone/Attribution.h"
#include "platform/device/phone/DeviceDetails.h"
#include "platform/device/phone/LocalNotifications.h"
#include "platform/device/phone/MailByLink.h"
#include "platform/device/phone/Push.h"
#include "platform/device/phone/Rating.h"
#include "platform/device/phone/SocialNetwork.h"
#include "platform/device/phone/WebView.h"

// The services of the device. Each class answers as a device without that service does: it never
// pretends success. A phone, or a test, puts a derived object in its place.
struct Phone {
  Ref<SocialNetwork> social = make<SocialNetwork>();
  Ref<Advertising> advertising = make<Advertising>();
  Ref<AdMediation> mediation = make<AdMediation>();
  Ref<Analytics> analytics = make<Analytics>();
  Ref<Attribution> attribution = make<Attribution>();
  Ref<LocalNotifications> notifications = make<LocalNotifications>();
  Ref<Push> push = make<Push>();
  Ref<Rating> rating = make<Rating>();
  Ref<AddressOpener> addresses = make<AddressOpener>();
  Ref<Mail> mail = make<MailByLink>();
  Ref<Alerts> alerts = make<Alerts>();
  Ref<WebView> webView = make<WebView>();
  Ref<DeviceDetails> details = make<DeviceDetails>();
};
// Those of the running program.
Phone& phone();
