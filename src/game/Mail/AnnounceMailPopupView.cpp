/*
 * Shows an announcement with its rewards, its text with links, and one button that either updates
 * the game or claims the rewards. The fixed parts are set when the popup is built, the rest once
 * the mail has been read. What the button does is worked out from the mail and the running
 * version, again at each tap, so it follows changes in either. A claim marks the mail and posts an
 * event, on which the reward cells turn grey.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/Mail/MailEvent.h"
#include "game/Mail/ReportPopup.h"
#include "game/Mail/SectionFrame.h"
#include "game/Mail/announcement.h"
#include "game/Mail/plainRow.h"
#include "screen/Reward.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/names.h"

namespace kingdom {

namespace {

constexpr const char* rewardsClaimed = "mail_reward_get";

class RewardCell : public Node {
 public:
  // A cell of a claimed mail starts out grey; the others wait for the event. The observer is a
  // child of the cell, which ties it to the cell that it darkens.
  RewardCell(const AnnouncedReward& reward, bool isClaimed) {
    CustomUtility::LoadUi(ui, *this);
    ui.m_nameText->setString(showIconOf(reward));
    ui.m_numText->setString(std::to_string(reward.count));
    if (isClaimed) darken();
    add(make<Observer>(rewardsClaimed, [this](const Value&) { darken(); }));
  }

 private:
  /// Gives back the name.
  std::string showIconOf(const AnnouncedReward& reward) {
    constexpr double side = 94, frameSide = 85;
    auto& game = host("CCCommonUtilsForLua");
    const std::string id = std::to_string(reward.id);
    // A function rather than a value, so that the game is asked for an icon only in the branches
    // that show one by id.
    const auto ownPicture = [&] { return knownPicture(game.call("getIcon", id).text(), "no_iconFlag.png"); };
    if (reward.type == R_GOODS) {
      showItem(*ui.m_picNode, id, side);
    } else if (reward.type == R_GENERAL) {
      showIcon(*ui.m_picNode, {{ownPicture(), side}});
    } else if (reward.type == R_EQUIP) {
      const auto equipment = getEquipInfo(id);
      // Equipment that is not found gets an empty picture for its frame, while its own icon is
      // still shown.
      const Picture frame = equipment ? qualityFrame(equipment->color) : "";
      showIcon(*ui.m_picNode, {{frame, frameSide}, {{ownPicture(), CCLoadSpriteType_EQUIP}, side}});
    } else {
      const RewardFace face = faceOf({.type = reward.type});
      showIcon(*ui.m_picNode, {{knownPicture(face.picture.name, "no_iconFlag.png"), side}});
      // For the remaining kinds the type alone gives both picture and name, so the lookup by id
      // below is left out.
      return face.name;
    }
    return nameById(id);
  }

  /// The icon lies in front of its frame.
  void darken() {
    constexpr Color grey{90, 85, 81};
    constexpr int gamesMark = 99;  // on the icons of items, which the game makes
    const auto& pictures = ui.m_picNode->getChildren();
    const auto marked = ui.m_picNode->getChildByTag(gamesMark);
    // Without a marked child the last one is taken, which is the icon in front. The check for
    // emptiness has to come first, as there is no last child in an empty list.
    if (!pictures.empty()) (marked ? marked : pictures.back())->setColor(grey);
  }

  struct Ui : Layout {
    Ui() : Layout("NEW_MailRewardInfoCell.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameText);
    OUTLET(Label, m_numText);
  } ui;
};

bool hasUnclaimedRewards(const Value& mail) {
  return mail.getProperty("rewardStatus").integer() == 0 && !mail.getProperty("rewardId").text().empty();
}

std::optional<std::int64_t> runningVersion() {
  return versionNumber(host("CCCommonUtilsForLua").call("getVersionName").text());
}

// The order decides. An unread mail or a version that cannot be read gives no action, even if
// there are rewards. A newer version goes before a claim, so rewards can be claimed only when the
// running version is at least the announced one.
AnnouncementAction actionOf(const Value& mail) {
  if (!mail.getProperty("isReadContent").flag()) return AnnouncementAction::None;
  const auto running = runningVersion();
  const auto announced = versionNumber(mail.getProperty("version").text());
  if (!running || !announced) return AnnouncementAction::None;
  if (*announced > *running) return AnnouncementAction::Update;
  return hasUnclaimedRewards(mail) ? AnnouncementAction::Claim : AnnouncementAction::None;
}

/// The city has to be above the level that the mail names.
std::string levelNotice(const Value& mail) {
  const std::int64_t level = mail.getProperty("mbLevel").integer();
  // Reaching the level is not enough: with 10 in the mail, a city at 10 gets the notice and one at
  // 11 gets an empty text. A level of 0 sets no condition.
  return level > 0 && level >= cityLevel() ? getLang("105784", level) : "";
}

bool hasUpdateAddress() {
  const std::string address = sharedData().getProperty("downloadUrl").text();
  // The address can also be the word "null", which counts as none.
  return !address.empty() && address != "null";
}

void openLink(const std::string& address) {
  if (!address.empty()) openAddress(host("LuaController").call("encodeUrl", address).text());
}

/// News from the makers of the game, perhaps with rewards or a newer version.
class AnnounceMailPopupView : public ReportPopup {
 public:
  using ReportPopup::ReportPopup;

  void build() override {
    host("CCLoadSprite").call("loadDynamicResourceByType", int{CCLoadSpriteType_GOODS});
    open(ui);
    ui.m_mailTitle->setString(getLang("102996"));
    ui.m_titleText->setString(getLang("114107", mail().getProperty("version").text()));
    ui.m_updateTitle->setString(getLang("114108"));
    ui.m_updateBtn.on([this] { act(); });
    ui.m_deleteBtn.on([this] { deleteUnlessUnclaimed(); });
    // Has to come last: if the mail has been read already, the content is stacked at once and
    // needs the open layout.
    showWhenRead();
  }

 private:
  void showContent(const Value& mail) override {
    ui.m_titleText->setString(getLang("114107", mail.getProperty("version").text()));
    // Stacked before the header, so the rewards lie above the text.
    stackRewards(mail);
    // Without two versions to compare, the button and the text stay as the layout has them, and
    // the header takes up its own height.
    if (!runningVersion() || !versionNumber(mail.getProperty("version").text())) return stackHeader(ui.m_moveNode);
    showAction(mail);
    // The text can reach below the header, so its reach, scaled like the report, is the height
    // that counts.
    stackHeader(ui.m_moveNode, showText(mail) * reportScale());
  }

  void stackRewards(const Value& mail) {
    ReportSection section{.centre = getLang("114109"), .hasBackground = true};
    // Only status 1 counts as claimed here, while a claim needs status 0.
    const bool isClaimed = mail.getProperty("rewardStatus").integer() == 1;
    const std::string rewards = mail.getProperty("rewardId").text();
    if (rewards.empty()) return;
    for (const auto& reward : readAnnouncedRewards(rewards))
      section.rows.emplace_back([=] { return make<RewardCell>(reward, isClaimed); });
    stack(section);
  }

  void showAction(const Value& mail) {
    const AnnouncementAction action = actionOf(mail);
    ui.m_updateBtn->setTitle(getLang(action == AnnouncementAction::Update ? "102999" : "105572"));
    // A claim shows the button in any case. An update needs an address to load from and is not
    // offered on iOS.
    ui.m_updateBtn->setVisible(action == AnnouncementAction::Claim ||
                               (action == AnnouncementAction::Update && hasUpdateAddress() && !isIOS()));
  }

  /// Puts the text in the place that the layout keeps for it. Gives back how far it reaches down.
  double showText(const Value& mail) {
    const std::string notice = levelNotice(mail);
    // The notice about the level stands in front of the news, with a blank line between them.
    const AnnouncementText news =
        readAnnouncement((notice.empty() ? "" : notice + "\r\n \r\n") + mail.getProperty("contents").text());
    const auto text = make<RichText>(news.markup, ui.m_updateContent->getDimensions().width);
    // A link carries its place in the list as text, so "0" opens the first address. The list is
    // copied into the handler, because the local one is gone when somebody taps. A place outside
    // the list throws.
    text->setLinkHandler([links = news.links](const std::string& link) {
      openLink(links.at(static_cast<std::size_t>(wholeNumber(link))));
    });
    text->setAnchorPoint({0, 1});
    text->setPosition(ui.m_updateContent->getPosition());
    ui.m_updateContent->getParent()->addChild(text);
    ui.m_updateContent->setVisible(false);
    // The top of the text lies at its position, so a text 300 tall at -50 reaches 350 below the
    // origin of its parent.
    return text->getContentSize().height - text->getPositionY();
  }

  static bool isScreenMoving() { return host("PopupViewController").call("getPlayingInAnim").flag(); }

  void act() {
    if (isScreenMoving()) return;
    const Value shown = mail();
    // Decided again here rather than kept from when the button was shown, since a claim or an
    // update may have changed the answer.
    const AnnouncementAction action = actionOf(shown);
    if (action == AnnouncementAction::Update) host("GameController").call("updateVersion");
    if (action == AnnouncementAction::Claim) claim(shown);
  }

  void claim(const Value& mail) {
    const std::string notice = levelNotice(mail);
    // The button stays visible for a city that is too low, so that the player can try again later.
    if (!notice.empty()) return flyText(notice);
    // Hidden before the request goes out, so that a second tap cannot send another.
    ui.m_updateBtn->setVisible(false);
    playSound("ui_reward");
    host("MailController").call("mailGetReward", mail.getProperty("uid"), mail.getProperty("type"));
    // Set without waiting for an answer. From then on the mail gives no claim, which also lets it
    // be deleted.
    mail.setProperty("rewardStatus", 1);
    CCSafeNotificationCenter::postNotification(rewardsClaimed);
  }

  void deleteUnlessUnclaimed() {
    const Value shown = mail();
    if (!shown || isScreenMoving()) return;
    if (actionOf(shown) == AnnouncementAction::Claim) return hint(getLang("105512"));
    askToDelete();
  }

  struct Ui : ReportLayout {
    Ui() : ReportLayout("NEW_MailAnnounce.ccbi", {6, 204, 502}) {}
    OUTLET(Label, m_mailTitle);
    OUTLET(Label, m_titleText);
    OUTLET(Node, m_moveNode);
    OUTLET(Label, m_updateTitle, m_moveNode);
    OUTLET(Label, m_updateContent, m_moveNode);
    OUTLET(ControlButton, m_updateBtn, "onUpdateBtnClick");
  } ui;
};

const RegisterScreen<AnnounceMailPopupView> screen{"game.Mail.AnnounceMailPopupView"};
// Takes its path from the screen above, so it has to stay below it: objects of one file are made
// in the order in which they stand.
const MailEvent opener{"onOpen_AnnounceMailPopupView", screen.path};

}  // namespace

}  // namespace kingdom
