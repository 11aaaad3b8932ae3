/*
 * Lists cup battles and lets the player search them by keyword and watch one. Opening the panel
 * asks without a keyword; a search asks with the text of the field. The reply itself comes as news
 * and fills the list, while the end of the request is told by a separate callback, which stops the
 * spinner and decides whether the same text may be searched again. Watching goes through a gate
 * that is given the battle's times and its ticket.
 */
#include "CommonLib/externPlus.h"
#include "game/dragonBattle/BattlePvpCell.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/WatchGate.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "screen/ListView.h"
#include "screen/Spinner.h"
#include "screen/centred.h"
#include "screen/emptyText.h"
#include "screen/names.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

// A side that is not a dictionary gives no value, so a match can be listed before both alliances
// are known. The tag is joined to the name before shortening, so the limit covers the two
// together.
std::optional<BattleSide> readSide(const Value& told) {
  if (!told.isDictionary()) return std::nullopt;
  constexpr std::size_t longestKingdom = 15;
  return BattleSide{.allianceId = told["allianceId"].text(),
                    .name = shortened(allianceTag(told["abbr"].text()) + told["name"].text()),
                    .kingdom = shortened(told["kingdomName"].text(), longestKingdom),
                    .icon = told["icon"].text(),
                    .rank = told["rank"].text(),
                    .rate = told["rate"].text(),
                    .score = told["score"].text()};
}

/// The battles of other alliances in the cup. The player may look for one and watch it.
class DragonWorldCupObListView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("132483"));
    enlargeOnTablet({ui.m_topNode, ui.m_listNode});
    ui.m_listNode->removeAllChildren();
    ui.m_listNode->setContentSize({640, 680});
    growDown(*ui.m_listNode);
    list = ui.m_listNode->add(make<List>(ui.m_listNode->getContentSize(), BattlePvpCell::size));
    emptyText = addEmptyText(*ui.m_listNode, getLang("132493"));
    emptyText->setVisible(false);
    spinner = ui.m_listNode->add(make<Spinner>(), Spinner::inFront);

    m_editBox = addTextField(*ui.m_searchNode, "world_title_3.png");
    m_editBox->setFontSize(CCCommonUtilsForLua::isIosAndroidPad() ? 40 : 20);
    m_editBox->setPlaceHolder(getLang("5200226"));
    m_editBox->setMaxLength(100);
    ui.m_btnSearch->setTitle(getLang("115013"));
    ui.m_btnSearch.on([this] { search(); });
    observe(WorldCupNews::battles, [this](const Value& reply) { refreshView(reply); });
    ask(std::nullopt);
  }

 private:
  using List = ListView<BattlePvpCell, BattleRow>;

  void search() {
    // The same text is not asked for twice in a row. At the start `searchTxt` is "", so a search
    // with an empty field sends nothing, as the opening request has already asked for the list
    // without a keyword.
    if (searchTxt == m_editBox->getText()) return;
    searchTxt = m_editBox->getText();
    wait.begin(*ui.m_btnSearch);
    ask(searchTxt);
  }

  void ask(const std::optional<std::string>& keyword) {
    spinner->start();
    // Counted because a search may start while the opening request is still running.
    ++awaited;
    WorldCupRequests::battles(keyword, whileAlive([this] { endWait(); }));
  }

  // Runs at the end of each request. It takes `isAnswered` as the sign that a reply has come since
  // the last end, and clears it for the next one. An emptied `searchTxt` equals no text, not even
  // "", so any search then goes through.
  void endWait() {
    // What was not answered may be searched for again.
    if (!std::exchange(isAnswered, false)) searchTxt.reset();
    // With two requests running, the first end lowers the count from 2 to 1 and the spinner stays;
    // the second reaches 0 and stops it.
    if (--awaited > 0) return;
    spinner->stop();
    wait.end();
  }

  void refreshView(const Value& reply) {
    // Set before the list is looked for: a reply without one still counts as an answer, and the
    // battles shown stay.
    isAnswered = true;
    if (!reply.has("list")) return;
    std::vector<BattleRow> battles;
    for (const auto& match : reply["list"].items()) battles.push_back(readBattle(match));
    emptyText->setVisible(battles.empty());
    list->show(std::move(battles));
  }

  BattleRow readBattle(const Value& match) {
    return {.left = readSide(match["team1"]),
            .right = readSide(match["team2"]),
            .times = bothTimes(match["battleStartTime"].integer(), match["battleEndTime"].integer()),
            .ticketPayed = match["ticketPayed"].flag(),
            .isLive = isFunOpenByKey("wag_ob"),
            .overText = "5200048",
            .watch = [this](const BattleRow& battle) {
              gate.watch(battle.left->allianceId, battle.times, battle.ticketPayed,
                         DragonWorldCupManager::getNormalObItemId());
            }};
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupObListView.ccbi") {}
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_searchNode);
    OUTLET(ControlButton, m_btnSearch, "onSearchClick");
  } ui;
  Ref<List> list;
  Ref<Label> emptyText;
  Ref<Spinner> spinner;
  Ref<EditBox> m_editBox;
  std::optional<std::string> searchTxt = "";  ///< what the list was last asked for
  int awaited = 0;                            ///< answers
  bool isAnswered = false;
  WaitGuard wait;
  WatchGate gate{*this};
};

const RegisterScreen<DragonWorldCupObListView> screen{"game.dragonWorldCup.DragonWorldCupObListView"};

}  // namespace

}  // namespace kingdom
