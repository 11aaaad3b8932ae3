/*
 * Binds the buttons once in build(), then fills the layout for one dragon in show(), which keeps
 * the uuid that the buttons and the later showCooldowns() calls work with. The page holds no copy
 * of the dragon, so each refresh looks it up again.
 */
#include "game/NewDragon/LoyaltyPage.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/NewDragon/dragonIntimacy.h"
#include "game/skill/Lord.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"

namespace kingdom {

void LoyaltyPage::build() {
  // The handlers capture the page and read uuid when pressed, so they follow the dragon shown
  // last. The page must live as long as they can be called.
  ui.m_greetBtn.on([this] { exchangeWithDragon(uuid, DragonIntimacyType::Greet); });
  ui.m_chatBtn.on([this] { exchangeWithDragon(uuid, DragonIntimacyType::Chat); });
  ui.m_handshakeBtn.on([this] { exchangeWithDragon(uuid, DragonIntimacyType::HandShake); });
  ui.m_fondleBtn.on([this] { exchangeWithDragon(uuid, DragonIntimacyType::Fondle); });
  ui.m_giftBtn.on([this] { openDragonGifts(uuid); });
  ui.m_exploreBtn.on([this] { openDragonExploration(uuid); });
  ui.m_intStr->setString(getLang("10010702"));
  ui.m_exploreLabel->setString(getLang("164329"));
  ui.m_skillBtn->setEnabled(false);
}

void LoyaltyPage::show(const Dragon& dragon) {
  // Has to be set before showCooldowns() below, which finds the dragon by it.
  uuid = dragon.uuid;
  const double limit = toNumber(CCCommonUtilsForLua::getPropById(dragon.itemId, "friendship"));
  ui.m_exploreTipBG->setVisible(
      DragonController::getExploreRewardTipsFlag(DragonController::getDragonIndexByUuid(dragon.uuid)));
  ui.m_intimacy->setString(numberText(dragon.intimacy) + "/" + numberText(limit));
  ui.m_progress->setScaleX(ratio(dragon.intimacy, limit));
  ui.m_giftLabel->setString(getLang(ownedGifts(dragon).empty() ? "165094" : "164328"));
  showSkill();
  if (const auto active = DragonController::getActiveDragonInfo())
    ui.m_skillBaseNode->setVisible(active->uuid == dragon.uuid);
  showCooldowns();
}

void LoyaltyPage::showCooldowns() {
  const auto dragon = DragonController::getDragonInfoByUuid(uuid);
  if (!dragon) return;
  // Both arrays must keep the order of DragonIntimacyType, because i is cast to that type and also
  // picks the entry in exchanges.
  const std::array sprites{&ui.m_greetSprite, &ui.m_chatSprite, &ui.m_handshakeSprite, &ui.m_fondleSprite};
  const std::array labels{&ui.m_greetLabel, &ui.m_chatLabel, &ui.m_handshakeLabel, &ui.m_fondleLabel};
  const auto now = static_cast<double>(getTimeStamp());
  for (std::size_t i = 0; i < sprites.size(); ++i) {
    const auto& [isOpen, end] = dragon->exchanges[i];
    // With an end at 160 and now at 100 the picture is grey and the label counts format_time(60).
    // Once rested, the label shows the gain, or nothing if the kind has none.
    const bool isRested = end < now;
    const auto gain = exchangeGain(*dragon, static_cast<DragonIntimacyType>(i));
    // Only the picture turns grey; the button still answers, and exchangeWithDragon() makes its
    // own checks.
    CCCommonUtilsForLua::setSpriteGray(sprites[i]->get(), !isOpen || !isRested);
    (*labels[i])->setString(!isRested ? format_time(end - now) : gain ? "+" + numberText(*gain) : "");
  }
  // showSkill() sets the flag anew, so the host is no longer asked each time once the cooldown has
  // run out.
  if (isSkillCooling) showSkill();
}

/// The lord's skill that fills up the active dragon's intimacy. It is used elsewhere.
void LoyaltyPage::showSkill() {
  constexpr const char* line = "50000";
  constexpr const char* refill = "622900";
  const bool isLearnt = Lord::own().level(line, refill) > 0;
  // The result is taken as the time left, not as a moment: it is compared with 0 and formatted as
  // it is. The host is not asked about a skill that is not learnt.
  const double wait =
      isLearnt ? host("GeneralManager").call("getInstance").call("getSkillCdEndTime", refill).number() : 0;
  isSkillCooling = wait > 0;
  CCCommonUtilsForLua::setSpriteGray(ui.m_skillPic, !isLearnt || isSkillCooling);
  ui.m_skillLbl->setString(!isLearnt ? "" : isSkillCooling ? format_time(wait) : getLang("164624"));
}

}  // namespace kingdom
