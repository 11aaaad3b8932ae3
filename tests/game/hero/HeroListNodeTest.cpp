/*
 * Tests the strip of heads on its own, with a callback that writes each chosen key in brackets to
 * a string. The string thus records both the choices and their order, whether show(), putFirst()
 * or a tap made them. What a head looks like comes from the function given to the strip,
 * faceOfHero or faceOfPrisoner, and the first test checks the former for the hero states.
 */
#include "game/hero/HeroListNode.h"

#include "HeroFixture.h"

namespace kingdom {
namespace {

class HeroListNodeTest : public HeroTest {
 protected:
  HeroListNodeTest() { layouts["HeroHeadPortrait"].size = Size{100, 100}; }

  /// Of heads that are 150 wide, from the lower left corner of the screen.
  Ref<HeroListNode> strip(HeroListNode::FaceOf faceOf) {
    const auto made = engine.scene().add(make<HeroListNode>(150, std::move(faceOf)));
    made->chosen = [this](const std::string& key) { told += "[" + key + "]"; };
    return made;
  }
  // Places count from 1: the second head is tapped at x = 5 + 150 * 1.5 = 230.
  void tapHead(int place) { player.tapAt({5 + 150 * (place - 0.5), 75}); }

  std::string told;
};

TEST_F(HeroListNodeTest, AHeadTellsWhatItsHeroDoes) {
  const struct {
    const char* state;
    HeroFace::Sign sign;
    // State 6 is unknown and gets the face of a free hero.
    const char* caption;
  } cases[] = {
      {"1", HeroFace::Nothing, "164881"},  {"2", HeroFace::Stationed, "164882"}, {"3", HeroFace::Marching, "164883"},
      {"4", HeroFace::Captured, "164885"}, {"5", HeroFace::Dead, "164884"},      {"6", HeroFace::Nothing, "164881"},
  };
  logIn();
  // The hero is in the game but not yet the player's.
  EXPECT_EQ(faceOfHero("53501").sign, HeroFace::Locked);
  EXPECT_EQ(faceOfHero("53501").caption, "164886");
  for (const auto& c : cases) {
    push("push.general.info", (R"({"generallist": [{"id": 53501, "state": )" + std::string(c.state) + "}]}").c_str());
    const HeroFace face = faceOfHero("53501");
    EXPECT_EQ(face.sign, c.sign) << c.state;
    EXPECT_EQ(face.caption, c.caption) << c.state;
    EXPECT_EQ(face.head->isGray(), c.sign == HeroFace::Dead) << c.state;
  }
}

TEST_F(HeroListNodeTest, OneHeadIsChosen) {
  logIn(R"({"prisonlist": [{"owneruid": 9, "generalid": 53503}]})");
  const auto prison = strip(faceOfPrisoner);
  prison->show({});
  EXPECT_EQ(told, "");
  // The wanted key isn't in the list, so the first head is chosen. Its key is the owner's 9
  // followed by the hero's 53503; empty keys are free places.
  prison->show({"953503", "", ""}, "gone");
  EXPECT_EQ(told, "[953503]");
  EXPECT_TRUE(player.find("m_capturedNode"));
  EXPECT_TRUE(player.find("m_blackLayer"));
  tapHead(2);
  EXPECT_EQ(told, "[953503][]") << "a free place can be chosen";
  EXPECT_THROW(player.find("m_blackLayer"), Error);

  engine.touch(TouchPhase::Began, {50, 50});
  engine.touch(TouchPhase::Ended, {61, 50});
  EXPECT_EQ(told, "[953503][]") << "a drag is no tap";
  engine.touch(TouchPhase::Began, {50, 50});
  // 10 along both axes is still a tap although the distance is about 14, while 11 along one axis
  // is a drag: the axes are measured separately.
  engine.touch(TouchPhase::Ended, {60, 60});
  EXPECT_EQ(told, "[953503][][953503]");
}

TEST_F(HeroListNodeTest, TheWantedHeadComesIntoView) {
  logIn();
  const auto heads = strip(faceOfHero);
  const std::vector<std::string> many{"53501", "53502", "53503", "53501", "53502", "53503", "a", "b"};
  heads->show(many, "53503");
  EXPECT_EQ(told, "[53503]");
  tapHead(1);
  EXPECT_EQ(told, "[53503][53503]") << "it stands first in view";
  // Now the second head stands first. Showing the same wanted hero again reports the choice but
  // must not scroll back, so the tap meets 53502.
  heads->setContentOffset({-150, 0});
  heads->show(many, "53503");
  tapHead(1);
  EXPECT_EQ(told, "[53503][53503][53503][53502]") << "the player has moved the strip";

  told.clear();
  heads->show({"53501", "53502", "53503"});
  heads->putFirst("53503");
  heads->putFirst("gone");
  EXPECT_EQ(told, "[53501][53503]");
  // A swap, not a shift: moving the others along would have put 53502 third.
  tapHead(3);
  EXPECT_EQ(told, "[53501][53503][53501]") << "they have changed places";
}

}  // namespace
}  // namespace kingdom
