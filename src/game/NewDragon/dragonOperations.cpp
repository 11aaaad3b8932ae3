// What the game calls of the dragon manager by name: what the server has told, questions and requests.

#include "CommonLib/hostEvents.h"
#include "game/NewDragon/DragonManager.h"

namespace kingdom {

namespace {

// Turns one argument from the game into the type that the method's parameter has. bool must be
// tested before the integers, since it counts as an integral type too and would be read as a
// number. A type that fits none of the branches gets the Value as it is.
template <class T>
T argument(const Value& value) {
  if constexpr (std::is_same_v<T, std::string>)
    return value.text();
  else if constexpr (std::is_same_v<T, bool>)
    return value.flag();
  else if constexpr (std::is_integral_v<T>)
    return static_cast<T>(value.integer());
  else if constexpr (std::is_floating_point_v<T>)
    return value.number();
  else
    return value;
}

// These overloads turn results into what the game can read, and Operation::add picks among them by
// the type that a method returns. A method with a new kind of result needs an overload here;
// without one its result is dropped silently and the game gets an empty value.
Value answer(const Value& plain) { return plain; }
Value answer(const DragonInfo& dragon) { return toDictionary(dragon); }
Value answer(const DragonSkillInfo& skill) { return toDictionary(skill); }
// For methods that return a pointer to a record: null becomes an empty value, anything else a
// dictionary.
template <class Record>
Value answer(const Record* found) {
  return found ? toDictionary(*found) : Value();
}
// Lists are read by position, so the order is part of what callers rely on: hours first, then
// intimacy.
Value answer(const DragonManager::Trip& trip) { return Value::list({trip.hours, trip.intimacy}); }
Value answer(const DragonManager::EggFiles& files) { return Value::list({files.json, files.atlas}); }

// Constructing one registers a function for the game; the object itself holds nothing. The three
// constructors take methods, const methods and static ones, and deduce the parameter types from
// the pointer, so a table row needs just a name and an address.
struct Operation {
  template <class Result, class... A>
  Operation(const char* name, Result (DragonManager::*operation)(A...)) {
    // The manager is fetched at each call, not when the row is made, so registering does not touch
    // it.
    add<A...>(name, [operation](auto&&... given) { return (DragonManager::getInstance().*operation)(given...); });
  }
  template <class Result, class... A>
  Operation(const char* name, Result (DragonManager::*operation)(A...) const) {
    add<A...>(name, [operation](auto&&... given) { return (DragonManager::getInstance().*operation)(given...); });
  }
  // The address of a static member function is a plain function pointer, so it needs no manager to
  // be called on.
  template <class Result, class... A>
  Operation(const char* name, Result (*operation)(A...)) {
    add<A...>(name, operation);
  }

