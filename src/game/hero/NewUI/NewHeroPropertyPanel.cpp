#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroEffects.h"
#include "game/hero/heroFigures.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr Size lineSize{480, 35};

/// Lists what a hero's effects give, in front of the hero.
class NewHeroPropertyPanel : public PopupView {
 public:
  explicit NewHeroPropertyPanel(const Value& arguments)
      : hero(HeroManager::getInstance().hero(arguments["heroId"].text())) {}

  bool build() override {
    if (!hero || !init(true, 1)) return false;
    setTitleName(getLang("102136"));
    setContentSize(size);
    addHero();
    const auto head = write(*this, getLang("169755"), {size.width / 2, size.height - 150}, {0.5, 0.5});
    head->setFontSize(24);
    addAttributes();
    return true;
  }

 protected:
  void onEnter() override { host("UIComponent").call("getInstance").call("showPopupView", 9); }

 private:
  static constexpr Size size{640, 852};

  static Ref<Label> write(Node& place, const std::string& text, Point at, Point anchor) {
    const auto label = place.add(make<Label>(text));
    label->setAnchorPoint(anchor);
    label->setPosition(at);
    return label;
  }

  static void addLine(Node& place, double y) {
    const auto line = host("CCLoadSprite").call("createScale9Sprite", "Items_tips33.png").object<Node>();
    if (!line) return;
    line->setContentSize({lineSize.width, 2});
    line->setPosition(lineSize.width / 2, y);
    line->setOpacity(51);
    place.addChild(line);
  }

  /// What the screen has in height beyond the panel.
  static double beyond() { return std::max(engine().getScreenSize().height - size.height, 0.0); }

  void addHero() {
    const Size screen = engine().getScreenSize();
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    const auto back = add(make<Node>());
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
    back->add(make<ColorLayer>(colors::black, 204, screen));
  }

  void addAttributes() {
    auto attributes = heroEffectKinds(*hero);
    const bool hasFirst = !attributes.empty() && attributes.front().sum != 0;
    std::erase_if(attributes, [](const auto& attribute) { return attribute.sum == 0; });
    const double height = lineSize.height * static_cast<double>(attributes.size());
    const auto list = add(make<ScrollView>(Size{lineSize.width, size.height - 200 + beyond()}));
    list->setPosition((size.width - lineSize.width) / 2, -beyond());
    list->setScrollSize({lineSize.width, height});
    Node& lines = *list->getContainer();
    double top = height;
    if (hasFirst) addLine(lines, top);
    for (const auto& attribute : attributes) {
      const double middle = top - lineSize.height / 2;
      write(lines, attribute.name, {0, middle}, {0, 0.5});
      write(lines, attribute.format(effectNumber(attribute.sum)), {lineSize.width, middle}, {1, 0.5})
          ->setColor(colors::green);
      top -= lineSize.height;
      addLine(lines, top);
    }
    list->clampOffset();
  }

  HeroRef hero;
};

const RegisterScreen<NewHeroPropertyPanel> screen{"game.hero.NewUI.NewHeroPropertyPanel"};

}  // namespace

}  // namespace kingdom
