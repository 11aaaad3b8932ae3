#pragma once

#include <string>
#include <vector>

#include "engine/Control.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "game/Mail/Report.h"
#include "game/utility/gameConst.h"
#include "screen/PopupView.h"

namespace kingdom {

/// The game's record of a mail; nothing once it has been deleted.
Value findMail(const std::string& uid);
/// The kind of place on the map that it is about.
WorldCityType placeOf(const Value& mail);

/// What the layouts of all reports have.
struct ReportLayout : Layout {
  ReportLayout(std::string file, std::vector<int> groups)
      : Layout(std::move(file), {.viewType = 1, .groups = std::move(groups)}) {}
  OUTLET(Label, m_timeText);
  OUTLET(Node, m_listContainer);
  OUTLET(Node, m_downNode);
  OUTLET(Node, m_bgNode);
  OUTLET(Node, m_returnSpr);
  OUTLET(ControlButton, m_deleteBtn, "onDeleteClick");
};

/// One mail of the game as a list of sections. The game may have to fetch its content first; it is shown once.
class ReportPopup : public PopupView {
 public:
  explicit ReportPopup(const Value& opener) : uid(opener["mailUid"].text()) {}

 protected:
  /// Gives the screen up when the game has no such mail.
  void open(ReportLayout& layout);
  /// Shows the content now or when it arrives.
  void showWhenRead();
  virtual void showContent(const Value& mail) = 0;

  const std::string& getUid() const { return uid; }
  Value mail() const { return findMail(uid); }

  // What is added stands below what is there
  void stack(const ReportSection& section);
  void stack(const std::vector<ReportSection>& sections);
  /// A part of the layout that scrolls with the list. Its contents hang below its position.
  void stackHeader(const Ref<Node>& header);
  void stackHeader(const Ref<Node>& header, double tall);

  void askToDelete();

  void onEnter() override;

 private:
  void fitToScreen(ReportLayout& layout);
  void skip(double more);
  void showIfRead();

  const std::string uid;
  Ref<ScrollView> scroll;
  Ref<Node> list;
  double height = 0;
  bool isShown = false;
};

}  // namespace kingdom
