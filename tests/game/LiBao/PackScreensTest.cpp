// The displays of gift packs, played as a player would.

#include "GameFixture.h"
#include "engine/Control.h"
#include "game/LiBao/LibaoCommonView.h"
#include "game/LiBao/LuaGoldExchangeAdView.h"
#include "game/LiBao/openPack.h"
#include "game/LiBao/vipPacks.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/gameConst.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class PackScreensTest : public GameTest {
 protected:
  PackScreensTest() {
    game.data =
        json(R"({"player": {"gold": 10}, "texts": {"9450000": "Option {0}"}, "rows": {"99036": {"k1": "11;2|12;1"}},
                         "items": {"11": {"name": "Log"}, "12": {"name": "Ore"}, "13": {"name": "Hay"}}})");
    for (const char* id : {"11", "12", "13"})
      Value(game.data["rows"]).set(id, {{"name", game.data["items"][id]["name"]}});
    game.clocks.setWorld(1000);
    layouts["Lua_GoldAdCommonCellDown"].places["m_infolistNode"].position = Point{-320, 150};
    layouts["Lua_GoldAdCommonCellDown"].places["m_nodeBuy"].size = Size{640, 120};
    place("Lua_GoldExchangeMoreListView", "m_infoList", {60, 200}, {520, 500});
    place("lua_LibaoGroupMoreListView", "m_infoList", {60, 150}, {520, 650});
    for (const char* window : {"Lua_GoldExchangeMoreListView", "lua_LibaoGroupMoreListView"})
      place(window, "m_buildBG", {20, 100}, {600, 740});
    place("lua_LibaoGroupMoreListView", "m_costBtn", {300, 110}, {100, 30});
    layouts["LuaGoldExchangeItemView_NEW"].size = Size{640, 112};
    layouts["Lua_GoldMoreInfoCell"].size = Size{514, 74};
    layouts["Lua_LiBaoCommonCell"].size = Size{640, 70};
  }
  void sell(const char* packs) {
    game.data.set("packs", json(packs));
    fire("onPush_insertNewLibao", game.data["packs"].copy());
  }
  template <class T>
  Ref<T> onStage(Ref<T> node) {
    openWindow("game.sample.SampleMainView");
    return game.popups.top()->add(std::move(node));
  }
  Value paid() const { return asked("LuaController", "callPayment"); }
  std::size_t payments() const { return game.callsOf("LuaController", "callPayment").size(); }
  std::string log(const char* field) const {
    return json(asked("LogController", "postEventLogWithJstr")[2].text())[field].text();
  }
};

