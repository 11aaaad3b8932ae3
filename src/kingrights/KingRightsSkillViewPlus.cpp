/*
 * Lists one of two groups of skills, with the kingdom's amounts above it. The type given by the
 * caller decides nearly everything: the titles, the number of amounts, the buttons below, the
 * height of the list and the window that a tapped row opens. The rows are made once in build() and
 * name places in KingRights rather than skills, while the amounts are redrawn on news.
 * showTitles() has to run before showAmounts(), since it picks the labels that the amounts are
 * written into.
 */
#include "CommonLib/commonPlus.h"
#include "CommonLib/externPlus.h"
#include "kingrights/AmountLabels.h"
#include "kingrights/KingRightsCell.h"
#include "kingrights/skillUse.h"
#include "screen/ListView.h"
#include "screen/centred.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A list of the hall's skills: those that are used at once, which say what they do when they are tapped, or those that
/// open a window of their own.
class KingRightsSkillView : public PopupView {
 public:
  // The numbers are more than names: callers pass them as "type", and listSkills() uses them as
  // the second part of a place. A type other than 2 falls back to UsedAtOnce.
  enum List { UsedAtOnce = 1, Explained = 2 };

  /// {"path": the folder of the hall's modules, "type": one of the lists}
  explicit KingRightsSkillView(const Value& arguments)
      : rootPath(arguments["path"].text()),
        listType(arguments["type"].integer() == Explained ? Explained : UsedAtOnce) {}

  void build() override {
    holdHallPictures(*this, rootPath);
    load(ui);
    beginPanel(getLang("146024"));
    fitScreen();
    showTitles();
    ui.m_btnRank.on([this] { openPanel("kingrights.KingRightsRankViewPlus", {{"path", rootPath}}); });
    ui.m_btnExchange.on([] { openExchange(); });
    list = ui.m_NodeList->add(make<Skills>(ui.m_NodeList->getContentSize(), KingRightsCell::size));
    listSkills();
    refreshOn({}, [this] { showAmounts(); });
    observe(hallNews, [this](const Value& usedSkill) {
      // What a use from a row leaves of the kingdom's money is told with the next news.
      const KingSkill* used = KingRights::getInstance().skill(usedSkill.text());
      // In the list of skills used at once, news about a known skill that is not personal leaves
      // the amounts alone. News that names no known skill redraws them in both lists.
      if (!isUsedAtOnce() || !used || used->isPersonal()) showAmounts();
    });
  }

 private:
  using Skills = ListView<KingRightsCell, KingRightsCell::Row>;
  bool isUsedAtOnce() const { return listType == UsedAtOnce; }

  void fitScreen() {
    constexpr double buttonBar = 95;
    const double extra = heightBeyondPhone();
    addHallWall(*ui.m_NodeBG);
    // The list above the buttons leaves 95 for them: with 200 of extra height it grows by 105, the
    // other one by the full 200. With no extra height it gets -95, and so gives up room.
    growDown(*ui.m_NodeList, isUsedAtOnce() ? extra - buttonBar : extra);
    ui.m_nodeBtns->setPositionY(ui.m_nodeBtns->getPositionY() - extra);
  }

  void showTitles() {
    ui.m_NodeRed->setVisible(isUsedAtOnce());
    ui.m_NodeBlue->setVisible(!isUsedAtOnce());
    ui.m_nodeBtns->setVisible(isUsedAtOnce());
    ui.m_lblTitle1->setString(getLang(isUsedAtOnce() ? "146011" : "146012"));
    ui.m_lblTitle1->setColor(isUsedAtOnce() ? Color{220, 183, 62} : Color{178, 195, 211});
    (isUsedAtOnce() ? ui.m_lblRedTitle1 : ui.m_lblTitle2)->setString(getLang("146005"));
    (isUsedAtOnce() ? ui.m_lblRedTitle2 : ui.m_lblTitle3)->setString(getLang("146006"));
    ui.m_lblRedTitle3->setString(getLang("146377"));
    ui.m_btnRank->setTitle(getLang("115823"));
    ui.m_btnExchange->setTitle(getLang("146376"));
    // The order has to match the one in showAmounts(): pm, km and, for skills used at once,
    // conVal.
    amounts.emplace(isUsedAtOnce() ? std::vector<Ref<Label>>{ui.m_lblRedDes1, ui.m_lblRedDes2, ui.m_lblRedDes3}
                                   : std::vector<Ref<Label>>{ui.m_lblDes1, ui.m_lblDes2});
  }

