/*
 * Shows the popup in which the king applies for a merge. Entering it asks the manager for data,
 * and the news of the reply leads to refresh, which writes the rules, sizes the scrolled content
 * and sets button and fields by the state of the application. The button leads to apply, which
 * checks the input and sends it through the manager. That reply posts the same news, so the view
 * changes only by what the server has told.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "game/MergeServer/MergeServerManager.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

using State = MergeServerManager::State;
constexpr std::size_t longestReason = 300;  ///< in bytes

/// Here the king reads how servers are merged, names another one and a reason, and applies.
class MergeServerView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(MainBar::Plain);
    fitScreen();
    ui.m_titleTxt->setString(getLang("167051"));
    ui.m_serverText->setString(getLang("167054"));
    ui.m_reasonText->setString(getLang("167073"));
    ui.m_reasonTip->setString(getLang("167063"));
    ui.m_tipBtn->setVisible(false);
    ui.m_tipBtn.on([] { LuaController::showFAQ(""); });
    ui.m_requestBtn.on([this] { apply(); });
    addFields();
    // Rules, button title and scrolling all wait for this news, since they depend on data that
    // entering the view only asks for.
    observe(MergeServerManager::refreshNews, [this](const Value&) { refresh(); });
  }

 protected:
  void onEnter() override { MergeServerManager::getData(); }

 private:
  static MergeServerManager& application() { return MergeServerManager::getInstance(); }

  void fitScreen() {
    const double extra = getExtendHeight();
    growDown(*ui.m_infoList);
    ui.m_bgNode->setPositionY(ui.m_bgNode->getPositionY() - extra);
    const Size ground = ui.m_bg->getContentSize();
    ui.m_bg->setContentSize({ground.width, ground.height + extra});
    fillBackground(ui.m_bgNode);

    // Takes its size from m_infoList, so growDown has to run before this.
    list = ui.m_infoList->add(make<ScrollView>(ui.m_infoList->getContentSize()));
    // Moves the node from the layout into the list. False skips the cleanup, which would stop its
    // actions and timers although it is still in use.
    ui.m_mainNode->removeFromParent(false);
    list->getContainer()->addChild(ui.m_mainNode);
    // Scrolling stays off until refresh, as the content has no proper height before showRules has
    // measured it.
    list->setTouchEnabled(false);
  }

  void addFields() {
    const double fontSize = isTablet ? 63 : 26;
    server = addTextField(*ui.m_serverNode, "inputBg_grey.png");
    server->setKeyboard(Keyboard::Digits);
    server->setMaxLength(5);
    server->setFontSize(fontSize);
    server->setHandler([this](EditEvent event) {
      if (event != EditEvent::Changed) return;
      std::string digits = server->getText();
      // Drops whatever is not a digit even if the keyboard lets it through: "12a" becomes "12". So
      // the number read in applyAnew has no sign.
      std::erase_if(digits, [](char c) { return c < '0' || c > '9'; });
      server->setText(digits);
    });
    reason = addTextField(*ui.m_reasonNode, "inputBg_grey.png", 8);
    reason->setMaxLength(longestReason);
    reason->setFontSize(fontSize);
    reason->setPlaceHolder(getLang("167072"));
  }

  void refresh() {
    list->setTouchEnabled(true);
    showRules();
    // Without an application only the button changes, so what the player has typed so far stays in
    // the fields.
    switch (application().state) {
      case State::NotRequest: return ui.m_requestBtn->setTitle(getLang("115019"));
      case State::Requesting: return showApplication("167059");
      case State::RequestMatched: return showApplication("167061");
    }
  }

  // Puts the application the server knows of into the fields and locks both, since one that is
  // under way is only to be read.
  void showApplication(const char* button) {
    server->setText(std::to_string(application().targetServer));
    reason->setText(application().reason);
    for (const auto& field : {server, reason}) field->setEnabled(false);
    ui.m_requestBtn->setTitle(getLang(button));
  }

  /// With what has been applied for below them.
  void showRules() {
    const auto marked = [](const std::string& value) { return "<c dd1616ff>" + value + "<c ac8d61ff>"; };
    const std::string body = getLang("167052", marked(std::to_string(application().highestServer)),
                                     marked(std::to_string(application().matchHours)), marked(getLang("167065")));
    // Refresh runs again with each news, and without this the new rules would lie over the old
    // ones.
    ui.m_textNode->removeAllChildren();
    const auto rules =
        ui.m_textNode->add(make<RichText>("<s 28><c eeb15bff>" + getLang("167064") + "<n>" + "<s 26><c ac8d61ff>" +
                                              body + "<n>" + "<c efcd58ff>" + getLang("167053") + "<n> ",
                                          600));
    rules->setAnchorPoint({0, 1});
    // Tablets reckon 2.4 times the measured height, so a text of 200 takes up 480. All positions
    // below build on this value.
    const double rulesHeight = rules->getContentSize().height * (isTablet ? 2.4 : 1);
    // The rules hang down from the main node's origin, with the input node below them. With 400
    // for the rules and 300 for the input, the input stands at -400 and the main node is raised to
    // 700, which leaves the input node 300 above the container's bottom.
    ui.m_inputNode->setPositionY(-rulesHeight);
    const double height = rulesHeight + ui.m_inputNode->getContentSize().height;
    list->setScrollSize({list->getViewSize().width, height});
    ui.m_mainNode->setPositionY(height);
    // Shows the top of the content: 700 high in a view of 500, the container is moved to -200. The
    // scroll size must be set before, as the offset follows from it.
    list->setContentOffset(list->minContainerOffset());
  }

  // Only a king without an application gets to send one. In the other states the button merely
  // hints at how things stand.
  void apply() {
    switch (application().state) {
      case State::NotRequest: return applyAnew();
      case State::Requesting: return hint(getLang("167060"));
      case State::RequestMatched: return hint(getLang("167062"));
    }
  }

  void applyAnew() {
    if (reason->getText().empty()) return hint(getLang("167057"));
    // The size counts bytes, not letters: 100 letters of three bytes each already reach the limit
    // of 300.
    if (reason->getText().size() > longestReason) return hint(getLang("167058"));
    const std::int64_t target = wholeNumber(server->getText());
    const std::int64_t highest = application().highestServer;
    // The highest server is 0 until the rules have been told, so until then each number is
    // refused.
    if (target == 0 || target > highest) return hint(getLang("167056", highest));
    MergeServerManager::requestMerge(target, reason->getText());
  }

  struct Ui : Layout {
    Ui() : Layout("MergeServerView.ccbi") {}
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_bg);
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_textNode, m_mainNode);
    OUTLET(Node, m_inputNode, m_mainNode);
    OUTLET(Node, m_serverNode);
    OUTLET(Node, m_reasonNode);
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_serverText);
    OUTLET(Label, m_reasonText);
    OUTLET(Label, m_reasonTip);
    OUTLET(ControlButton, m_requestBtn, "onClickRequest");
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  Ref<ScrollView> list;
  Ref<EditBox> server;
  Ref<EditBox> reason;
};

const RegisterScreen<MergeServerView> screen{"game.MergeServer.MergeServerView"};

}  // namespace

}  // namespace kingdom
