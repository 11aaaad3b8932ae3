// The languages of the game. The sample data's "languages" have their codes by their places: {"1": "zh_CN", "2": "th"}.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations texts{
    "LocalController",
    {
        {"getLanguageType",
         [](ReferenceHost& host, const HostCall& call) { return host.data["languages"][call[0].text()]; }},
        {"initLanguage",
         [](ReferenceHost& host, const HostCall&) -> Value {
           host.data.set("language", engine().defaults.getStringForKey("preferred-language"));
           return {};
         }},
    }};

const HostOperations pictures{"DynamicResourceController2", {{"setCache", heard}}};
const HostOperations game{"GameController", {{"reloadGame", heard}}};
const HostOperations chat{"ChatController", {{"onLanguageChanged", heard}}};

}  // namespace

}  // namespace kingdom
