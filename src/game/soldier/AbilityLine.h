#pragma once

#include <functional>

#include "engine/Label.h"
#include "game/soldier/unitAbilities.h"
#include "screen/Layout.h"

namespace kingdom {

/// An ability of a unit with its level. The player taps it to read what the next level needs.
class AbilityLine : public Node {
 public:
  static constexpr double height = 123;

  /// `unit` is the game's record, `list` the part of the screen where the line can be touched.
  AbilityLine(const Value& unit, std::int64_t building, int index, const Ref<Node>& list);

  /// Whether a tap is for the line now.
  std::function<bool()> mayTell;

 private:
  void showIcon(const std::string& picture);
  void tell() const;

  struct Ui : Layout {
    Ui() : Layout("SoldierSkillCell_lua.ccbi", {.groups = {502}}) {}
    OUTLET(Node, m_touchArea);
    OUTLET(ControlButton, m_infoBtn, "onInfoDetailClick");
    OUTLET(Label, m_lvname);
    OUTLET(Label, m_skilldes);
    OUTLET(Node, m_mid);
    OUTLET(Node, m_up);
    OUTLET(Node, m_Lock);
  } ui;
  const Value unit;
  const std::int64_t building;
  const int index;
};

}  // namespace kingdom
