/*
 * Builds the pages that introduce the new army, from a menu with five buttons down to single
 * texts. Each page loads its layout in its constructor, fills it from the tables of text ids at
 * the top and gives its buttons handlers that open the next page. All texts end in a TextPage;
 * units and places have a page with a picture in between. Pictures come in packs that may still be
 * missing, so pages ask for these first and otherwise keep what the layout shows.
 */
#include "game/Vazad6/Vazad6Introduction/introductionMenu.h"

#include <array>

#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/utility/IntroductionPage.h"
#include "game/utility/nodeDecoration.h"
#include "screen/gameNodes.h"
#include "screen/icons.h"
#include "screen/loadPack.h"

namespace kingdom {

namespace {

/// The ids of a heading and of the text below it. Mine and kingdom tell their story and how they are played.
struct Topic {
  const char* title;
  const char* story;
  const char* howToPlay;
};
// Army and units have a single text, so their third id repeats the second.
constexpr Topic army{"149901", "149909", "149909"};
constexpr Topic mine{"149925", "149927", "149928"};
constexpr Topic kingdomTopic{"149905", "149929", "149930"};

struct Unit {
  const char* picture;
  Topic topic;
};
constexpr std::array<Unit, 4> units{{
    {"ico107010_big.png", {"149917", "149918", "149918"}},
    {"ico107110_big.png", {"149919", "149920", "149920"}},
    {"ico107210_big.png", {"149921", "149922", "149922"}},
    {"ico107310_big.png", {"149923", "149924", "149924"}},
}};

constexpr const char* storyTitle = "149908";
constexpr const char* howToPlayTitle = "149926";

/// The pictures are downloaded. Until they are there the layouts show their own.
bool arePicturesThere() {
  // Both packs are asked for at each call, but only the second one decides the answer.
  loadPack("vazad6_ext");
  return loadPack("vazad6");
}

void showLarge(Sprite& sprite, const std::string& picture, double scale) {
  // The scale is meant for the new picture. When that cannot be set, the layout's own picture
  // keeps its own scale.
  if (changePicture(sprite, picture)) sprite.setScale(scale);
}

/// A text, in a box that it can be scrolled in when it is long.
class TextPage : public IntroductionPage {
 public:
  // Chooses both the subheading and which of a topic's two texts is shown.
  enum Part { Story, HowToPlay };

  explicit TextPage(const Topic& topic, Part part = Story) {
    load(ui);
    // Without a layout there are no nodes behind the outlets, so nothing below may run. The other
    // pages here keep the same order.
    if (!isLoaded()) return;
    // The answer does not matter here, as this page sets no picture itself; the call just asks for
    // the packs.
    arePicturesThere();
    ui.m_returnBtn.on([this] { leave(); });
    ui.m_titleLabel->setString(getLang(topic.title));
    ui.m_desLabel1->setString(getLang(part == Story ? storyTitle : howToPlayTitle));
    ui.m_desLabel2->setString(getLang(part == Story ? topic.story : topic.howToPlay));
    // Comes after the text is set, as its length decides whether there is anything to scroll.
    letScroll(ui.m_desLabel2, *ui.m_scrollNode);
  }

 private:
  struct Ui : PageLayout {
    Ui() : PageLayout("Vazad6Introduce6.ccbi", {.viewType = 1, .groups = {8}}) {}
    OUTLET(Label, m_desLabel1);
    OUTLET(Label, m_desLabel2);
    OUTLET(Node, m_scrollNode);
  } ui;
};

/// One kind of soldiers, large, and the way to its story.
class UnitPage : public IntroductionPage {
 public:
  explicit UnitPage(const Unit& unit) {
    load(ui);
    if (!isLoaded()) return;
    ui.m_returnBtn.on([this] { leave(); });
    ui.m_titleLabel->setString(getLang(unit.topic.title));
    ui.m_introLabel->setString(getLang(storyTitle));
    if (arePicturesThere()) showLarge(*ui.m_armySprite, unit.picture, 1);
    // The handler outlives the reference to the unit, so it holds a copy of the topic. Its ids are
    // string literals and stay valid.
    ui.m_introBtn.on([this, topic = unit.topic] { open<TextPage>(topic); });
  }

 private:
  struct Ui : PageLayout {
    Ui() : PageLayout("Vazad6Introduce4.ccbi", {.viewType = 1, .groups = {200, 510}}) {}
    OUTLET(Sprite, m_armySprite);
    OUTLET(Label, m_introLabel);
    OUTLET(ControlButton, m_introBtn, "onIntroBtnClick");
  } ui;
};

// All four kinds of soldiers side by side. Labels, sprites and buttons belong together by their
// index in units, so a change of order there must suit the layout too.
class UnitsPage : public IntroductionPage {
 public:
  UnitsPage() {
    load(ui);
    if (!isLoaded()) return;
    ui.m_returnBtn.on([this] { leave(); });
    ui.m_titleLabel->setString(getLang("149903"));
    // Asked once, so that sprites and button frames either all get the downloaded pictures or all
    // keep those of the layout.
    const bool hasPictures = arePicturesThere();
    for (std::size_t i = 0; i < units.size(); ++i) {
      ui.names[i]->setString(getLang(units[i].topic.title));
      if (hasPictures) showLarge(*ui.pictures[i], units[i].picture, 0.8);
    }
    const Ref<ControlButton> buttons[] = {ui.m_armyBtn1, ui.m_armyBtn2, ui.m_armyBtn3, ui.m_armyBtn4};
    for (const auto& button : buttons) {
      if (hasPictures) setButtonPicture(button, "vazad6-kuang8.png");
    }
    ui.m_armyBtn1.on([this] { open<UnitPage>(units[0]); });
    ui.m_armyBtn2.on([this] { open<UnitPage>(units[1]); });
    ui.m_armyBtn3.on([this] { open<UnitPage>(units[2]); });
    ui.m_armyBtn4.on([this] { open<UnitPage>(units[3]); });
  }