TEST_F(PackScreensTest, ACardSellsItsPackAndClosesWhatIsOpen) {
  sell(R"([{"id": "a", "type": "3", "name": "Feast", "dollar": "4.99", "gold_doller": "300", "end": "1060000"}])");
  const auto card = onStage(LibaoCommonView::create(LibaoCommonView::Banner, {640, 570}));
  card->refresh(LiBaoController::getInstance().pack("a"));
  EXPECT_EQ(player.text("m_titleLabel") + player.text("m_newPriceLabel") + player.text("m_getGoldNumText"),
            "Feast$4.99300");
  EXPECT_EQ(player.text("m_timeLabel"), "00:01:00");
  game.clocks.setWorld(1030);
  player.tick(1);
  EXPECT_EQ(player.text("m_timeLabel"), "00:00:29");
  player.tap("m_costBtn");
  EXPECT_EQ(paid(), json(R"(["a"])"));
  EXPECT_EQ(log("pos"), "1");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(PackScreensTest, APackThatEndsBeforeThePlayersEyesCannotBePressed) {
  sell(R"([{"id": "a", "type": "3", "end": "1002000"}])");
  const auto isOn = [&](const char* button) {
    return std::dynamic_pointer_cast<Control>(player.front()->find(button))->isEnabled();
  };
  for (const auto& [form, button] :
       {std::pair(LibaoCommonView::Banner, "m_costBtn"), std::pair(LibaoCommonView::Whole, "m_commonCostBtn")}) {
    game.clocks.setWorld(1000);
    onStage(LibaoCommonView::create(form, {640, 852}))->refresh(LiBaoController::getInstance().pack("a"));
    EXPECT_TRUE(isOn(button));
    player.tick(3);
    EXPECT_FALSE(isOn(button));
  }
  game.clocks.setWorld(1000);
  openPackDetails("a");
  EXPECT_TRUE(isOn("m_costBtn"));
  player.tick(3);
  EXPECT_FALSE(isOn("m_costBtn"));
}

TEST_F(PackScreensTest, ALayoutMayHaveThePictureOfTheButtonInEitherPart) {
  sell(R"([{"id": "a", "type": "3", "bought": "1"}])");
  auto& layouts = static_cast<DeclaredLayouts&>(*engine.layouts);
  for (const char* without : {"Lua_GoldAdCommonCellUp", "Lua_GoldAdCommonCellDown"}) {
    layouts[without].places["m_btnSprite"].missing = true;
    const auto card = onStage(LibaoCommonView::create(LibaoCommonView::Whole, {640, 852}));
    card->refresh(LiBaoController::getInstance().pack("a"));
    EXPECT_TRUE(std::dynamic_pointer_cast<Sprite>(card->find("m_btnSprite"))->isGray()) << without;
    layouts[without].places.erase("m_btnSprite");
  }
}

TEST_F(PackScreensTest, TheGameMayShowAnyPack) {
  fire("open_randomLibao");
  EXPECT_EQ(game.popups.size(), 0u);
  sell(R"([{"id": "a", "type": "3", "name": "Feast", "end": "1060000"},
           {"id": "b", "type": "3", "name": "Party", "end": "1060000"}])");
  std::set<std::string> shown;
  for (int i = 0; i < 20; ++i) {
    fire("open_randomLibao");
    shown.insert(player.text("m_titleLabel"));
  }
  EXPECT_EQ(shown, (std::set<std::string>{"Feast", "Party"}));
  fire("open_randomLibao", {{"itemId", "b"}});
  EXPECT_EQ(player.text("m_titleLabel"), "Party");
}

TEST_F(PackScreensTest, ASoldOutPackIsShownAndNotSold) {
  sell(R"([{"id": "a", "type": "3", "bought": "1", "item": "11;5"}])");
  const auto card = onStage(LibaoCommonView::create(LibaoCommonView::Whole, {640, 852}));
  card->refresh(LiBaoController::getInstance().pack("a"));
  EXPECT_TRUE(player.sees("m_soleOutSpr"));
  EXPECT_EQ(player.text("Log"), "Log");
  player.tap("m_commonCostBtn");
  EXPECT_EQ(payments(), 0u);
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(PackScreensTest, DetailsSellOnlyWhatIsOnSale) {
  sell(
      R"([{"id": "a", "type": "3"}, {"id": "b", "type": "3", "bought": "1"}, {"id": "c", "type": "3", "end": "900000"}])");
  for (const char* id : {"a", "b", "c"}) {
    openPackDetails(id);
    EXPECT_EQ(std::dynamic_pointer_cast<Control>(player.front()->find("m_costBtn"))->isEnabled(), id == Value("a"))
        << id;
  }
}

TEST(VipPacksTest, SomePacksAreForVipLevels) {
  const struct {
    const char* showType;
    const char* rule;
    int bought;
    VipBar bar;
  } cases[] = {
      {"59", "3-5;title;2", 0, VipBar::None},    {"59", "4;title;2", 0, VipBar::Level},
      {"59", "3;title;2", 2, VipBar::BoughtOut}, {"59", "9", 0, VipBar::None},
      {"58", "9;title;2", 2, VipBar::None},      {"59", "", 0, VipBar::None},
  };
  for (const auto& c : cases) {
    Pack pack;
    pack.showType = c.showType;
    pack.vipRule = c.rule;
    pack.bought = c.bought;
    EXPECT_EQ(vipBar(pack, 3), c.bar) << c.rule;
  }
}

TEST_F(PackScreensTest, ACardTellsWhyAPackForVipsIsNotSold) {
  Value(game.data["player"]).set("vipPoints", 300);
  sell(R"([{"id": "a", "type": "3", "show_type": "59", "para7": "4;t;2"},
           {"id": "b", "type": "3", "show_type": "59", "para7": "1;t;2", "buyTimes": 2}])");
  const auto card = onStage(LibaoCommonView::create(LibaoCommonView::Whole, {640, 852}));
  card->refresh(LiBaoController::getInstance().pack("b"));
  EXPECT_TRUE(player.sees("m_lblAlreadyBuy"));
  EXPECT_FALSE(player.sees("m_nodeBuy"));
  card->refresh(LiBaoController::getInstance().pack("a"));
  EXPECT_FALSE(player.sees("m_lblAlreadyBuy"));
  player.tap("m_commonCostBtn");
  EXPECT_EQ(question(), "9440305");
  game.dialogs.answer(true);
  EXPECT_EQ(game.popups.size(), 2u);
  EXPECT_EQ(payments(), 0u);
  const auto button = std::dynamic_pointer_cast<Sprite>(card->find("m_btnSprite"));
  EXPECT_TRUE(button->isGray());
  Value(game.data["player"]).set("vipPoints", 400);
  game.popups.removeLast();
  EXPECT_FALSE(button->isGray());
}

