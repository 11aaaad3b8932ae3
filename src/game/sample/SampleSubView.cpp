/*
 * Registers a list row and two popups under the paths that open them. The first popup loads its
 * layout, builds a table and three particle groups while loading, and then hands the table ten
 * rows; its buttons switch the table's touch and start the groups. The second popup only loads a
 * layout. Loading comes first in build(), because the buttons and the table that the later lines
 * use come from it.
 */
#include "Editor/CustomUtility.h"
#include "Editor/TableViewSmoker.h"
#include "Editor/smokers.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A row that shows its number.
class SampleSubCell : public Cell {
 public:
  void build() override { CustomUtility::LoadUi(ui, *this); }
  void refreshCell(const Value& info, int) override { ui.m_pLabelTTF2->setString(info["seq"].text()); }

 private:
  struct Ui : Layout {
    Ui() : Layout("SampleSubCell.ccbi") {}
    OUTLET(Label, m_pLabelTTF2);
  } ui;
};
const RegisterCell<SampleSubCell> cell{"game.sample.SampleSubCell"};

/// A window with a list, buttons that switch groups of effects, and one that closes it. No player gets to see it; it
/// shows how a screen is put together.
class SampleSubView : public PopupView {
 public:
  void build() override {
    load(ui);
    ui.m_closeBtn.on([this] { closeSelf(); });
    Value rows = Value::list();
    // Gives the rows "1" to "10", stored as text under "seq", the key that the row reads in
    // refreshCell().
    for (int seq = 1; seq <= 10; ++seq) rows.add({{"seq", std::to_string(seq)}});
    TableViewSmoker::refreshTableView(ui, "m_pTableView6", rows);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("SampleSubView.ccbi", {.enlargeOnTablet = true}) {
      // Each handler is tied to its button by name alone, so the string here and the one in the
      // button's outlet below have to change together.
      before("onControlButton7", [this] { m_pTableView6->setTouchEnabled(true); });
      before("onControlButton8", [this] { m_pTableView6->setTouchEnabled(false); });
      before("onControlButton13", [this] { groups.startGroup("1"); });
      before("onControlButton14", [this] { groups.startGroup("2"); });
      before("onControlButton15", [this] { groups.startGroup("3"); });
    }

    void loaded() override {
      // The row class is named by the path under which it is registered above; the two strings
      // must stay equal.
      TableViewSmoker::createView(*this, "m_pTableView6", "game.sample.SampleSubCell", TableViewSmoker::vertical, 15,
                                  "SampleSubCell");
      CustomUtility::createParticle(*m_pParticle12, "UiFireBarbecue_1", false);
      // The second argument lists the groups a particle belongs to: starting "1" concerns all
      // three nodes, "2" the last two, and "3" only m_pParticle11.
      groups.addGroupParticle("m_pParticle9", {"1"}, "KingsArmy_01", true);
      groups.addGroupParticle("m_pParticle10", {"1", "2"}, "bossSnow", true);
      groups.addGroupParticle("m_pParticle11", {"1", "2", "3"}, "Rose_1", true);
    }

    OUTLET(CellTable, m_pTableView6);
    OUTLET(Node, m_pParticle9);
    OUTLET(Node, m_pParticle10);
    OUTLET(Node, m_pParticle11);
    OUTLET(Node, m_pParticle12);
    OUTLET(ControlButton, m_closeBtn, "onCloseClick");
    OUTLET(ControlButton, m_pControlButton7, "onControlButton7");
    OUTLET(ControlButton, m_pControlButton8, "onControlButton8");
    OUTLET(ControlButton, m_pControlButton13, "onControlButton13");
    OUTLET(ControlButton, m_pControlButton14, "onControlButton14");
    OUTLET(ControlButton, m_pControlButton15, "onControlButton15");
    GroupSmoker groups{*this};
  } ui;
};
const RegisterScreen<SampleSubView> screen{"game.sample.SampleSubView"};

/// The least that a screen can be.
class SampleMainView : public PopupView {
 public:
  void build() override { load(ui); }

 private:
  Layout ui{"AASample.ccbi", {.enlargeOnTablet = true}};
};
const RegisterScreen<SampleMainView> mainScreen{"game.sample.SampleMainView"};

}  // namespace

}  // namespace kingdom
