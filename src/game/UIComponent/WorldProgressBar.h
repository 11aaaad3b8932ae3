#pragma once

#include <string>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"

namespace kingdom {

/// A bar over the world map that shows how far something has come. The game makes it, places it and tells of touches.
class WorldProgressBar : public Node {
 public:
  WorldProgressBar();

  virtual void onTouched() = 0;

  bool can(std::string_view operation) const override { return operation == "onTouched"; }
  Value call(std::string_view operation, const Arguments& arguments) override;

 protected:
  /// The title and "3/10", with as much of the bar filled.
  void showProgress(const std::string& title, std::int64_t now, std::int64_t max);
  /// What the bar is filled with.
  enum class Fill { Usual, Green, Blue };
  void setFill(Fill fill);
  /// Shows the bar while the player sees the world, beside the list of marches when there is one.
  void showInWorld(bool isShown);
  static bool isPopupOpen();

 private:
  struct Ui : Layout {
    Ui() : Layout("MonsterPro.ccbi", {.groups = {305}}) {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_node);
    OUTLET(Sprite, m_spr);
    OUTLET(Sprite, m_sprGreen);
    OUTLET(Sprite, m_sprBlue);
    OUTLET(Label, m_label);
  } ui;
  Ref<ClippingNode> filled;
};

}  // namespace kingdom
