/*
 * Tests the event that makes a dragon's figure, either flat or as a model, from its kind, width
 * and trust.
 */
#include "DragonFixture.h"
#include "TemporaryFolder.h"
#include "engine/Sprite.h"

namespace kingdom {
namespace {

class NewDragonFuncTest : public DragonTest {
 protected:
  // Files are looked up in a temporary folder, so the flat figure's files exist only once the test
  // has written them.
  NewDragonFuncTest() { engine.files = Files(folder.path); }

  Ref<Node> create(const char* kind, double width, double pro) {
    const Value answer =
        fire("onCreateDragonFeature", {{"baseId", kind}, {"actionName", "stand"}, {"width", width}, {"pro", pro}});
    return answer["3dModel"].object<Node>();
  }
  // Gives the second argument of the rotation call, the turn.
  Value turned(double pro) {
    create("fire", 100, pro);
    return asked("VEMO3DModelForUI", "setRotation3D")[1];
  }
  const TemporaryFolder folder;
};

TEST_F(NewDragonFuncTest, AFlatDragonNeedsBothOfItsFiles) {
  Value(row("dragon_base", "ice")).set("resource_type", "1");
  const std::string file = engine.files.getWritablePath() + "dresource/dragon_mufu";
  engine.files.write(file + ".json", "{}");
  // The .json file alone must give no figure.
  EXPECT_FALSE(create("ice", 300, 0));
  engine.files.write(file + ".atlas", "");
  const auto figure = std::dynamic_pointer_cast<SkeletonAnimation>(create("ice", 300, 0));
  ASSERT_TRUE(figure);
  EXPECT_EQ(figure->getScale(), 0.5);
  EXPECT_TRUE(figure->isLooping());
}

TEST_F(NewDragonFuncTest, AModelTurnsToWhomItTrusts) {
  EXPECT_EQ(create("fire", 100, 0)->getScale(), 1);
  EXPECT_EQ(turned(0.29), 210);
  EXPECT_EQ(turned(0.3), 120);
  // At 0.3 the model turns, but with this resource missing it stays at 210 as below 0.3.
  game.data.set("missingResources", json(R"({"scroll_bk": true})"));
  EXPECT_EQ(turned(0.3), 210);
}

}  // namespace
}  // namespace kingdom
