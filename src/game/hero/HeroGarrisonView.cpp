/*
 * Lets the player choose a hero from a strip, see what it gives to each bonus of a building, and
 * station it there or call it back. The strip sets `chosen`; showHero() then writes the hero's
 * values into heroColumn, and showOffer() sets the button and colours by what offer() allows. In
 * build(), listBonuses() has to run before addHeroes(), because the first showHero() needs the
 * labels that it makes. When news of heroes comes, the strip and the offer are refreshed while the
 * choice stays.
 */
#include <algorithm>
#include <cctype>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "game/hero/HeroListNode.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroEffects.h"
#include "game/hero/heroNews.h"
#include "game/hero/heroOperations.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/OpenEvent.h"
#include "screen/coverCrop.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Whether a text that lists ids has that one, not just a longer one around it.
bool hasId(std::string_view list, std::string_view id) {
  const auto isDigit = [list](std::size_t at) {
    // For a match at the very start, `at - 1` wraps round to the largest number. The range check
    // turns that into "no digit", so the start of the list counts as a border.
    return at < list.size() && std::isdigit(static_cast<unsigned char>(list[at])) != 0;
  };
  // An empty id would be found at the first place and could pass for a match.
  if (id.empty()) return false;
  // In "112;12" the id "12" is first found inside "112" and refused for the digit before it; the
  // search goes on and accepts the second one. In "112" alone it is not found.
  for (auto at = list.find(id); at != std::string_view::npos; at = list.find(id, at + 1)) {
    if (!isDigit(at - 1) && !isDigit(at + id.size())) return true;
  }
  return false;
}

double heroSum(const std::string& heroId, const HeroBonus& bonus) {
  double sum = 0;
  // What this hero gives by itself, apart from the player's total that listBonuses() shows beside
  // it.
  for (const auto& effect : bonus.effects) sum += heroEffect(heroId, effect);
  return sum;
}

/// Where the player stations a hero in a building of the city, or calls the one back who is there.
class HeroGarrisonView : public PopupView {
 public:
  /// {"buildId": the kind of building, "uuid", "garrisonState": whether heroes may come and go}
  explicit HeroGarrisonView(const Value& arguments)
      : garrison(garrisonOf(arguments["buildId"].text())),
        building(arguments["uuid"].text()),
        isAllowed(arguments["garrisonState"].flag()) {}

  void build() override {
    load(ui);
    beginPanel();
    call("setModelLayerOpacity", Arguments::of(0));
    fitScreen();
    writeTexts();
    listBonuses();
    ui.m_btnGarrison.on([this] { stationOrWithdraw(); });
    ui.m_tipBtn.on([] { LuaController::showFAQ("45247"); });
    addHeroes();
    refreshOn({HeroNews::Heroes}, [this] {
      strip->refresh();
      showOffer();
    });
    constexpr const char* lesson = "3494100";
    auto& guide = host("GuideController");
    if (guide.call("checkSubGuide", lesson).flag()) guide.call("triggerSubGuide", lesson);
  }

  Ref<Node> getGuideNode(const std::string& key) override {
    if (key != "LUA_HG_eff1" && key != "LUA_HG_eff2") return nullptr;
    // The key is copied into the callback, which is called after this method has returned.
    host("GuideController").call("setCallback", Value([key] {
                                   CCSafeNotificationCenter::postNotification(GUIDE_INDEX_CHANGE, key);
                                 }));
    return key == "LUA_HG_eff1" ? ui.m_buffNode1 : ui.m_buffNode2;
  }

  bool onTouchBegan(Point) override { return true; }

 private:
  /// What can be done with the chosen hero here.
  enum class Offer { Nothing, Station, Withdraw };

