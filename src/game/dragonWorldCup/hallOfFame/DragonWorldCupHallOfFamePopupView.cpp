/*
 * Shows one alliance of the hall, chosen by the rank in the arguments, with its text and a row for
 * each fighter. A fighter of that alliance can write an own text, and its leader can write the one
 * for the alliance as well. Both use a Declaration: its text goes out as a request, and news of
 * the reply puts the accepted text back on the screen. Two buttons lead to a web page that is
 * created on first use and then kept.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/alliance/membership.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/hallOfFame/Declaration.h"
#include "game/dragonWorldCup/hallOfFame/famousAlliances.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "screen/ScrollColumn.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Rank 5, for example, gives "Alliance_R5.png".
std::string rankPicture(std::int64_t rank) { return "Alliance_R" + std::to_string(rank) + ".png"; }

/// One who has fought for the alliance.
class DragonWorldCupHallOfFameCell : public Node {
 public:
  explicit DragonWorldCupHallOfFameCell(const FamousMember& member) {
    CustomUtility::LoadUi(ui, *this);
    showPortrait(*ui.m_headNode, member.portrait, 57);
    changePicture(*ui.m_lvSprite, rankPicture(member.rank));
    ui.m_nameLabel->setString(member.name);
    // Who has said nothing gets a standard sentence, so no row has an empty text.
    ui.m_talkLabel->setString(member.announcement.empty() ? getLang("5200153") : member.announcement);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupHallOfFamePopupCell.ccbi", {.viewType = 1}) {}
    OUTLET(Node, m_headNode);
    OUTLET(Sprite, m_lvSprite);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_talkLabel);
  } ui;
};

/// An alliance of the hall with its fighters. They say what they like there, and its leader speaks for all of them.
class DragonWorldCupHallOfFamePopupView : public PopupView {
 public:
  explicit DragonWorldCupHallOfFamePopupView(const Value& arguments) : rank(arguments["rank"].integer()) {}

  void build() override {
    const auto& hall = DragonWorldCupManager::getHallOfFame();
    // Ranks count from 1 and the hall may be shorter than expected or still empty. The check comes
    // before anything is loaded, and before rank - 1 serves as an index.
    if (rank < 1 || rank > std::ssize(hall)) return giveUp();
    // A copy, so the panel is built from one state of the hall. It ends with build, and with it
    // the pointer own, which therefore must not be kept in a handler.
    const FamousAlliance alliance = hall[static_cast<std::size_t>(rank - 1)];
    load(ui);
    beginPanel(getLang("110134"));
    enlargeOnTablet({ui.m_topNode});
    constexpr int pale = 77;
    decorateHall(*ui.m_picNode, {ui.m_red1Node, ui.m_red2Node, ui.m_red3Node}, pale);
    ui.place.show(alliance);
    // The number in the picture's name is one above the rank: rank 1 takes
    // "Alliance_Ranking2.png".
    changePicture(*ui.m_numSprite, "Alliance_Ranking" + std::to_string(rank + 1) + ".png");

    // Null unless the player belongs to this alliance and is also listed among its fighters. A
    // leader who is not listed thus can't edit the alliance's text either.
    const auto* own = alliance.allianceId == ownAllianceId() ? alliance.findMember(GlobalDataCtr::getUuid()) : nullptr;
    showAllianceText(alliance, own && allianceRank() == leaderRank);
    if (own) showOwnRow(*own);
    listMembers(alliance, own);
    ui.m_matchButton->setTitle(getLang("5200144"));
    ui.m_matchButton.on([this] { openPage(); });
    ui.m_playButton.on([this] { openPage(); });
  }

 protected:
  void onExit() override {
    // The page is hidden when the panel leaves, and only openPage makes it visible again.
    if (page) page->setVisible(false);
  }

 private:
  static constexpr std::int64_t leaderRank = 5;

  // Both declarations send the same kind of request; the flag tells whether the text speaks for
  // the alliance or for the player.
  static Declaration::Send sendAs(bool isOfAlliance) {
    return [isOfAlliance](const std::string& text, std::function<void()> ended) {
      WorldCupRequests::declare(isOfAlliance, text, std::move(ended));
    };
  }

  void showAllianceText(const FamousAlliance& alliance, bool canEditAli) {
    // Two nodes share the task: one with the controls for the leader, one that only shows the
    // text. Exactly one of them is visible.
    ui.m_kingNode->setVisible(canEditAli);
    ui.m_peopleNode->setVisible(!canEditAli);
    const std::string& text = alliance.alliAnnouncement;
    ui.m_peopleLabel->setString(text.empty() ? getLang("5200152") : text);
    if (!canEditAli) return;
    const auto declaration = ui.m_kingNode->add(make<Declaration>(
        Declaration::Parts{*ui.m_kingTalkLabel, *ui.m_kingEditButton, *ui.m_kingSendButton, "5200147"}, sendAs(true)));
    // The stored text is passed even if empty, since the declaration has its own invitation for
    // that case; the sentence 5200152 is for readers.
    declaration->show(text);
    // The handlers get a plain pointer. The declaration is a child of the king node, which keeps
    // it alive as long as its buttons are there.
    ui.m_kingEditButton.on([declaration = declaration.get()] { declaration->beginEditing(); });
    ui.m_kingSendButton.on([declaration = declaration.get()] { declaration->send(); });
    observe(WorldCupNews::allianceDeclared, [declaration = declaration.get()](const Value& reply) {
      // The text of the reply replaces what was typed, so the player sees what is really stored.
      // This also brings the edit button back, which had been hidden since editing began.
      declaration->show(reply["infoDic"]["announcement"].text());
      hint(getLang("5200150"));
    });
  }

  void showOwnRow(const FamousMember& own) {
    showPortrait(*ui.m_myHeadNode, ownPortrait(), 57);
    changePicture(*ui.m_myLvSprite, rankPicture(leaderRank));
    ui.m_myNameLabel->setString(playerRecord().getProperty("name").text());
    // Built as for the alliance, but with its own invitation and its own news, so a reply to one
    // text doesn't overwrite the other.
    const auto declaration = ui.m_myEditNode->add(make<Declaration>(
        Declaration::Parts{*ui.m_myTalkLabel, *ui.m_myEditButton, *ui.m_mySendButton, "5200148"}, sendAs(false)));
    declaration->show(own.announcement);
    ui.m_myEditButton.on([declaration = declaration.get()] { declaration->beginEditing(); });
    ui.m_mySendButton.on([declaration = declaration.get()] { declaration->send(); });
    observe(WorldCupNews::playerDeclared, [declaration = declaration.get()](const Value& reply) {
      declaration->show(reply["infoDic"]["announcement"].text());
      hint(getLang("5200151"));
    });
  }

  /// The player comes first.
  void listMembers(const FamousAlliance& alliance, const FamousMember* own) {
    growDown(*ui.m_listNode);
    const auto list = ui.m_listNode->add(make<ScrollColumn>(ui.m_listNode->getContentSize()));
    constexpr double width = 640;
    // The layout brings this row along for everybody. It is taken out in any case and hung into
    // the list only for a fighter, so others don't see an empty form.
    ui.m_myEditNode->removeFromParent(false);
    if (own) hang(*list, ui.m_myEditNode, {width, 180});
    for (const auto& member : alliance.battleMembers) {
      // Compared by address, to leave out the player, who already has the row above. This works
      // because own points into this very list; a pointer into a copy would show the player twice.
      if (&member != own) hang(*list, make<DragonWorldCupHallOfFameCell>(member), {width, 110});
    }
  }

  static void hang(ScrollColumn& list, const Ref<Node>& row, Size size) {
    row->setContentSize(size);
    // Rows are placed by their left edge: a width of 640 puts it at -320, with the middle of the
    // row at 0.
    list.hang(row, -size.width / 2);
  }

  /// A page of the web about the match.
  void openPage() {
    const bool isInChina = sharedData().call("isChinaPlatForm").flag();
    const Size screen = engine().getScreenSize();
    // Later taps find the page and use it again. If the host can't supply one, the tap has no
    // effect.
    if (!page) page = host("CCWebView").call("create", Value::list({screen.width, screen.height})).object<Node>();
    if (!page) return;
    // A page that is already attached must not be added a second time; it only gets its address
    // anew and is shown.
    if (!page->getParent()) addChild(page);
    page->call("loadURL",
               Arguments::of(engine().defaults.getStringForKey(isInChina ? "worldCup.pageInChina" : "worldCup.page")));
    page->setVisible(true);
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupHallOfFamePopupView.ccbi", {.groups = {208, 7, 205, 500}}) {}
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_red1Node);
    OUTLET(Node, m_red2Node);
    OUTLET(Node, m_red3Node);
    FamousPlace place{*this};
    OUTLET(Sprite, m_numSprite);
    OUTLET(Node, m_kingNode);
    OUTLET(Label, m_kingTalkLabel, m_kingNode);
    OUTLET(Node, m_peopleNode);
    OUTLET(Label, m_peopleLabel, m_peopleNode);
    OUTLET(Node, m_myEditNode);
    OUTLET(Node, m_myHeadNode, m_myEditNode);
    OUTLET(Sprite, m_myLvSprite, m_myEditNode);
    OUTLET(Label, m_myNameLabel, m_myEditNode);
    OUTLET(Label, m_myTalkLabel, m_myEditNode);
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_matchButton, "onMatchButtonClick");
    OUTLET(ControlButton, m_playButton, "onPlayButtonClick");
    OUTLET(ControlButton, m_kingEditButton, m_kingNode, "onKingEditButtonClick");
    OUTLET(ControlButton, m_kingSendButton, m_kingNode, "onKingSendButtonClick");
    OUTLET(ControlButton, m_myEditButton, m_myEditNode, "onMyEditButtonClick");
    OUTLET(ControlButton, m_mySendButton, m_myEditNode, "onMySendButtonClick");
  } ui;
  const std::int64_t rank;  ///< 1 for the champion
  Ref<Node> page;
};

// The path is what the screen with the two banners opens, passing the argument "rank"; the two
// have to agree.
const RegisterScreen<DragonWorldCupHallOfFamePopupView> screen{
    "game.dragonWorldCup.hallOfFame.DragonWorldCupHallOfFamePopupView"};

}  // namespace

}  // namespace kingdom
