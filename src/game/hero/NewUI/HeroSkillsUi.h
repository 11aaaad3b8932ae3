#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/hero/Hero.h"
#include "screen/Layout.h"

namespace kingdom {

/// The layout of a page with a hero's skills, from which the player also gets to the hero's talents.
struct HeroSkillsUi : Layout {
  using Layout::Layout;
  /// The layout has been loaded: writes the texts and lets the entry lead on.
  void buildEntry(const std::string& heroId);
  /// Shows how many points are left to spend.
  void showEntry(const Hero& hero);

 private:
  OUTLET(ControlButton, m_talentBtn, "onClickTalent");
  OUTLET(Sprite, m_talentSpr);
  OUTLET(Sprite, m_talentPtBg);
  OUTLET(Node, m_talentPtNode);
  OUTLET(Label, m_talentPtLabel, m_talentPtNode);
  OUTLET(Label, m_talentLabel);
  OUTLET(Label, m_talentDesc);
};

}  // namespace kingdom
