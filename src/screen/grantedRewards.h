#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "value/Value.h"

/// What a reply grants, in the form in which the server lists rewards. It belongs to the player at once, whatever is on
/// the screen; only showing it may wait:
///
///     void succeeded(const Value& params) override { grantRewards(params["reward"]); }
///
///     hintText = bookRewards(params["reward"]);  // where a wheel turns first
///     wheel->stopped = [this] { flyRewards(rewards); hint(hintText); };
namespace kingdom {

/// Books rewards, lets them fly in and names them in a hint.
void grantRewards(const Value& rewards);
/// The same where the game does all of it.
void letGameGrant(const Value& rewards);

/// Adds rewards to what the player has and lets screens refresh. Gives the game's text that names them. Once for each
/// reply.
std::string bookRewards(const Value& rewards);
/// Lets the player see the icons of rewards fly in.
void flyRewards(const Value& rewards);

/// An item and how many of it.
struct ItemCount {
  std::string id;
  std::int64_t count = 0;
};
/// The same as booking for plain items, which may be listed more than once.
void bookItems(const std::vector<ItemCount>& won);

}  // namespace kingdom
