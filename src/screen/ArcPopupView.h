#pragma once

#include "host/border.h"
#include "screen/PopupView.h"

namespace kingdom {

/// A screen on the game's arc popup. The type of its layout says which one.
class ArcPopupView : public PopupView {
 protected:
  bool init(bool isLua, int type) override;
  /// An operation that only this kind of popup has. `create` makes the view, which is there already, one of them.
  template <class... A>
  Value askArc(std::string_view operation, A&&... arguments) {
    return askHost({"ArcPopupBaseView", operation, Arguments::of(std::forward<A>(arguments)...), this});
  }
};

}  // namespace kingdom
