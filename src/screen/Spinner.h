#pragma once

#include "engine/Node.h"

namespace kingdom {

/// A "loading" that turns in the middle of the node that it is put into, in front of everything there, until what is
/// awaited has come:
///
///     spinner = ui.m_listNode->add(make<Spinner>(), Spinner::inFront);
///     spinner->start();
///     command->ended = whileAlive([this] { spinner->stop(); });
class Spinner : public Node {
 public:
  static constexpr int inFront = 1'000'000;

  void start();
  void stop() { removeAllChildren(); }
  bool isTurning() const { return !getChildren().empty(); }
};

}  // namespace kingdom
