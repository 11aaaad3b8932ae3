/*
 * Lets the player pick one of the owned gifts, set a count and give it to a dragon to raise its
 * intimacy. The work centres on show(), which fetches the dragon again, rebuilds the gifts, finds
 * the former choice by its item id and leaves the strip, the range of the count and the gain to
 * showChoice(). Giving only sends a request; the new numbers come with the game's news, which
 * leads back to show(). Whenever gifts isn't empty, chosen must lie below its size, since gift()
 * doesn't check it.
 */
#include <cmath>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/NewDragon/dragonIntimacy.h"
#include "game/NewDragon/framedItem.h"
#include "game/utility/gameConst.h"
#include "screen/CountPicker.h"
#include "screen/ListView.h"
#include "screen/TapTracker.h"
#include "screen/gameNodes.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Width of a cell, shared by the cell and the strip, which must agree on it.
constexpr double pitch = 130;

struct GiftRow {
  DragonGift gift;
  bool isChosen = false;
  std::function<void()> choose;
};

/// A gift in its frame, with another one around that which is chosen.
class GiftCell : public TableViewCell {
 public:
  void build() {
    setContentSize({pitch, 240});
    mark->setPosition(middle);
    const auto frame = createFrame("sel_general.png");
    if (frame) mark->add(frame)->setContentSize({140, 140});
    CustomUtility::createParticle(*mark, "Speedupicon_1");
    // The square root of 200 is about 14.1, the length of a move by 10 along both axes.
    const auto taps = add(make<TapTracker>(TapLimit{.distance = std::sqrt(200.0), .wholeWay = true}));
    taps->addArea(refTo(*this), [this] {
      const auto choose = row.choose;  // the row is filled anew meanwhile
      choose();
    });
  }

  void refresh(const GiftRow& shown) {
    row = shown;
    mark->setVisible(row.isChosen);
    // A cell serves one row after another, so the former item has to go first or the pictures
    // would pile up.
    item->removeAllChildren();
    item->add(createFramedItem({ItemData::Goods, row.gift.itemId, row.gift.count}, true))->setPosition(middle);
  }

 private:
  static constexpr Point middle{pitch / 2, 120};
  Ref<Node> mark = add(make<Node>());
  Ref<Node> item = add(make<Node>());
  GiftRow row;
};

/// So many of a gift fill the gauge, the last one perhaps not with all that it is worth. One can be given in any case.
std::int64_t mostToGive(const DragonGift& gift, double room) {
  // Keeps a quotient that is a hair too large from costing one more gift: 3.0000000001 still gives
  // 3.
  constexpr double roundingError = 1e-9;
  if (room <= 0) return 1;
  // A gift that adds 0 ends here too, since 0 fits into any room above 0, and so the division
  // below never gets a divisor of 0.
  if (static_cast<double>(gift.count) * gift.add <= room) return gift.count;
  // With room for 100 and 5 gifts of 30 each, 150 is too much; 100 / 30 is rounded up to 4, which
  // are worth 120.
  return toInteger(std::ceil(room / gift.add - roundingError));
}

/// Lets the player give a dragon what it likes.
class DragonSendGiftView_New : public PopupView {
 public:
  /// "index" is the dragon's place in the game's list, which may change later on.
  explicit DragonSendGiftView_New(const Value& arguments)
      : dragon(DragonController::getDragonInfoByIndex(static_cast<int>(arguments["index"].integer()))) {}

  void build() override {
    // An index without a dragon leaves the optional empty. This check has to stay first, as the
    // rest of the class uses dragon without asking.
    if (!dragon) return giveUp();
    load(ui);
    ui.play("stop");
    ui.m_lblTitle->setString(getLang("164328"));
    ui.m_useBtn->setTitle(getLang("102137"));
    strip = ui.m_nodeProp1->add(make<Strip>(ui.m_nodeProp1->getContentSize(), Size{pitch, 240}, Direction::Horizontal));
    count.showOnTrack(ui.m_sliderContainer, 304);
    count.showInField(ui.m_editBoxNode, {.ground = "frame_3.png", .isGrouped = true, .emptyIsLeast = true})
        ->setMaxLength(12);
    count.changed = [this] { showGain(); };
    ui.m_useBtn.on([this] { give(); });
    closeOnTouchOutside(ui.m_sprBG, {OutsideTouch::When::Both});
    for (const char* news : {MSG_DRAGON_REFRESH_VIEW, MSG_TOOL_CHANGE})
      observe(news, [this](const Value&) { refresh(); });
    refreshOn({}, [this] { show(); });
    refreshOn({askedNews}, [this] { ui.m_useBtn->setEnabled(!isAsked(dragon->uuid)); });
  }

