#pragma once

#include <functional>
#include <string>

/// A player may associate a phone number and a mail address with the game account. A code that the server sends there
/// proves that they are the player's.
namespace kingdom::AssociationManager {

enum class Contact { Phone = 1, Email = 2 };

/// Whether the player may associate one. It depends on where the game comes from and where the account was made.
bool isOffered(Contact kind);
/// The number or address that the account has; "" for none.
std::string associated(Contact kind);
/// Posted when that has changed.
inline constexpr const char* changedNews = "msg_association_changed";
/// How many accounts one number or address may serve.
std::string accountLimit(Contact kind);

/// Whether players are told of the reward, which the server grants, and what it is worth.
bool isRewardShown();
std::string rewardValue(Contact kind);

/// For how many seconds no other code is sent there; 0 or less when one may be asked for.
std::int64_t secondsUntilNextCode(const std::string& contact);
/// `ended` runs however it goes, after `sent`.
void requestCode(Contact kind, const std::string& contact, const std::function<void()>& sent,
                 std::function<void()> ended);
void verify(Contact kind, const std::string& contact, const std::string& code, const std::function<void()>& verified,
            std::function<void()> ended);

}  // namespace kingdom::AssociationManager
