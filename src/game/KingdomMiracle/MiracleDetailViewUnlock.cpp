/*
 * Registers a popup with a running countdown to the end of a miracle's change, keeping just the
 * index of the tile and looking the tile up again whenever the time is asked for.
 */
#include "CommonLib/externPlus.h"
#include "game/KingdomMiracle/miracleValue.h"
#include "game/utility/utilityFunc.h"
#include "game/world/tiles.h"
#include "screen/Countdown.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A miracle that is still being built, and for how long.
class MiracleDetailViewUnlock : public PopupView {
 public:
  /// {"index"}, the tile.
  explicit MiracleDetailViewUnlock(const Value& arguments) : index(arguments["index"].integer()) {}

  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    ui.m_titleTxt->setString(getLang("165009"));
    ui.m_msgLabel->setString(getLang("165092"));
    // The label is emptied once no time is left, so it doesn't stay at a last figure.
    add(make<Countdown>([this] { return timeLeft(); },
                        [this](const TimeLeft& left) { ui.m_timeLabel->setString(left ? left.text() : ""); }));
    closeOnTouchOutside(ui.m_touchNode);
  }

 private:
  // A tile that can't be found counts as 0 seconds. With an "updatetime" of 5000000 and a server
  // time of 4970, the value's end is 5000 and 30 seconds are left.
  double timeLeft() const {
    const auto tile = findTile(index);
    return tile ? readMiracleValue(tile->data).timeLeft(static_cast<double>(getTimeStamp())) : 0;
  }

  struct Ui : Layout {
    Ui() : Layout("MiracleDetailViewUnlock.ccbi") {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_msgLabel);
    OUTLET(Label, m_timeLabel);
    OUTLET(Node, m_touchNode);
  } ui;
  const std::int64_t index;
};

const RegisterScreen<MiracleDetailViewUnlock> screen{"game.KingdomMiracle.MiracleDetailViewUnlock"};

}  // namespace

}  // namespace kingdom
