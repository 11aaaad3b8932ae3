/*
 * Drives the VIP detail window through a fake game and checks what the player then sees. The
 * fixture fills game.data and the layouts, open() changes the player's values and fires
 * showVipDetailView, and page() reads back which level is up. Drags and taps turn the pages, while
 * points, questions and the way into the store follow from the data. A title of 103001 stands for
 * a VIP level, 103076 for an SVIP level.
 */
#include "GameFixture.h"
#include "SceneText.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class VipDetailViewTest : public GameTest {
 protected:
  VipDetailViewTest() {
    // The rows run by level: 7003 belongs to VIP 4 and 7004 to VIP 5, hence 400/500 in the first
    // test. 7010 is SVIP 1, so 7012 is SVIP 3, and the 800 of 7013 is what SVIP 4 takes. The empty
    // luck in 7003 must keep that privilege off the page.
    game.data = json(R"({
      "player": {"vipPoints": 400, "SVIPLevel": 0, "SVIPPoint": 0, "vipEndTime": 0, "svipShop_level": 0},
      "svipShowLevel": 5, "maxSpoint": 0,
      "switches": {"svip_shop": true},
      "rows": {"7090": {"display": "speed|vip_store|luck|size|store|wood"}, "7099": {"display": "speed|vip_store"},
               "7003": {"speed": "10", "vip_store": "0", "luck": "", "size": "3", "store": "1", "wood": "2"},
               "7004": {"point": "500"}, "7010": {"point": "9000", "spoint": "100"}, "7012": {"speed": "40", "vip_store": "1"},
               "7013": {"spoint": "800"}}
    })");
    place("Lua_VipDetailView", "m_listNode", {0, 200}, {640, 300});
    place("Lua_VipDetailView", "m_levelListNode", {0, 700}, {620, 60});
    layouts["Lua_VipDetailCell_storeCell"].size = Size{640, 150};
    place("Lua_VipDetailCell_storeCell", "m_touchBtn", {500, 75}, {200, 60});
  }
  // The changes are laid over the player's data and stay there, so a second call in the same test
  // starts from what the first has left.
  void open(std::string_view changes = "{}") {
    for (const auto& [key, value] : json(changes).entries()) Value(game.data["player"]).set(key, value);
    fire("showVipDetailView");
  }
  std::string page() { return player.text("m_downLevelTxt"); }
};

TEST_F(VipDetailViewTest, AVipSeesTheOwnLevelFirst) {
  open();
  EXPECT_EQ(page(), "103001(4)");
  EXPECT_EQ(player.text("m_pointTxt"), "400/500");
  EXPECT_TRUE(player.sees("speed"));
  EXPECT_FALSE(player.sees("luck"));
  const auto privilege = player.find("speed");
  openPanel("game.sample.SampleMainView");
  game.popups.removeLast();
  EXPECT_EQ(player.find("speed"), privilege) << "the page is as the player has left it";
  EXPECT_EQ(player.text("m_stateTxt"), "103011");
  player.drag("m_listNode", {-400, 20});
  player.tick(1);
  EXPECT_EQ(page(), "103001(5)");
  player.tap("1");  // a mark
  EXPECT_EQ(page(), "103001(1)");
  player.drag("m_listNode", {400, 20});
  player.tick(1);
  EXPECT_EQ(page(), "103076(6)") << "the last page comes before the first";
  // 300 across but 400 up: the larger part decides, while the 20 up in the drags before did not
  // matter.
  player.drag("m_listNode", {300, 400});
  player.tick(1);
  EXPECT_EQ(page(), "103076(6)") << "a finger that goes up turns no page";
}

TEST_F(VipDetailViewTest, TheNextStepOfTheLastVipLevelIsAnSvip) {
  // With 1000 points VIP 5 is passed, so the goal is the 9000 points of row 7010, the first SVIP
  // level.
  open(R"({"vipPoints": 1000})");
  EXPECT_EQ(player.text("m_pointTxt"), "1000/9000");
  EXPECT_EQ(sceneText(*player.find("m_rightLvNode")).find("\"1\"") != std::string::npos, true);
}

TEST_F(VipDetailViewTest, AnSvipEntersTheStoreFromTheLevelThatHasIt) {
  open(R"({"SVIPLevel": 3, "SVIPPoint": 700})");
  EXPECT_EQ(page(), "103076(3)");
  EXPECT_EQ(player.text("m_pointTxt"), "700/800");
  Value(game.data["player"]).set("SVIPPoint", 600);
  game.notifications.post("msg.vip.store.change", false);
  EXPECT_EQ(player.text("m_pointTxt"), "600/800") << "something has been bought after all";
  player.tap("190054");
  EXPECT_EQ(game.hints, std::vector<std::string>{"9400867"});
  game.popups.removeAll();

  open(R"({"SVIPLevel": 12, "SVIPPoint": 9999})");
  // Each drag to the right goes back one level. The bound of 20 ends the loop if page 3 never
  // shows, so the test fails instead of hanging.
  for (int i = 0; i < 20 && page() != "103076(3)"; ++i) {
    player.drag("m_listNode", {400, 0});
    player.tick(1);
  }
  player.tap("190054");
  // 9999 points are one short of the price, so a yes brings a hint instead of the store.
  EXPECT_EQ(question(), "9400869(10000)");
  game.dialogs.answer(true);
  EXPECT_EQ(game.hints.back(), "9400885");
  Value(game.data["player"]).set("svipShop_level", 1);
  player.tap("190054");
  EXPECT_EQ(question(), "") << "it is open already";
  // 12000 less the price of 10000 leaves the 2,000 that the store shows below; maxSpoint is 0
  // here, so nothing is held back.
  Value(game.data["player"]).set("svipShop_level", 0).set("SVIPPoint", 12000);
  game.popups.removeLast();
  game.data.set("shop", Value::list());
  player.tap("190054");
  game.dialogs.answer(true);
  game.notifications.post("ret.get.sell.item.msg", true);
  EXPECT_EQ(page(), "103076(3)") << "others have asked for goods";
  reply("svipShop.active");
  player.tick(0.2);
  EXPECT_TRUE(player.sees("m_svipPointTxt")) << "the store";
  EXPECT_EQ(player.text("m_svipPointTxt"), "2,000");
  PopupViewController::addPopupInView(nullptr);
  game.popups.removeLast();
  EXPECT_EQ(page(), "103076(3)") << "the page stays";
  player.tap("105850");
  EXPECT_TRUE(player.sees("m_svipPointTxt"));
}

TEST_F(VipDetailViewTest, AFingerThatScrollsTheLevelsTurnsNoPage) {
  game.data.set("svipShowLevel", 12);
  open(R"({"SVIPLevel": 12})");
  // The drag starts on a mark in the row of levels, so it must count neither as a tap on 9 nor as
  // a turn of the page.
  player.drag("9", {40, 0});
  EXPECT_EQ(page(), "103076(12)");
  player.tap("9");
  EXPECT_EQ(page(), "103076(9)");
}

TEST_F(VipDetailViewTest, PointsAreOfNoUseAtTheTopWithoutTheStore) {
  game.data.set("switches", {}).set("maxSpoint", 5000);
  open(R"({"SVIPPoint": 5000})");
  player.tap("m_leftBtn");
  EXPECT_EQ(question(), "103105");
  game.dialogs.answer(true);
  // One point below maxSpoint the same button opens a second window instead of asking.
  Value(game.data["player"]).set("SVIPPoint", 4999);
  player.tap("m_leftBtn");
  EXPECT_EQ(game.popups.size(), 2u);
}

}  // namespace
}  // namespace kingdom