TEST_F(PackScreensTest, AnotherOptionIsChosenAndBought) {
  sell(R"([{"id": "a", "type": "3", "name": "Gift", "item": "13;7", "options": ["11;1", "12;2"]}])");
  openPackDetails("a");
  EXPECT_EQ(player.text("X1") + player.text("X7"), "X1X7");
  player.tap("9450001");
  player.tap("X2");
  EXPECT_EQ(LibaoCommonFunc::getGroupIndexById("a"), 1) << "not confirmed yet";
  player.tap("m_costBtn");
  EXPECT_EQ(LibaoCommonFunc::getGroupIndexById("a"), 2);
  EXPECT_EQ(player.text("X2") + player.text("X7"), "X2X7") << "the details below show it";
  player.tap("m_costBtn");
  EXPECT_EQ(paid(), json(R"(["a", 1])"));
  EXPECT_EQ(log("pos"), "3");
}

TEST_F(PackScreensTest, AnOptionThatIsGoneIsChosenAnewBeforePaying) {
  sell(R"([{"id": "a", "type": "3", "options": ["11;1", "12;2"]}])");
  LibaoCommonFunc::setGroupIndexById("a", 3);
  LiBaoController::callPayment("a");
  EXPECT_EQ(payments(), 0u);
  ASSERT_EQ(game.popups.size(), 1u);
  player.tap("m_costBtn");
  EXPECT_EQ(game.popups.size(), 1u) << "nothing is chosen";
  player.tap("Ore");
  player.tap("m_costBtn");
  EXPECT_EQ(LibaoCommonFunc::getGroupIndexById("a"), 2);
}

class AdvertsTest : public PackScreensTest {
 protected:
  AdvertsTest() {
    sell(R"([{"id": "a", "type": "3", "name": "One"}, {"id": "b", "type": "3", "name": "Two"},
             {"id": "c", "type": "3", "name": "Three"}])");
  }
  std::string shown() const { return log("itemId"); }
};

TEST_F(AdvertsTest, TheyTurnByThemselvesAndWithTheArrows) {
  onStage(make<LuaGoldExchangeAdView>());
  for (const char* next : {"b", "c", "a"}) {
    player.tick(10);
    player.tick(0.3);
    EXPECT_EQ(shown(), next);
  }
  player.tap("previousPack");
  player.tick(0.3);
  EXPECT_EQ(shown(), "c");
  player.tap("nextPack");
  player.tap("nextPack");
  player.tick(0.3);
  EXPECT_EQ(shown(), "a") << "the second tap came while the first was under way";
}

TEST_F(AdvertsTest, TheyStandStillUnderTheDetails) {
  onStage(make<LuaGoldExchangeAdView>());
  player.tapAt({320, 500});
  ASSERT_EQ(game.popups.size(), 2u);
  const std::string before = shown();
  player.tick(30);
  EXPECT_EQ(shown(), before);
  game.popups.removeLast();  // by the game's back key
  player.tick(10.5);
  EXPECT_EQ(shown(), "b");
}

TEST_F(AdvertsTest, ABoughtPackLeavesThemWithTheNews) {
  const auto adverts = onStage(make<LuaGoldExchangeAdView>());
  LiBaoController::callPayment("a");
  player.tick(0.2);
  LiBaoController::requestPacks();
  player.tick(0.2);
  EXPECT_EQ(shown(), "b");
  sell("[]");
  game.notifications.post(GOLDEXCHANGE_LIST_CHANGE);
  EXPECT_FALSE(player.sees("m_baseInfoNode"));
  player.tap("m_costBtn");
  EXPECT_EQ(payments(), 1u);
}

