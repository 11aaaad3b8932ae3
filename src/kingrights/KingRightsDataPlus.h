#pragma once

#include <array>

#include "CommonLib/Singleton.h"
#include "kingrights/KingRightData.h"

namespace kingdom {

/// Posted when the hall stands otherwise, with the id of the skill when one was used: lists of its skills show it anew.
inline constexpr const char* hallNews = "kingrights.data.update";

/// Where a skill stands in the hall: by tab from 1 to 3, list of the tab (the third has only one), and place in it from
/// 1.
struct HallPlace {
  int tab = 1;
  int subtab = 1;
  int idx = 1;
};

/// The skills of the kingdom's hall, and how they stand in the player's kingdom and in those that he looks at.
class KingRights : public Singleton<KingRights> {
 public:
  using Entries = std::vector<std::string>;
  struct Restriction {
    Entries skills;  ///< while one of them is in effect
    std::string message;
  };

  // What the game has configured

  /// Reads it once, when the game knows it, and asks the server how the hall stands.
  void initKingRights();
  bool hasSkills() const { return skills.has_value(); }
  /// Null for one that the game doesn't know.
  const KingSkill* skill(const std::string& id) const;
  const Entries& entries(int tab, int subtab) const;
  /// Notes in the skill whether this entry lets it be used.
  HallEntry getKingRightsSkillAndState(const std::string& entry);
  /// What keeps a skill from being used, for itself or for its category; null when nothing does.
  const Restriction* restriction(const KingSkill& skill) const;
  /// The rules of the hall, which the server sends: "k1" and so on.
  static Value rules();

  // The kingdom that is looked at

  /// By the number of its server; 0 is the player's own.
  void viewKingdom(std::int64_t server) { viewed = server; }
  /// 0 for the player's own.
  std::int64_t getKingRightsInCurrentServerId() const;
  /// In other kingdoms only a king may act.
  bool getKingRightsCanOpIncrossServer() const;
  /// Null until the server has told.
  KingRightData* data();
  void clearData() { halls.erase(getKingRightsInCurrentServerId()); }
  /// `hallNews` tells of the answer, like that to the next, however late it comes.
  void getKingRightsDataFromServer(std::function<void()> ended = {});
  void getKingRightsHisFromServer();
  /// Books what a use of a skill has brought to that kingdom and the player.
  void updateKingRightsFromServer(std::int64_t kingdom, const Value& reply);

  /// The players of that kingdom who have given silver, the most generous first, as the server told last: records with
  /// "uid", "name" and "contributeSum".
  Value& contributors() { return givers[getKingRightsInCurrentServerId()]; }

  /// The player has knocked at the hall of his kingdom, which opens when the server has told of it.
  bool isWaitedFor = false;

  /// Where the player has last looked for somebody, as typed.
  std::array<std::string, 2> lastPoint;

 private:
  friend class Singleton<KingRights>;

  /// False when the game doesn't know all of it yet.
  bool initKingRightUIMap();
  void initKingRightsMap();
  void restrict(std::int64_t restricted, const std::string& by, const std::string& message);

  Entries lists[5]{
      {"1001_1", "1002_1", "1003_1"}, {"1011_1"}, {"2001_1", "2002_1", "2003_1", "2004_1"}, {"3001_1"}, {"4001_1"}};
  std::optional<std::map<std::string, KingSkill>> skills;
  std::map<std::int64_t, Restriction> restrictions;  ///< by the skill or category that they are for
  std::int64_t viewed = 0;
  std::map<std::int64_t, KingRightData> halls;  ///< by kingdom, 0 for the own, like the next
  std::map<std::int64_t, Value> givers;
};

}  // namespace kingdom
