#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Control.h"
#include "engine/Engine.h"

namespace kingdom {

/// A person at the scene: finds things by what they are called or say, and touches them.
///
/// A name is that of a node ("m_useBtn"), the text that it shows, or "name#2" for the second of several.
class Player {
 public:
  explicit Player(Engine& engine) : engine(engine) {}

  /// The screen in front: the last popup of the stack, or the whole scene when there is none.
  Ref<Node> front() const;
  /// A visible node below the front screen; an Error that lists what there is when nothing is called so.
  Ref<Node> find(std::string_view name) const;
  std::string text(std::string_view name) const;
  bool sees(std::string_view name) const;
  /// Whether a button can be pressed now.
  bool isEnabled(std::string_view name) const;

  /// What reads the same as a button gives way to it, and the text of a button presses it also where the layout has put
  /// them apart: "m_buyBtnLabel" belongs to "m_buyBtn". False when nothing claimed the touch.
  bool tap(std::string_view name);
  bool tapAt(Point point);
  /// Keeps the finger there for so long.
  bool hold(std::string_view name, double seconds);
  bool drag(std::string_view name, Point way);
  /// Into the field of that name or the first one below it.
  void type(std::string_view name, std::string text);
  void tick(double seconds) { engine.run(seconds); }

  /// What happens while the finger of a tap is down.
  std::function<void()> pressing = [] {};

 private:
  /// What goes by a name, back to front.
  std::vector<Ref<Node>> findAll(std::string_view name) const;
  /// Of what reads the same the first that is a button or belongs to one.
  Ref<Node> toPress(std::string_view name) const;
  /// The node itself, what it stands on, or what it is named after; null when it is no button's.
  Ref<Control> buttonOf(const Ref<Node>& node) const;

  Engine& engine;
};

}  // namespace kingdom
