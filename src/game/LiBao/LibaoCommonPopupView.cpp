/*
 * Shows either the pack named by the packId argument or the packs of tab 1, chosen once in the
 * constructor. build gives up before it loads anything if that choice is empty, so the pager and
 * the log entry can rely on a first pack.
 */
#include "game/LiBao/PackAlbum.h"
#include "game/controller/LiBaoController.h"
#include "game/controller/LogController.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The gift packs of the first tab, or a single one.
class LibaoCommonPopupView : public PackAlbum {
 public:
  explicit LibaoCommonPopupView(const Value& arguments) {
    const auto& catalogue = LiBaoController::getInstance();
    if (arguments.has("packId")) {
      // An id that the catalogue does not know leaves packs empty; there is no falling back to the
      // first tab.
      if (const auto pack = catalogue.pack(arguments["packId"].text())) packs.push_back(pack);
    } else if (const auto tabs = catalogue.offersByTab(); tabs.contains(1)) {
      packs = tabs.at(1);
    }
  }

  void build() override {
    if (packs.empty()) return giveUp();
    load(ui);
    ui.m_closeBtn.on([this] { closeSelf(); });
    buildAlbum(ui, *ui.m_contentNode);
    pager->show(packs);
    LogController::postEventLog(LOG_SHOW_GIFT_ID, {{"itemId", packs.front()->id}});
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("CommonPopupView.ccbi", {.groups = {500, 513}}) {}
    OUTLET(Node, m_contentNode);
    OUTLET(ControlButton, m_closeBtn, "onCloseBtnClick");
  } ui;
  Packs packs;
};

const RegisterScreen<LibaoCommonPopupView> screen{"game.LiBao.LibaoCommonPopupView"};

}  // namespace

}  // namespace kingdom
