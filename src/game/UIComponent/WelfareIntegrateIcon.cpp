/*
 * Registers a maker for an icon that opens the welfare main view: the icon lays out its pictures
 * and name when it is built, and after that its visibility follows the scene.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/UIComponent/MainIcon.h"
#include "game/utility/gameConst.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Leads to the welfare centre, from the home city.
class WelfareIntegrateIcon : public PluginIcon {
 public:
  explicit WelfareIntegrateIcon(Size iconSize) {
    setContentSize(iconSize);
    // A picture that cannot be made is skipped, so the rest of the icon still appears.
    const auto show = [&](const char* name, double scale, Point at) {
      const auto picture = CCLoadSprite::createSprite(name);
      if (!picture) return;
      picture->setScale(scale);
      picture->setPosition(at);
      addChild(picture);
    };
    // The name board and the text on it share this point, so both stay centred on each other for
    // any icon width.
    const Point foot{iconSize.width / 2, 14};
    show("icon_BG.png", 0.63, MainIcon::centre);
    show("suiji_xiang_zi.png", 0.78, MainIcon::centre);
    show("shengdianBoard_03.png", 1, foot);
    const auto name = add(make<Label>(getLang("133104"), 16));
    name->setColor({255, 250, 230});
    name->setAnchorPoint({0.5, 0.5});
    name->setPosition(foot);
  }
  void touchEvent() override { openPanel("game.WelfareIntegrate.WelfareIntegrateMainView"); }
  void onSceneChanged(int sceneId) override { setVisible(sceneId == SCENE_ID_MAIN); }
};

// The switch is read when the maker runs, not at registration. While it is off the maker returns
// nullptr, and no icon is made.
const RegisterPluginIcon icon{"game.UIComponent.WelfareIntegrateIcon", [](Size iconSize, Size) -> Ref<PluginIcon> {
                                return isFunOpenByKey("entrance_integration") ? make<WelfareIntegrateIcon>(iconSize)
                                                                              : nullptr;
                              }};

}  // namespace

}  // namespace kingdom
