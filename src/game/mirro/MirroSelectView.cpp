/*
 * A popup that takes the player from choosing a resource through a short search to the player who
 * was found, by showing one part of its layout after another. Each cell reports a permitted tap to
 * choose(), which holds the one choice that search() later sends. From then on two things run side
 * by side: tick() counts down and moves a picture, while take() fills in the answer out of sight.
 * Only when the count is at 0 and the answer is there does tick() call showPlayer().
 */
#include <cmath>
#include <numbers>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/mirro/MirroSelectManager.h"
#include "game/world/tiles.h"
#include "screen/ScrollColumn.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/placing.h"
#include "screen/portrait.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using MirroSelectManager::Resource;

/// A resource that the player can ask the mirror for.
class MirroSelectCell : public Node {
 public:
  MirroSelectCell(const Resource& shown, const Ref<Node>& list, std::function<void()> chosen) : resource(shown) {
    CustomUtility::LoadUi(ui, *this);
    setContentSize({500, 80});
    ui.m_yesSprite->setVisible(false);
    showIcon(*ui.m_picNode, {{resource.picture}});
    // The scale goes to the children that showIcon() has put into the node, so this has to come
    // after it.
    for (const auto& picture : ui.m_picNode->getChildren()) picture->setScale(0.5);
    ui.m_nameLabel->setString(resource.name);
    if (isLocked()) {
      ui.m_tipLabel->setString(getLang("138021", resource.unlockLevel));
      putBehind(*ui.m_tipLabel, *ui.m_nameLabel, 10);
    }
    const auto taps =
        add(make<TapTracker>(TapLimit{.distance = 30, .way = TapLimit::UpAndDown, .below = true, .inside = true}));
    // The limits are tested at the moment of the tap, not when the cell is built, so a cell can
    // refuse later what it would have allowed at first.
    taps->addArea(
        ui.m_selectBg,
        [this, chosen = std::move(chosen)] {
          if (mayChoose()) chosen();
        },
        list);
  }

  void mark(bool isChosen) { ui.m_yesSprite->setVisible(isChosen); }

 private:
  // The level itself is enough: an unlockLevel of 10 locks a city of level 9 and admits one of
  // level 10.
  bool isLocked() const { return cityLevel() < resource.unlockLevel; }

  // Tells the player why not, as a side effect, so it is for taps only. Being used up is tested
  // first: then a locked resource gives that hint and not the one about the level.
  bool mayChoose() const {
    if (MirroSelectManager::isUsedUp()) {
      hint(getLang("104745"));
    } else if (isLocked()) {
      hint(getLang("104746", resource.unlockLevel));
    } else {
      return true;
    }
    return false;
  }

  struct Ui : Layout {
    Ui() : Layout("MagicMirrorCell.ccbi") {}
    OUTLET(Node, m_selectBg);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_tipLabel);
    OUTLET(Node, m_yesSprite);
  } ui;
  // A copy, because resources() returns its list by value and that list is gone once the cells are
  // made.
  const Resource resource;
};

