/*
 * Adds an icon that is visible while the lord has free points on his current page, checked at each
 * updateEvent. It bounces when it enters and when the world is left.
 */
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Sprite.h"
#include "game/UIComponent/MainIcon.h"
#include "game/skill/Lord.h"
#include "screen/Observer.h"

namespace kingdom {

namespace {

/// Bounces on the main screen while the lord has points to spend on his active page.
class TalentPointTip : public PluginIcon {
 public:
  TalentPointTip(Size iconSize, Size layer) {
    setContentSize(iconSize);
    // Counted from the layer's height, so the tip lies above it.
    setPosition(120, layer.height + (CCCommonUtilsForLua::isIosAndroidPad() ? 140 : 153));
    if (const auto picture = CCLoadSprite::createSprite("info_green.png")) add(picture)->setScale(0.5);
    add(make<Observer>("world_back", [this](const Value&) { bounce(); }));
  }
  void updateEvent() override {
    // Without a lord the visibility stays as it was.
    if (const Lord lord = Lord::own()) setVisible(lord.freePoints(lord.page()) > 0);
  }

 protected:
  void onEnter() override { bounce(); }

 private:
  // The moves add up to 5 - 10 + 5 = 0, so the icon ends where it began, after 0.8 seconds.
  void bounce() { runAction(sequence({moveBy(0.2, {0, 5}), moveBy(0.4, {0, -10}), moveBy(0.2, {0, 5})})); }
};

const RegisterPluginIcon icon{"game.UIComponent.TalentPointTip",
                              [](Size iconSize, Size layer) { return make<TalentPointTip>(iconSize, layer); }};

}  // namespace

}  // namespace kingdom
