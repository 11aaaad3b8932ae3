/*
 * Shows one alliance science in a popup and sends a gift to it when the donate button is tapped.
 * The popup keeps no copy of the science besides its id: show() reads the game's record afresh
 * when news of the science or of requests comes in. A tap itself changes no label; the new numbers
 * appear once the command's answer has been stored and announced.
 */
#include "CommonLib/LuaCommandBase.h"
#include "game/alliance/scienceCommands.h"
#include "game/alliance/sciences.h"
#include "game/utility/utilityFunc.h"
#include "screen/OpenEvent.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Gives to a science of the alliance, as often as the server takes it.
class AllianceScienceDonateView : public PopupView {
 public:
  /// {"scienceId"}
  explicit AllianceScienceDonateView(const Value& arguments) : science(arguments["scienceId"].integer()) {}

  void build() override {
    load(ui);
    ui.m_donateBtn.on([this] { donateToScience(science); });
    ui.m_closeBtn.on([this] { closeSelf(); });
    refreshOn({"msg_al_science_push", askedNews}, [this] { show(); });
  }

 private:
  void show() {
    const auto state = allianceScience(science);
    // Taken once, so that the tests for research and funding below judge the same moment.
    const auto now = static_cast<double>(getWorldTime());
    ui.m_nameLabel->setString(getLang(state.name));
    ui.m_lvLabel->setString(getLang("102272", state.level));
    ui.m_starLabel->setString(std::to_string(state.starsReached) + "/" + std::to_string(state.stars));
    ui.m_progressLabel->setString(CC_CMDITOA(state.starProgress) + "/" + CC_CMDITOA(state.neededProgress));
    const bool takesMore = !state.isMastered() && !state.isResearched(now) && !state.isFunded(now);
    // The key is the id as text, just what DonateScienceCmd returns from paidFor(); the two must
    // stay alike for a donation under way to be found here.
    ui.m_donateBtn->setEnabled(takesMore && !isAsked(std::to_string(science)));
  }

  struct Ui : Layout {
    Ui() : Layout("AllianceScienceDonateView.ccbi") {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_lvLabel);
    OUTLET(Label, m_starLabel);
    OUTLET(Label, m_progressLabel);
    OUTLET(ControlButton, m_donateBtn, "onDonateClick");
    OUTLET(ControlButton, m_closeBtn, "onCloseClick");
  } ui;
  const std::int64_t science;
};

const RegisterScreen<AllianceScienceDonateView> screen{"game.alliance.AllianceScienceDonateView"};
const OpenEvent opener{"open_AllianceScienceDonateView", screen.path, OpenEvent::Window, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
