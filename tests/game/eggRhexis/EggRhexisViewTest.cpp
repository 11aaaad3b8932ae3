/*
 * Plays the egg game through its window: smashing one egg or all, renewing the board and taking
 * the boxes earned by score. The tests act as player and server in turn, tapping, then answering
 * with reply or refuse, then letting time run for the animations. Goods are credited when the
 * answer arrives, while pictures change later, so many checks stand on both sides of a run. A
 * second theme is that gold is paid just for eggs and prices that the player has seen.
 */
#include "GameFixture.h"
#include "TemporaryFolder.h"
#include "engine/Sprite.h"
#include "game/command/EggCmd.h"

namespace kingdom {
namespace {

/// Five eggs, of which the third is precious; each costs 20 gold, of which the player has 100.
class EggRhexisViewTest : public GameTest {
 protected:
  EggRhexisViewTest() {
    // Reward 91 holds five of item 71, of which the player has one. An egg without a type is drawn
    // with white.png and one of type 2 with gold.png, whose entry has the index 3.
    game.data = json(R"({
      "switches": {"golden_egg_open": true}, "activities": {"57175": {}}, "player": {"gold": 100},
      "items": {"71": {"count": 1}}, "rewards": {"91": [{"type": 7, "value": {"id": "71", "num": 5}}]},
      "groups": {"golden_egg_pic": {"1": {"index": "1", "pic": "white.png", "break_01": "broken.png"},
                                    "2": {"index": "3", "pic": "gold.png", "break_01": "broken.png"}}}})");
    for (const char* picture : {"white.png", "gold.png", "broken.png", "quest_box.png", "closed.png"})
      game.pictures.add(picture, {100, 100});
    place("EggRhexisView", "m_listNode", {0, 300}, {600, 500});
    place("EggRhexisView", "m_boxListNode", {0, 150}, {600, 120});
    place("EggRhexisView", "m_progressBg", {0, 0}, {600, 20});
    place("EggRhexisView", "m_progress", {0, 0}, {108, 20});
    place("EggRhexisEggCell", "m_egg1Node", {60, 80}, {});
    layouts["EggRhexisCell"].size = Size{600, 160};
  }
  // Opens the window, answers with the number of free smashes and lets half a second pass, so that
  // a test begins with a settled board.
  void open(int freeSmashes = 0) {
    fire("on_open_ActivityUI", {{"id", "57175"}});
    // Boxes are written as score;reward and parted by a bar. The score of 90 stays just below the
    // first box at 100.
    Value board = json(R"({"costGold": 20, "goldflush": 30, "score": 90, "reward": "100;91|200;92",
                           "list": [{}, {}, {"type": 2}, {}, {}]})");
    reply("goldeggs.info", board.set("freetimes", freeSmashes));
    engine.run(0.5);
  }
  // Gives the hammer a figure, which the other tests do without. The files are nearly empty; what
  // counts is that they exist and that the hit lasts 0.4 seconds, so a run of 0.5 goes past the
  // blow. The atlas is a parameter because the tests put it into two different folders.
  void addFigures(const char* atlas) {
    engine.files.setResourceRootPath(folder.path);
    engine.files.write(folder.path + "/Spine/other/zadan.json", "{}");
    engine.files.write(folder.path + "/" + atlas, "");
    game.data.set("skeletons", {{"zadan.json", {{"hit", 0.4}}}});
  }
  // Relies on the egg's sprite being the first child of its node.
  std::string picture(const char* egg) {
    return std::dynamic_pointer_cast<Sprite>(player.find(egg)->getChildren().front())->getFrameName();
  }
  bool hasSparks(const std::string& name) { return player.front()->find(name) != nullptr; }

  const TemporaryFolder folder;
};

TEST_F(EggRhexisViewTest, AnEggThatCostsGoldIsAskedForUntilThePlayerAgrees) {
  open(1);
  player.tap("m_egg1Node");
  // The server counts eggs from 0 and the node names from 1, so #2 is position 1 and #4 is
  // position 3.
  EXPECT_EQ(lastSent(), json(R"({"pos": 0})")) << "a free one";
  player.tap("m_egg1Node#2");
  EXPECT_EQ(question(), "") << "one at a time";
  reply("goldeggs.smashing", json(R"({"freetimes": 0})"));
  player.tap("m_egg1Node#2");
  EXPECT_EQ(question(), "175417(20)");
  game.dialogs.answer(false);
  // A refusal isn't remembered: the same tap must lead to the question again, as the following
  // answer needs an open dialog.
  player.tap("m_egg1Node#2");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"pos": 1})"));
  // Even an answer without content marks the egg as broken.
  reply("goldeggs.smashing");
  player.tap("m_egg1Node#2");
  EXPECT_EQ(sent(), "goldeggs.info goldeggs.smashing goldeggs.smashing") << "that one is broken";
  player.tap("m_egg1Node#4");
  // One agreement holds for the later eggs, so this one is sent without a question.
  EXPECT_EQ(question(), "");
  EXPECT_EQ(lastSent(), json(R"({"pos": 3})"));
}

