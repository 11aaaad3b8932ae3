/*
 * Shows the past stages as one flat scrolling list. Each result from the controller is unrolled
 * into rows of different kinds: a title, the kingdoms under one heading and the lords under
 * another. A single cell type is given all of these rows. Opening the popup asks for the history,
 * and the rows are built anew on historyNews.
 */
#include "game/fortress/FortressController.h"
#include "game/fortress/FortressHistoryCell.h"
#include "game/utility/nodeDecoration.h"
#include "screen/ListView.h"
#include "screen/centred.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

FortressController& expedition() { return FortressController::getInstance(); }

// A result with two kingdoms and three lords gives 1 + 1 + 2 + 1 + 3 = 8 rows. Both headings are
// added even when nothing follows them. The order is that of getHistoryData().
std::vector<HistoryRow> historyRows() {
  std::vector<HistoryRow> rows;
  for (const auto& result : expedition().getHistoryData()) {
    rows.push_back({.kind = HistoryRow::Title, .time = result.begintime});
    rows.push_back({.kind = HistoryRow::Heading, .heading = "150468"});
    for (const auto& kingdom : result.kingdoms) rows.push_back({.kind = HistoryRow::Kingdom, .kingdom = kingdom});
    rows.push_back({.kind = HistoryRow::Heading, .heading = "170972"});
    for (const auto& lord : result.lords)
      rows.push_back({.kind = HistoryRow::Lord, .lord = lord, .stage = result.stage});
  }
  return rows;
}

/// How the past stages of the expedition ended, the newest first.
class FortressHistoryView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("150314"));
    FortressController::startGetHistoryData();
    const double extra = heightBeyondPhone();
    growDown(*ui.m_listNode, extra);
    // What stands below the list moves down by the same extra, to keep clear of it.
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - extra);
    addWrapSprite(ui.m_bgNode, "technology_09.png", engine().getScreenSize().height);
    ui.m_info2Label->setString(getLang("150315"));
    list = ui.m_listNode->add(make<ListView<FortressHistoryCell, HistoryRow>>(ui.m_listNode->getContentSize()));
    refreshOn({FortressController::historyNews}, [this] { list->show(historyRows(), TableView::Offset::Keep); });
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("FortressHistoryView") {}
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_bgNode);
    OUTLET(Label, m_info2Label);
  } ui;
  Ref<ListView<FortressHistoryCell, HistoryRow>> list;
};

const RegisterScreen<FortressHistoryView> screen{"game.fortress.FortressHistoryView"};

}  // namespace

}  // namespace kingdom
