#pragma once

#include <memory>
#include <string>
#include <vector>

#include "CommonLib/FeatureLayer.h"
#include "TemporaryFolder.h"
#include "engine/Engine.h"
#include "host/ReferenceHost.h"
#include "host/objects/homeCity.h"

namespace kingdom {

/// The layer in a game that knows the sample account and has its event modules downloaded.
class SampleGame {
 public:
  /// `folder` is that of the account's files, `account` what readSampleAccount has made of them.
  SampleGame(const std::string& folder, Value account,
             std::unique_ptr<ReferenceHost> host = std::make_unique<ReferenceHost>());
  ~SampleGame();

  /// Larger, and with other layouts where the game has such. Only before the log-in.
  void becomeTablet();
  /// Hands over what a log-in does, phase by phase: the account's "login" and "loginConfig". Then the home city opens.
  void logIn();
  /// The game closes what is open, and the layer forgets the player.
  void logOut();
  /// The game's own main screen: the nodes in which the layer shows its icons. It is made anew after a log-in.
  void showMainScreen(int sceneId);
  void leaveMainScreen();
  void deliver(const Value& reply);

 private:
  void readLayouts();
  /// The scene behind the main screen, which the game makes once and keeps while the player is on the world map.
  void showCity(bool isShown);

  TemporaryFolder folder;

 public:
  Engine engine;

 private:
  std::unique_ptr<ReferenceHost> host;

 public:
  ReferenceHost& game;
  FeatureLayer layer;

 private:
  std::vector<Ref<Node>> mainScreen;
  Ref<HomeCity> city;
};

}  // namespace kingdom
