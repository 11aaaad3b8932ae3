#pragma once

#include "screen/AnimatedLayout.h"

namespace kingdom {

/// Coins that fly out of a treasure, once. It shows by how much the gold was multiplied: by 1, 2, 5 or 10.
class FBOpenBoxAni : public Node {
 public:
  explicit FBOpenBoxAni(int multiple);

 protected:
  void onEnter() override;

 private:
  struct Ui : AnimatedLayout {
    Ui() : AnimatedLayout("BaozangCoin_v2.ccbi", {.controller = "FBOpenBoxAniOwner"}) {}
    OUTLET(Node, m_oneNode);
    OUTLET(Node, m_twoNode);
    OUTLET(Node, m_fiveNode);
    OUTLET(Node, m_tenNode);
    OUTLET(Node, m_mutiNode);
  } ui;
};

}  // namespace kingdom
