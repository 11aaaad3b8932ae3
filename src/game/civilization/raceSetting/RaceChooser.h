#pragma once

#include "engine/Label.h"
#include "game/civilization/raceSetting/raceChange.h"
#include "screen/Layout.h"

namespace kingdom {

/// What all layouts have on which the player chooses a civilization.
struct RaceChoiceLayout : Layout {
  using Layout::Layout;
  OUTLET(Label, m_selectLabel);
  OUTLET(Node, node_cost);
  OUTLET(Label, m_numLabel, node_cost);
  OUTLET(ControlButton, m_buyButton, "onBuyButtonClick");
  OUTLET(ControlButton, m_closeButton, "onCloseButtonClick");
  OUTLET(ControlButton, m_leftButton, "onLeftButtonClick");
  OUTLET(ControlButton, m_rightButton, "onRightButtonClick");
};

/// Where the player chooses: "showType" of the screen's arguments.
enum class RaceShowType {
  Optional = 0,  ///< and can go again without a choice
  Needed = 1,
  Lesson = 2,  ///< of the guide, in the home city
};

/// What a screen of civilizations does about the one that it shows: its price, the button that chooses it, and what
/// follows. It closes the screen that it stands in.
class RaceChooser : public Node {
 public:
  struct Look {
    std::string pack;                ///< begins the names of the packs of pictures
    const char* current = "190055";  ///< what the button says of the player's own civilization
    bool isGrouped = false;          ///< "1,200"
    bool isForced = false;           ///< the news that pictures are to be downloaded
  };
  RaceChooser(RaceChoiceLayout& ui, RaceShowType showType, Look look);

  /// A row of "civilization".
  void show(const Value& shown);

 protected:
  void onEnter() override { allowHardExit(showType == RaceShowType::Optional); }
  void onExit() override { allowHardExit(true); }

 private:
  void allowHardExit(bool isAllowed) const;
  void showPrice();
  void press();
  void takeAnswer(RacePictures pictures);
  void leave();

  const RaceChoiceLayout& ui;
  const RaceShowType showType;
  const Look look;
  const double usualFont;
  Value civilization;
};

}  // namespace kingdom
