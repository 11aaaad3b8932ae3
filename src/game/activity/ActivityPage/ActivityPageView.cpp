/*
 * Fills a scrolling list with the activity pages that the game's controller names, in the order in
 * which it sorts them. build loads the layout, whose loaded hook creates the table, then collects
 * the pages and hands them over; without pages it gives up.
 */
#include "CommonLib/externPlus.h"
#include "Editor/TableViewSmoker.h"
#include "engine/Label.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Lists the pages of the main screen's activity panel.
class ActivityPageView : public PopupView {
 public:
  void build() override {
    loadPack("ActivityPage_face");
    load(ui);
    ui.m_closeBtn.on([this] { closeSelf(); });
    ui.m_nameLabel->setString(getLang("180085"));
    const Value pages = readPages();
    // This check comes before the table is filled, so an empty list is never passed to it.
    if (pages.empty()) return giveUp();
    TableViewSmoker::refreshTableView(ui, "m_pTableView1", pages);
  }

 private:
  static Value readPages() {
    auto& activities = host("ActivityController");
    Value pages = Value::list();
    for (const auto& id : activities.call("getSortedActivityPageIds").items()) {
      const Value page = activities.call("getActPageInfo", id);
      // An id without a record is skipped. The keys are the ones ActivityPageCell reads in
      // refreshCell.
      if (page) pages.add({{"id", id}, {"pageInfo", page}});
    }
    return pages;
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityPageView.ccbi", {.enlargeOnTablet = true}) {}
    void loaded() override {
      // The path has to be the one under which the cell is registered.
      TableViewSmoker::createView(*this, "m_pTableView1", "game.activity.ActivityPage.ActivityPageCell",
                                  TableViewSmoker::vertical, 3, "ActivityPageCell");
    }
    OUTLET(Label, m_nameLabel);
    OUTLET(CellTable, m_pTableView1);
    OUTLET(ControlButton, m_closeBtn, "onCloseBtnClick");
  } ui;
};
const RegisterScreen<ActivityPageView> screen{"game.activity.ActivityPage.ActivityPageView"};

}  // namespace

}  // namespace kingdom
