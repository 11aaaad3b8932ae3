#pragma once

#include "engine/Control.h"
#include "screen/buyDialog.h"

namespace kingdom {

/// Sells through the button that it is put into, by `askToPay`. The button is on while there is something on offer,
/// also when a time runs out. In a row that a list uses again, an open question stays with what it was asked about:
///
///     sale = sellThrough(*ui.m_unloadBtn);
///     sale->offer([id = ship.id] { return unloading(id); }, [id = ship.id](const Deal&) { unload(id); });
class Sale : public Node {
 public:
  using Look = std::function<std::optional<Deal>()>;
  using Pay = std::function<void(const Deal& deal)>;

  /// What the button sells from now on. Both functions may be called when the row shows something else, so they own
  /// what they need.
  void offer(Look look, Pay pay);

 protected:
  void onEnter() override;

 private:
  friend Ref<Sale> sellThrough(Control& button);
  void show();
  void start();

  Look look;
  Pay pay;
};

Ref<Sale> sellThrough(Control& button);

}  // namespace kingdom
