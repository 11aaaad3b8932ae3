/*
 * Shows a despot's castle or the empire's throne, with buttons to enter its battle, to watch it
 * and to read what it takes. The arguments fix the battle type and the castle for the life of the
 * window, and the rest is read from CrossThroneManager when it is needed. For a castle,
 * refreshView() fills in everything on news, and showState() also runs each second, because the
 * stage and the right to enter change with the clock. For the empire, refreshView() stops after
 * the picture of the throne.
 */
#include "CommonLib/externPlus.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/crossThrone/throneScreens.h"
#include "screen/WaitGuard.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

namespace Throne = CrossThroneManager;

/// "type;value|type;value" as lines.
std::string conditionText(const std::string& conditions) {
  constexpr const char* texts[] = {"138455", "138456", "138457", "138458"};
  std::string lines;
  for (const auto& condition : fields(conditions)) {
    // A type that can't be read becomes -1, which the cast turns into a huge number. It then fails
    // the test below like any type above 3 and gets an empty text id. "0;30|2;5" gives two lines:
    // text 138455 with 30 and text 138457 with 5.
    const auto type = static_cast<std::size_t>(wholeNumber(condition[0], -1));
    lines += getLang(type < std::size(texts) ? texts[type] : "", condition.size() > 1 ? condition[1] : "") + "\n";
  }
  return lines;
}

/// A despot's castle: who holds it, how its battle stands, and the ways there.
class CrossThronePopupView : public ThroneWindow {
 public:
  /// {"battleType", "despotId"}
  explicit CrossThronePopupView(const Value& arguments)
      : battleType(Throne::battleOf(arguments["battleType"])), despotId(arguments["despotId"].integer()) {}

  void build() override {
    loadWindow(ui);
    closeBeside(ui.m_touchNode);
    ui.m_lookButton->setTitle(getLang("138314"));
    ui.m_goLabel->setString(getLang("138315"));
    ui.m_itemNumLabel->setString("x 1");
    ui.m_goButton.on([this] { enter(); });
    ui.m_lookButton.on([this] { watch(); });
    ui.m_helpBtn.on([this] {
      YesNoDialog::show(getLang("138459") + "\n" +
                        (isDespot() ? conditionText(Throne::getDespotCondition(despotId)) : ""));
    });
    refreshOn({Throne::dataNews}, [this] { refreshView(); });
    // Nothing that depends on the clock is shown for the empire, so it needs no timer.
    if (isDespot()) every(1, [this] { showState(); });
  }

 private:
  bool isDespot() const { return battleType == DESPOT_BATTLE; }

  void refreshView() {
    ui.m_picNode->setScale(0.8);
    showIcon(*ui.m_picNode, {{{Throne::getThroneTypePic(battleType), CCLoadSpriteType_GOODS}, 50}});
    // What follows is looked up by the castle's id, which has no part in the empire battle.
    if (!isDespot()) return;
    ui.m_cityNameLabel->setString(Throne::getDespotCastleName(despotId));
    ui.m_titleLabel->setString(getLang("138316"));
    showIcon(*ui.m_cityNode, {{Throne::getDespotCastlePic(despotId), 200}});
    showItem(*ui.m_itemNode, Throne::getDespotItemId(), 30);
    showState();
    showHolder(Throne::getDespotHolder(despotId));
  }

  /// It changes with the time, too.
  void showState() {
    const auto state = Throne::getDespotStateText(despotId);
    ui.m_stateLabel->setString(state.text);
    ui.m_stateLabel->setColor(state.color);
    const std::string picture = Throne::getDespotStatePic(despotId);
    // The exchange stores the new name and returns the old one, so the icon is built anew when the
    // picture changes and not on each tick. `statePicture` starts empty, so a state without a
    // picture draws nothing at first.
    if (std::exchange(statePicture, picture) != picture)
      showIcon(*ui.m_stateNode, {{{picture, CCLoadSpriteType_GOODS}, 80}});
    // Set on each tick as well, so that the button opens and closes as the battle begins and ends,
    // without waiting for an answer from the server.
    ui.m_goButton->setEnabled(Throne::isDespotCanEnter(despotId));
  }

  void showHolder(const ThroneHolder& holder) {
    const bool isHeld = !holder.portrait.uid.empty();
    ui.m_haveNode->setVisible(isHeld);
    ui.m_noLabel->setString(isHeld ? "" : getLang("138329"));
    // Cleared before the test below, so that the portrait of a former holder goes when nobody
    // holds the castle, and a repeated refresh doesn't put one portrait on another.
    ui.m_headNode->removeAllChildren();
    if (!isHeld) return;
    showPortrait(*ui.m_headNode, holder.portrait, 57);
    ui.m_nameLabel->setString(holder.name);
  }

  void enter() {
    const std::string item = Throne::getDespotItemId();
    // Without the entry item nothing is sent, and the player is offered a way to get it. The
    // dialog's answer holds a copy of the item's id and nothing of this window, so it doesn't
    // depend on the window staying open.
    if (itemCount(item) <= 0) {
      YesNoDialog::show(getLang("E100275", itemName(item)), [item] { openItemSource(item); });
      return;
    }
    wait.begin(*ui.m_goButton);
    // The answer may come after the window has closed. The callback uses `wait`, a member, so it
    // is wrapped to run just while the window lives.
    Throne::enterCrossThrone(battleType, whileAlive([this] { wait.end(); }));
  }

  void watch() {
    // Watching has a switch of its own for each kind of battle; while it is off the player gets a
    // hint and nothing is sent.
    if (!isFunOpenByKey(isDespot() ? "overlord_OB" : "monarch_OB")) return hint(getLang("102192"));
    Throne::obCrossThroneBattle(Throne::getDespotBattleServerId(despotId));
  }

  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerPopupView.ccbi", {.groups = {310, 7}}) {}
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_cityNode);
    OUTLET(Label, m_cityNameLabel);
    OUTLET(Node, m_stateNode);
    OUTLET(Label, m_stateLabel);
    OUTLET(Node, m_haveNode);
    OUTLET(Node, m_headNode, m_haveNode);
    OUTLET(Label, m_nameLabel, m_haveNode);
    OUTLET(Label, m_noLabel);
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_itemNode);
    OUTLET(Label, m_itemNumLabel);
    OUTLET(Label, m_goLabel);
    OUTLET(ControlButton, m_goButton, "onGoButtonClick");
    OUTLET(ControlButton, m_lookButton, "onLookButtonClick");
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
  } ui;
  const CrossThroneBattle battleType;
  const std::int64_t despotId;
  std::string statePicture;  ///< that is shown
  WaitGuard wait;
};

const RegisterScreen<CrossThronePopupView> screen{"game.crossThrone.CrossThronePopupView"};

}  // namespace

}  // namespace kingdom
