/*
 * Shows the game's settings as a list in which one row class draws every kind of setting. A row
 * copies the setting it is given, asks its getters for the state and shows the part of the layout
 * that fits its type. A tap flips the row's own state, redraws it and then calls the setting's
 * function. When a setting is refused, the list is shown again and the rows go back to what the
 * getters say.
 */
#include <limits>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Control.h"
#include "game/command/InnerSettingCmd.h"
#include "game/setting/innerSettings.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/TapTracker.h"
#include "screen/screens.h"
#include "screen/tips.h"

namespace kingdom {

namespace {

/// The nodes of a switch, whose knob slides to the side.
struct SwitchNodes {
  // The number picks the pair of nodes: "11" stands for m_11touchBtnBg and m_11touchBtn.
  SwitchNodes(Layout& ui, const std::string& number)
      : ground(ui, "m_" + number + "touchBtnBg"), knob(ui, "m_" + number + "touchBtn") {}

  void show(bool isOn) const {
    for (const Ref<Node>& part : {ground.get(), knob.get()}) CCCommonUtilsForLua::setSpriteGray(part, !isOn);
    // The knob moves between two fixed places, 29 to the right of its parent's origin for on and
    // 29 to the left for off.
    knob->setPositionX(isOn ? 29 : -29);
  }

  Outlet<Node> ground;
  Outlet<Node> knob;
};

class InnerCell : public TableViewCell {
 public:
  InnerCell() {
    CustomUtility::LoadUi(ui, *this);
    // A finger may slip off the switch: what it has pressed is switched.
    const auto taps = add(make<TapTracker>(TapLimit{std::numeric_limits<double>::infinity()}));
    // Two pairs of nodes stand for the main switch, and both turn the same state. The handlers
    // read the setting when the tap comes, so a row that has been filled again acts on what it
    // shows now.
    for (const auto* nodes : {&ui.only, &ui.effects})
      taps->addArea(nodes->ground, [this] { turn(setting.main, isOn); });
    taps->addArea(ui.music.ground, [this] { turn(setting.music, isMusicOn); });
    taps->addArea(ui.m_dbCleanBtn, [] { YesNoDialog::show(getLang("132129"), cleanChatFiles); });
    taps->held = [this](bool isDown) { ui.m_dbCleanBtn->setHighlighted(isDown); };
    ui.m_dbCleanBtn->setTitle(getLang("132127"));
    // The tracker handles the tap, so the button's own touch is off; that is why its highlight is
    // set by hand in held.
    ui.m_dbCleanBtn->setTouchEnabled(false);
  }

  void refresh(const InnerSetting& shown) {
    setting = shown;
    // A switch without a getter counts as off. The test has to come first, since an empty function
    // can't be called.
    isOn = setting.main.isOn && setting.main.isOn();
    isMusicOn = setting.music.isOn && setting.music.isOn();
    const bool isSound = setting.type == ISetting_Sound;
    const bool isCleaning = setting.type == ISetting_DBFileClean;
    // One part is visible for each type: sound, cleaning, or the plain one for all other types.
    ui.m_nodeType1->setVisible(isSound);
    ui.m_nodeType2->setVisible(!isSound && !isCleaning);
    ui.m_nodeType3->setVisible(isCleaning);
    ui.m_TitleText->setString(setting.title);
    ui.m_2desText->setString(setting.text);
    ui.m_3desText->setString(setting.text);
    show();
  }

 private:
  /// The server may take a moment. Until this row is filled again, it shows what the player wants.
  void turn(const Switch& chosen, bool& state) {
    if (!chosen.turn || (chosen.isLocked && chosen.isLocked())) return;  // the row has no such switch
    // The new state is drawn before the setting hears of it: a switch that was off shows on, and
    // then turn(true) is called.
    state = !state;
    show();
    // The reference points into this row's own setting, which may go with the screen, so the
    // function is copied first and nothing of the row is used after the call.
    const auto turn = chosen.turn;  // it may close the screen
    turn(state);
  }

  void show() {
    ui.only.show(isOn);
    ui.effects.show(isOn);
    ui.music.show(isMusicOn);
    ui.m_soundOnSpr->setVisible(isOn);
    ui.m_soundOffSpr->setVisible(!isOn);
    ui.m_musicOnSpr->setVisible(isMusicOn);
    ui.m_musicOffSpr->setVisible(!isMusicOn);
  }

  struct Ui : Layout {
    Ui() : Layout("InnerSettingCell_lua.ccbi") {}
    OUTLET(Label, m_TitleText);
    OUTLET(Node, m_nodeType1);
    OUTLET(Node, m_nodeType2);
    OUTLET(Node, m_nodeType3);
    SwitchNodes effects{*this, "11"};
    SwitchNodes music{*this, "12"};
    OUTLET(Node, m_soundOnSpr, m_nodeType1);
    OUTLET(Node, m_soundOffSpr, m_nodeType1);
    OUTLET(Node, m_musicOnSpr, m_nodeType1);
    OUTLET(Node, m_musicOffSpr, m_nodeType1);
    OUTLET(Label, m_2desText, m_nodeType2);
    SwitchNodes only{*this, "2"};
    OUTLET(Label, m_3desText, m_nodeType3);
    OUTLET(ControlButton, m_dbCleanBtn, m_nodeType3);
  } ui;
  InnerSetting setting;
  bool isOn = false;
  bool isMusicOn = false;
};

/// What the player can set in the game. Each switch acts at once.
class InnerSettingView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("101343"));
    for (const Ref<Node>& ground : {ui.m_popupBG.get(), ui.m_bg.get()}) changeBGHeight(ground);
    // The container has to grow before its size is read for the list, or the list would keep the
    // old height.
    growDown(*ui.m_listContainer);
    const Size row{640, CCCommonUtilsForLua::isIosAndroidPad() ? 470.0 : 200.0};
    list = ui.m_listContainer->add(make<List>(ui.m_listContainer->getContentSize(), row));
    // The list gets its rows only through this function. Showing them again makes each visible row
    // ask its getters, which undoes a switch that was turned too early, and Keep leaves the list
    // where it was scrolled to.
    refreshOn({settingRefusedNews}, [this] { list->show(settings, List::Offset::Keep); });
    ui.m_tipBtn.on([] { openTips(getLang("108106")); });
  }

 private:
  using List = ListView<InnerCell, InnerSetting>;

  struct Ui : Layout {
    Ui() : Layout("InnerSettingView_lua.ccbi") {}
    OUTLET(Node, m_popupBG);
    OUTLET(Node, m_bg);
    OUTLET(Node, m_listContainer);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  // Made once for the screen. What can change is read through the getters, so the vector itself
  // stays as it is.
  const std::vector<InnerSetting> settings = innerSettings();
  Ref<List> list;
};

const RegisterScreen<InnerSettingView> screen{"game.setting.InnerSettingView"};
// Must stand below the screen, whose path it reads: objects in one file are built in the order of
// their declaration.
const OpenEvent opener{"onOpen_InnerSettingView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
