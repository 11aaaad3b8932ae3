/*
 * Plays a dialogue line by line. build() slides the speaker and the bubble in from opposite sides
 * and shows the first line; after that each tap runs goOn(), which changes the line while the
 * bubble is aside, or closes the view after the last one. `shown` counts the lines displayed so
 * far and is therefore also the index of the next. isTurning drops taps while a change is under
 * way.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/centred.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Who speaks (LuaNpcTalkType). The others are the one that stands in the layout.
enum Speaker { Worker = 1, Citizen = 2, GuideWoman = 4 };

/// Somebody says the texts of "dialogs", one at each tap. The speaker is "npctype". A button that the layout may have
/// ends it at once and leads to what "callBack" does.
class LuaNpcTalkView : public PopupView {
 public:
  explicit LuaNpcTalkView(const Value& arguments)
      : lines(arguments["dialogs"]), speaker(arguments["npctype"].integer()), callBack(arguments["callBack"]) {}

  void build() override {
    // showLine() reads the first line without a check, so an empty list has to end here.
    if (lines.items().empty()) return giveUp();
    load(ui);
    coverScreen(ui.m_mainNode);
    enlargeOnTablet({ui.m_mainNode});
    ui.m_btn->setVisible(false);
    ui.m_btn.on([this] { closeThen(callBack); });
    ui.m_leftArr->setVisible(true);
    ui.m_upArr->setVisible(false);
    showSpeaker();
    slideIn(*ui.m_iconNode, -300);
    slideIn(*ui.m_txtNode, 300);
    // Noted before the first showLine(), which moves the marker relative to this height.
    markerHeight = ui.m_nextNode->getPositionY();
    showLine();
    registerTouchFuncs();
  }

  // Claims the touch; without that no onTouchEnded would follow, and the dialogue would stand
  // still.
  bool onTouchBegan(Point) override { return true; }
  void onTouchEnded(Point) override { goOn(); }

 private:
  void showSpeaker() {
    constexpr int guides = 100;
    if (speaker == GuideWoman) host("CCLoadSprite").call("doResourceByGeneralIndex", guides, true);
    if (speaker == Worker) showBust("tiejiang_bust_icon.png", 34);
    if (speaker == Citizen) showBust("pingmin_bust_icon.png", 34);
    if (speaker == GuideWoman) showBust("guide_woman.png", -30);
    if (speaker == Worker) ui.m_txtNode->setPositionY(ui.m_txtNode->getPositionY() + 10);
  }

  void showBust(const char* picture, double height) {
    // What the layout holds goes first, so a missing picture leaves the place empty rather than
    // showing another speaker.
    ui.m_iconNode->removeAllChildren();
    const auto bust = CCLoadSprite::createSprite(picture);
    if (!bust) return;
    bust->setAnchorPoint({0, 0});
    bust->setPosition(0, height);
    ui.m_iconNode->addChild(bust);
  }

  /// From the side to where it stands in the layout.
  static void slideIn(Node& node, double from) {
    node.setPositionX(node.getPositionX() + from);
    node.runAction(moveBy(0.2, {-from, 0}));
  }

  /// The bubble grows with a long text.
  void showLine() {
    constexpr double room = 100;
    Label& text = *ui.m_contentText;
    text.setString(lines[shown++].text());
    // What the text needs beyond the room: a height of 130 gives 30, or 60 on a tablet, and a
    // short text gives 0.
    double excess = std::max(0.0, text.getContentSize().height * text.getScaleY() - room);
    if (CCCommonUtilsForLua::isIosAndroidPad()) excess *= 2;
    const bool isLong = excess > 0;
    text.setAlignment(Align::Center);
    if (ui.m_contentText) {
      // A long text hangs from its top edge, so that it extends downwards with the bubble; a short
      // one is centred.
      text.setAnchorPoint({0.5, isLong ? 1.0 : 0.5});
      text.setPositionY(isLong ? 40 : -10);
    }
    // growDown gets only the difference from the last line: after 30, an excess of 50 adds 20, and
    // a short line then takes 50 back.
    growDown(*ui.m_bg, excess - std::exchange(grown, excess));
    // Counted from the height in the layout, so that shifts don't add up from line to line.
    ui.m_nextNode->setPositionY(markerHeight - excess);
  }

  void goOn() {
    if (isTurning) return;
    // All lines have been displayed, so this tap closes the view.
    if (shown == lines.size()) return closeSelf();
    isTurning = true;
    // The two moves cancel out, so the bubble ends where it began. They take 0.2 + 0.2 + 0.2
    // seconds with the delay, which the 0.6 below has to match if a duration changes.
    ui.m_txtNode->runAction(
        sequence({moveBy(0.2, {500, 0}), callFunc([this] { showLine(); }), delay(0.2), moveBy(0.2, {-500, 0})}));
    after(0.6, [this] { isTurning = false; });
  }

  struct Ui : Layout {
    Ui() : Layout("Lua_NpcTalkView.ccbi") {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Node, m_txtNode);
    OUTLET(Node, m_bg);
    OUTLET(Label, m_contentText, m_txtNode);
    OUTLET(Node, m_nextNode);
    OUTLET(Node, m_leftArr);
    OUTLET(Node, m_upArr);
    OUTLET(ControlButton, m_btn, "onClickBtn");
  } ui;
  const Value lines;
  const std::int64_t speaker;
  const Value callBack;
  std::size_t shown = 0;
  bool isTurning = false;
  double grown = 0;  ///< of the bubble
  double markerHeight = 0;
};

const RegisterScreen<LuaNpcTalkView> screen{"game.CommonPopup.LuaNpcTalkView"};

}  // namespace

}  // namespace kingdom
