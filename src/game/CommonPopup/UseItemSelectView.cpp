#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/CommonPopup/CountView.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Asks how many of an item to use at once and posts {"id", "num"}.
class UseItemSelectView : public CountView {
 public:
  /// {"itemId", "maxNum"} and, if wanted, "messagePosted" and the ids of the texts "useTitle" and "useButtonName".
  explicit UseItemSelectView(const Value& arguments) : order(arguments.copy()) {}

  void build() override {
    load(ui, 1, order["maxNum"].integer());
    const std::string itemId = order["itemId"].text();
    ui.m_infoLabel->setString(getLang(order.has("useTitle") ? order["useTitle"] : "104955", itemText(itemId, "name")));
    ui.m_numMaxText->setString("/" + std::to_string(count.getMaximum()));
    ui.m_useBtn->setTitle(getLang(order.has("useButtonName") ? order["useButtonName"] : "169631"));
    ui.m_useBtn.on([this, itemId] {
      answer(order["messagePosted"].text(), {{"id", itemId}, {"num", count.getValue()}});
    });
  }

 private:
  struct Ui : CountView::Ui {
    Ui() : CountView::Ui("UseItemSelectView.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_infoLabel);
    OUTLET(Label, m_numMaxText);
  } ui;
  const Value order;
};
const RegisterScreen<UseItemSelectView> screen{"game.CommonPopup.UseItemSelectView"};

}  // namespace

}  // namespace kingdom
