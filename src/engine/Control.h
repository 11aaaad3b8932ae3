#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "engine/Node.h"

namespace kingdom {

/// What happens to a control. The values are masks, so that one handler can hear several.
enum class ControlEvent {
  TouchDown = 1,
  DragInside = 2,
  DragOutside = 4,
  DragEnter = 8,
  DragExit = 16,
  TouchUpInside = 32,
  TouchUpOutside = 64,
  TouchCancel = 128,
  ValueChanged = 256,
};

enum class ControlState { Normal, Highlighted, Disabled, Selected };

/// A node that is pressed. It claims touches on itself while it is enabled.
class Control : public Node {
 public:
  using Handler = std::function<void(Node& sender, ControlEvent event)>;

  Control();
  ~Control() override;
  std::string_view kind() const override { return "Control"; }

  bool isEnabled() const { return enabled; }
  void setEnabled(bool value) { enabled = value; }
  bool isSelected() const { return selected; }
  void setSelected(bool value) { selected = value; }
  bool isHighlighted() const { return highlighted; }
  void setHighlighted(bool value) { highlighted = value; }
  ControlState getState() const;

  /// The layout editor's widgets name the sibling that they control and the group in which one is chosen; "" for none.
  const std::string& getTargetName() const { return targetName; }
  void setTargetName(std::string value) { targetName = std::move(value); }
  const std::string& getCheckGroup() const { return checkGroup; }
  void setCheckGroup(std::string value) { checkGroup = std::move(value); }

  void addHandler(int events, Handler handler);
  void addHandler(ControlEvent event, Handler handler) { addHandler(static_cast<int>(event), std::move(handler)); }
  void removeHandlers() { handlers.clear(); }
  void send(ControlEvent event);

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchEnded(Point point) override;
  void onTouchCancelled(Point point) override;

 private:
  struct Entry {
    int events;
    Handler handler;
  };

  std::vector<Entry> handlers;
  std::string targetName;
  std::string checkGroup;
  bool enabled = true;
  bool selected = false;
  bool highlighted = false;
};

class Scale9Sprite;

/// A button with a title, and a background for each of its states; a state without one shows the normal one.
class ControlButton : public Control {
 public:
  ControlButton();
  ~ControlButton() override;
  std::string_view kind() const override { return "Button"; }

  void setTitle(std::string value) { title = std::move(value); }
  const std::string& getTitle() const { return title; }
  void setTitleColor(Color value) { titleColor = value; }
  Color getTitleColor() const { return titleColor; }
  /// 0 leaves the size to the layout.
  void setTitleFontSize(double value) { titleFontSize = value; }
  double getTitleFontSize() const { return titleFontSize; }
  /// Drawn as large as the button.
  void setBackgroundForState(Ref<Scale9Sprite> picture, ControlState state);
  const Ref<Scale9Sprite>& getBackgroundForState(ControlState state) const;

 private:
  std::string title;
  Color titleColor;
  double titleFontSize = 0;
  std::array<Ref<Scale9Sprite>, 4> backgrounds;
};

/// A value between two bounds, set by dragging. Every set value is reported, also an equal one, inside the call.
class Slider : public Control {
 public:
  std::string_view kind() const override { return "Slider"; }

  double getMinimumValue() const { return minimum; }
  double getMaximumValue() const { return maximum; }
  void setRange(double low, double high);
  double getValue() const { return value; }
  void setValue(double wanted);

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchEnded(Point point) override;

 private:
  double valueAt(Point point) const;

  double minimum = 0;
  double maximum = 1;
  double value = 0;
};

enum class EditEvent { Began, Changed, Ended, Return };

/// The keyboard that comes up for a field. It is a hint: other characters may still arrive.
enum class Keyboard { Letters, Digits };

/// A field to type a line into; the keyboard's return key ends that. Only what the player types is reported, never what
/// code sets.
class EditBox : public Node {
 public:
  explicit EditBox(Size size = {});
  ~EditBox() override;
  std::string_view kind() const override { return "EditBox"; }

  const std::string& getText() const { return text; }
  void setText(std::string value) { text = std::move(value); }
  const std::string& getPlaceHolder() const { return placeHolder; }
  void setPlaceHolder(std::string value) { placeHolder = std::move(value); }
  double getFontSize() const { return fontSize; }
  void setFontSize(double value) { fontSize = value; }
  Keyboard getKeyboard() const { return keyboard; }
  void setKeyboard(Keyboard value) { keyboard = value; }
  /// Counted in characters; 0 for no limit.
  void setMaxLength(int characters) { maxLength = characters; }
  bool isEnabled() const { return enabled; }
  void setEnabled(bool value) { enabled = value; }
  void setHandler(std::function<void(EditEvent)> value) { handler = std::move(value); }
  void removeHandler() { handler = nullptr; }

  /// The player opens the field, replaces its text and closes the keyboard.
  void type(std::string typed);

  bool onTouchBegan(Point point) override { return enabled && containsWorldPoint(point); }

 private:
  void tell(EditEvent event);

  std::string text;
  std::string placeHolder;
  std::function<void(EditEvent)> handler;
  double fontSize = 20;
  Keyboard keyboard = Keyboard::Letters;
  int maxLength = 0;
  bool enabled = true;
};

}  // namespace kingdom
