/*
 * Shows the name and description of one skill in a small window that only informs: it offers no
 * use and closes on a touch outside its ground. build() loads the layout, fills both labels and
 * then sizes the ground from them, so the texts have to be set before growGround() measures.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "kingrights/KingRightsUi.h"
#include "kingrights/skillTexts.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Says what a skill of the hall does.
class KingRightsIconTipView : public PopupView {
 public:
  /// {"path": the folder of the hall's modules, "id": the skill}
  explicit KingRightsIconTipView(const Value& arguments)
      : rootPath(arguments["path"].text()), skillId(arguments["id"].text()) {}

  void build() override {
    holdHallPictures(*this, rootPath);
    load(ui);
    standInMiddle(*this, *ui.nodeccb, ui.nodeccb->getContentSize().height);
    const SkillTip tip = getKingRightsSkillTip(skillId, true);
    ui.m_titleLabel->setString(getLang(tip.name));
    ui.m_msgLabel->setString(tip.description);
    growGround();
    closeOnTouchOutside(ui.m_buildBG);
  }

 private:
  void growGround() {
    // A title 50 high and a message 80 high give 25 + 60 = 85, so the ground becomes 235 high. A
    // label below its usual height counts as 0 and does not make up for the other.
    const double extra = std::max(0.0, ui.m_titleLabel->getContentSize().height - 25) +
                         std::max(0.0, ui.m_msgLabel->getContentSize().height - 20);
    if (extra > 0) ui.m_buildBG->setContentSize({ui.m_buildBG->getContentSize().width, 150 + extra});
  }

  struct Ui : HallLayout {
    Ui() : HallLayout("KingRightsIconTipLuaView") {}
    OUTLET(Scale9Sprite, m_buildBG);
    OUTLET(Scale9Sprite, m_buildBG2);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_msgLabel);
  } ui;
  const std::string rootPath;
  const std::string skillId;
};
const RegisterScreen<KingRightsIconTipView> screen{"kingrights.KingRightsIconTipViewPlus"};

}  // namespace

}  // namespace kingdom
