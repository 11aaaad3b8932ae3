/*
 * Shows the wishing pool and plays a scene when a wish comes true. The screen keeps no numbers of
 * its own: show reads the controller anew each time, and a press on the button goes through wish
 * to the controller. Its news comes back to celebrate, which starts the figure and the flying
 * gain. While the figure exists the button is off, until endFigure drops it and calls show again.
 * The countdown runs beside all this and touches just the time labels.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Sprite.h"
#include "game/LiBao/GoldVow/GoldVowController.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/buyDialog.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/gameNodes.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"
#include "screen/skeleton.h"

namespace kingdom {

namespace {

/// Puts a caption and its value side by side, around the middle of their place. What the layout lacks has its own.
void centreLine(const Outlet<Label>& caption, const Outlet<Label>& value) {
  if (!caption || !value) return;
  // For a caption anchored at its right edge and a value at its left. Widths of 100 and 40 give
  // 30: the caption spans -71 to 29 and the value 31 to 71, which is even around 0 with a gap of
  // 2.
  const double middle = (caption->getContentSize().width - value->getContentSize().width) / 2;
  caption->setPositionX(middle - 1);
  value->setPositionX(middle + 1);
}

/// The wishing pool for newcomers.
class GoldVowView : public PopupView {
 public:
  void build() override {
    // Comes before the layout is loaded, as without stakes there is nothing to show.
    if (!pool().isThere()) return giveUp();
    load(ui);
    beginPanel(getLang("9401189"), MainBar::Store);
    loadPack("manual");
    const bool isOwnPicture = changePicture(*ui.m_picSprite, "gold_vow_bg.png");
    if (!isOwnPicture) changePicture(*ui.m_picSprite, "daily_activity_1.png");
    // The picture that stands in is stretched to 2.5 times its height; the pool's own keeps its
    // size.
    ui.m_picSprite->setScaleY(isOwnPicture ? 1 : 2.5);
    ui.m_investButton.on([] { wish(); });
    ui.m_recordButton.on([] { showRecord(); });
    add(make<Countdown>([] { return static_cast<double>(pool().getEndTime() - getTimeStamp()); },
                        [this](const TimeLeft& left) { showTime(left); }));
    // The button depends on isAsked too, so a change in what is asked has to redraw it as well as
    // a wish come true.
    refreshOn({GoldVowController::wishNews, askedNews}, [this] { show(); });
    observe(GoldVowController::wishNews, [this](const Value&) { celebrate(); });
  }

 private:
  static GoldVowController& pool() { return GoldVowController::getInstance(); }

  void show() {
    const auto stake = pool().getStake();
    ui.m_surplusNumLabel->setString(std::to_string(pool().getRemain()));
    centreLine(ui.m_surplusLabel, ui.m_surplusNumLabel);
    ui.m_investNumLabel->setString(stake ? std::to_string(*stake) : "");
    ui.m_investGoldSign->setVisible(stake.has_value());
    ui.m_investLabel->setString(getLang(stake ? "180118" : "9401191"));
    // Without a stake the number is empty and the gold sign hidden, so the text moves to the
    // height of the button's middle.
    if (!stake) ui.m_investLabel->setPositionY(ui.m_investButton->getPositionY());
    // Off without a next stake, while the figure plays, after a lost answer, and while a wish is
    // on its way. This keeps a second wish from being sent before the cost of the next one is
    // known.
    ui.m_investButton->setEnabled(stake && !figure && !pool().isLost() && !isAsked(GoldVowController::wishCommand));
  }

  void showTime(const TimeLeft& left) {
    ui.m_timeNumLabel->setString(left ? left.text() : "");
    ui.m_timeLabel->setString(getLang(left ? "108659" : "9401191"));
    centreLine(ui.m_timeLabel, ui.m_timeNumLabel);
  }

  static void wish() {
    // Read again at the press, so the price checked is the one that counts now.
    const auto stake = pool().getStake();
    if (stake && canPay(*stake)) GoldVowController::getWishData();
  }

  static void showRecord() {
    std::string lines;
    for (const auto& gain : GoldVowController::getRecord())
      lines += (lines.empty() ? "" : "\n") + getLang("9401350", gain);
    // A player without a record gets a short hint in place of an empty dialog.
    lines.empty() ? hint(getLang("9401351")) : void(YesNoDialog::show(lines));
  }

  /// A figure brings the gold, and then flies to where the player's gold is shown.
  void celebrate() {
    // Clears what an earlier wish has left on the stage.
    ui.m_animNode->removeAllChildren();
    const auto stage = middleOf(ui.m_animNode);
    const std::string root = engine().files.getResourceRootPath() + "/";
    figure =
        createSkeleton(root + "skinparticle/goldVow_anim.json", root + "sk_goldVow_anim.atlas", "animation", false);
    // The figure may be missing. The gain is shown all the same, and show finds no figure that
    // would hold the button back.
    if (figure) {
      stage->addChild(figure);
      // The animation doesn't repeat, so its completion is the sign to leave: the figure shrinks
      // and moves off at the same time within 0.2 seconds, and endFigure follows.
      figure->setCompleteHandler([this](const std::string&) {
        const auto leave = spawn({scaleTo(0.2, 0.05), moveBy(0.2, {320, 560})});
        figure->runAction(sequence({leave, callFunc([this] { endFigure(); })}));
      });
    }
    showGain(*stage);
    // The figure is set by now, so this call turns the button off for as long as it plays.
    show();
  }

  void endFigure() {
    // The member is emptied before show looks at it, or the button would stay off. The exchanged
    // reference keeps the node alive while it is removed.
    std::exchange(figure, nullptr)->removeFromParent();
    show();
  }

  static void showGain(Node& stage) {
    const std::string gain = "+" + std::to_string(pool().getAddGold());
    const auto label = createGoldenText(gain);
    if (!label) return;
    label->setPositionY(250);
    label->setOpacity(0);
    label->setScale(5);
    stage.addChild(label);
    // Unseen for 0.25 seconds, then at full opacity it shrinks from 5 to 2 in 0.2, rests for 1.15
    // and fades in 0.1: 1.7 seconds together.
    label->runAction(sequence({delay(0.25), fadeTo(0, 255), scaleTo(0.2, 2), delay(1.15), fadeOut(0.1)}));
  }

  struct Ui : Layout {
    Ui() : Layout("GoldVowView.ccbi", {.viewType = 8, .enlargeOnTablet = true}) {}
    void loaded() override {
      m_detailLabel->setString(getLang("9401190"));
      // Needed before show, since centreLine measures the width of this caption.
      m_surplusLabel->setString(getLang("146333"));
    }
    OUTLET(Label, m_investLabel);
    OUTLET(Label, m_investNumLabel);
    OUTLET(Node, m_investGoldSign);
    OUTLET(ControlButton, m_investButton, "oninvestButtonClick");
    OUTLET(ControlButton, m_recordButton, "onClickRecord");
    OUTLET(Label, m_detailLabel);
    OUTLET(Label, m_surplusLabel);
    OUTLET(Label, m_surplusNumLabel);
    OUTLET(Label, m_timeLabel);
    OUTLET(Label, m_timeNumLabel);
    OUTLET(Sprite, m_picSprite);
    OUTLET(Node, m_animNode);
  } ui;
  Ref<SkeletonAnimation> figure;  ///< while it plays
};

const RegisterScreen<GoldVowView> screen{"game.LiBao.GoldVow.GoldVowView"};

}  // namespace

}  // namespace kingdom
