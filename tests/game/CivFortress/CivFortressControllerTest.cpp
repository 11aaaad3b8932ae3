/*
 * Checks the controller of a fortress that a player places on the map, builds and speeds up. The
 * tests play the game with onCivFortressEvent and the name of a request, and the server with
 * replies; then they look at the status, the requests sent, the news posted and the nodes drawn on
 * a tile. Much turns on requests still under way: repeated taps and silence must not place a
 * fortress or spend gold twice.
 */
#include "CivFortressFixture.h"

namespace kingdom {
namespace {

using CivFortressControllerTest = CivFortressTest;

TEST_F(CivFortressControllerTest, TheGameAsksAndTheServerTells) {
  EXPECT_EQ(fortress().getConfig().m_productOffTime, 1) << "whole minutes";
  EXPECT_EQ(fire("onCivFortressEvent", Value::dictionary(), "getCivFortressStatus")["status"], Value(0));
  // The end of the log-in asks for the player's own fortress, hence no targetUid.
  fire("data_init_end");
  EXPECT_FALSE(lastSent().has("targetUid"));
  reply("civilizationCastle.info", record("7", R"({"status": "1", "buildTime": "12000999"})"));
  // 12000999 milliseconds are cut to whole seconds.
  EXPECT_EQ(fortress().getCivFortressInfo()->buildTime, 12'000);
  EXPECT_EQ(posted(CivFortressController::infoNews).size(), 1u);
  EXPECT_EQ(fire("onCivFortressEvent", Value::dictionary(), "getCivFortressStatus")["status"], Value(1));

  game.data.set("switches", Value::dictionary());
  // Reads the switches again. Without its switch the feature is off: the status request gets an
  // empty answer and the end of the log-in sends nothing.
  functionOpenKeyInit();
  EXPECT_EQ(fire("onCivFortressEvent", Value::dictionary(), "getCivFortressStatus"), Value::dictionary());
  game.server.sent.clear();
  fortress().initDataEnd();
  EXPECT_EQ(sent(), "");
}

TEST_F(CivFortressControllerTest, APlaceIsChosenByWhoCanPay) {
  for (int tap = 0; tap < 2; ++tap) fire("onCivFortressEvent", {}, "placeOrViewCivFortrss");
  // The new Value shares its dictionary with game.data, so the score drops to 0 while the answer
  // is still awaited. Whether the player can pay is judged when it arrives.
  Value(game.data["player"]).set("civilizationScore", 0);
  reply("civilizationCastle.info", record("7", R"({"status": "0"})"));
  EXPECT_EQ(sent(), "civilization.prestige.info civilizationCastle.info") << "a double tap leads there once";
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100002"}) << "once it is known what is there";
  Value(game.data["player"]).set("civilizationScore", 30);
  game.server.sent.clear();
  // The price is 30: that much is enough, 29 is not.
  EXPECT_TRUE(fortress().checkPlaceEnoughRes());
  Value(game.data["player"]).set("civilizationScore", 29);
  EXPECT_FALSE(fortress().checkPlaceEnoughRes());
  // Unlike placeOrViewCivFortrss above, this request goes ahead with a score of 29 and gives no
  // hint.
  fire("onCivFortressEvent", {}, "placeCivFortress");
  EXPECT_EQ(game.hints.size(), 1u) << "the server knows what it costs";
  fire("onWorldControllerEvent", {}, "startPlaceData");
  player.tick(1);
  player.tap("confirm");
  EXPECT_EQ(sent(), "civilizationCastle.place");
  // Kept before the answer, since lastSent() follows the newest request.
  const Value tile = lastSent()["pointId"];
  reply("civilizationCastle.place");
  EXPECT_EQ(posted("MSG_MAP_UPDATE_SINGLE"), Value::list({tile}));
  reply("civilizationCastle.info", record("7", R"({"status": "1"})"));
  // Now that the status is 1, the same event leads to the fortress on the map instead of to
  // choosing a place.
  fire("onCivFortressEvent", {}, "placeOrViewCivFortrss");
  EXPECT_EQ(asked("WorldMapView", "gotoTilePoint")[0], json("[500, 0]"));
}

TEST_F(CivFortressControllerTest, WithoutAnAnswerItIsPlacedAgainOnlyOnceItIsKnownHowItStands) {
  tellOwn(R"({"status": "0"})");
  // Goes the whole way to the confirm button, so that on the second call it is the request itself
  // that is held back.
  const auto place = [&] {
    fire("onCivFortressEvent", {}, "placeCivFortress");
    fire("onWorldControllerEvent", {}, "startPlaceData");
    player.tick(1);
    player.tap("confirm");
  };
  place();
  // The request is given up, and civilizationCastle.info goes out to learn whether the fortress
  // was placed after all.
  player.tick(16);
  place();
  EXPECT_EQ(sent(), "civilizationCastle.place civilizationCastle.info");
  reply("civilizationCastle.info", record("7", R"({"status": "0"})"));
  place();
  EXPECT_EQ(sent(), "civilizationCastle.place civilizationCastle.info civilizationCastle.place");
}

TEST_F(CivFortressControllerTest, BuildingIsSpedUp) {
  game.data.set("items", json(R"({"300": {"count": 9}})"));
  tellOwn(R"({"status": "1", "buildTime": 90000000})");
  const Value items = json(R"({"isGold": "0", "itemCount": 1, "itemUuid": "u"})");
  // Both taps are sent before an answer comes, as each uses up an item of its own. The text "0"
  // goes out as the number 0.
  for (int tap = 0; tap < 2; ++tap) fire("onCivFortressEvent", items, "speedUpCivFortress");
  EXPECT_EQ(lastSent(), json(R"({"isGold": 0, "itemCount": 1, "itemUuid": "u"})"));
  reply("civilizationCastle.speedUp", json(R"({"buildTime": 30000000, "isGold": "0", "itemId": "300", "count": 8})"));
  EXPECT_EQ(game.server.sent.size(), 2u) << "each tap counts";
  reply("civilizationCastle.speedUp", json(R"({"buildTime": 20000000, "isGold": "0", "itemId": "300", "count": 7})"));
  // The answers carry no status; it follows from buildTime. 20000 still lies ahead of the clock,
  // while the 9000 further down has passed, which ends the building and has the map redrawn.
  EXPECT_EQ(fortress().getCivFortressStatus(), CivFortress::Building);
  EXPECT_EQ(game.data["items"]["300"]["count"], Value(7));
  EXPECT_EQ(posted("MSG_MAP_UPDATE").size(), 0u);

  fortress().speedUpCivFortress(true);
  EXPECT_EQ(lastSent(), json(R"({"isGold": 1})"));
  // Unlike with items, a second tap is dropped while the first payment is unanswered.
  fortress().speedUpCivFortress(true);
  EXPECT_EQ(game.server.sent.size(), 3u) << "gold is paid once";
  reply("civilizationCastle.speedUp", json(R"({"buildTime": 9000000, "isGold": "1", "remainGold": 60})"));
  EXPECT_EQ(fortress().getCivFortressStatus(), CivFortress::Built);
  EXPECT_EQ(game.data["player"]["gold"].integer(), 60);
  EXPECT_EQ(posted("MSG_MAP_UPDATE").size(), 1u);
  EXPECT_EQ(posted(CivFortressController::speedUpNews), json(R"(["30000", "20000", "9000"])"));
}

TEST_F(CivFortressControllerTest, TheMapShowsWhoseItIsAndWhatItHolds) {
  const auto texts = [&](int tile) {
    std::string all;
    const Value drawn = draw(tile);
    // Labels may lie below other nodes, so the whole tree is read. A std::function is needed
    // because the lambda calls itself. Behind a label's text, ! stands for red and * for the
    // colour (0, 253, 255).
    const std::function<void(const Node&)> read = [&](const Node& node) {
      if (const auto* label = dynamic_cast<const Label*>(&node)) {
        const Color color = label->getColor();
        all += label->getString() + (color == colors::red ? "!" : color == Color{0, 253, 255} ? "*" : "") + " ";
      }
      for (const auto& child : node.getChildren()) read(*child);
    };
    for (const auto& node : drawn.items()) read(*node.object<Node>());
    return all;
  };
  EXPECT_EQ(texts(500), "40/900 (OWL) 310033(Ann)* ") << "the owner never sees red";
  EXPECT_EQ(texts(600), "40/900 (OWL) 310033(Bo)* ");
  EXPECT_EQ(texts(700), "40/900! 310033(Cid) ");
  setStatus("700", "1");
  // At status 1 the amount disappears and 115305 follows the name.
  EXPECT_EQ(texts(700), "310033(Cid)(115305) ");
  setStatus("700", "2");
  Value(game.data["cities"]["700"]["data"]).set("level", "9");
  EXPECT_EQ(texts(700), "310033(Cid) ");
}

TEST_F(CivFortressControllerTest, TheOverviewLeadsToAPlace) {
  tellOwn(R"({"status": "0"})");
  // At status 0 there is no fortress to visit, so 150347 leads to choosing a place: the overview
  // closes and the world data are marked for it.
  fire("onCivFortressEvent", {}, "openCivFortressMoreView");
  EXPECT_TRUE(player.text("m_costLabel").ends_with("\n01:00:00")) << "what it takes";
  player.tap("150347");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(game.data["world"]["beHasPlaceData"], Value(true));
}

}  // namespace
}  // namespace kingdom
