/*
 * A panel for giving one receiver flowers or eggs, out of the player's own items or by buying
 * them. Entering asks the service for the daily limits; its news, changes of the items and a
 * change of tab all lead to show(), which builds the rows anew. A row answers through use() or
 * through its buy callback, and both ways end in give(), at times by way of the screen that picks
 * a number. give() is the one place that sends anything.
 */
#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "game/CommonPopup/UseResToolCell.h"
#include "game/CommonPopup/resToolRules.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/player/CanvassButton.h"
#include "game/player/FlowerHeader.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/PeriodEnd.h"
#include "screen/TabBar.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// How many somebody may still send today, "7/10"; "" where there is no limit.
std::string leftToday(const char* text, std::int64_t most, std::int64_t used) {
  // Of 10 with 3 used, the first number is 10 - 3 = 7: what is left, not what is used.
  return most > 0 ? getLang(text, std::to_string(most - used) + "/" + std::to_string(most)) : "";
}

/// Gives another player flowers, or throws eggs.
class GiveFlowerView : public PopupView {
 public:
  /// {"uid", "name", "abbr", "pic", "picVer", "flowerNum", "serverId"}: who gets them.
  explicit GiveFlowerView(const Value& arguments)
      : receiver(arguments),
        uid(arguments["uid"].text()),
        server(std::to_string(arguments["serverId"].integer())),
        flowers(arguments["flowerNum"].integer()) {}

  void build() override {
    load(ui);
    beginPanel(getLang("164241"), MainBar::Resources);
    fillBackground(ui.m_bgNode, {0.5, 1});
    // Has to come before the list is made, as the list takes its size from m_infoList once.
    fitScreen();
    list = ui.m_infoList->add(make<Tools>(ui.m_infoList->getContentSize(), UseResToolCell::size()));
    list->setPositionX(5);
    const std::string name = receiver["name"].text();
    ui.header.showPlayer(readPortrait(receiver), receiver["abbr"].text(), name);
    add(make<CanvassButton>(ui.m_lobbingBtn, uid, name));
    tabs.add(ui.m_flowerBtn);
    tabs.add(ui.m_eggBtn);
    tabs.choose(Flowers);
    // Set after the first tab is chosen, so that this choice cannot call show() through it.
    tabs.changed = [this](int) { show(Tools::Offset::Start); };
    ui.m_recordBtn.on([this] { openWindow("game.player.FlowerRecordView", {{"uid", uid}}); });
    ui.m_helpBtn.on([] { showHelp("45238"); });
    observeNews();
  }

 protected:
  void onEnter() override { ask(); }

 private:
  using Tools = ListView<UseResToolCell, ResTool>;
  enum Tab { Flowers, Eggs };

  void ask() const { flowerService().call("getFlowerToolLimit", uid); }

