/*
 * Lists the rewards of a finished chapter and claims them at a tap. The button only sends the
 * claim; the view waits for the news that this very task was paid, and then stays one more second
 * before it closes. After that it clears the guide and opens the chapter view if a chapter is
 * open. Closing by hand clears the guide, too, but opens nothing.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/chapter/ChapterRewardCell.h"
#include "game/chapter/chapterGuide.h"
#include "game/controller/ChapterController.h"
#include "screen/screens.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

/// Pays a chapter whose tasks are done, and leads on to the next one: {"rewards", "taskId"}
class ChapterRewardView : public PopupView {
 public:
  explicit ChapterRewardView(const Value& arguments)
      : rewards(arguments["rewards"]), taskId(arguments["taskId"].text()) {}

  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    ui.m_infoLabel->setString(getLang("168530"));
    ui.m_successLabel->setString(getLang("168531"));
    ui.m_itemLabel->setString(getLang("168532"));
    ui.m_allAwardButton->setTitle(getLang("168526"));
    ui.m_allAwardButton.on([this] { chapters().claim(std::string(taskId)); });
    ui.m_closeBtn.on([this] { closeThen([] { setGuide(""); }); });
    showRewards();
    // Runs again whenever a request starts or ends, so a claim under way can't be sent twice.
    refreshOn({askedNews}, [this] { ui.m_allAwardButton->setEnabled(!isPaid && !isAsked(taskId)); });
    observe(ChapterController::rewardNews, [this](const Value& claimed) {
      // The news is sent for every claimed task, so those with another id are passed over.
      if (claimed.text() == taskId) leave();
    });
  }

 private:
  static ChapterController& chapters() { return ChapterController::getInstance(); }

  void showRewards() {
    const Value::List all = rewards.items();
    std::vector<Ref<Node>> rows;
    // At most four rows are built; of six rewards the last two are left out.
    for (std::size_t i = 0; i < std::min(all.size(), mostChapterRewards); ++i) {
      rows.push_back(make<ChapterRewardCellV2>(readReward(all[i])));
    }
    stackRows(*ui.m_listNode->add(make<ScrollView>(ui.m_listNode->getContentSize())), rows,
              ChapterRewardCellV2::height);
  }

  /// The player sees the rewards fly first.
  void leave() {
    // Set before the wait: the claim is answered by then, and without this the button could be
    // enabled again during that second.
    isPaid = true;
    after(1, [this] {
      // Runs when the view has closed, so it captures nothing of it.
      closeThen([] {
        setGuide("");
        if (chapters().isChapterOpen()) chapters().openChapterView();
      });
    });
  }

  struct Ui : Layout {
    Ui() : Layout("ChapterRewardView.ccbi", {.viewType = 1}) {}
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_infoLabel);
    OUTLET(Label, m_successLabel);
    OUTLET(Label, m_itemLabel);
    OUTLET(ControlButton, m_allAwardButton, "onAllAwardButtonClick");
    OUTLET(ControlButton, m_closeBtn, "onCloseClick");
  } ui;
  const Value rewards;
  const std::string taskId;
  bool isPaid = false;
};

const RegisterScreen<ChapterRewardView> screen{"game.chapter.ChapterRewardView"};

}  // namespace

}  // namespace kingdom
