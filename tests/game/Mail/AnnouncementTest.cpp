/*
 * Checks how announcement mails are read and what their one action button does. Two tests work on
 * bare text: versions become comparable numbers, and contents become markup plus a list of link
 * addresses. The others open such a mail and tap its buttons, where the mail's version, the
 * download address, the city level and unclaimed rewards decide together what is offered.
 */
#include "MailFixture.h"
#include "engine/Label.h"
#include "game/Mail/announcement.h"

namespace kingdom {
namespace {

TEST(Announcement, VersionsAreComparedByTheirFirstThreeParts) {
  EXPECT_EQ(versionNumber("1.2.3"), 10203);
  EXPECT_EQ(versionNumber("1.100.0"), versionNumber("2.0.0.9"));
  EXPECT_EQ(versionNumber("1.2"), std::nullopt);
}

TEST(Announcement, OnlyAnchorsBecomeLinks) {
  const struct {
    const char* contents;
    const char* shown;
    std::vector<std::string> links;
  } cases[] = {
      {"One\r\ntwo", "One\n two\n", {}},
      {R"(See <a href="x.com">a</a> and <a href="y.com/@z">b</a>.)", "See a and b.\n", {"x.com", "y.com/@z"}},
      {R"(">no</a> <a href="x">yes</a>)", "\">no</a> yes\n", {"x"}},
      {R"(<a href="x">no end)", "<a href=\"x\">no end\n", {}},
      {"<h free gold@evil.com> <p picture>", "<h free gold@evil.com> <p picture>\n", {}},
  };
  for (const auto& c : cases) {
    const AnnouncementText text = readAnnouncement(c.contents);
    // Reading the markup back shows that stray or unclosed tags, and other text in angle brackets,
    // survive as plain text.
    const RichText shown(text.markup);
    EXPECT_EQ(shown.getString() + "\n", c.shown) << text.markup;
    EXPECT_EQ(text.links, c.links) << c.contents;
    std::size_t links = 0;
    // A flag counts as 0 or 1, so this is the number of runs that are links; it must match the
    // number of addresses.
    for (const auto& run : shown.getRuns()) links += run.isLink;
    EXPECT_EQ(links, c.links.size()) << text.markup;
  }
}

class AnnouncementTest : public MailTest {
 protected:
  /// The running version is 3.0.0.
  void openNews(const char* version, const char* more = "{}") {
    Value mail = json(more);
    mail.set("isReadContent", true);
    mail.set("version", version);
    openMail("onOpen_AnnounceMailPopupView", mail);
  }
  // Gives an empty string when the button is hidden, so one comparison covers both its presence
  // and its text.
  std::string action() {
    const auto button = player.front()->find("m_updateBtn");
    return button->isVisible() ? textOf(*button) : "";
  }
  // Entries are split at the bar. The first has the comma form and shows its 100; the second has
  // not and falls back to a general name.
  static constexpr const char* rewards = R"({"type": 6, "rewardStatus": 0, "rewardId": "gold,0,100|odd"})";
};

TEST_F(AnnouncementTest, RewardsAreClaimedBeforeTheMailIsDeleted) {
  openNews("3.0.0", rewards);
  EXPECT_TRUE(shows("100"));
  EXPECT_TRUE(shows("Reward 0")) << "an entry of another form";
  player.tap("m_deleteBtn");
  EXPECT_EQ(game.hints.back(), "105512");
  EXPECT_EQ(action(), "105572");
  player.tap("m_updateBtn");
  EXPECT_EQ(asked("MailController", "mailGetReward"), json(R"(["m1", 6])"));
  EXPECT_EQ(posted("mail_reward_get").size(), 1u);
  EXPECT_EQ(action(), "");
  player.tap("m_deleteBtn");
  EXPECT_TRUE(game.dialogs.answer(true));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(AnnouncementTest, TheCityMustBeAboveTheLevel) {
  // Position 1 is just behind the opening brace, so the new members come before those of the
  // rewards.
  const std::string mail = std::string(rewards).insert(1, R"("mbLevel": 10, "contents": "News", )");
  game.data.set("cityLevel", 10);
  openNews("3.0.0", mail.c_str());
  EXPECT_TRUE(shows("105784(10)\n  \n News")) << sceneText(*player.front());
  player.tap("m_updateBtn");
  EXPECT_EQ(game.hints.back(), "105784(10)");
  EXPECT_EQ(posted("mail_reward_get").size(), 0u);
  // The mail stays open: the level is looked up at the tap. 10 is not enough for a limit of 10, 11
  // is.
  game.data.set("cityLevel", 11);
  player.tap("m_updateBtn");
  EXPECT_EQ(posted("mail_reward_get").size(), 1u);
}

TEST_F(AnnouncementTest, ANewerVersionIsOfferedWhereThereIsOne) {
  // Even without an address, a mail for a newer version does not offer its rewards for claiming.
  openNews("3.0.1", rewards);
  EXPECT_EQ(action(), "") << "no address";
  game.data.set("player", {{"downloadUrl", "https://example.com"}});
  openNews("3.0.1", rewards);
  EXPECT_EQ(action(), "102999");
  player.tap("m_updateBtn");
  EXPECT_EQ(game.callsOf("GameController", "updateVersion").size(), 1u);
  engine.platform = Platform::IOS;
  openNews("3.0.1");
  EXPECT_EQ(action(), "");
}

TEST_F(AnnouncementTest, ALinkOpensItsAddress) {
  openNews("1.0.0", R"({"contents": "Look <a href=\"https://example.com/@a\">here</a>, <a href=\"\">there</a>"})");
  player.tap("there");
  // A link with an empty address can be tapped but leads nowhere.
  EXPECT_EQ(game.callsOf("GameController", "goTurntoUrl").size(), 0u);
  player.tap("here");
  EXPECT_EQ(asked("GameController", "goTurntoUrl"), json(R"(["https://example.com/@a"])"));
}

}  // namespace
}  // namespace kingdom
