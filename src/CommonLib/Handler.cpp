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
  *id = luaRegisterHandler([id, answered = std::move(answered)](const Arguments& answer) {
    luaUnregisterHandler(*id);
    return answered.invoke(answer);
  });
  open.push_back(*id);
  return *id;
}

}  // namespace kingdom
