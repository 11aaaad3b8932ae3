#pragma once

#include <string>
#include <string_view>

namespace kingdom {

/// Digits and nothing else.
bool isPhoneNumber(std::string_view text);
/// name@place.com, where the name has letters, digits, "_" and ".".
bool isEmailAddress(std::string_view text);
/// Shows only the ends of what another person at the screen need not read: "123***789".
std::string masked(const std::string& contact);

}  // namespace kingdom
