/*
 * Sends switches that the server keeps for the player, and gives scripts two requests for the text
 * about a celebrity. A switch changes the player's record only through the server's answer; the
 * caller then learns whether it was taken, and other listeners are told only if it wasn't.
 */
#include "game/command/InnerSettingCmd.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "screen/game.h"

namespace kingdom {

namespace {

void take(const ServerSetting& setting, const Value& reply) {
  if (!setting.property || !reply.has("show")) return;
  // What counts is the state in the answer, not the one asked for: any "show" other than 1 stores
  // false, even after switching on.
  playerRecord().setProperty(setting.property, reply["show"].number() == 1);
  constexpr int bannerChanged = 3;
  if (setting.isForChat) host("CCCommonUtilsForLua").call("callChatServericeFunByID", bannerChanged);
}

// The game's own screen of a celebrity shows what is written about him, and lets him write it.

const HostFunction askForText{"supermanDesGetCommand.send", [](const Arguments& given) {
                                send({.name = "celebrity.desc.get",
                                      .params = {{"uid", given[0].text()}, {"serverId", given[1].integer()}},
                                      .succeeded =
                                          [](const Value& reply) {
                                            // A reply without a description posts nothing, so the
                                            // text on the screen stays.
                                            if (const Value text = reply["description"])
                                              CCSafeNotificationCenter::postNotification("msg_change_superman_tip",
                                                                                         text.text());
                                          },
                                      .showError = flyShownError});
                              }};

const HostFunction saveText{
    "supermanDesSaveCommand.send", [](const Value& text) {
      send({.name = "celebrity.desc.save", .params = {{"description", text.text()}}, .showError = flyShownError});
    }};

}  // namespace

void sendSetting(const ServerSetting& setting, bool isOn, std::function<void(bool isTaken)> ended) {
  // Both callbacks hold a pointer to this one flag, which outlives the function. It stays false
  // unless the success callback runs.
  const auto isTaken = std::make_shared<bool>(false);
  send({.name = setting.command,
        .params = {{setting.param, isOn ? 1 : 0}},
        .succeeded =
            [=](const Value& reply) {
              *isTaken = true;
              take(setting, reply);
            },
        .showError = flyShownError},
       [isTaken, ended = std::move(ended)] {
         // `ended` must hold a function. It runs before the news, so the caller has dealt with a
         // failure when other listeners hear of it.
         ended(*isTaken);
         if (!*isTaken) CCSafeNotificationCenter::postNotification(settingRefusedNews);
       });
}

}  // namespace kingdom
