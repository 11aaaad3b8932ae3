// Two windows about a place of the neutral land where players gather: one for everybody, one for who gathers there.

#include "CommonLib/externPlus.h"
#include "engine/ScrollView.h"
#include "game/NeutralLand/NeutralLandManager.h"
#include "game/NeutralLand/neutralLoad.h"
#include "game/NeutralLand/resourcePoint.h"
#include "game/command/WorldDetailCommand.h"
#include "game/command/WorldMarchDetailUpdateCommand.h"
#include "game/utility/utilityFunc.h"
#include "game/world/TroopGrid.h"
#include "game/world/marches.h"
#include "screen/Ticker.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/names.h"
#include "screen/resources.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What both windows tell: the goods, how much they weigh, and how long it takes to gather them.
class ResourcePointView : public PopupView {
 public:
  // Loads the layout before anything else, since the rest writes into its outlets. Without a
  // resource point at the tile it stops early: the window is empty but can still be closed, and no
  // ticker runs.
  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    closeOnTouchOutside(ui.m_touchNode);
    const auto tile = findTile(index);
    const auto point = tile ? findResourcePoint(tile->data) : std::nullopt;
    if (!point) return;
    // Kept for writeTime(), which needs it at every tick, when the point itself is gone.
    seconds = point->seconds;
    ui.m_titleLabel->setString(getLang("149000", point->level, point->name));
    const TilePoint at = pointOf(index);
    ui.m_posLabel->setString(getLang("149001", at.x, at.y));
    showGoods(*point);
    showLoad(*point);
    add(make<Ticker>(1, [this] { showTime(); }));
  }

 protected:
  /// {"index"}, the tile.
  ResourcePointView(const Value& arguments, std::string layout, int loadSize)
      : index(arguments["index"].integer()), loadSize(loadSize), ui(std::move(layout)) {}

  // Called by the ticker. Each window finds out in its own way how long somebody has gathered, and
  // passes that to writeTime().
  virtual void showTime() = 0;

  // Writes the time that the whole place takes and, if `gathered` is given, a line with the time
  // spent so far. The anchor of 1 hangs the text from the middle of its node, so the second line
  // makes it grow downwards and the first one stays where it is.
  void writeTime(std::optional<double> gathered) {
    const auto time = [](double seconds) { return " <c 1b7e04ff>" + format_time(seconds); };
    std::string text = "<s 22><c ac0000ff>" + getLang("149006") + "<n><c 3d0000ff>" +
                       getLang("149002", time(seconds) + "<c 3d0000ff>");
    if (gathered) text += "<n>" + getLang("149003", time(*gathered));
    write(ui.m_descNode, text, 1);
  }

  const std::int64_t index;

 private:
  const int loadSize;  ///< of the line about the player's own load

  // Resources and items share the icon and the name but have a label each for the amount; the one
  // that isn't used is hidden. A point of another kind leaves all of these as the layout has them.
  void showGoods(const ResourcePoint& point) {
    const std::int64_t number = wholeNumber(point.goods);
    if (point.kind == ResourcePoint::Resource) {
      showIcon(*ui.m_picNode, {{resourceIcon(number), 100}});
      ui.m_itemLabel->setString(resourceName(number));
      ui.m_resLabel->setString(std::to_string(point.amount));
      ui.m_goodsLabel->setVisible(false);
    } else if (point.kind == ResourcePoint::Items) {
      showIcon(*ui.m_picNode, {{itemFrame(point.goods), 100}, {itemPicture(point.goods), 100}});
      ui.m_itemLabel->setString(nameById(point.goods));
      ui.m_goodsLabel->setString("X" + std::to_string(point.amount));
      ui.m_resLabel->setVisible(false);
    }
  }

  // Two lines: the load of the whole place, then what the player has gathered beside the most he
  // may, which neutralLoadCap() derives from his bonus. Both are written once and don't follow
  // later pushes while the window is open.
  void showLoad(const ResourcePoint& point) {
    const NeutralLand& land = NeutralLandManager::land();
    write(ui.m_loadNode, "<s 20><c 3d0000ff>" + getLang("149004", "<c fffbdbff>" + CC_CMDITOA(point.load)));
    const std::string most = CC_CMDITOA(neutralLoadCap(land.loadBonus));
    write(ui.m_myLoadNode, "<s " + std::to_string(loadSize) + "><c 3d0000ff>" +
                               getLang("149005", "<c fffbdbff>" + CC_CMDITOA(land.load), most));
  }

  /// In the stead of what the place told, around its middle or, with 1, below it.
  static void write(const Outlet<Node>& place, const std::string& text, double anchor = 0.5) {
    // The old text has to go first, because writeTime() comes here at every tick and the texts
    // would pile up.
    place->removeAllChildren();
    middleOf(place)->add(make<RichText>(text, 550))->setAnchorPoint({0.5, anchor});
  }

 protected:
  struct Ui : Layout {
    using Layout::Layout;
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_posLabel);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_itemLabel);
    OUTLET(Label, m_resLabel);
    OUTLET(Label, m_goodsLabel);
    OUTLET(Node, m_loadNode);
    OUTLET(Node, m_myLoadNode);
    OUTLET(Node, m_descNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_listNode);
  } ui;

 private:
  double seconds = 0;
};

