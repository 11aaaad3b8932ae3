/*
 * Zooms without end into four copies of a picture, each set in the middle of the one before. build
 * lays the tiles and places the node that holds the pictures; onEnter fills that node and starts
 * the motion. It clears the node first, so entering again doesn't pile up pictures.
 */
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Sprite.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A developer's screen for deep zooming of nested pictures over a tiled background.
class TestView : public PopupView {
 public:
  void build() override {
    if (!init(true, 0)) return giveUp();
    beginPanel();
    CCLoadSprite::doResourceByCommonIndex(513, true);
    const bool tablet = CCCommonUtilsForLua::isIosAndroidPad();
    const Size size = tablet ? Size{1536, 2048} : Size{640, 852};
    setContentSize(size);

    const auto background = add(make<Node>());
    background->setPosition(0, size.height);
    if (tablet) background->setScale(2.4);
    double covered = 0;
    while (covered < engine().getScreenSize().height) {
      const auto tile = CCLoadSprite::createSprite("technology_09.png");
      // A missing or flat tile would leave the loop without an end. With tiles 200 high and a
      // screen of 852, five are laid.
      if (!tile || tile->getContentSize().height < 1) break;
      tile->setAnchorPoint({0, 1});
      tile->setPosition(0, -covered);
      background->addChild(tile);
      covered += tile->getContentSize().height;
    }
    mainNode->setPosition(size.width / 2, size.height / 2);
    addChild(mainNode);
  }

 private:
  void onEnter() override {
    mainNode->removeAllChildren();
    Ref<Node> outermost;
    Ref<Node> around;
    for (int depth = 0; depth < 4; ++depth) {
      const auto picture = CCLoadSprite::createSprite("c513_lbv4_gold.png");
      if (!picture) return;
      if (around) {
        const Size size = around->getContentSize();
        picture->setPosition(size.width / 2, size.height / 2);
        picture->setScale(0.1);
        around->addChild(picture);
      } else {
        outermost = picture;
        picture->setScale(100);
        mainNode->addChild(picture);
      }
      around = picture;
    }
    // The scales multiply: 100, 10, 1 and 0.1 at the start, 1000, 100, 10 and 1 at the end. The
    // second picture then has the scale that the first began with, so the jump back to 100 hardly
    // shows.
    outermost->runAction(repeatForever(sequence({callFunc([picture = outermost.get()] { picture->setScale(100); }),  //
                                                 scaleTo(3, 1000)})));
  }

  Ref<Node> mainNode = make<Node>();
};
const RegisterScreen<TestView> screen{"game.CommonPopup.TestView"};

}  // namespace

}  // namespace kingdom
