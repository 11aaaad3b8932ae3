/*
 * Checks the helpers that turn rewards and pack records into icons, names, counts, lists and
 * slogans. The fixture supplies the item rows and texts they look up, and puts an empty icon node
 * into an open window so that it can be touched. Results are boiled down to short strings by
 * pictures() and listed(), which lets tables of cases compare order and content at once. The icon
 * and labels are shared by the cases of a table, so leftovers of an earlier case would show up in
 * the next.
 */
#include "game/LiBao/LibaoCommonFunc.h"

#include "GameFixture.h"
#include "game/LiBao/packItems.h"

namespace kingdom {
namespace {

class LibaoCommonFuncTest : public GameTest {
 protected:
  LibaoCommonFuncTest() {
    game.data = json(R"({
      "items": {"200101": {}},
      "rows": {"200101": {"name": "Wood", "description": "Burns", "icon": "wood", "price": "20"},
               "200102": {"name": "Ore", "price": "5"}, "301": {"icon": "sword"}},
      "equipments": {"301": {"name": "Sword", "color": 4}},
      "texts": {"101504": " {0}d", "101505": " {0}h", "101506": " {0}d{1}h", "9000032": "{0} gold, {1} worth"}})");
    openWindow("game.sample.SampleMainView");
    icon = game.popups.top()->add(make<Node>());
    icon->setPosition(300, 300);
  }
  /// The pictures of the icon, from the back.
  std::string pictures() const {
    std::string names;
    for (const auto& child : icon->getChildren()) {
      if (const auto sprite = std::dynamic_pointer_cast<Sprite>(child)) names += sprite->getFrameName() + " ";
    }
    return names;
  }
  bool saysPressed(const char* text) {
    // player.find() throws when the text is absent. The result is kept until the finger is lifted,
    // since leaving early would let the next press begin with a touch still under way.
    bool isThere = true;
    engine.touch(TouchPhase::Began, {300, 300});
    try {
      player.find(text);
    } catch (const Error&) {
      isThere = false;
    }
    engine.touch(TouchPhase::Ended, {300, 300});
    return isThere;
  }

