#pragma once

#include "engine/Label.h"
#include "game/Mail/Report.h"
#include "screen/Layout.h"

namespace kingdom {

/// A section of a report as it is shown. Its upper left corner stands on its position.
class SectionFrame : public Node {
 public:
  explicit SectionFrame(const ReportSection& section);
  /// With its rows and the title bar, in the space of its parent.
  double getHeight() const;

 private:
  void append(const Ref<Node>& row);
  void showBackground();
  void cover(const std::string& text);

  struct Ui : Layout {
    Ui() : Layout("NEW_MailCommonBg.ccbi") {}
    OUTLET(Node, m_titleNode);
    OUTLET(Label, m_title, m_titleNode);
    OUTLET(Label, m_title1, m_titleNode);
    OUTLET(Label, m_title2, m_titleNode);
    OUTLET(Node, m_listBG);
    OUTLET(Node, m_bg);
  } ui;
  double rowsHeight = 0;
};

/// Reports are made for phones; this is how much larger a tablet shows them.
double reportScale();

}  // namespace kingdom
