/*
 * Stands in for the view of the world map: it hands out the map's layers, moves the map to a tile,
 * and keeps the sample data in step when a march is cancelled. The layers and the map come from
 * the helpers of worldMap.h, which are given the player's own point or the point to go to. The
 * view itself is a bare record that is handed out in one scene only. Cancelling writes to the same
 * "worldMarches" that WorldController reads, so both have to agree on its fields.
 */
#include "engine/Label.h"
#include "host/objects/answers.h"
#include "host/objects/worldMap.h"

namespace kingdom {

namespace {

// The operation keeps the pointer and not the text, so the name must be a string that lasts, like
// the literals in the table.
HostOperation layer(const char* name) {
  return [name](ReferenceHost& host, const HostCall&) -> Value {
    return worldLayer(host.data["world"]["selfPoint"], name);
  };
}

// No batch is built: the label goes straight into the parent that was passed second, and without a
// node there the answer is empty.
const HostOperations labelBatch{"CCLabelBatch", {{"create", [](ReferenceHost&, const HostCall& call) -> Value {
                                                    const auto parent = call[1].object<Node>();
                                                    return parent ? Value(parent->add(make<Label>(call[0].text())))
                                                                  : Value();
                                                  }}}};

/// The world map exists only while it is on the stage.
const HostOperations worldMapView{"WorldMapView",
                                  {
                                      {"afterMarchCancel",
                                       [](ReferenceHost& host, const HostCall& call) -> Value {
                                         // The marches that stay are gathered in a new list, so
                                         // nothing is removed from the one being walked. An id
                                         // that matches no march leaves the same marches as
                                         // before.
                                         Value left = Value::list();
                                         for (const auto& march : host.data["worldMarches"].items()) {
                                           if (march["uuid"] != call[0]["marchId"]) left.add(march);
                                         }
                                         host.data.set("worldMarches", left);
                                         // Cancelling costs one of the item that was used: a count
                                         // of 3 becomes 2. Where the id names no item, nothing is
                                         // paid.
                                         if (const Value item = host.data["items"][call[0]["itemId"].text()])
                                           Value(item).set("count", item["count"].integer() - 1);
                                         return {};
                                       }},
                                      {"afterMarchDeploy", heard},
                                      {"addBatchItem", heard},
                                      {"getBatchNode", layer("batch")},
                                      {"getCityBatchNode", layer("cities")},
                                      {"getLabelNode", layer("digits")},
                                      {"getOverLapNode", layer("overlap")},
                                      {"getUnBatchLabelNode", layer("labels")},
                                      {"gotoTilePoint",
                                       [](ReferenceHost&, const HostCall& call) -> Value {
                                         // The point is used twice, first to get the map and then
                                         // to centre it there. The map is dereferenced at once, so
                                         // worldMap has to return one.
                                         centreWorldMap(*worldMap(call[0]), call[0]);
                                         return {};
                                       }},
                                      {"gotoTilePoint1",
                                       [](ReferenceHost&, const HostCall& call) -> Value {
                                         // The same steps as in gotoTilePoint, so a change to one
                                         // most likely belongs in both.
                                         centreWorldMap(*worldMap(call[0]), call[0]);
                                         return {};
                                       }},
                                      {"instance",
                                       [](ReferenceHost& host, const HostCall&) -> Value {
                                         // With any "scene" other than 11 the answer is empty, so
                                         // a caller has to check it before asking the view for a
                                         // layer.
                                         if (host.data["scene"].integer() != 11) return {};
                                         return make<HostRecord>("WorldMapView");
                                       }},
                                      {"onTouchMiniBtn", heard},
                                  }};

}  // namespace

}  // namespace kingdom
