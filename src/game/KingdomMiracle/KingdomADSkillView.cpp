/*
 * Shows the skills of one building and lets the player donate for them or use them. Entering asks
 * the server for the skills; the answer replaces the stored ones, and show() turns them into rows
 * that carry the callbacks for their buttons. A donation or a use goes out through order(), which
 * then asks for the skills again, so the result is taken from the server and not reckoned here.
 * Which rows are folded out is kept by id, apart from the skills, and so outlasts a new answer.
 */
#include <set>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/KingdomMiracle/ADSkillCell.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/centred.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The skills of a building around the miracle. Everybody may donate what they take.
class KingdomADSkillView : public PopupView {
 public:
  /// {"uuid"}, of the building.
  explicit KingdomADSkillView(const Value& arguments) : uuid(arguments["uuid"].text()) {}

  void build() override {
    load(ui);
    beginPanel();
    const double extra = getExtendHeight();
    addBlackGround(*this, extra);
    growDown(*ui.m_listNode, extra);
    ui.m_titleTxt->setString(getLang("190515"));
    ui.m_labelDesc->setString(getLang("190530"));
    ui.m_tipBtn.on([] { LuaController::showFAQ("45253"); });
    list = ui.m_listNode->add(make<Skills>(ui.m_listNode->getContentSize()));
    list->touched = [this](const BuildingSkillRow& row) { fold(row.skill); };
  }

 protected:
  void onEnter() override { askForSkills(); }

 private:
  using Skills = ListView<ADSkillCell, BuildingSkillRow>;

  void askForSkills(const std::string& paidFor = {}) {
    const auto told = whileAlive([this](const Value& reply) {
      skills = readBuildingSkills(reply["skilllist"]);
      show();
    });
    send({.name = "ad.skillinfo", .params = {{"uuid", uuid}}, .succeeded = told, .paidFor = paidFor});
  }

  void show() {
    std::vector<BuildingSkillRow> rows;
    for (const auto& skill : skills) {
      rows.push_back({skill, open.contains(skill.id),
                      [this](const BuildingSkill& wanted) { order("ad.donate", wanted); },
                      [this](const BuildingSkill& wanted) { use(wanted); }});
    }
    // Folding and new answers both rebuild the rows, so the list is told to keep its scroll
    // offset.
    list->show(std::move(rows), Skills::Offset::Keep);
  }

  void fold(const BuildingSkill& skill) {
    if (skill.collected.empty()) return;
    // erase() returns how many ids it removed: 1 means the row was open and is now shut, 0 that it
    // was shut and has to be opened.
    if (open.erase(skill.id) == 0) open.insert(skill.id);
    show();
  }

  void use(const BuildingSkill& skill) {
    // A skill marked as ready skips the clock. Otherwise one that cools until 1000 is held back at
    // 999 and goes through at 1000.
    if (!skill.isReady && skill.coolsUntil > static_cast<double>(getTimeStamp())) {
      YesNoDialog::show(getLang("190545"));
      return;
    }
    order("ad.skillusing", skill);
  }

  /// The skill's buttons stay off until the player sees how it stands then, also when no answer has come.
  void order(const char* name, const BuildingSkill& skill) {
    // The id is copied, since the row that owns the skill may be replaced before the answer comes.
    const auto look = whileAlive([this, id = skill.id] { askForSkills(id); });
    const auto succeeded = [look](const Value& reply) {
      if (const Value left = reply["resource"]) {
        // The new amounts are stored before the notice goes out, so that listeners read them and
        // not the old ones.
        host("GlobalData").call("getResourceInfo").call("setResourceData", left);
        CCSafeNotificationCenter::postNotification(MSG_CITY_RESOURCES_UPDATE);
      }
      look();
    };
    send({.name = name,
          .params = {{"uuid", uuid}, {"skillid", skill.id}},
          .succeeded = succeeded,
          .paidFor = skill.id,
          .lost = look});
  }

  struct Ui : Layout {
    Ui() : Layout("KingdomADSkillView.ccbi", {.viewType = 1, .groups = {5, 502, 505}}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_labelDesc);
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  const std::string uuid;
  std::vector<BuildingSkill> skills;
  std::set<std::string> open;  ///< the skills that are folded out
  Ref<Skills> list;
};

const RegisterScreen<KingdomADSkillView> screen{"game.KingdomMiracle.KingdomADSkillView"};

}  // namespace

}  // namespace kingdom
