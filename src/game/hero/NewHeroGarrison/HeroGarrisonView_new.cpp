/*
 * Lists the offices in a popup and remembers which one is open. Entering the screen asks the
 * server who holds which post until an answer has been heard, and that answer fills the list. Taps
 * on a row come back as notifications that change handles, while a tap on a post opens the screen
 * for appointing. The rows are built from HeroManager at each redraw, so the view itself keeps
 * only what is open and how much of it shows.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/hero/HeroManager.h"
#include "game/hero/NewHeroGarrison/HeroGarrisonCell_new.h"
#include "game/hero/NewHeroGarrison/HeroGarrisonHeadCell.h"
#include "game/hero/NewHeroGarrison/officeOperations.h"
#include "game/hero/heroFigures.h"
#include "game/hero/heroNews.h"
#include "screen/OpenEvent.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The offices that heroes can hold. One at a time is open and shows its posts and what their holders give.
class HeroGarrisonView_new : public PopupView {
 public:
  void build() override {
    load(ui);
    loadHeroPictures();
    ui.m_titleTxt->setString(getLang("169903"));
    ui.m_helpBtn.on([] { host("FaqHelper").call("showSingleFAQ", "45275"); });
    list = ui.m_listNode->add(make<ListView<HeroGarrisonCell_new, OfficeRow>>(ui.m_listNode->getContentSize()));
    observe(officesNews, [this](const Value&) {
      // From now on news of heroes may redraw the list. Each answer also closes the open office
      // and returns to the top.
      isAnswered = true;
      openOffice.clear();
      show(TableView::Offset::Start);
    });
    observe(HeroGarrisonCell_new::touched, [this](const Value& touch) { change(touch); });
    observe(HeroGarrisonHeadCell::opened, [](const Value& touch) {
      if (!touch.has("id") || !touch.has("officeLevel")) return;
      // The post is passed on as it came, counted from 1, which is how HeroGarrisonEnterView reads
      // it.
      openPanel("game.hero.NewHeroGarrison.HeroGarrisonEnterView",
                {{"officeId", touch["id"].text()}, {"post", touch["officeLevel"]}});
    });
    setMainBar(MainBar::Plain);
    refreshOn({HeroNews::Heroes}, [this] {
      if (isAnswered) show(TableView::Offset::Keep);
    });
  }

 protected:
  void onEnter() override {
    // An answer that came while something else covered the screen was not heard.
    if (!isAnswered) requestOffices();
  }

 private:
  void change(const Value& touch) {
    if (!touch.has("id")) return;
    const std::string office = touch["id"].text();
    // The value 1 opens this office in place of an earlier one, and others close whatever is open.
    // Either way the bonuses go back to being shown in full.
    if (touch.has("isTouchedCell")) {
      openOffice = touch["isTouchedCell"].integer() == 1 ? office : "";
      showsAll = true;
    } else if (office == openOffice) {
      // Reached only for the open office, as showsAll is shared by the rows and belongs to that
      // one.
      showsAll = touch["isTouchedMore"].integer() == 1;
    }
    show(TableView::Offset::Keep);
  }

  void show(TableView::Offset offset) {
    std::vector<OfficeRow> rows;
    for (const auto& office : HeroManager::getInstance().offices.all())
      rows.push_back({office, office.id == openOffice, showsAll});
    list->show(std::move(rows), offset);
  }

  struct Ui : Layout {
    Ui() : Layout("HeroGarrisonView_new.ccbi", {.viewType = 1, .groups = {11}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
  } ui;
  Ref<ListView<HeroGarrisonCell_new, OfficeRow>> list;
  // Stays true once set, so coming back to the screen sends no second request.
  bool isAnswered = false;
  std::string openOffice;  ///< its id, or ""
  bool showsAll = true;    ///< of its bonuses
};

const RegisterScreen<HeroGarrisonView_new> screen{"game.hero.NewHeroGarrison.HeroGarrisonView_new"};
const OpenEvent opener{"onHeroGarrisonViewNew", screen.path, OpenEvent::Panel};
const HostFunction function{"onHeroGarrisonViewNew", [] { openPanel(screen.path); }};

}  // namespace

}  // namespace kingdom
