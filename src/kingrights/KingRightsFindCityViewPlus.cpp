/*
 * A popup that finds a player for a skill of the hall, in one of two ways that isByName chooses.
 * By place, the player types two coordinates, the server tells whose city stands there, and the
 * button asks for confirmation before it uses the skill on him. By name, the search first asks
 * whether such a player exists, then uses the skill itself, and its answer tells the tile to which
 * the button leads. Both ways end in target, which show puts on the screen. Answers that touch the
 * window are wrapped in whileAlive, since it may close before they come.
 */
#include <cmath>

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/world/tiles.h"
#include "kingrights/KingRightsUi.h"
#include "kingrights/hallCommands.h"
#include "kingrights/locatedPlayer.h"
#include "kingrights/skillUse.h"
#include "screen/fields.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

/// Looks for the player on whom a skill of the hall acts: by the place of his city, or by name, which shows where he
/// is.
class KingRightsFindCityView : public PopupView {
 public:
  /// {"path": the folder of the hall's modules, "id": the skill}
  explicit KingRightsFindCityView(const Value& arguments) : rootPath(arguments["path"].text()) {
    // A copy, which stays empty when the id is unknown.
    if (const auto* wanted = KingRights::getInstance().skill(arguments["id"].text())) skill = *wanted;
  }

  void build() override {
    // Everything after this reads the skill without asking whether there is one, so an unknown id
    // has to end here.
    if (!skill) return giveUp();
    holdHallPictures(*this, rootPath);
    holdHeads(*this);
    load(ui);
    standInMiddle(*this, *ui.nodeccb);
    ui.m_lblTitle->setString(getLang(skill->name));
    ui.m_lblTitle1->setString(getLang(aim().title));
    ui.m_hintText->setVisible(false);
    ui.m_nodeCity->setVisible(false);
    ui.m_cLayerLine->setVisible(false);
    ui.m_pointTouchNode->setVisible(false);
    // Only show enables the button, once somebody has been found.
    ui.m_useBtn->setEnabled(false);
    ui.m_spointNode->setVisible(!isByName());
    ui.m_snameNode->setVisible(isByName());
    isByName() ? askForName() : askForPoint();
    ui.m_useBtn.on([this] { isByName() ? goThere() : confirm(); });
    const auto taps = add(make<TapTracker>(TapLimit{.distance = INFINITY, .inside = true}));
    taps->addButton(ui.m_searchNode, [this] { search(); });
    taps->addButton(ui.m_pointTouchNode, [this] { goThere(); });
    closeOnTouchOutside(ui.m_touchNode);
  }

 private:
  /// What the window says for the kind of skill.
  struct Aim {
    const char* title;
    const char* question;
  };
  // Skills that search by name fall under the default. Its empty question is not asked for them,
  // because their button calls goThere instead of confirm.
  Aim aim() const {
    switch (skill->effectType) {
      case KingSkill::MoveCity: return {"146356", "146350"};
      case KingSkill::BanTroops: return {"146357", "146353"};
      case KingSkill::Shield: return {"146358", "146355"};
      default: return {"146371", ""};
    }
  }
  bool isByName() const { return skill->effectType == KingSkill::Locate; }

  // What is looked for

  static Ref<EditBox> addField(Node& place, int length) {
    const auto field = addTextField(place, "kingrights_01_24.png");
    field->setMaxLength(length);
    return field;
  }

  void askForPoint() {
    ui.m_hintText->setString(getLang("146363"));
    ui.m_useBtn->setTitle(getLang("confirm"));
    ui.m_xLabel->setString(getLang("108529"));
    ui.m_yLabel->setString(getLang("108530"));
    auto& last = KingRights::getInstance().lastPoint;
    x = addField(*ui.m_xNode, 4);
    y = addField(*ui.m_yNode, 4);
    // The fields start with what was typed last, which KingRights keeps beyond the life of this
    // window.
    for (const auto& [field, text] : {std::pair{x, last[0]}, {y, last[1]}}) {
      field->setKeyboard(Keyboard::Digits);
      field->setText(text);
      field->setHandler([this](EditEvent event) {
        // Return in either field remembers both, and what isn't a number is remembered as "".
        if (event == EditEvent::Return) KingRights::getInstance().lastPoint = {numberIn(*x), numberIn(*y)};
      });
    }
  }

