/*
 * Shows how much gold the player has from each source, using data that the opener passes in whole.
 * Each source is a small object that ties a title and an amount in the layout to one entry of the
 * data, so the view just loops over them. Three sources are the account's own; three more are
 * shown and filled only when the data say that it is bound. The screen can also be opened by an
 * event.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/utility/numberTexts.h"
#include "screen/OpenEvent.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Gold from one source: its title, and the amount that the game's data have under "freeGold" for "m_freeGoldAmount".
struct GoldSource {
  // The entry's name leads to both labels and to the value: "freeGold" gives m_freeGoldName,
  // m_freeGoldAmount and data["freeGold"]. A new source therefore needs labels named this way in
  // the layout.
  GoldSource(Layout& ui, const std::string& entry, const char* title)
      : entry(entry), title(title), name(ui, "m_" + entry + "Name"), amount(ui, "m_" + entry + "Amount") {}

  void show(const Value& data) const {
    name->setString(getLang(title));
    amount->setString(CC_CMDITOA(data[entry]));
  }

  std::string entry;
  const char* title;
  Outlet<Label> name;
  Outlet<Label> amount;
};

/// Where the player's gold comes from, with that of another platform when the account is bound to it.
class DmmGoldInfoView : public PopupView {
 public:
  explicit DmmGoldInfoView(Value given) : data(std::move(given)) {}

  void build() override {
    load(ui);
    beginPanel(getLang("9401232"));
    ui.m_descText->setString(getLang("9440379"));
    for (const auto& source : ui.own) source.show(data);
    const bool isBound = data["isDmmBinded"].flag();
    // The rows are set either way, so that an unbound account does not see rows that were never
    // filled.
    for (const auto& row : ui.boundRows) row->setVisible(isBound);
    if (isBound) {
      for (const auto& source : ui.bound) source.show(data);
    }
    changeBGHeight(ui.m_viewBg);
    setContentSize(engine().getScreenSize());
    ui.nodeccb->setPositionY(getExtendHeight());
    for (const auto& place : {ui.m_fireNode1.get(), ui.m_fireNode2.get()}) {
      for (const char* fire : {"UiFire_1", "UiFire_2", "UiFire_3", "UiFire_4"})
        CustomUtility::createParticle(*place, fire);
    }
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("DmmGoldInfoView.ccbi") {}
    OUTLET(Node, m_viewBg);
    OUTLET(Node, m_fireNode1);
    OUTLET(Node, m_fireNode2);
    OUTLET(Label, m_descText);
    GoldSource own[3] = {
        {*this, "freeGold", "9401334"}, {*this, "paidSpecialGold", "9440377"}, {*this, "paidGold", "9440378"}};
    Outlet<Node> boundRows[3] = {
        {*this, "m_dmmFreeGoldNode"}, {*this, "m_dmmPaidSpecialGoldNode"}, {*this, "m_dmmPaidGoldNode"}};
    GoldSource bound[3] = {
        {*this, "dmmFreeGold", "9401234"}, {*this, "dmmPaidSpecialGold", "9440433"}, {*this, "dmmPaidGold", "9440434"}};
  } ui;
  Value data;
};

const RegisterScreen<DmmGoldInfoView> screen{"game.CommonPopup.DmmGoldInfoView"};
const OpenEvent opener{"open_DmmGoldInfoView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
