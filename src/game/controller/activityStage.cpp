/*
 * Turns the start and end of an event into a stage with the seconds left, and these into a text
 * and a colour.
 */
#include "game/controller/activityStage.h"

#include "CommonLib/externPlus.h"
#include "game/utility/numberTexts.h"

namespace kingdom {

StageAndTime stageAt(std::int64_t now, std::int64_t start, std::int64_t end) {
  if (start == 0 && end == 0) return {ActivityStage::Running, -1};
  // The start counts as running, the end does not. From 100 to 200, now = 90 gives Coming with 10,
  // 100 gives Running with 100, and 200 gives Preparing.
  if (now < start) return {ActivityStage::Coming, start - now};
  if (now < end) return {ActivityStage::Running, end - now};
  return {ActivityStage::Preparing, -1};
}

std::string stageText(const StageAndTime& now) {
  if (now.stage == ActivityStage::Preparing) return getLang("105800");
  // No limit has its own text, so -1 does not reach format_time.
  if (now.stage == ActivityStage::Running && now.left < 0) return getLang("105830");
  return getLang(now.stage == ActivityStage::Running ? "105805" : "105804", format_time(static_cast<double>(now.left)));
}

Color stageColor(ActivityStage stage, Color unknown) {
  switch (stage) {
    case ActivityStage::Running: return {93, 207, 0};
    case ActivityStage::Coming: return {255, 150, 0};
    case ActivityStage::Preparing: return {155, 150, 146};
  }
  return unknown;
}

}  // namespace kingdom
