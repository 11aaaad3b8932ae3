/*
 * Covers the catalogue of gift packs and their purchase. Pushed events fill and change the
 * catalogue, and lookups, screens and popups then take their packs from it in the order the server
 * gave, cut and reordered by configuration, show type and popup counts. With loading_show_type
 * switched on, packs arrive in groups by show type, and a missing group is asked for when a screen
 * wants it. Purchases look the pack up again in the catalogue before paying. Popup counts and
 * notes lie in the engine's defaults, so they outlast a purge of the controller.
 */
#include "game/controller/LiBaoController.h"

#include "GameFixture.h"
#include "game/LiBao/popupMemory.h"

namespace kingdom {
namespace {

using Texts = std::vector<std::string>;

/// "a b" for packs of these ids.
std::string ids(const Packs& packs) {
  std::string text;
  for (const auto& pack : packs) text += (text.empty() ? "" : " ") + pack->id;
  return text;
}

class LiBaoControllerTest : public GameTest {
 protected:
  LiBaoControllerTest() {
    // In row 79001, k1 limits how many packs offers() lists, and k2 matches the number of popups
    // after which a pack steps back.
    game.data = json(R"({"player": {"name": "Ann"}, "rows": {"79001": {"k1": "3", "k2": "5"}}})");
  }
  static LiBaoController& catalogue() { return LiBaoController::getInstance(); }
  /// Gift packs of "id" or "id:showType".
  static Value records(const char* names) {
    Value list = Value::list();
    for (const auto& name : CCCommonUtilsForLua::splitString(names, " ")) {
      const auto colon = name.find(':');
      // The popup weight is needed here: a pack without one isn't found by its type, as pack e
      // shows in the first test.
      Value record{{"id", name.substr(0, colon)}, {"type", "3"}, {"popup", "1"}};
      if (colon != std::string::npos) record.set("show_type", name.substr(colon + 1));
      list.add(record);
    }
    return list;
  }
  void send(const char* names) { fire("onPush_insertNewLibao", records(names)); }
  // The group arrives as a showLiBaoView event whose second argument names the handler.
  void sendGroup(Value group) { fire("showLiBaoView", std::move(group), "onRefreshGroupExchangeData"); }
  void popUp(const char* id, int times) {
    for (int i = 0; i < times; ++i) fire("onPush_GiftPopCount", {{"itemId", id}});
  }
  void groupByShowType() { game.data.set("switches", {{"loading_show_type", true}}); }
  std::size_t requests() const { return game.callsOf("LiBaoController", "getGroupExchangeData").size(); }
};

TEST_F(LiBaoControllerTest, LooksPacksUpByWhatTheyAre) {
  // The clock counts seconds and the packs' ends are in milliseconds, so "2000000" means 2000 and
  // is still ahead at 1000.
  game.clocks.setWorld(1000);
  fire("onPush_insertNewLibao", json(R"([
    {"id": "a", "type": "3", "popup": 5, "end": "2000000"},
    {"id": "b", "type": "3", "popup": 5, "end": "2000000", "bought": "1"},
    {"id": "c", "type": "3", "popup": 5, "end": "2000000", "popup_image": "close", "show_type": "57"},
    {"id": "d", "type": "3", "popup": 5, "end": "0", "show_type": "57"},
    {"id": "e", "type": "1", "end": "2000000"}, {"id": "f", "type": "5", "popup": "1", "bought": "1"}])"));
  // Looking up by type also gives packs that are bought, closed or over.
  EXPECT_EQ(ids(catalogue().packsOfType("3")), "a b c d");
  EXPECT_EQ(ids(catalogue().packsOfType("1")), "") << "without a weight";
  // Pack b falls out as bought, c by its popup_image "close" and d by its end of "0".
  EXPECT_EQ(ids(catalogue().currentPacksOfType("3")), "a");
  // For type 5 a bought pack stays current, although firstOfType() passes over it below.
  EXPECT_EQ(ids(catalogue().currentPacksOfType("5")), "f");
  EXPECT_EQ(ids(catalogue().packsOfShowType()), "a e");
  // The list leaves out c, whose popup image is closed, and keeps d despite its end of "0";
  // firstOfShowType() does return c.
  EXPECT_EQ(ids(catalogue().packsOfShowType("57")), "d");
  EXPECT_EQ(catalogue().firstOfShowType("57")->id, "c");
  EXPECT_EQ(catalogue().firstOfType("5"), nullptr);
}

TEST_F(LiBaoControllerTest, NewsChangeTheCatalogueOnceItIsThere) {
  // An update that comes before any list is dropped, since a single pack would otherwise pass for
  // a whole catalogue.
  fire("onUpdate_LibaoItemData", {{"id", "a"}});
  EXPECT_FALSE(catalogue().hasPacks());
  EXPECT_EQ(catalogue().pack("a"), nullptr);
  send("a b c");
  const PackRef former = catalogue().pack("a");
  // An update puts a new record in the place of the old one instead of changing it, so a reference
  // taken earlier still shows the old state.
  fire("onUpdate_LibaoItemData", json(R"({"id": "a", "type": "3", "bought": "1"})"));
  fire("onDelete_LibaoItemData", {{"itemId", "b"}});
  EXPECT_TRUE(catalogue().pack("a")->isBought);
  EXPECT_FALSE(former->isBought) << "who shows a pack keeps it";
  EXPECT_EQ(catalogue().pack("b"), nullptr);
  // One message deletes, adds and orders: a goes, d comes, and orderIds puts d before the c that
  // was already there.
  fire("onNewRefreshExchangeData", {{"deletes", "a"}, {"updates", records("d")}, {"orderIds", "d,c"}});
  EXPECT_EQ(ids(catalogue().offers()), "d c");
  fire("purge_controller");
  EXPECT_FALSE(catalogue().hasPacks());
}

TEST_F(LiBaoControllerTest, APackThatPoppedUpTooOftenLetsOthersGoFirst) {
  const struct {
    const char* packs;
    int times;
    const char* offered;
  } cases[] = {{"A B C D E", 5, "B C A"}, {"A B", 5, "B A"}, {"A B C D E", 4, "A B C"}};
  for (const auto& c : cases) {
    // The counts are stored under the player's name and would add up from case to case if they
    // were not deleted.
    engine.defaults.deleteValueForKey("LocalPopItemCountKeyAnn");
    // Each list replaces the former one; otherwise C would still be offered in the second case.
    send(c.packs);
    popUp("A", c.times);
    EXPECT_EQ(ids(catalogue().offers()), c.offered);
  }
}

TEST_F(LiBaoControllerTest, AScreenFillsItsOffersWithOtherPacks) {
  // With a limit of 6 none of the six packs is cut off, so the results show the choice by show
  // type alone.
  Value(game.data["rows"]["79001"]).set("k1", "6");
  send("a b:5 c:2 d e:5 f");
  EXPECT_EQ(ids(catalogue().offers(5)), "b e");
  // The packs of the show type come first, then the rest in catalogue order, including c of
  // another show type. For show type 2 there is nothing left after c, as the next check shows.
  EXPECT_EQ(ids(catalogue().offers(5, true)), "b e a c d f");
  EXPECT_EQ(ids(catalogue().offers(2, true)), "c");
  EXPECT_EQ(ids(catalogue().offers()), "a d f");
  game.data.set("switches", {{"show_type_in_shop", true}});
  // With this switch the plain shop also lists packs that have a show type.
  EXPECT_EQ(ids(catalogue().offers()), "a b c d e f");
}

TEST_F(LiBaoControllerTest, TheGameGetsTheOrderAndHearsOfTheNextPopup) {
  send("a b:5");
  // Pack b has show type 5 and is left out of type 0, so a becomes the next popup.
  EXPECT_EQ(fire("onOpen_LuaLiBaoController", {{"type", 0}, {"data", Value::list()}})["data"], json(R"(["a"])"));
  EXPECT_EQ(game.data["nextPopupPack"], "a");
  EXPECT_TRUE(posted("GoldExchangeIcon.Change").empty()) << "there was none before";
  send("c a");
  catalogue().offers();
  // The next popup has changed from a to c, and this is told once.
  EXPECT_EQ(posted("GoldExchangeIcon.Change").size(), 1u);
}

TEST_F(LiBaoControllerTest, AShowTypeIsAskedForUntilItIsAnswered) {
  groupByShowType();
  fire("onInitConfigData", {{"loading_show_type", "0;57"}});
  sendGroup({{"showType", "0"}, {"showTypeList", Value::list({"0", "57", "58"})}, {"exchange", records("a b")}});
  EXPECT_EQ(requests(), 1u) << "57 is wanted from the beginning";
  // Show type 58 counts as having offers because showTypeList names it, although none of its packs
  // have come yet.
  EXPECT_TRUE(catalogue().hasOffers("58"));
  EXPECT_FALSE(catalogue().hasOffers("59"));
  catalogue().offers(58);
  catalogue().offers(58);
  catalogue().offers(59);
  // Both calls for 58 send a request since neither has been answered, and 59, which isn't in the
  // list, sends none: 1 + 2 = 3.
  EXPECT_EQ(requests(), 3u);
  EXPECT_EQ(asked("LiBaoController", "getGroupExchangeData")[0], 58);

  sendGroup({{"showType", "58"}, {"updates", records("c")}, {"orderIds", "c,a"}});
  EXPECT_EQ(posted("GOLDEXCHANGE_GROUP_LIST_CHANGE"), json(R"(["58"])"));
  // Only c came with this answer; a is already known from show type 0 and is placed by orderIds.
  EXPECT_EQ(ids(catalogue().offers(58)), "c a");
  sendGroup({{"showType", "57"}});
  EXPECT_EQ(ids(catalogue().offers(57)), "");
  EXPECT_EQ(requests(), 3u) << "an answer without packs is an answer";
  // An empty orderIds clears the group, which then overrules the showTypeList that named 58.
  sendGroup({{"showType", "58"}, {"orderIds", ""}});
  EXPECT_FALSE(catalogue().hasOffers("58"));
}

TEST_F(LiBaoControllerTest, APackStaysWhileAnotherShowTypeHasIt) {
  groupByShowType();
  const std::function<void()> shops[] = {
      [&] {
        sendGroup({{"showType", "0"}, {"exchange", records("a b")}});
      },
      [&] { send("a b"); },
      [&] {
        fire("onNewRefreshExchangeData", {{"updates", records("a b")}, {"orderIds", "a,b"}});
      },
  };
  for (const auto& sendShop : shops) {
    fire("purge_controller");
    sendShop();
    sendGroup({{"showType", "57"}, {"exchange", records("a c")}});
    // The second answer for 57 replaces its group. Pack c had no other place and leaves the
    // catalogue, while a stays because the shop lists it as well.
    sendGroup({{"showType", "57"}, {"exchange", records("d")}});
    EXPECT_EQ(ids(catalogue().offers()), "a b");
    EXPECT_EQ(catalogue().pack("c"), nullptr);
  }
}

TEST_F(LiBaoControllerTest, TabsHoldBoughtPacksToo) {
  fire("onPush_insertNewLibao", json(R"([{"id": "a", "para4": "2"}, {"id": "b", "para4": "1", "bought": "1"},
                                         {"id": "c"}, {"id": "d", "para4": 1}])"));
  const auto tabs = catalogue().offersByTab();
  ASSERT_EQ(tabs.size(), 2u);
  // para4 gives the tab, as text or as number. Pack c has none and appears in no tab.
  EXPECT_EQ(ids(tabs.at(1)), "b d");
}

TEST_F(LiBaoControllerTest, CountsEndWithTheSlotOfTime) {
  const double eleven = 3600 * 11;
  const struct {
    double noted;
    double read;
    bool isCounted;
  } cases[] = {{-30, -10, true}, {-30, 10, false}, {-30, 2 * 86400, false}, {0, 0, false}, {0.5, 3599, true}};
  for (const auto& c : cases) {
    game.clocks.setWorld(eleven + c.read);
    EXPECT_EQ(popupMemory::isNow(eleven + c.noted), c.isCounted) << c.noted << " " << c.read;
  }
  // With k1 at 30 the slot already ends at 11:30, so a note from one second after 11:00 is over by
  // then.
  Value(game.data["rows"]).set("79008", {{"k1", "30"}});
  game.clocks.setWorld(eleven + 1800);
  EXPECT_FALSE(popupMemory::isNow(eleven + 1));
}

TEST_F(LiBaoControllerTest, NewPacksJoinThoseThatPopUp) {
  game.clocks.setWorld(36010);
  game.data.set("popupPacks", json(R"(["a", "gone"])"));
  fire("onPush_initLibao", records("a"));
  EXPECT_EQ(game.data["popupPacks"], json(R"(["a", "gone"])")) << "nothing is known of the packs yet";
  fire("onPush_insertNewLibao", json(R"([{"id": "a", "popup": "5"}, {"id": "b", "popup": "10"},
                                         {"id": "c", "popup": "7", "group_type": "x"}])"));
  fire("onPush_initLibao", records("a b c"));
  // "gone" is not in the catalogue and drops out, c is kept out by its group_type, and b with
  // weight 10 goes before a with weight 5.
  EXPECT_EQ(game.data["popupPacks"], json(R"(["b", "a"])"));

  // The game starts anew, within the same slot.
  game.data.set("popupPacks", Value::list()).set("nextPopupPack", "");
  // The note starts with its time, followed by pack ids. 36010 and 36100 lie within the same hour,
  // so it still holds, and the next popup becomes a rather than b, the head of the list.
  engine.defaults.setStringForKey("LocalGoldExchangeKeyAnn", "36010,a,b,a");
  game.clocks.setWorld(36100);
  fire("onPush_initLibao", records("a b c"));
  EXPECT_EQ(game.data["popupPacks"], json(R"(["b", "a"])"));
  EXPECT_EQ(game.data["nextPopupPack"], "a");
}

class PurchaseTest : public LiBaoControllerTest {
 protected:
  PurchaseTest() {
    game.data = json(R"({"player": {"analyticID": "cn1"}})");
    game.clocks.setWorld(1000);
    // Pack "over" ended at 900 seconds, before the clock's 1000. Packs without an end stay on
    // sale.
    fire("onPush_insertNewLibao", json(R"([
      {"id": "plain", "type": "3"}, {"id": "choice", "type": "3", "options": ["1;1", "2;1", "3;1"]},
      {"id": "sold", "type": "3", "bought": "1"}, {"id": "over", "type": "3", "end": "900000"}])"));
  }
  std::size_t payments() const { return game.callsOf("LuaController", "callPayment").size(); }
  // The third argument of the log call is itself a JSON text and has to be parsed.
  Value log() const { return json(asked("LogController", "postEventLogWithJstr")[2].text()); }
};

TEST_F(PurchaseTest, APackIsPaidWithTheChosenOption) {
  LiBaoController::callPayment("plain");
  EXPECT_EQ(asked("LuaController", "callPayment"), json(R"(["plain"])"));
  EXPECT_EQ(log()["pos"], "-1");
  EXPECT_FALSE(log().has("isOptions"));
  LibaoCommonFunc::setGroupIndexById("choice", 3);
  LiBaoController::callPayment("choice", PayPlace::Card);
  // Options are chosen counting from 1 and paid counting from 0, so choice 3 is sent as 2.
  EXPECT_EQ(asked("LuaController", "callPayment"), json(R"(["choice", 2])"));
  EXPECT_EQ(log()["pos"], 2);
  EXPECT_EQ(log()["isOptions"], 2);
}

TEST_F(PurchaseTest, WhatIsNotOnSaleIsNotPaidFor) {
  for (const char* id : {"sold", "over"}) {
    LiBaoController::callPayment(id);
    // The two ways to pay end in different game calls, so both are tried and both counted.
    LiBaoController::payForGold(LiBaoController::getInstance().pack(id));
  }
  EXPECT_EQ(payments(), 0u);
  EXPECT_TRUE(game.callsOf("PayController", "callPayment").empty());
}

TEST_F(PurchaseTest, WhatHasLeftTheCatalogueIsNotPaidForWhoeverStillShowsIt) {
  const PackRef shown = LiBaoController::getInstance().pack("plain");
  fire("onDelete_LibaoItemData", {{"itemId", "plain"}});
  LiBaoController::callPayment("plain");
  LiBaoController::payForGold(shown);
  EXPECT_EQ(payments(), 0u);
  EXPECT_TRUE(game.callsOf("PayController", "callPayment").empty());
  // An id the catalogue has not held is passed on, unlike the deleted "plain", which is held back.
  LiBaoController::callPayment("another shop's");
  EXPECT_EQ(payments(), 1u);
}

TEST_F(PurchaseTest, InOneShopTheAccountMustBelongToSomebody) {
  game.data.set("switches", {{"account_switch", true}});
  LiBaoController::callPayment("plain");
  EXPECT_EQ(payments(), 0u);
  // While the account isn't bound, the purchase opens this screen instead of paying.
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0], json(R"({"name": "SetAccountNextView", "type": "3"})"));
  game.data.set("hasBoundAccount", true);
  LiBaoController::callPayment("plain");
  player.tick(1);
  // With another analyticID the switch no longer asks for a bound account.
  Value(game.data["player"]).set("analyticID", "market");
  game.data.set("hasBoundAccount", false);
  LiBaoController::callPayment("choice");
  EXPECT_EQ(payments(), 2u);
}

