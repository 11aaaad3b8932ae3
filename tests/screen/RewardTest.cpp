/*
 * Follows a reward from its record to the screen: readReward turns the JSON into an id and an
 * amount, faceOf finds name, picture and frame for it, and showReward and showIcon fill the nodes.
 * The tables in game.data supply the names and icons, so a test sets them before it asks for a
 * face.
 */
#include "screen/Reward.h"

#include "GameFixture.h"
#include "game/utility/gameConst.h"
#include "screen/icons.h"

namespace kingdom {
namespace {

using RewardTest = GameTest;

TEST_F(RewardTest, EveryKindHasItsFace) {
  // Color 4 of row 31 becomes the frame quality_4.png. Number 32 is left out of both tables to
  // show what an unknown thing looks like.
  game.data = json(R"({"rows": {"31": {"name": "Sword", "icon": "sword.png", "color": "4"},
                                "502601": {"name": ""}, "9": {"name": "Haste"}},
                       "equipments": {"31": {}}})");
  // Numbers may come as text, and where a record has both pairs, itemId and rewardAdd win over id
  // and num: 5, not 12. An unknown id of type 7 is shown by its number, one of type 14 not at all.
  // For type 20 the value names a row and is no amount, and a value that is no number, such as
  // "much", gives no amount either.
  const struct {
    const char* record;
    std::optional<std::int64_t> amount;
    const char* name;
    const char* picture;
    const char* frame;
  } cases[] = {
      {R"({"type": "7", "value": {"id": 31, "num": "3"}})", 3, "Sword", "sword.png", "quality_4.png"},
      {R"({"type": 14, "value": {"id": "31"}})", std::nullopt, "Sword", "sword.png", "quality_4.png"},
      {R"({"type": 7, "value": {"itemId": "31", "rewardAdd": 5}})", 5, "Sword", "sword.png", "quality_4.png"},
      {R"({"type": 7, "value": {"itemId": "31", "rewardAdd": 5, "id": "u1", "num": 12}})", 5, "Sword", "sword.png",
       "quality_4.png"},
      {R"({"type": 5, "value": {"num": 250}})", 250, "Reward 5", "reward_5.png", "quality_5.png"},
      {R"({"type": 7, "value": {"id": 32, "num": 1}})", 1, "32", "", "quality_2.png"},
      {R"({"type": 14, "value": {"id": 32, "num": 1}})", 1, "", "", ""},
      {R"({"type": 7})", std::nullopt, "", "", ""},
      {R"({"type": 20, "value": 9})", std::nullopt, "Haste", "effect_9.png", "quality_5.png"},
      {R"({"type": 20, "value": "502601"})", std::nullopt, "138075", "effect_502601.png", "quality_5.png"},
      {R"({"type": 5, "value": "250"})", 250, "Reward 5", "reward_5.png", "quality_5.png"},
      {R"({"type": 0, "value": "much"})", std::nullopt, "Reward 0", "reward_0.png", "quality_2.png"},
      {R"({"type": 33, "value": 2})", 2, "140357", "reward_33_2.png", "quality_5.png"},
  };
  for (const auto& c : cases) {
    const Reward reward = readReward(json(c.record));
    const RewardFace face = faceOf(reward);
    EXPECT_EQ(reward.amount, c.amount) << c.record;
    EXPECT_EQ(face.name + " " + face.picture.name + " " + face.frame.name,
              c.name + std::string(" ") + c.picture + " " + c.frame)
        << c.record;
  }
}

TEST_F(RewardTest, ARowShowsIconFrameNameAndCount) {
  const auto icon = make<Node>();
  const auto name = make<Label>(), count = make<Label>();
  const auto show = [&](const char* record) {
    showReward(readReward(json(record)), {.icon = *icon, .side = 54, .name = name, .count = count});
    return std::to_string(icon->getChildren().size()) + " " + name->getString() + " " + count->getString();
  };
  EXPECT_EQ(show(R"({"type": 5, "value": 1500})"), "2 Reward 5 X1,500");
  EXPECT_EQ(asked("RewardController", "getPicByType")[1], -1);
  // The same nodes are used again, so the empty result also proves that the icon and both texts of
  // the former reward were cleared.
  EXPECT_EQ(show(R"({"type": 14, "value": {"id": 32, "num": 1}})"), "0  ");
}

TEST_F(RewardTest, AnIconTakesThePlaceOfTheFormer) {
  const auto place = engine.scene().add(make<Node>());
  showIcon(*place, {{"old.png", 40}});
  game.pictures.add("small.png", {30, 20});
  // The empty name draws nothing, so three entries leave two children, and old.png is gone.
  showIcon(*place, {{"frame.png", 80}, {"", 80}, {"small.png", 60}});
  ASSERT_EQ(place->getChildren().size(), 2u);
  EXPECT_DOUBLE_EQ(place->getChildren()[0]->getScale(), 0.8);
  // The longer side is brought to the wanted size: 60 / 30 = 2, where the shorter side would give
  // 60 / 20 = 3.
  EXPECT_DOUBLE_EQ(place->getChildren()[1]->getScale(), 2);
}

TEST_F(RewardTest, ThePictureOfAnItemIsFoundAmongItems) {
  game.data = json(R"({"items": {"31": {}}, "rows": {"31": {"icon": "sword"}}})");
  const auto place = engine.scene().add(make<Node>());
  showIcon(*place, {{faceOf({.type = R_GOODS, .id = "31"}).picture}});
  EXPECT_EQ(place->getChildren().size(), 1u);
  // The picture from faceOf also tells where to look; the bare file name lacks that and throws.
  EXPECT_THROW(showIcon(*place, {{"sword.png"}}), Error);
}

}  // namespace
}  // namespace kingdom
