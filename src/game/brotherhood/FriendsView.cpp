/*
 * Lists friends, applicants and Facebook acquaintances in groups that fold. Rows are built anew
 * from the friends service whenever one of the observed notifications comes, and the list keeps
 * its place. Last mails are asked for separately, for the rows listed at that moment, and their
 * arrival is one more reason to show the list again. Friends on Facebook are fetched only if the
 * service has none yet; their ids are then looked up among the players.
 */
#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/brotherhood/FriendsCell.h"
#include "game/utility/nodeDecoration.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/screens.h"
#include "value/Json.h"

namespace kingdom {

namespace {

// The same group is loaded by Ui and released in onCleanup.
constexpr int pictures = 6;

/// The people whom the player knows, in groups that fold.
class FriendsView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("132103"), MainBar::Plain);
    friendsService().setProperty("m_isHasFriendsViewPop", true);
    fitScreen();
    list = ui.m_listNode->add(make<Friends>(ui.m_listNode->getContentSize()));
    list->setScrollHandler([this] { holdTop(); });
    ui.m_addFriendBtn.on([] { openHostScreen("FriendSearchView"); });
    // These only show the list again. Asking for mails here as well would go round in circles,
    // since the news of their arrival is among them.
    refreshOn({"DELETE_FRIEND_SUC", "REJECT_APPLY_SUC", "ACCEPT_FRIEND_APPLY_SUC", "UP_FRIEND_STAR_SUC",
               "DOWN_FRIEND_NORMAL_SUC", "FRIEND_DESC_CHANGE_SUC", "RECEIVE_MY_APPLY_ACCEPTED_PUSH",
               "RECEIVE_APPLY_PUSH", "RECEIVE_ME_DELETED_PUSH", "FriendsLastMailInfoUpdeta"},
              [this] { show(); });
    refreshOn({"FriendsViewBackFromMail"}, [this] { askForLastMails(); });
    observe(FriendsCell::titleTouched, [this](const Value& group) {
      toggleFriendGroup(static_cast<FriendRelation>(group.integer()));
      show();
      // Comes after show, because it reads the rows of the list, and an opened group has just
      // added some.
      askForLastMails();
    });
    observe("MFBFriendsList", [](const Value& friends) {
      // Elsewhere lookForFriends finds the friends in the setting, so this news is ignored there.
      if (!isIOS() || !friends.isList()) return;
      for (Value known : friends.items()) known.set("flag", "1");
      findPlayersOnFacebook(friends);
    });
    askFacebook();
  }

 protected:
  void onEnter() override {
    const Value service = friendsService();
    service.call("resetLocalSeenApply");
    // Data that is already there needs only a check for new applications; otherwise everything is
    // fetched.
    if (service.getProperty("m_bOpen").flag())
      service.call(service.getProperty("m_isDataInit").flag() ? "checkHasNewApplyForMe" : "startGetFriendsData");
  }
  void onCleanup() override { CCLoadSprite::doResourceByCommonIndex(pictures, false); }

 private:
  using Friends = ListView<FriendsCell, FriendRow>;

  void fitScreen() {
    const double scale = phoneLayoutScale();
    const double height = engine().getScreenSize().height;
    // The height that the screen has beyond the layout, in the layout's own units. A screen of
    // 1200 and a content of 900 at scale 1.5 give 200, by which the list grows and the ground
    // moves down.
    const double extra = (height - getContentSize().height) / scale;
    growDown(*ui.m_listNode, extra);
    ui.m_bgNode->setPositionY(ui.m_bgNode->getPositionY() - extra);
    const auto wall = ui.m_bgNode->add(make<BatchNode>());
    wall->setPositionY(height / scale);
    addWrapSprite(wall, "technology_09.png", height / scale, 0);
  }

  void show() {
    auto rows = friendRows(readFriends("m_data"), readFriends("m_fbData"), isFriendGroupOpen);
    // Judged before the rows are moved into the list. A folded group with people in it doesn't
    // count as empty, since its title still has their total.
    const bool isAlone =
        std::ranges::all_of(rows, [](const FriendRow& row) { return row.isTitle() && row.total == 0; });
    ui.m_tipLabel->setString(isAlone ? getLang("132116") : "");
    list->show(std::move(rows), Friends::Offset::Keep);
  }

  /// The list can't be pulled past its first row.
  void holdTop() {
    // The first row is at the top when the offset is at its minimum. With a view of 800 and rows
    // of 1400 that is -600; an offset of -650 would leave a gap above and is set back.
    const double top = list->minContainerOffset().y;
    if (list->getContentOffset().y < top) list->setContentOffset({0, top});
  }

  void askForLastMails() {
    Value keys = Value::list();
    for (const auto& row : list->getRows()) keys.add(row.key());
    host("MailController").call("getInstance").call("getFriendMailByUids", keys);
  }

  /// The game's Facebook layer tells the friends in a notification on iOS, elsewhere it leaves them in a setting.
  void askFacebook() {
    const Value service = friendsService();
    auto& facebook = host("FBUtiliesInLua");
    // Nothing is asked if friends from Facebook are already known, the feature is closed or nobody
    // is logged in.
    if (!service.getProperty("m_fbData").empty() || !service.call("isFaceBookOpen").flag() ||
        !facebook.call("fbIsLogin").flag())
      return;
    engine().defaults.setStringForKey("installFriendsInfo", "");  // what is left may be of another player
    facebook.call("getFBFriendList");
    if (isIOS()) return;
    poll = every(1, [this] { lookForFriends(); });
    // Looks once without waiting a second. poll must be set before this, because lookForFriends
    // stops it as soon as it finds something.
    lookForFriends();
  }

  void lookForFriends() {
    const std::string told = engine().defaults.getStringForKey("installFriendsInfo");
    // Copied even when empty, so the shared property doesn't keep an older list.
    sharedData().setProperty("installFriendsInfo", told);
    if (told.empty()) return;
    stopAction(poll);
    findPlayersOnFacebook(parseJson(told));
  }

  struct Ui : Layout {
    Ui() : Layout("FriendsListView_v2.ccbi", {.groups = {pictures}}) {}
    void loaded() override {
      m_titleTxt->setString(getLang("132103"));
      for (const auto& label : {m_label1.get(), m_label2.get(), m_label3.get()}) label->setString("");
      m_addFriendBtn->setVisible(false);
    }
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_tipLabel);
    OUTLET(Label, m_label1);
    OUTLET(Label, m_label2);
    OUTLET(Label, m_label3);
    OUTLET(ControlButton, m_addFriendBtn, "onAddFriendBtnClick");
  } ui;
  Ref<Friends> list;
  Ref<Action> poll;
};

const RegisterScreen<FriendsView> screen{"game.brotherhood.FriendsView"};
// Uses the path of screen, so it must be defined after it.
const OpenEvent opener{"open_FriendsView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
