/*
 * Lists the game's pages on social networks, each with a button that opens its address. The rows
 * are picked by language and channel, and a cell keeps only the network's name, which addressOf
 * turns into an address when the button is tapped. The addresses come from the stored defaults, so
 * a page is listed whether or not one is set there.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A page of the game on a network.
struct Page {
  std::string network;  ///< an installation sets its address as "community.facebook"
  std::string icon;
  std::string text;
};

std::string language() { return host("LocalController").call("getLanguageFileName").text(); }

// Four networks are listed for everybody. Korean adds one more, five in all, whatever the channel;
// other languages add two, six in all, except on the three channels named, where it stays at four.
std::vector<Page> pages() {
  const std::string spoken = language();
  const std::string channel = GlobalDataCtr::getAnalyticID();
  std::vector<Page> all{{"facebook", "icon_facebook.png", getLang("101265")},
                        {"twitter", "icon_Twitter.png", getLang("101266")},
                        {"youtube", "icon_youtube.png", getLang("101267")},
                        {"vk", spoken == "ru" ? "icon_vk_ru.png" : "icon_vk_general.png", getLang("101297")}};
  if (spoken == "ko") {
    all.push_back({"cafe", "fans_ko_icon.png", "한국 유저 팬까페에 가입하세요！"});
  } else if (channel != "tstore" && channel != "amazon" && channel != "AppStore") {
    all.push_back({"google", "icon_google.png", getLang("101268")});
    all.push_back({"platform", "icon_pavo.png", getLang("101269")});
  }
  return all;
}

// Twitter in Japanese gives no address even if the defaults hold one.
std::string addressOf(const std::string& network) {
  if (network == "twitter" && language() == "ja") return {};
  return engine().defaults.getStringForKey("community." + network);
}

class SocialBtnCell : public TableViewCell {
 public:
  SocialBtnCell() {
    CustomUtility::LoadUi(ui, *this);
    const bool isChinese =
        GlobalDataCtr::getAnalyticID() == "cn1" || host("GlobalData").call("isXiaoMiPlatForm").flag();
    ui.m_goBtn->setTitle(isChinese ? "赞" : getLang("101270"));
    ui.m_goBtn.on([this] { openAddress(addressOf(network)); });
  }

  void refresh(const Page& page) {
    network = page.network;
    ui.m_descTxt->setString(page.text);
    showIcon(*ui.m_icon, {{page.icon, 60, false}});
  }

 private:
  /// There is one for each way to read, and one for each size of screen.
  static std::string layoutFile() {
    // A mirrored tablet gets "hdflipccbi/SocialBtnCell.ccbi", an unmirrored phone
    // "ccbi/SocialBtnCell.ccbi".
    const std::string size = CCCommonUtilsForLua::isIosAndroidPad() ? "hd" : "";
    const std::string way = isMirrored() ? "flip" : "";
    return size + way + "ccbi/SocialBtnCell.ccbi";
  }

  struct Ui : Layout {
    Ui() : Layout(layoutFile()) {}
    OUTLET(ControlButton, m_goBtn, "onGoBtnClick");
    OUTLET(Node, m_icon);
    OUTLET(Label, m_descTxt);
  } ui;
  std::string network;
};

/// Leads to the pages of the game on social networks.
class SocialPopUpView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("101264"));
    // The node for the list has to grow first, since the list takes its size from it below.
    growDown(*ui.m_infoList, stretchGround(*this, ui.m_background));
    const Size row = CCCommonUtilsForLua::isIosAndroidPad() ? Size{1536, 220} : Size{640, 110};
    ui.m_infoList->add(make<ListView<SocialBtnCell, Page>>(ui.m_infoList->getContentSize(), row))->show(pages());
  }

 protected:
  void onCleanup() override {
    // A scene that no longer runs is taken to mean that the game is shutting down, and then nobody
    // is told that the popup has gone.
    const bool isQuitting = !engine().scene().isRunning();
    if (!isQuitting) CCSafeNotificationCenter::postNotification("msg_popup_remove", "3");
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("SocialView.ccbi") {}
    OUTLET(Node, m_background);
    OUTLET(Node, m_infoList);
  } ui;
};

const RegisterScreen<SocialPopUpView> screen{"game.CommonPopup.SocialPopUpView"};
const OpenEvent opener{"open_SocialActivityPage", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
