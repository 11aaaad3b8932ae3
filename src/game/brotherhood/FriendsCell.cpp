/*
 * Shows either the title of a group or one person, chosen by the row that refresh receives. Touch
 * handlers are attached once in the constructor and read the stored row when they run, so a reused
 * cell acts for whomever it shows now. Titles only post a notification; people can be looked at,
 * written to, accepted, rejected or asked to be friends through the friends service. Answers to an
 * application come back as a notification to every cell, and each checks whether it is meant.
 */
#include "game/brotherhood/FriendsCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/Mail/writeMail.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "screen/Observer.h"
#include "screen/game.h"
#include "screen/portrait.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr TapLimit limit{.distance = 10, .below = true};

/// Shows a text in so much room, and answers whether it needs more.
bool fitText(Label& label, const std::string& text, double width) {
  // A reused label may still have a fixed box, which would falsify the natural width measured
  // below.
  label.setDimensions({});
  label.setString(text);
  const Size natural = label.getContentSize();
  const bool isLonger = natural.width > width;
  // The box keeps the height of the unbounded text, so what doesn't fit is cut off. With a width
  // of 400, a text of 520 gets a box of 400 and the answer true. At least 1 is kept because a
  // width of 0 means no limit to the label.
  if (isLonger) label.setDimensions({std::max(width, 1.0), natural.height});
  return isLonger;
}

bool isMyFriend(const std::string& uid) { return friendsService().call("isMyFriend", uid).flag(); }

}  // namespace

void FriendsCell::Ui::loaded() {
  m_acceptBtn->setTitle(getLang("132112"));
  m_cancelBtn->setTitle(getLang("132113"));
  // They stand outside the part that is shown with a title.
  for (const auto& [part, order] : {std::pair(m_dise.get(), -1), std::pair(m_arrowSpr.get(), 0)}) {
    // Moved without cleanup, so they survive the change of parent; from then on they are hidden
    // and shown with the title.
    part->removeFromParent(false);
    m_titleNode->addChild(part, order);
  }
}

FriendsCell::FriendsCell() {
  CustomUtility::LoadUi(ui, *this);
  const auto rowTaps = add(make<TapTracker>(limit));
  rowTaps->addArea(ui.m_touchNode2,
                   [this] { CCSafeNotificationCenter::postNotification(titleTouched, std::to_string(row.group)); });
  rowTaps->addArea(ui.m_touchNode1, [this] { writeMail(); });
  // The head is an area here too, but without an action: its tap belongs to headTaps, which opens
  // the player.
  rowTaps->addArea(ui.m_iconTouchNode, nullptr);
  const auto headTaps = add(make<TapTracker>(limit));
  headTaps->addArea(ui.m_iconTouchNode, [this] { openPlayer(); });
  // Pressing the head already asks for the preview, before it is known whether a tap follows.
  // Letting go takes away the mark for new mail.
  headTaps->held = [this](bool isDown) { isDown ? preparePreview() : ui.m_newIcon->setVisible(false); };
  rowTaps->held = [this](bool isDown) {
    if (!isDown) ui.m_newIcon->setVisible(false);
  };
  ui.m_acceptBtn.on([this] {
    // Prevents a second request while the first is under way; showAnswers enables the button again
    // when the row is refreshed.
    ui.m_acceptBtn->setEnabled(false);
    friendsService().call("startAcceptApply", row.uid);
  });
  ui.m_cancelBtn.on([this] {
    ui.m_cancelBtn->setEnabled(false);
    friendsService().call("startRejectApply", row.uid);
  });
  ui.m_applyBtn.on([this] { apply(); });
  add(make<Observer>("APPLY_FRIEND_SEND_SUC", [this](const Value& uid) {
    if (!row.isTitle() && uid.text() == row.uid) hearOfApplication();
  }));
}

void FriendsCell::refresh(const FriendRow& shown) {
  // Must be worked out before row is overwritten in the next line.
  const bool isSameFriend = !shown.isTitle() && shown.uid == row.uid;
  row = shown;
  setContentSize(sizeOf(row));
  ui.m_titleNode->setVisible(row.isTitle());
  ui.m_infoNode->setVisible(!row.isTitle());
  if (row.isTitle()) return showTitle();
  const auto member = findFriend(row.uid);
  const bool isNew = member && member->record.getProperty("isNew").flag();
  // The list is shown anew as soon as the last mails have come.
  ui.m_newIcon->setVisible(isNew || (isSameFriend && ui.m_newIcon->isVisible()));
  // The flag is used up by the first showing. On the next refresh isNew is false, but the icon
  // stays because the cell still shows the same friend; once the cell has shown somebody else, the
  // mark is gone.
  if (isNew) member->record.setProperty("isNew", false);
  // Somebody no longer known is shown as an empty Friend, without a portrait.
  showMember(member.value_or(Friend()));
}

