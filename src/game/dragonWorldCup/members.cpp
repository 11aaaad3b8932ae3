/*
 * Keeps the choice of who fights for the alliance and who of them starts on the field, within two
 * limits that come with the list. The toggles look at the limit before they change a mark. After a
 * change both totals are counted anew from the marks; until then they are what the reply said.
 */
#include "game/dragonWorldCup/members.h"

#include <algorithm>
#include <iterator>

namespace kingdom {

WorldCupMember* WorldCupMembers::find(const std::string& uid) {
  const auto found = std::ranges::find(members, uid, &WorldCupMember::uid);
  return found == members.end() ? nullptr : &*found;
}

void WorldCupMembers::recount() {
  selectNum = std::ranges::count(members, true, &WorldCupMember::isSelected);
  firstOnNum = std::ranges::count(members, true, &WorldCupMember::isFirst);
}

bool WorldCupMembers::toggleSelected(const std::string& uid) {
  WorldCupMember* member = find(uid);
  // An unknown uid changes nothing but gives true, since false stands only for a lack of room.
  if (!member) return true;
  // The limit counts only for adding: with 20 of 20 selected, a member can still be taken off.
  if (!member->isSelected && !canSelect()) return false;
  member->isSelected = !member->isSelected;
  // Has to happen before the recount, so that the place on the field becomes free as well.
  if (!member->isSelected) member->isFirst = false;
  recount();
  return true;
}

bool WorldCupMembers::toggleFirst(const std::string& uid) {
  WorldCupMember* member = find(uid);
  if (!member || !member->isSelected) return true;
  if (!member->isFirst && !canFirstOn()) return false;
  setFirst(uid, !member->isFirst);
  return true;
}

// Checks neither the limit nor isSelected; toggleFirst does both before it comes here.
void WorldCupMembers::setFirst(const std::string& uid, bool isFirst) {
  WorldCupMember* member = find(uid);
  if (!member) return;
  member->isFirst = isFirst;
  recount();
}

std::vector<WorldCupMember> WorldCupMembers::selected() const {
  std::vector<WorldCupMember> chosen;
  std::ranges::copy_if(members, std::back_inserter(chosen), &WorldCupMember::isSelected);
  return chosen;
}

// The mark is a pointer to one of the bool fields, so one loop serves both lists. With a and c
// marked it gives "a;c", with nobody "".
std::string WorldCupMembers::uids(bool WorldCupMember::*mark) const {
  std::string joined;
  for (const auto& member : members) {
    if (member.*mark) joined += (joined.empty() ? "" : ";") + member.uid;
  }
  return joined;
}

WorldCupMembers readWorldCupMembers(const Value& told) {
  WorldCupMembers all{.selectNum = told["selectNum"].integer(),
                      .firstOnNum = told["firstOnNum"].integer(),
                      .maxSelectNum = told["maxSelectNum"].integer(),
                      .maxFirstOnNum = told["maxFirstOnNum"].integer()};
  for (const auto& member : told["members"].items()) {
    all.members.push_back({.uid = member["uid"].text(),
                           .name = member["name"].text(),
                           .power = member["power"].integer(),
                           .rank = member["rank"].integer(),
                           .portrait = readPortrait(member),
                           .isSelected = member["isSelected"].flag(),
                           .isFirst = member["isFirst"].flag(),
                           .fight = member["fight"].integer()});
  }
  // Pairs compare by rank, and by power only where the ranks are equal: (5, 100) comes before (4,
  // 900), and that before (4, 500).
  std::ranges::stable_sort(all.members, std::greater<>(),
                           [](const WorldCupMember& member) { return std::pair(member.rank, member.power); });
  return all;
}

}  // namespace kingdom
