/*
 * Shows a dragon's egg in a popup, with its power, a row of its skills and a button that leads to
 * where it can be got. The constructor reads the data once into a constant, so later changes in
 * the game don't reach this screen. A tap on a cell runs the function kept in its row, which
 * writes the explanation of that skill and then builds the rows anew with the chosen one lit.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/NewDragon/dragonKinds.h"
#include "game/NewDragon/dragonPreview.h"
#include "game/NewDragon/dragonSkills.h"
#include "game/NewDragon/skillIcon.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/cellSize.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

struct SkillRow {
  PreviewedDragon::Skill skill;
  bool isLit = true;
  std::function<void()> choose;
};

class DragonPreviewCell_New : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    add(make<TapTracker>(liftInside()))->addArea(ui.m_touch, [this] {
      const auto choose = row.choose;  // the row is filled anew meanwhile
      choose();
    });
  }
  void refresh(const SkillRow& shown) {
    row = shown;
    showSkillIcon(*ui.m_picNode, row.skill.id, {.side = 99, .frameSide = 99});
    ui.m_baseNode->setScale(row.isLit ? 1 : 0.8);
    // The lock picture means here that another skill is chosen, not that this one can't be used.
    ui.m_lock->setVisible(!row.isLit);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonPreviewCell_New.ccbi", {.groups = {502}}) {}
    OUTLET(Node, m_baseNode);
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_lock);
    OUTLET(Node, m_touch);
  } ui;
  SkillRow row;
};

/// The egg of a dragon, what it can do and where to get it.
class DragonPreview_New : public PopupView {
 public:
  explicit DragonPreview_New(const Value& data) : dragon(readPreview(data)) {}

  void build() override {
    load(ui);
    for (const char* pictures : {"dragonCave", "dragonCave1"}) loadPack(pictures);
    // A shared dragon brings its name along in the data; for others the name follows from the
    // kind.
    beginPanel(dragon.isShared ? dragon.name : dragonName(dragon.baseId));
    ui.begin(dragon);
    ui.m_powerText->setString(getLang("164430", CC_CMDITOA(dragon.power)));
    ui.m_getBtn.on([this] { showDragonSource(dragon.baseId); });
    ui.showGround("dCaveBgNew.png");
    hang(getPropById(dragon.baseId, "dragonEgg_name"), 60, 2);
    hang("daily-icon_kuang2.png", 70, 1);
    list = ui.m_pTableView36->add(
        make<Rows>(ui.m_pTableView36->getContentSize(), cellSize<DragonPreviewCell_New>(), Direction::Horizontal));
    showSkills("");
  }

 private:
  using Rows = ListView<DragonPreviewCell_New, SkillRow>;

  // Centres a picture across m_dragonNode. With an empty name or a sprite that can't be created
  // the place just stays bare, so a kind without an egg picture does no harm.
  void hang(const std::string& picture, double height, double scale) {
    const auto sprite = picture.empty() ? nullptr : CCLoadSprite::createSprite(picture);
    if (!sprite) return;
    sprite->setPosition(ui.m_dragonNode->getContentSize().width / 2, height);
    sprite->setScale(scale);
    ui.m_dragonNode->addChild(sprite);
  }

  void choose(const PreviewedDragon::Skill& skill) {
    ui.explain(getLang(getPropById(skill.id, "name")), skillText(skill.id, skill.level, "desc_long"));
    showSkills(skill.id);
  }

  /// All are lit until the player has chosen one.
  void showSkills(const std::string& chosen) {
    // With the skills A, B and C and B chosen, isLit becomes false, true, false. Each row's
    // function holds its own copy of the skill and so doesn't depend on the loop or on the former
    // rows.
    std::vector<SkillRow> rows;
    for (const auto& skill : dragon.skills)
      rows.push_back({skill, chosen.empty() || skill.id == chosen, [this, skill] { choose(skill); }});
    list->show(std::move(rows), Rows::Offset::Keep);
  }

  struct Ui : DragonPreviewLayout {
    Ui() : DragonPreviewLayout("DragonPreview_New.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Label, m_powerText);
    OUTLET(Node, m_pTableView36);
  } ui;
  const PreviewedDragon dragon;
  Ref<Rows> list;
};
const RegisterScreen<DragonPreview_New> screen{"game.NewDragon.DragonPreview_New"};
// Has to stand below the registration, because it reads screen.path and objects of one file are
// initialised in the order of their definition.
const OpenEvent opener{"onOpen_DragonPreview_New", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
