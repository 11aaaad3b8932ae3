/*
 * Plans talents for a preset by spending points in the trees of three groups, one tree in front at
 * a time. The page works on its own talents, filled in onShow and handed over in saveData. The
 * points left are not stored but worked out from the total and the levels in talents, so a change
 * there has to be followed by showPoints and a new drawing of the tree. The groups must be read
 * before the tabs are built, since these take their names from them.
 */
#include <algorithm>
#include <limits>
#include <numeric>

#include "CommonLib/externPlus.h"
#include "game/QuickEquipment/PresetPage.h"
#include "game/QuickEquipment/QuickEquipmentController.h"
#include "game/hero/HeroManager.h"
#include "game/hero/HeroTalentPopUpView.h"
#include "game/skill/Lord.h"
#include "game/talents/TalentTabs.h"
#include "game/talents/TalentTree.h"
#include "screen/PopupView.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/particles.h"
#include "screen/tintedTile.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

/// The points that somebody has for talents, spent or not.
std::int64_t allPoints(const PresetPage::Subject& subject) {
  if (subject.isLord()) {
    constexpr std::int64_t levelRows = 100100;
    const Value player = playerRecord();
    // At level 30 this is row 100130. A lord's total is what that row gives plus his skillPoint.
    const std::int64_t row = levelRows + player.getProperty("level").integer();
    return wholeNumber(getPropById(row, "endowment")) + player.getProperty("skillPoint").integer();
  }
  const HeroRef hero = HeroManager::getInstance().hero(subject.wearer);
  // For an unknown hero there is nothing to spend, and raise then refuses every talent.
  if (!hero) return 0;
  // The sum starts at talentPoints and adds the level of each learned talent: 4 points and talents
  // at levels 3 and 2 give 9. What the hero has already learned can so be spent differently in a
  // preset.
  return std::accumulate(hero->talents.begin(), hero->talents.end(), hero->talentPoints,
                         [](std::int64_t sum, const auto& talent) { return sum + talent.second; });
}

/// The talents that somebody has in a preset. He learns them when the preset is worn.
class QuickEquipmentDetailTalentView : public PresetPage {
 public:
  explicit QuickEquipmentDetailTalentView(const Subject& edited) : PresetPage(edited) {
    load(ui);
    add(make<ColorLayer>(colors::black, 255, subject.size), -1);
    for (Node* area : {ui.m_container.get().get(), ui.m_aniContainer.get().get()}) reachDown(ui, *area);
    tree = ui.m_container->add(make<TalentTree>(ui.m_container->getContentSize(), heroTalentTree, ui.m_aniContainer));
    tree->tapped = [this](const std::string& id) { openTalent(id); };
    readGroups();
    std::array<std::string, 3> titles;
    std::ranges::transform(groups, titles.begin(), [](auto& group) { return getLang(getPropById(group, "name")); });
    tabs.build(titles);
    tabs.choose(0);
    // Set after the first choice, so that openTree can't run before onShow has filled talents and
    // points.
    tabs.changed = [this] { openTree(); };
  }

  void onShow() override {
    talents = QuickEquipmentController::getInstance()
                  .getEntry(subject.preset, subject.wearer)
                  .talents.value_or(PresetTalents());
    points = allPoints(subject);
    showPoints();
    // With the first tab already in front the tree is opened directly. From another tab the choice
    // is left to bring openTree about through changed.
    tabs.getChosen() == 0 ? openTree() : tabs.choose(0);
    setChanged(false);
  }
  void saveData() override {
    if (!checkChanged()) return;
    setChanged(false);
    QuickEquipmentController::getInstance().saveTalents(subject.preset, subject.wearer, talents, whenRefused());
  }
  /// All trees, not only the one in front.
  void reset() override {
    talents.clear();
    showPoints();
    openTree();
    setChanged(true);
  }

 private:
  void readGroups() {
    if (subject.isLord()) return void(std::ranges::copy(Lord::lines, groups.begin()));
    const auto named = listOf(getPropById(subject.wearer, "general_ab"));
    // A fourth name would be dropped, and with two names the third group stays empty.
    std::copy_n(named.begin(), std::min(named.size(), groups.size()), groups.begin());
  }

