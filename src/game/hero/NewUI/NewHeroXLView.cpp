/*
 * Lets the player refine a hero's attributes for fragments, change their kinds for gold, lock
 * single ones and take a refining back, with a second page that lists all effects. show() first
 * renews offer, the snapshot of prices and limits that the rest of the view reads, and then paints
 * from it. Taps pass through checks and questions before a request goes to the server; the answer
 * comes back as news, and its kind tells the rows what to animate. The prices last agreed to are
 * remembered, so that a question appears only when a price has changed.
 */
#include <set>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/hero/HeroManager.h"
#include "game/hero/NewUI/AttributeList.h"
#include "game/hero/NewUI/RefineRow.h"
#include "game/hero/NewUI/RefineUi.h"
#include "game/hero/heroFigures.h"
#include "game/hero/heroNews.h"
#include "game/hero/heroOperations.h"
#include "game/hero/recruitment.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/buyDialog.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"
#include "screen/scrollDown.h"

namespace kingdom {

namespace {

constexpr Color affordable{255, 233, 108};
constexpr int batch = 10;

void showPrice(Label& label, std::int64_t price, std::int64_t held) {
  label.setString(std::to_string(price));
  label.setColor(held >= price ? affordable : colors::red);
}

/// Refines the attributes of one hero, and lists them all on a second page.
class NewHeroXLView : public PopupView {
 public:
  explicit NewHeroXLView(const Value& arguments) : hero(HeroManager::getInstance().hero(arguments["heroId"].text())) {}

  void build() override {
    if (!hero) return giveUp();
    load(ui);
    beginPanel(getLang("102136"), MainBar::Hero);
    fit();
    rows = ui.m_infoList->add(make<ScrollView>(ui.m_infoList->getContentSize()));
    refined = ui.node_XL_List1->add(make<AttributeList>(ui.node_XL_List1->getContentSize()));
    // Taken before anything is moved. showFree() and placeButtons() start from these values and
    // not from the present positions, so repeated calls don't push the nodes further each time.
    pricePlace = ui.txt_btnGoldNum->getPosition();
    kindsPlace = ui.node_btnXLCT->getPositionX();
    valuesPlace = ui.node_btnXLSX->getPositionX();
    writeTexts();
    addLink(*ui.node_hyperTitle, "<s 24><c f0440fff>", "169776", [this] {
      openWindow("game.hero.NewUI.NewHeroXLPopUpView", {{"heroId", hero->id}});
    });
    addLink(*ui.node_backTxt, "<s 18><c da965dff>", "115035", [this] { takeBack(); });
    addButtons();
    listOtherEffects();
    showPage(true);
    listen();
  }

 protected:
  void onEnter() override {
    placeButtons();
    show(RefineNews::Other);
    // What the player sees on entering counts as known, so the first change of kinds brings no
    // question about the price. It must follow show(), which fills offer. The price in fragments
    // is left out while a refining is free, because showFree() then hides it.
    lastGold = offer.gold;
    if (HeroManager::getInstance().freeRefines() <= 0) lastFragments = offer.fragments;
  }

 private:
  // Set up

  void fit() {
    const double beyond = std::max(heightBeyondPhone(), 0.0);
    const Ref<Node> ground = add(make<ColorLayer>(colors::black, 255, engine().getScreenSize()), -1);
    ground->setPositionY(-beyond);
    growDown(*ui.m_bg, beyond);
    // The list grows by one row less than the panel, but doesn't shrink: if the screen has less
    // than a row to spare, it keeps its height.
    growDown(*ui.m_infoList, std::max(beyond - RefineRow::size.height, 0.0));
    ui.node_Bottom->setPositionY(ui.node_Bottom->getPositionY() - beyond);
    if (const auto body = createHeroBody(hero->id, 852 + beyond - 300)) {
      body->setOpacity(40);
      ui.img_heroBody->addChild(body);
    }
  }

