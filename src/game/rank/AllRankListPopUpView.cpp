/*
 * Builds the menu from which all rankings are opened, together with a button for the platform's
 * own game service. Small functions make the rows, each with the action that opens its screen, and
 * leave out those whose feature is switched off. showRows() stacks the groups from the bottom up
 * inside a scroll view. build() has to stretch the list node before it makes that view, which
 * takes over the node's size.
 */
#include "CommonLib/externPlus.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/rank/AllRankListSmallCell.h"
#include "game/rank/eventRanking.h"
#include "game/rank/rankings.h"
#include "screen/OpenEvent.h"
#include "screen/game.h"
#include "screen/gameNodes.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// The ranking travels as a number in the arguments, and PlayerRankListView casts it back to the
// enum.
Ref<Node> rowOf(PlayerRank ranking) {
  return make<AllRankListSmallCell>(textsOf(ranking).title, [ranking] {
    openPanel("game.rank.PlayerRankListView", {{"type", static_cast<int>(ranking)}});
  });
}

Ref<Node> rowOf(AllianceRank ranking) {
  return make<AllRankListSmallCell>(textsOf(ranking).title, [ranking] {
    openPanel("game.rank.AllianceRankView", {{"type", static_cast<int>(ranking)}});
  });
}

/// What all players have paid or spent.
Ref<Node> rowOfEvent(const std::string& title, const std::string& command) {
  // Captures copies of both texts, because the references are gone by the time the row is tapped.
  return make<AllRankListSmallCell>(getLang(title), [=] { openEventRanking(title, command); });
}

// The rows of each group, from the lowest up.

std::vector<Ref<Node>> eventRows() {
  std::vector<Ref<Node>> rows;
  if (isFunOpenByKey("new_rank_recharge")) rows.push_back(rowOfEvent("9450310", "paytotal"));
  if (isFunOpenByKey("new_rank_cost")) rows.push_back(rowOfEvent("9450311", "continuedcost"));
  return rows;
}

std::vector<Ref<Node>> playerRows() {
  std::vector<Ref<Node>> rows;
  // Rows are laid upwards in this order, so Level lies lowest and Power above the other three.
  // Whatever is added below goes higher still.
  for (const auto ranking : {PlayerRank::Level, PlayerRank::Buildings, PlayerRank::Kills, PlayerRank::Power})
    rows.push_back(rowOf(ranking));
  if (isFunOpenByKey("wr_switch")) {
    rows.push_back(rowOf(PlayerRank::MilitaryRank));
    rows.push_back(rowOf(PlayerRank::MilitaryRankOfAll));
  }
  if (isFunOpenByKey("send_flower")) rows.push_back(rowOf(PlayerRank::Flowers));
  return rows;
}

std::vector<Ref<Node>> allianceRows() { return {rowOf(AllianceRank::Kills), rowOf(AllianceRank::Power)}; }

