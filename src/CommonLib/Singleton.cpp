/*
 * Keeps the purge functions of managers in the order in which they were made and runs them from
 * the back.
 */
#include "CommonLib/Singleton.h"

#include <algorithm>
#include <vector>

namespace kingdom {

namespace {
struct Made {
  void (*drop)();
  Lasts lasts;
};

std::vector<Made>& managers() {
  static std::vector<Made> all;
  return all;
}
}  // namespace

void noteManager(void (*drop)(), Lasts lasts) {
  std::erase_if(managers(), [drop](const Made& former) { return former.drop == drop; });
  managers().push_back({drop, lasts});
}

void dropManagers(Lasts lasts) {
  auto& all = managers();
  const auto last = [&] {
    return std::ranges::find_if(all.rbegin(), all.rend(), [lasts](const Made& made) { return made.lasts <= lasts; });
  };
  // One that ends may make another.
  for (auto next = last(); next != all.rend(); next = last()) {
    const auto drop = next->drop;
    // A reverse iterator's base() lies one past it, so that of the next is this entry. It is
    // erased before drop(), which may change the list.
    all.erase(std::next(next).base());
    drop();
  }
}

}  // namespace kingdom
