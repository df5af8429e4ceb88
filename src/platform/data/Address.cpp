/*
 * Escapes text byte by byte for use in an address, and finds an address's host by cutting the
 * other parts off one after another. The two functions share nothing.
 */
#include "platform/data/Address.h"

#include "platform/data/Characters.h"

std::string percentEncode(std::string_view text) {
  constexpr std::string_view PLAIN = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
  constexpr std::string_view DIGITS = "0123456789ABCDEF";
  std::string encoded;
  for (const char c : text) {
    const auto byte = static_cast<unsigned char>(c);
    if (PLAIN.find(c) != PLAIN.npos)
      encoded += c;
    else
      encoded += {'%', DIGITS[byte / 16], DIGITS[byte % 16]};
  }
  return encoded;
}

std::string webHost(std::string_view address) {
  std::string host = characters::lower(address);
  if (!host.starts_with("http://") && !host.starts_with("https://")) return "";
  host.erase(0, host.find("//") + 2);
  host = host.substr(0, host.find_first_of("/\\?#"));
  if (const auto user = host.rfind('@'); user != host.npos) host.erase(0, user + 1);
  return host.substr(0, host.find(':'));
}