 private:
  using Strip = ListView<GiftCell, GiftRow>;

  // The pointer reaches into gifts and is void as soon as show() assigns a new list.
  const DragonGift* gift() const { return gifts.empty() ? nullptr : &gifts[chosen]; }
  // An intimacy beyond the limit counts as no room, never as a negative one.
  double room() const { return std::max(dragon->intimacyLimit - dragon->intimacy, 0.0); }

  // Answers the news about dragons and items. When no gift is left, the screen closes and the way
  // to get the usual gift opens; show() by itself only writes a text in that case.
  void refresh() {
    show();
    if (gifts.empty()) closeThen([] { openItemSource(usualDragonGift); });
  }

  void show() {
    // If the game no longer knows the dragon, the last copy stays in use.
    if (const auto now = DragonController::getDragonInfoByUuid(dragon->uuid)) dragon = now;
    // Has to be read before gifts is replaced, because chosen is a place in the old list. It is a
    // copy for the same reason.
    const std::string former = gift() ? gift()->itemId : "";
    gifts = ownedGifts(*dragon);
    // Another kind may have come before the one that the player has chosen.
    if (const auto same = std::ranges::find(gifts, former, &DragonGift::itemId); same != gifts.end())
      chosen = static_cast<std::size_t>(same - gifts.begin());
    ui.m_lblInfo->setString(gifts.empty() ? getLang("164355") : "");
    ui.m_descTxt->setString(getLang("164330", numberText(dragon->intimacy) + "/" + numberText(dragon->intimacyLimit)));
    // If the former gift is gone, its place is kept but cut to the new end: place 3 in a list of
    // now 3 gifts becomes 2, and an empty list gives 0.
    chosen = std::min(chosen, gifts.empty() ? 0 : gifts.size() - 1);
    showChoice();
  }

  /// The count starts anew with each choice.
  void choose(std::size_t index) {
    chosen = index;
    count.setValue(1);
    showChoice();
  }

  void showChoice() {
    std::vector<GiftRow> rows;
    for (std::size_t i = 0; i < gifts.size(); ++i) {
      // A tap on the gift that is already chosen does nothing, so it doesn't throw away the count
      // that the player has set.
      rows.push_back({gifts[i], i == chosen, [this, i] {
                        if (i != chosen) choose(i);
                      }});
    }
    strip->show(std::move(rows), Strip::Offset::Keep);
    count.setRange(1, gift() ? mostToGive(*gift(), room()) : 0);
    showGain();
  }

  double gain() const { return gift() ? static_cast<double>(count.getValue()) * gift()->add : 0; }
  void showGain() { ui.m_lblTimeTip->setString(getLang("164331", numberText(gain()))); }

  void give() {
    if (!gift()) return;
    // Item and number are copied at the tap, because news may change the choice while the question
    // below is still open.
    const auto send = whileAlive([this, item = gift()->itemId, number = count.getValue()] {
      DragonController::addIntimacyByUsingTool(dragon->uuid, item, number);
      count.setValue(1);
    });
    // Only a gain beyond the room is asked about. As mostToGive() rounds up, the full count can
    // get there: 4 gifts of 30 are worth 120 where 100 fit.
    if (gain() <= room()) return send();
    YesNoDialog::show(getLang("164415"), send);
  }

  struct Ui : Layout {
    Ui()
        : Layout("DragonSendGiftView_New.ccbi",
                 {.viewType = 1, .enlargeOnTablet = true, .controller = "DragonSendGift_NewViewOwner"}) {}
    OUTLET(Node, m_sprBG);
    OUTLET(Label, m_lblTitle);
    OUTLET(Label, m_descTxt);
    OUTLET(Node, m_nodeProp1);
    OUTLET(Label, m_lblInfo);
    OUTLET(Label, m_lblTimeTip);
    OUTLET(Node, m_sliderContainer);
    OUTLET(Node, m_editBoxNode);
    OUTLET(ControlButton, m_useBtn, "onUseClick");
  } ui;
  std::optional<Dragon> dragon;
  std::vector<DragonGift> gifts;
  std::size_t chosen = 0;
  Ref<Strip> strip;
  CountPicker count;
};
const RegisterScreen<DragonSendGiftView_New> screen{"game.NewDragon.DragonSendGiftView_New"};

}  // namespace

}  // namespace kingdom