  void writeTexts() {
    ui.txt_btnXLTitle->setString(getLang("169774"));
    ui.txt_btnSXTitle->setString(getLang("169635"));
    ui.txt_title->setString(getLang("169775"));
    ui.txt_titleList->setString(getLang("169774"));
    ui.txt_btnFragmentName->setString(getLang("169779"));
    ui.txt_btnGoldName->setString(getLang("169778"));
    ui.txt_btnGoldName_10->setString(getLang("9400933"));
    ui.txt_XL_title1->setString(getLang("169774"));
    ui.txt_XL_title2->setString(getLang("169781"));
  }

  static void addLink(Node& place, const std::string& look, const char* text, std::function<void()> tapped) {
    // The text is escaped because it stands inside the markup of the link, where signs of its own
    // could be read as tags.
    const auto link = place.add(make<RichText>(look + "<h " + RichText::escaped(getLang(text)) + "@1>"));
    link->setLinkHandler([tapped = std::move(tapped)](const std::string&) { tapped(); });
  }

  void addButtons() {
    ui.btn_XL.on([this] { showPage(true); });
    ui.btn_SX.on([this] { showPage(false); });
    ui.btn_XLSX.on([this] { ask([this] { refineOnce(); }); });
    ui.btn_XLSX_10.on([this] { refineTenTimes(); });
    ui.btn_XLCT.on([this] { changeKinds(); });
    ui.btn_back.on([this] { takeBack(); });
    ui.btn_fragment.on([this] { seekFragments(*hero); });
    ui.btn_talent.on([this] { openPanel("game.hero.HeroTalentView", {{"heroId", hero->id}, {"skillId", ""}}); });
  }

  void listen() {
    // The second value travels through show() to isNew(), which picks the rows to turn over.
    const std::pair<const char*, RefineNews> all[] = {
        {HeroNews::Heroes, RefineNews::Other},         {HeroNews::RefineOpened, RefineNews::Opened},
        {HeroNews::RefinedValues, RefineNews::Values}, {HeroNews::RefinedKinds, RefineNews::Kinds},
        {HeroNews::RefineLock, RefineNews::Lock},      {HeroNews::RefineTakenBack, RefineNews::TakenBack}};
    for (const auto& [name, news] : all) observe(name, [this, news = news](const Value&) { show(news); });
    // These change what the player holds and not what the hero has, so the prices are painted
    // again and the rows are left alone.
    for (const char* name : {MSG_TOOL_CHANGE, MSG_CITY_RESOURCES_UPDATE, HeroNews::Fragments})
      observe(name, [this](const Value&) { showOffer(); });
    observe("hero_info_onBackPost", [this](const Value&) { takeBack(); });
  }

  // Show

  void showPage(bool isRefining) {
    ui.node_XL->setVisible(isRefining);
    ui.node_SX->setVisible(!isRefining);
    // The button of the open page is the one that can't be pressed.
    ui.btn_XL->setEnabled(!isRefining);
    ui.btn_SX->setEnabled(isRefining);
  }

  /// Without the button for ten times at once, the other two share its place.
  void placeButtons() {
    const Value statuses = sharedData().getProperty("statusMap");
    // Asks for the switch and the player's status together; if either is missing, the button goes.
    const bool hasBatch = isFunOpenByKey("general_random_effect_10times") && statuses.has("509047");
    // A quarter of the distance between the last two buttons. With buttons at 100, 300 and 500 it
    // is 50, so the remaining two go to 150 and 450 and stay centred on 300.
    const double spare = hasBatch ? 0 : (ui.node_btnXLSX_10->getPositionX() - valuesPlace) / 4;
    ui.node_btnXLSX_10->setVisible(hasBatch);
    ui.node_btnXLCT->setPositionX(kindsPlace + spare);
    ui.node_btnXLSX->setPositionX(valuesPlace + 3 * spare);
  }

  void show(RefineNews news) {
    // First of all, since the prices, the number of rows and the questions asked later come from
    // it.
    offer = RefineOffer(*hero);
    ui.node_back->setVisible(hero->canTakeBack);
    showOffer();
    showRows(news);
    listRefined();
  }

