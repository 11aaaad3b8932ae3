/*
 * Shows one dragon's active skills as a row of icons and, for the chosen one, either the
 * conditions that unlock it or its level with the items that raise it. The view keeps only the
 * dragon's uuid, the skill ids and the chosen id; refresh() asks the managers for everything else
 * each time, so taps and notifications end in the same redraw. The buttons send requests through
 * DragonActiveSkillManager and change nothing on the screen themselves: a later notification
 * brings the new state. build() has to find the ids before it loads the layout, because the rest
 * takes a chosen skill for granted.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/NewDragon/DragonActiveSkillManager.h"
#include "game/NewDragon/DragonCave.h"
#include "game/NewDragon/dragonKinds.h"
#include "game/NewDragon/skillIcon.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

DragonActiveSkillManager& manager() { return DragonActiveSkillManager::getInstance(); }

// One icon's data. The skill is a copy made at the last refresh, so it is for drawing; whatever
// acts on a skill asks the manager again.
struct SkillRow {
  DragonActiveSkill skill;
  bool isChosen = false;
  std::function<void()> choose;
};

class DragonActiveSkillCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    add(make<TapTracker>(TapLimit{tapSlip()}))->addArea(ui.m_bgSprite, [this] {
      // The copy keeps the function alive while it runs: choosing redraws the list, which can
      // assign a new `row` to this very cell and so destroy the function in the middle of its
      // call.
      const auto choose = row.choose;
      if (!row.isChosen) choose();
    });
  }

  // Sets both states of each node, since the cell may have shown another row before, chosen or
  // locked.
  void refresh(const SkillRow& shown) {
    row = shown;
    showSkillIcon(*ui.m_picNode, row.skill.id, {.side = 99, .frameSide = 99});
    ui.m_mainNode->setScale(row.isChosen ? 0.9 : 0.8);
    ui.m_coverSprite->setVisible(!row.isChosen);
    ui.m_lvNode->setVisible(row.skill.isUnlocked);
    ui.m_lvLabel->setString(std::to_string(row.skill.level));
    ui.m_unlock->setVisible(!row.skill.isUnlocked);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonTalentUnlockCell") {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_bgSprite);
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_coverSprite);
    OUTLET(Node, m_lvNode);
    OUTLET(Label, m_lvLabel, m_lvNode);
    OUTLET(Node, m_unlock);
  } ui;
  SkillRow row;
};

/// The active skills of a dragon: the player unlocks them and raises them with items. It is a layer of the cave.
class DragonActiveSkillView : public PopupView {
 public:
  explicit DragonActiveSkillView(const Value& arguments) : uuid(arguments["uuid"].text()) {}

  void build() override {
    const auto dragon = DragonController::getDragonInfoByUuid(uuid);
    if (dragon) ids = DragonActiveSkillManager::getAllActiveIdsByDragonId(dragon->baseId);
    // An unknown uuid leaves the list empty too, so this one exit serves for a missing dragon as
    // well as for a kind without active skills. It comes before load(), and no outlet is touched
    // on this way.
    if (ids.empty()) return giveUp();
    load(ui);
    // The ids are sorted by the level that unlocks them, so the view starts with the skill that
    // comes first.
    chosen = ids.front();
    icons =
        ui.m_iconListNode->add(make<Icons>(ui.m_iconListNode->getContentSize(), Size{110, 110}, Direction::Horizontal));
    writeTitles();
    ui.m_lockButton.on([this] { unlock(); });
    ui.m_get1Btn.on([this] {
      const auto cave = ancestor<DragonCave>();
      if (!cave) return;
      // openLayer() returns before its own closeLayer() when it refuses a dragon of the last
      // level. Closing first means that the player then sees the cave with the hint. `cave` has
      // been looked up before, because this layer has no ancestor once it is closed.
      cave->closeLayer();  // also when the dragon has no more levels
      cave->openLayer(DragonCave::information);
    });
    ui.m_get2Btn.on([this] {
      if (const auto skill = manager().getDataById(chosen)) openItemSource(skill->unlockItem);
    });
    ui.m_addExp1Btn.on([this] { feed(0); });
    ui.m_addExp2Btn.on([this] { feed(1); });
    registerTouchFuncs();
    // The skill's state, the dragon's level and the item counts each have news of their own;
    // askedNews is there for the buttons that isAsked() disables.
    refreshOn({DragonActiveSkillManager::dataBack, DragonActiveSkillManager::unlockBack,
               DragonActiveSkillManager::feedBack, MSG_DRAGON_REFRESH_VIEW, MSG_TOOL_CHANGE, askedNews},
              [this] { refresh(); });
  }

  /// Nothing behind the layer is touched.
  bool onTouchBegan(Point) override { return true; }

 private:
  using Icons = ListView<DragonActiveSkillCell, SkillRow>;

  void writeTitles() {
    ui.m_lockButton->setTitle(getLang("5000013"));
    ui.m_conditionLabel->setString(getLang("102113"));
    ui.m_unlockLabel->setString("(" + getLang("169743") + ")");
    ui.m_get1Btn->setTitle(getLang("164431"));
    ui.m_get2Btn->setTitle(getLang("102153"));
    ui.m_nextTitleLabel->setString(getLang("102176"));
  }

  void refresh() {
    showIcons();
    // Text and both halves are cleared before the data is looked up, so that an early return
    // leaves nothing of the skill shown before.
    ui.m_fightLabel->setString("");
    ui.m_unlockNode->setVisible(false);
    ui.m_upgradeNode->setVisible(false);
    const auto skill = manager().getDataById(chosen);
    const auto dragon = DragonController::getDragonInfoByUuid(uuid);
    if (!skill || !dragon) return;
    ui.m_fightLabel->setString(getLang("164430", CC_CMDITOA(dragon->power)));
    if (skill->isUnlocked) {
      showLevel(*skill);
    } else {
      showConditions(*skill, *dragon);
    }
  }

  void showIcons() {
    std::vector<SkillRow> rows;
    for (const auto& id : ids) {
      // An id without data gets no icon. The function captures `id` by value, as it runs long
      // after the loop has ended.
      if (const auto skill = manager().getDataById(id))
        rows.push_back({*skill, id == chosen, [this, id] {
                          chosen = id;
                          refresh();
                        }});
    }
    // Keeping the offset matters because choosing an icon comes through here as well: the row
    // would otherwise jump back under the player's finger.
    icons->show(std::move(rows), Icons::Offset::Keep);
  }

  // A skill that is unlocked

  void showLevel(const DragonActiveSkill& skill) {
    const bool isHighest = skill.isHighest();
    ui.m_upgradeNode->setVisible(true);
    ui.m_title2Label->setString(skill.name);
    ui.m_detail2Label->setString(skill.describe(skill.level));
    ui.m_levelLabel->setString("Lv." + std::to_string(skill.level));
    // `need` is 0 when no further level takes experience; the bar is then full and no ratio is
    // formed.
    ui.m_expProgress->setScaleX(skill.need > 0 ? ratio(static_cast<double>(skill.exp), static_cast<double>(skill.need))
                                               : 1);
    ui.m_expTxt->setString(isHighest ? getLang("121987") : CC_CMDITOA(skill.exp) + "/" + CC_CMDITOA(skill.need));
    ui.m_nextLevelNode->setVisible(!isHighest);
    ui.m_nextDetail2Label->setString(isHighest ? "" : skill.describe(skill.level + 1));
    // Gives "" for a place without food and for a skill at its highest level, and showFood() hides
    // the row for that. With a single food, food(1) is "" and only the first row is seen.
    const auto food = [&](std::size_t place) {
      return isHighest || place >= skill.foods.size() ? std::string() : skill.foods[place];
    };
    showFood(food(0), *ui.m_upItemNode1, *ui.m_need1Label, *ui.m_have1Label, *ui.m_pic3Node, *ui.m_addExp1Btn);
    showFood(food(1), *ui.m_upItemNode2, *ui.m_need2Label, *ui.m_have2Label, *ui.m_pic4Node, *ui.m_addExp2Btn);
  }

  // Fills one row of food, or hides it when the id is empty or has no item information.
  void showFood(const std::string& itemId, Node& row, Label& name, Label& owned, Node& picture, ControlButton& add) {
    const auto item = itemId.empty() ? std::nullopt : getToolInfo(itemId);
    row.setVisible(item.has_value());
    if (!item) return;
    name.setString(itemName(itemId));
    owned.setString(getLang("139096", CC_CMDITOA(item->count)));
    owned.setColor({202, 150, 93});
    showIcon(picture, {{itemPicture(itemId), 50}});
    add.setTitle("+" + CC_ITOA_K(static_cast<double>(DragonActiveSkillManager::getItemExp(itemId))) + " EXP");
    // Depends on the request alone, not on the count: with none of the item left the button still
    // works, and feed() leads to where the item is had.
    add.setEnabled(!isAsked(chosen));
  }

  // Looks skill and item up again instead of relying on what was drawn, as either may have changed
  // since. `place` counts from 0, in the order of the skill's foods.
  void feed(std::size_t place) {
    const auto skill = manager().getDataById(chosen);
    if (!skill || place >= skill->foods.size()) return;
    const std::string itemId = skill->foods[place];
    const auto item = getToolInfo(itemId);
    if (!item) return;
    if (item->count <= 0) {
      openItemSource(itemId);
      return;
    }
    // Bounded by the next level as well as by the stock: if three items would fill the level and
    // the player has two, the window offers at most 2.
    const std::int64_t most = itemsToFeed(*skill, DragonActiveSkillManager::getItemExp(itemId), item->count);
    if (most == 0) return;
    // Holds the skill's id by value and not the view. The items go to the skill for which the
    // window was opened, even if another is chosen meanwhile or the view is gone.
    const auto confirmed = [id = chosen, itemId](const Value& count) {
      DragonActiveSkillManager::startFeedItem(id, itemId, count.integer());
    };
    openWindow("game.CommonPopup.SelectLuaView",
               {{"maxNum", most}, {"callBack", confirmed}, {"tipStr", getLang("104958")}});
  }

  // One that is still locked

  void showConditions(const DragonActiveSkill& skill, const Dragon& dragon) {
    ui.m_unlockNode->setVisible(true);
    // Stays enabled while a condition is unmet, because unlock() then tells the player which one
    // it is.
    ui.m_lockButton->setEnabled(!isAsked(chosen));
    ui.m_title1Label->setString(skill.name);
    // Measures both labels, so it has to follow the setting of the name; the remark was set once
    // in writeTitles().
    centerTitle();
    // Described at the level which the skill will have when it is unlocked.
    ui.m_detail1Label->setString(skill.describe(skill.initLevel));

    showIcon(*ui.m_pic1Node, {{getPropById(dragon.baseId, "head_icon") + ".png", 50}});
    ui.m_name1Label->setString(getLang("139109", dragonName(dragon.baseId)));
    // A dragon of level 12 for a skill that asks for 15 reads "12/15", in red and with the button
    // that leads to the dragon's levels.
    ui.m_num1Label->setString(std::to_string(dragon.level) + "/" + std::to_string(skill.unlockLevel));
    showCondition(dragon.level >= skill.unlockLevel, *ui.m_num1Label, *ui.m_get1Btn, *ui.m_yes1Sprite, *ui.m_no1Sprite);

    const auto item = getToolInfo(skill.unlockItem);
    // Without item information the whole item row is hidden, and the dragon's level is the only
    // condition shown.
    ui.m_toolUnlockNode->setVisible(item.has_value());
    if (!item) return;
    showIcon(*ui.m_pic2Node, {{itemPicture(skill.unlockItem), 50}});
    ui.m_name2Label->setString(itemName(skill.unlockItem));
    ui.m_num2Label->setString(CC_CMDITOA(item->count) + "/" + CC_CMDITOA(skill.unlockCount));
    showCondition(item->count >= skill.unlockCount, *ui.m_num2Label, *ui.m_get2Btn, *ui.m_yes2Sprite, *ui.m_no2Sprite);
  }

  /// The name and the remark beside it have their common middle in the middle: at 0, where the layout has them.
  void centerTitle() {
    const double middle = ui.m_title1Label.isMade() ? ui.m_title1Label->getParent()->getContentSize().width / 2 : 0;
    const double name = ui.m_title1Label->getContentSize().width, remark = ui.m_unlockLabel->getContentSize().width;
    // A label's position is that of its anchor point, so the wanted left edge is shifted by the
    // anchor's share of the width: left -80, width 100 and anchor 0.5 give -30.
    const auto place = [](Label& label, double left) {
      label.setPositionX(left + label.getAnchorPoint().x * label.getContentSize().width);
    };
    // Both together are name + remark wide. With widths of 100 and 60 around 0, the name runs from
    // -80 to 20 and the remark from 20 to 80, without a gap.
    place(*ui.m_title1Label, middle - (name + remark) / 2);
    place(*ui.m_unlockLabel, middle + (name - remark) / 2);
  }

  static void showCondition(bool isMet, Label& number, Node& get, Node& yes, Node& no) {
    number.setColor(isMet ? Color{255, 230, 175} : Color{255, 0, 0});
    get.setVisible(!isMet);
    yes.setVisible(isMet);
    no.setVisible(!isMet);
  }

  // Repeats the two conditions of showConditions() on fresh data, the level first, so a player who
  // lacks both is told of the level. Having exactly the required level or count is enough.
  void unlock() {
    const auto skill = manager().getDataById(chosen);
    const auto dragon = DragonController::getDragonInfoByUuid(uuid);
    if (!skill || !dragon) return;
    if (dragon->level < skill->unlockLevel) return flyText(getLang("E100171"));
    if (itemCount(skill->unlockItem) < skill->unlockCount) return flyText(getLang("5000171"));
    DragonActiveSkillManager::startUnlockSkill(chosen);
  }

  struct Ui : Layout {
    Ui() : Layout("DragonTalentUnlockView") {}
    OUTLET(Node, m_iconListNode);
    OUTLET(Label, m_fightLabel);
    OUTLET(Node, m_upgradeNode);
    OUTLET(Label, m_title2Label, m_upgradeNode);
    OUTLET(Label, m_detail2Label, m_upgradeNode);
    OUTLET(Label, m_levelLabel, m_upgradeNode);
    OUTLET(Node, m_expProgress, m_upgradeNode);
    OUTLET(Label, m_expTxt, m_upgradeNode);
    OUTLET(Node, m_nextLevelNode, m_upgradeNode);
    OUTLET(Label, m_nextTitleLabel, m_nextLevelNode);
    OUTLET(Label, m_nextDetail2Label, m_nextLevelNode);
    OUTLET(Node, m_upItemNode1, m_upgradeNode);
    OUTLET(Label, m_need1Label, m_upItemNode1);
    OUTLET(Label, m_have1Label, m_upItemNode1);
    OUTLET(Node, m_pic3Node, m_upItemNode1);
    OUTLET(ControlButton, m_addExp1Btn, m_upItemNode1, "onAddExp1BtnClick");
    OUTLET(Node, m_upItemNode2, m_upgradeNode);
    OUTLET(Label, m_need2Label, m_upItemNode2);
    OUTLET(Label, m_have2Label, m_upItemNode2);
    OUTLET(Node, m_pic4Node, m_upItemNode2);
    OUTLET(ControlButton, m_addExp2Btn, m_upItemNode2, "onAddExp2BtnClick");
    OUTLET(Node, m_unlockNode);
    OUTLET(Label, m_title1Label, m_unlockNode);
    OUTLET(Label, m_unlockLabel, m_unlockNode);
    OUTLET(Label, m_detail1Label, m_unlockNode);
    OUTLET(Label, m_conditionLabel, m_unlockNode);
    OUTLET(Node, m_pic1Node, m_unlockNode);
    OUTLET(Label, m_name1Label, m_unlockNode);
    OUTLET(Label, m_num1Label, m_unlockNode);
    OUTLET(ControlButton, m_get1Btn, m_unlockNode, "onGet1Click");
    OUTLET(Node, m_yes1Sprite, m_unlockNode);
    OUTLET(Node, m_no1Sprite, m_unlockNode);
    OUTLET(Node, m_toolUnlockNode, m_unlockNode);
    OUTLET(Node, m_pic2Node, m_toolUnlockNode);
    OUTLET(Label, m_name2Label, m_toolUnlockNode);
    OUTLET(Label, m_num2Label, m_toolUnlockNode);
    OUTLET(ControlButton, m_get2Btn, m_toolUnlockNode, "onGet2Click");
    OUTLET(Node, m_yes2Sprite, m_toolUnlockNode);
    OUTLET(Node, m_no2Sprite, m_toolUnlockNode);
    OUTLET(ControlButton, m_lockButton, m_unlockNode, "onLockButtonClick");
  } ui;
  const std::string uuid;
  // Filled once in build(); a refresh doesn't look for new ids.
  std::vector<std::string> ids;
  // After build() it is one of `ids`: the first, or that of a tapped icon. The manager may still
  // have no data for it, which refresh() allows for.
  std::string chosen;
  Ref<Icons> icons;
};
// The path has to equal DragonCave::talents, which the cave hands to createScreen().
const RegisterScreen<DragonActiveSkillView> screen{"game.NewDragon.DragonActiveSkillView"};

}  // namespace

}  // namespace kingdom
