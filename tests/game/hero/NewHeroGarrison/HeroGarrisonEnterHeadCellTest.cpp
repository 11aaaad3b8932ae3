/*
 * Shows two candidates for an office in a real list, because the mark of the chosen hero has to
 * move from one cell to another. A tap changes the mark and posts the cell and the hero for
 * whoever listens.
 */
#include "game/hero/NewHeroGarrison/HeroGarrisonEnterHeadCell.h"

#include "../HeroFixture.h"
#include "screen/ListView.h"

namespace kingdom {
namespace {

class HeroGarrisonEnterHeadCellTest : public HeroTest {
 protected:
  HeroGarrisonEnterHeadCellTest() {
    layouts["HeroGarrisonEnterHeadCell"].size = Size{150, 200};
    Value(game.data["groups"])
        .set("general_official", json(R"({"1": {"id": "1", "name": "Marshal", "pos_num": "2"}})"));
    logIn(R"({"generallist": [{"id": 53501, "level": 5, "state": 1}, {"id": 53502, "level": 9, "state": 6}]})");
    // Ida becomes adjutant of office 1, so her cell shows that office's name, Marshal.
    heroes().offices.replaceHolders(json(R"([{"id": "1", "adjutant": "53502"}])"));
    list = engine.scene().add(make<List>(Size{640, 200}, Size{150, 200}, Direction::Horizontal));
    // Wulf's cell starts out chosen, which gives the tap a mark to take away.
    list->show({{heroes().hero("53501"), 1, true}, {heroes().hero("53502"), 2}});
  }

  using List = ListView<HeroGarrisonEnterHeadCell, OfficeCandidate>;
  Ref<List> list;
};

TEST_F(HeroGarrisonEnterHeadCellTest, ATapMovesTheMark) {
  EXPECT_EQ(player.text("m_nameLabel#2"), "Marshal");
  EXPECT_EQ(player.text("m_busyLabel#2"), "Lv.9");
  const auto mark = player.find("node_heroSelectParticle");
  player.tap("spr_bg#2");
  EXPECT_FALSE(mark->isVisible());
  EXPECT_NE(player.find("node_heroSelectParticle"), mark);
  // The id is text in the table but a number in the message.
  EXPECT_EQ(posted(HeroGarrisonEnterHeadCell::chosen), json(R"([{"cellId": 2, "heroId": 53502}])"));
}

}  // namespace
}  // namespace kingdom
