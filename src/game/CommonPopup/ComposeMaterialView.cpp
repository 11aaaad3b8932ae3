/*
 * Shows one recipe at a time out of a given list, with its materials and its result, and sends the
 * request to make it as often as the player chooses. refreshView() draws the recipe at index, and
 * the arrows change index through turnTo(). compose() finds out how often the materials suffice
 * and opens a window for the count, whose callback sends the command. When the composition is
 * announced, the material cells count anew by themselves, and the view follows a second later with
 * the number of the result.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Label.h"
#include "game/CommonPopup/composeRules.h"
#include "game/command/ComposeLuaCommand.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr const char* composed = "notify_item_compose_end";
// For a recipe with more materials than this, the row stays empty.
constexpr std::size_t mostMaterials = 4;

// No value means that getToolInfo() has nothing for the id, which is different from owning 0: the
// callers then show no number at all.
std::optional<std::int64_t> ownedCount(const std::string& itemId) {
  const auto item = getToolInfo(itemId);
  return item ? std::optional(item->count) : std::nullopt;
}

// The node of the effect is hidden at first, so it has to be made visible for the timeline to be
// seen.
void playEffect(const Layout& ui, const Ref<Node>& effect) {
  effect->setVisible(true);
  ui.play("Default Timeline");
}

/// A material of the recipe: its picture, and how many the player owns of how many are needed.
class ComposeMaterialCell : public Node {
 public:
  explicit ComposeMaterialCell(ItemCount shown) : material(std::move(shown)) {
    CustomUtility::LoadUi(ui, *this);
    ui.m_parNode->setVisible(false);
    // An item without tool info gets neither picture nor count, but its cell still takes up its
    // share of the row.
    if (ownedCount(material.itemId)) showIcon(*ui.m_iconNode, {{itemPicture(material.itemId)}});
    showCount();
    // Added to the cell as a child, so it goes when the row is cleared for another recipe.
    add(make<Observer>(composed, [this](const Value&) {
      showCount();
      playEffect(ui, ui.m_parNode);
    }));
  }

 private:
  void showCount() {
    const auto owned = ownedCount(material.itemId);
    if (!owned) return ui.m_label->setString("");
    ui.m_label->setString(CC_CMDITOA(*owned) + "/" + CC_CMDITOA(material.count));
    // Exactly enough counts as enough: 3/3 is white, 2/3 is red.
    ui.m_label->setColor(*owned >= material.count ? Color{255, 255, 255} : Color{255, 0, 0});
  }

  struct Ui : Layout {
    Ui() : Layout("ComposeMaterialCell", {.controller = "ComposeMaterialCell"}) {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_label);
    OUTLET(Node, m_parNode);
  } ui;
  const ItemCount material;
};

/// Makes items from materials: shows one recipe of several, and asks how many times to make it.
class ComposeMaterialView : public PopupView {
 public:
  /// {"ids"}, the recipes, joined by ";".
  explicit ComposeMaterialView(const Value& arguments) : recipes(listOf(arguments["ids"].text())) {}

  void build() override {
    // Comes before everything else, because recipe() reads recipes[index] without a check and
    // needs at least one entry.
    if (recipes.empty()) return giveUp();
    load(ui);
    coverScreen(ui.m_mainNode);
    ui.m_btn->setTitle(getLang("119028"));
    ui.m_titleText->setString(getLang("137552"));
    ui.m_parNode->setVisible(false);
    // At index 0 this wraps round to the largest std::size_t, which turnTo() turns down like any
    // other index past the end.
    ui.m_leftBtn.on([this] { turnTo(index - 1); });
    ui.m_rightBtn.on([this] { turnTo(index + 1); });
    ui.m_btn.on([this] { compose(); });
    observe(composed, [this](const Value&) {
      after(1, [this] {
        refreshNum();
        playEffect(ui, ui.m_parNode);
      });
    });
    closeOnTouchOutside(ui.m_bg, {OutsideTouch::When::Both});
    refreshOn({}, [this] { refreshView(); });
  }

 private:
  std::string recipe(const char* field) const { return CCCommonUtilsForLua::getPropById(recipes[index], field); }
  /// What several results have in common.
  std::string tipsTitle() const {
    // A recipe that names no title gets the general text 151263.
    const std::string id = recipe("tips_title");
    return getLang(id.empty() ? "151263" : id);
  }

  void turnTo(std::size_t other) {
    if (other >= recipes.size()) return;  // also one before the first
    index = other;
    refreshView();
  }

  void refreshView() {
    ui.m_leftBtn->setVisible(index > 0);
    ui.m_rightBtn->setVisible(index + 1 < recipes.size());
    showTarget();
    ui.m_scrollNode->removeAllChildren();
    const auto materials = itemCounts(recipe("material"));
    if (materials.size() > mostMaterials) return;
    if (!materials.empty()) showMaterials(materials);
    refreshNum();
  }

  void showTarget() {
    ui.m_iconNode->removeAllChildren();
    const auto targets = itemCounts(recipe("target"));
    // Several results are shown as one, with the picture and texts that the recipe holds for them;
    // a single result is shown with its own.
    if (targets.size() > 1) {
      const Picture picture(recipe("tips_icon") + ".png", CCLoadSpriteType_GOODS);
      showIcon(*ui.m_iconNode, {{picture}});
      ui.m_target->setString(tipsTitle());
      ui.m_targetdes->setString(getLang(recipe("tips_desc")));
    } else if (targets.size() == 1) {
      const std::string& itemId = targets[0].itemId;
      showIcon(*ui.m_iconNode, {{itemPicture(itemId)}});
      ui.m_target->setString(itemText(itemId, "name"));
      ui.m_targetdes->setString(itemText(itemId, "description"));
    }
  }

  /// Side by side in the middle.
  void showMaterials(const std::vector<ItemCount>& materials) {
    constexpr double width = 530;
    const double each = width / static_cast<double>(materials.size());
    // Each cell stands in the middle of an equal share, measured from the centre of the row. Two
    // materials get 265 each, so the first is at (265 - 530) / 2 = -132.5 and the second at 132.5;
    // a single one is at 0.
    double middle = (each - width) / 2;
    const auto row = middleOf(ui.m_scrollNode);
    for (const auto& material : materials) {
      row->add(make<ComposeMaterialCell>(material))->setPosition(middle, 0);
      middle += each;
    }
  }

  /// How many the player owns of what the recipe makes, when that is one item. An item named without a count keeps the
  /// frame of the number empty.
  void refreshNum() {
    const std::string target = recipe("target");
    const auto targets = itemCounts(target);
    // Counts the fields of the raw text rather than the parsed items, so the frame doesn't depend
    // on whether a count was given.
    const bool isOne = fields(target).size() == 1;
    const auto owned = isOne && !targets.empty() ? ownedCount(targets[0].itemId) : std::nullopt;
    ui.m_sprIconBG1->setVisible(isOne);
    ui.m_numLabel->setString(owned ? CC_CMDITOA(*owned) : "");
  }

  void compose() {
    const auto possible = possibleCompositions(itemCounts(recipe("material")), ownedCount);
    // There are two ways to stop here: without a value the click does nothing, while a value of 0
    // tells the player so.
    if (!possible) return;
    if (*possible <= 0) return flyText(getLang("137554"));
    const auto targets = itemCounts(recipe("target"));
    const std::string question =
        targets.size() == 1 ? getLang("150214", itemText(targets[0].itemId, "name")) : getLang("152270", tipsTitle());
    // Holds the id instead of the view or the index, so the command names the recipe that the
    // question was about, whatever is shown when the answer comes.
    const auto send = [id = recipes[index]](const Value& count) {
      make<ComposeLuaCommand>(id, count.integer())->send();
    };
    // The limit is what the materials allow at the time of the click.
    openWindow("game.CommonPopup.SelectLuaView", {{"maxNum", *possible}, {"callBack", send}, {"tipStr", question}});
  }

  struct Ui : Layout {
    Ui() : Layout("ComposeMaterialView", {.controller = "ComposeMaterialView"}) {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_bg);
    OUTLET(Label, m_titleText);
    OUTLET(ControlButton, m_btn, "onClickBtn");
    OUTLET(ControlButton, m_leftBtn, "onLeftBtnClick");
    OUTLET(ControlButton, m_rightBtn, "onRightBtnClick");
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_target);
    OUTLET(Label, m_targetdes);
    OUTLET(Sprite, m_sprIconBG1);
    OUTLET(Label, m_numLabel);
    OUTLET(Node, m_scrollNode);
    OUTLET(Node, m_parNode);
  } ui;
  std::vector<std::string> recipes;
  // Stays below recipes.size(), since turnTo() is the one place that changes it and it refuses
  // anything else.
  std::size_t index = 0;
};

const RegisterScreen<ComposeMaterialView> screen{"game.CommonPopup.ComposeMaterialView"};
const OpenEvent opener{"on_open_ComposeMaterialView", screen.path, OpenEvent::Window, OpenEvent::Data, "ids"};

}  // namespace

}  // namespace kingdom
