/*
 * Lists the players who have given silver, in the order in which the server names them, with the
 * player's own place above. build() first shows the list that KingRights still holds and then asks
 * for a new one; take() stores the reply there and shows it again. The cells draw straight from
 * the player records of the reply, and their places come from the order in the list.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Label.h"
#include "kingrights/KingRightsDataPlus.h"
#include "kingrights/KingRightsUi.h"
#include "kingrights/hallCommands.h"
#include "screen/ListView.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/names.h"
#include "screen/rankRow.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A player who has given silver for the kingdom.
struct Contributor {
  std::int64_t place;
  Value player;
};

class KingRightsRankCell : public TableViewCell {
 public:
  static constexpr Size size{620, 110};

  void build() { CustomUtility::LoadUi(ui, *this); }

  void refresh(const Contributor& row) {
    const Value& player = row.player;
    showHallHead(*ui.m_headNode, player, 60);
    // The second argument marks the player's own row, found by comparing the uid as text.
    ui.marks.show(row.place, player["uid"].text() == playerRecord().getProperty("uid").text());
    // The alliance name decides, not the tag: without a name the tag is left out even if "abbr" is
    // filled. The second line is then empty, and the player's name moves down from 30 to 15 above
    // it.
    const std::string alliance = player["alliancename"].text();
    ui.m_text1->setString((alliance.empty() ? "" : allianceTag(player["abbr"].text())) + player["name"].text());
    ui.m_text2->setString(alliance.empty() ? "" : getLang("108596", alliance));
    ui.m_text1->setPositionY(ui.m_text2->getPositionY() + (alliance.empty() ? 15 : 30));
    ui.m_text3->setString(hallAmount(player["contributeSum"].integer()));
  }

 private:
  struct Ui : HallLayout {
    Ui() : HallLayout("KingRightsRankLuaCell", All) {}
    OUTLET(Node, m_hintBGNode);
    OUTLET(Node, m_headNode);
    OUTLET(Label, m_text1);
    OUTLET(Label, m_text2);
    OUTLET(Label, m_text3);
    RankMarks marks{*this};
  } ui;
};

/// Who has given the most silver for a kingdom.
class KingRightsRankView : public PopupView {
 public:
  /// {"path": the folder of the hall's modules}
  explicit KingRightsRankView(const Value& arguments) : rootPath(arguments["path"].text()) {}

  void build() override {
    holdHallPictures(*this, rootPath);
    holdHeads(*this);
    load(ui);
    beginPanel(getLang("146378"));
    addHallWall(*ui.m_bgNode);
    growDown(*ui.m_buildBG, heightBeyondPhone());
    growDown(*ui.m_listNode, heightBeyondPhone());
    ui.m_textTitle1->setString(getLang("110000"));
    ui.m_textTitle2->setString(getLang("146379"));
    ui.m_tipBtn.on([] { callItSelfCallFunc(host("LuaController"), "showTipsView", getLang("146380")); });
    list = ui.m_listNode->add(make<Contributors>(ui.m_listNode->getContentSize(), KingRightsRankCell::size));
    // Place 0 stands for no place until the reply tells the real one.
    showOwnPlace(0);
    show();
    KingRights& rights = KingRights::getInstance();
    askHall(rights.getKingRightsInCurrentServerId(),
            {.name = "silver.contribute.rank",
             .succeeded = whileAlive([this](const Value& reply) { take(reply); }),
             .isSentInTurn = true,
             .isStrict = true});
  }

 private:
  using Contributors = ListView<KingRightsRankCell, Contributor>;

  void take(const Value& reply) {
    showOwnPlace(reply["myRanking"].integer());
    // A reply without a ranking leaves the stored list as it is, so the rows shown so far remain.
    if (reply.has("serverRanking")) KingRights::getInstance().contributors() = reply["serverRanking"];
    show();
    // Set only here, after a reply: a list that is empty while the answer is awaited does not yet
    // mean that nobody has given.
    ui.m_lblTip->setString(list->getRows().empty() ? getLang("146382") : "");
  }

  void showOwnPlace(std::int64_t place) {
    ui.m_timeTitleText->setString(getLang("108104", place > 0 ? std::to_string(place) : getLang("170042")));
  }

  void show() {
    std::vector<Contributor> rows;
    // The place is the position in the list, from 1: the first player gets 0 + 1 = 1. Nothing is
    // sorted here, so the stored order has to be that of the ranking.
    for (const auto& player : KingRights::getInstance().contributors().items())
      rows.push_back({static_cast<std::int64_t>(rows.size()) + 1, player});
    // Runs again when the reply comes, and keeps the offset so that a player who has scrolled is
    // not thrown back.
    list->show(std::move(rows), Contributors::Offset::Keep);
  }

  struct Ui : HallLayout {
    Ui() : HallLayout("KingRightsRankLuaView") {}
    OUTLET(Scale9Sprite, m_buildBG);
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_titleNode);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_timeNode);
    OUTLET(Label, m_textTitle1);
    OUTLET(Label, m_textTitle2);
    OUTLET(Label, m_timeTitleText);
    OUTLET(Label, m_lblTip);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  const std::string rootPath;
  Ref<Contributors> list;
};
const RegisterScreen<KingRightsRankView> screen{"kingrights.KingRightsRankViewPlus"};

}  // namespace

}  // namespace kingdom
