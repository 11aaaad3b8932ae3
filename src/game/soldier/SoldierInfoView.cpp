/*
 * Shows one kind of unit in a window: picture, values, up to three ability buttons and the number
 * that is free. The record is handed in when the window opens and kept, and both the texts and the
 * dismissal panel read from it. build() fills the layout once, rearranging it for traps; later
 * army news only runs refresh(). Touches go to the dismissal panel first, and what it leaves can
 * close the window.
 */
#include "CommonLib/externPlus.h"
#include "game/soldier/DismissPanel.h"
#include "game/soldier/TipsNewView.h"
#include "game/soldier/UnitValueLabels.h"
#include "game/soldier/armies.h"
#include "game/soldier/unitAbilities.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "screen/OpenEvent.h"
#include "screen/gameNodes.h"
#include "screen/icons.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A kind of troops or traps: how it fights, how many there are, and a way to dismiss some.
class SoldierInfoView : public PopupView {
 public:
  // The whole-number division drops the last three digits of the id, so 417005 is compared as 417.
  explicit SoldierInfoView(const Value& arguments)
      : unit(arguments["m_info"]), isTrap(arguments["m_buildingId"].integer() / 1000 == FUN_BUILD_FORT) {}

  void build() override {
    // Without a record there is nothing to show, so it stops before the layout is loaded.
    if (!unit) return giveUp();
    load(ui);
    fitScreen();
    registerTouchFuncs();
    drawGround();
    changePicture(*ui.m_iconSp, unit.call("getBodyIcon").text());
    ui.m_nameTxt->setString(unit.call("getName").text());
    ui.values.show(unit);
    if (isTrap) showAsTrap();
    setUpAbilities();
    ui.m_numTxt->setString(getLang("104907", ""));
    setMaxScaleXByWidth(ui.m_numTxt, CCCommonUtilsForLua::isIosAndroidPad() ? 170 : 75);
    dismissal = add(make<DismissPanel>(ui, [unit = unit] { return unit; }));
    // The ability buttons are off while the panel is open, so a touch on the panel cannot bring up
    // a tip.
    dismissal->toggled = [this] {
      for (const auto& button : ui.abilities()) button->setEnabled(!dismissal->isOpen());
    };
    ui.m_closeBtn.on([this] { closeSelf(); });
    // Comes after the panel is made, because refresh() calls it.
    refreshOn({ARMY_NUM_CHANGE, MSG_UPDATE_ARMY_DATA}, [this] { refresh(); });
  }

  // Claims a touch that the panel wants, or one beside the window while the panel is closed.
  bool onTouchBegan(Point point) override {
    return dismissal->press(point) || (!dismissal->isOpen() && isOutside(point));
  }
  void onTouchEnded(Point point) override {
    // The order matters: with the panel open, a tap beside everything closes just the panel, since
    // release() answers true. The next such tap closes the window.
    if (!dismissal->release(point) && isOutside(point)) closeSelf();
  }

 protected:
  void onCleanup() override {
    for (const int group : ui.getOptions().groups) CCLoadSprite::doResourceByCommonIndex(group, false);
  }

 private:
  bool isOutside(Point point) const { return !ui.m_touchNode->containsWorldPoint(point); }

  void fitScreen() {
    beginPanel();
    setContentSize(engine().getScreenSize());
    const double extra = getExtendHeight();
    const Size ground = ui.m_bgColorLayer->getContentSize();
    // Half the extra height keeps the content in the middle, while the ground behind it takes all
    // of it.
    ui.m_mainNode->setPositionY(ui.m_mainNode->getPositionY() + extra / 2);
    ui.m_bgColorLayer->setContentSize({ground.width, ground.height + extra});
  }

  /// The many pictures behind the texts are drawn in one go for each place.
  void drawGround() {
    for (int number = 1; number <= 15; ++number) {
      const auto place = ui.node("m_bgNode" + std::to_string(number));
      if (!place || place->getChildren().empty()) continue;
      // A copy of the list, which keeps the pictures alive while they are taken out of their
      // place.
      const auto pictures = place->getChildren();
      place->removeAllChildren(false);
      const auto batch = place->add(make<BatchNode>());
      // The old z-order is passed on, so overlapping pictures stay in the same order inside the
      // batch.
      for (const auto& picture : pictures) batch->addChild(picture, picture->getZOrder());
    }
  }

