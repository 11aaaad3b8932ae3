#pragma once

#include <functional>
#include <string>

#include "engine/Node.h"

namespace kingdom {

/// The entrance of a feature on the main screen: a node that is shown and hidden as a whole.
struct MainIcon {
  static constexpr Size size{90, 95};
  static constexpr Point centre{45, 47.5};

  Ref<Node> node;
  std::function<void()> tapped;
  Ref<Node> touchArea;           ///< what is pressed, when that is not the node itself
  bool releaseAnywhere = false;  ///< a tap even when the finger is lifted elsewhere

  bool isShown() const { return node && node->isVisible(); }
  void show(bool shown) const {
    if (node) node->setVisible(shown);
  }
  bool contains(Point point) const {
    return touchArea ? isShown() && touchArea->containsWorldPoint(point) : node->containsWorldPoint(point);
  }
};

/// An icon that another feature adds to the main screen, found by its module path.
class PluginIcon : public Node {
 public:
  enum Place { Column = 2, Row = 3, Own = 4 };

  virtual void touchEvent() {}
  /// Once a second while the icons are shown.
  virtual void updateEvent() {}
  virtual void onSceneChanged(int sceneId) { (void)sceneId; }

  int iconType = Own;
  std::string iconName;
};

/// Makes an icon from the size of icons and of the screen; null when it is not to exist.
using PluginIconFactory = std::function<Ref<PluginIcon>(Size iconSize, Size contentSize)>;
/// static const RegisterPluginIcon icon{"game.UIComponent.TalentPointTip", [](Size icon, Size screen) {...}};
struct RegisterPluginIcon {
  RegisterPluginIcon(std::string path, PluginIconFactory factory);
};
Ref<PluginIcon> createPluginIcon(const std::string& path, Size contentSize);

}  // namespace kingdom
