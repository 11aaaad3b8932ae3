/*
 * Shows an army's page with its picture, four skills and a moving figure, and offers it to the
 * game as a host function. The constructor loads the layout, reads the skills and then fills in
 * pictures and animation as far as their packs can be loaded. Touches are handled apart from that:
 * resting on a skill opens its description after a short delay, and lifting the finger closes it.
 * The skills and the outlet arrays share one index, so entry i means the same skill in all of
 * them.
 */
#include <array>

#include "CommonLib/commonBaseFunc.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/civilization/prestige/introduction/CivilizationIntroduce6.h"
#include "game/utility/IntroductionPage.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/names.h"

namespace kingdom {

namespace {

struct ArmyLook {
  const char* figure;  ///< begins the names of the pictures in which it moves
  double scale;
  TextPageNumber text;
};

// An unknown id gets an empty figure, for which animate() collects no frames, so the sprite keeps
// the picture it has.
ArmyLook lookOf(const std::string& armyId) {
  if (armyId == "107010") return {"Knight", 2, TextPageNumber::Unit1};
  if (armyId == "107110") return {"GreffinF", 2, TextPageNumber::Unit2};
  if (armyId == "107210") return {"Zhidanbing", 2, TextPageNumber::Unit3};
  if (armyId == "107310") return {"Chongche", 1, TextPageNumber::SiegeArmy};
  return {"", 2, TextPageNumber::SiegeArmy};
}

/// An army that moves, with its skills. A finger that rests on a skill tells what it does.
class CivilizationIntroduce4 : public IntroductionPage {
 public:
  explicit CivilizationIntroduce4(const std::string& armyId) : look(lookOf(armyId)) {
    load(ui);
    // Everything below uses nodes of the layout. The host function checks isLoaded() as well and
    // then returns an empty value.
    if (!isLoaded()) return;
    setTouchEnabled(true);
    ui.m_desNode->setVisible(false);
    ui.m_titleLabel->setString(nameById(armyId));
    ui.m_introLabel->setString(getLang("149908"));
    ui.m_returnBtn.on([this] { leave(); });
    ui.m_introBtn.on([this] { open<CivilizationIntroduce6>(look.text); });
    for (const int group : {11, 510}) CCLoadSprite::doResourceByCommonIndex(group, true);
    // Has to come before showPictures(), which takes the icons and names from the skills read
    // here.
    readSkills(armyId);
    if (loadPack("vazad6")) showPictures(armyId);
    loadPack("vazad6_ext");
    // Comes after showPictures(), which scales the army to 0.6 for the still picture; animate()
    // replaces that by the scale of the figure.
    if (loadPack("vazad6_ext1")) animate();
  }

  // Only a touch on one of the skill icons is accepted, and the first icon that contains the point
  // wins.
  bool onTouchBegan(Point point) override {
    for (std::size_t i = 0; i < skills.size(); ++i) {
      if (!ui.icons[i]->containsWorldPoint(point)) continue;
      showDesNode(i);
      return true;
    }
    return false;
  }
  void onTouchEnded(Point) override {
    // Also cancels the delayed showing that showDesNode() has started on this page, so after a
    // short tap the description doesn't open when the finger is already gone.
    stopAllActions();
    ui.m_desNode->setVisible(false);
  }

 private:
  struct Skill {
    std::string icon;
    std::string name;
    std::string description;
  };

  void readSkills(const std::string& armyId) {
    const auto icons = listOf(CCCommonUtilsForLua::getPropById(armyId, "featureicon"));
    const auto texts = fields(CCCommonUtilsForLua::getPropById(armyId, "featuredescription"));
    // Icons and texts are separate lists and may differ in length. What is missing stays empty,
    // and more than four entries are ignored.
    for (std::size_t i = 0; i < skills.size(); ++i) {
      if (i < icons.size()) skills[i].icon = icons[i] + ".png";
      // An entry needs two keys, the name's and the description's; with fewer, both texts stay
      // empty.
      if (i >= texts.size() || texts[i].size() < 2) continue;
      skills[i].name = getLang(texts[i][0]);
      skills[i].description = getLang(texts[i][1]);
    }
  }

