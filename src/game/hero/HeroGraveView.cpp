/*
 * Shows the dead heroes in a strip and, for the chosen one, its level, experience, skills and the
 * time until it comes back. News of the heroes leads to showDead, which fills the strip; the strip
 * chooses a head and reports it to showHero, which sets the hero that the buttons and the clock
 * use. Once a second the clock renews the countdown and, when that has run out, asks the server
 * about the hero.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/hero/HeroManager.h"
#include "game/hero/HeroSkill.h"
#include "game/hero/HeroVaultView.h"
#include "game/hero/heroLevels.h"
#include "game/hero/heroNews.h"
#include "game/hero/heroOperations.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/particles.h"
#include "screen/placing.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The player's dead heroes, with the time until each comes back. It closes with the last of them.
class HeroGraveView : public HeroVaultView {
 public:
  void build() override {
    loadVault(ui, faceOfHero, "hero_graveyard_bg.png");
    beginPanel();
    ui.txt_heroStaleLable->setString(getLang("164879"));
    ui.txt_heroStaleCount->setColor(colors::green);
    ui.txt_talent->setString(getLang("160112"));
    CCCommonUtilsForLua::setSpriteGray(ui.img_talentNumBg, true);
    CCCommonUtilsForLua::setSpriteGray(ui.img_Talent, true);
    ui.node_heroKillPic->setVisible(false);
    ui.btn_heroKill->setEnabled(false);
    for (const Ref<Node>& hidden : {ui.node_heroUnlockShow.get(), ui.node_Talent.get()}) hidden->setVisible(true);
    addParticle(*ui.node_particle, "particle/HeroJail_rain");
    buildTip();

    ui.m_talentBtn.on([this] {
      if (hero) openPanel("game.hero.HeroTalentView", {{"heroId", hero->id}, {"skillId", ""}});
    });
    ui.m_infoBtn.on([this] {
      if (hero) openWindow("game.hero.HeroEffectView", {{"heroId", hero->id}});
    });
    // Set before the news is listened to: the strip reports its choice while it is being filled,
    // and without a listener no hero would be shown.
    strip->chosen = [this](const std::string& heroId) { showHero(heroId); };
    refreshOn({HeroNews::Heroes}, [this] { showDead(); });
    every(1, [this] {
      if (!hero) return;
      showTime();
      seeToRevival();
    });
  }

 private:
  struct SkillSlot {
    Outlet<Node>& node;
    Outlet<Label>& level;
    Outlet<Node>& icon;
  };

  void showDead() {
    std::vector<std::string> dead;
    for (const auto& one : HeroManager::getInstance().heroes()) {
      if (one->isOwned && one->state == HeroState::Dead) dead.push_back(one->id);
    }
    if (dead.empty()) return closeSelf();
    // News ends the wait after a request, so the next tick may ask again at once for a hero whose
    // time is up.
    nextCheck = 0;
    // The hero on view stays chosen while it is still in the list; otherwise the strip takes the
    // first one.
    strip->show(dead, hero ? hero->id : "");
  }

  void showHero(const std::string& heroId) {
    const HeroRef chosen = HeroManager::getInstance().hero(heroId);
    if (!chosen) return closeSelf();  // the player has logged out
    hero = chosen;
    ui.m_titleTxt->setString(hero->title());
    ui.m_nameTxt->setString(hero->name());
    ui.m_nNode->setVisible(hero->talentPoints > 0);
    ui.m_nLabel->setString(std::to_string(hero->talentPoints));
    const double needed = experienceForNextLevel(*hero);
    ui.m_expLevelTxt->setString(std::to_string(hero->level));
    ui.m_expBar->setScaleX(ratio(hero->exp, needed));
    ui.m_expTxt->setString(numberText(hero->exp) + "/" + numberText(needed));
    showSkills();
    showFigure(hero->id, true);
    // At once, or the countdown of the hero before would stay until the next tick.
    showTime();
  }

  void showTime() {
    ui.txt_heroStaleCount->setString(TimeLeft(hero->revivedAt - static_cast<double>(getTimeStamp())).text());
  }

  /// Only by the clock: the server may answer that the hero is still dead, and each answer shows the heroes anew.
  void seeToRevival() {
    // With revivedAt 500, the tick at 499 does nothing and the one at 500 asks. The ticks after it
    // stay quiet until 500 plus longestWait, unless news comes first.
    const auto now = static_cast<double>(getTimeStamp());
    if (hero->revivedAt > now || now < nextCheck) return;
    // Noted before the request, because news sets it back to 0 in showDead, and a later assignment
    // would undo that.
    nextCheck = now + LuaCommandBase::longestWait;  // after a refusal, or without an answer
    checkRevival(hero->id);
  }

  // The first skills of the hero, with a tip about the one that is tapped

  void showSkills() {
    skills = hero->skillsOfStar(1);
    // No more skills than slots, so that a place in skills is also the number of its slot; showTip
    // relies on that.
    skills.resize(std::min(skills.size(), slots.size()));
    for (std::size_t i = 0; i < slots.size(); ++i) {
      slots[i].node->setVisible(i < skills.size());
      if (i < skills.size()) showSkill(slots[i], {{skills[i]}});
    }
    // The screen's middle is turned into the row's own space, where the slots have their
    // positions. A single skill stands in that middle; otherwise the first slot returns to the
    // place that buildTip noted, as an earlier hero may have moved it.
    const Node& row = *slots[0].node->getParent();
    const double middle = row.convertToNodeSpace({engine().getScreenSize().width / 2, 0}).x;
    slots[0].node->setPositionX(skills.size() == 1 ? middle : firstSlot);
  }

  static void showSkill(const SkillSlot& slot, const HeroExclusiveSkill& skill) {
    slot.level->setString(std::to_string(skill.level()));
    showIcon(*slot.icon, {{skill.icon(), 90}});
    for (const auto& icon : slot.icon->getChildren()) CCCommonUtilsForLua::setSpriteGray(icon, true);
  }

  // Notes the layout's first slot and tip height before a hero is shown, since showSkills moves
  // that slot and showTip resizes that background. A later call would take changed values for the
  // usual ones.
  void buildTip() {
    firstSlot = slots[0].node->getPositionX();
    tipHeight = ui.spr_heroSkillBG->getContentSize().height;
    ui.node_skillTips->setVisible(false);
    ui.m_skillBtn1.on([this] { showTip(0); });
    ui.m_skillBtn2.on([this] { showTip(1); });
    // In front of the skills, so that a tap on the other one ends this tip first.
    const auto beside = make<OutsideTouch>(ui.spr_heroSkillBG, OutsideTouch::Rule{OutsideTouch::When::Press},
                                           [this] { ui.node_skillTips->setVisible(false); });
    // The press that hides the tip still reaches the button below it, so a tap on the other skill
    // closes one tip and opens the next.
    beside->setSwallowsTouches(false);
    addChild(beside, 1);
  }

  void showTip(std::size_t place) {
    if (place >= skills.size()) return;
    const HeroSkill skill{skills[place]};
    ui.txt_skillTitle->setString(skill.name());
    ui.txt_skillContent->setString(skill.description());
    constexpr double usualText = 100;
    // The text is set by now, so its height is the new one. Up to 100 fits into the usual
    // background: a text 130 high makes it 30 higher, one of 80 leaves it at tipHeight.
    const double wanted = tipHeight + std::max(ui.txt_skillContent->getContentSize().height - usualText, 0.0);
    const Size size = ui.spr_heroSkillBG->getContentSize();
    ui.spr_heroSkillBG->setContentSize({size.width, wanted});
    // Moved by the change since the last tip, not from a fixed place: after a tip 30 higher than
    // usual, a usual one moves the line and the title down by 30 again.
    for (const Ref<Node>& above : {Ref<Node>(ui.spr_heroSkillLine), Ref<Node>(ui.txt_skillTitle)})
      above->setPositionY(above->getPositionY() + wanted - size.height);
    ui.node_skillTips->setPositionX(placeIn(*ui.node_skillTips->getParent(), *slots[place].node).x);
    ui.node_skillTips->setVisible(true);
  }

  struct Ui : HeroVaultView::Ui {
    Ui() : HeroVaultView::Ui("YingXiongGraveView.ccbi") {}
    OUTLET(Node, m_nNode);
    OUTLET(Label, m_nLabel, m_nNode);
    OUTLET(Node, node_Talent);
    OUTLET(ControlButton, m_talentBtn, node_Talent, "onClickTalent");
    OUTLET(Sprite, img_talentNumBg, node_Talent);
    OUTLET(Sprite, img_Talent, node_Talent);
    OUTLET(Label, txt_talent, node_Talent);
    OUTLET(Label, m_expLevelTxt);
    OUTLET(Node, m_expBar);
    OUTLET(Label, m_expTxt);
    OUTLET(Node, node_heroUnlockShow);
    OUTLET(Label, txt_heroStaleLable, node_heroUnlockShow);
    OUTLET(Label, txt_heroStaleCount, node_heroUnlockShow);
    OUTLET(Node, node_heroKillPic);
    OUTLET(ControlButton, btn_heroKill);
    OUTLET(Node, m_skillNode1);
    OUTLET(Label, m_skillLevelText1, m_skillNode1);
    OUTLET(Node, m_skillPicNode1, m_skillNode1);
    OUTLET(ControlButton, m_skillBtn1, m_skillNode1, "onClickSkill1");
    OUTLET(Node, m_skillNode2);
    OUTLET(Label, m_skillLevelText2, m_skillNode2);
    OUTLET(Node, m_skillPicNode2, m_skillNode2);
    OUTLET(ControlButton, m_skillBtn2, m_skillNode2, "onClickSkill2");
    OUTLET(Node, node_skillTips);
    OUTLET(Scale9Sprite, spr_heroSkillBG, node_skillTips);
    OUTLET(Node, spr_heroSkillLine, node_skillTips);
    OUTLET(Label, txt_skillTitle, node_skillTips);
    OUTLET(Label, txt_skillContent, node_skillTips);
  } ui;
  // Holds references to the outlets, so the slots see what the layout puts there after
  // construction.
  const std::array<SkillSlot, 2> slots{{{ui.m_skillNode1, ui.m_skillLevelText1, ui.m_skillPicNode1},
                                        {ui.m_skillNode2, ui.m_skillLevelText2, ui.m_skillPicNode2}}};
  HeroRef hero;
  double nextCheck = 0;  ///< from when on the server is asked again whether the hero lives
  std::vector<std::string> skills;
  double firstSlot = 0;
  double tipHeight = 0;
};

const RegisterScreen<HeroGraveView> screen{"game.hero.HeroGraveView"};

}  // namespace

}  // namespace kingdom
