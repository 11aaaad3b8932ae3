/*
 * Asks the server for the top battles and lists them in cells from which the player can go and
 * watch. build() makes an empty list and sends the request; readBattle() turns each entry of the
 * reply into a row that carries watch() as its handler, and show() hands the rows to the list. The
 * cell calls the handler on a tap, which enters at once, asks about a ticket or gives a hint.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/dragonBattle/BattlePvpCell.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/emptyText.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr const char* ticket = "211428";

// Anything but a dictionary counts as no alliance. The cell leaves such a side blank, and without
// a left one its button does nothing.
std::optional<BattleSide> readSide(const Value& told) {
  if (!told.isDictionary()) return std::nullopt;
  // The tag is joined to the name before the cut, so it takes up part of the ten characters.
  return BattleSide{.allianceId = told["allianceId"].text(),
                    .name = shortened(allianceTag(told["abbr"].text()) + told["name"].text()),
                    .kingdom = shortened(told["kingName"].text()),
                    .icon = told["icon"].text(),
                    .rank = told["rankNum"].text(),
                    .rate = told["wins2"].text(),
                    .score = told["score"].text()};
}

/// Who has paid comes in at once; others need a ticket.
void watch(const BattleRow& battle) {
  // Holds its own copy of the id, as the answer about the ticket may come when the battle is no
  // longer there. The left side must exist, which the cell checks before it calls.
  const auto enter = [id = battle.left->allianceId] { host("ActivityController").call("enterDragonOb", false, id); };
  if (battle.ticketPayed) return enter();
  itemCount(ticket) > 0 ? askForTicket(ticket, battle.times, enter) : hint(getLang("E100165"));
}

/// Times arrive in milliseconds.
BattleRow readBattle(const Value& told) {
  // The division drops the rest, so 5999 becomes 5. If either time is then 0, bothTimes() leaves
  // out both.
  return {.left = readSide(told["team"]),
          .right = readSide(told["enemy"]),
          .times = bothTimes(told["fightBeginTime"].integer() / 1000, told["fightEndTime"].integer() / 1000),
          .ticketPayed = told["ticketPayed"].flag(),
          .isLive = isFunOpenByKey("wa_ob"),
          .overText = "140337",
          .watch = watch};
}

/// The battles of the strongest alliances.
class DragonBattleListView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel();
    registerTouchFuncs();
    const double extra = getExtendHeight();
    // Lies behind the layout and begins as far below the origin as the panel has grown.
    add(make<ColorLayer>(colors::black, 255, engine().getScreenSize()), -1)->setPositionY(-extra);
    // Must come before the list is made, which takes its size from this node.
    growDown(*ui.m_listNode, extra);
    ui.m_titleTxt->setString(getLang("132483"));
    ui.m_tipBtn.on([] { LuaController::showFAQ("45247"); });
    list = ui.m_listNode->add(make<List>(ui.m_listNode->getContentSize(), BattlePvpCell::size));
    // The reply may arrive after the window has closed, so the handler is tied to the window's
    // life.
    send({.name = "dragon.battle.top100",
          .succeeded = whileAlive([this](const Value& reply) { show(reply["top100"]); })});
  }

  // Claims a touch for the panel wherever it lands.
  bool onTouchBegan(Point) override { return true; }

 private:
  using List = ListView<BattlePvpCell, BattleRow>;

  void show(const Value& told) {
    std::vector<BattleRow> battles;
    for (const auto& battle : told.items()) battles.push_back(readBattle(battle));
    // The request is sent once for each window, so this text cannot be added twice. The list is
    // then shown with no rows.
    if (battles.empty()) addEmptyText(*this, getLang("132493"));
    list->show(std::move(battles));
  }

  struct Ui : Layout {
    Ui() : Layout("DragonBattleListView.ccbi", {.viewType = 1, .groups = {205, 516}}) {}
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_titleTxt);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  Ref<List> list;
};

const RegisterScreen<DragonBattleListView> screen{"game.dragonBattle.DragonBattleListView"};
const OpenEvent opener{"onOpen_DragonBattleListView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
