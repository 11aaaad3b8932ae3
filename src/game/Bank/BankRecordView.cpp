/*
 * Lists the history of the balance account under two tabs, one for incomes and one for gold put in
 * or drawn out. Entering asks the server once and keeps the whole answer, so changing the tab only
 * builds new rows from it. Both tabs go through show() and differ in the key they read, the height
 * of a row and its texts.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "game/Bank_new/deposits.h"
#include "game/command/BalanceCommand.h"
#include "game/utility/numberTexts.h"
#include "screen/TabBar.h"
#include "screen/screens.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

/// A line of the history: its texts share the width.
Ref<Node> makeRow(Size size, const std::vector<std::string>& texts) {
  const auto row = make<Node>();
  row->setContentSize(size);
  // Each text is centred in its own column: three texts in a width of 600 stand at 100, 300 and
  // 500.
  const double width = size.width / static_cast<double>(texts.size());
  double x = width / 2;
  for (const auto& text : texts) {
    const auto label = row->add(make<Label>(text, 20));
    label->setAnchorPoint({0.5, 0.5});
    // Uses the present centre and moves x on by one column for the next text.
    label->setPosition(std::exchange(x, x + width), size.height / 2);
  }
  return row;
}

/// What the balance account has brought in, and behind the second tab what was put in and drawn out.
class BankRecordView : public PopupView {
 public:
  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    closeOnTouchOutside(ui.m_clickArea, {OutsideTouch::When::Both});
    // Must exist before a tab is chosen, because show() reads its size and fills it.
    list = ui.m_listNode->add(make<ScrollView>(ui.m_listNode->getContentSize()));
    // Added in the order of the enum Tab, as show() compares the chosen index with Incomes.
    tabs.add(ui.m_btnIncome);
    tabs.add(ui.m_btnSaveDraw);
    tabs.changed = [this](int) { show(); };
    tabs.choose(Incomes);
    // Stands after the choice of the tab: a show() with the history still empty would make the
    // notice visible.
    ui.m_labelNotice->setVisible(false);  // until the server has told
  }

 protected:
  void onEnter() override {
    // The player may close the window before the history arrives, so the callback must not outlive
    // it.
    make<BalanceHistoryCmd>(whileAlive([this](const Value& reply) {
      history = reply;
      show();
    }))->send();
  }

 private:
  enum Tab { Incomes, Moves };

  void show() {
    const bool isIncome = tabs.getChosen() == Incomes;
    // The chosen title is highlighted, the other gets back the colour it has in the layout.
    ui.m_btnIncome->setTitleColor(isIncome ? chosenColor : ui.incomeColor);
    ui.m_btnSaveDraw->setTitleColor(isIncome ? ui.movesColor : chosenColor);
    // The height depends on the tab; makeRow() and stackRows() must get the same one, or rows
    // would overlap or leave gaps.
    const Size size{list->getViewSize().width, isIncome ? 42.0 : 65.0};
    std::vector<Ref<Node>> rows;
    for (const auto& record : history[isIncome ? "incomes" : "charges"].items())
      rows.push_back(makeRow(size, isIncome ? incomeTexts(record) : moveTexts(record)));
    stackRows(*list, rows, size.height);
    // Judged for the chosen tab alone, so the notice can come and go when the player changes tabs.
    ui.m_labelNotice->setVisible(rows.empty());
  }

  static std::vector<std::string> incomeTexts(const Value& record) {
    return {dayAndTime(record["time"].integer()), CC_CMDITOA(record["value"])};
  }

  static std::vector<std::string> moveTexts(const Value& record) {
    // The server's types are the numbers of BalanceMove: 1 is put in, and whatever else comes is
    // shown as drawn out.
    const bool isPutIn = record["type"].integer() == static_cast<int>(BalanceMove::PutIn);
    return {dayAndTime(record["time"].integer()), getLang(isPutIn ? "149217" : "149218"), CC_CMDITOA(record["value"])};
  }

  static constexpr Color chosenColor{255, 238, 146};

  struct Ui : Layout {
    Ui() : Layout("BankRecordView_Lua.ccbi", {.viewType = 7}) {}
    void loaded() override {
      m_labelTitle->setString(getLang("149208"));
      m_labelNotice->setString(getLang("149259"));
      m_btnIncome->setTitle(getLang("149223"));
      m_btnSaveDraw->setTitle(getLang("149224"));
      // Read before show() colours the titles for the first time; later the layout's own colours
      // would be lost.
      incomeColor = m_btnIncome->getTitleColor();
      movesColor = m_btnSaveDraw->getTitleColor();
    }
    OUTLET(Label, m_labelTitle);
    OUTLET(Label, m_labelNotice);
    OUTLET(ControlButton, m_btnIncome, "onIncomeClick");
    OUTLET(ControlButton, m_btnSaveDraw, "onSaveDrawClick");
    OUTLET(Node, m_clickArea);
    OUTLET(Node, m_listNode);
    Color incomeColor, movesColor;  ///< of the titles, as the layout has them
  } ui;
  TabBar tabs;
  Ref<ScrollView> list;
  Value history;  ///< the server's last answer
};
const RegisterScreen<BankRecordView> screen{"game.Bank.BankRecordView"};

}  // namespace

}  // namespace kingdom
