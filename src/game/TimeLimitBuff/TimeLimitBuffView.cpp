/*
 * Lists the running bonuses, one cell for each, with their remaining time. The list is fetched
 * once while the window is built and then handed to the cells; after that, only the time in each
 * cell changes, driven by its own ticker. A bonus that ends therefore keeps its cell until the
 * window is opened again.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/TimeLimitBuff/TimeLimitBuffManager.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/Ticker.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A bonus with the time that is left of it. The last moment stays when it ends.
class TimeLimitBuffCell : public TableViewCell {
 public:
  TimeLimitBuffCell() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_timeLabel->setColor({0, 255, 0});
    add(make<Ticker>(1, [this] { showTime(); }));
  }

  // Can be called again with another bonus: everything shown is replaced, and the ticker goes on
  // with the new `effect`.
  void refresh(const TimeLimitBuff& buff) {
    effect = buff.effect;
    showIcon(*ui.m_iconNode, {{buff.icon, 90}});
    ui.m_nameLabel->setString(buff.name);
    ui.m_detailLabel->setString(buff.description);
    // showTime leaves the label alone when the bonus is over, so the time of an earlier bonus
    // would stay without this.
    ui.m_timeLabel->setString("");
    showTime();
  }

 private:
  void showTime() {
    // The end is asked for again at each tick, so a bonus that is prolonged shows its new time.
    const std::int64_t end = host("GlobalData").call("getEndTimeByStatus", effect).integer();
    const std::int64_t left = end - getWorldTime();
    // 0 is still written; from -1 on the label keeps its last text.
    if (left >= 0) ui.m_timeLabel->setString(getLang("105805", format_time(static_cast<double>(left))));
  }

  struct Ui : Layout {
    Ui() : Layout("TimeLimitBuffCell.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_detailLabel);
    OUTLET(Label, m_timeLabel);
  } ui;
  std::int64_t effect = 0;
};

/// The bonuses that run when the player looks.
class TimeLimitBuffView : public PopupView {
 public:
  void build() override {
    auto buffs = TimeLimitBuffManager::getBuffData();
    // Checked before anything is loaded, as a window without bonuses gives up.
    if (buffs.empty()) return giveUp();
    // Loaded before the list is filled, because the cells ask for their icons then.
    for (const char* pictures : {"science", "equipment", "goods"}) loadPack(pictures);
    load(ui);
    coverScreen(ui.m_middleNode);
    ui.m_titleLabel->setString(getLang("113233"));
    ui.m_desLabel1->setString(getLang("113234"));
    ui.m_desLabel2->setString(getLang("113235"));
    ui.m_closeBtn.on([this] { closeSelf(); });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
    using Rows = ListView<TimeLimitBuffCell, TimeLimitBuff>;
    ui.m_listNode->add(make<Rows>(ui.m_listNode->getContentSize(), Size{520, 135}))->show(std::move(buffs));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("TimeLimitBuffView.ccbi", {.groups = {105, 5}}) {}
    OUTLET(Node, m_middleNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_desLabel1);
    OUTLET(Label, m_desLabel2);
    OUTLET(ControlButton, m_closeBtn, "onCloseBtnClick");
  } ui;
};
const RegisterScreen<TimeLimitBuffView> screen{"game.TimeLimitBuff.TimeLimitBuffView"};

}  // namespace

}  // namespace kingdom
