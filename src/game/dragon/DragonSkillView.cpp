/*
 * Shows the skills of one dragon as a row of icons and below it a list of skills, owned or not,
 * where a tap leads to the level-up window, to a hint or to the place a skill comes from. build()
 * makes the row and the list once, and refresh() fills both, again whenever the refresh message
 * comes. The panel keeps only the dragon's uuid and looks the dragon up each time, so a change
 * shows at the next refresh. The objects at the end make the panel reachable by path, by event and
 * by a call from the host.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "game/NewDragon/dragonSkills.h"
#include "game/NewDragon/skillIcon.h"
#include "game/dragon/wornSkills.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

class DragonSkillCell : public TableViewCell {
 public:
  static Size size() { return CCCommonUtilsForLua::isIosAndroidPad() ? Size{1536, 271} : Size{640, 113}; }

  void build() { CustomUtility::LoadUi(ui, *this); }

  void refresh(const ListedSkill& skill) {
    // Empty for a skill that is not owned as well as for one whose ownerId is empty; either way
    // the node for the wearer is hidden.
    const std::string wearer = skill.owned ? skill.owned->ownerId : "";
    showSkillIcon(*ui.m_picNode, skill.skillId,
                  {.side = 75, .frameSide = 80, .isSquare = true, .isGray = !skill.owned});
    ui.m_nameLabel->setString(skillTitle(skill.skillId, skill.level));
    ui.m_desLabel->setString(skill.owned ? skill.owned->description : firstText(skill.skillId));
    ui.m_ownNode->setVisible(!wearer.empty());
    if (!wearer.empty()) showDragonHead(*ui.m_dragonHeadNode, wearer);
  }

 private:
  // Stands in for the description that only an owned skill has. At the level a skill starts with,
  // the additions count zero times, so the text shows the base numbers of the table.
  static std::string firstText(const std::string& skillId) {
    return numberedSkillText(skillId, wholeNumber(getPropById(skillId, "init_lv")));
  }

  struct Ui : Layout {
    Ui() : Layout("DragonSkillCell.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_ownNode);
    OUTLET(Node, m_dragonHeadNode);
  } ui;
};

/// Leads to what teaches a skill: the dragon that is born with it, or an item.
void showSkillSource(const std::string& skillId) {
  // A dragon named here goes first: the item is then not looked at.
  const std::string dragon = getPropById(skillId, "born_dragon");
  if (!dragon.empty()) {
    openPanel("game.dragon.DragonPreviewView", {{"baseId", dragon}});
    return;
  }
  const std::string itemId = getPropById(skillId, "get_staff");
  const auto item = getToolInfo(itemId);
  // With at least one of the item in hand the player is led to the bag; with none, or with an item
  // that is not found, to where the item comes from.
  if (item && item->count > 0) {
    closeAllPopups();
    openHostScreen("DragonBagView");
  } else {
    openItemSource(itemId);
  }
}

/// The skills that a dragon wears, and below them all that there are. It is opened with the dragon's "uuid".
class DragonSkillView : public PopupView {
 public:
  explicit DragonSkillView(const Value& arguments) : uuid(arguments["uuid"].text()) {}

  void build() override {
    load(ui);
    beginPanel();
    // Stretched before the list view is made further down, since that takes its size from this
    // node and would otherwise get the shorter one.
    growDown(*ui.m_infoList);
    const Size ground = ui.m_bg->getContentSize();
    ui.m_bg->setContentSize({ground.width, ground.height + getExtendHeight()});
    ui.m_titleTxt->setString(getLang("164820"));
    ui.m_tipTxt->setString(getLang("164853"));
    ui.m_tipBtn.on([] { LuaController::showFAQ("45249"); });
    worn = ui.m_skillInfoList->add(make<ScrollView>(ui.m_skillInfoList->getContentSize(), Direction::Horizontal));
    list = ui.m_infoList->add(make<Rows>(ui.m_infoList->getContentSize(), DragonSkillCell::size()));
    list->setTapSlip(justBelow(30));
    list->touched = [this](const ListedSkill& skill) { open(skill); };
    refreshOn({MSG_DRAGON_SKILL_REFRESH_VIEW}, [this] { refresh(); });
  }

 private:
  using Rows = ListView<DragonSkillCell, ListedSkill>;

  void refresh() {
    // A dragon that is not found leaves the row as it was, while the list is still filled.
    if (const auto dragon = DragonController::getDragonInfoByUuid(uuid)) showWorn(*dragon);
    constexpr bool whole = true;
    // The scroll offset is kept, so a refresh does not throw the player back to the start of the
    // list.
    list->show(listedSkills(whole), Rows::Offset::Keep);
  }

  /// In the order in which the slots open.
  void showWorn(const Dragon& dragon) {
    // Sorts by unlock level and, unlike a plain map, keeps skills that share one, in the order the
    // dragon names them: levels 10, 1, 10 come out as 1, 10, 10.
    std::multimap<std::int64_t, std::string> byLevel;
    for (const auto& each : dragon.skills) {
      const auto skill = DragonController::getDragonSkillInfoByUuid(each);
      if (skill) byLevel.emplace(DragonController::getDragonSkillUnlockLevel(uuid, skill->index), each);
    }
    std::vector<Ref<Node>> icons;
    for (const auto& slot : byLevel) icons.push_back(createDragonSkillNodeWithUp(slot.second, uuid));
    fillSkillRow(*worn, icons, 120);
    ui.m_nameTxt->setString(getLang("164852", getLang(dragon.name)));
    // Four skills hide this node and keep the row still; a fifth shows it and lets the row scroll.
    ui.m_moreNode->setVisible(dragon.skills.size() > 4);
    worn->setTouchEnabled(ui.m_moreNode->isVisible());
  }

  void open(const ListedSkill& skill) const {
    // The order of the checks decides which answer a tap gets when several apply. skill.owned may
    // be read only past the second one, which sends skills that are not owned elsewhere.
    if (!isOpenNow("dragon_skill_levelup")) return hint(getLang("164560"));
    if (!skill.owned) return showSkillSource(skill.skillId);
    if (skill.level >= skill.owned->maxLevel) return hint(getLang("164827"));
    const auto dragon = DragonController::getDragonInfoByUuid(uuid);
    // Only a worn skill can be held back by its slot; one that is not worn goes on to the window.
    if (dragon && skill.isWorn() && isSlotLocked(*dragon, *skill.owned)) return hint(getLang("164832"));
    openWindow("game.dragon.DragonUpgradeSkillView", {{"skillUuid", skill.owned->uuid}, {"dragonUuid", uuid}});
  }

  struct Ui : Layout {
    Ui() : Layout("DragonSkillView.ccbi", {.viewType = 1}) {}
    OUTLET(Node, m_bg);
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_tipTxt);
    OUTLET(Label, m_nameTxt);
    OUTLET(Node, m_skillInfoList);
    OUTLET(Node, m_moreNode);
    OUTLET(Node, m_infoList);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  const std::string uuid;
  Ref<ScrollView> worn;
  Ref<Rows> list;
};
// Must stand above the opener, which reads its path: objects at this level are initialised from
// top to bottom within a file.
const RegisterScreen<DragonSkillView> screen{"game.dragon.DragonSkillView"};
const OpenEvent opener{"onOpen_DragonSkillView", screen.path, OpenEvent::Panel};
// Turns a call from the host into the event of the same name, with its data unchanged, and answers
// true whatever the event leads to.
const HostFunction named{"onOpen_DragonSkillView", [](const Value& data) {
                           onFireEvent("onOpen_DragonSkillView", data);
                           return true;
                         }};

}  // namespace

}  // namespace kingdom
