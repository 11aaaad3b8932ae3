// What rankings ask of the game: the store that keeps the last ones, and objects that many features share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// What the server lists is what the record tells.
Value fill(ReferenceHost&, const HostCall& call) {
  for (const auto& [name, value] : call[0].entries()) call.self->setProperty(name, value);
  return {};
}

HostOperation newRecord(const char* kind) {
  return [kind](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>(kind); };
}

HostOperation empty(const char* list) {
  return [list](ReferenceHost&, const HostCall& call) -> Value {
    call.self->setProperty(list, Value::list());
    return {};
  };
}

const HostOperations ranked{"PlayerRankInfo", {{"create", newRecord("PlayerRankInfo")}, {"update", fill}}};
const HostOperations rankedAlliance{"AllianceRankInfo", {{"create", newRecord("AllianceRankInfo")}, {"update", fill}}};
const HostOperations store{"RankListInfo",
                           {
                               {"clearAllianceRankList", empty("allianceRankList")},
                               {"clearGlobalRankList", empty("globalRankList")},
                               {"clearPlayerRankList", empty("playerRankList")},
                           }};

const HostOperations menu{"PopupBaseView", {{"setFlowerBtn", heard}}};

/// The prices of the exchange: the sample data's "honourPrices" by the ids of its entries.
const HostOperations shop{"ToolController",
                          {{"getSellItemInfoBySellId", [](ReferenceHost& host, const HostCall& call) {
                              const Value price = host.data["honourPrices"][call[0].text()];
                              return price ? Value(make<HostRecord>("SellItem", Value{{"m_value1", price}})) : Value();
                            }}}};
const HostOperations equipment{"EquipmentController", {{"addEquip", heard}}};

const HostOperations achievements{"AchievementController", {{"doOpenGooglePlay", heard}}};

}  // namespace

}  // namespace kingdom
