/*
 * Shows the player's VIP standing at the top and, below it, a strip of levels above pages that
 * tell what each level brings. showStanding() reads the standing, from which the texts, badges,
 * strip and pages are made. A tap on the strip moves the pages, and the pages report the one shown
 * to showPage(), which moves the ring on the strip. Pages are numbered from 1 through the VIP
 * levels and on into the SVIP levels.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/CommonPopup/toolPurposes.h"
#include "game/Vip/VipLevelStrip.h"
#include "game/Vip/VipPages.h"
#include "game/Vip/VipStoreController.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/placing.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

std::string levelText(bool isSvip, std::int64_t level) { return getLang(isSvip ? "103076" : "103001", level); }

/// How far the player is as a VIP, and what each level brings.
class VipDetailView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel();
    setContentSize(engine().getScreenSize());
    arrange();
    ui.m_leftBtn.on([this] { getPoints(); });
    ui.m_rightBtn.on([] { openItems(USE_TOOL_VIP_ACTIVITY, "103004"); });
    // The end time is read again whenever the countdown asks, so a prolonged VIP time shows
    // without a rebuild.
    add(make<Countdown>([] { return TimeLeft(playerRecord().getProperty("vipEndTime").number() - getWorldTime()); },
                        [this](const TimeLeft& time) { showTime(time); }));
    refreshOn({MSG_TOOL_CHANGE, MSG_VIP_STORE_CHANGE, RetGetSellItemMsg}, [this] { showStanding(); });
    // showPages() builds from standing and does not read it itself, so showStanding() has to have
    // run before.
    refreshOn({}, [this] { showPages(); });
  }

 private:
  static void openItems(const char* purpose, const char* title) {
    openPanel("game.CommonPopup.UseToolView", {{"type", purpose}, {"title", title}});
  }

  /// A tablet shows the layout enlarged, a phone stretches it to its height.
  void arrange() {
    if (CCCommonUtilsForLua::isIosAndroidPad()) return centrePhoneLayout(*ui.nodeccb);
    const double extra = getExtendHeight();
    // The same extra height goes into each of these steps; changing one alone would pull the
    // frame, the list and the lower part away from each other.
    ui.nodeccb->setPositionY(ui.nodeccb->getPositionY() + extra);
    addWrapSprite(ui.m_wallListNode, "NEW_dikuang.png", extra);
    growDown(*ui.m_listNode, extra);
    growDown(*ui.m_downBgSpr, extra);
    ui.m_downPageNode->setPositionY(ui.m_downPageNode->getPositionY() - extra);
  }

  void showStanding() {
    standing = readVipStanding();
    setTitleName(getLang(standing.isSvip ? "103075" : "103000"));
    showTexts();
    showBadges();
  }

  /// Anew when the player has risen, or opened the store, on another screen. The page stays.
  void showPages() {
    // Whatever changes the look of the strip or the pages belongs in this list, as an equal list
    // skips the rebuild. Points are left out, so gaining some without a new level rebuilds
    // nothing.
    const std::vector now{std::int64_t{standing.isSvip}, standing.level, standing.showLevel,
                          VipStoreController::storeLevel()};
    // The new list is stored and compared with the old one in one step. The old one is empty at
    // first, so the first call builds.
    if (now == std::exchange(pagesFor, now)) return;
    ui.m_levelListNode->removeAllChildren();
    // The strip is made before the pages, because showPage() uses it without asking whether it is
    // there.
    strip = ui.m_levelListNode->add(make<VipLevelStrip>(ui.m_levelListNode->getContentSize(), standing));
    strip->chosen = [this](int chosen) {
      // A tap may come before there are pages. Pages count from 1 and cells from 0, so page 3 is
      // cell 2.
      if (pages) pages->moveNextCell(chosen - 1, true);
    };
    ui.m_listNode->removeAllChildren();
    // This is read before the new pages are made, since their callback goes to showPage(), which
    // overwrites page.
    const int before = page > 0 ? page : standing.ownPage();
    pages = ui.m_listNode->add(
        make<VipPages>(ui.m_listNode->getContentSize(), standing.pages(), [this](int shown) { showPage(shown); }));
    // There may be fewer pages than before, so the remembered one is held to the last.
    pages->moveNextCell(std::min(before, standing.pages()) - 1, true);
  }

  void showTexts() {
    const bool isSvip = standing.isSvip;
    ui.m_vipMidNode->setVisible(!isSvip);
    ui.m_svipMidNode->setVisible(isSvip);
    (isSvip ? ui.m_svipLevelTxt : ui.m_vipLevelTxt)->setString(levelText(isSvip, standing.level));
    ui.m_upDesTxt->setString(isSvip ? getLang("103118", standing.level) : getLang("103117"));
    ui.m_midDesTxt->setString(isSvip ? getLang("103099")
                                     : getLang("103045", playerRecord().getProperty("nextDayLoginVipReward")));
    ui.m_pointTxt->setString(std::to_string(standing.points) + "/" + std::to_string(standing.needed));
    // The bar keeps its width when nothing is needed or the points exceed the need, so ratio()
    // gets neither a divisor of 0 nor a share above 1. With 300 of 1200 points the share is a
    // quarter.
    if (standing.needed > 0 && standing.needed >= standing.points)
      ui.m_barSpr->setScaleX(ratio(static_cast<double>(standing.points), static_cast<double>(standing.needed)));
  }

  /// The player's level and the next one. Behind the last VIP level comes the first of the others.
  void showBadges() {
    const bool isReached = standing.hasReachedNext();
    if (standing.isSvip) {
      // The left badge stops at the last mark of the strip, and the right one shows the number
      // after it.
      const std::int64_t level = std::min<std::int64_t>(standing.level, standing.marks());
      showVipBadge(*ui.m_leftLvNode, "Commond_VIP_19.png", level, true);
      showVipBadge(*ui.m_rightLvNode, isReached ? "Commond_VIP_19.png" : "Commond_VIP_21.png", level + 1, isReached);
    } else {
      const std::int64_t next = standing.level >= vipLevels ? 1 : standing.level + 1;
      showVipBadge(*ui.m_leftLvNode, "Commond_VIP_21.png", standing.level, true);
      showVipBadge(*ui.m_rightLvNode, "Commond_VIP_21.png", next, isReached);
    }
  }

  void showPage(int shown) {
    page = shown;
    // If vipLevels were 10, page 10 would be VIP 10 and page 12 would be SVIP 2.
    const bool isSvip = page > vipLevels;
    const int level = isSvip ? page - vipLevels : page;
    // m_hidePageNode starts hidden in loaded() and appears with the first SVIP page shown,
    // provided that showLevel lies beyond the VIP levels.
    if (isSvip && standing.showLevel > vipLevels) {
      ui.m_downPageNode->setPositionX(0);
      ui.m_hidePageNode->setVisible(true);
    }
    // The flag moves 30 to the right with each level: level 1 is at -210 and level 8 at 0. An SVIP
    // page starts again from its own level 1.
    ui.m_pageFlag->setPositionX(30 * level - 240);
    ui.m_downLevelTxt->setString(levelText(isSvip, level));
    strip->showPage(page);
  }

  void showTime(const TimeLeft& time) {
    ui.m_stateTxt->setString(time ? "" : getLang("103011"));
    ui.m_timeTxt->setString(time ? time.text() : "");
    // The place is worked out on each update because m_stateTxt changes between empty and a text,
    // and with it the spot where the time begins.
    putBehind(*ui.m_timeTxt, *ui.m_stateTxt, 10);
  }

  /// Without its store, an SVIP of the highest level has no use for more points.
  void getPoints() {
    // A limit of 0 or less counts as none, and the player can then go on to the items.
    const std::int64_t most = host("VipUtil").call("getMaxSpoint").integer();
    const bool isUseless =
        !isFunOpenByKey("svip_shop") && most > 0 && playerRecord().getProperty("SVIPPoint").integer() >= most;
    if (isUseless) {
      YesNoDialog::show(getLang("103105"));
    } else {
      openItems(USE_TOOL_VIP_PIC, "103002");
    }
  }

  struct Ui : Layout {
    Ui() : Layout("Lua_VipDetailView.ccbi", {.groups = {6, 7, 101, 105, 11}}) {}
    // What never changes with the standing is set once here, and showStanding() leaves it alone.
    void loaded() override {
      m_leftBtnTxt->setString(getLang("138054"));
      m_rightBtnTxt->setString(getLang("101097"));
      m_hidePageNode->setVisible(false);
    }
    OUTLET(Node, m_wallListNode);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_downBgSpr);
    OUTLET(Node, m_downPageNode);
    OUTLET(Node, m_pageFlag);
    OUTLET(Node, m_hidePageNode);
    OUTLET(Label, m_downLevelTxt);
    OUTLET(Node, m_vipMidNode);
    OUTLET(Label, m_vipLevelTxt, m_vipMidNode);
    OUTLET(Node, m_svipMidNode);
    OUTLET(Label, m_svipLevelTxt, m_svipMidNode);
    OUTLET(Label, m_upDesTxt);
    OUTLET(Label, m_midDesTxt);
    OUTLET(Label, m_pointTxt);
    OUTLET(Node, m_barSpr);
    OUTLET(Node, m_levelListNode);
    OUTLET(Node, m_leftLvNode);
    OUTLET(Node, m_rightLvNode);
    OUTLET(Label, m_stateTxt);
    OUTLET(Label, m_timeTxt);
    OUTLET(ControlButton, m_leftBtn, "onClickLeftBtn");
    OUTLET(Label, m_leftBtnTxt);
    OUTLET(ControlButton, m_rightBtn, "onClickRightBtn");
    OUTLET(Label, m_rightBtnTxt);
  } ui;
  VipStanding standing;
  // Both are replaced together in showPages(), after their parents have been emptied.
  Ref<VipLevelStrip> strip;
  Ref<VipPages> pages;
  std::vector<std::int64_t> pagesFor;  ///< the levels that they show
  int page = 0;                        ///< that is shown; 0 for none yet
};

const RegisterScreen<VipDetailView> screen{"game.Vip.VipDetailView"};
const OpenEvent opener{"showVipDetailView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
