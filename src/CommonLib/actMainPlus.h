#pragma once

#include <string>

#include "value/Value.h"

namespace kingdom {

/// The kingdom's hall as the host of downloaded modules needs it. The feature derives from this and sets `kingRights`;
/// until then the hall counts as a module that has not arrived.
class KingRightsDoor {
 public:
  virtual ~KingRightsDoor() = default;
  /// The log-in data are there, or the player comes home.
  virtual void initRefConfig() = 0;
  /// False when the hall of the player's own kingdom can't be opened yet.
  virtual bool open() = 0;
  /// The hall of any kingdom.
  virtual void open(const std::string& path, std::int64_t server) = 0;
  virtual void backKingRightsCMD(const std::string& command, const Value& params, bool isRefusal) = 0;
  virtual void useKingRightsSkill(const std::string& skillId, const std::string& value) = 0;
  /// Whether the player can use the kingdom's skills of that kind now.
  virtual bool checkKingRightsSkill(std::int64_t kind) = 0;
};
extern KingRightsDoor* kingRights;

/// Whether a downloaded module can be used; one that is found as a file is loaded.
bool isLibExist(const std::string& path, const std::string& module);
/// Whether a download of that event still waits to be unpacked.
bool isArchivePending(const std::string& id);
Value showActPopup(const std::string& path, const std::string& id);
void showActPopupWithConfig(const std::string& path, const std::string& id, const Value& config);
Value showAvatarGround(const std::string& name);
Value createLoadingUi(const Value& parent, const std::string& id);

/// Adds a sheet to the list that the game loads ahead of time, or takes it off.
void setResToCache(const std::string& sheet, bool add);

}  // namespace kingdom