  /// A trap only has power, attack and range, which move together.
  void showAsTrap() {
    // Range and power take over the places of two rows that are hidden just below, so no gap is
    // left between the values.
    ui.m_rangeNode->setPosition(ui.m_defenseNode->getPosition());
    ui.m_fightNode->setPosition(ui.m_lifeNode->getPosition());
    for (const Ref<Node>& row : {ui.m_defenseNode.get(), ui.m_lifeNode.get(), ui.m_speedNode.get(),
                                 ui.m_weightNode.get(), ui.m_upkeepNode.get()})
      row->setVisible(false);
    ui.m_iconSp->setPositionY(ui.m_iconSp->getPositionY() - 80);
    addParticles(*ui.m_icon, "WeaponsFire_Wood_", 2, 6);
  }

  void setUpAbilities() {
    int place = 0;
    for (const auto& button : ui.abilities()) {
      // The layout's tag says which ability it is for.
      if (button->getTag() == noTag) button->setTag(place);
      // Counts buttons without an icon too, so an untagged button gets its own position: the first
      // 0, the third 2.
      ++place;
      const std::string icon = unitAbility(unit, button->getTag()).icon;
      button->setVisible(!icon.empty());
      if (icon.empty()) continue;
      // One picture serves all three states, so a button looks the same while the open panel has
      // it disabled.
      const auto picture = createFrame(icon);
      for (const auto state : {ControlState::Normal, ControlState::Highlighted, ControlState::Disabled})
        button->setBackgroundForState(picture, state);
    }
    // The three buttons share this name in the layout, so one handler serves them and tells them
    // apart by the tag set above.
    ui.on("onInfoDetailClick", [this](Node& button, ControlEvent) {
      const auto ability = unitAbility(unit, button.getTag());
      showUnitTip({.title = ability.title, .text = ability.text});
    });
  }

  void refresh() {
    ui.m_numValue->setString(CC_CMDITOA(unit.getProperty("free")));
    dismissal->refresh();
  }

  struct Ui : DismissLayout {
    Ui() : DismissLayout("SoldierInfoView_lua.ccbi", {.groups = {502, 510}}) {}
    std::array<Ref<ControlButton>, 3> abilities() const { return {m_infoBtn0, m_infoBtn1, m_infoBtn2}; }

    OUTLET(Node, m_bgColorLayer);
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_icon);
    OUTLET(Sprite, m_iconSp);
    OUTLET(Label, m_nameTxt);
    // Gets the layout it sits in; the base class is complete by then, as bases are built before
    // members.
    UnitValueLabels values{*this};
    OUTLET(Node, m_fightNode);
    OUTLET(Node, m_defenseNode);
    OUTLET(Node, m_lifeNode);
    OUTLET(Node, m_speedNode);
    OUTLET(Node, m_weightNode);
    OUTLET(Node, m_rangeNode);
    OUTLET(Node, m_upkeepNode);
    OUTLET(Label, m_numTxt);
    OUTLET(Label, m_numValue);
    OUTLET(ControlButton, m_infoBtn0, "onInfoDetailClick");
    OUTLET(ControlButton, m_infoBtn1, "onInfoDetailClick");
    OUTLET(ControlButton, m_infoBtn2, "onInfoDetailClick");
    OUTLET(ControlButton, m_closeBtn, "onCloseclick");
  } ui;
  const Value unit;  ///< the game's record
  const bool isTrap;
  Ref<DismissPanel> dismissal;
};

const RegisterScreen<SoldierInfoView> screen{"game.soldier.SoldierInfoView"};
// Needs the path of `screen`, so it has to come after it.
const OpenEvent opener{"onOpen_SoldierInfoView", screen.path, OpenEvent::Window, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
