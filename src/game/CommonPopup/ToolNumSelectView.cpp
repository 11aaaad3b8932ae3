#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "engine/Label.h"
#include "game/CommonPopup/CountView.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroLevels.h"
#include "game/hero/heroOperations.h"
#include "game/utility/gameConst.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Asks how many of an item to spend, and feeds them to a hero or posts the answer, by what they are for.
class ToolNumSelectView : public CountView {
 public:
  /// {"itemId", "maxNum", "useType"}, the last one of ToolType. If wanted, the hero as "target", the ids of the texts
  /// "useTitle" and "useButtonName", and the notification "messagePosted". With "showChanges", a number, the title
  /// tells what the count is worth, at "singlePoint" each, beside that number.
  explicit ToolNumSelectView(const Value& arguments) : ToolNumSelectView(arguments, 1, "ToolNumSelectView") {}

  void build() override {
    load(ui, lowest, order["maxNum"].integer());
    coverScreen(ui.nodeccb);
    const auto item = getToolInfo(itemId);
    if (!item) MyPrint(name + " getToolInfo fail with itemId " + itemId);
    uuid = item ? item->uuid : "";
    showTitle();
    count.changed = [this] { showTitle(); };
    ui.m_numMaxText->setString("/" + std::to_string(count.getMaximum()));
    ui.m_useBtn->setTitle(getLang(order.has("useButtonName") ? order["useButtonName"] : "169631"));
    ui.m_useBtn.on([this] { use(); });
  }

 protected:
  ToolNumSelectView(const Value& arguments, std::int64_t lowest, std::string name)
      : order(arguments.copy()), itemId(order["itemId"].text()), lowest(lowest), name(std::move(name)) {}

 private:
  std::string title() const {
    const Value& id = order["useTitle"];
    if (!id) {
      const std::string itemName = CCCommonUtilsForLua::getPropById(itemId, "name");
      return getLang("104955", getLang(itemName, CCCommonUtilsForLua::getPropById(itemId, "para")));
    }
    if (order["useType"].integer() == ToolType::EquipmentPaper) return getLang(id, itemText(itemId, "name"));
    const Value& allowance = order["showChanges"];
    if (!allowance.isNumber()) return getLang(id);
    return getLang(id, static_cast<double>(count.getValue()) * order["singlePoint"].number(), allowance);
  }
  void showTitle() { ui.m_infoLabel->setString(title()); }

  void use() {
    const std::string notification = order["messagePosted"].text();
    switch (order["useType"].integer()) {
      case ToolType::HeroExp: feed(); return closeSelf();
      case ToolType::PrestigeDonate:
        // The item may have gone, or come anew, since the window opened.
        if (const auto item = getToolInfo(itemId)) {
          answer(notification, {{"count", count.getValue()}, {"itemUUid", item->uuid}});
        }
        return;
      case ToolType::EquipmentPaper: return answer(notification, {{"id", itemId}, {"num", count.getValue()}});
    }
  }

  /// The hero may have eaten since the window opened.
  void feed() const {
    const std::string heroId = order["target"].text();
    const HeroRef hero = HeroManager::getInstance().hero(heroId);
    const std::int64_t wanted = count.getValue();
    const std::int64_t fed = hero ? std::min(wanted, mostToFeed(itemId, experienceToCap(*hero))) : wanted;
    if (fed > 0) feedHero(heroId, uuid, fed);
  }

  struct Ui : CountView::Ui {
    Ui() : CountView::Ui("ToolNumSelectForLua.ccbi") {}
    OUTLET(Label, m_infoLabel);
    OUTLET(Label, m_numMaxText);
  } ui;
  const Value order;
  const std::string itemId;
  const std::int64_t lowest;
  const std::string name;
  std::string uuid;
};
const RegisterScreen<ToolNumSelectView> screen{"game.CommonPopup.ToolNumSelectView"};

/// The same from a lowest count on, "minNum".
class NewToolNumSelectView : public ToolNumSelectView {
 public:
  explicit NewToolNumSelectView(const Value& arguments)
      : ToolNumSelectView(arguments, arguments["minNum"].integer(), "NewToolNumSelectView") {}
};
const RegisterScreen<NewToolNumSelectView> newScreen{"game.CommonPopup.NewToolNumSelectView"};

}  // namespace

}  // namespace kingdom
