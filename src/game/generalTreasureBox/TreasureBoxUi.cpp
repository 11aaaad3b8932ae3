/*
 * Puts what is known about a box onto the layout of its wheel; it asks no server and decides no
 * draw. After loading, the parts that depend on the box are hidden or disabled, and the caller
 * brings them up by handing in the box, its price in gold or keys, and the choice between the two.
 * Both kinds of price use the same labels, so the later call decides what stands there.
 */
#include "game/generalTreasureBox/TreasureBoxUi.h"

#include "CommonLib/externPlus.h"
#include "game/utility/nodeDecoration.h"
#include "screen/fields.h"
#include "screen/items.h"
#include "screen/particles.h"
#include "screen/placing.h"

namespace kingdom {

namespace {

void showFramed(Node& place, const std::string& itemId) {
  showIcon(place, {{"Items_icon_kuang.png", 60}, {itemPicture(itemId), 56}});
}

}  // namespace

TreasureBoxUi::TreasureBoxUi()
    : Layout("GeneralTreasureBoxView.ccbi", {.groups = {7, 11, 100, 310}, .enlargeOnTablet = true}) {}

void TreasureBoxUi::loaded() {
  m_clickBtn_Once->setTitle(getLang("164515"));
  // No method of this class enables the button again; that is left to its owner.
  m_clickBtn_Once->setEnabled(false);
  m_clickBtn_serial->setTitle(getLang("164516"));
  m_getMoreLabel->setString(getLang("102153"));
  m_descKeyTxt->setString(getLang("164513", ""));
  m_clickBtn_Quick->setVisible(false);
  // Nothing is known yet.
  for (const auto& node : {m_newTypeNode.get(), m_getMoreBtn.get(), m_finalRewardBg.get(), m_finalRewardNode.get()})
    node->setVisible(false);
  for (const auto& label : {m_descKeyNum.get(), m_descKeyTxt.get(), m_descBoxTxt.get(), m_finalRewardTxt.get()})
    label->setVisible(false);
  addArt();
}

void TreasureBoxUi::fit() {
  fitWheel(*m_turnBaseNode);
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  const Size area = m_turnNode->getContentSize();
  // The factor applies to the height the node has at this moment: on a tablet 500 becomes 400, on
  // a short phone 450.
  m_turnNode->setContentSize({area.width, area.height * (isTablet ? 0.8 : isShortPhone() ? 0.9 : 1)});
  // Measured after the resizing, because the lower edge may have moved with it. The way through
  // world space is needed since the nodes placed below are set in the coordinates of the layout's
  // root.
  const double edge = nodeccb->convertToNodeSpace(m_turnNode->convertToWorldSpace({})).y;
  for (const auto& node : {m_wallNode.get(), m_middleNode.get()}) node->setPositionY(edge - (isTablet ? 0 : 40));
  if (isTablet) m_middleNode->setScale(0.9);
}

/// Some of the pictures are downloaded.
void TreasureBoxUi::addArt() const {
  const auto add = [](Node& place, const char* picture, int usualSheet, const char* usual) {
    const auto art = createDynamicResSpr("activity_ad_2", "_alpha_activity_ad_2.plist", picture,
                                         "Common/Common_" + std::to_string(usualSheet) + ".plist", usual);
    // With neither the downloaded picture nor the usual one, the place stays empty.
    if (!art) return;
    const Size room = place.getContentSize();
    art->setPosition(room.width / 2, room.height / 2);
    place.addChild(art);
  };
  add(*m_turnBgSprite1, "genBoxCenterBox.png", 7, "daily_shortmen.png");
  addParticles(*m_turnBgSprite1, "Collection_Loop_", 3, 4);
  add(*m_typeBtnSpr1, "genBoxGoldBtn.png", 2, "button_dark.png");
  add(*m_typeBtnSpr2, "genBoxItemBtn.png", 2, "button_dark.png");
}

void TreasureBoxUi::showBox(const std::string& boxId, const TreasureBox& box) {
  m_turnBgSprite1->setVisible(box.isSpecial);
  m_turnBgSprite2->setVisible(!box.isSpecial);
  m_descBoxTxt->setVisible(true);
  m_descBoxTxt->setString(getLang("164514", itemCount(boxId)));
  const bool hasSureItem = !CCCommonUtilsForLua::getPropById(boxId, "para3").empty();
  const std::int64_t needed = wholeNumber(CCCommonUtilsForLua::getPropById(boxId, "para2"));
  for (const auto& node : {m_finalRewardBg.get(), m_finalRewardNode.get()}) node->setVisible(hasSureItem);
  m_finalRewardTxt->setVisible(hasSureItem);
  // Counts down to the sure item: with 10 in the table and 3 draws made, the text says 7.
  m_finalRewardTxt->setString(getLang("164549", needed - box.draws));
  showFramed(*m_finalRewardNode, box.sureItem);
}

void TreasureBoxUi::showGold(const TreasurePayment& gold) {
  showIcon(*m_descSpriteNode, {{"ui_gold.png"}});
  showPayment(gold);
  m_getMoreBtn->setVisible(false);
}

void TreasureBoxUi::showKeys(const std::string& keyId, const TreasurePayment& keys) {
  const bool isNeeded = !keyId.empty();
  // Takes away the picture and tip of an earlier key, also when this box needs none.
  m_descSpriteNode->removeAllChildren();
  if (isNeeded) {
    showFramed(*m_descSpriteNode, keyId);
    addItemTip(*m_descSpriteNode, keyId, 60);
  }
  // Has to come before the visibility is set below, because it shows both labels, and a box
  // without a key must end with them hidden.
  showPayment(keys);
  m_descKeyNum->setVisible(isNeeded);
  m_descKeyTxt->setVisible(isNeeded);
  // Offered when keys are short: with 2 of 3 it is there, with 3 of 3 it is not.
  m_getMoreBtn->setVisible(isNeeded && keys.held < keys.needed);
  putBehind(*m_getMoreBtn, *m_descKeyNum, 10);
}

void TreasureBoxUi::showPayment(const TreasurePayment& payment) const {
  m_descKeyNum->setVisible(true);
  m_descKeyTxt->setVisible(true);
  m_descKeyNum->setString(std::to_string(payment.held) + "/" + std::to_string(payment.needed));
  m_descKeyNum->setColor(payment.held >= payment.needed ? Color{159, 130, 82} : Color{236, 39, 0});
}

void TreasureBoxUi::showMode(bool isOffered, bool isGold) {
  m_newTypeNode->setVisible(isOffered);
  // The button pictures the other way of paying: the gold picture while keys are chosen, the item
  // picture while gold is.
  m_typeBtnSpr1->setVisible(!isGold);
  m_typeBtnSpr2->setVisible(isGold);
  m_typeTitle->setString(getLang(isGold ? "164967" : "164968"));
}

void TreasureBoxUi::shine() {
  // Clearing first keeps repeated calls from piling up particles.
  m_bigPNode->removeAllChildren();
  m_smallPNode->removeAllChildren();
  addParticles(*m_bigPNode, "particle/NorPaBig_", 1, 3);
  addParticles(*m_smallPNode, "particle/NorPaSma_", 1, 3);
}

}  // namespace kingdom
