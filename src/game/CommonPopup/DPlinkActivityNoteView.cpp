/*
 * Shows a note that offers the rewards of a promotion code beside an advert, and redeems the code
 * when the player asks for it. openLinkReward() checks the data, creates the view and adds it as a
 * popup. collect() sends a DPlinkRewardCmd, which on success closes the note, books the reward
 * from the reply and opens the panel for it. That panel shows the rewards from the data that
 * opened the note, whereas the booking uses those in the reply.
 */
#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "engine/Label.h"
#include "game/utility/tables.h"
#include "screen/WaitGuard.h"
#include "screen/grantedRewards.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// An event that the note advertises.
struct Advert {
  const char* background;
  const char* headline;  ///< a picture too
  const char* title;
  const char* description;
  // The pack that build() loads before it sets the two pictures.
  const char* pictures;
};
constexpr Advert usual{"@castlskin_ad1_new.png", "@castlskin_ad1_head_new.png", "151221", "151222", "huodong_3"};
constexpr Advert event57016{"57009_ad1.png", "", "151223", "151224", "huodong_2"};
constexpr Advert event57100{"@57100_ad1_new.png", "@57100_ad1_head_new.png", "151219", "151220", "huodong_3"};
constexpr Advert event57105{"@57105_ad1_new.png", "@57105_ad1_head_new.png", "145001", "151218", "huodong_3"};

/// Each wave of codes has two adverts, one as likely as the other. The codes are settings, joined by ";".
Advert advertFor(const std::string& codeId) {
  // Compares whole codes: in a setting "A1;A12" the code "A1" matches the first entry and not a
  // part of the second.
  const auto isOf = [&](const char* wave) {
    const auto codes = splitString(engine().defaults.getStringForKey(wave), ";");
    return std::ranges::count(codes, codeId) > 0;
  };
  const bool isFirst = engine().random.chance(0.5);
  // The first wave goes before the second for a code that is in both. A code in neither gets the
  // usual advert, whichever way the draw went.
  if (isOf("promotion.firstWave")) return isFirst ? event57105 : event57100;
  return isFirst && isOf("promotion.secondWave") ? event57016 : usual;
}

/// Redeems a promotion code. What it brings is booked and shown, also when the player has left the note.
class DPlinkRewardCmd : public LuaCommandBase {
 public:
  DPlinkRewardCmd(const std::string& codeId, Value rewards, std::function<void()> granted)
      : LuaCommandBase("exchange.promotion.reward"),
        codeId(codeId),
        rewards(std::move(rewards)),
        granted(std::move(granted)) {
    putParam("telkomselpromotion", codeId);
  }
  // collect() passes the same code to isAsked(), so a second click sends nothing while the first
  // request waits.
  std::string paidFor() const override { return codeId; }

 private:
  void succeeded(const Value& params) override {
    // Comes before the check for a reward, so the note also closes when the reply brings none.
    granted();
    if (!params.has("reward")) return;
    bookRewards(params["reward"]);
    openPanel("game.CommonPopup.DPlinkRewardView", {{"rewards", rewards}});
  }

  // The command keeps its own copies, because the note may be gone when the answer arrives.
  const std::string codeId;
  const Value rewards;
  const std::function<void()> granted;
};

/// Offers the rewards of a promotion code beside the advert of an event: {"name", the code; "reward"}.
class DPlinkActivityNoteView : public PopupView {
 public:
  explicit DPlinkActivityNoteView(const Value& arguments)
      : m_codeId(arguments["name"].text()), m_rewards(arguments["reward"]) {}

  void build() override {
    const Advert advert = advertFor(m_codeId);
    loadPack(advert.pictures);
    load(ui);
    coverScreen(ui.nodeccb);
    ui.nodeccb->setAnchorPoint({0.5, 0.5});
    // Anchor and position are both the middle, which keeps the layout centred at any size of the
    // view.
    ui.nodeccb->setPosition(getContentSize().width / 2, getContentSize().height / 2);
    ui.m_btnGet->setTitle(getLang("171022"));
    ui.m_ActivityTitle->setString(getLang(advert.title));
    ui.m_ActivityDesc->setString(getLang(advert.description));
    // The scale is meant for the advert's picture, so it is left alone when the picture wasn't
    // changed.
    if (changePicture(*ui.m_activityBg, advert.background)) ui.m_activityBg->setScale(0.81);
    changePicture(*ui.m_TitleBg, advert.headline);
    ui.m_btnClose.on([this] { closeSelf(); });
    ui.m_btnGet.on([this] { collect(); });
  }

 private:
  void collect() {
    if (isAsked(m_codeId)) return;
    wait.begin(*ui.m_btnGet);
    // The command may outlast the note, so both callbacks that touch the note are wrapped in
    // whileAlive().
    const auto command = make<DPlinkRewardCmd>(m_codeId, m_rewards, whileAlive([this] { closeSelf(); }));
    command->ended = whileAlive([this] { wait.end(); });
    command->send();
  }

  struct Ui : Layout {
    Ui() : Layout("DPlinkActivityNoteView.ccbi", {.groups = {500}, .controller = "DPlinkActivityNoteLuaView"}) {}
    OUTLET(ControlButton, m_btnClose, "onCloseClick");
    OUTLET(ControlButton, m_btnGet, "onClickGetReward");
    OUTLET(Label, m_ActivityTitle);
    OUTLET(Label, m_ActivityDesc);
    OUTLET(Sprite, m_activityBg);
    OUTLET(Sprite, m_TitleBg);
  } ui;
  const std::string m_codeId;
  const Value m_rewards;
  WaitGuard wait;
};
const RegisterScreen<DPlinkActivityNoteView> screen{"game.CommonPopup.DPlinkActivityNoteView"};

void openLinkReward(const Value& data) {
  // Logs just the keys, and does so before the check, so that the log also shows what a refused
  // call contained.
  for (const auto& entry : data.entries()) MyPrint(entry.first);
  // Both are needed: the name is the code that gets redeemed, and the reward is what the next
  // panel shows.
  if (!data.has("reward") || !data.has("name")) return MyPrint("DPlinkActivityNoteView: name or reward missing");
  const auto view = createScreen(screen.path, data);
  if (!view) return;
  view->call("setExcluded", Arguments::of(true));
  PopupViewController::addPopupInView(view);
}
// The event and the host function share a name and a handler, so both ways in pass the same check.
const HostEvent opener{"onOpen_DPlinkActivityNoteView", [](Value& data, const std::string&) { openLinkReward(data); }};
const HostFunction openerByName{"onOpen_DPlinkActivityNoteView", openLinkReward};

}  // namespace

}  // namespace kingdom
