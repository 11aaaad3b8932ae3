#pragma once

#include "engine/Label.h"
#include "game/generalTreasureBox/treasureBox.h"
#include "screen/Layout.h"

namespace kingdom {

/// What the player pays a draw with: {held, needed}.
struct TreasurePayment {
  std::int64_t held = 0;
  std::int64_t needed = 1;
};

/// The face of a box that is opened on a wheel.
struct TreasureBoxUi : Layout {
  TreasureBoxUi();
  void loaded() override;
  /// What stands below the wheel follows its lower edge.
  void fit();

  void showBox(const std::string& boxId, const TreasureBox& box);
  /// With the price in gold, or the key that the box needs.
  void showGold(const TreasurePayment& gold);
  void showKeys(const std::string& keyId, const TreasurePayment& keys);
  /// Whether there is a choice between the two, and what is chosen.
  void showMode(bool isOffered, bool isGold);
  void shine();

  OUTLET(Node, m_turnNode);
  OUTLET(Node, m_turnBaseNode);
  OUTLET(Node, m_turnCenterNode);
  OUTLET(Node, m_turnBgSprite1);
  OUTLET(Node, m_turnBgSprite2);
  OUTLET(Node, m_middleNode);
  OUTLET(Node, m_wallNode);
  OUTLET(Node, m_bottomNode);
  OUTLET(ControlButton, m_clickBtn_Once, "onClickBtn_Once");
  OUTLET(ControlButton, m_clickBtn_serial, "onClickBtn_Serial");
  OUTLET(Node, m_clickBtn_Quick);
  OUTLET(Label, m_descKeyNum);
  OUTLET(Label, m_descKeyTxt);
  OUTLET(Label, m_descBoxTxt);
  OUTLET(Node, m_descSpriteNode);
  OUTLET(Node, m_getMoreBtn);
  OUTLET(Label, m_getMoreLabel);
  OUTLET(Node, m_finalRewardBg);
  OUTLET(Label, m_finalRewardTxt);
  OUTLET(Node, m_finalRewardNode);
  OUTLET(Node, m_finalRewardTouchNode);
  OUTLET(Node, m_finalParticleNode);
  OUTLET(Node, m_newTypeNode);
  OUTLET(Node, m_changeTypeBtn);
  OUTLET(Node, m_typeBtnSpr1);
  OUTLET(Node, m_typeBtnSpr2);
  OUTLET(Label, m_typeTitle);
  OUTLET(Node, m_titleParNode);
  OUTLET(Node, m_bigPNode);
  OUTLET(Node, m_smallPNode);

 private:
  void addArt() const;
  void showPayment(const TreasurePayment& payment) const;
};

}  // namespace kingdom
