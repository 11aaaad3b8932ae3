/*
 * Keeps what the server tells about binding a phone number or a mail address, and sends the
 * requests for it. The log-in data fill the player's record, the shared lists of channels and
 * countries, and the rules in one singleton; the queries combine these with the game's switches.
 * Binding takes two requests: requestCode has a code sent and notes when the next may follow, then
 * verify hands the code in, stores the contact that the answer names and posts changedNews. Until
 * log-in data have come, the rules have the defaults given here.
 */
#include "game/association/AssociationManager.h"

#include <map>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/Singleton.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom::AssociationManager {

namespace {

/// What differs between phones and mail: names that the game and the server use, and ids of texts.
struct Names {
  const char* property;  ///< of the player
  const char* replyKey;  ///< of log-in data and answers
  const char* openKey;
  const char* channels;  ///< lists that the game keeps
  const char* countries;
  const char* codeSent;
};
// Both records are static, so the reference stays valid after the call.
const Names& names(Contact kind) {
  static constexpr Names phone{"associationPhone",      "phoneNumber",           "phone_bind_open",
                               "phoneChannelWhiteList", "phoneCountryBlackList", "114046"};
  static constexpr Names email{"associationEmail",      "email", "mail_bind_open", "emailChannelWhiteList",
                               "emailCountryBlackList", "114053"};
  return kind == Contact::Phone ? phone : email;
}

/// What the server has told.
struct Rules : Singleton<Rules, Lasts::UntilEnd> {
  struct Kind {
    // These defaults stand until readRules finds a value for them.
    std::string limit = "3";
    std::int64_t pause = 60;  ///< between two codes, in seconds
    std::string reward;
  };
  // Limit and pause keep the defaults of Kind. Mail has no reward text of its own until the server
  // names one.
  Kind phone{.reward = "0.99"};
  Kind email;
  std::string rewardOfBoth;  ///< for a mail address, while phones are offered, too
  std::vector<std::string> channelsWithoutReward;
  std::vector<std::string> countriesWithoutReward;
  // The key is the contact itself, so a pause for one number doesn't hold up another. Since the
  // times are kept here and not in the popup, closing and opening that doesn't shorten the pause.
  std::map<std::string, std::int64_t> nextCode;  ///< when one may be sent to a number or address again

  const Kind& of(Contact kind) const { return kind == Contact::Phone ? phone : email; }
};

// A value that is missing leaves the rule as it was, so the server may send just some of them.
void take(std::string& rule, const Value& told) {
  if (told) rule = told.text();
}
// The present value is handed over as the fallback, so a pause of 60 stays 60 when no number is
// told.
void take(std::int64_t& rule, const Value& told) { rule = wholeNumber(told.text(), static_cast<double>(rule)); }

/// Of the game's lists the first that the server has told counts.
void fillList(const char* name, const Value& told) {
  const Value shared = sharedData();
  // An empty list counts as not told yet, so a later log-in can still fill it.
  if (!shared.getProperty(name).empty()) return;
  Value entries = Value::list();
  for (const auto& entry : listOf(told.text())) entries.add(entry);
  shared.setProperty(name, entries);
}

// The loop reads the lists, whose keys are the same in both groups. The rules follow one by one
// because their keys differ: the pause is "k5" for phones but "k8" for mail.
void readRules(const Value& config) {
  auto& rules = Rules::getInstance();
  for (const auto kind : {Contact::Phone, Contact::Email}) {
    const Value group = config[kind == Contact::Phone ? "phone_bind" : "mail_bind"];
    if (!group) continue;
    fillList(names(kind).channels, group["k1"]);
    fillList(names(kind).countries, group["k2"]);
  }
  const Value phone = config["phone_bind"];
  take(rules.phone.pause, phone["k5"]);
  take(rules.phone.reward, phone["k9"]);
  take(rules.phone.limit, phone["k10"]);
  const Value mail = config["mail_bind"];
  take(rules.email.reward, mail["k6"]);
  take(rules.email.limit, mail["k7"]);
  take(rules.email.pause, mail["k8"]);
  take(rules.rewardOfBoth, mail["k10"]);
  // When this group is there, both lists are replaced, not added to; without it they stay as they
  // were.
  if (const Value closed = config["bind_reward_disable"]) {
    rules.channelsWithoutReward = listOf(closed["k1"].text());
    rules.countriesWithoutReward = listOf(closed["k2"].text());
  }
}

const HostFunction init{"AssociationManager.initAssoConfig", [](const Value& login) {
                          if (!login) return;
                          // An account without one must not keep that of the account before.
                          for (const auto kind : {Contact::Phone, Contact::Email})
                            playerRecord().setProperty(names(kind).property, login[names(kind).replyKey].text());
                          readRules(login["dataConfig"]);
                        }};

/// It says nothing that the answer to the player's request doesn't.
const PushEvent push{"push.associate.info", [](const Value&) {}};

std::string country() { return playerRecord().call("getRegCountry").text(); }

// Entries are compared whole. A list without entries matches nothing, so a missing list of
// channels withholds a kind, while a missing list of countries shuts nobody out.
bool isListed(const char* name, const std::string& wanted) {
  const Value entries = sharedData().getProperty(name);
  return std::ranges::any_of(entries.items(), [&](const Value& entry) { return entry.text() == wanted; });
}

/// One after the other, since no answer says what was asked.
void ask(Value params, std::function<void(const Value&)> succeeded, std::function<void()> ended) {
  send({.name = "associate.request",
        .params = std::move(params),
        .succeeded = std::move(succeeded),
        .isSentInTurn = true,
        .isStrict = true},
       std::move(ended));
}

}  // namespace

