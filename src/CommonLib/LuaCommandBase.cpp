/*
 * Sends a command through the controller and sorts its reply: one that belongs to another command
 * is declined, the rest goes to refused or succeeded. The free functions tell what is under way
 * and show error codes.
 */
#include "CommonLib/LuaCommandBase.h"

#include "CommonLib/LuaCmdController.h"
#include "CommonLib/externPlus.h"
#include "screen/Observer.h"

namespace kingdom {

namespace {
bool asksQuietly = false;
}  // namespace

bool LuaCommandBase::send() {
  // Kept from the moment of sending, since the answer may come after askQuietly has returned.
  isQuiet = asksQuietly;
  return LuaCmdController::getInstance().sendCmd(refTo(*this));
}

bool LuaCommandBase::handleReceive(const Value& reply) {
  if (reply["cmd"].text() != name) return false;
  const Value params = reply["params"];
  if (const std::string key = subject(); !key.empty()) {
    // When the reply doesn't repeat the parameter, the command that has waited longest takes it.
    const bool isOwn =
        params.has(key) ? params[key].text() == data[key].text() : LuaCmdController::getInstance().isOldest(*this);
    if (!isOwn) return false;
  }
  // What the answer leads to may ask for the same again.
  waits = false;
  // An answer without parameters still claims the command, so that it ends, but runs neither
  // handler.
  if (!params) return true;
  if (isRefusal(params)) {
    if (!isQuiet) showError(params["errorCode"].text());
    refused(params);
  } else {
    succeeded(params);
  }
  return true;
}

void LuaCommandBase::showError(const std::string& code) { flyShownError(code); }

void LuaCommandBase::transmit() { host("LuaController").call("sendCMD", name, data); }

bool isAsked(const std::string& thing) {
  return readBy({askedNews},
                [thing] { return LuaCmdController::exists() && LuaCmdController::getInstance().isAsked(thing); });
}

void askQuietly(const std::function<void()>& ask) {
  // The destructor resets the flag even when ask throws.
  const struct Quiet {
    Quiet() { asksQuietly = true; }
    ~Quiet() { asksQuietly = false; }
  } quiet;
  ask();
}

void flyErrorText(const std::string& code) { host("CCCommonUtilsForLua").call("flyText", getLang(code)); }

void flyErrorHint(const std::string& code) { LuaController::flyHint("", "", getLang(code)); }

void flyShownError(const std::string& code) {
  if (isErrorShown(code)) flyErrorText(code);
}

bool isErrorShown(const std::string& code) {
  return host("CCCommonUtilsForLua").call("isAllowShowHandleRecieveErrorDialog", code).flag();
}

}  // namespace kingdom
