#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The sample data's "bosses" by type: {"m_BossState", "m_BossIndex"}.
const HostOperations worldBossController{
    "WorldBossController",
    {
        {"getBossInfoByType",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value& boss = host.data["bosses"][call[0].text()];
           if (!boss) return {};
           return make<HostRecord>("WorldBossBaseInfo", Value{{"m_bossInfo", make<HostRecord>("WorldBossInfo", boss)}});
         }},
    }};

}  // namespace

}  // namespace kingdom
