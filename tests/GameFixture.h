#pragma once

#include <gtest/gtest.h>

#include "CommonLib/FeatureLayer.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "Player.h"
#include "engine/Engine.h"
#include "engine/LayoutReader.h"
#include "host/ReferenceHost.h"
#include "screen/screens.h"

namespace kingdom {

/// Something that stands for another feature while the tests of one file run.
///
///     const StandInFunction chapters{"ChapterController.sendGetChapterList", [] {}};
///     const StandInScreen<Noted<1>> shop{"game.fortress.FortressSellView"};
class StandIn {
 public:
  /// Changes places with the real thing; a second time changes back.
  static void exchange(std::string_view file);

 protected:
  StandIn(std::string file, std::function<void()> swap);
};

struct StandInFunction : StandIn {
  StandInFunction(std::string name, Value function, const char* file = __builtin_FILE());
};

template <class T>
struct StandInScreen : StandIn {
  explicit StandInScreen(std::string path, const char* file = __builtin_FILE())
      : StandIn(file, [path = std::move(path), factory = screenFactory<T>()]() mutable {
          factory = exchangeScreen(path, factory);
        }) {}
};

/// The whole layer on the reference host, with a player in front of it. What the layer prints is kept.
///
/// `player` taps and reads, `game.data` is what the game knows, `reply` speaks for the server, `layouts` for the files.
class GameTest : public testing::Test {
 protected:
  GameTest();
  ~GameTest() override;

  Value fire(std::string_view event, Value data = Value::dictionary(), const std::string& newKey = {});
  /// The server answers a command that waits for it. The test fails when none does.
  void reply(const std::string& command, Value params = Value::dictionary(), const char* file = __builtin_FILE(),
             int line = __builtin_LINE());
  void refuse(const std::string& command, const std::string& code, const char* file = __builtin_FILE(),
              int line = __builtin_LINE());
  /// The server tells something unasked.
  void push(std::string_view name, const Value& data = Value::dictionary());
  /// The names of the commands sent so far, joined by blanks.
  std::string sent() const;
  /// The parameters of the last one; nothing before the first.
  Value lastSent() const;
  /// The question that waits for `game.dialogs.answer(true)`, or "".
  std::string question() const;
  /// Where a node stands in a layout that is loaded from now on. `layouts` sets the rest.
  void place(std::string_view layout, std::string_view node, Point position, Size size);
  /// The object of each notification of that name, oldest first.
  Value posted(std::string_view name) const;
  /// What the last call of an operation was given, as a list.
  Value asked(std::string_view object, std::string_view operation) const;

  std::string printedText;
  std::vector<std::string> errors;  ///< that ended a call; a test that expects one clears them
  Engine engine;
  /// Stands for the layout files: layouts["BankCell"].size = Size{600, 80};
  DeclaredLayouts& layouts;
  ReferenceHost game;
  Player player;
  std::unique_ptr<FeatureLayer> layer;
};

}  // namespace kingdom
