/*
 * Sends the commands of an event's ranking screen and keeps the replies by command name. A reply
 * is stored first and announced afterwards by a notification with the button's number; listeners
 * then fetch it with getRankListData().
 */
#include "game/rank/ActivityRankListController.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "screen/PopupView.h"

namespace kingdom {

void ActivityRankListController::getRankListInfoCmd(const std::string& command, int button) {
  send({.name = command,
        .succeeded = whileAlive(*this,
                                [this, command, button](const Value& reply) {
                                  // Has to come before the notification, since its listeners read
                                  // the reply back from here.
                                  replies[command] = reply;
                                  CCSafeNotificationCenter::postNotification(postInfoKey, button);
                                }),
        .showError = flyShownError});
}

void ActivityRankListController::hideRankNameCmd(const std::string& command, int button,
                                                 const std::string& dataCommand) {
  send({.name = command,
        .succeeded = whileAlive(*this,
                                [this, button, dataCommand](const Value& reply) {
                                  // Only the flag changes in the kept reply, so the ranking can be
                                  // redrawn without asking for it again.
                                  replies[dataCommand].set("myHide", reply["myHide"]);
                                  CCSafeNotificationCenter::postNotification(postHideKey, button);
                                }),
        .paidFor = command,
        .showError = flyShownError});
}

Value ActivityRankListController::getRankListData(const std::string& command) const {
  const auto found = replies.find(command);
  return found == replies.end() ? Value() : found->second;
}

}  // namespace kingdom
