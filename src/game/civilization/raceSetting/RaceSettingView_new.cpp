/*
 * Shows the civilizations as cards to leaf through, followed by an empty card for what is still to
 * come. build prepares the chooser, dots and sparks, then the cards, whose move event calls show
 * with the index of the card reached. show brings everything around the cards in line with that
 * row, while the cards fill themselves through the shared fill function. While a card is turning,
 * the part for buying is hidden, and show decides whether it returns.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/print.h"
#include "game/civilization/raceSetting/PageDots.h"
#include "game/civilization/raceSetting/RaceChooser.h"
#include "game/civilization/raceSetting/RaceSettingMidCell.h"
#include "game/civilization/raceSetting/raceLooks.h"
#include "game/utility/LeafedPages.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The player leafs through the civilizations and chooses one: {"showType", "sel_type"}, where the latter is the number
/// of the card that is shown first, from 1.
class RaceSettingView_new : public PopupView {
 public:
  explicit RaceSettingView_new(const Value& arguments)
      : showType(static_cast<RaceShowType>(arguments["showType"].integer())), first(arguments["sel_type"].integer()) {}

  void build() override {
    loadPack("race_base");
    civilizations = civilizationRows();
    // Tested before the empty row is added, since afterwards the list could never be empty.
    if (civilizations.empty()) {
      MyPrint("RaceSettingView_new m_xmlData error !");
      return giveUp();
    }
    civilizations.emplace_back();  // what is still to come
    load(ui);
    ui.m_titleLabel->setString(getLang("5530066"));
    showIcon(*ui.node_toolSpr, {{itemPicture(racePrice().itemId), 37}});
    sparks = ui.m_particleNode->add(make<Node>());
    const Size area = ui.m_particleNode->getContentSize();
    sparks->setPosition(area.width / 2, area.height / 2);
    // Chooser, dots and sparks are made before the cards, because show uses all three as soon as a
    // move is reported.
    chooser = add(make<RaceChooser>(
        ui, showType, RaceChooser::Look{.pack = "race_", .current = "5530085", .isGrouped = true, .isForced = true}));
    dots = ui.m_pointNode->add(make<PageDots>(count()));
    cards = ui.m_middleNode->add(makeCards());
    cards->turning = [this] { ui.m_buyNode->setVisible(false); };  // until a card stands still
    // The request counts from 1 and the cards from 0. With three civilizations there are four
    // cards, so 4 opens the empty one and larger numbers end there too.
    cards->moveNextCell(static_cast<int>(std::clamp<std::int64_t>(first, 1, count())) - 1, true);
    ui.m_leftButton.on([this] { cards->turn(-1); });
    ui.m_rightButton.on([this] { cards->turn(1); });
    ui.m_closeButton.on([this] { closeSelf(); });
  }

 private:
  // Includes the empty last card, so dots, cards and the clamp in build agree on the number.
  int count() const { return static_cast<int>(civilizations.size()); }

  Ref<LeafedPages> makeCards() {
    const Size size = ui.m_middleNode->getContentSize();
    const auto fill = [this](TableViewCell& cell, int place) {
      // The cast holds because createFunc makes no other kind of cell. The index is also valid for
      // the empty card, whose row is nothing.
      static_cast<RaceSettingMidCell&>(cell).refresh(civilizations[static_cast<std::size_t>(place)]);
    };
    return make<LeafedPages>(
        TableViewExt::Params{.size = size,
                             .createFunc = [size, fill](int place) -> Ref<TableViewCell> {
                               // A new card is filled at once by the same function that later
                               // refreshes it, so both ways give the same result.
                               const auto cell = make<RaceSettingMidCell>(size);
                               fill(*cell, place);
                               return cell;
                             },
                             .refreshFunc = fill,
                             .cellSize = size,
                             .cellNum = count()},
        TableViewCircle::Events{.cellMoveEvent = [this](const Ref<TableViewCell>&, int place) { show(place); },
                                .cellTouchedEvent = {}});
  }

  void show(int place) {
    const Value& civilization = civilizations[static_cast<std::size_t>(place)];
    dots->show(place);
    // The last card has no type of its own and borrows the sparks of type 1.
    showRaceSparks(*sparks, civilization ? civilization["type"].integer() : 1);
    ui.m_noLabel->setString(getLang("102515"));
    // Exactly one of the two nodes is visible: the note on the empty card, the part for buying on
    // the others.
    ui.m_labelNode->setVisible(!civilization);
    ui.m_buyNode->setVisible(!civilization.isNothing());
    // The chooser is told about the empty card too, so it doesn't hold on to the civilization
    // shown before.
    chooser->show(civilization);
  }

  struct Ui : RaceChoiceLayout {
    Ui() : RaceChoiceLayout("RaceSettingView_new.ccbi", {.viewType = 1, .groups = {520}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_particleNode);
    OUTLET(Node, node_toolSpr);
    OUTLET(Node, m_middleNode);
    OUTLET(Node, m_pointNode);
    OUTLET(Node, m_labelNode);
    OUTLET(Label, m_noLabel, m_labelNode);
    OUTLET(Node, m_buyNode);
  } ui;
  const RaceShowType showType;
  // A number from 1 as the caller gave it, not yet limited to the cards there are.
  const std::int64_t first;
  std::vector<Value> civilizations;  ///< nothing for the last card
  Ref<RaceChooser> chooser;
  Ref<PageDots> dots;
  Ref<Node> sparks;
  Ref<LeafedPages> cards;
};
const RegisterScreen<RaceSettingView_new> screen{"game.civilization.raceSetting.RaceSettingView_new"};

}  // namespace

}  // namespace kingdom
