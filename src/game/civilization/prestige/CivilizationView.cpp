/*
 * Shows the player's own civilization in the first row and his prestige in the others below it.
 * Entering the screen asks the server for the standings; each report is merged into standings,
 * from which the rows are rebuilt. The buttons to the shop, donations and details stay disabled
 * until the first report. The guide shares these buttons: while guideKey is set, a tap on one
 * finishes the guide step instead of opening a screen.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/civilization/CivilizationController.h"
#include "game/civilization/prestige/CivilizationCell.h"
#include "game/utility/guide.h"
#include "screen/ListView.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The player's own civilization and the prestige in the others, with the ways to donations and to the shop.
class CivilizationView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(MainBar::Plain);
    loadPictures();
    list = ui.m_listTableView->add(make<Civilizations>(ui.m_listTableView->getContentSize()));
    list->setBounceable(false);
    // They are enabled by show, once the server has reported the standings.
    for (const auto& button : buttons()) button->setEnabled(false);
    ui.m_shopButton.on([this] { open("game.civilization.prestige.CivilizationShopView"); });
    ui.m_donateButton.on([this] { open("game.civilization.prestige.CivilizationDonateView", true); });
    ui.m_detailButton.on([this] { open("game.civilization.prestige.CivilizationDetailView", true); });
    ui.m_helpButton.on([] { LuaController::showFAQ("45269"); });
    observe(CivilizationController::infoNews, [this](const Value& report) { show(report); });
    registerTouchFuncs();
  }

  Ref<Node> getGuideNode(const std::string& key) override {
    if (key == "Civilization_guide4") {
      // Being asked for this node means that the guide now waits here. The key is kept until a
      // button uses it up in open.
      guideKey = key;
      return CCCommonUtilsForLua::isIosAndroidPad() ? ui.m_guideNode44 : ui.m_guideNode4;
    }
    // Other keys concern the player's own civilization, which show puts at index 0. Before the
    // first report there may be no such cell; the cast then gives null and so does this method.
    const auto own = std::dynamic_pointer_cast<CivilizationCell>(list->cellAtIndex(0));
    return own ? own->getGuideNode(key) : nullptr;
  }

  // The touch must be claimed here, or cocos2d would not deliver its end to onTouchEnded.
  bool onTouchBegan(Point) override { return true; }
  void onTouchEnded(Point point) override {
    if (!guideKey.empty() && ui.m_guideNode44->containsWorldPoint(point)) finishGuideStep(guideKey);
  }

 protected:
  /// Donations and purchases in the screens that it leads to change what it shows.
  void onEnter() override { CivilizationController::getPrestigeDonateInfo(); }

 private:
  using Civilizations = ListView<CivilizationCell, CivilizationCell::Row>;

  static void loadPictures() {
    // Loaded while the screen is built, before a report fills the list with cells.
    for (const int group : {105, 520}) CCLoadSprite::doResourceByCommonIndex(group, true);
    for (const char* pack : {"dragonCave", "science"}) loadPack(pack);
  }

  std::array<Ref<ControlButton>, 3> buttons() const { return {ui.m_shopButton, ui.m_donateButton, ui.m_detailButton}; }

  /// A step that the guide waits for comes first.
  void open(const char* panel, const Value& needLayout = {}) {
    // Takes the key and clears it in one step. The first tap finishes the guide step and returns,
    // and the next tap opens the panel.
    const std::string step = std::exchange(guideKey, "");
    if (!step.empty()) return finishGuideStep(step);
    if (const auto view = createScreen(panel)) PopupViewController::addPopupInView(view, needLayout);
  }

  /// The server may tell of one civilization only.
  void show(const Value& report) {
    for (const auto& record : report["prestiges"].items()) {
      // If types 1 and 2 are known with 100 and 50 and the report holds only type 2 with 70, type
      // 1 keeps its 100 and type 2 becomes 70 in its old place. A type not seen before goes to the
      // end.
      const CivilizationStanding told{record["civilization_type"].integer(), record["civilization_prestige"].integer()};
      const auto known = std::ranges::find(standings, told.type, &CivilizationStanding::type);
      if (known == standings.end()) {
        standings.push_back(told);
      } else {
        *known = told;
      }
    }
    // Starts with one empty row, which stands for the player's own civilization. His own type is
    // filtered out below, as it would otherwise appear twice.
    std::vector<CivilizationCell::Row> rows{std::nullopt};
    std::ranges::copy_if(standings, std::back_inserter(rows), [](const CivilizationStanding& standing) {
      return standing.type != CivilizationController::getCivilizationType();
    });
    // The report may come while the player is scrolling, so the list keeps its position.
    list->show(std::move(rows), Civilizations::Offset::Keep);
    for (const auto& button : buttons()) button->setEnabled(true);
    startLesson("3504000");
  }

  struct Ui : Layout {
    Ui() : Layout("CivilizationView.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    void loaded() override {
      m_titleTxt->setString(getLang("190405"));
      CCCommonUtilsForLua::setButtonTitle(m_shopButton, getLang("190368"));
      CCCommonUtilsForLua::setButtonTitle(m_donateButton, getLang("190369"));
      CCCommonUtilsForLua::setButtonTitle(m_detailButton, getLang("190366"));
    }
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_listTableView);
    OUTLET(ControlButton, m_shopButton, "onShopButtonClick");
    OUTLET(ControlButton, m_donateButton, "onDonateButtonClick");
    OUTLET(ControlButton, m_detailButton, "onDetailButtonClick");
    OUTLET(ControlButton, m_helpButton, "onHelpButtonClick");
    OUTLET(Node, m_guideNode4);
    OUTLET(Node, m_guideNode44);
  } ui;
  Ref<Civilizations> list;
  std::vector<CivilizationStanding> standings;  ///< in all civilizations, in the server's order
  std::string guideKey;                         ///< "" while the guide waits for nothing here
};
// The name under which the screen can be created; open uses names of the same form for the screens
// it leads to.
const RegisterScreen<CivilizationView> screen{"game.civilization.prestige.CivilizationView"};

}  // namespace

}  // namespace kingdom
