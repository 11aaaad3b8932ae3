#include "CommonLib/externPlus.h"
#include "game/CommonPopup/UseResToolCell.h"
#include "game/CommonPopup/resToolRules.h"
#include "game/CommonPopup/toolPurposes.h"
#include "game/utility/gameConst.h"
#include "game/world/marches.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Lists the items that serve a purpose, to use and to buy.
class UseToolView : public PopupView {
 public:
  /// {"type", "dict", "title"}: the purpose, what it is about, such as the march that is to come home, and the title by
  /// its id.
  explicit UseToolView(const Value& arguments)
      : purpose(arguments["type"].text()), about(arguments["dict"]), title(arguments["title"].text()) {}

  void build() override {
    load(ui);
    beginPanel(title.empty() ? "" : getLang(title));
    fillBackground(refTo(*this));
    growDown(*ui.m_infoList);
    list = ui.m_infoList->add(make<Rows>(ui.m_infoList->getContentSize(), UseResToolCell::size()));
    refreshOn({MSG_TOOL_CHANGE, MSG_REFREASH_TOOL_DATA}, [this] { show(); });
  }

 private:
  using Rows = ListView<UseResToolCell, ResTool>;

  void show() {
    std::vector<ResTool> items;
    for (const auto& id : host("ToolController").call("getToolIdsByType", toolTypeFor(purpose)).items()) {
      const auto info = getToolInfo(id.text());
      if (info && isToolShown(*info, cityLevel())) items.push_back({id.text(), *info, "UseToolView", use()});
    }
    ui.m_msgLabel->setString(items.empty() ? getLang("164121") : "");
    list->show(std::move(items), Rows::Offset::Keep);
  }

  /// An item for a march is used on that march, which ends what the player came for.
  std::function<void(const std::string&)> use() {
    if (purpose != USE_TOOL_MARCH_CANCEL) return {};
    return whileAlive([this](const std::string& itemId) {
      recallMarch(about["marchId"].text(), itemId);
      closeSelf();
    });
  }

  struct Ui : Layout {
    Ui() : Layout("UseToolView_lua.ccbi") {}
    OUTLET(Label, m_msgLabel);
    OUTLET(Node, m_infoList);
  } ui;
  const std::string purpose;
  const Value about;
  const std::string title;
  Ref<Rows> list;
};

const RegisterScreen<UseToolView> screen{"game.CommonPopup.UseToolView"};
const OpenEvent opener{"open_UseToolView", screen.path, OpenEvent::Panel, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
