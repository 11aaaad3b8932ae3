#pragma once

#include <iosfwd>
#include <string>
#include <string_view>
#include <vector>

#include "CommonLib/FeatureLayer.h"
#include "Player.h"
#include "TemporaryFolder.h"
#include "engine/Engine.h"
#include "host/ReferenceHost.h"

namespace kingdom {

/// The layer on a sample account, played by typed lines.
class Console {
 public:
  /// `account` is the folder with the account's files.
  Console(const std::string& account, std::ostream& out);
  ~Console();

  /// Does what a line says. False when an `expect` fails or the line cannot be carried out; the reason is printed.
  bool run(const std::string& line);

  static const char* help();

 private:
  void carryOut(std::string_view verb, std::string_view rest);
  void deliverReplies();
  void showScene();
  /// What the account has downloaded: the event modules in its folder.
  void unpackModules(const std::string& folder);
  /// The game's own main screen: the nodes in which the layer shows its icons. It is made anew after a log-in.
  void showMainScreen(int sceneId);
  void leaveMainScreen();

  std::ostream& out;
  TemporaryFolder folder;
  Engine engine;
  ReferenceHost game;
  FeatureLayer layer;
  Player player;
  std::vector<Ref<Node>> mainScreen;
  std::string lastAnswer;
};

}  // namespace kingdom
