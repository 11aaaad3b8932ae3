/*
 * Lists the privileges the player owns from the SVIP store, each with its value. The rows are made
 * anew from the store's sell items and the svip_shop_buff table whenever the store changes or its
 * goods arrive. Everything hangs on one scaled base node, so sizes inside it are in layout units
 * and not in screen units.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Label.h"
#include "game/Vip/vipStoreGroups.h"
#include "game/controller/ToolController.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "screen/ListView.h"
#include "screen/centred.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

struct PrivilegeRow {
  VipPrivilege privilege;
  bool isShaded = false;
};

// The list builds a cell once and refreshes it for each row it shows, so refresh sets every part
// that differs between rows.
class ItemBuffcell : public TableViewCell {
 public:
  void build() { CustomUtility::LoadUi(ui, *this); }
  void refresh(const PrivilegeRow& row) {
    const VipPrivilege& shown = row.privilege;
    ui.m_nameTxt->setString(getLang(shown.name));
    ui.m_valueTxt->setString("+" + numberText(shown.value) + (shown.isFlat ? "" : "%"));
    ui.m_bg1->setVisible(row.isShaded);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("Lua_VipStoreBuffViewCell.ccbi") {}
    OUTLET(Label, m_nameTxt);
    OUTLET(Label, m_valueTxt);
    OUTLET(Node, m_bg1);
  } ui;
};

/// What the player has of the privileges that the SVIP store sells.
class VipStoreBuffView : public PopupView {
 public:
  void build() override {
    if (!init()) return giveUp();
    CustomUtility::DoRes(503, true);
    beginPanel(getLang("9400878"));
    const double scale = phoneLayoutScale();
    const Size screen = engine().getScreenSize();
    setContentSize(screen);
    // Divided by the scale that base applies again: a screen 1536 wide at scale 2 gives a window
    // of 768, which fills the screen once enlarged.
    const Size window{screen.width / scale, screen.height / scale};
    const auto base = add(make<Node>());
    base->setPositionX(screen.width / 2);
    base->setScale(scale);
    const auto wall = base->add(make<Node>());
    wall->setPositionY(window.height);
    addWrapSprite(wall, "technology_09.png", window.height);
    constexpr double titleHeight = 85;
    list = base->add(make<Rows>(Size{window.width, window.height - titleHeight}, Size{640, 44}));
    // The base stands at the middle of the screen, so half the width to the left brings the list
    // to the screen's left edge.
    list->setPositionX(-window.width / 2);
    refreshOn({MSG_VIP_STORE_CHANGE, RetGetSellItemMsg}, [this] { show(); });
  }

 private:
  using Rows = ListView<ItemBuffcell, PrivilegeRow>;

  void show() {
    const std::string store = std::to_string(static_cast<int>(StoreType::Svip));
    std::vector<PrivilegeRow> rows;
    // The size is read before the row is added, so rows 0, 2, 4 and so on are shaded.
    for (const auto& privilege : ownedPrivileges(ToolController::getInstance().getSellItemsByScaleType(store),
                                                 CCCommonUtilsForLua::getGroupByKey("svip_shop_buff")))
      rows.push_back({privilege, rows.size() % 2 == 0});
    list->show(std::move(rows), Rows::Offset::Keep);
  }

  Ref<Rows> list;
};

// The name must stay the same as the one VipStoreView passes to openPanel.
const RegisterScreen<VipStoreBuffView> screen{"game.Vip.VipStoreBuffView"};

}  // namespace

}  // namespace kingdom
