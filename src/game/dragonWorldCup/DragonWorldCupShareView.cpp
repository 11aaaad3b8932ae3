/*
 * Offers buttons for sharing the cup on social networks and lists the reward for it. Entering the
 * view asks the server for the reward, and the list is filled when the matching news arrives.
 * Weibo and WeChat go straight to the host's share controller, whereas Facebook first needs a
 * login and then a post described by shared data. A reported success on Facebook or Weibo is
 * passed on to the server, after which the view closes itself.
 */
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/dragonWorldCup/DragonWorldCupShareRewardCell.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/Reward.h"
#include "screen/WaitGuard.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What the game is told to share (SocialShareTriggerType).
constexpr int eSocialShareTrigger_DragonBattle = 1;

/// Tells friends on social networks about the cup, for a reward.
class DragonWorldCupShareView : public PopupView {
 public:
  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    closeOnTouchOutside(ui.m_clickArea, {.maxMove = 30});
    writeTexts();
    list = ui.m_listNode->add(
        make<List>(ui.m_listNode->getContentSize(), DragonWorldCupShareRewardCell::size, Direction::Horizontal));
    list->setBounceable(false);
    ui.m_btnFBShare.on([this] { shareOnFacebook(); });
    // Captures nothing, as the share is left to the host. The outcome comes back as the news
    // observed below, not as a result of this call.
    ui.m_btnSinaShare.on([] { host("SocialShareController").call("shareWeiBo", eSocialShareTrigger_DragonBattle); });
    ui.m_btnWCShare.on([] { host("SocialShareController").call("shareWeiXin", eSocialShareTrigger_DragonBattle); });
    ui.m_okBtn.on([this] { closeSelf(); });
    // The rewards are read from the news, while the callback given to the request in onEnter
    // merely ends the wait.
    observe(WorldCupNews::shareReward, [this](const Value& reply) { list->show(readRewards(reply["reward"])); });
    for (const char* result : {WorldCupNews::sharedOnFacebook, WorldCupNews::sharedOnWeibo})
      observe(result, [this](const Value&) { shareSuccess(); });
  }

 protected:
  void onEnter() override {
    wait.begin(*ui.m_listNode);
    WorldCupRequests::shareReward(whileAlive([this] { wait.end(); }));
  }

  // Takes back the flag that shareOnFacebook sets. It runs on every exit, also when nothing was
  // shared.
  void onExit() override { sharedData().setProperty("isBind", false); }

 private:
  using List = ListView<DragonWorldCupShareRewardCell, Reward>;

  void writeTexts() {
    // Exactly one of the two groups is visible: Weibo and WeChat on the Chinese platform, Facebook
    // elsewhere. The buttons are outlets below these nodes and so are hidden along with them.
    const bool isInChina = sharedData().call("isChinaPlatForm").flag();
    ui.m_shareNodeCN->setVisible(isInChina);
    ui.m_shareNodeEN->setVisible(!isInChina);
    ui.m_firstShare->setString(getLang("5200125"));
    ui.m_titleLabel->setString(getLang("5200123"));
    ui.m_terraceLabel->setString("");
    for (ControlButton* button : {&*ui.m_btnFBShare, &*ui.m_btnSinaShare, &*ui.m_btnWCShare})
      button->setTitle(getLang("107098"));
    ui.m_okBtn->setTitle(getLang("confirm"));
  }

  /// Who has to log in first taps again afterwards.
  void shareOnFacebook() {
    auto& facebook = host("FBUtiliesInLua");
    // The login is only started here and its result is not awaited, so this tap shares nothing.
    if (!facebook.call("fbIsLogin").flag()) {
      facebook.call("fbLogin");
      return;
    }
    ui.m_btnFBShare->setEnabled(false);
    sharedData().setProperty("isBind", true);
    // The post is taken from shared data under "wag_fb". Its name and caption are text keys and
    // get translated; the description, link, picture and ref are passed as they stand.
    const Value post = sharedData().getProperty("shareFbmap")["wag_fb"];
    if (!post) return;
    facebook.call("fbPublishFeedDialog", getLang(post["name"]), getLang(post["caption"]), post["linkDescription"],
                  post["link"], post["pictureUrl"], 1, post["ref"]);
    host("AppLibHelper").call("triggerEventPromotionForAdwords", eTriggerEventPromotion_Share);
    posting.begin(*ui.m_btnFBShare);
    // On Android the server is told at once, without waiting for the news that the post succeeded.
    // If that news comes as well, shareSuccess tells it again.
    if (engine().platform == Platform::Android) WorldCupRequests::share();
  }

  /// The server decides whether a reward is due.
  void shareSuccess() {
    WorldCupRequests::share();
    // The close is delayed by half a second, so it does not happen inside the handler of the news.
    after(0.5, [this] { closeSelf(); });
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupShareView.ccbi", {.groups = {505, 512}}) {}
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_clickArea);
    OUTLET(Node, m_shareNodeCN);
    OUTLET(Node, m_shareNodeEN);
    OUTLET(Label, m_firstShare);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_terraceLabel);
    OUTLET(ControlButton, m_btnFBShare, m_shareNodeEN, "onFaceBookShare");
    OUTLET(ControlButton, m_btnSinaShare, m_shareNodeCN, "onSinaShare");
    OUTLET(ControlButton, m_btnWCShare, m_shareNodeCN, "onWebChatShare");
    OUTLET(ControlButton, m_okBtn, "onOkBtnClick");
  } ui;
  Ref<List> list;
  WaitGuard wait;
  WaitGuard posting;
};

const RegisterScreen<DragonWorldCupShareView> screen{"game.dragonWorldCup.DragonWorldCupShareView"};

}  // namespace

}  // namespace kingdom