  /// "" when something else has been typed.
  static std::string numberIn(const EditBox& field) {
    // NAN marks text that isn't a number; 0 couldn't, as it can be typed as a coordinate.
    const double typed = toNumber(field.getText(), NAN);
    return std::isnan(typed) ? "" : numberText(typed);
  }

  void askForName() {
    ui.m_hintText->setString(getLang("146364"));
    ui.m_useBtn->setTitle(getLang("146360"));
    name = addField(*ui.m_nNode, 100);
    showCooldown(0);
    const std::int64_t end = cooldownEnd(skill->id);
    // Without a cooldown the search stays open. During one the skill can't find anybody new, so
    // the search is hidden, and the player found by the use that began this cooldown is shown
    // again if he is still remembered.
    if (secondsLeft(end) <= 0) return;
    ui.m_searchNode->setVisible(false);
    if (const auto located = locatedPlayer(end)) {
      target = *located;
      show();
      showCooldown(end);
      ui.m_nNode->setVisible(false);
    }
  }

  // Gives 0, which counts as no cooldown, while the hall or the skill's record is unknown. It is
  // static so that the answer in locate can call it after the window has gone.
  static std::int64_t cooldownEnd(const std::string& skillId) {
    const KingRightData* hall = KingRights::getInstance().data();
    const auto* record = hall ? hall->kingdomRecord(skillId) : nullptr;
    return record ? record->cd : 0;
  }

  void showCooldown(std::int64_t end) {
    const double left = secondsLeft(end);
    ui.m_sprNameCD->setVisible(left > 0);
    ui.m_lblNameCD->setString(left > 0 ? getLang("146373", LuaController::getSECLang(toInteger(left))) : "");
  }

  // The search

  std::string wanted() const {
    // An empty result means that there is nothing to search for: an empty name, a coordinate that
    // isn't a number, or a place without a positive tile number.
    if (isByName()) return name->getText();
    if (numberIn(*x).empty() || numberIn(*y).empty()) return {};
    const std::int64_t tile = tileAt({typed(*x), typed(*y)});
    return tile > 0 ? std::to_string(tile) : "";
  }
  static int typed(const EditBox& field) { return static_cast<int>(wholeNumber(field.getText())); }

  void search() {
    // Nothing is sent while a search is under way, without a value, or, by name, while a use of
    // this skill is still unanswered, as finding the name would use it again.
    const std::string value = wanted();
    // Whom the skill itself finds is told by its use.
    if (isSearching || value.empty() || (isByName() && isUseAsked(*skill))) return;
    isSearching = true;
    sought = value;
    askHall(KingRights::getInstance().getKingRightsInCurrentServerId(),
            {.name = "king.skill.search.user",
             .params = {{"type", isByName() ? "name" : "pointId"}, {"value", value}},
             .succeeded = whileAlive([this, value](const Value& found) {
               // Only the answer to the value sought last is taken.
               if (value == sought) take(found, value);
             }),
             .subject = "value"},
            whileAlive([this] { isSearching = false; }));
  }

  void take(const Value& found, const std::string& value) {
    // In the answer to a name, "pointId" is no tile but tells whether the player exists: 1 leads
    // on to the use of the skill, anything else shows the hint. The target stays as it was in both
    // cases.
    if (isByName() && found.has("pointId")) {
      constexpr std::int64_t exists = 1;
      ui.m_hintText->setVisible(found["pointId"].integer() != exists);
      if (found["pointId"].integer() == exists) locate(value);
      return;
    }
    target = KingTarget(found);
    show();
    CCSafeNotificationCenter::postNotification(hallNews);
  }

  /// The skill itself tells where the player is. That was paid for, also when the window has closed.
  void locate(const std::string& wantedName) {
    // Only the showing depends on the window. The callback below holds copies and no pointer to
    // the window, so it can remember the player without it.
    const auto showThere = whileAlive([this](const KingTarget& found) { showLocated(found); });
    kingRightsSendUseSkillCMD(skill->id, 0, wantedName, [id = skill->id, showThere](const Value& reply) {
      const KingTarget found(reply["result"]);
      const std::int64_t end = cooldownEnd(id);
      // The end of the cooldown is kept with the player, because askForName asks for him by it.
      // Without a name or a running cooldown there is nothing to find again.
      if (!found.name.empty() && secondsLeft(end) > 0) rememberLocated(found, end);
      showThere(found);
    });
  }

