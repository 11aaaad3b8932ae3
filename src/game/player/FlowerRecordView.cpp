/*
 * Lists who gave somebody flowers and eggs, and opens the giver at a tap. The view asks the flower
 * service for the records, covers the list while it waits, and fills it when the service's news
 * arrives. The records are read from the service's properties and not from the message.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/player/FlowerHeader.h"
#include "screen/ListView.h"
#include "screen/RecordWindow.h"
#include "screen/WaitGuard.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What somebody has given.
struct FlowerRecord {
  std::string name;
  std::int64_t itemId = 0;
  std::int64_t count = 0;
  std::int64_t time = 0;
  std::string uid;
};

constexpr Size rowSize{420, 100};

class FlowerRecordCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    ui.nodeccb->setPositionX(5);
    setContentSize(rowSize);
    add(make<TapTracker>(TapLimit{20}))->addArea(refTo(*this), [this] { openGiver(); });
  }

  // A cell can be filled again with another record, so everything that depends on the record is
  // replaced here, and the old icon is removed before the new one is made.
  void refresh(const FlowerRecord& record) {
    uid = record.uid;
    ui.m_nameLabel->setString(record.name);
    ui.m_numLabel->setString("X" + std::to_string(record.count));
    ui.m_iconNode->removeAllChildren();
    CCCommonUtilsForLua::createGoodsIcon(record.itemId, ui.m_iconNode, {45, 45});
    ui.m_time1Label->setString(host("CCCommonUtilsForLua").call("timeStampToYMD", record.time).text());
    ui.m_time2Label->setString(host("CCCommonUtilsForLua").call("timeStampToHour", record.time).text());
  }

 private:
  void openGiver() const {
    // Without a uid there is nobody to open, as before the first refresh().
    if (uid.empty()) return;
    // A copy, because closing the popups can destroy this cell and its uid before the next screen
    // is opened.
    const std::string giver = uid;
    closeAllPopups();
    openHostScreen("RoleInfoView", {{"uid", giver}});
  }

  struct Ui : Layout {
    Ui() : Layout("FlowerRecordCell_lua.ccbi") {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_time1Label);
    OUTLET(Label, m_time2Label);
  } ui;
  std::string uid;
};

/// Who has given somebody flowers and eggs.
class FlowerRecordView : public RecordWindow {
 public:
  /// {"uid"}: whose; "0" is the player himself.
  explicit FlowerRecordView(const Value& arguments) : uid(arguments["uid"].text()) {}

  void build() override {
    begin(getLang("164257"));
    list = addList(make<Records>(listSize(), rowSize));
    observe("flower.record.update", [this](const Value&) {
      wait.end();
      show();
    });
  }

 protected:
  void onEnter() override {
    // The player's own records are shown at once if the service already has some; those of others
    // are asked for on each entry.
    const bool isOwn = uid == playerRecord().getProperty("uid").text();
    if (isOwn && !flowerService().getProperty("m_flowerRecords").empty()) return show();
    // The wait begins before the question, so that the news that ends it cannot come first.
    wait.begin(*ui.m_infoList);
    flowerService().call("getFlowerRecord", uid);
  }

 private:
  using Records = ListView<FlowerRecordCell, FlowerRecord>;

  void show() {
    const bool isOwn = uid == "0" || uid == playerRecord().getProperty("uid").text();
    std::vector<FlowerRecord> records;
    // The service keeps the player's own records apart from those of the other player asked for,
    // so the right property depends on whose they are.
    for (const auto& row : flowerService().getProperty(isOwn ? "m_flowerRecords" : "m_otherFlowerRecords").items())
      records.push_back({row["name"].text(), row["itemID"].integer(), row["count"].integer(), row["time"].integer(),
                         row["uid"].text()});
    list->show(std::move(records), Records::Offset::Keep);
  }

  const std::string uid;
  Ref<Records> list;
  WaitGuard wait;
};

// Other pages open the window by this path, so it has to change together with them.
const RegisterScreen<FlowerRecordView> screen{"game.player.FlowerRecordView"};

}  // namespace

}  // namespace kingdom
