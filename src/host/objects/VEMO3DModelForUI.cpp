#include "host/border.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A model with depth, of which the sample game shows nothing.
class Model : public Node {
 public:
  std::string_view kind() const override { return "VEMO3DModelForUI"; }
  Value call(std::string_view operation, const Arguments& arguments) override {
    return askHost({kind(), operation, arguments, this});
  }
};

const HostOperations modelForUI{
    "VEMO3DModelForUI",
    {
        {"UseLight", heard},
        {"GetModel", [](ReferenceHost&, const HostCall& call) -> Value { return refTo(*call.self); }},
        {"autoTabDefaultAction", heard},
        {"create",
         [](ReferenceHost&, const HostCall& call) -> Value {
           const auto model = make<Model>();
           model->setName(call[0].text());
           return model;
         }},
        {"setRotation3D", heard},
        {"setTexture", heard},
    }};

/// What can be downloaded is there, unless the sample data's "missingResources" names it.
const HostOperations downloads{"VEMODDNodeBase", {{"IsDownOk", [](ReferenceHost& host, const HostCall& call) -> Value {
                                                     return !host.data["missingResources"][call[0].text()].flag();
                                                   }}}};

}  // namespace

}  // namespace kingdom
