/*
 * Shows the dragons as a row of pictures moved sideways so that one is in front, with its name,
 * state, attributes or loyalty. refresh() rebuilds entries and pictures from dragonEntries(), then
 * calls showEntry(), which places the row and fills the texts through showEgg() and showBottom().
 * Turning and switching tabs skip the rebuild and start at showEntry() or showBottom(). The place
 * in LastShown outlives the view and indexes entries, so refresh() must clamp it before shown() is
 * used. Taps lead to DragonController or to other screens, and changes come back as messages.
 */
#include <set>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/Singleton.h"
#include "CommonLib/externPlus.h"
#include "game/NewDragon/DragonWatch.h"
#include "game/NewDragon/LoyaltyPage.h"
#include "game/NewDragon/arrowButtons.h"
#include "game/NewDragon/dragonAttributes.h"
#include "game/NewDragon/dragonKinds.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/utilityFunc.h"
#include "screen/OpenEvent.h"
#include "screen/TabBar.h"
#include "screen/Ticker.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

/// The place in the row of dragons that was shown last.
struct LastShown : Singleton<LastShown> {
  int place = 0;
};

/// All dragons of the game side by side, one of them in front: what it can do, how it stands to the player, or how the
/// player comes by it.
class DragonMainView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(MainBar::Plain);
    const Size screen = engine().getScreenSize();
    // What the screen has beyond the layout, by which the lower nodes are moved down: 1136 against
    // 852 leaves 284, so the bottom buttons sit at 60 - 284 = -224.
    const double beyond = screen.height - ui.nodeccb->getContentSize().height;
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    addBlackGround(*this, getExtendHeight());
    // Distances inside the view are in layout units, so a tablet's width is divided by its scale:
    // 1536 / 2.4 = 640.
    pitch = isTablet ? screen.width / tabletScale : screen.width;
    ui.m_bottomBtnNode->setPositionY(60 - beyond);
    ui.m_huoQuNode->setPositionY(250 - beyond);
    middleOf(ui.m_arrowNode)->addChild(createArrowButtons([this](int side) { turn(side); }), 1);
    writeTitles();
    wire();
    page.build();
    registerTouchFuncs();
    refreshOn({MSG_DRAGON_REFRESH_VIEW, MSG_DRAGON_ACTIVE_CHANGED, MSG_TOOL_CHANGE, "msg_refreash_tool_data",
               "notify_DragonCivUnlockCmd_back"},
              [this] { refresh(); });
  }

  bool onTouchBegan(Point) override { return true; }
  void onTouchEnded(Point point) override {
    // The sprite is no button, so the tap is tested against it by hand, and a hidden one must not
    // react.
    if (ui.m_curStateSpr->isVisible() && ui.m_curStateSpr->containsWorldPoint(point)) activate();
  }

 protected:
  // Forgets the last egg asked about, so that coming back to the screen lets openHatchedEgg() ask
  // once more.
  void onEnter() override { opened = {}; }

 private:
  static constexpr double tabletScale = 2.4;
  enum Tab { Attributes, Loyalty };

  void writeTitles() {
    ui.m_labelTitle->setString(getLang("164555"));
    ui.m_btnLabel1->setString(getLang("102104"));
    ui.m_btnLabel2->setString(getLang("102539"));
    ui.m_btnLabel3->setString(getLang("169619"));
    ui.m_shopName->setString(getLang("10010704"));
    ui.m_shuXingTitle->setString("当前等级属性");
    ui.m_shuXingButton->setTitle(getLang("10010701"));
    ui.m_zhongChengButton->setTitle(getLang("10010702"));
  }

  void wire() {
    // The order of adding must match the enum Tab, since the chosen index is compared with
    // Loyalty. The handler is set after choose(), so that this first choice draws nothing before
    // there are entries.
    tabs.add(ui.m_shuXingButton);
    tabs.add(ui.m_zhongChengButton);
    tabs.choose(Attributes);
    tabs.changed = [this](int) { showBottom(); };
    ui.m_pControlButton3->setEnabled(false);
    ui.m_getDragonBtn.on([this] {
      if (const auto* entry = shown(); entry && !entry->dragon) obtainDragon(entry->baseId);
    });
    ui.m_pControlButton1.on([this] { openInformation(); });
    ui.m_pControlButton2.on([this] {
      if (const auto* entry = shown(); entry && entry->isGrown())
        openPanel("game.NewDragon.DragonSkill_New", {{"uuid", entry->dragon->uuid}});
    });
    ui.btn_dragonBag.on([] { openHostScreen("DragonBagView"); });
    ui.btn_dragonShop.on([] { openPanel("game.dragon.DragonShopView"); });
    add(make<Ticker>(1, [this] { page.showCooldowns(); }));

    observe(askedNews, [this](const Value&) { showEntry(); });
    // Pieces also become an egg elsewhere, as in the bag.
    observe("msg_fuse_item_end", [this](const Value& pieceId) {
      // Reacts when the fused piece belongs to the egg in front; for a dragon already owned or
      // another piece nothing is used.
      const auto* entry = shown();
      if (entry && !entry->dragon && pieceId && pieceId.text() == dragonEgg(entry->baseId).pieceId)
        useDragonEgg(entry->baseId);
    });
  }

  /// Null when there are no dragons at all.
  const DragonEntry* shown() const {
    // Points into entries, so the result must not be kept across a refresh(), which replaces the
    // vector. The index is in range because refresh() clamps it and turn() wraps it.
    return entries.empty() ? nullptr : &entries[static_cast<std::size_t>(LastShown::getInstance().place)];
  }

  void refresh() {
    entries = dragonEntries();
    int& place = LastShown::getInstance().place;
    // With no entries the upper bound would be -1 and the range invalid, hence the inner max. A
    // place of 7 with 5 entries becomes 4.
    place = std::clamp(place, 0, std::max(static_cast<int>(entries.size()) - 1, 0));
    openHatchedEgg();
    ui.img_DragonBody->removeAllChildren();
    for (std::size_t i = 0; i < entries.size(); ++i) {
      const auto picture = ui.img_DragonBody->add(make<Node>());
      picture->setScale(0.9);
      picture->setPositionX(static_cast<double>(i) * pitch);
      showIcon(*picture, {{entries[i].picture()}});
      const auto& dragon = entries[i].dragon;
      // refresh() can run many times, but insert() reports a uuid as new just once, so each dragon
      // gets a single DragonWatch.
      if (dragon && watched.insert(dragon->uuid).second) add(make<DragonWatch>(dragon->uuid));
    }
    showEntry();
  }

  /// Once for each state of an egg, since every answer brings the player's dragons anew.
  void openHatchedEgg() {
    const auto* entry = shown();
    if (!entry || !entry->dragon || entry->isGrown()) return;
    const Dragon& dragon = *entry->dragon;
    // An egg still hatching with time left is not ready; once the time is over it may be opened
    // even if the state still says Hatching.
    const bool isHatching =
        dragon.state == DragonState::Hatching && dragon.hatchFinishTime > static_cast<double>(getTimeStamp());
    const Egg egg{dragon.uuid, dragon.state};
    if (isHatching || egg == opened) return;
    // Noted before the call, so that a refresh() it sets off finds the egg already asked for. A
    // change of state makes a different Egg and lets it be asked for again.
    opened = egg;
    DragonController::dragonHatchingFinish(egg.uuid);
  }

  void turn(int side) {
    const int count = static_cast<int>(entries.size());
    if (count == 0) return;
    int& place = LastShown::getInstance().place;
    // Adding count keeps the remainder from going negative: with 5 dragons, place 0 and side -1
    // give 4, and place 4 and side 1 give 0.
    place = (place + side + count) % count;
    showEntry();
  }

  void showEntry() {
    // Brings the chosen picture to the middle: with a pitch of 640 and place 2 the row moves to
    // 320 - 1280 = -960, and the picture at 1280 lands on 320.
    ui.img_DragonBody->setPositionX(pitch / 2 - LastShown::getInstance().place * pitch);
    const auto* entry = shown();
    const bool hasLevel = entry && entry->dragon && entry->dragon->level > 0;
    ui.m_dragonName->setString(
        !entry ? "" : dragonName(entry->baseId) + (hasLevel ? ":Lv." + std::to_string(entry->dragon->level) : ""));
    ui.m_curStateSpr->setVisible(entry && entry->dragon);
    ui.m_stateNode->setVisible(entry && !entry->dragon);
    ui.m_huoQuNode->setVisible(entry && !entry->dragon);
    if (entry && entry->dragon) CCCommonUtilsForLua::setSpriteGray(ui.m_curStateSpr, !entry->dragon->isActive);
    if (entry && !entry->dragon) showEgg(dragonEgg(entry->baseId));
    showBottom();
  }

  void showEgg(const DragonEgg& egg) {
    // Three cases: a complete set of pieces or an egg in hand counts as ready; 3 pieces of 10 are
    // shown as 3/10 and leave the button title empty; no pieces give the other title and hide the
    // counter.
    const bool isReady = egg.isComplete() || egg.eggs > 0;
    const bool isCounted = !isReady && egg.pieces > 0;
    showIcon(*ui.m_stateNode, {{isReady ? "kejiesuo.png" : "weijiesuo.png"}});
    ui.m_getDragonBtn->setEnabled(!egg.isUsed());
    ui.m_getDragonBtn->setTitle(isReady ? getLang("146314") : isCounted ? "" : getLang("164950"));
    ui.m_nowLabel->setVisible(isCounted);
    ui.m_totalLabel->setVisible(isCounted);
    ui.m_nowLabel->setColor({255, 0, 0});
    ui.m_nowLabel->setString(std::to_string(egg.pieces));
    ui.m_totalLabel->setString("/" + std::to_string(egg.needed));
  }

  void showBottom() {
    const auto* entry = shown();
    const bool isOwned = entry && entry->dragon;
    const bool isLoyalty = tabs.getChosen() == Loyalty;
    ui.m_shuXingButton->setVisible(isOwned);
    ui.m_zhongChengButton->setVisible(isOwned);
    ui.m_shuXingNode->setVisible(isOwned && !isLoyalty);
    ui.m_zhongChengNode->setVisible(isLoyalty && entry && entry->isGrown());
    // Emptied before showAttributes(), which writes here at the top level and hides the attribute
    // node again.
    ui.m_labelDes->setString("");
    if (isOwned && !isLoyalty) showAttributes(entry->dragon->itemId);
    if (ui.m_zhongChengNode->isVisible()) page.show(*entry->dragon);
  }

  void showAttributes(const std::string& level) {
    const std::string next = getPropById(level, "nextLevelItemId");
    if (isTopDragonLevel(level)) {
      ui.m_shuXingNode->setVisible(false);
      ui.m_labelDes->setString(getLang("10010722"));
      return;
    }
    const auto number = [&](const char* field) { return toNumber(getPropById(next, field)); };
    const auto write = [](Label& label, const char* text, const std::string& value) {
      label.setString(getLang(text, value));
    };
    const DragonAttributes now = attributesAt(level);
    write(*ui.m_gongJiLabel, "164433", numberText(now.attack));
    write(*ui.m_juLiLabel, "164434", numberText(now.range));
    write(*ui.m_baoJiLabel, "164437", numberText(now.critRate) + "%");
    write(*ui.m_shangHaiLabel, "164436", numberText(now.critDamage) + "%");
    write(*ui.m_muBiaoLabel, "164438", DragonController::getFristTargetName(toInteger(number("first_target"))));
    write(*ui.m_jianGeLabel, "164435", numberText(number("att_interval")));
    write(*ui.m_zhongChengLabel, "164448", numberText(now.intimacy));
  }

  void activate() {
    const auto* entry = shown();
    if (!entry || !entry->isGrown()) return;
    if (entry->dragon->isActive) return hint(getLang("164563"));
    if (entry->dragon->inMarch) return hint(getLang("164580"));
    if (!DragonController::getActiveDragonInfo()) return;
    // The dialog gets a copy of the uuid, since entries may be rebuilt while it is open and a
    // pointer into it would dangle.
    YesNoDialog::show(getLang("164564", dragonName(entry->baseId)),
                      [uuid = entry->dragon->uuid] { DragonController::changeActiveDragon(uuid); });
  }

  void openInformation() {
    const auto* entry = shown();
    if (!entry || !entry->isGrown()) return;
    if (isTopDragonLevel(entry->dragon->itemId)) return hint(getLang("164504"));
    openPanel("game.NewDragon.DragonInfo_New", {{"uuid", entry->dragon->uuid}});
  }

  struct Ui : LoyaltyLayout {
    Ui() : LoyaltyLayout("DragonMainView.ccbi", {.viewType = 1, .groups = {100, 305}}) {}
    OUTLET(Label, m_labelTitle);
    OUTLET(Node, img_DragonBody);
    OUTLET(Node, m_arrowNode);
    OUTLET(Label, m_dragonName);
    OUTLET(Sprite, m_curStateSpr);
    OUTLET(Node, m_stateNode);
    OUTLET(Node, m_huoQuNode);
    OUTLET(ControlButton, m_getDragonBtn, m_huoQuNode, "onClickGet");
    OUTLET(Label, m_nowLabel, m_huoQuNode);
    OUTLET(Label, m_totalLabel, m_huoQuNode);
    OUTLET(ControlButton, m_shuXingButton, "onShuXingButtonClick");
    OUTLET(ControlButton, m_zhongChengButton, "onZhongChengButtonClick");
    OUTLET(Node, m_shuXingNode);
    OUTLET(Label, m_shuXingTitle, m_shuXingNode);
    OUTLET(Label, m_gongJiLabel, m_shuXingNode);
    OUTLET(Label, m_juLiLabel, m_shuXingNode);
    OUTLET(Label, m_baoJiLabel, m_shuXingNode);
    OUTLET(Label, m_shangHaiLabel, m_shuXingNode);
    OUTLET(Label, m_muBiaoLabel, m_shuXingNode);
    OUTLET(Label, m_jianGeLabel, m_shuXingNode);
    OUTLET(Label, m_zhongChengLabel, m_shuXingNode);
    OUTLET(Label, m_labelDes);
    OUTLET(Node, m_zhongChengNode);
    OUTLET(Node, m_bottomBtnNode);
    OUTLET(Label, m_btnLabel1);
    OUTLET(Label, m_btnLabel2);
    OUTLET(Label, m_btnLabel3);
    OUTLET(ControlButton, m_pControlButton1, "onClickInformation");
    OUTLET(ControlButton, m_pControlButton2, "OnClickSkill");
    OUTLET(ControlButton, m_pControlButton3);
    OUTLET(ControlButton, btn_dragonBag, "onClickBag");
    OUTLET(ControlButton, btn_dragonShop, "onClickDragonShop");
    OUTLET(Label, m_shopName);
  } ui;
  // Must stay below ui, because members are built in the order of declaration and the page takes
  // ui.
  LoyaltyPage page{ui};
  TabBar tabs;
  std::vector<DragonEntry> entries;
  std::set<std::string> watched;  ///< uuids
  struct Egg {
    std::string uuid;
    DragonState state = DragonState::UnActive;
    bool operator==(const Egg&) const = default;
  };
  Egg opened;        ///< whose opening was asked for last
  double pitch = 0;  ///< from one picture to the next
};
const RegisterScreen<DragonMainView> screen{"game.NewDragon.DragonMainView"};
// Lets the event open this view as a panel. It reads screen.path, so it has to be defined after
// screen.
const OpenEvent opener{"onOpen_DragonList_New", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
