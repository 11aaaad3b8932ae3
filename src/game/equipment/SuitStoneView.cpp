/*
 * Shows the stones in rows of five and turns two of the chosen one into one of the next tier. A
 * tap posts stoneTouched, which the page and each icon hear on their own: the page moves its
 * choice, the icons their marks. The button asks for a number and hands it to
 * EquipmentController::composeStone(), and stonesComposed then starts a short animation that ends
 * in showStone(). Each row points at the page's own choice, so icons built later are marked
 * correctly too.
 */
#include "game/equipment/SuitStoneView.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "engine/Label.h"
#include "game/LiBao/LuaGoldExchangeAdView.h"
#include "game/controller/EquipmentController.h"
#include "game/controller/LiBaoController.h"
#include "game/controller/ToolController.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/PopupView.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr const char* stoneTouched = "msg_SuitStoneCellCell_touched";
constexpr const char* stonesComposed = "msg_end_compose_stone";

/// A stone and how many the player has.
class StoneIcon : public Node {
 public:
  StoneIcon(std::string id, bool isChosen) : stoneId(std::move(id)) {
    CustomUtility::LoadUi(ui, *this);
    ui.m_markSpr->setVisible(isChosen);
    // An id without tool info leaves a bare cell, which neither answers taps nor hears news.
    if (!getToolInfo(stoneId)) return;
    refresh();
    // The limit on how far a finger may slip keeps a drag of the list from counting as a tap.
    add(make<TapTracker>(TapLimit{.distance = tapSlip(), .inside = true}))
        ->addArea(ui.m_touchNode,
                  [id = wholeNumber(stoneId)] { CCSafeNotificationCenter::postNotification(stoneTouched, id); });
    for (const char* news : {stonesComposed, MSG_TOOL_CHANGE})
      add(make<Observer>(news, [this](const Value&) { refresh(); }));
    // Follows the rule of choose(): touching a stone that the player has none of leaves the old
    // mark in place.
    add(make<Observer>(stoneTouched, [this](const Value& touched) {
      if (itemCount(touched.text()) > 0) ui.m_markSpr->setVisible(touched.text() == stoneId);
    }));
  }

 private:
  void refresh() {
    const std::int64_t count = itemCount(stoneId);
    showIcon(*ui.m_iconNode, {{itemPicture(stoneId), 90, false}});
    // Has to come after showIcon(), because it colours the pictures that were just put there.
    for (const auto& picture : ui.m_iconNode->getChildren()) CCCommonUtilsForLua::setSpriteGray(picture, count <= 0);
    ui.m_nameLabel->setString(itemText(stoneId, "para"));
    ui.m_nameLabel->setColor(count > 0 ? Color{240, 162, 0} : Color{128, 128, 128});
    ui.m_numLabel->setString(CC_CMDITOA(count));
  }

  struct Ui : Layout {
    Ui() : Layout("SuitStoneCellCell") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(Sprite, m_markSpr);
    OUTLET(Node, m_touchNode);
  } ui;
  const std::string stoneId;
};

struct StoneRow {
  std::vector<std::string> stones;
  // Points at the page's string instead of copying it, so a cell filled later reads the choice of
  // that moment. The page must outlive its rows.
  const std::string* chosen;  ///< of the page
};

class StoneRowCell : public TableViewCell {
 public:
  static constexpr std::size_t most = 5;
  static constexpr Size size{640, 125};

  void build() { CustomUtility::LoadUi(ui, *this); }
  void refresh(const StoneRow& row) {
    // A cell can be filled more than once, so the icons of its former row go first.
    ui.m_mainNode->removeAllChildren();
    double x = 0;
    for (const auto& id : row.stones) {
      ui.m_mainNode->add(make<StoneIcon>(id, id == *row.chosen))->setPosition(x, 0);
      x += 114;
    }
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("SuitStoneCell") {}
    OUTLET(Node, m_mainNode);
  } ui;
};

std::vector<StoneRow> stoneRows(const std::string& chosen) {
  std::vector<StoneRow> rows;
  for (const auto& id : ToolController::getInstance().getStoneData()) {
    // Opens a row at the start and whenever the last one is full: 12 stones give rows of 5, 5 and
    // 2, no stones give no row.
    if (rows.empty() || rows.back().stones.size() == StoneRowCell::most) rows.push_back({{}, &chosen});
    rows.back().stones.push_back(id);
  }
  return rows;
}

/// A place of the panel for one stone.
struct Badge {
  // The name yields two of the outlets: "s1" leads to m_s1BedgeNode and m_s1TitleLabel. The chance
  // label follows no such pattern, so its name is passed whole.
  Badge(Layout& ui, const std::string& name, const std::string& chance)
      : place(ui, "m_" + name + "BedgeNode"), title(ui, "m_" + name + "TitleLabel"), chance(ui, chance) {}

  void clear() {
    place->removeAllChildren();
    title->setString("");
    chance->setString("");
  }
  void show(const std::string& stoneId, double side) {
    showIcon(*place, {{itemPicture(stoneId), side, false}});
    title->setString(itemText(stoneId, "para"));
    chance->setString(getLang("190215", CCCommonUtilsForLua::getPropById(stoneId, "para4")));
  }

  Outlet<Node> place;
  Outlet<Label> title;
  Outlet<Label> chance;
};

