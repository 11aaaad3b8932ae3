/*
 * Builds one refining row, which shows either an attribute or what opening it takes; the
 * constructor settles which. An open row hands its value to the three bars, and `news` decides
 * whether they jump, grow or shrink. `shownBar` belongs to the caller and carries the part last
 * shown from one row to a later one. A closed row stores its `need`, which touches read
 * afterwards. Touches leave through the `opened` and `lockChanged` callbacks, or open a hint or an
 * item source.
 */
#include "game/hero/NewUI/RefineRow.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "game/hero/HeroManager.h"
#include "game/utility/gameConst.h"
#include "screen/Observer.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

void write(Node& place, const std::string& markup, Point anchor) {
  place.removeAllChildren();
  place.add(make<RichText>("<s 18>" + markup))->setAnchorPoint(anchor);
}

/// A bar that begins, or ends, where another one ends.
void placeAtEnd(Node& bar, const Node& other, double anchor) {
  bar.setAnchorPoint({anchor, bar.getAnchorPoint().y});
  // The bounding box follows the other bar's scale, so that bar must be scaled before this is
  // called.
  bar.setPositionX(other.getBoundingBox().right());
}

}  // namespace

RefineRow::RefineRow(const Hero& hero, std::size_t place, RefineNews news, std::optional<double>& shownBar)
    : news(news) {
  CustomUtility::LoadUi(ui, *this);
  setTouchEnabled(true);
  ui.node_lockCanActive->setVisible(false);
  ui.spr_jindutiaoGreen->setVisible(false);
  ui.spr_jindutiaoGreen->setColor({23, 255, 20});
  ui.spr_jindutiaoRed->setVisible(false);
  ui.node_lockParticle->setScale(1.4);

  const bool isOpen = place < hero.attributes.size();
  ui.node_lock->setVisible(!isOpen);
  ui.node_unlock->setVisible(isOpen);
  if (isOpen) {
    // The former list may be shorter than the present one; a null `former` leaves just the blue
    // bar in compareBars.
    const bool hasFormer = place < hero.formerAttributes.size();
    const RefinedAttribute& now = hero.attributes[place];
    const RefinedAttribute* former = hasFormer ? &hero.formerAttributes[place] : nullptr;
    showAttribute(now, former, refineKindsOf(hero.id)[now.id]);
    showBars(now, former, shownBar);
  } else {
    showNeed(rowNeed(hero, place));
    // What is held can change while the row is up, so the need is worked out anew. The hero is
    // looked up by a copied id, since the reference may not outlive the constructor.
    add(make<Observer>(MSG_TOOL_CHANGE, [this, id = hero.id, place](const Value&) {
      if (const auto now = HeroManager::getInstance().hero(id)) showNeed(rowNeed(*now, place));
    }));
  }
}

void RefineRow::showAttribute(const RefinedAttribute& now, const RefinedAttribute* former, const RefineKind& kind) {
  write(*ui.node_txtContent, (now.isLocked ? "<c cac2b9ff>" : "<c ca965dff>") + kind.name, {0, 0.5});
  write(*ui.node_contentNum, refinedValueText(now, former, kind.format, news), {1, 0.5});
  showIcon(*ui.node_pic, {{iconById(now.id)}});
  for (const auto& icon : ui.node_pic->getChildren()) icon->setScale(0.6);
  showLock(now.isLocked);
}

void RefineRow::showLock(bool isLocked) {
  ui.spr_touchLock->setVisible(isLocked);
  ui.spr_touchLockOpen->setVisible(!isLocked);
  if (isLocked) return;
  addParticles(*ui.node_lockParticle, "HeroRebuild_", 0, 1);
  // The text already holds the new kind here: it folds flat in 0.1 and opens again in 0.3.
  if (news == RefineNews::Kinds) ui.node_txtContent->runAction(sequence({scaleTo(0.1, 1, 0), scaleTo(0.3, 1, 1)}));
}

void RefineRow::showBars(const RefinedAttribute& now, const RefinedAttribute* former, std::optional<double>& shownBar) {
  const double part = ratio(now.value, now.max);
  if (news == RefineNews::Opened) {
    ui.spr_jindutiaoBlue->setScaleX(part);
  } else if (news == RefineNews::TakenBack) {
    // Without a part shown before there is nothing to start from, so no bar moves.
    if (shownBar) moveBars(*shownBar, part);
  } else {
    compareBars(now, former);
    shownBar = part;
  }
}

