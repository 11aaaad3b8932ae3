#pragma once

#include <cstdint>
#include <string>

#include "engine/Node.h"

namespace kingdom {

enum CCLoadSpriteType : int;

/// A player's head, or what stands for an alliance.
struct Portrait {
  std::string pic;          ///< the picture that the player chose, without ".png"; "" and "0" stand for the usual one
  std::string uid;          ///< of the player or alliance
  std::int64_t picVer = 0;  ///< tells the game whether the player has uploaded a picture, and which
  bool isFlag = false;      ///< of an alliance
  std::string usual = {};   ///< the picture of who has none, where it is another one than everywhere
  CCLoadSpriteType kind = {};  ///< of the chosen picture, where it isn't among the usual heads
  std::string size = {};       ///< "_middle" and "_bust" are larger pictures of the same heads
};

/// From a record that calls them so, as most do: showPortrait(*ui.m_headNode, readPortrait(friendInfo), 60);
Portrait readPortrait(const Value& player);
/// The player's own.
Portrait ownPortrait();

/// Shows a head in a place, in the stead of the former. An uploaded picture covers the chosen one when it arrives, as
/// large as that unless it has a side of its own.
void showPortrait(Node& place, const Portrait& portrait, double side, double uploadSide = 0);
/// Adds a picture from the web, which shows when it arrives.
void addUpload(Node& place, const std::string& address, double side);

}  // namespace kingdom
