/*
 * Checks when a player may link a phone number or mail address, what reward is announced, and how
 * the page obtains and confirms a code. Login data and the switches decide the offer; the page
 * then sends associate.request with type 1 to ask for a code and type 2 to confirm it. The tests
 * answer these requests themselves, which lets them look at the page while one is pending.
 */
#include "GameFixture.h"
#include "game/association/AssociationManager.h"

namespace kingdom {
namespace {

using AssociationManager::Contact;

class AssociationTest : public GameTest {
 protected:
  AssociationTest() {
    // The player's analyticID and regCountry are what the lists in dataConfig are compared with,
    // so changing "shop" or "NL" here changes what the tests are offered.
    game.data = json(R"({"player": {"uid": "7", "analyticID": "shop", "regCountry": "NL"},
      "switches": {"phone_bind_open": true, "mail_bind_open": true, "bind_reward_open": true}})");
    place("AssociationView", "m_bg", {0, 0}, {640, 700});
    place("AssociationView", "m_editNode", {20, 600}, {600, 40});
    place("AssociationView", "m_editCodeNode", {20, 550}, {600, 40});
  }
  void logIn(const char* data) { fire("on_init_data", json(data)); }
  void openPhone() {
    // The entry "other;shop" also covers a shop that is not the first in its list.
    logIn(R"({"dataConfig": {"phone_bind": {"k1": "other;shop", "k5": "2"}}})");
    fire("open_AssociationEntryView");
    player.tap("m_phoneBtn");
  }
};

TEST_F(AssociationTest, WhatIsOfferedDependsOnShopAndCountry) {
  EXPECT_FALSE(AssociationManager::isOffered(Contact::Phone)) << "no shop is listed";
  logIn(
      R"({"phoneNumber": "5550123", "dataConfig": {"phone_bind": {"k1": "shop"}, "mail_bind": {"k1": "shop", "k2": "DE;NL"}}})");
  EXPECT_TRUE(AssociationManager::isOffered(Contact::Phone));
  // The shop matches, but k2 names countries that are left out, and NL is among them.
  EXPECT_FALSE(AssociationManager::isOffered(Contact::Email));
  EXPECT_EQ(AssociationManager::associated(Contact::Phone), "5550123");
  logIn(R"({"dataConfig": {"phone_bind": {"k1": "other"}, "bind_reward_disable": {"k2": "NL"}}})");
  // A later login does not replace the phone list, though it does replace the linked number: the
  // old one must not show up for another account.
  EXPECT_TRUE(AssociationManager::isOffered(Contact::Phone)) << "the first list counts";
  EXPECT_EQ(AssociationManager::associated(Contact::Phone), "") << "of another account";
  EXPECT_FALSE(AssociationManager::isRewardShown());
}

TEST_F(AssociationTest, TheMailRewardDependsOnWhetherPhonesAreOfferedToo) {
  EXPECT_EQ(AssociationManager::rewardValue(Contact::Phone), "0.99");
  logIn(
      R"({"dataConfig": {"phone_bind": {"k1": "shop", "k9": "1.99"}, "mail_bind": {"k1": "shop", "k6": "3", "k10": "2"}}})");
  EXPECT_EQ(AssociationManager::rewardValue(Contact::Phone), "1.99");
  // With phones offered as well, the mail reward comes from k10; once the phone switch is off, it
  // comes from k6. Without any configuration the phone reward is 0.99.
  EXPECT_EQ(AssociationManager::rewardValue(Contact::Email), "2");
  // The temporary Value shares its dictionary with game.data; were it a separate copy, the switch
  // would stay on and the last check would fail.
  Value(game.data["switches"]).set("phone_bind_open", false);
  fire("purge_controller");
  EXPECT_EQ(AssociationManager::rewardValue(Contact::Email), "3");
}

TEST_F(AssociationTest, ACodeProvesThatTheNumberIsThePlayers) {
  openPhone();
  EXPECT_TRUE(player.sees("114088\n\n114089(3)"));
  player.tap("m_okBtn");
  player.type("m_editNode", "+31");
  player.type("m_editCodeNode", "99");
  player.tap("m_okBtn");
  // The first hint answers the empty fields, the second the number "+31", which is not made of
  // digits only. Neither attempt may send anything.
  EXPECT_EQ(game.hints, (std::vector<std::string>{"114060", "114072"}));
  EXPECT_EQ(sent(), "");

  player.type("m_editNode", "5550123");
  player.tap("m_okBtn");
  player.tap("m_okBtn");
  // Two taps make one request, because the second comes while the first is unanswered. After the
  // refusal the button has to work again.
  EXPECT_EQ(sent(), "associate.request");
  EXPECT_EQ(lastSent(), json(R"({"type": 2, "phoneNumber": "5550123", "code": "99", "deviceType": 1})"));
  refuse("associate.request", "E9");
  player.tap("m_okBtn");
  reply("associate.request", json(R"({"phoneNumber": "5550123"})"));
  EXPECT_EQ(game.hints.back(), "114059");
  EXPECT_TRUE(player.sees("114061")) << "the page knows of it";

  player.tap("m_phoneBindBtn");
  // Once a number is linked, the reopened page allows neither a new code nor another confirmation.
  EXPECT_FALSE(player.isEnabled("m_okBtn") || player.isEnabled("m_getBtn"));
}

TEST_F(AssociationTest, TheNextCodeHasToWait) {
  openPhone();
  player.type("m_editNode", "5550123");
  player.tap("m_getBtn");
  EXPECT_EQ(lastSent(), json(R"({"type": 1, "phoneNumber": "5550123"})"));
  reply("associate.request");
  EXPECT_EQ(game.hints, std::vector<std::string>{"114046"});
  player.tick(1);
  // The wait starts with the server's answer and takes three seconds: one has passed and 2 are
  // shown, so the tick of 2 further down ends it.
  EXPECT_TRUE(player.sees("114048(2)"));
  // The point lies above m_bg, which ends at 700, and the tap closes the page. The countdown must
  // outlast it, or reopening would give a new code at once.
  player.tapAt({300, 840});
  player.tap("m_phoneBtn");
  player.type("m_editNode", "5550123");
  player.tap("m_getBtn");
  EXPECT_EQ(sent(), "associate.request") << "the wait goes on";
  player.tick(2);
  EXPECT_TRUE(player.isEnabled("m_getBtn"));
  player.tap("114045");
  EXPECT_EQ(sent(), "associate.request associate.request");
}

}  // namespace
}  // namespace kingdom
