/*
 * Shows who holds the throne and leads to four pages about it. Entering the scene sends a request,
 * and its answer arrives in two ways: the callback ends the waiting and unlocks the pages, while
 * honorNews brings the data of the ruler. The view keeps these data and hands them to the page
 * that is tapped, so the pages need not ask who rules.
 */
#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/crossThrone/throneScreens.h"
#include "screen/OpenEvent.h"
#include "screen/WaitGuard.h"
#include "screen/centred.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Who holds the throne that is fought for where the player is, and what belongs to that honour.
class CrossThroneHonorView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang(where.isDespot() ? "138420" : "138343"));
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    enlargeOnTablet({ui.m_topNode});
    if (isTablet) ui.m_listNode->setScale(0.8);
    ui.m_kingPic->setScale(isTablet ? 0.6 : 0.8);
    loadPack("race_base");
    changePicture(*ui.m_kingPic, "mid_king_01.png");
    addPages();
    // The observer is set up in build, while the request goes out in onEnter. News without content
    // are passed over and leave the shown ruler alone.
    observe(CrossThroneManager::honorNews, [this](const Value& told) {
      if (told) refreshView(told);
    });
  }

 protected:
  void onEnter() override {
    wait.begin(*this);
    // whileAlive guards the callback, which touches members, against an answer that comes after
    // the view has gone.
    CrossThroneManager::requestHororData(where, whileAlive([this] {
                                           wait.end();
                                           isAnswered = true;
                                         }));
  }

 private:
  void addPages() {
    // One row for each page. The last column says whether it opens as a window or as a panel, as
    // both functions have the same signature.
    const struct {
      const Ref<Node>& area;
      const Ref<Label>& name;
      const char* title;
      const char* path;
      Ref<PopupView> (*open)(std::string_view path, const Value& arguments);
    } pages[] = {
        {ui.m_enum4, ui.m_funLabel4, "138376", "game.crossThrone.CrossThroneAreaView", openWindow},
        {ui.m_enum3, ui.m_funLabel3, "138374", "game.crossThrone.CrossThroneKingListView", openPanel},
        {ui.m_enum2, ui.m_funLabel2, "138372", "game.crossThrone.CrossThroneKingGiftView", openPanel},
        {ui.m_enum1, ui.m_funLabel1, "138370", "game.crossThrone.CrossThroneKingRewardView", openWindow},
    };
    const auto taps = add(make<LiftTracker>());
    for (const auto& page : pages) {
      // For other thrones the labels keep the text of the layout, but the areas react all the
      // same.
      if (where.isDespot()) page.name->setString(getLang(page.title));
      // Title, path and function are copied from the row, because the table is gone when a tap
      // comes.
      taps->addArea(page.area, [this, title = page.title, path = page.path, open = page.open] {
        // Taps before the answer do nothing. The ruler's data are read from the members at the
        // tap, so a page gets the latest ones.
        if (isAnswered) open(path, {{"dialogId", title}, {"kingIsMine", kingIsMine}, {"kingData", kingData}});
      });
    }
  }

  void refreshView(const Value& told) {
    const std::string uid = told["uid"].text();
    ui.m_titleLabel->setString(CrossThroneManager::getDespotCastleNameByServerId());
    // No uid means that nobody rules. The old data are cleared too, or the pages would still be
    // told of the former ruler.
    if (uid.empty()) {
      kingIsMine = false;
      kingData = Value::dictionary();
      ui.m_nameLabel->setString(getLang("138329"));
      return;
    }
    const std::string origin = serverTag(told["kingdom"].text()) + allianceTag(told["abbr"].text());
    kingIsMine = uid == GlobalDataCtr::getUuid();
    // The name handed to the pages already carries server and alliance, so they need not put them
    // together again.
    kingData = {{"uid", uid},
                {"name", origin + told["name"].text()},
                {"pic", told["pic"].text()},
                {"picVer", told["picVer"].integer()}};
    ui.m_nameLabel->setString(origin);
    ui.m_kxyLabel->setString("");  // where the ruler lives stays a secret
    ui.m_headNode->removeAllChildren();
  }

  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerFunctionView.ccbi", {.groups = {0}}) {}
    OUTLET(Node, m_topNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_kxyLabel);
    OUTLET(Node, m_headNode);
    OUTLET(Sprite, m_kingPic);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_enum1);
    OUTLET(Node, m_enum2);
    OUTLET(Node, m_enum3);
    OUTLET(Node, m_enum4);
    OUTLET(Label, m_funLabel1, m_enum1);
    OUTLET(Label, m_funLabel2, m_enum2);
    OUTLET(Label, m_funLabel3, m_enum3);
    OUTLET(Label, m_funLabel4, m_enum4);
  } ui;
  // Taken once, so that titles, labels and the request all speak of the same throne.
  const ThroneContext where = CrossThroneManager::throneContext();
  WaitGuard wait;
  bool isAnswered = false;               ///< the pages depend on who rules
  bool kingIsMine = false;               ///< the player rules
  Value kingData = Value::dictionary();  ///< "uid", "name", "pic" and "picVer" of the ruler; empty while nobody does
};

const RegisterScreen<CrossThroneHonorView> screen{"game.crossThrone.CrossThroneHonorView"};
const OpenEvent opener{"openCrossThroneHonorView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
