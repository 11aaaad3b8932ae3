/*
 * Shows the alliance's requests for help and lets the player help with one or with all. The screen
 * keeps its own copy of the requests: a full list replaces it, and single messages add to it,
 * remove from it or change a number in it. After each such change show() draws the list, the tip
 * and the button from that copy. While an answer is awaited, the requests are shown but held back
 * from helping. A player without an alliance sees the way to join one instead.
 */
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/alliance/helpRequests.h"
#include "game/alliance/membership.h"
#include "game/city/buildings.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/Spinner.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class AllianceHelpViewCell : public TableViewCell {
 public:
  AllianceHelpViewCell() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_helpBtn->setTitle(getLang("115078"));
    ui.m_helpBtn.on([this] {
      // Stops a second tap on the same request. refresh() enables the button again, as the row may
      // show another request by then.
      ui.m_helpBtn->setEnabled(false);
      helpMember(std::string(helpId));  // a copy: the list changes with it, and this row may show another request
    });
  }

  void refresh(const HelpRequest& request) {
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    helpId = request.id;
    ui.m_descTxt->setString(describe(request));
    // A reused row may still be squeezed from a longer text. The width is put back to match the
    // height before it is limited anew, or a short text would stay narrow.
    ui.m_descTxt->setScaleX(ui.m_descTxt->getScaleY());
    setMaxScaleXByWidth(ui.m_descTxt, isTablet ? 800 : 380);
    showPortrait(*ui.m_picNode, request.portrait, isTablet ? 200 : 95);
    ui.m_nameLabel->setString(request.member);
    const std::string received = std::to_string(request.received) + "/" + std::to_string(request.wanted);
    ui.m_progressTxt->setString(getLang("115078") + " " + received);
    const double part = ratio(static_cast<double>(request.received), static_cast<double>(request.wanted));
    // The bar is 286 wide when full: 3 of 10 received makes it 85.8.
    ui.m_progress->setContentSize({286 * part, 23});
    ui.m_helpBtn->setVisible(request.isHelpable);
    ui.m_helpBtn->setEnabled(true);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("AllianceHelpViewCell_lua.ccbi") {}
    OUTLET(Label, m_descTxt);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_progressTxt);
    OUTLET(Node, m_progress);
    OUTLET(ControlButton, m_helpBtn, "onHelpClick");
  } ui;
  std::string helpId;
};

