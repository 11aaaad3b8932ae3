/*
 * Shows the title, text and picture of a chapter, and opens the list of its tasks when the player
 * taps. Whether the parts are visible serves as the view's state: a tap while the title is hidden
 * reveals them, and one after that closes the view. The controller remembers that the story was
 * told.
 */
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/controller/ChapterController.h"
#include "screen/OpenEvent.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

ChapterController& chapters() { return ChapterController::getInstance(); }

/// Tells a chapter's story, and leads on to its tasks: {"index": 2}
class ChapterStoryView : public PopupView {
 public:
  explicit ChapterStoryView(const Value& arguments)
      : chapter(ChapterController::getChapterOfScene(arguments["index"].integer())),
        isFirst(arguments["index"].integer() == 1) {}

  void build() override {
    // An index without a chapter ends here, before anything uses the optional value.
    if (!chapter) return giveUp();
    load(ui);
    setIsHDPanel(true);
    if (CCCommonUtilsForLua::isIosAndroidPad()) setScale(2);
    // The packs are loaded before the picture is created, since that may lie in one of them.
    for (const char* pack : {"Chapter_Story_1", "Chapter_Story_2"}) {
      loadPack(pack);
    }
    ui.m_chapterLabel->setString(getLang(chapter->title));
    ui.m_detailLabel->setString(getLang(chapter->describe));
    const std::string picture = chapter->pic.empty() ? "story_guide_01.png" : chapter->pic;
    if (const auto shown = CCLoadSprite::createSprite(picture)) ui.m_middleNode->addChild(shown);
    // Only the first chapter, and only until its story has been shown once, reveals its parts
    // without a tap.
    if (isFirst && !chapters().m_StoryIsOver) endStory();
    registerTouchFuncs();
  }

  bool onTouchBegan(Point) override { return true; }

  void onTouchEnded(Point) override {
    // The title stands for all three parts, as endStory shows them together.
    if (!ui.m_chapterLabel->isVisible()) return endStory();
    closeThen([] {
      chapters().openChapterView();
      chapters().setTaskStatus(true);
    });
  }

 private:
  void endStory() {
    // Kept in the controller, so it outlasts this view.
    chapters().m_StoryIsOver = true;
    for (Node* part : std::initializer_list<Node*>{&*ui.m_chapterLabel, &*ui.m_detailLabel, &*ui.m_middleNode}) {
      part->setVisible(true);
    }
  }

  struct Ui : Layout {
    Ui() : Layout("ChapterStoryView.ccbi", {.groups = {513, 515}}) {}
    OUTLET(Label, m_chapterLabel);
    OUTLET(Label, m_detailLabel);
    OUTLET(Node, m_middleNode);
  } ui;
  const std::optional<Chapter> chapter;
  const bool isFirst;
};

const RegisterScreen<ChapterStoryView> screen{"game.chapter.ChapterStoryView"};
const OpenEvent opener{"open_ChapterStoryView", screen.path, OpenEvent::Window, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
