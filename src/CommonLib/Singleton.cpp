#include "CommonLib/Singleton.h"

#include <utility>
#include <vector>

namespace kingdom {

namespace {
std::vector<std::function<void()>>& drops() {
  static std::vector<std::function<void()>> all;
  return all;
}
}  // namespace

void onDropManagers(std::function<void()> drop) { drops().push_back(std::move(drop)); }

void dropManagers() {
  while (!drops().empty()) {
    const auto drop = std::move(drops().back());
    drops().pop_back();
    drop();
  }
}

}  // namespace kingdom