  void showOffer() {
    if (offer.fragment.empty()) return;
    const IconPicture fragment{itemPicture(offer.fragment), 30};
    showIcon(*ui.node_fragment, {{fragment.picture, 35}});
    showIcon(*ui.node_btnFragment, {fragment});
    showIcon(*ui.node_btnFragment_10, {fragment});
    showIcon(*ui.node_btnGold, {{"ui_gold.png", 30}});
    const std::int64_t held = itemCount(offer.fragment);
    ui.node_fragmentNum->removeAllChildren();
    ui.node_fragmentNum->add(make<RichText>("<s 18><c ffe6afff>" + std::to_string(held)));

    // New values need an attribute that isn't at its end, so isFull blocks both buttons for them.
    // Changing the kinds needs only some attribute.
    const bool hasAny = !hero->attributes.empty();
    ui.btn_XLSX->setEnabled(hasAny && !offer.isFull);
    ui.btn_XLSX_10->setEnabled(hasAny && !offer.isFull);
    ui.btn_XLCT->setEnabled(hasAny);
    // The names of the labels mislead here: txt_btnFragmentNum holds the price in gold for new
    // kinds, txt_btnGoldNum and txt_btnGoldNum_10 the prices in fragments for new values.
    showPrice(*ui.txt_btnFragmentNum, offer.gold, GlobalDataCtr::getPlayerGold());
    showPrice(*ui.txt_btnGoldNum, offer.fragments, held);
    showPrice(*ui.txt_btnGoldNum_10, batch * offer.fragments, held);
    // Comes after showPrice(), whose text and colour it replaces when a refining is free.
    showFree(HeroManager::getInstance().freeRefines() > 0);
  }

  /// "Free" takes the place of the price and all that belongs to it.
  void showFree(bool isFree) {
    Label& price = *ui.txt_btnGoldNum;
    // The price label itself stays visible, since it is the one that says "free".
    for (const auto& part : ui.node_btnXLSXtxt->getChildren()) part->setVisible(!isFree || part.get() == &price);
    price.setPosition(pricePlace);
    if (!isFree) return;
    price.setString(getLang("103672"));
    price.setColor(affordable);
    const Point middle = ui.btn_XLSX->getParent()->convertToWorldSpace(ui.btn_XLSX->getBoundingBox().center());
    // Moves the label by the gap between its own centre and that of the button. If the layout has
    // it at 110, its box is centred on 120 and the button on 100, it goes to 90. The text and the
    // old position must be set before, because the box depends on both.
    price.setPosition(pricePlace + price.getParent()->convertToNodeSpace(middle) - price.getBoundingBox().center());
  }

  /// They keep their place, so that the player doesn't lock another one than he means.
  void showRows(RefineNews news) {
    // Read before the rows are removed and given back at the end; replacing them would otherwise
    // lose the scrolled place.
    const double way = scrolledDown(*rows);
    Node& place = *rows->getContainer();
    place.removeAllChildren();
    double top = RefineRow::size.height * static_cast<double>(offer.rows);
    rows->setScrollSize({RefineRow::size.width, top});
    for (std::size_t i = 0; i < offer.rows; ++i) {
      const auto row = place.add(make<RefineRow>(*hero, i, news, shownBars[i]));
      // Rows are placed from the top down: three rows of height h stand at 2h, h and 0, with the
      // first attribute highest.
      row->setPositionY(top -= RefineRow::size.height);
      row->opened = [this] { ask([this] { openRefining(hero->id); }); };
      row->lockChanged = [this, i](bool isLocked) { lock(i, isLocked); };
      // The row is flattened to nothing in 0.1 seconds and opens again in 0.3.
      if (isNew(i, news)) row->runAction(sequence({scaleTo(0.1, 1, 0), scaleTo(0.3, 1, 1)}));
    }
    scrollDown(*rows, way);
  }

  /// Whether a row turns over. One that has reached the highest value does so for the last time.
  bool isNew(std::size_t place, RefineNews news) {
    const auto& all = hero->attributes;
    // A newly opened attribute is the last one, so of four only place 3 turns over.
    if (news == RefineNews::Opened) return place + 1 == all.size();
    if (news != RefineNews::Values || place >= all.size() || finished.contains(place)) return false;
    // Besides answering, this takes a note, so it may be called just once for each row and piece
    // of news. The row still turns when it reaches the highest value, and the next news about
    // values finds it in finished.
    if (all[place].value >= all[place].max) finished.insert(place);
    return true;
  }

