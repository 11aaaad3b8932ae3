/*
 * Gives the layer one controller record over "allianceTasks", whose daily tasks are turned into
 * "AllianceTask" records on the way.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The sample data's "allianceTasks" with the player's own under "DailySendMap": {"t1": {"m_vanishTime": 3600000}}.
Value controller(ReferenceHost& host, const HostCall&) {
  // Makes sure there is a stored dictionary for the converted tasks to be written into.
  if (!host.data.has("allianceTasks")) host.data.set("allianceTasks", Value::dictionary());
  Value known = host.data["allianceTasks"];
  Value tasks = Value::dictionary();
  // On the first call "t1" is a dictionary and gets wrapped; on the next it is already an object
  // and is kept, so the layer's handle to it stays good.
  for (const auto& [id, task] : known["DailySendMap"].entries())
    tasks.set(id, task.isObject() ? task : Value(make<HostRecord>("AllianceTask", task)));
  // Swapped in after the walk, so the map is not changed while it is being read.
  known.set("DailySendMap", tasks);
  return make<HostRecord>("AllianceDailyController", known);
}

const HostOperations allianceDailyController{"AllianceDailyController",
                                             {
                                                 {"getInstance", controller},
                                                 {"getRefreshNeedGold", property("refreshPrice")},
                                                 {"startGetDailyQuests", heard},
                                                 {"startGetSendQuests", heard},
                                             }};

}  // namespace

}  // namespace kingdom
