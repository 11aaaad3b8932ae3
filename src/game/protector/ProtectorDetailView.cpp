/*
 * Shows one protector in a popup: its figure and buffs, its owner, the time left and the troop
 * inside. build() fills in what the tile itself tells, while the troop arrives later: onEnter()
 * looks for the march at the tile and sends a command, and the observer set up in build() draws
 * the answer. That observer exists only for viewers who are not strangers to the owner. The member
 * garrison links the two, since it names the march whose answer is wanted.
 */
#include <numeric>

#include "CommonLib/externPlus.h"
#include "game/command/WorldMarchDetailUpdateCommand.h"
#include "game/protector/ProtectorController.h"
#include "game/protector/ProtectorDetailSoldierCell.h"
#include "game/utility/utilityFunc.h"
#include "game/world/marches.h"
#include "game/world/tiles.h"
#include "screen/Countdown.h"
#include "screen/Ticker.h"
#include "screen/centred.h"
#include "screen/icons.h"
#include "screen/portrait.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A protector on the world map: whose it is, what it does and for how long, and for friends the troop inside.
class ProtectorDetailView : public PopupView {
 public:
  /// {"index"}, the tile.
  explicit ProtectorDetailView(const Value& arguments) : index(arguments["index"].integer()) {}

  void build() override {
    const auto tile = findTile(index);
    const auto protector = tile ? findProtector(tile->data["di"].text()) : std::nullopt;
    // The methods below read the monster without checking it, so a protector without one must stop
    // here.
    if (!protector || !protector->monster) return giveUp();
    load(ui);
    beginPanel(getLang("152241", tile->data["n"].text(), protector->monster->name));
    stretch();
    showProtector(*protector);
    showOwner(tile->data);
    // The tile's own number stands here until showTroop() replaces it with the sum of the members.
    ui.m_totalLabel->setString(CC_CMDITOA(tile->data["sn"].integer()));
    list = ui.m_listNode->add(make<ScrollView>(ui.m_listNode->getContentSize()));
    owner = tile->data["uid"].text();
    if (relationTo(owner, tile->data["a"].text()) != Relation::Stranger) {
      observe(GET_MARCH_DETAIL_UPDATE_COMMAND, [this](const Value& told) {
        // Only an answer about the march that onEnter() found last is drawn; one with another uuid
        // is dropped.
        if (told["uuid"].text() == garrison) showTroop(readTroop(told));
      });
    }
    add(make<Ticker>(1, [this] { showTimeLeft(); }));
  }

 protected:
  /// Also when the player comes back: troops come and go, and an answer that came meanwhile was not heard.
  void onEnter() override {
    const auto march = findMarch(index, MarchState::AtTheTile);
    // Emptied when no march is there, so that a late answer about a march that has left no longer
    // matches.
    garrison = march ? march->uuid : "";
    ui.m_garrisonLabel->setString(getLang(march ? "115346" : "115308"));
    ui.m_garrisonNode->setVisible(march.has_value());
    if (!march) return list->getContainer()->removeAllChildren();
    const auto command = make<WorldMarchDetailUpdateCommand>(garrison);
    command->putParam("uid", owner);
    command->send();
  }

