#pragma once

#include "GameFixture.h"

namespace kingdom {
namespace {

/// Stands in for a screen and keeps what that was opened with. A test file numbers its own:
///
///     const StandInScreen<Noted<1>> shop{"game.store.ShopView"};
///     EXPECT_EQ(Noted<1>::arguments["type"].text(), "18");
template <int number>
struct Noted : PopupView {
  explicit Noted(const Value& given) { arguments = given; }
  void build() override { init(); }
  static inline Value arguments;
};

}  // namespace
}  // namespace kingdom