  const std::string& group() const { return groups[static_cast<std::size_t>(tabs.getChosen())]; }
  // Not const, because the index operator adds an empty entry for a group in which nothing has
  // been learned yet.
  Talents shownTalents() { return talentTree(group(), talents[group()], std::numeric_limits<std::int64_t>::max()); }

  // Points

  std::int64_t spentIn(const std::string& group) const {
    // Looks the group up with find, so that counting adds no entries and the method can stay
    // const.
    const auto levels = talents.find(group);
    if (levels == talents.end()) return 0;
    return std::accumulate(levels->second.begin(), levels->second.end(), std::int64_t{0},
                           [](std::int64_t sum, const auto& talent) { return sum + talent.second; });
  }

  // With 20 points and 5, 3 and 0 spent, 12 are left. The result falls below 0 when a preset holds
  // more levels than there are points now, which is why raise tests for <= 0.
  std::int64_t pointsLeft() const {
    std::int64_t left = points;
    for (const auto& group : groups) left -= spentIn(group);
    return left;
  }

  void showPoints() {
    TalentTabs::Points spent;
    std::ranges::transform(groups, spent.begin(), [this](auto& group) { return spentIn(group); });
    tabs.showPoints(spent);
    ui.m_expTxt->setString(getLang("105031") + ":" + std::to_string(pointsLeft()));
  }

  // The tree

  void openTree() {
    ui.m_parNode->removeAllChildren();
    addParticles(*ui.m_parNode, std::string("particle/") + tabs.sparks(), 1, 3);
    ui.node_repeatBg->removeAllChildren();
    const auto strip = ui.node_repeatBg->add(createTintedStrip(tabs.hue(), subject.size.height));
    strip->setPositionY(-strip->getContentSize().height);
    ui.m_tipsTxt->setString(getLang(getPropById(group(), "description")));
    tree->show(shownTalents(), tabs.getChosen());
    tree->scrollToTop();
  }

  void openTalent(const std::string& id) {
    // The window can ask again after each raise and gets the new level and the points left. It may
    // outlive the page, so this is used just while the weak reference can be locked. Without the
    // page the list is empty and the answer is nullopt.
    const auto look = [this, page = weakTo(*this), id]() -> std::optional<ShownTalent> {
      const auto there = page.lock();
      const auto all = there ? shownTalents() : Talents();
      const auto talent = std::ranges::find(all, id, &Talent::id);
      if (talent == all.end()) return std::nullopt;
      return ShownTalent{*talent, pointsLeft(), true};
    };
    openTalentWindow(id, look, whileAlive(*this, [this, id] { raise(id); }));
  }

  void raise(const std::string& id) {
    const auto all = shownTalents();
    const auto talent = std::ranges::find(all, id, &Talent::id);
    // The conditions are tested on freshly built talents, not on what the window last showed. With
    // one point left the first call goes through and the next one does nothing.
    if (talent == all.end() || !talent->isOpen || talent->isFull() || pointsLeft() <= 0) return;
    // A missing group or talent is created at 0, so the first raise gives level 1. The level must
    // be up before the points and the tree are shown, since both are read from talents.
    ++talents[group()][id];
    showPoints();
    tree->show(shownTalents(), tabs.getChosen(), id);
    setChanged(true);
  }

  struct Ui : TalentUi {
    Ui() : TalentUi("QuickEquipmentDetailTalentView.ccbi", {.groups = {7}}) {}
    OUTLET(Label, m_tipsTxt);
    OUTLET(Node, node_repeatBg);
  } ui;
  std::array<std::string, 3> groups;  ///< one for each tab
  // Built from ui, so it has to be declared after it.
  TalentTabs tabs{ui};
  Ref<TalentTree> tree;
  PresetTalents talents;  ///< as the player has changed them
  std::int64_t points = 0;
};

}  // namespace

Ref<PresetPage> createTalentPage(const PresetPage::Subject& subject) {
  return make<QuickEquipmentDetailTalentView>(subject);
}

}  // namespace kingdom
