/*
 * Fills a panel with a row for each resource of the city and what it brings an hour. The host
 * event open_MainCityView opens it with the main city's key, which serves for the title and goes
 * on to the rows. A row redraws itself when the city's resources change, and a tap on it leads to
 * the details of its resource unless it is locked.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "game/city/buildings.h"
#include "game/city/resourceIncome.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/resources.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

std::string perHour(double amount) { return CC_CMDITOA(amount) + "/h"; }

/// A resource with what it brings an hour, and of food what the army eats.
class ResInfoCell : public Node {
 public:
  ResInfoCell(const CityResource& shown, std::int64_t building, const Ref<Node>& list)
      : resource(shown), building(building) {
    CustomUtility::LoadUi(ui, *this);
    const std::string name = resourceName(resource.type);
    showIcon(*ui.m_iconNode, {{resourceIcon(resource.type), 80}});
    ui.m_incomeTitle->setString(getLang("102134", name));
    ui.m_lockName->setString(name);
    ui.m_upkeepTitle->setString(getLang("102125"));
    ui.m_upkeepNode->setVisible(resource.type == WorldResourceType::Food);
    ui.m_moreBtn.on([this] { openDetails(); });
    // Behind the button
    const auto taps = add(make<TapTracker>(TapLimit{.distance = 20, .way = TapLimit::UpAndDown, .below = true}), -1);
    taps->addArea(
        ui.m_mianNode, [this] { openDetails(); }, list);
    refreshOn(*this, {MSG_CITY_RESOURCES_UPDATE},
              [this] { refresh(); });  // the details, which cover the row, change it
  }

 private:
  // A city level still missing swaps the income for the lock, and the early return leaves the
  // income unasked. With 3 missing the row shows text 102299 with 3, with 0 the income.
  void refresh() {
    const std::int64_t missing = missingCityLevel(resource);
    ui.m_lockNode->setVisible(missing > 0);
    ui.m_incomeNode->setVisible(missing == 0);
    if (missing > 0) return ui.m_lockText->setString(getLang("102299", missing));
    ui.m_incomeValue->setString(perHour(incomeOf(resource)));
    // Asked for in any unlocked row, though the constructor lets it be seen for food alone. It
    // counts as a loss: 1200 eaten goes to perHour() as -1200.
    const double eaten = host("ArmyController").call("getInstance").call("getTotalUpKeep").number();
    ui.m_upkeepValue->setString(perHour(-eaten));
  }

  void openDetails() {
    // refresh() keeps the row's state in this node, so a locked row ignores both the button and
    // the tap.
    if (ui.m_lockNode->isVisible()) return;
    openHostScreen("MainCityMoreView",
                   {{"m_buildId", std::to_string(building)}, {"m_type", std::to_string(resource.type)}});
  }

  struct Ui : Layout {
    Ui() : Layout("ResInfoCell_Lua.ccbi") {}
    OUTLET(Node, m_mianNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Node, m_incomeNode);
    OUTLET(Label, m_incomeTitle, m_incomeNode);
    OUTLET(Label, m_incomeValue, m_incomeNode);
    OUTLET(Node, m_upkeepNode);
    OUTLET(Label, m_upkeepTitle, m_upkeepNode);
    OUTLET(Label, m_upkeepValue, m_upkeepNode);
    OUTLET(Node, m_lockNode);
    OUTLET(Label, m_lockName, m_lockNode);
    OUTLET(Label, m_lockText, m_lockNode);
    OUTLET(ControlButton, m_moreBtn, "onClickMoreBtn");
  } ui;
  CityResource resource;
  std::int64_t building;
};

/// What the main city brings in.
class MainCityView : public PopupView {
 public:
  explicit MainCityView(const Value& arguments) : key(arguments["buildingId"].integer()) {}

  void build() override {
    if (key == 0) return giveUp();
    load(ui);
    beginPanel();
    fillBackground(ui.m_bgNode, {0.5, 1});
    growDown(*ui.m_infoList);
    placeRows();
    refreshOn({"msg_update_create_building"}, [this] {
      if (const auto building = findBuilding(key)) setTitleName(titleOf(*building));
    });
  }

 private:
  // Stars replace the level once the building has some, the feature is open and its type can gain
  // them. With 3 stars the name is followed by text 160001 and 3, with none at level 12 by text
  // 102272 with 12.
  static std::string titleOf(const Building& building) {
    const bool hasStars = building.stars > 0 && areStarsOpen() && canGainStars(building.type);
    return building.name + " " +
           (hasStars ? getLang("160001") + " " + std::to_string(building.stars) : getLang("102272", building.level));
  }

  // Rows are stacked upwards, so the first resource stands lowest. Four of them sit at 0, 145, 290
  // and 435, and y ends at 580, the height of the content.
  void placeRows() {
    constexpr double rowHeight = 145;
    const Size box = ui.m_infoList->getContentSize();
    const auto list = ui.m_infoList->add(make<ScrollView>(box));
    double y = 0;
    for (const auto& resource : cityResources()) {
      list->getContainer()->add(make<ResInfoCell>(resource, key, ui.m_infoList))->setPositionY(y);
      y += rowHeight;
    }
    list->setScrollSize({box.width, y});
    // Starts at the top: in a box 500 high, content of 580 gets the offset -80.
    list->setContentOffset(list->minContainerOffset());
    list->setTouchEnabled(y > box.height);
  }

  struct Ui : Layout {
    Ui() : Layout("MainCityView02_Lua.ccbi") {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_infoList);
  } ui;
  std::int64_t key;
};

const RegisterScreen<MainCityView> screen{"game.city.MainCityView"};
// Reads the path of screen, so it must stay below it: objects of one source file are initialised
// from top to bottom.
const HostEvent opener{"open_MainCityView", [](Value&, const std::string&) {
                         openPanel(screen.path, {{"buildingId", FUN_BUILD_MAIN_CITY_ID}});
                       }};

}  // namespace

}  // namespace kingdom
