/*
 * Shows why a hero is away: a captured one with its captor and the item that ends its life, a dead
 * one with the time until it revives. The constructor fills the lasting parts of the shared layout
 * once, and show() then switches them for each hero. The countdown and the button read the stored
 * hero whenever they run, so show() stores it before anything else. Paying goes through a question
 * that looks the hero up anew by its id.
 */
#include "game/hero/NewUI/HeroAbsence.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/hero/HeroManager.h"
#include "game/hero/NewUI/HeroMainUi.h"
#include "game/hero/heroNews.h"
#include "game/hero/heroOperations.h"
#include "game/utility/utilityFunc.h"
#include "screen/PopupView.h"
#include "screen/buyDialog.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/names.h"

namespace kingdom {

namespace {

/// What a captured hero takes its life with.
constexpr const char* poison = "211185";

}  // namespace

HeroAbsence::HeroAbsence(HeroMainUi& layout) : ui(layout) {
  fate = ui.m_heroTimeNode->add(make<Label>(getLang("164885"), 22));
  fate->setColor({161, 161, 161});
  fate->setAlignment(Align::Left);
  fate->setAnchorPoint({0, 1});
  fate->setPosition(ui.m_itemName->getPosition() - Point{0, 50});
  ui.m_itemName->setString(nameById(poison));
  const Size place = ui.m_killItemNode->getContentSize();
  showIcon(*ui.m_killItemNode, {{itemPicture(poison), place.width * 1.1}});
  for (const auto& icon : ui.m_killItemNode->getChildren()) icon->setPosition(place.width / 2, place.height / 2);
  ui.m_btnKill.on([this] { sacrifice(); });

  revival = add(make<Countdown>(
      [this]() -> TimeLeft {
        // Before the first show() there is no hero yet, so the countdown gets an empty time
        // instead of reading null.
        if (!hero || hero->state != HeroState::Dead || hero->revivedAt <= 0) return {};
        // The second number is the whole span from capture to revival. With capturedAt 1000,
        // revivedAt 4600 and a clock at 1900, 2700 of 3600 are left.
        return {hero->revivedAt - static_cast<double>(getTimeStamp()), hero->revivedAt - hero->capturedAt};
      },
      [this](const TimeLeft& time) {
        ui.m_labelTime->setString(time ? getLang("164917") + time.text() : "");
        ui.m_timeBar->setScaleX(hero && hero->capturedAt > 0 ? time.part() : 0);
      }));
}

void HeroAbsence::show(const HeroRef& shown) {
  hero = shown;
  const bool isCaptured = hero->state == HeroState::Captured;
  for (const Ref<Node>& node :
       {Ref<Node>(fate), Ref<Node>(ui.m_itemName), Ref<Node>(ui.m_btnKill), ui.m_killItemNode.get()}) {
    node->setVisible(isCaptured);
  }
  ui.node_countdown->setVisible(hero->state == HeroState::Dead);
  revival->refresh();
  ui.node_prisoner->setVisible(isCaptured && !hero->captorName.empty());
  if (ui.node_prisoner->isVisible()) showCaptor();
}

void HeroAbsence::showCaptor() {
  Node& lines = *ui.node_prisoner;
  lines.removeAllChildren();
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  const auto write = [&](const std::string& markup, double y, std::function<void()> tapped) {
    const auto line = lines.add(make<RichText>((isTablet ? "<s 48>" : "<s 24>") + markup, 600));
    line->setAnchorPoint({1, 1});
    line->setPositionY(y);
    line->setLinkHandler([tapped = std::move(tapped)](const std::string&) { tapped(); });
  };
  const std::string captor = allianceTag(hero->captorAlliance) + hero->captorName;
  // The captor's name is free text, so it is escaped lest its characters be read as markup. The
  // link keeps its own copy of the uid and so doesn't depend on which hero is shown later.
  write("<c ca965dff>" + getLang("169753") + "<c 00ff00ff><h " + RichText::escaped(captor) + "@1>", 0,
        [uid = hero->captorUid] {
          if (!uid.empty()) openHostScreen("RoleInfoView", {{"uid", uid}});
        });
  // With tile 0 the captor's line stands alone, without coordinates.
  if (hero->tile == 0) return;
  const Value point = host("WorldController").call("getPointByIndex", hero->tile);
  write("<c 00ff00ff><h X:" + point[0].text() + " Y:" + point[1].text() + "@1>", isTablet ? -100 : -50,
        [tile = hero->tile] { goToTile(tile); });
}

void HeroAbsence::sacrifice() {
  if (!hero) return;
  // He may have come free while the screen still shows him captured.
  if (hero->state != HeroState::Captured) return CCSafeNotificationCenter::postNotification(HeroNews::Heroes);
  const auto item = getToolInfo(poison);
  if (item && item->count > 0) {
    // Keeps the id and not the hero, and checks the state each time it is called: nullopt means
    // there is nothing to ask, because he is free, gone or already the subject of a request.
    const auto look = [id = hero->id]() -> std::optional<Deal> {
      const HeroRef now = HeroManager::getInstance().hero(id);
      if (!now || now->state != HeroState::Captured || isAsked(id)) return std::nullopt;
      return Deal{.question = getLang("164918")};
    };
    askToPay(*this, look, [id = hero->id](const Deal&) { sacrificeHero(id); });
  } else {
    openItemSource(poison);
  }
}

}  // namespace kingdom
