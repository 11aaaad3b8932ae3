/*
 * Holds the shop's packs by id and, apart from them, the orders in which the server wants them
 * shown: one for the general shop and one for each group of a show type. Replies change packs and
 * orders through store, apply and setOrder; screens ask offers, which turns an order into packs
 * and cuts the list to the shop's limit. An order may name ids that the catalogue lacks, and these
 * are skipped on reading. A group that is announced but not loaded gives no packs at first, and
 * asking for it sends the request.
 */
#include "game/controller/LiBaoController.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/LiBao/popupMemory.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

constexpr const char* byShowType = "loading_show_type";  ///< the switch for packs that come one show type at a time

std::vector<std::string> idsIn(const Value& text) {
  // Empty parts are dropped, so "a,,b," gives a and b, and an empty text gives no ids.
  auto ids = splitString(text.text(), ",");
  std::erase(ids, "");
  return ids;
}

/// How many packs the shop shows at once; all of them when it does not say.
std::size_t mostPacks() {
  const std::string most = CCCommonUtilsForLua::getPropById("79001", "k1");
  // A negative number becomes 0, since the cast would otherwise turn it into a huge limit.
  return static_cast<std::size_t>(std::max<std::int64_t>(wholeNumber(most, 1e9), 0));
}

/// A pack that has popped up too often lets others go first.
void restFirst(Packs& packs) {
  constexpr double usualLimit = 5;
  const auto limit = wholeNumber(CCCommonUtilsForLua::getPropById("79001", "k2"), usualLimit);
  if (!packs.empty() && popupMemory::countOf(packs.front()->id) >= limit) packOrder::moveFirstTo(packs, mostPacks());
}

/// The first pack of the general shop pops up next. Answers whether that is news.
bool chooseNextPopup(const Packs& packs) {
  const std::string former = popupMemory::nextPack();
  const auto next = std::ranges::find(packs, "", &Pack::showType);
  if (next != packs.end()) popupMemory::setNextPack((*next)->id);
  // Only a change from a remembered pack is news: "a" followed by "b" is, but the first choice on
  // a device without one is not.
  return !former.empty() && (next == packs.end() || (*next)->id != former);
}

}  // namespace

PackRef LiBaoController::pack(const std::string& id) const {
  const auto found = packs.find(id);
  return found == packs.end() ? nullptr : found->second;
}

template <class Test>
Packs LiBaoController::packsWith(Test test) const {
  // Packs come in the order of their ids as text, "10" before "9", and this decides which one the
  // "first" methods return.
  Packs found;
  for (const auto& [id, pack] : packs) {
    if (test(*pack)) found.push_back(pack);
  }
  return found;
}

PackRef LiBaoController::firstOfType(std::string_view type) const {
  const auto found = packsWith([&](const Pack& pack) {
    // Withdrawal counts only for gift packs here; one of another type is returned even if it is
    // withdrawn.
    return pack.type == type && !pack.isBought && !(type == PackType::Gift && pack.isWithdrawn());
  });
  return found.empty() ? nullptr : found.front();
}

PackRef LiBaoController::firstOfShowType(std::string_view showType) const {
  const auto found = packsWith([&](const Pack& pack) { return pack.showType == showType && !pack.isBought; });
  return found.empty() ? nullptr : found.front();
}

Packs LiBaoController::packsOfType(std::string_view type) const {
  return packsWith([&](const Pack& pack) { return pack.type == type && pack.weight; });
}

Packs LiBaoController::currentPacksOfType(std::string_view type) const {
  Packs found = packsOfType(type);
  // Other types come back unfiltered, bought and ended packs included.
  if (type != PackType::Gold && type != PackType::Gift) return found;
  std::erase_if(found, [&, now = static_cast<double>(getWorldTime())](const PackRef& pack) {
    // A gift pack is hidden by its withdrawal, a top-up by having no picture or the picture
    // "hide".
    const bool isHidden =
        type == PackType::Gift ? pack->isWithdrawn() : pack->picture.empty() || pack->picture == "hide";
    return pack->isBought || isHidden || pack->end <= now;
  });
  return found;
}

