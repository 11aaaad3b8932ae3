#include <algorithm>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/CommonPopup/StatusBar.h"
#include "game/CommonPopup/UseItemStatusCell.h"
#include "game/CommonPopup/cityStatus.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/utility/gameConst.h"
#include "screen/ChatOpener.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

Value ownTools(const char* property) { return host("ToolController").call("getInstance").getProperty(property); }

/// The items that set a status of the server's.
std::vector<StatusItem> itemsOfStatus(std::int64_t status) {
  std::vector<StatusItem> items;
  for (const auto& entry : ownTools("m_typeItems")[std::to_string(status)].items()) {
    const std::string id = entry["id"].text();
    if (entry.has("customskin")) {
      items.push_back({});
    } else if (const auto info = getToolInfo(id)) {
      items.push_back({id, *info, entry["city_buff"].integer() == 1});
    }
  }
  return items;
}

/// The item of a type, while the game times its effect.
std::vector<StatusItem> itemOfType(std::int64_t type) {
  if (!ownTools("m_durationItems").has(std::to_string(type))) return {};
  for (const auto& id : ownTools("m_typeTools")[std::to_string(type)].items()) {
    if (const auto info = getToolInfo(id.text())) return {{id.text(), *info}};
  }
  return {};
}

CrossProtection crossProtectionOf(const StatusKind& kind) {
  if (kind.number != protectionStatus) return {};
  const auto itemType = CrossThroneManager::useCrossThroneProtect();
  return {itemType.has_value(), itemType.value_or(0)};
}

/// Shows how long a status still runs, and the items that set it.
class UseItemStatusView : public PopupView {
 public:
  /// {"type", "title", "description", "statusFlag"}: the kind of status, or the type of the items when the flag is
  /// false.
  explicit UseItemStatusView(const Value& arguments)
      : kind{arguments["type"].integer(), !arguments.has("statusFlag") || arguments["statusFlag"].flag()},
        title(arguments["title"].text()),
        description(arguments["description"].text()) {}

  void build() override {
    load(ui);
    beginPanel(title);
    ui.m_descriptionText->setString(description + " ");  // without one, a line stays free
    placeList();
    cross = crossProtectionOf(kind);
    bar = ui.m_timeNode->add(make<StatusBar>(ui.m_bar, ui.m_barRight, ui.m_timeLabel));
    time = add(make<Countdown>([this] { return getStatusTime(kind).left; }, [this](auto& left) { showTime(left); }));
    observe(MSG_ITME_STATUS_TIME_CHANGE, [this](const Value& type) {
      if (type.integer() == kind.number) time->refresh();
    });
    observe(MSG_TOOL_CHANGE, [this](const Value&) { renewItems(); });
    refreshOn({}, [this] { showItems(); });
  }

 private:
  using Rows = ListView<UseItemStatusCell, StatusItem>;

  double textHeight() const {
    return ui.m_descriptionText->getContentSize().height * ui.m_descriptionText->getScaleY();
  }

  /// Below the description, down to the end of the screen.
  void placeList() {
    const double extra = stretchGround(*this, ui.m_viewBg);
    const Size size = ui.m_infoList->getContentSize();
    ui.m_infoList->setPositionY(ui.m_infoList->getPositionY() - extra - 20);
    ui.m_infoList->setContentSize({size.width, size.height + extra - textHeight()});
    list = ui.m_infoList->add(make<Rows>(ui.m_infoList->getContentSize(), Size{size.width, UseItemStatusCell::height}));
  }

  /// Once something has changed, fewer are offered.
  void renewItems() {
    isRenewed = true;
    showItems();
  }

  void showItems() {
    auto items = kind.isOfServer ? itemsOfStatus(kind.number) : itemOfType(kind.number);
    if (kind.isOfServer)
      std::erase_if(items, [&](const auto& item) { return !isStatusItemShown(item, cross, !isRenewed); });
    std::ranges::reverse(items);  // the game lists them from the bottom
    list->show(std::move(items), TableView::Offset::Keep);
  }

  void showTime(const TimeLeft& left) {
    bar->show(left);
    const double end = left ? getStatusTime(kind).end : 0;
    if (left && end != shownEnd) renewItems();
    shownEnd = end;
    arrange(static_cast<bool>(left));
  }

  /// Without the bar, the list takes its place.
  void arrange(bool hasBar) {
    const Size usual = ui.m_infoList->getContentSize();
    const double height = usual.height + (hasBar ? 0 : 60);
    if (list->getViewSize().height != height) {
      list->setViewSize({usual.width, height});
      list->setContentOffset(list->minContainerOffset());
    }
    ui.m_viewBg2->setPositionY(ui.m_infoList->getPositionY() + height + 20);
    ui.m_descriptionText->setPositionY(ui.m_timeNode->getPositionY() - textHeight() / 2 + (hasBar ? -30 : 30));
  }

  struct Ui : Layout {
    Ui() : Layout("UseItemStatusView_lua.ccbi", {.groups = {504}}) {}
    OUTLET(Node, m_viewBg);
    OUTLET(Node, m_viewBg2);
    OUTLET(Node, m_infoList);
    OUTLET(Label, m_descriptionText);
    OUTLET(Node, m_timeNode);
    OUTLET(Node, m_bar, m_timeNode);
    OUTLET(Node, m_barRight, m_timeNode);
    OUTLET(Label, m_timeLabel, m_timeNode);
  } ui;
  const StatusKind kind;
  const std::string title;
  const std::string description;
  CrossProtection cross;
  Ref<Rows> list;
  Ref<StatusBar> bar;
  Ref<Countdown> time;
  double shownEnd = 0;
  bool isRenewed = false;
};

/// The looks that the city can wear, and the way out of them.
class AvatarView : public UseItemStatusView {
 public:
  AvatarView() : UseItemStatusView(statusItemsArguments(skins())) {}

 private:
  static CityStatus skins() {
    const auto all = cityStatuses();
    const auto found = std::ranges::find(all, skinStatus, &CityStatus::type);
    return found == all.end() ? CityStatus{.type = skinStatus} : *found;
  }
};

const RegisterScreen<AvatarView> avatar{"game.avatar.AvatarView"};
const OpenEvent avatarOpener{"on_open_AvatarView", avatar.path, OpenEvent::Panel};
const ChatOpener avatarFromChat{"AvatarView", avatar.path, ChatOpener::Panel};
const RegisterScreen<UseItemStatusView> screen{"game.CommonPopup.UseItemStatusView"};
/// The game leaves the flag out where it is false.
const HostEvent opener{"open_UseItemStatusView", [](Value& data, const std::string&) {
                         if (data) openPanel(screen.path, data.copy().set("statusFlag", data["statusFlag"].flag()));
                       }};

}  // namespace

}  // namespace kingdom
