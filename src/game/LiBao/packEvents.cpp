// How the game feeds the catalogue of packs and asks it.

#include "CommonLib/hostEvents.h"
#include "game/LiBao/popupMemory.h"
#include "game/controller/LiBaoController.h"

namespace kingdom {

namespace {

LiBaoController& catalogue() { return LiBaoController::getInstance(); }

const HostFunction purge{"LiBaoController.purge", LiBaoController::purge};
const HostFunction configure{
    "LiBaoController.initConfigData", [](const Value& configuration) {
      const Value& text = configuration["loading_show_type"];
      // A configuration without the text clears the show types instead of keeping those of an
      // earlier one.
      catalogue().setFirstShowTypes(text ? packOrder::readShowTypes(text.text()) : std::vector<std::string>());
    }};
// The handler can be called by the game as a function under this name, and the table below ties it
// to the event of the same name.
const HostFunction logIn{"onPush_initLibao", popupMemory::logIn};

/// An event that brings data.
struct Intake {
  // An event without data is dropped here, so the functions in the table below can read their
  // argument without a check.
  Intake(std::string event, std::function<void(const Value& data)> take) {
    HostEvent(std::move(event), [take = std::move(take)](Value& data, const std::string&) {
      if (data) take(data);
    });
  }
};

// The array exists for what its constructors do: each entry registers its handler while the
// program starts, and nothing reads the array later.
const Intake intakes[] = {
    {"onPush_initLibao", popupMemory::logIn},
    {"onPush_insertNewLibao", [](const Value& packs) { catalogue().replacePacksInOrder(packs); }},
    {"onRefresh_LibaoItemData", [](const Value& packs) { catalogue().replacePacks(packs); }},
    {"onUpdate_LibaoItemData", [](const Value& pack) { catalogue().updatePack(pack); }},
    {"onDelete_LibaoItemData", [](const Value& data) { catalogue().deletePack(data["itemId"].text()); }},
    {"onNewRefreshExchangeData", [](const Value& changes) { catalogue().changePacks(changes); }},
    {"onPush_GiftPopCount", [](const Value& data) { popupMemory::count(data["itemId"].text()); }},
};

/// The game's own shop shows the packs in this order.
const HostEvent order{"onOpen_LuaLiBaoController", [](Value& data, const std::string&) {
                        if (!data.isDictionary()) return;
                        if (!data.has("data")) data.set("data", Value::list());
                        // The answer goes back inside the caller's own table. Ids are appended, so
                        // entries that the list already holds stay in front, and a missing list is
                        // created first.
                        Value ids = data["data"];
                        const int showType = static_cast<int>(data["type"].integer());
                        for (const auto& pack : catalogue().offers(showType, data["beFill"].flag())) ids.add(pack->id);
                      }};

const HostEvent fetch{"get_libao_data", [](Value&, const std::string&) { LiBaoController::requestPacks(); }};

// One event carries several requests, told apart by the key, and a key that matches none of them
// does nothing. The last request writes its answer into the data it came with, which therefore has
// to be a dictionary.
const HostEvent shop{"showLiBaoView", [](Value& data, const std::string& key) {
                       if (key == "showExchangePopup") LiBaoController::openPackPopup();
                       if (key == "showGoldBuyPanel") LiBaoController::openShop();
                       // The text "1" sets the sign, and any other text clears it.
                       if (key == "setFirstPaySign") catalogue().setFirstPaySign(data.text() == "1");
                       if (key == "onRefreshGroupExchangeData") catalogue().takeGroup(data);
                       if (key == "checkHasGoldItemByShowType" && data.isDictionary()) {
                         // A request without a show type is asked as type "0".
                         const std::string showType = data.has("showType") ? data["showType"].text() : "0";
                         data.set("result", catalogue().hasOffers(showType));
                       }
                     }};

}  // namespace

}  // namespace kingdom
