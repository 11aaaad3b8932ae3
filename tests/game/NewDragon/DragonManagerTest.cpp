/*
 * Tests how the dragon manager keeps its records and answers the game. Login data enters through
 * the on_init_data event; from then on replies, direct calls and passing time change it. Results
 * are read back through functions that the game calls by name, through posted messages and through
 * the requests sent. Times arrive in milliseconds, while the clock and the answers count in
 * seconds. After purge_controller no dragon is active, so a test that goes on needs a new login.
 */
#include "game/NewDragon/DragonManager.h"

#include "GameFixture.h"
#include "value/Json.h"

namespace kingdom {
namespace {

/// The player has a level 4 dragon "d1" that is active, with two skills, and a young one "d2".
class DragonManagerTest : public GameTest {
 protected:
  // Lists between bars go by position: with "3|4|5" the level 4 dragon has slots 0 and 1 open and
  // slot 2 locked. In the same way "0|29|60|101" holds the percentage for each type of exchange.
  // d1 names s2, which has no record until a test adds one.
  DragonManagerTest() {
    game.data = json(R"({
      "groups": {
        "dragon_base": {
          "fire": {"order": "1", "skill_unlock_lv": "3|4|5", "communicate_cond": "0|29|60|101"},
          "ice": {"order": "2", "skill_unlock_lv": "1"},
          "sea": {"order": "3"},
          "old": {"order": "4", "isOn": "0"}
        },
        "levels": {
          "fire4": {"base_id": "fire", "level": "4", "friendship": "100"},
          "ice1": {"base_id": "ice", "level": "1", "friendship": "100"}
        },
        "dragon_skill": {
          "claw": {"base": "487;10|488;2", "base_add": "1.5|0.5", "init_lv": "1"},
          "bite": {"base": "487;9", "base_add": "0", "init_lv": "1"},
          "odd": {"base": "487;9|", "base_add": "1", "init_lv": "1"}
        }
      },
      "login": {
        "userPetDragonList": [
          {"uuid": "d1", "itemId": "fire4", "dragonState": 3, "useFlag": 1, "friendly": 29, "skillInfo": "s1|s2"},
          {"uuid": "d2", "itemId": "ice1", "dragonState": 3, "skillInfo": "s3"}
        ],
        "petdragonSkillList": [{"uuid": "s1", "skillId": "claw", "level": 5, "ownerId": "fire", "index": 0},
                               {"uuid": "s3", "skillId": "bite", "level": 1, "ownerId": "ice", "index": 0}]
      }
    })");
    fire("on_init_data", game.data["login"]);
  }
  double effect(int number) { return callGlobal("getDragonEffectById", Arguments::of(number)).number(); }
  // Expects a list of skill records, even for one skill, and hands it over in the form of a server
  // reply.
  void changeSkill(const char* record) { dragons.readReply({{"skills", json(record)}}, {}); }

