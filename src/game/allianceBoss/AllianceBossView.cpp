/*
 * Lets the player look through the alliance's bosses, donate items and start the summoning of a
 * boss. The screen keeps no state of the bosses: it reads them from AllianceBossController at each
 * refresh and asks the server on entering and whenever a period ends. stateOf judges each boss
 * when the rows are built and once more when one is tapped. A confirmed tap leads to the search
 * for a place on the map, and a chosen tile comes back to the controller as a host event.
 */
#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/alliance/membership.h"
#include "game/allianceBoss/AllianceBossCell.h"
#include "game/allianceBoss/BossGroupBar.h"
#include "game/allianceBoss/bossSearch.h"
#include "game/utility/numberTexts.h"
#include "screen/OpenEvent.h"
#include "screen/PeriodEnd.h"
#include "screen/buyDialog.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using AllianceBossController::bosses;

/// The bosses that the alliance can summon. Members donate the items that it takes.
class AllianceBossView : public PopupView {
 public:
  void build() override {
    // Comes before the layout is loaded; without the art the screen gives up, and isArtThere has
    // already told the player why.
    if (!isArtThere()) return giveUp();
    load(ui);
    beginPanel(getLang("2910535"), MainBar::Plain);
    ui.m_titleTxt->setString(getLang("2910535"));
    // Stretches m_listNode before the list is made below, which takes over that node's size.
    fit();
    for (Node* place : {&*ui.m_allIconNode, &*ui.m_btnIconNode}) showIcon(*place, {{itemPicture(bosses().item), 30}});
    ui.m_btnLabel->setString(getLang("2910515"));
    list = ui.m_listNode->add(make<BossList>(ui.m_listNode->getContentSize(), Size{640, 210}));
    groups = ui.m_iconListNode->add(make<BossGroupBar>(ui.m_iconListNode->getContentSize(), 110));
    groups->changed = [this] { showGroup(); };
    // Needs both the list, which showGroup fills, and the handler set just above.
    groups->choose(firstGroup());
    ui.m_donateBtn.on([this] { donate(); });
    ui.m_rankBtn.on([this] { openPanel("game.allianceBoss.AllianceBossRankView", {{"group", groups->getChosen()}}); });
    ui.m_helpBtn.on([] { showHelp("45270"); });
    // `until` is passed as a function, so it follows each answer of the server and isn't fixed at
    // the value it had on opening.
    add(make<PeriodEnd>([] { return bosses().until; }, AllianceBossController::askForState));
    refreshOn({AllianceBossController::changed, AllianceBossController::donated, MSG_TOOL_CHANGE, askedNews}, [this] {
      groups->refresh();
      // News keeps the scroll position; only another group starts at the top.
      showBosses(BossList::Offset::Keep);
      showItems();
    });
  }

 protected:
  void onEnter() override { AllianceBossController::askForState(); }

 private:
  using BossList = ListView<AllianceBossCell, AllianceBossRow>;

  /// The art is downloaded while the game runs.
  static bool isArtThere() {
    // Both packages must be there. The first one missing ends the check, so the player gets a
    // single hint.
    for (const char* package : {"alliance_boss", "dragonCave"}) {
      if (hasPack(package)) continue;
      hint(getLang("E100091"));
      return false;
    }
    for (const char* sheet : {"lianMengBoss", "dragonCave"}) loadPack(sheet);
    return true;
  }

  // Gives the height that the screen has beyond a phone's to the list. With 100 to spare, the
  // lower part moves down by 100, and the side frames and the list grow by 100. Both frames take
  // the left one's width.
  void fit() {
    const double extra = heightBeyondPhone();
    ui.m_belowNode->setPositionY(ui.m_belowNode->getPositionY() - extra);
    const Size side = ui.m_leftSide->getContentSize();
    for (Node* frame : {&*ui.m_leftSide, &*ui.m_rightSide}) frame->setContentSize({side.width, side.height + extra});
    growDown(*ui.m_listNode, extra);
  }

  // The first group that is open today, else the first of all. Without groups the id is empty, and
  // group() then gives null.
  static std::string firstGroup() {
    const auto& all = bosses().groups;
    const auto open = std::ranges::find_if(all, &AllianceBossGroup::isOpen);
    if (open != all.end()) return open->id;
    return all.empty() ? "" : all.front().id;
  }

  const AllianceBossGroup* group() const { return bosses().findGroup(groups->getChosen()); }

  void showGroup() {
    if (group()) ui.m_desLabel->setString(group()->description);
    showBosses(BossList::Offset::Start);
  }