TEST_F(PurchaseTest, WhatIsSoldOnceIsNotPaidForAgainBeforeItsRecordHasCome) {
  // Pays, reports the payment as returned and tries the same pack again before any new record has
  // come.
  const auto buy = [this](const char* id) {
    LiBaoController::callPayment(id);
    game.notifications.post("PAYMENT_COMMAND_RETURN", id);
    player.tick(1);
    LiBaoController::callPayment(id);
  };
  buy("plain");
  EXPECT_EQ(payments(), 1u);
  fire("onUpdate_LibaoItemData", json(R"({"id": "plain", "type": "3", "bought": "1"})"));
  LiBaoController::callPayment("plain");
  EXPECT_EQ(payments(), 1u);

  // only_once "0" lets both attempts through: 1 + 2 = 3 payments.
  fire("onUpdate_LibaoItemData", json(R"({"id": "often", "type": "3", "only_once": "0"})"));
  buy("often");
  EXPECT_EQ(payments(), 3u);
  fire("onUpdate_LibaoItemData",
       json(R"({"id": "vip", "type": "3", "show_type": "59", "para7": "0;t;2", "buyTimes": 2})"));
  LiBaoController::callPayment("vip");
  EXPECT_EQ(payments(), 3u) << "the player has as many as he may";
}

}  // namespace
}  // namespace kingdom
