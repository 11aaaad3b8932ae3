#pragma once

#include <functional>
#include <string>

#include "game/controller/activityStage.h"
#include "value/Value.h"

namespace kingdom {

/// An activity object of a kind that the layer draws itself. The game keeps it, and asks it how things stand.
///
/// What a class does not know, its record in the game does: properties and other operations go there.
class ActivityEventObjForLua : public Object {
 public:
  ActivityEventObjForLua();
  std::string_view kind() const override { return "ActivityEventObjForLua"; }

  virtual StageAndTime getCurActivityStageAndLeftTime() const { return getNormalCurActivityStageAndLeftTime(); }
  virtual std::string getGameTickStr() const { return getNormalGameTickStr(); }
  /// The activity centre wants the details of all events.
  virtual void requestActivityDetail() {}

  /// False refuses the object: the event is not for this player, or cannot be shown.
  bool init(const Value& params);

  Value call(std::string_view operation, const Arguments& arguments) override;
  bool can(std::string_view operation) const override;
  Value getProperty(std::string_view name) const override { return record.getProperty(name); }
  void setProperty(std::string_view name, const Value& value) override { record.setProperty(name, value); }

 protected:
  /// Reads the server's dictionary. An override calls this one first.
  virtual void parse(const Value& params);
  virtual bool isRelatedSwitchOpen() const { return true; }

  StageAndTime getNormalCurActivityStageAndLeftTime() const;
  std::string getNormalGameTickStr() const { return stageText(getCurActivityStageAndLeftTime()); }

 private:
  bool isAnalyticIDOk(const std::string& id) const;

  Value record;
};

/// Makes the objects of one configured type: static const RegisterActivityType<NewResBattleObj> type{38};
void registerActivityType(int type, std::function<Ref<ActivityEventObjForLua>()> factory);
template <class T>
struct RegisterActivityType {
  explicit RegisterActivityType(int type) {
    registerActivityType(type, [] { return make<T>(); });
  }
};
/// A new object of that type for the server's dictionary; null for another type or when it refuses.
Ref<ActivityEventObjForLua> createActivityObject(int type, const Value& params);

}  // namespace kingdom