  DragonManager& dragons = DragonManager::getInstance();
};

TEST_F(DragonManagerTest, TheActiveDragonsUnlockedSkillsGiveTheirEffects) {
  // The claw has level 5 and starts at level 1: 10 + 1.5 * 4 = 16 for effect 487 and 2 + 0.5 * 4 =
  // 4 for effect 488.
  EXPECT_EQ(effect(487), 16);
  EXPECT_EQ(effect(488), 4);
  EXPECT_EQ(effect(489), 0);

  changeSkill(R"([{"uuid": "s2", "skillId": "bite", "level": 1, "index": 1}])");  // a slot of exactly its level
  // The bite's 9 takes the place of the claw's 16; the two are not added up.
  EXPECT_EQ(effect(487), 9) << "the later skill counts";
  changeSkill(R"([{"uuid": "s2", "skillId": "bite", "level": 1, "index": 2}])");
  EXPECT_EQ(effect(487), 16) << "the slot is locked";
  // The trailing bar makes two base entries against one base_add. The bite still sits in the
  // locked slot, so it can't give effect 487 in its stead.
  changeSkill(R"([{"uuid": "s1", "skillId": "odd", "level": 5, "index": 0}])");
  EXPECT_EQ(effect(487), 0) << "lists that don't match give nothing";

  dragons.updateActiveDragonInfo({{"oldUseUuid", "d1"}, {"newUseUuid", "d2"}});
  // Now d2 counts: its bite is in slot 0, which opens at level 1.
  EXPECT_EQ(effect(487), 9);
  fire("purge_controller");
  EXPECT_EQ(effect(487), 0);
}

TEST_F(DragonManagerTest, TheGameIsToldOfOwnedDragonsAndOfThoseToGet) {
  const auto info = [](const char* kind) { return callGlobal("getDragonInfoByBaseId", Arguments::of(kind)); };
  dragons.refreshDragonInfo(json(R"({"uuid": "d1", "itemId": "fire4", "nextClickBubbleTime": 1500,
    "communicateInfo": {"endTimeArray": [{"commType": 0, "endTime": 5000}, {"commType": 2}]}})"));
  // 1500 ms become 1.5 s. The exchanges are keyed by commType, with 5000 ms as 5, and the entry
  // without an end time is left out.
  EXPECT_EQ(info("fire")["nextClickBubbleTime"], 1.5);
  EXPECT_EQ(info("fire")["commInfo"], json(R"({"0": 5})"));
  // A kind that the player lacks is told with obtain 0, but one that is switched off gives
  // nothing.
  EXPECT_EQ(info("sea"), json(R"({"baseId": "sea", "order": 3, "obtain": 0})"));
  EXPECT_FALSE(info("old"));
}

TEST_F(DragonManagerTest, ExchangesNeedIntimacyAndRest) {
  const auto now = static_cast<double>(game.clocks.serverSeconds());
  // Works on a copy of the login record, so one case leaves no exchange behind for the next. A
  // cooldown of 0 stands for no exchange yet; other values are end times in seconds.
  const auto offered = [&](int type, double cooldown) {
    Value record = game.data["login"]["userPetDragonList"][0].copy();
    if (cooldown > 0)
      record.set("communicateInfo",
                 {{"endTimeArray", Value::list({{{"commType", type}, {"endTime", cooldown * 1000}}})}});
    dragons.refreshDragonInfo(record);
    return dragons.canCommunicate("d1", type);
  };
  // In doubles 0.29 * 100 is 28.999999999999996, which must not count as less than 29.
  EXPECT_TRUE(offered(1, 0)) << "29 of 100 is enough for 29%";
  EXPECT_FALSE(offered(2, 0));
  // A rest that ends right now still holds; one that ended a second ago does not.
  EXPECT_FALSE(offered(1, now));
  EXPECT_TRUE(offered(1, now - 1));
  EXPECT_FALSE(dragons.canCommunicate("d2", 0)) << "no threshold, no exchange";
}

TEST_F(DragonManagerTest, AnEggIsWatchedAndOpenedWithTheSecondTap) {
  Value egg = json(R"({"uuid": "d1", "itemId": "fire4", "useFlag": 1, "dragonState": 1})");
  // The egg is due in 3 s, so nothing may be sent after 2.5 s, and the question must be out after
  // 3.5 s.
  egg.set("incubateEndTime", (game.clocks.serverSeconds() + 3) * 1000);
  dragons.refreshDragonInfo(egg);
  EXPECT_EQ(asked("LuaController", "pushNotice")[1], 3);
  engine.run(2.5);
  EXPECT_EQ(sent(), "");
  engine.run(1);
  EXPECT_EQ(sent(), "petdragon.info");
  refuse("petdragon.info", "E1");
  EXPECT_TRUE(game.hints.empty()) << "the player has asked nothing";
  engine.run(60);
  // The first question and four more within the minute: after a refusal the manager goes on
  // asking, but not each second.
  EXPECT_EQ(game.server.sent.size(), 5u) << "patiently";
  reply("petdragon.info", {{"dragon", egg.set("dragonState", 2)}});

  // The first tap posts a message and leaves petdragon.info as the last request; the second one
  // sends petdragon.born.
  dragons.handleClickDragon();
  EXPECT_EQ(posted("msg_dragon_click_egg").size(), 1u);
  EXPECT_EQ(game.server.sent.back().name, "petdragon.info");
  dragons.handleClickDragon();
  EXPECT_EQ(posted("msg_dragon_borning").size(), 1u);
  EXPECT_EQ(game.server.sent.back().name, "petdragon.born");
}

TEST_F(DragonManagerTest, RepliesBringItUpToDateAndRefusalsDoNot) {
  // The new name must wait for the reply: after a refusal the record still has the empty one.
  dragons.dragonChangeNickName("d1", "Spark", true);
  refuse("petdragon.nickname.set", "E1");
  EXPECT_EQ(dragons.getDragonInfoByUuid("d1")->nickName, "");
  dragons.dragonChangeNickName("d1", "Spark", true);
  reply("petdragon.nickname.set", {{"petDragonUid", "d1"}, {"nickName", "Spark"}});
  EXPECT_EQ(dragons.getDragonInfoByUuid("d1")->nickName, "Spark");
  EXPECT_EQ(asked("ChatController", "sendCountryChat")[5], json(R"(["fire", "Spark"])"));

  dragons.upgradeDragonSkill("s1", json(R"(["s3"])"));
  reply("petdragon.skill.upgrade",
        json(R"({"skills": [{"uuid": "s1", "skillId": "claw", "level": 6, "index": 0}], "consumedSkills": ["s3"]})"));
  // Level 6 gives 10 + 1.5 * 5. The skill that was fed is gone from the records, though another
  // dragon wore it.
  EXPECT_EQ(effect(487), 17.5);
  EXPECT_FALSE(dragons.getDragonSkillInfoByUuid("s3"));
}

TEST_F(DragonManagerTest, EggsOfOwnedDragonsAreSpedUp) {
  const auto speedUp = [](const char* kind, int count) {
    callGlobal("speedUpDragonEgg", Arguments::of(kind, "i1", count));
  };
  // There is no owned dragon of kind "sea", and a count of 0 uses nothing, so neither may reach
  // the server. For "fire" the request carries the uuid of d1.
  speedUp("sea", 1);
  speedUp("fire", 0);
  EXPECT_EQ(sent(), "");
  speedUp("fire", 2);
  EXPECT_EQ(lastSent(), json(R"({"uuid": "d1", "itemUuid": "i1", "num": 2})"));
  speedUp("fire", 3);
  reply("petdragon.incubate.speedup");
  EXPECT_EQ(lastSent()["num"], 3) << "one after the other";
}

TEST_F(DragonManagerTest, ALongTripIsToldOfOnce) {
  Value dragon = game.data["login"]["userPetDragonList"][0];
  // Gives the number of posts so far. The manager is purged before each login, yet the second
  // login in state 2 adds no post, so the mark that the trip was told outlives the purge. A login
  // in state 1 clears it for the next trip.
  const auto logIn = [&](int state) {
    dragon.set("travelInfo", {{"travelState", state}, {"travelType", 3}});
    fire("purge_controller");
    fire("on_init_data", game.data["login"]);
    return game.callsOf("ActivityController", "facebookPostMethod").size();
  };
  EXPECT_EQ(logIn(1), 0u);
  EXPECT_EQ(logIn(2), 1u);
  EXPECT_EQ(logIn(2), 1u) << "what it has found still waits";
  logIn(1);
  EXPECT_EQ(logIn(2), 2u);
}

TEST_F(DragonManagerTest, TheGameAsksByName) {
  game.data["groups"].set("dragon_travel", json(R"({"1": {"type": "2", "time": "5400", "friendship_cond": "40"}})"));
  const auto ask = [](const char* name, auto... given) {
    return callGlobal(std::string("DragonManager.") + name, Arguments::of(given...));
  };
  // 5400 s are 1.5 hours, and 40 is the intimacy condition of the same row. A type without a row
  // gives -1 for both.
  EXPECT_EQ(ask("getExploreTimeAndLimit", 2), json("[1.5, 40]"));
  EXPECT_EQ(ask("getExploreTimeAndLimit", 3), json("[-1, -1]"));
  // Two levels above the first: 10 + 1.5 * 2 = 13.
  EXPECT_EQ(ask("getDragonSkillValueByItemId", "claw", 3), 13);
  EXPECT_EQ(ask("getActiveDragonInfo")["uuid"], "d1");
  EXPECT_EQ(ask("getDragonInfoByBaseId", "sea")["obtain"], 0);
  EXPECT_EQ(ask("getDragonBuffByEffNum", 488), 4);
  ask("initDragonSkillInfo", json(R"({"petdragonSkillList": [{"uuid": "s7", "skillId": "claw", "index": 2}]})"));
  EXPECT_EQ(ask("getDragonSkillInfoByUuid", "s7")["index"], 2);
  EXPECT_EQ(ask("getDragonSkillInfoByUuid", "s8"), Value());
  // The record has no kind of its own; it is found through the base_id of the level row "ice1".
  EXPECT_EQ(ask("createDragonInfo", json(R"({"uuid": "d3", "itemId": "ice1"})"))["baseId"], "ice");
  ask("sendDragonToExplore", "d1", 2);
  EXPECT_EQ(lastSent(), json(R"({"uuid": "d1", "travelType": 2})"));
}

}  // namespace
}  // namespace kingdom
