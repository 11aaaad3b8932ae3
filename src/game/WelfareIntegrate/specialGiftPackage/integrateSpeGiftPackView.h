#pragma once

#include "game/LiBao/SevenDayPay/LuckyDraw.h"

namespace kingdom {

/// The first page of the seven-day sale, with its packs and its lucky draw, in the room of a page of the welfare
/// centre. The centre doesn't list it: who wants it there registers a WelfarePage that makes one.
class integrateSpeGiftPackView : public Node {
 public:
  explicit integrateSpeGiftPackView(Size room);

 protected:
  void onEnter() override;

 private:
  void show();

  struct Ui : LuckyDrawUi {
    explicit Ui(Size room)
        : LuckyDrawUi("integrateSpeGiftPackView.ccbi", {.groups = {11, 305, 310, 509, 7, 8}, .viewSize = room}) {}
    OUTLET(Node, m_oldPageNode);
  } ui;
  const Ref<SevenDayPayController> controller = make<SevenDayPayController>();
  Ref<LuckyDraw> draw;
};

}  // namespace kingdom
