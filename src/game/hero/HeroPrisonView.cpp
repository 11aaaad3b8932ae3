/*
 * Shows the captured heroes one at a time, with a strip to pick from and buttons to insult,
 * release or execute the one picked. The only state is the key `chosen`: a pick goes through
 * choose(), which swaps the figure and then calls showTimes() for clocks and buttons. News of
 * prisoners refills the strip, while news of requests and a timer of one second redraw the times
 * alone. Each handler looks the prisoner up again instead of keeping a pointer, so one who has
 * left the prison in the meantime is simply not found.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "game/hero/HeroManager.h"
#include "game/hero/HeroVaultView.h"
#include "game/hero/heroNews.h"
#include "game/hero/heroOperations.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/game.h"
#include "screen/names.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The tool of an insult comes down on the prisoner.
Ref<Node> createInsult(const Ref<SpriteFrame>& tool, double seconds) {
  // Starts tilted by 60 degrees, turns upright within the given seconds, fades for half a second
  // and then removes itself, so the caller keeps no hold of it. A lash of 0.1 seconds is gone
  // after 0.6.
  const auto blow = make<Sprite>();
  blow->setFrame(tool);
  blow->setScale(2);
  blow->setRotation(-60);
  blow->runAction(sequence({rotateTo(seconds, 0), fadeOut(0.5), removeSelf()}));
  return blow;
}

/// The heroes of other players that sit in the player's prison. They are insulted, let go or, after a time, put to
/// death.
class HeroPrisonView : public HeroVaultView {
 public:
  /// {"prisoner"}: the key of the one to begin with; the first without it.
  explicit HeroPrisonView(const Value& arguments) : chosen(arguments["prisoner"].text()) {}

  void build() override {
    loadVault(ui, faceOfPrisoner, "hero_prison_bg.png");
    beginPanel(getLang("164864"), MainBar::Plain);
    ui.m_titleTxt->setString(getLang("164864"));
    ui.m_freeBtn->setTitle(getLang("164876"));
    ui.m_killBtn->setTitle(getLang("164877"));
    ui.m_hitNode2->setVisible(false);  // insults that the server knows and the game does not offer
    ui.m_hitNode3->setVisible(false);
    addParticles(*ui.node_particle, "particle/HeroJail_", 0, 1);

    // The last argument is how long the blow takes to land. insult() uses it for the falling tool
    // and for the delay of the shake, so the two stay in step.
    ui.m_insultBtn1.on([this] { insult(HeroInsult::Lash, *ui.m_hitSpr1, 0.1); });
    ui.m_insultBtn4.on([this] { insult(HeroInsult::ForcedConfession, *ui.m_hitSpr4, 1); });
    ui.m_freeBtn.on([this] { act(releasePrisoner); });
    ui.m_killBtn.on([this] { act(executePrisoner); });
    ui.m_infoBtn.on([this] {
      if (const auto* prisoner = current()) openHostScreen("RoleInfoView", {{"uid", prisoner->ownerUid}});
    });
    strip->chosen = [this](const std::string& key) { choose(key); };
    refreshOn({HeroNews::Prisoners}, [this] { showPrisoners(); });
    refreshOn({askedNews}, [this] { showTimes(); });
    // The waits run out by the clock without any news, so the buttons they lock are checked again
    // each second.
    every(1, [this] { showTimes(); });
  }

 private:
  // The pointer is meant for use within one call. Callers test it for null, which also covers the
  // empty key of a free place.
  const Prisoner* current() const { return HeroManager::getInstance().prisoner(chosen); }

  void showPrisoners() {
    std::vector<std::string> places;
    for (const auto& [key, prisoner] : HeroManager::getInstance().prisoners()) places.push_back(key);
    // Fills up with empty keys for the free places: 2 prisoners and a capacity of 5 give 3 of
    // them. The maximum keeps prisoners from being cut off when there are more than the capacity.
    places.resize(std::max(places.size(), HeroManager::prisonCapacity()));
    if (places.empty()) choose("");  // no strip will
    strip->show(places, chosen);
  }

  void choose(const std::string& key) {
    // std::exchange stores the new key and returns the former one in a single step, so current()
    // below already finds the new prisoner. The figure is cleared only when the key differs; a
    // refresh with the same key leaves it standing.
    if (std::exchange(chosen, key) != key) showFigure("", false);
    const auto* prisoner = current();
    ui.m_nameTxt->setString(prisoner ? allianceTag(prisoner->ownerAlliance) + prisoner->ownerName : "");
    showFigure(prisoner ? prisoner->heroId : "", false);
    showTimes();
  }

  void showTimes() {
    const auto* prisoner = current();
    const auto now = static_cast<double>(getTimeStamp());
    // Time left, then the whole span. Captured at 1000, to be executed at 4600 and seen at 1900,
    // that is 2700 of 3600 seconds.
    const TimeLeft wait =
        prisoner ? TimeLeft(prisoner->executedAt - now, prisoner->executedAt - prisoner->capturedAt) : TimeLeft();
    ui.m_timeNode->setVisible(static_cast<bool>(wait));
    ui.m_progress->setScaleX(1 - wait.part());
    ui.m_progressTxt->setString(getLang("164880") + wait.text());
    // Execution has to wait until the time is over, release does not. Both are locked while a
    // request for this key is under way.
    ui.m_killBtn->setEnabled(prisoner && !wait && !isAsked(chosen));
    ui.m_freeBtn->setEnabled(prisoner && !isAsked(chosen));
    showInsult(HeroInsult::Lash, "164874", *ui.m_insultBtn1, *ui.m_insultLabel1, *ui.m_hitSpr1);
    showInsult(HeroInsult::ForcedConfession, "164875", *ui.m_insultBtn4, *ui.m_insultLabel4, *ui.m_hitSpr4);
  }

  void showInsult(HeroInsult kind, const char* name, ControlButton& button, Label& label, Sprite& tool) {
    const auto* prisoner = current();
    TimeLeft rest;
    // at() throws for a missing key, hence the check. A kind without an entry leaves `rest` as it
    // was made, with no time set.
    if (prisoner && prisoner->insultedUntil.contains(kind))
      rest = prisoner->insultedUntil.at(kind) - static_cast<double>(getTimeStamp());
    button.setEnabled(prisoner && !rest && !isAsked(chosen));
    // Three cases: empty without a prisoner, the time left while the insult has to rest, and its
    // name otherwise.
    label.setString(!prisoner ? "" : rest ? rest.text() : getLang(name));
    label.setColor(rest ? Color{161, 161, 161} : Color{234, 211, 148});
    CCCommonUtilsForLua::setSpriteGray(refTo(tool), static_cast<bool>(rest));
  }

  // Release and execution have the same signature, so they share this check for a prisoner.
  // Nothing is passed for `Ended`.
  void act(void (*action)(const std::string& ownerUid, const std::string& heroId, Ended ended)) {
    if (const auto* prisoner = current()) action(prisoner->ownerUid, prisoner->heroId, {});
  }

  void insult(HeroInsult kind, const Sprite& tool, double seconds) {
    const auto* prisoner = current();
    if (!prisoner) return;
    insultPrisoner(prisoner->ownerUid, prisoner->heroId, kind);
    // The blow plays right after the request is made and does not depend on its outcome. It
    // borrows the picture of the tool on the button.
    ui.img_heroBody->addChild(createInsult(tool.getFrame(), seconds));
    shakeAfter(seconds);
  }

  void shakeAfter(double seconds) {
    // Without this, two quick insults would leave two shakes running on the same node.
    ui.nodeccb->stopAllActions();
    ui.nodeccb->setPosition({});  // a former shake may have been cut short
    // The shake is made by the host. When it returns no action, the insult goes on without one.
    const auto shake = host("CCShake").call("create", 1.0, 20.0).object<Action>();
    if (shake) ui.nodeccb->runAction(sequence({delay(seconds), shake}));
  }

  struct Ui : HeroVaultView::Ui {
    Ui() : HeroVaultView::Ui("YingXiongPrisonView.ccbi") {}
    OUTLET(ControlButton, m_insultBtn1, "onClickInsult1");
    OUTLET(Label, m_insultLabel1);
    OUTLET(Sprite, m_hitSpr1);
    OUTLET(Node, m_hitNode2);
    OUTLET(Node, m_hitNode3);
    OUTLET(ControlButton, m_insultBtn4, "onClickInsult4");
    OUTLET(Label, m_insultLabel4);
    OUTLET(Sprite, m_hitSpr4);
    OUTLET(ControlButton, m_freeBtn, "onClickFreeBtn");
    OUTLET(ControlButton, m_killBtn, "onClickKillBtn");
    OUTLET(Node, m_timeNode);
    OUTLET(Node, m_progress, m_timeNode);
    OUTLET(Label, m_progressTxt, m_timeNode);
  } ui;
  // Key of the prisoner on show, empty for none. Pending requests are looked up by it too.
  std::string chosen;
};

// The same screen is registered under two paths, so either of them opens it.
const RegisterScreen<HeroPrisonView> screen{"game.hero.HeroPrisonView"};
const RegisterScreen<HeroPrisonView> fromHall{"game.hero.NewUI.NewHeroPrisonView"};

}  // namespace

}  // namespace kingdom
