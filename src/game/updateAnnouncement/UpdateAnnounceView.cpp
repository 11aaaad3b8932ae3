/*
 * Puts the unshown news of one type into a popup and reports them when it closes. The host event
 * at the end opens the window only if there is something to show. While it is built, the window
 * notes the id of each announcement and hangs a cell for each of its texts in a scrolling column.
 * The button and a touch outside both end in finish(), which hands these ids over before closing.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "game/updateAnnouncement/UpdateAnnounceManager.h"
#include "screen/ScrollColumn.h"
#include "screen/fields.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using namespace UpdateAnnounceManager;

class UpdateAnnounceCell : public Node {
 public:
  explicit UpdateAnnounceCell(const std::string& text) {
    CustomUtility::LoadUi(ui, *this);
    // A height of 0 lets the label grow while its width still wraps the text, so the height
    // measured below is the real one: a text 90 high gives a cell of 320 by 90.
    ui.m_tipLabel->setDimensions({ui.m_tipLabel->getDimensions().width, 0});
    ui.m_tipLabel->setString(text);
    const double height = ui.m_tipLabel->getContentSize().height;
    ui.m_tipSpr->setPositionY(height);
    setContentSize({320, height});
    setAnchorPoint({0.5, 0});
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("UpdateAnnounceCell.ccbi") {}
    OUTLET(Label, m_tipLabel);
    OUTLET(Node, m_tipSpr);
  } ui;
};

/// Shows a player the news that he hasn't seen yet. Whichever way he closes it, he has seen them.
class UpdateAnnounceView : public PopupView {
 public:
  /// {"announceType"}
  explicit UpdateAnnounceView(const Value& arguments) : type(arguments["announceType"].text()) {}

  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    ui.m_titleTTF->setString(title());
    ui.m_okBtn->setTitle(getLang("confirm"));
    const auto column = ui.m_infoList->add(make<ScrollColumn>(ui.m_infoList->getContentSize()));
    // The ids come from the same list as the texts, so news that become current while the window
    // is open aren't reported as shown.
    for (const auto& news : unshownAnnounces(type)) {
      shown.push_back(news.id);
      for (const auto& text : news.texts) {
        column->skip(5);
        column->hang(make<UpdateAnnounceCell>(text));
        column->skip(5);
      }
    }
    ui.m_okBtn.on([this] { finish(); });
    addChild(make<OutsideTouch>(ui.m_touchNode, OutsideTouch::Rule{}, [this] { finish(); }), -1);
  }

 private:
  std::string title() const {
    // The type arrives as text: "1" and "2" pick a title, another number leaves it empty.
    switch (wholeNumber(type)) {
      case DragonTower: return getLang("164971");
      case HeroTower: return getLang("164972");
      default: return {};
    }
  }

  void finish() {
    ShowAnnounce(type, shown);
    closeSelf();
  }

  struct Ui : Layout {
    Ui() : Layout("UpdateAnnounceView.ccbi") {}
    OUTLET(Label, m_titleTTF);
    OUTLET(ControlButton, m_okBtn, "onClickOkBtn");
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_touchNode);
  } ui;
  const std::string type;
  std::vector<std::string> shown;  ///< the ids of these news
};

const RegisterScreen<UpdateAnnounceView> screen{"game.updateAnnouncement.UpdateAnnounceView"};

const HostEvent opener{"onOpen_UpdateAnnounceView", [](Value& data, const std::string&) {
                         if (haveUnshowAnnounce(data["announceType"].text())) openWindow(screen.path, data);
                       }};

}  // namespace

}  // namespace kingdom
