/*
 * Fills the top that the flower pages share, with outlets looked up by name in the layout of the
 * page.
 */
#include "game/player/FlowerHeader.h"

#include "CommonLib/externPlus.h"
#include "screen/names.h"

namespace kingdom {

Value flowerService() { return host("GeneralManager").call("getInstance"); }

FlowerHeader::FlowerHeader(Layout& ui)
    : icon(ui, "m_iconNode"), name(ui, "m_nameLabel"), flowers(ui, "m_flowerLabel"), flower(ui, "m_flowerIcon") {}

void FlowerHeader::showPlayer(const Portrait& head, const std::string& abbr, const std::string& playerName) const {
  icon->removeAllChildren();
  if (!head.pic.empty()) showPortrait(*icon, head, 100);
  name->setString(allianceTag(abbr) + playerName);
}

void FlowerHeader::showFlowers(std::int64_t count) const {
  flowers->setString(getLang("164242", count));
  // Measured after the text is set, since its width changes with the count: a text at 100 that is
  // 80 wide puts the flower at 230.
  flower->setPositionX(flowers->getPositionX() + flowers->getContentSize().width * flowers->getScaleX() + 50);
}

}  // namespace kingdom