 private:
  struct Ui : PageLayout {
    Ui() : PageLayout("Vazad6Introduce3.ccbi", {.viewType = 1, .groups = {204, 7}}) {}
    // The nodes are numbered from 1 and the array from 0: names[0] is m_armyNameLabel1 and belongs
    // to units[0].
    std::array<Outlet<Label>, 4> names{{{*this, "m_armyNameLabel1"},
                                        {*this, "m_armyNameLabel2"},
                                        {*this, "m_armyNameLabel3"},
                                        {*this, "m_armyNameLabel4"}}};
    std::array<Outlet<Sprite>, 4> pictures{
        {{*this, "m_armySprite1"}, {*this, "m_armySprite2"}, {*this, "m_armySprite3"}, {*this, "m_armySprite4"}}};
    OUTLET(ControlButton, m_armyBtn1, "onArmyBtn1");
    OUTLET(ControlButton, m_armyBtn2, "onArmyBtn2");
    OUTLET(ControlButton, m_armyBtn3, "onArmyBtn3");
    OUTLET(ControlButton, m_armyBtn4, "onArmyBtn4");
  } ui;
};

/// The mine or the kingdom.
class PlacePage : public IntroductionPage {
 public:
  // The title is separate from the topic's own, which heads the text pages: the mine has 149904
  // here and 149925 there, while the kingdom uses 149905 for both.
  PlacePage(const char* title, const char* picture, const Topic& topic) {
    load(ui);
    if (!isLoaded()) return;
    ui.m_returnBtn.on([this] { leave(); });
    ui.m_titleLabel->setString(getLang(title));
    ui.m_introLabel1->setString(getLang(storyTitle));
    ui.m_introLabel2->setString(getLang(howToPlayTitle));
    if (arePicturesThere()) showLarge(*ui.m_bgSprite, picture, 1.1);
    ui.m_introBtn1.on([this, topic] { open<TextPage>(topic, TextPage::Story); });
    ui.m_introBtn2.on([this, topic] { open<TextPage>(topic, TextPage::HowToPlay); });
  }

 private:
  struct Ui : PageLayout {
    Ui() : PageLayout("Vazad6Introduce5.ccbi", {.viewType = 1, .groups = {100}}) {}
    OUTLET(Label, m_introLabel1);
    OUTLET(Label, m_introLabel2);
    OUTLET(Sprite, m_bgSprite);
    OUTLET(ControlButton, m_introBtn1, "onIntroBtn1Click");
    OUTLET(ControlButton, m_introBtn2, "onIntroBtn2Click");
  } ui;
};

// The root of the pages. Its layout has no return button or title among its outlets, unlike that
// of the pages it opens.
class MenuPage : public IntroductionPage {
 public:
  MenuPage() {
    // Stands before the check of the layout, so the packs are asked for even when that cannot be
    // read.
    arePicturesThere();
    load(ui);
    if (!isLoaded()) return;
    constexpr int firstText = 149901;
    for (std::size_t i = 0; i < ui.names.size(); ++i) {
      // The ids must stay consecutive: index 0 gives 149901 and index 4 gives 149905. The army,
      // units, mine and kingdom pages use the same ids as their titles.
      ui.names[i]->setString(getLang(std::to_string(firstText + i)));
      fitMarqueeStyle(ui.names[i].get());
    }
    ui.m_nameButton1.on([this] { open<TextPage>(army); });
    ui.m_nameButton2.on([this] { open<BuildingsPage>("Vazad6Introduce1.ccbi", std::vector<int>()); });
    ui.m_nameButton3.on([this] { open<UnitsPage>(); });
    ui.m_nameButton4.on([this] { open<PlacePage>("149904", "vazad6Lode.png", mine); });
    ui.m_nameButton5.on([this] { open<PlacePage>("149905", "vazad6Kingdom.png", kingdomTopic); });
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("Vazad6Introduce2.ccbi", {.viewType = 1}) {}
    std::array<Outlet<Marquee>, 5> names{{{*this, "m_nameLabel1"},
                                          {*this, "m_nameLabel2"},
                                          {*this, "m_nameLabel3"},
                                          {*this, "m_nameLabel4"},
                                          {*this, "m_nameLabel5"}}};
    OUTLET(ControlButton, m_nameButton1, "onNameButton1");
    OUTLET(ControlButton, m_nameButton2, "onNameButton2");
    OUTLET(ControlButton, m_nameButton3, "onNameButton3");
    OUTLET(ControlButton, m_nameButton4, "onNameButton4");
    OUTLET(ControlButton, m_nameButton5, "onNameButton5");
  } ui;
};

}  // namespace

Ref<Node> createIntroductionMenu() {
  const auto menu = make<MenuPage>();
  // A constructor cannot return a failure, so the page is asked afterwards. On null,
  // Vazad6IntroductionView leaves its first picture in place.
  return menu->isLoaded() ? menu : nullptr;
}

}  // namespace kingdom
