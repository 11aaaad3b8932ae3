#pragma once

#include <optional>

#include "CommonLib/Singleton.h"
#include "game/hero/Hero.h"
#include "game/hero/HeroOffices.h"

namespace kingdom {

/// An active skill that a hero of the player has learnt. Times are in seconds of the server's time; 0 for none.
struct LearntHeroSkill {
  std::string heroId;
  std::int64_t state = 0;  ///< 1 while it is in use
  double activeUntil = 0;
  double coolUntil = 0;
  bool isLearnt = true;  ///< false while the hero has talents that don't teach it; it rests all the same
};

/// Another player's hero in the player's prison.
struct Prisoner {
  std::string ownerUid;
  std::string ownerName;
  std::string ownerAlliance;
  std::string heroId;
  double capturedAt = 0;
  double executedAt = 0;
  std::map<HeroInsult, double> insultedUntil;  ///< from when on it can be done again

  std::string key() const { return ownerUid + heroId; }
};

/// A skill for which the player still has to choose a tile of the world.
struct WaitingHeroSkill {
  std::string heroId;
  std::string skillId;
  int tileMode = 0;  ///< what the game lets the player choose
};

/// The heroes of the game with what the player has of them, and the heroes in the player's prison.
///
/// Screens read it and never write it: what the player does goes to the server (heroOperations.h), whose reply changes
/// it and is told by one of heroNews.h.
class HeroManager : public Singleton<HeroManager, Lasts::UntilEnd> {
 public:
  /// Null for an id that is not in the game's table, and for all before the log-in.
  HeroRef hero(const std::string& id) const;
  /// All of the game, owned or not, by their ids.
  std::vector<HeroRef> heroes() const;
  bool hasHeroIn(HeroState state) const;

  /// By skill id. Null for one that no hero of the player has learnt.
  const LearntHeroSkill* activeSkill(const std::string& skillId) const;

  /// By `key()`.
  const std::map<std::string, Prisoner>& prisoners() const { return account.prisoners; }
  /// Null when it is not there, or no longer.
  const Prisoner* prisoner(const std::string& key) const;
  /// For how many there is room.
  static std::size_t prisonCapacity();

  HeroOffices offices;
  std::optional<WaitingHeroSkill> waitingSkill;

  /// Whether the fragments of a sale can be bought so many times only.
  bool isSaleLimited(const std::string& saleId) const { return limits[saleId].text() == "1"; }

  /// Refinings that are left today and cost nothing.
  std::int64_t freeRefines();
  void setFreeRefines(std::int64_t left);
  /// The three grades of a refined value, in percent of its maximum: "30|60|90".
  const std::string& refineGrades() const { return grades; }

  // What the server tells

  /// Makes the heroes from the game's table, once for each log-in.
  void build();
  void readConfiguration(const Value& login);
  /// Heroes and bought fragments, as far as they are in there.
  void read(const Value& reply);
  void readHeroes(const Value& list);
  void readBoughtFragments(const Value& list);
  /// A hero unlearns all its active skills.
  void forgetSkills(const std::string& heroId);
  /// A hero has other talents from now on, and the active skills that they teach. Those that rest go on doing so.
  void changeTalents(const std::string& heroId, std::map<std::string, int> talents, std::int64_t pointsLeft);
  /// What refining has changed, and what the player has left.
  void readRefining(const std::string& heroId, const Value& reply);
  void replacePrisoners(const Value& reply);
  void mergePrisoners(const Value& reply);
  void removePrisoner(const std::string& key) { account.prisoners.erase(key); }
  /// For what only one reply tells of a hero; null as above.
  Ref<Hero> change(const std::string& id) const;

  /// The player leaves. What the server has configured stays.
  void forgetPlayer();

 private:
  void readSkills(const std::string& heroId, const Value& list);

  struct Account {
    std::map<std::int64_t, Ref<Hero>> heroes;
    std::map<std::string, LearntHeroSkill> skills;
    std::map<std::string, Prisoner> prisoners;
    std::int64_t refined = 0;     ///< today, for nothing
    std::int64_t refinedDay = 0;  ///< a time of that day
  } account;
  std::map<std::int64_t, Ref<Hero>> former;  ///< held by screens that stay open while the player logs in again

  Value limits;
  std::int64_t mostFreeRefines = 0;
  std::string grades;
};

}  // namespace kingdom
