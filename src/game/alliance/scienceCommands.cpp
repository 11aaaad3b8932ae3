/*
 * Sends the alliance's science commands and puts their answers into the game's own records. An
 * answer is stored first and announced afterwards, because views that hear of it read those
 * records and not the answer. Loading fetches the player's own sciences together with the
 * alliance's, donating brings new data for the alliance, and recommending changes one flag.
 * Scripts of the game can recommend through a host function as well.
 */
#include "game/alliance/scienceCommands.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "game/alliance/membership.h"
#include "screen/game.h"

namespace kingdom {

namespace {

void takeAllianceSciences(const Value& params) {
  // An answer without this part leaves the sciences known so far as they are.
  if (const Value sciences = params["allianceScience"])
    host("ScienceController").call("initAllianceScienceData", sciences);
}

class ScienceDataInitCmd : public LuaCommandBase {
 public:
  explicit ScienceDataInitCmd(std::function<void()> arrived)
      : LuaCommandBase("science.data.init"), arrived(std::move(arrived)) {}

 private:
  void succeeded(const Value& params) override {
    if (const Value science = params["science"]) {
      const Value own = sharedData().getProperty("scienceInfo");
      own.call("initSelf");
      own.call("initScienceState", science);
      CCSafeNotificationCenter::postNotification("msg.science.data.refresh");
    }
    // Has to come before arrived(), whose caller draws from these records, as AllianceScienceView
    // does with showTree().
    takeAllianceSciences(params);
    arrived();
  }
  // The error is just printed, and arrived() isn't called, so a caller mustn't count on it.
  void showError(const std::string& code) override { MyPrint(getName(), code); }

  const std::function<void()> arrived;
};

/// The answer doesn't repeat the science.
class RecScienceAllianceCmd : public LuaCommandBase {
 public:
  RecScienceAllianceCmd(std::int64_t id, bool isRecommended)
      : LuaCommandBase("al.targetscience.set"), id(id), isRecommended(isRecommended) {
    putParam("scienceId", std::to_string(id));
    putParam("isuse", isRecommended ? 1 : 0);
  }
  bool isSentInTurn() const override { return true; }

 private:
  void succeeded(const Value&) override {
    const Value sciences = host("ScienceController").call("getInstance").getProperty("allianceScienceMap");
    // The map is keyed by the id as text. A science it doesn't hold gets no flag and causes no
    // notification.
    const Value science = sciences[std::to_string(id)];
    if (!science) return;
    science.setProperty("isRecommended", isRecommended);
    CCSafeNotificationCenter::postNotification("msg.recommend.al.science",
                                               {{"m_isuse", isRecommended ? 1 : 0}, {"m_scienceId", id}});
  }
  void showError(const std::string& code) override { MyPrint(getName(), code); }

  const std::int64_t id;
  const bool isRecommended;
};

class DonateScienceCmd : public LuaCommandBase {
 public:
  explicit DonateScienceCmd(std::int64_t id) : LuaCommandBase("al.science.donate"), id(id) {
    putParam("scienceId", std::to_string(id));
  }
  // The id as text tells donations to different sciences apart; AllianceScienceDonateView asks
  // with the same text.
  std::string paidFor() const override { return std::to_string(id); }

 private:
  void succeeded(const Value& params) override {
    takeAllianceSciences(params);
    // Taken over just when the answer has it, so that a missing value doesn't overwrite the
    // player's points. The notification about points goes out either way.
    if (params.has("accPoint")) allianceInfo().setProperty("accPoint", params["accPoint"]);
    CCSafeNotificationCenter::postNotification("msg_al_science_push", id);
    CCSafeNotificationCenter::postNotification("msg_al_science_point");
  }

  const std::int64_t id;
};

// The host gives the flag first and the id second, the reverse of recommendScience(): (1, 7)
// recommends science 7, and a flag other than 1 withdraws it.
const HostFunction recommend{"RecScienceAllianceCmd.send", [](const Arguments& given) {
                               recommendScience(given[1].integer(), given[0].integer() == 1);
                             }};

}  // namespace

void askForSciences(std::function<void()> arrived) { make<ScienceDataInitCmd>(std::move(arrived))->send(); }

void recommendScience(std::int64_t id, bool isRecommended) { make<RecScienceAllianceCmd>(id, isRecommended)->send(); }

void donateToScience(std::int64_t id) { make<DonateScienceCmd>(id)->send(); }

}  // namespace kingdom