  // Uses the height that the screen has to spare and, where eggs are closed, the room of the
  // hidden tabs as well.
  void fitScreen() {
    const double extra = getExtendHeight();
    double gained = 0;
    if (!isFunOpenByKey("throw_egg")) {
      gained = CCCommonUtilsForLua::isIosAndroidPad() ? 220 : 90;
      ui.m_otherNode->setVisible(false);
      ui.m_topNode->setPositionY(ui.m_topNode->getPositionY() + gained);
      // Inside m_topNode the list has already moved up along with it; anywhere else it has to be
      // moved by the same amount.
      if (ui.m_infoList->getParent() != &*ui.m_topNode)
        ui.m_infoList->setPositionY(ui.m_infoList->getPositionY() + gained);
    }
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - extra);
    // With 100 to spare and 90 gained the list grows by 190: its top has gone up by 90 and the
    // node below it down by 100.
    growDown(*ui.m_infoList, extra + gained);
  }

  void observeNews() {
    observe("flower.limit.update", [this](const Value&) {
      flowers = flowerService().getProperty("m_otherFlowerNum").integer();
      // Kept with the limits, so that PeriodEnd asks for new ones when their day is over.
      dayEnd = GlobalDataCtr::getNextReset();
      show();
    });
    observe(MSG_REFREASH_TOOL_DATA, [this](const Value& count) {
      // This news carries the receiver's flowers only when its value is text; otherwise the number
      // shown so far is kept.
      if (count.isText()) flowers = count.integer();
      show();
    });
    observe(MAG_TOOLNUMSELVIEW_CALLBACK, [this](const Value& chosen) {
      const std::string itemId = chosen["itemId"].text();
      const auto& tools = list->getRows();
      // The answer from picking a number names just an item, so it is taken only if that item is
      // among the rows of the present tab.
      if (std::ranges::find(tools, itemId, &ResTool::id) != tools.end()) give(itemId, chosen["num"].integer(), Owned);
    });
    refreshOn({}, [this] { show(); });
    add(make<PeriodEnd>([this] { return dayEnd; }, [this] { ask(); }));
  }

  // Scrolling is kept when news comes in, and starts from the top only after a change of tab.
  void show(Tools::Offset offset = Tools::Offset::Keep) {
    constexpr const char* flowersAndEggs = "28";
    const bool isEggs = tabs.getChosen() == Eggs;
    std::vector<ResTool> tools;
    for (const auto& id :
         host("ToolController").call("getInstance").getProperty("m_typeTools")[flowersAndEggs].items()) {
      const auto info = getToolInfo(id.text());
      // The null test comes first because the rest reads the info. In this group a type2 of 1
      // belongs to the flower tab and 2 to the egg tab.
      if (!info || info->type2 != (isEggs ? 2 : 1) || !isToolShown(*info, cityLevel())) continue;
      tools.push_back(
          {.id = id.text(),
           .info = *info,
           .use = whileAlive([this](const std::string& itemId) { use(itemId); }),
           .buy = whileAlive([this](const std::string& itemId, std::int64_t count) { give(itemId, count, Bought); })});
    }
    list->show(std::move(tools), offset);
    ui.header.showFlowers(flowers);
    const Value service = flowerService();
    const auto number = [&](const char* property) { return service.getProperty(property).integer(); };
    ui.m_info2Label->setString(isEggs ? leftToday("164304", number("m_maxSendEgg"), number("m_curUseEgg"))
                                      : leftToday("164302", number("m_maxSendFlower"), number("m_curUseFlower")));
  }

  void use(const std::string& itemId) {
    // A second tap is ignored while the first request for this item is still out.
    if (isAsked(itemId)) return;
    // With a single one there is no number to choose. Otherwise the picker opens, and its answer
    // comes back through the observer in observeNews().
    if (itemCount(itemId) == 1) return give(itemId, 1, Owned);
    openHostScreen("ToolNumSelectView", {{"itemId", itemId}, {"opFrom", CountPickerUse::Flowers}, {"targetId", ""}});
  }

  // Handed to the service as plain numbers, so the values must stay as they are.
  enum Source { Owned = 0, Bought = 1 };

  void give(const std::string& itemId, std::int64_t count, Source source) {
    // The order matters: the service is called last, after a count of 0 or less and a repeated
    // request have been ruled out. If it returns false, no wait begins that nothing would end.
    if (count <= 0 || isAsked(itemId) ||
        !flowerService().call("useFlowerTool", uid, server, itemId, count, int{source}).flag())
      return;
    wait.begin(*ui.m_infoList);
    // Registers the request under the item's id, the same one that isAsked() is given above, and
    // lifts the wait at its end.
    askGame(
        {.thing = itemId, .news = {MSG_TOOL_CHANGE}}, [] {}, whileAlive([this] { wait.end(); }));
  }

  struct Ui : Layout {
    Ui() : Layout("GiveFlowerView_lua.ccbi", {.groups = {503}}) {}
    void loaded() override {
      m_recordBtn->setTitle(getLang("164248"));
      m_flowerBtn->setTitle(getLang("164249"));
      m_eggBtn->setTitle(getLang("164250"));
      m_info1Label->setString(getLang("164251"));
    }
    FlowerHeader header{*this};
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_otherNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_infoList);
    OUTLET(Label, m_info1Label);
    OUTLET(Label, m_info2Label);
    OUTLET(ControlButton, m_flowerBtn, m_otherNode, "onFlowerBtnClick");
    OUTLET(ControlButton, m_eggBtn, m_otherNode, "onEggBtnClick");
    OUTLET(ControlButton, m_recordBtn, "onRecordBtnClick");
    OUTLET(ControlButton, m_lobbingBtn, "onLobbingBtnClick");
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
  } ui;
  // Kept whole, because build() reads the portrait, the name and the alliance from it later.
  const Value receiver;
  const std::string uid;
  const std::string server;
  // Starts with what the opener passed, then follows the news from the service.
  std::int64_t flowers;
  std::int64_t dayEnd = 0;  ///< of the day of which the game has told how many may be given
  TabBar tabs;
  Ref<Tools> list;
  WaitGuard wait;
};

const RegisterScreen<GiveFlowerView> screen{"game.player.GiveFlowerView"};
// Must stay below screen, whose path it reads: objects of one file are constructed in the order of
// their definition.
const OpenEvent opener{"open_GiveFlowerView", screen.path, OpenEvent::Panel, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
