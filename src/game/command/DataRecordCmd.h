#pragma once

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Reports a statistic to the server. Its answer, good or bad, is of no interest.
class DataRecordCmd : public LuaCommandBase {
 public:
  DataRecordCmd(int type, const Value& param, const Value& values) : LuaCommandBase("stat.log") {
    putParam("type", type);
    if (!param.empty()) putParam("param", param);
    if (!values.empty()) putParam("data", values);
  }

 private:
  void showError(const std::string&) override {}
};

}  // namespace kingdom
