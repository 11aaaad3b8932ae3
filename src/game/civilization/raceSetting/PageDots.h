#pragma once

#include "engine/Node.h"

namespace kingdom {

/// A row of dots that tells which page is shown.
class PageDots : public Node {
 public:
  explicit PageDots(int count);
  void show(int page);

 private:
  double placeOf(int page) const;

  int count;
  Ref<Node> marker;
};

}  // namespace kingdom
