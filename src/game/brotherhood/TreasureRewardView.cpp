/*
 * Shows the gold and the goods that a dig has brought, in a popup that MineBox opens by its
 * registered name with the server's answer. Loading the layout first blanks the labels and icon
 * places, then build() fills in whichever of the two the answer holds. Either may be missing, and
 * its place then stays empty. Leaving the popup tells the city to refresh its resources.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/utility/gameConst.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What was dug out of the mine. The player has it already.
class TreasureRewardView : public PopupView {
 public:
  /// The answer to a dig.
  explicit TreasureRewardView(const Value& arguments) : gold(arguments["gold"]), goods(arguments["goods"]) {}

  void build() override {
    // Comes before the icons are made, since they need the pictures of goods.
    host("CCLoadSprite").call("loadDynamicResourceByType", int{CCLoadSpriteType_GOODS});
    load(ui);
    setHDPanelFlag(true);
    if (goods) {
      const std::string id = goods["itemId"].text();
      // Three pieces of an item named Wood read "WoodX 3".
      ui.m_reward2->setString(nameById(id) + "X " + goods["add"].text());
      showIcon(*ui.m_icon2, {{itemPicture(id), 100, false}});
    }
    if (gold) {
      const std::int64_t multiple = gold["multiple"].integer();
      ui.m_reward1->setString(gold["add"].text());
      // A multiple of 1 gets no badge. The loop below shrinks whatever was added here, so it has
      // to follow.
      if (multiple > 1) showIcon(*ui.m_goldNode, {{"scrifice_hint_" + std::to_string(multiple) + ".png"}});
      for (const auto& badge : ui.m_goldNode->getChildren()) badge->setScale(0.7);
    }
    ui.m_thankBtn.on([this] { closeSelf(); });
    closeOnTouchOutside(ui.m_clickArea);
  }

 protected:
  void onEnter() override { ui.play("FadeIn"); }
  // Posted here rather than in the button's handler, so it is sent whichever way the popup closes.
  void onExit() override { CCSafeNotificationCenter::postNotification(MSG_CITY_RESOURCES_UPDATE); }

 private:
  struct Ui : Layout {
    Ui() : Layout("BaoZangRewardView_v2.ccbi", {.controller = "TreasureRewardViewOwner"}) {}
    void loaded() override {
      m_thankBtn->setTitle(getLang("107060"));
      m_rewardTitle->setString(getLang("107059"));
      // Runs inside load(), so it must not be called after build() has filled these.
      for (const auto& label : {m_reward1.get(), m_reward2.get()}) label->setString("");
      for (const auto& place : {m_goldNode.get(), m_icon2.get()}) place->removeAllChildren();
    }
    OUTLET(ControlButton, m_thankBtn, "onThankClick");
    OUTLET(Label, m_rewardTitle);
    OUTLET(Node, m_goldNode);
    OUTLET(Node, m_icon2);
    OUTLET(Label, m_reward1);
    OUTLET(Label, m_reward2);
    OUTLET(Node, m_clickArea);
  } ui;
  const Value gold;
  const Value goods;
};

// The name has to match the one that MineBox::openRewards() passes to createScreen().
const RegisterScreen<TreasureRewardView> screen{"game.brotherhood.TreasureRewardView"};

}  // namespace

}  // namespace kingdom
