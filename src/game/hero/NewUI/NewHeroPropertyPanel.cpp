/*
 * Builds a panel with the sums of a hero's effects over a dimmed picture of that hero. Everything
 * happens once in build(): the picture goes in first, so that the heading and the list lie above
 * it, and there is no refresh when the hero changes. The panel has a fixed size, and beyond() is
 * the extra height of the screen by which the background and the list reach below it.
 */
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "game/hero/HeroManager.h"
#include "game/hero/NewUI/AttributeList.h"
#include "game/hero/heroEffects.h"
#include "game/hero/heroFigures.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Lists what a hero's effects give, in front of the hero.
class NewHeroPropertyPanel : public PopupView {
 public:
  explicit NewHeroPropertyPanel(const Value& arguments)
      : hero(HeroManager::getInstance().hero(arguments["heroId"].text())) {}

  void build() override {
    if (!hero || !init(true, 1)) return giveUp();
    setTitleName(getLang("102136"));
    setMainBar(MainBar::Hero);
    setContentSize(size);
    addHero();
    add(make<Label>(getLang("169755"), 24))->setPosition(size.width / 2, size.height - 150);
    addAttributes();
  }

 private:
  static constexpr Size size{640, 852};

  /// What the screen has in height beyond the panel.
  static double beyond() { return std::max(engine().getScreenSize().height - size.height, 0.0); }

  void addHero() {
    const Size screen = engine().getScreenSize();
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    const auto back = add(make<Node>());
    // The layers in it are as high as the screen, the panel only 852. On a screen of 1136 it
    // starts at -284, so its upper edge meets that of the panel at 852.
    back->setPositionY(-beyond());
    back->add(make<ColorLayer>(colors::black, 255, screen));
    if (const auto ground = createHeroGround(hero->id)) {
      ground->setAnchorPoint({0.5, 0.5});
      ground->setPosition(screen.width / 2, screen.height / 2);
      ground->setScale(isTablet ? 5 : 2);
      back->addChild(ground);
    }
    if (const auto body = createHeroBody(hero->id, screen.height / (isTablet ? 1.7 : 1) - 226)) {
      body->setPosition(size.width / 2, 0);
      back->addChild(body);
    }
    // Added last so that it darkens both ground and figure; the list would be hard to read on them
    // otherwise.
    back->add(make<ColorLayer>(colors::black, 204, screen));
  }

  void addAttributes() {
    const auto attributes = heroEffectKinds(*hero);
    std::vector<AttributeLine> lines;
    for (const auto& kind : attributes) {
      // Sums of zero get no line, and a negative sum is written by numberText() instead of
      // effectNumber().
      if (kind.sum == 0) continue;
      const std::string sum = kind.sum > 0 ? effectNumber(kind.sum) : numberText(kind.sum);
      lines.push_back({.name = kind.name, .value = kind.format(sum), .valueColor = colors::green});
    }
    constexpr double width = 480;
    const AttributeList::Columns columns{.width = width, .names = 0, .values = width, .areValuesBefore = true};
    // Grows by the same amount by which it is lowered, so its upper edge stays at 652. With 284
    // beyond the panel it is 936 high and starts at -284.
    const auto list = add(make<AttributeList>(Size{width, size.height - 200 + beyond()}, columns));
    list->setPosition((size.width - width) / 2, -beyond());
    // The last argument looks at the first kind before the zero sums were dropped, so it can be
    // false although lines has entries.
    list->show(lines, true, !attributes.empty() && attributes.front().sum != 0);
  }

  HeroRef hero;
};

const RegisterScreen<NewHeroPropertyPanel> screen{"game.hero.NewUI.NewHeroPropertyPanel"};

}  // namespace

}  // namespace kingdom
