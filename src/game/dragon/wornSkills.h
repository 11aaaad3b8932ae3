#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ScrollView.h"
#include "game/NewDragon/DragonController.h"

/// How the older screens show the skills that a dragon wears.
namespace kingdom {

/// What a skill does at a level, with all the numbers of its row, where the newer screens tell one: `skillText`.
/// `field` is "desc" or "desc_long".
std::string numberedSkillText(const std::string& skillId, std::int64_t level, std::string_view field = "desc");

/// The level that a skill comes to with so much experience in its present one.
std::int64_t levelReached(const DragonSkill& skill, double exp);

/// The best quality that a slot takes; 0 when its dragon's kind names none.
std::int64_t slotQuality(const Dragon& dragon, int slot);
/// The icon of a skill whose slot takes a high quality glows.
void addSlotGlow(Node& icon, std::int64_t quality);

/// The head of a kind of dragon, in the stead of what the place showed.
void showDragonHead(Node& place, const std::string& baseId);

/// Shows skills side by side, each at a place of its own. The row stays where the player has scrolled it.
void fillSkillRow(ScrollView& row, const std::vector<Ref<Node>>& skills, double pitch, Point place = {});

/// The icon of a skill that the player can tap. Like the next one, null when its layout fails.
Ref<Node> createDragonSkillNode(const std::string& skillId, std::function<void()> tapped);
/// The icon of a skill that a dragon wears: a tap leads to others for its slot, the button on it to more levels.
Ref<Node> createDragonSkillNodeWithUp(const std::string& skillUuid, const std::string& dragonUuid);

}  // namespace kingdom
