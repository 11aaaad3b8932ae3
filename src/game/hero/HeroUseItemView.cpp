/*
 * Lists the items that give a hero experience, under a bar that shows the way to the next level.
 * The view turns each item into a `HeroFood` row, and the cell draws it and opens the window that
 * asks how many to use. Which items count is settled once in `build`; each refresh then drops
 * those used up and works out anew how much the hero can still take.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroLevels.h"
#include "game/hero/heroNews.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "screen/ListView.h"
#include "screen/fields.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// An item for a hero that can still gain so much experience.
struct HeroFood {
  std::string itemId;
  std::string heroId;
  // The experience up to the hero's cap, the same in all rows of one refresh.
  double usable = 0;
};

class HeroUseItemCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_buyNode->setVisible(false);
    ui.m_des2Label->setVisible(false);
    ui.m_useBtn->setTitle(getLang("102137"));
    // Set once for the life of the cell. It reads `food` at the tap, so it goes by the row that
    // the cell shows then.
    ui.m_useBtn.on([this] { askHowMany(); });
  }

  void refresh(const HeroFood& shown) {
    food = shown;
    ui.m_numLabel->setString(std::to_string(itemCount(food.itemId)));
    ui.m_nameLabel->setString(nameById(food.itemId));
    ui.m_desLabel->setString(itemText(food.itemId, "description"));
    showItem(*ui.m_picNode, food.itemId, 100);
    ui.m_useBtn->setEnabled(!isAsked(food.heroId));  // how many are of use isn't known before the answer
  }

 private:
  void askHowMany() {
    // The upper limit comes from this item and from what the hero can still take, so the player
    // isn't offered more than is of use.
    openWindow("game.CommonPopup.ToolNumSelectView", {{"itemId", food.itemId},
                                                      {"maxNum", mostToFeed(food.itemId, food.usable)},
                                                      {"target", food.heroId},
                                                      {"useType", ToolType::HeroExp}});
  }

  struct Ui : Layout {
    Ui() : Layout("HeroUseItemCell.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_numLabel);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_des2Label);
    OUTLET(Node, m_buyNode);
    OUTLET(ControlButton, m_useBtn, "onClickUseBtn");
  } ui;
  HeroFood food;
};

/// Shows how far a hero is on its way to the next level, and the items of the player that bring it further.
class HeroUseItemView : public PopupView {
 public:
  explicit HeroUseItemView(const Value& arguments)
      : hero(HeroManager::getInstance().hero(arguments["heroId"].text())) {}

  void build() override {
    // Both the title row and the list need the hero, so the window closes without one.
    if (!hero) return giveUp();
    loadPack("goods");
    load(ui);
    beginPanel(getLang("169627"));
    ui.m_tipLabel->setString(getLang("169627"));
    addWall(ui.m_bgNode);
    // Has to come before the list is made, which takes its size from this node.
    growDown(*ui.m_infoList);
    list = ui.m_infoList->add(make<Rows>(ui.m_infoList->getContentSize(), itemRowSize()));
    // Gathered before the first `show`, which only removes from it.
    items = itemsToFeed(*hero);
    // `askedNews` is needed besides the hero news because the buttons depend on `isAsked`: they
    // must go off when a request starts and come back when it ends.
    refreshOn({HeroNews::Heroes, askedNews}, [this] { show(); });
  }

 private:
  using Rows = ListView<HeroUseItemCell, HeroFood>;

  /// What the player has used up leaves the list; the rest stays where it is.
  void show() {
    // The bar is scaled to the part reached: 300 of 1200 makes a quarter of its length.
    const double needed = experienceForNextLevel(*hero);
    ui.m_nameLabel->setString(getLang("169628", hero->level));
    ui.m_bar->setScaleX(ratio(hero->exp, needed));
    ui.m_timeLabel->setString(numberText(hero->exp) + "/" + numberText(needed));

    // Taken out of the member, not just out of the rows, so an id that has run out isn't counted
    // again while the window is open.
    std::erase_if(items, [](const std::string& id) { return itemCount(id) <= 0; });
    // Worked out once, since it depends on the hero and not on the item.
    const double usable = experienceToCap(*hero);
    std::vector<HeroFood> rows;
    for (const auto& id : items) rows.push_back({id, hero->id, usable});
    // Keeps the scroll offset, so the player can use several items in a row without losing the
    // place.
    list->show(std::move(rows), Rows::Offset::Keep);
  }

  struct Ui : Layout {
    Ui() : Layout("HeroUseItemView.ccbi") {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_infoList);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_tipLabel);
    OUTLET(Node, m_bar);
    OUTLET(Label, m_timeLabel);
  } ui;
  HeroRef hero;
  std::vector<std::string> items;
  Ref<Rows> list;
};

const RegisterScreen<HeroUseItemView> screen{"game.hero.HeroUseItemView"};

}  // namespace

}  // namespace kingdom
