#pragma once

#include <functional>

#include "engine/Control.h"

namespace kingdom {

/// A whole number between two bounds. Slider, field and buttons only show it: whichever the player uses, `changed`
/// tells of the new number, once.
class CountPicker {
 public:
  /// Which whole number a place of the slider, or a typed fraction, stands for.
  enum class Rounding { Nearest, HalvesDown, Up };

  explicit CountPicker(Rounding rounding = Rounding::Nearest) : rounding(rounding) {}
  CountPicker(const CountPicker&) = delete;
  CountPicker& operator=(const CountPicker&) = delete;
  ~CountPicker();

  /// The lower bound gives way when there is less than it.
  void setRange(std::int64_t lowest, std::int64_t highest);
  std::int64_t getMinimum() const { return minimum; }
  std::int64_t getMaximum() const { return maximum; }
  std::int64_t getValue() const { return value; }
  void setValue(std::int64_t wanted);
  /// What plus and minus buttons do.
  void step(std::int64_t by);

  std::function<void()> changed;

  /// Puts a slider into its place, as large as that.
  void showInBar(const Ref<Node>& place, std::string_view filled = "huadongtiao2.png");
  /// Puts one of that length on a track, around the middle of a place of any size.
  void showOnTrack(const Ref<Node>& place, double length, std::string_view filled = "huadongtiao4.png");

  struct Field {
    std::string ground = "frame_text2.png";
    bool isGrouped = false;     ///< "1,200"
    bool onlyDigits = false;    ///< count of what is typed: "1a2" is 12
    bool emptyIsLeast = false;  ///< without a number the field stands for the lowest one, otherwise for the last one
  };
  /// Puts a field to type into its place. It is empty until the number changes, with the first one as its placeholder.
  Ref<EditBox> showInField(const Ref<Node>& place, Field look);
  Ref<EditBox> showInField(const Ref<Node>& place) { return showInField(place, {}); }

 private:
  std::int64_t rounded(double number) const;
  void readField();
  void leaveField();
  double typedNumber() const;
  void showInText();
  void moveSlider();

  Rounding rounding;
  std::int64_t minimum = 0;
  std::int64_t maximum = 0;
  std::int64_t value = 0;
  Ref<Slider> slider;
  Ref<EditBox> field;
  Field look;
};

}  // namespace kingdom
