/*
 * Shows the player's resources as a row of tabs and, below it, the items that add to the chosen
 * one. What is shown follows from resType: a tab sets it, and showResource then renews packs,
 * items and amounts. The order in build matters, since placeTabs may change what the first tab
 * stands for and showPacks resizes the list that placeList makes. Later messages from the game
 * renew the amounts, and the tool message also the items, without losing the place in the list.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/CommonPopup/UseResToolCell.h"
#include "game/CommonPopup/resToolRules.h"
#include "game/LiBao/LuaGoldExchangeAdView.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/TabBar.h"
#include "screen/game.h"
#include "screen/resources.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A resource with the button that chooses it.
struct ResourceTab {
  // The name yields all three bindings: "Wood" gives m_btnWood, onClickWoodBtn and m_numWood.
  ResourceTab(Layout& ui, int resType, const std::string& name)
      : resType(resType), button(ui, "m_btn" + name, "onClick" + name + "Btn"), amount(ui, "m_num" + name) {}

  // Not constant, because showSingleTab gives the first tab another resource.
  int resType;
  Outlet<ControlButton> button;
  Outlet<Label> amount;
};

/// Tops up a resource: lists the items that give it, to use and to buy.
class UseResToolView : public PopupView {
 public:
  explicit UseResToolView(const Value& arguments) : resType(static_cast<int>(arguments["resType"].integer())) {}

  void build() override {
    load(ui);
    beginPanel(MainBar::Resources);
    // It opens as a panel and as a window, and fills the screen either way.
    setContentSize(engine().getScreenSize());
    ui.nodeccb->setPositionY(getExtendHeight());
    fillBackground(refTo(*this));
    ui.m_titleLabel->setString(getLang("104904"));
    ui.m_bindTitleLabel->setString(getLang("139511"));
    ui.m_tipBtn.on([] { showHelp("45219"); });
    placeTabs();
    placeList();
    showPacks();
    refreshOn({MSG_CITY_RESOURCES_UPDATE, MSG_REFREASH_TOOL_DATA}, [this] { showAmounts(); });
    refreshOn({MSG_REFREASH_TOOL_DATA}, [this] { showItems(Rows::Offset::Keep); });
  }

 private:
  using Rows = ListView<UseResToolCell, ResTool>;

  /// The resources that belong together share the row of tabs.
  void placeTabs() {
    const Value buildings = host("FunBuildController").call("getInstance");
    const auto shown = resourceTabs(resType,
                                    {.city = cityLevel(),
                                     .iron = buildings.getProperty("building_base_k3").integer(),
                                     .stone = buildings.getProperty("building_base_k4").integer()},
                                    isFunOpenByKey("alliance_building_resource25"));
    // Has to come before the loop, which looks for each tab's resType among those shown and would
    // otherwise hide the first tab.
    if (shown.size() == 1) showSingleTab();
    const Size row = ui.m_tabNode->getContentSize();
    const double width = row.width / static_cast<double>(shown.size());
    for (auto& tab : ui.tabs) {
      const auto place = std::find(shown.begin(), shown.end(), tab.resType);
      tab.button->setVisible(place != shown.end());
      tab.amount->setVisible(place != shown.end());
      // In a row 600 wide, 4 tabs get 150 each, and the third has its middle at 150 * 2.5 = 375
      // from the position of m_tabNode. A tab that is not shown lands past the end of the row,
      // where it stays invisible.
      const double middle = ui.m_tabNode->getPositionX() + width * (static_cast<double>(place - shown.begin()) + 0.5);
      tab.button->setContentSize({width, tab.button->getContentSize().height});
      tab.button->setPositionX(middle);
      tab.amount->setPositionX(middle);
      // Hidden tabs are added too, so that an index in the bar is also the index in ui.tabs, on
      // which choose and changed rely.
      tabs.add(tab.button);
    }
    for (int i = 0; i < std::ssize(ui.tabs); ++i) {
      if (ui.tabs[i].resType == resType) tabs.choose(i);
    }
    // Set after the first choice, so that this choice cannot reach showResource while there is no
    // list yet.
    tabs.changed = [this](int index) {
      resType = ui.tabs[index].resType;
      showResource();
    };
  }

  /// Silver and stamina stand alone, in the place of the first tab.
  void showSingleTab() {
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    const bool isStamina = resType == WorldResourceType::Stamina;
    // Once the first tab stands for this resource, the visibility, the choice and the amount need
    // no special case.
    ui.tabs[0].resType = resType;
    changePicture(*ui.m_firstIcon, isStamina ? "Ui_tili.png" : resourceIcon(resType));
    ui.m_firstIcon->setScale(isStamina ? (isTablet ? 1.35 : 0.65) : (isTablet ? 1 : 0.5));
  }

  void placeList() {
    const bool hasBoundRow = boundResource(resType) && sharedData().getProperty("fun_bindRes_switch").flag();
    ui.m_bindNode->setVisible(hasBoundRow);
    // Without the bound row, the title and the list move up by its height to close the gap. Where
    // the layout has no such node, nothing moves.
    const double up = hasBoundRow || !ui.m_bindNode ? 0 : ui.m_bindNode->getContentSize().height;
    ui.m_titleLabel->setPositionY(ui.m_titleLabel->getPositionY() + up);
    ui.m_infoList->setPositionY(ui.m_infoList->getPositionY() + up);
    growDown(*ui.m_infoList);
    // Made last, as it takes its size from the node that has just grown.
    list = ui.m_infoList->add(make<Rows>(ui.m_infoList->getContentSize(), UseResToolCell::size()));
  }

  void showResource() {
    // The packs decide how high the list's view is, so they come before the items are laid out
    // from the start.
    showPacks();
    showItems(Rows::Offset::Start);
    showAmounts();
  }

  void showAmounts() {
    for (auto& tab : ui.tabs) tab.amount->setString(resourceText(tab.resType));
    const auto bound = boundResource(resType);
    if (!bound) return;
    // The icons go by position: the first four tabs must be the same resources in the same order
    // as boundIcons.
    for (int i = 0; i < std::ssize(ui.boundIcons); ++i) ui.boundIcons[i]->setVisible(ui.tabs[i].resType == resType);
    ui.m_bindLabel->setString(CC_ITOA_K(static_cast<double>(*bound)));
  }

  void showItems(Rows::Offset offset) {
    constexpr const char* resourceItems = "3";
    const Value ids = host("ToolController").call("getInstance").getProperty("m_typeTools")[resourceItems];
    std::vector<ResTool> items;
    for (const auto& id : ids.items()) {
      const auto info = getToolInfo(id.text());
      // Ids that the game has no information on are left out, as are items for other resources or
      // unfit for the city's level. The rest get no functions of their own, so the row uses and
      // buys them in the game's way.
      if (info && isResToolShown(*info, resType, cityLevel())) items.push_back({id.text(), *info});
    }
    ui.m_msgLabel->setString(items.empty() ? getLang("164121") : "");
    list->show(std::move(items), offset);
  }

  /// Gift packs with the resource stand above the list, which is shorter for it.
  void showPacks() {
    // Emptied as well as removed, since the check below takes a set pointer to mean that there are
    // packs for the present resource.
    if (packs) std::exchange(packs, nullptr)->removeFromParent();
    // Measured from the node and not from the list's present view, or each change of tab would
    // take off more. On a phone, a height of 800 becomes 685 with packs and is 800 again without
    // them.
    Size window = ui.m_infoList->getContentSize();
    const int showType = packsWithResource(resType);
    if (isFunOpenByKey("split_window") &&
        host("LiBaoController").call("hasItemByShowType", std::to_string(showType)).flag()) {
      packs = make<LuaGoldExchangeAdView>(std::to_string(showType), true);
    }
    if (packs) {
      const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
      window.height -= isTablet ? 276 : 115;
      packs->setScale(isTablet ? 2.4 : 1);
      packs->setPosition(window.width / 2, window.height);
      ui.m_infoList->addChild(packs, 1);
    }
    // Needed without packs too, to give the list back the height that earlier ones took.
    list->setViewSize(window);
  }

  struct Ui : Layout {
    Ui() : Layout("UseResToolView_lua.ccbi") {}
    OUTLET(Node, m_tabNode);
    // The order carries meaning: the first entry also serves a resource that stands alone, and the
    // first four match boundIcons.
    ResourceTab tabs[9] = {
        {*this, WorldResourceType::Wood, "Wood"},      {*this, WorldResourceType::Food, "Food"},
        {*this, WorldResourceType::Iron, "Iron"},      {*this, WorldResourceType::Stone, "Stone"},
        {*this, WorldResourceType::Sandstone, "Sand"}, {*this, WorldResourceType::Carbite, "Carbite"},
        {*this, WorldResourceType::Marble, "Marble"},  {*this, WorldResourceType::Granite, "Granite"},
        {*this, WorldResourceType::Limestone, "Lime"},
    };
    OUTLET(Sprite, m_firstIcon);
    OUTLET(Node, m_bindNode);
    OUTLET(Label, m_bindTitleLabel, m_bindNode);
    Outlet<Sprite> boundIcons[4] = {{*this, "m_bindWood", m_bindNode},
                                    {*this, "m_bindFood", m_bindNode},
                                    {*this, "m_bindIron", m_bindNode},
                                    {*this, "m_bindStone", m_bindNode}};
    OUTLET(Label, m_bindLabel, m_bindNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_msgLabel);
    OUTLET(Node, m_infoList);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  int resType;
  TabBar tabs;
  Ref<Rows> list;
  Ref<Node> packs;
};

const RegisterScreen<UseResToolView> screen{"game.CommonPopup.UseResToolView"};
// Stays below screen, whose path it reads while both are being initialized.
const OpenEvent opener{"open_UseResToolView", screen.path, OpenEvent::Panel, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
