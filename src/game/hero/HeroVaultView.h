#pragma once

#include "game/hero/HeroListNode.h"
#include "screen/PopupView.h"

namespace kingdom {

/// What the prison and the graveyard have in common: a strip of heads leads to one hero at a time.
class HeroVaultView : public PopupView {
 protected:
  struct Ui : Layout {
    explicit Ui(std::string file)
        : Layout(std::move(file), {.viewType = 1, .groups = {105, 306, 11, 100, 305, 503, 7, 518, 502}}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_nameTxt);
    OUTLET(Node, m_infoList);
    OUTLET(Node, node_scroll);
    OUTLET(Node, node_heroList);
    OUTLET(Node, img_heroBg);
    OUTLET(Node, img_heroBody);
    OUTLET(Node, node_particle);
    OUTLET(ControlButton, m_infoBtn, "onClickInfo");
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  };

  /// Loads the layout and puts the strip and the background there.
  void loadVault(Ui& ui, HeroListNode::FaceOf faceOf, const char* background);
  /// Draws it anew, since its pictures may have arrived. That of another hero fades in. "" is nobody.
  void showFigure(const std::string& heroId, bool isPicture);

  Ref<HeroListNode> strip;

 private:
  void fitScreen(Ui& ui);

  Ref<Node> figurePlace;
  Ref<Node> body;
  std::string figure;  ///< whose body it is
};

}  // namespace kingdom
