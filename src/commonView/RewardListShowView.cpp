/*
 * Shows a popup with a list of rewards and one button, along with the cell that draws a single
 * row. Both classes register under a name, and the table is given the cell's name as a string in
 * createView(), so that string and the registered one must stay equal. The table is made as the
 * layout loads and filled in build().
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "Editor/TableViewSmoker.h"
#include "game/utility/numberTexts.h"
#include "screen/PressTip.h"
#include "screen/Reward.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A reward; while an item is pressed, a bubble says what it is.
class RewardListShowCell : public Cell {
 public:
  void build() override {
    CustomUtility::LoadUi(ui, *this);
    // Reads `reward` when called, not when the cell is built, so a cell that refreshCell() has
    // given new data describes the new reward. A reward that is no item yields null.
    const auto bubble = [this] { return reward.isItem() ? createItemBubble(reward.id) : nullptr; };
    add(make<PressTip>(ui.m_contentNode, bubble, nullptr, PressTip::Place::AboveFinger));
  }

  void refreshCell(const Value& info, int) override {
    reward = readReward(info);
    showReward(reward,
               {.icon = *ui.m_iconNode, .side = 54, .frameSide = 58, .name = ui.m_nameLabel, .count = ui.m_numLabel});
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("NewbeeCastlePopupCell.ccbi") {}
    OUTLET(Node, m_contentNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_numLabel);
  } ui;
  Reward reward;
};
const RegisterCell<RewardListShowCell> cell{"commonView.RewardListShowCell"};

/// A list of rewards, "reward", above a button that does "callBack" and closes. If wanted, "titleName" is the title,
/// "btnName" that of the button and "tips" a line below the window.
class RewardListShowView : public PopupView {
 public:
  explicit RewardListShowView(const Value& arguments) : arguments(arguments) {}

  void build() override {
    load(ui);
    ui.m_titleLabel->setString(textOr("titleName", "105114"));
    ui.m_btnOk->setTitle(textOr("btnName", "101274"));
    ui.m_btnOk.on([this] { closeThen(arguments["callBack"]); });
    closeOnTouchOutside(ui.m_sprBG, {OutsideTouch::When::Both});
    TableViewSmoker::refreshTableView(ui, "m_pTableView1", arguments["reward"]);
    if (arguments.has("tips")) addTips(arguments["tips"].text());
  }

 private:
  void addTips(const std::string& text) {
    const Size ground = ui.m_sprBG->getContentSize();
    const auto tips = ui.m_sprBG->add(make<Label>(text));
    tips->setDimensions({ground.width, 0});
    // With the anchor at the top middle, the text hangs from a point 10 below the window's lower
    // edge and grows downwards, however many lines it has.
    tips->setAnchorPoint({0.5, 1});
    tips->setPosition(ground.width / 2, -10);
  }

  // `usual` is a key for getLang(), whereas a given argument is the text itself.
  std::string textOr(const char* name, const char* usual) const {
    return arguments.has(name) ? arguments[name].text() : getLang(usual);
  }

  struct Ui : Layout {
    Ui() : Layout("RewardListShowView.ccbi", {.enlargeOnTablet = true}) {}
    void loaded() override {
      TableViewSmoker::createView(*this, "m_pTableView1", "commonView.RewardListShowCell", TableViewSmoker::vertical, 5,
                                  "NewbeeCastlePopupCell");
    }
    OUTLET(Sprite, m_sprBG);
    OUTLET(Label, m_titleLabel);
    OUTLET(CellTable, m_pTableView1);
    OUTLET(ControlButton, m_btnOk, "onOkBtnClick");
  } ui;
  // Kept as a member because the button's handler reads "callBack" from it after build() has
  // returned.
  const Value arguments;
};
const RegisterScreen<RewardListShowView> screen{"commonView.RewardListShowView"};

}  // namespace

}  // namespace kingdom
