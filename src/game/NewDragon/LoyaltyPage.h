#pragma once

#include <array>
#include <string>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/NewDragon/DragonController.h"
#include "screen/Layout.h"

namespace kingdom {

/// What a layout has to offer for a dragon's intimacy and the ways to raise it.
struct LoyaltyLayout : Layout {
  using Layout::Layout;
  OUTLET(Label, m_intimacy);
  OUTLET(Label, m_intStr);
  OUTLET(Node, m_progress);
  OUTLET(Sprite, m_greetSprite);
  OUTLET(Sprite, m_chatSprite);
  OUTLET(Sprite, m_handshakeSprite);
  OUTLET(Sprite, m_fondleSprite);
  OUTLET(Label, m_greetLabel);
  OUTLET(Label, m_chatLabel);
  OUTLET(Label, m_handshakeLabel);
  OUTLET(Label, m_fondleLabel);
  OUTLET(ControlButton, m_greetBtn, "onClickGreet");
  OUTLET(ControlButton, m_chatBtn, "onClickChat");
  OUTLET(ControlButton, m_handshakeBtn, "onClickHandshake");
  OUTLET(ControlButton, m_fondleBtn, "onClickFondle");
  OUTLET(ControlButton, m_giftBtn, "onClickGift");
  OUTLET(Label, m_giftLabel);
  OUTLET(ControlButton, m_exploreBtn, "onClickExplore");
  OUTLET(Label, m_exploreLabel);
  OUTLET(Node, m_exploreTipBG);
  OUTLET(Node, m_skillBaseNode);
  OUTLET(Sprite, m_skillPic, m_skillBaseNode);
  OUTLET(Label, m_skillLbl, m_skillBaseNode);
  OUTLET(ControlButton, m_skillBtn, m_skillBaseNode);
};

/// Shows a grown dragon's intimacy in such a layout and answers its buttons.
class LoyaltyPage {
 public:
  explicit LoyaltyPage(LoyaltyLayout& ui) : ui(ui) {}

  /// Once the layout is loaded.
  void build();
  void show(const Dragon& dragon);
  /// Each second: what has rested can be done again.
  void showCooldowns();

 private:
  void showSkill();

  LoyaltyLayout& ui;
  std::string uuid;
  bool isSkillCooling = false;
};

}  // namespace kingdom
