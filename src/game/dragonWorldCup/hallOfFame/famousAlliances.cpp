/*
 * Turns the reply about a hall of fame into alliances with their members sorted by rank, and puts
 * them onto a screen. The alliances themselves keep the order of the reply, so the champion comes
 * first only if it is told first. A FamousPlace gets the names of its nodes when it is made, and
 * show then fills them, once for each alliance that it is given.
 */
#include "game/dragonWorldCup/hallOfFame/famousAlliances.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/dragonWorldCup/worldCupPictures.h"
#include "screen/allianceFlag.h"
#include "screen/icons.h"
#include "screen/names.h"

namespace kingdom {

namespace {

FamousAlliance readAlliance(const Value& told) {
  FamousAlliance alliance{readWorldCupAlliance(told), told["leader"].text(), told["alliAnnouncement"].text()};
  for (const auto& member : told["battleMembers"].items()) {
    alliance.battleMembers.push_back({.uid = member["uid"].text(),
                                      .name = member["name"].text(),
                                      .portrait = readPortrait(member),
                                      .rank = member["rank"].integer(),
                                      .announcement = member["announcement"].text()});
  }
  // Stable, so members of equal rank stay in the order of the reply: ranks 4, 5, 4 become 5, 4, 4
  // with the first 4 still ahead of the second.
  std::ranges::stable_sort(alliance.battleMembers, std::greater<>(), &FamousMember::rank);
  return alliance;
}

}  // namespace

const FamousMember* FamousAlliance::findMember(const std::string& uid) const {
  const auto found = std::ranges::find(battleMembers, uid, &FamousMember::uid);
  // Points into battleMembers, so it holds only until that vector changes or the alliance goes
  // away.
  return found == battleMembers.end() ? nullptr : &*found;
}

std::vector<FamousAlliance> readFamousAlliances(const Value& told) {
  std::vector<FamousAlliance> alliances;
  for (const auto& alliance : told["alliance"].items()) alliances.push_back(readAlliance(alliance));
  return alliances;
}

// Without a number the nodes have plain names such as "m_flagNode"; with "2" the same one is
// "m_flag2Node".
FamousPlace::FamousPlace(Layout& ui, const std::string& number)
    : flag(ui, "m_flag" + number + "Node"),
      country(ui, "m_state" + number + "Node"),
      name(ui, "m_state" + number + "Label"),
      leader(ui, "m_alliance" + number + "Label"),
      kingdom(ui, "m_name" + number + "Label") {}

void FamousPlace::show(const FamousAlliance& alliance) const {
  name->setString(allianceTag(alliance.abbr, " ") + alliance.name);
  leader->setString(alliance.leader);
  kingdom->setString(alliance.kingdomName);
  showAllianceFlag(*flag, alliance.icon);
  flag->setScale(0.71);
  showCountryFlag(*country, alliance.country, {.large = 1, .usual = 0.4});
}

void decorateHall(Node& ground, const std::vector<Ref<Node>>& banners, int opacity) {
  // Without the cup's pictures the ground gets another one, the banners stay bare and the opacity
  // isn't used.
  if (!loadWorldCupPictures()) return showIcon(ground, {{knownPicture("57009_ad1.png", "")}});
  showIcon(ground, {{"mingrentangBG.png"}});
  for (const auto& picture : ground.getChildren()) picture->setOpacity(opacity);
  for (const auto& banner : banners) {
    const auto cloth = CCLoadSprite::createSprite("mingrentangHong.png");
    if (!cloth) continue;
    cloth->setPosition(banner->getContentSize().width / 2, banner->getContentSize().height / 2);
    // The order of -1 draws the cloth behind what the banner already holds. Each call adds a
    // cloth, so one call for a banner is enough.
    banner->addChild(cloth, -1);
  }
}

}  // namespace kingdom