  void showLocated(const KingTarget& found) {
    showCooldown(cooldownEnd(skill->id));
    // The fields go even when the answer names nobody, and only then is an empty answer left.
    ui.m_nNode->setVisible(false);
    ui.m_searchNode->setVisible(false);
    if (found.name.empty()) return;
    target = found;
    show();
  }

  // Who has been found

  void show() {
    ui.m_lblCityName->setString(target.name);
    showHallHead(*ui.m_nodeCityPic, {{"uid", target.uid}, {"pic", target.pic}, {"picVer", target.picVer}}, 100);
    // A city level above 0 is enough when the search was by place. By name the tile is needed too,
    // as goThere leads to it: level 12 without a tile counts as not found.
    const bool isFound = target.cityLevel > 0 && (!isByName() || target.tile);
    ui.m_nodeCity->setVisible(isFound);
    ui.m_cLayerLine->setVisible(isFound && isByName());
    ui.m_pointTouchNode->setVisible(isFound && isByName());
    ui.m_hintText->setVisible(!isFound);
    ui.m_useBtn->setEnabled(isFound);
    if (!isFound) return;
    // By place the label tells the city's level; by name it tells the coordinates, which can be
    // tapped.
    if (!isByName()) return ui.m_lblCityLv->setString(getLang("105249") + std::to_string(target.cityLevel));
    const TilePoint place = pointOf(*target.tile);
    ui.m_lblCityLv->setString(std::to_string(place.x) + "," + std::to_string(place.y));
    // The line is 10 wider than the text and starts 5 before it: coordinates 60 wide get a line of
    // 70.
    ui.m_cLayerLine->setContentSize({ui.m_lblCityLv->getContentSize().width + 10, 2});
    ui.m_cLayerLine->setPositionX(ui.m_lblCityLv->getPositionX() - 5);
  }

  void goThere() {
    // Without a tile the window stays open.
    if (!target.tile) return;
    callItSelfCallFunc(host("LuaController"), "gotoWorldTile", *target.tile);
    closeSelf();
  }

  void confirm() {
    // The dialog keeps its own copy of the player, so the skill acts on the one whom the question
    // names, even if another search changes target meanwhile.
    YesNoDialog::show(getLang(aim().question, target.name), whileAlive([this, whom = target] {
                        const std::string tile = whom.tile ? std::to_string(*whom.tile) : "";
                        // The player's uid and his tile, parted by "|": uid 7 on tile 1205 gives
                        // "7|1205", and without a tile "7|".
                        kingRightsSendUseSkillCMD(skill->id, 0, whom.uid + "|" + tile);
                        closeSelf();
                      }));
  }

  struct Ui : HallLayout {
    Ui() : HallLayout("KingRightsFindCityLuaView") {}
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_lblTitle);
    OUTLET(Label, m_lblTitle1);
    OUTLET(Node, m_searchNode);
    OUTLET(Label, m_hintText);
    OUTLET(Node, m_nodeCity);
    OUTLET(Node, m_nodeCityPic, m_nodeCity);
    OUTLET(Label, m_lblCityName, m_nodeCity);
    OUTLET(Label, m_lblCityLv, m_nodeCity);
    OUTLET(Node, m_cLayerLine);
    OUTLET(Node, m_pointTouchNode);
    OUTLET(Node, m_spointNode);
    OUTLET(Label, m_xLabel);
    OUTLET(Label, m_yLabel);
    OUTLET(Node, m_xNode);
    OUTLET(Node, m_yNode);
    OUTLET(ControlButton, m_useBtn, "onUseClick");
    OUTLET(Node, m_snameNode);
    OUTLET(Node, m_nNode);
    OUTLET(Label, m_lblNameCD);
    OUTLET(Scale9Sprite, m_sprNameCD);
  } ui;
  const std::string rootPath;
  std::optional<KingSkill> skill;
  // These two are made only for a search by place and the next one only for a search by name; the
  // others stay null, so isByName has to be asked before a field is read.
  Ref<EditBox> x;
  Ref<EditBox> y;
  Ref<EditBox> name;
  KingTarget target;   ///< who has been found
  std::string sought;  ///< last; a late answer to an earlier search changes nothing
  // Set from the sending of a search until it has ended, whether or not it succeeded.
  bool isSearching = false;
};
const RegisterScreen<KingRightsFindCityView> screen{"kingrights.KingRightsFindCityViewPlus"};

}  // namespace

}  // namespace kingdom
