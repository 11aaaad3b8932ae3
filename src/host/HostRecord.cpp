#include "host/HostRecord.h"

namespace kingdom {

Value HostRecord::call(std::string_view operation, const Arguments& arguments) {
  return theHost().handle({name, operation, arguments, this});
}

Value HostRecord::comFunc(std::string_view operation, const Value& arguments) {
  return theHost().handle({name, operation, unpacked(arguments), this, true});
}

}  // namespace kingdom
