/*
 * Opens a popup whose two buttons follow the counters of the day, which live in the song of
 * LuaActivityController and not in the view. build() gives up unless the pack is there, and
 * onEnter() asks for new data if the counters are not of today. From then on refresh() decides
 * which buttons can be pressed, called by a message, by a ticker and after listening starts.
 * listen() and share() each check their own limit before they tell the controller.
 */
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/controller/LuaActivityController.h"
#include "screen/NewDay.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The song comes with a pack of pictures and sounds that may not have arrived.
std::string songFile() {
  return engine().files.getResourceRootPath() + "/activity_music/kestra" + (isIOS() ? ".aac" : ".ogg");
}

// Both are asked, as the pack may be listed while the song file itself is missing. The file name
// differs by platform: kestra.aac on iOS, kestra.ogg elsewhere.
bool isPackThere() { return hasPack("activity_res") && engine().files.isFileExist(songFile()); }

KestraSong& song() { return LuaActivityController::getInstance().song; }

/// Lets the player hear the celebrity's song and share it, both so many times a day.
class KestraShareView : public PopupView {
 public:
  void build() override {
    // Comes before any loading, so on this path ui is never loaded and no observer or ticker
    // exists.
    if (!isPackThere()) return giveUp();
    loadPack("huodong_3");
    load(ui);
    coverScreen(ui.m_mainNode);
    showStory();
    showPicture();
    ui.m_ListenBtn->setTitle(getLang("151230"));
    ui.m_shareBtn->setTitle(getLang("151231"));
    ui.m_ListenBtn.on([this] { listen(); });
    ui.m_shareBtn.on([this] { share(); });
    closeOnTouchOutside(ui.m_touchNode, {.outside = OutsideTouch::When::Both});
    observe("kestra_data_init", [this](const Value&) { refresh(); });
    // Nothing here reports the end of the song, so polling isPlaying() is what lets the listen
    // button come back.
    add(make<Ticker>(1, [this] { refresh(); }));
    add(make<NewDay>([] { song().startGetKestraData(); }));
  }

 protected:
  void onEnter() override {
    isWaiting = !song().isOfToday();
    if (isWaiting) song().startGetKestraData();
  }

 private:
  void showStory() {
    const auto place = middleOf(ui.m_labelNode);
    const auto write = [&](const char* id, double fontSize, Color color, double width, double y) {
      const auto text = place->add(make<Label>(getLang(id), fontSize));
      text->setColor(color);
      // A height of 0 lets the label grow with its wrapped lines. The height returned is thus that
      // of the whole text.
      text->setDimensions({width, 0});
      text->setAnchorPoint({0.5, 0});
      text->setPositionY(y);
      return text->getContentSize().height;
    };
    const double height = write("151244", 22, {255, 232, 161}, 430, 0);
    // The first text stands on 0 and the second on top of it: if the first is 60 high, the second
    // starts at 60.
    write("151238", 18, colors::white, 470, height);
  }

  void showPicture() {
    ui.m_node1->removeAllChildren();
    // Cuts off what sticks out of the node, such as the 5 points by which the picture is shifted
    // to the left.
    const auto frame = ui.m_node1->add(make<ClippingNode>(ui.m_node1->getContentSize()));
    const auto picture = CCLoadSprite::createSprite("kestra_music_bg.png");
    if (!picture) return;
    picture->setAnchorPoint({0, 0});
    picture->setPositionX(-5);
    frame->addChild(picture);
  }

  void refresh() {
    // Waiting ends here alone, once the data are of today. Until then old counters leave both
    // buttons disabled.
    if (song().isOfToday()) isWaiting = false;
    const bool isKnown = song().kestradata && !isWaiting;
    ui.m_ListenBtn->setEnabled(isKnown && !song().isPlaying());
    ui.m_shareBtn->setEnabled(isKnown);
  }

  void listen() {
    const auto& today = song().kestradata;
    if (!today) return;
    if (today->listened_times_today >= today->listen_total_times_today) return hint(getLang("151245"));
    song().startShitingKestra();
    refresh();
    // Other music is stopped first, or it would sound together with the song.
    host("SoundController").call("sharedSound").call("stopAllMusic");
    if (engine().playMusic) engine().playMusic(songFile(), false);
  }

  void share() {
    auto& today = song().kestradata;
    if (!today) return;
    if (today->shared_times_today >= today->share_total_times_today) return hint(getLang("151245"));
    auto& game = host("CCCommonUtilsForLua");
    if (!game.call("fbIsLogin").flag()) {
      // The login ends this attempt: nothing is shared or counted, and the player has to tap
      // again.
      game.call("fbLogin");
      return;
    }
    song().startFenxiangKestra();
    // Raised in the controller's own data through the reference, so the next tap sees it. With a
    // total of 1, the first share makes it 1 and the second tap gets the hint.
    ++today->shared_times_today;
    if (game.call("facebookPostMethod", "varnel").flag()) hint(getLang("105552"));
  }

  struct Ui : Layout {
    Ui() : Layout("KestraShareView.ccbi", {.groups = {310}}) {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_labelNode);
    OUTLET(Node, m_node1);
    OUTLET(Node, m_touchNode);
    OUTLET(ControlButton, m_ListenBtn, "onListenClick");
    OUTLET(ControlButton, m_shareBtn, "onShareClick");
  } ui;
  bool isWaiting = false;  ///< for the counters of today
};
const RegisterScreen<KestraShareView> screen{"game.CommonPopup.KestraShareView"};

}  // namespace

}  // namespace kingdom
