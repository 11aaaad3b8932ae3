#pragma once

#include <optional>
#include <variant>
#include <vector>

#include "engine/Label.h"
#include "screen/Layout.h"
#include "screen/ListView.h"
#include "screen/Reward.h"

namespace kingdom {

/// A range of places and what they earn. Without a last place it goes on to the end.
struct RankRewardWidgetData {
  std::int64_t bottomRank = 0;  ///< shown first
  std::optional<std::int64_t> topRank;
  std::vector<Reward> rewardData;
  std::string tipStr;  ///< how the range stands; "" for nothing

  /// "1", "2 to 10" or "11+".
  std::string title() const;
};

/// A line of the widget: the title of a range, or one of its rewards.
using RankRewardLine = std::variant<RankRewardWidgetData, Reward>;

class RankRewardWidgetCell : public TableViewCell {
 public:
  RankRewardWidgetCell();
  void refresh(const RankRewardLine& line);

 private:
  void showReward(const Reward& reward);

  struct Ui : Layout {
    Ui() : Layout("RankRewardCell.ccbi") {}
    OUTLET(Node, m_titleNode);
    OUTLET(Label, m_titleLabel, m_titleNode);
    OUTLET(Node, m_stateNode);
    OUTLET(Label, m_stateLabel, m_stateNode);
    OUTLET(Node, m_itemNode);
    OUTLET(Node, m_iconNode, m_itemNode);
    OUTLET(Label, m_nameLabel, m_itemNode);
    OUTLET(Label, m_numLabel, m_itemNode);
  } ui;
};

/// The rewards of a ranking, below the places that earn them, for a screen to put into a list's place:
/// ui.m_listNode->add(RankRewardWidget::create(ui.m_listNode->getContentSize(), ranges));
class RankRewardWidget : public ListView<RankRewardWidgetCell, RankRewardLine> {
 public:
  using ListView::ListView;
  static Ref<RankRewardWidget> create(Size size, const std::vector<RankRewardWidgetData>& ranges);
};

}  // namespace kingdom
