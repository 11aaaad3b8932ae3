/*
 * Builds the pages that lie behind the topics: the list itself, the three heroes or dragons, one
 * hero or dragon, and a place such as the kingdom. The list opens a page for the button pressed,
 * the page of three leads on to a single unit, and units and places lead to pages of text. A
 * constructor loads its layout first and stops if that fails, so whoever creates a page can ask
 * isLoaded whether it is usable. The host can also create a single place or unit page by numbers.
 */
#include "game/civilization/prestige/introduction/topicPages.h"

#include <array>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Sprite.h"
#include "game/civilization/prestige/introduction/CivilizationIntroduce6.h"
#include "game/hero/heroFigures.h"
#include "game/utility/IntroductionPage.h"
#include "game/utility/nodeDecoration.h"
#include "screen/gameNodes.h"
#include "screen/icons.h"
#include "screen/loadPack.h"

namespace kingdom {

namespace {

void loadPictures() { loadPack("vazad6_ext"); }

/// A page with a large picture that leads to one or two texts.
class TopicPage : public IntroductionPage {
 protected:
  /// Without a second text there is only one way on.
  bool set(const char* title, const char* first, const char* second = nullptr) {
    // The layout comes first because the lines below use its outlets. On false the derived
    // constructors return at once, before they touch a button or a picture.
    load(ui);
    if (!isLoaded()) return false;
    loadPictures();
    ui.m_returnBtn.on([this] { leave(); });
    ui.m_titleLabel->setString(getLang(title));
    ui.m_introLabel1->setString(getLang(first));
    if (second) ui.m_introLabel2->setString(getLang(second));
    // The second button, its label and its sprite appear or vanish together, so that no part of an
    // absent second text is left on the page.
    for (const Ref<Node>& part : {Ref<Node>(ui.m_introduceBtn2), Ref<Node>(ui.m_introLabel2), ui.m_introSpr2.get()})
      part->setVisible(second != nullptr);
    return true;
  }
  /// Until all pictures are there the layout shows its own.
  static bool arePicturesThere() {
    // The array calls loadPack for the three packs before the results are looked at. Joined with
    // && the calls would stop at the first pack that is not there, and the others would not be
    // asked for.
    const bool isThere[] = {loadPack("vazad6"), loadPack("newHero"), loadPack("dragonNpc")};
    return std::ranges::all_of(isThere, std::identity());
  }
  void showPicture(const char* picture, double scale) const {
    changePicture(*ui.m_bgSprite, picture);
    ui.m_bgSprite->setScale(scale);
  }

  struct Ui : PageLayout {
    Ui() : PageLayout("CivilizationIntroduce5.ccbi", {.viewType = 1, .groups = {100}}) {}
    OUTLET(Node, m_bgNode);
    OUTLET(Sprite, m_bgSprite);
    OUTLET(Label, m_introLabel1);
    OUTLET(Label, m_introLabel2);
    OUTLET(Node, m_introSpr2);
    OUTLET(ControlButton, m_introduceBtn1, "onIntroBtn1Click");
    OUTLET(ControlButton, m_introduceBtn2, "onIntroBtn2Click");
  } ui;
};

/// The kingdom, or the mine: how it came about, and how it is played.
class PlacePage : public TopicPage {
 public:
  PlacePage(const char* title, const char* picture, TextPageNumber text) {
    // The first text is the background and the second how it is played; the two buttons below must
    // keep that order.
    if (!set(title, "5530120", "5530122")) return;
    if (arePicturesThere()) showPicture(picture, 1.1);
    ui.m_introduceBtn1.on([this, text] { open<CivilizationIntroduce6>(text, TextKind::Background); });
    ui.m_introduceBtn2.on([this, text] { open<CivilizationIntroduce6>(text, TextKind::HowToPlay); });
  }
};

/// One of the heroes or dragons of the civilizations.
class UnitPage : public TopicPage {
 public:
  // The number is an index from 0 to 2 and is not checked here, so callers have to keep it in that
  // range.
  UnitPage(bool isDragon, std::size_t number) {
    const auto& all = isDragon ? introducedDragons : introducedHeroes;
    const auto& unit = all.units[number];
    if (!set(unit.name, all.storyTitle)) return;
    // The figure means two things: for a dragon the name of a picture, for a hero an id from which
    // a body is created. Without the packs neither is tried.
    if (arePicturesThere()) isDragon ? showPicture(unit.figure, 0.8) : showHero(unit.figure);
    // The reverse of the subtraction in introductionText: number 2 plus 2 for Unit1 gives 4, which
    // is Unit3.
    const auto text = static_cast<TextPageNumber>(static_cast<std::size_t>(TextPageNumber::Unit1) + number);
    ui.m_introduceBtn1.on(
        [this, text, isDragon] { open<CivilizationIntroduce6>(text, TextKind::Background, isDragon); });
  }

