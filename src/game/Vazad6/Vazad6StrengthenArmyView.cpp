/*
 * Shows one army with its picture, its values and up to four skills, and opens the strengthening
 * window for the skill that is touched. The picture, values and icons are set once in build, while
 * refresh rewrites the levels and arrows whenever STRENGTHEN_CHANGED arrives. The skill list and
 * the four places in the layout run in parallel: the same index stands for a skill's id, its icon,
 * its label and its touch area.
 */
#include <set>

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "game/Vazad6/strengthening.h"
#include "game/soldier/armies.h"
#include "game/soldier/unitValues.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using namespace Vazad6Manager;
using CCCommonUtilsForLua::getPropById;

/// The place of one of an army's four skills.
struct SkillUi {
  // The number is the ending of the node names, counted from 1, while the array counts from 0:
  // skills[0] uses "spr_skillBg1".
  SkillUi(Layout& ui, const std::string& number)
      : area(ui, "spr_skillBg" + number),
        icon(ui, "node_skillSpr" + number),
        label(ui, "txt_armySkill" + number),
        arrow(ui, "spr_jiantou" + number) {}

  Outlet<Node> area;
  Outlet<Node> icon;
  Outlet<Label> label;
  Outlet<Node> arrow;
};

/// How well an army fights and what can be strengthened of it. A touch on a skill leads there.
class Vazad6StrengthenArmyView : public PopupView {
 public:
  // The skills are looked up with the member armyId, which works because it is declared before
  // them and so is initialised first.
  explicit Vazad6StrengthenArmyView(const Value& arguments)
      : armyId(arguments["armyId"].text()), skills(baseSkillsOf(armyId)) {}

  void build() override {
    const auto army = findArmy(armyId);
    // An unknown army or one without skills has nothing to show, so this ends before anything is
    // loaded.
    if (!army || skills.empty()) return giveUp();
    loadPack("goods");
    load(ui);
    beginPanel(getLang("5000030"), MainBar::Resources);
    addBlackGround(*this, getExtendHeight());
    fitScreen();
    registerTouchFuncs();
    ui.txt_armyName->setString(getLang(getPropById(armyId, "name")));
    showFigure();
    showValues(*army);
    // The layout has four places, so baseSkillsOf must not give more than four skills; with fewer,
    // the remaining places are left as the layout has them.
    for (std::size_t i = 0; i < skills.size(); ++i) {
      ui.skills[i].area->setVisible(false);
      ui.skills[i].icon->setScale(1.2);
      showIcon(*ui.skills[i].icon, {{getPropById(skills[i], "icon") + ".png"}});
    }
    refreshOn({STRENGTHEN_CHANGED}, [this] { refresh(); });
  }

  /// The areas are never drawn, and hear touches all the same.
  bool onTouchBegan(Point point) override {
    // The first area under the finger wins, so one touch opens one window even where areas
    // overlap. The touch is claimed also when it hits none of them.
    for (std::size_t i = 0; i < skills.size(); ++i) {
      if (!ui.skills[i].area->containsWorldPoint(point)) continue;
      openWindow("game.Vazad6.Vazad6StrengthenPopupView", {{"armyId", armyId}, {"skillId", skills[i]}});
      break;
    }
    return true;
  }

 private:
  /// Whatever blocks the layout has the figure, the values and the skills in move down on a tall screen.
  void fitScreen() {
    // A set, because several nodes can sit in the same block: if the icon and label of a skill
    // share one, it must move once and not twice.
    std::set<Node*> blocks;
    // Climbs to the ancestor directly below nodeccb. The node has to lie somewhere inside nodeccb,
    // or the climb would run past the root into a null parent.
    const auto addBlockOf = [&](Node* node) {
      while (node->getParent() != ui.nodeccb.get()) node = node->getParent();
      blocks.insert(node);
    };
    for (Node* node : {&*ui.node_armySpr, &*ui.m_soldierBg, &*ui.node_armyPropertyList}) addBlockOf(node);
    for (const auto& skill : ui.skills) {
      for (Node* node : {&*skill.area, &*skill.icon, static_cast<Node*>(&*skill.label), &*skill.arrow})
        addBlockOf(node);
    }
    // Positions inside the view are scaled with it, so the extra height is divided by that scale:
    // 100 at a scale of 2 becomes a shift of 50.
    const double extra = getExtendHeight() / getScaleY();
    for (Node* block : blocks) block->setPositionY(block->getPositionY() - extra);
  }

  void showFigure() {
    const bool isNew = getPropById(armyId, "new_arms") == "1";
    showIcon(*ui.node_armySpr, {{getPropById(armyId, "icon") + ".png"}});
    for (const auto& figure : ui.node_armySpr->getChildren()) {
      // Anchored at the middle of its lower edge, the figure keeps its feet in place whatever its
      // scale.
      figure->setAnchorPoint({0.5, 0});
      figure->setScale(isNew ? 0.8 : 1);
    }
    ui.m_soldierBg->setVisible(!isNew);
  }

  void showValues(const Army& army) {
    int place = 0;
    for (const auto& [name, value, decimals] : unitValues(army.record)) {
      const std::string text = decimals > 0 ? withDecimals(value, decimals) : numberText(value);
      const auto line = ui.node_armyPropertyList->add(make<Label>(getLang(name) + ":" + text, 18));
      line->setColor({206, 196, 151});
      line->setAnchorPoint({0, 0.5});
      // Two columns, filled row by row: place 0 is at 0, 0, place 1 at 300, 0, and place 3 at 300,
      // -35.
      line->setPosition(300 * (place % 2), -35 * (place / 2));
      ++place;
    }
  }

  void refresh() {
    for (std::size_t i = 0; i < skills.size(); ++i) {
      const auto level = getArmySkill(skills[i]).level;
      ui.skills[i].label->setString("Lv." + std::to_string(level) + " " + getLang(getPropById(skills[i], "name")));
      // The arrow marks a skill whose level still counts as normal for strengthening; for other
      // states it is hidden.
      showArrow(*ui.skills[i].arrow, getStrenType(level) == StrenType::normal);
    }
  }

  /// It jumps twice to be seen.
  static void showArrow(Node& arrow, bool isShown) {
    // A refresh may come while the arrow is still jumping. Stopping it first keeps two runs from
    // pulling at the same node.
    arrow.stopAllActions();
    arrow.setVisible(isShown);
    // One jump takes 0.2 up, 0.2 down and 0.2 of rest, so both last 1.2 seconds. The targets are
    // absolute and end at 37, 0, where the arrow stays.
    if (isShown) arrow.runAction(repeat(sequence({moveTo(0.2, {37, 8}), moveTo(0.2, {37, 0}), delay(0.2)}), 2));
  }

  struct Ui : Layout {
    Ui()
        : Layout("Vazad6StrengthenArmyView.ccbi",
                 {.groups = {513, 203, 202, 201, 8, 310, 200, 518}, .enlargeOnTablet = true}) {}
    OUTLET(Node, node_armySpr);
    OUTLET(Node, m_soldierBg);
    OUTLET(Label, txt_armyName);
    OUTLET(Node, node_armyPropertyList);
    SkillUi skills[4] = {{*this, "1"}, {*this, "2"}, {*this, "3"}, {*this, "4"}};
  } ui;
  const std::string armyId;
  const std::vector<std::string> skills;
};

const RegisterScreen<Vazad6StrengthenArmyView> screen{"game.Vazad6.Vazad6StrengthenArmyView"};

}  // namespace

}  // namespace kingdom
