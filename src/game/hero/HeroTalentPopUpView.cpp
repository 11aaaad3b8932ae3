#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/hero/HeroManager.h"
#include "game/hero/HeroSkill.h"
#include "game/hero/heroNews.h"
#include "game/hero/heroOperations.h"
#include "game/hero/heroTalents.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Tells what a talent of a hero does, and raises it. Its opener hears of each raise that the player asks for.
class HeroTalentPopUpView : public PopupView {
 public:
  explicit HeroTalentPopUpView(const Value& arguments)
      : hero(HeroManager::getInstance().hero(arguments["heroId"].text())),
        skill{arguments["talentId"].text()},
        isRaising(arguments["isRaising"]) {}

  bool build() override {
    if (!hero || !heroTalent(*hero, skill.id) || !load(ui)) return false;
    closeOnTouchOutside(ui.m_bgNode);
    showIcon(*ui.m_picNode, {{skill.icon(), 80}});
    ui.m_nameLabel->setString(skill.name());
    ui.m_desLabel->setString(skill.description());
    ui.m_raiseBtn->setTitle(getLang("169836"));
    ui.on("onRaiseClick", [this] { raise(); });
    show();
    observe(HeroNews::Heroes, [this](const Value&) { show(); });
    return true;
  }

 private:
  void show() {
    const auto talent = heroTalent(*hero, skill.id);
    if (!talent) return closeSelf();
    ui.m_lvLabel->setString(std::to_string(talent->level) + "/" + std::to_string(talent->maxLevel));
    ui.m_pointLabel->setString(getLang("105031") + ":" + std::to_string(hero->talentPoints));
    ui.m_raiseBtn->setVisible(hero->isOwned && !talent->isFull());
    ui.m_raiseBtn->setEnabled(talent->isOpen && hero->talentPoints > 0 && !isAsking);
  }

  void raise() {
    if (isRaising) isRaising(skill.id);
    isAsking = true;
    ui.m_raiseBtn->setEnabled(false);
    raiseHeroTalent(hero->id, skill.id, 0, whileAlive([this] {
                      isAsking = false;
                      show();
                    }));
  }

  struct Ui : Layout {
    Ui() : Layout("HeroTalentPopUpView.ccbi") {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_lvLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_pointLabel);
    OUTLET(ControlButton, m_raiseBtn, "onRaiseClick");
  } ui;
  HeroRef hero;
  const HeroSkill skill;
  Value isRaising;
  bool isAsking = false;
};

const RegisterScreen<HeroTalentPopUpView> screen{"game.hero.HeroTalentPopUpView"};

}  // namespace

}  // namespace kingdom
