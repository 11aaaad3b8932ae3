/*
 * Draws the gold box from states and offers that are handed in; it sends nothing and decides
 * nothing about spins. Once the layout is loaded, loaded sets the fixed texts and the starting
 * look, and the show methods may then be called again and again. To animate only what has changed,
 * it remembers the number last shown by each badge and how many full bars there were.
 */
#include "game/CommonPopup/GoldBoxUi.h"

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "screen/fields.h"
#include "screen/particles.h"

namespace kingdom {

GoldBoxUi::GoldBoxUi()
    : Layout("GoldBoxView.ccbi", {.viewType = 4, .groups = {7, 11, 100, 310}, .enlargeOnTablet = true}),
      tabs{{*this, "1"}, {*this, "2"}, {*this, "3"}} {}

// The number is looked up inside the badge, so badge has to stay declared before number in Tab.
GoldBoxUi::Tab::Tab(Layout& ui, const std::string& number)
    : button(ui, "btn_wheel" + number, "onClickWheel" + number),
      caption(ui, "txt_BtnContent" + number),
      badge(ui, "node_btnFlag" + number),
      number(ui, "txt_BtnFlag" + number, badge),
      chest(ui, "spr_goldBox" + number) {}

void GoldBoxUi::loaded() {
  const char* names[] = {"140454", "140455", "140456"};
  for (std::size_t i = 0; i < goldBoxWheels; ++i) {
    tabs[i].caption->setString(getLang(names[i]));
    tabs[i].badge->setVisible(false);
    // Remembered before anything moves, as the position to return to when a jump is cut short.
    tabs[i].place = tabs[i].number->getPosition();
  }
  txt_rankLabel->setString(getLang("150289"));
  txt_clickTen->setString(getLang("140458"));
  addParticle(*node_speed_particle, "speedBtn");
  node_speed_particle->setVisible(false);
  m_progress->setScaleX(0);
}

void GoldBoxUi::showChosen(std::size_t chosen) {
  struct Sparks {
    const char* name;
    int last;
  };
  constexpr Sparks sparks[] = {{"Upgradegift2_", 1}, {"Upgradegift1_", 1}, {"Upgradegift3_", 2}};
  for (std::size_t i = 0; i < goldBoxWheels; ++i) {
    tabs[i].caption->setColor(i == chosen ? colors::white : Color{137, 137, 137});
    tabs[i].chest->setVisible(i == chosen);
  }
  // The old particles go first, or those of each wheel chosen before would pile up.
  m_bigPNode->removeAllChildren();
  addParticles(*m_bigPNode, sparks[chosen].name, 0, sparks[chosen].last);
}

void GoldBoxUi::showOffer(const GoldBoxOffer& offer, std::int64_t price, std::int64_t percent, bool isReady) {
  const bool isReduced = percent < 100;
  txt_clickOnce->setString(getLang(offer.isFree ? "164536" : "140457"));
  // Without a price below it the text sits at the button's own height; otherwise it moves up by 15
  // to make room.
  txt_clickOnce->setPositionY(m_clickBtn_Once->getPositionY() + (offer.isFree ? 0 : 15));
  node_btnOnceContent->setVisible(!offer.isFree);
  txt_clickOnceGold->setString(std::to_string(price));
  node_hotPrice->setVisible(isReduced);
  m_hotpriceLabel1->setString(std::to_string(offer.priceOfTen));
  // Whole numbers only, rounded down: 99 at 85 percent gives 84. The label above keeps the full
  // price and is seen only with a reduction.
  txt_clickTenGold->setString(std::to_string(offer.priceOfTen * percent / 100));
  txt_clickTenGold->setPositionY(m_hotpriceLabel1->getPositionY() + (isReduced ? 17 : 7));
  m_clickBtn_Once->setEnabled(isReady && offer.canSpin);
  m_clickBtn_serial->setEnabled(isReady && offer.canSpinTen);
  btn_rankList->setEnabled(isReady);
  btn_goldBoxTips->setEnabled(isReady);
}

void GoldBoxUi::showTotal(const GoldBoxState& state) {
  // Also keeps the division and the remainder below from a zero divisor.
  if (state.whole <= 0) return;
  node_goldboxContent->removeAllChildren();
  explain(state.half, getLang("140451"), 15);
  explain(state.whole, "<c ffee30ff>" + getLang("140450"), -15);
  // With 50 spins to a whole bar and 120 in total, 2 bars are full and the bar stands at 20 / 50 =
  // 0.4.
  const std::int64_t bars = state.total / state.whole;
  const double part = ratio(static_cast<double>(state.total % state.whole), static_cast<double>(state.whole));
  ActionList steps;
  // When a bar has been completed since the last call, it first fills up and empties, then grows
  // to the new part. Several completed at once still show a single run, and the first call goes
  // straight to the part.
  if (fullBars && bars > *fullBars) steps = {scaleTo(0.5, 1, 0.5), scaleTo(0.5, 0, 0.5)};
  steps.push_back(scaleTo(0.5, part, 0.5));
  fullBars = bars;
  // An earlier run would otherwise pull at the same scale as the new one.
  m_progress->stopAllActions();
  m_progress->runAction(sequence(steps));
}

void GoldBoxUi::explain(std::int64_t spins, const std::string& chance, double y) const {
  const std::string markup = "<c e1af56ff>" + getLang("140448") + "<c 5dc121ff>" + getLang("140452", spins) +
                             "<c e1af56ff>" + getLang("140449") + chance;
  const auto line = node_goldboxContent->add(make<RichText>(markup, 600));
  line->setAnchorPoint({0.5, 0.5});
  line->setPositionY(y);
}

void GoldBoxUi::showBadges(const GoldBoxState& state, bool mayJump) {
  for (std::size_t i = 0; i < goldBoxWheels; ++i) {
    // The names are bound by position, so they must follow the order of Tab's members.
    auto& [button, caption, badge, number, chest, shown, place] = tabs[i];
    const auto& told = state.chances[i].badge;
    const bool wasThere = badge->isVisible();
    badge->setVisible(told.has_value());
    if (!told) continue;
    const std::string text = std::to_string(*told);
    // An unchanged number is left alone, so a jump that is under way is not started afresh by the
    // next answer.
    if (wasThere && text == shown) continue;
    // The first wheel's number never jumps, nor does one that had no earlier number to change
    // from.
    const bool jumps = mayJump && i > 0 && !shown.empty() && text != shown;
    shown = text;
    // This also drops the pending call that would write an older number. The position is then
    // restored, since a jump may stop up to 8 above its place.
    number->stopAllActions();
    number->setPosition(place);
    if (!jumps) {
      showNumber(i, text);
      continue;
    }
    const auto jump = sequence({moveBy(0.1, {0, 8}), moveBy(0.1, {0, -8}), delay(0.1)});
    // Four jumps of 0.3 seconds each: the old number stays visible for 1.2 seconds before the new
    // one replaces it.
    number->runAction(sequence({repeat(jump, 4), callFunc([this, i, text] { showNumber(i, text); })}));
  }
}

/// With a silver or a gold chance more or less, its mark on the bar lights up.
void GoldBoxUi::showNumber(std::size_t index, const std::string& text) {
  tabs[index].number->setString(text);
  if (index == 0) return;
  Node& mark = index == 1 ? *node_progress_particle1 : *node_progress_particle2;
  mark.removeAllChildren();
  addParticles(mark, "chest_", 1, 2);
}

}  // namespace kingdom
