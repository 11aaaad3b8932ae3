/*
 * Plans which pieces somebody wears in the seven places of a preset. For each place outfits maps
 * the uuid of a piece to its wearer, or to an empty string when nobody has it. The wearers include
 * others than the one being edited, so taking a piece from somebody is a change to a single entry.
 * After look has merged the controller's pieces with the plan, the slots, the content and the list
 * are drawn from outfits. Changes are made in wear and reset and handed over as a whole in
 * saveData.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/QuickEquipment/PresetPage.h"
#include "game/QuickEquipment/QuickEquipmentController.h"
#include "game/hero/NewUI/EquipSlot.h"
#include "game/hero/heroFigures.h"
#include "screen/PopupView.h"
#include "screen/game.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

/// What somebody wears in a preset. The player can also take pieces that others wear there.
class QuickEquipmentEquipView : public PresetPage {
 public:
  explicit QuickEquipmentEquipView(const Subject& edited) : PresetPage(edited) {
    loadHeroPictures();
    load(ui);
    drawFigure();
    fit();
    ui.m_btnTakeOff->setTitle(getLang("119003"));
    ui.m_btnTakeOff.on([this] { wear(""); });
    for (int place = 0; place < std::ssize(ui.slots); ++place) {
      ui.slots[place].button.on([this, place] {
        // A tap on the slot that is already chosen would just build the same list again.
        if (place != chosen) choose(place);
      });
    }
  }

  // The plan has to be emptied first, or look would carry the unsaved changes over into the pieces
  // it reads. When the page is not yet running, onEnter does the looking.
  void onShow() override {
    outfits = {};
    setChanged(false);
    if (isRunning()) look();  // else it is about to come on the stage
  }
  void saveData() override {
    if (!checkChanged()) return;
    setChanged(false);
    QuickEquipmentController::getInstance().saveOutfits(subject.preset, outfits, whenRefused());
  }
  void reset() override {
    // Frees what this wearer has in each place and leaves the pieces of others with them.
    for (int place = 0; place < std::ssize(outfits); ++place) takeOff(place);
    showSlots();
    choose(chosen);
    setChanged(true);
  }

 protected:
  /// The list leads to where there is more, so the player may come back with new pieces. What he has changed stays.
  void onEnter() override {
    // A hidden page does nothing here, as it is read afresh by onShow when its tab is chosen.
    if (isVisible()) look();
  }

 private:
  void look() {
    auto owned = QuickEquipmentController::getInstance().getOutfits(subject.preset);
    // The plan wins over the stored wearer: a piece stored with a hero but taken off here stays
    // free. A new piece keeps the wearer it comes with, and one that is no longer owned drops out
    // together with its plan.
    for (std::size_t place = 0; place < owned.size(); ++place) {
      for (auto& [uuid, wearer] : owned[place]) {
        if (const auto planned = outfits[place].find(uuid); planned != outfits[place].end()) wearer = planned->second;
      }
    }
    outfits = std::move(owned);
    showSlots();
    choose(chosen);
  }

  void drawFigure() {
    const auto ground = add(make<Node>(), -1);
    const Size size = subject.size;
    const Point middle{size.width / 2, size.height / 2};
    const auto picture = ground->add(make<Sprite>());
    if (changePicture(*picture, "hero_bg_1.png")) {
      const Size drawn = picture->getContentSize();
      picture->setPosition(middle);
      // Stretches the picture to the page in each direction by itself. The tests keep an empty
      // picture from dividing by zero.
      if (drawn.width > 0) picture->setScaleX(size.width / drawn.width);
      if (drawn.height > 0) picture->setScaleY(size.height / drawn.height);
    }
    if (subject.isLord()) {
      CCLoadSprite::doResourceByCommonIndex(307, true);
      const auto body = ground->add(make<Sprite>());
      body->setPosition(middle);
      if (changePicture(*body, playerRecord().call("getBodyPic").text()))
        body->setScale(std::min(2.0, size.height / std::max(1.0, body->getContentSize().height)));
    } else if (const auto body = createHeroBody(subject.wearer, size.height)) {
      // A hero stands on the lower edge, while the lord's picture is centred.
      ground->add(body)->setPosition(middle.x, 0);
    }
    // Added last, so that it darkens both the picture and the body.
    ground->addChild(make<ColorLayer>(colors::black, 127, size));
  }

  /// A low page makes the slots smaller, towards the middle of their upper edge, so that some of the list is seen.
  void fit() {
    constexpr double title = 120, least = 200, smallest = 0.8;
    Node& panel = *ui.m_equipContentNode;
    const double slots = panel.getContentSize().height;
    const double space = subject.size.height - slots - title;
    // The slots give up just what the list lacks. On a page 900 high with slots of 600 the space
    // is 180, so the scale is 1 - 20 / 600, about 0.97. At a height of 700 it would be 0.63 and is
    // held at 0.8.
    const double scale = space < least && slots > 0 ? std::max(smallest, 1 - (least - space) / slots) : 1;
    const Rect before = panel.getBoundingBox();
    panel.setScale(scale);
    const Rect after = panel.getBoundingBox();
    // Scaling works around the anchor and so moves the edges. Comparing the boxes before and after
    // puts the upper edge and the middle back, whatever the anchor is.
    panel.setPosition(panel.getPosition() + Point{before.center().x - after.center().x, before.top() - after.top()});

    // Only the lord has a seventh slot, in a row of its own.
    const double row = subject.isLord() ? title : 0;
    ui.m_equip7->setVisible(subject.isLord());
    ui.m_line7->setVisible(subject.isLord());
    ui.m_btnTakeOff->setPositionY(ui.m_btnTakeOff->getPositionY() - row);
    ui.m_labelEquipName->setPositionY(ui.m_labelEquipName->getPositionY() - row);
    Node& list = *ui.m_equipListNode;
    list.setAnchorPoint({});
    list.setPosition(0, -ui.nodeccb->getPositionY());
    // The list gets what the slots leave: 900 - 580 = 320 in the example above for a hero, and 200
    // for the lord with his extra row. On a very low page it ends at 0 instead of going negative.
    list.setContentSize({subject.size.width, std::max(0.0, subject.size.height - slots * scale - row)});
  }

  // What is worn

  EquipmentPlan& piecesFor(int place) { return outfits[static_cast<std::size_t>(place)]; }

  /// The uuid of what the wearer has in a place, or "".
  std::string worn(int place) {
    const auto& pieces = piecesFor(place);
    // Searches by wearer, not by uuid, and stops at the first hit. This relies on a wearer having
    // one piece at most in a place, which wear keeps up by taking off before it puts on.
    const auto piece = std::ranges::find(pieces, subject.wearer, [](const auto& each) { return each.second; });
    return piece == pieces.end() ? "" : piece->first;
  }

  void takeOff(int place) {
    // The entry stays with an empty wearer instead of being erased, so the piece is still there to
    // be put on again.
    if (const std::string uuid = worn(place); !uuid.empty()) piecesFor(place)[uuid].clear();
  }

  void showSlots() {
    for (int place = 0; place < std::ssize(ui.slots); ++place) ui.slots[place].show(getEquipment(worn(place)));
  }

  // Also serves to redraw the current place after a change, which is why look, reset and wear call
  // it with chosen.
  void choose(int place) {
    chosen = place;
    for (int each = 0; each < std::ssize(ui.slots); ++each) ui.slots[each].selection->setVisible(each == place);
    const auto piece = getEquipment(worn(place));
    ui.content.show(piece);
    ui.m_btnTakeOff->setVisible(piece.has_value());
    ui.m_labelEquipName->setString(EquipPlace::nameOf(place));
    fillList();
  }

  void fillList() {
    Node& place = *ui.m_equipListNode;
    const Size size = place.getContentSize();
    place.removeAllChildren();
    place.addChild(make<ColorLayer>(colors::black, 153, size));
    const auto panel = NewHeroEquipPanel::create(size, {.heroId = subject.wearer,
                                                        .place = chosen,
                                                        .putOn = [this](const std::string& uuid) { askToWear(uuid); },
                                                        .plan = [this] { return piecesFor(chosen); }});
    if (panel) place.addChild(panel);
  }

  void askToWear(const std::string& uuid) {
    const std::string wearer = piecesFor(chosen)[uuid];
    // A free piece is put on at once. For one that has a wearer the player is asked first, with
    // that wearer's name.
    if (wearer.empty()) return wear(uuid);
    YesNoDialog::showCancelButton(
        YesNoDialog::show(getLang("169703", wearerName(wearer)), whileAlive(*this, [this, uuid] { wear(uuid); })));
  }

  /// In the chosen place; "" leaves it free.
  void wear(const std::string& uuid) {
    // The old piece must go first. In the other order the wearer would briefly have two pieces
    // here, and worn might find the new one and free it again. Putting on what he already wears
    // frees it and gives it back.
    takeOff(chosen);
    if (!uuid.empty()) piecesFor(chosen)[uuid] = subject.wearer;
    ui.slots[chosen].show(getEquipment(uuid));
    choose(chosen);
    setChanged(true);
  }

  struct Ui : Layout {
    Ui() : Layout("QuickEquipmentEquipView.ccbi", {.groups = {100, 305}}) {}
    EquipSlot slots[7] = {{*this, "1"}, {*this, "2"}, {*this, "3"}, {*this, "4"},
                          {*this, "5"}, {*this, "6"}, {*this, "7"}};
    OUTLET(Node, m_equip7);
    OUTLET(Node, m_line7);
    OUTLET(ControlButton, m_btnTakeOff, "onTakeOffClick");
    OUTLET(Label, m_labelEquipName);
    OUTLET(Node, m_equipContentNode);
    OUTLET(Node, m_equipListNode);
    EquipContent content{*this};
  } ui;
  QuickEquipmentController::Outfits outfits;  ///< as the player has changed them
  int chosen = 0;
};

}  // namespace

Ref<PresetPage> createEquipmentPage(const PresetPage::Subject& subject) {
  return make<QuickEquipmentEquipView>(subject);
}

}  // namespace kingdom
