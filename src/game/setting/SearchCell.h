/*
 * Declares the cell for one search result and the table row that holds such cells side by side.
 * The row passes each entry on through refresh(), and the cell keeps it for the tap.
 */
#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/setting/searchResults.h"
#include "screen/Layout.h"

namespace kingdom {

/// A player or an alliance that was found; a tap tells more of it.
class SearchCell : public Node {
 public:
  SearchCell();
  // Can be called again with an entry of the other kind: both parts are shown or hidden anew each
  // time.
  void refresh(const SearchEntry& shown);

 private:
  void showPlayer(const PlayerSearchInfo& player);
  void showAlliance(const Value& alliance);
  // Also sets the normal colour when a cell is filled, not only when a finger is lifted.
  void setPressed(bool isPressed);
  void open() const;

  struct Ui : Layout {
    Ui() : Layout("SearchCell_lua.ccbi", {.groups = {7, 205, 307}}) {}
    OUTLET(Node, m_playerNode);
    OUTLET(Node, m_allianceNode);
    OUTLET(Label, m_tipLabel);
    OUTLET(Node, m_playerIconNode, m_playerNode);
    OUTLET(Node, m_allianceIconNode, m_allianceNode);
    OUTLET(Label, m_playerNameLabel, m_playerNode);
    OUTLET(Label, m_myAlliLabel, m_playerNode);
    OUTLET(Sprite, m_flagBg, m_playerNode);
    OUTLET(Label, m_kingdomLabel, m_playerNode);
    OUTLET(Label, m_alliNameLabel, m_allianceNode);
    OUTLET(Label, m_leaderLabel, m_allianceNode);
    OUTLET(Label, m_numLabel, m_allianceNode);
    OUTLET(Label, m_forceLabel, m_allianceNode);
    OUTLET(Label, m_alliLanLabel, m_allianceNode);
    OUTLET(Node, m_clickNode1, m_playerNode);
    OUTLET(Node, m_clickNode2, m_playerNode);
    OUTLET(Node, m_clickNode, m_allianceNode);
    OUTLET(Node, m_bg);
  } ui;
  SearchEntry entry;
};

/// One alliance, or two players beside each other.
class SearchRowCell : public TableViewCell {
 public:
  // Static, so the size can be asked for before any row exists; it depends only on the device.
  static Size size();
  void refresh(const SearchRow& row);

 private:
  // Grows to the longest row shown so far; cells beyond the current row are hidden.
  std::vector<Ref<SearchCell>> cells;
};

}  // namespace kingdom
