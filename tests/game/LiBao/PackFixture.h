/*
 * Prepares the ground for tests of gift pack screens: items with names, a fixed world clock, and
 * layouts whose parts have sizes and places that a tap can hit. A test first calls sell, which
 * stores the packs and announces them to the game, and then opens a screen or puts a single card
 * on a stage. Afterwards it asks what was paid and logged. World time starts at 1000 seconds, so a
 * pack whose end is "1060000" milliseconds has a minute left.
 */
#pragma once

#include "GameFixture.h"
#include "game/controller/LiBaoController.h"
#include "value/Json.h"

namespace kingdom {

/// Sells gift packs on layouts that a finger finds its way on.
class PackScreensTest : public GameTest {
 protected:
  PackScreensTest() {
    game.data =
        json(R"({"player": {"gold": 10}, "texts": {"9450000": "Option {0}"}, "rows": {"99036": {"k1": "11;2|12;1"}},
                         "items": {"11": {"name": "Log"}, "12": {"name": "Ore"}, "13": {"name": "Hay"}}})");
    // The names are taken from items so that the two tables agree.
    for (const char* id : {"11", "12", "13"})
      Value(game.data["rows"]).set(id, {{"name", game.data["items"][id]["name"]}});
    game.clocks.setWorld(1000);
    place("Lua_GoldAdCommonCellUp", "m_costBtn", {200, -500}, {150, 40});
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
  // Opens an empty sample window and adds the node to it, since a node has to be part of an open
  // window for the player to see and tap it. Returns the node for further calls.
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

}  // namespace kingdom
