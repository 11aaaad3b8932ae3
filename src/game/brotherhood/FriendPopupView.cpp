/*
 * Offers five actions for one friend: star, remark, look, gift and end. build checks that the
 * person is a friend, fills the texts and icons, and ties each area to a method. The popup keeps
 * just the uid and looks the friend up again at each tap, so the methods work with the present
 * record. Actions that lead to another screen close this one first; the others call the friends
 * service.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/brotherhood/friends.h"
#include "screen/AnimatedLayout.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/names.h"
#include "screen/portrait.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Whether the player may send presents to somebody, who may live in another kingdom.
bool canSendGifts(const Friend& person) {
  // The kingdoms are compared as text. Somebody from the same one can be sent presents regardless
  // of the setting; the setting matters only for other kingdoms.
  return person.serverId == playerRecord().getProperty("selfServerId").text() ||
         sharedData().getProperty("isCrossServerSendGiftValid").flag();
}

/// What the player can do with a friend.
class FriendPopupView : public PopupView {
 public:
  explicit FriendPopupView(const Value& arguments) : uid(arguments["uid"].text()) {}

  void build() override {
    const auto person = findFriend(uid);
    // People in other relations, such as those who have merely applied, get no popup.
    if (!person || !isFriend(person->relation)) return giveUp();
    load(ui);
    setHDPanelFlag(true);
    setContentSize(engine().getScreenSize());
    ui.nodeccb->setPositionY(getExtendHeight() / 2);
    show(*person);
    const auto taps = add(make<TapTracker>(TapLimit{.distance = 10, .below = true}));
    const auto on = [&](const Choice& choice, void (FriendPopupView::*chosen)(const Friend& person)) {
      taps->addArea(choice.area, [this, chosen] {
        // The friendship may have ended while the popup was open; then the tap does nothing.
        if (const auto known = findFriend(uid)) (this->*chosen)(*known);
      });
    };
    on(ui.star, &FriendPopupView::changeStar);
    on(ui.remark, &FriendPopupView::writeRemark);
    on(ui.look, &FriendPopupView::openPlayer);
    on(ui.gift, &FriendPopupView::sendGift);
    on(ui.end, &FriendPopupView::endFriendship);
    constexpr OutsideTouch::Rule rule{OutsideTouch::When::Release, 10};
    // Only a touch outside fades the popup out before closing. Order -1 puts this node behind
    // children of order 0.
    addChild(make<OutsideTouch>(ui.m_touchNode, rule, [this] { ui.playThen("FadeOut", [this] { closeSelf(); }); }), -1);
  }

 protected:
  void onEnter() override { ui.play("FadeIn"); }
  void onCleanup() override {
    // These are the groups that Ui names for loading; the two lists must be changed together.
    for (const int group : {307, 6}) CCLoadSprite::doResourceByCommonIndex(group, false);
  }

 private:
  struct Choice {
    // The number completes the names in the layout: "3" finds m_iconNode3, m_label3 and
    // m_nodeClick3.
    Choice(Layout& ui, const std::string& number)
        : icon(ui, "m_iconNode" + number), label(ui, "m_label" + number), area(ui, "m_nodeClick" + number) {}
    void show(const char* picture, const char* text) const {
      showIcon(*icon, {{picture}});
      label->setString(getLang(text));
    }

    Outlet<Node> icon;
    Outlet<Label> label;
    Outlet<Node> area;
  };

  static bool isFriend(FriendRelation relation) {
    return relation == FRIEND_FRIEND || relation == FRIEND_FAVO || relation == FRIEND_FACEBOOK;
  }
  bool is(const char* question) const { return friendsService().call(question, uid).flag(); }

  // Takes a copy, because abbr is emptied below for somebody without an alliance, before gameName
  // is asked.
  void show(Friend person) {
    const bool isSpecial = host("GeneralManager").call("isSpeIcon", person.pic).flag();
    showPortrait(*ui.m_picNode, {.pic = isSpecial ? "" : person.pic, .uid = uid, .size = "_middle"}, 0);
    if (person.allianceId.empty()) person.abbr.clear();
    ui.m_nameLabel1->setString(person.description);
    ui.m_nameLabel2->setString(person.gameName());
    // changeStar asks the same questions, so the label and what a tap does must be changed
    // together.
    if (is("isMyPutongFriend") || is("isMyPutongFBFriend")) {
      ui.star.show("FriendsList-bt-xingbiao.png", "132107");
    } else {
      ui.star.show("FriendsList-bt-xingbiao1.png", "132108");
    }
    ui.remark.show("FriendsList-bt-xiugaibizhu.png", "132109");
    ui.look.show("tile_pop_icon2.png", "108721");
    ui.gift.show("FriendsList-bt-zengsongliwu.png", "101380");
    ui.end.show("FriendsList-bt-sanchuhaoyou.png", "132110");
    if (canSendGifts(person)) return;
    // Grey is only a look: the area still takes taps, and sendGift then tells why it can't be
    // done.
    for (const auto& icon : ui.gift.icon->getChildren()) CCCommonUtilsForLua::setSpriteGray(icon, true);
  }

  void changeStar(const Friend& person) {
    const Value service = friendsService();
    // The first question that holds decides. An ordinary friend goes up, a star friend goes down,
    // and a Facebook friend goes up by a call of its own that also needs the Facebook id and name.
    // If none holds, the popup just closes.
    if (is("isMyPutongFriend")) {
      service.call("startUpToStarFriend", uid);
    } else if (is("isMyStarFriend")) {
      service.call("startDownToNormalFriend", uid);
    } else if (is("isMyPutongFBFriend")) {
      service.call("startFBUpToStarFriend", uid, person.fbUid, facebookName(person.fbUid));
    }
    closeSelf();
  }

  void writeRemark(const Friend&) {
    // The uid is copied into the function, which runs when this popup is closing and may no longer
    // be there.
    closeThen([uid = uid] { openWindow("game.brotherhood.FriendChangeDesView", {{"uid", uid}}); });
  }

  void openPlayer(const Friend&) {
    closeThen([uid = uid] { openHostScreen("RoleInfoView", {{"uid", uid}}); });
  }

  void sendGift(const Friend& person) {
    if (!canSendGifts(person)) return hint(getLang("101102"));
    closeThen([name = person.name] { openHostScreen("MailWritePopUpView", {{"param", name}}); });
  }

  void endFriendship(const Friend& person) {
    closeSelf();
    // Somebody with a Facebook id is not deleted here; the player gets a hint instead.
    if (!person.fbUid.empty()) return hint(getLang("105791"));
    friendsService().call("startDeleteFriend", uid);
  }

  struct Ui : AnimatedLayout {
    Ui() : AnimatedLayout("FriendPopUpView2_v2.ccbi", {.groups = {6, 307}, .controller = "FriendPopupViewOwner"}) {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel1);
    OUTLET(Label, m_nameLabel2);
    OUTLET(Node, m_touchNode);
    Choice star{*this, "1"};
    Choice remark{*this, "2"};
    Choice look{*this, "3"};
    Choice gift{*this, "4"};
    Choice end{*this, "5"};
  } ui;
  const std::string uid;
};

// FriendsCell opens the popup by this path.
const RegisterScreen<FriendPopupView> screen{"game.brotherhood.FriendPopupView"};

}  // namespace

}  // namespace kingdom
