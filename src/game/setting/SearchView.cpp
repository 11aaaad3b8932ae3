/*
 * Lists players or alliances that match a typed key, on two tabs. Each tab has a Page of its own
 * with its results and its latest request, so both searches are kept side by side. The button
 * leads through search() to ask() for page 1, and a pull at the end of the list leads through
 * goOn() to ask() for the next page. Answers come back to take(), and rest() ends the waiting. One
 * counter numbers the requests of both pages, which is how an outdated answer is told from the one
 * that counts.
 */
#include <cmath>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "engine/Control.h"
#include "game/setting/SearchCell.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/Spinner.h"
#include "screen/TabBar.h"
#include "screen/WaitGuard.h"
#include "screen/game.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

/// Finds players and alliances by a part of their names.
class SearchView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("113907"));
    fitScreen();
    list = ui.m_listNode->add(make<List>(ui.m_listNode->getContentSize(), SearchRowCell::size()));
    spinner = ui.m_listNode->add(make<Spinner>(), Spinner::inFront);
    // On a tablet the field becomes 420 * 2.2 = 924 wide and 44 * 2.2 = 96.8 high.
    const double scale = CCCommonUtilsForLua::isIosAndroidPad() ? 2.2 : 1;
    ui.m_editNode->setContentSize({420 * scale, 44 * scale});
    field = addTextField(*ui.m_editNode, "world_title_3.png");
    field->setFontSize(24);
    field->setMaxLength(100);

    ui.m_playerBtn->setTitle(getLang("108101"));
    ui.m_allianceBtn->setTitle(getLang("108102"));
    ui.m_searchBtn->setTitle(getLang("115013"));
    tabs.add(ui.m_playerBtn);
    tabs.add(ui.m_allianceBtn);
    // Each page keeps its results, so a change of tab shows what was found there before and sends
    // nothing.
    tabs.changed = [this](int) { list->show(shown().results.rows()); };
    tabs.choose(0);
    ui.m_searchBtn.on([this] { search(field->getText()); });
    refreshOn({}, [this] { list->show(shown().results.rows(), List::Offset::Keep); });
    add(make<TapTracker>(TapLimit{INFINITY}))->addArea(ui.m_listNode, [this] { goOn(); });
  }

 private:
  using List = ListView<SearchRowCell, SearchRow>;
  struct Page {
    SearchResults results;
    int request = 0;  ///< the last one, whose answer counts
  };

  Page& shown() { return pages[tabs.getChosen()]; }

  void fitScreen() {
    growDown(*ui.m_listNode);
    ui.m_bgNode->setPositionY(ui.m_bgNode->getPositionY() - getExtendHeight());
    fillBackground(ui.m_bgNode);
  }

  // A key that is too short is answered here without the server, a key whose answer is already
  // held is only shown again, and any other one is asked for from page 1.
  void search(const std::string& key) {
    SearchResults& results = shown().results;
    if (!SearchResults::isLongEnough(key)) {
      // Requests are numbered from 1, so 0 matches none of them, and an answer still on its way to
      // this page is dropped.
      shown().request = 0;
      // This must come before endText(), which goes by the stored key to choose between "too
      // short" and "nothing found".
      results.begin(key);
      host("YesNoDialog").call("showYesDialog", results.endText());
    } else if (!results.areFor(key)) {
      results.clear();
      ask(shown(), key, 1);
    }
    list->show(results.rows());
  }

  /// The player has pulled the list up past its end, or lifts a finger where it is too short for that.
  void goOn() {
    constexpr double pulled = 30;
    const SearchResults& results = shown().results;
    // A request under way for either tab blocks this, as awaited belongs to the whole view.
    if (awaited != 0 || list->getContentOffset().y <= pulled || !results.hasMore()) return;
    // With pages of 20 and 40 entries found, the next one is 40 / 20 + 1 = 3.
    ask(shown(), results.getKey(), results.nextPage());
  }

  // The page notes the number to recognise its answer, the view notes it to know when the waiting
  // is over. If request 2 starts for the other page while 1 is running, the answer to 1 still
  // fills its own page, but its end does not stop the spinner.
  void ask(Page& page, const std::string& key, std::size_t number) {
    page.request = awaited = ++requests;
    spinner->start();
    list->setTouchEnabled(false);
    wait.begin(*ui.m_searchBtn);
    send({.name = page.results.getKind().command,
          .params = {{"key", key}, {"page", number}},
          .succeeded = whileAlive([this, &page, request = requests](const Value& reply) {
            if (page.request == request) take(page, reply);
          }),
          .isSentInTurn = true,
          .showError = flyShownError},
         whileAlive([this, request = requests] {
           if (request == awaited) rest();
         }));
  }

  // The answer goes to the page that asked. If the other tab is shown by then, the rows wait there
  // until their tab is chosen.
  void take(Page& page, const Value& reply) {
    page.results.take(reply);
    if (&page == &shown()) list->show(page.results.rows(), List::Offset::Keep);
  }

  // Takes back each step of ask(); a step added there needs its counterpart here.
  void rest() {
    awaited = 0;
    spinner->stop();
    list->setTouchEnabled(true);
    wait.end();
  }

  struct Ui : Layout {
    Ui() : Layout("SearchView_lua.ccbi", {.groups = {7, 205, 307}}) {}
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_editNode);
    OUTLET(ControlButton, m_playerBtn, "onClickPlayerBtn");
    OUTLET(ControlButton, m_allianceBtn, "onClickAllianceBtn");
    OUTLET(ControlButton, m_searchBtn, "onClickSearchBtn");
  } ui;
  // In the order in which the tabs are added, because shown() uses the chosen tab as the index.
  Page pages[2] = {{SearchResults(playerSearch)}, {SearchResults(allianceSearch)}};
  int requests = 0;  ///< so far
  int awaited = 0;   ///< the last of them, until it has ended
  TabBar tabs;
  Ref<List> list;
  Ref<Spinner> spinner;
  WaitGuard wait;
  Ref<EditBox> field;
};

const RegisterScreen<SearchView> screen{"game.setting.SearchView"};
const OpenEvent opener{"open_SearchView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
