#pragma once

#include "engine/Node.h"

namespace kingdom {

/// What the layer adds to the game's scene of the home city, as a node of it: what moves and glows there, how far the
/// camera may go, and the areas that open.
class CityScene : public Node {
 public:
  /// To a new scene, before the player sees it.
  static void addTo(const Ref<Node>& scene);

  CityScene(Ref<Node> map, std::int64_t race);

  /// Lets the camera go as far as the city is open.
  void boundCamera();
  void moveCamera(Point target, double seconds);
  /// Shows the next area being built, as long as it is, in the place of whatever stands there.
  void showBuildingSite();
  Node& buildingSite() { return *site; }

 protected:
  void onEnter() override;

 private:
  void loadingEnded();
  /// Fetches what stands in the branch city, or asks for the next area.
  void lookForNews();
  void createGoldBoxNpc();

  Ref<Node> map;  ///< moves under the camera and holds the whole city
  std::int64_t race;
  Ref<Node> site;
};

}  // namespace kingdom
