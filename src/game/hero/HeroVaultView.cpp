/*
 * Sets up a screen with a strip of heroes, a background and a scrollable part, and draws the body
 * of one hero at a time. `loadVault` has to run before `showFigure`, because it sets the place
 * where the body goes.
 */
#include "game/hero/HeroVaultView.h"

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "game/hero/heroFigures.h"

namespace kingdom {

void HeroVaultView::loadVault(Ui& ui, HeroListNode::FaceOf faceOf, const char* background) {
  loadHeroPictures();
  load(ui);
  fitScreen(ui);
  // Without the picture the background just stays empty.
  if (const auto picture = CCLoadSprite::createSprite(background)) ui.img_heroBg->add(picture)->setScale(2);
  figurePlace = ui.img_heroBody;
  ui.m_tipBtn.on([] { LuaController::showFAQ("45248"); });
  constexpr double stripHeight = 150;
  strip = ui.node_heroList->add(make<HeroListNode>(stripHeight, std::move(faceOf)));
}

/// What does not fit into the screen can be scrolled.
void HeroVaultView::fitScreen(Ui& ui) {
  const double extra = getExtendHeight();
  growDown(*ui.m_infoList);
  const auto ground = make<ColorLayer>(colors::black, 255, engine().getScreenSize());
  // Moved down by the extra height, so that it also covers what lies below the layout.
  ground->setPositionY(-extra);
  addChild(ground, -1);

  const Size room = ui.m_infoList->getContentSize();
  const Size whole = ui.node_scroll->getContentSize();
  // Content of 700 in a room of 800 stays where it is; in a room of 500 it moves into a scroll
  // view.
  if (room.height >= whole.height) return;
  const auto view = ui.m_infoList->add(make<ScrollView>(room));
  // The reference keeps the node alive between its old parent and the new one.
  const Ref<Node> content = ui.node_scroll;
  content->removeFromParent(false);
  // Puts the lower left corner at the origin whatever the anchor: 640 wide with an anchor of 0.5
  // gives x = 320.
  content->setPosition(whole.width * content->getAnchorPoint().x, whole.height * content->getAnchorPoint().y);
  view->getContainer()->addChild(content);
  view->setScrollSize(whole);
  view->setContentOffset(view->minContainerOffset());
}

void HeroVaultView::showFigure(const std::string& heroId, bool isPicture) {
  // Stores the new id and compares the old one with it in a single step. The same hero again only
  // gets a new body, without a fade and without clearing what else lies on the place.
  const bool isAnother = std::exchange(figure, heroId) != heroId;
  if (isAnother) figurePlace->removeAllChildren();
  if (body) body->removeFromParent();
  body = heroId.empty() ? nullptr : createHeroBody(heroId, {}, isPicture);
  if (!body) return;
  figurePlace->addChild(body, -1);  // below what is done to the hero
  if (!isAnother) return;
  body->setOpacity(0);
  body->runAction(fadeIn(0.5));
}

}  // namespace kingdom
