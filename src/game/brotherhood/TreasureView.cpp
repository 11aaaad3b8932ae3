/*
 * Puts the mine's screen together and decides which panels it shows. It loads the layout, adds the
 * friends, the box and the Facebook link as child nodes, and connects them through callbacks and
 * the shared layout. On opening it shows the log-in or, for a player who is logged in, checks the
 * link; once linked, the friends are fetched and the box starts to watch the mine. A timer lets
 * the friends look for news each second, linked or not.
 */
#include "CommonLib/externPlus.h"
#include "game/brotherhood/FacebookLink.h"
#include "game/brotherhood/MineBox.h"
#include "game/brotherhood/TreasureFriends.h"
#include "game/brotherhood/TreasureIntroduction.h"
#include "game/brotherhood/TreasureUi.h"
#include "game/brotherhood/mine.h"
#include "game/controller/LogController.h"
#include "screen/OpenEvent.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"
#include "screen/tips.h"

namespace kingdom {

namespace {

/// The mine that friends on Facebook help to dig: the player links his account, asks them, invites others, and digs.
class TreasureView : public PopupView {
 public:
  static constexpr int fromVip = 1;

  /// {"panelType"}: 1 for who comes from the VIPs' page and goes back there.
  explicit TreasureView(const Value& arguments) : panelType(arguments["panelType"].integer()) {}

  void build() override {
    load(ui);
    // Has to come before the friends are polled, or they would take over those of an earlier
    // log-in.
    forgetFriends();
    beginPanel(getLang("107050"), MainBar::Plain);
    fitScreen();
    friends = add(make<TreasureFriends>(ui));
    box = add(make<MineBox>(ui));
    link = add(make<FacebookLink>());
    // Both callbacks are set before showOpened(), which starts the check that may call them.
    link->linked = [this] { showLinked(); };
    link->refused = [this] { showPanels(false, false); };
    showMine();
    showRewards();
    showOpened();
    wireButtons();
  }

 protected:
  // TreasureFriends::invite() sets this flag.
  void onExit() override { sharedData().setProperty("isBind", false); }
  void onCleanup() override {
    if (panelType == fromVip) openHostScreen("VIPActiveView");
  }

 private:
  /// What an earlier log-in has left.
  static void forgetFriends() {
    // Each text lives in two places, and the polling copies the settings into the shared property.
    // Clearing just one would leave the old friends in the other.
    for (const char* text : {"installFriendsInfo", "inviteFriendsInfo"}) {
      sharedData().setProperty(text, "");
      engine().defaults.setStringForKey(text, "");
    }
  }

  void fitScreen() {
    const double before = ui.m_viewBg->getContentSize().height;
    changeBGHeight(ui.m_viewBg);
    ui.m_introNode->setContentSize(ui.m_viewBg->getContentSize());
    if (CCCommonUtilsForLua::isIosAndroidPad()) return;
    // When the background grows from 852 to 1136, the panels move down by 284. On tablets they
    // stay where the layout has them.
    const double added = ui.m_viewBg->getContentSize().height - before;
    const Ref<Node> panels[] = {ui.m_fbLoginNode, ui.m_lockNode,    ui.m_helpNode, ui.m_buttomNode,
                                ui.m_friendNode,  ui.m_btnCallHelp, ui.m_introNode};
    for (const auto& panel : panels)
      if (panel->getParent() == ui.nodeccb.get()) panel->setPositionY(panel->getPositionY() - added);
  }

  // How things stand

  void showMine() {
    const Mine mine = readMine();
    ui.showProgress(ratio(static_cast<double>(mine.helps), static_cast<double>(mine.needed)),
                    std::to_string(mine.helps) + "/" + std::to_string(mine.needed));
    ui.m_helpDesc->setString(getLang("107056", mine.needed - mine.helps));
    ui.m_btnLv->setTitle(mine.levelText());
  }

  // Not known shows the log-in; known but not linked shows neither panel, as while the check runs;
  // linked shows the helps. The rest is hidden here, and MineBox shows it again if the mine still
  // rests.
  void showPanels(bool isKnown, bool isLinked) {
    ui.m_fbLoginNode->setVisible(!isKnown);
    ui.m_lockNode->setVisible(false);
    for (const auto& part : {ui.m_helpNode.get(), ui.m_helpTipNode.get()}) part->setVisible(isLinked);
    ui.m_btnRecord->setVisible(isLinked);
  }

