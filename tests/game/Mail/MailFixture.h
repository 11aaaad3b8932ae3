#pragma once

#include "GameFixture.h"
#include "SceneText.h"

namespace kingdom {

/// A game with one mail, "m1", and layouts in which the parts of a report have places of their own.
class MailTest : public GameTest {
 protected:
  MailTest() {
    layouts["NEW_MailCommonBg"].places = {{"m_titleNode", {.size = Size{640, 40}}}};
    layouts["NEW_MailArmyInfoCell"].size = {640, 100};
    for (const char* file : {"NEW_OccupyMailCCB", "NEW_ExploreMailView", "NEW_DetectViewCCB", "NEW_MailAnnounce"}) {
      layouts[file].places = {
          {"m_listContainer", {.size = Size{640, 700}}},
          {"m_moveNode", {.size = Size{640, 200}}},
          {"m_failText", {.parent = "m_failNode"}},
          {"m_returnSpr", {.position = Point{0, 800}, .size = Size{50, 50}}},
          {"m_updateContent", {.position = Point{-300, -50}, .size = Size{600, 0}, .parent = "m_moveNode"}}};
    }
    game.data = json(R"({"rows": {
      "d1": {"base_id": "d", "friendship": "200", "level": "3"}, "d": {"name": "Ember", "head_icon": "ember"},
      "h1": {"title": "Sir", "name": "Wulf", "pic": "wulf"}, "107100": {"name": "Spearmen"}},
      "armies": {"107100": {"icon": "spear.png"}}})");
  }

  /// Lets the game show the mail, and opens it.
  void openMail(const char* event, Value mail) {
    game.popups.removeAll();
    game.data.set("mails", {{"m1", std::move(mail)}});
    const auto view = fire(event, {{"mailUid", "m1"}})["view"].object<Node>();
    ASSERT_TRUE(view);
    game.popups.push(view, true);
  }
  void open(const char* event, const std::string& mail) { openMail(event, json(mail)); }

  bool shows(const std::string& text) {
    return sceneText(*player.front()).find("\"" + text + "\"") != std::string::npos;
  }
  /// Where a text stands among all that is shown.
  std::size_t placeOf(const std::string& text) { return sceneText(*player.front()).find("\"" + text + "\""); }
};

}  // namespace kingdom
