#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"
#include "screen/Reward.h"

namespace kingdom {

/// A reward of the story's tasks, in one of two forms.
struct ChapterRewardLayout : Layout {
  using Layout::Layout;
  OUTLET(Node, m_picNode);
  OUTLET(Label, m_numLabel);
  OUTLET(Sprite, m_colourSprite);

  void show(const Reward& reward, const RewardFace& face) const;
};

/// A small icon with its count.
class ChapterRewardCell : public Node {
 public:
  explicit ChapterRewardCell(const Reward& reward);

 private:
  ChapterRewardLayout ui{"ChapterRewardCell.ccbi"};
};

/// A row with the name beside it. A tap on one with an item tells more of that, until the next touch.
class ChapterRewardCellV2 : public Node {
 public:
  static constexpr double height = 95;

  explicit ChapterRewardCellV2(const Reward& reward);

  bool onTouchBegan(Point point) override;
  void onTouchEnded(Point point) override;

 private:
  struct Ui : ChapterRewardLayout {
    Ui() : ChapterRewardLayout("ChapterRewardCell_v2.ccbi") {}
    OUTLET(Label, m_nameLabel);
  } ui;
  std::string itemId;
  Ref<Node> bubble;
};

/// How many rewards there is room for in a list.
inline constexpr std::size_t mostChapterRewards = 4;
/// The first of a list side by side, in the stead of what the place showed.
void showChapterRewards(Node& place, const Value& rewards, double scale);

}  // namespace kingdom
