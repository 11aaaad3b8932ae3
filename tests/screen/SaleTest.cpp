/*
 * Lets a Sale offer deals through a button, where the offer is a function that is asked again as
 * time passes and gives nothing once the ship has left.
 */
#include "screen/Sale.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

class SaleTest : public GameTest {
 protected:
  SaleTest() { game.data.set("player", {{"gold", 500}}); }

  /// The row shows a ship, which can be unloaded until it leaves.
  void show(const std::string& ship, double leaves) {
    // Both functions outlive this call, so they hold copies of `ship` and `leaves`.
    sale->offer(
        [=, this]() -> std::optional<Deal> {
          if (engine.elapsed() >= leaves) return std::nullopt;
          return Deal{.question = "Unload " + ship + "?", .gold = 20};
        },
        [=, this](const Deal&) { unloaded += ship + " "; });
  }

  std::string unloaded;
  Ref<ControlButton> button = engine.scene().add(make<ControlButton>());
  Ref<Sale> sale = sellThrough(*button);
};

TEST_F(SaleTest, ARowThatIsFilledAnewPaysForWhatWasAskedAbout) {
  show("Gull", 10);
  button->send(ControlEvent::TouchUpInside);
  // The row now shows another ship while the question about Gull is open; the yes must still
  // unload Gull.
  show("Heron", 10);
  EXPECT_EQ(question(), "Unload Gull?");
  game.dialogs.answer(true);
  EXPECT_EQ(unloaded, "Gull ");
}

TEST_F(SaleTest, TheButtonGoesOffWhenTheTimeIsUp) {
  show("Gull", 3);
  EXPECT_TRUE(button->isEnabled());
  engine.run(4);
  EXPECT_FALSE(button->isEnabled());
  // The 10 is compared with the time since the engine began, of which 4 seconds are gone.
  show("Heron", 10);
  EXPECT_TRUE(button->isEnabled());
}

}  // namespace
}  // namespace kingdom