/// The player chooses a resource, the mirror searches for a moment, and another player appears.
class MirroSelectView : public PopupView {
 public:
  // The go button stays off until choose() has a resource. Texts come before the list, whose
  // height is what they leave over.
  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    ui.node_searching->setVisible(false);
    ui.m_playerNode->setVisible(false);
    ui.m_goBtn->setEnabled(false);
    writeTexts();
    listResources();
    ui.m_goBtn.on([this] { search(); });
    ui.m_faqBtn.on([] { LuaController::showFAQ(""); });
    ui.m_favBtn.on([this] { closeThen([] { openHostScreen("FavoriteList", {{"openNum", "3"}}); }); });
    // The tile is read at the tap, so the area can be set up here, long before take() knows where
    // the player lives.
    add(make<TapTracker>(liftInside()))->addArea(ui.m_posBG, [this] { goToTile(tile); });
    addChild(make<OutsideTouch>(ui.m_touchNode, OutsideTouch::Rule{}, [this] { leave(); }), -1);
  }

 private:
  void writeTexts() {
    ui.m_titleTTF->setString(getLang("104738"));
    ui.m_descripTTF->setString(getLang("104742"));
    ui.m_descrip2TTF->setString(getLang("104743"));
    ui.m_goBtn->setTitle(getLang("104748"));
  }

  /// Moves a node to right below another one.
  static void placeBelow(const Node& upper, Node& lower) {
    // The node's upper edge lies (1 - anchor) * height * scale above its position. If the upper
    // node ends at 205, the edge belongs at 200; a node 60 high with its anchor at 0.5 and no
    // scaling is then put at 200 - 30 = 170.
    const double top = upper.getBoundingBox().bottom() - gap;
    lower.setPositionY(top - (1 - lower.getAnchorPoint().y) * lower.getContentSize().height * lower.getScaleY());
  }

  /// The list has the room that the texts above it leave.
  void listResources() {
    const double texts = ui.m_descripTTF->getBoundingBox().size.height + ui.m_descrip2TTF->getBoundingBox().size.height;
    // Texts of 40 and 60 leave 360 - 100 - 10 = 250. Very long texts would make this negative, so
    // 10 is the least.
    ui.m_infoList->setContentSize({ui.m_infoList->getContentSize().width, std::max(360 - texts - 2 * gap, 10.0)});
    // From top to bottom, since each node is measured against the one placed before it.
    placeBelow(*ui.m_descripTTF, *ui.m_descrip2TTF);
    placeBelow(*ui.m_descrip2TTF, *ui.m_infoList);
    const auto list = ui.m_infoList->add(make<ScrollColumn>(ui.m_infoList->getContentSize()));
    for (const auto& resource : MirroSelectManager::resources()) {
      // The callback takes its own copy of the resource, as the loop's list does not outlive this
      // method.
      const auto cell = make<MirroSelectCell>(resource, ui.m_infoList, [this, resource] { choose(resource); });
      cells[resource.type] = list->hang(cell, -250);
    }
  }

  /// A second tap takes the choice back.
  void choose(const Resource& resource) {
    // Has to be known before chosen is overwritten in the next step.
    const bool isBack = chosen && chosen->type == resource.type;
    chosen = isBack ? std::nullopt : std::optional(resource);
    // Goes through all cells, so that the former mark disappears too. With type 2 chosen, a tap on
    // 3 marks only 3, and another tap on 3 leaves none marked and the button off.
    for (const auto& [type, cell] : cells) cell->mark(chosen && chosen->type == type);
    ui.m_goBtn->setEnabled(chosen.has_value());
  }

  void search() {
    const auto mirror = getToolInfo(MirroSelectManager::mirrorItem);
    // The mirror is looked up at the press, because the search needs the uuid of one that the
    // player has now.
    if (!chosen || !mirror || mirror->uuid.empty()) return hint(getLang("104743"));
    // An answer that comes after the popup has closed is dropped.
    MirroSelectManager::search(*chosen, mirror->uuid, whileAlive([this](const Value& player) { take(player); }));
    showIcon(*ui.pic_item, {{chosen->picture}});
    ui.m_infoList->removeAllChildren();
    ui.m_searchNode->setVisible(false);
    ui.node_searching->setVisible(true);
    showCount();
    searching = every(0.1, [this] { tick(); });
  }

  void showCount() {
    // At 0 the number is left out, and the text alone stays while the answer is awaited.
    ui.txt_searchCount->setString(getLang("104747", chosen->name) + (count > 0 ? std::to_string(count) : ""));
  }

  void tick() {
    // Held at 0, so ticks can go on for as long as the answer takes. From 5, with a tick each 0.1
    // seconds, the count is through after half a second.
    count = std::max(count - 1, 0);
    showCount();
    if (count == 0 && isFound) return showPlayer();
    // One turn a second
    const double angle = ++ticks * std::numbers::pi / 5;
    // A circle of radius 70 around the icon, clockwise from the top: the first tick has an angle
    // of 36 degrees and an offset of about (41, 57).
    ui.pic_searching->setPosition(ui.pic_item->getPosition() + Point{std::sin(angle), std::cos(angle)} * 70);
  }

  // Only fills in the part that is still hidden. Showing it is left to tick(), so a quick answer
  // does not cut the countdown short.
  void take(const Value& player) {
    isFound = true;
    showPortrait(*ui.m_playerPic, readPortrait(player), 100);
    ui.m_playerName->setString(allianceTag(player["allianceName"].text()) + player["userName"].text());
    tile = player["point"].integer();
    const TilePoint point = pointOf(tile);
    ui.m_playerPoint->setString(getLang("105521", point.x, point.y));
    // The background and the line take the width of the text, so they follow after it is set;
    // their heights stay.
    for (const Ref<Node>& node : {ui.m_posBG.get(), ui.m_underlineSpr.get()})
      node->setContentSize({ui.m_playerPoint->getContentSize().width, node->getContentSize().height});
    ui.m_playerTips->setString(getLang("104758"));
  }

  void showPlayer() {
    // Without this the next tick would come here again.
    stopAction(searching);
    ui.node_searching->setVisible(false);
    ui.m_playerNode->setVisible(true);
  }

  /// For a moment the mirror keeps the player in suspense.
  void leave() {
    // While the count runs, a tap outside does nothing. Once it is at 0 and the answer is still
    // out, the player may go, with a hint; in the other stages the popup just closes.
    if (ui.node_searching->isVisible()) {
      if (count > 0) return;
      hint(getLang("104755"));
    }
    closeSelf();
  }

  struct Ui : Layout {
    Ui() : Layout("MagicMirrorView.ccbi") {}
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_titleTTF);
    // To choose
    OUTLET(Node, m_searchNode);
    OUTLET(Label, m_descripTTF, m_searchNode);
    OUTLET(Label, m_descrip2TTF, m_searchNode);
    OUTLET(Node, m_infoList, m_searchNode);
    OUTLET(ControlButton, m_goBtn, m_searchNode, "onGoClick");
    // While the mirror searches
    OUTLET(Node, node_searching);
    OUTLET(Label, txt_searchCount, node_searching);
    OUTLET(Node, pic_item, node_searching);
    OUTLET(Node, pic_searching, node_searching);
    // Who was found
    OUTLET(Node, m_playerNode);
    OUTLET(Node, m_playerPic, m_playerNode);
    OUTLET(Label, m_playerName, m_playerNode);
    OUTLET(Node, m_posBG, m_playerNode);
    OUTLET(Label, m_playerPoint, m_playerNode);
    OUTLET(Node, m_underlineSpr, m_playerNode);
    OUTLET(Label, m_playerTips, m_playerNode);

    OUTLET(ControlButton, m_faqBtn, "onClickFAQ");
    OUTLET(ControlButton, m_favBtn, "onclickFav");
  } ui;
  static constexpr double gap = 5;
  // By resource type, so that choose() can find the cell to mark.
  std::map<int, Ref<MirroSelectCell>> cells;
  std::optional<Resource> chosen;
  Ref<Action> searching;
  int count = 5;
  int ticks = 0;
  bool isFound = false;
  std::int64_t tile = 0;  ///< where the other player lives
};

const RegisterScreen<MirroSelectView> screen{"game.mirro.MirroSelectView"};

}  // namespace

}  // namespace kingdom
