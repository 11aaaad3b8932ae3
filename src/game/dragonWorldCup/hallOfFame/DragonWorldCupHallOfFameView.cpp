/*
 * Presents the two best alliances of the hall and leads from each banner to its panel. The view
 * keeps no alliances of its own: refreshing and tapping both read the manager's current list.
 * Opening it asks for that list, and the news of its arrival fills in the places.
 */
#include "CommonLib/externPlus.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/hallOfFame/famousAlliances.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The champion of the season and the runner-up, each before a banner that leads to their fighters.
class DragonWorldCupHallOfFameView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("110134"));
    enlargeOnTablet({ui.m_topNode});
    decorateHall(*ui.m_picNode, {ui.m_red1Node, ui.m_red2Node});
    // On a tablet this text, the champion's announcement, is left out.
    ui.m_des2Label->setVisible(!CCCommonUtilsForLua::isIosAndroidPad());
    const auto taps = add(make<TapTracker>(TapLimit{20}));
    taps->addArea(ui.m_red1Node, [] { open(1); });
    taps->addArea(ui.m_red2Node, [] { open(2); });
    // Listening starts before the request goes out, so the answer can't be missed.
    refreshOn({WorldCupNews::hallOfFame}, [this] { refreshView(); });
    WorldCupRequests::hallOfFame();
  }

 private:
  static const std::vector<FamousAlliance>& alliances() { return DragonWorldCupManager::getHallOfFame(); }

  void refreshView() {
    if (alliances().empty()) return;
    ui.first.show(alliances()[0]);
    // A hall with a single alliance leaves the second place as it was.
    if (alliances().size() > 1) ui.second.show(alliances()[1]);
    ui.m_des1Label->setString(getLang("5200154"));
    ui.m_des2Label->setString(alliances()[0].alliAnnouncement);
  }

  static void open(std::size_t rank) {
    // Before the list has arrived its size is 0, so a tap on either banner opens nothing. With one
    // alliance only the first banner works.
    if (rank <= alliances().size())
      openPanel("game.dragonWorldCup.hallOfFame.DragonWorldCupHallOfFamePopupView", {{"rank", rank}});
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupHallOfFameView.ccbi", {.groups = {208, 516, 7, 205}}) {}
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_red1Node);
    OUTLET(Node, m_red2Node);
    FamousPlace first{*this, "1"};
    FamousPlace second{*this, "2"};
    OUTLET(Label, m_des1Label);
    OUTLET(Label, m_des2Label);
  } ui;
};

const RegisterScreen<DragonWorldCupHallOfFameView> screen{
    "game.dragonWorldCup.hallOfFame.DragonWorldCupHallOfFameView"};
// Stands after screen because it reads its path; objects of one source file are initialised in the
// order of their definitions.
const OpenEvent opener{"openDragonWorldCupHallOfFameView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
