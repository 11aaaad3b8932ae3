/*
 * Checks the script helpers against a real engine: sprite sheets, the search for modules, debug
 * traces and timers on nodes. The fixture leads `printSink` into `output`, so tests can compare
 * the printed text exactly. Sink and debug flag are global and have to be put back after each
 * test.
 */
#include "CommonLib/commonPlus.h"

#include "CommonLib/commonBaseFunc.h"
#include "TemporaryFolder.h"
#include "engine/Engine.h"

namespace kingdom {
namespace {

class CommonPlusTest : public testing::Test {
 protected:
  CommonPlusTest() {
    printSink = [this](const std::string& text) { output += text; };
  }
  ~CommonPlusTest() override {
    // The sink holds `this` and would otherwise write into a fixture that is gone.
    printSink = nullptr;
    LUA_DEBUG = 0;
  }

  const TemporaryFolder place;
  // Reads `place`, so it must be declared after it.
  const std::string folder = place.path;
  std::string output;
  Engine engine;
};

TEST_F(CommonPlusTest, SheetsComeAndGoWithTheirTextures) {
  const std::string sheet = folder + "/kingrights";
  engine.files.write(sheet + ".plist",
                     "<plist><dict><key>frames</key><dict><key>crown.png</key><dict><key>frame</key>"
                     "<string>{{0,0},{30,20}}</string></dict></dict><key>metadata</key><dict>"
                     "<key>textureFileName</key><string>kingrights.pvr.ccz</string></dict></dict></plist>");
  // An empty name is passed over without a message, here and on release.
  loadLuaResource("");
  loadLuaResource(sheet + ".plist");
  EXPECT_TRUE(engine.frames.has("crown.png"));
  releaseLuaResource("");
  EXPECT_EQ(output, "");
  releaseLuaResource(sheet);
  EXPECT_FALSE(engine.frames.has("crown.png"));
  EXPECT_EQ(engine.textures.size(), 0u);
  EXPECT_EQ(output, "release plist: " + sheet + ".plist\nrelease texture" + sheet + ".pvr.ccz\n");

  output.clear();
  engine.textures.add("res/_alpha_icons.pkm");
  // Folder and name come apart, and the texture is found as "_alpha_" plus the name.
  releaseLuaResourceForAndroid("res/", "icons");
  EXPECT_EQ(engine.textures.size(), 0u);
  EXPECT_EQ(output, "release plist: res/icons.plist\nrelease textureres/_alpha_icons.pkm\n");
}

TEST_F(CommonPlusTest, ModulesAreFoundAsFilesBelowTheirFolderOnly) {
  engine.files.write(folder + "/lua/game/Hero.lua", "return 1");
  engine.files.write(folder + "/secret.lua", "return 1");
  EXPECT_TRUE(checkModule(folder + "/lua", "game.Hero"));
  EXPECT_TRUE(checkModule(folder + "/lua", ".game..Hero."));
  // "game" is only a folder, and "/../secret" would lead to a file that exists above the root.
  for (const char* name : {"game.Villain", "game", "...", "", "/../secret"}) {
    EXPECT_FALSE(checkModule(folder + "/lua", name)) << name;
  }
}

TEST_F(CommonPlusTest, ModulesOfTheLayerNeedNoFile) {
  for (const char* name : {"game.controller.LiBaoController", "game.hero.HeroManager", "game.sample.SampleSubView"})
    EXPECT_TRUE(checkModule(folder + "/lua", name)) << name;
}

TEST_F(CommonPlusTest, TracesFollowTheDebugFlag) {
  Dprint("unseen");
  LUA_DEBUG = 1;
  Dprint("level", 3, true, Value());
  // An empty text still gets its tab, and a call without arguments prints a bare line.
  Dprint("", "behind an empty text");
  Dprint();
  EXPECT_EQ(output, "level\t3\ttrue\tnil\n\tbehind an empty text\n\n");
}

TEST_F(CommonPlusTest, NodeTimersEndWithTheirNode) {
  const auto node = engine.scene().add(make<Node>());
  int ticks = 0;
  int once = 0;
  const auto ticking = schedule(
      *node, [&] { ++ticks; }, 1);
  performWithDelay(
      *node, [&] { ++once; }, 1.5);
  engine.run(0.9);
  EXPECT_EQ(ticks, 0);
  // The clock now stands at 3.0: ticks came at 1, 2 and 3, the single call at 1.5.
  engine.run(2.1);
  EXPECT_EQ(ticks, 3);
  EXPECT_EQ(once, 1);
  node->stopAction(ticking);
  performWithDelay(
      *node, [&] { ++once; }, 1);
  // The second delayed call is still waiting here and must go with the node.
  node->removeFromParent();
  engine.run(3);
  EXPECT_EQ(ticks, 3);
  EXPECT_EQ(once, 1);
}

}  // namespace
}  // namespace kingdom
