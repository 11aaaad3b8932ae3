/*
 * Opens small test screens and posts notifications to see when a refresh runs and when it is held
 * back. Shop counts its refreshes in `refreshes`, and Cover lies over it to make it leave the
 * stage. The later tests do the same for plain nodes, lists and rows, whose refreshes depend on
 * the values they read. Notifications are answered at once within a limit per frame, so the order
 * of posting and running the engine matters.
 */
#include "CommonLib/LuaCommand.h"
#include "GameFixture.h"
#include "engine/Label.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/WaitGuard.h"
#include "screen/items.h"

namespace kingdom {
namespace {

struct Shop : PopupView {
  void build() override {
    if (!init()) return giveUp();
    beginPanel("Shop", MainBar::Resources);
    // The first refresh comes after onEnter has posted its answer, so `shown` starts as "1 at
    // once". Were it to run before, the text would lack the answer until the next news.
    refreshOn({"sold", "bought"}, [this] { shown = std::to_string(++refreshes) + " " + answer; });
    observe("answer", [this](const Value& text) { answer = text.text(); });
    place = add(make<Node>());
  }
  void onEnter() override {
    waiting.begin(*place);
    CCSafeNotificationCenter::postNotification("answer", "at once");  // as from a game that answers while it is asked
  }
  int refreshes = 0;
  std::string answer;
  std::string shown;
  Ref<Node> place;
  WaitGuard waiting;
};
const RegisterScreen<Shop> shop{"test.Shop"};
struct Cover : PopupView {
  void build() override { init(); }
};
const RegisterScreen<Cover> cover{"test.Cover"};

using PopupViewTest = GameTest;

TEST_F(PopupViewTest, AScreenShowsWhatIsWhenItComesBack) {
  const auto view = std::dynamic_pointer_cast<Shop>(openPanel("test.Shop"));
  ASSERT_TRUE(view);
  EXPECT_EQ(view->shown, "1 at once") << "an answer to what it asks as it enters is heard";
  CCSafeNotificationCenter::postNotification("sold");
  EXPECT_EQ(view->refreshes, 2);

  const auto panel = openPanel("test.Cover");
  CCSafeNotificationCenter::postNotification("bought");
  // The covered Shop does not react to "bought"; it catches up with one refresh when the cover
  // closes, which makes three.
  EXPECT_EQ(view->refreshes, 2);
  EXPECT_EQ(game.callsOf("UIComponent", "showPopupView").size(), 1u);
  panel->closeSelf();
  EXPECT_EQ(view->refreshes, 3);
  EXPECT_EQ(game.callsOf("UIComponent", "showPopupView").size(), 2u);
  EXPECT_EQ(asked("UIComponent", "showPopupView")[0], Value(4));
}

TEST_F(PopupViewTest, ARefreshHearsTheNewsOfWhatItReads) {
  const auto counter = engine.scene().add(make<Node>());
  std::string shown;
  // No news is named here, so the values read decide. The first run writes "0 ", the changed count
  // "3 ", and the request paid for with this item "3? ". Later news with the same count, or a
  // request for item 200413, leaves both values as they are and adds nothing.
  refreshOn(*counter, {}, [&] { shown += std::to_string(itemCount("200412")) + (isAsked("200412") ? "? " : " "); });
  game.data = json(R"({"items": {"200412": {"count": 3}}})");
  CCSafeNotificationCenter::postNotification(MSG_TOOL_CHANGE);
  send({.name = "item.use", .paidFor = "200412"});
  for (const char* news : {MSG_CITY_RESOURCES_UPDATE, MSG_TOOL_CHANGE})
    CCSafeNotificationCenter::postNotification(news);
  send({.name = "item.use", .paidFor = "200413"});
  EXPECT_EQ(shown, "0 3 3? ") << "the rest changes nothing";
}

TEST_F(PopupViewTest, ARowHearsWhatItReads) {
  struct Row : TableViewCell {
    void refresh(const std::string& item) {
      removeAllChildren();
      add(make<Label>())->setString(std::to_string(itemCount(item)));
    }
  };
  game.data = json(R"({"items": {"1": {"count": 3}, "2": {"count": 5}}})");
  const auto list = engine.scene().add(make<ListView<Row, std::string>>(Size{100, 100}, Size{100, 60}));
  int refreshes = 0;
  refreshOn(*list, {}, [&] {
    ++refreshes;
    // Item 1 stands in two rows. The news refills the rows that read the count and not the list,
    // so `refreshes` stays at 1 and the offset set below is kept.
    list->show({"1", "2", "1"});
  });
  list->setContentOffset({});
  for (const int count : {7, 8}) {
    game.data.set("items", {{"1", {{"count", count}}}, {"2", {{"count", 5}}}});
    CCSafeNotificationCenter::postNotification(MSG_TOOL_CHANGE);
    EXPECT_TRUE(player.sees(std::to_string(count)));
  }
  EXPECT_EQ(refreshes, 1);
  EXPECT_EQ(list->getContentOffset(), Point());
}

TEST_F(PopupViewTest, ARowThatEmptiesItselfIsFilledOnce) {
  const auto row = engine.scene().add(make<Node>());
  int fills = 0;
  int time = 0;
  fillRow(*row, [&] {
    row->removeAllChildren();
    // The value differs at each reading, so a watcher that compared it again would always find a
    // change. The limit of 10 lets a refill that sets off itself end in a failed count instead of
    // running on for ever.
    if (++fills < 10) readBy({"ticked"}, [&] { return ++time; });
  });
  EXPECT_EQ(fills, 1);
  CCSafeNotificationCenter::postNotification("ticked");
  EXPECT_EQ(fills, 2);
}

TEST_F(PopupViewTest, AStormOfNewsIsAnsweredOnceMoreInTheNextFrame) {
  const auto view = std::dynamic_pointer_cast<Shop>(openPanel("test.Shop"));
  for (int storm = 1; storm <= 2; ++storm) {
    view->refreshes = 0;
    for (int i = 0; i < 1000; ++i) CCSafeNotificationCenter::postNotification("sold");
    // Of 1000 notifications the first ten are answered at once; the rest are gathered into a
    // single refresh in the next frame, which makes 11. The second storm shows that the limit
    // starts afresh.
    EXPECT_EQ(view->refreshes, 10) << storm;
    engine.run(1);
    EXPECT_EQ(view->refreshes, 11) << storm;
  }
  engine.scheduler.once([] {
    for (int i = 0; i < 1000; ++i) CCSafeNotificationCenter::postNotification("sold");
  });
  engine.run(0.1);
  // The count is cleared after the frame with the storm, so the 1 below can come only from the
  // single notification that follows.
  view->refreshes = 0;
  CCSafeNotificationCenter::postNotification("sold");
  EXPECT_EQ(view->refreshes, 1) << "the storm came before the frame's end, this after it";
}

TEST_F(PopupViewTest, WhatIsAskedForOnEnteringIsWaitedFor) {
  const auto view = std::dynamic_pointer_cast<Shop>(openPanel("test.Shop"));
  EXPECT_TRUE(view->waiting.isWaiting());
  EXPECT_TRUE(view->place->find("wait"));
  view->waiting.end();
  EXPECT_FALSE(view->place->find("wait"));
  const auto panel = openPanel("test.Cover");
  view->waiting.begin(*view->place);
  EXPECT_FALSE(view->waiting.isWaiting()) << "a covered screen would not hear of the end";
  panel->closeSelf();
}

}  // namespace
}  // namespace kingdom
