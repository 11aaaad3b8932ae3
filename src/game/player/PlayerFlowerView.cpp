/*
 * Shows the player's own flowers, the place they bring in the ranking, and the rewards for it.
 * Entering shows the known count and asks the service for the ranks; its news reaches takeRanks(),
 * which picks the page and leaves the drawing to turnTo(). The two page buttons call turnTo() as
 * well, and it reads all it shows from the service, so switching pages sends nothing. Where
 * worldwide comparison is closed, the page stays local.
 */
#include "CommonLib/externPlus.h"
#include "engine/ScrollView.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/alliance/membership.h"
#include "game/player/CanvassButton.h"
#include "game/player/FlowerHeader.h"
#include "game/rank/rankings.h"
#include "screen/OpenEvent.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Among whom flowers are compared: the players of this kingdom, or of all servers.
enum class FlowerRewardState { Local = 1, Global = 2 };

/// The player's own flowers: how many, the place that they have brought him, and what that earns.
class PlayerFlowerView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("164241"));
    fillBackground(ui.m_bgNode, {0.5, 1});
    makeScrollable();
    const Value player = playerRecord();
    const auto text = [&](const char* property) { return player.getProperty(property).text(); };
    ui.header.showPlayer({.pic = text("pic"), .uid = text("uid"), .picVer = player.getProperty("picVer").integer()},
                         isInAlliance() ? allianceInfo().getProperty("shortName").text() : "", text("name"));
    add(make<CanvassButton>(ui.m_lobbingBtn, text("uid"), text("name")));
    ui.m_recordBtn.on([this] {
      // Marked before the window opens, so that a fresh record is already asked for if the kept
      // one is out of date.
      markSeen();
      openWindow("game.player.FlowerRecordView", {{"uid", playerRecord().getProperty("uid")}});
    });
    ui.m_rankBtn.on([this] {
      markSeen();
      openPanel("game.rank.PlayerRankListView", {{"type", static_cast<int>(PlayerRank::Flowers)}});
    });
    ui.m_helpBtn.on([] { showHelp("45238"); });
    ui.m_rankBtn1.on([this] { turnTo(FlowerRewardState::Local); });
    ui.m_rankBtn2.on([this] { turnTo(FlowerRewardState::Global); });
    observe("flower.rwd.update", [this](const Value&) { takeRanks(); });
  }

 protected:
  void onEnter() override {
    // The count is known from the player's record and shown at once; the ranks follow with the
    // news.
    ui.header.showFlowers(playerRecord().getProperty("flowerNum").integer());
    ui.m_nNode->setVisible(flowerService().getProperty("NewFlowerMsg").flag());
    flowerService().call("startGetFlowerRank");
  }

 private:
  void makeScrollable() {
    // The spare height is in units of the screen, but the nodes are measured inside this view: 200
    // at a scale of 2 are 100 here.
    const double extra = getExtendHeight() / getScaleY();
    growDown(*ui.m_infoList, extra);
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - extra);
    const Size area = ui.m_infoList->getContentSize();
    // The content needs 440. In an area of 380 it can be scrolled by 60, while in one of 500 it
    // simply fills the area.
    const double height = std::max(area.height, 440.0);
    const auto list = ui.m_infoList->add(make<ScrollView>(area));
    list->setPositionX(5);
    list->setScrollSize({area.width, height});
    // Without cleanup, as the node only changes its parent.
    ui.m_infoNode->removeFromParent(false);
    list->getContainer()->addChild(ui.m_infoNode);
    // The distance from the node's position up to its top edge, which is to meet the top of the
    // content. A node 440 high with its anchor at 0.5 in a content of 440 gets 440 - 220 = 220.
    const double below = ui.m_infoNode->getContentSize().height * (1 - ui.m_infoNode->getAnchorPoint().y);
    ui.m_infoNode->setPositionY(height - below);
    // The offset is counted from the bottom, so the smallest one shows the top: 380 - 440 = -60 in
    // the example of the smaller area.
    list->setContentOffset(list->minContainerOffset());
  }

  // Takes the mark for new flowers away. Whether the kept record is old has to be read first,
  // since it depends on the very flag that is cleared here.
  void markSeen() {
    const Value service = flowerService();
    // The record that the game has kept lacks them. Where it has none, the window asks by itself.
    const bool isOld = service.getProperty("NewFlowerMsg").flag() && !service.getProperty("m_flowerRecords").empty();
    ui.m_nNode->setVisible(false);
    service.setProperty("NewFlowerMsg", false);
    if (isOld) service.call("getFlowerRecord", playerRecord().getProperty("uid").text());
  }

  /// The first news show the widest comparison, later ones leave the player where he is.
  void takeRanks() {
    // exchange() returns the former value, so the page is picked only once. If the player then
    // turns to the local page, the next news draws that one again.
    if (!std::exchange(hasRanks, true)) page = isWorldwide ? FlowerRewardState::Global : FlowerRewardState::Local;
    turnTo(page);
  }

  // Draws everything that differs between the pages. It serves the buttons as well as the news, so
  // each label is written in both cases, if only with nothing, and no text of the other page stays
  // behind.
  void turnTo(FlowerRewardState chosen) {
    page = chosen;
    const bool isGlobal = page == FlowerRewardState::Global;
    const Value service = flowerService();
    const auto number = [&](const char* property) { return service.getProperty(property).integer(); };
    const auto place = [&](RankState scope, const char* property) {
      return ownPlaceText(PlayerRank::Flowers, scope, number(property));
    };
    // The button of the page that is shown is off, which marks it and prevents a useless tap.
    ui.m_rankBtn1->setEnabled(isGlobal);
    ui.m_rankBtn2->setEnabled(!isGlobal);
    showNameplate();
    // The sentence gets an empty place because the place itself stands in a label of its own.
    ui.m_curRankLabel->setString(getLang("164243", ""));
    // A former place is shown for the local ranking only.
    ui.m_lastRankLabel->setString(isGlobal ? "" : getLang("164244", ""));
    ui.m_cRankLabel->setString(isGlobal ? place(RankState::Global, "m_curGlobalFlowerRank")
                                        : place(RankState::Local, "m_curFlowerRank"));
    ui.m_lRankLabel->setString(isGlobal ? "" : place(RankState::Local, "m_lastFlowerRank"));
    // A limit of 0 hides the line. Otherwise the first number is what has been used: 3 of 10 gives
    // "3/10".
    const std::int64_t most = number("m_maxRequestFlower");
    ui.m_info4Label->setString(
        most == 0 ? "" : getLang("164303", std::to_string(number("m_curRequestFlower")) + "/" + std::to_string(most)));
    showRewards(service.getProperty(isGlobal ? "m_rewardIdGlobalVec" : "m_rewardIdVec"));
  }

  /// What the first of a ranking may put beside their names: "164261;flower_name_1|164262;flower_name_2".
  void showNameplate() {
    // Emptied before anything is decided, or the plate of the other page would remain when this
    // one has none.
    ui.node_rewardWordBg->removeAllChildren();
    if (!isWorldwide) return ui.m_info3Label->setString(getLang("164247"));
    const auto plates = fields(flowerService().getProperty("m_rewardWordBg").text());
    const std::size_t index = page == FlowerRewardState::Global ? 1 : 0;
    // Entry 0 is for the local page and 1 for the global one. With the text above, the global page
    // shows 164262 and the picture flower_name_2.png; an entry that is absent or has no picture
    // gives an empty label and no plate.
    const bool isKnown = index < plates.size() && plates[index].size() > 1;
    ui.m_info3Label->setString(isKnown ? getLang(plates[index][0]) : "");
    if (isKnown) showIcon(*ui.node_rewardWordBg, {{plates[index][1] + ".png"}});
  }

  // Row by row, the ids stand for the three rewards of the page, and their contents are looked up
  // in the activity controller's map.
  void showRewards(const Value& ids) {
    constexpr std::size_t most = 4;
    const Value known = host("ActivityController").call("getInstance").getProperty("m_RankRwdMap");
    const Ref<Node> rows[] = {ui.m_rwd1Node, ui.m_rwd2Node, ui.m_rwd3Node};
    for (std::size_t row = 0; row < std::size(rows); ++row) {
      rows[row]->removeAllChildren();
      auto rewards = readRewards(known[ids[row].text()]);
      // Only ever shortens: at most four fit, at 100, 220, 340 and 460.
      rewards.resize(std::min(rewards.size(), most));
      double x = 100;
      for (const auto& reward : rewards) {
        // Each reward gets a node of its own, so that its parts can be placed around (0, 0) and
        // moved together.
        addReward(*rows[row]->add(make<Node>()), reward)->setPositionX(x);
        x += 120;
      }
    }
  }

  // Adds the parts from back to front: frame, item, strip, number. What is no item gets only its
  // picture, without an amount.
  Node* addReward(Node& place, const Reward& reward) const {
    if (!reward.isItem()) {
      showIcon(place, {{faceOf(reward).picture, 90, false}});
      return &place;
    }
    showIcon(place, {{"icon_kuang.png", 90, false}});
    LibaoCommonFunc::createRewardItemInfo(
        reward, {.icon = *place.add(make<Node>()), .side = 80, .hasTip = true, .clip = ui.m_infoList});
    // The strip is mere decoration; if its picture cannot be had, the number is still added.
    if (const auto ground = CCLoadSprite::createSprite("frame_03.png")) {
      // The negative scale mirrors the strip as well as halving its width.
      ground->setScaleX(-0.5);
      ground->setScaleY(0.8);
      place.add(ground)->setPosition(0, -30);
    }
    const auto count = place.add(make<Label>(std::to_string(reward.amount.value_or(0)), 24));
    // Anchored at its right edge, so longer numbers grow to the left and stay within the frame's
    // right side.
    count->setAnchorPoint({1, 0.5});
    count->setPosition(33, -30);
    return &place;
  }

  struct Ui : Layout {
    Ui() : Layout("PlayerFlowerView_lua.ccbi", {.groups = {11, 306, 503}, .enlargeOnTablet = true}) {}
    void loaded() override {
      m_recordBtn->setTitle(getLang("164248"));
      m_rankBtn->setTitle(getLang("113862"));
      m_info1Label->setString(getLang("170008"));
      m_info2Label->setString(getLang("164245"));
      m_rankBtn1->setTitle(getLang("140460"));
      m_rankBtn2->setTitle(getLang("140459"));
      m_nLabel->setString("N");
      m_itemDesNode->setVisible(false);
      // Asked for again, because this nested layout has no access to the view's own isWorldwide.
      const bool isWorldwide = isFunOpenByKey("flowers_all_sev");
      // The two groups exclude each other: page buttons and nameplate with the worldwide
      // comparison, the plain title parts without it.
      for (const auto& part : {node_changePage.get(), node_rewardWordBg.get()}) part->setVisible(isWorldwide);
      for (const Ref<Node>& part : {Ref<Node>(m_info1Label), img_TitleBg.get(), img_rewardWordBg.get()})
        part->setVisible(!isWorldwide);
    }
    FlowerHeader header{*this};
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_infoNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_itemDesNode);
    // The page
    OUTLET(Node, node_changePage);
    OUTLET(ControlButton, m_rankBtn1, node_changePage, "onClickRankBtn1");
    OUTLET(ControlButton, m_rankBtn2, node_changePage, "onClickRankBtn2");
    OUTLET(Label, m_curRankLabel);
    OUTLET(Label, m_cRankLabel);
    OUTLET(Label, m_lastRankLabel);
    OUTLET(Label, m_lRankLabel);
    OUTLET(Node, img_TitleBg);
    OUTLET(Node, img_rewardWordBg);
    OUTLET(Node, node_rewardWordBg);
    OUTLET(Label, m_info1Label);
    OUTLET(Label, m_info2Label);
    OUTLET(Label, m_info3Label);
    OUTLET(Label, m_info4Label);
    OUTLET(Node, m_rwd1Node);
    OUTLET(Node, m_rwd2Node);
    OUTLET(Node, m_rwd3Node);
    // Below it
    OUTLET(ControlButton, m_recordBtn, "onRecordBtnClick");
    OUTLET(ControlButton, m_rankBtn, "onRankBtnClick");
    OUTLET(ControlButton, m_lobbingBtn, "onLobbingBtnClick");
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
    OUTLET(Node, m_nNode);
    OUTLET(Label, m_nLabel, m_nNode);
  } ui;
  // Asked once for the life of the view, so that the page picked in takeRanks() and the text of
  // showNameplate() agree.
  const bool isWorldwide = isFunOpenByKey("flowers_all_sev");
  FlowerRewardState page = FlowerRewardState::Local;
  // Whether the first ranks have come; from then on the page belongs to the player.
  bool hasRanks = false;
};

const RegisterScreen<PlayerFlowerView> screen{"game.player.PlayerFlowerView"};
// Reads the path of screen, which therefore has to be defined above it.
const OpenEvent opener{"open_PlayerFlowerView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
