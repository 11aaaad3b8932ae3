#pragma once

#include "game/controller/ActivityEventObjForLua.h"

namespace kingdom {

/// The resource battle: treasures appear on the world map around a centre, and players occupy them to collect them.
class NewResBattleObj : public ActivityEventObjForLua {
 public:
  static constexpr const char* id = "57158";
  enum class State { NotStarted, Preparing, Collecting };

  /// Null while there is none.
  static Ref<NewResBattleObj> current();

  State getState() const { return state; }
  /// Until the next state.
  std::int64_t secondsLeft() const;
  /// A tile; 0 while it is not known.
  std::int64_t getCentre() const { return centre; }
  /// What is left to be collected, "id;count|id;count"; "" until the server has told.
  const std::string& getTreasures() const { return treasures; }

  StageAndTime getCurActivityStageAndLeftTime() const override;
  std::string getGameTickStr() const override;
  /// `detailNews` tells when the answer is there, or that none has come.
  void requestActivityDetail() override;
  static constexpr const char* detailNews = "msg_res_battle_detail";
  void update(const Value& detail);

 protected:
  void parse(const Value& params) override;
  bool isRelatedSwitchOpen() const override;

 private:
  State state = State::NotStarted;
  std::int64_t centre = 0;
  std::string treasures;
};

}  // namespace kingdom