  void showAmounts() {
    const KingRightData* hall = KingRights::getInstance().data();
    // As many as the labels that showTitles() has chosen, all 0 at first, so that a hall whose
    // data has not come shows zeros.
    std::vector<std::int64_t> now(isUsedAtOnce() ? 3 : 2);
    if (hall) {
      now[0] = hall->pm;
      now[1] = hall->km;
      if (isUsedAtOnce()) now[2] = hall->conVal.value_or(0);
    }
    amounts->show(now);
  }

  void listSkills() {
    std::vector<KingRightsCell::Row> rows;
    const auto count = static_cast<int>(KingRights::getInstance().entries(1, listType).size());
    // Places count from 1: three entries of the second list become {1, 2, 1} to {1, 2, 3}.
    for (int idx = 1; idx <= count; ++idx) {
      rows.push_back({.place = {1, listType, idx}, .tapped = [this](const std::string& skillId) { open(skillId); }});
    }
    list->show(std::move(rows));
  }

  void open(const std::string& skillId) const {
    // Skills used at once open the window that just explains them; the others open the one with
    // conditions and buttons.
    openWindow(isUsedAtOnce() ? "kingrights.KingRightsIconTipViewPlus" : "kingrights.KingRightsNewTipViewPlus",
               {{"path", rootPath}, {"id", skillId}});
  }

  /// A screen of the game's own.
  static void openExchange() {
    // If this check fails, a hint appears in place of the exchange. Its height of 0.5 is passed
    // only if the second check holds; otherwise the value is left empty.
    if (!checkVersion("2.0.16")) {
      const Value height = checkVersion("2.0.12") ? Value(0.5) : Value();
      return LuaController::flyHint("", "", getLang("E100008"), height);
    }
    // The host builds this window, so it comes back as a Value and has to be turned into a Node
    // before it can be shown.
    const Value exchange = host("TemporaryViewNoticController").call("KingRightsExchangeView:create");
    PopupViewController::addPopupInView(exchange.object<Node>());
  }

  struct Ui : HallLayout {
    Ui() : HallLayout("KingRightsSkillLuaView") {}
    OUTLET(Node, m_NodeBG);
    OUTLET(Node, m_NodeTop);
    OUTLET(Node, m_NodeRed);
    OUTLET(Label, m_lblRedTitle1, m_NodeRed);
    OUTLET(Label, m_lblRedTitle2, m_NodeRed);
    OUTLET(Label, m_lblRedTitle3, m_NodeRed);
    OUTLET(Label, m_lblRedDes1, m_NodeRed);
    OUTLET(Label, m_lblRedDes2, m_NodeRed);
    OUTLET(Label, m_lblRedDes3, m_NodeRed);
    OUTLET(Node, m_NodeBlue);
    OUTLET(Label, m_lblTitle2, m_NodeBlue);
    OUTLET(Label, m_lblTitle3, m_NodeBlue);
    OUTLET(Label, m_lblDes1, m_NodeBlue);
    OUTLET(Label, m_lblDes2, m_NodeBlue);
    OUTLET(Label, m_lblTitle1);
    OUTLET(Node, m_NodeList);
    OUTLET(Node, m_nodeBtns);
    OUTLET(ControlButton, m_btnRank, m_nodeBtns, "onClickRank");
    OUTLET(ControlButton, m_btnExchange, m_nodeBtns, "onClickExchange");
  } ui;
  const std::string rootPath;
  const List listType;
  std::optional<AmountLabels> amounts;
  Ref<Skills> list;
};
const RegisterScreen<KingRightsSkillView> screen{"kingrights.KingRightsSkillViewPlus"};

}  // namespace

}  // namespace kingdom
