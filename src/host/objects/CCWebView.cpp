#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// Shows a page of the web. The sample game has none and shows the address.
class WebView : public Label {
 public:
  std::string_view kind() const override { return "WebView"; }
  Value call(std::string_view operation, const Arguments& arguments) override {
    if (operation != "loadURL") return Label::call(operation, arguments);
    setString(arguments[0].text());
    return {};
  }
};

const HostOperations webView{"CCWebView",
                             {{"create", [](ReferenceHost&, const HostCall&) -> Value { return make<WebView>(); }}}};

}  // namespace

}  // namespace kingdom
