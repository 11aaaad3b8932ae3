#include "CommonLib/externPlus.h"
#include "game/NewDragon/LoyaltyPage.h"
#include "game/utility/gameConst.h"
#include "screen/Ticker.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The cave's layer for a dragon's intimacy. It offers what the loyalty page of the main screen does.
class DragonFriendly_New : public PopupView {
 public:
  explicit DragonFriendly_New(const Value& arguments) : uuid(arguments["uuid"].text()) {}

  void build() override {
    load(ui);
    page.build();
    ui.m_intimacyTxt->setString(getLang("164325"));
    registerTouchFuncs();
    refreshOn({MSG_DRAGON_REFRESH_VIEW, MSG_TOOL_CHANGE}, [this] { refresh(); });
    add(make<Ticker>(1, [this] { page.showCooldowns(); }));
  }

  /// Nothing behind the layer is touched.
  bool onTouchBegan(Point) override { return true; }

 private:
  void refresh() {
    if (const auto dragon = DragonController::getDragonInfoByUuid(uuid)) page.show(*dragon);
  }

  struct Ui : LoyaltyLayout {
    Ui() : LoyaltyLayout("DragonFriendly_New.ccbi", {.groups = {105, 502}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_intimacyTxt);
  } ui;
  LoyaltyPage page{ui};
  const std::string uuid;
};
const RegisterScreen<DragonFriendly_New> screen{"game.NewDragon.DragonFriendly_New"};

}  // namespace

}  // namespace kingdom
