/*
 * Lists the armies that have a full set of base skills, one head cell for each. build() creates
 * the list, registers refresh() for STRENGTHEN_CHANGED and then asks the server for the skills.
 * refresh() rebuilds the list of ids from the new armies' info.
 */
#include "game/Vazad6/Vazad6Manager.h"
#include "game/Vazad6/Vazad6StrengthenHeadCell.h"
#include "game/Vazad6/strengthening.h"
#include "game/command/ArmySkillCmd.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/cellSize.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using namespace Vazad6Manager;

/// The armies whose skills can be strengthened.
class Vazad6StrengthenView : public PopupView {
 public:
  void build() override {
    load(ui);
    setTitleName(getLang("5000030"));
    growDown(*ui.m_listNode);
    list = ui.m_listNode->add(make<Armies>(ui.m_listNode->getContentSize(), cellSize<Vazad6StrengthenHeadCell>()));
    // Registered only after the list exists, because refresh() uses it unchecked, and before the
    // command is sent, so that its answer finds a listener.
    refreshOn({STRENGTHEN_CHANGED}, [this] { refresh(); });
    make<ArmySkillsCmd>()->send();
  }

 private:
  using Armies = ListView<Vazad6StrengthenHeadCell, std::string>;

  void refresh() {
    std::vector<std::string> shown;
    for (const auto& army : getNewArmysInfo()) {
      // A cell returns early for an army without base skills and would go on showing its former
      // content, so such armies are left out here.
      if (!baseSkillsOf(army.id).empty()) shown.push_back(army.id);
    }
    list->show(std::move(shown), TableView::Offset::Keep);
  }

  struct Ui : Layout {
    Ui() : Layout("Vazad6StrengthenListView.ccbi", {.groups = {100}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_listNode);
  } ui;
  Ref<Armies> list;
};

const RegisterScreen<Vazad6StrengthenView> screen{"game.Vazad6.Vazad6StrengthenView"};
const OpenEvent opener{"openVazad6StrengthenView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
