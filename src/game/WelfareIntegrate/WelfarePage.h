#pragma once

#include <concepts>
#include <memory>
#include <string>
#include <vector>

#include "engine/Node.h"

namespace kingdom {

/// A page of the welfare centre, which knows its pages by nothing else. It is asked anew each time the centre opens:
///
///     const RegisterWelfarePage<MonthCardPage> page{3, "integrateMonthCard"};
class WelfarePage {
 public:
  virtual ~WelfarePage() = default;
  virtual bool checkOpen() const { return true; }
  /// How much waits for the player there.
  virtual std::int64_t getTipsCount() const = 0;
  /// The page for the room that the centre has; null leaves it empty.
  virtual Ref<Node> createView(Size room) const = 0;
  virtual std::string getObjName() const = 0;
  /// The picture on its tab.
  virtual std::string getObjIcon() const = 0;
};

/// Posted with {"1": key} when the count of a page may have changed.
inline constexpr const char* MSG_UPDATE_TIP_COUNT = "integrate_cell_refresh_tip_count";
void updateTipCount(const std::string& key);

struct WelfareEntry {
  int place = 0;  ///< among the tabs
  std::string key;
  std::shared_ptr<const WelfarePage> page;
};
void registerWelfarePage(WelfareEntry entry);
/// Those that are open for the player, by their places.
std::vector<WelfareEntry> openWelfarePages();

template <std::derived_from<WelfarePage> T>
struct RegisterWelfarePage {
  RegisterWelfarePage(int place, std::string key) {
    registerWelfarePage({place, std::move(key), std::make_shared<const T>()});
  }
};

}  // namespace kingdom
