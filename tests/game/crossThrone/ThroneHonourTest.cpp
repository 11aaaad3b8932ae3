// What belongs to a throne: its ruler, the rewards and gifts, the past rulers and the ranking.

#include "game/crossThrone/ThroneFixture.h"
#include "game/crossThrone/giftBags.h"

namespace kingdom {
namespace {

// Lays out the windows and puts the player on the server of the own castle, South. The four
// entries of the hub are 90 high and stand 100 apart, which leaves gaps that belong to none of
// them.
class ThroneHonourTest : public ThroneTest {
 protected:
  ThroneHonourTest() {
    for (int i = 0; i < 4; ++i)
      place("KingOfAllServerFunctionView", "m_enum" + std::to_string(i + 1), {0, 100.0 * i}, {600, 90});
    for (const char* view : {"KingOfAllServerTitleView", "KingOfAllServerHistoryView", "KingOfAllServerBuffView"})
      place(view, "m_listNode", {0, 100}, {640, 600});
    for (const char* window : {"KingOfAllServerPrizeView", "KingOfAllServerOverView", "KingOfAllServerGiftBagView",
                               "KingOfAllServerTerritoryView", "KingOfAllServerAwardSetView"}) {
      place(window, "m_touchNode", {50, 100}, {500, 600});
      place(window, "m_listNode", {50, 100}, {500, 300});
    }
    for (const char* field : {"m_inputNode1", "m_inputNode2"})
      layouts["KingOfAllServerAwardSetView"].places[field] = {Point{100, 450}, Size{200, 40}, "m_middleNode"};
    // The two areas lie side by side, so a tap on the button of a cell does not also hit the area
    // that shows a bag's contents.
    place("KingOfAllServerAwardCell", "m_touchNode", {0, 0}, {400, 130});
    place("KingOfAllServerAwardCell", "m_nameButton", {450, 20}, {150, 60});
    goToWar(ServerType::Despot);
  }
  void openHub(const char* holder) {
    // The view asks for the holder when it opens, and the reply answers that request.
    fire("openCrossThroneHonorView");
    reply("crossthrone.honor", json(holder));
  }
};

// Uid 7 is the player of the fixture, so a hub opened with this holder belongs to its ruler.
constexpr const char* ann = R"({"uid": "7", "name": "Ann", "kingdom": 12, "abbr": "ABC", "pic": "", "picVer": "0"})";

TEST_F(ThroneHonourTest, TheHubNamesTheRuler) {
  openHub(ann);
  EXPECT_EQ(lastSent(), json(R"({"battleType": 1, "serverId": 9002})"));
  EXPECT_EQ(player.front()->getName(), "138420");
  EXPECT_EQ(player.text("m_titleLabel"), "South");
  EXPECT_EQ(player.text("m_nameLabel"), "#12(ABC)");
  player.tap("m_enum3");
  EXPECT_EQ(player.text("m_kingLabel"), "138312 #12(ABC)Ann");
  game.popups.removeLast();
  // An empty uid means a vacant throne. The open hub changes at once, and the page opened after it
  // shows the same text.
  reply("crossthrone.honor", json(R"({"uid": ""})"));
  EXPECT_EQ(player.text("m_nameLabel"), "138329");
  player.tap("m_enum3");
  EXPECT_EQ(player.text("m_kingLabel"), "138329");
  game.popups.removeAll();

  goToWar(ServerType::Empire, 9100);
  openHub(ann);
  EXPECT_EQ(player.front()->getName(), "138343");
  EXPECT_FALSE(player.sees("138370"));
}

TEST_F(ThroneHonourTest, TheHubOpensRewardsAndTerritory) {
  openHub(ann);
  player.tap("m_enum1");
  EXPECT_EQ(player.text("m_iconLabel1"), "Seal");
  // Of "211700;1|211701;2;3|211701;1500|" the entry with three parts and the empty one are
  // skipped, which leaves two rewards and an empty third label.
  EXPECT_EQ(player.text("m_iconLabel2"), "Crown");
  EXPECT_EQ(player.text("m_numLabel1"), "1500");
  EXPECT_EQ(player.text("m_iconLabel3"), "");
  player.tapAt({10, 10});
  player.tap("m_enum4");
  EXPECT_TRUE(player.sees("#9"));
  // News of the holder arrives while another window covers the hub. It must not add or remove
  // windows, so closing the territory leaves exactly the hub.
  game.notifications.post("crossThrone.honor", json(ann));
  player.tapAt({10, 10});
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(ThroneHonourTest, APageOpensWhereTheFingerLifts) {
  // The two entries now touch and are low enough for a short drag to pass from one to the other.
  place("KingOfAllServerFunctionView", "m_enum2", {0, 100}, {600, 15});
  place("KingOfAllServerFunctionView", "m_enum3", {0, 115}, {600, 15});
  openHub(ann);
  // From the middle of the entry, 107.5, the first drag ends at 91.5, in the gap above the first
  // entry. The second ends at 128.5, inside the third entry, but 21 is too long for a tap.
  for (const double way : {-16, 21}) player.drag("m_enum2", {0, way});
  EXPECT_EQ(game.popups.size(), 1u) << "beside all pages, and too far";
  // The drag ends at 122.5, so the third entry opens and not the second, where the press began.
  player.drag("m_enum2", {0, 15});
  EXPECT_TRUE(player.sees("m_historyLabel"));
}

TEST_F(ThroneHonourTest, TheChronicleListsPastRulers) {
  openHub(ann);
  player.tap("m_enum3");
  EXPECT_TRUE(player.sees("m_listNode"));
  // An empty list is an answer too, and a notice takes the place of the rows until a list with
  // rulers arrives.
  reply("crossthrone.king.list", json(R"({"kingList": []})"));
  EXPECT_TRUE(player.sees("138471"));
  game.notifications.post("crossThrone.kingList", json(R"({"kingList": [
    {"kingdom": "12", "abbr": "ABC", "name": "Cleo", "occupyTime": "90000", "accedeTime": 1700000000000},
    {"kingdom": "", "abbr": "", "name": "Dan", "occupyTime": 5}]})"));
  EXPECT_FALSE(player.sees("138471"));
  EXPECT_EQ(player.text("m_nameLabel"), "#12(ABC)Cleo");
  // The time of rule is in seconds, here as a text: 90000 is one day and one hour. The accession
  // is in milliseconds.
  EXPECT_TRUE(player.sees("1d 01:00:00"));
  EXPECT_EQ(player.text("m_dateLabel"), "2023-11-14");
  // Without a kingdom the name stands alone, with no "#" or empty brackets before it.
  EXPECT_EQ(player.text("m_nameLabel#2"), "Dan");
}

TEST_F(ThroneHonourTest, BuffsDependOnTheThrone) {
  fire("openCrossThroneBuffView", {{"battleType", 1}});
  EXPECT_EQ(player.front()->getName(), "138334");
  EXPECT_EQ(player.text("m_detailLabel"), "up by(5)");
  // The player is still on the server of a castle, so the parameter decides and not the place.
  // Without "battleType" the empire's buffs are shown, and that list is empty.
  fire("openCrossThroneBuffView", {{"other", 1}});
  EXPECT_EQ(player.front()->getName(), "138335");
  EXPECT_FALSE(player.sees("m_detailLabel"));
}

// The end of a battle

constexpr const char* ranking = R"({"rank": [
  {"rank": "1", "kingdom": 12, "abbr": "ABC", "name": "Cleo", "occupyTime": "60"},
  {"rank": 4, "kingdom": 3, "abbr": "", "name": "Dan", "occupyTime": 5}]})";

