/*
 * Composes mail by opening a mailto link with encoded subject and text; the outcome callback is
 * dropped.
 */
#include "platform/device/phone/MailByLink.h"

#include "platform/data/Address.h"
#include "platform/device/Phone.h"

bool MailByLink::canSend() const { return phone().addresses->canOpen("mailto:"); }

void MailByLink::compose(const std::string& to, const std::string& subject, const std::string& text,
                         Callback) {
  // Expects bare line feeds: "a\nb" becomes "a\r\nb" before it is encoded.
  std::string body;  // with the line ends that mail has
  for (const char c : text) body += c == '\n' ? "\r\n" : std::string(1, c);
  phone().addresses->open("mailto:" + to + "?subject=" + percentEncode(subject) +
                          "&body=" + percentEncode(body));
}
