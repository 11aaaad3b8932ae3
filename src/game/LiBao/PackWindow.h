#pragma once

#include "game/LiBao/Pack.h"
#include "screen/PopupView.h"

namespace kingdom {

/// A window about one pack, which closes with a tap beside it. The adverts below stand still for it.
class PackWindow : public PopupView {
 public:
  /// `arguments` names the pack under "packId". What the window shows stays as it was then.
  /// It is null when the pack is no longer there.
  explicit PackWindow(const Value& arguments);

 protected:
  void loadPack(Layout& ui);
  void onEnter() override;
  void onExit() override;

  PackRef pack;
};

}  // namespace kingdom
