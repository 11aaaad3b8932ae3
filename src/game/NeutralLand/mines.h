#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace kingdom {

/// A server of the neutral land's event. Players call it a mine, after what they gather there.
struct NeutralMine {
  std::int64_t server = 0;
  std::int64_t stage = -1;  ///< as in NeutralLandState, though it is a list of its own
  std::string yield;        ///< id of the text that names what it brings
  std::int64_t owner = -1;  ///< the kingdom that holds it

  std::string name() const;
  std::string stageText() const;
  std::string yieldText() const;
  std::string ownerText() const;
};

/// Asks which there are. The answer is heard while the caller is covered, too.
void askForMines(std::function<void(std::vector<NeutralMine> mines)> told);

/// Takes the player there if he agrees, or tells why he can't go.
void goToMine(const NeutralMine& mine);

}  // namespace kingdom
