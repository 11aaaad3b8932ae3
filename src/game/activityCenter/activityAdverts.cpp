/*
 * Builds the circle of event pictures that both forms of the list show, and a strip that turns
 * such a circle by itself. The circle asks for its cells by place, and the place is turned into an
 * event id by a list that is copied into the callbacks. A cell can be refreshed for another event,
 * and a tap opens the event at that place.
 */
#include "game/activityCenter/activityAdverts.h"

#include "CommonLib/commonBaseFunc.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/activityCenter/activityTabs.h"
#include "game/controller/ActivityController.h"
#include "game/controller/ActivityEventObj.h"
#include "game/utility/utilityFunc.h"
#include "screen/centred.h"

namespace kingdom {

namespace {

constexpr Size advertSize{640, 236};

class ActivityAdCell : public TableViewCell {
 public:
  ActivityAdCell() { setContentSize(advertSize); }

  void refresh(const std::string& id) {
    picture->setFrame(ActivityEventObj::advertOf(ActivityController::getActObj(id)));
    // How far up the picture the foot of the advert lies.
    const double foot = toNumber(CCCommonUtilsForLua::getPropById(id, "anchorY_ad"));
    // The anchor puts that height of the picture on the foot of the cell: with 0.25, a picture 400
    // high has 100 below it. Values outside 0 to 1 are brought to the nearer end.
    picture->setAnchorPoint({0, std::clamp(foot, 0.0, 1.0)});
  }

 private:
  Ref<Sprite> picture = add(make<Sprite>());
};

}  // namespace

Ref<TableViewCircle> createAdverts(const std::vector<std::string>& ids, std::function<void(int)> settled) {
  // The ids are captured by copy, as the circle calls this long after the caller's list may be
  // gone. createAdvertStrip() passes one that ends with the function.
  const auto refresh = [ids](TableViewCell& cell, int place) {
    // The cast holds because createFunc below makes no other type of cell.
    static_cast<ActivityAdCell&>(cell).refresh(ids[static_cast<std::size_t>(place)]);
  };
  return make<TableViewCircle>(
      TableViewExt::Params{.size = advertSize,
                           .createFunc =
                               [refresh](int place) {
                                 const auto cell = make<ActivityAdCell>();
                                 refresh(*cell, place);
                                 return cell;
                               },
                           .refreshFunc = refresh,
                           .cellSize = advertSize,
                           .cellNum = static_cast<int>(ids.size())},
      TableViewCircle::Events{.cellMoveEvent =
                                  [settled](const Ref<TableViewCell>&, int place) {
                                    // The callback is optional, and calling an empty std::function
                                    // would throw.
                                    if (settled) settled(place);
                                  },
                              .cellTouchedEvent =
                                  [ids](const Ref<TableViewCell>&, int place) {
                                    ActivityController::shouActUIById(ids[static_cast<std::size_t>(place)]);
                                  }});
}

Ref<Node> createAdvertStrip() {
  const auto strip = make<Node>();
  if (const auto frame = CustomUtility::LoadUi("ActivityListAdView.ccbi", nullptr, nullptr)) strip->addChild(frame);
  const auto tabs = readTabs(host("ActivityController").call("getSortedActivityIds"));
  const auto adverts = strip->add(createAdverts(tabs.running));
  if (const double scale = phoneLayoutScale(); scale > 1) {
    adverts->setScale(scale);
    // Scaling works from the lower left corner, so the circle is moved back by half its enlarged
    // size: at a scale of 2 to -640, -236. That puts its middle on the strip's origin.
    adverts->setPosition(-advertSize.width * scale / 2, -advertSize.height * scale / 2);
  }
  // The timer belongs to the node that it turns and refers to it plainly. A Ref in there would let
  // the node keep itself alive.
  schedule(
      *adverts, [&list = *adverts] { list.turn(1); }, 4);
  return strip;
}

}  // namespace kingdom
