/*
 * Shows two lists of skills on two tabs that share one room, of which one is visible at a time.
 * Both lists are made in build(), and show() fills only the chosen one, so the other is brought up
 * to date when its tab is opened. Changing the tab starts at the beginning of the list, while news
 * about heroes keeps the place scrolled to. The rows for exclusive skills are
 * NewHeroSkillBaseCell, which look after their own refreshing and buttons.
 */
#include "CommonLib/externPlus.h"
#include "game/hero/HeroManager.h"
#include "game/hero/NewUI/HeroSkillRow.h"
#include "game/hero/NewUI/HeroSkillsUi.h"
#include "game/hero/NewUI/NewHeroSkillBaseCell.h"
#include "game/hero/heroFigures.h"
#include "game/hero/heroNews.h"
#include "screen/ListView.h"
#include "screen/TabBar.h"
#include "screen/centred.h"
#include "screen/loadPack.h"
#include "screen/screens.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

/// The skills of a hero: those that only it has, which come with its stars, and those that it learns with its talents.
class NewHeroSkillView : public PopupView {
 public:
  explicit NewHeroSkillView(const Value& arguments)
      : hero(HeroManager::getInstance().hero(arguments["heroId"].text())) {}

  void build() override {
    if (!hero) return giveUp();
    for (const char* pictures : {"newHero", "dragonCave", "science", "goods"}) loadPack(pictures);
    load(ui);
    beginPanel(getLang("102539"));
    fit();
    // Read after fit(), which stretches m_infoList; both lists get this same size and lie on top
    // of each other.
    const Size room = ui.m_infoList->getContentSize();
    exclusive = ui.m_infoList->add(make<ExclusiveSkills>(room, NewHeroSkillBaseCell::size));
    active = ui.m_infoList->add(make<ScrollView>(room));
    ui.buildEntry(hero->id);
    ui.m_initiativeButton->setTitle(getLang("169739"));
    ui.m_proprietaryButton->setTitle(getLang("118000"));
    tabs.add(ui.m_initiativeButton);
    tabs.add(ui.m_proprietaryButton);
    tabs.choose(Exclusive);
    // Set after the first choose(), so that choosing the opening tab doesn't already run show() in
    // the middle of build().
    tabs.changed = [this](int) { show(TableView::Offset::Start); };
    refreshOn({HeroNews::Heroes}, [this] { show(TableView::Offset::Keep); });
  }

 private:
  // In the order in which build() adds the buttons to tabs. Exclusive therefore belongs to
  // m_initiativeButton, and show() puts the arrow by the same pairing; change all three together.
  enum Tab { Exclusive, Active };
  using ExclusiveSkills = ListView<NewHeroSkillBaseCell, HeroExclusiveSkill>;

  void fit() {
    const double beyond = heightBeyondPhone();
    ui.img_heroBody->removeAllChildren();
    if (const auto body = createHeroBody(hero->id, 852 + beyond - 300)) ui.img_heroBody->addChild(body);
    constexpr double drawnFor = 1136;
    for (Node* place : {&*ui.img_heroBody, &*ui.img_heroBg})
      place->setPositionY(place->getPositionY() + drawnFor - (852 + beyond));
    growDown(*ui.m_infoList, beyond);
    growDown(*ui.m_cellBg, beyond);
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - beyond);
  }

  void show(TableView::Offset offset) {
    ui.showEntry(*hero);
    const bool isExclusive = tabs.getChosen() == Exclusive;
    ui.m_arrowSpr->setPositionX((isExclusive ? ui.m_initiativeButton : ui.m_proprietaryButton)->getPositionX());
    exclusive->setVisible(isExclusive);
    active->setVisible(!isExclusive);
    if (isExclusive) {
      std::vector<HeroExclusiveSkill> skills;
      // The row gets just the id wrapped as a skill, and asks for level, cost and the rest itself
      // each time it is painted.
      for (const auto& id : hero->exclusiveSkills()) skills.push_back({{id}});
      exclusive->show(std::move(skills), offset);
    } else {
      stackRows(*active, heroSkillRows(hero->id), HeroSkillRow::height, offset);
    }
  }

  struct Ui : HeroSkillsUi {
    Ui() : HeroSkillsUi("HeroSkillLayer_New.ccbi", {.groups = {4, 5, 105}, .enlargeOnTablet = true}) {}
    OUTLET(Node, img_heroBody);
    OUTLET(Node, img_heroBg);
    OUTLET(Node, m_infoList);
    OUTLET(Scale9Sprite, m_cellBg);
    OUTLET(Node, m_bottomNode);
    OUTLET(ControlButton, m_initiativeButton, "onInitiativeButtonClick");
    OUTLET(ControlButton, m_proprietaryButton, "onProprietaryButtonClick");
    OUTLET(Node, m_arrowSpr);
  } ui;
  HeroRef hero;
  TabBar tabs;
  Ref<ExclusiveSkills> exclusive;
  Ref<ScrollView> active;
};

const RegisterScreen<NewHeroSkillView> screen{"game.hero.NewUI.NewHeroSkillView"};

}  // namespace

}  // namespace kingdom
