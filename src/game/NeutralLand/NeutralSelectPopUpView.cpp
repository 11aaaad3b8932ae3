/*
 * Shows a neutral server's stage, countdown and yield, and lets the player enter if it is open to
 * him. The window starts with its button off and asks the server when it enters the screen; the
 * answer fills `server`, from which the texts, the button and the ticking countdown are drawn.
 * Until then the countdown stays as the layout has it.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/NeutralLand/NeutralLandManager.h"
#include "game/utility/utilityFunc.h"
#include "game/world/tiles.h"
#include "screen/OpenEvent.h"
#include "screen/Ticker.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What the server tells of the neutral land's event on one of its servers.
struct NeutralServer {
  // Empty until the server has told it, which is not the same as Closed: comparisons with any
  // stage fail then.
  std::optional<NeutralLandState> stage;
  std::optional<std::int64_t> stageEnd;  ///< in seconds of the server's time
  // Kingdoms compete in groups
  std::int64_t ownGroup = -1;
  // Both groups start at -1, so they count as equal if the server names neither.
  std::int64_t group = -1;

  bool isPlayed() const { return stage == NeutralLandState::Fight || stage == NeutralLandState::Carry; }
  // Three conditions together: a stage in which there is play, no server that serverFoughtFor()
  // reports, and the same group for the player and the server.
  bool isOpen() const { return isPlayed() && !serverFoughtFor() && ownGroup == group; }
};

struct StageTexts {
  const char* name;
  const char* next;  ///< the stage that the player waits for; null while he can play
};
// Indexed with the number of the stage, so the order has to match NeutralLandState. The text for
// what comes next is the name of the following entry: the first waits for "165150", which names
// the second.
constexpr StageTexts stageTexts[] = {
    {"165187", "165150"}, {"165150", "165146"}, {"165146", nullptr}, {"165151", "165145"}, {"165145", nullptr}};

/// Before the player goes to the neutral land: who holds it, what it brings, and whether it can be entered now.
class NeutralSelectPopUpView : public PopupView {
 public:
  /// {"serveId"}
  explicit NeutralSelectPopUpView(const Value& arguments) : id(arguments["serveId"].integer()) {}

  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    ui.m_labelTitle->setString(getLang("165186"));
    ui.txt_neutralReward->setString(getLang("165182"));
    ui.m_btnUse->setTitle(getLang("165184"));
    // Stays off until the answer shows that the server is open, so that nobody enters on a guess.
    ui.m_btnUse->setEnabled(false);
    ui.m_desNode->setVisible(false);
    ui.m_btnUse.on([this] { NeutralLandManager::enterNeutralLand(id); });
    closeOnTouchOutside(ui.m_clickArea);
    const auto press = add(make<TapTracker>());
    // A tap does nothing; the area is there for `held`, which shows the description only while the
    // finger is down.
    press->addArea(ui.m_picBG2, [] {});
    press->held = [this](bool isDown) { ui.m_desNode->setVisible(isDown && server.stage != NeutralLandState::Closed); };
    add(make<Ticker>(1, [this] { showTime(); }));
  }

 protected:
  void onEnter() override {
    send({.name = "neutral.info",
          .params = {{"neutralServerId", id}},
          .succeeded = whileAlive([this](const Value& told) { show(told); })});
  }

 private:
  // Takes over the fields that were told before it draws, because isOpen() reads the stage and
  // both groups. The button is switched off first and comes back only by way of showStage().
  void show(const Value& told) {
    ui.txt_neutralName->setString(getLang("165160", told["name"].text()));
    if (told.has("owner")) ui.txt_neutralBelong->setString(getLang("165155", "#" + told["owner"].text()));
    // From milliseconds to the seconds that getWorldTime() counts in.
    if (told.has("eneTime")) server.stageEnd = told["eneTime"].integer() / 1000;
    if (told.has("myGroupId")) server.ownGroup = told["myGroupId"].integer();
    if (told.has("targetGroupId")) server.group = told["targetGroupId"].integer();
    ui.m_btnUse->setEnabled(false);
    if (told.has("state")) {
      const std::int64_t stage = told["state"].integer();
      // A number without an entry in the table would read past its end. The stage stays unknown,
      // the button off and the yield undrawn.
      if (stage < 0 || stage >= static_cast<std::int64_t>(std::size(stageTexts))) return;
      server.stage = static_cast<NeutralLandState>(stage);
      showStage(stageTexts[stage]);
    }
    // At once, rather than leaving the countdown blank until the next tick.
    showTime();
    if (told.has("resType")) showYield(told["resType"].integer());
  }

  void showStage(const StageTexts& stage) {
    const std::string name = getLang(stage.name);
    // With a stage to wait for, the text names both; otherwise just the current one.
    ui.txt_nowState->setString(stage.next ? getLang("165164", name, getLang(stage.next)) : getLang("165144", name));
    ui.m_btnUse->setEnabled(server.isOpen());
  }

  /// What its mines bring is settled when the event begins.
  void showYield(std::int64_t kind) {
    // While the event is closed, a placeholder picture stands for the yield, and the old icon is
    // removed. An unknown stage doesn't count as closed here.
    const bool isClosed = server.stage == NeutralLandState::Closed;
    ui.pic_notFind->setVisible(isClosed);
    ui.node_rewardPic->removeAllChildren();
    if (isClosed) return;
    for (const auto& entry : CCCommonUtilsForLua::getGroupByKey("sp_resources_type").entries()) {
      const Value& row = entry.second;
      // The search goes on after a match, so with several fitting rows the name and description of
      // the last remain.
      if (row["type"].integer() == kind && row.has("goods")) showItem(row["goods"].text());
    }
  }

  void showItem(const std::string& item) {
    showIcon(*ui.node_rewardPic, {{itemFrame(item), 92}, {itemPicture(item), 70}});
    ui.m_desName->setString(itemText(item, "name"));
    ui.m_desLabel->setString(itemText(item, "description"));
  }

  void showTime() {
    if (!server.stageEnd) return;
    // Never below 0: with the end at 1000 and the clock at 1010, the countdown shows 0 rather than
    // -10.
    const auto left = std::max<std::int64_t>(*server.stageEnd - getWorldTime(), 0);
    const std::string time = format_time(static_cast<double>(left));
    ui.txt_countdown->setString(server.isPlayed() ? getLang("165183", time) : time);
  }

  struct Ui : Layout {
    Ui() : Layout("NeutraLandSelectPopUpView.ccbi") {}
    OUTLET(Label, m_labelTitle);
    OUTLET(Label, txt_neutralReward);
    OUTLET(ControlButton, m_btnUse, "onBtnUseClick");
    OUTLET(Label, txt_neutralName);
    OUTLET(Label, txt_neutralBelong);
    OUTLET(Label, txt_nowState);
    OUTLET(Label, txt_countdown);
    OUTLET(Node, node_rewardPic);
    OUTLET(Node, m_picBG2);
    OUTLET(Node, m_desNode);
    OUTLET(Label, m_desName, m_desNode);
    OUTLET(Label, m_desLabel, m_desNode);
    OUTLET(Node, pic_notFind);
    OUTLET(Node, m_clickArea);
  } ui;
  const std::int64_t id;
  NeutralServer server;
};

const RegisterScreen<NeutralSelectPopUpView> screen{"game.NeutralLand.NeutralSelectPopUpView"};
const OpenEvent opener{"onOpen_NeurtalSelectPopUpView", screen.path, OpenEvent::Window, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
