/*
 * Shows two pages in a vertical pager, a cover and the topics, inside a popup. The pager creates
 * and refreshes its cells by page number, and a cell fills itself to match. When the pager reports
 * a move to the second page, the topics node is taken out of its cell and hung into the scroll
 * node, the next button and its arrow go, and the pager takes no more touches. From then on the
 * topics no longer depend on the cell that built them.
 */
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/civilization/prestige/introduction/topicPages.h"
#include "game/utility/TableViewCircle.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr Size pageSize{480, 600};
enum Page { Cover = 0, Topics = 1 };

// The first pack that loads decides the picture, so the order of the tests is the order of
// preference. Without either pack the host is asked for a resource of its own before its picture
// is named.
std::string coverPicture() {
  if (loadPack("race_base")) return "civilizationKings.png";
  if (loadPack("manual")) return "manual_figure.png";
  host("CCLoadSprite").call("doResourceByGeneralIndex", 102, true);
  return "laoguowang_guowang_.png";
}

/// The cover, or the topics.
class CivilizationIntroductionCell : public TableViewCell {
 public:
  CivilizationIntroductionCell() { setContentSize(pageSize); }
  void refresh(int page) {
    // A cell refreshed with the page it already shows keeps its children. This also means that a
    // cell whose topics were taken does not build them a second time.
    if (std::exchange(shown, page) == page) return;
    removeAllChildren();
    topics = page == Topics ? createCivilizationTopics() : nullptr;
    if (topics) addChild(topics);
    if (page == Cover) showCover();
  }
  Ref<Node> takeTopics() {
    // Detached without cleanup, so that actions and handlers of the topics survive the change of
    // parent. The member is emptied, and a second call returns null.
    if (topics) topics->removeFromParent(false);
    return std::exchange(topics, nullptr);
  }

 private:
  void showCover() {
    const auto picture = add(make<Node>());
    picture->setPosition(pageSize.width / 2, pageSize.height / 2);
    showIcon(*picture, {{coverPicture()}});
    const auto title = add(make<Label>(getLang("5530100"), 36));
    title->setAnchorPoint({0.5, 0.5});
    title->setPosition(pageSize.width / 2, pageSize.height - 40);
  }

  int shown = noIndex;
  Ref<Node> topics;
};

/// Introduces civilizations: a cover, and behind it all topics.
class CivilizationIntroductionView : public PopupView {
 public:
  void build() override {
    load(ui);
    for (const char* pack : {"vazad6_ext", "vazad6"}) loadPack(pack);
    closeOnTouchOutside(ui.m_nodeBG, {OutsideTouch::When::Release, justBelow(20)});
    pager = ui.m_scrollNode->add(makePager());
    // The button merely moves the pager; the topics are opened by the move event that follows,
    // just as after a swipe.
    ui.m_nextBtn.on([this] { pager->moveNextCell(Topics); });
    ui.m_nextSprite->setRotation(90);
    ui.m_nextSprite->runAction(repeatForever(sequence({scaleTo(0.5, 0.6), scaleTo(0.5, 0.8)})));
  }

 private:
  Ref<TableViewCircle> makePager() {
    return make<TableViewCircle>(
        TableViewExt::Params{
            .size = pageSize,
            .direction = Direction::Vertical,
            .createFunc = [](int page) -> Ref<TableViewCell> {
              const auto cell = make<CivilizationIntroductionCell>();
              cell->refresh(page);
              return cell;
            },
            .refreshFunc = [](TableViewCell& cell,
                              int page) { static_cast<CivilizationIntroductionCell&>(cell).refresh(page); },
            .cellSize = pageSize,
            .cellNum = 2},
        TableViewCircle::Events{.cellMoveEvent =
                                    [this](const Ref<TableViewCell>& cell, int page) {
                                      if (page == Topics) openTopics(cell);
                                    },
                                .cellTouchedEvent = {}});
  }

  /// From now on the topics stand in front of the pages, which lie still.
  void openTopics(const Ref<TableViewCell>& cell) {
    // Null when there is no cell, when the layout of the topics could not be read, or when they
    // were taken before. The button and the pager then stay as they are.
    const auto topics = cell ? static_cast<CivilizationIntroductionCell&>(*cell).takeTopics() : nullptr;
    if (!topics) return;
    for (const Ref<Node>& part : {Ref<Node>(ui.m_nextBtn), Ref<Node>(ui.m_nextSprite)}) part->removeFromParent();
    pager->setTableTouchEnabled(false);
    ui.m_scrollNode->addChild(topics);
  }

  struct Ui : Layout {
    Ui() : Layout("CivilizationIntroductionView.ccbi", {.viewType = 1, .groups = {8}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_nodeBG);
    OUTLET(Node, m_scrollNode);
    OUTLET(Sprite, m_nextSprite);
    OUTLET(ControlButton, m_nextBtn, "onNextBtnClick");
  } ui;
  Ref<TableViewCircle> pager;
};
const RegisterScreen<CivilizationIntroductionView> screen{
    "game.civilization.prestige.introduction.CivilizationIntroductionView"};

}  // namespace

}  // namespace kingdom
