/*
 * Opens the popup of a single quest and checks its reward rows, its button and how it closes. The
 * fixture keeps the quest's data after opening, so a test can change the state, post
 * questStateUpdate and see the popup react. What the button does depends on the state and, for a
 * few ids, on the quest itself.
 */
#include "GameFixture.h"
#include "game/quest/questActions.h"

namespace kingdom {
namespace {

class QuestDetailViewTest : public GameTest {
 protected:
  QuestDetailViewTest() {
    place("QuestDetailsInfo", "m_touchNode", {100, 100}, {440, 600});
    place("QuestDetailsInfo", "m_infoList", {110, 110}, {420, 400});
    layouts["QuestCellInfoTaskReward_v2"].size = Size{540, 71};
    // Equipment 999 is left out on purpose of the fourth reward, whose row has to stay blank
    // rather than fail.
    game.data = json(R"({"texts": {"107516": "Claim", "102203": " Lv."},
      "equipments": {"700": {"name": "Sword", "level": 4, "color": 2}},
      "items": {"200": {}}, "rows": {"200": {"name": "Chest"}},
      "rewardNames": {"0": "Wood"}})");
  }
  void open(const char* id, int state, int now = 1) {
    quest = {{"itemId", id}, {"state", state}, {"curValue", now}, {"maxValue", 1}, {"type", 2}};
    quest.set("reward", json(R"([{"type": 14, "value": {"id": 700}}, {"type": 7, "value": {"id": "200", "num": 5}},
                                {"type": 0, "value": 5000}, {"type": 14, "value": {"id": 999}}])"));
    openQuestDetail(readQuest(make<HostRecord>("QuestInfo", quest)));
  }
  // The suffix picks the label of that name by its place on the screen, counted from 1.
  std::string row(int number) const {
    const std::string suffix = "#" + std::to_string(number);
    return player.text("m_nameText" + suffix) + " " + player.text("m_numText" + suffix);
  }
  Value quest;
};

TEST_F(QuestDetailViewTest, ListsRewardsAndTakesThemWhenTheQuestIsDone) {
  open("5", 1, 0);
  EXPECT_EQ(row(1), "Sword Lv.4 1");
  EXPECT_EQ(row(2), "Chest 5");
  EXPECT_EQ(row(3), "Wood 5000");
  EXPECT_EQ(row(4), " ") << "the game doesn't know that sword";
  // The quest isn't done, so the button merely closes the popup.
  player.tap("confirm");
  EXPECT_EQ(game.callsOf("QuestController", "getReward").size(), 0u);
  EXPECT_EQ(game.popups.size(), 0u);

  open("5", 1, 0);
  quest.set("state", 2).set("curValue", 1);
  CCSafeNotificationCenter::postNotification("questStateUpdate");
  player.tap("m_rewardBtn");
  EXPECT_EQ(asked("QuestController", "getReward"), json(R"(["5"])"));
  EXPECT_EQ(posted("guide_index_change"), json(R"(["AC_reward"])"));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(QuestDetailViewTest, SpecialQuestsHaveButtonsOfTheirOwn) {
  open("2900102", 1);
  player.tap("2000214");
  EXPECT_EQ(lastSent(), json(R"({"type": 2})"));
  EXPECT_EQ(game.popups.size(), 0u);
  // Once done, the same quest pays like an ordinary one.
  open("2900102", 2);
  player.tap("133109");
  EXPECT_EQ(game.callsOf("QuestController", "getReward").size(), 1u);
  open("2900103", 1);
  player.tap("2000214");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "GoldExchangeView_NEW"}])"));
  // Quest 2900103 opens a view but sends nothing; the one request is that of 2900102.
  EXPECT_EQ(sent(), "fs.task");
}

TEST_F(QuestDetailViewTest, OnlyATapBesideItClosesIt) {
  open("5", 1);
  // The touch node spans 100 to 540 across and 100 to 700 up, so this point is inside and (20, 20)
  // is outside.
  player.tapAt({300, 300});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tapAt({20, 20});
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