TEST_F(EggRhexisViewTest, WhoLacksTheGoldIsToldSo) {
  // One less than the price of 20.
  game.data.set("player", {{"gold", 19}});
  open();
  player.tap("m_egg1Node");
  EXPECT_EQ(question(), "104912");
  game.dialogs.answer(true);
  player.tap("m_refreshButton");
  game.dialogs.answer(true);
  // Agreeing to the message about missing gold pays nothing, neither for an egg nor for a new
  // board.
  EXPECT_EQ(sent(), "goldeggs.info");
}

TEST_F(EggRhexisViewTest, WhoStaysGetsTheEggsOfTheNextDay) {
  game.clocks.set(1000);
  fire("on_open_ActivityUI", {{"id", "57175"}});
  // The day's end comes in milliseconds: 1002000 is second 1002, two seconds after the clock's
  // 1000.
  reply("goldeggs.info", json(R"({"list": [{}], "curDaytime": 1002000})"));
  EXPECT_EQ(player.text("m_refresh_count"), "00:00:02");
  EXPECT_TRUE(player.isEnabled("m_refreshButton"));
  engine.run(4);
  EXPECT_EQ(sent(), "goldeggs.info goldeggs.info");
  EXPECT_FALSE(player.isEnabled("m_refreshButton")) << "these are yesterday's eggs";
  // The time told is already past by the clock here, yet the board opens, because a fresh answer
  // counts for more than the comparison with the clock.
  reply("goldeggs.info", json(R"({"list": [{}], "curDaytime": 1002000})"));
  EXPECT_TRUE(player.isEnabled("m_refreshButton")) << "the server says that they are today's";
  engine.run(16);
  reply("goldeggs.info", json(R"({"list": [{}], "curDaytime": 90000000})"));
  EXPECT_TRUE(player.isEnabled("m_refreshButton"));
}

TEST_F(EggRhexisViewTest, WhoAgreesAfterMidnightPaysForNoEggThatHeHasNotSeen) {
  // Both ways to spend gold have a question that can stay open over the change of day.
  constexpr const char* const parts[] = {"m_egg1Node", "m_refreshButton"};
  Value board = json(R"({"costGold": 20, "goldflush": 30, "list": [{}, {}]})");
  for (const char* part : parts) {
    fire("on_open_ActivityUI", {{"id", "57175"}});
    reply("goldeggs.info", board.set("curDaytime", (game.clocks.serverSeconds() + 2) * 1000));
    engine.run(0.5);
    player.tap(part);
    EXPECT_NE(question(), "");
    // The two seconds run out while the question is open, so the eggs behind it are replaced
    // before the player agrees.
    engine.run(4);
    reply("goldeggs.info", board.set("curDaytime", (game.clocks.serverSeconds() + 86400) * 1000));
    engine.run(0.5);
    game.dialogs.answer(true);
    // The last request is still the one for the eggs; the agreement has sent nothing after it.
    EXPECT_TRUE(sent().ends_with("goldeggs.info")) << sent();
    game.popups.removeAll();
  }
}

TEST_F(EggRhexisViewTest, EggsThatAreToldAgainStayWhereTheyLie) {
  open(1);
  // The hook runs while the finger is down. If the same eggs were built anew at that moment, the
  // touch would lose its node and the smash would never be sent.
  player.pressing = [&] {
    askForEggs();
    reply("goldeggs.info", json(R"({"list": [{}, {}, {"type": 2}, {}, {}]})"));
  };
  player.tap("m_egg1Node");
  EXPECT_EQ(sent(), "goldeggs.info goldeggs.info goldeggs.smashing");
}

TEST_F(EggRhexisViewTest, AFingerThatMovesSmashesNothing) {
  open(1);
  // One point of movement is enough to turn the tap into a drag.
  player.drag("m_egg1Node", {1, 0});
  EXPECT_EQ(sent(), "goldeggs.info");
}

