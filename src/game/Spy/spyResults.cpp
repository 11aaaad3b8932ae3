/*
 * Two windows tell what a spying item found, one the player's tile and the other the time left of
 * his protection. Both build on SpyResultView, whose show() loads the layout and fills the shared
 * parts. Each build() calls it first and then sees to m_pLabel2, at once for the tile and through
 * a ticker for the time.
 */
#include "CommonLib/externPlus.h"
#include "game/utility/utilityFunc.h"
#include "game/world/tiles.h"
#include "screen/Ticker.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What a spy has found out about a player.
class SpyResultView : public PopupView {
 protected:
  SpyResultView(std::string layout, std::string name) : ui(std::move(layout)), name(std::move(name)) {}

  void show(const char* buttonText, std::function<void()> pressed) {
    // Loading comes before the outlets are used, which is also why each build() calls show()
    // before it touches a label.
    load(ui);
    ui.m_nameLabel->setString(getLang("9440153"));
    ui.m_pLabel1->setString(getLang("9440154", name));
    ui.m_okBtn->setTitle(getLang(buttonText));
    ui.m_okBtn.on(std::move(pressed));
    closeOnTouchOutside(ui.m_bg, {OutsideTouch::When::Press});
  }

  struct Ui : Layout {
    explicit Ui(std::string file) : Layout(std::move(file), {.viewType = 1}) {}
    OUTLET(Node, m_bg);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_pLabel1);
    OUTLET(Label, m_pLabel2);
    OUTLET(ControlButton, m_okBtn, "onOkBtnClick");
  } ui;

 private:
  const std::string name;
};

/// Where the player lives.
class LocationSpyView : public SpyResultView {
 public:
  /// {"name", "location": a tile}
  explicit LocationSpyView(const Value& result)
      : SpyResultView("LocationSpyView.ccbi", result["name"].text()), tile(result["location"].integer()) {}

  void build() override {
    // The jump takes the tile's number as it is, and only the text needs it split into x and y.
    show("106228", [this] { goToTile(tile); });
    const TilePoint point = pointOf(tile);
    ui.m_pLabel2->setString(getLang("9440155", point.x, point.y));
  }

 private:
  const std::int64_t tile;
};

/// For how long nobody may attack the player.
class ProtectionSpyView : public SpyResultView {
 public:
  /// {"name", "time": the end in milliseconds}
  explicit ProtectionSpyView(const Value& result)
      : SpyResultView("ProtectionSpyView.ccbi", result["name"].text()), end(result["time"].integer() / 1000) {}

  void build() override {
    show("101274", [this] { closeSelf(); });
    add(make<Ticker>(1, [this] { showTime(); }));
  }

 private:
  void showTime() {
    // Counted in seconds. An end of 1700000060 at the time 1700000000 leaves 60.
    const std::int64_t left = end - getTimeStamp();
    // At zero the protection already counts as over, so no negative time is ever formatted.
    ui.m_pLabel2->setString(left > 0 ? getLang("9440156", format_time(static_cast<double>(left))) : getLang("9440175"));
  }

  // In seconds: the division in the constructor drops the rest, so 1700000060999 milliseconds
  // become 1700000060.
  const std::int64_t end;
};

// showSecret opens both windows by these names.
const RegisterScreen<LocationSpyView> location{"game.Spy.LocationSpyView"};
const RegisterScreen<ProtectionSpyView> protection{"game.Spy.ProtectionSpyView"};

}  // namespace

}  // namespace kingdom
