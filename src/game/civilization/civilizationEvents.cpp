// What the game tells civilizations, and what it asks of them.

#include "CommonLib/HostQuestion.h"
#include "CommonLib/externPlus.h"
#include "game/civilization/CivilizationController.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

CivilizationController& controller() { return CivilizationController::getInstance(); }

/// The pictures that the game has loaded belong to another civilization than the player's: it has to start anew. A
/// lesson of the guide that runs is taken up again by who declines.
void offerReload(const Value& race) {
  const std::int64_t own = controller().getCivilizationType();
  // The game counts the loaded pictures from 0 and the types here start at 1, so a loaded 0
  // belongs to type 1. Nothing is offered without a value in the event, without a civilization, or
  // when both already agree.
  const std::int64_t loaded = host("CCCommonUtilsForLua").call("RACETYPE").integer() + 1;
  if (!race || own == 0 || own == loaded) return;
  const Value guide = host("GuideController").call("share");
  Value lesson;
  if (guide.call("isInTutorial").flag()) {
    // The lesson's id is read while the guide is still running, and its view goes before the
    // dialog comes up. Without a running lesson the value stays empty and resume does nothing.
    lesson = guide.call("getCurGuideID");
    guide.call("removeGuidView");
  }
  closeAllPopups();
  const auto reload = [] {
    // Closes what has been opened since the offer was made, before the game starts anew.
    closeAllPopups();
    host("DynamicUpdateController").call("GetSingle").call("ReloadGame");
  };
  const auto resume = [guide, lesson] {
    if (lesson) guide.call("setGuide", lesson);
  };
  const Value dialog = YesNoDialog::show(getLang("5530020"), reload, {}, {}, resume);
  if (dialog) YesNoDialog::showCancelButton(dialog);
}

/// Answers go into the event's dictionary, if there is one.
void answer(Value& data, const char* key, const Value& value) {
  // The answer is written as text, so a height of 130 arrives as "130". An empty value leaves the
  // key as it was.
  if (data.isDictionary() && value) data.set(key, value.text());
}

using Event = std::function<void(Value& data)>;

const std::map<std::string, Event, std::less<>>& events() {
  // Built at the first call, so the table is ready whatever the order in which the static objects
  // of the program are set up.
  static const std::map<std::string, Event, std::less<>> all{
      {"openPrestigeMainView", [](Value&) { openPanel("game.civilization.prestige.CivilizationView"); }},
      {"openPrestigeDonateView", [](Value&) { openPanel("game.civilization.prestige.CivilizationDonateView"); }},
      {"openRaceSettingView",
       [](Value& type) {
         // Here the event's data is the number itself and not a dictionary with a key.
         openWindow("game.civilization.raceSetting.RaceSettingView_new", {{"showType", type.integer()}});
       }},
      {"openCivilizationIntroduceView",
       [](Value&) { openWindow("game.civilization.prestige.introduction.CivilizationIntroductionView"); }},
      {"openCivilizationShopView", [](Value&) { openPanel("game.civilization.prestige.CivilizationShopView"); }},
      {"openCivilizationUpgradeView", [](Value&) { openWindow("game.civilization.prestige.CivilizationUpgradeView"); }},
      {"synCivPrestige", [](Value& report) { controller().setAllCivPrestige(report); }},
      {"checkCanDonateItem", [](Value& data) { answer(data, "result", controller().checkCanDonateItem() ? 1 : 0); }},
      {"getPrestigeBuildingHeight",
       [](Value& data) { answer(data, "height", controller().getPrestigeBuildingHeight()); }},
      {"msg_reload_game_for_race", offerReload},
  };
  return all;
}

const HostEvent civilizationEvent{"onCivilizationEvent", [](Value& data, const std::string& key) {
                                    // A key that is not in the table is ignored, and the data goes
                                    // back unchanged.
                                    const auto event = events().find(key);
                                    if (event != events().end()) event->second(data);
                                  }};

/// A question of the game, about a number in the event's dictionary. The answer goes there, too. Some are also
/// functions, which answer what they are asked.
struct Query {
  Query(std::string event, std::string key, std::function<Value(const Value& asked)> look, std::string function = {}) {
    // The names are passed on as copies because the function below still needs them; the lookup is
    // moved, as nothing here uses it afterwards.
    HostQuestion(event, key, std::move(look));
    if (!function.empty()) {
      // The function does not call the lookup itself but fires the event and reads the answer from
      // the dictionary. Asking getIconNameByLevel with a level of 3 fires get_Icon_Name_By_Level,
      // whose answer is put under "icon" and returned from there. Both ways of asking therefore
      // give the same result.
      HostFunction(std::move(function), [=](const Value& given) {
        Value data = given;
        onFireEvent(event, data);
        return data[key];
      });
    }
  }
};

// Creating the entries registers them; the array itself is not read again. The fourth part, where
// given, is the name of the function, and the first two questions have none.
const Query queries[] = {
    {"onGetPrestigeDonateTipsTime", "donateTime",
     [](const Value&) {
       // The time is unset until the settings have come, and then an empty value is returned. A
       // time of 0 is a real answer and is passed on.
       const auto time = controller().getConfig().m_prestigeDonateTipsTime;
       return time ? Value(*time) : Value();
     }},
    {"onGetCivilizationBuildCCBName", "ccbName", [](const Value&) { return controller().getBuildingCCBName(); }},
    {"get_CivPrestige_Name_By_Level", "name",
     [](const Value& asked) { return controller().getCivPrestigeNameByLevel(asked["level"].integer()); },
     "getCivPrestigeNameByLevel"},
    {"get_CivPrestige_Level_By_Type", "curLevel",
     [](const Value& asked) { return controller().getCivPresigeLevelByType(asked["type"].integer()); },
     "getCivPresigeLevelByType"},
    {"get_Civilization_Name_By_Type", "civiName",
     [](const Value& asked) { return controller().getCivilizationNameByType(asked["type"].integer()); },
     "getCivilizationNameByType"},
    {"get_Icon_Name_By_Level", "icon",
     [](const Value& asked) { return controller().getIconNameByLevel(asked["level"].integer()); },
     "getIconNameByLevel"},
};

// The same window also opens through openRaceSettingView, which passes it a showType; this event
// opens it without one.
const HostEvent choice{"open_RaceSettingView", [](Value&, const std::string&) {
                         openWindow("game.civilization.raceSetting.RaceSettingView_new");
                       }};

}  // namespace

}  // namespace kingdom
