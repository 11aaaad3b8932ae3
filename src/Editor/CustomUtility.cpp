/*
 * Gives layout bindings a short way to the services of the game. The main path loads a layout into
 * its binding, initialises the owning view if it is a popup, adds the root to it and only then
 * tells the binding that it is loaded. Closing later relies on the weak owner reference that this
 * path stores for popups. The rest forwards to the game or puts effects on a node.
 */
#include "Editor/CustomUtility.h"

#include "CommonLib/PopupBaseView.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/print.h"
#include "Editor/CCBReaderLoad.h"
#include "engine/Engine.h"
#include "game/utility/nodeDecoration.h"

namespace kingdom::CustomUtility {

Ref<Node> LoadUi(const std::string& file, Layout* ui, Node* owner, bool isAutoHd, int viewType,
                 std::optional<Size> viewSize) {
  const bool enlarged = isAutoHd && CCCommonUtilsForLua::isIosAndroidPad();
  // A size given by the caller wins, but an enlarged popup is still scaled below.
  if (!viewSize && enlarged) viewSize = tabletContainer;
  const auto root =
      CCBReaderLoad(file, engine().layouts, ui, {}, viewSize, ui ? ui->getOptions().controller : std::string());
  const bool isThere = ui ? ui->isThere() : root != nullptr;
  Dprint((isThere ? "LoadUi() load ccb done~ path=" : "LoadUi() error! nodeccb is nil! path=") + file);
  // Unless there are both a binding and an owner, nothing more is set up and loaded() is not
  // called.
  if (!ui || !owner) return root;

  auto* popup = dynamic_cast<PopupBaseView*>(owner);
  // A popup is initialised only when the layout is there, and a failed init is treated like a
  // failed load.
  const bool isReady = isThere && (!popup || popup->init(true, viewType));
  if (isThere && !isReady) Dprint("LoadUi() error! PopupBaseView init owner wrong! path=" + file);
  if (!isReady) {
    ui->loaded();  // its owner goes on with nodes that nobody sees
    return nullptr;
  }
  owner->addChild(root);
  owner->setContentSize(root->getContentSize());
  if (popup && enlarged) {
    popup->setIsHDPanel(true);
    // A container of 640 by 852 at the scale 2.4 spans 1536 by 2044.8.
    popup->setScale(tabletScale);
  }
  if (popup) ui->owner = weakTo(*owner);
  ui->loaded();
  return root;
}

Ref<Node> LoadUi(Layout& ui, Node& owner) {
  const auto& options = ui.getOptions();
  for (const int group : options.groups) DoRes(group, true);
  return LoadUi(ui.getFile(), &ui, &owner, options.enlargeOnTablet, options.viewType, options.viewSize);
}

void DoRes(int index, bool isLoad, bool isUseCount) {
  CCLoadSprite::doResourceByCommonIndex(index, isLoad, isUseCount);
}

std::string GetLang(const Value& id) { return getLang(id); }

void FitMarqueeStyle(const Ref<Node>& marquee) { fitMarqueeStyle(marquee); }

void OpenUiInWindow(const Ref<Node>& view) { PopupViewController::addPopupView(view); }

void OpenUiInScreen(const Ref<Node>& view) { PopupViewController::addPopupInView(view); }

void CloseUi(const Layout& ui) {
  // Does nothing when the owner is gone or is not a popup.
  if (const auto view = std::dynamic_pointer_cast<PopupBaseView>(ui.owner.lock())) view->closeSelf();
}

Ref<ParticleSystem> createParticle(Node& parent, const std::string& name, bool isLoop) {
  const auto particle = host("ParticleController").call("createParticle", name).object<ParticleSystem>();
  // Without a particle system in the answer the parent stays unchanged.
  if (!particle) return nullptr;
  if (!isLoop) particle->setAutoRemoveOnFinish(true);
  return parent.add(particle);
}

Ref<SkeletonAnimation> createSpine(Node& parent, const std::string& json, const std::string& atlas,
                                   const std::string& animation) {
  // The order here is json, then atlas; GroupSmoker::addGroupSpine takes the two the other way
  // round.
  const auto figure = host("QZSkeletonAnimation").call("create", json, atlas).object<SkeletonAnimation>();
  if (!figure) return nullptr;
  Dprint("createSpine", figure);
  parent.add(figure);
  if (!animation.empty()) {
    Dprint("createSpine animation", animation);
    figure->setAnimation(0, animation, true);
  }
  return figure;
}

}  // namespace kingdom::CustomUtility
