/*
 * Frames the editing of one wearer in one preset, with a tab for each kind of thing he can have.
 * The pages hold the unsaved changes themselves, and the save and reset buttons are passed on to
 * the page in front. Changing tabs and going back both run through leave, which asks before
 * changes are given up. A page is created from subject, so build has to complete that before it
 * chooses the first tab.
 */
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "game/QuickEquipment/PresetPage.h"
#include "game/hero/HeroManager.h"
#include "game/utility/nodeDecoration.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Lets the player change what one of his heroes, or the lord, has in a preset: {"preset", "wearer"}.
class QuickEquipmentDetailView : public PopupView {
 public:
  explicit QuickEquipmentDetailView(const Value& arguments)
      : subject{.preset = static_cast<int>(arguments["preset"].integer()), .wearer = arguments["wearer"].text()} {}

  void build() override {
    load(ui);
    beginPanel();
    fit();
    const HeroRef hero = HeroManager::getInstance().hero(subject.wearer);
    // The lord is not among the heroes, so the lookup finds nothing for him and the player's name
    // is taken.
    ui.m_titleLabel->setString(hero ? hero->name() : playerRecord().getProperty("name").text());
    ui.m_resetBtn->setTitle(getLang("111732"));
    ui.m_saveBtn->setTitle(getLang("115035"));
    ui.m_resetBtn.on([this] { shownPage().reset(); });
    ui.m_saveBtn.on([this] { shownPage().saveData(); });
    ui.m_backBtn.on([this] { leave([] { goBackPopupView(); }); });
    // Measured after fit, which may have made the page node taller. The pages lay themselves out
    // by this size when they are created.
    subject.size = ui.m_pageNode->getContentSize();
    subject.save = ui.m_saveBtn;
    buildTabs();
    choose(0);
  }

 private:
  struct Tab {
    Tab(Layout& ui, const std::string& number, const char* title, Ref<PresetPage> (*create)(const PresetPage::Subject&))
        : title(title), create(create), button(ui, "m_tabBtn" + number, "onTabClick" + number) {}
    const char* const title;
    Ref<PresetPage> (*const create)(const PresetPage::Subject&);
    Outlet<ControlButton> button;
    Ref<PresetPage> page;  ///< made when it is first looked at
  };

  /// On a phone the bars stay at the edges of the screen, and the page has the room between them.
  void fit() {
    setContentSize(engine().getScreenSize());
    if (CCCommonUtilsForLua::isIosAndroidPad()) {
      centrePhoneLayout(*ui.nodeccb);
    } else {
      // With 200 to spare the top bar goes up by 200 and the page grows by as much.
      const double extra = getExtendHeight();
      const Size page = ui.m_pageNode->getContentSize();
      ui.m_topNode->setPositionY(ui.m_topNode->getPositionY() + extra);
      ui.m_pageNode->setContentSize({page.width, page.height + extra});
    }
    addWrapSprite(ui.m_wallNode, "technology_09.png", ui.m_pageNode->getContentSize().height + 200);
  }

  /// Only the lord has titles.
  void buildTabs() {
    constexpr double width = 640;
    const std::size_t count = subject.isLord() ? 3 : 2;
    // A hero has two tabs of 320, the lord three of about 213. The loop still goes over all three
    // buttons, as the third has to be hidden for a hero.
    const double share = width / static_cast<double>(count);
    for (std::size_t i = 0; i < std::size(ui.tabs); ++i) {
      ControlButton& button = *ui.tabs[i].button;
      button.setTitle(getLang(ui.tabs[i].title));
      button.setVisible(i < count);
      button.setContentSize({share, button.getContentSize().height});
      // The anchor is taken into account, so that the left edge lies at share * i: with an anchor
      // of 0.5 the second of two tabs is put at 480.
      button.setPositionX(share * (static_cast<double>(i) + button.getAnchorPoint().x));
      ui.tabs[i].button.on([this, i] { leave([this, i] { choose(i); }); });
    }
  }

  // Valid from the first choose on, which creates the page.
  PresetPage& shownPage() { return *ui.tabs[chosen].page; }

  /// Asks the player first when the page in front has something unsaved.
  void leave(std::function<void()> next) {
    // The changes themselves are not touched here. They go when the page is next chosen, because
    // its onShow reads the preset again.
    if (!shownPage().checkChanged()) return next();
    YesNoDialog::showCancelButton(YesNoDialog::show(getLang("9401044"), whileAlive(std::move(next))));
  }

  // The new page is added before onShow is called, since a page may act on whether it is on the
  // stage. The button of the tab in front is disabled, so a tap on it can't load the page again
  // and drop its changes.
  void choose(std::size_t tab) {
    if (!ui.tabs[tab].page) {
      ui.tabs[tab].page = ui.tabs[tab].create(subject);
      ui.m_pageNode->addChild(ui.tabs[tab].page);
    }
    chosen = tab;
    for (std::size_t i = 0; i < std::size(ui.tabs); ++i) {
      ui.tabs[i].button->setEnabled(i != tab);
      if (ui.tabs[i].page) ui.tabs[i].page->setVisible(i == tab);
    }
    shownPage().onShow();
  }

  struct Ui : Layout {
    Ui() : Layout("QuickEquipmentDetailView.ccbi", {.viewType = 12, .groups = {500}}) {}
    OUTLET(Node, m_wallNode);
    OUTLET(Node, m_pageNode);
    OUTLET(Node, m_topNode);
    OUTLET(Label, m_titleLabel, m_topNode);
    Tab tabs[3] = {{*this, "1", "190008", createEquipmentPage},
                   {*this, "2", "160112", createTalentPage},
                   {*this, "3", "160297", createKnightPage}};
    OUTLET(ControlButton, m_resetBtn, "onResetClick");
    OUTLET(ControlButton, m_saveBtn, "onSaveClick");
    OUTLET(ControlButton, m_backBtn, "onBackClick");
  } ui;
  PresetPage::Subject subject;
  std::size_t chosen = 0;
};

const RegisterScreen<QuickEquipmentDetailView> screen{"game.QuickEquipment.QuickEquipmentDetailView"};

}  // namespace

}  // namespace kingdom
