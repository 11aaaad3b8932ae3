/*
 * Shows the seven chests of the sign-in, the rewards of the selected day as a list, and a button
 * that claims today's. All progress comes from newPlayerSignin::state(), which show and showDay
 * read afresh; the window keeps no copy of it. News of a change leads to show, which redraws every
 * chest and then selects today through showDay, while a tap on a chest calls showDay alone. The
 * guide gets at the claim button and the second chest through getGuideNode.
 */
#include <algorithm>
#include <cmath>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/Merchant/MerchantShining.h"
#include "game/WelfareIntegrate/newPlayerSignin/newPlayerSignin.h"
#include "game/utility/gameConst.h"
#include "game/utility/guide.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using newPlayerSignin::days;

constexpr const char* claimStep = "LUA_NEWRD_get";
constexpr const char* nextDayStep = "LUA_NEWRD_next";

/// Days whose rewards are finer than those of others.
bool isSpecial(std::int64_t day) { return day == 2 || day == 4 || day == 7; }

class NewPlayerSignInRewardCell : public TableViewCell {
 public:
  static constexpr Size size{600, 90};

  NewPlayerSignInRewardCell() {
    CustomUtility::LoadUi(ui, *this);
    // Taken before the first refresh, since an item's frame replaces it and a later reward in the
    // same cell may be a resource.
    usualFrame = ui.m_bg->getFrame();
  }

  void refresh(const Reward& reward) {
    const RewardFace face = faceOf(reward);
    ui.m_nameLabel->setString(
        host("RewardController").call("getNameByType", reward.type, wholeNumber(reward.id), true).text());
    ui.m_numLabel->setString(" +" + std::to_string(reward.amount.value_or(0)));
    showIcon(*ui.m_picNode, {{face.picture, 70}});
    // A resource counts as 0, so a shine appears only on items of color 4 or 5.
    const std::int64_t color = reward.isItem() ? itemColor(reward.id) : 0;
    ui.m_bg->setFrame(usualFrame);
    if (reward.isItem()) changePicture(*ui.m_bg, host("CCCommonUtilsForLua").call("getToolKuangByColor", color).text());
    // The field is emptied as the old shine goes, so a cell refreshed for a plainer reward neither
    // keeps it nor removes it twice.
    if (shine) std::exchange(shine, nullptr)->removeFromParent();
    if (color == 4 || color == 5) addShine();
  }

 private:
  static std::int64_t itemColor(const std::string& id) {
    return wholeNumber(CCCommonUtilsForLua::getPropById(id, "color"));
  }

  void addShine() {
    shine = add(make<MerchantShining>(Color{251, 183, 40}, Size{610, 118}));
    shine->setShineAlpha(255);
    shine->showEff2(true, -1);
    shine->setScale(phoneLayoutScale());
    shine->setPosition(size.width * phoneLayoutScale() / 2, size.height * phoneLayoutScale() / 2);
  }

