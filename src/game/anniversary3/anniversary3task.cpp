/*
 * Shows either a heading or a task in one reusable cell. Both layouts are loaded once, and refresh
 * stores the line, shows the layout that fits and fills it. The button reads the stored line at
 * the time of the tap.
 */
#include "game/anniversary3/anniversary3task.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/icons.h"

namespace kingdom {

Size Anniversary3Task::sizeOf(const AnniversaryLine& line) {
  return {640, std::holds_alternative<AnniversaryHeading>(line.row) ? 190.0 : 70.0};
}

Anniversary3Task::Anniversary3Task() {
  CustomUtility::LoadUi(heading, *add(make<Node>()));
  CustomUtility::LoadUi(part, *add(make<Node>()));
  part.m_goButton.on([this] {
    // The callback can rebuild the list and so overwrite this cell's line. Copies of the function
    // and the task outlive that.
    const auto go = line.go;
    if (const auto* task = std::get_if<AnniversaryTask>(&line.row)) go(AnniversaryTask(*task));
  });
}

void Anniversary3Task::refresh(const AnniversaryLine& shown) {
  line = shown;
  const auto* task = std::get_if<AnniversaryTask>(&line.row);
  heading.nodeccb->setVisible(!task);
  part.nodeccb->setVisible(task);
  if (task) return showTask(*task);
  showHeading(std::get<AnniversaryHeading>(line.row));
}

void Anniversary3Task::showHeading(const AnniversaryHeading& shown) {
  showIcon(*heading.m_picNode, {{(shown.icon.empty() ? "Allance_flay" : shown.icon) + ".png", 160}});
  heading.m_nameLabel->setString(getLang(shown.name));
  // The cell is used again for other headings, so the former text must go first. m_desLabel only
  // lends its parent and position.
  if (description) description->removeFromParent();
  description = heading.m_desLabel->getParent()->add(make<RichText>(getLang(shown.desc), 440));
  description->setPosition(heading.m_desLabel->getPosition());
  description->setAnchorPoint({0, 1});
}

void Anniversary3Task::showTask(const AnniversaryTask& task) {
  const bool isCakeTaken = !task.cake.empty() && line.isCakeTaken;
  part.m_desLabel1->setString(getLang(task.desc));
  part.m_desLabel2->setString(std::to_string(task.score) + "/" + std::to_string(task.target));
  part.m_goButton->setTitle(getLang(task.cake.empty() ? task.button : isCakeTaken ? "164236" : "164234"));
  // A task of 3/5 in the current week can be tapped, one of 5/5 cannot. A cake's button is also
  // off once the cake is taken or while isAsked holds for it.
  part.m_goButton->setEnabled(line.isActive && !task.isDone() && !isCakeTaken &&
                              (task.cake.empty() || !isAsked(task.cake)));
}

}  // namespace kingdom
