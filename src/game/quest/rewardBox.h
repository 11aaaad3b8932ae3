#pragma once

#include <functional>
#include <string>

#include "engine/Label.h"
#include "engine/TableView.h"
#include "screen/Layout.h"
#include "screen/Reward.h"
#include "screen/TapTracker.h"
#include "screen/game.h"

namespace kingdom {

/// A box with rewards that the player earns step by step.
struct RewardBox {
  Value rewards;                 ///< as the server lists them
  std::int64_t missing = 0;      ///< steps until it is earned
  std::function<void()> claim;   ///< takes an earned one
  bool isCongratulated = false;  ///< who has earned it
};
/// Tells what a box holds, with a button that takes it once it is earned.
void openRewardBox(const RewardBox& box);

/// A tap beside a small window closes it. A finger that goes 20 points meant something else.
inline constexpr OutsideTouch::Rule tapBeside{.maxMove = justBelow(20)};

/// The window that lists what boxes hold.
struct RewardBoxLayout : Layout {
  RewardBoxLayout() : Layout("DailyActiveBoxInfoView_v2.ccbi", {.groups = {502}}) {}
  OUTLET(Node, m_mainNode);
  OUTLET(Node, m_touchNode);
  OUTLET(Label, m_titleTTF, m_mainNode);
  OUTLET(Node, m_congratureNode, m_mainNode);
  OUTLET(Label, m_congratuTTF, m_congratureNode);
  OUTLET(Node, m_listNode);
  OUTLET(Label, m_msgLabel, m_mainNode);
  OUTLET(ControlButton, m_okBtn, "onOkClick");
  OUTLET(Node, m_particleNode1);
  OUTLET(Node, m_particleNode2);
};

/// A reward with its icon, name and count.
class QuestRewardInfoCell : public TableViewCell {
 public:
  static constexpr Size size{530, 100};

  void build();
  void refresh(const Reward& reward);

 private:
  struct Ui : Layout {
    Ui() : Layout("BoxInfoCell_v2") {}
    OUTLET(Node, m_icon);
    OUTLET(Node, m_colorBg);
    OUTLET(Label, m_infoTTF);
    OUTLET(Label, m_numTTF);
  } ui;
  Ref<Node> icon;
  Ref<Node> frame;
};

}  // namespace kingdom
