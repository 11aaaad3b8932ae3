/*
 * Keeps the register of welfare pages in the order of their places and filters it by checkOpen()
 * on each request.
 */
#include "game/WelfareIntegrate/WelfarePage.h"

#include <algorithm>

#include "CommonLib/externPlus.h"

namespace kingdom {

namespace {

std::vector<WelfareEntry>& pages() {
  // Made on first use, so pages can register from global objects whatever order those are built
  // in.
  static std::vector<WelfareEntry> all;
  return all;
}

}  // namespace

void updateTipCount(const std::string& key) {
  CCSafeNotificationCenter::postNotification(MSG_UPDATE_TIP_COUNT, {{"1", key}});
}

void registerWelfarePage(WelfareEntry entry) {
  auto& all = pages();
  // Pages with equal places stay in the order they registered.
  all.insert(std::ranges::upper_bound(all, entry.place, {}, &WelfareEntry::place), std::move(entry));
}

std::vector<WelfareEntry> openWelfarePages() {
  std::vector<WelfareEntry> open;
  std::ranges::copy_if(pages(), std::back_inserter(open), [](const auto& entry) { return entry.page->checkOpen(); });
  return open;
}

}  // namespace kingdom
