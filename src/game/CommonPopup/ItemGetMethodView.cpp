/*
 * Shows where an item can be got: gift packs on top, if any are offered, and below them a row for
 * each way with a button that leads there. build looks up the sources first and gives up if there
 * are none, then loads the layout and stacks the parts by what there is to show. Using an item or
 * a change in the player's items fills the rows again, so that counts and buttons stay right. The
 * view's param and fromView travel with every row into the jump.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/itemJumps.h"
#include "game/LiBao/LuaGoldExchangeAdView.h"
#include "game/controller/ActivityController.h"
#include "game/controller/ActivityEventObj.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/gameConst.h"
#include "game/utility/tables.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr Size rowSize{560, 80};
constexpr double waysHeight = 284;
constexpr const char* rowLayout = "ItemGetMethodCell.ccbi";

/// A way of getting the item, with the button that takes the player there.
class ItemGetMethodCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    // Reads jump when pressed, so a cell that has been refreshed for another row leads to that
    // row's way.
    ui.m_getBtn.on([this] { goToItemWay(jump); });
  }

  void refresh(const ItemJump& shown) {
    jump = shown;
    showIcon(*ui.m_iconNode, {{picture(), rowSize.height}});
    // Ways other than using an item need no stock, so their button is always enabled.
    if (jump.way.type != ItemGetType::UseItem) return offer(textOfWay(), "164952");
    const auto item = getToolInfo(jump.way.para1);
    if (!item) return offer("", "164952");
    const std::int64_t held = itemCount(jump.way.para1);
    // The row reads like "Name    x3". The button is off when none is held, or while a request for
    // that same item is still open.
    offer(item->name + "    x" + std::to_string(held), "169631", held > 0 && !isAsked(jump.way.para1));
  }

 private:
  void offer(const std::string& text, const char* action, bool isPossible = true) {
    ui.m_textLabel->setString(text);
    ui.m_getBtn->setTitle(getLang(action));
    ui.m_getBtn->setEnabled(isPossible);
  }

  /// An activity that is held has a picture of its own.
  std::string picture() const {
    // Only a way of the activity kind is looked up; if the activity or its frame is not found, the
    // way's own icon is used.
    const Value activity =
        jump.way.type == ItemGetType::ActivityView ? ActivityController::getActObj(jump.way.para1) : Value();
    const auto own = activity ? ActivityEventObj::getIconFrame(activity) : nullptr;
    return own ? own->name : jump.way.icon + ".png";
  }

  /// With up to three places filled.
  std::string textOfWay() const {
    const auto parts = splitString(jump.way.desc, ";");
    // The first part is the text's key and the rest fill its places: "105;a;b;c;d" uses a, b and c
    // and drops d, while "105;a" passes just a.
    const auto end = parts.begin() + std::min<std::ptrdiff_t>(std::ssize(parts), 4);
    return langText(parts[0], {parts.begin() + 1, end}).text();
  }

  struct Ui : Layout {
    Ui() : Layout(rowLayout) {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_textLabel);
    OUTLET(ControlButton, m_getBtn, "onClickGet");
  } ui;
  ItemJump jump;
};

/// Tells where an item can be got: a line for each way, and gift packs that hold it.
class ItemGetMethodView : public PopupView {
 public:
  explicit ItemGetMethodView(const Value& arguments)
      : itemId(arguments["itemId"].text()), param(arguments["param"]), fromView(arguments["fromView"].text()) {}

  void build() override {
    const auto found =
        findItemSources(itemId, CCCommonUtilsForLua::getGroupByKey("staff_get"),
                        CCCommonUtilsForLua::getGroupByKey("staff_get_method"), isFunOpenByKey("hero_roulette"));
    if (!found) return giveUp();
    loadPack("goods");
    load(ui);
    sources = *found;
    // Has to come before arrange, so that no height is set aside for rows that can't be made.
    if (!CustomUtility::LoadUi(rowLayout, nullptr, nullptr)) sources.ways.clear();  // none could be shown
    coverScreen(ui.nodeccb);
    ui.m_titleLabel->setString(getLang("164951"));
    ui.m_desLabel->setString(getLang(sources.desc));
    // Touches outside close the window instead.
    ui.m_closeBtn->setEnabled(false);

    // The layout need not contain this node; it is resized before the list takes its size from it.
    if (ui.m_listNode.isMade()) ui.m_listNode->setContentSize({rowSize.width, waysHeight});
    list = ui.m_listNode->add(make<Rows>(ui.m_listNode->getContentSize(), rowSize));
    arrange(showPacks(), !sources.ways.empty());

    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
    refreshOn({MSG_REFREASH_TOOL_DATA, "ItemGetMethodView_use_refresh"}, [this] { showWays(); });
  }

 private:
  using Rows = ListView<ItemGetMethodCell, ItemJump>;

  void showWays() {
    std::vector<ItemJump> jumps;
    for (const auto& way : sources.ways) jumps.push_back({way, param, fromView});
    list->show(std::move(jumps), Rows::Offset::Keep);
    // Rows that all fit need no scrolling, so the list then takes no touches.
    list->setTouchEnabled(list->getScrollSize().height > list->getViewSize().height);
  }

  /// False when no gift pack holds the item.
  bool showPacks() {
    // Packs that are known for the item count only if at least some are on offer now; otherwise
    // arrange closes the gap.
    const bool isSold = !sources.packs.empty() && LiBaoController::getInstance().hasOffers(sources.packs);
    if (!isSold) return false;
    const auto packs = make<LuaGoldExchangeAdView>(sources.packs);
    packs->setScale(0.77);
    ui.m_adNode->addChild(packs);
    return true;
  }

  /// Title, gift packs, ways and description stand below each other, all together in the middle of the screen.
  void arrange(bool hasPacks, bool hasWays) {
    const double packsHeight = hasPacks ? 456 : 0;
    const double height = packsHeight + (hasWays ? waysHeight : 0);
    // The middle of the screen in the layout's own units, less half the stack. With packs and ways
    // the height is 456 + 284 = 740; if the middle is at 0, the bottom is at -370, the packs begin
    // at -86 and the title stands at 370.
    const double bottom = ui.nodeccb->convertToNodeSpace({0, getContentSize().height / 2}).y - height / 2;
    ui.m_titleLabel->setAnchorPoint({0.5, 0});
    ui.m_titleLabel->setPositionY(bottom + height);
    ui.m_adNode->setVisible(hasPacks);
    ui.m_adNode->setPositionY(bottom + height - packsHeight);
    ui.m_listNode->setPositionY(bottom);
    // Anchored at its top, the description hangs below the stack, as the title, anchored at its
    // foot, stands on it. Neither counts towards the height.
    ui.m_desLabel->setAnchorPoint({0.5, 1});
    ui.m_desLabel->setPositionY(bottom);
    // Covers exactly packs and ways, and so sets the bounds for the touches outside that close the
    // window.
    ui.m_touchNode->setContentSize({rowSize.width, height});
    ui.m_touchNode->setPositionY(bottom);
    // 40 higher than the stack and 20 lower, which leaves an edge of 20 above and below.
    ui.m_bgNode->setContentSize({565, height + 40});
    ui.m_bgNode->setPositionY(bottom - 20);
  }

  struct Ui : Layout {
    Ui() : Layout("ItemGetMethodView.ccbi", {.groups = {101}}) {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_adNode);
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(ControlButton, m_closeBtn, "onCloseClick");
  } ui;
  std::string itemId;
  Value param;
  std::string fromView;
  ItemSources sources;
  Ref<Rows> list;
};

const RegisterScreen<ItemGetMethodView> screen{"game.CommonPopup.ItemGetMethodView"};
const OpenEvent opener{"onOpen_ItemGetMethodView", screen.path, OpenEvent::Window, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
