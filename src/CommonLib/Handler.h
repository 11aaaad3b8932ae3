#pragma once

#include "CommonLib/externPlus.h"

namespace kingdom {

/// A function that the game calls back by its number, for as long as this stands:
///
///     const Handler each{[&](const Value& piece) { uuids.push_back(piece.call("getUuid").text()); }};
///     host("EquipmentController").call("dumpMyEquipsForLua", each.id);
class Handler {
 public:
  explicit Handler(Value function) : id(luaRegisterHandler(std::move(function))) {}
  ~Handler() { luaUnregisterHandler(id); }
  Handler(const Handler&) = delete;
  Handler& operator=(const Handler&) = delete;

  const int id;
};

/// The number of the function that gets the player's answer to a question of the game. Each question is answered once,
/// and an equal one that was closed in front of it takes nothing from it. A function that answers true keeps its
/// question open for the next answer.
int answerHandler(Value answered);

}  // namespace kingdom