Packs LiBaoController::packsOfShowType(std::string_view showType) const {
  // Packs of the general shop carry an empty show type, while callers name that shop "0".
  if (showType == "0") showType = "";
  return packsWith(
      [&](const Pack& pack) { return pack.showType == showType && !pack.isBought && !pack.isWithdrawn(); });
}

Packs LiBaoController::onOffer(const Ids& order) const {
  Packs offered;
  for (const auto& id : order) {
    const auto listed = pack(id);
    if (listed && listed->type == PackType::Gift && !listed->isBought && !listed->isWithdrawn())
      offered.push_back(listed);
  }
  return offered;
}

const LiBaoController::Ids* LiBaoController::orderOf(const std::string& showType) const {
  // With the switch off, there is one order for all screens, and offers sorts it by show type
  // itself.
  if (showType == "0" || !isFunOpenByKey(byShowType)) return &serverOrder;
  const auto group = groups.find(showType);
  if (group == groups.end()) return nullptr;
  if (group->second.isLoaded) return &group->second.order;
  // The caller gets null now and has to ask again after the group's list change is posted.
  requestPacks(showType);
  return nullptr;
}

Packs LiBaoController::offers(int showType, bool isFilled) const {
  const std::string key = std::to_string(showType);
  const Ids* order = isInitialised && !serverOrder.empty() ? orderOf(key) : nullptr;
  if (!order) return {};
  Packs offered = onOffer(*order);
  const std::size_t most = mostPacks();
  const bool isShop = showType <= 0;
  if (!isFunOpenByKey(byShowType)) {
    if (!isShop) {
      // Show types 2 and 3 are not filled up with other packs, even if the caller asks for it.
      const bool standsAlone = showType == 2 || showType == 3;
      packOrder::preferShowType(offered, key, isFilled && !standsAlone);
    } else if (!isFunOpenByKey("show_type_in_shop")) {
      packOrder::preferShowType(offered, "", false);
    }
  }
  // Resting comes before the choice of the next popup, so that a pack shown too often can make
  // room for another. The list is cut only after both, so they work on all offered packs.
  if (isShop) restFirst(offered);
  const bool isNews = isShop && chooseNextPopup(offered);
  if (offered.size() > most) offered.resize(most);
  // Posted for the plain shop list alone, when the remembered popup has changed.
  if (isNews && showType == 0) CCSafeNotificationCenter::postNotification("GoldExchangeIcon.Change");
  return offered;
}

std::map<std::int64_t, Packs> LiBaoController::offersByTab() const {
  std::map<std::int64_t, Packs> tabs;
  const std::size_t most = mostPacks();
  for (const auto& id : serverOrder) {
    const auto listed = pack(id);
    // The limit of 0 is tested here because the lookup below would create an empty tab. With a
    // limit of 2, a tab with packs a, b and c keeps a and b.
    if (!listed || !listed->tab || most == 0) continue;
    auto& tab = tabs[*listed->tab];
    if (tab.size() < most) tab.push_back(listed);
  }
  return tabs;
}

bool LiBaoController::hasOffers(const std::string& showType) const {
  if (!isFunOpenByKey(byShowType)) return !packsOfShowType(showType).empty();
  // A known group counts even before its packs are loaded; with the switch off, only packs already
  // in the catalogue do.
  return showType == "0" || groups.contains(showType);
}

void LiBaoController::requestPacks(const std::string& showType) {
  const Value shop = host("LiBaoController").call("getInstance");
  if (isFunOpenByKey(byShowType)) {
    shop.call("getGroupExchangeData", wholeNumber(showType));
  } else {
    // With the switch off, the show type is ignored and the whole list is fetched.
    shop.call("getExchangeData");
  }
}

void LiBaoController::store(const Value& records) {
  // From hours to seconds, so 5.5 gives 19800.
  const auto timeZone = GlobalDataCtr::getTimeZone() * SEC_OF_HOUR;
  for (const auto& record : records.items()) {
    auto read = make<Pack>(readPack(record, timeZone));
    const std::string id = read->id;
    // A new Pack takes the place of the one with this id. The id was copied out first, because the
    // pack is moved from here.
    packs[id] = std::move(read);
    known.insert(id);
  }
}