  void showPictures(const std::string& armyId) const {
    for (const auto& place : {ui.m_armyBg.get(), ui.m_armyIcon.get()}) changePicture(*place, "ico" + armyId + ".png");
    ui.m_armyIcon->setScale(0.6);
    for (std::size_t i = 0; i < skills.size(); ++i) {
      // An empty icon or name leaves in place what the layout shows there.
      if (!skills[i].icon.empty()) changePicture(*ui.icons[i], skills[i].icon);
      if (!skills[i].name.empty()) ui.names[i]->setString(skills[i].name);
    }
  }

  void animate() {
    constexpr int last = 27;
    constexpr double interval = 0.15;
    // Looks for up to 28 frames, for example "Knight_introduce_0.png" to
    // "Knight_introduce_27.png", and stops at the first one missing, so the sequence has no holes.
    // An empty figure ends the loop at once.
    for (int i = 0; i <= last && *look.figure; ++i) {
      const std::string name = std::string(look.figure) + "_introduce_" + std::to_string(i) + ".png";
      const auto picture = host("CCLoadSprite").call("getSF", name).object<SpriteFrame>();
      if (!picture) break;
      frames.push_back(picture);
    }
    ui.m_armyIcon->setScale(look.scale);
    if (frames.empty()) return;
    ui.m_armyIcon->setFrame(frames.front());
    // Frame 0 is already on show, so the index is raised before use and the first tick brings
    // frame 1. With 28 frames the 28th tick is back at 0.
    schedule(
        *ui.m_armyIcon, [this] { ui.m_armyIcon->setFrame(frames[++shown % frames.size()]); }, interval);
  }

  void showDesNode(std::size_t skill) {
    constexpr double hold = 0.2;
    ui.m_desName->setString(skills[skill].name);
    ui.m_desLabel->setString(skills[skill].description);
    const Node* place = ui.holders[skill]->getParent();
    const double scale = ui.m_desNode->getScale();
    // The description goes to negative y for the first two skills and to positive y for the
    // others: at scale 1 the offset is (190, -105) for skill 0 and (190, 105) for skill 2.
    const double up = skill < 2 ? -1 : 1;
    if (place) ui.m_desNode->setPosition(place->getPosition() + Point{190 * scale, up * 105 * scale});
    // Only the showing is delayed; texts and position are set beforehand, so the node appears
    // complete.
    performWithDelay(
        *this, [this] { ui.m_desNode->setVisible(true); }, hold);
  }

  struct Ui : PageLayout {
    Ui() : PageLayout("CivilizationIntroduce4.ccbi", {.viewType = 1, .groups = {11, 200, 510}}) {}
    OUTLET(Label, m_introLabel);
    OUTLET(Sprite, m_armyBg);
    OUTLET(Sprite, m_armyIcon);
    OUTLET(Node, m_desNode);
    OUTLET(Label, m_desName, m_desNode);
    OUTLET(Label, m_desLabel, m_desNode);
    OUTLET(ControlButton, m_introBtn, "onIntroBtnClick");
    std::array<Outlet<Sprite>, 4> icons{
        {{*this, "m_skill1Icon"}, {*this, "m_skill2Icon"}, {*this, "m_skill3Icon"}, {*this, "m_skill4Icon"}}};
    std::array<Outlet<Label>, 4> names{{{*this, "m_skill1NameLabel"},
                                        {*this, "m_skill2NameLabel"},
                                        {*this, "m_skill3NameLabel"},
                                        {*this, "m_skill4NameLabel"}}};
    std::array<Outlet<Node>, 4> holders{
        {{*this, "m_skill1Node"}, {*this, "m_skill2Node"}, {*this, "m_skill3Node"}, {*this, "m_skill4Node"}}};
  } ui;
  const ArmyLook look;
  std::array<Skill, 4> skills;
  std::vector<Ref<SpriteFrame>> frames;
  std::size_t shown = 0;
};

/// For the game: no other page leads there. It gets the id of the army, and a function for the player's return.
const HostFunction armyPage{"CivilizationIntroduce4.create", [](const Arguments& given) -> Value {
                              const auto page = make<CivilizationIntroduce4>(given[0].text());
                              // The function is copied into the page, since the player returns
                              // long after this call has ended.
                              page->returned = [returned = given[1]] { returned(); };
                              return page->isLoaded() ? Value(page) : Value();
                            }};

}  // namespace

}  // namespace kingdom
