/*
 * Shows a badge that unfolds a list of rewards while a finger holds it. A touch inside m_touchNode
 * fills and shows m_infoNode; lifting the finger, or moving it too far from press, hides it again.
 * The list is built anew from the configuration at each touch, so nothing of it has to be kept up
 * to date. A Ticker takes the badge off its screen once LiBaoController has no first pay reward
 * left.
 */
#include "game/LiBao/Lua_GoldAdCommonFirstView.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/packItems.h"
#include "game/controller/LiBaoController.h"
#include "screen/TapTracker.h"
#include "screen/Ticker.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

constexpr double pitch = 50;

Ref<Node> createRewardLine(const ItemData& item) {
  const auto line = make<Node>();
  line->setContentSize({460, 40});
  const auto frame = line->add(make<Node>());
  frame->setPosition(20, 20);
  showIcon(*frame, {{"icon_kuang.png", 46}});
  const auto icon = line->add(make<Node>());
  icon->setPosition(20, 20);
  const auto write = [&] {
    const auto label = line->add(make<Label>("", 18));
    label->setAnchorPoint({0, 0.5});
    label->setPosition(60, 20);
    return label;
  };
  const auto name = write();
  const auto count = write();
  LibaoCommonFunc::createItemInfoShow(item, {.icon = *icon, .side = 40, .name = name, .count = count});
  // The width of the name is known only after createItemInfoShow has filled the label. A name 120
  // wide puts the count at 60 + 120 = 180.
  count->setPositionX(name->getPositionX() + name->getContentSize().width);
  return line;
}

}  // namespace

Lua_GoldAdCommonFirstView::Lua_GoldAdCommonFirstView() {
  CustomUtility::LoadUi(ui, *this);
  CustomUtility::createParticle(*ui.m_parNode, "Rose_3");
  CustomUtility::createParticle(*ui.m_parNode, "VIPGlow_3");
  // Has to follow LoadUi, which supplies m_infoNode.
  hide();
  setTouchEnabled(true);
  add(make<Ticker>(1, [this] {
    if (!LiBaoController::getInstance().hasFirstPayReward()) removeFromParent();
  }));
}

bool Lua_GoldAdCommonFirstView::onTouchBegan(Point point) {
  if (!ui.m_touchNode->containsWorldPoint(point)) return false;
  press = point;
  showRewards();
  return true;
}

void Lua_GoldAdCommonFirstView::onTouchMoved(Point point) {
  if (!TapLimit{std::sqrt(200.0)}.allows(press, point)) hide();
}

void Lua_GoldAdCommonFirstView::showRewards() {
  ui.m_infoNode->setVisible(true);
  ui.m_infoLabel->setString(getLang("9401182"));
  const double top = ui.m_infoLabel->getPositionY() - ui.m_infoLabel->getContentSize().height - 10;
  ui.m_listNode->setPositionY(top);
  // Each touch adds the lines again, so those of the former touch have to go first.
  ui.m_listNode->removeAllChildren();
  auto rewards = LibaoCommonFunc::readItemList(CCCommonUtilsForLua::getPropById("99036", "k1"));
  std::ranges::reverse(rewards);  // as they are configured
  double y = 0;
  for (const auto& reward : rewards) ui.m_listNode->add(createRewardLine(reward))->setPositionY(y -= pitch);
  // Covers the text, the lines and a margin of 40. With top at -60 and three rewards y ends at
  // -150, which gives 60 + 150 + 40 = 250.
  const Size ground{500, -top - y + 40};
  ui.m_9Sprite1->setContentSize(ground);
  ui.m_9Sprite2->setContentSize(ground);
}

void addFirstPayBadge(Node& screen, Point at) {
  if (LiBaoController::getInstance().hasFirstPayReward())
    screen.add(make<Lua_GoldAdCommonFirstView>(), 1)->setPosition(at);
}

}  // namespace kingdom
