/*
 * Lets the player sweep tower floors for stamina or buy more sweeps, and lists what was found. The
 * buttons send requests through `towerSweeps.h`; the answer comes back as `towerNews` to `take`,
 * which refreshes the figures and fills the list. `show` reads the counts into `sweeps`, and the
 * labels and the button go by that copy until the next refresh.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/hero/NewHeroClean/HeroTowerCleanCell.h"
#include "game/hero/NewHeroClean/towerSweeps.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/buyDialog.h"
#include "screen/cellSize.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/resources.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// A negative amount counts as none.
std::int64_t stamina() { return std::max<std::int64_t>(ownedResource(WorldResourceType::Stamina), 0); }

/// Sweeps the floors of the heroes' tower that the player has won before, and shows what was found there.
class HeroTowerCleanPopupView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel();
    list = ui.m_infoList->add(make<ListView<HeroTowerCleanCell, SweptFloor>>(ui.m_infoList->getContentSize(),
                                                                             cellSize<HeroTowerCleanCell>()));
    ui.m_titleTxt->setString(getLang("169821"));
    ui.m_labelDesc->setString(getLang("169826"));
    ui.m_challengeBtn->setTitle(getLang("169822"));
    ui.m_challengeBtn.on(sweepTower);
    ui.m_addTimesBtn.on([this] { offerSweeps(); });
    ui.m_addBtn.on([] { openItemSource("200381"); });
    // Both a sweep and a purchase end in this news, so `take` has to tell them apart by what the
    // reply holds.
    observe(towerNews, [this](const Value& reply) { take(reply); });
    // A change in the player's items alters only the stamina line here; the number of floors stays
    // as last read.
    observe(MSG_REFREASH_TOOL_DATA, [this](const Value&) {
      warning = colors::red;
      showStamina();
    });
    // The sweep button is off while its request is under way, so it must be drawn again when a
    // request starts or ends.
    refreshOn({askedNews}, [this] { show(); });
    closeOnTouchOutside(ui.m_touchNode);
  }

 private:
  static constexpr Color brown{84, 55, 0};

  void take(const Value& reply) {
    const Value& swept = reply["quickBattleLayerList"];
    // A reply with neither list changes nothing here.
    if (swept.empty() && reply["layerlist"].empty()) return;
    warning = colors::red;
    show();
    // A reply without swept floors, such as one that only brings `layerlist`, updates the figures
    // but leaves the rewards of the last sweep on show.
    if (swept.empty()) return;
    std::vector<SweptFloor> floors;
    for (const auto& entry : swept.items()) floors.push_back(readSweptFloor(entry));
    list->show(std::move(floors));
  }

  void show() {
    // Comes first, since `showStamina` and `showButton` read `sweeps`.
    sweeps = towerSweeps();
    ui.m_challengeNum->setString(getLang("169823", sweeps.floors));
    ui.m_challengeNum->setColor(sweeps.floors > 0 ? brown : warning);
    // The stamina for all floors together: 5 floors at 4 each need 20.
    ui.m_challengeNum2->setString(getLang("169824", sweeps.neededStamina()));
    showStamina();
    showButton();
  }

  void showStamina() {
    ui.m_monsterLabel->setString(getLang("169825", stamina()));
    // Measured against all floors: 12 stamina when 20 are needed shows in the warning colour,
    // though it is enough to start.
    ui.m_monsterLabel->setColor(stamina() < sweeps.neededStamina() ? warning : brown);
  }

  /// One floor is enough to begin with.
  void showButton() {
    // Asks for the stamina of one floor only, so 12 stamina at 4 a floor enables the button even
    // if all floors would need 20.
    ui.m_challengeBtn->setEnabled(sweeps.floors > 0 && stamina() >= sweeps.floorStamina && !isAsked(towerSweep));
  }

  void offerSweeps() {
    const Value tower = host("HeroTowerController").call("getInstance");
    const std::int64_t vipEnd = playerRecord().getProperty("vipEndTime").integer();
    const std::int64_t count = tower.call("getCleanCanBuyTimes").integer();
    // The first reason that applies wins: the VIP time has run out, VIP sweeps are still left, or
    // none can be bought. The order matters, as without running VIP time the other two would tell
    // the player the wrong thing.
    const char* const refusal = vipEnd < getWorldTime()                            ? "164856"
                                : tower.call("getCleanVipLeftTimes").integer() > 0 ? "164844"
                                : count <= 0                                       ? "164843"
                                                                                   : nullptr;
    // While a purchase is under way no reason is given. The call below then finds no deal, because
    // `moreSweeps` returns nothing in that state.
    if (refusal && !isAsked(sweepPurchase)) {
      YesNoDialog::show(getLang(refusal));
      return;
    }
    askToPay(*this, moreSweeps, [](const Deal&) { buyTowerSweeps(); });
  }

  // Asks the controller anew at each call, so the count and the price in the question are those of
  // that moment. No deal means that nothing is left to buy or that a purchase is already under
  // way.
  static std::optional<Deal> moreSweeps() {
    const Value tower = host("HeroTowerController").call("getInstance");
    const std::int64_t count = tower.call("getCleanCanBuyTimes").integer();
    if (count <= 0 || isAsked(sweepPurchase)) return std::nullopt;
    return Deal{.question = getLang("169829", count, tower.call("getCleanCanBuyMoney"))};
  }

  struct Ui : Layout {
    Ui() : Layout("HeroTowerCleanPopupView.ccbi", {.groups = {11, 8}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_challengeNum);
    OUTLET(Label, m_challengeNum2);
    OUTLET(Label, m_monsterLabel);
    OUTLET(Label, m_labelDesc);
    OUTLET(ControlButton, m_challengeBtn, "onChallengeClick");
    OUTLET(ControlButton, m_addTimesBtn, "onAddChallengeTimes");
    OUTLET(ControlButton, m_addBtn, "onAddTimesClick");
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_infoList);
  } ui;
  Ref<ListView<HeroTowerCleanCell, SweptFloor>> list;
  // As of the last `show`; zero floors before that, which keeps the button off.
  TowerSweeps sweeps;
  Color warning{185, 0, 0};  ///< for what is missing; brighter once something has changed
};

const RegisterScreen<HeroTowerCleanPopupView> screen{"game.hero.NewHeroClean.HeroTowerCleanPopupView"};
// Uses the path of `screen` and so has to stand after it: within one source file such objects are
// built from top to bottom.
const OpenEvent opener{"onOpen_NewHeroCleanView", screen.path, OpenEvent::Window};

}  // namespace

}  // namespace kingdom
