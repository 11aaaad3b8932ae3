/*
 * Shows the present ruler of a throne and the list of those who held it. The present one comes
 * with the arguments and is shown at once, while the past ones are requested when the view enters
 * the scene. A spinner covers the wait, and kingListNews then fills the rows or brings up a text
 * for an empty list. Despot and other thrones share the view and differ only in their texts and in
 * the request.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/crossThrone/throneScreens.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/Spinner.h"
#include "screen/centred.h"
#include "screen/emptyText.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Somebody who has held the throne.
struct PastRuler {
  std::string name;  ///< with where he comes from
  double occupyTime = 0;
  std::string accession;  ///< the day
};

std::vector<PastRuler> readPastRulers(const Value& told) {
  std::vector<PastRuler> rulers;
  for (const auto& row : told.items()) {
    // The division turns milliseconds into whole seconds: 1700000000123 becomes 1700000000. The
    // host then makes the day of it.
    const Value day = host("CCCommonUtilsForLua").call("timeStampToYMD", row["accedeTime"].integer() / 1000);
    rulers.push_back({nameWithOrigin(row), row["occupyTime"].number(), day.text()});
  }
  return rulers;
}

class CrossThroneKingListCell : public TableViewCell {
 public:
  CrossThroneKingListCell() { CustomUtility::LoadUi(ui, *this); }
  // Only sets texts that were prepared in readPastRulers, so scrolling does not call the host for
  // each date.
  void refresh(const PastRuler& ruler) {
    ui.m_nameLabel->setString(ruler.name);
    ui.m_timeLabel->setString(format_time(ruler.occupyTime));
    ui.m_dateLabel->setString(ruler.accession);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerHistoryCell.ccbi", {.viewType = 1}) {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_timeLabel);
    OUTLET(Label, m_dateLabel);
  } ui;
};

/// The chronicle of a throne: who holds it, and all who did.
class CrossThroneKingListView : public PopupView {
 public:
  /// {"dialogId": the id of its title, "kingData"}
  explicit CrossThroneKingListView(const Value& arguments)
      : dialogId(arguments["dialogId"].text()), king(readThroneHolder(arguments["kingData"])) {}

  void build() override {
    load(ui);
    beginPanel(getLang(dialogId));
    enlargeOnTablet({ui.m_topNode, ui.m_bellowNode});
    showRuler(*ui.m_headNode, *ui.m_kingLabel, king);
    ui.m_historyLabel->setString(getLang(where.isDespot() ? "138381" : "138380"));
    ui.m_detailLabel->setString(getLang(where.isDespot() ? "138382" : "138368"));
    ui.m_nameLabel1->setString(getLang("170009"));
    ui.m_timeLabel->setString(getLang("138338"));
    ui.m_detaLabel->setString(getLang("138369"));

    Node& place = *ui.m_listNode;
    place.removeAllChildren();
    // The list takes the size of its place when it is made, so the place has to grow before that.
    growDown(place);
    list = place.add(make<Rulers>(place.getContentSize(), Size{640, 45}));
    emptyTip = addEmptyText(place, getLang(where.isDespot() ? "138471" : "138472"));
    // Hidden until an answer is there. Otherwise the text would claim that nobody ever ruled while
    // the list is still loading.
    emptyTip->setVisible(false);
    // Added with its own order, so that it lies above the list and the text.
    spinner = place.add(make<Spinner>(), Spinner::inFront);
    observe(CrossThroneManager::kingListNews, [this](const Value& told) { refreshView(told); });
  }

 protected:
  void onEnter() override {
    // Started before the request, whose callback stops it. The other way round, an answer that
    // comes at once would leave it turning.
    spinner->start();
    // Stops the spinner even when no usable news arrive, and does nothing once the view has gone.
    CrossThroneManager::requestKingListData(where, whileAlive([this] { spinner->stop(); }));
  }

 private:
  using Rulers = ListView<CrossThroneKingListCell, PastRuler>;

  void refreshView(const Value& told) {
    // News without content do not end the waiting; the callback of the request still does.
    if (!told) return;
    spinner->stop();
    // A missing list leaves rows and text as they were. A list that is there but empty clears the
    // rows and shows the text.
    if (!told.has("kingList")) return;
    // News may come again while the player reads, so the scroll position is kept.
    list->show(readPastRulers(told["kingList"]), Rulers::Offset::Keep);
    emptyTip->setVisible(list->getRows().empty());
  }

  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerHistoryView.ccbi") {}
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_bellowNode);
    OUTLET(Node, m_headNode);
    OUTLET(Label, m_kingLabel);
    OUTLET(Label, m_historyLabel);
    OUTLET(Label, m_detailLabel);
    OUTLET(Label, m_nameLabel1);
    OUTLET(Label, m_timeLabel);
    OUTLET(Label, m_detaLabel);
    OUTLET(Node, m_listNode);
  } ui;
  const std::string dialogId;
  const ThroneHolder king;
  // Fixed for the life of the view, so the texts chosen in build fit the list requested in
  // onEnter.
  const ThroneContext where = CrossThroneManager::throneContext();
  Ref<Rulers> list;
  Ref<Label> emptyTip;
  Ref<Spinner> spinner;
};

const RegisterScreen<CrossThroneKingListView> screen{"game.crossThrone.CrossThroneKingListView"};

}  // namespace

}  // namespace kingdom
