/*
 * Shows one building that attacks or defends the miracle, with its holder, its score, the time
 * left and the troops inside by kingdom. The caller passes what the buttons depend on, while the
 * rest comes from the server's answer to "ad.info", asked for on entering and again when the
 * running period ends. show() spreads that answer over the labels and the list and stores the end
 * time, which the countdown and the period watcher both read. Joining and calling back close the
 * popup first and act on the map afterwards.
 */
#include <algorithm>
#include <cmath>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/KingdomMiracle/holderPicture.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/utilityFunc.h"
#include "game/world/marches.h"
#include "game/world/tiles.h"
#include "screen/Countdown.h"
#include "screen/ListView.h"
#include "screen/PeriodEnd.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The troops of a kingdom in the building.
struct KingdomTroops {
  std::size_t place = 0;  ///< in the server's list, from 1
  std::string kingdom;
  std::string power;
  double count = 0;
  double most = 0;  ///< that the building has room for
};

// Places are numbered in the server's order before the sorting. Counts of 5, 9 and 5 become rows
// with the places 2, 1 and 3: the largest first, and equal ones as the server sent them.
std::vector<KingdomTroops> readTroops(const Value& list, double most) {
  std::vector<KingdomTroops> troops;
  for (const auto& row : list.items())
    troops.push_back({troops.size() + 1, row["country"].text(), row["power"].text(), row["count"].number(), most});
  std::ranges::stable_sort(troops, std::greater<>(), &KingdomTroops::count);
  return troops;
}

class ADArmyCell : public TableViewCell {
 public:
  ADArmyCell() {
    CustomUtility::LoadUi(ui, *this);
    setScale(phoneLayoutScale());
  }

  void refresh(const KingdomTroops& troops) {
    ui.m_labelKingdom->setString(getLang("190524", troops.kingdom));
    ui.m_labelFighting->setString(getLang("190525", troops.power));
    ui.m_labelArmy->setString(getLang("190526", troops.count, troops.most));
    // Without a known limit there is nothing to divide by, and the bar keeps the scale it has.
    if (troops.most > 0) ui.m_armyBar->setScaleX(ratio(troops.count, troops.most));
    // Three banners take turns by the place in the server's list: 1 gives server_4.png, 2
    // server_5.png, 3 server_3.png, and 4 starts over. As it is not the sorted position, a change
    // of order by count does not change it.
    const std::string banner = "server_" + std::to_string(troops.place % 3 + 3) + ".png";
    const double high = ui.m_armyIcon->getContentSize().height - 30;
    showInside(*ui.m_armyIcon, banner, high);
    // The scale follows from the height alone: an icon node 130 high makes high 100, and a picture
    // 200 high gets 0.5. The lower bound of 1 avoids a division by zero for a picture without
    // height.
    for (const auto& shown : ui.m_armyIcon->getChildren())
      shown->setScale(high / std::max(1.0, shown->getContentSize().height));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("ADViewArmyCell.ccbi") {}
    OUTLET(Label, m_labelKingdom);
    OUTLET(Label, m_labelFighting);
    OUTLET(Node, m_armyBar);
    OUTLET(Node, m_armyIcon);
    OUTLET(Label, m_labelArmy);
  } ui;
};

/// A building that attacks or defends the miracle: who holds it, and the troops of each kingdom inside.
class KingdomADView : public PopupView {
 public:
  /// {"uuid", "type", "cityIndex", "state", "canFightMiracle": why the player may not join, or ""}
  explicit KingdomADView(const Value& arguments)
      : uuid(arguments["uuid"].text()),
        kind(static_cast<int>(arguments["type"].integer())),
        tile(arguments["cityIndex"].integer()),
        isJoinable(arguments["state"].integer() == static_cast<int>(KingdomMiracleState::Defending)),
        refusal(arguments["canFightMiracle"].text()) {}

  void build() override {
    loadPack("kingdomMiracle");
    load(ui);
    beginPanel();
    fitScreen();
    writeTexts();
    ui.m_addArmy->setEnabled(isJoinable);
    ui.m_addArmy.on([this] { join(); });
    ui.m_armyBack.on([this] { callBack(); });
    ui.m_tipBtn.on([] { LuaController::showFAQ("45253"); });
    list = ui.m_listNode->add(
        make<Troops>(ui.m_listNode->getContentSize(), Size{640 * phoneLayoutScale(), 140 * phoneLayoutScale()}));
    // With an end at 1000 this gives 60 at 940. Until an answer has brought an end it gives 0.
    countdown = add(make<Countdown>([this] { return end > 0 ? end - static_cast<double>(getTimeStamp()) : 0; },
                                    [this](const TimeLeft& left) { showTime(left); }));
    // Once: what is over by then stays so.
    add(make<PeriodEnd>([this] { return end > askedAt ? toInteger(end) : 0; },
                        [this] {
                          // If the answer still brings the old end, say 1000 after asking at 1000,
                          // that end is not above askedAt and yields 0, so the server is not asked
                          // over and over. A later end, say 1600, is awaited again.
                          askedAt = static_cast<double>(getTimeStamp());
                          askForState();
                        }));
  }