/// The way to all rankings, and to the service in which players of the platform compare themselves.
class AllRankListPopUpView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("105513"));
    changeBGHeight(ui.m_buildBG);
    fillBackground(ui.m_totalNode);
    // Both nodes sink by the same extra height, which keeps their distance to each other.
    for (Node* low : {&*ui.m_totalNode, &*ui.m_down}) low->setPositionY(low->getPositionY() - getExtendHeight());
    growDown(*ui.m_infoList);
    list = ui.m_infoList->add(make<ScrollView>(ui.m_infoList->getContentSize()));
    // The container may be absent from the layout, and then the list simply has no stripes.
    if (ui.m_bgContainer) addStripes();
    setUpPlatform();
    showRows();
  }

 private:
  void addStripes() {
    const double height = ui.m_infoList->getContentSize().height;
    // The loop has no step of its own; `covered` grows by the height of each stripe. With stripes
    // of 100 and a list of 250 they start at 0, 100 and 200, and the last one reaches 50 beyond
    // the list.
    for (double covered = 0; covered < height;) {
      const auto stripe = CCLoadSprite::createSprite("Ranking_tiaomu_bg9.png");
      // Without a picture, or with one of hardly any height, `covered` would not advance and the
      // loop would not end.
      if (!stripe || stripe->getContentSize().height < 1) return;
      stripe->setAnchorPoint({0.5, 0});
      stripe->setPosition(0, covered);
      ui.m_bgContainer->addChild(stripe);
      covered += stripe->getContentSize().height;
    }
  }

  void setUpPlatform() {
    const std::string build = GlobalDataCtr::getAnalyticID();
    const bool isPlayStore = build == "market_global";
    // Only these two builds have a service to open. In others the button's node is hidden and a
    // hint takes its place.
    const bool hasService = isPlayStore || build == "AppStore";
    ui.m_gameCenterBtn->setTitle(getLang(isPlayStore ? "137051" : "111083"));
    ui.m_hintText->setString(getLang(isPlayStore ? "137052" : "111084"));
    ui.m_IOSNode->setVisible(hasService);
    ui.m_hintText1->setString(hasService ? "" : getLang("170169"));
    if (isPlayStore) {
      // The reference keeps the icon alive between leaving its old parent and joining the button.
      const auto icon = refTo(*ui.m_facebookIcon);
      changePicture(*icon, "icon_google-play.png");
      icon->setAnchorPoint({0, 0});
      icon->setPosition(isTablet ? Point{} : Point{3, 11});
      // A node can have only one parent, so it has to leave the old one before it is added to the
      // button.
      icon->removeFromParent(false);
      ui.m_gameCenterBtn->addChild(icon);
    }
    ui.m_gameCenterBtn.on([isPlayStore] {
      if (isPlayStore) {
        host("AchievementController").call("doOpenGooglePlay");
      } else {
        openHostScreen("IOS:login_Platform");
      }
    });
  }

  /// Upwards, each group on a frame of its own.
  void showRows() {
    // Shared by all calls of addGroup: the upper edge of the rows placed so far, from which the
    // next group starts.
    double top = 0;
    const auto addGroup = [&](const std::vector<Ref<Node>>& rows, const std::vector<Ref<Node>>& frame, double gap) {
      // An empty group leaves `top` alone and shows no frame, so the next group becomes the lowest
      // and drops its gap.
      if (rows.empty()) return;
      const bool isLowest = top == 0;
      // With a pitch of 70, a lowest group of 2 rows has its frame at 0 with a height of 155 and
      // its rows from 5 to 145. A following group of 5 rows with a gap of 25 has its frame at 170
      // with a height of 360, and its rows from 175 to 525.
      const double bottom = isLowest ? 0 : top + gap;
      top = bottom + 5;
      for (const Ref<Node>& part : frame) {
        part->setPosition(0, bottom);
        part->setContentSize(
            {list->getViewSize().width, static_cast<double>(rows.size()) * pitch + (isLowest ? 15 : 10)});
        list->getContainer()->addChild(part);
      }
      for (const auto& row : rows) {
        list->getContainer()->add(row)->setPosition(3, top);
        top += pitch;
      }
    };
    addGroup(eventRows(), makeFrame(), 0);
    // This group uses the frame that the layout brings. Its parts have to leave their parent
    // before addGroup puts them into the container.
    for (Node* part : {&*ui.m_bg1, &*ui.m_bg2}) part->removeFromParent(false);
    addGroup(playerRows(), {ui.m_bg1, ui.m_bg2}, 25);
    addGroup(allianceRows(), makeFrame(), 30);
    list->setScrollSize({list->getViewSize().width, top});
    // The highest rows lie at the far end of the container, so the view is moved there to open
    // with them.
    list->setContentOffset(list->minContainerOffset());
  }

  static std::vector<Ref<Node>> makeFrame() {
    std::vector<Ref<Node>> frame;
    for (const char* picture : {"black_frame.png", "Ranking_tiaomu_bg1.png"}) {
      const auto part = createFrame(picture);
      // A picture that can't be made is left out, and the frame consists of the rest.
      if (!part) continue;
      // Anchored at the lower left corner, so that the position given in showRows() is the frame's
      // lower edge.
      part->setAnchorPoint({0, 0});
      frame.push_back(part);
    }
    return frame;
  }

  struct Ui : Layout {
    Ui() : Layout("AllRankListView_Lua.ccbi", {.groups = {6, 8}}) {}
    OUTLET(Node, m_buildBG);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_totalNode);
    OUTLET(Node, m_bgContainer);
    OUTLET(Node, m_bg1);
    OUTLET(Node, m_bg2);
    OUTLET(Node, m_down);
    OUTLET(Node, m_IOSNode);
    OUTLET(ControlButton, m_gameCenterBtn, m_IOSNode, "onGameCenterClick");
    OUTLET(Label, m_hintText, m_IOSNode);
    OUTLET(Label, m_hintText1);
    OUTLET(Sprite, m_facebookIcon);
  } ui;
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  // Depends on isTablet, which therefore has to be declared before it: members are initialised in
  // the order of their declaration.
  const double pitch = isTablet ? 110 : 70;
  Ref<ScrollView> list;
};

const RegisterScreen<AllRankListPopUpView> screen{"game.rank.AllRankListPopUpView"};
// Reads screen.path while it is constructed, so it has to stay below `screen`; within a file such
// objects are made from top to bottom.
const OpenEvent opener{"open_AllRankListPopUpView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
