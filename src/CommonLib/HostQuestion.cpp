/*
 * Registers a handler that asks a function for a value and writes its text into the event's data
 * dictionary.
 */
#include "CommonLib/HostQuestion.h"

namespace kingdom {

HostQuestion::HostQuestion(std::string event, std::string key, std::function<Value(const Value& data)> look) {
  HostEvent(std::move(event), [key = std::move(key), look = std::move(look)](Value& data, const std::string&) {
    if (!data.isDictionary()) return;
    if (const Value answer = look(data)) data.set(key, answer.text());
  });
}

}  // namespace kingdom
