#pragma once

#include "engine/Node.h"

namespace kingdom {

/// A window or panel on the game's popup stack. The game sets it up, titles it and closes it; the layer fills it.
class PopupBaseView : public Node {
 public:
  std::string_view kind() const override { return "PopupBaseView"; }

  /// False when the game cannot set the view up. Type 0 has the game's standard title bar.
  virtual bool init(bool isLua = true, int luaInViewType = 0);
  void setTitleName(const std::string& title);
  void setHDPanelFlag(bool flag);
  void setIsHDPanel(bool flag) { setHDPanelFlag(flag); }
  /// Fits a background to the screen; read its size afterwards.
  void changeBGHeight(const Ref<Node>& background);
  /// What the screen has in height beyond the usual one, for lists to grow by.
  double getExtendHeight();
  /// Takes the view off the popup stack.
  void closeSelf();
  /// Lets touches in or stops them.
  void setTouchEnabled(bool flag);
  /// Accepted for the sake of its callers: the game's popups have no touch modes.
  void setTouchMode(int) {}
  /// Lets touches in; they arrive at onTouchBegan, onTouchMoved and onTouchEnded.
  void registerTouchFuncs();

  /// An operation of the game on this view.
  Value call(std::string_view operation, const Arguments& arguments) override;
  Value comFunc(std::string_view operation, const Value& arguments) override;
};

}  // namespace kingdom
