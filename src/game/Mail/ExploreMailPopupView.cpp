/*
 * Shows where troops explored and for how long, then two lists: what they brought back and which
 * troops were lost. The journey stands in the header, which is filled when the popup is built and
 * again once the mail has been read. The lists are turned into sections first and stacked below
 * the header, so the header has to be stacked before the content can appear.
 */
#include "CommonLib/externPlus.h"
#include "game/Mail/MailEvent.h"
#include "game/Mail/ReportPopup.h"
#include "game/Mail/plainRow.h"
#include "game/Mail/unitRows.h"
#include "game/utility/numberTexts.h"
#include "game/world/tiles.h"
#include "screen/Reward.h"

namespace kingdom {

namespace {

ReportRow rewardRow(const Value& entry) {
  Reward reward{.type = static_cast<int>(entry["type"].integer()), .id = "0", .amount = 0};  // the kind alone names it
  // Only goods carry an id of their own; the other kinds keep "0".
  if (reward.type == R_GOODS && entry.has("itemId")) reward.id = entry["itemId"].text();
  // Copies what it needs from the entry, since the row is made only when its section is stacked.
  return [reward, count = entry["value"].number()] {
    const RewardFace face = faceOf(reward);
    return plainRow(face.picture, face.name, countText(count));
  };
}

std::vector<ReportSection> findsAndLosses(const Value& mail) {
  ReportSection finds{.centre = getLang("105562")};
  for (const auto& reward : mail.getProperty("mazeReward").items()) finds.rows.push_back(rewardRow(reward));
  ReportSection losses{.centre = getLang("105544")};
  for (const auto& [troop, count] : mail.getProperty("mazeSodiler").entries())
    losses.rows.emplace_back(LossRow{.id = troop, .count = count.number()});
  std::vector<ReportSection> sections;
  for (auto& section : {finds, losses})
    if (!section.rows.empty()) sections.push_back(section);
  return sections;
}

/// Troops have explored ruins: what they found, and who did not come back.
class ExploreMailPopupView : public ReportPopup {
 public:
  using ReportPopup::ReportPopup;

  void build() override {
    open(ui);
    ui.m_mailTitle->setString(getLang("108675"));
    ui.m_titleText->setString("");
    showIcon(*ui.m_battlePicNode, {{"Mail_yijitanxian.png"}});
    showJourney(mail());
    // Has to come before the wait for the mail, which may stack the lists at once; they would end
    // up above the header otherwise.
    stackHeader(ui.m_moveNode);
    showWhenRead();
  }

 private:
  void showContent(const Value& mail) override {
    showJourney(mail);
    stack(findsAndLosses(mail));
  }

  void showJourney(const Value& mail) {
    // The mail stores the place as a single index, which is turned into the x and y that the
    // player reads.
    const TilePoint ruins = pointOf(mail.getProperty("mazeIndex").integer());
    const std::string place = getLang("108655") + std::to_string(ruins.x) + "," + std::to_string(ruins.y);
    ui.m_contentText->setString(getLang("105561", format_time(mail.getProperty("mazeTime").number()), place));
  }

  struct Ui : ReportLayout {
    Ui() : ReportLayout("NEW_ExploreMailView.ccbi", {6, 204}) {}
    OUTLET(Label, m_mailTitle);
    OUTLET(Node, m_moveNode);
    OUTLET(Label, m_titleText);
    OUTLET(Node, m_battlePicNode);
    OUTLET(Label, m_contentText, m_moveNode);
  } ui;
};

const RegisterScreen<ExploreMailPopupView> screen{"game.Mail.ExploreMailPopupView"};
const MailEvent opener{"onOpen_ExploreMailPopupView", screen.path};

}  // namespace

}  // namespace kingdom
