/*
 * Shows the ranking after a battle for the throne, and lets players leave the battlefield from
 * there. The constructor turns the rows it was given into contenders, which then serve both the
 * list and the sentence about the winner. Whether the player is in the cross throne decides how
 * the window ends: outside it simply closes, inside the button asks first and then leaves.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/crossThrone/throneScreens.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

namespace Throne = CrossThroneManager;

/// Somebody who has fought for the throne.
struct Contender {
  std::int64_t rank = 0;
  std::string name;  ///< with where he comes from
  double occupyTime = 0;
};

std::vector<Contender> readContenders(const Value& told) {
  std::vector<Contender> contenders;
  for (const auto& row : told.items()) {
    // The origin is put before the name: kingdom 12, abbr ABC and name Bob become "# 12(ABC)Bob".
    // A key that is missing drops its part together with its signs.
    const std::string kingdom = row.has("kingdom") ? "# " + row["kingdom"].text() : "";
    const std::string alliance = row.has("abbr") ? "(" + row["abbr"].text() + ")" : "";
    contenders.push_back({row["rank"].integer(), kingdom + alliance + row["name"].text(), row["occupyTime"].number()});
  }
  return contenders;
}

class CrossThroneBattleRankCell : public TableViewCell {
 public:
  CrossThroneBattleRankCell() { CustomUtility::LoadUi(ui, *this); }
  void refresh(const Contender& contender) {
    ui.m_nameLabel1->setString(contender.name);
    ui.m_timeLabel1->setString(format_time(contender.occupyTime));
    const std::string rank = std::to_string(contender.rank);
    const bool hasMedal = contender.rank >= 1 && contender.rank <= 3;
    // The pictures are numbered one above the rank: rank 1 takes Alliance_Ranking2.png and rank 3
    // takes Alliance_Ranking4.png.
    if (hasMedal) changePicture(*ui.m_numSprite3, "Alliance_Ranking" + std::to_string(contender.rank + 1) + ".png");
    // Medal and number exclude each other. Both are set on every refresh, since the cell may have
    // shown another rank before.
    ui.m_numSprite3->setVisible(hasMedal);
    ui.m_numLabel->setString(hasMedal ? "" : rank);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerOverCell.ccbi", {.viewType = 1, .groups = {7}}) {}
    OUTLET(Label, m_nameLabel1);
    OUTLET(Label, m_timeLabel1);
    OUTLET(Sprite, m_numSprite3);
    OUTLET(Label, m_numLabel);
  } ui;
};

/// Who has held the throne, and for how long, when the battle is over. From here players leave it.
class CrossThroneBattleRankView : public ThroneWindow {
 public:
  /// {"rankData"}
  explicit CrossThroneBattleRankView(const Value& arguments) : contenders(readContenders(arguments["rankData"])) {}

  void build() override {
    loadWindow(ui);
    // Inside the cross throne a tap beside the window must not close it, because the button is
    // what leads out of the battle.
    if (!Throne::isInCrossThrone()) closeBeside(ui.m_touchNode);
    ui.m_lvLabel->setString(getLang("170008"));
    ui.m_nameLabel->setString(getLang("170009"));
    ui.m_timeLabel->setString(getLang("138338"));
    // Elsewhere the title and the description keep what the layout gives them.
    if (Throne::isDespotServer()) {
      ui.m_titleLabel->setString(Throne::getDespotCastleNameByServerId());
      ui.m_desLabel->setString(outcome());
    }
    ui.m_okButton->setTitle(getLang("confirm"));
    ui.m_okButton.on([this] {
      if (!Throne::isInCrossThrone()) return closeSelf();
      // The result serves as the question, and the player leaves only after agreeing. The callback
      // captures nothing, so it does not need this window.
      YesNoDialog::show(outcome(), [] { Throne::exitCrossThrone(); });
    });
    ui.m_listNode->removeAllChildren();
    ui.m_listNode
        ->add(make<ListView<CrossThroneBattleRankCell, Contender>>(ui.m_listNode->getContentSize(), Size{480, 50}))
        ->show(contenders);
  }

 private:
  /// Who has won, and what.
  std::string outcome() const {
    std::string king;
    for (const auto& contender : contenders) {
      // Searches by rank, so the order of the rows does not matter. Without a rank 1 the name
      // stays empty in the sentence.
      if (contender.rank == 1) king = contender.name;
    }
    return getLang("138339", king, Throne::getDespotCastleNameByServerId());
  }

  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerOverView.ccbi", {.groups = {310, 6, 7}}) {}
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_lvLabel);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_timeLabel);
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_okButton, "onOkButtonClick");
  } ui;
  const std::vector<Contender> contenders;
};

const RegisterScreen<CrossThroneBattleRankView> screen{"game.crossThrone.CrossThroneBattleRankView"};

}  // namespace

}  // namespace kingdom
