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
  void refresh(const SearchEntry& shown);

 private:
  void showPlayer(const PlayerSearchInfo& player);
  void showAlliance(const Value& alliance);
  void setPressed(bool isPressed);
  void open() const;

  struct Ui : Layout {
    Ui() : Layout("SearchCell_lua.ccbi", {.groups = {7, 205, 307}}) {}
    OUTLET(Node, m_playerNode);
    OUTLET(Node, m_allianceNode);
    OUTLET(Label, m_tipLabel);
    OUTLET(Node, m_playerIconNode);
    OUTLET(Node, m_allianceIconNode);
    OUTLET(Label, m_playerNameLabel);
    OUTLET(Label, m_myAlliLabel);
    OUTLET(Sprite, m_flagBg);
    OUTLET(Label, m_kingdomLabel);
    OUTLET(Label, m_alliNameLabel);
    OUTLET(Label, m_leaderLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(Label, m_forceLabel);
    OUTLET(Label, m_alliLanLabel);
    OUTLET(Node, m_clickNode1);
    OUTLET(Node, m_clickNode2);
    OUTLET(Node, m_clickNode);
    OUTLET(Node, m_bg);
  } ui;
  SearchEntry entry;
};

/// One alliance, or two players beside each other.
class SearchRowCell : public TableViewCell {
 public:
  static Size size();
  void refresh(const SearchRow& row);

 private:
  std::vector<Ref<SearchCell>> cells;
};

}  // namespace kingdom
