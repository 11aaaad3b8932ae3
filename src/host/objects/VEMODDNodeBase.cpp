#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A picture from a pack that is downloaded; the usual one while the sample data's "missingResources" names the pack.
const HostOperations downloadedPictures{
    "VEMODDNodeBase", {{"createDDNode", [](ReferenceHost& host, const HostCall& call) -> Value {
                          const bool isMissing = host.data["missingResources"][call[2]["name"].text()].flag();
                          return drawn(host, call[1][isMissing ? "defaultImageName" : "imageName"].text());
                        }}}};

}  // namespace

}  // namespace kingdom
