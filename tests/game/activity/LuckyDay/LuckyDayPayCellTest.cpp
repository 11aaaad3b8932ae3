/*
 * Builds the lucky day block in three situations: packs are there, packs are on their way, or only
 * a bonus runs. LuckyDayPayCell::create() looks at the game's data as they stand, so the tests set
 * data and fire events before open(). Null from create() means there is nothing to show, and
 * open() passes that on.
 */
#include "game/activity/LuckyDay/LuckyDayPayCell.h"

#include "GameFixture.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class LuckyDayPayCellTest : public GameTest {
 protected:
  LuckyDayPayCellTest() {
    game.data = json(R"({"switches": {"pay_lucky_day": true}, "texts": {"b": "{0} % more"}})");
    game.clocks.setWorld(1000);
  }
  // The block is put into a window so that it can be seen and tapped; that window stays open even
  // when null is returned.
  Ref<LuckyDayPayCell> open() {
    openPanel("game.sample.SampleMainView");
    openWindow("game.sample.SampleMainView");
    const auto block = LuckyDayPayCell::create();
    return block ? game.popups.top()->add(block) : nullptr;
  }
};

TEST_F(LuckyDayPayCellTest, PacksAreSoldFromTheBottomUp) {
  game.data.set("packs", json(R"([
    {"id": "a", "type": "3", "show_type": "57", "slogan": "Luck", "dollar": "1.99", "end": "1060000"},
    {"id": "b", "type": "3", "show_type": "57", "slogan": "More luck", "dollar": "4.99", "end": "1060000"}])"));
  fire("onPush_insertNewLibao", game.data["packs"].copy());
  const auto block = open();
  EXPECT_EQ(block->getContentSize(), (Size{500, 160}));
  EXPECT_LT(player.find("Luck")->getPositionY(), player.find("More luck")->getPositionY());
  // The copy leaves game.data alone, so the new price can come only from the event; the
  // notification follows before the row is looked at.
  fire("onUpdate_LibaoItemData", Value(game.data["packs"][0]).copy().set("dollar", "2.99"));
  game.notifications.post("GOLDEXCHANGE_LIST_CHANGE");
  EXPECT_TRUE(player.sees("$2.99"));
  player.tap("$4.99");
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_EQ(asked("LuaController", "callPayment"), json(R"(["b"])"));
}

TEST_F(LuckyDayPayCellTest, PacksThatAreStillToComeFillItsRoom) {
  game.data.set("switches", {{"pay_lucky_day", true}, {"loading_show_type", true}});
  fire("showLiBaoView", json(R"({"showType": "0", "showTypeList": ["57"], "exchange": [{"id": "x", "type": "1"}]})"),
       "onRefreshGroupExchangeData");
  game.data.set("packs", json(R"([{"id": "a", "type": "3", "show_type": "57", "slogan": "Luck", "end": "1060000"}])"));
  const auto block = open();
  // The room kept for a pack is 120 high, though its row needs only 80, so the block shrinks when
  // the pack appears.
  EXPECT_EQ(block->getContentSize(), (Size{500, 120}));
  player.tick(1);
  EXPECT_TRUE(player.sees("Luck"));
  EXPECT_EQ(block->getContentSize(), (Size{500, 80}));
}

TEST_F(LuckyDayPayCellTest, WithoutPacksItTellsTheBonusThatRuns) {
  EXPECT_EQ(open(), nullptr);
  game.data.set("groups", {{"pay_lucky_day", json(R"({
    "1": {"status_id": "7", "effect_num": ""},
    "2": {"status_id": "x;8;9", "effect_num": "10;20;30", "dialog": "b"}})")}});
  // Statuses and numbers belong together by position. 8 ends at 1000, which is now, so it no
  // longer runs; once 9 does, the third number, 30, fills the text. 7 runs all along but has no
  // number to tell.
  game.data.set("statusEnds", {{"7", 2000}, {"8", 1000}});
  EXPECT_EQ(open(), nullptr);
  game.data.set("statusEnds", {{"7", 2000}, {"8", 1000}, {"9", 2000}});
  open();
  EXPECT_TRUE(player.sees("30 % more"));
  game.data.set("switches", Value::dictionary());
  EXPECT_EQ(open(), nullptr);
}

}  // namespace
}  // namespace kingdom
