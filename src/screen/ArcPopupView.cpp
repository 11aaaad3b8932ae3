/*
 * Has the host turn the view into an arc popup during init, which always reports success.
 */
#include "screen/ArcPopupView.h"

namespace kingdom {

bool ArcPopupView::init(bool, int type) {
  askArc("create", type);
  return true;
}

}  // namespace kingdom
