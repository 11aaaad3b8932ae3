/*
 * Draws the material being made with its remaining time, and carries the player's wish to begin or
 * hurry one to the game's queues. The methods share `making`, a copy of the queue's data:
 * `refresh` picks it, `tick` looks it up again by id and drops it once its time is over. An offer
 * to hurry goes from `askToHurry` through a dialog to `hurry`, which checks `making` again before
 * any gold is spent.
 */
#include "game/equipment/WorkshopPlace.h"

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Sprite.h"
#include "game/equipment/WorkshopOrders.h"
#include "game/equipment/WorkshopRow.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/PopupView.h"
#include "screen/buyDialog.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

namespace {

Value forge() { return host("EquipmentController").call("getInstance"); }

void postShadow(const char* notification) {
  CCSafeNotificationCenter::postNotification(notification, std::to_string(workshopBuilding()));
}

}  // namespace

std::optional<WorkshopMaterial> WorkshopPlace::material() const {
  return making ? findWorkshopMaterial(std::to_string(making->product)) : std::nullopt;
}

void WorkshopPlace::invite() {
  arrows->removeAllChildren();
  for (const int side : {-1, 1}) {
    const auto arrow = CCLoadSprite::createSprite("2-7.png");
    if (!arrow) return;
    // The left arrow moves by (20, -40) and the right one by (-20, -40), so both dip inwards and
    // come back.
    const Point way{-20.0 * side, -40};
    arrow->setFlipX(side > 0);
    arrow->setPosition(120 * side, 100);
    arrow->runAction(repeatForever(sequence({moveBy(0.4, way), moveBy(0.4, way * -1), delay(0.4)})));
    arrows->addChild(arrow);
  }
}

void WorkshopPlace::refresh() {
  wait.end();
  // If no queue is found, the old `making` stays, so that `tick` below can look it up by id and
  // close it.
  if (const auto first = firstProductionQueue(TYPE_MATE)) making = first;
  icon->removeAllChildren();
  if (const auto made = material()) {
    showWorkshopMaterial(*icon, *made);
    if (!icon->getChildren().empty())
      icon->getChildren().back()->runAction(repeatForever(sequence({fadeTo(0.5, 120), fadeTo(0.5, 255)})));
  }
  // `tick` returns at once when nothing is being made, so the mark and the time are reset here
  // first.
  hurryMark->setVisible(false);
  time->setString("");
  tick();
}

void WorkshopPlace::tick() {
  if (!making) return;
  const std::int64_t id = making->id;
  making = findProductionQueue(id);
  const std::int64_t left = making ? making->timeLeft(getWorldTime()) : 0;
  hurryMark->setVisible(left > 0);
  time->setString(left > 0 ? format_time(static_cast<double>(left)) : "");
  if (left > 0) return;
  // A queue that is already gone is cleared without being collected. The reset that follows keeps
  // the next tick from collecting the same material twice.
  if (making) collectMaterial(id);
  making.reset();
  icon->removeAllChildren();
}

void WorkshopPlace::begin(const WorkshopMaterial& first, std::function<void()> ended) {
  wait.begin(*area);
  beginMaterial(first, std::move(ended));
}

void WorkshopPlace::preview(const WorkshopMaterial* first) {
  const bool wasShown = !icon->getChildren().empty();
  // Posts only when a picture appears or vanishes; going from one material to another just swaps
  // the picture.
  if (wasShown != (first != nullptr)) postShadow(first ? "msg_play_build_shadow" : "msg_stop_build_shadow");
  icon->removeAllChildren();
  if (first) showWorkshopMaterial(*icon, *first, true);
}

void WorkshopPlace::stopShadow() { postShadow("msg_stop_build_shadow"); }

void WorkshopPlace::askToHurry() {
  const auto made = material();
  if (!made || isBeingHurried(*making)) return;
  const std::int64_t chances =
      forge().getProperty("m_MaxCDMateNum").integer() - forge().getProperty("m_curCDMateNum").integer();
  if (chances <= 0) {
    YesNoDialog::show(getLang("102533"));
    return;
  }
  // `asked` is a copy, because `making` can change while the dialog is open.
  const auto agreed = whileAlive(*area, [this, asked = *making] { hurry(asked); });
  const Value dialog = YesNoDialog::showTime(getLang("102532", chances), agreed, making->timeLeft(getWorldTime()),
                                             getLang("104903"), false, made->seconds, made->gold);
  if (isTestPlatformAndServer("material_speedup"))
    dialog.call("showCdToolBtn", ItemSpdMenu::ItemSpdMenu_Mate, workshopBuilding(), making->id);
}

/// The player pays only for what the question was about, not for what is made after it.
void WorkshopPlace::hurry(const ProductionQueue& asked) {
  const auto made = material();
  // The id alone is not enough: the queue may by now hold another product, or the same one begun
  // anew.
  if (!made || making->id != asked.id || making->product != asked.product || making->start != asked.start) return;
  if (isBeingHurried(*making)) return;
  // Counted from the time left now, so a player who answers late pays for the shorter rest.
  const std::int64_t price = made->priceOf(static_cast<double>(making->timeLeft(getWorldTime())));
  if (!canPay(price)) return;
  hurryQueue(*making, price, 5);
  forge().setProperty("m_curCDMateNum", forge().getProperty("m_curCDMateNum").integer() + 1);
}

}  // namespace kingdom
