#include "game/command/flowerCommands.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/alliance/membership.h"

namespace kingdom {

namespace {

/// The player rests after he has canvassed, and so does whom he has done it for.
double endIn(const Value& reply) { return std::max(reply["srcCdTime"].number(), reply["targetCdTime"].number()); }

/// The text of the message is looked up where it is read; whoever taps it gets to that player.
void shareCanvass(const std::string& uid, const std::string& name) {
  const std::string message = "9450292|" + name;
  const Value link = Value::list({uid});
  host("CCCommonUtilsForLua").call("shareInKindom", message, link);
  if (isInAlliance()) host("CCCommonUtilsForLua").call("shareInAlliance", message, link);
}

}  // namespace

void askCanvassEnd(const std::string& uid, CanvassEnd told) {
  send({.name = "flower.canvass.cd",
        .params = {{"uid", uid}},
        .succeeded =
            [told = std::move(told)](const Value& reply) {
              CCSafeNotificationCenter::postNotification("GET_FLOWER_CANVASS_CD_COMMAND", reply);
              told(endIn(reply));
            },
        .isSentInTurn = true,
        .showError = hideError});
}

void canvassForFlowers(const std::string& uid, const std::string& name, CanvassEnd told) {
  constexpr int post = 33;
  send({.name = "flower.canvass",
        .params = {{"uid", uid}, {"post", post}},
        .succeeded =
            [uid, name, told = std::move(told)](const Value& reply) {
              CCSafeNotificationCenter::postNotification("GET_FLOWER_CANVASS_COMMAND", reply);
              shareCanvass(uid, name);
              told(endIn(reply));
            },
        .paidFor = uid,
        .showError = flyErrorText});
}

}  // namespace kingdom
