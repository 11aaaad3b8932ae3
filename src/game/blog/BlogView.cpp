/*
 * Shows the news in a popup, page by page, in a scrolling column. Opening it asks BlogManager for
 * them; the refresh notification, posted when they arrive and also by turnTo, leads to show. That
 * method updates the buttons and builds the column anew only if the page or the news differ from
 * what is shown. Pages count from 1. Entering and leaving are reported for statistics.
 */
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/blog/BlogManager.h"
#include "game/blog/newsLinks.h"
#include "game/controller/LogController.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/utilityFunc.h"
#include "screen/OpenEvent.h"
#include "screen/ScrollColumn.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The news, seven on a page.
class BlogView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel();
    fitScreen();
    ui.m_titleTxt->setString(getLang("168103"));
    ui.txt_pageLeft->setString(getLang("168100"));
    ui.txt_pageRight->setString(getLang("168101"));
    ui.node_button->setVisible(false);
    // On the first page this asks for page 0, which turnTo raises to 1.
    ui.btn_left.on([this] { turnTo(page - 1); });
    ui.btn_right.on([this] { turnTo(page + 1); });
    ui.btn_tip.on([] { LuaController::showFAQ("45251"); });
    // Registered before the news are asked for, so the answer finds a listener.
    refreshOn({BlogManager::refreshed}, [this] { show(); });
    BlogManager::getBlogInfo();
    LogController::postEventLog("logBlogCount");
  }

 protected:
  void onEnter() override {
    host("LogController").call("recordTime", LOG_BLOG_Time);
    sendAdjustStatistic("OpenKingdomBlog");
  }

  void onExit() override {
    // Uses the same key as onEnter, so the two calls have to stay a pair.
    host("LogController").call("postCostTime", "STAY", "blogEnter", LOG_BLOG_Time);
    sendAdjustStatistic("CloseKingdomBlog");
  }

 private:
  static constexpr std::size_t onPage = 7;
  static constexpr double margin = 40;

  void fitScreen() {
    growDown(*ui.m_listQuest);
    ui.node_button->setPositionY(ui.node_button->getPositionY() - getExtendHeight());
    addBlackGround(*this, getExtendHeight());
    addWrapSprite(ui.node_blogBg, "technology_09.png", engine().getScreenSize().height);
  }

  // Rounds up: 14 news make 2 pages, 15 make (15 + 6) / 7 = 3. It is 0 without news.
  static std::size_t pages() {
    const auto& news = BlogManager::BlogInfo();
    return news ? (news->size() + onPage - 1) / onPage : 0;
  }

  void turnTo(std::size_t wanted) {
    // The lower bound is applied last, since pages() may be 0 and the page must still be 1.
    page = std::max<std::size_t>(std::min(wanted, pages()), 1);
    CCSafeNotificationCenter::postNotification(BlogManager::refreshed);
  }

  /// The icon on the main screen goes, which has heard of the news before.
  static void noteSeen(const std::string& newest) {
    constexpr const char* key = "blogPreTime";
    // This runs on every refresh, turning a page included; without the test each of them would
    // post the notification again.
    if (engine().defaults.getStringForKey(key) == newest) return;
    engine().defaults.setStringForKey(key, newest);
    CCSafeNotificationCenter::postNotification("blogView_isOpen");
  }

  void show() {
    const auto& news = BlogManager::BlogInfo();
    if (!news) return;
    noteSeen(std::to_string(BlogManager::createTime()));
    ui.txt_pageNum->setString(getLang("168102", page));
    ui.btn_right->setEnabled(page < pages());
    ui.btn_left->setEnabled(page > 1);
    const std::pair wanted{page, *news};
    // Stores the new state and compares it with the former one. If they are equal, the column
    // stays and keeps its scroll position. The news are held as a copy, because BlogManager
    // replaces its own list with each answer, and a reference would be compared with itself.
    if (std::exchange(shown, wanted) == wanted) return;

    if (list) list->removeFromParent();
    list = ui.m_listQuest->add(make<ScrollColumn>(ui.m_listQuest->getContentSize()));
    bool isFirst = true;
    // Of 10 news, page 2 takes the indexes 7 to 9.
    for (std::size_t i = (page - 1) * onPage; i < std::min(page * onPage, news->size()); ++i) {
      // Incomplete news are left out here but counted by pages(), so a page may show fewer than
      // seven.
      if (!(*news)[i].isWhole()) continue;
      // The gap goes before every entry but the first one written, which need not be the first of
      // the page.
      if (!std::exchange(isFirst, false)) list->skip(60);
      write((*news)[i]);
    }
    list->skip(100);  // for the buttons
    list->setScrollHandler([this] { showButtons(); });
    // Called once directly, since the buttons have to be right before anybody scrolls.
    showButtons();
  }

  /// They stand at the end of the page.
  void showButtons() { ui.node_button->setVisible(list->getContentOffset().y >= -40); }

  void write(const BlogManager::News& news) {
    const double width = list->getViewSize().width - 2 * margin;
    const bool isFromRight = readsFromRight();
    // Anchor and position belong together. In a view 640 wide the text is 560 wide and hangs by
    // its left edge at -280, or by its right edge at 280 for languages read from the right.
    const auto hang = [&](const std::string& text) {
      const auto lines = make<RichText>("<c ffeadbff>" + text, width);
      lines->setAnchorPoint({isFromRight ? 1.0 : 0.0, 0});
      return list->hang(lines, isFromRight ? width / 2 : -width / 2);
    };
    hang(news.createTime);
    list->skip(20);
    hang(news.title);
    list->skip(20);
    hang(news.content)->setLinkHandler(followNewsLink);
    list->skip(60);
    list->write(getLang("168105"), {.fontSize = 24, .align = Align::Right, .width = width});
    list->skip(60);
    // The rule needs a node to be drawn on, so an empty one is hung below the text.
    const auto end = list->hang(make<Node>());
    addRule(*end, width, {});
  }

  struct Ui : Layout {
    Ui() : Layout("BlogView.ccbi", {.viewType = 1, .groups = {6}}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_listQuest);
    OUTLET(Node, node_blogBg);
    OUTLET(Node, node_button);
    OUTLET(Label, txt_pageLeft, node_button);
    OUTLET(Label, txt_pageRight, node_button);
    OUTLET(Label, txt_pageNum, node_button);
    OUTLET(ControlButton, btn_left, node_button, "onLeftClick");
    OUTLET(ControlButton, btn_right, node_button, "onRightClick");
    OUTLET(ControlButton, btn_tip, "onTipBtnClick");
  } ui;
  Ref<ScrollColumn> list;
  std::size_t page = 1;
  // It starts with page 0, which is never asked for, so the first call of show always builds the
  // column, even for an empty list.
  std::pair<std::size_t, std::vector<BlogManager::News>> shown;  ///< the page, and of which news
};

const RegisterScreen<BlogView> screen{"game.blog.BlogView"};
const OpenEvent opener{"onOpen_BlogView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