  struct Ui : Layout {
    Ui() : Layout("NewPlayerSignInRewardCell.ccbi") {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(Node, m_picNode);
    OUTLET(Sprite, m_bg);
  } ui;
  Ref<SpriteFrame> usualFrame;  ///< of resources
  Ref<MerchantShining> shine;
};

/// Seven chests for a new player's first seven days, and what is in one of them.
class NewPlayerSignInRewardView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("106035"));
    fitScreen();
    fillGround();
    ui.m_tipBtn.on(newPlayerSignin::showRules);
    ui.m_rwdBtn.on(newPlayerSignin::claim);
    list = ui.m_infoList->add(
        make<ListView<NewPlayerSignInRewardCell, Reward>>(ui.m_infoList->getContentSize(), rowSize()));
    const auto taps = add(make<TapTracker>(liftInside()));
    for (std::int64_t day = 1; day <= days; ++day) {
      auto& chest = chestOf(day);
      chest.name->setString(getLang("106036", day));
      taps->addArea(chest.place, [this, day] { showDay(day); });
      if (isSpecial(day)) addSparks(chest);
    }
    refreshOn({newPlayerSignin::news}, [this] { show(); });
  }

  // Hands out the node for one of two guide steps, after telling the guide what a tap on it does;
  // for another key it returns null and leaves the callback alone.
  Ref<Node> getGuideNode(const std::string& key) override {
    if (key == claimStep) {
      awaitGuide([] {
        newPlayerSignin::claim();
        finishGuideStep(claimStep);
      });
      return ui.m_rwdBtn.get();
    }
    if (key != nextDayStep) return nullptr;
    // This callback uses the window, which may be gone when the guide calls it; the one for
    // claiming captures nothing and needs no such guard.
    awaitGuide(whileAlive([this] {
      showDay(2);
      finishGuideStep(nextDayStep);
    }));
    return chestOf(2).place.get();
  }

 protected:
  void onExit() override {
    if (const Value city = host("ImperialScene").call("getInstance"))
      city.call("onMoveToSpeBuildAndPlay", SPE_BUILD_NEWBEE_SIGNIN, 1.5);
  }

 private:
  struct Chest {
    Chest(Layout& ui, const std::string& number)
        : place(ui, "m_rd" + number + "Node"),
          opened(ui, "m_rd" + number + "Open", place),
          closed(ui, "m_rd" + number + "Close", place),
          name(ui, "m_rd" + number + "Label", place) {}

    // Must stay the first member: the others are looked up with it, and members are initialised in
    // the order of their declaration.
    Outlet<Node> place;
    Outlet<Sprite> opened;
    Outlet<Sprite> closed;
    Outlet<Label> name;
    Ref<Node> sparks = nullptr;  ///< until its reward has been claimed
  };

  static Size rowSize() {
    return {NewPlayerSignInRewardCell::size.width * phoneLayoutScale(),
            NewPlayerSignInRewardCell::size.height * phoneLayoutScale()};
  }

  static void awaitGuide(std::function<void()> tapped) {
    host("GuideController").call("setCallback", Value([tapped = std::move(tapped)] { tapped(); }));
  }

  // Day 1 is chests[0]. The range is not checked here, so showDay tests a day that may lie past
  // the seventh before it asks.
  Chest& chestOf(std::int64_t day) { return ui.chests[static_cast<std::size_t>(day - 1)]; }

  void fitScreen() {
    constexpr double usualHeight = 1000;
    constexpr double chestsHeight = 136;
    const double extra = getExtendHeight();
    ui.m_bgSprite->setPositionY(ui.m_bgSprite->getPositionY() - extra);
    const bool isTall = engine().getScreenSize().height > usualHeight * phoneLayoutScale();
    // With a scale of 1 and 200 extra, a tall screen moves the lower part by 200 - 136 = 64 and
    // lengthens the list by as much; a lower screen does both by the full 200.
    const double more = isTall ? extra - chestsHeight * phoneLayoutScale() : extra;
    ui.m_downNode->setPositionY(ui.m_downNode->getPositionY() - more);
    growDown(*ui.m_infoList, more);
    growDown(*ui.m_listBg, more);
  }

  void fillGround() {
    constexpr double step = 120;
    // One tile more than covers the height: 1000 / 120 is rounded up to 9, which makes 10 tiles,
    // the last at 1080.
    const int tiles = static_cast<int>(std::ceil(engine().getScreenSize().height / step)) + 1;
    for (int tile = 0; tile < tiles; ++tile) {
      const auto picture = CCLoadSprite::createSprite("bg0.png");
      if (!picture) return;
      picture->setAnchorPoint({0, 0});
      picture->setScale(2 * phoneLayoutScale());
      picture->setPositionY(step * tile);
      ui.m_bgNode->addChild(picture);
    }
  }

  static void addSparks(Chest& chest) {
    chest.sparks = addParticles(*chest.place, "5DayPackage_", 0, 2);
    chest.sparks->setScale(0.6);
    const Size size = chest.place->getContentSize();
    chest.sparks->setPosition(size.width / 2, size.height / 2);
  }

  // With 3 claimed and today the 4th, chests 1 to 4 are open, 1 to 3 of them grey and without
  // sparks, 4 larger at 0.75, and 5 to 7 stay closed.
  void show() {
    const auto now = newPlayerSignin::state();
    showHint(now.today());
    for (std::int64_t day = 1; day <= days; ++day) {
      auto& chest = chestOf(day);
      const bool isOpen = day <= now.today();
      const bool isClaimed = day <= now.claimed;
      chest.opened->setVisible(isOpen);
      chest.opened->setScale(day == now.today() ? 0.75 : 0.6);
      CCCommonUtilsForLua::setSpriteGray(chest.opened, isClaimed);
      chest.closed->setVisible(!isOpen);
      if (isClaimed && chest.sparks) std::exchange(chest.sparks, nullptr)->removeFromParent();
    }
    showDay(now.today());
  }

  void showHint(std::int64_t day) {
    if (day > days) return;
    const bool isEquipment = day == 5;
    ui.m_tipTxt2->setString(getLang(isEquipment ? "151657" : isSpecial(day) ? "151656" : "151655"));
    changePicture(*ui.m_bgPic, isEquipment      ? "newplayer_equipBg.png"
                               : isSpecial(day) ? "newplayer_goodsBg.png"
                                                : "newplayer_resourceBg.png");
  }

  // Only today's chest can enable the button: another day, a claim already made today or a day
  // past the seventh disables it. The title tells claimed days from the others.
  void showDay(std::int64_t shown) {
    const auto now = newPlayerSignin::state();
    list->show(newPlayerSignin::rewardsOf(shown));
    ui.m_rwdBtn->setTitle(getLang(shown <= now.claimed ? "180015" : "111052"));
    ui.m_rwdBtn->setEnabled(!now.isClaimedToday && shown == now.today() && shown <= days);
    if (shown <= days) ui.m_select->setPosition(chestOf(shown).place->getPosition());
    for (std::int64_t day = 1; day <= days; ++day) {
      const bool isLast = day == days;
      // The seventh chest has scales of its own, 0.74 when shown and 0.66 otherwise, against 1 and
      // 0.84 for the rest.
      chestOf(day).closed->setScale(day == shown ? (isLast ? 0.74 : 1) : isLast ? 0.66 : 0.84);
    }
  }

  struct Ui : Layout {
    Ui() : Layout("NewPlayerSignInRewardView.ccbi", {.groups = {11, 7}}) {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_bgSprite);
    OUTLET(Sprite, m_bgPic);
    OUTLET(Label, m_tipTxt2);
    OUTLET(Node, m_downNode);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_listBg);
    OUTLET(Node, m_select);
    OUTLET(ControlButton, m_rwdBtn, "onClickRwdBtn");
    OUTLET(ControlButton, m_tipBtn, "onClickTipBtn");
    // The order matters: chestOf finds a day by its place, so the number has to be the index plus
    // 1.
    Chest chests[days] = {{*this, "1"}, {*this, "2"}, {*this, "3"}, {*this, "4"},
                          {*this, "5"}, {*this, "6"}, {*this, "7"}};
  } ui;
  Ref<ListView<NewPlayerSignInRewardCell, Reward>> list;
};

const RegisterScreen<NewPlayerSignInRewardView> screen{"game.CommonPopup.NewPlayerSignInRewardView"};
// Reads screen.path, so it has to be defined after screen: within a file, such objects are
// initialised from top to bottom.
const OpenEvent opener{"onOpen_NewPlayerSignInRewardView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