  void showBosses(BossList::Offset offset) {
    std::vector<AllianceBossRow> rows;
    if (const auto* shown = group()) {
      for (const auto& boss : shown->bosses) {
        rows.push_back({boss, stateOf(bosses(), *shown, boss, allianceRank()), isFree(bosses(), *shown, boss),
                        [this, boss] { touch(boss); }});
      }
    }
    list->show(std::move(rows), offset);
  }

  void showItems() {
    ui.m_allNumLabel->setString(CC_CMDITOA(bosses().stock));
    ui.m_putCntLabel->setString(getLang("2910520") + std::to_string(bosses().summoned) + "/" +
                                std::to_string(bosses().mostSummoned));
    const auto item = getToolInfo(bosses().item);
    // The number stays blank if the game knows nothing of the item, which differs from a count of
    // 0.
    ui.m_btnNumLabel->setString(item ? CC_CMDITOA(item->count) : "");
    ui.m_donateBtn->setEnabled(!isAsked(bosses().item));
  }

  // The state is judged again, as it may have changed since the row was drawn. The order decides
  // the answer: this boss on the map comes first, then another one on the map if the group is open
  // today, then too few items, then the day's limit. States not named here go on to askToPay,
  // where summoning gives no deal for them.
  void touch(const AllianceBoss& boss) {
    const auto* shown = group();
    if (!shown) return;
    const BossState state = stateOf(bosses(), *shown, boss, allianceRank());
    if (state == BossState::Fighting) return offerWay("2910519");
    if (shown->isOpen() && bosses().alive) return offerWay("2910521");
    if (state == BossState::StockShort) return flyText(getLang("2910510"));
    if (state == BossState::UsedUp) return flyText(getLang("2910518"));
    // askToPay gets a function and not a finished deal, so the conditions are judged when it calls
    // it. After the confirmation only the id is needed; the controller's tileChosen turns the
    // chosen tile into the command.
    askToPay(
        *this, [this, boss] { return summoning(boss); }, [id = boss.id](const Deal&) { searchPlaceForBoss(id); });
  }

  std::optional<Deal> summoning(const AllianceBoss& boss) const {
    const auto* shown = group();
    const bool isReady = shown && stateOf(bosses(), *shown, boss, allianceRank()) == BossState::Ready;
    // Ready alone isn't enough: while a boss is on the map there is no deal for another.
    if (!isReady || bosses().alive) return std::nullopt;
    return Deal{.question = getLang("2910522", shown->name, bossLevelText(boss.level))};
  }

  static void offerWay(const char* question) { YesNoDialog::show(getLang(question), goToSummonedBoss); }

  void donate() {
    const auto item = getToolInfo(bosses().item);
    // Checks isAsked again, though showItems disables the button, as that happens only at a
    // refresh.
    if (!item || isAsked(bosses().item)) return;
    // With nothing to give, the player is shown where to get the item. The window below thus opens
    // with a maximum of at least 1.
    if (item->count <= 0) {
      openItemSource(bosses().item);
      return;
    }
    const auto give = [](const Value& count) { AllianceBossController::donate(count.integer()); };
    openWindow("game.CommonPopup.SelectLuaView",
               {{"maxNum", item->count}, {"callBack", give}, {"tipStr", getLang("2910537")}});
  }

  struct Ui : Layout {
    Ui() : Layout("AllianceBossView.ccbi", {.groups = {310}}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_iconListNode);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_belowNode);
    OUTLET(Node, m_leftSide);
    OUTLET(Node, m_rightSide);
    OUTLET(Node, m_allIconNode);
    OUTLET(Label, m_allNumLabel);
    OUTLET(Label, m_putCntLabel);
    OUTLET(Node, m_btnIconNode);
    OUTLET(Label, m_btnNumLabel);
    OUTLET(Label, m_btnLabel);
    OUTLET(ControlButton, m_donateBtn, m_belowNode, "onDonateButtonClick");
    OUTLET(ControlButton, m_rankBtn, m_belowNode, "onRankButtonClick");
    OUTLET(ControlButton, m_helpBtn, "onHelpButtonClick");
  } ui;
  Ref<BossGroupBar> groups;
  Ref<BossList> list;
};

const RegisterScreen<AllianceBossView> screen{"game.allianceBoss.AllianceBossView"};
// Uses the path of `screen` and must stay below it, since objects in one file are set up in the
// order of their definitions.
const OpenEvent opener{"open_alliance_boss", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