  void showOpened() {
    const bool hasAccount = !facebookNote("facebookUserID").empty();
    const bool isLoggedIn = isOnFacebook();
    showPanels(isLoggedIn, false);
    ui.m_buttomNode->setVisible(true);
    ui.m_loginBtn->setTitle(getLang(hasAccount ? "107001" : "105287"));
    // Put off until after build(), so the answer finds the screen complete.
    if (isLoggedIn) after(0, [this] { link->check(); });
    every(1, [this] { friends->look(); });
  }

  void showLinked() {
    // Read again, as the log-in may have changed it since the opening.
    const bool hasAccount = !facebookNote("facebookUserID").empty();
    showPanels(hasAccount, hasAccount);
    ui.m_buttomNode->setVisible(hasAccount);
    if (hasAccount) friends->ask();
    friends->look();
    // Follows showPanels(), because the box looks at once and shows the helps just while the
    // log-in panel is hidden.
    box->watch();
  }

  /// Some of what can be won, in a row across the screen.
  void showRewards() {
    const std::int64_t item = readMine().shownItem;
    // Without an item there is no list, and the tip stays where the layout has it.
    auto ids = listOf(item == 0 ? "" : CCCommonUtilsForLua::getPropById(item, "k1"), "|");
    if (ids.empty()) return;
    constexpr std::size_t most = 6;
    // At most six are shown, and a shorter list isn't stretched.
    ids.resize(std::min(ids.size(), most));
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    const double width = engine().getScreenSize().width;
    // Each icon stands in the middle of an equal share: four on a width of 640 have a gap of 160
    // and stand at 80, 240, 400 and 560.
    const double gap = width / static_cast<double>(ids.size());
    double x = gap / 2;
    if (ui.m_rewardShowNode.isMade()) ui.m_rewardShowNode->setPositionX(0);
    for (const auto& id : ids) {
      const auto place = ui.m_rewardShowNode->add(make<Node>());
      place->setPositionX(x);
      place->setScale(isTablet ? 1.6 : 0.8);
      showIcon(*place, {{"icon_kuang.png", 100, false}});
      CCCommonUtilsForLua::createGoodsIcon(wholeNumber(id), place, {90, 90});
      x += gap;
    }
    // A node can have one parent, so the tip leaves its old one before it joins the row. It is
    // taken out without cleanup because it is used again.
    ui.m_newtips2->removeFromParent(false);
    ui.m_rewardShowNode->add(ui.m_newtips2.get())->setPosition(width / 2, isTablet ? -120 : -60);
  }

  void wireButtons() {
    ui.m_loginBtn.on([this] { link->logIn(); });
    ui.m_btnCallHelp.on([this] {
      LogController::postEventLog("FBReward_CallHelp");
      friends->invite();
    });
    ui.m_btnRecord.on([] {
      LogController::postEventLog("FBReward_ClickRecord");
      openWindow("game.brotherhood.FBHelpRecordView");
    });
    for (const auto* button : {&ui.m_fbInfoBtn, &ui.m_friendInfoBtn}) button->on([] { openTips(getLang("107014")); });
    ui.m_expHelpBtn.on([] { openTips(getLang("107007")); });
    ui.m_btnLv.on([] {
      // Read at the tap, since a dig changes the experience while the screen is open.
      const Mine mine = readMine();
      openTips(getLang("107055") + "\n" + getLang("107006", mine.exp, mine.nextExp));
    });
    ui.m_helpBtn.on([this] { add(make<TreasureIntroduction>(ui), inFront); });
  }

  static constexpr int inFront = 1000;

  // The friends, the box and the introduction hold plain references to it, so it must not go
  // before they stop using it.
  TreasureUi ui;
  const std::int64_t panelType;
  Ref<TreasureFriends> friends;
  Ref<MineBox> box;
  Ref<FacebookLink> link;
};

const RegisterScreen<TreasureView> screen{"game.brotherhood.TreasureView"};
// Stays below the registration: it reads screen.path, and statics of one file are made in the
// order they are written.
const OpenEvent opener{"open_TreasureView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