 private:
  void showHero(const char* heroId) const {
    constexpr double height = 450;
    const auto hero = createHeroBody(heroId, height);
    // Without a body the layout's own picture stays visible, only smaller. With one, that picture
    // is hidden and the body is added to the background node.
    if (!hero) return ui.m_bgSprite->setScale(0.6);
    ui.m_bgSprite->setVisible(false);
    hero->setAnchorPoint({0.5, 0.5});
    ui.m_bgNode->addChild(hero);
  }
};

/// The three heroes or the three dragons of the civilizations.
class UnitsPage : public IntroductionPage {
 public:
  explicit UnitsPage(bool isDragon) {
    load(ui);
    if (!isLoaded()) return;
    loadPictures();
    ui.m_returnBtn.on([this] { leave(); });
    const auto& all = isDragon ? introducedDragons : introducedHeroes;
    ui.m_titleLabel->setString(getLang(all.title));
    CCCommonUtilsForLua::setButtonTitle(ui.m_returnBtn, getLang("108725"));
    ui.m_armyBtn1.on([this, isDragon] { open<UnitPage>(isDragon, 0); });
    ui.m_armyBtn2.on([this, isDragon] { open<UnitPage>(isDragon, 1); });
    ui.m_armyBtn3.on([this, isDragon] { open<UnitPage>(isDragon, 2); });
    // Loaded in a statement of its own, so that this pack is asked for even when dragonCave is not
    // there.
    const bool hasHeroes = loadPack("newHero");
    // Both packs are needed for either list: heroes, too, keep the pictures of the layout while
    // dragonCave is missing.
    const bool hasPictures = loadPack("dragonCave") && hasHeroes;
    if (hasPictures && !isDragon) loadPack("newHero_head");
    const Ref<ControlButton> buttons[] = {ui.m_armyBtn1, ui.m_armyBtn2, ui.m_armyBtn3};
    for (std::size_t i = 0; i < all.units.size(); ++i) {
      ui.names[i]->setString(getLang(all.units[i].name));
      // Names are set in any case. Heads and button frames change together or not at all, so the
      // list does not mix new pictures with those of the layout.
      if (!hasPictures) continue;
      changePicture(*ui.pictures[i], all.units[i].head);
      ui.pictures[i]->setScale(0.8);
      setButtonPicture(buttons[i], "vazad6-kuang8.png");
    }
  }

