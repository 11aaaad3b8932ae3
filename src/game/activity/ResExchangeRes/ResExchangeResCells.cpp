#include "game/activity/ResExchangeRes/ResExchangeResCells.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

constexpr std::size_t inLine = 5;
constexpr double pitch = 84;

/// What a row is higher for more than one line of rewards.
double extraHeight(std::size_t rewards) {
  return rewards > 0 ? static_cast<double>((rewards - 1) / inLine) * pitch : 0;
}

Ref<Node> createRewardIcon(const Reward& reward, const Ref<Node>& list) {
  const auto place = make<Node>();
  showIcon(*place->add(make<Node>()), {{"icon_kuang.png", pitch, false}});
  const auto icon = place->add(make<Node>());
  if (const auto strip = host("CCLoadSprite").call("createScale9Sprite", "technology_11.png").object<Node>()) {
    strip->setContentSize({100, 24});
    strip->setPosition(0, -28);
    place->addChild(strip);
  }
  const auto count = place->add(make<Label>("", 18));
  count->setAnchorPoint({1, 0.5});
  count->setPosition(37, -28);
  LibaoCommonFunc::createRewardItemInfo(reward,
                                        {.icon = *icon, .side = 74, .count = count, .hasTip = true, .clip = list});
  return place;
}

}  // namespace

Size ResExchangeResCell::sizeOf(const BarterRow& row) { return {640, 150 + extraHeight(row.rewards.size())}; }

void ResExchangeResCell::build() {
  if (!CustomUtility::LoadUi(ui, *this)) return;
  ground1 = ui.m_bg1->getContentSize();
  ground2 = ui.m_bg2->getContentSize();
  titleY = ui.m_nameLabel->getPositionY();
  ui.m_Button1->setVisible(false);
  ui.on("onButton2Click", [this] { claim(); });
}

void ResExchangeResCell::refresh(const BarterRow& row) {
  claim = row.claim;
  if (!ui.nodeccb) return;
  const double extra = extraHeight(row.rewards.size());
  ui.m_nameLabel->setString(stageSentence(row.goods, row.stage.target));
  ui.m_nameLabel->setPositionY(titleY + extra);
  ui.m_bg1->setContentSize({ground1.width, ground1.height + extra});
  ui.m_bg2->setContentSize({ground2.width, ground2.height + extra});
  ui.m_Button2->setTitle(getLang(row.stage.state == BarterStage::Claimed ? "140238" : "138029"));
  ui.m_Button2->setEnabled(row.canClaim);
  showRewards(row, extra);
}

void ResExchangeResCell::showRewards(const BarterRow& row, double extra) {
  ui.m_iconNode->removeAllChildren();
  const double top = ui.m_iconNode->getContentSize().height / 2 + extra;
  for (std::size_t i = 0; i < row.rewards.size(); ++i) {
    const double x = pitch / 2 + static_cast<double>(i % inLine) * pitch;
    ui.m_iconNode->add(createRewardIcon(row.rewards[i], row.list.lock()))
        ->setPosition(x, top - static_cast<double>(i / inLine) * pitch);
  }
}

void ResExchangeResBoxCell::build() { CustomUtility::LoadUi(ui, *this); }

void ResExchangeResBoxCell::refresh(const BarterRow& row) {
  constexpr Size bar{100, 25};
  if (!ui.nodeccb) return;
  const double progress = row.stage.progress(row.goods.used);
  ui.m_numLabel->setString(stageTarget(row.goods, row.stage.target));
  ui.m_progress->setVisible(progress > 0);
  ui.m_progress->setContentSize({bar.width * progress, bar.height});
  ui.m_closeBox->setVisible(row.stage.state != BarterStage::Claimed);
  ui.m_openBox->setVisible(row.stage.state == BarterStage::Claimed);
  ui.m_particleNode->removeAllChildren();
  if (row.stage.state != BarterStage::Completed) return;
  for (const char* sparks : {"Rose_3", "VIPGlow_3"}) addParticle(*ui.m_particleNode, sparks);
}

}  // namespace kingdom
