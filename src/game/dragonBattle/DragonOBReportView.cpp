/*
 * Lists the fights of a dragon battle in a popup and opens the detail of the one tapped. build()
 * lays out the panel and asks the server for the list; the reply goes through readObserverReports,
 * which filters it by the place given at construction, and then fills the rows. A tapped row asks
 * for its own detail, which the mail controller then shows.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/dragonBattle/observerReports.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/emptyText.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class OBReportCell : public TableViewCell {
 public:
  static constexpr Size size{640, 118};

  void build() {
    CustomUtility::LoadUi(ui, *this);
    ui.nodeccb->setScale(phoneLayoutScale());
  }

  // Sets every outlet again, both icons included, so a cell that showed another report before
  // keeps nothing of it.
  void refresh(const ObserverReport& report) {
    ui.m_labelTime->setString(host("CCCommonUtilsForLua").call("timeStampToDate", report.time).text());
    ui.m_iconWin->setVisible(report.isWin);
    ui.m_iconLose->setVisible(!report.isWin);
    ui.m_labelKill->setString(getLang("115341", report.killed, report.lost));
    ui.m_labelTitie->setString(reportTitle(report));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("OBReportCell.ccbi") {}
    OUTLET(Label, m_labelTime);
    OUTLET(Node, m_iconWin);
    OUTLET(Node, m_iconLose);
    OUTLET(Label, m_labelKill);
    OUTLET(Label, m_labelTitie);
  } ui;
};

/// The game shows the report as it shows those among the mails. It opens one at a time.
void openReport(const ObserverReport& report) {
  send({.name = "obreport.detail",
        .params = {{"id", report.id}},
        .succeeded =
            [](const Value& reply) { host("MailController").call("getInstance").call("openMailByData", reply); },
        .paidFor = "obreport.detail"});
}

/// What an observer reads of the fights in a dragon battle: all, or those at one place of the field.
class DragonOBReportView : public PopupView {
 public:
  explicit DragonOBReportView(const Value& arguments) : place(readReportPlace(arguments)) {}

  void build() override {
    load(ui);
    beginPanel(getLang("140375"));
    registerTouchFuncs();
    const double extra = getExtendHeight();
    growDown(*ui.m_listNode, extra);
    growDown(*ui.m_backSp, extra);
    ui.m_titleTxt->setString(getLang("132483"));
    // Each cell scales its own node by phoneLayoutScale(), so the row has to grow by the same
    // factor. At a scale of 1.5 a row is 960 by 177.
    const Size row{OBReportCell::size.width * phoneLayoutScale(), OBReportCell::size.height * phoneLayoutScale()};
    list = ui.m_listNode->add(make<List>(ui.m_listNode->getContentSize(), row));
    list->touched = openReport;
    // The reply can come after the popup is closed; whileAlive keeps the lambda from using a view
    // that is gone.
    send({.name = "obreport.list", .succeeded = whileAlive([this](const Value& reply) { show(reply["list"]); })});
  }

  bool onTouchBegan(Point) override { return true; }

 private:
  using List = ListView<OBReportCell, ObserverReport>;

  void show(const Value& told) {
    auto reports = readObserverReports(told, place);
    // Also the case when there were fights, but none at the chosen place.
    if (reports.empty()) addEmptyText(*this, getLang("140376"), phoneLayoutScale());
    list->show(std::move(reports));
  }

  struct Ui : Layout {
    Ui() : Layout("DragonOBReportView.ccbi", {.viewType = 3, .groups = {9}}) {}
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_backSp);
    OUTLET(Label, m_titleTxt);
  } ui;
  const std::optional<ReportPlace> place;
  Ref<List> list;
};

const RegisterScreen<DragonOBReportView> screen{"game.dragonBattle.DragonOBReportView"};
// Reads screen.path, so it has to stay below screen: objects of one source file are initialized in
// the order of their definitions.
const OpenEvent opener{"onOpen_DragonOBReportView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