TEST_F(AdvertsTest, TheyChangeUnderAnotherScreenOnlyWithThePacks) {
  onStage(make<LuaGoldExchangeAdView>());
  player.tap("nextPack");
  player.tick(0.3);
  openPanel("game.sample.SampleMainView");
  game.popups.removeLast();
  EXPECT_EQ(shown(), "b") << "where the player was";
  EXPECT_EQ(player.text("Two"), "Two");
  openPanel("game.sample.SampleMainView");
  fire("onDelete_LibaoItemData", {{"itemId", "b"}});
  game.popups.removeLast();
  EXPECT_FALSE(player.sees("Two"));
  EXPECT_EQ(player.text("One"), "One");
}

TEST_F(AdvertsTest, PacksThatAreStillToComeAreAskedForOnce) {
  game.data.set("switches", {{"loading_show_type", true}});
  fire("showLiBaoView", {{"showType", "0"}, {"showTypeList", Value::list({"57"})}}, "onRefreshGroupExchangeData");
  onStage(make<LuaGoldExchangeAdView>("57"));
  player.tick(0.2);
  EXPECT_EQ(game.callsOf("LiBaoController", "getGroupExchangeData").size(), 1u);
}

TEST_F(AdvertsTest, APictureThatArrivedUnderAnotherScreenIsShown) {
  engine.frames.assumeAll(std::nullopt);
  sell(R"([{"id": "a", "type": "3", "popup_image": "feast"}])");
  const auto card = onStage(LibaoCommonView::create(LibaoCommonView::Banner, {640, 570}));
  card->refresh(LiBaoController::getInstance().pack("a"));
  openPanel("game.sample.SampleMainView");
  engine.frames.add("feast.png", {640, 570});
  game.popups.removeLast();
  EXPECT_EQ(std::dynamic_pointer_cast<Sprite>(player.find("m_titleSpr"))->getFrameName(), "feast.png");
}

TEST_F(AdvertsTest, AStripLeadsToTheDetails) {
  sell(R"([{"id": "a", "type": "3", "name": "One", "stamp": "0|chest", "gold_doller": 5}])");
  onStage(fire("onCreateGoldExchangeAdView", {{"show_type", 0}, {"isSmall", true}})["advNode"].object<Node>());
  EXPECT_EQ(player.text("m_getGoldNumText"), "Gold+5");
  EXPECT_EQ(std::dynamic_pointer_cast<Sprite>(player.find("m_iconSpr"))->getFrameName(), "chest.png");
  player.tap("m_costBtn");
  EXPECT_EQ(log("is_smallType"), "true");
  player.tap("m_costBtn");
  EXPECT_EQ(log("pos"), "4");
}

TEST_F(AdvertsTest, ABadgePromisesTheRewardOfTheFirstPurchase) {
  game.data.set("switches", {{"daily_pay_first", true}});
  fire("showLiBaoView", "1", "setFirstPaySign");
  onStage(make<LuaGoldExchangeAdView>());
  const Point badge = player.find("m_touchNode")->convertToWorldSpace({5, 5});
  engine.touch(TouchPhase::Began, badge);
  EXPECT_TRUE(player.sees("m_infoNode"));
  EXPECT_EQ(player.text("Log") + player.text("X2"), "LogX2");
  engine.touch(TouchPhase::Moved, badge + Point{15, 0});
  EXPECT_FALSE(player.sees("m_infoNode"));
  engine.touch(TouchPhase::Ended, badge);
}

TEST_F(AdvertsTest, ThePopupLeafsThroughTheFirstTab) {
  fire("showLiBaoView", {}, "showExchangePopup");
  EXPECT_EQ(game.popups.size(), 0u) << "no pack is on the first tab";
  sell(R"([{"id": "a", "type": "3", "para4": 1, "name": "One", "item": "11;5"},
           {"id": "b", "type": "3", "para4": 1, "name": "Two"}])");
  fire("showLiBaoView", {}, "showExchangePopup");
  EXPECT_EQ(player.text("One"), "One");
  player.drag("X5", {-250, 60});
  player.tick(0.3);
  EXPECT_EQ(player.text("One"), "One") << "the finger is on the list of what the pack holds";
  player.tap("nextPack");
  player.tick(0.3);
  EXPECT_EQ(player.text("Two"), "Two");
  game.popups.removeLast();
  openWindow("game.LiBao.LibaoCommonPopupView", {{"packId", "b"}});
  EXPECT_FALSE(player.sees("nextPack"));
}