  void listRefined() {
    auto kinds = refineKindsOf(hero->id);
    std::vector<AttributeLine> lines;
    for (const auto& attribute : hero->attributes) {
      const RefineKind& kind = kinds[attribute.id];
      lines.push_back({.name = kind.name, .value = kind.format(CC_ITOA_1(attribute.value))});
    }
    refined->show(lines, true, true);
  }

  void listOtherEffects() {
    std::vector<AttributeLine> lines;
    const auto effects = unrefinedEffects(*hero);
    for (const auto& effect : effects) {
      if (effect.sum != 0) lines.push_back({.name = effect.name, .value = effect.format(effectNumber(effect.sum))});
    }
    const auto list = ui.node_XL_List2->add(make<AttributeList>(ui.node_XL_List2->getContentSize()));
    list->show(lines, true, !effects.empty() && effects.front().sum != 0);
  }

  // Refine

  /// One request at a time, so that a second tap doesn't pay twice.
  void ask(const std::function<void()>& request) {
    // Requests are kept apart by the hero's id, the same one that lock() and agree() ask about.
    if (!isAsked(hero->id)) request();
  }

  /// Goes on when the player agrees to what `question` says, and at once when that is nothing. `dialog` may ask it in a
  /// way of its own.
  void agree(const std::function<std::string()>& question, const std::function<void()>& next,
             const decltype(Deal::ask)& dialog = {}) {
    // The question is put together when look runs, so it speaks of the offer at that moment. No
    // deal comes back while a request is under way, which keeps the question from being asked
    // then.
    const auto look = [this, question, dialog]() -> std::optional<Deal> {
      if (isAsked(hero->id)) return std::nullopt;
      return Deal{.question = question(), .ask = dialog};
    };
    askToPay(*this, look, [next](const Deal&) { next(); });
  }

  void refineOnce() {
    // Fragments are counted only if nothing is free. refineTenTimes() has no such exception: at a
    // price of 5 it wants 50, free refinings or not.
    if (HeroManager::getInstance().freeRefines() <= 0 && itemCount(offer.fragment) < offer.fragments)
      return seekFragments(*hero);
    agree([this] { return fragmentQuestion(1); }, [this] { refineOrTakeBack(); });
  }

  void refineTenTimes() {
    if (itemCount(offer.fragment) < batch * offer.fragments) return seekFragments(*hero);
    agree([this] { return fragmentQuestion(batch); }, [this] { agreeToBatch(); });
  }

  /// None while the price is that of last time.
  std::string fragmentQuestion(int times) const {
    const bool isFree = HeroManager::getInstance().freeRefines() > 0;
    // If 5 was paid last and the price is now 8, the player is asked, with 8 for a single refining
    // and 80 for ten. Without a remembered price there is nothing to compare, and no question. A
    // full offer gets none either.
    const bool isOther = lastFragments && *lastFragments != offer.fragments;
    if (isFree || !isOther || offer.isFull || offer.wasFull) return "";
    return getLang("169812", offer.unlocked, times * offer.fragments, itemName(offer.fragment));
  }

  /// The player is asked once a day.
  void agreeToBatch() {
    constexpr const char* key = "setHeroXLDayTomorrowTime";
    const std::string today = std::to_string(GlobalDataCtr::getNextReset());
    // The stored value is the time of the next reset, which stays the same until that has passed;
    // a different one means a new day. It is stored before the dialog opens, so a player who
    // declines isn't asked again that day either.
    if (engine().defaults.getStringForKey(key) == today) return refine(batch);
    engine().defaults.setStringForKey(key, today);
    const auto withCancelButton = [](const Deal& deal, auto agreed) {
      YesNoDialog::showCancelButton(YesNoDialog::show(deal.question, std::move(agreed)));
    };
    agree([this] { return getLang("9400934", batch * offer.fragments); }, [this] { refine(batch); }, withCancelButton);
  }