TEST_F(EggRhexisViewTest, WhatAnEggHoldsIsThePlayersAtOnceAndFliesWhenTheHammerHits) {
  addFigures("StreamRes/GoldEggHammer.atlas");
  open(2);
  player.tap("m_egg1Node#3");
  reply("goldeggs.smashing", json(R"({"freetimes": 1, "allscore": 100, "gold": 90, "multiple": 5,
                                      "reward": [{"type": 7, "value": {"itemId": "71", "rewardAdd": 3}}]})"));
  // One was there and rewardAdd brings three, counted before the animation has run.
  EXPECT_EQ(game.data["items"]["71"]["count"].integer(), 4);
  EXPECT_EQ(player.text("m_hammerLabel"), "1");
  EXPECT_EQ(player.text("m_eggLabel"), "0");
  EXPECT_FALSE(player.isEnabled("m_SmahingAllButton"));
  EXPECT_EQ(game.callsOf("PortActController", "flyReward").size(), 0u);
  // The egg stays whole until the blow, even though the server has already broken it.
  EXPECT_EQ(picture("m_egg1Node#3"), "gold.png");
  engine.run(0.5);
  EXPECT_EQ(picture("m_egg1Node#3"), "broken.png");
  EXPECT_EQ(game.callsOf("PortActController", "flyReward").size(), 1u);
  // The multiplier of 5 has sparks of its own, and they must go with the next answer that names
  // none.
  for (const char* sparks : {"zadantx_2", "BreakEgg5", "zadantx_5a"}) EXPECT_TRUE(hasSparks(sparks)) << sparks;
  player.tap("m_egg1Node");
  reply("goldeggs.smashing", json(R"({"reward": [{"type": 5, "value": 1}]})"));
  engine.run(0.5);
  EXPECT_FALSE(hasSparks("zadantx_5a")) << "the multiplier is over";
}

TEST_F(EggRhexisViewTest, TheBoardIsReplacedWhenTheServerAgreesAndNotBefore) {
  open();
  player.tap("m_refreshButton");
  EXPECT_EQ(question(), "175429(30)");
  game.dialogs.answer(true);
  refuse("goldeggs.flush", "E1");
  // Time enough for a new board to roll in, to show that a refusal brings none and also ends the
  // waiting.
  engine.run(1);
  EXPECT_EQ(picture("m_egg1Node#3"), "gold.png");
  EXPECT_FALSE(player.sees("wait"));
  player.tap("m_refreshButton");
  game.dialogs.answer(true);
  reply("goldeggs.flush", json(R"({"gold": 70, "goldflush": 0, "list": [{"type": 2}, {}]})"));
  EXPECT_EQ(picture("m_egg1Node"), "white.png") << "it rolls away";
  engine.run(1);
  // The picture changes while the eggs are out of sight, so the new list shows only after the
  // roll.
  EXPECT_EQ(picture("m_egg1Node"), "gold.png");
  EXPECT_EQ(player.text("m_refreshLabel"), "175401");
  player.tap("m_refreshButton");
  // One request was refused, one was paid for and the last, at a price of 0, went out without a
  // dialog.
  EXPECT_EQ(sent(), "goldeggs.info goldeggs.flush goldeggs.flush goldeggs.flush") << "a free one isn't asked for";
}

TEST_F(EggRhexisViewTest, AllEggsGoAtOnce) {
  addFigures("GoldEggHammer.atlas");
  open();
  player.tap("m_SmahingAllButton");
  refuse("goldeggs.smashingall", "E1");
  player.tap("m_SmahingAllButton");
  // Locked while the answer is awaited, so that a second tap can't pay twice; the refusal before
  // it had unlocked the button.
  EXPECT_FALSE(player.isEnabled("m_SmahingAllButton"));
  // Here list holds what the old eggs contained and flushlist is the board that follows them.
  reply("goldeggs.smashingall", json(R"({"gold": 50, "allscore": 200, "flushlist": [{"type": 2}, {}],
    "list": [{"reward": [{"type": 7, "value": {"itemId": "71", "rewardAdd": 2}}]},
             {"reward": [{"type": 7, "value": {"itemId": "71", "rewardAdd": 2}}]}]})"));
  // One of before and two from each of the two eggs.
  EXPECT_EQ(game.data["items"]["71"]["count"].integer(), 5);
  // This tap and the one on an egg below fall into the animation and must not add a request to
  // smash.
  player.tap("m_SmahingAllButton");
  engine.run(0.45);
  EXPECT_EQ(picture("m_egg1Node"), "broken.png");
  player.tap("m_egg1Node");
  engine.run(1.2);
  // The first egg of flushlist is of type 2.
  EXPECT_EQ(picture("m_egg1Node"), "gold.png");
  EXPECT_EQ(sent(), "goldeggs.info goldeggs.smashingall goldeggs.smashingall goldeggs.info")
      << "nobody pays for eggs that he hasn't seen";
  reply("goldeggs.info", json(R"({"list": [{}, {}]})"));
  EXPECT_TRUE(player.isEnabled("m_SmahingAllButton"));
}

