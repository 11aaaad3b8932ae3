/*
 * Lists the pieces for one place, followed by ways to get more. NewHeroEquipPanel::refresh gathers
 * rows from what is really worn or, if the choice has a plan, from that plan, then marks those
 * above the wearer's level and hands all to the list. A HeroEquipCell shows one row and calls its
 * chosen function. Without a plan this goes through putOn, which may refuse or ask first; with one
 * the caller's function is called directly. The rows are copies of a moment, so a change of
 * equipment needs another refresh.
 */
#include "game/hero/NewUI/NewHeroEquipPanel.h"

#include <algorithm>
#include <tuple>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroEquipment.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "screen/ListView.h"
#include "screen/game.h"

namespace kingdom {

namespace {

constexpr double width = 640;

/// A line of the list: a piece of equipment or a way to more.
struct EquipRow {
  std::optional<Equipment> piece;
  std::string text;  ///< who wears the piece and what stands against it, or where the way leads
  bool isLevelReached = true;
  bool isPossible = true;
  bool isFirst = false;
  std::function<void()> chosen;
};

class HeroEquipCell : public TableViewCell {
 public:
  static Size sizeOf(const EquipRow& row) {
    if (!row.piece) return {width, 150};
    const std::size_t count = row.piece->attributes.size();
    // Leaves room for the attribute lines: 3 of them give 148 + 69 = 217. A piece without any gets
    // a fixed 240.
    return {width, count > 0 ? 148 + lineHeight * static_cast<double>(count) : 240};
  }

  void build() {
    lines = add(make<Node>());
    CustomUtility::LoadUi(ui, *this);
    ui.m_suitBtn->setVisible(false);
    ui.m_putOnBtn->setTitle(getLang("119002"));
    ui.m_getMoreBtn->setTitle(getLang("106228"));
    ui.m_putOnBtn.on([this] { choose(); });
    ui.m_getMoreBtn.on([this] { choose(); });
  }

  void refresh(const EquipRow& shown) {
    row = shown;
    // A cell can be given one row after another, so whatever the old row has left is removed or
    // set anew.
    lines->removeAllChildren();
    ui.m_equipNode->setVisible(row.piece.has_value());
    ui.m_getMoreNode->setVisible(!row.piece);
    ui.m_labelGetMore->setString(row.piece ? "" : row.text);
    double above = 0;
    // What showPiece returns lifts the layout above the attribute lines; a way to more has none,
    // and its layout stays at 0.
    if (row.piece) above = showPiece(*row.piece);
    ui.nodeccb->setPositionY(above);
    addSeparator(0);
    if (row.isFirst) addSeparator(sizeOf(row).height);
  }

 private:
  static constexpr double lineHeight = 23;

  void choose() {
    // Copied first, because the call may fill the list again and overwrite row while its function
    // still runs.
    const auto chosen = row.chosen;
    if (chosen) chosen();
  }

  double showPiece(const Equipment& piece) {
    showEquipmentIcon(*ui.m_picNode, piece, 100, false);
    ui.m_nameLabel->setString(piece.name);
    ui.m_lvLabel->setString(getLang("102203") + std::to_string(piece.level));
    ui.m_lvLabel->setColor(row.isLevelReached ? colors::green : colors::red);
    ui.m_descLabel->setString(row.text);
    ui.m_putOnBtn->setEnabled(row.isPossible);
    const auto attributes = lines->add(make<Node>());
    attributes->setPositionY(lineHeight);
    return writeAttributes(*attributes, piece.attributes, {.names = 30, .values = 400, .valueColor = colors::green});
  }

  void addSeparator(double y) { addRule(*lines, 600, {width / 2, y}); }

