#pragma once

#include <concepts>
#include <functional>
#include <string>

#include "engine/Sprite.h"
#include "screen/Layout.h"
#include "screen/ScrollColumn.h"

namespace kingdom {

/// The body of the activity popup: it explains one running activity and offers what the player can do about it.
class ActivityDetailBase : public Node {
 public:
  static constexpr Size size{538, 513};

  explicit ActivityDetailBase(std::string id) : m_id(std::move(id)) { setContentSize(size); }
  std::string_view kind() const override { return "ActivityDetail"; }

  /// Makes the nodes.
  virtual void build() {}
  /// Whether it has nothing to show. The popup is given up with it.
  bool isGivenUp() const { return hasGivenUp; }
  /// The game's record of the activity as it is now; nothing once the activity is gone.
  Value getObj() const;

  /// Whether the popup has a help button. It asks once, when the page is built.
  bool showHelpBtn() const { return m_showHelp; }
  void setShowHelpBtn(bool flag) { m_showHelp = flag; }
  /// The player has pressed it.
  virtual void callHelp() {}

  /// The picture for the area above the page; null without one.
  virtual Ref<Sprite> createAd(Size area) const;

 protected:
  void giveUp() { hasGivenUp = true; }
  /// Fills the page from its layout, and gives it up where that can't be read.
  void load(Layout& ui);

  const std::string m_id;

 private:
  bool m_showHelp = false;
  bool hasGivenUp = false;
};

using ActivityPageFactory = std::function<Ref<ActivityDetailBase>(const std::string& id)>;
void registerActivityPage(const std::string& key, ActivityPageFactory factory);
/// The page that is registered under a key, for an activity; null when there is none or it gives itself up.
Ref<ActivityDetailBase> createActivityPage(const std::string& key, const std::string& id);

/// The key of the page for all activities of the generic type. Other pages are registered under their activity's id.
inline constexpr const char* genericActivityPage = "generic";

/// Lets the activity popup show a page: static const RegisterActivityPage<RecallTaskView> page{"57150"};
template <std::derived_from<ActivityDetailBase> T>
struct RegisterActivityPage {
  explicit RegisterActivityPage(const std::string& key) {
    registerActivityPage(key, [](const std::string& id) -> Ref<ActivityDetailBase> {
      const auto page = make<T>(id);
      static_cast<ActivityDetailBase&>(*page).build();
      return page->isGivenUp() ? nullptr : page;
    });
  }
};

/// How texts on these pages look.
inline constexpr TextStyle activityText{.fontSize = 18, .color = {147, 122, 92}};

/// A text in a box, which scrolls when it is too tall.
class ActivityScrollLabelwidget : public ScrollColumn {
 public:
  ActivityScrollLabelwidget(const std::string& text, Size box, Align align = Align::Center)
      : ScrollColumn(box, InTheMiddle) {
    TextStyle style = activityText;
    style.align = align;
    style.width = box.width - 20;
    write(text, style);
  }
};

}  // namespace kingdom
