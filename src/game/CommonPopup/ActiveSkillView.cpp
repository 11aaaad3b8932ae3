/*
 * Shows the active skills in a grid of three columns, under four tabs that narrow them by owner.
 * listSkills collects the ids, skills keeps them all, and showTab copies them to shown, drops
 * those of other owners and reloads the grid, which asks cellAt for its cells. The cells share one
 * SkillUser, and while a finger rests on one of them its skill is described in a bubble. The
 * chosen tab is stored in the engine's defaults and restored at the next opening.
 */
#include <algorithm>
#include <array>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/CommonPopup/ActiveSkillCell.h"
#include "game/NewDragon/DragonActiveSkillManager.h"
#include "game/general/lordPages.h"
#include "game/hero/HeroSkill.h"
#include "game/utility/TableViewMultiCol.h"
#include "screen/OpenEvent.h"
#include "screen/TabBar.h"
#include "screen/loadPack.h"
#include "screen/screens.h"
#include "screen/scrollDown.h"

namespace kingdom {

namespace {

struct Tab {
  const char* key;  ///< by which it is remembered
  const char* caption;
  SkillOwner owner;  ///< whose skills it shows; all when it is nobody
};
// makeTabs pairs these by position with the four tab buttons, so the order here has to match the
// order there; the keys are stored, and changing one forgets the player's choice.
constexpr std::array<Tab, 4> tabs{{{"all", "169855", SkillOwner::None},
                                   {"general", "169856", SkillOwner::Lord},
                                   {"dragon", "169858", SkillOwner::Dragon},
                                   {"hero", "169857", SkillOwner::Hero}}};
constexpr const char* chosenTab = "ActiveSkillView_page";

/// Those that are learnt come first.
std::vector<std::string> listSkills() {
  std::vector<std::string> ids = lordActiveSkills();
  if (isFunOpenByKey("dragon_talentskill"))
    std::ranges::move(DragonActiveSkillManager::getOwnDragonActiveSkillIds(), std::back_inserter(ids));
  std::ranges::move(shownHeroSkills(), std::back_inserter(ids));
  // The partition is stable, so lord, dragon and hero skills keep that order among the learnt and
  // among the rest; an id that can't be read counts as not learnt.
  std::stable_partition(ids.begin(), ids.end(), [](const std::string& id) {
    const auto skill = readActiveSkill(id);
    return skill && skill->isLearnt;
  });
  return ids;
}

/// All active skills that the player can use, those of the lord, the dragons and the heroes.
class ActiveSkillView : public PopupView {
 public:
  void build() override {
    for (const char* pictures : {"newHero", "science", "faceSkill", "dragonCave"}) loadPack(pictures);
    load(ui);
    coverScreen(ui.m_middleNode);
    ui.m_titleLabel->setString(getLang("118000"));
    ui.m_desNode->setVisible(false);
    ui.m_closeBtn.on([this] { closeSelf(); });
    ui.m_changeSkillBtn.on([this] { askToSwitchPage(*this); });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
    refreshOn({"GeneralSkillSwitch_back"}, [this] { refresh(); });
    refreshOn({askedNews}, [this] {
      const Lord lord = Lord::own();
      ui.m_changeSkillBtn->setEnabled(lord && !isAsked(lord.uuid()));
    });
    // Made before the grid, because cellAt hands *user to the cells it makes.
    user = add(make<SkillUser>(SkillUser::Screen::Panel));
    makeGrid();
    makeTabs();
  }

 private:
  static constexpr int columns = 3;

  void makeGrid() {
    grid = ui.m_listNode->add(make<TableViewMultiCol>(ui.m_listNode->getContentSize()));
    // Cells of the table are rows here, rounded up: with 3 columns, 7 skills give (7 + 2) / 3 = 3
    // rows, and no skills give 0.
    grid->setDelegate(
        {.gridSizeForTable =
             [](int) {
               return Size{168, 225};
             },
         .numberOfGridsInCell = [] { return columns; },
         .numberOfCellsInTableView = [this] { return (static_cast<int>(shown.size()) + columns - 1) / columns; },
         .gridAtIndex = [this](TableViewMultiCol&, int index) { return cellAt(static_cast<std::size_t>(index)); }});
  }

  Ref<TableViewCell> cellAt(std::size_t index) {
    // The last row may have fewer skills than columns; with 7 skills the indexes 7 and 8 end here
    // and their places stay empty.
    if (index >= shown.size()) return nullptr;
    auto cell = std::dynamic_pointer_cast<ActiveSkillCell>(grid->dequeueGrid());
    if (!cell) {
      cell = make<ActiveSkillCell>(*user, ui.m_listNode, [this](ActiveSkillCell& held, bool isDown) {
        ui.m_desNode->setVisible(isDown);
        if (isDown) describe(held);
      });
    }
    cell->refresh(shown[index]);
    return cell;
  }

  void makeTabs() {
    const std::array buttons{&ui.m_tab1Button, &ui.m_tab2Button, &ui.m_tab3Button, &ui.m_tab4Button};
    const std::array labels{&ui.m_tab1Label, &ui.m_tab2Label, &ui.m_tab3Label, &ui.m_tab4Label};
    for (std::size_t i = 0; i < tabs.size(); ++i) {
      bar.add(buttons[i]->get());
      (*labels[i])->setString(getLang(tabs[i].caption));
    }
    const std::string last = engine().defaults.getStringForKey(chosenTab);
    const auto known = std::ranges::find(tabs, last, &Tab::key);
    bar.choose(known == tabs.end() ? 0 : static_cast<int>(known - tabs.begin()));
    // Set after choose, so restoring the tab neither stores it again nor fills the grid.
    bar.changed = [this](int) {
      engine().defaults.setStringForKey(chosenTab, tab().key);
      showTab();
    };
  }

