#pragma once

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Posted with the answer when the player has been taken to a tile, which has cost a search.
inline constexpr const char* tileFoundNews = "showFindResoultTip";

/// Lets the server name a tile of a kind and level, and takes the player there.
class QZFindResTileCmd : public LuaCommandBase {
 public:
  QZFindResTileCmd(int type, std::int64_t level) : LuaCommandBase("res.tile.find") {
    putParam("type", type);
    putParam("level", level);
  }

 private:
  void succeeded(const Value& params) override;
  void showError(const std::string& code) override { flyErrorHint(code); }
};

}  // namespace kingdom
