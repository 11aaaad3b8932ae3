/*
 * Shows the badges that a title needs and handles taps on them. show() works out a state for each
 * place with slotState() and gives it a tap area. tap() then asks a question that fits the state,
 * and a yes leads to composing, to the worn title or to put(). put() marks the place as filled and
 * calls changed(), after which the owner can ask areFull(). Placing lives in slots alone, so
 * another show() forgets it.
 */
#include "game/CommonPopup/Knight/BadgeSlots.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/easing.h"
#include "game/CommonPopup/Knight/titleParts.h"
#include "game/utility/guide.h"
#include "screen/TapTracker.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr const char* redButton = "mail_red_btn.png";

/// The shape of a badge that is missing, by its level.
const char* emptyPicture(const std::string& badgeId) {
  const std::int64_t id = wholeNumber(badgeId);
  // The number in the id picks the shape: 209873 gives dgs_11_15.png. Ids outside the three ranges
  // get dgs_1_5.png.
  if (id >= 209866 && id <= 209870) return "dgs_6_10.png";
  if (id >= 209871 && id <= 209875) return "dgs_11_15.png";
  if (id >= 209876 && id <= 209880) return "dgs_16_20.png";
  return "dgs_1_5.png";
}

/// What the title itself uses is free for it.
std::optional<Badge> badgeFor(const KnightTitle& title, const std::string& id) {
  auto badge = getBadge(id);
  if (badge && title.id == wornKnightTitle()) badge->used = 0;
  return badge;
}

}  // namespace

BadgeSlotState slotState(const KnightTitle& title, const Badge& badge) {
  const bool isNormal = title.kind == KnightTitle::Normal;
  // Comes before the count is looked at: an active stone or timed title keeps its badges placed
  // even if the player holds none now.
  if (!isNormal && title.isActive()) return BadgeSlotState::Placed;
  if (badge.held <= 0) return BadgeSlotState::Missing;
  if (isNormal) return BadgeSlotState::Placed;
  // One held and one used gives HeldByWornTitle. Two held and one used leaves one over, so
  // Available. For the worn title itself badgeFor() has set used to 0, so a single badge is
  // enough.
  return badge.held == 1 && badge.used == 1 ? BadgeSlotState::HeldByWornTitle : BadgeSlotState::Available;
}

BadgeSlots::BadgeSlots()
    : taps(add(make<TapTracker>(TapLimit{.distance = 20, .way = TapLimit::UpAndDown, .below = true}))) {}

void BadgeSlots::show(const KnightTitle& shown) {
  title = shown;
  taps->clearAreas();
  removeAllChildren();
  // removeAllChildren() took the tracker out as well. The member kept it alive, and without this
  // line taps would no longer arrive.
  add(taps);
  slots.clear();
  const auto row = add(make<Node>());
  const auto badges = showBadges(*row, title);
  for (std::size_t i = 0; i < badges.size(); ++i) {
    const std::string& id = title.badges[i];
    // A badge that getBadge() does not find gets a slot all the same, so that index i means the
    // same in slots, badges and title.badges.
    slots.push_back({id, slotState(title, badgeFor(title, id).value_or(Badge{.id = id})), badges[i]});
    // The picture and the name below it
    const auto area = badges[i]->add(make<Node>());
    area->setContentSize({90, 120});
    // Of the 120 in height, 75 lie below the badge's origin and 45 above, which takes in the name.
    area->setAnchorPoint({0.5, 0.625});
    taps->addArea(area, [this, i] { tap(i); });
    const auto picture = badges[i]->picture();
    // A missing badge of a stone title keeps its own picture, in gray. Other titles show an empty
    // shape with a sign instead.
    if (slots[i].state == BadgeSlotState::Missing && title.kind == KnightTitle::Stone) {
      if (picture) CCCommonUtilsForLua::setSpriteGray(picture, true);
    } else if (slots[i].state == BadgeSlotState::Missing) {
      const auto shape = badges[i]->icon->add(make<Node>());
      showIcon(*shape, {{emptyPicture(id), 90}, {"icon_hospital.png"}});
      if (picture) picture->setVisible(false);
    } else if (slots[i].state != BadgeSlotState::Placed) {
      // Pulses for both states that are left, Available and HeldByWornTitle.
      if (picture) picture->runAction(repeatForever(sequence({fadeIn(0.5), fadeOut(0.5)})));
    }
  }
}

