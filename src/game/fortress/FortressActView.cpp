/*
 * Shows the running expedition in a popup, out of the state that FortressController keeps.
 * Building loads the layout, moves its two main parts into a scroll view and then listens for
 * news; entering asks the server for the state. The answer is announced as pointNews and leads to
 * refreshView, which places the parts anew, while the two reward news go straight to the player's
 * or the alliance's part. The milestones are replaced when the stage has changed, and the height
 * of the list follows from what is shown in it.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/ScrollView.h"
#include "game/alliance/membership.h"
#include "game/controller/UiCompoentControoller.h"
#include "game/fortress/ExpeditionHeader.h"
#include "game/fortress/FortressController.h"
#include "game/fortress/FortressProView.h"
#include "game/fortress/openExpedition.h"
#include "game/fortress/throneLines.h"
#include "game/utility/numberTexts.h"
#include "game/world/tiles.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/loadPack.h"
#include "screen/placing.h"
#include "screen/screens.h"
#include "screen/scrollDown.h"

namespace kingdom {

namespace {

FortressController& expedition() { return FortressController::getInstance(); }

/// Something that brings points in the current stage, or costs some.
class FortressActPointCell : public Node {
 public:
  // The cells are stacked by this number alone, without asking a cell for its size, so it has to
  // agree with the layout.
  static constexpr double height = 50;

  explicit FortressActPointCell(const std::string& id) {
    CustomUtility::LoadUi(ui, *this);
    const auto field = [&](const char* name) { return CCCommonUtilsForLua::getPropById(id, name); };
    ui.m_nameLabel->setString(getLang(field("name")));
    const std::string points = field("points");
    // Without points the score label stays as the layout has it. The sign comes from "show" and
    // not from the number: "1" gives "+ ", anything else gives "- ".
    if (!points.empty()) ui.m_scoreLabel->setString((field("show") == "1" ? "+ " : "- ") + CC_CMDITOA(points));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("FortressActPointCell") {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_scoreLabel);
  } ui;
};

constexpr double gap = 5;  ///< between the parts of a line

/// The expedition while it runs: what brings points now, what they have earned, and how the kingdoms stand.
class FortressActView : public PopupView {
 public:
  // The order counts: fitScreen moves nodes that load has brought and makes pointWays, which
  // refreshView needs. Milestones come before the taps and the news, so that a view that gives up
  // has none of them connected yet.
  void build() override {
    loadPack("fortress_face");
    load(ui);
    beginPanel(MainBar::Plain);
    fitScreen();
    ui.m_titleTxt->setString(getLang("170947"));
    ui.header.begin(*this, 160);
    if (!showMilestones()) return giveUp();
    add(make<TapTracker>(TapLimit{.distance = tapSlip(), .inside = true}))
        ->addArea(
            ui.m_btnTouchNode, [] { openPanel("game.fortress.FortressRankRwdView"); }, ui.m_listNode);
    ui.m_helpBtn.on([] { LuaController::showFAQ("45262"); });
    ui.m_joinAll.on([] { host("LuaController").call("openJoinAllianceView"); });
    ui.m_gotoBtn.on([this] { goToThrone(); });
    ui.m_tipsBtn.on([] {
      if (expedition().getCountryData().size() == 2)
        flyText(getLang("170989", throneRateText(expedition().getConfig().throneRate)));
    });
    // A taken reward changes the list of taken ids but not the stage or the lines below, so its
    // news need not lay out the whole list again.
    refreshOn({FortressController::pointNews}, [this] { refreshView(); });
    observe(FortressController::myRewardNews, [this](const Value&) { refreshMyProNode(); });
    observe(FortressController::allianceRewardNews, [this](const Value&) { refreshAllProNode(); });
  }

 protected:
  void onEnter() override { FortressController::startGetPointData(); }

  /// A reward may have been taken, so that the icon on the main screen need not glow any more.
  void onExit() override {
    const auto icons = UiCompoentControoller::getInstance().getCompoentLayer();
    if (icons && icons->check_17_WK_State()) icons->reset_17_WK_Node();
  }

 private:
  // Spreads the height that the screen has beyond a phone's. With 200 to spare, a phone raises the
  // layout by 200, lowers m_gotoNode by 200 and lets the list grow down by 200. A tablet centres
  // the layout instead and uses 100 for the button and the list.
  void fitScreen() {
    double extra = heightBeyondPhone();
    setContentSize(engine().getScreenSize());
    if (CCCommonUtilsForLua::isIosAndroidPad()) {
      centrePhoneLayout(*ui.nodeccb);
      extra /= 2;  // the other half is above
    } else {
      ui.nodeccb->setPositionY(ui.nodeccb->getPositionY() + extra);
    }
    ui.m_gotoNode->setPositionY(ui.m_gotoNode->getPositionY() - extra);
    growDown(*ui.m_listNode, extra);
    list = ui.m_listNode->add(make<ScrollView>(ui.m_listNode->getContentSize()));
    list->setBounceable(false);
    // The Refs in this list hold both nodes over the moment when they have no parent, between
    // removeFromParent and addChild.
    for (const Ref<Node>& part : {ui.m_mainNode.get(), ui.m_pointNode.get()}) {
      part->removeFromParent();
      list->getContainer()->addChild(part);
    }
    if (ui.m_pointNode.isMade()) ui.m_pointNode->setPositionX(0);
    // The lines get a node of their own, so that showPointWays can remove all its children without
    // touching what the layout has put into m_pointNode.
    pointWays = ui.m_pointNode->add(make<Node>());
  }

  /// Each stage has its own. False, and those of before stay, when they are not all known.
  bool showMilestones() {
    // Both tracks are made before the old ones go, so a failure on either side leaves the old pair
    // whole.
    const auto own = FortressProView::create(expedition().getPointArrayByType(PointMilestone::Personal));
    const auto together = FortressProView::create(expedition().getPointArrayByType(PointMilestone::Alliance));
    if (!own || !together) return false;
    for (const auto& track : tracks) track->removeFromParent();
    ui.m_mountNode->addChild(own);
    ui.m_allMountNode->addChild(together);
    tracks = {own, together};
    // Set only after success. When the tracks could not be made, shownStage still differs from the
    // current stage and the next refreshView tries again.
    shownStage = expedition().getCurStage();
    return true;
  }

  // Lays the list out from the bottom up: room for the bar, the main part, then the lines that
  // bring points. With a bar of 100, a main part of 800 and six lines of 50, the main part stands
  // at 100, the lines at 900, and the list is 1200 high.
  void refreshView() {
    ui.header.refresh();
    const auto* stage = expedition().getCurStageData();
    // A stage that is not configured has no lines to show. The header is fresh by then, and the
    // rest keeps what it showed before.
    if (!stage) return pointWays->removeAllChildren();
    if (shownStage != expedition().getCurStage()) showMilestones();
    ui.m_subTitleLabel->setString(getLang("170906"));
    const double barHeight = showWayToThrone();
    const double pointsHeight = showPointWays(stage->earnPointWayIds);
    const double mainHeight = ui.m_mainNode->getContentSize().height;
    // Read before the size changes and put back afterwards, so that the player stays at the same
    // distance from the top when the list grows or shrinks.
    const double fromTop = scrolledDown(*list);
    ui.m_mainNode->setPositionY(barHeight);
    ui.m_pointNode->setPositionY(barHeight + mainHeight);
    list->setScrollSize({list->getViewSize().width, barHeight + mainHeight + pointsHeight});
    scrollDown(*list, fromTop);
    refreshMyProNode();
    refreshAllProNode();
  }

  /// From the top down. Gives back how high they are together.
  double showPointWays(const std::vector<std::string>& ids) {
    pointWays->removeAllChildren();
    const double height = FortressActPointCell::height * static_cast<double>(ids.size());
    // Lowered before each cell is placed, because a cell stands on its lower edge: three ids start
    // at 150 and stand at 100, 50 and 0. No ids give a height of 0.
    double y = height;
    for (const auto& id : ids)
      pointWays->add(make<FortressActPointCell>(id))->setPositionY(y -= FortressActPointCell::height);
    return height;
  }

  /// The bar stands in front of the list, which ends above it. Gives back how much room it takes.
  double showWayToThrone() {
    const bool isOpen = expedition().getCurStage() == FortressController::throneStage;
    ui.m_gotoNode->setVisible(isOpen);
    // With the bar hidden, the main part begins at the very bottom of the list.
    if (!isOpen) return 0;
    // The button has two meanings, chosen by the same test as in goToThrone: for a player who is
    // away it leads home, otherwise to the opponent.
    ui.m_gotoBtn->setTitle(getLang(FortressController::isInThroneWar() ? "132169" : "170107"));
    return ui.m_gotoNode->getContentSize().height;
  }

  void refreshMyProNode() {
    ui.m_sub2TitleLabel->setString(getLang("170901"));
    ui.m_cup1Label->setString(getLang("170902"));
    ui.m_scoreTLabel->setString(getLang("133105"));
    ui.m_cup3Label->setString(getLang("140041"));
    // The controller keeps 0 for a player without a place, and such a player reads "5,000+"
    // instead of a number.
    const std::int64_t place = expedition().getMyCurRank();
    ui.m_cup2Label->setString((place > 0 ? std::to_string(place) : "5,000+") + getLang("170903"));
    ui.m_scoreLabel->setString(CC_CMDITOA(expedition().getMyPoint()));
    // Each part is put behind the one before it, so the texts must be set first and the icon must
    // come after the score that it follows.
    putBehind(*ui.m_cup2Label, *ui.m_cup1Label, gap);
    putBehind(*ui.m_scoreLabel, *ui.m_scoreTLabel, gap);
    putBehind(*ui.m_scoreIcon, *ui.m_scoreLabel, gap);
    showThrones();
  }

  // There are three cases. While the function is closed, a text stands in for the lines and the
  // places are emptied. While it is open without two matched kingdoms, the earlier lines stay.
  // With two, the lines are made anew.
  void showThrones() {
    const bool isOpen = isFunOpenByKey("17_wk_throne");
    ui.m_tipsBtn->setVisible(isOpen);
    ui.m_linshiLabel->setString(isOpen ? "" : getLang("170992"));
    const Ref<Node> places[] = {ui.m_occupyNode1, ui.m_occupyNode2, ui.m_occupyNode3, ui.m_occupyNode4};
    if (isOpen && expedition().getCountryData().size() != 2) return;
    for (const auto& place : places) place->removeAllChildren();
    if (!isOpen) return;
    // Each line takes the place with its own index, so throneLines may give no more lines than
    // there are places.
    const auto lines = throneLines(expedition());
    for (std::size_t i = 0; i < lines.size(); ++i)
      places[i]->add(make<RichText>(lines[i], 588))->setAnchorPoint({0, 0.5});
  }

  // Someone without an alliance sees the invitation to join one in place of the track. The score
  // texts are emptied as well, because they are not children of a node that is hidden here.
  void refreshAllProNode() {
    const bool isMember = isInAlliance();
    ui.m_sub2TitleLabelAll->setString(getLang("170904"));
    ui.m_allMountNode->setVisible(isMember);
    ui.m_noAllNode->setVisible(!isMember);
    ui.m_scoreTLabelAll->setString(isMember ? getLang("170905") : "");
    ui.m_scoreLabelAll->setString(isMember ? CC_CMDITOA(expedition().getMyAlliancePoint()) : "");
    ui.m_scoreIconAll->setVisible(isMember);
    putBehind(*ui.m_scoreIconAll, *ui.m_scoreLabelAll, gap);
    ui.m_noAllTip->setString(getLang("170907"));
    ui.m_joinAll->setTitle(getLang("115001"));
  }

  /// It stands in the middle of the opponent's world. Who fights there is taken home.
  void goToThrone() {
    if (expedition().getCurStage() != FortressController::throneStage) return;
    const bool isAway = FortressController::isInThroneWar();
    // Both sources give 0 when they know no server: the first without a player record, the second
    // without an opponent. Then nothing happens and the button stays usable.
    const std::int64_t server = isAway ? FortressController::getMyOwnServerId() : expedition().getTargetServerId();
    if (server == 0) return;
    // Disabled before the journey starts, so that a second tap cannot start another one.
    ui.m_gotoBtn->setEnabled(false);
    goToTile(tileAt({600, 600}), server);
  }

  struct Ui : Layout {
    Ui() : Layout("FortressView_new", {.groups = {7, 208, 502}}) {}
    // The lambda must capture nothing, since FlagPicture is a plain function pointer. Passing
    // *this is possible here because the Layout base is built before the members.
    ExpeditionHeader header{*this, [](const std::string& banner) {
                              return host("CCCommonUtilsForLua").call("getCountryIconByName", banner).text();
                            }};
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_pointNode);
    OUTLET(Label, m_subTitleLabel);
    OUTLET(Node, m_gotoNode);
    OUTLET(ControlButton, m_gotoBtn, m_gotoNode, "onClickGotoBtn");
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
    // The player
    OUTLET(Label, m_sub2TitleLabel);
    OUTLET(Label, m_cup1Label);
    OUTLET(Label, m_cup2Label);
    OUTLET(Label, m_scoreTLabel);
    OUTLET(Label, m_scoreLabel);
    OUTLET(Node, m_scoreIcon);
    OUTLET(Label, m_cup3Label, m_mainNode);
    OUTLET(Node, m_btnTouchNode, m_mainNode);
    OUTLET(Node, m_mountNode, m_mainNode);
    // The thrones
    OUTLET(Node, m_occupyNode1);
    OUTLET(Node, m_occupyNode2);
    OUTLET(Node, m_occupyNode3);
    OUTLET(Node, m_occupyNode4);
    OUTLET(ControlButton, m_tipsBtn, m_mainNode, "onTipsClick");
    OUTLET(Label, m_linshiLabel);
    // The alliance
    OUTLET(Label, m_sub2TitleLabelAll);
    OUTLET(Label, m_scoreTLabelAll);
    OUTLET(Label, m_scoreLabelAll);
    OUTLET(Node, m_scoreIconAll);
    OUTLET(Node, m_allMountNode, m_mainNode);
    OUTLET(Node, m_noAllNode, m_mainNode);
    OUTLET(Label, m_noAllTip, m_noAllNode);
    OUTLET(ControlButton, m_joinAll, m_noAllNode, "onClickJoinAllBtn");
  } ui;
  Ref<ScrollView> list;
  Ref<Node> pointWays;
  // Kept so that showMilestones can remove just this pair from the layout when the next one is
  // ready.
  std::vector<Ref<Node>> tracks;  ///< of the milestones
  std::int64_t shownStage = 0;    ///< whose milestones they are
};

const RegisterScreen<FortressActView> screen{expeditionView};

}  // namespace

}  // namespace kingdom
