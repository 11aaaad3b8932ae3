/*
 * Sends the changes to the lord's skills, pages and lines, and carries them over to the lord when
 * the server agrees. Each function at the end builds one command and sends it. Saves and resets
 * share `clears`: a reset raises the count of its page, and a save remembers the count it began
 * with. A save that got lost can tell by this whether it may still be repeated.
 */
#include "game/command/lordSkillCommands.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/talents/talents.h"
#include "screen/items.h"

namespace kingdom {

namespace {

void tell(std::string_view notification, const Value& object = {}) {
  CCSafeNotificationCenter::postNotification(notification, object);
}

/// The server counts pages from 1.
int sentPage(int page) { return page + 1; }

/// How often the server was asked to take back the points of a page: it may have done so after a save that got lost.
std::map<int, std::int64_t> clears;

// Saves a whole line or one raised skill, and `raised` decides which. A lost whole line is sent
// again, and its refusal changes nothing here. A single skill goes in turn, isn't repeated here
// when lost, and has its refusal passed on to the game.
class GeneralSkillSaveCommand : public LuaCommandBase {
 public:
  /// `raised` is "" for a whole line.
  GeneralSkillSaveCommand(const Lord& lord, std::string line, int page, std::string raised, const Value& levels)
      : LuaCommandBase("skill.save"), lord(lord), line(std::move(line)), page(page), raised(std::move(raised)) {
    putParam("gUid", lord.uuid());
    putParam("abilityId", this->line);
    putParam("skill", levels);
    putParam("page", sentPage(page));
  }
  /// A refusal doesn't name the skill.
  bool isSentInTurn() const override { return !raised.empty(); }

 private:
  void succeeded(const Value&) override { tell("saveSkillSuccess", raised); }
  void lost() override {
    // If the count was 2 when the save was made and a reset has raised it to 3, the save is
    // dropped, as it could bring back points that were taken back. A line that the lord no longer
    // has on the page is dropped, too. Otherwise saveLordLine reads the levels anew, so the repeat
    // needn't equal the lost request.
    if (raised.empty() && clears[page] == clearsBefore && lord.hasLine(line, page)) saveLordLine(lord, line, page);
  }
  void refused(const Value&) override {
    if (raised.empty()) return;
    // The game's manager handles the failure before the screens hear of it.
    lordSkillManager().call("saveSkillFail", line, raised, page);
    tell("saveSkillFAIL", raised);
  }

  Lord lord;
  std::string line;
  int page;
  std::string raised;
  // Must stay below `page`: members are initialised in the order of their declaration, and this
  // one reads `page`.
  const std::int64_t clearsBefore = clears[page];
};

/// A request about the lord, who is known to `isAsked` by his uuid.
class LordCommand : public LuaCommandBase {
 public:
  LordCommand(std::string name, const Lord& lord) : LuaCommandBase(std::move(name)), lord(lord) {
    putParam("gUid", lord.uuid());
  }
  std::string paidFor() const override { return lord.uuid(); }

 protected:
  Lord lord;
};

// Clears a page for an item or for gold; an empty uuid means gold, and then no item is counted
// down.
class GeneralSkillResetCommand : public LordCommand {
 public:
  GeneralSkillResetCommand(const Lord& lord, int page, const std::string& itemUuid,
                           std::function<void(const Lord::Points&)> cleared)
      : LordCommand("skill.clear", lord), page(page), usesItem(!itemUuid.empty()), cleared(std::move(cleared)) {
    if (usesItem) putParam("itemUUid", itemUuid);
    putParam("page", sentPage(page));
  }

 private:
  void succeeded(const Value& reply) override {
    GlobalDataCtr::bookGold(reply);
    if (usesItem) setItemCount(talentResetItem, std::max<std::int64_t>(itemCount(talentResetItem) - 1, 0));
    // Has to be read before the page is cleared, because `cleared` is to get what had been spent.
    const auto spent = lord.spentPoints(page);
    lord.clear(page);
    countLordSkills();
    tell("Skill_Reset_Effect");
    // The callback may be empty. It runs last, when gold, page and skill counts are up to date.
    if (cleared) cleared(spent);
  }

