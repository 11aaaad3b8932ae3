#include "CommonLib/Handler.h"

namespace kingdom {

int answerHandler(Value answered) {
  static int last = 0;
  luaUnregisterHandler(last);
  return last = luaRegisterHandler(std::move(answered));
}

}  // namespace kingdom
