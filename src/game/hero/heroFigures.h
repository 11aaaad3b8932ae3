#pragma once

#include <optional>

#include "engine/Sprite.h"

/// Pictures of heroes. Until the game has downloaded a hero's own, a common one takes their place.
namespace kingdom {

template <class T>
class Outlet;

/// Lets the game load the pictures that hero screens are made of.
void loadHeroPictures();
/// The full figure, which moves where there is a skeleton for it, unless only its picture is wanted. It stands on its
/// place, and is as high as asked for.
Ref<Node> createHeroBody(const std::string& heroId, std::optional<double> height = {}, bool isPicture = false);
/// What lies behind a hero, standing on its place.
Ref<Sprite> createHeroGround(const std::string& heroId);
/// The head, standing on its place.
Ref<Sprite> createHeroHead(const std::string& heroId);
/// The head in a row that shows heroes large. It hangs from the place where the layout lacks that.
Ref<Sprite> showHeroHead(const Outlet<Node>& place, const std::string& heroId);

}  // namespace kingdom
