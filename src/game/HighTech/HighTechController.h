#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "game/HighTech/HighTechData.h"

namespace kingdom {

/// The research of the sage tower: its sciences stand in books, which open as the player learns. The game's tables are
/// read when somebody first asks.
class HighTechController : public Singleton<HighTechController> {
 public:
  // Posted with the id of the science
  static constexpr const char* beganNews = "msg_hightech_researchBegan";
  static constexpr const char* finishedNews = "msg_hightech_finishSearch";
  static constexpr const char* cancelledNews = "msg_hightech_cancelSearch";
  static constexpr const char* shortenedNews = "msg_hightech_endCDSearch";
  static constexpr const char* immediateNews = "msg_hightech_immediate";

  struct Book {
    std::string id;
    std::string name;  ///< the id of a text
    std::string icon;
  };

  void initServerData(const Value& login);

  // What there is to learn

  /// By their ids.
  const std::map<std::string, HighTechData>& getHighTechInfo();
  /// Null when there is none of that id.
  const HighTechData* getScienceDataById(const std::string& id);
  /// Those with something that the player may learn.
  std::vector<Book> getValidBooks();
  std::vector<std::string> getValidChaperIdsByBookId(const std::string& bookId);
  /// The first page that still has to open; "" for none.
  std::string getInvalidPageChapterIdByBookId(const std::string& bookId);
  /// All that can be seen on a page, also while the player may not learn them.
  std::vector<const HighTechData*> getValidSciencesByChapterBookId(const std::string& bookId,
                                                                   const std::string& chapterId);
  /// How much of a book is learnt, from 0 to 1.
  double getBookPro(const std::string& bookId);

  /// Whether something has to be learnt first, or the science isn't for the player at all.
  bool isLocked(const HighTechData& science);
  bool isHaveScienceByScienceIdLevel(const std::string& id, std::int64_t level);
  bool hasBuildings(const HighTechLevel& next) const;
  bool hasSciences(const HighTechLevel& next);

  // Research

  enum class Way {
    Wait,         ///< with everything that it takes
    Gold,         ///< for the resources that are missing
    Immediately,  ///< for these and the time
  };
  /// Whether the player may research the next level, once he has the resources.
  bool canResearch(const HighTechData& science);
  /// False when the player may not, and nothing is sent. The server says what happens next.
  bool startResearch(const std::string& id, Way way);

  struct Running {
    std::int64_t queue = 0;
    std::string scienceId;
    std::int64_t end = 0;    ///< by the world's clock
    std::int64_t whole = 0;  ///< seconds
  };
  std::optional<Running> getCurResearching() const;

  // The game's research queue has ended, by itself, by the player's will, or sooner
  void endFinishSearch(const std::string& id);
  void endCancelSearch(const Value& dict);
  void endCDSearch(const Value& dict);

  // What the player has seen to be open, on this device

  /// Those that have opened since; in a book, if one is named.
  std::vector<std::string> getUnlockHighTechIds(const std::string& bookId = {});
  /// The player has seen all that is open now, or these.
  void updateUnlockHighTechIds();
  static void markAsSeen(const std::vector<std::string>& ids);

 private:
  struct Known {
    std::map<std::string, HighTechData> sciences;
    std::map<std::string, Book> books;
    std::map<std::string, std::int64_t> granted;  ///< the levels whose effects the player has
  };

  Known& known();
  static Known readTables();
  void takeScience(const Value& science);
  void takeResearch(const Value& reply);
  void takeImmediate(const Value& reply);
  void grantEffects(const HighTechData& science);

  std::optional<Known> tables;
  Value login;  ///< until the tables are read
  std::int64_t loginTime = 0;
};

}  // namespace kingdom
