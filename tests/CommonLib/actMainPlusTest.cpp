#include "CommonLib/actMainPlus.h"

#include <filesystem>
#include <fstream>
#include <sstream>

#include "GameFixture.h"
#include "engine/Control.h"
#include "engine/Label.h"
#include "host/scripts.h"
#include "script/Runtime.h"

namespace kingdom {

class EventModuleTest : public GameTest {
 protected:
  EventModuleTest()
      : folder(testing::TempDir() + "modules-" + testing::UnitTest::GetInstance()->current_test_info()->name()) {
    std::filesystem::remove_all(folder);
    engine.files = Files(folder + "/");
    path = folder + "/lua";
  }
  ~EventModuleTest() override {
    game.popups.removeAll();
    std::filesystem::remove_all(folder);
  }

  /// Unpacks a module that ships as a sample.
  void unpackSample(const std::string& file) {
    const auto samples = std::filesystem::path(__FILE__).parent_path() / "../../app/sample/lua";
    std::ostringstream text;
    text << std::ifstream(samples / file).rdbuf();
    unpackScript(game, file, text.str());
  }
  void open(const std::string& id) { fire("open_act_popup", {{"path", path}, {"actId", id}}); }

  std::string folder;
  std::string path;
};

TEST_F(EventModuleTest, ADownloadedScreenSendsACommandAndReadsItsReply) {
  open("60001");
  EXPECT_EQ(game.popups.size(), 0u);
  unpackSample("ActivityViewPopup.lua");
  open("60001");
  ASSERT_EQ(game.popups.size(), 1u);
  const auto view = game.popups.top();
  const auto button = std::dynamic_pointer_cast<Control>(view->find("ask"));
  ASSERT_TRUE(button);
  button->send(ControlEvent::TouchUpInside);
  EXPECT_EQ(sent(), "event.ask");
  layer->call("backCMD", Value{{"text", "spring"}}, "event.ask", path);
  EXPECT_EQ(std::dynamic_pointer_cast<Label>(view->find("answer"))->getString(), "spring");
}

TEST_F(EventModuleTest, AClosedScreenIsGivenBack) {
  unpackSample("ActivityViewPopup.lua");
  open("60001");
  const WeakRef<Node> view = game.popups.top();
  game.popups.removeAll();
  game.calls.clear();  // which hold what was shown
  engine.run(0.3);
  unpackScript(game, "waste.lua", "for i = 1, 100000 do local t = {i} end");
  ScriptRuntime::getInstance().import("waste");
  EXPECT_TRUE(view.expired());
}

TEST_F(EventModuleTest, AModuleWithoutItsEntryClassEndsOnlyItsCall) {
  unpackScript(game, "57034/ActivityViewPlus.lua", "return 1");
  open("57034");
  ASSERT_EQ(errors.size(), 1u);
  EXPECT_NE(errors[0].find("ActivityView"), std::string::npos);
  errors.clear();
  unpackSample("ActivityViewPopup.lua");
  open("60001");
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(EventModuleTest, APendingArchiveKeepsAScreenClosed) {
  unpackScript(game, "57077/ActivityMainView_EuropeanCup_plus.lua",
               "ActivityMainView_EuropeanCup_plus = {create = function() return create('PopupBaseView') end}");
  engine.files.write(folder + "/tmpZR_57077_a.zip", "");
  open("57077");
  EXPECT_EQ(game.popups.size(), 0u);
  std::filesystem::remove(folder + "/tmpZR_57077_a.zip");
  open("57077");
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(EventModuleTest, AnAvatarStandsOnItsDownloadedGround) {
  EXPECT_EQ(layer->call("showAvatarGround", "spring"), Value(false));
  unpackSample("spring/avatarGroundPlus.lua");
  EXPECT_TRUE(layer->call("showAvatarGround", "spring").object<Node>());
  game.data.set("pendingArchives", {{"spring", true}});
  EXPECT_EQ(layer->call("showAvatarGround", "spring"), Value(false));
}

TEST_F(EventModuleTest, ARunningEventDecoratesTheCityAndItsSheetIsPreloaded) {
  const std::string sheet = "lua/57057/resources/activity_57057_new_res.plist";
  const auto list = [&] { return engine.defaults.getStringForKey("dynamic.preload.res"); };
  engine.defaults.setStringForKey("dynamic.preload.res", "a;b");
  game.data.set("activities", {{"57057", Value::dictionary()}});
  game.data.set("player", {{"crossFightSrcServerId", "-1"}});
  unpackScript(game, "57057/ActivityImperialBgPlus.lua",
               "ActivityImperialBg = {create = function() return create('Node') end}");
  fire("on_Imperial_enter");
  fire("on_Imperial_enter");
  EXPECT_EQ(list(), "a;b;" + sheet);
  ASSERT_TRUE(engine.scene().find("57057ImperialBg"));
  EXPECT_EQ(engine.scene().find("57057ImperialBg")->getZOrder(), 91);
  game.data.set("activities", Value::dictionary());
  fire("on_Imperial_enter");
  EXPECT_EQ(list(), "a;b");
}

TEST_F(EventModuleTest, TheBuiltInLoadingScreensDifferInParticlesAndLogo) {
  for (const auto& [civilization, parts] : {std::pair{0, 5u}, {1, 6u}, {2, 5u}, {-1, 5u}, {3, 5u}}) {
    const auto parent = make<Node>();
    EXPECT_EQ(layer->call("createStaticLoadingUi", parent, civilization), Value(true));
    ASSERT_EQ(parent->getChildren().size(), 1u);
    EXPECT_EQ(parent->getChildren()[0]->getChildren().size(), parts) << civilization;
  }
}

}  // namespace kingdom