TEST_F(ThroneHonourTest, WhoHasFoughtLeavesFromTheRanking) {
  // The second request comes before the first is answered and must not be sent again, as the
  // commands at the end show.
  for (int i = 0; i < 2; ++i) fire("reqCrossThroneBattleRank");
  reply("crossthrone.rank", json(ranking));
  EXPECT_EQ(player.text("m_desLabel"), "138339(# 12(ABC)Cleo, South)");
  EXPECT_EQ(player.text("m_nameLabel1#2"), "# 3()Dan");
  EXPECT_TRUE(player.sees("m_numSprite3"));
  EXPECT_FALSE(player.sees("m_numSprite3#2"));
  // Rank 4 has no picture of its own, so its number is written out.
  EXPECT_EQ(player.text("m_numLabel#2"), "4");
  // On a battle server a tap beside the window does not close it; the button is the way out, and
  // it asks first.
  player.tapAt({10, 10});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("m_okButton");
  EXPECT_EQ(question(), "138339(# 12(ABC)Cleo, South)");
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "crossthrone.rank crossthrone.exit");
}

TEST_F(ThroneHonourTest, AtHomeTheRankingJustCloses) {
  goToWar(ServerType::Normal, 3);
  // At home there is no battle to leave, so neither way asks a question and both close the window.
  for (const bool isByButton : {true, false}) {
    fire("reqCrossThroneBattleRank");
    reply("crossthrone.rank", json(ranking));
    isByButton ? player.tap("m_okButton") : player.tapAt({10, 10});
    EXPECT_EQ(game.popups.size(), 0u);
  }
}

// Gifts

TEST_F(ThroneHonourTest, OfABagThatIsListedTwiceTheLaterOneCounts) {
  // Bag 501 is listed first and third, with the limits 2 and 9. It stays one bag in its first
  // position and takes the limit 9.
  game.data["login"]["crossThrone"]["castles"][1].set("award_reward", "501|502|501");
  game.data["login"]["crossThrone"]["castles"][1].set("award_num", "2|3|9");
  const auto bags = readGiftBags();
  ASSERT_EQ(bags.size(), 2u);
  EXPECT_EQ(bags[0].limit, 9);
}

