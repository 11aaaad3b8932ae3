#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ScrollView.h"
#include "game/hero/HeroHeadPortrait.h"
#include "screen/TapTracker.h"

namespace kingdom {

/// A strip of heads, as wide as the screen, of which one is chosen.
///
///     strip = ui.m_heroListNode->add(make<HeroListNode>(150, faceOfHero));
///     strip->chosen = [this](const std::string& heroId) { showHero(heroId); };
///     strip->show(heroIds);
class HeroListNode : public ScrollView {
 public:
  using FaceOf = std::function<HeroFace(const std::string& key)>;

  HeroListNode(double height, FaceOf faceOf);

  /// Tells which head is chosen: by the player, and whenever others are shown. "" is a free place.
  std::function<void(const std::string& key)> chosen;

  /// Shows heads in that order, "" for a free place, and chooses the wanted one or else the first. The same heads stay
  /// where the player has moved them.
  void show(const std::vector<std::string>& shown, const std::string& wanted = {});
  void choose(const std::string& key);
  /// A head changes places with the first and is chosen. Nothing happens when there is none of that key.
  void putFirst(const std::string& key);
  /// Draws all heads again, as their heroes are now.
  void refresh();

 private:
  void place(const std::vector<std::string>& shown);

  FaceOf faceOf;
  Ref<TapTracker> taps;
  std::vector<std::string> keys;  ///< of the heads
  std::vector<Ref<HeroHeadPortrait>> heads;
};

}  // namespace kingdom
