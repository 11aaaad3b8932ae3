/*
 * Shows one of two texts at a time, chosen by tabs in a column at the side. The tabs and the table
 * of articles share one index, so a tab's place is also the place of its text. Touching a tab
 * marks it, changes the title and replaces the scrolling column with a new one. The tabs have to
 * be built before the first text is shown, because showing a text also sets their marks.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "screen/OpenEvent.h"
#include "screen/ScrollColumn.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Both fields are keys for getLang(), not the texts themselves.
struct Article {
  const char* title;
  const char* text;
};
constexpr Article articles[] = {{"10011019", "10011021"}, {"10011020", "10011022"}};

/// The layout has no names for its parts: the second marks a tab that isn't chosen, the fourth is its title.
class PrivacyTab : public Node {
 public:
  explicit PrivacyTab(const std::string& title) {
    const auto root = CustomUtility::LoadUi("reportViewCell3.ccbi", nullptr, nullptr);
    if (!root) return;
    addChild(root);
    setContentSize(root->getContentSize());
    // The parts may lie one level down: they are sought in the root's first child, or in the root
    // itself when it has no children.
    const auto parts = root->getChildren().empty() ? root : root->getChildren().front();
    // Empty labels fill the parts up to four, so the fixed places 1 to 3 below exist. With only
    // two parts in the layout, two labels are added and the title goes into the second of them.
    while (parts->getChildren().size() < 4)
      parts->add(make<Label>())->setPosition(getContentSize().width / 2, getContentSize().height / 2);
    unchosen = parts->getChildren()[1];
    parts->getChildren()[2]->setVisible(false);
    if (const auto label = std::dynamic_pointer_cast<Label>(parts->getChildren()[3])) label->setString(title);
  }

  void setChosen(bool isChosen) {
    // Stays null when the layout couldn't be loaded; such a tab shows nothing but can still be
    // asked.
    if (unchosen) unchosen->setVisible(!isChosen);
  }

 private:
  Ref<Node> unchosen;
};

/// Two long texts about what the game does with the player's data.
class PrivacyView : public PopupView {
 public:
  void build() override {
    load(ui);
    ui.m_btnTitle->setString(getLang("101274"));
    ui.m_btnScrollView->setContentSize({ui.m_btnScrollView->getContentSize().width, height});
    for (const auto& article : articles) addTab(article);
    show(0);
    ui.m_knowBtn.on(closeTopPopup);
    ui.m_closeBtn.on(closeTopPopup);
  }

 private:
  static constexpr double height = 580;

  void addTab(const Article& article) {
    const std::size_t index = tabs.size();
    const auto tab = ui.m_btnScrollView->add(make<PrivacyTab>(getLang(article.title)));
    // Tabs go down from the top in steps of 80: the first stands at 580 - 80 = 500, the second at
    // 420.
    tab->setPositionY(height - 80 * static_cast<double>(index + 1));
    tabs.push_back(tab);
    const auto finger = add(make<TapTracker>());
    // The tap itself does nothing, because the text already changes when the finger goes down.
    // Each tab has its own tracker, since held tells only whether a finger is down, not where.
    finger->addArea(tab, [] {});
    finger->held = [this, index](bool isDown) {
      if (isDown) show(index);
    };
  }

  void show(std::size_t index) {
    for (std::size_t i = 0; i < tabs.size(); ++i) tabs[i]->setChosen(i == index);
    ui.m_titleLabel->setString(getLang(articles[index].title));
    // There is no column yet on the first call. Later the old one has to go, or the two texts
    // would lie over each other.
    if (content) content->removeFromParent();
    content = make<ScrollColumn>(Size{430, height});
    content->setPosition(ui.m_contentScrollView->getPosition());
    // The column becomes a sibling of the layout's node and takes its position, so both count from
    // the same origin.
    ui.m_contentScrollView->getParent()->addChild(content);
    content->write(getLang(articles[index].text), {.fontSize = 20, .align = Align::Left});
  }

  struct Ui : Layout {
    Ui() : Layout("reportView3.ccbi", {.viewType = 1, .groups = {7}}) {}
    OUTLET(Node, m_btnScrollView);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_btnTitle);
    OUTLET(Node, m_contentScrollView);
    OUTLET(ControlButton, m_knowBtn, "onClickKnow");
    OUTLET(ControlButton, m_closeBtn, "onClickClose");
  } ui;
  std::vector<Ref<PrivacyTab>> tabs;
  Ref<ScrollColumn> content;
};

const RegisterScreen<PrivacyView> screen{"game.setting.PrivacyView"};
const OpenEvent opener{"open_PermitView", screen.path, OpenEvent::Window};
// A second name for the same window, which the event above opens as well.
const HostFunction function{"open_PrivacyView", [] { openWindow(screen.path); }};

}  // namespace

}  // namespace kingdom
