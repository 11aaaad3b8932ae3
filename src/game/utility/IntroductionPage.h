#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// A page of an introduction. It covers the one that opened it until the player returns.
class IntroductionPage : public Node {
 public:
  bool isLoaded() const { return root != nullptr; }
  /// What happens as the player returns.
  std::function<void()> returned;

 protected:
  void load(Layout& ui);
  template <class Page, class... A>
  void open(A... arguments) {
    cover(make<Page>(arguments...));
  }
  void leave();

 private:
  void cover(const Ref<IntroductionPage>& page);

  Ref<Node> root;
};

/// The layout of a page that another opens.
struct PageLayout : Layout {
  using Layout::Layout;
  void loaded() override;
  OUTLET(Label, m_titleLabel);
  OUTLET(ControlButton, m_returnBtn, "onReturnBtnClick");
};

/// Lets a text that is too long for its page be scrolled in a box. It gives way at its end only.
void letScroll(const Ref<Label>& text, Node& box);

/// Tells of the buildings for the new army. Each introduction has a layout of its own for it.
class BuildingsPage : public IntroductionPage {
 public:
  BuildingsPage(std::string layout, std::vector<int> groups);

 private:
  struct Ui : PageLayout {
    using PageLayout::PageLayout;
    OUTLET(Label, m_buildNameLabel1);
    OUTLET(Label, m_buildNameLabel2);
    OUTLET(Label, m_buildNameLabel3);
    OUTLET(Label, m_buildDesLabel1);
    OUTLET(Label, m_buildDesLabel2);
    OUTLET(Label, m_buildDesLabel3);
  } ui;
};

}  // namespace kingdom
