/*
 * Lists the groups of the growth manual and opens the detail screen of the one that is tapped.
 * Opening the list counts as a visit, which ManualManager stores and which starts the pause before
 * the manual may show itself in the main city again. The screen is reached by its registered path
 * or through the "open_Manual" event.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/controller/LogController.h"
#include "game/manual/ManualManager.h"
#include "game/manual/ManualPanel.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/TapTracker.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class ManualMainCell : public TableViewCell {
 public:
  ManualMainCell() {
    CustomUtility::LoadUi(ui, *this);
    // The id is read when the cell is tapped, so a refilled cell opens its present group.
    add(make<TapTracker>(TapLimit{20}))->addArea(ui.m_bgNode, [this] {
      openPanel("game.manual.ManualDetailView", {{"id", id}});
    });
  }

  void refresh(const ManualManager::Group& group) {
    id = group.id;
    showManualPicture(ui.m_picNode, group.pic, {622, 206});
    ui.m_nameLabel->setString(getLang(group.name));
    ui.m_newNode->setVisible(ManualManager::isSystemSetNewVisible(group));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("ManualCell_lua.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, m_newNode);
    OUTLET(Node, m_bgNode);
  } ui;
  std::string id;
};

/// What the manual is about.
class ManualMainView : public ManualPanel {
 public:
  void build() override {
    open();
    ManualManager::visitManual();
    LogController::postEventLog("SystemBook");
    // Both panels load the same layout, so the part that belongs to the detail panel is hidden
    // here.
    ui.m_detailNode->setVisible(false);
    growDown(*ui.m_listNode);
    list = ui.m_listNode->add(make<List>(ui.m_listNode->getContentSize(), Size{638, 226}));
    refreshOn({}, [this] { list->show(ManualManager::getManualConfig(), List::Offset::Keep); });
  }

 private:
  using List = ListView<ManualMainCell, ManualManager::Group>;
  Ref<List> list;
};

const RegisterScreen<ManualMainView> screen{"game.manual.ManualMainView"};
const OpenEvent opener{"open_Manual", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
