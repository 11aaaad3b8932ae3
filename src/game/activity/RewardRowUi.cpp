/*
 * Lays out rewards in lines of five and stretches the row to fit them. loaded notes the sizes of
 * the layout for one line, and showRewards adds to them the same extra height that sizeFor reckons
 * with. So loaded has to run before showRewards, while sizeFor needs no row at all.
 */
#include "game/activity/RewardRowUi.h"

#include "game/LiBao/LibaoCommonFunc.h"
#include "screen/gameNodes.h"

namespace kingdom {

namespace {

constexpr std::size_t inLine = 5;
constexpr double pitch = 84;

// Six rewards make (6 - 1) / 5 = 1 further line, so 84 more; five make none. The test for 0 keeps
// the unsigned subtraction from wrapping round.
double extraHeight(std::size_t rewards) {
  return rewards > 0 ? pitch * static_cast<double>((rewards - 1) / inLine) : 0;
}

void fill(Node& place, const Reward& reward, const RewardRowUi::Look& look) {
  constexpr double foot = -28;
  if (look.hasFrame) showIcon(*place.add(make<Node>()), {{"icon_kuang.png", pitch, false}});
  const auto icon = place.add(make<Node>());
  if (const auto strip = createFrame("technology_11.png")) {
    strip->setContentSize({100, 24});
    strip->setPosition(0, foot);
    place.addChild(strip);
  }
  const auto count = place.add(make<Label>("", 18));
  count->setAnchorPoint({1, 0.5});
  count->setPosition(37, foot);
  LibaoCommonFunc::createRewardItemInfo(
      reward, {.icon = *icon, .side = look.side, .count = count, .hasTip = true, .clip = look.clip});
}

}  // namespace

void RewardRowUi::loaded() {
  ground1 = m_bg1->getContentSize();
  ground2 = m_bg2->getContentSize();
  nameY = m_nameLabel->getPositionY();
}

Size RewardRowUi::sizeFor(std::size_t rewards) { return {640, 150 + extraHeight(rewards)}; }

void RewardRowUi::showRewards(const std::vector<Reward>& rewards, const Look& look) {
  const double extra = extraHeight(rewards.size());
  // Starts from the noted size, not the present one, so that a row shown again does not keep
  // growing.
  m_bg1->setContentSize({ground1.width, ground1.height + extra});
  m_bg2->setContentSize({ground2.width, ground2.height + extra});
  m_nameLabel->setPositionY(nameY + extra);
  m_iconNode->removeAllChildren();
  // The first line goes up by the extra height, so the last lands where a lone line would. The
  // seventh reward has x = 84 * 1.5 = 126 and y one pitch below the top.
  const double top = m_iconNode->getContentSize().height / 2 + extra;
  for (std::size_t i = 0; i < rewards.size(); ++i) {
    const auto place = m_iconNode->add(make<Node>());
    place->setPosition(pitch * (static_cast<double>(i % inLine) + 0.5), top - pitch * static_cast<double>(i / inLine));
    fill(*place, rewards[i], look);
  }
}

}  // namespace kingdom
