// What the city's wall asks of objects that many share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A world boss burns the cities around it, by so many points an hour.
const HostOperations bosses{"WorldBossController",
                            {{"getCityFireRate", entry("bossFire")}, {"getInstance", instance("WorldBossController")}}};

const HostOperations world{"WorldController", {{"getSelfCityIndex", entry("world", "selfIndex")}}};

const HostOperations tips{"TipsView", {{"create", [](ReferenceHost&, const HostCall& call) -> Value {
                                          const auto view = make<PopupBaseView>();
                                          view->setName(call[0].text());
                                          return view;
                                        }}}};

}  // namespace

}  // namespace kingdom