 private:
  /// The layout is made for the smallest screen.
  void stretch() {
    // Dividing by the scale turns screen units into layout units. With a scale of 2, a screen
    // height of 2400 and a content height of 1600, height is 1200 and more is 400: the bottom node
    // moves down by 400 and the list gets the same amount.
    const double scale = phoneLayoutScale();
    const double height = engine().getScreenSize().height / scale;
    addWrapSprite(ui.m_bgNode, "technology_09.png", height, 0);
    const double more = height - getContentSize().height / scale;
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - more);
    growDown(*ui.m_listNode, more);
  }

  void showProtector(const Protector& protector) {
    if (!protector.monster->bust.empty()) showIcon(*ui.m_picNode, {{protector.monster->bust, 150}});
    ui.m_buffTitle->setString(getLang("152236"));
    const Ref<Label> lines[] = {ui.m_buffLabel1, ui.m_buffLabel2, ui.m_buffLabel3, ui.m_buffLabel4};
    // Runs over the labels, not the buffs: a fifth buff is not shown, and labels without a buff
    // are blanked.
    for (std::size_t i = 0; i < std::size(lines); ++i) {
      const bool isThere = i < protector.buffs.size();
      lines[i]->setString(isThere ? protector.buffs[i].text + "  " + protector.buffs[i].value : "");
    }
  }

  void showOwner(const Value& owner) {
    ui.m_nameLabel->setString(owner["n"].text());
    showPortrait(*ui.m_headNode, readPortrait(owner), 136);
    ui.m_stateLabel->setString(getLang("115346"));
    // The argument is left empty because showTimeLeft() writes the time into a label of its own.
    ui.m_timeTitle->setString(getLang("152238", ""));
    ui.m_tipLabel->setString(getLang("152239"));
  }

  /// Two side by side, from the top.
  void showTroop(const std::vector<TroopMember>& troop) {
    constexpr double rowHeight = 97;
    const double width = list->getViewSize().width;
    // Rounds up to whole rows: five members need three rows, a height of 291.
    const double height = rowHeight * static_cast<double>((troop.size() + 1) / 2);
    const auto& container = list->getContainer();
    container->removeAllChildren();
    for (std::size_t i = 0; i < troop.size(); ++i) {
      const auto cell = container->add(make<ProtectorDetailSoldierCell>(troop[i]));
      // Positions count from the bottom, so the rows are subtracted from the height. With five
      // members the first two stand at 194 and the fifth at 0, in the left column.
      cell->setPosition(i % 2 == 0 ? 30 : width / 2 + 30, height - rowHeight * static_cast<double>(i / 2 + 1));
    }
    list->setScrollSize({width, height});
    // Needs the new scroll size first, as the minimum offset depends on it; it brings the first
    // row into view.
    list->setContentOffset(list->minContainerOffset());
    const auto heads = [](std::int64_t sum, const TroopMember& member) { return sum + member.heads(); };
    // A hero and a dragon count as one each, so with 500 soldiers the total is 502. The 64-bit
    // start value keeps the whole sum in 64 bits.
    ui.m_totalLabel->setString(CC_CMDITOA(std::accumulate(troop.begin(), troop.end(), std::int64_t{0}, heads)));
  }

  /// It stands still once the protector is gone.
  void showTimeLeft() {
    const auto tile = findTile(index);
    if (!tile || !tile->data) return;
    const TimeLeft left(static_cast<double>(tile->data["et"].integer() - getTimeStamp()));
    ui.m_timeLabel->setString(left.text());
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityProtectorInfoView.ccbi") {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_buffTitle);
    OUTLET(Label, m_buffLabel1);
    OUTLET(Label, m_buffLabel2);
    OUTLET(Label, m_buffLabel3);
    OUTLET(Label, m_buffLabel4);
    OUTLET(Node, m_headNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_stateLabel);
    OUTLET(Label, m_timeTitle);
    OUTLET(Label, m_timeLabel);
    OUTLET(Label, m_tipLabel);
    OUTLET(Label, m_garrisonLabel);
    OUTLET(Node, m_garrisonNode);
    OUTLET(Label, m_totalLabel, m_garrisonNode);
    OUTLET(Node, m_listNode);
  } ui;
  // The tile is looked up by this index each time, so the view holds no tile data that could grow
  // old.
  const std::int64_t index;
  Ref<ScrollView> list;
  std::string garrison;  ///< the uuid of the march inside
  std::string owner;
};

// The information button in the tile's popup opens the view by this same path; the two must stay
// equal.
const RegisterScreen<ProtectorDetailView> screen{"game.protector.ProtectorDetailView"};

}  // namespace

}  // namespace kingdom
