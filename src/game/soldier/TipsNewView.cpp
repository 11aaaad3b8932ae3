/*
 * Shows a popup with a title, a message and, if the building is high enough, a line about the next
 * level. showUnitTip packs a UnitTip into named arguments and opens the window by its registered
 * path. The constructor unpacks them into a tip of its own, and build fills the labels from that.
 * arrange then sizes the frame and places the texts, so it has to run after they are set.
 */
#include "game/soldier/TipsNewView.h"

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/city/buildings.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class TipsNewView : public PopupView {
 public:
  explicit TipsNewView(const Value& arguments)
      : tip{arguments["title"].text(), arguments["text"].text(), arguments["building"].integer(),
            arguments["nextLevel"].text()} {}

  void build() override {
    load(ui);
    beginPanel();
    setContentSize(engine().getScreenSize());
    ui.nodeccb->setPositionY(getExtendHeight() / 2);
    ui.m_titleLabel->setString(tip.title);
    ui.m_msgLabel->setString(tip.text);
    // A nextLevel that reads as 0 picks the text without parameters. The label is filled in either
    // case, and arrange decides whether it is seen.
    ui.m_msgnext->setString(toNumber(tip.nextLevel, 1) == 0 ? getLang("160115")
                                                            : getLang("160113", tip.nextLevel, tip.title));
    for (const Ref<Label>& text : {ui.m_titleLabel.get(), ui.m_msgLabel.get(), ui.m_msgnext.get()})
      text->setAlignment(Align::Center);
    arrange();
    closeOnTouchOutside(ui.m_buildBG, {OutsideTouch::When::Press});
  }

 private:
  // A building that isn't found counts as too low, so the line stays hidden. Level 30 shows it,
  // level 29 doesn't.
  bool showsNextLevel() const {
    constexpr int lowest = 30;
    const auto building = findBuilding(tip.building);
    return building && building->level >= lowest;
  }

  /// The texts hang below each other from the top of the frame, which is as high as they need.
  void arrange() {
    const double unit = CCCommonUtilsForLua::isIosAndroidPad() ? 20 : 10;
    const bool hasNext = showsNextLevel();
    ui.m_msgnext->setVisible(hasNext);
    // Five units of gaps: one above the title and four below the message. On a phone, texts 30, 60
    // and 40 high give 50 + 130 = 180. A hidden label adds nothing, which is why its visibility is
    // set before.
    double height = 5 * unit;
    for (const Node* text : {&*ui.m_titleLabel, &*ui.m_msgLabel, &*ui.m_msgnext})
      if (text->isVisible()) height += text->getContentSize().height;
    ui.m_buildBG->setContentSize({ui.m_buildBG->getContentSize().width, height});

    // Read after the resize, because the top edge depends on the new height.
    double y = ui.m_buildBG->getBoundingBox().top() - unit;
    const auto hang = [&](Node& node) {
      const double tall = node.getContentSize().height;
      // Puts the node's upper edge at y whatever its anchor is. With y at 100, a height of 40 and
      // an anchor of 0.5 it goes to 80, and y drops to 60 for the next one.
      node.setPositionY(y - (1 - node.getAnchorPoint().y) * tall);
      y -= tall;
    };
    hang(*ui.m_titleLabel);
    ui.m_buildBG2->setPositionY(y);
    hang(*ui.m_msgLabel);
    y -= 4 * unit;
    if (hasNext) hang(*ui.m_msgnext);
  }

  struct Ui : Layout {
    Ui() : Layout("TipsNewView02_lua.ccbi") {}
    OUTLET(Node, m_buildBG);
    OUTLET(Node, m_buildBG2);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_msgLabel);
    OUTLET(Label, m_msgnext);
  } ui;
  const UnitTip tip;
};

const RegisterScreen<TipsNewView> screen{"game.soldier.TipsNewView"};

}  // namespace

void showUnitTip(const UnitTip& tip) {
  // The keys have to match those that the view's constructor reads.
  openWindow(screen.path,
             {{"title", tip.title}, {"text", tip.text}, {"building", tip.building}, {"nextLevel", tip.nextLevel}});
}

}  // namespace kingdom
