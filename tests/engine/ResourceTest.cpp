/*
 * Checks the engine from disk to screen: settings, sprite sheets, rich text with links and a
 * scrolling window. The settings tests close one Engine and open another on the same temporary
 * folder, so what the second one reads must have come from disk. The last two tests need no
 * folder; they add a node to the scene and drive it with touches.
 */
#include <filesystem>

#include "TemporaryFolder.h"
#include "engine/Control.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"

namespace kingdom {
namespace {

class ResourceTest : public testing::Test {
 protected:
  // Has to stay declared before folder, which is built from its path.
  const TemporaryFolder place;
  const std::string folder = place.path + "/";
};

TEST_F(ResourceTest, SettingsLastAndTellNeverWrittenFromFalse) {
  {
    Engine engine(folder);
    EXPECT_TRUE(engine.defaults.getBoolForKey("sound", true));
    engine.defaults.setBoolForKey("sound", false);
    engine.defaults.setStringForKey("name", "Ann \"A\"");
    engine.frame(0);
  }
  Engine engine(folder);
  EXPECT_FALSE(engine.defaults.getBoolForKey("sound", true));
  EXPECT_EQ(engine.defaults.getStringForKey("name"), "Ann \"A\"");
  EXPECT_FALSE(engine.defaults.has("never"));
}

TEST_F(ResourceTest, TheLastGoodSettingsOutliveADamagedFile) {
  const std::string file = folder + "UserDefault.json";
  // Each call stands for one run of the game: it tells the name found at the start and leaves next
  // behind unless that is null. The engine closes on return.
  const auto nameAfter = [&](const char* next) {
    Engine engine(folder);
    const std::string name = engine.defaults.getStringForKey("name", "none");
    if (next) engine.defaults.setStringForKey("name", next);
    return name;
  };
  nameAfter("Zoe");
  nameAfter("Yan");
  std::filesystem::remove(file);
  // A folder with something in it can't be overwritten like a file. Yan went with the removed
  // file, so the name must come from the older copy.
  std::filesystem::create_directories(file + "/folder");
  EXPECT_EQ(nameAfter("Ann"), "Zoe");
  EXPECT_EQ(nameAfter("Bea"), "Ann") << "what lay in the way has been put aside";
  // This temporary engine closes without saving, as no setting was changed; otherwise it would put
  // Bea back over the damage.
  Engine(folder).files.write(file, "{broken");
  EXPECT_EQ(nameAfter(nullptr), "Ann");
  EXPECT_EQ(nameAfter("Cid"), "Ann") << "reading alone writes nothing";
  Engine(folder).files.write(file, "");
  // Cid was in the file just emptied. Had the broken text become the older copy when Cid was
  // written, no name would be left.
  EXPECT_EQ(nameAfter("Dan"), "Ann") << "the damaged file has not taken the place of the good one";
  EXPECT_EQ(nameAfter(nullptr), "Dan");
}

TEST_F(ResourceTest, SettingsThatTheDiskRefusedAreWrittenLater) {
  // A folder of this name keeps the settings from being written. It stays empty, so remove() can
  // take it away later.
  const std::string blocked = folder + "UserDefault.json.new";
  std::filesystem::create_directory(blocked);
  std::vector<std::string> errors;
  {
    Engine engine(folder);
    engine.onError = [&](const std::string& error) { errors.push_back(error); };
    engine.defaults.setStringForKey("name", "Ann");
    engine.run(4);
    EXPECT_EQ(errors.size(), 0u) << "not every frame waits for the disk";
    engine.run(10);
    EXPECT_EQ(errors.size(), 1u) << "told once";
    std::filesystem::remove(blocked);
    engine.run(5);
    // Looked at while the engine is still open, so the file comes from a later try and not from
    // closing.
    EXPECT_TRUE(std::filesystem::exists(folder + "UserDefault.json"));
  }
  EXPECT_EQ(Engine(folder).defaults.getStringForKey("name"), "Ann");
}

TEST_F(ResourceTest, SheetsBringTheirFramesAndTakeThemAlong) {
  Engine engine(folder);
  engine.files.write(folder + "a.plist", R"(<?xml version="1.0"?><plist version="1.0"><dict>
    <key>frames</key><dict><key>hero&amp;co.png</key><dict><key>frame</key><string>{{2,3},{40,50}}</string>
    <key>rotated</key><true/></dict></dict>
    <key>metadata</key><dict><key>textureFileName</key><string>a.pvr.ccz</string></dict></dict></plist>)");
  ASSERT_TRUE(engine.frames.addSheet(folder + "a.plist"));
  const auto frame = engine.frames.find("hero&co.png");
  ASSERT_TRUE(frame);
  EXPECT_TRUE(frame->rotated);
  EXPECT_EQ(frame->rect, (Rect{{2, 3}, {40, 50}}));
  // The texture's name is taken relative to the plist's folder, and it is entered although no such
  // picture was written.
  EXPECT_TRUE(engine.textures.has(folder + "a.pvr.ccz"));
  engine.frames.addSheet(folder + "././/a.plist");
  EXPECT_EQ(engine.textures.size(), 1u);
  engine.frames.removeSheet(folder + "a.plist");
  EXPECT_FALSE(engine.frames.find("hero&co.png"));
  engine.files.write(folder + "b.plist", "<plist><dict><key>frames");
  EXPECT_FALSE(engine.frames.addSheet(folder + "b.plist"));
}

TEST(RichText, ArrangesRunsAndReportsLinks) {
  Engine engine;
  engine.textById = [](const std::string& id) { return "text " + id; };
  // A bare <c> ends the colour, <$ 105> is filled in by textById, <n> breaks the line, and <h
  // Ann@p7> shows Ann but hands p7 to the link handler.
  const auto text = engine.scene().add(make<RichText>("Hi <c FF0000FF>red<c> <$ 105><n><h Ann@p7>!"));
  EXPECT_EQ(text->getString(), "Hi red text 105\nAnn!");
  EXPECT_EQ(text->getRuns()[1].color, colors::red);
  std::string touched;
  text->setLinkHandler([&](const std::string& param) { touched += param; });
  for (const double x : {5.0, 35.0}) {  // on the name, then beside it
    engine.touch(TouchPhase::Began, {x, 10});
    engine.touch(TouchPhase::Ended, {x, 10});
  }
  EXPECT_EQ(touched, "p7");
  EXPECT_EQ(RichText::escaped("<h a@b>"), "h a@b");
  // Narrower than where it would break, so that its middle is the middle of what is read.
  EXPECT_EQ(make<RichText>("Hi", 300)->getContentSize().width, make<Label>("Hi")->getContentSize().width);
}

TEST(ScrollView, HidesItsContentOutsideTheWindow) {
  Engine engine;
  const auto view = engine.scene().add(make<ScrollView>(Size{100, 100}));
  view->setScrollSize({100, 300});
  const auto button = view->getContainer()->add(make<ControlButton>());
  button->setContentSize({100, 100});
  button->setPosition(50, 50);
  int presses = 0;
  button->addHandler(ControlEvent::TouchUpInside, [&](Node&, ControlEvent) { ++presses; });
  const auto press = [&](Point at) {
    engine.touch(TouchPhase::Began, at);
    engine.touch(TouchPhase::Ended, at);
  };
  press({50, 50});
  view->setContentOffset({0, 100});  // the button now lies above the window
  press({50, 150});
  EXPECT_EQ(presses, 1);
  view->setBounceable(false);
  // A window of 100 over 300 of content ends at 100 - 300 = -200.
  view->setContentOffset({0, -900});
  EXPECT_EQ(view->getContentOffset(), (Point{0, -200}));
}

}  // namespace
}  // namespace kingdom