TEST_F(ThroneHonourTest, TheRulerGivesBags) {
  fire("openCrossThroneHonorView");
  // Until the holder is known, it cannot be told whether the player may give bags or just look at
  // them, so the page stays shut.
  player.tap("m_enum2");
  EXPECT_EQ(game.popups.size(), 1u) << "nobody knows yet who rules";
  reply("crossthrone.honor", json(ann));
  player.tap("m_enum2");
  EXPECT_EQ(lastSent(), json(R"({"battleType": 1, "serverId": 9002, "kingUid": "7"})"));
  reply("crossthrone.gift.list", json(R"({"reward": [
    {"rewardId": 501, "player": [{"kingdom": "3", "abbr": "", "name": "Bo"}]}, {"rewardId": "599"}]})"));
  // The limit of bag 501 is 2 and Bo has one, which leaves 1. The reward 599 matches no configured
  // bag.
  EXPECT_EQ(player.text("m_numLabel"), "139096(1)");
  EXPECT_EQ(player.text("m_numLabel#2"), "139096(0)") << "its limit is no number";

  player.tap("138453");
  EXPECT_EQ(player.text("m_titleLabel"), "Gold bag");
  EXPECT_TRUE(player.sees("#3Bo"));
  // "00" is the number 0, which names no server, so no question appears even though a name is
  // given.
  player.type("m_inputNode1", "00");
  player.type("m_inputNode2", "Cleo");
  player.tap("m_okBtn");
  EXPECT_EQ(question(), "");
  // Anything but digits is dropped from the server number, so "1a2" becomes 12.
  player.type("m_inputNode1", "1a2");
  EXPECT_TRUE(player.sees("12"));
  player.tap("m_okBtn");
  EXPECT_EQ(question(), "138366(12, Cleo, Gold bag)");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"battleType": 1, "serverId": 9002, "type": 1, "rewardId": 501, "targetServerId": 12,
                                 "name": "Cleo"})"));
  // The button stays off until the answer comes, or a second tap could give the same bag twice. A
  // refusal allows another try.
  EXPECT_FALSE(player.isEnabled("m_okBtn"));
  refuse("crossthrone.gift.send", "E7");
  EXPECT_FALSE(player.sees("wait"));
  player.tap("m_okBtn");
  game.dialogs.answer(true);
  // The answer itself adds Cleo to the receivers, without a new list from the server: 2 - 1 - 1
  // leaves 0.
  reply("crossthrone.gift.send",
        json(R"({"infoDic": {"rewardId": 501}, "kingdom": "12", "abbr": "X", "name": "Cleo"})"));
  EXPECT_EQ(game.popups.size(), 2u) << "the window has closed";
  EXPECT_EQ(player.text("m_numLabel"), "139096(0)");
  player.tap("138453");
  EXPECT_TRUE(player.sees("#12(X)Cleo"));
  EXPECT_FALSE(player.isEnabled("m_okBtn")) << "none is left";
}

TEST_F(ThroneHonourTest, WithoutAnAnswerTheRulerSeesWhoHasGotABagBeforeTheNext) {
  openHub(ann);
  player.tap("m_enum2");
  reply("crossthrone.gift.list", {});
  player.tap("138453");
  player.type("m_inputNode1", "12");
  player.type("m_inputNode2", "Cleo");
  player.tap("m_okBtn");
  game.dialogs.answer(true);
  // The server may have given the bag although no answer came. The list is therefore fetched
  // again, and giving stays blocked until it shows what is left: 2 - 1 = 1.
  player.tick(16);
  EXPECT_EQ(lastSent(), json(R"({"battleType": 1, "serverId": 9002, "kingUid": "7"})"));
  EXPECT_FALSE(player.isEnabled("m_okBtn"));
  reply("crossthrone.gift.list", json(R"({"reward": [{"rewardId": 501, "player": [{"name": "Cleo"}]}]})"));
  EXPECT_TRUE(player.sees("Cleo"));
  EXPECT_TRUE(player.isEnabled("m_okBtn")) << "one is left";
}

TEST_F(ThroneHonourTest, OthersOnlyReadWhoHasGotABag) {
  openHub(R"({"uid": "8", "name": "Bo"})");
  player.tap("m_enum2");
  player.tap("138453");
  EXPECT_TRUE(player.sees("138470"));
  EXPECT_FALSE(player.sees("m_okBtn"));
  // Readers have no input fields to fill, so the window is 182 lower.
  EXPECT_EQ(player.find("m_touchNode")->getContentSize().height, 600 - 182);
  // The point lies within the full window, which reaches up to 700, but outside the lower one, so
  // the tap closes it.
  player.tapAt({300, 650});
  EXPECT_EQ(game.popups.size(), 2u);
}

TEST_F(ThroneHonourTest, ATapOnABagShowsWhatIsInIt) {
  game.data.set("rewards", json(R"({"501": [{"type": 7, "value": {"id": "211701", "num": 1500}}]})"));
  openHub(ann);
  player.tap("m_enum2");
  player.tap("m_touchNode");
  EXPECT_FALSE(player.sees("X1,500"));
  // The contents do not appear with the tap itself but as time passes.
  player.tick(1);
  EXPECT_TRUE(player.sees("X1,500"));
  player.tap("m_okButton");
  EXPECT_EQ(game.popups.size(), 2u);
}

}  // namespace
}  // namespace kingdom
