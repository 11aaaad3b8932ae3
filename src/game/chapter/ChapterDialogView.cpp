/*
 * Plays a conversation from the configuration, where each line names its text, its speaker's
 * picture and side, and the line after it. The view holds only the id of the present line and
 * reads the rest through configured when it is needed. A tap moves to the next line, and after the
 * last one the view closes and the chapter's tasks open.
 */
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/controller/ChapterController.h"
#include "screen/OpenEvent.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Lets the persons of a chapter speak, a line at each tap: {"index": 2}
class ChapterDialogView : public PopupView {
 public:
  explicit ChapterDialogView(const Value& arguments)
      : chapter(ChapterController::getChapterOfScene(arguments["index"].integer())) {}

  void build() override {
    if (!chapter) return giveUp();
    load(ui);
    // The resting places are read before the first line is shown, since showSpeaker moves the
    // sprites away from them.
    left = ui.m_leftSprite->getPosition();
    right = ui.m_rightSprite->getPosition();
    setNowDialog(chapter->talk);
    ui.play("leftIn");
    registerTouchFuncs();
  }

  bool onTouchBegan(Point) override { return true; }

  void onTouchEnded(Point) override {
    const std::string next = configured("next");
    // Both an empty field and "-1" mark the last line.
    if (!next.empty() && next != "-1") return setNowDialog(next);
    closeThen([] { ChapterController::getInstance().openChapterView(); });
  }

 private:
  std::string configured(const char* field) const { return CCCommonUtilsForLua::getPropById(m_nowid, field); }

  void setNowDialog(const std::string& line) {
    // Must come first, as configured looks up every field by this id.
    m_nowid = line;
    ui.m_detailLabel->setString(getLang(configured("dialog")));
    constexpr double outside = 300;
    // The left speaker starts 300 to the left of his place and the right one as far to the right.
    // With any other value the speakers stay as they are and only the text changes.
    if (configured("pos") == "1") showSpeaker(*ui.m_leftSprite, *ui.m_rightSprite, left, -outside);
    if (configured("pos") == "2") showSpeaker(*ui.m_rightSprite, *ui.m_leftSprite, right, outside);
  }

  /// Slides in from the side.
  void showSpeaker(Sprite& speaker, Node& other, Point place, double from) const {
    other.setVisible(false);
    speaker.setVisible(true);
    changePicture(speaker, configured("pic"));
    speaker.setFlipX(configured("flip") == "1");
    // A quick tap can come while the last slide still runs; without this, two moves would pull at
    // the same sprite.
    speaker.stopAllActions();
    speaker.setPosition(place + Point{from, 0});
    speaker.runAction(moveTo(0.5, place));
  }

  struct Ui : Layout {
    Ui() : Layout("ChapterDialogueView.ccbi", {.groups = {100}, .controller = "ChapterDialogViewOwner"}) {}
    OUTLET(Label, m_detailLabel);
    OUTLET(Sprite, m_leftSprite);
    OUTLET(Sprite, m_rightSprite);
  } ui;
  const std::optional<Chapter> chapter;
  std::string m_nowid;
  Point left;
  Point right;
};

const RegisterScreen<ChapterDialogView> screen{"game.chapter.ChapterDialogView"};
const OpenEvent opener{"open_ChapterDialogView", screen.path, OpenEvent::Window, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
