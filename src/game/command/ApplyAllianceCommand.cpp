/*
 * Sends the wish to join an alliance and its withdrawal, and brings the player's records in line
 * with the answer. Script calls enter through the host function, which leads to the same
 * applyToAlliance as C++ callers. A success updates the records before the caller's callback runs,
 * so that callback already finds the player as a member.
 */
#include "game/command/ApplyAllianceCommand.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/alliance/membership.h"
#include "screen/game.h"

namespace kingdom {

namespace {

void joinAlliance(const Value& alliance) {
  const Value record = allianceInfo();
  // The record is filled first, because the id given to the player on the next line is read back
  // from it and not from the answer.
  record.call("updateAllianceInfo", alliance);
  playerRecord().call("setAllianceId", record.getProperty("uid"));
  host("AllianceDutyController").call("getInstance").call("InitOfficerInfo", alliance);
}

/// One after the other, since the answer doesn't tell the alliance that was asked.
class ApplyAllianceCommand : public LuaCommandBase {
 public:
  ApplyAllianceCommand(const std::string& allianceId, std::function<void(const Value&)> accepted)
      : LuaCommandBase("al.apply"), accepted(std::move(accepted)) {
    putParam("allianceId", allianceId);
  }
  bool isSentInTurn() const override { return true; }

 private:
  void succeeded(const Value& params) override {
    if (const Value alliance = params["alliance"]) joinAlliance(alliance);
    if (accepted) accepted(params);
  }

  void refused(const Value& params) override {
    // This code ends the request without any message.
    constexpr const char* silent = "EE000000";
    constexpr const char* namesSomebody = "115463";
    const std::string code = params["errorCode"].text();
    if (code == silent) return;
    // The text of this code has a place for a name. An answer without "name" goes on to the
    // ordinary test below.
    if (code == namesSomebody && params.has("name")) {
      host("CCCommonUtilsForLua").call("flyText", getLang(code), params["name"]);
    } else if (isErrorShown(code)) {
      flyErrorText(code);
    }
  }
  void showError(const std::string&) override {}

  std::function<void(const Value&)> accepted;
};

const HostFunction apply{"ApplyAllianceCommand.send",
                         [](const Arguments& given) { applyToAlliance(given[0].text(), given[1]); }};

}  // namespace

void applyToAlliance(const std::string& allianceId, std::function<void(const Value&)> accepted,
                     std::function<void()> ended) {
  const auto command = make<ApplyAllianceCommand>(allianceId, std::move(accepted));
  command->ended = [ended = std::move(ended)] {
    host("GameController").call("getInstance").call("removeWaitInterface");
    if (ended) ended();
  };
  command->send();
}

// `withdrawn` is called untested, so it must hold a function, unlike `accepted` above.
void withdrawApplication(const std::string& allianceId, std::function<void()> withdrawn, std::function<void()> ended) {
  send({.name = "al.cancelapply",
        .params = {{"allianceId", allianceId}},
        .succeeded = [withdrawn = std::move(withdrawn)](const Value&) { withdrawn(); },
        .isSentInTurn = true},
       std::move(ended));
}

}  // namespace kingdom