void FriendsCell::showTitle() {
  ui.m_arrowSpr->setRotation(row.isOpen ? 0 : -90);
  ui.m_numLabel->setString(CC_CMDITOA(row.total));
  const double room = std::abs(ui.m_numLabel->getPositionX() - ui.m_groupLabel->getPositionX());
  // The number is set first because its width limits the name. With the labels 240 apart and a
  // number 40 wide, 200 is left.
  fitText(*ui.m_groupLabel, getLang(friendGroupName(row.group)), room - ui.m_numLabel->getContentSize().width);
}

void FriendsCell::showMember(const Friend& member) {
  showNames(member);
  // Levels outside 1 to 100 are left blank: 0 and 101 show nothing.
  const bool hasLevel = member.mainBuildingLevel >= 1 && member.mainBuildingLevel <= 100;
  ui.m_levelTxt->setString(hasLevel ? getLang("115515", member.mainBuildingLevel) : "");
  showLastMail();
  if (member.uid.empty()) {
    ui.m_iconNode->removeAllChildren();
  } else {
    showPortrait(*ui.m_iconNode, {.pic = member.pic, .uid = member.uid, .picVer = member.picVer}, 104);
  }
  showAnswers(member);
}

/// Who is known from Facebook has the name from there first, others the remark that the player made.
void FriendsCell::showNames(const Friend& member) {
  const std::string social = facebookName(member.fbUid);
  ui.m_facebook_icon->setVisible(!social.empty());
  // Reckoned from the icon, not from the label's own place, so repeated refreshes don't shift it.
  // Without the icon the name moves left into the gap.
  ui.m_nameLabel->setPositionX(ui.m_facebook_icon->getPositionX() + (social.empty() ? -30 : 5));
  // The vertical scale is never squeezed, so it serves to undo the squeeze of an earlier name.
  ui.m_fbNameLabel->setScaleX(ui.m_fbNameLabel->getScaleY());
  if (!social.empty()) {
    ui.m_nameLabel->setString(social);
    ui.m_fbNameLabel->setString(member.gameName());
    setMaxScaleXByWidth(ui.m_fbNameLabel, 500);
  } else {
    ui.m_nameLabel->setString(member.description.empty() ? member.gameName() : member.description);
    ui.m_fbNameLabel->setString("");
  }
}

void FriendsCell::showLastMail() {
  const Value mails = friendsService().call("toTable", "lastMailMap")["lastMailMap"];
  // The label for more appears just when the mail is cut off at 400.
  ui.m_moreLabel->setVisible(fitText(*ui.m_onlineLabel, mails[row.uid].text(), 400));
}

void FriendsCell::showAnswers(const Friend& member) {
  const bool isAsking = member.relation != FRIEND_FACEBOOK && friendsService().call("isApplyingMe", row.uid).flag();
  for (const auto& button : {ui.m_acceptBtn.get(), ui.m_cancelBtn.get()}) {
    button->setVisible(isAsking);
    button->setEnabled(isAsking);
  }
  // Asking needs the Facebook relation and answering excludes it, so the apply button never stands
  // beside the other two.
  const bool canAsk = member.relation == FRIEND_FACEBOOK && !isMyFriend(row.uid);
  ui.m_applyBtn->setVisible(canAsk);
  if (canAsk) showApplication();
}

void FriendsCell::showApplication() {
  const bool isAsked = friendsService().call("isBeingAppliedByMe", row.uid).flag();
  ui.m_applyBtn->setEnabled(!isAsked);
  ui.m_applyBtn->setTitle(getLang(isAsked ? "132101" : "132100"));
}

void FriendsCell::preparePreview() {
  // The preview belongs to 3D Touch, which exists only on iOS.
  if (!isIOS() || !findFriend(row.uid)) return;
  sharedData().setProperty("peekPageType", "player_info");
  host("ThreeDTouchController").call("getInstance").call("sendGetUserInfoCommand", row.uid);
}

void FriendsCell::openPlayer() {
  if (!findFriend(row.uid)) return;
  if (isMyFriend(row.uid)) {
    openWindow("game.brotherhood.FriendPopupView", {{"uid", row.uid}});
  } else {
    openHostScreen("RoleInfoView", {{"uid", row.uid}});
  }
}

void FriendsCell::writeMail() {
  const auto member = findFriend(row.uid);
  // The qualifier is needed: inside the class the plain name finds this method, which takes no
  // arguments.
  if (member && isMyFriend(row.uid)) kingdom::writeMail(member->name, row.uid);
}

void FriendsCell::apply() {
  // Shown as asked at once, without waiting for the service to confirm.
  ui.m_applyBtn->setEnabled(false);
  ui.m_applyBtn->setTitle(getLang("132101"));
  friendsService().call("startApplyFriend", row.uid);
}

void FriendsCell::hearOfApplication() {
  // They may be friends already when the news comes, and that goes before a pending application.
  // If neither holds, the button stays as it is.
  if (isMyFriend(row.uid)) {
    ui.m_applyBtn->setEnabled(false);
    ui.m_applyBtn->setTitle(getLang("132102"));
  } else if (friendsService().call("isBeingAppliedByMe", row.uid).flag()) {
    showApplication();
    hint(getLang("132101"));
  }
}

}  // namespace kingdom
