#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/world/GarrisonArmy.h"
#include "screen/Countdown.h"
#include "screen/Layout.h"

namespace kingdom {

/// What a building tells of its garrison.
struct GarrisonTexts {
  struct Line {
    std::string text;
    std::optional<Color> color = {};  ///< as the layout has it, unless told
  };

  std::string freePlace;  ///< of the row that lets the player join
  std::function<std::string(const GarrisonArmy& army)> title;
  /// Of an army that still needs so much time to arrive, or none. Nothing leaves the line as it is.
  std::function<std::optional<Line>(const GarrisonArmy& army, const TimeLeft& arrives)> status;
};

/// A row of a garrison: an army, or the place that is still free.
struct GarrisonRow {
  double width = 0;
  std::size_t place = 0;
  std::optional<GarrisonArmy> army;
  bool isOpen = false;  ///< its units are listed below it
  std::shared_ptr<const GarrisonTexts> texts;
  std::function<void()> arrived;
  std::function<void()> sentHome;  ///< the player has pressed the button for it
};

class MiracleDetailCell : public TableViewCell {
 public:
  void build();
  void refresh(const GarrisonRow& shown);
  static Size sizeOf(const GarrisonRow& row);

 private:
  void showArmy(const GarrisonArmy& army);
  void showUnits(const GarrisonArmy& army);
  void showStatus(const TimeLeft& arrives);

  struct Ui : Layout {
    Ui() : Layout("MiracleInfoDetailCell.ccbi") {}
    OUTLET(Node, m_moveNode);
    OUTLET(Node, m_unUseNode);
    OUTLET(Label, m_tipTxt, m_unUseNode);
    OUTLET(Node, m_icon);
    OUTLET(Label, m_nameTxt, m_moveNode);
    OUTLET(Label, m_armyNum, m_moveNode);
    OUTLET(Label, m_statusTxt, m_moveNode);
    OUTLET(Node, m_arrow);
    OUTLET(Node, m_renderBg);
    OUTLET(ControlButton, m_BtnRepatriate, "onRepatriateBtnClick");
  } ui;
  GarrisonRow row;
  Ref<Node> units;
  Ref<Countdown> arrival;
};

}  // namespace kingdom
