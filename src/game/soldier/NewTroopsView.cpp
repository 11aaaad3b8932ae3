/*
 * Builds one long scrolling list of the player's army: summary, troops at home, traps and marches.
 * build() sets up the scroll view and asks the server about the marches; each answer goes through
 * takeMarch() into `marches` and redraws the list. refreshView() throws the whole content away and
 * hangs it again from the top, with `depth` as the running position that the show and hang methods
 * share and move on. Two tap trackers lie over the list, one for the units and one for the guide's
 * areas, and their areas are registered anew with each redraw.
 */
#include <map>

#include "CommonLib/externPlus.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "game/Vazad6/Vazad6Manager.h"
#include "game/city/buildings.h"
#include "game/command/WorldMarchDetailUpdateCommand.h"
#include "game/soldier/SoldierMoreInfoView.h"
#include "game/soldier/TroopCells.h"
#include "game/soldier/TroopSummaries.h"
#include "game/soldier/troopListMetrics.h"
#include "game/soldier/troopOverview.h"
#include "game/utility/guide.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "game/world/marches.h"
#include "screen/OpenEvent.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/gameNodes.h"
#include "screen/screens.h"
#include "screen/scrollDown.h"

namespace kingdom {

namespace {

/// One of the player's marches, as the server tells of it.
struct MarchDetail {
  double total = 0;
  double start = 0;
  std::map<std::string, double> soldiers;  ///< by the ids of their armies
  bool isOpen = false;                     ///< its soldiers are listed
};

// isOpen is not read from the answer, so a march that has just been read starts folded up.
MarchDetail readMarch(const Value& told) {
  MarchDetail march{.total = told["totalTroops"].number(), .start = told["startStamp"].number()};
  for (const auto& army : told["soldiers"].items()) march.soldiers[army["armyId"].text()] = army["count"].number();
  return march;
}

constexpr const char* armyStep = "TrainField_1";
constexpr const char* unitStep = "TrainField_2";

/// Everything that the player has under arms: troops at home, traps and marches.
class NewTroopsView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("108724"));
    fitScreen();
    list = ui.m_listNode->add(make<ScrollView>(ui.m_listNode->getContentSize()));
    // The parts hang on this node instead of on the container, so refreshView() can empty and move
    // them together.
    column = list->getContainer()->add(make<Node>());
    unitTaps = add(make<TapTracker>(TapLimit{.distance = 10, .inside = true}));
    guideTaps = add(make<TapTracker>(liftInside()));
    refreshOn({MSG_TROOP_NUMS_REFRESH}, [this] { refreshView(); });
    if (host("WorldController").call("getCurrentMarchCount").integer() > 0) {
      // The answers come one by one, and each adds its march to the list. whileAlive drops those
      // that arrive after the screen is gone.
      for (const auto& uuid : ownMarches())
        make<WorldMarchDetailUpdateCommand>(uuid, whileAlive([this](const Value& told) { takeMarch(told); }))->send();
    }
    startGuide();
  }

  // A key of neither step, or a step whose area is not there, gives null and leaves the current
  // step alone. The unit area is missing while no troops are at home.
  Ref<Node> getGuideNode(const std::string& key) override {
    const auto area = key == armyStep ? armyArea : key == unitStep ? unitArea : nullptr;
    if (area) setGuideStep(key);
    return area;
  }

 protected:
  void onCleanup() override {
    for (const int group : ui.getOptions().groups) CCLoadSprite::doResourceByCommonIndex(group, false);
  }

 private:
  static void startGuide() {
    constexpr const char* lesson = "3220100";
    const bool isOn = isTestPlatformAndServer("Guide_TrainField");
    if (isOn) startLesson(lesson);
  }

  void fitScreen() {
    const double height = engine().getScreenSize().height;
    // What the screen has beyond the layout's own height. With a screen of 1136 and a layout of
    // 852 it is 284; the ground then starts at 852 and the list grows down by 284.
    const double extra = height - ui.nodeccb->getContentSize().height;
    const auto ground = make<BatchNode>();
    addChild(ground, -1);
    ground->setPositionY(height - extra);
    if (isTablet) ground->setScaleX(1536.0 / 640);
    addWrapSprite(ground, "technology_09.png", height, 0);
    growDown(*ui.m_listNode, extra);
  }

  void takeMarch(const Value& told) {
    // An answer without a uuid stores nothing but still redraws. A second answer for the same
    // march replaces the whole entry, so that march folds up again.
    if (const std::string uuid = told["uuid"].text(); !uuid.empty()) marches[uuid] = readMarch(told);
    refreshView();
  }

  /// While the guide points at something, taps are for that.
  void setGuideStep(const std::string& step) {
    guideStep = step;
    unitTaps->setTouchEnabled(step.empty());
  }

  // Lays an invisible area over what is hung next: it reaches from `depth` down by its height, but
  // does not move `depth` on. It has to be added before the part it covers.
  Ref<Node> addGuideArea(const std::string& step, Size size, double x = 0) {
    const auto area = make<Node>();
    area->setContentSize(size);
    place(area, x, depth + size.height);
    guideTaps->addArea(area, [this, step] {
      // The areas stay registered when no guide is running, so a tap counts only for the step that
      // is due.
      if (guideStep != step) return;
      setGuideStep("");
      finishGuideStep(step);
    });
    return area;
  }

  // The list, from the top down

  /// Keeps what the player sees in its place.
  void refreshView() {
    // Measured before the content goes, since the new list may have another height; scrollDown()
    // restores it at the end.
    const double fromTop = scrolledDown(*list);
    column->removeAllChildren();
    // The areas belong to nodes that have just been removed, so they go too, before new ones are
    // added.
    unitTaps->clearAreas();
    guideTaps->clearAreas();
    armyArea = unitArea = nullptr;
    depth = 0;
    if (FormationButtons::areThere()) hang(make<FormationButtons>(), metrics.formations);
    armyArea = addGuideArea(armyStep, metrics.armyGuide);
    hang(make<ArmySummary>(), metrics.army);
    showTroops();
    hang(make<TrapSummary>(), metrics.traps);
    showTraps();
    if (!marches.empty()) showMarches();

    const Size box = list->getViewSize();
    // At least as high as the view, so that a short list still begins at its top edge.
    const double height = std::max(depth, box.height);
    list->setScrollSize({box.width, height});
    // The column's origin is the top of the list and its parts have negative heights. In a list
    // 1500 high, a part placed 200 below the top ends up 1300 above the bottom.
    column->setPositionY(height);
    scrollDown(*list, fromTop);
  }

  /// So far below the top. The layouts of the parts hang below their place.
  void place(const Ref<Node>& node, double x, double below) {
    node->setPosition(x, -below);
    column->addChild(node);
  }

  void hang(const Ref<Node>& node, double height) {
    place(node, 0, depth);
    depth += height;
  }

  // Fills the rows from left to right and then moves `depth` below the last one. With 4 columns,
  // cell 5 lands in row 1, place 1.
  void hangGrid(const std::vector<Ref<Node>>& cells, const CellGrid& grid) {
    for (std::size_t i = 0; i < cells.size(); ++i) {
      const auto row = static_cast<double>(i / grid.columns);
      const auto place = static_cast<double>(i % grid.columns);
      // The local `place` hides the method of that name, hence `this->`.
      this->place(cells[i], place * grid.cell.width + grid.margin, depth + row * grid.cell.height);
    }
    depth += rows(cells.size(), grid) * grid.cell.height;
  }

  // Rounds up, so a row begun counts in full: 9 cells in 4 columns make (9 + 3) / 4 = 3 rows. No
  // cells make none.
  static double rows(std::size_t cells, const CellGrid& grid) {
    return static_cast<double>((cells + grid.columns - 1) / grid.columns);
  }

  // `bottom` is the lower edge measured from the top of the list, because the anchor is the
  // panel's lower left corner. A missing picture just leaves the panel out.
  void hangPanel(const char* picture, Size size, double x, double bottom) {
    const auto panel = createFrame(picture);
    if (!panel) return;
    panel->setAnchorPoint({0, 0});
    panel->setContentSize(size);
    place(panel, x, bottom);
  }

  void showGroups(const UnitGroups& groups, const std::vector<Army>& units, UnitCell::Kind kind, double between) {
    bool isFirst = true;
    for (const auto& ids : groups) {
      // True for the first group alone, so dividers and their gap stand between groups and not
      // above them.
      if (!std::exchange(isFirst, false)) {
        hangPanel("Army_flag_04.png", metrics.divider, 0, depth + metrics.dividerDrop);
        depth += between;
      }
      std::vector<Ref<Node>> cells;
      for (const auto& id : ids) {
        // The result of the search is used unchecked, so each id in `groups` must occur in
        // `units`. Both callers build the groups from the ids of the list they pass.
        const auto cell = make<UnitCell>(*std::ranges::find(units, id, &Army::id), kind);
        unitTaps->addArea(
            cell->touchArea(), [id] { openDetails(id); }, ui.m_listNode);
        cells.push_back(cell);
      }
      hangGrid(cells, metrics.units);
    }
  }

  static std::vector<std::string> idsOf(const std::vector<Army>& units) {
    std::vector<std::string> ids;
    for (const auto& unit : units) ids.push_back(unit.id);
    return ids;
  }

  void showTroops() {
    const bool hasNewArmy = Vazad6Manager::isFunOpenByKey("p6_arms");
    auto troops = armies();
    // Leaves out armies with nobody free at home, and the new arms as long as their feature is
    // closed.
    std::erase_if(troops, [&](const Army& army) {
      return army.free <= 0 || (!hasNewArmy && army.record.call("isNewArms").flag());
    });
    const auto groups = groupTroops(idsOf(troops), TroopPlace::Home);
    // Covers the first cell of the first group, so it is placed before showGroups() moves `depth`
    // on.
    if (!groups.empty()) unitArea = addGuideArea(unitStep, metrics.units.cell, metrics.units.margin);
    showGroups(groups, troops, UnitCell::Troop, metrics.betweenTroops);
    depth += groups.empty() ? metrics.withoutTroops : metrics.afterTroops;
  }

  void showTraps() {
    auto built = traps();
    std::erase_if(built, [](const Army& trap) { return trap.free <= 0; });
    showGroups(groupTraps(idsOf(built)), built, UnitCell::Trap, metrics.betweenTraps);
    if (built.empty()) depth += metrics.withoutTraps;
  }

  void showMarches() {
    double total = 0;
    // Start first, uuid second: the pairs sort by departure, and marches with the same start keep
    // a fixed order by uuid. The numbers in the titles follow this order.
    std::vector<std::pair<double, std::string>> byStart;
    for (const auto& [uuid, march] : marches) {
      total += march.total;
      byStart.emplace_back(march.start, uuid);
    }
    std::ranges::sort(byStart);

    depth += metrics.aroundMarches;
    // The total is left out of the heading while it is 0.
    const auto header = make<Label>(getLang("103656") + (total > 0 ? " " + CC_CMDITOA(total) : ""), isTablet ? 40 : 20);
    header->setAnchorPoint({0.5, 0.5});
    place(header, list->getViewSize().width / 2, depth);
    depth += metrics.aroundMarches;
    std::size_t number = 0;
    for (const auto& [start, uuid] : byStart) showMarch(++number, uuid);
    depth += metrics.end;
  }

  void showMarch(std::size_t number, const std::string& uuid) {
    const MarchDetail& march = marches[uuid];
    // Holds its own copy of the uuid, since the list it came from is gone by the time of a tap.
    // The state is kept in `marches`, so it outlasts the redraw that replaces this title.
    const auto toggle = [this, uuid = uuid] {
      marches[uuid].isOpen = !marches[uuid].isOpen;
      refreshView();
    };
    hang(make<MarchTitle>(number, march.total, march.isOpen, toggle), metrics.march);
    if (!march.isOpen) return;
    std::vector<std::string> ids;
    for (const auto& [id, count] : march.soldiers)
      if (count > 0) ids.push_back(id);
    std::vector<Ref<Node>> cells;
    for (const auto& group : groupTroops(ids, TroopPlace::March))
      for (const auto& id : group) cells.push_back(make<MarchCell>(id, march.soldiers.at(id)));
    // Worked out ahead of hangGrid(), because the panel is added first to lie behind the cells.
    // Its lower edge is level with the last row and the extra height sticks out at the top: with
    // 300 for the rows and 20 extra it reaches from 20 above `depth` to 300 below.
    const double height = rows(cells.size(), metrics.marching) * metrics.marching.cell.height;
    hangPanel("Commond7_5_4.png", {metrics.marchPanelWidth, height + metrics.marchPanelExtra}, metrics.marching.margin,
              depth + height);
    hangGrid(cells, metrics.marching);
    depth += metrics.afterMarch;
  }

  /// All units of the building that makes this one.
  static void openDetails(const std::string& id) {
    const auto army = findArmy(id);
    const std::string building = army ? army->record.call("getBuildId").text() : "";
    // Covers both an id without an army and an army without a building.
    if (building.empty()) return;
    // The wolf riders come from no building of their own.
    const std::string made = id == "107408" ? "10;107408" : CCCommonUtilsForLua::getPropById(building, "open_arms");
    if (made.empty()) return;
    std::vector<std::string> units;
    const Value ids = host("ArmyController").call("getInstance").call("getCreateSoldierIds", made, false);
    for (const auto& unit : ids.items()) units.push_back(unit.text());
    // The last argument turns swiping off for details opened from this list.
    openUnitDetails(army->record, highestBuilding(wholeNumber(building)), units, false);
  }

  struct Ui : Layout {
    Ui() : Layout("NewTroopsView_lua.ccbi", {.groups = {7, 200, 201, 202, 203, 204, 504}}) {}
    OUTLET(Node, m_listNode);
  } ui;
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  const TroopListMetrics& metrics = isTablet ? tabletTroopList : phoneTroopList;
  std::map<std::string, MarchDetail> marches;  ///< by their uuids
  Ref<ScrollView> list;
  Ref<Node> column;
  double depth = 0;  ///< how far down the list is filled
  Ref<TapTracker> unitTaps;
  Ref<TapTracker> guideTaps;
  Ref<Node> armyArea;
  Ref<Node> unitArea;
  std::string guideStep;  ///< that the player is to do here; "" for none
};

const RegisterScreen<NewTroopsView> screen{"game.soldier.NewTroopsView"};
// Takes its path from `screen`, which must stay above it: objects in one file are set up in the
// order they are written.
const OpenEvent opener{"onOpen_NewTroopsView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
