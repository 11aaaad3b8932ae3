/*
 * Lists the gift bags of a throne, with the number left of each, and leads to their contents and
 * to the giving. The bags are read when the view is made and shown at once. Two kinds of news
 * change them later: giftNews brings the receivers for the bags, and sendGiftNews adds one
 * receiver after a gift. Each change goes into the bags first, and showBags then builds all rows
 * anew.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/crossThrone/giftBags.h"
#include "game/crossThrone/throneScreens.h"
#include "screen/ListView.h"
#include "screen/centred.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

struct GiftRow {
  GiftBag bag;
  bool kingIsMine = false;  ///< the player rules and may give it
};

class CrossThroneKingGiftCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_nameButton->setTitle(getLang("138453"));
    // The handler reads the row when it is tapped, so it is set once and still fits after the cell
    // gets another bag.
    ui.m_nameButton.on([this] { openGiving(); });
    // Behind the button, which does something else.
    add(make<TapTracker>(TapLimit{.distance = 20, .inside = true}), -1)->addArea(ui.m_touchNode, [this] {
      openWindow("game.crossThrone.CrossThroneGiftDetailView", {{"id", row.bag.id}, {"name", row.bag.name}});
    });
  }

  void refresh(const GiftRow& shown) {
    // Kept as a copy, because both tap handlers need the bag long after this call.
    row = shown;
    ui.m_nameLabel->setString(getLang(row.bag.name));
    ui.m_desLabel->setString(getLang(row.bag.des));
    // More receivers than the limit allows would give a number below 0. A bag with -2 left shows
    // 0.
    ui.m_numLabel->setString(getLang("139096", std::max<std::int64_t>(row.bag.left(), 0)));
    changePicture(*ui.m_colorSprite, "tool_" + row.bag.color + ".png");
    showIcon(*ui.m_iconNode, {{{row.bag.icon + ".png", CCLoadSpriteType_GOODS}, 94}});
  }

 private:
  // Hands over all that the next window needs, including those who already have the bag. It opens
  // for everybody, and kingIsMine tells it whether the player rules.
  void openGiving() const {
    Value players = Value::list();
    // The names are packed one by one into a host list, since arguments travel as a Value.
    for (const auto& player : row.bag.players) players.add(player);
    openWindow("game.crossThrone.CrossThroneSendGiftView", {{"id", row.bag.id},
                                                            {"name", row.bag.name},
                                                            {"des", row.bag.des},
                                                            {"limit", row.bag.limit},
                                                            {"players", players},
                                                            {"kingIsMine", row.kingIsMine}});
  }

  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerAwardCell.ccbi", {.viewType = 1, .groups = {305, 310}}) {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(Sprite, m_colorSprite);
    OUTLET(Node, m_iconNode);
    OUTLET(Node, m_touchNode);
    OUTLET(ControlButton, m_nameButton, "onNameButtonClick");
  } ui;
  GiftRow row;
};

/// The bags of a throne: what is in them, who has got one, and how many are left to give.
class CrossThroneKingGiftView : public PopupView {
 public:
  /// {"dialogId": the id of its title, "kingIsMine", "kingData"}
  explicit CrossThroneKingGiftView(const Value& arguments)
      : dialogId(arguments["dialogId"].text()),
        kingIsMine(arguments["kingIsMine"].flag()),
        king(readThroneHolder(arguments["kingData"])) {}

  void build() override {
    load(ui);
    beginPanel(getLang(dialogId));
    enlargeOnTablet({ui.m_topNode, ui.m_bellowNode});
    showRuler(*ui.m_headNode, *ui.m_kingLabel, king);
    ui.m_detailLabel->setString(getLang(where.isDespot() ? "138379" : "138362"));
    growDown(*ui.m_listNode);
    // Must exist before showBags, which fills it without checking for null.
    list = ui.m_listNode->add(make<Rows>(ui.m_listNode->getContentSize(), Size{640, 130}));
    showBags();
    observe(CrossThroneManager::giftNews, [this](const Value& told) {
      // An answer without rewards leaves the bags and their receivers as they are.
      if (told["reward"].empty()) return;
      takeReceivers(bags, told["reward"]);
      showBags();
    });
    observe(CrossThroneManager::sendGiftNews, [this](const Value& told) { addReceiver(told); });
  }

 protected:
  // Asks on entering, with the uid of the ruler that the arguments named.
  void onEnter() override { CrossThroneManager::requestGiftData(where, king.portrait.uid); }

 private:
  using Rows = ListView<CrossThroneKingGiftCell, GiftRow>;

  void showBags() {
    std::vector<GiftRow> rows;
    // Each row carries its own copy of the bag, so a change in bags is seen only after this has
    // run again.
    for (const auto& bag : bags) rows.push_back({bag, kingIsMine});
    // Keeps the scroll position, so the list does not jump to its start when a gift has been
    // given.
    list->show(std::move(rows), Rows::Offset::Keep);
  }

  void addReceiver(const Value& told) {
    // The news name the bag by the id of its reward. An id that is not among the bags is ignored.
    const auto bag = std::ranges::find(bags, told["infoDic"]["rewardId"].text(), &GiftBag::id);
    if (bag == bags.end()) return;
    bag->players.push_back(nameWithOrigin(told));
    showBags();
  }

  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerTitleView.ccbi", {.groups = {305, 310, 500, 7}}) {}
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_bellowNode);
    OUTLET(Node, m_headNode);
    OUTLET(Label, m_kingLabel);
    OUTLET(Label, m_detailLabel);
    OUTLET(Node, m_listNode);
  } ui;
  // The id of a text, not the text itself; build looks it up.
  const std::string dialogId;
  const bool kingIsMine;
  const ThroneHolder king;
  const ThroneContext where = CrossThroneManager::throneContext();
  std::vector<GiftBag> bags = readGiftBags();
  Ref<Rows> list;
};

const RegisterScreen<CrossThroneKingGiftView> screen{"game.crossThrone.CrossThroneKingGiftView"};

}  // namespace

}  // namespace kingdom
