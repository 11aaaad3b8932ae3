/*
 * Covers forging suits, composing stones, finding owned pieces and ending workshop queues. Stones
 * and pieces are first put into slots by group, a forge request is built from these slots, and its
 * answer then changes items, equipment, gold and queues in game.data. What is spent is what the
 * request named, not what the slots hold by the time of the answer. One forge may be pending at a
 * time, until it is answered, times out or the controller is purged.
 */
#include "game/controller/EquipmentController.h"

#include "GameFixture.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

// The queue test needs an open window under this name but nothing in it, so build() does nothing.
struct Open : PopupView {
  void build() override {}
};
const StandInScreen<Open> workshop{"game.equipment.ToolCreateView"};

class EquipmentControllerTest : public GameTest {
 protected:
  EquipmentControllerTest() {
    // Group 100001 uses the recipe 1000015. Its needs are met with 5 of 3 and exactly 1 of 1, and
    // a need of 0 for an item nobody owns doesn't stand in the way.
    game.data = json(R"({
      "switches": {"equipment_rate_new": true},
      "player": {"gold": 50},
      "items": {"211001": {"count": 5}, "211002": {"count": 1}, "430001": {"count": 2, "uuid": "s1"},
                "430002": {"count": 4, "uuid": "s2"}, "430003": {"count": 4}},
      "equipments": {"1000015": {"mateMap": {"211001": 3, "211002": 1, "unknown": 0}}, "1000025": {}},
      "ownEquipment": {"e1": {"equipId": "500", "wearer": "0"}, "e2": {"equipId": "500"}, "e3": {"equipId": "501"}}})");
  }
  std::int64_t count(const char* id) { return game.data["items"][id]["count"].integer(); }
  static EquipmentController& forge() { return EquipmentController::getInstance(); }
  static constexpr std::int64_t group = 100001;
};

TEST_F(EquipmentControllerTest, SlotsHoldOneThingForEachGroup) {
  forge().stones.put(1, "430001");
  forge().stones.put(2, "430001");
  // An empty id leaves the slot as it is: group 2 still holds its stone, hence the count of 2
  // below.
  forge().stones.put(2, "");
  forge().pieces.put(2, "e1");
  EXPECT_EQ(forge().stones.count("430001"), 2);
  forge().stones.put(1, "430002");
  EXPECT_EQ(forge().stones.count("430001"), 1);
  EXPECT_EQ(fire("on_get_put_stone_id", {{"groupId", 1}})["itemId"], Value(430002));
  // An empty stone slot is answered with the number 0, an empty piece slot with an empty text.
  EXPECT_EQ(fire("on_get_put_stone_id", {{"groupId", 3}})["itemId"], Value(0));
  EXPECT_EQ(fire("get_put_equip_id", {{"groupId", "2"}})["uuid"], Value("e1"));
  EXPECT_EQ(fire("get_put_equip_id", {{"groupId", 1}})["uuid"], Value(""));
  // Entering the detail view empties both the stone and the piece slots.
  fire("on_suit_detailview_onenter");
  EXPECT_EQ(forge().stones.at(1) + forge().pieces.at(2), "");
}

TEST_F(EquipmentControllerTest, ASuitIsForgedOnlyWhenTheGameAllowsIt) {
  const struct {
    const char* why;
    std::int64_t groupId;
    std::function<void()> change;
  } refusals[] = {
      {"no group", 0, [] {}},
      {"unknown group", 7, [] {}},
      {"another forge runs", group, [this] { game.data.set("forgingGroup", 100002); }},
      {"materials are short", group, [this] { Value(game.data["items"]["211002"]).set("count", 0); }},
      {"switched off", group, [this] { game.data.set("switches", {}); }},
  };
  // A Value shares its contents, as the case with short materials shows by changing game.data
  // through a temporary. So a real copy is kept, and each round restores from a copy of that, or
  // one case's change would leak into the next.
  const Value before = game.data.copy();
  for (const auto& c : refusals) {
    c.change();
    EXPECT_FALSE(forge().forgeSuit(c.groupId)) << c.why;
    game.data = before.copy();
  }
  EXPECT_EQ(sent(), "");
}

TEST_F(EquipmentControllerTest, ForgingASuitSpendsWhatWasSent) {
  forge().stones.put(group, "430001");
  forge().pieces.put(group, "e2");
  // With resources lacking, the request carries gold 1; the refused forge below shows 0 without
  // this mark.
  Value(game.data["equipments"]["1000015"]).set("lacksResources", true);
  fire("on_forge_suit_equip_with_stone", {{"groupId", group}, {"uuid", "e2"}});
  // The stone is sent by its uuid, "s1", not by its item id.
  EXPECT_EQ(lastSent(), json(R"({"groupId": 100001, "gold": 1, "material": "s1", "sonEquipUUid": "e2"})"));
  EXPECT_FALSE(forge().forgeSuit(group)) << "one at a time";

  // Meanwhile the player chooses another stone.
  forge().stones.put(group, "430002");
  reply("suit.create", json(R"({"gold": 20, "resource": {"lWood": 7}, "queue": {"qid": 5, "type": 9}})"));
  // The stone sent goes from 2 to 1 and the one chosen later stays at 4. Materials fall by the
  // recipe: 5 - 3 = 2 and 1 - 1 = 0.
  EXPECT_EQ(count("430001"), 1);
  EXPECT_EQ(count("430002"), 4);
  EXPECT_EQ(count("211001"), 2);
  EXPECT_EQ(count("211002"), 0);
  EXPECT_EQ(forge().stones.at(group), "430002");
  // The piece slot still held the spent e2, so it is emptied, unlike the stone slot with its newer
  // choice.
  EXPECT_EQ(forge().pieces.at(group), "");
  EXPECT_FALSE(game.data["ownEquipment"].has("e2"));
  EXPECT_EQ(game.data["player"]["gold"].integer(), 20);
  EXPECT_EQ(game.data["player"]["resourceInfo"].getProperty("lWood").integer(), 7);
  EXPECT_TRUE(game.data["buildQueues"].has("5"));
  EXPECT_EQ(posted("group.equip.create.end"), Value::list({group}));
  EXPECT_EQ(posted("showEquipTips").size(), 1u);
}

