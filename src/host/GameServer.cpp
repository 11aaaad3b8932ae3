#include "host/GameServer.h"

namespace kingdom {

void GameServer::receive(const std::string& name, const Value& params) {
  sent.push_back({name, params.copy()});
  if (const auto found = scripts.find(name); found != scripts.end()) queue(name, found->second.copy());
  if (receiving) receiving({name, params});
}

Value GameServer::nextReply() {
  if (replies.empty()) return {};
  Value reply = replies.front();
  replies.pop_front();
  return reply;
}

}  // namespace kingdom
