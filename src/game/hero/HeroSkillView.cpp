/*
 * Lists the active skills under five tabs, where the player uses a learnt one or goes to the
 * talents for the rest. The view makes new cells from shownHeroSkills() when the tab changes or
 * news of heroes comes. Between these, each cell keeps itself up to date with a countdown and news
 * of requests. The screen can be opened by its path, by an event or by a host function that fires
 * that same event.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "game/hero/HeroSkill.h"
#include "game/hero/heroNews.h"
#include "game/hero/skillActions.h"
#include "game/utility/nodeDecoration.h"
#include "screen/Countdown.h"
#include "screen/OpenEvent.h"
#include "screen/TabBar.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/particles.h"
#include "screen/screens.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

using State = HeroActiveSkill::State;

/// An active skill of any hero: the player uses it, or goes to where it is learnt.
class HeroSkillCell : public Node {
 public:
  // Given to stackRows() as the height of each row, so it has to suit the cell's layout.
  static constexpr double height = 145;

  // The inner braces fill the HeroSkill base, which holds the id.
  explicit HeroSkillCell(const std::string& skillId) : skill{{skillId}} {
    CustomUtility::LoadUi(ui, *this);
    ui.m_nameLabel->setString(skill.name());
    ui.m_desLabel->setString(skill.effectText());
    showIcon(*ui.m_picNode, {{skill.icon(), 80}});
    // Has to follow showIcon(), since it greys the children that are there by then.
    for (const auto& icon : ui.m_picNode->getChildren()) CCCommonUtilsForLua::setSpriteGray(icon, !skill.isOwned());
    ui.m_btnView->setTitle(getLang("115018"));
    ui.m_btnView.on([this] { openTalentOf(skill); });
    ui.m_btnUse.on([this] { useLearntSkill(skill); });
    // Added only here, when the cell is made; show() takes the particles away once the skill is no
    // longer active.
    if (skill.state() == State::Active) addParticles(*ui.m_parNode, "particle/HeroSkill_", 0, 1);
    // The first function tells how much time is left, the second draws it.
    const auto countdown =
        add(make<Countdown>([this] { return skill.timeLeft(); }, [this](const TimeLeft& time) { show(time); }));
    // A request under way locks the button without any change in the time, so the countdown is
    // told to redraw. The reference to it holds because the countdown is a child of this cell.
    refreshOn(*this, {askedNews}, [&shown = *countdown] { shown.refresh(); });
  }

 private:
  void show(const TimeLeft& time) {
    // Read anew, because the time alone doesn't tell an active skill from one that cools down.
    const State state = skill.state();
    ui.m_btnView->setVisible(state == State::Unlearnt);
    ui.m_btnUse->setVisible(state != State::Unlearnt);
    // Once the skill has been asked for, the button stays locked while the request is pending,
    // even though the state is still Ready.
    ui.m_btnUse->setEnabled(state == State::Ready && !isAsked(skill.id));
    ui.m_btnUse->setTitle(state == State::Ready ? getLang("169631") : "");
    ui.m_timeNode->setVisible(static_cast<bool>(time));
    ui.m_timeTxt->setString(skillTimeText(skill));
    if (state != State::Active) ui.m_parNode->removeAllChildren();
  }

  struct Ui : Layout {
    Ui() : Layout("HeroSkillCell.ccbi") {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_picNode);
    OUTLET(ControlButton, m_btnUse, "onBtnUseClick");
    OUTLET(ControlButton, m_btnView, "onBtnViewClick");
    OUTLET(Node, m_timeNode);
    OUTLET(Label, m_timeTxt, m_timeNode);
    OUTLET(Node, m_parNode);
  } ui;
  const HeroActiveSkill skill;
};

/// The active skills of all heroes, also of those that the player doesn't have, by what they are good for.
class HeroSkillView : public PopupView {
 public:
  void build() override {
    for (const char* pictures : {"newHero", "science", "goods"}) loadPack(pictures);
    load(ui);
    beginPanel(getLang("169621"));
    addWrapSprite(ui.m_bgNode, "technology_09.png", engine().getScreenSize().height);
    // Has to come before the scroll view, which takes its size from this node. A screen shorter
    // than the phone's counts as 0, so the list never shrinks.
    growDown(*ui.m_infoList, std::max(heightBeyondPhone(), 0.0));
    list = ui.m_infoList->add(make<ScrollView>(ui.m_infoList->getContentSize()));
    for (const auto& tab : all) {
      tab.label->setString(getLang(tab.text));
      tabs.add(tab.button);
    }
    // Chosen before `changed` is set, so this first choice doesn't call show().
    tabs.choose(0);
    // A new tab starts at the top, while news of heroes keeps the place to which the player has
    // scrolled.
    tabs.changed = [this](int) { show(TableView::Offset::Start); };
    refreshOn({HeroNews::Heroes}, [this] { show(TableView::Offset::Keep); });
  }

 private:
  // Refers to outlets of `ui`, which is declared before the tabs and so outlives them.
  struct Tab {
    Outlet<ControlButton>& button;
    Outlet<Label>& label;
    const char* text;
  };

  void show(TableView::Offset offset) {
    const int chosen = tabs.getChosen();
    // The counter runs along with the tabs, so their order in `all` has to match the one in which
    // build() adds them to the bar.
    for (int i = 0; const auto& tab : all)
      tab.label->setColor(i++ == chosen ? Color{255, 213, 105} : Color{123, 106, 91});
    std::vector<Ref<Node>> rows;
    for (const auto& id : shownHeroSkills()) {
      const std::int64_t use = wholeNumber(CCCommonUtilsForLua::getPropById(id, "where"));
      // The first tab takes every skill. Tab 2 takes only rows whose "where" is 2, and a row with
      // a number that no tab has appears under the first one alone.
      if (chosen == 0 || use == chosen) rows.push_back(make<HeroSkillCell>(id));
    }
    stackRows(*list, rows, HeroSkillCell::height, offset);
  }

  struct Ui : Layout {
    Ui() : Layout("HeroSkillView.ccbi", {.groups = {105, 5}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_bgNode);
    OUTLET(ControlButton, m_btnAll, "onBtnAllClick");
    OUTLET(ControlButton, m_btnWar, "onBtnWarClick");
    OUTLET(ControlButton, m_btnDev, "onBtnDevClick");
    OUTLET(ControlButton, m_btnAss, "onBtnAssClick");
    OUTLET(ControlButton, m_btnBorn, "onBtnBornClick");
    OUTLET(Label, m_marqueeAll);
    OUTLET(Label, m_marqueeWar);
    OUTLET(Label, m_marqueeDev);
    OUTLET(Label, m_marqueeAss);
    OUTLET(Label, m_marqueeBorn);
  } ui;
  /// In the order of the numbers that the skills' rows give for their use.
  const std::array<Tab, 5> all{{{ui.m_btnAll, ui.m_marqueeAll, "169622"},
                                {ui.m_btnWar, ui.m_marqueeWar, "169624"},
                                {ui.m_btnDev, ui.m_marqueeDev, "169625"},
                                {ui.m_btnAss, ui.m_marqueeAss, "169626"},
                                {ui.m_btnBorn, ui.m_marqueeBorn, "169623"}}};
  TabBar tabs;
  // Made in build() and used by show(), so it has to exist before a tab or news can call that.
  Ref<ScrollView> list;
};

const RegisterScreen<HeroSkillView> screen{"game.hero.HeroSkillView"};
// Uses the path of `screen`, which is why that is defined above it: within a file such objects are
// set up in order.
const OpenEvent opener{"onOpen_HeroSkillView", screen.path, OpenEvent::Panel};
// Lets the host open the screen by a call as well. It takes the way of the event and reports true
// in any case.
const HostFunction named{"onOpen_HeroSkillView", [](const Value& data) {
                           onFireEvent("onOpen_HeroSkillView", data);
                           return true;
                         }};

}  // namespace

}  // namespace kingdom