 private:
  // A is given explicitly, as the types can't be deduced from a generic lambda; F is deduced.
  template <class... A, class F>
  static void add(const std::string& name, F operation) {
    HostFunction("DragonManager." + name, [operation](const Arguments& given) {
      return [&]<std::size_t... i>(std::index_sequence<i...>)->Value {
        // Pairs parameter i with argument i. References and const are stripped first, so a `const
        // std::string&` parameter is read as a string, and that temporary lives until the method
        // returns.
        const auto run = [&] { return operation(argument<std::remove_cvref_t<A>>(given[i])...); };
        // Only checks whether the call would compile and does not run it. For a void method
        // answer(run()) is no valid expression, so the other branch runs it and returns an empty
        // value. In either branch the method runs once.
        if constexpr (requires { answer(run()); }) {
          return answer(run());
        } else {
          run();
          return {};
        }
      }
      (std::index_sequence_for<A...>{});
    });
  }
};

// Set up during static initialization, which is when the names get registered. The left name is
// the game's and gets "DragonManager." before it: "purge" becomes "DragonManager.purge" and
// reaches forget. A method can thus be renamed in C++ as long as the text stays.
const Operation told[] = {
    {"init", &DragonManager::init},
    {"purge", &DragonManager::forget},
    {"initDragonDataConfig", &DragonManager::initDragonDataConfig},
    {"initDragonInfo", &DragonManager::initDragonInfo},
    {"initDragonSkillInfo", &DragonManager::initDragonSkillInfo},
    {"createDragonInfo", &DragonManager::createDragonInfo},
    {"createDragonSkillInfo", &DragonManager::createDragonSkillInfo},
    {"refreshDragonInfo", &DragonManager::refreshDragonInfo},
    {"addNewDragonInfo", &DragonManager::addNewDragonInfo},
    {"updateActiveDragonInfo", &DragonManager::updateActiveDragonInfo},
    {"updateDragonNickName", &DragonManager::updateDragonNickName},
    {"refreshDragonSkillByUuid", &DragonManager::refreshDragonSkillByUuid},
    {"removeDragonSkillInfoByUuid", &DragonManager::removeDragonSkillInfoByUuid},
    {"setDragonMarchState", &DragonManager::setDragonMarchState},
    {"initDragonEffect", &DragonManager::initDragonEffect},
};

const Operation questions[] = {
    {"getDragonInfoByUuid", &DragonManager::getDragonInfoByUuid},
    {"getDragonInfoByBaseId", &DragonManager::getDragonInfoByBaseId},
    {"getDragonSkillInfoByUuid", &DragonManager::getDragonSkillInfoByUuid},
    {"getDragonBuffByEffNum", &DragonManager::getDragonBuffByEffNum},
    {"getActiveDragonInfo", &DragonManager::getActiveDragonInfo},
    {"canCommunicate", &DragonManager::canCommunicate},
    {"getIntimacyTipsFlag", &DragonManager::getIntimacyTipsFlag},
    {"getExploreRewardTipsFlag", &DragonManager::getExploreRewardTipsFlag},
    {"getExploreTimeAndLimit", &DragonManager::getExploreTimeAndLimit},
    {"getDragonSkillValueByItemId", &DragonManager::getDragonSkillValueByItemId},
    {"getFristTargetName", &DragonManager::getFristTargetName},
    {"getDragon3DTexture", &DragonManager::getDragon3DTexture},
    {"getDragonEggJsonAndAtlas", &DragonManager::getDragonEggJsonAndAtlas},
};

// Each address must name a single method: if one of them gets an overload, the constructor can no
// longer deduce its type, and the row needs a cast.
const Operation requests[] = {
    {"updateDragonInfo", &DragonManager::updateDragonInfo},
    {"updateDragonInfoByUuid", &DragonManager::updateDragonInfoByUuid},
    {"changeActiveDragon", &DragonManager::changeActiveDragon},
    {"speedUpDragonEgg", &DragonManager::speedUpDragonEgg},
    {"handleClickDragon", &DragonManager::handleClickDragon},
    {"clickDragonBubble", &DragonManager::clickDragonBubble},
    {"startHatchingDragon", &DragonManager::startHatchingDragon},
    {"dragonHatchingFinish", &DragonManager::dragonHatchingFinish},
    {"addIntimacyByType", &DragonManager::addIntimacyByType},
    {"addIntimacyByUsingTool", &DragonManager::addIntimacyByUsingTool},
    {"sendDragonToExplore", &DragonManager::sendDragonToExplore},
    {"callBackDragonFromExplore", &DragonManager::callBackDragonFromExplore},
    {"getExploreReward", &DragonManager::getExploreReward},
    {"addDragonExp", &DragonManager::addDragonExp},
    {"upgradeDragon", &DragonManager::upgradeDragon},
    {"upgradeDragonSkill", &DragonManager::upgradeDragonSkill},
    {"replaceDragonSkill", &DragonManager::replaceDragonSkill},
    {"dragonChangeNickName", &DragonManager::dragonChangeNickName},
    {"checkDragonNickName", &DragonManager::checkDragonNickName},
};

}  // namespace

}  // namespace kingdom
