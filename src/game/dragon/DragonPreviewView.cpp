/*
 * Shows a preview of one dragon: its model in a cave, its name, level and power, and a row of
 * skills that explain themselves on a tap. The constructor reads the data into `dragon`, which
 * stays unchanged while build() loads the layout, fits it to the screen and fills it part by part.
 * A shared dragon brings its own name, owner and level, while any other is described from the
 * tables by its base id. The popup opens on an event, and the host function of the same name fires
 * that event.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/NewDragon/DragonController.h"
#include "game/NewDragon/dragonPreview.h"
#include "game/dragon/wornSkills.h"
#include "game/utility/numberTexts.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

// Positions grow upwards, so a positive `by` lowers the node and a negative one raises it.
void moveDown(Node& node, double by) { node.setPositionY(node.getPositionY() - by); }

/// The older preview of a dragon, which stands in its cave.
class DragonPreviewView : public PopupView {
 public:
  explicit DragonPreviewView(const Value& data) : dragon(readPreview(data)) {}

  void build() override {
    loadPack("dragonCave");
    load(ui);
    beginPanel();
    fitScreen();
    ui.begin(dragon);
    ui.m_descArr->setVisible(false);
    ui.m_closeBtn.on([] { goBackPopupView(); });
    // The item is looked up by the dragon's base id when the button is tapped.
    ui.m_getBtn.on([this] { openItemSource(getPropById(dragon.baseId, "egg_id")); });
    showTexts();
    showModel();
    showCave();
    showSkills();
  }

 protected:
  void onEnter() override { host("UIComponent").call("hideReturnBtn"); }

 private:
  void fitScreen() {
    // The extra height is divided by the layout's scale, because the nodes are placed in the
    // layout's own units. With 200 extra and a scale of 2, `beyond` is 100: the skill and bottom
    // nodes go down by 100 and the dragon by 50, while m_dragonBg goes up by 20, as 50 - 70 is
    // negative.
    const double beyond = getExtendHeight() / phoneLayoutScale();
    moveDown(*ui.m_skillNode, beyond);
    moveDown(*ui.m_bottomNode, beyond);
    moveDown(*ui.m_dragonNode, beyond / 2);
    moveDown(*ui.m_dragonBg, beyond / 2 - 70);
    // Placed relative to the dragon, so this must come after m_dragonNode has moved.
    ui.m_getBtn->setPositionY(ui.m_dragonNode->getPositionY() - 100);
    // Grows by the same amount as the lower nodes move, and keeps its width.
    ui.m_bg->setContentSize({ui.m_bg->getContentSize().width, ui.m_bg->getContentSize().height + beyond});
    ui.m_dragonBg->setContentSize(engine().getScreenSize());
  }

  void showTexts() {
    ui.m_dragonNameTxt->setColor({255, 255, 255});
    ui.m_powerTxt->setColor({255, 213, 98});
    ui.m_skillNameTxt->setColor({65, 44, 14});
    ui.m_skillDescTxt->setColor({65, 44, 14});
    ui.m_powerTxt->setString(getLang("164430", CC_CMDITOA(dragon.power)));
    // A shared dragon named "A" whose owner is "B" reads "A(B)". Any other gets the translated
    // name of its kind.
    ui.m_dragonNameTxt->setString(dragon.isShared ? dragon.name + "(" + dragon.owner + ")"
                                                  : getLang(getPropById(dragon.baseId, "name")));
    // The level of a shared dragon comes from the table row of its item id, not from the base id
    // used for the name. Any other dragon is shown at level 1.
    ui.m_lvTxt->setString(dragon.isShared ? getPropById(dragon.itemId, "level") : "1");
    showDragonHead(*ui.m_dragonHead, dragon.baseId);
  }

  void showModel() {
    const auto field = [this](const char* name) { return getPropById(dragon.baseId, name); };
    // Children are placed from the node's left edge, so half its width centres both the shadow and
    // the model.
    const double middle = ui.m_dragonNode->getContentSize().width / 2;
    // Asks whether the picture exists before making a sprite of it. Without it the dragon simply
    // has no shadow.
    const bool hasShadow = bool(host("CCLoadSprite").call("getSF", "dragonShadow.png"));
    if (const auto shadow = hasShadow ? CCLoadSprite::createSprite("dragonShadow.png") : nullptr) {
      shadow->setPosition(middle, 0);
      // The order of -1 draws the shadow behind the model, which is added later with the default
      // order.
      ui.m_dragonNode->addChild(shadow, -1);
    }
    const auto model = host("VEMO3DModelForUI")
                           .call("create", field("model"), DragonController::getDragonTexture(), "daiji", 640)
                           .object<Node>();
    // Without a model the preview still shows its texts, cave and skills.
    if (!model) return;
    model->call("setTexture",
                Arguments::of(DragonController::getDragon3DTexture(field("package_name"), field("texture"))));
    model->call("UseLight", Arguments::of(true));
    // The rotation goes to the body inside the model node, and is left out if there is none.
    if (const Value body = model->call("GetModel", Arguments())) body.call("setRotation3D", -10, 200, 0);
    model->setPosition(middle, 0);
    ui.m_dragonNode->addChild(model);
  }

  // Nothing here depends on `dragon`: ground and particles are the same in every preview.
  void showCave() {
    ui.showGround("dragonCaveBg.png");
    addParticles(*ui.m_particleUp, "DragonCaveL_", 0, 2);
    addParticles(*ui.m_particleDown, "DragonCaveF_", 0, 2);
    addParticles(*ui.m_particleLD, "DragonCaveF_", 3, 3);
    addParticles(*ui.m_particleRD, "DragonCaveF_", 3, 3);
  }

  void showSkills() {
    std::vector<Ref<Node>> nodes;
    // Must loop by reference. The tap handlers keep a reference to `skill`, which has to point
    // into `dragon.skills` and not to a copy that ends with the loop step.
    for (const auto& skill : dragon.skills) {
      nodes.push_back(createDragonSkillNode(skill.id, [this, &skill] {
        ui.explain(getLang(getPropById(skill.id, "name")), numberedSkillText(skill.id, skill.level, "desc_long"));
      }));
    }
    const auto row = ui.m_infoList->add(make<ScrollView>(ui.m_infoList->getContentSize(), Direction::Horizontal));
    fillSkillRow(*row, nodes, 150, {15, 5});
    // The row can be dragged only if m_moreNode is visible at this moment. It is read once, so a
    // later change of that node doesn't reach the row.
    row->setTouchEnabled(ui.m_moreNode->isVisible());
  }

  // Further outlets used above, such as m_dragonNode, m_getBtn and m_moreNode, come from
  // DragonPreviewLayout.
  struct Ui : DragonPreviewLayout {
    Ui() : DragonPreviewLayout("DragonPreviewView.ccbi", {.viewType = 1, .groups = {502, 7, 11}}) {}
    OUTLET(Node, m_bg);
    OUTLET(Node, m_skillNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_dragonHead);
    OUTLET(Label, m_dragonNameTxt);
    OUTLET(Label, m_lvTxt);
    OUTLET(Label, m_powerTxt);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_descArr);
    OUTLET(Node, m_particleUp);
    OUTLET(Node, m_particleDown);
    OUTLET(Node, m_particleLD);
    OUTLET(Node, m_particleRD);
    OUTLET(ControlButton, m_closeBtn, "onCloseBtnClick");
  } ui;
  // Const, because the handlers from showSkills() refer to its skills for as long as the view
  // lives.
  const PreviewedDragon dragon;
};
const RegisterScreen<DragonPreviewView> screen{"game.dragon.DragonPreviewView"};
const OpenEvent opener{"onOpen_DragonPreviewView", screen.path, OpenEvent::Panel};
// Fires the event instead of creating the view, so that both ways in lead through `opener`. It
// returns true whether or not a popup has opened.
const HostFunction named{"onOpen_DragonPreviewView", [](const Value& data) {
                           onFireEvent("onOpen_DragonPreviewView", data);
                           return true;
                         }};

}  // namespace

}  // namespace kingdom
