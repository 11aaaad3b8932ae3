/*
 * Builds the list of Facebook friends around the mine. readMineFriends makes the entries,
 * noteHelps marks who has helped and adds their accounts, and shownFriends arranges a copy for
 * display, so the caller's list keeps its order.
 */
#include "game/brotherhood/mineFriends.h"

#include <algorithm>

namespace kingdom {

std::string MineFriend::picture() const { return isFree ? "" : facebookPicture(id); }

std::vector<MineFriend> readMineFriends(const Value& list) {
  std::vector<MineFriend> friends;
  for (const auto& known : list.items()) friends.push_back({.id = known["id"].text(), .name = known["name"].text()});
  return friends;
}

void noteHelps(std::vector<MineFriend>& friends, const Value& helps) {
  for (const auto& help : helps.items()) {
    const bool hasHelped = help["help"].integer() == 1;
    const auto found = std::ranges::find_if(friends, [&](const MineFriend& known) {
      // With false below true, an entry that says "not helped" cannot match a friend already
      // marked as a helper, so the mark is not taken back.
      return known.id == help["fId"].text() && known.hasHelped <= hasHelped;
    });
    if (found == friends.end()) continue;
    found->hasHelped = hasHelped;
    found->account = {help["server"].integer(), help["gUid"].text()};
  }
}

std::vector<MineFriend> shownFriends(std::vector<MineFriend> friends) {
  constexpr std::size_t places = 5;
  constexpr int firstFree = 12241111;
  for (auto helper = friends.begin(); helper != friends.end(); ++helper) {
    if (!helper->hasHelped) continue;
    // Each helper swaps with the first friend before it who has not helped: a, b, C, D becomes C,
    // b, a, D and then C, D, a, b. With none before it, it swaps with itself.
    const auto before = std::find_if(friends.begin(), helper, [](const MineFriend& known) { return !known.hasHelped; });
    std::iter_swap(before, helper);
  }
  // Three friends get two free places; five or more still get one.
  const std::size_t free = friends.size() < places ? places - friends.size() : 1;
  for (std::size_t i = 0; i < free; ++i)
    friends.push_back({.id = std::to_string(firstFree + static_cast<int>(i)), .isFree = true});
  return friends;
}

std::string facebookPicture(const std::string& id) {
  return "https://graph.facebook.com/" + id + "/picture?type=square";
}

}  // namespace kingdom
