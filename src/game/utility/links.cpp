// Where a tap leads on the messages of the chat and on the news that fly by.

#include <set>

#include "CommonLib/hostEvents.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/resBattleNew/NewResBattleObj.h"
#include "game/utility/OpenMark.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// The conditions stand side by side without else, each comparing the id with its own values; an id
// that none of them knows leads nowhere.
const HostEvent systemMessage{
    "on_onClickFlySystem", [](Value& data, const std::string&) {
      // Messages whose first parameter is the number of a map tile.
      static const std::set<std::string> places{
          "103832", "103833", "103834", "103891", "103892", "103893", "151311", "151312", "151313", "151779", "151780",
          "151781", "152348", "152349", "152350", "152361", "152362", "152363", "152380", "152381", "152382", "152393",
          "152394", "152395", "152487", "152488", "152489", "152500", "152501", "152502", "152513", "152514", "152515"};
      const std::string id = data["msgId"].text();
      // Once the mark is set, a tap on this message no longer opens the event.
      if (id == "140440" && !OpenMark::isSet(openMarks::goldBox)) onFireEvent("open_ActivityGoldBox");
      if (id == "140542" && !OpenMark::isSet(openMarks::spending)) onFireEvent("open_ConsumeActivityView");
      if (id == "149618" || id == "149627") host("ActivityController").call("shouActUIById", NewResBattleObj::id);
      if (id == "169847") openPanel("game.hero.NewUI.HeroGetRotateView");
      if (id == "149622") {
        // There may be no current battle, and a centre of 0 or less is no tile to go to, so both
        // are tested before the jump.
        const auto battle = NewResBattleObj::current();
        if (battle && battle->getCentre() > 0) host("LuaController").call("gotoWorldTile", battle->getCentre());
      }
      // The parameters are tested first because the tile is read from their first entry.
      if (places.contains(id) && !data["para"].empty()) goToTile(data["para"][0].integer());
    }};

// Here the data is a list: the message id first, then what belongs to it.
const HostEvent chatLink{"clickchatmsg", [](Value& data, const std::string&) {
                           const std::string id = data[0].text();
                           if (id == "57153") onFireEvent("open_ActivityGoldBox");
                           if (id == "57159") onFireEvent("open_ConsumeActivityView");
                           // From here on just the flower message is left, and it needs exactly
                           // one entry after its id.
                           if (id != "9450292" || data.size() != 2) return;
                           const std::string uid = data[1].text();
                           // An empty id counts as the player himself and opens his own flowers;
                           // another id opens that player's screen.
                           if (uid.empty() || uid == GlobalDataCtr::getUuid()) {
                             onFireEvent("open_PlayerFlowerView");
                           } else {
                             openHostScreen("GeneralsPopupView", {{"uid", uid}});
                           }
                         }};

}  // namespace

}  // namespace kingdom
