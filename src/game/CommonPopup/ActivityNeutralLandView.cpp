/*
 * Explains the event of the neutral land and offers the ways into it. The figures are copied from
 * the game's ActivityController when the page is made, and the stage in that copy decides the
 * layout: a text and a row of rewards while it is closed, a list of mines otherwise. The mines are
 * asked for on entering and shown when the answer comes. The end time is read from the activity's
 * record again on each tick, so the countdown follows it.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/ActivityDetailBase.h"
#include "game/CommonPopup/ActivityShowCellView.h"
#include "game/NeutralLand/ActivityNeutralKingdomView.h"
#include "game/NeutralLand/NeutralLandManager.h"
#include "game/NeutralLand/neutralLoad.h"
#include "game/utility/utilityFunc.h"
#include "game/world/tiles.h"
#include "screen/PressTip.h"
#include "screen/Ticker.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// An item that can be won in the event. A finger on it brings a bubble that stays within the page.
class ActivityNeutralLandCell : public ActivityShowCellModel {
 public:
  explicit ActivityNeutralLandCell(const std::string& item) : ActivityShowCellModel(faceOf(item)) {
    add(make<PressTip>(ui.m_touchNode, [this, item] { return createBubble(item); }));
  }

 private:
  // Static because it runs before the base class is built, when no member can be used yet. The
  // pictures are loaded first, since the base makes its icon from this face at once.
  static Face faceOf(const std::string& item) {
    CCLoadSprite::doResourceByCommonIndex(308, true);
    return {.icon = itemPicture(item), .frame = itemFrame(item)};
  }

  Ref<Node> createBubble(const std::string& item) const {
    const auto bubble = createItemBubble(item);
    if (!bubble) return nullptr;
    const Size size = bubble->getContentSize();
    // The bubble hangs on the cell, so the cell's own x is taken off again after clamping. On the
    // page of 538, a bubble 300 wide may stand at most 119 from the middle; for a cell at 178 it
    // is set to 119 - 178 = -59. One wider than the page gets 0 as its limit and stands in the
    // middle.
    const double most = std::max(ActivityDetailBase::size.width / 2 - size.width / 2, 0.0);
    bubble->setPosition(std::clamp(getPositionX(), -most, most) - getPositionX(), size.height / 2 + 50);
    return bubble;
  }
};

/// What the game knows of the event, and of the player's part in it.
struct NeutralEvent {
  NeutralLandState stage = NeutralLandState::Closed;
  double load = 0;
  double bonus = 0;  ///< of the load, in percent
  double mostLoad = 0;
  std::int64_t rank = 0;
  std::vector<std::string> rewards;
};

// A snapshot: later changes in the game don't reach it.
NeutralEvent readEvent() {
  const Value game = host("ActivityController").call("getInstance");
  NeutralEvent event{.stage = static_cast<NeutralLandState>(game.getProperty("m_neutralState").integer()),
                     .load = game.getProperty("m_neutralCarry").number(),
                     .bonus = game.getProperty("m_neutralTotalAdd").number(),
                     .mostLoad = game.getProperty("m_neutralLoadLimit").number(),
                     .rank = game.getProperty("m_neutralMyRank").integer()};
  for (const auto& item : game.getProperty("m_neutralRewardsVec").items()) event.rewards.push_back(item.text());
  return event;
}

std::string stageText(NeutralLandState stage) {
  switch (stage) {
    case NeutralLandState::Closed: return getLang("133083");
    case NeutralLandState::PreFight: return getLang("165164", getLang("165150"), getLang("165146"));
    case NeutralLandState::Fight: return getLang("165144", getLang("165146"));
    case NeutralLandState::PreCarry: return getLang("165164", getLang("165151"), getLang("165145"));
    case NeutralLandState::Carry: return getLang("165144", getLang("165145"));
  }
  // The stage is cast from the game's number, so one that matches no case ends here with an empty
  // text.
  return {};
}

/// The page of the neutral land's event. What it is about is settled when it opens; only the time goes on.
class ActivityNeutralLandView : public ActivityDetailBase {
 public:
  using ActivityDetailBase::ActivityDetailBase;

  void build() override {
    // Without a record or an end time timeLeft gives 0, so an activity that is gone is given up
    // just like one that has ended.
    if (timeLeft() <= 0) return giveUp();
    load(ui);
    setContentSize(size);
    setShowHelpBtn(true);
    // The time is written into m_stateNode instead. A name that the layout lacks is passed over.
    for (const char* unused : {"m_cutDownTipLabel", "m_cutDownLabel", "txt_stage", "txt_cutDownLabel"})
      if (const auto node = ui.node(unused)) node->setVisible(false);
    addButtons();
    const bool isRunning = event.stage != NeutralLandState::Closed;
    ui.m_listNode->setVisible(!isRunning);
    ui.m_jumpNode->setVisible(!isRunning);
    ui.m_kingdomListNode->setVisible(isRunning);
    if (!isRunning) explain();
    showFigures();
    add(make<Ticker>(0.5, [this] { showTime(); }));
  }

  void callHelp() override { LuaController::showFAQ("45255"); }

  // Falls back to the base's picture when the record names none or the name isn't known. In an
  // area 140 high the foot lands at 70 - 100 = -30, and the popup cuts off what sticks out.
  Ref<Sprite> createAd(Size area) const override {
    const std::string picture = getObj().getProperty("Advertise_pic").text();
    const std::string known = picture.empty() ? "" : knownPicture(picture + ".png", "");
    const auto advert = known.empty() ? ActivityDetailBase::createAd(area) : CCLoadSprite::createSprite(known);
    if (!advert) return nullptr;
    advert->setAnchorPoint({0, 0});
    advert->setPosition(0, area.height / 2 - 100);
    return advert;
  }

 protected:
  void onEnter() override {
    tellGame(true);
    // The answer comes later and showMines touches this page's nodes, hence whileAlive.
    if (event.stage != NeutralLandState::Closed)
      askForMines(whileAlive(*this, [this](std::vector<NeutralMine> mines) { showMines(std::move(mines)); }));
  }
  void onExit() override { tellGame(false); }

 private:
  /// It doesn't hint at the event while the player reads about it.
  static void tellGame(bool isOpen) {
    host("TipsEventController").call("getInstance").call("setNeutralActivityCanOpen", isOpen);
  }

  // Below zero once the end has passed; build relies on that, while showTime cuts it off at zero.
  double timeLeft() const {
    const Value end = getObj().getProperty("endTime");
    return end ? end.number() - static_cast<double>(getWorldTime()) : 0;
  }

  void addButtons() {
    const bool isThere = serverType() == ServerType::NeutralLand;
    ui.m_btn->setVisible(isThere);
    if (isThere) ui.m_btn->setTitle(getLang("108572"));
    ui.btn_kingdom->setTitle(getLang("165142"));
    ui.btn_reward->setTitle(getLang("165143"));
    ui.m_btn.on(goHome);
    ui.btn_kingdom.on([] { openWindow("game.city.WorldMineListView"); });
    // The popup is closed before the event is fired. The handler captures nothing of the page,
    // which may go with it.
    ui.btn_reward.on([] {
      closeTopPopup();
      onFireEvent("onOpen_WorldMineRankView");
    });
    ui.m_tipBtn.on([] {
      openWindow("game.CommonPopup.TipsLongPopupView", {{"title", getLang("165159")}, {"content", getLang("165158")}});
    });
  }

  static void goHome() {
    // Without a server that is fought for, the press does nothing. Otherwise the player leaves
    // only by agreeing to the question, which names the pause before entering again.
    if (!serverFoughtFor()) return;
    const auto pause = static_cast<double>(NeutralLandManager::land().enterPause);
    YesNoDialog::show(getLang("165271", format_time(pause)), [] { NeutralLandManager::leaveNeutralLand(); });
  }

  /// Before the event, what it is about and what can be won.
  void explain() {
    // The height is set before the box is read, as the scrolling text takes its size from it.
    ui.m_listNode->setContentSize({ui.m_listNode->getContentSize().width, 175});
    const Size box = ui.m_listNode->getContentSize();
    ui.m_listNode->add(make<ActivityScrollLabelwidget>(getLang("165148"), box, Align::Left));
    std::vector<Ref<Node>> cells;
    for (const auto& item : event.rewards) cells.push_back(make<ActivityNeutralLandCell>(item));
    const auto strip = ui.m_jumpNode->add(make<ActivityShowCellView>());
    strip->setTitle(getLang("165444"));
    strip->show(cells);
  }

  // The two labels serve two purposes. While collecting they show the load out of its cap and the
  // bonus; before the event, the player's rank, or a text in its place when it is 0, and the
  // greatest load. In the other stages both are hidden.
  void showFigures() {
    const bool isCollecting = event.stage == NeutralLandState::Carry;
    const bool isBefore = event.stage == NeutralLandState::Closed;
    ui.m_tipBtn->setVisible(isCollecting);
    ui.txt_myCarry->setVisible(isCollecting || isBefore);
    ui.txt_kingdomCarry->setVisible(isCollecting || isBefore);
    if (isCollecting) {
      const std::string most = CC_ITOA_K(neutralLoadCap(event.bonus));
      ui.txt_myCarry->setString(getLang("165153", CC_ITOA_K(event.load) + "/" + most));
      ui.txt_kingdomCarry->setString(getLang("165154", CC_ITOA_1(event.bonus) + "%"));
    } else if (isBefore) {
      ui.txt_myCarry->setString(getLang("165438", event.rank > 0 ? std::to_string(event.rank) : getLang("150290")));
      ui.txt_kingdomCarry->setString(getLang("165153", CC_ITOA_K(event.mostLoad)));
    }
  }

  void showMines(std::vector<NeutralMine> mines) {
    // Each entering asks for the mines again, so an earlier list has to make way or they would
    // pile up.
    ui.m_kingdomListNode->removeAllChildren();
    ui.m_kingdomListNode->add(make<ActivityNeutralKingdomView>(std::move(mines)));
  }

  void showTime() {
    if (event.stage == NeutralLandState::Closed) return;
    std::string text =
        "<s 18><c fdf2c0ff>" + stageText(event.stage) + " <c 00cf00ff>" + format_time(std::max(timeLeft(), 0.0));
    // Only the two stages that are played get the closing text; the stages before them show just
    // their name and the time.
    const bool isPlayed = event.stage == NeutralLandState::Fight || event.stage == NeutralLandState::Carry;
    if (isPlayed) text += " <c fdf2c0ff>" + getLang("165147");
    ui.m_stateNode->removeAllChildren();
    ui.m_stateNode->add(make<RichText>(text, 500))->setAnchorPoint({0.5, 1});
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityNeutralLandView.ccbi") {}
    OUTLET(Node, m_stateNode);
    OUTLET(Label, txt_myCarry);
    OUTLET(Label, txt_kingdomCarry);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_jumpNode);
    OUTLET(Node, m_kingdomListNode);
    OUTLET(ControlButton, m_btn, "onClickBtn");
    OUTLET(ControlButton, btn_kingdom, "onKingdomClick");
    OUTLET(ControlButton, btn_reward, "onRewardClick");
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  // Read while the page is being constructed, so it is there before build. Being const, it keeps
  // the stage the same for build, onEnter and showTime, which must agree on which nodes are in
  // use.
  const NeutralEvent event = readEvent();
};
const RegisterActivityPage<ActivityNeutralLandView> page{"57131"};

}  // namespace

}  // namespace kingdom
