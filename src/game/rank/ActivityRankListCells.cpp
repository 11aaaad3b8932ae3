/*
 * Turns an event's ranking and reward replies into plain rows, and draws those rows in list cells.
 * The two readers flatten nested server data into vectors in the server's order. The two cells
 * then take one entry at a time through refresh(), which can be called again with a different
 * entry.
 */
#include "game/rank/ActivityRankListCells.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/utility/gameConst.h"
#include "screen/PressTip.h"
#include "screen/items.h"

namespace kingdom {

std::vector<EventRankRow> readEventRanking(const Value& reply, const std::string& ownUid) {
  std::vector<EventRankRow> rows;
  const Value list = reply["rankList"];
  for (const auto& entry : list.items()) {
    const bool isOwn = entry["uid"].text() == ownUid;
    // The place comes from the position in the list: rows.size() is still 0 while the first row is
    // built, which gives 1.
    rows.push_back({.place = static_cast<std::int64_t>(rows.size()) + 1,
                    .name = entry["name"].text(),
                    .kingdom = entry["name"].text(),  // the server tells no other
                    .value = entry["val"].text(),
                    .isOwn = isOwn,
                    .isNameHidden = (isOwn ? reply["myHide"] : entry["hideKing"]).integer() == 1});
  }
  return rows;
}

std::vector<EventRewardLine> readEventRewards(const Value& reply) {
  std::vector<EventRewardLine> lines;
  const Value ranges = reply["reward"];
  for (const auto& range : ranges.items()) {
    const std::string first = range["min"].text(), last = range["max"].text();
    // The ends are compared as text: "3" and "3" give "3", while "4" and "10" give "4-10".
    lines.push_back(RankedPlaces{first == last ? first : first + "-" + last});
    // The rewards follow their heading directly, because in the flat list only the order tells
    // which places a reward belongs to.
    for (auto& reward : readRewards(range["reward"])) lines.push_back(std::move(reward));
  }
  return lines;
}

ActivityRankListRankCell::ActivityRankListRankCell(const char* layout) : ui(layout) {
  CustomUtility::LoadUi(ui, *this);
}

void ActivityRankListRankCell::refresh(const EventRankRow& row) {
  ui.marks.show(row.place, row.isOwn, true);
  ui.m_text1->setString(rankedName(row.name, row.isNameHidden));
  // row.kingdom carries the name too, so it has to go blank along with a hidden name.
  ui.m_text2->setString(row.isNameHidden ? "" : getLang("111895", row.kingdom));
  ui.m_text3->setString(row.value);
}

ActivityRankListRewardCell::ActivityRankListRewardCell() {
  CustomUtility::LoadUi(ui, *this);
  // The lambda reads itemId when it is called, so the one tip made here serves whatever line the
  // cell shows by then.
  const auto bubble = [this] { return itemId.empty() ? nullptr : createItemBubble(itemId); };
  const auto tip = add(make<PressTip>(ui.m_touchNode, bubble, nullptr, PressTip::Place::AboveFinger));
  tip->slip = 14.14;
}

void ActivityRankListRewardCell::refresh(const EventRewardLine& line) {
  const auto* places = std::get_if<RankedPlaces>(&line);
  const auto* reward = std::get_if<Reward>(&line);
  // A line holds one alternative of the variant, so exactly one of the two pointers is set and one
  // of the two nodes is visible.
  ui.m_subTitleNode->setVisible(places);
  ui.m_itemNode->setVisible(reward);
  if (places) ui.m_subTitleLabel->setString(getLang("165225", places->title));
  if (reward) {
    LibaoCommonFunc::createRewardItemInfo(
        *reward, {.icon = *ui.m_iconNode, .side = 50, .name = ui.m_nameLabel, .count = ui.m_numLabel});
  }
  // Set for each line, or a heading would keep the id of the item that the cell showed before.
  itemId = reward && reward->type == R_GOODS ? reward->id : "";
}

}  // namespace kingdom
