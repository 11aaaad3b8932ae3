/*
 * Drives a popup through a scripted server, clock and sound engine, and checks when it opens, when
 * its two buttons can be pressed and which commands go out. The fixture first puts a song into a
 * temporary resource folder. A test then opens the window by its path and answers minstrel.info,
 * either with open() or step by step. The counters of that answer decide what the buttons may
 * still do, so little can be tapped before it has come.
 */
#include "GameFixture.h"
#include "TemporaryFolder.h"

namespace kingdom {
namespace {

constexpr const char* path = "game.CommonPopup.KestraShareView";
// One listen (2 of 3) and one share (0 of 1) are left, so a single use of either reaches its
// limit.
constexpr const char* info = R"({"info": {"listen": 2, "listen_total_times": 3, "share": 0, "share_total_times": 1}})";

class KestraShareViewTest : public GameTest {
 protected:
  KestraShareViewTest() {
    engine.files.setResourceRootPath(root.path);
    engine.files.write(root.path + "/activity_music/kestra.ogg", "song");
  }

  /// Opens the screen with the counters of today.
  void open() {
    openWindow(path);
    reply("minstrel.info", json(info));
  }

  // As a member it exists before the constructor's body runs, which already needs its path.
  const TemporaryFolder root;
};

TEST_F(KestraShareViewTest, ItOpensOnceTheSongHasArrived) {
  // One obstacle at a time: first a resource reported as missing, then iOS with nothing missing.
  // The third try has neither.
  game.data = json(R"({"missingResources": {"activity_res": true}})");
  EXPECT_FALSE(openWindow(path));
  game.data = Value::dictionary();
  engine.platform = Platform::IOS;
  EXPECT_FALSE(openWindow(path));
  engine.platform = Platform::Other;
  EXPECT_TRUE(openWindow(path));
}

TEST_F(KestraShareViewTest, CountersAreAskedForOnceADay) {
  openWindow(path);
  player.tick(1);
  EXPECT_FALSE(player.isEnabled("m_ListenBtn") || player.isEnabled("m_shareBtn"));
  reply("minstrel.info", json(info));
  EXPECT_TRUE(player.isEnabled("m_ListenBtn") && player.isEnabled("m_shareBtn"));
  game.popups.removeAll();
  openWindow(path);
  // The second opening on the same day adds no request, since the counters are still known.
  EXPECT_EQ(sent(), "minstrel.info");

  game.popups.removeAll();
  // 86400 seconds later the counters are out of date: they are asked for again, and the buttons
  // stay disabled until an answer comes. A refusal changes nothing and gives no hint.
  game.clocks.setServer(static_cast<double>(game.clocks.serverSeconds() + 86400));
  openWindow(path);
  player.tick(2);
  EXPECT_FALSE(player.isEnabled("m_ListenBtn") || player.isEnabled("m_shareBtn"));
  EXPECT_EQ(sent(), "minstrel.info minstrel.info");
  refuse("minstrel.info", "E1");
  player.tick(1);
  EXPECT_FALSE(player.isEnabled("m_ListenBtn"));
  EXPECT_TRUE(game.hints.empty());
}

TEST_F(KestraShareViewTest, ANewDayBringsItsSharesToAnOpenScreen) {
  game.data = json(R"({"facebook": true})");
  // The day ends in 60 seconds, so the 62 seconds below pass its end with the screen open. The
  // first answer left no share (1 of 1), the second leaves one (0 of 1), which is why the tap
  // sends.
  game.data.set("player", {{"tomorrow_time", game.clocks.serverSeconds() + 60}});
  openWindow(path);
  reply("minstrel.info", json(R"({"info": {"share": 1, "share_total_times": 1}})"));
  player.tick(62);
  reply("minstrel.info", json(info));
  player.tap("m_shareBtn");
  EXPECT_EQ(sent(), "minstrel.info minstrel.info minstrel.share");
}

TEST_F(KestraShareViewTest, CountersMayArriveUnderAnotherScreen) {
  openWindow(path);
  openPanel("game.sample.SampleMainView");
  reply("minstrel.info", json(info));
  game.popups.removeLast();
  EXPECT_TRUE(player.isEnabled("m_ListenBtn") && player.isEnabled("m_shareBtn"));
}

TEST_F(KestraShareViewTest, TheSongPlaysToItsEndWhateverIsOpen) {
  std::string played;
  // Looped music is recorded as an empty name, so the expectation below also fails if the song
  // were played in a loop.
  engine.playMusic = [&](const std::string& file, bool isLooped) { played = isLooped ? "" : file; };
  open();
  player.tap("m_ListenBtn");
  EXPECT_EQ(played, root.path + "/activity_music/kestra.ogg");
  game.popups.removeAll();
  // The song outlives its window: opened again after 33 seconds, the button is still disabled and
  // the background music has not been asked back.
  player.tick(33);
  openWindow(path);
  EXPECT_FALSE(player.isEnabled("m_ListenBtn"));
  EXPECT_FALSE(asked("SoundController", "playBGMusic"));
  game.data.set("scene", 11);
  game.clocks.setServer(static_cast<double>(game.clocks.serverSeconds() + 60));  // the game was left for a while
  player.tick(5);
  EXPECT_TRUE(player.isEnabled("m_ListenBtn"));
  EXPECT_EQ(game.callsOf("SoundController", "playBGMusic"), std::vector{Value::list({"m_field_new"})});
}

TEST_F(KestraShareViewTest, NobodyListensMoreOftenThanAllowed) {
  open();
  player.tap("m_ListenBtn");
  reply("minstrel.listen", json(R"({"info": {"listen": 3, "listen_total_times": 3, "share_total_times": 1},
                                    "rewards": [{"type": 0, "value": 5}]})"));
  EXPECT_EQ(asked("PortActController", "flyReward")[0].size(), 1u);
  // By now the song is over, so it is the count, 3 of 3, that turns the second tap into a hint
  // instead of a request.
  player.tick(36);
  player.tap("m_ListenBtn");
  EXPECT_EQ(game.hints.back(), "151245");
  EXPECT_EQ(sent(), "minstrel.info minstrel.listen");
}

TEST_F(KestraShareViewTest, SharesCountBeforeTheServerAnswers) {
  open();
  player.tap("m_shareBtn");  // logs in to the network
  EXPECT_EQ(sent(), "minstrel.info");
  player.tap("m_shareBtn");
  EXPECT_EQ(sent(), "minstrel.info minstrel.share");
  EXPECT_EQ(game.hints, std::vector<std::string>{"105552"});
  player.tap("m_shareBtn");
  EXPECT_EQ(game.hints.back(), "151245");
  // The share was counted when it was sent, hence the hint before any answer. The server's
  // counters then replace the local ones, and with 0 of 1 a share can be sent again.
  reply("minstrel.share", json(info));
  player.tap("m_shareBtn");
  EXPECT_EQ(sent(), "minstrel.info minstrel.share minstrel.share");
}

}  // namespace
}  // namespace kingdom
