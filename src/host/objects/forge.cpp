// The forge. What can be made stands in the sample data's "equipments", by id; the last digit is the quality, and all
// qualities of a piece are made in one group:
// {"1000015": {"name": "Axe", "level": 10, "suit": "7", "mateMap": {"211001": 3}, "lacksResources": true}}.

#include "CommonLib/externPlus.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

// Holding exactly the needed count is enough: with {"211001": 3} a count of 3 passes and 2
// doesn't. Nothing needed means that the answer is true. The materials are only counted here, not
// used up.
bool hasMaterials(const ReferenceHost& host, const Value& needed) {
  return std::ranges::all_of(needed.entries(), [&](const auto& material) {
    return host.data["items"][material.first]["count"].integer() >= material.second.integer();
  });
}

const HostOperations equipment{"EquipmentController",
                               {
                                   {"deleteMyEquipment",
                                    [](ReferenceHost& host, const HostCall& call) -> Value {
                                      // Unlike the sale of dragon jade, this posts no notification
                                      // and gives nothing back.
                                      Value(host.data["ownEquipment"]).set(call[0].text(), {});
                                      return {};
                                    }},
                                   {"dumpMyEquipsForLua",
                                    [](ReferenceHost& host, const HostCall& call) -> Value {
                                      // The pair isn't const because the loop writes to each
                                      // piece.
                                      for (auto [uuid, piece] : host.data["ownEquipment"].entries()) {
                                        // In the data the uuid is only the key of a piece. It has
                                        // to be written into the piece before the record is made,
                                        // or getUuid would have nothing to answer with.
                                        piece.set("uuid", uuid);
                                        // The handler runs once for each piece, before this
                                        // operation returns; with no equipment it doesn't run.
                                        runHandler(call[0], make<HostRecord>("OwnEquipment", piece));
                                      }
                                      return {};
                                    }},
                                   {"getBaseEquipmentInfoByGroupId",
                                    [](ReferenceHost& host, const HostCall& call) -> Value {
                                      for (const auto& [id, piece] : host.data["equipments"].entries()) {
                                        // Dividing by ten drops the digit of the quality, so
                                        // 1000015 belongs to group 100001. The first quality found
                                        // stands for the whole group. The next line writes
                                        // kingdom::host in full because the parameter named host
                                        // hides the function.
                                        if (Value(id).integer() / 10 == call[0].integer())
                                          return kingdom::host("EquipmentController").call("getEquipInfoById", id);
                                      }
                                      // No piece belongs to the group.
                                      return {};
                                    }},
                                   {"getCurForgingGroupId", entry("forgingGroup")},
                               }};

// Answers with what dumpMyEquipsForLua wrote into the piece.
const HostOperations ownEquipment{"OwnEquipment", {{"getUuid", property("uuid")}}};

// These answers come from the record's own properties, so an entry in "equipments" must use the
// same names: "level", "suit", "mateMap" and so on.
const HostOperations equipmentInfo{
    "EquipmentInfo",
    {
        {"getEquipId", property("equipId")},
        {"getLevel", property("level")},
        {"getSuitId", property("suit")},
        {"isMaterialCntOkToForge",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The needs come from the piece, the counts from the player's items at the time of the
           // call, so the answer can change while a screen is open.
           return hasMaterials(host, call.self->getProperty("mateMap"));
         }},
        {"isResourceCntOkToForge",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // The data states the lack and the script asks for the opposite, hence the negation:
           // "lacksResources": true gives false.
           return !call.self->getProperty("lacksResources").flag();
         }},
        {"isSuitEquip",
         [](ReferenceHost&, const HostCall& call) -> Value { return !call.self->getProperty("suit").isNothing(); }},
    }};

const HostOperations suitInfo{"SuitInfo", {{"getSuitGroupId", property("group")}}};

/// A new queue joins the sample data's "buildQueues" by its "qid".
const HostOperations queues{"QueueController",
                            {{"addQueueInfo", [](ReferenceHost& host, const HostCall& call) -> Value {
                                // Without this there would be no dictionary to add the first queue
                                // to.
                                if (!host.data["buildQueues"]) host.data.set("buildQueues", Value::dictionary());
                                // The "qid" becomes the key as text, which is how the queue
                                // operations look queues up. A queue with a known "qid" takes the
                                // place of the earlier one.
                                Value(host.data["buildQueues"]).set(call[0]["qid"].text(), call[0]);
                                return {};
                              }}}};

const HostOperations player{"GlobalData",
                            {{"getResourceInfo", [](ReferenceHost&, const HostCall&) {
                                // Reads the resources from the shared object instead of making a
                                // new record, so that amounts set on them aren't lost between
                                // calls.
                                return kingdom::host("GlobalData").call("shared").getProperty("resourceInfo");
                              }}}};

const HostOperations resources{"ResourceInfo", {{"setResourceData", [](ReferenceHost&, const HostCall& call) -> Value {
                                                   // Only the resources named in the argument change;
                                                   // the others keep their amounts.
                                                   for (const auto& [name, amount] : call[0].entries())
                                                     call.self->setProperty(name, amount);
                                                   return {};
                                                 }}}};

const HostOperations interface {
  "UIComponent", {
    {
      "updateGold", [](ReferenceHost&, const HostCall& call) -> Value {
        // The amount goes to the shared player data as an integer, replacing the old one rather
        // than adding to it. Nothing is drawn here.
        kingdom::host("GlobalData").call("shared").setProperty("gold", call[0].integer());
        return {};
      }
    }
  }
};

}  // namespace

}  // namespace kingdom
