/*
 * Lists the lines to the server that an event brings and puts the game on the one tapped. The
 * event's data becomes a vector of lines, and each cell keeps a copy of the line it shows. The
 * choice lives in the engine's stored defaults, which both tell the current line and carry the new
 * one over the restart.
 */
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "engine/UserDefault.h"
#include "game/deviceAccount/GameAccount.h"
#include "screen/ListView.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A way to the game's server.
struct Line {
  std::string name;
  std::string ip;
  std::int64_t port = 0;

  // Address and port must both match: the same address on another port counts as another line.
  bool isInUse() const {
    const auto& defaults = engine().defaults;
    return defaults.getStringForKey("account_ip") == ip && defaults.getIntegerForKey("account_port") == port;
  }
  void use() const {
    engine().defaults.setStringForKey("account_ip", ip);
    engine().defaults.setIntegerForKey("account_port", port);
    // Saved before the restart, so that the game finds the new line when it starts anew.
    engine().defaults.save();
    restartGame();
  }
};

class SelectNetCell : public TableViewCell {
 public:
  SelectNetCell() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_btn.on([this] { line.use(); });
  }
  void refresh(const Line& shown) {
    line = shown;
    ui.m_btn->setTitle(line.name);
    // The line in use can't be tapped, which spares a restart that would change nothing.
    ui.m_btn->setEnabled(!line.isInUse());
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("SelectNetCell.ccbi") {}
    OUTLET(ControlButton, m_btn, "onBtnClick");
  } ui;
  Line line;
};

/// Lets the player choose another line when the one to the server is slow. The game starts anew on it.
class SelectNetView : public PopupView {
 public:
  /// {"lines": [{"name", "ip", "port"}]}
  explicit SelectNetView(const Value& data) {
    for (const auto& line : data["lines"].items())
      lines.push_back({line["name"].text(), line["ip"].text(), line["port"].integer()});
  }

  void build() override {
    load(ui);
    beginPanel();
    const auto list =
        ui.m_infoList->add(make<ListView<SelectNetCell, Line>>(ui.m_infoList->getContentSize(), Size{620, 80}));
    list->show(lines);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("SelectNetView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_infoList);
  } ui;
  std::vector<Line> lines;
};

const RegisterScreen<SelectNetView> screen{"game.CommonPopup.SelectNetView"};
// Unless "server.hasLines" is set in the defaults, the event opens nothing.
const HostEvent opener{"open_SelectNetView", [](Value& data, const std::string&) {
                         if (engine().defaults.getBoolForKey("server.hasLines")) openPanel(screen.path, data);
                       }};

}  // namespace

}  // namespace kingdom
