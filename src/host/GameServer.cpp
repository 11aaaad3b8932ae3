/*
 * Records the commands it receives and queues scripted replies to them, which `nextReply` hands
 * out in the order they were queued.
 */
#include "host/GameServer.h"

namespace kingdom {

namespace {

/// An answer with the places for the command's parameters filled.
Value filled(const Value& answer, const Value& params) {
  // With an "id" of 7 among the parameters, "$id" becomes 7. The whole text after the dollar sign
  // is the key, so a placeholder cannot stand inside a longer text.
  if (answer.isText() && answer.textRef().starts_with('$')) return params[answer.textRef().substr(1)].copy();
  if (answer.isList()) {
    Value list = Value::list();
    for (const auto& item : answer.items()) list.add(filled(item, params));
    return list;
  }
  if (!answer.isDictionary()) return answer;
  Value dictionary = Value::dictionary();
  for (const auto& [key, value] : answer.entries()) dictionary.set(key, filled(value, params));
  return dictionary;
}

}  // namespace

void GameServer::script(const std::string& name, const Value& answers) {
  if (answers.isList()) {
    scripts[name].assign(answers.items().begin(), answers.items().end());
  } else {
    scripts[name] = {answers};
  }
}

void GameServer::receive(const std::string& name, const Value& params) {
  sent.push_back({name, params.copy()});
  if (const auto found = scripts.find(name); found != scripts.end() && !found->second.empty()) {
    queue(name, filled(found->second.front(), sent.back().params));
    // Answers A and B come out as A, B, B, since the last one is not removed.
    if (found->second.size() > 1) found->second.pop_front();
  }
  if (receiving) receiving({name, params});
}

Value GameServer::nextReply() {
  if (replies.empty()) return {};
  Value reply = replies.front();
  replies.pop_front();
  return reply;
}

}  // namespace kingdom
