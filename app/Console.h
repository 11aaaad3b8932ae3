#pragma once

#include <iosfwd>
#include <string>
#include <string_view>

#include "CommonLib/FeatureLayer.h"
#include "Player.h"
#include "engine/Engine.h"
#include "host/ReferenceHost.h"

namespace kingdom {

/// The layer on a sample account, played by typed lines.
class Console {
 public:
  Console(const std::string& accountFile, std::ostream& out);
  ~Console();

  /// Does what a line says. False when an `expect` fails or the line cannot be carried out; the reason is printed.
  bool run(const std::string& line);

  static const char* help();

 private:
  void carryOut(std::string_view verb, std::string_view rest);
  void deliverReplies();
  void showScene();

  std::ostream& out;
  Engine engine;
  ReferenceHost game;
  FeatureLayer layer;
  Player player;
};

}  // namespace kingdom