TEST(VipPacksTest, PacksForLowLevelsComeFirst) {
  Packs packs;
  for (const char* rule : {"3;t", "1-5;t", "2-4;t"}) {
    Pack pack;
    pack.vipRule = rule;
    packs.push_back(make<Pack>(pack));
  }
  sortByVip(packs);
  EXPECT_EQ(packs[0]->vipRule + packs[1]->vipRule + packs[2]->vipRule, "2-4;t1-5;t3;t");
}

TEST_F(PackScreensTest, TabsLeadToThePacksForVips) {
  game.data.set("packs", json(R"([{"id": "b", "type": "3", "show_type": "59", "name": "Two", "para7": "2;Gold"},
                                  {"id": "a", "type": "3", "show_type": "59", "name": "One", "para7": "1;Silver"}])"));
  place("CommonPopupActivityView", "m_tagListNode", {0, 800}, {640, 56});
  place("CommonPopupActivityView", "m_contentNode", {0, 0}, {640, 780});
  game.data.set("switches", {{"loading_show_type", true}});
  fire("onPush_insertNewLibao", json(R"([{"id": "c", "type": "3"}])"));
  openPanel("game.LiBao.LibaoCommonActivityView");
  EXPECT_FALSE(player.sees("m_titleLabel"));
  player.tick(0.2);
  EXPECT_EQ(player.text("m_titleLabel"), "One");
  player.tap("Gold");
  EXPECT_EQ(player.text("Two"), "Two");
  openPanel("game.sample.SampleMainView");
  game.popups.removeLast();
  player.tick(0.2);
  EXPECT_EQ(player.text("Two"), "Two") << "where the player was";
  player.tap("nextPack");
  player.tick(0.1);
  game.notifications.post(GOLDEXCHANGE_GROUP_LIST_CHANGE, 59);
  player.tick(0.3);
  EXPECT_EQ(player.text("One"), "One") << "where the player was going";
  fire("onDelete_LibaoItemData", {{"itemId", "a"}});
  game.notifications.post(GOLDEXCHANGE_SHOW_COMMAND);
  EXPECT_EQ(player.text("Two"), "Two");
  EXPECT_FALSE(player.sees("nextPack"));
}

class GoldShopTest : public PackScreensTest {
 protected:
  GoldShopTest() {
    sell(R"([{"id": "1", "type": "1", "dollar": "19.99", "gold_doller": "20000", "product_id": "gold_9"},
             {"id": "2", "type": "1", "dollar": "0.99", "gold_doller": "1000", "product_id": "gold_"},
             {"id": "3", "type": "1", "dollar": "4.99", "gold_doller": "12000", "price": "2000", "bought": "1"},
             {"id": "4", "type": "1", "dollar": "9.99", "popup_image": "hide"}])");
  }
  std::string prices() const {
    std::string text;
    for (const char* row : {"m_dollerNum", "m_dollerNum#2", "m_dollerNum#3"}) text += player.text(row) + " ";
    return text;
  }
  Value bought() const { return asked("PayController", "callPayment")[0].getProperty("id"); }
};