/// What the members of the alliance want help with. Who is in none is led to one.
class AllianceHelpView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(MainBar::Plain);
    // The list takes its size from m_infoList, so the screen is fitted first.
    fitScreen();
    list = ui.m_infoList->add(make<List>(ui.m_infoList->getContentSize(), rowSize()));
    list->setBounceable(false);
    spinner = ui.m_infoList->add(make<Spinner>(), Spinner::inFront);
    ui.m_titleTxt->setString(getLang("115077"));
    ui.m_helpAll->setTitle(getLang("115079"));
    ui.m_noAllianceTip->setString(getLang("115096"));
    ui.m_btnJoin->setTitle(getLang("115068"));
    ui.m_tipTxt->setString(getLang(highestBuilding(FUN_BUILD_STABLE) != 0 ? "115091" : "115676"));
    for (const auto* place : {&ui.m_fireNode1, &ui.m_fireNode2}) addParticles(**place, "UiFire_", 1, 4);

    ui.m_helpAll.on([this] { helpAll(); });
    ui.m_btnJoin.on([] {
      // Everything is closed before the new screen opens, or that one would be closed as well.
      // This view is among those closed, and the handler uses nothing of it.
      closeAllPopups();
      host("LuaController").call("openJoinAllianceView");
    });
    ui.m_tipBtn.on([] { showHelp("45206"); });
    observeRequests();
  }

 protected:
  /// The list is asked for each time, since a covered screen hears nothing of it.
  void onEnter() override {
    const bool isMember = isInAlliance();
    ui.m_buttonNode->setVisible(isMember);
    ui.m_noAllianeNode->setVisible(!isMember);
    if (isMember) return ask();
    // Requests may be left from an alliance that the player has since left. With isKnown false the
    // tip about an empty list stays hidden too.
    requests.clear();
    isKnown = false;
    show();
  }

  void onCleanup() override {
    constexpr const char* alliancePopup = "3";
    const bool isQuitting = !engine().scene().isRunning();
    // Not sent when the scene has stopped running, as when the game quits.
    if (!isQuitting) CCSafeNotificationCenter::postNotification("msg_popup_remove", alliancePopup);
  }

 private:
  using List = ListView<AllianceHelpViewCell, HelpRequest>;

  void ask() {
    spinner->start();
    // Raised before show(), so that the old requests are held back at once. It is a count because
    // requests overlap: if entering and a refusal both ask, the first answer brings it from 2 to 1
    // and help stays held back until the second.
    ++awaited;
    show();
    // The answer may come after the screen is gone. whileAlive() keeps the callback from touching
    // it then.
    askForHelpRequests(whileAlive([this] {
      spinner->stop();
      --awaited;
      show();
    }));
  }

  static Size rowSize() { return CCCommonUtilsForLua::isIosAndroidPad() ? Size{1450, 330} : Size{620, 140}; }

  void fitScreen() {
    const double extra = getExtendHeight();
    growDown(*ui.m_infoList);
    // The parts at the bottom move down by as much as the list grows, so that they stay below it.
    for (Node* low : {&*ui.m_buttonNode, &*ui.m_bgNode}) low->setPositionY(low->getPositionY() - extra);
    fillBackground(ui.m_bgNode);
  }

  void observeRequests() {
    observe(helpListArrived, [this](const Value& reply) { take(reply["helps"]); });
    observe("msg_alliance_new_help", [this](const Value& news) {
      if (news) addNew(news);
    });
    observe(requestHelped, [this](const Value& id) {
      requests.removeHelped(id.text());
      show();
    });
    // Requests are taken off the list before the server has agreed. After a refusal the whole list
    // is asked for again to bring back those still open.
    observe(helpRefused, [this](const Value&) { ask(); });
    observe("msg_alliance_help_one_num", [this](const Value& news) {
      if (!news.has("helpId")) return;
      requests.setReceived(news["helpId"].text(), news["nowCount"].integer());
      show();
      // Sent after the new number is stored and shown, so that a listener finds this screen up to
      // date.
      CCSafeNotificationCenter::postNotification("msg_alliance_help_num_change");
    });
  }

  void take(const Value& helps) {
    spinner->stop();
    // A list that arrives after the player has left the alliance is dropped.
    if (!isInAlliance()) return;
    // The new list replaces the old one and is not merged with it, so requests that have ended
    // disappear.
    requests = {};
    // Set for an empty list too. Only then may show() say that nobody needs help, rather than that
    // nothing has arrived yet.
    isKnown = true;
    for (const auto& request : helps.items()) requests.add(readHelpRequest(request));
    setHelpCount(requests.helpable());
    show();
  }

  /// News of a request say neither whose it is nor how far its star is.
  void addNew(const Value& news) {
    auto request = readHelpRequest(news);
    request.starProgress = 0;
    // Worked out here by comparing ids: the player's own request is listed but cannot be helped by
    // himself.
    request.isHelpable = request.portrait.uid != playerRecord().getProperty("uid").text();
    requests.add(std::move(request));
    show();
  }

  /// Nobody can be helped before the next list is there, since it would bring him back.
  void show() {
    // The holding back is done on a copy. The stored requests keep their state, so the show()
    // after the last answer makes them available again.
    HelpRequests shown = requests;
    if (awaited > 0) shown.holdBack();
    list->show(shown.all(), List::Offset::Keep);
    ui.m_tipTxt->setVisible(isKnown && shown.all().empty());
    ui.m_helpAll->setEnabled(shown.helpable() > 0);
  }

  void helpAll() {
    // Counted before the removal, since afterwards the number for the statistic would be too
    // small.
    const std::size_t shown = requests.all().size();
    // The requests leave the screen at once, before the server is told, so a second tap finds the
    // button disabled. If the server refuses, the observer of helpRefused asks for the list again.
    requests.removeHelpable();
    show();
    host("AllianceManager").call("sendHelpAllToServer");
    setHelpCount(0);
    host("ActivityController").call("facebookPostMethod", "alliance_help_all");
    sendAdjustStatistic("AllianceHelpAll", {{"amount", shown}});
  }

  struct Ui : Layout {
    Ui() : Layout("AllianceHelpView_lua.ccbi", {.groups = {8}}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_bgNode);
    OUTLET(Label, m_tipTxt);
    OUTLET(Node, m_buttonNode);
    OUTLET(ControlButton, m_helpAll, m_buttonNode, "onClickHellpAll");
    OUTLET(Node, m_noAllianeNode);
    OUTLET(Label, m_noAllianceTip, m_noAllianeNode);
    OUTLET(ControlButton, m_btnJoin, m_noAllianeNode, "openJoinAlliance");
    OUTLET(ControlButton, m_tipBtn, "onHelpBtnClick");
    OUTLET(Node, m_fireNode1);
    OUTLET(Node, m_fireNode2);
  } ui;
  Ref<List> list;
  Ref<Spinner> spinner;  ///< while the list is awaited
  HelpRequests requests;
  bool isKnown = false;  ///< whom the alliance helps
  // Each ask() adds one and its answer takes one off. Help is open again at 0.
  int awaited = 0;       ///< lists that have been asked for
};

const RegisterScreen<AllianceHelpView> screen{"game.alliance.AllianceHelpView"};
const OpenEvent opener{"open_AllianceHelpView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
