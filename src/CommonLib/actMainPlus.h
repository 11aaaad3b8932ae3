#pragma once

#include <string>

#include "value/Value.h"

namespace kingdom {

/// The kingdom hall as the downloaded modules' host needs it. The feature derives from this and sets `kingRights`;
/// until then the hall counts as a module that has not arrived.
class KingRightsDoor {
 public:
  virtual ~KingRightsDoor() = default;
  /// Whose hall is looked at.
  virtual void viewServer(const std::string& serverId) = 0;
  virtual bool hasState() const = 0;
  virtual void clearState() = 0;
  virtual bool hasSkills() const = 0;
  virtual void initKingRights() = 0;
  virtual void backKingRightsCMD(const std::string& command, const Value& params) = 0;
  /// A kingdom skill was refused: the next one may be sent.
  virtual void clearSkillRequest() = 0;
  virtual bool kingRightsBeforeSendUseSkillCMDCheck(const std::string& skillId) = 0;
  virtual void kingRightsSendUseSkillCMD(const std::string& skillId, int index, const std::string& value) = 0;
  /// The row of a skill in the skill table, or nothing.
  virtual Value skill(const std::string& skillId) const = 0;
  /// Lists of entries such as "1503008_1", by group.
  virtual Value kingRightsUI() const = 0;
  virtual bool checkKingrightsPrivilige(const Value& skill) = 0;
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
