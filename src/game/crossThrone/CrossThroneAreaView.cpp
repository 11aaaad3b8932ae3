/*
 * Shows the servers of one territory in a window with a grid of five columns. The arguments choose
 * the title and whose territory it is: the player's own despot area, or the one that belongs to
 * the despot server. The area arrives as one text, which serversOf splits into the names that the
 * cells show.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/crossThrone/territory.h"
#include "game/crossThrone/throneScreens.h"
#include "game/utility/GridView.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

namespace Throne = CrossThroneManager;

class CrossThroneAreaCell : public TableViewCell {
 public:
  CrossThroneAreaCell() { CustomUtility::LoadUi(ui, *this); }
  // Puts the sign before the name, so server 12 reads "#12".
  void refresh(const std::string& server) { ui.m_serverLabel->setString("#" + server); }

 private:
  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerTerritoryCell.ccbi", {.viewType = 1}) {}
    OUTLET(Label, m_serverLabel);
  } ui;
};

/// The home servers that a despot rules.
class CrossThroneAreaView : public ThroneWindow {
 public:
  /// {"dialogId": the id of its title, "battleType": DESPOT_BATTLE for the player's own castle}
  explicit CrossThroneAreaView(const Value& arguments)
      : dialogId(arguments["dialogId"].text()), isOwn(arguments["battleType"].integer() == DESPOT_BATTLE) {}

  void build() override {
    loadWindow(ui);
    closeBeside(ui.m_touchNode);
    ui.m_titleLabel->setString(getLang(dialogId));
    constexpr int columns = 5;
    // The grid takes its size from the list node, which therefore has to be loaded from the layout
    // before.
    ui.m_listNode
        ->add(make<GridView<CrossThroneAreaCell, std::string>>(ui.m_listNode->getContentSize(), Size{100, 40}, columns))
        ->show(serversOf(territory()));
  }

 private:
  std::string territory() const {
    if (isOwn) return Throne::getMyDespotArea();
    // Away from a despot server there is no area to ask for, and serversOf gets an empty text.
    return Throne::isDespotServer() ? Throne::getDespotPropertyByKey("area") : "";
  }

  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerTerritoryView.ccbi") {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_touchNode);
  } ui;
  const std::string dialogId;
  const bool isOwn;
};

const RegisterScreen<CrossThroneAreaView> screen{"game.crossThrone.CrossThroneAreaView"};

}  // namespace

}  // namespace kingdom
