/*
 * Draws a talent with its level, icon, frame and glow, and hands taps on to `tapped`. Frame and
 * glow are settled in the constructor; only the level can be changed afterwards. `tab` is used as
 * an index without a check, so it has to be 0, 1 or 2.
 */
#include "game/hero/HeroTalentCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/TapTracker.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/particles.h"

namespace kingdom {

HeroTalentCell::HeroTalentCell(const Talent& talent, int tab, const Ref<Node>& visibleArea)
    : maxLevel(talent.maxLevel) {
  loadPack("science");
  CustomUtility::LoadUi(ui, *this);
  showLevel(talent.level);
  showIcon(*ui.m_picNode, {{CCCommonUtilsForLua::getPropById(talent.id, "icon") + ".png"}});
  // Comes after the icon, because a closed talent greys all that is in the picture node by then.
  showFrame(tab, talent.isOpen);
  if (talent.glows) showGlow(tab, talent.isOpen);
  add(make<TapTracker>(TapLimit{.distance = 10, .way = TapLimit::EachAxis, .inside = true}))
      ->addArea(
          ui.m_touchLayer,
          [this] {
            // Called through a copy, as the answer may replace `tapped` or remove this cell while
            // it runs.
            const auto answer = tapped;
            if (answer) answer();
          },
          visibleArea);
}

void HeroTalentCell::showLevel(std::int64_t level) {
  ui.m_lvLabel->setString(std::to_string(level) + "/" + std::to_string(maxLevel));
}

void HeroTalentCell::showFrame(int tab, bool isOpen) {
  constexpr int behind = -999;
  constexpr const char* frames[] = {nullptr, "UI_Skill_icon_frame_blue.png", "UI_Skill_icon_frame_green.png"};
  // The first tree has no frame picture and shows the layout's own background instead.
  const char* const frame = frames[tab];
  ui.m_skillItemBg->setVisible(frame == nullptr);
  if (const auto sprite = frame ? CCLoadSprite::createSprite(frame) : nullptr) {
    sprite->setPositionY(8);
    ui.m_picNode->addChild(sprite, behind);
  }
  if (isOpen) return;
  CCCommonUtilsForLua::setSpriteGray(ui.m_skillItemBg, true);
  for (const auto& sprite : ui.m_picNode->getChildren()) CCCommonUtilsForLua::setSpriteGray(sprite, true);
}

void HeroTalentCell::showGlow(int tab, bool isOpen) {
  // An open talent of tab 1 gets "particle/SkillIconGlowB_"; a closed one gets "W_" in any tree.
  constexpr const char* colors[] = {"R_", "B_", "G_"};
  addParticles(*ui.m_particleNode, std::string("particle/SkillIconGlow") + (isOpen ? colors[tab] : "W_"), 1, 4);
}

}  // namespace kingdom
