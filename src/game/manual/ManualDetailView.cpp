/*
 * Shows one group of the growth manual: its picture, name and description, and a scrolling list of
 * its chapters with their star ratings. The screen is given the group's id, looks the group up in
 * ManualManager and hands the chapters to the list, which fills its cells through refresh(). A
 * cell keeps a copy of its chapter, and its handlers read that copy when tapped, so a refilled
 * cell leads to its new chapter.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Sprite.h"
#include "game/manual/ManualManager.h"
#include "game/manual/ManualPanel.h"
#include "screen/ListView.h"
#include "screen/TapTracker.h"
#include "screen/icons.h"
#include "screen/partOf.h"
#include "screen/screens.h"
#include "screen/tips.h"

namespace kingdom {

namespace {

using ManualManager::Chapter;

class ManualDetailCell : public TableViewCell {
 public:
  ManualDetailCell() {
    CustomUtility::LoadUi(ui, *this);
    const auto taps = add(make<TapTracker>(TapLimit{20}));
    taps->addArea(ui.m_touchNode, [this] { ManualManager::gotoSystem(Chapter(chapter)); });
    taps->addArea(ui.m_tipBtn, nullptr);
    ui.m_tipBtn.on([this] { openTips(getLang(chapter.tips)); });
  }

  void refresh(const Chapter& shown) {
    chapter = shown;
    showPicture();
    ui.m_nameLabel->setString(getLang(chapter.name));
    ui.m_desLabel->setString(getLang(chapter.desc));
    ui.m_newNode->setVisible(ManualManager::isSystemNewVisible(chapter));
    showStars(ManualManager::getSystemStars(chapter));
  }

 private:
  /// Two of the pictures are larger than the others.
  void showPicture() {
    showIcon(*ui.m_picNode, {{chapter.icon + ".png"}});
    const bool isCrystal = chapter.system == ManualManager::MANUAL_DRAGON_C;
    const bool isDragon = chapter.system == ManualManager::MANUAL_DRAGON;
    for (const auto& icon : ui.m_picNode->getChildren()) {
      icon->setScale(isCrystal ? 0.9 : isDragon ? 0.6 : 1);
      if (isCrystal) icon->setPosition(-5, 0);
    }
  }

  void showStars(double stars) {
    // Each place shows the part of the rating that falls to it. With 3.5 stars, places 1 to 3 get
    // 1, place 4 gets 0.5, and place 5 is clamped from -0.5 to 0 and stays empty.
    for (int place = 1; place <= 5; ++place) {
      const auto slot = partOf<Node>(*ui.m_starNode, place, {50.0 * (place - 1), 0});
      slot->removeAllChildren();
      const double part = std::clamp(stars - (place - 1), 0.0, 1.0);
      const auto star = part > 0 ? CCLoadSprite::createSprite("icon_xingxing01.png") : nullptr;
      if (!star) continue;
      // Anchored at its lower left corner, a partial star is cut by the clip to its left 25 units.
      // Any part below 1 looks the same, which suits ratings in halves.
      star->setAnchorPoint({0, 0});
      (part < 1 ? *slot->add(make<ClippingNode>(Size{25, 50})) : *slot).addChild(star);
    }
  }

  struct Ui : Layout {
    Ui() : Layout("ManualDetailCell_lua.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
    OUTLET(Node, m_newNode);
    OUTLET(Node, m_starNode);
    OUTLET(Node, m_touchNode);
  } ui;
  Chapter chapter;
};

/// The systems that a group of the manual is about.
class ManualDetailView : public ManualPanel {
 public:
  /// {"id"}, of the group
  explicit ManualDetailView(const Value& arguments) : id(arguments["id"].text()) {}

  void build() override {
    const auto groups = ManualManager::getManualConfig();
    const auto found = std::ranges::find(groups, id, &ManualManager::Group::id);
    // A group is missing here if its id is unknown or the city has reached none of its chapters;
    // the screen then gives up before its layout is loaded.
    if (found == groups.end()) return giveUp();
    open();
    showManualPicture(ui.m_detailPicNode, found->pic, {640, 418});
    ui.m_detailNameLabel->setString(getLang(found->name));
    ui.m_detailDesLabel->setDimensions({500, 88});
    ui.m_detailDesLabel->setAlignment(Align::Center);
    ui.m_detailDesLabel->setString(getLang(found->desc));
    growDown(*ui.m_detailListNode);
    list = ui.m_detailListNode->add(make<List>(ui.m_detailListNode->getContentSize(), Size{640, 180}));
    // The group is copied because the local list ends with build(), while a refresh may run later.
    // Its chapters are read anew each time.
    refreshOn({}, [this, group = *found] { list->show(ManualManager::getDetailConfig(group), List::Offset::Keep); });
  }

 private:
  using List = ListView<ManualDetailCell, Chapter>;
  const std::string id;
  Ref<List> list;
};

const RegisterScreen<ManualDetailView> screen{"game.manual.ManualDetailView"};

}  // namespace

}  // namespace kingdom
