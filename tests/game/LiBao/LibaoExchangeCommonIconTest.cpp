/*
 * Checks how a pack's icon is assembled from a downloaded configuration and when the main screen
 * gets one. The fixture points the engine at a temporary folder and writes the artwork's files
 * there. artwork() then writes the configuration, builds the icon, which reads it, and describes
 * the resulting node tree as one line of text. That text holds drawing order, kind, name and
 * place, so one comparison covers the whole structure.
 */
#include "game/LiBao/LibaoExchangeCommonIcon.h"

#include "GameFixture.h"
#include "TemporaryFolder.h"

namespace kingdom {
namespace {

class PackIconTest : public GameTest {
 protected:
  PackIconTest() {
    engine.files = Files(folder.path);
    // The class has its own place() for nodes, which hides the inherited one, so the base class
    // must be named here.
    GameTest::place("LiBaoCommonIconNew", "m_ani1Layer", {5, 6}, {100, 80});
    download("skeleton/ios/sk_feast_icon.json");
    download("skeleton/ios/sk_feast_icon.atlas");
    download("LiBaoIcon/feast_new_icon.plist");
  }
  void download(const std::string& file, const std::string& content = "") {
    engine.files.write(folder.path + "/lua/" + file, content);
  }
  /// The layer with the artwork: its place and scale, and what lies in it: drawing order, place and name.
  std::string artwork(const std::string& configuration) {
    // The file has to be written before the icon is made; each case overwrites that of the one
    // before.
    download("resources/feast.lua", "cfg_table = {" + configuration + "}");
    const auto icon = make<LibaoExchangeCommonIcon>("feast");
    EXPECT_FALSE(icon->find("m_ani")->isVisible());
    const auto layer = icon->find("m_ani1Layer");
    return place(*layer) + "*" + numberText(layer->getScale()) + contents(*layer);
  }

 private:
  static std::string place(const Node& node) {
    return numberText(node.getPositionX()) + "," + numberText(node.getPositionY());
  }
  static std::string contents(const Node& node) {
    std::string text;
    for (const auto& child : node.getChildren()) {
      // Keeps what follows the last slash. Without a slash rfind() gives npos, and npos + 1 wraps
      // to 0, which keeps the whole name.
      const std::string name = child->getName().substr(child->getName().rfind('/') + 1);
      text += " " + std::to_string(child->getZOrder()) + ":" + std::string(child->kind()) + name + "@" + place(*child);
      if (!child->getChildren().empty()) text += "(" + contents(*child) + " )";
    }
    return text;
  }

  const TemporaryFolder folder;
};

TEST_F(PackIconTest, ArtworkIsPutTogetherAsItsFileSays) {
  // The layer is 100 by 80, so 50 and 40 are its halves. Giving an order wraps the part in a node
  // of its own with that drawing order, and layerScale then has no effect. The name with ../ is
  // skipped. In the last case the list replaces the single particle, and 43 is 40 plus parPosY 3.
  const struct {
    const char* configuration;
    const char* shown;
  } cases[] = {
      {"spineOrder = 3, layerScale = 2", "5,6*1 3:Node@50,0( 0:Skeleton@0,0 )"},
      {"layerScale = 2, layerX = 7", "7,0*2 0:Skeleton@0,0"},
      {"spineHide = 1, layerScale = 2, iconOrder = 1", "5,6*1 1:Node@50,0( 0:Sprite@0,0 )"},
      {"spineHide = 1, particle = {parName = {'a', '../c', 'b'}, parPosX = 4}",
       "5,6*1 2:Particlea@4,0 2:Particleb@4,0"},
      {"spineHide = 1, particleOrder = 5, particle = {parName = {'a'}, parPosX = 4}",
       "5,6*1 5:Node@50,40( 0:Particlea@0,0 )"},
      {"spineHide = 1, particleOrder = 5, particle = {parName = {'a'}}, particleList = {{parName = {'c'}, parPos = 1, "
       "parPosY = 3}}",
       "5,6*1 5:Node@50,0( 0:Node@0,43( 0:Particlec@0,0 ) )"},
  };
  for (const auto& c : cases) EXPECT_EQ(artwork(c.configuration), c.shown) << c.configuration;
}

TEST_F(PackIconTest, TheMainScreenShowsTheFirstPackOfTheFirstTab) {
  fire("onPush_insertNewLibao", json(R"([{"id": "a", "type": "3", "para4": "2"}])"));
  EXPECT_FALSE(LibaoExchangeCommonIcon::create());
  // The same id replaces the earlier record, now on the first tab. An image name with ../ yields
  // no artwork, so the plain picture stays visible.
  fire("onPush_insertNewLibao", json(R"([{"id": "a", "type": "3", "para4": "1", "popup_image": "../feast"}])"));
  const auto icon = LibaoExchangeCommonIcon::create();
  ASSERT_TRUE(icon);
  EXPECT_TRUE(icon->find("m_ani")->isVisible()) << "it has no artwork";
}

}  // namespace
}  // namespace kingdom
