#include "CommonLib/externPlus.h"
#include "game/LiBao/OptionWindow.h"
#include "game/LiBao/openPack.h"
#include "game/utility/gameConst.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The player takes one of several contents of a pack. That is remembered on this device, whatever is bought.
class LibaoGroupMoreListView : public OptionWindow {
 public:
  using OptionWindow::OptionWindow;

  void build() override {
    if (!pack) return giveUp();
    loadOptions(getLang("9450001"), getLang("9450002"), LibaoCommonFunc::getGroupItemList(*pack));
    CCCommonUtilsForLua::setButtonTitle(ui.m_costBtn, getLang("190055"));
  }

 private:
  void confirm() override {
    if (rememberChoice()) CCSafeNotificationCenter::postNotification(GOLDEXCHANGE_SHOW_REFRESH);
    closeSelf();
  }
};

const RegisterScreen<LibaoGroupMoreListView> screen{"game.LiBao.LibaoGroupMoreListView"};

}  // namespace

void openPackOptions(const std::string& packId) { openWindow(screen.path, {{"packId", packId}}); }

}  // namespace kingdom
