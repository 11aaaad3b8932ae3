/*
 * Builds the sideways track of milestone chests. create() loads the layout and calls show(), which
 * puts one node for each milestone on a mount inside a scroll view, at a fixed pitch. The starting
 * position is chosen once, from the first milestone that isCurrent() accepts. After that the nodes
 * refresh themselves.
 */
#include "game/fortress/FortressProView.h"

#include "Editor/CustomUtility.h"
#include "game/fortress/FortressController.h"
#include "game/fortress/FortressProNode.h"

namespace kingdom {

namespace {

bool isCurrent(const PointMilestone& milestone) {
  const auto& expedition = FortressController::getInstance();
  return milestone.isCurrent(expedition.pointsOf(milestone.type), expedition.isHasGetReward(milestone.id));
}

}  // namespace

Ref<FortressProView> FortressProView::create(const std::vector<PointMilestone>& milestones) {
  const auto track = make<FortressProView>();
  if (milestones.empty()) return nullptr;
  CustomUtility::LoadUi(track->ui, *track);
  track->show(milestones);
  return track;
}

void FortressProView::show(const std::vector<PointMilestone>& milestones) {
  constexpr double pitch = 166;
  constexpr double margin = 5;
  constexpr double roomBehind = 100;
  const Size box = ui.m_listNode->getContentSize();
  const auto list = ui.m_listNode->add(make<ScrollView>(box, Direction::Horizontal));
  // This Ref keeps the mount alive between leaving the layout and joining the scroll container.
  const Ref<Node> mount = ui.m_mountNode;
  mount->removeFromParent();
  mount->setPositionX(margin);
  list->getContainer()->addChild(mount);

  for (std::size_t i = 0; i < milestones.size(); ++i) {
    const auto chest = mount->add(make<FortressProNode>(milestones[i]));
    chest->setPositionX(static_cast<double>(i) * pitch);
    // True for the third, sixth and ninth chest, at i = 2, 5 and 8.
    const bool isThird = i % 3 == 2 && i < 9;
    chest->setIsSpecial(isThird);
  }

  // When none is current, this equals the number of milestones, which firstShown() answers with 0.
  const auto current = std::ranges::find_if(milestones, isCurrent) - milestones.begin();
  const double begin = pitch * static_cast<double>(firstShown(static_cast<std::size_t>(current), milestones.size()));
  const double length = static_cast<double>(milestones.size()) * pitch + margin + roomBehind;
  // The content must reach a full box beyond begin, or that chest could not stand at the left end.
  // Four chests give 4 * 166 + 5 + 100 = 769, but with the second one first, a box 640 wide needs
  // 166 + 640 = 806.
  list->setScrollSize({std::max(length, begin + box.width), box.height});
  // The way cannot be drawn off its beginning.
  list->setScrollHandler([list = list.get()] {
    if (list->getContentOffset().x > 0) list->setContentOffset({0, list->getContentOffset().y});
  });
  list->setContentOffset({-begin, 0});
}

// Keeps three chests in view where there are that many: of 10, a current 4 stays 4, while 9
// becomes min(9, 7) = 7. With fewer than three, current is returned as it is, which also keeps
// count - inView from wrapping below zero.
std::size_t FortressProView::firstShown(std::size_t current, std::size_t count) {
  if (current >= count) return 0;
  constexpr std::size_t inView = 3;
  return count >= inView ? std::min(current, count - inView) : current;
}

}  // namespace kingdom
