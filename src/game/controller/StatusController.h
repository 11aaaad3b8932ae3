#pragma once

#include "CommonLib/Singleton.h"
#include "value/Value.h"

namespace kingdom {

/// How the status of a city is shown. The game shows none of its own, so no status has anything to tell; without an id
/// the answers are empty ones of their type, and a show type of 0 means "not shown".
class StatusController : public Singleton<StatusController> {
 public:
  Value getStatusIcon(const Value& statusId = {}) const { return statusId ? Value() : Value(""); }
  Value getStatusShowPos(const Value& statusId = {}) const { return none(statusId); }
  Value getStatusShowType(const Value& statusId = {}) const { return none(statusId); }
  Value getStatusType(const Value& statusId = {}) const { return none(statusId); }
  Value getStatusEndTime(const Value& = {}) const { return {}; }

 private:
  static Value none(const Value& statusId) { return statusId ? Value() : Value(0); }
};

}  // namespace kingdom
