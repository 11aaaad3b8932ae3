#pragma once

#include <variant>

#include "engine/TableView.h"
#include "screen/Reward.h"
#include "screen/rankRow.h"

namespace kingdom {

/// Somebody in the ranking of an event.
struct EventRankRow {
  std::int64_t place = 0;
  std::string name;
  std::string kingdom;
  std::string value;  ///< what was paid, spent or won
  bool isOwn = false;
  bool isNameHidden = false;
};
/// From {"rankList", "myHide"}. One's own name is hidden when the latter says so, that of others as their entries say.
std::vector<EventRankRow> readEventRanking(const Value& reply, const std::string& ownUid);

/// Layouts of other events have the same nodes.
class ActivityRankListRankCell : public TableViewCell {
 public:
  explicit ActivityRankListRankCell(const char* layout = "ActivityRankListRankCell.ccbi");
  void refresh(const EventRankRow& row);

 private:
  struct Ui : Layout {
    explicit Ui(const char* file) : Layout(file, {.groups = {7}}) {}
    RankMarks marks{*this};
    OUTLET(Label, m_text1);
    OUTLET(Label, m_text2);
    OUTLET(Label, m_text3);
  } ui;
};

/// A line in the list of what places earn: a range of them, or one of its rewards.
struct RankedPlaces {
  std::string title;  ///< "1" or "2-10"
};
using EventRewardLine = std::variant<RankedPlaces, Reward>;
/// From {"reward": [{"min", "max", "reward"}]}.
std::vector<EventRewardLine> readEventRewards(const Value& reply);

class ActivityRankListRewardCell : public TableViewCell {
 public:
  ActivityRankListRewardCell();
  void refresh(const EventRewardLine& line);

 private:
  struct Ui : Layout {
    Ui() : Layout("ActivityRankListRewardCell.ccbi") {}
    OUTLET(Node, m_subTitleNode);
    OUTLET(Label, m_subTitleLabel, m_subTitleNode);
    OUTLET(Node, m_itemNode);
    OUTLET(Node, m_iconNode, m_itemNode);
    OUTLET(Label, m_nameLabel, m_itemNode);
    OUTLET(Label, m_numLabel, m_itemNode);
    OUTLET(Node, m_touchNode);
  } ui;
  std::string itemId;  ///< that a finger can ask about; "" for other lines
};

}  // namespace kingdom
