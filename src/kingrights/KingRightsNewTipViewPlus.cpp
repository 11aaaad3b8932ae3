/*
 * Shows one skill with its text, the conditions of its use and the buttons that use it or give
 * towards it. News leads to refresh(), which redraws the window from the shared KingRights data,
 * while a countdown redraws the condition lines as time runs. A tap goes through ask(), which
 * checks the conditions and may put a question first, and then to use(), which opens another
 * window or sends the command. Skill and record are looked up anew at each step instead of being
 * kept, because news may replace them, and isSent holds the buttons back while an answer is
 * awaited.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/commonPlus.h"
#include "CommonLib/externPlus.h"
#include "kingrights/KingRightsUi.h"
#include "kingrights/UseLineRow.h"
#include "kingrights/locatedPlayer.h"
#include "kingrights/skillTexts.h"
#include "screen/Countdown.h"
#include "screen/WaitGuard.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The game covers what waits for the kingdom, and a little more.
WaitGuard::Indicator waitOver() {
  const auto ask = [](const char* operation, const Value& arguments) {
    return host("TemporaryViewNoticController").comFunc(operation, arguments);
  };
  // The arguments go by position, under the keys "1" to "3". A node of 640 by 852 is covered
  // around its middle (320, 426) with a size of 640 by 902.
  return {.show = [ask](Node& over) -> Value {
            const Size size = over.getContentSize();
            return ask("WaitInterface:show", {{"1", refTo(over)},
                                              {"2", Value::list({size.width / 2, size.height / 2})},
                                              {"3", Value::list({size.width, size.height + 50})}});
          },
          .remove =
              [ask](const Value& shown) {
                ask("WaitInterface:remove", {{"1", shown}});
              }};
}

/// A skill of the hall: what it does, what its use takes, and the use itself.
class KingRightsNewTipView : public PopupView {
 public:
  /// {"path": the folder of the hall's modules, "id": the skill}
  explicit KingRightsNewTipView(const Value& arguments)
      : rootPath(arguments["path"].text()), skillId(arguments["id"].text()) {}

  void build() override {
    holdHallPictures(*this, rootPath);
    load(ui);
    standInMiddle(*this, *ui.nodeccb);
    // The order counts: showLines() puts the first line into the first of these places, and so on.
    for (const Ref<Node>& place :
         {ui.m_nodeItem1.get(), ui.m_nodeItem2.get(), ui.m_nodeItem3.get(), ui.m_nodeItem4.get(), ui.m_nodeItem5.get()})
      rows.emplace_back(*place);
    ui.m_useBtn->setTitle(getLang("102137"));
    ui.m_useBtn.on([this] { ask(0); });
    ui.m_use1Btn.on([this] { ask(1); });
    ui.m_use2Btn.on([this] { ask(2); });
    closeOnTouchOutside(ui.m_clickArea);
    // Both handlers ignore what the event carries, so the cover also comes and goes with a use
    // that was not sent from this window.
    observe(kingdomUseRuns, [this](const Value&) { wait.begin(*ui.m_clickArea); });
    observe(kingdomUseEnded, [this](const Value&) { wait.end(); });
    // Made before refresh() is registered, since refresh() uses it. While it runs only the lines
    // change; its end calls for a full refresh, because the buttons depend on the cooldown too.
    countdown = add(make<Countdown>([this] { return timeLeft(); }, [this](const TimeLeft&) { showLines(); }));
    countdown->ended = [this] { refresh(); };
    refreshOn({hallNews, askedNews}, [this] { refresh(); });
  }

 private:
  const KingSkill* skill() const { return KingRights::getInstance().skill(skillId); }
  // A record of the kingdom goes before a personal one of the same skill. Null without hall data
  // or when neither exists, so callers have to check.
  const KingSkillRecord* record() const {
    const KingRightData* hall = KingRights::getInstance().data();
    if (!hall) return nullptr;
    const auto* ofKingdom = hall->kingdomRecord(skillId);
    return ofKingdom ? ofKingdom : hall->personalRecord(skillId);
  }
  /// Until nothing runs any more.
  TimeLeft timeLeft() const {
    // The later of the two ends counts: 300 seconds of cooldown and 120 of effect give 300. A
    // skill without a record gives 0.
    const auto* stands = record();
    return stands ? std::max(secondsLeft(stands->cd), secondsLeft(stands->et)) : 0;
  }
  /// Whoever was located last is shown until the skill can be used again.
  bool hasLocated() const {
    // Callers must have made sure that skill() is not null. The record is read last, once the
    // condition is known to be Cooldown.
    return skill()->effectType == KingSkill::Locate && useCondition(*skill(), record()) == UseCondition::Cooldown &&
           locatedPlayer(record()->cd);
  }

  void refresh() {
    const KingSkill* shown = skill();
    if (!shown) return;
    // This can clear the flag but not set it. It comes before showButtons(), which reads it to
    // enable the buttons.
    isSent = isSent && isUseAsked(*shown);
    const SkillTip tip = getKingRightsSkillTip(skillId, true);
    ui.m_skillName->setString(getLang(tip.name));
    ui.m_descTxt->setString(tip.description);
    // A skill without an icon gives an empty name here, not a bare ".png".
    showIcon(*ui.m_head, {{shown->icon.empty() ? "" : shown->icon + ".png"}});
    countdown->refresh();
    showButtons(*shown);
  }

  void showLines() {
    const KingSkill* shown = skill();
    if (!shown || !mayBeUsed(*shown)) return;
    const auto lines = useLines(*shown, record());
    // Rows beyond the lines get an empty one, so nothing stays from an earlier state: with 3 lines
    // the last two rows are emptied.
    for (std::size_t i = 0; i < rows.size(); ++i) rows[i].show(i < lines.size() ? lines[i] : UseLine());
  }

  /// A hall lists some skills that nobody can use there.
  static bool mayBeUsed(const KingSkill& shown) { return shown.canUse.value_or(true); }

  // While donations are collected, the bar and its own buttons stand in place of the main button.
  // Once they are released, both are gone and just the text remains. Without donations, or for a
  // skill that may not be used, the main button shows, in the latter case disabled.
  void showButtons(const KingSkill& shown) {
    const Donations given = getKingrightsNeedToRelease(shown, record());
    const bool isCollected = mayBeUsed(shown) && given && !given.isReleased;
    ui.m_nodeWithBar->setVisible(isCollected);
    if (isCollected) showDonations(given);
    ui.m_useBtn->setVisible(!mayBeUsed(shown) || !given);
    ui.m_useBtn->setEnabled(mayBeUsed(shown) && !isSent);
    const bool isForbiddenExclusive = !mayBeUsed(shown) && shown.skillCategory == KingSkill::Exclusive;
    ui.m_useBtn->setTitle(getLang(isForbiddenExclusive ? "146336" : hasLocated() ? "146365" : "102137"));

    const bool isDecree = shown.effectType == KingSkill::Decree;
    ui.m_tipsTxt->setVisible(!isCollected);
    ui.m_tipsTxt->setFontSize(isDecree ? 16 : 20);
    // The order decides: a skill that may not be used says so even if its donations are released,
    // and a released decree tells of the release. The text is hidden during a collection, so its
    // value does not matter then.
    ui.m_tipsTxt->setString(!mayBeUsed(shown)           ? getLang("146337")
                            : given.isReleased && given ? getLang("146349")
                            : isDecree                  ? getLang("146399")
                                                        : "");
  }

  // Needs at least one amount, since the first is read without a check; a second one brings the
  // second button.
  void showDonations(const Donations& given) {
    fillBar(*ui.m_sprBar, *ui.m_nodeBar, ratio(given.has, given.need));
    ui.m_barTxt->setString(std::to_string(given.has) + "/" + std::to_string(given.need));
    const bool hasChoice = given.amounts.size() > 1;
    ui.m_use1Btn->setTitle(getLang("146369", given.amounts[0]));
    // Measured from the second button, which is not moved here, so repeated refreshes do not shift
    // it further. A single button stands 50 above that place, the upper one of two 100 above it.
    ui.m_use1Btn->setPositionY(ui.m_use2Btn->getPositionY() + (hasChoice ? 100 : 50));
    ui.m_use1Btn->setEnabled(!isSent);
    ui.m_use2Btn->setVisible(hasChoice);
    ui.m_use2Btn->setEnabled(!isSent);
    if (hasChoice) ui.m_use2Btn->setTitle(getLang("146369", given.amounts[1]));
  }

  // The use. `option` is the button of an amount that the player gives, or 0.

  void ask(int option) {
    const KingSkill* wanted = mayUseSkillsHere() ? skill() : nullptr;
    if (!wanted) return;
    // This comes before isUsable(), which would refuse because the skill is still cooling down. It
    // also needs the null check above, as hasLocated() reads the skill.
    if (hasLocated()) return use(0);
    if (!isUsable(*wanted)) return;
    // At most one question is put: a running effect of this skill is asked about first, and
    // another skill that would be replaced only if there is none.
    if (record() && secondsLeft(record()->et) > 0) return confirm(getLang("146334"), option);
    if (const KingSkill* former = replaced(*wanted))
      return confirm(getLang("146335", getLang(wanted->name), getLang(former->name)), option);
    use(option);
  }

  /// Lets the line blink that tells why not.
  bool isUsable(const KingSkill& wanted) {
    // None is left out below, so a condition that no line tells does not make rows without a fact
    // blink.
    const UseFact obstacle = factOf(useCondition(wanted, record()));
    for (auto& row : rows) {
      if (obstacle != UseFact::None && row.getFact() == obstacle) row.flash();
    }
    return useCondition(wanted, record()) == UseCondition::Usable;
  }

  void confirm(const std::string& question, int option) {
    // Time passes while the question stands, so the skill and its condition are checked again
    // before the use.
    YesNoDialog::showCancelButton(YesNoDialog::show(question, whileAlive([this, option] {
                                                      if (skill() && isUsable(*skill())) use(option);
                                                    })));
  }

  /// Of some skills a kingdom has only one in effect.
  static const KingSkill* replaced(const KingSkill& wanted) {
    const KingRights& rights = KingRights::getInstance();
    const KingRightData* hall = KingRights::getInstance().data();
    // Null means that nothing has to give way: the wanted skill is not exclusive, the hall is
    // unknown, or no exclusive skill has effect time left. Otherwise the first match in kssn is
    // named.
    if (wanted.skillCategory != KingSkill::Exclusive || !hall) return nullptr;
    for (const auto& [id, record] : hall->kssn) {
      const KingSkill* other = rights.skill(id);
      if (other && other->skillCategory == KingSkill::Exclusive && secondsLeft(record.et) > 0) return other;
    }
    return nullptr;
  }

  void use(int option) {
    const KingSkill* wanted = skill();
    if (!wanted || isSent) return;
    // An aimed skill sends nothing from here; the next window gets the folder and the id. They are
    // copied into the function, so that it does not read members of a window that is closing.
    if (wanted->isAimed())
      return closeThen([arguments = Value{{"path", rootPath}, {"id", skillId}}] {
        openWindow("kingrights.KingRightsFindCityViewPlus", arguments);
      });
    // No command is sent for this kind either. If the version check fails, the tap has no effect
    // and the window stays open.
    if (wanted->effectType == KingSkill::Harvest) {
      if (checkVersion("2.0.14")) closeThen([] { openWindow("game.WorldMapView.MoveToView", {{"from", 1}}); });
      return;
    }
    // Stays empty except for a red packet, whose text names the office and the player. If either
    // is missing, the use is dropped without a message.
    std::string value;
    if (wanted->effectType == KingSkill::RedPacket) {
      const std::string office = playerRecord().getProperty("officer").text();
      const std::string name = playerRecord().getProperty("name").text();
      if (office.empty() || name.empty()) return;
      value = getLang("146367", officeName(office), name);
    }
    const bool isAccepted = kingRightsSendUseSkillCMD(skillId, option, value);
    // The answer may have come already, or the player has been logged out.
    const KingSkill* shown = skill();
    // A command that was not accepted leaves the flag false, so it does not hold the buttons back.
    isSent = isAccepted && shown && isUseAsked(*shown);
    if (shown) showButtons(*shown);
  }

  struct Ui : HallLayout {
    Ui() : HallLayout("KingRightsNewTipLuaView") {}
    OUTLET(Node, m_clickArea);
    OUTLET(Label, m_skillName);
    OUTLET(Label, m_descTxt);
    OUTLET(Label, m_tipsTxt);
    OUTLET(ControlButton, m_useBtn, "onUseClick");
    OUTLET(Node, m_head);
    OUTLET(Node, m_nodeItem1);
    OUTLET(Node, m_nodeItem2);
    OUTLET(Node, m_nodeItem3);
    OUTLET(Node, m_nodeItem4);
    OUTLET(Node, m_nodeItem5);
    OUTLET(Node, m_nodeBottom);
    OUTLET(Node, m_nodeWithBar);
    OUTLET(Node, m_nodeBar);
    OUTLET(Scale9Sprite, m_sprBar, m_nodeWithBar);
    OUTLET(Label, m_barTxt, m_nodeWithBar);
    OUTLET(ControlButton, m_use1Btn, m_nodeWithBar, "onUseClick1");
    OUTLET(ControlButton, m_use2Btn, m_nodeWithBar, "onUseClick2");
  } ui;
  const std::string rootPath;
  const std::string skillId;
  std::vector<UseLineRow> rows;
  Ref<Countdown> countdown;
  WaitGuard wait{waitOver()};
  bool isSent = false;  ///< a use whose answer is awaited, or another one's that it has to wait for
};
const RegisterScreen<KingRightsNewTipView> screen{"kingrights.KingRightsNewTipViewPlus"};

}  // namespace

}  // namespace kingdom
