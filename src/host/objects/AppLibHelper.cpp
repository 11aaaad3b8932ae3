/*
 * Takes the layer's two statistics calls with the common heard handler, so no reporting code is
 * needed here.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations appLibHelper{"AppLibHelper",
                                  {
                                      {"sendAdjustStatistic", heard},
                                      {"triggerEventPromotionForAdwords1", heard},
                                  }};

}  // namespace

}  // namespace kingdom
