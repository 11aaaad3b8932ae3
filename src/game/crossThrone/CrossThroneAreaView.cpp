#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/crossThrone/territory.h"
#include "game/crossThrone/throneScreens.h"
#include "game/utility/TableViewMultiCol.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

namespace Throne = CrossThroneManager;

class CrossThroneAreaCell : public TableViewCell {
 public:
  CrossThroneAreaCell() { CustomUtility::LoadUi(ui, *this); }
  void setData(const std::string& server) {
    if (ui.nodeccb) ui.m_serverLabel->setString("#" + server);
  }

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

  bool build() override {
    if (!loadWindow(ui)) return false;
    closeBeside(ui.m_touchNode);
    ui.m_titleLabel->setString(getLang(dialogId));
    servers = serversOf(territory());
    grid = ui.m_listNode->add(make<TableViewMultiCol>(ui.m_listNode->getContentSize()));
    grid->setDelegate(
        {.gridSizeForTable =
             [](int) {
               return Size{100, 40};
             },
         .numberOfGridsInCell = [] { return columns; },
         .numberOfCellsInTableView = [this] { return (static_cast<int>(servers.size()) + columns - 1) / columns; },
         .gridAtIndex = [this](TableViewMultiCol&, int index) { return cellOf(static_cast<std::size_t>(index)); }});
    grid->reloadData();
    return true;
  }

 private:
  static constexpr int columns = 5;

  std::string territory() const {
    if (isOwn) return Throne::getMyDespotArea();
    return Throne::isDespotServer() ? Throne::getDespotPropertyByKey("area") : "";
  }

  Ref<TableViewCell> cellOf(std::size_t index) const {
    if (index >= servers.size()) return nullptr;
    auto cell = std::dynamic_pointer_cast<CrossThroneAreaCell>(grid->dequeueGrid());
    if (!cell) cell = make<CrossThroneAreaCell>();
    cell->setData(servers[index]);
    return cell;
  }

  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerTerritoryView.ccbi") {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_touchNode);
  } ui;
  const std::string dialogId;
  const bool isOwn;
  std::vector<std::string> servers;
  Ref<TableViewMultiCol> grid;
};

const RegisterScreen<CrossThroneAreaView> screen{"game.crossThrone.CrossThroneAreaView"};

}  // namespace

}  // namespace kingdom
