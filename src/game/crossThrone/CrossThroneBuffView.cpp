/*
 * Lists the buffs of a throne in a panel. The battle type in the arguments decides once, in the
 * constructor, between despot and empire, and that choice picks both the title and the data. The
 * panel can be opened by its path or by a host event that brings the same arguments.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/crossThrone/throneScreens.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class CrossThroneBuffCell : public TableViewCell {
 public:
  CrossThroneBuffCell() { CustomUtility::LoadUi(ui, *this); }
  void refresh(const ThroneBuff& buff) {
    // The icon is fitted to a side of 80 within a row that is 135 high.
    showIcon(*ui.m_iconNode, {{{buff.icon, CCLoadSpriteType_GOODS}, 80}});
    ui.m_nameLabel->setString(buff.name);
    ui.m_detailLabel->setString(buff.desc);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerBuffCell.ccbi", {.viewType = 1}) {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_detailLabel);
  } ui;
};

/// What a throne brings to those who fight for it.
class CrossThroneBuffView : public PopupView {
 public:
  /// {"battleType"}
  explicit CrossThroneBuffView(const Value& arguments) : isDespot(arguments["battleType"].integer() == DESPOT_BATTLE) {}

  void build() override {
    load(ui);
    beginPanel(getLang(isDespot ? "138334" : "138335"));
    enlargeOnTablet({ui.m_topNode, ui.m_listNode});
    // Has to come before the list is made, because the list copies the size that the node has at
    // that moment.
    growDown(*ui.m_listNode);
    ui.m_listNode->removeAllChildren();
    ui.m_listNode->add(make<ListView<CrossThroneBuffCell, ThroneBuff>>(ui.m_listNode->getContentSize(), Size{640, 135}))
        ->show(isDespot ? CrossThroneManager::getDespotBuffData() : CrossThroneManager::getEmpireBuffData());
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerBuffView.ccbi") {}
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_listNode);
  } ui;
  const bool isDespot;
};

const RegisterScreen<CrossThroneBuffView> screen{"game.crossThrone.CrossThroneBuffView"};
// The event's own data go on as the arguments, since the constructor needs "battleType" from them.
const OpenEvent opener{"openCrossThroneBuffView", screen.path, OpenEvent::Panel, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
