/*
 * Builds one section of a report: fills the three titles of its layout, hangs the rows below each
 * other and then sizes the background and the cover to them. These steps and getHeight share the
 * height of the rows so far, so the rows have to be appended before anything is measured.
 */
#include "game/Mail/SectionFrame.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/centred.h"
#include "screen/placing.h"

namespace kingdom {

namespace {

constexpr double width = 640;

}  // namespace

double reportScale() { return phoneLayoutScale(); }

SectionFrame::SectionFrame(const ReportSection& section) {
  CustomUtility::LoadUi(ui, *this);
  ui.nodeccb->setScale(reportScale());
  ui.m_title->setString(section.centre);
  ui.m_title1->setString(section.left);
  ui.m_title2->setString(section.right);
  ui.m_listBG->setVisible(section.hasBackground);
  for (const auto& row : section.rows) append(row());
  if (section.hasBackground) showBackground();
  if (!section.cover.empty()) cover(section.cover);
}

void SectionFrame::append(const Ref<Node>& row) {
  rowsHeight += row->getContentSize().height;
  // The height is added first, so rows 50 and 40 high stand at -50 and -90.
  ui.m_bg->add(row)->setPosition(0, -rowsHeight);
}

double SectionFrame::getHeight() const {
  if (!ui.isThere()) return 0;
  return (ui.m_titleNode->getContentSize().height + rowsHeight) * ui.nodeccb->getScale();
}

void SectionFrame::showBackground() {
  const double before = ui.m_listBG->getContentSize().height;
  ui.m_listBG->setContentSize({width, before});
  // Only the missing height is passed: a title of 40 and rows of 90 over a background of 30 make
  // 100.
  growDown(*ui.m_listBG, ui.m_titleNode->getContentSize().height + rowsHeight - before);
}

void SectionFrame::cover(const std::string& text) {
  constexpr int halfDark = 127;
  constexpr double textWidth = 600;
  const Size size{width, rowsHeight};
  const auto layer = ui.m_bg->add(make<ColorLayer>(colors::black, halfDark, size));
  layer->setPosition(0, -rowsHeight);
  const auto label = layer->add(make<Label>(text));
  label->setDimensions({textWidth, 0});
  label->setPosition(size.width / 2, size.height / 2);
}

}  // namespace kingdom
