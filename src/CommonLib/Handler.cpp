#include "CommonLib/Handler.h"

#include <deque>

namespace kingdom {

int answerHandler(Value answered) {
  // The game doesn't tell when a question is closed without an answer. So many stand open at most.
  constexpr std::size_t mostOpen = 16;
  static std::deque<int> open;
  if (open.size() == mostOpen) {
    luaUnregisterHandler(open.front());
    open.pop_front();
  }
  const auto id = std::make_shared<int>();
  // One that stays open, as its function answers, takes the next answer, too.
  *id = luaRegisterHandler([id, answered = std::move(answered)](const Arguments& answer) {
    const Value staysOpen = answered.invoke(answer);
    if (!staysOpen.flag()) luaUnregisterHandler(*id);
    return staysOpen;
  });
  open.push_back(*id);
  return *id;
}

}  // namespace kingdom