  const Tab& tab() const { return tabs[static_cast<std::size_t>(bar.getChosen())]; }

  /// The list stays where it is.
  void refresh() {
    ScrollView& list = *grid->getContainer()->ancestor<ScrollView>();
    // The position has to be read before showTab reloads the grid, and can be put back only once
    // the new rows are there.
    const double way = scrolledDown(list);
    skills = listSkills();
    showTab();
    scrollDown(list, way);
  }

  void showTab() {
    // A fresh copy of the full list, so that what one tab dropped is there again for the next.
    shown = skills;
    if (tab().owner != SkillOwner::None)
      std::erase_if(shown, [&](const std::string& id) { return ownerOfSkill(id) != tab().owner; });
    grid->reloadData();
    ui.m_changeNode->setVisible(tab().owner == SkillOwner::Lord && isSecondPageOpen());
  }

  /// A bubble beside the picture, or above it in the middle column.
  void describe(const ActiveSkillCell& cell) {
    const auto skill = readActiveSkill(cell.getSkill());
    ui.m_labelNode->removeAllChildren();
    ui.m_desNode->setVisible(skill.has_value());
    if (!skill) return;
    const double height = std::max(writeLines(*skill), 150.0);
    ui.m_desBg->setContentSize({360, height});
    // The picture's origin goes through world space into the list's own, so that it can be
    // compared with the list's middle however far the grid is scrolled.
    const Point picture = ui.m_listNode->convertToNodeSpace(cell.getPicture().convertToWorldSpace({}));
    const double middle = ui.m_listNode->getContentSize().width / 2;
    // The 20 on either side tolerate a picture not quite in the middle. In a list 504 wide the
    // middle is 252: a picture at 420 puts the bubble at 165, one at 84 puts it at 340, and one at
    // 260 gets it above itself.
    if (picture.x > middle + 20) {
      ui.m_desNode->setPosition(165, picture.y);
    } else if (picture.x < middle - 20) {
      ui.m_desNode->setPosition(340, picture.y);
    } else {
      ui.m_desNode->setPosition(middle, picture.y + height / 2 + 50);
    }
  }

  /// Answers how high they are together.
  double writeLines(const ActiveSkill& skill) {
    std::vector<Ref<Label>> lines{makeLine(skill.name, colors::white)};
    // A skill that is on but has no effect time left counts as running only if
    // isLordSkillActivated agrees.
    if (skill.isLearnt && (skill.effectLeft > 0 || (skill.isOn && isLordSkillActivated(skill.id)))) {
      lines.push_back(makeLine(getLang("169629"), runningSkill));
    } else if (skill.isLearnt && skill.coolDownLeft > 0) {
      lines.push_back(makeLine(getLang("146323"), coolingSkill));
    }
    lines.push_back(makeLine(skill.description, colors::white));
    double height = 0;
    for (const auto& line : lines) height += line->getContentSize().height;
    // Lines hang by their top edge around the node's origin: heights 20, 60 and 40 make 120, so
    // the tops lie at 60, 40 and -20 and the last line ends at -60.
    double top = height / 2;
    for (const auto& line : lines) {
      line->setPosition(0, top);
      top -= line->getContentSize().height;
    }
    return height;
  }

  Ref<Label> makeLine(const std::string& text, Color color) {
    const auto line = ui.m_labelNode->add(make<Label>(text, 16));
    // The width is fixed, and a height of 0 lets the text wrap to as many lines as it needs, so
    // writeLines measures its real height.
    line->setDimensions({330, 0});
    line->setColor(color);
    line->setAnchorPoint({0.5, 1});
    return line;
  }

  struct Ui : Layout {
    Ui() : Layout("ActiveSkillView", {.groups = {105, 5, 500}}) {}
    OUTLET(Node, m_middleNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(ControlButton, m_tab1Button, "onTab1ButtonClick");
    OUTLET(ControlButton, m_tab2Button, "onTab2ButtonClick");
    OUTLET(ControlButton, m_tab3Button, "onTab3ButtonClick");
    OUTLET(ControlButton, m_tab4Button, "onTab4ButtonClick");
    OUTLET(Label, m_tab1Label);
    OUTLET(Label, m_tab2Label);
    OUTLET(Label, m_tab3Label);
    OUTLET(Label, m_tab4Label);
    OUTLET(Node, m_changeNode);
    OUTLET(ControlButton, m_changeSkillBtn, m_changeNode, "onChangeSkillBtnClick");
    OUTLET(Node, m_desNode);
    OUTLET(Node, m_desBg, m_desNode);
    OUTLET(Node, m_labelNode, m_desNode);
    OUTLET(ControlButton, m_closeBtn, "onCloseClick");
  } ui;
  Ref<SkillUser> user;
  Ref<TableViewMultiCol> grid;
  TabBar bar;
  std::vector<std::string> skills;
  std::vector<std::string> shown;
};
const RegisterScreen<ActiveSkillView> screen{"game.CommonPopup.ActiveSkillView"};
const OpenEvent opener{"on_open_UseSkillPopUpView", screen.path, OpenEvent::Window};

}  // namespace

}  // namespace kingdom