/// For everybody: also for how long somebody has gathered there.
class NeutralResourcePopView : public ResourcePointView {
 public:
  explicit NeutralResourcePopView(const Value& arguments)
      : ResourcePointView(arguments, "NeutralResourcePopView.ccbi", 20) {}

 protected:
  // The march of somebody else isn't known here, so the server is asked when the gathering began.
  void onEnter() override {
    const auto tile = findTile(index);
    if (!tile) return;
    const auto command = make<WorldDetailCommand>(*tile);
    // The callback writes into this window, which may be closed before the answer comes;
    // whileAlive() ties it to the window's life.
    command->answered = whileAlive([this](const Value& detail) {
      // From milliseconds to seconds, the unit of getTimeStamp(). If the field is missing, `since`
      // stays empty.
      if (detail.has("occupybegintime")) since = detail["occupybegintime"].number() / 1000;
    });
    command->send();
  }

 private:
  void showTime() override {
    // Until the start is known, only the time for the whole place is shown. With a start at 1000
    // and the clock at 1090, the second line tells of 90 seconds.
    writeTime(since ? std::optional(static_cast<double>(getTimeStamp()) - *since) : std::nullopt);
  }

  std::optional<double> since;  ///< in seconds of the server's time
};
const RegisterScreen<NeutralResourcePopView> window{"game.NeutralLand.NeutralResourcePopView"};

/// For who gathers there: also the troops.
class NeutralResourceDetailView : public ResourcePointView {
 public:
  explicit NeutralResourceDetailView(const Value& arguments)
      : ResourcePointView(arguments, "NeutralResourceDetailView.ccbi", 22) {}

  // The pictures come before the layout and the troops that use them. The scroll view comes after
  // the base's build(), which loads the node that it is put in; it is made even if that stops
  // early, so showTroops() can rely on it.
  void build() override {
    for (const char* pictures : {"newHero", "dragonCave"}) loadPack(pictures);
    ResourcePointView::build();
    troops = ui.m_listNode->add(make<ScrollView>(ui.m_listNode->getContentSize()));
  }

 protected:
  void onEnter() override {
    const std::string march = ownMarchAt(index);
    // Without a march of the player at the tile there is nothing to ask, and the list stays empty.
    if (march.empty()) return;
    make<WorldMarchDetailUpdateCommand>(march, whileAlive([this](const Value& told) { showTroops(told); }))->send();
  }

 private:
  // Looks the march up anew at each tick, because it can leave while the window is open. Then
  // nothing is written and the last text stays.
  void showTime() override {
    const std::string uuid = ownMarchAt(index);
    const Value march = uuid.empty() ? Value() : host("WorldController").call("getWorldMarchInfoByUuid", uuid);
    if (!march) return;
    // "digStartTime" is in milliseconds, too.
    writeTime(static_cast<double>(getTimeStamp()) - march.getProperty("digStartTime").number() / 1000);
  }

  static Ref<Node> createUnit(const TroopUnit& unit) {
    Value entry = luaToDict(unit.record);
    // The host's cell tells the kinds apart by this field, which is added to the unit's own
    // record.
    entry.set("type", unit.kind == TroopUnit::Dragon ? "dragon"
                      : unit.kind == TroopUnit::Hero ? "newGeneral"
                                                     : "soldier");
    return host("ResourceTroopInfo").call("create", entry).object<Node>();
  }

  // Can run again with newer data: the old grid is removed first. The order matters, as the scroll
  // size needs the height of the finished grid, and the offset is worked out from the scroll size.
  void showTroops(const Value& march) {
    const auto& place = troops->getContainer();
    place->removeAllChildren();
    const auto grid = place->add(make<TroopGrid>(readUnits(march), Size{250, 150}, createUnit));
    grid->setPositionX(25);
    troops->setScrollSize({troops->getViewSize().width, grid->getContentSize().height});
    troops->setContentOffset(troops->minContainerOffset());
  }

  Ref<ScrollView> troops;
};
const RegisterScreen<NeutralResourceDetailView> ownWindow{"game.NeutralLand.NeutralResourceDetailView"};

}  // namespace

}  // namespace kingdom
