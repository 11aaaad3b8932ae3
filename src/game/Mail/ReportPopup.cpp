/*
 * Carries the popups that show a mail: opens their layout, waits until the mail has been read and
 * stacks its parts downwards in a scroll list. A popup has to open its layout first, since that
 * makes the list, and stack its header before it waits for the content. The content is shown once,
 * whichever of opening, entering or the game's event finds the mail read first. The height stacked
 * so far decides where the next part goes.
 */
#include "game/Mail/ReportPopup.h"

#include <ctime>

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/Mail/SectionFrame.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// A time of the server as the player's clock and calendar tell it.
std::string localTime(std::int64_t milliseconds) {
  const std::time_t seconds = milliseconds / 1000;
  std::tm parts{};
  if (!localtime_r(&seconds, &parts)) return {};
  char text[64];
  // The length comes from strftime, which gives 0 if the text does not fit, and so an empty
  // string.
  return {text, std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &parts)};
}

/// The mail operations of the game take a mail by its uid and kind.
void askMailController(const char* operation, const Value& mail) {
  host("MailController").call(operation, mail.getProperty("uid"), mail.getProperty("type").text());
}

}  // namespace

Value findMail(const std::string& uid) { return host("MailController").call("getMailInfoByMailUid", uid); }

WorldCityType placeOf(const Value& mail) { return static_cast<WorldCityType>(mail.getProperty("pointType").integer()); }

void ReportPopup::open(ReportLayout& layout) {
  const Value shown = mail();
  if (!shown) giveUp();
  load(layout);
  beginPanel(MainBar::Plain);
  call("setMailUuid", Arguments::of(uid));
  // Goes before the scroll view is made, because that takes its size from the container stretched
  // here.
  fitToScreen(layout);
  scroll = layout.m_listContainer->add(make<ScrollView>(layout.m_listContainer->getContentSize()));
  list = scroll->getContainer()->add(make<Node>());
  layout.m_timeText->setString(localTime(shown.getProperty("createTime").integer()));
  layout.m_deleteBtn.on([this] { askToDelete(); });
  add(make<TapTracker>(liftInside()))->addArea(layout.m_returnSpr, goBackPopupView);
  observe("mailContentRead", [this](const Value&) { showIfRead(); });
}

void ReportPopup::fitToScreen(ReportLayout& layout) {
  const double more = getExtendHeight();
  growDown(*layout.m_listContainer, more);
  for (Node* node : {&*layout.m_downNode, &*layout.m_bgNode}) node->setPositionY(node->getPositionY() - more);
  const Size screen = engine().getScreenSize();
  host("CCCommonUtilsForLua")
      .call("makeBG", layout.m_bgNode.get(), Value::list({screen.width, screen.height}), "Mail_diban.png");
}

void ReportPopup::onEnter() {
  host("UIComponent").call("hideReturnBtn");
  showIfRead();
}

void ReportPopup::showWhenRead() {
  showIfRead();
  // Asks the server only if the mail could not be shown from what the game already has.
  if (!isShown) askMailController("readMailFromServer", mail());
}

/// The game tells of every mail that it has fetched, not of which.
void ReportPopup::showIfRead() {
  const Value shown = mail();
  if (isShown || !shown.getProperty("isReadContent").flag()) return;
  // Set before the content is built, so that an event during it cannot stack everything twice.
  isShown = true;
  showContent(shown);
}

void ReportPopup::stack(const ReportSection& section) {
  if (section.isFramed) {
    const auto frame = list->add(make<SectionFrame>(section));
    // A frame hangs down from its position, so it is placed before the height grows.
    frame->setPosition(0, -height);
    skip(frame->getHeight());
  } else {
    for (const auto& row : section.rows) {
      const auto node = list->add(row());
      node->setScale(reportScale());
      skip(node->getContentSize().height * node->getScale());
      // A plain row stands on its position, so it is placed after the height has grown: a row 40
      // tall below 100 stands at -140 and reaches up to -100.
      node->setPosition(0, -height);
    }
  }
  skip(section.gap);
}

void ReportPopup::stack(const std::vector<ReportSection>& sections) {
  for (const auto& section : sections) stack(section);
}

void ReportPopup::stackHeader(const Ref<Node>& header) {
  stackHeader(header, header->getContentSize().height * header->getScaleY());
}

void ReportPopup::stackHeader(const Ref<Node>& header, double tall) {
  constexpr double middle = 320;
  // Taken out of the layout without cleanup, because the node goes on living in the list.
  header->removeFromParent(false);
  list->add(header)->setPosition(middle * reportScale(), -height);
  skip(tall);
}

void ReportPopup::skip(double more) {
  height += more;
  // Parts lie at negative heights, so the list is raised by the whole height to bring them into
  // the scroll area. With 700 stacked in a view of 500, the offset of -200 shows the top; with
  // 300, the offset of 200 holds the content at the upper edge.
  list->setPositionY(height);
  scroll->setScrollSize({scroll->getViewSize().width, height});
  scroll->setContentOffset({0, scroll->getViewSize().height - height});
}

void ReportPopup::askToDelete() {
  host("YesNoDialog")
      .call("showYesDialog", getLang("105570"), false, whileAlive([this] {
              // Looks the mail up again when the player answers, as it may be gone by then.
              const Value shown = mail();
              if (!shown) return;
              askMailController("removeMail", shown);
              goBackPopupView();
            }),
            true);
}

}  // namespace kingdom