 protected:
  void onEnter() override { askForState(); }

 private:
  using Troops = ListView<ADArmyCell, KingdomTroops>;

  void fitScreen() {
    const double extra = getExtendHeight();
    addBlackGround(*this, extra);
    ui.m_btnNode->setPositionY(ui.m_btnNode->getPositionY() - extra);
    growDown(*ui.m_listNode, extra);
    if (ui.m_backImg.isMade()) ui.m_backImg->setZOrder(-1);
    showInside(*ui.m_backImg, knownPicture("kingdomBuilding_Bg.png", ""), ui.m_backImg->getContentSize().width);
  }

  void writeTexts() {
    // Any kind but the attacking one gets the texts of a defending building.
    const bool isAttack = kind == static_cast<int>(WorldCityType::KingdomAttBuilding);
    const std::string name = getLang(isAttack ? "190500" : "190501");
    ui.m_titleTxt->setString(name);
    ui.m_labelName->setString(name);
    ui.m_labelDesc->setString(getLang(isAttack ? "190520" : "190521"));
    ui.m_addArmy->setTitle(getLang("190516"));
    ui.m_armyBack->setTitle(getLang("190527"));
  }

  void askForState() {
    send({.name = "ad.info", .params = {{"uuid", uuid}}, .succeeded = whileAlive([this](const Value& told) {
                                                           show(told);
                                                         })});
  }

  void show(const Value& told) {
    const auto state = static_cast<KingdomMiracleState>(told["state"].integer());
    // Being built and being protected count as peace. The remaining states show the war node,
    // which also holds the score.
    const bool isPeace = state == KingdomMiracleState::Creating || state == KingdomMiracleState::Protecting;
    ui.m_nodePeace->setVisible(isPeace);
    ui.m_nodeWar->setVisible(!isPeace);
    ui.m_labelOwner->setString(getLang("190519", told["owner"].text()));
    ui.m_labelScore->setString(getLang("190529", toInteger(std::floor(told["score"].number()))));
    // The limit is looked up by item id and not sent with the troops, so the rows of one answer
    // share it.
    const double most = toNumber(CCCommonUtilsForLua::getPropById(told["itemid"].text(), "building_max_troop"));
    list->show(readTroops(told["occupylist"], most), Troops::Offset::Keep);
    end = told["time"].number();
    // This has to follow the new end, because the countdown reads it.
    countdown->refresh();
  }

  void showTime(const TimeLeft& left) {
    ui.m_timeNode->setVisible(static_cast<bool>(left));
    if (left) ui.m_labelTime->setString(getLang("190523", left.text()));
  }

  void join() {
    if (!refusal.empty()) return hint(refusal);
    // The callback holds copies of the tile and the kind, so it does not need the popup that is
    // closed by then.
    closeThen([tile = tile, kind = kind] { stationTroops(tile, kind); });
  }

  void callBack() {
    // Without the map nothing happens and the popup stays. The march is looked up when the
    // callback runs, not when the button is pressed.
    if (!mapView()) return;
    closeThen([tile = tile] { recallMarch(ownMarchAt(tile)); });
  }

  struct Ui : Layout {
    Ui() : Layout("KingdomADView.ccbi", {.viewType = 1, .groups = {10, 305, 500, 502, 506}}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_backImg);
    OUTLET(Label, m_labelName);
    OUTLET(Label, m_labelDesc);
    OUTLET(Node, m_nodePeace);
    OUTLET(Node, m_nodeWar);
    OUTLET(Label, m_labelOwner);
    OUTLET(Label, m_labelScore, m_nodeWar);
    OUTLET(Node, m_timeNode);
    OUTLET(Label, m_labelTime, m_timeNode);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_btnNode);
    OUTLET(ControlButton, m_addArmy, m_btnNode, "onAddArmyClick");
    OUTLET(ControlButton, m_armyBack, m_btnNode, "onArmyBackClick");
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  const std::string uuid;
  const int kind;
  const std::int64_t tile;
  // Fixed by the arguments at opening; later answers to "ad.info" do not change it.
  const bool isJoinable;
  const std::string refusal;
  double end = 0;      ///< of what goes on there, in seconds of the server's time
  double askedAt = 0;  ///< how it stands after an end
  Ref<Countdown> countdown;
  Ref<Troops> list;
};

const RegisterScreen<KingdomADView> screen{"game.KingdomMiracle.KingdomADView"};

}  // namespace

}  // namespace kingdom
