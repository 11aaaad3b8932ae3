
/*
 * Shows the wishing pool as a popup with rows of prayer buttons, a line about what is left today
 * and the effects of a result. Entering it asks the server how the pool stands, as does the start
 * of a new day, and the answer arrives as prayNews and leads to refresh. The answer to a prayer
 * arrives as prayerNews and goes through showResult, which plays the effects, refreshes the rows
 * and may share great luck. The state is read from praying each time; the popup keeps only a copy
 * of what its line last told, to notice changes.
 */
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Sprite.h"
#include "game/CommonPopup/toolPurposes.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/sacrifice/SacrificeOneCell.h"
#include "game/sacrifice/SacrificeUi.h"
#include "game/sacrifice/praying.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/NewDay.h"
#include "screen/OpenEvent.h"
#include "screen/TapTracker.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/screens.h"
#include "screen/tips.h"

namespace kingdom {

namespace {

/// One or two buttons to pray with.
class SacrificeCell : public TableViewCell {
 public:
  void refresh(const std::vector<int>& types) {
    // The exchange stores the new types and returns the old ones, so buttons are made anew only
    // when the row really changes. On a plain refresh they stay, and with them a wait that is
    // still running.
    if (types != std::exchange(shown, types)) addButtons();
    for (const auto& [type, button] : buttons) button->refresh();
  }
  Ref<Node> buttonFor(int type) const {
    const auto found = buttons.find(type);
    return found == buttons.end() ? nullptr : found->second;
  }

 private:
  void addButtons() {
    removeAllChildren();
    buttons.clear();
    for (const int type : shown) {
      const auto button = add(make<SacrificeOneCell>(type));
      // This asks before the button is entered into the map, so the first one of a row stands at 0
      // and the second at 319.
      button->setPositionX(buttons.empty() ? 0 : 319);
      buttons[type] = button;
    }
  }

  std::vector<int> shown;
  std::map<int, Ref<SacrificeOneCell>> buttons;
};

/// A touch anywhere ends the game's floating hint.
class HintEnder : public Node {
 public:
  HintEnder() { setTouchEnabled(true); }
  bool onTouchBegan(Point) override {
    constexpr int hints = 5, hintTag = 19999;
    const auto layer = host("SceneController").call("getInstance").call("getCurrentLayerByLevel", hints).object<Node>();
    const auto shown = layer ? layer->getChildByTag(hintTag) : nullptr;
    // False, here and at the end, leaves the touch unclaimed, so that it still reaches the buttons
    // and lists of the popup.
    if (!shown) return false;
    shown->removeFromParent();
    host("PopupViewController").call("getInstance").call("removePopFlyHint", shown);
    return false;
  }
};

/// The wishing pool.
class SacrificePopUpView : public PopupView {
 public:
  void build() override {
    load(ui);
    setHDPanelFlag(true);
    fitScreen();
    rows = ui.m_infoList->add(make<Rows>(ui.m_infoList->getContentSize(), Size{604, 230}));
    // Read before showLeft first changes the size, which needs this value to return to once the
    // player can pray again.
    usualFontSize = ui.m_desText->getFontSize();
    ui.m_tipBtn.on([] { openTips(getLang("102327")); });
    add(make<HintEnder>());
    add(make<TapTracker>(liftInside()))->addArea(ui.m_desTouchNode, openItems);
    refreshOn({prayNews, MSG_TOOL_CHANGE, MSG_REFREASH_TOOL_DATA}, [this] { refresh(); });
    observe(prayerNews, [this](const Value& result) { showResult(result); });
    add(make<NewDay>([] { askForPrays(); }));
  }

  /// The prayer to which the game leads a new player.
  Ref<Node> getGuideNode(const std::string&) override {
    // The first row is enough to search, because prayRows puts wood and food there and firstPrayer
    // returns one of these two. Null comes back while the list has no such cell.
    const auto first = std::dynamic_pointer_cast<SacrificeCell>(rows->cellAtIndex(0));
    return first ? first->buttonFor(firstPrayer()) : nullptr;
  }

 protected:
  void onEnter() override {
    setTitleName("");
    wait.begin(*this);
    // The player may close the popup before the answer comes, so the callback is bound to its
    // lifetime.
    askForPrays(whileAlive([this] { wait.end(); }));
  }

 private:
  using Rows = ListView<SacrificeCell, std::vector<int>>;

  void fitScreen() {
    const auto wall = ui.m_bgNode->add(make<BatchNode>());
    if (isTablet) {
      setContentSize(engine().getScreenSize());
      wall->setScaleX(2.51);
    } else {
      growDown(*ui.m_infoList, stretchGround(*this, ui.m_buildBG));
      if (const auto fountain = CCLoadSprite::createSprite("The-fountain_tupian.png"))
        ui.m_battlePicNode->addChild(fountain);
    }
    // Comes after the stretching, as the wall takes its height from m_buildBG, with 100 to spare.
    addWrapSprite(wall, "technology_09.png", ui.m_buildBG->getContentSize().height + 100);
  }

