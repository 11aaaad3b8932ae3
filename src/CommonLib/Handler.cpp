#include "CommonLib/Handler.h"

#include <optional>

namespace kingdom {

int answerHandler(Value answered) {
  static std::optional<Handler> last;
  return last.emplace(std::move(answered)).id;
}

}  // namespace kingdom
