/*
 * Builds animated avatar faces from small config files in a temporary resource folder and checks
 * the nodes that result. A face node is added to the scene at once; its skeletons and particles
 * follow when the config file can be read, which may be later.
 */
#include "game/avatar/AvatarFaceShowView.h"

#include "GameFixture.h"
#include "TemporaryFolder.h"

namespace kingdom {
namespace {

class AvatarFaceTest : public GameTest {
 protected:
  // Members are set up before the constructor's body runs, so folder exists here although it is
  // declared last.
  AvatarFaceTest() { engine.files.setResourceRootPath(folder.path); }
  void arrive(const char* face) { engine.files.write(folder.path + "/skinparticle/lion.config", face); }
  /// What the first face of the scene is made of.
  std::string parts() {
    std::string text;
    for (const auto& part : engine.scene().getChildren()[0]->getChildren()) {
      text += part->getName() + "@" + numberText(part->getPositionX()) + "," + numberText(part->getPositionY()) + " ";
    }
    return text;
  }

  const TemporaryFolder folder;
};

TEST_F(AvatarFaceTest, SparksFollowTheLastSkeleton) {
  arrive(
      "skeletoncnt=2\r\nskeleton1=a,b,wave,1,1\nskeleton2=mane,mane,wave,130,60=9\nparcnt=99999999999\n"
      "par2=glow,150,50,0,1\npar3=dust,130,60\nnonsense\n");
  addAvatarFaces(engine.scene(), "lion,30,40,0.5||");
  const auto face = engine.scene().getChildren()[0];
  EXPECT_EQ(face->getPosition(), (Point{30, 40}));
  EXPECT_EQ(face->getScale(), 0.5);
  // Particles are placed relative to the last skeleton at 130,60: glow at 150,50 ends up at 20,-10
  // and dust at 0,0. The missing par1, the huge parcnt and the line without "=" do no harm.
  EXPECT_EQ(parts(), "@0,0 @0,0 glow@20,-10 " + folder.path + "/skinparticle/dust@0,0 ");
  EXPECT_EQ(asked("QZSkeletonAnimation", "create")[1].text(), folder.path + "/mane.atlas");
}

TEST_F(AvatarFaceTest, FilesOfAFaceLieWhereFacesAre) {
  arrive("skeletoncnt=2\nskeleton1=../a,b,wave,9,9\nskeleton2=a,../b,wave,1,2\nparcnt=2\npar1=../c,1,2\npar2=d,1,2");
  addAvatarFaces(engine.scene(), "lion");
  // Names that lead out of the folder are left out, but the position of skeleton2 still counts: d
  // at 1,2 minus 1,2 gives 0,0.
  EXPECT_EQ(parts(), folder.path + "/skinparticle/d@0,0 ");
}

TEST_F(AvatarFaceTest, AFaceAppearsOnceItsFileHasArrived) {
  addAvatarFaces(engine.scene(), "lion");
  engine.run(10);
  EXPECT_EQ(parts(), "");
  arrive("parcnt=1\npar1=glow,1,2,0,1");
  engine.run(1);
  // The file is looked for at intervals, so it is not noticed immediately. Once the face is built
  // the search ends, hence the single createParticle call below.
  EXPECT_EQ(parts(), "");
  engine.run(2);
  EXPECT_EQ(parts(), "glow@1,2 ");
  engine.run(10);
  EXPECT_EQ(game.callsOf("ParticleController", "createParticle").size(), 1u);
}

}  // namespace
}  // namespace kingdom
