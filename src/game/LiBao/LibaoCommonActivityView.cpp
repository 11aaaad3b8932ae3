/*
 * Shows the packs of one offer type, 59, in a pager with a strip of tabs that follows it. Entering
 * asks LiBaoController for the data of that type, and the observed notifications then lead to
 * showPacks or showNews, which read the offers anew. The order of packs is the shared state: pager
 * and tabs are both filled from it. A tap on a tab turns the pager, and the pager's moved callback
 * redraws the tabs, so the strip never marks a tab by itself.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/PackAlbum.h"
#include "game/LiBao/vipPacks.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr int showType = 59;

struct PackTab {
  PackRef pack;
  bool isFront;
};

class PackTabCell : public TableViewCell {
 public:
  void build() { CustomUtility::LoadUi(ui, *this); }
  void refresh(const PackTab& tab) {
    ui.m_Name->setString(vipTitle(*tab.pack));
    // Just one of the two pictures is visible: m_spDis marks the pack in front, m_sp the others.
    ui.m_sp->setVisible(!tab.isFront);
    ui.m_spDis->setVisible(tab.isFront);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("VipGroupListTagCell.ccbi") {}
    OUTLET(Node, m_sp);
    OUTLET(Node, m_spDis);
    OUTLET(Label, m_Name);
  } ui;
};

/// The gift packs for VIP levels, with a tab for each.
class LibaoCommonActivityView : public PackAlbum {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("9440416"), MainBar::Resources);
    ui.m_closeBtn.on([this] { closeSelf(); });
    ui.m_spBG->setVisible(true);
    buildAlbum(ui, *ui.m_contentNode);
    if (ui.m_tagListNode) {
      tabs = ui.m_tagListNode->add(make<ListView<PackTabCell, PackTab>>(ui.m_tagListNode->getContentSize(),
                                                                        Size{155, 56}, Direction::Horizontal));
      tabs->touched = [this](const PackTab& tab) {
        if (!tab.isFront) pager->turnTo(tab.pack);
      };
      // Set only where tabs exist, which is why showTabs can use tabs without a check.
      pager->moved = [this] { showTabs(); };
    }
    observe(GOLDEXCHANGE_SHOW_COMMAND, [this](const Value&) { showPacks(); });
    observe(GOLDEXCHANGE_LIST_CHANGE, [this](const Value&) { showNews(); });
    observe(GOLDEXCHANGE_GROUP_LIST_CHANGE, [this](const Value& changed) {
      if (changed.integer() == showType) showNews();
    });
  }

 protected:
  void onEnter() override { host("LiBaoController").call("getInstance").call("getGroupExchangeData", showType); }

 private:
  void showPacks() {
    constexpr std::size_t tabsInView = 4;
    packs = LiBaoController::getInstance().offers(showType);
    sortByVip(packs);
    // Four tabs of 155 take 620, so the strip gives way to a finger only from the fifth pack on.
    if (tabs) tabs->setBounceable(packs.size() > tabsInView);
    pager->show(packs);
  }

  /// They also come when the player returns from another screen, to the pack that was in front, or turns to the next.
  void showNews() {
    // Has to be read before showPacks hands the pager a new list. The pack is then looked up again
    // by its id, because the catalogue may hold a newer object for it.
    const auto former = pager->getNext();
    showPacks();
    if (former) pager->turnTo(LiBaoController::getInstance().pack(former->id));
  }

  void showTabs() {
    std::vector<PackTab> shown;
    for (const auto& pack : packs) shown.push_back({pack, pack == pager->getShown()});
    tabs->show(std::move(shown), TableView::Offset::Keep);
  }

  struct Ui : Layout {
    Ui() : Layout("CommonPopupActivityView.ccbi", {.groups = {500, 513}}) {}
    OUTLET(Node, m_spBG);
    OUTLET(Node, m_contentNode);
    OUTLET(Node, m_tagListNode);
    OUTLET(ControlButton, m_closeBtn, "onCloseBtnClick");
  } ui;
  Packs packs;
  Ref<ListView<PackTabCell, PackTab>> tabs;
};

const RegisterScreen<LibaoCommonActivityView> screen{"game.LiBao.LibaoCommonActivityView"};

}  // namespace

}  // namespace kingdom
