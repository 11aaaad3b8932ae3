/*
 * Lists the wishes of the table "wishing_tree" and sends the one that the player taps. The view
 * reads the table anew whenever items or running requests change, and hands the cells plain
 * copies. A cell looks up the item count itself, both when it is drawn and when it is tapped.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/command/TriggerActivityCmd.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/cellSize.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A wish, which takes so many of an item.
struct Wish {
  std::string id;
  std::string item;
  std::int64_t num = 0;

  bool canBeMade() const { return itemCount(item) >= num; }
};

/// Who lacks the item is shown where to get it.
class WishingActCell : public TableViewCell {
 public:
  WishingActCell() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_wishButton.on([this] {
      // Counted again at the tap, since the stock may have changed after drawing. The button stays
      // enabled for a player who lacks the item, as this is the way to its source.
      if (!wish.canBeMade()) return void(openItemSource(wish.item));
      make<WishActCmd>(wish.id)->send();
    });
  }

  void refresh(const Wish& shown) {
    // The button's handler is set once in the constructor and reads this member, so it must follow
    // the row that the cell shows now.
    wish = shown;
    showItem(*ui.m_iconNode, wish.item, 80);
    ui.m_nameLabel->setString(itemText(wish.item, "name"));
    // With 3 of 5 items the label is a red "3/5"; from "5/5" on it is green.
    ui.m_numLabel->setString(std::to_string(itemCount(wish.item)) + "/" + std::to_string(wish.num));
    ui.m_numLabel->setColor(wish.canBeMade() ? colors::green : colors::red);
    // The request is looked up by the wish's id, so waiting for one wish leaves the others usable.
    ui.m_wishButton->setEnabled(!isAsked(WishActCmd::cause(wish.id)));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("WishingActCell.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(ControlButton, m_wishButton, "onWishClick");
  } ui;
  Wish wish;
};

/// The wishing tree. What a wish brings is told by the server.
class WishingActView : public PopupView {
 public:
  void build() override {
    load(ui);
    closeOnTouchOutside(ui.m_touchNode);
    const auto list = ui.m_listNode->add(
        make<ListView<WishingActCell, Wish>>(ui.m_listNode->getContentSize(), cellSize<WishingActCell>()));
    refreshOn({"msg_wish_act_tool_use_suc", MSG_TOOL_CHANGE, askedNews}, [list] {
      std::vector<Wish> wishes;
      const Value rows = CCCommonUtilsForLua::getGroupByKey("wishing_tree");
      for (const auto& [id, row] : rows.entries()) wishes.push_back({id, row["item"].text(), row["num"].integer()});
      list->show(std::move(wishes), TableView::Offset::Keep);
    });
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("WishingActView.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_listNode);
  } ui;
};

const RegisterScreen<WishingActView> screen{"game.WishingAct.WishingActView"};
// Must stay below screen, whose path it reads: globals of one file are initialised in the order of
// their definitions.
const OpenEvent opener{"open_wish_act_view", screen.path, OpenEvent::Window};

}  // namespace

}  // namespace kingdom