  static void openItems() {
    if (isTestPlatformAndServer("use_tool_ui")) {
      openPanel("game.CommonPopup.UseToolView", {{"type", USE_TOOL_WISH}, {"title", "104306"}});
    } else {
      openHostScreen("UseToolView", {{"type", USE_TOOL_WISH}, {"title", "104306"}});
    }
  }

  void refresh() {
    const PrayState state = prayState();
    // The flag is touched only when the first prayer is still to come, so the hint opens at most
    // once for each popup, however often the news arrives.
    if (state.isFirst && !std::exchange(isExplained, true)) explain();
    auto shown = prayRows();
    // Has to be worked out before shown is moved into the list. Three rows on a phone need 3 * 230
    // = 690; the list can be dragged only if that is more than its own height.
    const double height = static_cast<double>(shown.size()) * (isTablet ? 450 : 230);
    rows->setTouchEnabled(height > ui.m_infoList->getContentSize().height);
    rows->show(std::move(shown), Rows::Offset::Keep);
    // Writes the line only when the state differs from the one last told. Otherwise every refresh
    // would start the alternating texts from the beginning.
    if (state != std::exchange(told, state)) showLeft(state);
  }

  void explain() const {
    const int below = isTablet ? 1400 : 700;
    openHostScreen(
        "TipsGuideView",
        {{"msg", getLang("102330")}, {"dy", toInteger(engine().getScreenSize().height) - below}, {"align", 1}});
  }

  // The line that tells what is left today

  static std::string freeText(const PrayState& state) { return getLang("102324") + ":" + CC_CMDITOA(state.freeLeft); }

  void showLeft(const PrayState& state) {
    // Ends an alternation that may still be running; its next turn would otherwise overwrite the
    // new text. As it can be stopped in the middle of a fade, the opacity is set back to full
    // further down.
    ui.m_desText->stopAllActions();
    ui.m_desText->setFontSize(state.canPray ? usualFontSize : isTablet ? 45 : 24);
    if (!state.canPray) return alternate(false);
    ui.m_desText->setOpacity(255);
    ui.m_desText->setString(state.freeLeft > 0 ? freeText(state) : getLang("102514", state.left));
  }

  /// That the player has to wait, and in turn the free prayers to come, if there are any.
  void alternate(bool tellsFree) {
    const PrayState state = prayState();
    ui.m_desText->setString(tellsFree ? freeText(state) : getLang("102325"));
    // With free prayers to come, the text starts invisible and is faded in. With none there is
    // nothing to alternate with, so it stands still at full opacity.
    ui.m_desText->setOpacity(state.freeLeft > 0 ? 0 : 255);
    if (state.freeLeft == 0) return;
    // One turn lasts 0.5 + 5 + 0.5 = 6 seconds and then calls this method with the other text. The
    // chain lives in the label's actions, so stopping those ends it.
    ui.m_desText->runAction(
        sequence({fadeIn(0.5), delay(5), fadeOut(0.5), callFunc([this, tellsFree] { alternate(!tellsFree); })}));
  }

  // What a prayer has brought

  void showResult(const Value& told) {
    // Reads the dictionary that takePrayer fills, where the numbers are written as strings.
    const PrayerResult result{.amount = told["num"].integer(),
                              .multiple = told["hint"].integer(),
                              .type = static_cast<int>(told["resource"].integer())};
    ui.show(result);
    if (result.type == WorldResourceType::Silver) tellOfSilver(result);
    refresh();
    if (result.multiple >= 5) share(result.multiple);
  }

  /// The main screen has no place for silver. Great luck gets into the history of the forge, where it is spent.
  static void tellOfSilver(const PrayerResult& result) {
    // The hint tells the amount with luck included: 300 at a multiple of 5 is shown as 1500.
    host("CCCommonUtilsForLua")
        .call("flyHintWithDefault", "", "", getLang("102364", CC_CMDITOA(result.amount * result.multiple)));
    const Value forge = host("EquipmentController").call("getInstance");
    // The forge sets the smallest multiple that is worth an entry; anything below it ends here,
    // after the hint.
    if (result.multiple < forge.getProperty("smithy_history_pary").integer()) return;
    std::string name = GlobalDataCtr::getPlayerName();
    std::erase(name, '|');  // which separates the parts of an entry
    forge.call("insertScrollInfo", name + "|2|" + std::to_string(result.amount), true);
  }

  static void share(std::int64_t multiple) {
    if (!host("FBUtiliesInLua").call("fbIsLogin").flag()) return;
    // Any multiple but 10 is posted as "wishing_five", which fits because showResult shares
    // nothing below 5.
    host("ActivityController")
        .call("getInstance")
        .call("facebookPostMethod", multiple == 10 ? "wishing_ten" : "wishing_five",
              Value::list({std::to_string(multiple)}));
  }

  SacrificeUi ui;
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  double usualFontSize = 0;
  bool isExplained = false;
  // Empty until the first refresh, which therefore always writes the line.
  std::optional<PrayState> told;  ///< in the line about what is left
  Ref<Rows> rows;
  WaitGuard wait;
};

const RegisterScreen<SacrificePopUpView> screen{"game.sacrifice.SacrificePopUpView"};
const OpenEvent opener{"onOpen_SacrificePopUpView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
