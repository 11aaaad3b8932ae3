/*
 * Shows the open welfare pages as a row of tabs above the view of the chosen one. build() chooses
 * the first page, and choose() swaps the view and gives the tabs their new state. The tabs fetch
 * their counts from the pages themselves, on a notice, every second and when they are filled.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/WelfareIntegrate/WelfarePage.h"
#include "screen/ListView.h"
#include "screen/Observer.h"
#include "screen/Ticker.h"
#include "screen/cellSize.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

struct WelfareTab {
  WelfareEntry entry;
  bool isChosen = false;
};

class WelfareIntegrateMainCell : public TableViewCell {
 public:
  WelfareIntegrateMainCell() {
    CustomUtility::LoadUi(ui, *this);
    add(make<Observer>(MSG_UPDATE_TIP_COUNT, [this](const Value& changed) {
      // The notice reaches every tab, and its key picks the one whose count is read again.
      if (changed["1"].text() == tab.entry.key) showCount();
    }));
    add(make<Ticker>(1, [this] { showCount(); }));  // a day may begin
  }

  void refresh(const WelfareTab& shown) {
    tab = shown;
    auto icon = CCLoadSprite::createSprite(tab.entry.page->getObjIcon());
    if (!icon) icon = CCLoadSprite::createSprite("monthcard_icon.png");
    ui.m_iconNode->removeAllChildren();
    if (icon) ui.m_iconNode->add(icon)->setScale(0.7);
    ui.m_objName->setString(tab.entry.page->getObjName());
    ui.m_objName->setColor(tab.isChosen ? Color{244, 221, 105} : Color{247, 231, 200});
    ui.m_beSelectSpr->setVisible(tab.isChosen);
    showCount();
  }

 private:
  void showCount() {
    // The ticker may run before the first refresh, when the tab has no page yet.
    const std::int64_t count = tab.entry.page ? tab.entry.page->getTipsCount() : 0;
    ui.m_questTipBG->setVisible(count > 0);
    ui.m_questTipNum->setVisible(count > 0);
    ui.m_questTipNum->setString(std::to_string(count));
  }

  struct Ui : Layout {
    Ui() : Layout("WelfareIntegrateMainCell.ccbi", {.groups = {305}}) {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_objName);
    OUTLET(Sprite, m_beSelectSpr);
    OUTLET(Node, m_questTipBG);
    OUTLET(Label, m_questTipNum, m_questTipBG);
  } ui;
  WelfareTab tab;
};

/// What the player gets again and again, a page for each kind of it.
class WelfareIntegrateMainView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("133104"));
    ui.m_backBtn.on([this] { closeSelf(); });
    tabs = ui.m_headTableView->add(make<ListView<WelfareIntegrateMainCell, WelfareTab>>(
        ui.m_headTableView->getContentSize(), cellSize<WelfareIntegrateMainCell>(), Direction::Horizontal));
    tabs->touched = [this](const WelfareTab& tab) { choose(tab.entry.key); };
    if (!pages.empty()) choose(pages.front().key);
  }

 private:
  void choose(const std::string& key) {
    // Tapping the tab in front keeps its view as it is instead of building it anew.
    if (key == chosen) return;
    chosen = key;
    // Clears the member before the loop: if the new page makes no view, page stays null and the
    // old node isn't added again below.
    if (page) std::exchange(page, nullptr)->removeFromParent();
    std::vector<WelfareTab> shown;
    for (const auto& entry : pages) {
      shown.push_back({entry, entry.key == key});
      if (entry.key == key) page = entry.page->createView(ui.m_contentNode->getContentSize());
    }
    if (page) ui.m_contentNode->addChild(page);
    tabs->show(std::move(shown), TableView::Offset::Keep);
  }

  struct Ui : Layout {
    Ui() : Layout("WelfareIntegrateMainView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_contentNode);
    OUTLET(Node, m_headTableView);
    OUTLET(ControlButton, m_backBtn, "onClickBackBtn");
  } ui;
  // Read once for the life of the window, so the tabs stay the same even if a page opens or closes
  // meanwhile. The entries share ownership of their pages.
  const std::vector<WelfareEntry> pages = openWelfarePages();
  std::string chosen;  ///< the key of the page in front
  Ref<Node> page;
  Ref<ListView<WelfareIntegrateMainCell, WelfareTab>> tabs;
};

const RegisterScreen<WelfareIntegrateMainView> screen{"game.WelfareIntegrate.WelfareIntegrateMainView"};

}  // namespace

}  // namespace kingdom