  Ref<Node> icon;
  // The labels start with a text of their own, so a helper that leaves them untouched is noticed.
  // They are not added to the window, so a text found there while pressing comes from the tip.
  Ref<Label> name = make<Label>("former");
  Ref<Label> count = make<Label>("former");
};

TEST_F(LibaoCommonFuncTest, EveryRewardHasItsIconNameAndCount) {
  const struct {
    const char* reward;
    const char* pictures;
    const char* name;
    const char* count;
    const char* tip;
  } cases[] = {
      {R"({"type": 7, "value": {"id": 200101, "num": 1234567}})", "wood.png ", "Wood", "X1,234,567", "Burns"},
      {R"({"type": "5", "value": "20"})", "quality_2.png resource_5.png ", "Resource 5", "X20", "Resource 5"},
      {R"({"type": 14, "value": {"id": "301", "num": 1}})", "quality_4.png sword.png ", "Sword", "X1", nullptr},
      {R"({"type": 14, "value": {"id": "302", "num": 1}})", "", "", "", nullptr},
  };
  // The last reward names equipment without a record; it has to clear the pictures and both labels
  // that the sword left behind.
  for (const auto& c : cases) {
    const Reward reward = readReward(json(c.reward));
    LibaoCommonFunc::createRewardItemInfo(reward,
                                          {.icon = *icon, .side = 60, .name = name, .count = count, .hasTip = true});
    EXPECT_EQ(pictures(), c.pictures) << c.reward;
    EXPECT_EQ(name->getString(), c.name) << c.reward;
    EXPECT_EQ(count->getString(), c.count) << c.reward;
    EXPECT_EQ(saysPressed(c.tip ? c.tip : "Sword"), c.tip != nullptr) << c.reward;
  }
  // Here the count joins the name and no tip is asked for, so pressing the icon must stay silent.
  LibaoCommonFunc::createItemInfoShow({.itemId = "200101", .num = 2},
                                      {.icon = *icon, .side = 60, .name = name, .isCountInName = true});
  EXPECT_EQ(name->getString(), "WoodX2");
  EXPECT_FALSE(saysPressed("Burns"));
}

TEST_F(LibaoCommonFuncTest, ANameTellsHowLongAnItemLasts) {
  // The time is in minutes. Exactly one day, 1440, is still told as 24h; above that days are split
  // off, so 1500 gives 1d1h, and 2880 drops its zero hours. Zero or unreadable text adds nothing.
  const std::pair<const char*, const char*> cases[] = {
      {"30", "Wood 0h"}, {"1440", "Wood 24h"}, {"1500", "Wood 1d1h"}, {"2880", "Wood 2d"}, {"0", "Wood"}, {"x", "Wood"},
  };
  for (const auto& [minutes, text] : cases) {
    // The temporary Value has to share its content with game.data; otherwise the name would be the
    // same in each round.
    Value(game.data["rows"]["200101"]).set("vanishTime", minutes);
    LibaoCommonFunc::createItemInfoShow({.itemId = "200101"}, {.icon = *icon, .side = 60, .name = name});
    EXPECT_EQ(name->getString(), text) << minutes;
  }
}

TEST_F(LibaoCommonFuncTest, ALineHasItsCountAtTheEndOrBehindTheName) {
  const auto line = game.popups.top()->add(make<Node>());
  LibaoCommonFunc::createItemInfoNode(*line, {.itemId = "200101", .num = 3}, 320, 40);
  EXPECT_TRUE(player.find("WoodX3"));
  LibaoCommonFunc::createItemInfoNode(*line, {.itemId = "200101", .num = 4}, 320, 40, true);
  // The count stands 10 units inside the right edge of 320 and at half the height of 40.
  EXPECT_EQ(player.find("X4")->getPosition(), (Point{310, 20}));
}

/// "shine:id*count", a group in brackets.
std::string listed(const std::vector<ItemData>& items) {
  std::string text;
  for (const auto& item : items) {
    if (item.type == ItemData::Group) {
      text += "(" + listed(item.groupItemList) + ") ";
      continue;
    }
    if (item.shine) text += std::to_string(*item.shine) + ":";
    text += (item.type == ItemData::Equipment ? "E" : "") + item.itemId + "*" + std::to_string(item.num) + " ";
  }
  return text;
}

TEST_F(LibaoCommonFuncTest, APackListsItsBestFirst) {
  // The switch, the activity and the row together provide extra items by product: gold_3 picks the
  // first and third entries of k1 and skips the one for gold_4.
  game.data.set("switches", json(R"({"festival_mall": true})")).set("activities", json(R"({"57189": {}})"));
  Value(game.data["rows"]).set("99039", json(R"({"k1": "gold_3;8;9|gold_4;7;1|gold_3;6;x"})"));
  // Equipment comes before items, and items run backwards. The numbers in para3 say how many
  // entries get shine 5, then 4 and so on: 1|2 gives one 5 and two 4s, while 0|1 gives no 5 and
  // one 4. A missing or unreadable item count becomes 1, but in the extra items it becomes 0.
  const struct {
    const char* record;
    const char* items;
  } cases[] = {
      {R"({"item": "11;1|12;2", "equipment": "31;1"})", "E31*1 12*2 11*1 "},
      {R"({"item": "11;1|12;2", "equipment": "31;1", "para3": "1|2"})", "5:E31*1 4:12*2 4:11*1 "},
      {R"({"item": "11;1|12;2", "equipment": "31;1", "para3": "0|1"})", "4:E31*1 12*2 11*1 "},
      {R"({"item": "11|12;x", "para3": "0|0|0|0|0|0|9"})", "12*1 11*1 "},
      {R"({"item": "11;2|", "para3": "99999999999|-1|x"})", "5:11*2 "},
      {R"({"item": "11;2", "product_id": "gold_3"})", "5:8*9 5:6*0 11*2 "},
      {R"({"id": "p", "item": "11;2", "options": ["21;1|22;1", "23;1"]})", "(23*1 ) 11*2 "},
      {R"({"id": "q", "options": ["21;1|22;1", "23;1"]})", "(22*1 21*1 ) "},
      {R"({"id": "r", "options": ["21;1"]})", "() "},
  };
  // The index counts from 1, so p gets its second option. For r the index 3 lies beyond its one
  // option, which yields an empty group.
  LibaoCommonFunc::setGroupIndexById("p", 2);
  LibaoCommonFunc::setGroupIndexById("r", 3);
  // The key is the pack's id, here q, followed by a fixed ending. A stored text that is no number
  // falls back to the first option.
  engine.defaults.setStringForKey("qkey.libao.group.index", "first");
  for (const auto& c : cases) {
    EXPECT_EQ(listed(LibaoCommonFunc::getGoldItemList(readPackContents(json(c.record)), true)), c.items) << c.record;
  }
}

TEST_F(LibaoCommonFuncTest, APackIsToldByItsSloganOrItsWorth) {
  // A slogan wins over the worth. Otherwise prices are summed, 2 * 20 + 1 * 5 = 45, and the text
  // stays empty when nothing in the pack has a price.
  const std::pair<const char*, const char*> cases[] = {
      {R"({"slogan": "Best of all", "item": "200101;2"})", "Best of all"},
      {R"({"gold_doller": "100", "item": "200101;2|200102;1|"})", "100 gold, 45 worth"},
      {R"({"gold_doller": "0", "item": "77;2"})", ""},
      {R"({"gold_doller": "100", "equipment": "301;1"})", ""},
  };
  for (const auto& [record, text] : cases) {
    EXPECT_EQ(LibaoCommonFunc::getItemLangDes(readPackContents(json(record))), text) << record;
  }
}

}  // namespace
}  // namespace kingdom
