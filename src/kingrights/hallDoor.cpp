// How the game comes into the kingdom's hall.

#include "CommonLib/actMainPlus.h"
#include "CommonLib/commonPlus.h"
#include "CommonLib/externPlus.h"
#include "kingrights/hallCommands.h"
#include "kingrights/skillUse.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class HallDoor : public KingRightsDoor {
 public:
  // The static object `door` at the end of the class registers itself here while statics are set
  // up, so nothing else has to create it.
  HallDoor() { kingRights = this; }

  void initRefConfig() override {
    if (!rights().hasSkills() || !rights().data()) rights().initKingRights();
  }

  bool open() override {
    if (!isClientNewEnough()) return false;
    // 0 stands for the player's own kingdom. Without its data the panel can't open yet, so the
    // caller gets false, and openWhenKnown() opens it later if the skills are known.
    rights().viewKingdom(0);
    if (!rights().data()) {
      rights().initKingRights();
      if (rights().hasSkills()) openWhenKnown();
      return false;
    }
    openHall("", 0);
    return true;
  }

  void open(const std::string& path, std::int64_t server) override {
    if (!isClientNewEnough()) return;
    rights().viewKingdom(server);
    // Cleared before the panel opens, so that it doesn't start with the data of the kingdom seen
    // before. If no panel comes, the view returns to the player's own kingdom.
    rights().clearData();
    if (!openHall(path, rights().getKingRightsInCurrentServerId())) rights().viewKingdom(0);
  }

  void backKingRightsCMD(const std::string& command, const Value& params, bool isRefusal) override {
    // Refusals have to reach the waiting command as well, so this comes before the filter for
    // purchases.
    answerHall(command, params, isRefusal);
    // The kingdom's shop is a screen of the game's own, which is paid with what players have given.
    if (command != "kingdomShop.buy" || isRefusal || !params.has("conVal")) return;
    KingRightData* hall = rights().data();
    if (hall && hall->conVal) hall->conVal = params["conVal"].integer();
  }

  void useKingRightsSkill(const std::string& skillId, const std::string& value) override {
    if (!rights().hasSkills() || !rights().data()) return;
    // The cooldown is checked here because the sending itself doesn't look at it. Option 0 means
    // that the player gives no amount.
    if (kingRightsBeforeSendUseSkillCMDCheck(skillId)) kingRightsSendUseSkillCMD(skillId, 0, value);
  }

  bool checkKingRightsSkill(std::int64_t kind) override {
    if (!rights().hasSkills()) {
      // Starts the setup and answers false for now, so the caller has to ask again later.
      rights().initKingRights();
      return false;
    }
    return kind == KingSkill::Harvest && canHarvest();
  }

 private:
  static KingRights& rights() { return KingRights::getInstance(); }

  /// The player has knocked before the server has told of the hall.
  static void openWhenKnown() {
    // exchange() returns the old value, so a second knock during the wait ends here. The callback
    // has to reset the flag, or later knocks would do nothing.
    if (std::exchange(rights().isWaitedFor, true)) return;
    rights().getKingRightsDataFromServer([] {
      rights().isWaitedFor = false;
      // By now the player may be looking at another kingdom, or the data may still be missing;
      // then nothing opens.
      if (rights().getKingRightsInCurrentServerId() == 0 && rights().data()) openHall("", 0);
    });
  }

  static bool isClientNewEnough() {
    if (checkVersion("2.0.12")) return true;
    YesNoDialog::show(getLang("145035"), [] {});
    return false;
  }

  static Ref<Node> openHall(const std::string& path, std::int64_t kingdom) {
    return openPanel("kingrights.KingRightsViewPlus", {{"path", path}, {"kingdom", kingdom}});
  }
} door;

}  // namespace

}  // namespace kingdom
