#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// The far end of the connection: keeps what was sent, and has its answers ready when the next one is asked for.
class GameServer {
 public:
  struct Command {
    std::string name;
    Value params;
  };

  /// Everything sent so far, oldest first.
  std::vector<Command> sent;
  /// What else happens in the game while a command is being sent.
  std::function<void(const Command&)> receiving;

  void receive(const std::string& name, const Value& params);
  /// How a command is answered each time it comes. A list holds one answer after another, of which the last stays.
  /// A text "$id" in an answer stands for what the command's own "id" says.
  void script(const std::string& name, const Value& answers);
  /// An answer that nobody has to ask for again.
  void queue(const std::string& name, Value params) {
    replies.push_back({{"cmd", name}, {"params", std::move(params)}});
  }
  /// The next reply dictionary, or nothing. Never given out while a command is being sent.
  Value nextReply();
  bool hasReply() const { return !replies.empty(); }

 private:
  std::map<std::string, std::deque<Value>> scripts;
  std::deque<Value> replies;
};

}  // namespace kingdom
