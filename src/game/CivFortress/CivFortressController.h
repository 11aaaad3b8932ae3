#pragma once

#include <functional>
#include <optional>

#include "CommonLib/Singleton.h"
#include "engine/Node.h"
#include "game/CivFortress/fortressRecords.h"

namespace kingdom {

/// What the server sets for fortresses when the player logs in.
struct CivFortressConfig {
  std::string m_productId;               ///< the item that they bring forth: crystals
  std::int64_t m_productOffTime = 0;     ///< minutes from one output to the next
  std::int64_t m_productRewardTime = 0;  ///< seconds from one collection to the next
};

/// The player's fortress on the world map. It brings forth crystals, its owner collects them, and others plunder it.
/// The server counts all of that.
class CivFortressController : public Singleton<CivFortressController> {
 public:
  /// The server has told of the player's own fortress.
  static constexpr const char* infoNews = "getCivFortressInfoNotifyKey";
  /// Building it takes another time now, which comes with it in seconds.
  static constexpr const char* speedUpNews = "CivFortressSpeedupBack";
  static bool isOpen();

  void initConfigData(const Value& data);
  const CivFortressConfig& getConfig() const { return config; }
  /// The player has all data: those of the former one go.
  void initDataEnd();

  /// The player's own. Nothing before the server has told of it.
  const std::optional<CivFortress>& getCivFortressInfo() const { return m_data; }
  CivFortress::Status getCivFortressStatus() const { return m_data ? m_data->status : CivFortress::None; }
  /// Null for a level that is not configured.
  const CivFortressLevel* findLevel(std::int64_t level);

  void getCivFortressInfoCmd(std::function<void()> ended = {});
  /// Asks for anybody's. Its owner's own takes the place of what was known.
  void getOtherCivFortressInfo(const std::string& uid, std::function<void(const CivFortress& fortress)> callback);

  // Placing it
  bool checkPlaceEnoughRes();
  /// Lets the player choose a place, if he can pay for the fortress.
  void placeCivFortress();
  static void choosePlace();
  void placeOrViewCivFortrss();

  // What its owner does with it
  void settleCivFortress(std::function<void(std::int64_t gained)> callback);
  /// Also while it is built.
  void removeCivFortress();
  void speedUpCivFortress(bool isGold, std::int64_t itemCount = 0, const std::string& itemUuid = {});

 private:
  void startPlaceCmd(std::int64_t tile);
  /// Takes the player there.
  void viewCivFortress() const;
  void takeOwn(const Value& record);
  void takeSpeedUp(const Value& reply);

  CivFortressConfig config;
  std::optional<CivFortress> m_data;
  bool isOnTheWay = false;  ///< the player goes there as soon as it is known where
  std::optional<std::map<std::int64_t, CivFortressLevel>> m_xmlData;
};

/// What a fortress looks like, a little beside its place. It moves once the game has its figure.
Ref<Node> getCivFortressFigure();

}  // namespace kingdom
