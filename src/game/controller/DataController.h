#pragma once

#include "CommonLib/Singleton.h"

namespace kingdom {

/// Ordinary data that the game does not keep itself: how the player stands with the rules against addiction.
struct DataController : Singleton<DataController, Lasts::UntilEnd> {
  bool isAddict = false;
  bool isAuth = true;
  int realName = 0;  ///< 0 while no real name has to be given
};

}  // namespace kingdom
