/*
 * Manages the skills that one dragon wears, on two tabs: one feeds idle skills to the chosen
 * skill, the other puts an idle skill in its place for gold. refresh() copies the dragon and the
 * skills from the game, and showSkill() draws all from these copies. Taps only change chosen or
 * meal and draw again. upgrade() and learn() send a request and leave the copies alone, as the
 * result comes with the news that runs refresh() again.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/NewDragon/DragonSkillCells.h"
#include "game/NewDragon/DragonSkillList_New.h"
#include "game/NewDragon/SkillDetail.h"
#include "game/NewDragon/dragonKinds.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/TabBar.h"
#include "screen/WaitGuard.h"
#include "screen/cellSize.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

/// The skills that a dragon wears. The player feeds idle ones to the chosen one, or puts another in its place.
class DragonSkill_New : public PopupView {
 public:
  explicit DragonSkill_New(const Value& arguments) : uuid(arguments["uuid"].text()) {}

  void build() override {
    load(ui);
    host("CCLoadSprite").call("loadDynamicResourceByType", int{CCLoadSpriteType_SCIENCE});
    loadPack("dragonCave");
    // The screen's height in the popup's own units, hence the division by the scale.
    const double screenHeight = engine().getScreenSize().height / getScale();
    // Moves the node down by as much as the screen is higher than the layout: with a screen of
    // 1136 and a content of 852 it goes 284 lower.
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - (screenHeight - getContentSize().height));
    picture->setScale(0.6);
    ui.m_picNode->addChild(picture);
    // The lists must exist before the tabs and the refresh are set up, because showTab() reads
    // their rows.
    createLists();
    writeTitles();
    tabs.add(ui.m_upgradeSwitch);
    tabs.add(ui.m_changeSwitch);
    tabs.changed = [this](int) { showTab(); };
    tabs.choose(Upgrade);
    ui.m_upgradeBtn.on([this] { upgrade(); });
    ui.m_getMore.on([] { openItemSource("211132"); });
    ui.m_skillListBtn.on([this] { addChild(make<DragonSkillList_New>(), 1); });
    const auto taps = add(make<TapTracker>(liftInside()));
    for (const auto& area : {ui.m_select.get(), ui.m_selectTouchNode.get()}) taps->addArea(area, [this] { tickAll(); });
    refreshOn({MSG_DRAGON_SKILL_REFRESH_VIEW}, [this] { refresh(); });
    registerTouchFuncs();
  }

  /// Nothing behind the screen is touched.
  bool onTouchBegan(Point) override { return true; }

 private:
  enum Tab { Upgrade, Replace };
  using Slots = ListView<DragonSkillIconCell_New, SkillSlotRow>;
  using Foods = ListView<DragonSkillCell_New, SkillFoodRow>;
  using NewSkills = ListView<DragonSkillChangeCell_New, NewSkillRow>;

  void createLists() {
    slots = ui.m_pTableView36->add(
        make<Slots>(ui.m_pTableView36->getContentSize(), cellSize<DragonSkillIconCell_New>(), Direction::Horizontal));
    foods = ui.m_pTableView32->add(make<Foods>(ui.m_pTableView32->getContentSize(), cellSize<DragonSkillCell_New>()));
    // The rows of this list carry no function, so the list itself reports which one was touched.
    foods->touched = [this](const SkillFoodRow& food) { toggle(food.skill); };
    newSkills = ui.m_pTableView33->add(
        make<NewSkills>(ui.m_pTableView33->getContentSize(), cellSize<DragonSkillChangeCell_New>()));
    ui.m_pTableView32->setPosition(-1, 90);
    ui.m_pTableView33->setPosition(0, 60);
  }

  void writeTitles() {
    ui.m_skillList->setString(getLang("164820"));
    ui.m_selectAll->setString(getLang("139097"));
    ui.m_upgradeSwitch->setTitle(getLang("164822"));
    ui.m_changeSwitch->setTitle(getLang("164821"));
    ui.m_getMore->setTitle(getLang("164950"));
    ui.m_upgradeBtn->setTitle(getLang("164431"));
  }

  void showTab() {
    const bool isUpgrade = tabs.getChosen() == Upgrade;
    for (Node* node : {ui.m_pNode30.get().get(), ui.m_pNode28.get().get(), ui.m_pTableView32.get().get()})
      node->setVisible(isUpgrade);
    ui.m_pNode31->setVisible(!isUpgrade);
    ui.m_pTableView33->setVisible(!isUpgrade);
    ui.m_arrowSpr->setPosition(isUpgrade ? 161 : 481, 10);
    ui.m_noSkillTip->setString(getLang(isUpgrade ? "165023" : "165022"));
    // The notice depends on the rows of the tab's own list, so this is right only after both lists
    // have been filled.
    ui.m_pNode29->setVisible(isUpgrade ? foods->getRows().empty() : newSkills->getRows().empty());
  }

  /// What the game knows now. The choices start over.
  void refresh() {
    // Stands before the early return, so that the wait also ends when the game no longer knows the
    // dragon.
    waiting.end();
    const auto known = DragonController::getDragonInfoByUuid(uuid);
    if (!known) return;
    dragon = *known;
    owned = DragonController::getDragonSkills();
    // The skills chosen as food may have been used up by now, so their ids must not live on.
    meal = SkillMeal();
    const std::string name = dragonName(dragon.baseId);
    setTitleName(name);
    ui.m_powerText->setString(getLang("164430", CC_CMDITOA(dragon.power)));
    ui.m_skillTitle->setString(getLang("164852", name));
    showIcon(*picture, {{getPropById(dragon.baseId, dragon.isGrown() ? "dragonNew_name" : "dragonEgg_name")}});
    ui.m_selected->setVisible(false);

    const auto worn = wornSkills();
    // The skill with index 0 is chosen at first. If the dragon wears none there, nothing is
    // chosen, and showSkill() stops after the slots.
    const auto first = std::ranges::find(worn, 0, &DragonSkill::index);
    chosen = first == worn.end() ? std::nullopt : std::optional(*first);
    showSkill();
  }

  // Keeps the order of the dragon's own list. An id that isn't among the owned skills is left out,
  // so the places of those after it move up by one.
  std::vector<DragonSkill> wornSkills() const {
    std::vector<DragonSkill> worn;
    for (const auto& id : dragon.skills) {
      const auto skill = std::ranges::find(owned, id, &DragonSkill::uuid);
      if (skill != owned.end()) worn.push_back(*skill);
    }
    return worn;
  }

  /// The chosen skill, and what can be done with it. What was to be fed to another stays chosen.
  void showSkill() {
    showSlots();
    if (!chosen) return;
    detail.show(*chosen, isSlotLocked(dragon, *chosen));
    // Tells the meal whom it now feeds. This has to come before showFood(), which shows the
    // experience out of the meal.
    meal.serve(static_cast<double>(chosen->exp), skillNeed(chosen->itemId, chosen->level));
    showFood();
    showNewSkills();
    // Comes last, since it looks at the rows that the two calls above have just set.
    showTab();
  }

  void showSlots() {
    std::vector<SkillSlotRow> rows;
    for (const auto& skill : wornSkills()) {
      // The size before the row is added is its place: 0 for the first, 5 for the sixth, which the
      // cell treats differently.
      rows.push_back({skill, static_cast<int>(rows.size()), isSlotLocked(dragon, skill),
                      chosen && chosen->uuid == skill.uuid, [this, skill] {
                        // showSkill() replaces the rows, this function among them. That works
                        // because the cell calls a copy of it.
                        chosen = skill;
                        showSkill();
                      }});
    }
    slots->show(std::move(rows), Slots::Offset::Keep);
  }

  // Feeding

  void showFood() {
    // The item id of the skill that strengthens the chosen one when it is fed to it.
    const std::string booster = getPropById(chosen->itemId, "boost_condition");
    std::vector<SkillFoodRow> rows;
    for (auto& skill : skillsToFeed(owned, chosen->uuid)) {
      // Both are worked out before the skill is moved into the row, as its texts can't be relied
      // on afterwards.
      const bool isChosen = meal.has(skill.uuid), strengthens = skill.itemId == booster;
      rows.push_back({std::move(skill), strengthens, isChosen});
    }
    ui.m_upgradeNode->setVisible(!rows.empty());
    foods->show(std::move(rows), Foods::Offset::Keep);
    detail.showExperience(*chosen, meal);
  }

  void toggle(const DragonSkill& food) {
    if (!chosen) return;
    if (meal.has(food.uuid)) {
      meal.remove(food.uuid);
      // With one food taken out, no longer all are chosen, so the tick goes too. Adding foods one
      // by one doesn't set it.
      ui.m_selected->setVisible(false);
    } else {
      choose(food);
    }
    showFood();
  }

  void choose(const DragonSkill& food) {
    // The meal can refuse a food; the player then gets a hint and the selection goes on without
    // it.
    if (!meal.add(food)) hint(getLang("164835"));
  }

  /// Skills of a high quality are only taken one by one.
  void tickAll() {
    constexpr std::int64_t high = 3;
    // The tick's visibility is the only record of whether all are selected.
    const bool isOn = !ui.m_selected->isVisible();
    ui.m_selected->setVisible(isOn);
    if (!chosen) return;
    // Clears the whole meal, including the skills of high quality that were picked by hand.
    if (!isOn) meal.clear();
    for (const auto& food : foods->getRows()) {
      // A quality of 2 is still taken, 3 and above are passed over.
      if (isOn && food.skill.quality < high) choose(food.skill);
    }
    showFood();
  }

  void upgrade() {
    const auto consumed = meal.uuids();
    // With no food, or while a change of skills is already under way, the tap is ignored without a
    // hint.
    if (!chosen || consumed.empty() || isAsked(DragonController::skillChange)) return;
    if (isSlotLocked(dragon, *chosen)) return hint(getLang("164832"));
    // The skill and its food are copied here, so a later yes sends just what the question was
    // about, even if the choice has changed meanwhile.
    const auto feed = [this, fed = chosen->uuid, consumed] {
      waiting.begin(*this);
      DragonController::upgradeDragonSkill(fed, consumed);
      ui.m_selected->setVisible(false);
    };
    // A meal that costs none of the skills named here is sent at once; otherwise the player has to
    // agree first.
    const auto lost = bestSkillsLost(skillsToFeed(owned, chosen->uuid), consumed);
    if (lost.empty()) return feed();
    constexpr std::size_t most = 3;
    std::string names;
    // Names at most three: A and B give "[A],[B]", while four give "[A],[B],[C]" and the other
    // text.
    for (std::size_t i = 0; i < std::min(lost.size(), most); ++i) names += (i > 0 ? ",[" : "[") + lost[i] + "]";
    YesNoDialog::showCancelButton(
        YesNoDialog::show(getLang(lost.size() > most ? "139106" : "139105", names), whileAlive(feed)));
  }

  // Replacing

  void showNewSkills() {
    const std::string booster = getPropById(chosen->itemId, "boost_condition");
    std::vector<NewSkillRow> rows;
    // Each row's function owns a copy of its skill, so it stays usable after the list has been
    // built anew.
    for (const auto& skill : skillsToLearn(owned, dragon, *chosen))
      rows.push_back({skill, skill.itemId == booster, [this, skill] { learn(skill); }});
    newSkills->show(std::move(rows), NewSkills::Offset::Keep);
  }

  // Checks everything before it sends, as the button in the row can be tapped even when it is
  // grey. Only the first reason that applies is shown.
  void learn(const DragonSkill& skill) {
    if (!chosen || isAsked(DragonController::skillChange)) return;
    const bool hasSpecial = std::ranges::any_of(wornSkills(), &DragonSkill::isSpecial);
    if (getPropById(chosen->itemId, "type") == "2") return hint(getLang("164828"));
    if (isSlotLocked(dragon, *chosen)) return hint(getLang("164832"));
    if (GlobalDataCtr::getPlayerGold() < learningCost(skill)) return hint(getLang("104912"));
    // A dragon that wears a special skill can't get a second one. If the chosen skill is the
    // special one, it makes room itself and the exchange passes.
    if (hasSpecial && skill.isSpecial && !chosen->isSpecial) return hint(getLang("164830"));
    // Begins before the request, so that a refresh that follows from it finds a wait to end.
    waiting.begin(*this);
    DragonController::replaceDragonSkill(chosen->uuid, skill.uuid, uuid);
  }

  struct Ui : SkillDetailLayout {
    Ui() : SkillDetailLayout("DragonSkill_New.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_powerText);
    OUTLET(Label, m_skillTitle);
    OUTLET(Node, m_pTableView36);
    OUTLET(ControlButton, m_upgradeSwitch, "onClickUpgradeSwitch");
    OUTLET(ControlButton, m_changeSwitch, "onClickChangeSwitch");
    OUTLET(Sprite, m_arrowSpr);
    OUTLET(Node, m_pNode28);
    OUTLET(Node, m_pNode30);
    OUTLET(Node, m_pNode31);
    OUTLET(Node, m_pTableView32);
    OUTLET(Node, m_pTableView33);
    OUTLET(Node, m_pNode29);
    OUTLET(Label, m_noSkillTip, m_pNode29);
    OUTLET(Node, m_upgradeNode);
    OUTLET(Sprite, m_select);
    OUTLET(Sprite, m_selectTouchNode);
    OUTLET(Sprite, m_selected);
    OUTLET(Label, m_selectAll);
    OUTLET(Label, m_skillList);
    OUTLET(ControlButton, m_skillListBtn, "onClickSkillList");
    OUTLET(ControlButton, m_getMore, "onClickGet");
    OUTLET(ControlButton, m_upgradeBtn, "onClickUpgrade");
  } ui;
  const std::string uuid;
  // Holds on to ui and must therefore be declared after it, since members are built in this order.
  SkillDetail detail{ui};
  TabBar tabs;
  Ref<Slots> slots;
  Ref<Foods> foods;
  Ref<NewSkills> newSkills;
  const Ref<Node> picture = make<Node>();
  Dragon dragon;
  // Together with dragon a copy from the last refresh; it doesn't follow the game by itself.
  std::vector<DragonSkill> owned;
  // A copy and not a pointer, because each refresh replaces the list that it came from.
  std::optional<DragonSkill> chosen;  ///< of those that the dragon wears
  SkillMeal meal;
  WaitGuard waiting;  ///< for the game to change the skills
};
const RegisterScreen<DragonSkill_New> screen{"game.NewDragon.DragonSkill_New"};

}  // namespace

}  // namespace kingdom
