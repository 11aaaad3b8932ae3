#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/fortress/expeditionHistory.h"
#include "screen/Layout.h"
#include "screen/RewardDetails.h"

namespace kingdom {

/// A line about a past stage of the expedition.
struct HistoryRow {
  enum Kind { Title, Heading, Kingdom, Lord };
  Kind kind = Title;
  std::int64_t time = 0;     ///< of a title, in seconds
  std::string heading = {};  ///< id of its text
  ExpeditionResult::Kingdom kingdom = {};
  ExpeditionLord lord = {};
  std::int64_t stage = 0;  ///< in which the lord has come to his place
};

/// A tap on a lord shows what his place has earned.
class FortressHistoryCell : public TableViewCell {
 public:
  FortressHistoryCell();
  static Size sizeOf(const HistoryRow& row) { return {620, row.kind == HistoryRow::Title ? 45.0 : 60.0}; }
  void refresh(const HistoryRow& shown);

 private:
  void showKingdom(const ExpeditionResult::Kingdom& kingdom);
  void showLord(const ExpeditionLord& lord);
  void write(std::int64_t place, const std::string& name, const std::string& server, bool isRed);

  HistoryRow row;
  Ref<RewardDetails> details;
  struct Ui : Layout {
    Ui() : Layout("FortressHistoryCell") {}
    OUTLET(Node, m_titleNode);
    OUTLET(Label, m_titleLabel, m_titleNode);
    OUTLET(Node, m_topNode);
    OUTLET(Label, m_topLabel, m_topNode);
    OUTLET(Node, m_rankNode);
    OUTLET(Label, m_rankLabel, m_rankNode);
    OUTLET(Node, m_bgRed);
    OUTLET(Node, m_bgGreen);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_playerLabel, m_rankNode);
    OUTLET(Label, m_serverLabel, m_rankNode);
  } ui;
};

}  // namespace kingdom