  int page;
  bool usesItem;
  std::function<void(const Lord::Points&)> cleared;
};

class GeneralSkillSwitchCommand : public LordCommand {
 public:
  GeneralSkillSwitchCommand(const Lord& lord, int page) : LordCommand("skill.switch", lord), page(page) {
    putParam("page", sentPage(page));
  }

 private:
  void succeeded(const Value& reply) override {
    // Without "gold" in the reply the page stays as it was. The notification below goes out either
    // way, so a listener can't take it as proof of a switch.
    if (reply.has("gold")) {
      GlobalDataCtr::bookGold(reply);
      lord.setPage(page);
      countLordSkills();
    }
    tell("GeneralSkillSwitch_back", reply);
  }

  int page;
};

class GeneralAbilityChooseCommand : public LordCommand {
 public:
  GeneralAbilityChooseCommand(const Lord& lord, std::string line, int place)
      : LordCommand("ability.choose", lord), line(std::move(line)) {
    putParam("index", place);
    putParam("abilityId", this->line);
  }

 private:
  void succeeded(const Value&) override {
    lordSkillManager().call("addGeneralAbility", lord.getRecord(), line);
    // The choice has been made, so nothing is left to choose from.
    lord.getRecord().setProperty("abilityToChoose", Value::list());
    tell("generalAbilityReset");
  }

  std::string line;
};

// With a place of 0 or more the line there is given up and removed on success. With -1 neither
// "index" nor a removal takes place, and just the offered lines are renewed.
class GeneralAbilityResetCommand : public LordCommand {
 public:
  GeneralAbilityResetCommand(const Lord& lord, std::string line, int place, int page)
      : LordCommand("ability.random", lord), line(std::move(line)), place(place), page(page) {
    if (place >= 0) putParam("index", place);
    if (!this->line.empty()) putParam("reset", this->line);
  }

 private:
  void succeeded(const Value& reply) override {
    if (place >= 0) lordSkillManager().call("removeGeneralAbility", lord.getRecord(), line, page);
    // The new offer is set after the old line is gone; a reply without "ids" leaves the offer as
    // it is.
    if (reply.has("ids")) lordSkillManager().call("resetGeneralAbility", lord.getRecord(), reply["ids"]);
    if (place >= 0) tell("generalAbilityReset");
    GlobalDataCtr::bookGold(reply);
  }

  std::string line;
  int place;
  int page;
};

}  // namespace

void saveLordLine(const Lord& lord, const std::string& line, int page) {
  Value levels = Value::dictionary();
  for (const LordSkill& skill : lord.skills(line, page)) {
    // Skills at level 0 are left out: levels 3, 0 and 1 make a request with two entries.
    if (skill.level != 0) levels.set(skill.id, skill.level);
  }
  make<GeneralSkillSaveCommand>(lord, line, page, "", levels)->send();
}

void saveLordSkill(const Lord& lord, const std::string& line, const LordSkill& raised, int page) {
  make<GeneralSkillSaveCommand>(lord, line, page, raised.id, Value{{raised.id, raised.level}})->send();
}

void clearLordPage(const Lord& lord, int page, const std::string& itemUuid,
                   std::function<void(const Lord::Points&)> cleared) {
  // Counted before sending and whatever the answer, since the server may clear the page even if
  // its reply gets lost. A save made after this starts with the new count and may be repeated
  // again.
  ++clears[page];
  make<GeneralSkillResetCommand>(lord, page, itemUuid, std::move(cleared))->send();
}

void activateLordPage(const Lord& lord, int page) { make<GeneralSkillSwitchCommand>(lord, page)->send(); }

void learnLordLine(const Lord& lord, const std::string& line, int place) {
  make<GeneralAbilityChooseCommand>(lord, line, place)->send();
}

void rerollLordLine(const Lord& lord, const std::string& line, int place, int page) {
  const auto command = make<GeneralAbilityResetCommand>(lord, line, place, page);
  // Set before sending, so that the flag is sure to be lowered however soon the command ends.
  command->ended = [] { lordSkillManager().call("getInstance").setProperty("isSendingResetCommand", false); };
  command->send();
}

}  // namespace kingdom
