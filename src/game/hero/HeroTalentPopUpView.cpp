/*
 * Shows one talent in a window with a button to raise it. The window holds no state of the talent:
 * `look` supplies it afresh for each redraw and `raise` does the work, both given by whoever opens
 * it. News, a timer and the button all end in show(), which closes the window once `look` has
 * nothing more to tell.
 */
#include "game/hero/HeroTalentPopUpView.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/hero/heroNews.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

class HeroTalentPopUpView : public PopupView {
 public:
  HeroTalentPopUpView(std::string talentId, std::function<std::optional<ShownTalent>()> look,
                      std::function<void()> raise)
      : talentId(std::move(talentId)), look(std::move(look)), raise(std::move(raise)) {}

  void build() override {
    // Asked before the layout is loaded, so that no empty window comes up.
    if (!look()) return giveUp();
    load(ui);
    closeOnTouchOutside(ui.m_bgNode);
    showIcon(*ui.m_picNode, {{getPropById(talentId, "icon") + ".png", 80}});
    ui.m_nameLabel->setString(getLang(getPropById(talentId, "name")));
    ui.m_desLabel->setString(getLang(getPropById(talentId, "description")));
    ui.m_raiseBtn->setTitle(getLang("169836"));
    ui.m_raiseBtn.on([this] {
      raise();
      // Redraws at once, so that whatever raise() has changed, such as a request now waiting,
      // shows on the button without delay.
      show();
    });
    refreshOn({HeroNews::Heroes, askedNews}, [this] { show(); });
    every(1, [this] { show(); });  // nothing tells of the points that a new level brings
  }

 private:
  void show() {
    const auto shown = look();
    if (!shown) return closeSelf();
    // Refers into `shown`, so it is valid only within this call.
    const Talent& talent = shown->talent;
    ui.m_lvLabel->setString(std::to_string(talent.level) + "/" + std::to_string(talent.maxLevel));
    ui.m_pointLabel->setString(getLang("105031") + ":" + std::to_string(shown->points));
    // At level 5 of 5 the button is gone. At 3 of 5 without points an owner sees it, but can't
    // press it.
    ui.m_raiseBtn->setVisible(shown->isOwned && talent.level < talent.maxLevel);
    ui.m_raiseBtn->setEnabled(talent.isOpen && shown->points > 0 && !shown->isWaiting);
  }

  struct Ui : Layout {
    Ui() : Layout("HeroTalentPopUpView.ccbi") {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_lvLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_pointLabel);
    OUTLET(ControlButton, m_raiseBtn, "onRaiseClick");
  } ui;
  const std::string talentId;
  // Called at least once a second while the window is open, so whatever it captures has to last
  // that long.
  const std::function<std::optional<ShownTalent>()> look;
  const std::function<void()> raise;
};

}  // namespace

void openTalentWindow(const std::string& talentId, std::function<std::optional<ShownTalent>()> look,
                      std::function<void()> raise) {
  openWindow(make<HeroTalentPopUpView>(talentId, std::move(look), std::move(raise)));
}

}  // namespace kingdom
