/*
 * Reads one small catalogue and compares the lists that come out of it as strings of ids. The ids
 * helper keeps the order of the rows, so a comparison covers both what a list holds and how it is
 * sorted.
 */
#include "game/equipment/catalogue.h"

#include "value/Json.h"

namespace kingdom {
namespace {

std::string ids(const EquipmentCatalogue::Rows& rows) {
  std::string joined;
  for (const auto& row : rows) joined += (joined.empty() ? "" : " ") + row["id"].text();
  return joined;
}

TEST(CatalogueTest, SortsWhatTheForgeMakes) {
  const Value equipment = parseJson(R"({
    "11": {"id": "11", "color": "5", "site": "0", "level": "10"},
    "12": {"id": "12", "color": "5", "site": "0", "level": "30", "superior": "0"},
    "13": {"id": "13", "color": "5", "site": "0", "level": "20", "superior": "1"},
    "14": {"id": "14", "color": "4", "site": "0", "level": "40"},
    "15": {"id": "15", "color": "5", "site": "0", "level": "40", "show": "no"},
    "16": {"id": "16", "color": "5", "site": "0", "level": "40", "suit_id": ""},
    "17": {"id": "17", "color": "5", "site": "6", "level": "40", "show": "1"},
    "21": {"id": "21", "color": "5", "site": "3", "suit_id": "7"},
    "22": {"id": "22", "color": "5", "site": "1", "suit_id": "7"},
    "23": {"id": "23", "color": "5", "site": "2", "suit_id": "8", "reform": "1"},
    "24": {"id": "24", "color": "5", "site": "2", "suit_id": "8"}})");
  const Value suits = parseJson(R"({
    "6": {"id": "6", "suit_color": "4", "order": "9"},
    "7": {"id": "7", "suit_color": "5", "order": "2"},
    "8": {"id": "8", "suit_color": "5", "order": "1", "reform": "1"},
    "9": {"id": "9", "suit_color": "5", "order": "10"},
    "10": {"id": "10", "suit_color": "5", "order": "10", "show": "0"}})");
  const EquipmentCatalogue all = readCatalogue(equipment, suits);
  // Being superior counts before level: 13 leads with level 20, then 12 with 30 and 11 with 10.
  // Piece 14 is out for its colour, 15 for its show value and 16 because it has a suit_id, though
  // an empty one.
  EXPECT_EQ(ids(all.single[0]), "13 12 11");
  EXPECT_EQ(ids(all.single[2]), "");
  EXPECT_EQ(all.pieces.size(), 10u);
  EXPECT_EQ(all.suits.size(), 4u);
  // Orders compare as numbers, highest first, so 10 comes before 2.
  EXPECT_EQ(ids(all.normalSuits), "9 7");
  EXPECT_EQ(ids(all.reformedSuits), "8");
  EXPECT_EQ(ids(all.suitPieces.at("7")), "22 21");
  // Piece 24 names the suit too, but lacks the reform mark that suit 8 carries.
  EXPECT_EQ(ids(all.suitPieces.at("8")), "23");
  // A suit without pieces still has an entry, or at() would throw.
  EXPECT_EQ(ids(all.suitPieces.at("9")), "");
}

}  // namespace
}  // namespace kingdom
