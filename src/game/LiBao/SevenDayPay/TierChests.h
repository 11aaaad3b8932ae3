#pragma once

#include "engine/Control.h"
#include "engine/Label.h"
#include "game/LiBao/SevenDayPay/SevenDayPayController.h"
#include "screen/Layout.h"

namespace kingdom {

/// A chest on the way through a series. It can be claimed when its tier is bought.
struct TierChest {
  enum State { Closed, Due, Open };
  std::string tierId;
  std::int64_t stage = 0;
  State state = Closed;
};
std::vector<TierChest> tierChests(const SevenDayPage& page);

/// The chests of a page along its bar, three at most.
class TierChests {
 public:
  TierChests(Layout& ui, const Outlet<Node>& group);
  void show(int page, const SevenDayPage& record, Ref<SevenDayPayController> controller);

 private:
  void open(std::size_t place);

  /// One of them, by its number.
  struct Chest {
    Chest(Layout& ui, const Outlet<Node>& group, const std::string& number)
        : whole(ui, "m_stageNode" + number, group),
          text(ui, "m_stageTxt" + number, whole),
          closed(ui, "m_stageCloseNode" + number, whole),
          opened(ui, "m_stageOpenNode" + number, whole),
          sparks(ui, "m_stageParNode" + number, whole),
          button(ui, "m_stageBtn" + number, whole, "onStageBtn" + number + "Click") {}
    Outlet<Node> whole;
    Outlet<Label> text;
    Outlet<Node> closed;
    Outlet<Node> opened;
    Outlet<Node> sparks;
    Outlet<ControlButton> button;
  };
  Chest places[3];
  int page = 0;
  std::vector<TierChest> chests;
  Ref<SevenDayPayController> controller;
};

}  // namespace kingdom
