/*
 * Fills a popup with the active skills of the lord and of dragons, sorted into tabs by category.
 * readSkills rebuilds `categories` from both sources and hands over to choose, which alone sets
 * the shown category and passes tabs and rows to their lists. A tap on a tab goes through choose
 * as well, so the two lists stay in step. The rows share one SkillUser, which the popup holds and
 * they refer to weakly.
 */
#include <algorithm>
#include <map>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/NewDragon/DragonActiveSkillManager.h"
#include "game/general/UseSkillRow.h"
#include "game/skill/Lord.h"
#include "screen/ListView.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Lord skills with this activeskill_type are left out in readSkills, so the tab holds dragon
// skills only.
constexpr std::int64_t dragonTab = 3;

struct SkillTab {
  std::int64_t category = 0;
  bool isChosen = false;
};

class SkillTabCell : public TableViewCell {
 public:
  SkillTabCell() { CustomUtility::LoadUi(ui, *this); }

  // Both labels get the same name, and the choice of node decides which look is seen. A category
  // that the map lacks, such as 4, leaves the cell blank: empty labels and both nodes hidden.
  void refresh(const SkillTab& tab) {
    static const std::map<std::int64_t, const char*> names{
        {0, "128001"}, {1, "128002"}, {2, "108633"}, {dragonTab, "139104"}};
    const auto name = names.find(tab.category);
    const bool isKnown = name != names.end();
    ui.m_label1->setString(isKnown ? getLang(name->second) : "");
    ui.m_label2->setString(isKnown ? getLang(name->second) : "");
    ui.m_activeNode->setVisible(isKnown && tab.isChosen);
    ui.m_unActiveNode->setVisible(isKnown && !tab.isChosen);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("UseCKFSkillView_NewToggleCell.ccbi") {}
    OUTLET(Node, m_activeNode);
    OUTLET(Node, m_unActiveNode);
    OUTLET(Label, m_label1, m_activeNode);
    OUTLET(Label, m_label2, m_unActiveNode);
  } ui;
};

/// The active skills of the lord by their category, and those of the dragons.
class UseSkillPopUpView : public PopupView {
 public:
  void build() override {
    // Without a lord there is nothing to list, so the popup ends before it loads any pictures or
    // layout.
    if (!Lord::own()) return giveUp();
    for (const char* pictures : {"faceSkill", "dragonCave"}) loadPack(pictures);
    load(ui);
    coverScreen(ui.m_mainNode);
    ui.m_TitleLabel->setString(getLang("169604"));
    ui.m_closeBtn.on([this] { closeSelf(); });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
    // Has to exist before readSkills runs, which puts it into each row; a row without it has its
    // buttons disabled.
    user = add(make<SkillUser>(SkillUser::Screen::Popup));
    tabs = ui.m_tagNode->add(make<Tabs>(ui.m_tagNode->getContentSize(), Size{157, 58}, Direction::Horizontal));
    tabs->setTapSlip(tapSlip());
    tabs->touched = [this](const SkillTab& tab) {
      // The player stays with a skill until the server has answered.
      const bool isBusy = std::ranges::any_of(lordActiveSkills(), isAsked);
      if (!tab.isChosen && !isBusy) choose(tab.category);
    };
    list = ui.m_listNode->add(make<Rows>(ui.m_listNode->getContentSize(), Size{510, 130}));
    refreshOn({DragonActiveSkillManager::dataBack}, [this] { readSkills(); });
  }

 private:
  using Tabs = ListView<SkillTabCell, SkillTab>;
  using Rows = ListView<UseSkillRow, UseSkillRow::Row>;

  void readSkills() {
    categories.clear();
    const auto addSkill = [this](std::int64_t category, const std::string& id) {
      categories[category].push_back({id, user});
    };
    for (const auto& id : lordActiveSkills()) {
      const std::int64_t category = wholeNumber(CCCommonUtilsForLua::getPropById(id, "activeskill_type"));
      if (category != dragonTab) addSkill(category, id);
    }
    for (const auto& id : DragonActiveSkillManager::getOwnDragonActiveSkillIds()) addSkill(dragonTab, id);
    // A shown category that has lost its last skill gives way to the lowest one left. With skills
    // in 0 and 3, the initial -1 becomes 0. With no skills at all it stays as it is, and choose
    // then shows two empty lists.
    const bool isThere = categories.contains(shownCategory);
    choose(isThere || categories.empty() ? shownCategory : categories.begin()->first);
  }

  /// Another tab begins at the top.
  void choose(std::int64_t category) {
    // The exchange stores the new category and compares the old one in a single step. Going from 0
    // to 2 gives true, while fresh data for 2 gives false and so leaves the player's place in the
    // list alone.
    const bool isOther = std::exchange(shownCategory, category) != category;
    std::vector<SkillTab> shown;
    // The map is ordered by category, so the tabs stand in ascending order, and an entry exists
    // only where a skill was added.
    for (const auto& entry : categories) shown.push_back({entry.first, entry.first == category});
    tabs->show(std::move(shown), Tabs::Offset::Keep);
    const auto chosen = categories.find(category);
    list->show(chosen == categories.end() ? std::vector<UseSkillRow::Row>{} : chosen->second,
               isOther ? Rows::Offset::Start : Rows::Offset::Keep);
  }

  struct Ui : Layout {
    Ui() : Layout("UseCKFSkillView_New.ccbi", {.groups = {105, 500}}) {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_tagNode);
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_TitleLabel);
    OUTLET(ControlButton, m_closeBtn, "onClickCloseBtn");
  } ui;
  Ref<SkillUser> user;
  Ref<Tabs> tabs;
  Ref<Rows> list;
  std::map<std::int64_t, std::vector<UseSkillRow::Row>> categories;
  std::int64_t shownCategory = -1;
};
const RegisterScreen<UseSkillPopUpView> screen{"game.general.UseSkillPopUpView"};

}  // namespace

}  // namespace kingdom
