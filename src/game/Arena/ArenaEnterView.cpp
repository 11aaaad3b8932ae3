/*
 * Shows how far the player is on his way into the arena and which armies he has set. Each time the
 * window is entered it asks for both; the answers go to ArenaController, whose messages make
 * showState() and showTroops() read them from there. One button serves for applying and for
 * entering, and goOn() picks the request by the state at the time of the press.
 */
#include "CommonLib/LuaCommandBase.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "game/Arena/ArenaController.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What the window says at each step of the way. These are no texts of the game.
struct StateTexts {
  const char* state;
  const char* button;
};
const StateTexts* textsOf(std::optional<std::int64_t> state) {
  static constexpr StateTexts texts[] = {{"可以申请匹配", "申请匹配"},
                                         {"申请，匹配中...", "匹配中"},
                                         {"可以进入了", "进入"},
                                         {"正在战场中，可离开", "离开"}};
  // The state is the index, so the rows above must stand in the order of ArenaController::State.
  // For an unknown state there is no row, and the window keeps the texts it has.
  return state && *state >= 0 && *state < std::ssize(texts) ? &texts[*state] : nullptr;
}

/// Where the player sets armies for the arena, applies for an opponent and enters.
class ArenaEnterView : public PopupView {
 public:
  void build() override {
    load(ui);
    setHDPanelFlag(true);
    setContentSize(engine().getScreenSize());
    ui.nodeccb->setPositionY(getExtendHeight() / 2);
    constexpr int dimmed = 100;
    call("setModelLayerOpacity", Arguments::of(dimmed));
    ui.m_btnSetTroop->setTitle("去配兵");
    ui.m_btnOk.on([this] { goOn(); });
    ui.m_btnSetTroop.on([this] { closeThen([] { openHostScreen("MarchFormationView", {{"index", "11"}}); }); });
    closeOnTouchOutside(ui.m_buildBG);
    // askedNews is followed too, because isWaiting() has a say in whether the button is on.
    refreshOn({ArenaController::stateNews, askedNews}, [this] { showState(); });
    observe(ArenaController::troopNews, [this](const Value&) { showTroops(); });
  }

 protected:
  /// The armies are set on another screen.
  void onEnter() override {
    // Not startArenaInfo(), which would claim MayApply until the answer comes.
    arena().askForState();
    arena().getArenaTroop();
  }

 private:
  static ArenaController& arena() { return ArenaController::getInstance(); }

  void showState() {
    const auto state = arena().getArenaState();
    if (const auto* texts = textsOf(state)) {
      ui.m_msgLabel->setString(texts->state);
      ui.m_btnOk->setTitle(texts->button);
    }
    // These must be the same states that goOn() acts on, or the button would be on without doing
    // anything.
    const bool canGoOn = state == ArenaController::MayApply || state == ArenaController::Matched;
    const bool isReady = canGoOn && !arena().getArenaTroopData().empty();
    ui.m_btnOk->setEnabled(isReady && !isSettingOut && !ArenaController::isWaiting());
  }

  void showTroops() {
    std::string text;
    for (const auto& troop : arena().getArenaTroopData()) {
      // For reading only: here each army ends with a bar, as in "1,5|2,7|".
      text += troop.armyId + "," + std::to_string(troop.count) + "|";
    }
    ui.m_msgLabelTitle->setString(text.empty() ? "还未配置兵力" : text);
    // Whether there are armies also decides if the button is on.
    showState();
  }

  void goOn() {
    if (arena().getArenaState() == ArenaController::MayApply) {
      arena().startArenaApply();
    } else if (arena().getArenaState() == ArenaController::Matched) {
      // The answer may come after the window has closed, hence whileAlive around a callback that
      // writes to a member.
      arena().startArenaEnter(whileAlive([this] { isSettingOut = true; }));
    }
  }

  struct Ui : Layout {
    Ui() : Layout("ArenaEnterView.ccbi") {}
    OUTLET(Label, m_msgLabel);
    OUTLET(Label, m_msgLabelTitle);
    OUTLET(ControlButton, m_btnOk, "onClickEnterBtn");
    OUTLET(ControlButton, m_btnSetTroop, "onClickSetTroopBtn");
    OUTLET(Node, m_buildBG);
  } ui;
  bool isSettingOut = false;  ///< the game takes a moment; should it fail, the window is opened again
};

const RegisterScreen<ArenaEnterView> screen{"game.Arena.ArenaEnterView"};

}  // namespace

}  // namespace kingdom
