/*
 * Shows the sciences of the sage tower in two steps: a list of books with the research that is
 * running, and the pages of the book that was touched. Both views read the controller anew in
 * show(), which runs again on news about research. Sciences that have opened lately are marked in
 * both; the book list just reads these marks, while the pages also record them as seen.
 */
#include <set>

#include "CommonLib/externPlus.h"
#include "game/HighTech/HighTechCells.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using Research = HighTechController;

Research& research() { return Research::getInstance(); }

/// The books of the sage tower, and the research that is going on.
class HighTechBookView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(MainBar::Resources);
    growDown(*ui.m_listNode);
    // The list takes its size from the node, so the node has to grow first.
    list = ui.m_listNode->add(make<Rows>(ui.m_listNode->getContentSize(), Size{600, 150}));
    list->touched = [](const HighTechBookRow& row) {
      // The constructor of HighTechChapterView reads these two keys; the name is still the id of a
      // text.
      openPanel("game.HighTech.HighTechChapterView", {{"id", row.book.id}, {"name", row.book.name}});
    };
    countdown = add(make<Countdown>([this] { return timeLeft(); }, [this](const TimeLeft& time) { showTime(time); }));
    ui.m_researchBtn.on([this] {
      if (running) openWindow("game.HighTech.HighTechUpView", {{"id", running->scienceId}});
    });
    refreshOn({Research::beganNews, Research::finishedNews, Research::cancelledNews, Research::shortenedNews},
              [this] { show(); });
  }

 private:
  using Rows = ListView<HighTechBookCell, HighTechBookRow>;

  void show() {
    std::vector<HighTechBookRow> rows;
    for (auto& book : research().getValidBooks()) {
      // This and the progress are read before the book is moved into its row, as its id can't be
      // relied on afterwards.
      const bool isNew = !research().getUnlockHighTechIds(book.id).empty();
      const double learnt = research().getBookPro(book.id);
      rows.push_back({.book = std::move(book), .learnt = learnt, .isNew = isNew});
    }
    list->show(std::move(rows), Rows::Offset::Keep);
    // timeLeft() and showTime() work from this copy, so it has to be renewed before the countdown
    // is refreshed.
    running = research().getCurResearching();
    countdown->refresh();
  }

  TimeLeft timeLeft() const {
    if (!running) return 0;
    return {static_cast<double>(running->end - getWorldTime()), static_cast<double>(running->whole)};
  }

  void showTime(const TimeLeft& time) {
    // The running research is hidden when there is none, when its time is over, or when its
    // science isn't known.
    const auto* science = running && time ? research().getScienceDataById(running->scienceId) : nullptr;
    ui.m_researchNode->setVisible(science != nullptr);
    if (!science) return;
    ui.m_nameLabel->setString(getLang(science->name));
    ui.m_timeLabel->setString(time.text());
    // The bar shows the rest to the whole: a part of 0.25 scales it to 0.75.
    ui.m_progress->setScaleX(1 - time.part());
  }

  struct Ui : Layout {
    Ui() : Layout("HighTechBookView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_researchNode);
    OUTLET(Label, m_nameLabel, m_researchNode);
    OUTLET(Label, m_timeLabel, m_researchNode);
    OUTLET(Node, m_progress, m_researchNode);
    OUTLET(ControlButton, m_researchBtn, m_researchNode, "onResearchClick");
  } ui;
  Ref<Rows> list;
  Ref<Countdown> countdown;
  std::optional<Research::Running> running;
};

const RegisterScreen<HighTechBookView> books{"game.HighTech.HighTechView"};
// The path is taken from books, which has to stand above, because such objects are initialised in
// the order of their definitions.
const OpenEvent opener{"open_HighTechBookView", books.path, OpenEvent::Panel};

/// The pages of a book, as far as they are open, and the next one.
class HighTechChapterView : public PopupView {
 public:
  /// {"id", "name"}: of the book.
  explicit HighTechChapterView(const Value& arguments)
      : bookId(arguments["id"].text()), title(arguments["name"].text()) {}

  void build() override {
    load(ui);
    beginPanel(getLang(title), MainBar::Resources);
    growDown(*ui.m_listNode);
    list = ui.m_listNode->add(make<Pages>(ui.m_listNode->getContentSize()));
    refreshOn({Research::beganNews, Research::finishedNews, Research::cancelledNews}, [this] { show(); });
  }

 private:
  using Pages = ListView<HighTechPageCell, HighTechPage>;

  void show() {
    // The new ones have to be fetched before they are marked as seen, or none would be found. They
    // are then kept in opened, so a later redraw that fetches nothing new still shows their marks.
    const auto justOpened = research().getUnlockHighTechIds(bookId);
    Research::markAsSeen(justOpened);
    opened.insert(justOpened.begin(), justOpened.end());
    auto chapters = research().getValidChaperIdsByBookId(bookId);
    // At most one page that isn't open yet follows the open ones, so the player sees what comes
    // next.
    if (const std::string next = research().getInvalidPageChapterIdByBookId(bookId); !next.empty())
      chapters.push_back(next);
    std::vector<HighTechPage> pages;
    for (const auto& chapter : chapters) {
      HighTechPage page;
      for (const auto* science : research().getValidSciencesByChapterBookId(bookId, chapter)) {
        // The title comes from the sciences of the page, and the last one counts.
        page.title = science->chapterName;
        page.entries.push_back(
            {.science = *science, .isLocked = research().isLocked(*science), .isNew = opened.contains(science->id)});
      }
      pages.push_back(std::move(page));
    }
    list->show(std::move(pages), Pages::Offset::Keep);
  }

  struct Ui : Layout {
    Ui() : Layout("HighTechChapterView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_listNode);
  } ui;
  const std::string bookId;
  const std::string title;
  std::set<std::string> opened;  ///< since the player has last looked
  Ref<Pages> list;
};

const RegisterScreen<HighTechChapterView> chapters{"game.HighTech.HighTechChapterView"};

}  // namespace

}  // namespace kingdom
