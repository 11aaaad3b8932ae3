/*
 * Checks the form of phone numbers and mail addresses, character by character and for ASCII alone,
 * and masks them for display.
 */
#include "game/association/contacts.h"

#include <algorithm>

namespace kingdom {

namespace {
bool isDigit(char c) { return c >= '0' && c <= '9'; }
bool isNameCharacter(char c) {
  return isDigit(c) || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c == '_' || c == '.';
}
}  // namespace

// The test for empty text is needed, since all_of holds when there are no characters.
bool isPhoneNumber(std::string_view text) { return !text.empty() && std::ranges::all_of(text, isDigit); }

bool isEmailAddress(std::string_view text) {
  constexpr std::size_t shortest = 6;
  const auto at = text.find('@');
  if (text.size() < shortest || at == 0 || at == text.npos) return false;
  const auto place = text.substr(at + 1);
  const auto dots = std::ranges::count(place, '.');
  return std::ranges::all_of(text.substr(0, at), isNameCharacter) && place.find('@') == place.npos &&
         !place.starts_with('.') && !place.ends_with('.') && place.find("..") == place.npos && dots >= 1 && dots <= 3;
}

std::string masked(const std::string& contact) {
  constexpr std::size_t end = 3;
  // The two ends would show such a short text completely. From seven characters on something stays
  // hidden: "1234567" becomes "123*567".
  if (contact.size() <= 2 * end) return std::string(contact.size(), '*');
  return contact.substr(0, end) + std::string(contact.size() - 2 * end, '*') + contact.substr(contact.size() - end);
}

}  // namespace kingdom
