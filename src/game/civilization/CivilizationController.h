#pragma once

#include <optional>

#include "CommonLib/Singleton.h"
#include "game/civilization/CivilizationTables.h"

namespace kingdom {

/// What the server sets for civilizations when the player logs in.
struct CivilizationConfig {
  double m_changePercent = 0;                            ///< of the prestige that a change of the civilization costs
  std::string m_changeNeedItemId;                        ///< "" while no price of a change is known
  std::int64_t m_changeNeedItemNum = 0;                  ///< how many of that item a change takes
  std::optional<std::int64_t> m_prestigeDonateTipsTime;  ///< for the game's own reminder to donate
  double m_civilizationScoreLimit = 0;                   ///< that can be earned on a day, before the player's effects
};

/// The player's civilization, the prestige in it and what that brings. The game's record of the player holds what is
/// the player's own, so another player has it all anew.
class CivilizationController : public CivilizationTables, public Singleton<CivilizationController> {
 public:
  /// The server has told how the player stands, asked or unasked, with the report. The game and its modules know it by
  /// either name.
  static constexpr const char* infoNews = "Civilization_Info_Refresh";
  static constexpr const char* donateInfoNews = "Civilization_Donate_Info_Refresh";
  /// The player has reached a new level, which comes with it.
  static constexpr const char* levelNews = "Civilization_group_level_up";

  void initConfigData(const Value& data);
  const CivilizationConfig& getConfig() const { return config; }
  static bool getFunOpen();

  /// 0 until the player has chosen one.
  static std::int64_t getCivilizationType();
  static void setCivilizationType(std::int64_t type);
  /// The player belongs to it from now on, with the prestige that he has there.
  void join(std::int64_t type);

  // Prestige
  static std::int64_t getCivilizationPrestige();
  static void setCivilizationPrestige(std::int64_t prestige);
  /// 0 without a civilization.
  std::int64_t getCurCivilizationPrestigeLevel();
  /// In any civilization, or the highest in all of them with a type of 0.
  std::int64_t getCivPresigeLevelByType(std::int64_t type);
  /// What actions have brought in this period, by civilization.
  const std::map<std::int64_t, std::int64_t>& getCivilizationBehaviorLimit() const { return allBehaviorPrestigeLimit; }
  /// What the player's level adds to an effect.
  double getEffectValueByNum(std::int64_t num);

  // The score, which the civilization's shop takes
  static std::int64_t getCivilizationScore();
  static void setCivilizationScore(std::int64_t score);
  std::int64_t getCivilizationValueLimit() const { return m_civilizationValueLimit; }  ///< earned today
  void setCivilizationValueLimit(std::int64_t earned) { m_civilizationValueLimit = earned; }

  // The prestige building in the city
  std::string getBuildingCCBName();
  /// Where the bubble above it stands.
  int getPrestigeBuildingHeight();

  // Donations
  /// Prestige that they have brought in this period, and how much they may bring.
  static std::int64_t getNowDonate();
  static void setNowDonate(std::int64_t points);
  double getDonateLimit();
  /// Whether the player has something to donate and may do so.
  bool checkCanDonateItem();

  // What the server reports
  /// Asks for the prestige in all civilizations.
  static void getPrestigeDonateInfo();
  /// Takes a report over. Unless it answers a question, the player is told what has changed.
  void setAllCivPrestige(const Value& report, bool beInit = false);

 private:
  int getPrestigeBuildingLevel();
  /// Tells once of each new level, also when the game has been started anew.
  void announceLevel(std::int64_t level);
  void showChanges(const std::map<std::int64_t, std::int64_t>& changes);

  struct Standing {
    std::int64_t type = 0;
    std::int64_t level = 0;
    bool operator==(const Standing&) const = default;
  };
  CivilizationConfig config;
  std::map<std::int64_t, std::int64_t> allCivPrestige;  ///< points by civilization
  std::map<std::int64_t, std::int64_t> allBehaviorPrestigeLimit;
  std::int64_t m_civilizationValueLimit = 0;
  std::map<std::int64_t, double> m_civBuffList;  ///< by effect, of the standing that they were added up for
  std::optional<Standing> buffStanding;
};

}  // namespace kingdom
