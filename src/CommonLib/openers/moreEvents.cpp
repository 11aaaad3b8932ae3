// More events of features that are still to come: screens, links in chat messages, and what the game calls by name.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

const HostEvent chatLink{"clickchatmsg", [](Value& data, const std::string&) {
                           const std::string id = data[0].text();
                           if (id == "57153") onFireEvent("open_ActivityGoldBox");
                           if (id == "57159") onFireEvent("open_ConsumeActivityView");
                           if (id != "9450292" || data.size() != 2) return;
                           const std::string uid = data[1].text();
                           if (uid.empty() || uid == GlobalDataCtr::getUuid()) {
                             onFireEvent("open_PlayerFlowerView");
                           } else {
                             openHostScreen("GeneralsPopupView", {{"uid", uid}});
                           }
                         }};

/// Shows what the game passes, for its developers.
struct Dump {
  explicit Dump(std::string event) {
    HostEvent(event, [event](Value& data, const std::string&) {
      MyPrint(event);
      print_dump(data);
    });
  }
};
const Dump dumps[] = {Dump("dumpDictionary"), Dump("dumpArray")};

/// An event that the game also calls by name. It answers what stands under `key`, if anything.
struct NamedRow {
  NamedRow(std::string name, std::string event, std::string key = {}) {
    HostFunction(std::move(name), [=](const Value& given) -> Value {
      Value data = given;
      onFireEvent(event, data);
      return key.empty() ? Value() : data[key];
    });
  }
};
const NamedRow namedRows[] = {
    {"openAllStoreView", "open_AllStoreView"},
};

const RegisterModule loaded{"guiCommon2", [] { MyPrint("requireing"); }};

}  // namespace

}  // namespace kingdom
