/*
 * Builds the loading screen for a civilization and hangs it under a node that the caller passes
 * in. The background, the particles and for some screens a logo are gathered on one layer, in this
 * order, so later ones lie over earlier ones. The function is offered to scripts by its name.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Engine.h"
#include "engine/Sprite.h"

namespace kingdom {

namespace {

struct Particle {
  const char* name;
  double x, y;        ///< of the window
  // These points grow with the window's width, unlike the parts above, which are shares of its
  // size.
  double points = 0;  ///< above that, on a window of the design's width
};

struct LoadingScreen {
  std::vector<Particle> particles;
  bool hasLogo;
};

constexpr double designWidth = 640;

const LoadingScreen& loadingScreen(std::int64_t civilization) {
  static const LoadingScreen screens[]{
      {{{"zhongshiji1", 0.469, 0},
        {"zhongshiji2", 0.5, 0, -250},
        {"zhongshiji3", 0.469, 0.048},
        {"zhongshiji4", 0.469, 0.035}},
       false},
      {{{"weijing1", 0.99, 1.013}, {"weijing2", 0.520, 0.102}, {"weijing3", 1.075, 1.016}, {"weijing4", 0.99, 0.111}},
       true},
      {{{"riben1", 0.5, 0.8875}, {"riben2", 0.5, 0.8875}, {"riben3", 1.23, 1.383}}, true}};
  // Three screens stand for 0 to 2; any other number gets the first.
  return screens[civilization < 0 || civilization > 2 ? 0 : civilization];
}

Value createStaticLoadingUi(const Arguments& arguments) {
  const auto parent = arguments[0].object<Node>();
  if (!parent) throw Error("a loading screen needs a parent");
  const auto& screen = loadingScreen(arguments[1].integer());
  const Size window = engine().getScreenSize();
  const double scale = window.width / designWidth;
  const auto layer = make<Node>();
  if (const auto background = CCLoadSprite::createSprite("loading.png")) {
    background->setAnchorPoint({0.5, 1});
    background->setPosition(window.width / 2, window.height);
    const double height = background->getContentSize().height;
    // The picture is fitted to the window's height alone and hangs from the top middle, so its
    // sides may reach past the window. A height of 0 would divide by zero and is left unscaled.
    if (height > 0) background->setScale(window.height / height);
    layer->addChild(background);
  }
  for (const auto& particle : screen.particles) {
    const auto node = host("ParticleController").call("createParticle", particle.name).object<Node>();
    // A particle that cannot be made is left out and the rest of the screen still appears.
    if (!node) continue;
    node->setScale(scale);
    // In a window 1280 wide the scale is 2, so -250 points put a particle 500 below its share of
    // the height.
    node->setPosition(window.width * particle.x, window.height * particle.y + particle.points * scale);
    layer->addChild(node);
  }
  if (screen.hasLogo) {
    const std::string language = host("CCCommonUtilsForLua").call("getLanguage").text();
    const bool isChinese = language == "zh_CN" || language == "zh_TW";
    if (const auto logo = CCLoadSprite::createSprite(isChinese ? "logo_only.png" : "logo.png")) {
      logo->setAnchorPoint({0.5, 0});
      // The logo stands on its lower edge, higher up on tablets. Neither height is scaled with the
      // window.
      logo->setPosition(window.width / 2, CCCommonUtilsForLua::isIosAndroidPad() ? 500 : 180);
      logo->setScale(0.7);
      layer->addChild(logo);
    }
  }
  // The layer is added last, so the parent gets it complete.
  parent->addChild(layer);
  return true;
}

const HostFunction create{"createStaticLoadingUi", createStaticLoadingUi};

}  // namespace

}  // namespace kingdom
