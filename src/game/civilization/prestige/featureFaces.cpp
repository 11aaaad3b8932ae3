/*
 * Turns a feature that prestige unlocks into a name, a description and a picture. Heroes and
 * dragons are looked up by id through getPropById(), bonuses in the controller's table.
 */
#include "game/civilization/prestige/featureFaces.h"

#include "CommonLib/externPlus.h"
#include "game/civilization/CivilizationController.h"
#include "game/hero/heroFigures.h"
#include "screen/gameNodes.h"
#include "screen/loadPack.h"

namespace kingdom {

namespace {

FeatureFace configuredFace(const std::string& id, std::string_view icon) {
  using CCCommonUtilsForLua::getPropById;
  const std::string picture = getPropById(id, icon);
  // Without a configured picture the icon stays "", which stands for none, and doesn't become
  // ".png".
  return {getLang(getPropById(id, "name")), getLang(getPropById(id, "desc")), picture.empty() ? "" : picture + ".png"};
}

}  // namespace

// The qualification is needed: inside the member, the plain name would find the member itself,
// which takes no arguments.
Ref<Node> FeatureFace::createBubble() const { return kingdom::createBubble(name, description); }

std::optional<FeatureFace> faceOf(const CivilizationFeature& feature) {
  switch (feature.type) {
    case CivilizationFeature::Hero: return configuredFace(feature.id, "pic");
    case CivilizationFeature::Dragon: return configuredFace(feature.id, "head_icon");
    case CivilizationFeature::Bonus: break;
    // An unknown type gets an empty face, not nullopt, so a caller that skips missing faces still
    // makes a place for it.
    default: return FeatureFace{};
  }
  const auto& bonuses = CivilizationController::getInstance().getCivilizationFeatureIdTbl();
  const auto bonus = bonuses.find(feature.id);
  // Here nullopt tells the caller to leave the feature out altogether.
  if (bonus == bonuses.end()) return std::nullopt;
  return FeatureFace{getLang(bonus->second.dialog), bonus->second.text(), bonus->second.effect_icon + ".png"};
}

void loadFeaturePictures() {
  loadHeroPictures();
  for (const char* pack : {"dragonCave", "science"}) loadPack(pack);
}

}  // namespace kingdom