  /// What has grown can be had back only until the next refining, so the player is reminded once.
  void refineOrTakeBack() {
    if (!hero->hasGrown) return refine(1);
    const auto own = HeroManager::getInstance().change(hero->id);
    if (!own) return;  // the player has logged out
    // Cleared before either way on, so that the next tap refines without a reminder, whatever the
    // player does with the window. It goes through change() since that gives the record that may
    // be altered.
    own->hasGrown = false;
    const double silentUntil = toNumber(engine().defaults.getStringForKey("HERO_XL_TIPS"));
    if (static_cast<double>(getWorldTime()) <= silentUntil) return refine(1);
    openWindow("game.hero.NewUI.HeroXLTips");
  }

  void refine(int times) {
    if (offer.wasFull) return hint(getLang("169801"));
    // Asked once more, because dialogs may have been open since the first check.
    ask([this, times] {
      // A free refining is remembered as a price of 0. The first one that costs fragments then
      // differs from it, and fragmentQuestion() speaks up.
      lastFragments = HeroManager::getInstance().freeRefines() > 0 ? 0 : offer.fragments;
      refineValues(hero->id, times);
    });
  }

  // Goes through two questions in turn, first about a changed price and then about twins. Either
  // may have nothing to say and is then passed over.
  void changeKinds() {
    if (GlobalDataCtr::getPlayerGold() < offer.gold) return openHostScreen("GoldExchangeView_NEW");
    const auto question = [this] {
      return !lastGold || *lastGold == offer.gold ? "" : getLang("169811", offer.locked, offer.gold);
    };
    agree(question, [this] { agreeToTwins(); });
  }

  void agreeToTwins() {
    const auto question = [this] { return hasLooseTwins(*hero) ? getLang("169813") : ""; };
    agree(question, [this, price = offer.gold] {
      // The price may change while the question about twins is open. In that case all starts over
      // with the new price, and lastGold is set only for the price really agreed to.
      if (offer.gold != price) return changeKinds();
      lastGold = price;
      refineKinds(hero->id);
    });
  }

  /// One attribute always stays free. The server hears of one after another.
  void lock(std::size_t place, bool isLocked) {
    // A request for this hero blocks the lock unless it is itself about locks, which a filled
    // locking shows. Several locks may thus be tapped in a row, but none during a refining.
    if (isAsked(hero->id) && locking.empty()) return;
    if (isLocked && !isAnotherFree(place)) return hint(getLang("169800"));
    locking.insert(place);
    // The server counts attributes from 1, the view from 0. The answer touches locking, a member,
    // and so is wrapped in whileAlive() in case the view is closed first.
    lockAttribute(hero->id, static_cast<int>(place) + 1, isLocked, whileAlive([this, place] { locking.erase(place); }));
  }

  bool isAnotherFree(std::size_t place) const {
    for (std::size_t i = 0; i < hero->attributes.size(); ++i) {
      // A row whose lock is being changed doesn't count as free, whichever way it goes. Of three
      // attributes with 0 locked and 1 under way, 2 can't be locked.
      if (i != place && !hero->attributes[i].isLocked && !locking.contains(i)) return true;
    }
    return false;
  }

  // Reached from the link, from btn_back and from the notification; ask() keeps them from sending
  // it twice.
  void takeBack() {
    ask([this] { takeBackRefining(hero->id); });
  }

  RefineUi ui;
  HeroRef hero;
  RefineOffer offer;
  Ref<ScrollView> rows;
  Ref<AttributeList> refined;
  std::map<std::size_t, std::optional<double>> shownBars;
  std::set<std::size_t> finished;  ///< rows with the highest value
  std::set<std::size_t> locking;   ///< rows whose lock is being changed
  // Price per refining that the player last paid or saw, 0 after a free one; empty while there is
  // none to compare with.
  std::optional<std::int64_t> lastFragments;
  std::optional<std::int64_t> lastGold;
  // Where the layout has them
  Point pricePlace;
  double kindsPlace = 0;
  double valuesPlace = 0;
};

const RegisterScreen<NewHeroXLView> screen{"game.hero.NewUI.NewHeroXLView"};

}  // namespace

}  // namespace kingdom