 private:
  struct Ui : PageLayout {
    Ui() : PageLayout("CivilizationIntroduce3.ccbi", {.viewType = 1, .groups = {204, 7}}) {}
    std::array<Outlet<Label>, 3> names{
        {{*this, "m_armyNameLabel1"}, {*this, "m_armyNameLabel2"}, {*this, "m_armyNameLabel3"}}};
    std::array<Outlet<Sprite>, 3> pictures{
        {{*this, "m_armySprite1"}, {*this, "m_armySprite2"}, {*this, "m_armySprite3"}}};
    OUTLET(ControlButton, m_armyBtn1, "onArmyBtn1");
    OUTLET(ControlButton, m_armyBtn2, "onArmyBtn2");
    OUTLET(ControlButton, m_armyBtn3, "onArmyBtn3");
  } ui;
};

// The root of the topics. Unlike the other pages here it wires no return button, since it stands
// inside the popup in place of the pager's pages.
class TopicsPage : public IntroductionPage {
 public:
  TopicsPage() {
    load(ui);
    if (!isLoaded()) return;
    loadPictures();
    ui.m_nameLabel1->setString(getLang("5530101"));
    ui.m_nameLabel3->setString(getLang("5530104"));
    ui.m_nameLabel4->setString(getLang("5530124"));
    ui.m_nameLabel5->setString(getLang("5530119"));
    for (const Ref<Node>& name : {Ref<Node>(ui.m_nameLabel1), Ref<Node>(ui.m_nameLabel2), Ref<Node>(ui.m_nameLabel3),
                                  Ref<Node>(ui.m_nameLabel4), Ref<Node>(ui.m_nameLabel5)})
      fitMarqueeStyle(name);
    ui.m_nameButton1.on([this] { open<CivilizationIntroduce6>(TextPageNumber::Civilization); });
    ui.m_nameButton2.on([this] { open<BuildingsPage>("CivilizationIntroduce1.ccbi", std::vector<int>{27}); });
    ui.m_nameButton3.on([this] { open<UnitsPage>(false); });
    ui.m_nameButton4.on([this] { open<UnitsPage>(true); });
    ui.m_nameButton5.on([this] { open<PlacePage>("5530119", "vazad6Kingdom.png", TextPageNumber::Kingdom); });
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("CivilizationIntroduce2.ccbi", {.viewType = 1, .groups = {100}}) {}
    OUTLET(Marquee, m_nameLabel1);
    OUTLET(Marquee, m_nameLabel2);
    OUTLET(Marquee, m_nameLabel3);
    OUTLET(Marquee, m_nameLabel4);
    OUTLET(Marquee, m_nameLabel5);
    OUTLET(ControlButton, m_nameButton1, "onNameButton1");
    OUTLET(ControlButton, m_nameButton2, "onNameButton2");
    OUTLET(ControlButton, m_nameButton3, "onNameButton3");
    OUTLET(ControlButton, m_nameButton4, "onNameButton4");
    OUTLET(ControlButton, m_nameButton5, "onNameButton5");
  } ui;
};

/// The numbers by which the game knows them: the page of a place, or of the hero or dragon of that place in the list.
Ref<IntroductionPage> makeTopic(std::int64_t page, std::int64_t unit, bool isDragon) {
  enum { Mine = 1, Unit = 3 };
  if (page == Mine) return make<PlacePage>("149904", "vazad6Lode.png", TextPageNumber::Mine);
  // The host counts units from 1, so 2 becomes index 1. The range is tested before the
  // subtraction; a unit of 0 or 4 falls through to the kingdom, as does an unknown page.
  if (page == Unit && unit >= 1 && unit <= 3) return make<UnitPage>(isDragon, static_cast<std::size_t>(unit - 1));
  return make<PlacePage>("5530119", "vazad6Kingdom.png", TextPageNumber::Kingdom);
}

/// For the game, which may show one alone. No other page leads to the mine.
const HostFunction topicPage{"CivilizationIntroduce5.create", [](const Arguments& given) -> Value {
                               constexpr int dragon = 2;
                               const auto page =
                                   makeTopic(given[0].integer(), given[2].integer(), given[3].integer() == dragon);
                               page->returned = [returned = given[1]] { returned(); };
                               return page->isLoaded() ? Value(page) : Value();
                             }};

}  // namespace

Ref<Node> createCivilizationTopics() {
  const auto page = make<TopicsPage>();
  return page->isLoaded() ? page : nullptr;
}

}  // namespace kingdom