  struct Ui : Layout {
    Ui() : Layout("HeroEquipCell.ccbi") {}
    OUTLET(Node, m_equipNode);
    OUTLET(Node, m_getMoreNode);
    OUTLET(Node, m_picNode, m_equipNode);
    OUTLET(Label, m_nameLabel, m_equipNode);
    OUTLET(Label, m_lvLabel, m_equipNode);
    OUTLET(Label, m_descLabel, m_equipNode);
    OUTLET(Label, m_labelGetMore, m_getMoreNode);
    OUTLET(ControlButton, m_putOnBtn, m_equipNode, "onPutOnClick");
    OUTLET(ControlButton, m_getMoreBtn, m_getMoreNode, "onGetMoreClick");
    OUTLET(ControlButton, m_suitBtn, "onClickSuitBtn");
  } ui;
  Ref<Node> lines;
  EquipRow row;
};

bool isStationed(const std::string& heroId) {
  const HeroRef hero = HeroManager::getInstance().hero(heroId);
  return hero && hero->state == HeroState::Garrison;
}

/// Puts a piece on that somebody may wear, once the player agrees to take it away.
void putOn(const EquipChoice& choice, const Equipment& piece) {
  const bool isFixed = !isFunOpenByKey("general_station_equip");
  // While general_station_equip is closed, a hero in a garrison can neither get nor lose a piece.
  // The receiver is checked before the shortcut for unworn pieces, the wearer only after it, as an
  // unworn piece has none.
  if (isFixed && isStationed(choice.heroId)) return hint(getLang("169735"));
  if (!piece.isWorn) return choice.putOn(piece.uuid);
  if (isFixed && isStationed(piece.heroId)) return hint(getLang("169736"));
  YesNoDialog::showCancelButton(YesNoDialog::show(getLang("169703", wearerName(piece.heroId)),
                                                  [putOn = choice.putOn, uuid = piece.uuid] { putOn(uuid); }));
}

/// The forge shows what it makes, unless it is being built.
void openForge(const std::string& screen, Value extra) {
  const std::int64_t forge = host("FunBuildController").call("getMaxLvBuildByType", FUN_BUILD_FORGE).integer();
  if (forge == 0) return hint(getLang("106225"));
  const Value queue = host("QueueController").call("getMinTimeQidByType", int{TYPE_BUILDING}, std::to_string(forge));
  // QID_MAX stands for no building queue with this forge; another value means that work on it is
  // going on.
  if (queue.integer() != QID_MAX) {
    YesNoDialog::show(getLang("119975"));
    return;
  }
  openHostScreen(screen, std::move(extra));
}

std::vector<EquipRow> waysToMore(int place) {
  if (place == EquipPlace::DragonJade)
    return {{.text = getLang("111653"), .chosen = [] { openHostScreen("EquipLongjingView"); }}};
  return {{.text = getLang("119058", EquipPlace::nameOf(place)),
           .chosen =
               [place] {
                 openForge("EquipmentListView", {{"site", std::to_string(place)}});
               }},
          {.text = getLang("190017"), .chosen = [] { openForge("SuitListView", Value::dictionary()); }}};
}

std::int64_t levelOf(const std::string& wearer) {
  if (wearer == EquipChoice::lord) return playerRecord().getProperty("level").integer();
  const HeroRef hero = HeroManager::getInstance().hero(wearer);
  // A missing hero counts as level 0, so even a piece of level 1 is out of reach.
  return hero ? hero->level : 0;
}

/// What everybody really wears.
std::vector<EquipRow> ownedPieces(const EquipChoice& choice) {
  std::vector<EquipRow> rows;
  for (const auto& piece : equipmentFor(choice.place)) {
    if (piece.isUniversal || (piece.isWorn && piece.heroId == choice.heroId)) continue;
    rows.push_back({.piece = piece, .text = piece.isWorn ? wearerName(piece.heroId) : "", .chosen = [choice, piece] {
                      putOn(choice, piece);
                    }});
  }
  return rows;
}

/// What a plan says, the best first.
std::vector<EquipRow> plannedPieces(const EquipChoice& choice) {
  std::vector<EquipRow> rows;
  for (const auto& [uuid, wearer] : choice.plan()) {
    auto piece = getEquipment(uuid);
    if (!piece || wearer == choice.heroId) continue;
    // Worked out before the row is made, since that moves piece away. The lord still sees a piece
    // made for heroes, but cannot put it on.
    const bool isPossible = !piece->isForHero || choice.heroId != EquipChoice::lord;
    rows.push_back({.piece = std::move(piece),
                    .text = wearer.empty() ? "" : wearerName(wearer),
                    .isPossible = isPossible,
                    .chosen = [putOn = choice.putOn, uuid = uuid] { putOn(uuid); }});
  }
  // Compared in turn: a suit piece of level 10 comes before a plain one of level 40, and level
  // decides only between rows equal in the first two. Rows equal in all four keep the order of
  // their uuids, as the plan is a sorted map.
  std::ranges::stable_sort(rows, std::greater(), [](const EquipRow& row) {
    return std::tuple(row.piece->isSuit, row.piece->isSpecial, row.piece->level, row.piece->color);
  });
  return rows;
}

}  // namespace

std::string wearerName(const std::string& wearer) {
  // An empty id counts as the lord here, so plannedPieces, where it means nobody, does not ask for
  // its name.
  if (wearer.empty() || wearer == EquipChoice::lord) return getLang("169702");
  return getLang(CCCommonUtilsForLua::getPropById(wearer, "title"));
}

struct NewHeroEquipPanel::Rows : ListView<HeroEquipCell, EquipRow> {
  using ListView::ListView;
};

NewHeroEquipPanel::NewHeroEquipPanel(Size size, EquipChoice wanted) : choice(std::move(wanted)) {
  setContentSize(size);
  list = add(make<Rows>(size));
  refresh();
}

NewHeroEquipPanel::~NewHeroEquipPanel() = default;

Ref<NewHeroEquipPanel> NewHeroEquipPanel::create(Size size, EquipChoice choice) {
  // The lord can be the wearer only in a plan; without one, his id is looked up like that of a
  // hero.
  const bool isLord = choice.plan && choice.heroId == EquipChoice::lord;
  if (!isLord && !HeroManager::getInstance().hero(choice.heroId)) return nullptr;
  return make<NewHeroEquipPanel>(size, std::move(choice));
}

void NewHeroEquipPanel::refresh() {
  auto rows = choice.plan ? plannedPieces(choice) : ownedPieces(choice);
  const std::int64_t level = levelOf(choice.heroId);
  // Must run before the ways are added, as those have no piece to read a level from. For a hero of
  // level 20, a piece of level 25 gets a red level and a disabled button, and this text replaces
  // the wearer's name.
  for (auto& row : rows) {
    if (row.piece->level <= level) continue;
    row.isLevelReached = row.isPossible = false;
    row.text = getLang("169705");
  }
  for (auto& way : waysToMore(choice.place)) rows.push_back(std::move(way));
  // There is a first row even without pieces, since waysToMore gives at least one for each place.
  // It alone draws a line along its top edge as well.
  rows.front().isFirst = true;
  list->show(std::move(rows), Rows::Offset::Keep);
}

}  // namespace kingdom
