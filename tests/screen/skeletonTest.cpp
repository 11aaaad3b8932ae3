/*
 * Checks that a skeleton comes into being only once its json and its atlas both exist, and that an
 * event listed at 0.4 in the game's data is heard after that time, not at 0.3, and just once.
 */
#include "screen/skeleton.h"

#include "GameFixture.h"
#include "TemporaryFolder.h"

namespace kingdom {
namespace {

using SkeletonTest = GameTest;

TEST_F(SkeletonTest, AFigureNeedsBothFilesAndTellsWhatItDoes) {
  const TemporaryFolder folder;
  const std::string json = folder.path + "/hammer.json", atlas = folder.path + "/hammer.atlas";
  engine.files.write(json, "{}");
  EXPECT_FALSE(createSkeleton(json, atlas, "strike"));
  engine.files.write(atlas, "");
  game.data.set("skeletons", {{"hammer.json", {{"hit", 0.4}}}});
  const auto hammer = engine.scene().add(createSkeleton(json, atlas, "strike", false));
  std::string heard;
  hammer->setEventHandler([&](const std::string& event) { heard += event; });
  engine.run(0.3);
  EXPECT_EQ(heard, "");
  engine.run(2);
  EXPECT_EQ(heard, "hit");
}

}  // namespace
}  // namespace kingdom
