/*
 * Searches alliances page by page for scripts and C++ callers, and works out which language id
 * goes with a search of type 0. That id comes from matching the name of the client's text file
 * against the configured language rows.
 */
#include "game/command/GetAllianceListCommand.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"

namespace kingdom {

namespace {

const HostFunction search{"GetAllianceListCommand.send", [](const Arguments& given) {
                            make<GetAllianceListCommand>(given[0].text(), static_cast<int>(given[1].integer()),
                                                         static_cast<int>(given[2].integer()), given[3])
                                ->send();
                          }};

}  // namespace

GetAllianceListCommand::GetAllianceListCommand(const std::string& key, int page, int type,
                                               std::function<void(const Value&)> found)
    : LuaCommandBase("al.search"), hasKey(!key.empty()), found(std::move(found)) {
  putParam("key", key);
  putParam("page", page);
  putParam("type", type);
  if (type != 0) return;
  const std::string texts = host("LocalController").call("shared").call("getLanguageFileName").text();
  putParam("language", allianceLanguage(texts, CCCommonUtilsForLua::getGroupByKey("language")));
}

void GetAllianceListCommand::succeeded(const Value& params) {
  // Only a search by key drops the list held so far, and does so before `found` can add to it.
  if (hasKey) host("AllianceManager").call("getInstance").call("clearData", "allianceList");
  if (found) found(params);
}

std::string allianceLanguage(std::string fileName, const Value& rows) {
  constexpr std::size_t firstRow = 9500;
  constexpr const char* anyLanguage = "115601";
  for (const char* spelling : {"zh_CN", "zh-Hans", "zh_TW", "zh-Hant"}) {
    if (fileName.find(spelling) != std::string::npos) fileName = "zh";
  }
  for (std::size_t i = 0; i < rows.size(); ++i) {
    // The rows are looked up by id, counting up from the first: three rows must be 9500, 9501 and
    // 9502.
    const Value row = rows[std::to_string(firstRow + i)];
    const std::string code = row["lang_ma"].text();
    // The code need only occur within the name, so "pt" fits "pt_BR", and the first fitting row
    // wins. An empty code has to be skipped, since find() would report it in every name.
    if (row["mark"].text().empty() || code.empty() || fileName.find(code) == std::string::npos) continue;
    return row["lang_id"].text();
  }
  return anyLanguage;
}

}  // namespace kingdom