  Offer offer() const {
    const HeroRef hero = HeroManager::getInstance().hero(chosen);
    // Beyond being found, a hero needs a 1 in its row's "garrison" field to be stationed at all.
    if (!hero || hero->field("garrison") != "1") return Offer::Nothing;
    if (hero->state == HeroState::Free) return Offer::Station;
    // A hero stationed in another building can't be called back from here, so it offers nothing.
    return hero->state == HeroState::Garrison && hero->building == building ? Offer::Withdraw : Offer::Nothing;
  }

  /// What a phone has in height beyond the layout lies below it.
  void fitScreen() {
    const Size screen = engine().getScreenSize();
    const auto ground = CCLoadSprite::createSprite("arcdlg.png");
    if (ground) {
      ground->setAnchorPoint({0, 0});
      showCropped(*ground, ground->getFrame(), screen);
      addChild(ground, -1);
    }
    // A pad takes the whole screen as its size and needs none of the shifts below.
    if (CCCommonUtilsForLua::isIosAndroidPad()) return setContentSize(screen);
    // On a screen 1136 high with a layout of 960, this is 176: the bottom part and the background
    // move down by 176, the flag by half of it, 88.
    const double extra = screen.height - ui.nodeccb->getContentSize().height;
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - extra);
    ui.m_flagNode->setPositionY(ui.m_flagNode->getPositionY() - extra / 2);
    if (ground) ground->setPositionY(-extra);
    if (extra > 1) ui.m_flagNode->setScale(1.3);
  }

  void writeTexts() {
    const std::string title = garrison.title.empty() ? "" : getLang(garrison.title);
    ui.m_titleTxt->setString(getLang("169616"));
    ui.m_buffTitle1->setString(title.empty() ? getLang("169618") : title);
    ui.m_buffTitle2->setString(getLang("169634"));
    ui.m_buffTitle3->setString(getLang("169635"));
    ui.m_labelMessage->setString(getLang("169620"));
    // The guide points at these nodes, so they take the size of their titles, which is known only
    // after the texts are set.
    ui.m_buffNode1->setContentSize(ui.m_buffTitle2->getContentSize());
    ui.m_buffNode2->setContentSize(ui.m_buffTitle3->getContentSize());
  }

  void listBonuses() {
    const Size room = ui.m_buffListNode->getContentSize();
    const auto view = ui.m_buffListNode->add(make<ScrollView>(room));
    const auto write = [&view](const std::string& text, Point at, Color color) {
      const auto label = view->getContainer()->add(make<Label>(text, 18));
      label->setAnchorPoint({0, 0});
      label->setPosition(at);
      label->setColor(color);
      return label;
    };
    double y = 5;
    // Turns the member itself round, so calling this twice would turn the order back. Since y
    // grows upwards, the last bonus is written first and the first ends at the top.
    std::ranges::reverse(garrison.bonuses);  // from the bottom up
    for (const auto& bonus : garrison.bonuses) {
      // One special effect is enough to give the name of the whole bonus the other colour.
      const bool isSpecial = std::ranges::any_of(
          bonus.effects, [this](const std::string& effect) { return hasId(garrison.special, effect); });
      const auto name = write(getLang(bonus.name), {20, y}, isSpecial ? Color{182, 209, 234} : Color{234, 211, 148});
      write(bonus.format(CC_ITOA_1(playerEffect(bonus.effects))), {398, y}, {226, 178, 133});
      // Empty for now: showHero() writes the value and showOffer() the colour. The bonus is kept
      // beside its label because it is needed again for each chosen hero.
      heroColumn.push_back({write("", {525, y}, {}), bonus});
      const double height = name->getContentSize().height;
      // A name with hardly any height still takes a line of 21. With the gap of 8 that makes a
      // step of 29, while a name 22 high makes 30.
      y += (height < 5 ? 21 : height) + 8;
    }
    view->setScrollSize({room.width, y});
    // Scrolls only when the rows fill the room.
    view->setBounceable(y >= room.height);
    view->setTouchEnabled(y >= room.height);
    // Starts at the top, where the first bonus is.
    view->setContentOffset(view->minContainerOffset());
  }

  void addHeroes() {
    strip = ui.m_heroListNode->add(make<HeroListNode>(ui.m_heroListNode->getContentSize().height, faceOfHero));
    strip->chosen = [this](const std::string& heroId) {
      chosen = heroId;
      showHero();
    };
    std::vector<std::string> heroes;
    std::string stationed;
    for (const auto& hero : HeroManager::getInstance().heroes()) {
      // Heroes stationed elsewhere are listed too, though offer() gives nothing for them.
      if (!hero->isOwned || (hero->state != HeroState::Free && hero->state != HeroState::Garrison)) continue;
      heroes.push_back(hero->id);
      // Without a uuid, heroes that are stationed nowhere could match by their own empty one.
      if (!building.empty() && hero->building == building) stationed = hero->id;
    }
    showHero();  // nobody, if the strip is empty
    strip->show(heroes);
    // Needs the strip to be filled already. The id is "" when nobody is stationed here.
    strip->putFirst(stationed);
  }

  void showHero() {
    for (const auto& [label, bonus] : heroColumn)
      label->setString(chosen.empty() ? "" : bonus.format(CC_ITOA_1(heroSum(chosen, bonus))));
    showOffer();
  }

  void showOffer() {
    const Offer now = offer();
    ui.m_btnGarrison->setTitle(getLang(now == Offer::Withdraw ? "111906" : "169616"));
    // Also disabled while a request for this building is running, so that it can't be sent twice.
    ui.m_btnGarrison->setEnabled(!isAsked(building) && now != Offer::Nothing);
    const Color color = now == Offer::Station    ? Color{53, 195, 46}
                        : now == Offer::Withdraw ? Color{226, 178, 133}
                                                 : Color{115, 115, 115};
    for (const auto& entry : heroColumn) entry.label->setColor(color);
  }

  void stationOrWithdraw() {
    // When heroes may not come and go, a tap only tells so and changes nothing.
    if (!isAllowed) {
      YesNoDialog::show(getLang("169698"));
      return;
    }
    // The hero's state can have changed since the button was drawn. Then nothing is sent and the
    // button is brought up to date.
    if (offer() == Offer::Nothing) return showOffer();
    // Both functions take the same arguments, so the offer only has to pick one.
    const auto act = offer() == Offer::Withdraw ? withdrawHero : stationHero;
    act(chosen, building, whileAlive([] { CCSafeNotificationCenter::postNotification("UpdateGarrisonHeroState"); }),
        {});
  }

  struct Ui : Layout {
    Ui() : Layout("GarrisonView.ccbi", {.viewType = 1}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(ControlButton, m_btnGarrison, "onGarrisonClick");
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
    OUTLET(Label, m_buffTitle1);
    OUTLET(Label, m_buffTitle2);
    OUTLET(Label, m_buffTitle3);
    OUTLET(Node, m_buffNode1);
    OUTLET(Node, m_buffNode2);
    OUTLET(Label, m_labelMessage);
    OUTLET(Node, m_buffListNode);
    OUTLET(Node, m_heroListNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_flagNode);
  } ui;

  /// What the chosen hero gives of a bonus.
  struct HeroValue {
    Ref<Label> label;
    HeroBonus bonus;
  };
  // One entry for each bonus, filled by listBonuses() and read by showHero() and showOffer().
  std::vector<HeroValue> heroColumn;
  Ref<HeroListNode> strip;
  HeroGarrison garrison;
  std::string building;  ///< its uuid
  bool isAllowed;
  std::string chosen;  ///< the id of a hero, or ""
};

const RegisterScreen<HeroGarrisonView> screen{"game.hero.HeroGarrisonView"};
// Uses the path of `screen`, so it has to stand below it: objects of one source file are
// initialized in the order of their definitions.
const OpenEvent opener{"onOpen_HeroGarrisonView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
