#pragma once

#include "engine/Control.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/LiBao/MonthCard/MonthCard.h"
#include "screen/Layout.h"
#include "screen/Payment.h"

namespace kingdom {

/// What lists and adverts show of a card.
struct MonthCardFace : Layout {
  using Layout::Layout;
  void show(const Pack& pack);

  OUTLET(Label, m_lblTitle1);
  OUTLET(Sprite, m_ItemIcon);
  OUTLET(Label, m_goldLabel);
  OUTLET(Label, m_desTxt);
  OUTLET(Sprite, m_monthCardBg);
};
/// The picture behind a card; in a list with a row for each card every one has its own.
std::string monthCardPicture(const Pack& pack, bool isShared = true);

/// A card, or several of which the player takes one, in a list: what it pays a day, and the button that claims that or
/// buys it. A list of another layout derives from this.
class MonthCardRow : public TableViewCell {
 public:
  static constexpr Size size{640, 252};

  explicit MonthCardRow(std::string layout = "MonthCardBuyCell_new.ccbi", std::vector<int> pictures = {});
  void refresh(const MonthCardGroup& group);

 private:
  /// The card that runs, or else the dearest one.
  const Pack& first() const { return *group.cards.front(); }
  std::string priceLine() const;
  void showState();
  void press();

  struct Ui : MonthCardFace {
    using MonthCardFace::MonthCardFace;
    OUTLET(Node, m_sprRemainNode);
    OUTLET(Label, m_lblTitleRemain, m_sprRemainNode);
    OUTLET(Label, m_lblTime);
    OUTLET(Node, timeSign);
    OUTLET(ControlButton, m_btnReward, "onClickReward");
  } ui;
  MonthCardGroup group;
  Ref<Payment> payment;
};

}  // namespace kingdom
