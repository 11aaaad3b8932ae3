/*
 * Reads military rank data from the game's ArmedRankController and sends the commands that change
 * it. Nothing is kept here: each getter asks the controller again and copies the answer into plain
 * structs or texts. Replies go to the controller first and to the caller afterwards, so a caller
 * can read the new state through the getters.
 */
#include "game/MilitaryRank/armedRank.h"

#include "host/Host.h"

namespace kingdom {

namespace {

Value controller() { return host("ArmedRankController").call("getInstance"); }

}  // namespace

ArmedRankInfo getArmedRankInfo() {
  const Value rank = controller().call("getArmedRankInfo");
  // Without rank data the defaults stand: level 0, no points and no prize received.
  if (!rank) return {};
  return {.level = rank.call("getLevel").integer(),
          .armedPoint = rank.call("getArmedPoint").integer(),
          .armedHonor = rank.call("getArmedHonor").integer(),
          .armedPointLastWeek = rank.call("getArmedPointLastWeek").integer(),
          .armedRankLastWeek = rank.call("getArmedRankLastWeek").integer(),
          .prizeReceived = rank.call("getPrizeReceived").flag(),
          .armedExpPercent = rank.call("getArmedExpPercent").number()};
}

std::string armedLevelName(std::int64_t level) {
  // Names and icons are asked of the class itself, with no instance needed.
  return host("ArmedRankController").call("getArmedLevelName", level).text();
}

std::string armedLevelIcon(std::int64_t level) {
  return host("ArmedRankController").call("getArmedLevelIcon", level).text();
}

std::optional<ArmedSkillInfo> findArmedSkill(const std::string& skillId) {
  const Value skill = controller().call("getArmedSkillDic")[skillId];
  if (!skill) return std::nullopt;
  return ArmedSkillInfo{.level = skill.call("getLevel").integer(),
                        .name = skill.call("getName").text(),
                        .desc = skill.call("getDesc").text(),
                        .pic = skill.call("getPic").text(),
                        .needLevel = skill.call("getNeedLevel").integer(),
                        .costValue = skill.call("getCostValue").integer()};
}

std::optional<std::string> armedEffectText(const std::string& statusId) {
  const Value effect = controller().call("getEffectInfoByStatus", statusId);
  // A known status may still have a blank text, which differs from nothing.
  return effect ? std::optional(effect.call("getDescFinal").text()) : std::nullopt;
}

void sendArmedCommand(Request request, std::function<void()> ended) {
  // Replaces whatever the caller set for showing errors.
  request.showError = flyShownError;
  // Wraps the caller's handler so that the controller is updated even when there is none, or when
  // the handler belongs to a screen that has closed.
  request.succeeded = [succeeded = std::move(request.succeeded)](const Value& reply) {
    controller().call("updateArmedRankData", reply);
    if (succeeded) succeeded(reply);
  };
  send(std::move(request), std::move(ended));
}

Value getArmedPrizeArr() { return controller().call("getArmedPrizeArr"); }

void askForArmedPrizes(std::function<void()> arrived, std::function<void()> ended) {
  // Sent without sendArmedCommand, since only the prize list of this reply is for the controller,
  // not rank data.
  send({.name = "military.rank.award.config",
        .succeeded =
            [arrived = std::move(arrived)](const Value& reply) {
              // Must come before arrived, whose receiver reads the list back through
              // getArmedPrizeArr.
              controller().call("updateArmedPrizeArr", reply["awardArr"]);
              arrived();
            },
        .showError = flyShownError},
       std::move(ended));
}

}  // namespace kingdom
