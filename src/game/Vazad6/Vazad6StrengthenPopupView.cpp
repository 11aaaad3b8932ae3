/*
 * A popup for one skill of one army, which shows its level, its experience and the price of the
 * next strengthening. build() wires the button and the messages that lead to refresh(), and
 * refresh() reads the skill, the price and the items held afresh each time. The button leads to
 * strengthen(), which sends the command or shows where the item can be had. The popup keeps only
 * the two ids, so what it shows always comes from the shared data of the strengthening module.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/Vazad6/strengthening.h"
#include "game/command/ArmySkillCmd.h"
#include "game/utility/gameConst.h"
#include "screen/PeriodEnd.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using namespace Vazad6Manager;
using CCCommonUtilsForLua::getPropById;

/// Strengthens a skill of an army, for items that the player collects.
class Vazad6StrengthenPopupView : public PopupView {
 public:
  explicit Vazad6StrengthenPopupView(const Value& arguments)
      : armyId(arguments["armyId"].text()), skillId(arguments["skillId"].text()) {}

  void build() override {
    if (skillId.empty()) return giveUp();
    load(ui);
    closeOnTouchOutside(ui.m_bg);
    ui.m_strengthenBtn->setTitle(getLang("5000030"));
    ui.m_strengthenBtn.on([this] { strengthen(); });
    showItem(*ui.m_itemNode, strengtheningRules().itemId, 60);
    // askedNews belongs here because the button's state depends on isAsked(), not just on the
    // skill and the items.
    refreshOn({STRENGTHEN_CHANGED, MSG_TOOL_CHANGE, askedNews}, [this] { refresh(); });
    // The price depends on how many strengthenings the day has had, so the end of the day is tied
    // to a new request for the skills.
    add(make<PeriodEnd>(strengtheningDayEnd, [] { make<ArmySkillsCmd>()->send(); }));
  }

 private:
  void refresh() {
    const ArmySkill skill = getArmySkill(skillId);
    const StrengtheningStep step = nextStrengthening();
    const std::int64_t held = itemCount(strengtheningRules().itemId);
    showIcon(*ui.m_iconNode, {{getPropById(skill.nowSkillId, "icon") + ".png"}});
    ui.m_nameLabel->setString(getLang(getPropById(skill.nowSkillId, "name")));
    ui.m_levelLabel->setString("Lv." + std::to_string(skill.level) + "/" + std::to_string(getStrenMaxLevel()));
    ui.m_expLabel->setString(std::to_string(skill.exp) + " (+" + std::to_string(step.exp) + ")");
    ui.m_costLabel->setString(std::to_string(held) + "/" + std::to_string(step.cost));
    // The same comparison as in strengthen(): red means that a press opens the item's sources
    // instead of sending the command. Holding exactly the cost is enough.
    ui.m_costLabel->setColor(held < step.cost ? colors::red : colors::white);
    // Off while a request is under way, which prevents a second one, and off at a level where the
    // building or the top level stops the skill.
    ui.m_strengthenBtn->setEnabled(!isAsked(StrengthenSkillCmd::cause) &&
                                   getStrenType(skill.level) == StrenType::normal);
  }

  void strengthen() {
    const std::string& item = strengtheningRules().itemId;
    if (itemCount(item) < nextStrengthening().cost) {
      openItemSource(item);
      return;
    }
    make<StrengthenSkillCmd>(armyId, skillId)->send();
  }

  struct Ui : Layout {
    Ui() : Layout("Vazad6StrengthenPopupView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_bg);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_levelLabel);
    OUTLET(Label, m_expLabel);
    OUTLET(Node, m_itemNode);
    OUTLET(Label, m_costLabel);
    OUTLET(ControlButton, m_strengthenBtn, "onStrengthenClick");
  } ui;
  const std::string armyId;
  const std::string skillId;
};

const RegisterScreen<Vazad6StrengthenPopupView> screen{"game.Vazad6.Vazad6StrengthenPopupView"};

}  // namespace

}  // namespace kingdom