void RefineRow::compareBars(const RefinedAttribute& now, const RefinedAttribute* former) {
  const double part = ratio(now.value, now.max);
  ui.spr_jindutiaoBlue->setScaleX(part);
  if (!former || former->value == now.value) return;
  if (former->value > now.value) {
    ui.spr_jindutiaoGreen->setVisible(true);
    // With 40 now, 60 before and a maximum of 100, blue stands at 0.4 and green grows from 0.4 to
    // 0.6.
    stretch(*ui.spr_jindutiaoGreen, part, ratio(former->value, former->max));
  } else {
    ui.spr_jindutiaoRed->setVisible(true);
    // Red ends where blue ends and grows back over it: with 60 now and 40 before, out of 100, it
    // covers the last 0.2.
    placeAtEnd(*ui.spr_jindutiaoRed, *ui.spr_jindutiaoBlue, 1);
    stretch(*ui.spr_jindutiaoRed, 0, ratio(now.value - former->value, now.max));
  }
}

void RefineRow::moveBars(double from, double to) {
  const bool isLoss = from > to;
  ui.spr_jindutiaoRed->setVisible(isLoss);
  ui.spr_jindutiaoGreen->setVisible(!isLoss);
  if (isLoss) {
    // From 0.6 to 0.4, blue drops to 0.4 at once, and red begins at its end and shrinks from 0.2
    // to nothing.
    ui.spr_jindutiaoBlue->setScaleX(to);
    placeAtEnd(*ui.spr_jindutiaoRed, *ui.spr_jindutiaoBlue, 0);
    stretch(*ui.spr_jindutiaoRed, from - to, 0);
  } else {
    // From 0.4 to 0.6, green takes the whole 0.6 at once and blue catches up with it.
    ui.spr_jindutiaoGreen->setScaleX(to);
    stretch(*ui.spr_jindutiaoBlue, from, to);
  }
}

void RefineRow::stretch(Node& bar, double from, double to) {
  const bool isStill = news == RefineNews::Lock;
  bar.setScaleX(isStill ? to : from);
  if (!isStill) bar.runAction(scaleTo(1, to, bar.getScaleY()));
}

void RefineRow::showNeed(RowNeed now) {
  // Kept for onTouchBegan, which compares the held and needed counts and names the item.
  need = std::move(now);
  const bool isKnown = !need.text.empty();
  ui.txt_unlock->setString(getLang("102515"));
  ui.txt_unlock->setVisible(!isKnown);
  ui.spr_isLock->setVisible(!isKnown);
  ui.txt_levelNeed->setString(need.text);
  ui.txt_levelNeed->setColor({201, 10, 53});
  ui.node_lockCanActive->setVisible(need.isMet);
  ui.node_lockCanNotActive->setVisible(!need.isMet);
  ui.txt_canActive1->setString(getLang("169802", need.level));
  // An empty text means that there is no item to show, so the goods are left alone.
  if (!isKnown) return;
  showIcon(*ui.node_goods, {{itemPicture(need.item.itemId), 44}});
  // Just the held number turns red when it falls short: 3 of 5 gives a red 3 before a grey "/5".
  write(*ui.node_goodsNum,
        (need.held >= need.item.count ? "<c 949494ff>" : "<c ff0000ff>") + std::to_string(need.held) + "/<c 949494ff>" +
            std::to_string(need.item.count),
        {0, 0.5});
}

bool RefineRow::onTouchBegan(Point point) {
  const auto isOn = [&](const Node& sign) { return sign.isOnScreen() && sign.containsWorldPoint(point); };
  if (isOn(*ui.spr_touchLock)) {
    // A touch asks for the opposite of the sign shown. Whoever makes the row must set both
    // callbacks before it can be touched, as calling an empty std::function throws.
    lockChanged(false);
  } else if (isOn(*ui.spr_touchLockOpen)) {
    lockChanged(true);
  } else if (isOn(*ui.spr_lockYellow)) {
    opened();
  } else if (isOn(*ui.spr_lockBlack) && need.held < need.item.count) {
    openItemSource(need.item.itemId);
  } else if (ui.spr_lockBlack->isOnScreen() && isOn(*ui.spr_isLock)) {
    hint(getLang("102515"));
  } else {
    return false;
  }
  return true;
}

}  // namespace kingdom
