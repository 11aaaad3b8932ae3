#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/civilization/raceSetting/RaceSettingBarCell.h"
#include "game/civilization/raceSetting/RaceSettingCell.h"
#include "game/utility/LeafedPages.h"
#include "screen/ListView.h"

namespace kingdom {

/// The card of a civilization. One of its bars at a time can be open, with a list of features in the place of the
/// description.
class RaceSettingMidCell : public TableViewCell {
 public:
  explicit RaceSettingMidCell(Size size);
  /// A row of "civilization", or nothing for those that are still to come. No bar is open then.
  void refresh(const Value& shown);

 private:
  enum CivilCellBarIndex { Default = 0, Castle = 1, Hero = 2, Dragon = 3 };

  void showPictures(std::int64_t type);
  void showFigure(std::int64_t type);
  void addBars();
  void toggle(int bar);
  /// Open bars and those above them stand at the top of the card, the others at its foot.
  void refreshUI();
  void refreshTable();

  struct Ui : Layout {
    Ui() : Layout("RaceSettingMidCell.ccbi", {.groups = {520}}) {}
    OUTLET(Node, m_shrinkJpNode);
    OUTLET(Node, m_shrinkVikNode);
    OUTLET(Node, m_shrinkMidNode);
    OUTLET(Node, m_commonNode);
    OUTLET(Node, m_belowNode);
    OUTLET(Node, m_noNode);
    OUTLET(Node, node_common);
    OUTLET(Node, node_bottom, node_common);
    OUTLET(Node, node_top, node_common);
    OUTLET(Node, m_unfoldNode, node_common);
    OUTLET(Node, m_desNode, node_common);
    OUTLET(Node, m_listTableView);
    OUTLET(Label, m_nameLabel, node_common);
    OUTLET(Label, m_desLabel, m_desNode);
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_midNode);
    OUTLET(Node, m_midFireNode1);
    OUTLET(Node, m_midFireNode2);
    OUTLET(Node, m_vikNode);
    OUTLET(Node, m_vikFireNode1);
    OUTLET(Node, m_vikFireNode2);
    OUTLET(Node, m_jpNode);
    OUTLET(Node, m_jpFireNode1);
    OUTLET(Node, m_jpFireNode2);
  } ui;
  using Features = PageScroll<ListView<RaceSettingCell, RaceFeature>>;
  Ref<Features> list;
  double barHeight = 0;
  double topPlace = 0;  ///< of an open bar, above the place of the closed ones
  double listPlace = 0;
  Value civilization;
  std::vector<Ref<RaceSettingBarCell>> bars;
  int m_nowBarIndex = Default;
};

}  // namespace kingdom
