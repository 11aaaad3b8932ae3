// How the game writes the values of effects: {"effectTexts": {"68": {"sign": "+", "unit": "%"}}}.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

HostOperation partOfText(const char* part) {
  return [part](ReferenceHost& host, const HostCall& call) -> Value {
    return host.data["effectTexts"][call[0].text()][part].text();
  };
}

const HostOperations effects{"CCCommonUtilsForLua",
                             {{"getEffFormat", partOfText("unit")}, {"getEffPM", partOfText("sign")}}};

}  // namespace

}  // namespace kingdom
