/*
 * Asks the server about the central areas and shows them as ten uniform rows. The request and the
 * list don't know each other: the answer goes out as the event `areasTold`, and the open list
 * fills itself when it hears that. A tap on a row opens a second window, which closes at a touch
 * outside.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "game/utility/nodeDecoration.h"
#include "screen/ListView.h"
#include "screen/cellSize.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The server has told of the areas in the centre of the neutral land; with what it says.
constexpr const char* areasTold = "centerArea_get_data";

/// The game lets the server tell of them.
const HostFunction askForAreas{
    "CenterAreaListCommand.send", [](const Value& server) {
      // The name given to toldAs() has to be the one that the list listens to in refreshOn(), or
      // the answer would change nothing on the screen.
      send({.name = "neutral.center.area", .params = {{"serverId", server.integer()}}, .succeeded = toldAs(areasTold)});
    }};

class CenterAreaListCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    // Measured on each axis by itself: a move of 8 across and 9 up stays within 10, although it is
    // about 12 long.
    constexpr TapLimit limit{.distance = 10, .way = TapLimit::EachAxis, .inside = true};
    add(make<TapTracker>(limit))->addArea(ui.m_hintBGNode, [] {
      openWindow("game.NeutralLand.CenterAreaListPopUpView");
    });
  }
  // The row's number is not used; what a cell shows comes from its layout alone.
  void refresh(int) {}

 private:
  struct Ui : Layout {
    Ui() : Layout("CenterAreaListCell.ccbi") {}
    OUTLET(Node, m_hintBGNode);
  } ui;
};

/// The areas in the centre of the neutral land.
class CenterAreaListView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel();
    addBlackGround(*this, getExtendHeight());
    // Before the list is made, since that takes over the size which the node has by then.
    growDown(*ui.m_infoList);
    list = ui.m_infoList->add(make<Areas>(ui.m_infoList->getContentSize(), cellSize<CenterAreaListCell>()));
    ui.m_tipBtn.on([] { LuaController::showFAQ("45251"); });
    refreshOn({areasTold}, [this] { list->show({1, 2, 3, 4, 5, 6, 7, 8, 9, 10}, Areas::Offset::Keep); });
  }

 private:
  using Areas = ListView<CenterAreaListCell, int>;

  struct Ui : Layout {
    Ui() : Layout("CenterAreaListView.ccbi") {}
    OUTLET(Node, m_infoList);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  Ref<Areas> list;
};
const RegisterScreen<CenterAreaListView> screen{"game.NeutralLand.CenterAreaListView"};

class CenterAreaListPopUpView : public PopupView {
 public:
  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    closeOnTouchOutside(ui.m_touchNode);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("CenterAreaListPopUpView.ccbi") {}
    OUTLET(Node, m_touchNode);
  } ui;
};
const RegisterScreen<CenterAreaListPopUpView> popup{"game.NeutralLand.CenterAreaListPopUpView"};

}  // namespace

}  // namespace kingdom