TEST_F(GoldShopTest, OffersOfGoldStandFromCheapToDear) {
  engine.setScreenSize({640, 1300});
  fire("showLiBaoView", {}, "showGoldBuyPanel");
  EXPECT_EQ(prices(), "$0.99 $4.99 $19.99 ");
  EXPECT_EQ(player.text("m_goldNum") + " " + player.text("m_goldNum#2") + player.text("m_goldAddNum#2"),
            "1,000 10,000+2,000");
  player.tap("m_blueBtn");
  player.tap("m_blueBtn");
  EXPECT_EQ(bought(), "2");
  EXPECT_EQ(game.callsOf("PayController", "callPayment").size(), 1u) << "the first payment still runs";
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(GoldShopTest, ARowThatIsScrolledAwayAndBackIsStillBeingPaid) {
  Value packs = Value::list();
  for (int i = 1; i <= 30; ++i) packs.add({{"id", i}, {"type", "1"}, {"dollar", i}});
  sell(toJson(packs).c_str());
  engine.setScreenSize({640, 1300});
  fire("showLiBaoView", {}, "showGoldBuyPanel");
  const auto isOn = [&](const char* price) {
    return std::dynamic_pointer_cast<Control>(player.find(price)->getParent()->find("m_blueBtn"))->isEnabled();
  };
  player.tap("m_blueBtn");
  player.drag("$3", {0, 400});
  EXPECT_TRUE(isOn("$6")) << "perhaps in the same row";
  player.drag("$6", {0, -400});
  EXPECT_FALSE(isOn("$1"));
  EXPECT_TRUE(isOn("$2"));
}

TEST_F(GoldShopTest, ABetterOfferTakesThePlaceOfATopUp) {
  Value packs = game.data["packs"];
  packs.add({{"id", "8"}, {"type", "2"}, {"dollar", "0.99"}, {"gold_doller", 1500}, {"price", 500}});
  packs.add({{"id", "9"}, {"type", "2"}, {"dollar", "0.99"}, {"end", "900000"}});  // over
  sell(toJson(packs).c_str());
  game.data.set("switches", {{"libao_falls_show", true}});
  fire("showLiBaoView", {}, "showGoldBuyPanel");
  EXPECT_EQ(player.text("m_desText"), "101238");
  player.tap("m_greenBtn");
  EXPECT_EQ(bought(), "8");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(GoldShopTest, AnOfferThatEndsGivesItsPlaceBackToTheTopUp) {
  Value packs = game.data["packs"];
  packs.add({{"id", "8"}, {"type", "2"}, {"dollar", "0.99"}, {"gold_doller", 1500}, {"end", "1002000"}});
  sell(toJson(packs).c_str());
  fire("showLiBaoView", {}, "showGoldBuyPanel");
  EXPECT_EQ(player.text("m_goldNum"), "1,500");
  player.tick(3);
  EXPECT_EQ(player.text("m_goldNum"), "1,000");
  player.tap("m_blueBtn");
  EXPECT_EQ(bought(), "2");
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(GoldShopTest, SomeShopsHaveAnotherWayToPay) {
  Value(game.data["player"]).set("analyticID", "gash");
  sell("[]");
  fire("openFallsLibaoView");
  EXPECT_EQ(player.text("m_dollerNum"), "101026");
  player.tap("m_greenBtn");
  EXPECT_EQ(bought(), "-1");
}

TEST_F(GoldShopTest, TheShopListsPacksAboveTheGold) {
  Value packs = game.data["packs"];
  packs.add({{"id", "p"}, {"type", "3"}, {"name", "Feast"}, {"item", "11;5"}, {"para4", "2"}});
  packs.add({{"id", "q"}, {"type", "3"}, {"name", "Fair"}, {"para4", "2"}});
  sell(toJson(packs).c_str());
  engine.setScreenSize({640, 1300});
  for (const char* form : {"libao_falls_show", "libao_tab_group_show"}) {
    game.data.set("switches", {{form, true}});
    fire("showLiBaoView", {}, "showGoldBuyPanel");
    EXPECT_EQ(player.text("Feast"), "Feast") << form;
    player.tap("morePackInfo");
    EXPECT_EQ(player.text("X5"), "X5");
    game.popups.removeAll();
  }
}

TEST_F(PackScreensTest, TheGoldBalanceIsToldBySource) {
  fire("open_DmmGoldInfoView", {{"freeGold", 1234.9}, {"dmmPaidGold", 7}});
  EXPECT_EQ(player.text("m_freeGoldAmount") + " " + player.text("m_paidGoldAmount"), "1,234 0");
  EXPECT_FALSE(player.sees("m_dmmPaidGoldNode"));
  fire("open_DmmGoldInfoView", {{"isDmmBinded", true}, {"dmmPaidGold", -7000}});
  EXPECT_EQ(player.text("m_dmmPaidGoldAmount"), "-7,000");
}

}  // namespace
}  // namespace kingdom
