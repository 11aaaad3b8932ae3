#pragma once

#include <map>

#include "CommonLib/Singleton.h"
#include "game/fortress/expeditionHistory.h"
#include "game/fortress/expeditionStages.h"

namespace kingdom {

/// What the server sets for the expedition when the player logs in.
struct FortressConfig {
  std::int64_t openLevel = 0;           ///< of the city from which a player may take part
  std::int64_t m_maxAllot = 999999999;  ///< how many resources may be allotted
  std::int64_t m_healEff = 0;
  double throneRate = 0;  ///< of a kingdom's points that it loses while others hold its throne
};

/// The expedition, in which two kingdoms compete through nine stages. In the last one they fight for their thrones.
///
/// Its points and everything else are told by the server, with the activity and when a screen asks for them.
class FortressController : public Singleton<FortressController> {
 public:
  static constexpr const char* activityId = "57155";
  // News: the state has been told, a reward was taken from the player's own milestones or from those of the alliance,
  // and the past stages are there.
  static constexpr const char* pointNews = "msg_fortress_point_data_back";
  static constexpr const char* myRewardNews = "msg_fortress_my_rwd_back";
  static constexpr const char* allianceRewardNews = "msg_fortress_all_rwd_back";
  static constexpr const char* historyNews = "msg_endGetHistoryData";

  // The stages up to this one prepare it.
  static constexpr std::int64_t matchingStage = 1;
  static constexpr std::int64_t matchedStage = 2;
  static constexpr std::int64_t throneStage = 8;

  std::int64_t getCurStage() const { return curStage; }
  bool hasBegun() const { return curStage > matchedStage; }
  /// Null for a stage that is not configured.
  const FortressStageData* getCurStageData();
  static std::string getFortressStageName(std::int64_t stage);
  /// In seconds of the world's time; 0 while there is no expedition.
  static std::int64_t getStageEnd();

  // The player
  std::int64_t getMyPoint() const { return myPoint; }
  std::int64_t getMyAlliancePoint() const { return myAllPoint; }
  std::int64_t pointsOf(PointMilestone::Type type) const {
    return type == PointMilestone::Alliance ? myAllPoint : myPoint;
  }
  /// 0 for none.
  std::int64_t getMyCurRank() const { return myCurRank; }
  /// How often the player has moved to another place in the battle.
  std::int64_t getKingThroneQianChengCnt() const { return extCnt; }
  bool canJoinWKActivity() const;

  // Rewards
  std::vector<PointMilestone> getPointArrayByType(PointMilestone::Type type) const;
  bool isHasGetReward(const std::string& id) const;
  bool isHasRewardNotGet() const;
  /// Of a place in the ranking of a stage; "" for none.
  static std::string getRwdIdByRankAndStage(std::int64_t rank, std::int64_t stage);

  // The kingdoms
  /// Those that are matched, the player's own first.
  const std::vector<ExpeditionKingdom>& getCountryData() const { return countryData; }
  bool isSelfThroneOccupied() const { return isMyThroneOccupy; }
  bool isOpponentThroneOccupied() const { return isOccupyOtherThrone; }
  /// Whether the player fights on another server right now.
  static bool isInThroneWar();
  /// Of the player's kingdom, also meanwhile.
  static std::int64_t getMyOwnServerId();
  /// Of the opponent; 0 for none.
  std::int64_t getTargetServerId() const;
  /// Whether the player may go there now.
  bool checkServerCanJoin(std::int64_t server) const;

  const std::vector<ExpeditionResult>& getHistoryData() const { return historyData; }
  const FortressConfig& getConfig() const { return config; }
  void parseConfig(const Value& loginData);

  // Requests
  static void startGetPointData();
  static void startGetReward(const PointMilestone& milestone);
  static void startGetHistoryData();

  // What the server tells
  void endGetPointData(const Value& params);
  void endGetMyRwd(const Value& params) { takeReward(params, myRewardNews); }
  void endGetAllRwd(const Value& params) { takeReward(params, allianceRewardNews); }
  void endGetHistoryData(const Value& params);

 private:
  void takeReward(const Value& params, const char* news);

  std::int64_t curStage = 0;
  std::int64_t myPoint = 0;
  std::int64_t myAllPoint = 0;
  std::int64_t myCurRank = 0;
  std::int64_t extCnt = 0;
  std::vector<ExpeditionKingdom> countryData;
  std::vector<std::string> rewardedList;  ///< ids of the milestones whose rewards have been taken
  bool isMyThroneOccupy = false;
  bool isOccupyOtherThrone = false;
  std::vector<ExpeditionResult> historyData;
  std::map<std::int64_t, FortressStageData> stageDatas;
  FortressConfig config;
};

}  // namespace kingdom