TEST_F(EquipmentControllerTest, ARefusedForgeKeepsEverything) {
  forge().stones.put(group, "430001");
  EXPECT_TRUE(forge().forgeSuit(group));
  refuse("suit.create", "E5");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E5"});
  EXPECT_EQ(count("430001"), 2);
  EXPECT_EQ(forge().stones.at(group), "430001");
  forge().stones.clear();
  // A refusal ends the pending forge, so the next may start at once. With empty slots material is
  // "0" and sonEquipUUid is left out.
  EXPECT_TRUE(forge().forgeSuit(group));
  EXPECT_EQ(lastSent(), json(R"({"groupId": 100001, "gold": 0, "material": "0"})"));
}

TEST_F(EquipmentControllerTest, AForgeWithoutAnAnswerDoesNotStopTheNext) {
  EXPECT_TRUE(forge().forgeSuit(group));
  // After this much time the pending forge no longer blocks a new one, even though no reply came.
  player.tick(20);
  EXPECT_TRUE(forge().forgeSuit(group)) << "the answer was lost";
  fire("purge_controller");
  EXPECT_TRUE(forge().forgeSuit(group)) << "another player has logged in";
}

TEST_F(EquipmentControllerTest, StonesAreComposedByTheirUuid) {
  // Refused without a request: 430003 has no uuid, 9 is not an owned item, and an amount of 0
  // composes nothing.
  EXPECT_FALSE(EquipmentController::composeStone("430003", 1));
  EXPECT_FALSE(EquipmentController::composeStone("9", 1));
  EXPECT_FALSE(EquipmentController::composeStone("430001", 0));
  EXPECT_TRUE(EquipmentController::composeStone("430002", 2));
  EXPECT_EQ(lastSent(), json(R"({"uuid": "s2", "num": 2})"));
  refuse("item.compose.suitequipment.store", "E6");
  EXPECT_EQ(posted("msg_end_compose_stone").size(), 0u);
  EquipmentController::composeStone("430002", 2);
  reply("item.compose.suitequipment.store");
  EXPECT_EQ(posted("msg_end_compose_stone").size(), 1u);
}

TEST_F(EquipmentControllerTest, OwnedPiecesAreFoundByTheirKind) {
  using Uuids = std::vector<std::string>;
  EXPECT_EQ(EquipmentController::ownedPieces("500"), (Uuids{"e1", "e2"}));
  // Having a wearer at all is what counts: e1 with wearer "0" is found as worn, e2 without the
  // field as not worn.
  EXPECT_EQ(EquipmentController::ownedPieces("500", true), Uuids{"e1"});
  EXPECT_EQ(EquipmentController::ownedPieces("500", false), Uuids{"e2"});
  EXPECT_EQ(EquipmentController::ownedPieces(""), Uuids());
}

TEST_F(EquipmentControllerTest, AWorkshopQueueThatIsPaidForEnds) {
  // The queue is stored under its type times 1000 plus the qid, while the event gives type and qid
  // apart.
  const std::string id = std::to_string(TYPE_MATE * 1000 + 2);
  game.data.set("buildQueues", {{id, {{"startTime", 5}, {"finishTime", 9}}}});
  game.data.set("buildings", {{"430000001", {{"level", 3}}}});
  const Value paid{{"type", int{TYPE_MATE}}, {"qid", 2}};
  fire("end_CD_queue", paid);
  EXPECT_EQ(posted("msg_queue_remove").size(), 0u);
  game.data.set("testFeatures", {{"tool_create_ui", true}});
  fire("end_CD_queue", paid);
  // The ended queue keeps its entry, with both times set to 0.
  EXPECT_EQ(game.data["buildQueues"][id], json(R"({"startTime": 0, "finishTime": 0})"));
  openWindow("game.equipment.ToolCreateView");
  fire("end_CD_queue", paid);
  EXPECT_EQ(posted("msg_quick_troops"), json(R"(["430000001;0", "430000001;1"])"));
}

TEST_F(EquipmentControllerTest, TheDrawingRulesComeWithTheConfiguration) {
  fire("onInitConfigData", json(R"({"equipment_combine": {"k4": "3.5", "k6": 20}})"));
  EXPECT_EQ(forge().drawRules().longest, 3.5);
  EXPECT_EQ(forge().drawRules().step, 20);
  fire("onInitConfigData", json(R"({"equipment_combine": {"k6": "30"}})"));
  // The second configuration has no k4, so the value returns to its default of 2 instead of
  // staying at 3.5.
  EXPECT_EQ(forge().drawRules().longest, 2);
  EXPECT_EQ(forge().drawRules().step, 30);
}

}  // namespace
}  // namespace kingdom
