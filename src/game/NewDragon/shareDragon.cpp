/*
 * Asks the player whether to share a dragon and, on a yes, sends its description to the chat. The
 * dialog keeps only the uuid, and send looks the dragon up again: what goes out is its state at
 * that moment, and nothing is sent if it is gone by then.
 */
#include "game/NewDragon/shareDragon.h"

#include "CommonLib/externPlus.h"
#include "game/NewDragon/DragonController.h"
#include "game/NewDragon/dragonKinds.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/numberTexts.h"
#include "value/Json.h"

namespace kingdom {

namespace {

constexpr const char* shared = "164930";

/// What other players' clients read, in this order: DragonPreview_New takes a dragon apart again.
Value describe(const Dragon& dragon, const std::string& name) {
  // Both texts grow together, and a skill that is not found is left out of both, so that the n-th
  // level belongs to the n-th skill: "a|b" with "2|5".
  std::string skills, levels;
  for (const auto& uuid : dragon.skills) {
    const auto skill = DragonController::getDragonSkillInfoByUuid(uuid);
    if (!skill) continue;
    skills += (skills.empty() ? "" : "|") + skill->itemId;
    levels += (levels.empty() ? "" : "|") + std::to_string(skill->level);
  }
  return Value::list({dragon.baseId, dragon.itemId, "1", CC_CMDITOA(dragon.power), GlobalDataCtr::getPlayerName(), name,
                      skills, levels});
}

void send(const std::string& uuid) {
  constexpr int kingdomChannel = 1, messageType = 30;
  const auto dragon = DragonController::getDragonInfoByUuid(uuid);
  if (!dragon) return;
  const std::string kind = dragonName(dragon->baseId);
  // A dragon without a nickname goes by the name of its kind.
  const std::string name = dragon->nickName.empty() ? kind : dragon->nickName;
  const Value text{
      {"useDialog", true}, {"text", shared}, {"dialogExtra", Value::list({Value{{"type", 0}, {"text", name}}})}};
  host("ChatController")
      .call("getInstance")
      .call("sendCountryOldChatFromStandalone", kingdomChannel, messageType, getLang(shared, kind), shared, "",
            toJson({{"description", text}, {"actionArgs", describe(*dragon, name)}}));
}

}  // namespace

void shareDragon(const std::string& uuid) {
  const auto dragon = DragonController::getDragonInfoByUuid(uuid);
  if (dragon) YesNoDialog::show(getLang("164932", dragonName(dragon->baseId)), [uuid] { send(uuid); });
}

}  // namespace kingdom
