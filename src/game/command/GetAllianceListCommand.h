#pragma once

#include <functional>
#include <string>

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Asks for one page of the alliances that match a key. Searches of type 0 look among those of the player's language.
class GetAllianceListCommand : public LuaCommandBase {
 public:
  GetAllianceListCommand(const std::string& key, int page, int type, std::function<void(const Value& answer)> found);
  /// The answer doesn't tell what was searched for.
  bool isSentInTurn() const override { return true; }

 private:
  void succeeded(const Value& params) override;

  const bool hasKey;
  const std::function<void(const Value&)> found;
};

/// How the server calls a language: by the rows of the configured languages, for the name of the client's texts such as
/// "pt_BR". Chinese is one language in all its spellings.
std::string allianceLanguage(std::string fileName, const Value& rows);

}  // namespace kingdom