bool BadgeSlots::areFull() const {
  // True also when there are no slots at all.
  return std::ranges::all_of(slots, [](const Slot& slot) { return slot.state == BadgeSlotState::Placed; });
}

Ref<Node> BadgeSlots::getGuideNode() {
  // Remembered for askToCompose(), which finishes the guide step only if the guide was sent to
  // this place.
  isGuided = !slots.empty() && slots.back().state == BadgeSlotState::Missing;
  if (!isGuided) return nullptr;
  const double side = CCCommonUtilsForLua::isIosAndroidPad() ? 180 : 90;
  const auto area = slots.back().place->icon->add(make<Node>());
  area->setContentSize({side, side});
  area->setAnchorPoint({0.5, 0.5});
  return area;
}

void BadgeSlots::tap(std::size_t index) {
  const Slot& slot = slots[index];
  // Looked up afresh, so the counts in the question are current, while the state is still that of
  // the last show() or put().
  const auto badge = badgeFor(title, slot.badgeId);
  if (!badge) return;
  switch (slot.state) {
    case BadgeSlotState::Missing: return askToCompose(*badge);
    case BadgeSlotState::HeldByWornTitle: return askToLookAtWorn(*badge);
    case BadgeSlotState::Available: return askToPlace(index, *badge);
    case BadgeSlotState::Placed: return;
  }
}

void BadgeSlots::askToPlace(std::size_t index, const Badge& badge) {
  const std::string question = title.kind == KnightTitle::Timed
                                   ? getLang("160517", badge.name, badge.name, badge.free())
                                   : getLang("160300", badge.name);
  YesNoDialog::show(question, whileAlive(*this, [this, index, id = badge.id] {
                      // By the time of the answer show() may have built other slots, so the index
                      // counts only if the same badge is still there.
                      if (index < slots.size() && slots[index].badgeId == id) put(index);
                    }));
}

/// The badge drops into its place. Nothing is sent before the title is activated.
void BadgeSlots::put(std::size_t index) {
  Slot& slot = slots[index];
  // The place may have been filled since the question was asked. A second drop would start from a
  // wrong height.
  if (slot.state != BadgeSlotState::Available) return;
  slot.state = BadgeSlotState::Placed;
  if (const auto picture = slot.place->picture()) {
    picture->stopAllActions();
    picture->setOpacity(255);
  }
  slot.place->setScale(2);
  // Starts 100 higher and at double size. moveBy brings it down by the same 100, so it ends
  // exactly where it stood.
  slot.place->setPositionY(slot.place->getPositionY() + 100);
  slot.place->runAction(
      sequence({spawn({ease(scaleTo(0.3, 1), easeBackIn), ease(moveBy(0.3, {0, -100}), easeBackIn)}),
                callFunc([icon = slot.place->icon] { addParticles(*icon, "DragLanPlace_", 0, 3); })}));
  // Called after the state is set, so areFull() already counts this badge. The owner must have
  // assigned changed before, as calling an empty std::function throws.
  changed();
}

void BadgeSlots::askToCompose(const Badge& badge) {
  const Value dialog = YesNoDialog::show(getLang("160325", badge.name), [] {
    openPanel("game.CommonPopup.Knight.BedgeComposeView", {{"type", static_cast<int>(BadgeWork::Compose)}});
    finishGuideStep("YesNo_OK");
  });
  if (dialog) dialog.call("setYesButtonTitle", getLang("160327"));
  if (isGuided) finishGuideStep("KnightT_G1");
}

void BadgeSlots::askToLookAtWorn(const Badge& badge) {
  const auto worn = getKnightTitle(wornKnightTitle());
  if (!worn) return;
  const Value dialog = YesNoDialog::show(getLang("160301", badge.name, worn->name), [] {
    // Read again on yes, since another title may be worn by then, or none, in which case nothing
    // opens.
    if (const auto id = wornKnightTitle(); id > 0) openPanel(titlePage, {{"titleId", id}});
  });
  if (!dialog) return;
  dialog.call("setYesButtonTitle", getLang("160380"));
  dialog.call("setYesButtonSprite", redButton);
}

}  // namespace kingdom
