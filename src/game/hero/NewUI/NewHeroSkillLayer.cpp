/*
 * Shows the skills that a hero learns with its talents in a scrolling list, and up to two of its
 * own below a second title. build() loads the pictures and the layout, stretches it for high
 * screens and puts in the list; show() then fills the rows, the entry that HeroSkillsUi brings
 * along, and the own skills. The hero stays the same for the life of the view, while
 * HeroNews::Heroes repaints what can change about it.
 */
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/hero/HeroManager.h"
#include "game/hero/NewUI/HeroSkillRow.h"
#include "game/hero/NewUI/HeroSkillsUi.h"
#include "game/hero/heroFigures.h"
#include "game/hero/heroNews.h"
#include "screen/centred.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

/// The skills of a hero as they were before heroes had stars: those that it learns with its talents, and its own.
class NewHeroSkillLayer : public PopupView {
 public:
  explicit NewHeroSkillLayer(const Value& arguments)
      : hero(HeroManager::getInstance().hero(arguments["heroId"].text())) {}

  void build() override {
    if (!hero) return giveUp();
    loadHeroPictures();
    for (const char* pictures : {"science", "goods", "dragonCave"}) loadPack(pictures);
    load(ui);
    beginPanel(getLang("102539"), MainBar::Hero);
    addHero();
    // Made after addHero(), so that it takes the size of m_infoList once that has been stretched.
    list = ui.m_infoList->add(make<ScrollView>(ui.m_infoList->getContentSize()));
    ui.m_skillLabel->setString(getLang("169739"));
    ui.m_skillTitle->setString(getLang("118000"));
    ui.buildEntry(hero->id);
    refreshOn({HeroNews::Heroes}, [this] { show(); });
  }

 private:
  void addHero() {
    // Cut off at zero, so a low screen leaves the layout as it is. With 284 beyond, the figure
    // below becomes 852 + 284 - 300 = 836 high.
    const double beyond = std::max(heightBeyondPhone(), 0.0);
    add(make<ColorLayer>(colors::black, 255, engine().getScreenSize()), -1)->setPositionY(-beyond);
    growDown(*ui.m_bg, beyond);
    growDown(*ui.m_infoList, beyond);
    for (const Ref<Node>& place : {ui.img_heroBody.get(), ui.img_heroBg.get()})
      place->setPositionY(place->getPositionY() - beyond);
    if (const auto body = createHeroBody(hero->id, 852 + beyond - 300)) ui.img_heroBody->addChild(body);
    if (const auto ground = createHeroGround(hero->id)) ui.img_heroBg->add(ground)->setScale(2);
  }

  bool isAway() const { return hero->state == HeroState::Captured || hero->state == HeroState::Dead; }

  void show() {
    // Keep holds the place to which the player has scrolled; a refresh would otherwise throw him
    // back to the start.
    stackRows(*list, heroSkillRows(hero->id), HeroSkillRow::height, TableView::Offset::Keep);
    ui.showEntry(*hero);
    showOwnSkills();
  }

  void showOwnSkills() {
    const auto skills = hero->skillsOfStar(1);
    // With no skill at all both places stay as the layout has them, and skills[0] is not touched.
    if (skills.empty()) return;
    ui.first.show({skills[0]}, isAway());
    ui.second.place->setVisible(skills.size() > 1);
    if (skills.size() > 1) {
      ui.second.show({skills[1]}, isAway());
    } else if (ui.first.place) {
      // A single skill doesn't keep the place meant for the first of two, but moves to 320 while
      // the second place is hidden.
      ui.first.place->setPositionX(320);
    }
  }

  struct OwnSkill {
    // The number completes the names in the layout: "1" binds m_skillNode1, m_skillLv1,
    // m_skillDesc1 and m_skillPic1. The last three are bound with place as their parent.
    OwnSkill(Layout& ui, const std::string& number)
        : place(ui, "m_skillNode" + number),
          level(ui, "m_skillLv" + number, place),
          text(ui, "m_skillDesc" + number, place),
          picture(ui, "m_skillPic" + number, place) {}

    void show(const HeroSkill& skill, bool isGray) {
      level->setString("1");
      text->setString(skill.description());
      showIcon(*picture, {{skill.icon()}});
      // Follows showIcon(), because scale and grey belong to the pictures that it has just put
      // there.
      for (const auto& icon : picture->getChildren()) {
        icon->setScale(0.65);
        CCCommonUtilsForLua::setSpriteGray(icon, isGray);
      }
    }

    // Must stay the first member: members are built in the order of declaration, and the others
    // are handed place.
    Outlet<Node> place;
    Outlet<Label> level;
    Outlet<Label> text;
    Outlet<Node> picture;
  };

  struct Ui : HeroSkillsUi {
    Ui() : HeroSkillsUi("HeroSkillLayer.ccbi", {.viewType = 1, .groups = {4, 5, 105}, .enlargeOnTablet = true}) {}
    OUTLET(Node, img_heroBg);
    OUTLET(Node, img_heroBody);
    OUTLET(Node, m_bg);
    OUTLET(Node, m_infoList);
    OUTLET(Label, m_skillLabel);
    OUTLET(Label, m_skillTitle);
    OwnSkill first{*this, "1"};
    OwnSkill second{*this, "2"};
  } ui;
  HeroRef hero;
  Ref<ScrollView> list;
};

const RegisterScreen<NewHeroSkillLayer> screen{"game.hero.NewUI.NewHeroSkillLayer"};

}  // namespace

}  // namespace kingdom
