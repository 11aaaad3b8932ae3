/*
 * Shows a rating as text. The number of stars is fixed when the bar is made, and each setProgress
 * writes the whole label anew.
 */
#include "engine/Label.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// Tells its stars: "2/5".
class StarBar : public Label {
 public:
  explicit StarBar(std::int64_t stars) : stars(stars) {}
  std::string_view kind() const override { return "StarBar"; }
  Value call(std::string_view operation, const Arguments& arguments) override {
    // Only this operation is special; the rest must go on to Label, or the bar would lose its
    // ordinary label operations.
    if (operation != "setProgress") return Label::call(operation, arguments);
    setString(arguments[0].text() + "/" + std::to_string(stars));
    return {};
  }

 private:
  const std::int64_t stars;
};

const HostOperations starBar{"CCStarBar", {{"createStarBar", [](ReferenceHost&, const HostCall& call) -> Value {
                                              return make<StarBar>(call[0].integer());
                                            }}}};

}  // namespace

}  // namespace kingdom