class SuitStoneView : public Node {
 public:
  explicit SuitStoneView(double height) {
    const std::string packs = std::to_string(PackShowType::SuitStones);
    if (LiBaoController::getInstance().hasOffers(packs)) {
      // An offer takes its strip from the top. Everything after this line, the page's own content
      // size included, works with the height that remains.
      height -= LuaGoldExchangeAdView::small.height;
      add(make<LuaGoldExchangeAdView>(packs, true), 1)->setPosition(width / 2, height);
    }
    CustomUtility::LoadUi(ui, *this);
    ui.nodeccb->setPositionY(height - ui.nodeccb->getContentSize().height);
    setContentSize({width, height});
    addWrapSprite(ui.m_bgNode, "technology_09.png", height + 300);
    ui.m_composeBtn->setTitle(getLang("119028"));
    ui.m_composeBtn.on([this] { askHowMany(); });
    // The list gets what the panel leaves: a height of 900 without an offer gives it 424.
    list = add(make<Rows>(Size{width, height - panelHeight}, StoneRowCell::size));
    add(make<Observer>(stoneTouched, [this](const Value& stone) { choose(stone.text()); }));
    add(make<Observer>(stonesComposed, [this](const Value&) { celebrate(); }));
    // The bag's news may come before the answer, which the composed stone swells at.
    refreshOn(*this, {askedNews, MSG_TOOL_CHANGE},
              [this] { isAsked(chosen) || isCelebrating() ? ui.m_composeBtn->setEnabled(false) : showStone(); });
  }

 protected:
  // Rows are built anew on each entry. In between, the icons refresh their own counts, but the set
  // of stones stays the same.
  void onEnter() override { list->show(stoneRows(chosen)); }

 private:
  using Rows = ListView<StoneRowCell, StoneRow>;
  static constexpr double width = 640;
  static constexpr double panelHeight = 476;

  // A stone that the player has none of brings the hint and leaves the choice alone. If it is the
  // chosen one, its last piece has been used up, and the panel is still drawn again.
  void choose(const std::string& stoneId) {
    const auto stone = getToolInfo(stoneId);
    if (!stone) return;
    if (stone->count > 0) {
      chosen = stoneId;
    } else {
      hint(getLang("190219"));
    }
    if (chosen == stoneId) showStone();
  }

  /// "" when there is no next tier.
  std::string nextStone() const {
    const std::string next = ToolController::getStoneNext(chosen);
    // A next id without tool info counts as none, which makes possible() 0 and keeps the button
    // off.
    return getToolInfo(next) ? next : "";
  }

  /// How many can be made of the chosen stone.
  std::int64_t possible() const { return nextStone().empty() ? 0 : itemCount(chosen) / 2; }

  // Draws the panel from scratch out of the current counts. No stone leaves it empty, one fills
  // the first place, two or more fill both. The result appears from the first stone on, although
  // making it takes two.
  void showStone() {
    for (auto* badge : {&ui.result, &ui.first, &ui.second}) badge->clear();
    ui.m_composeBtn->setEnabled(!isAsked(chosen) && possible() > 0);
    const std::int64_t count = itemCount(chosen);
    if (count <= 0) return;
    if (const std::string next = nextStone(); !next.empty()) {
      ui.result.show(next, 140);
      // The pictures blink, not the place that holds them. isCelebrating() counts the actions of
      // the place, so blinking there would pass for a celebration and keep the button off.
      for (const auto& picture : ui.result.place->getChildren())
        picture->runAction(repeatForever(sequence({fadeTo(0.5, 0), fadeTo(0.5, 180)})));
    }
    ui.first.show(chosen, 80);
    if (count > 1) ui.second.show(chosen, 80);
  }

  void askHowMany() {
    // Copies the id, since another stone may be chosen before the player answers.
    const auto answer = [stoneId = chosen](const Value& count) {
      EquipmentController::composeStone(stoneId, count.integer());
    };
    // Two stones make one, so 7 of them give a maxNum of 3 and one is left over.
    openWindow("game.CommonPopup.SelectLuaView",
               {{"maxNum", possible()}, {"callBack", answer}, {"tipStr", getLang("167008")}});
  }

  bool isCelebrating() const { return ui.result.place->getActionCount() > 0; }

  /// The new stone swells before the panel shows what is left.
  void celebrate() {
    ui.play("bown");
    for (const auto& picture : ui.result.place->getChildren()) {
      // The blinking can stop at any opacity, so it is set back to full before the stone swells.
      picture->stopAllActions();
      picture->setOpacity(255);
    }
    // Ends an earlier celebration, so that two never pull at the scale together. The new one
    // finishes at scale 1 wherever the old one stopped, and shows what is left after 0.6 + 0.5 +
    // 0.5 = 1.6 seconds.
    ui.result.place->stopAllActions();
    ui.result.place->runAction(
        sequence({delay(0.6), scaleTo(0.5, 1.3), scaleTo(0.5, 1), callFunc([this] { showStone(); })}));
  }

  struct Ui : Layout {
    Ui() : Layout("SuitStoneView", {.groups = {8, 11, 100, 305, 306}, .controller = "SuitStoneLuaView"}) {}
    OUTLET(Node, m_bgNode);
    Badge result{*this, "p", "m_riskLabel3"};
    Badge first{*this, "s1", "m_riskLabel1"};
    Badge second{*this, "s2", "m_riskLabel2"};
    OUTLET(ControlButton, m_composeBtn, "onClickComposeBtn");
  } ui;
  Ref<Rows> list;
  std::string chosen;
};

// Whoever posts this event finds the page in the same data, under "stoneView". Without a height
// nothing is put there.
const HostEvent page{"on_createSuitStoneView", [](Value& data, const std::string&) {
                       if (data.has("height")) data.set("stoneView", createSuitStoneView(data["height"].number()));
                     }};

}  // namespace

Ref<Node> createSuitStoneView(double height) { return make<SuitStoneView>(height); }

}  // namespace kingdom
