#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/LiBao/LibaoCommonView.h"
#include "game/LiBao/Lua_GoldAdCommonFirstView.h"
#include "game/controller/LiBaoController.h"
#include "game/controller/LogController.h"
#include "game/utility/nodeDecoration.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr double bannerHeight = 570;

/// The gift packs of the first tab, or a single one, as cards to leaf through.
class LibaoCommonPopupView : public PopupView {
 public:
  explicit LibaoCommonPopupView(const Value& arguments) {
    const auto& catalogue = LiBaoController::getInstance();
    if (arguments.has("packId")) {
      if (const auto pack = catalogue.pack(arguments["packId"].text())) packs.push_back(pack);
    } else if (const auto tabs = catalogue.offersByTab(); tabs.contains(1)) {
      packs = tabs.at(1);
    }
  }

  bool build() override {
    if (packs.empty() || !load(ui)) return false;
    ui.on("onCloseBtnClick", [this] { closeSelf(); });
    fitToScreen();
    const Size size = ui.m_contentNode->getContentSize();
    addWall(size);
    const auto pager = ui.m_contentNode->add(make<PackPager>(
        PackPager::Style{.page = size,
                         .makePage = [size] { return LibaoCommonView::create(LibaoCommonView::Whole, size); },
                         .dots = {size.width / 2, size.height - bannerHeight + 30},
                         .arrowsY = size.height - bannerHeight / 2,
                         .hidesForOne = true}));
    pager->show(packs);
    addFirstPayBadge(*ui.m_contentNode, {50, size.height - 100});
    LogController::postEventLog(LOG_SHOW_GIFT_ID, {{"itemId", packs.front()->id}});
    return true;
  }

 private:
  void fitToScreen() {
    const Size screen = engine().getScreenSize();
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    coverScreen(ui.nodeccb);
    const double more = isTablet ? 120 : getExtendHeight();
    const Size content = ui.m_contentNode->getContentSize();
    ui.m_contentNode->setContentSize({content.width, content.height + more});
    if (isTablet) {
      ui.nodeccb->setPosition(screen.width / 2 - 640, screen.height / 2 - 852 + 60);
    } else {
      ui.nodeccb->setPositionY(ui.nodeccb->getPositionY() + more);
    }
  }

  void addWall(Size size) {
    constexpr double scale = 1.2;
    const auto wall = ui.m_contentNode->add(make<Node>());
    wall->setPosition(size.width / 2, size.height - bannerHeight);
    wall->setScale(scale);
    addWrapSprite(wall, "activity1_wall.png", (size.height - bannerHeight) / scale);
  }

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