// All three must hold: the switch of this kind is open, the channel is on its list of allowed
// ones, and the country of the account is not on the list of excluded ones.
bool isOffered(Contact kind) {
  return isFunOpenByKey(names(kind).openKey) && isListed(names(kind).channels, GlobalDataCtr::getAnalyticID()) &&
         !isListed(names(kind).countries, country());
}

std::string associated(Contact kind) { return playerRecord().getProperty(names(kind).property).text(); }

std::string accountLimit(Contact kind) { return Rules::getInstance().of(kind).limit; }

// Here both lists exclude: a match in either one hides the reward, and empty lists hide nothing.
bool isRewardShown() {
  const auto& rules = Rules::getInstance();
  const auto has = [](const std::vector<std::string>& all, const std::string& one) {
    return std::ranges::find(all, one) != all.end();
  };
  return isFunOpenByKey("bind_reward_open") && !has(rules.countriesWithoutReward, country()) &&
         !has(rules.channelsWithoutReward, GlobalDataCtr::getAnalyticID());
}

std::string rewardValue(Contact kind) {
  const auto& rules = Rules::getInstance();
  // Mail is worth another amount while phones are offered as well: then Email gets rewardOfBoth,
  // and Phone still gets its own reward. With phones not offered, Email falls back to its own.
  const bool isForBoth = kind == Contact::Email && isOffered(Contact::Phone) && isOffered(Contact::Email);
  return isForBoth ? rules.rewardOfBoth : rules.of(kind).reward;
}

std::int64_t secondsUntilNextCode(const std::string& contact) {
  const auto& next = Rules::getInstance().nextCode;
  const auto found = next.find(contact);
  // Entries are not removed when their time has passed, so the result can be negative. Callers
  // have to compare it with 0 and not test for equality.
  return found == next.end() ? 0 : found->second - getTimeStamp();
}

void requestCode(Contact kind, const std::string& contact, const std::function<void()>& sent,
                 std::function<void()> ended) {
  constexpr int toPhone = 1, toEmail = 3;
  // The lambda copies the contact and the callback, because the answer comes when the references
  // given to this function may be gone. The pause is noted on success alone, so a request that
  // failed can be repeated at once.
  ask(
      {{"type", kind == Contact::Phone ? toPhone : toEmail}, {names(kind).replyKey, contact}},
      [=](const Value&) {
        auto& rules = Rules::getInstance();
        // A second more than the server's own pause.
        rules.nextCode[contact] = getTimeStamp() + rules.of(kind).pause + 1;
        hint(getLang(names(kind).codeSent));
        // Comes after the time is noted, since the caller may start a countdown that reads it
        // through secondsUntilNextCode.
        sent();
      },
      std::move(ended));
}

void verify(Contact kind, const std::string& contact, const std::string& code, const std::function<void()>& verified,
            std::function<void()> ended) {
  constexpr int verification = 2;
  // The type is the same for both kinds here, so "deviceType" tells them apart, with 1 for a phone
  // and 2 for mail.
  ask(
      {{"type", verification}, {"phoneNumber", contact}, {"code", code}, {"deviceType", static_cast<int>(kind)}},
      [=](const Value& reply) {
        // What the answer names is stored, not what the player typed. Without a contact in the
        // answer the record stays, and there is neither a hint nor news, but the caller's callback
        // still runs.
        if (const std::string now = reply[names(kind).replyKey].text(); !now.empty()) {
          playerRecord().setProperty(names(kind).property, now);
          hint(getLang("114059"));
          CCSafeNotificationCenter::postNotification(changedNews);
        }
        verified();
      },
      std::move(ended));
}

}  // namespace kingdom::AssociationManager
