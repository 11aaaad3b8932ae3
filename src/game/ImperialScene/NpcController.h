#pragma once

#include <cstddef>

#include "CommonLib/Singleton.h"
#include "value/Value.h"

namespace kingdom {

/// Knows how many treasure boxes stand in the branch city.
class NpcController : public Singleton<NpcController> {
 public:
  /// Asks the server for them, if the branch city is open.
  void getNpcRwd();
  void onGetNewRwdData(const Value& params);
  std::size_t countBoxes() const { return boxes; }

 private:
  std::size_t boxes = 0;
};

}  // namespace kingdom