TEST_F(EggRhexisViewTest, WhoGotNoAnswerSeesTheEggsBeforeHePaysAgain) {
  open();
  player.tap("m_SmahingAllButton");
  // Without an answer the window gives up waiting and asks for the eggs, since it can't know
  // whether the smash was carried out.
  player.tick(16);
  EXPECT_EQ(sent(), "goldeggs.info goldeggs.smashingall goldeggs.info");
  EXPECT_FALSE(player.isEnabled("m_SmahingAllButton"));
  // State 1 is an egg already broken. It rules out the sale as a whole but not the renewal of the
  // board.
  reply("goldeggs.info", json(R"({"list": [{"state": 1}, {}]})"));
  EXPECT_FALSE(player.isEnabled("m_SmahingAllButton"));
  EXPECT_TRUE(player.isEnabled("m_refreshButton"));
  // An answer after the waiting has ended is still credited: one and two make three.
  reply("goldeggs.smashingall",
        json(R"({"list": [{"reward": [{"type": 7, "value": {"itemId": "71", "rewardAdd": 2}}]}]})"));
  EXPECT_EQ(game.data["items"]["71"]["count"].integer(), 3) << "late, but his";
}

TEST_F(EggRhexisViewTest, AfterALateSmashTheEggsAreNoLongerSoldAsAWhole) {
  open(1);
  player.tap("m_egg1Node");
  player.tick(31);
  EXPECT_TRUE(player.isEnabled("m_SmahingAllButton"));
  // The late answer still breaks its egg, and with that the set is no longer complete.
  reply("goldeggs.smashing", json(R"({"freetimes": 0})"));
  EXPECT_FALSE(player.isEnabled("m_SmahingAllButton"));
}

TEST_F(EggRhexisViewTest, WhatHasBecomeDearerIsAskedAnew) {
  open();
  player.tap("m_refreshButton");
  // New data arrives while the question about 30 gold is open and raises the price to 60.
  askForEggs();
  reply("goldeggs.info", json(R"({"goldflush": 60, "list": [{}, {}]})"));
  game.dialogs.answer(true);
  // The agreement was given to the old price, so it leads to a second question instead of a
  // payment.
  EXPECT_EQ(question(), "175429(60)");
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "goldeggs.info goldeggs.info goldeggs.flush");
}

TEST_F(EggRhexisViewTest, TheNextPlayerIsAskedWhetherHisEggsMayCostGold) {
  open();
  player.tap("m_egg1Node");
  game.dialogs.answer(true);
  reply("goldeggs.smashing");
  game.popups.removeAll();
  // The agreement outlives the window, so closing it isn't enough; these two events, which come
  // with a change of player, have to clear it.
  fire("purge_controller");
  fire("onInitConfigData");
  open();
  player.tap("m_egg1Node");
  EXPECT_EQ(question(), "175417(20)");
}

TEST_F(EggRhexisViewTest, AnEarnedBoxIsTakenOnceAndOthersShowWhatIsInThem) {
  open(1);
  // With 90 points the box at 100 isn't earned yet, so the tap only shows its contents.
  player.tap("m_rewardSp");
  EXPECT_EQ(player.text("m_titleLabel"), "175400");
  game.popups.removeLast();
  player.tap("m_egg1Node");
  reply("goldeggs.smashing", json(R"({"allscore": 150})"));
  // With 150 points and the first box at 100 the scale goes above 1, so it must not be cut off
  // there.
  EXPECT_DOUBLE_EQ(player.find("m_progress")->getScaleX(), 1.5) << "the bar reaches beyond the first box";
  player.tap("m_rewardSp");
  refuse("goldeggs.scorereward", "E1");
  EXPECT_EQ(game.data["items"]["71"]["count"].integer(), 1);
  player.tap("m_rewardSp");
  player.tap("m_rewardSp");
  EXPECT_EQ(lastSent(), json(R"({"pos": 0})"));
  // The answer names no goods; they come from the local reward 91, whose five join the one in
  // stock. The two taps before it are credited once.
  reply("goldeggs.scorereward");
  EXPECT_EQ(game.data["items"]["71"]["count"].integer(), 6);
  player.tap("m_rewardSp");
  EXPECT_EQ(player.text("m_titleLabel"), "175400");
}

TEST_F(EggRhexisViewTest, TheWindowOfRewardsNeedsAllThreeLists) {
  Value groups = game.data["groups"];
  // Entries are item;count, parted by a bar, so the first list has two. The third list is missing,
  // which leaves the window without any of them.
  groups.set("golden_egg", json(R"({"1": {"index": "1", "rewardtype1": "71;3|71;4", "rewardtype2": "71;2"}})"));
  openWindow("game.eggRhexis.EggTipsView");
  EXPECT_FALSE(player.sees("175433"));
  // Values refer to shared data: setting a member through this copy changes what the next window
  // reads.
  Value(groups["golden_egg"]["1"]).set("rewardtype3", "71;9");
  openWindow("game.eggRhexis.EggTipsView");
  for (const char* text : {"175433", "x3", "x4", "175434", "x2", "175435", "x9"})
    EXPECT_TRUE(player.sees(text)) << text;
}

}  // namespace
}  // namespace kingdom