void LiBaoController::replacePacks(const Value& records) {
  isInitialised = true;
  // The ids in known stay, so a pack that has left can still be told from one that never came.
  packs.clear();
  store(records);
}

void LiBaoController::replacePacksInOrder(const Value& records) {
  replacePacks(records);
  serverOrder.clear();
  for (const auto& record : records.items()) serverOrder.push_back(record["id"].text());
}

void LiBaoController::updatePack(const Value& record) {
  // A single record before the first list is dropped, so it cannot pass for a catalogue.
  if (isInitialised) store(Value::list({record}));
}

void LiBaoController::deletePack(const std::string& id) { packs.erase(id); }

void LiBaoController::apply(const Value& changes) {
  // Deletes go first, so an id that is in both lists ends up with its new record.
  for (const auto& id : idsIn(changes["deletes"])) packs.erase(id);
  store(changes["updates"]);
}

void LiBaoController::changePacks(const Value& changes) {
  isInitialised = true;
  apply(changes);
  // Without "orderIds" the former order stays; an empty one clears it.
  if (changes.has("orderIds")) serverOrder = idsIn(changes["orderIds"]);
}

void LiBaoController::setOrder(const std::string& showType, Ids order) {
  // The general shop's order is kept twice, and this copy must be made before the move below.
  if (showType == "0") serverOrder = order;
  groups[showType] = {std::move(order), true};
}

void LiBaoController::replaceGroup(const std::string& showType, const Value& records) {
  // Taken out of the group first, and for "0" out of serverOrder too, so that the search below
  // finds an id only where another list uses it. If the group had a and b and another lists b,
  // only a is erased.
  const Ids former = std::exchange(groups[showType].order, {});
  if (showType == "0") serverOrder.clear();
  const auto lists = [](const Ids& order, const std::string& id) {
    return std::ranges::find(order, id) != order.end();
  };
  for (const auto& id : former) {
    const bool isElsewhere = lists(serverOrder, id) || std::ranges::any_of(groups, [&](const auto& group) {
                               return lists(group.second.order, id);
                             });
    if (!isElsewhere) packs.erase(id);
  }
  store(records);
  Ids order;
  for (const auto& record : records.items()) order.push_back(record["id"].text());
  setOrder(showType, std::move(order));
}

void LiBaoController::takeGroup(const Value& group) {
  const std::string showType = group["showType"].text();
  // Groups that are already there keep their order and their loaded state.
  for (const auto& announced : group["showTypeList"].items()) groups.try_emplace(announced.text());
  // Remembers whether this is the first answer before the flag is set.
  const bool isFirst = !std::exchange(isInitialised, true);
  if (group.has("exchange")) {
    replaceGroup(showType, group["exchange"]);
  } else {
    apply(group);
    if (Ids order = idsIn(group["orderIds"]); !order.empty()) {
      setOrder(showType, std::move(order));
    } else if (group.has("orderIds")) {
      // An order that is sent but empty removes the group, so hasOffers no longer counts it while
      // the switch is on.
      groups.erase(showType);
    } else if (const auto answered = groups.find(showType); answered != groups.end()) {
      answered->second.isLoaded = true;  // it has nothing, and must not be asked for again and again
    }
  }
  if (showType == "0") {
    CCSafeNotificationCenter::postNotification(GOLDEXCHANGE_LIST_CHANGE);
  } else {
    CCSafeNotificationCenter::postNotification(GOLDEXCHANGE_GROUP_LIST_CHANGE, showType);
  }
  // Comes last, when the announced groups and this answer are stored, so that a group just loaded
  // is not requested again.
  if (isFirst) requestFirstGroups();
}

void LiBaoController::requestFirstGroups() {
  for (const auto& showType : firstShowTypes) {
    const auto group = groups.find(showType);
    // A show type that no answer has announced is requested too.
    if (group == groups.end() || !group->second.isLoaded) requestPacks(showType);
  }
}

}  // namespace kingdom
