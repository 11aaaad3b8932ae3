#include "game/hero/HeroTalentCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/hero/heroNews.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/icons.h"
#include "screen/particles.h"

namespace kingdom {

using CCCommonUtilsForLua::getPropById;

HeroTalentCell::HeroTalentCell(const Look& look, std::function<std::int64_t()> level, const Ref<Node>& visibleArea)
    : level(std::move(level)), maxLevel(look.maxLevel) {
  host("CCLoadSprite").call("loadDynamicResourceByName", "science");
  if (!CustomUtility::LoadUi(ui, *this)) return;
  showLevel();
  add(make<Observer>(HeroNews::Heroes, [this](const Value&) { showLevel(); }));
  showIcon(*ui.m_picNode, {{getPropById(look.talentId, "icon") + ".png"}});
  showFrame(look);
  showGlow(look);
  add(make<TapTracker>(TapLimit{.distance = 10, .way = TapLimit::EachAxis, .inside = true}))
      ->addArea(
          ui.m_touchLayer,
          [this] {
            const auto answer = tapped;
            if (answer) answer();
          },
          visibleArea);
}

void HeroTalentCell::showLevel() { ui.m_lvLabel->setString(std::to_string(level()) + "/" + std::to_string(maxLevel)); }

void HeroTalentCell::showFrame(const Look& look) {
  constexpr int behind = -999;
  const char* frames[] = {nullptr, "UI_Skill_icon_frame_blue.png", "UI_Skill_icon_frame_green.png"};
  const char* frame = frames[look.tab - 1];
  ui.m_skillItemBg->setVisible(frame == nullptr);
  if (const auto sprite = frame ? CCLoadSprite::createSprite(frame) : nullptr) {
    sprite->setPositionY(8);
    ui.m_picNode->addChild(sprite, behind);
  }
  if (look.isOpen) return;
  CCCommonUtilsForLua::setSpriteGray(ui.m_skillItemBg.get(), true);
  for (const auto& sprite : ui.m_picNode->getChildren()) CCCommonUtilsForLua::setSpriteGray(sprite, true);
}

void HeroTalentCell::showGlow(const Look& look) {
  if (!look.glows) return;
  const char* colors[] = {"R_", "B_", "G_"};
  addParticles(*ui.m_particleNode, std::string("particle/SkillIconGlow") + (look.isOpen ? colors[look.tab - 1] : "W_"),
               1, 4);
}

}  // namespace kingdom
