#pragma once

#include "CommonLib/LuaCommandBase.h"

/// What the new army asks of the server. Screens hear of the answers through notifications; what waits for an answer of
/// any kind is freed in `ended`.
namespace kingdom {

/// No answer repeats what was asked, so they follow one another. Any "errorCode" refuses, also an empty one.
class NewArmyCmd : public LuaCommandBase {
 public:
  using LuaCommandBase::LuaCommandBase;
  bool isSentInTurn() const override { return true; }

 protected:
  bool isRefusal(const Value& params) const override { return params.has("errorCode"); }
  void showError(const std::string& code) override { flyErrorText(code); }
};

/// What training, of either kind, and the cure are paid for: one at a time, whoever is chosen.
inline constexpr const char* soldierTraining = "soldier training";
inline constexpr const char* soldierCure = "soldier cure";

/// Begins to train soldiers. Posts "glory.train.success".
class TrainSoldierCmd : public NewArmyCmd {
 public:
  /// Gold may stand in for missing resources.
  TrainSoldierCmd(std::string armyId, std::int64_t count, bool useGold);
  std::string paidFor() const override { return soldierTraining; }

 private:
  void succeeded(const Value& params) override;
  /// The game keeps some codes from the player.
  void showError(const std::string& code) override;

  std::string armyId;
  std::int64_t count;
};

/// Trains soldiers at once, for gold. Posts "glory.train.success.immediate".
class TrainSoldierImmediatelyCmd : public NewArmyCmd {
 public:
  TrainSoldierImmediatelyCmd(std::string armyId, std::int64_t count);
  std::string paidFor() const override { return soldierTraining; }

 private:
  void succeeded(const Value& params) override;

  std::string armyId;
  std::int64_t count;
};

/// What the player pays a cure with besides resources.
enum CureType {
  CURE_WITH_NONE = 0,
  CURE_WITH_TIME_GOLD = 1,  ///< it ends at once
  CURE_WITH_RES_GOLD = 2,   ///< for the resources that are missing
};

/// Begins a cure. Posts "vazad6.close.cure" once the soldiers are counted as in it.
class Vazad6CureWeaknessCmd : public NewArmyCmd {
 public:
  /// The soldiers as "107408;20|107409;5".
  Vazad6CureWeaknessCmd(std::string armies, CureType type);
  std::string paidFor() const override { return soldierCure; }

 private:
  void succeeded(const Value& params) override;

  std::string armies;
};

/// Fetches the soldiers of a cure that has ended.
class Vazad6CureCompleteCmd : public NewArmyCmd {
 public:
  explicit Vazad6CureCompleteCmd(const std::string& buildingUuid);

 private:
  void succeeded(const Value& params) override;
};

/// Lets a building with all its stars grow on. Posts "glory.unlock.upgrade" with its uuid.
class Vazad6UnlockUpgradeCmd : public NewArmyCmd {
 public:
  enum Means { ByConditions = 0, ByPaying = 1 };
  Vazad6UnlockUpgradeCmd(std::string buildingUuid, Means means);
  std::string paidFor() const override { return buildingUuid; }

 private:
  void succeeded(const Value& params) override;

  std::string buildingUuid;
};

/// Asks how far the player is with a condition. Posts "glory.show.unlock.info" with {"count", "uuid"}.
class Vazad6UnlockInfoCmd : public NewArmyCmd {
 public:
  Vazad6UnlockInfoCmd(std::string buildingUuid, std::int64_t unlockType);

 private:
  void succeeded(const Value& params) override;

  std::string buildingUuid;
};

/// Unlocks a building that isn't there yet. Posts "glory.unlock.upgrade" with its item.
class Vazad6UnlockNewBuildingCmd : public NewArmyCmd {
 public:
  Vazad6UnlockNewBuildingCmd(std::string itemId, const std::string& positionId);

 private:
  void succeeded(const Value& params) override;

  std::string itemId;
};

}  // namespace kingdom
