/*
 * Sends whatever is asked of a record to askHost with the record itself as `self`; comFunc unpacks
 * its arguments first.
 */
#include "host/HostRecord.h"

#include "host/border.h"

namespace kingdom {

Value HostRecord::call(std::string_view operation, const Arguments& arguments) {
  return askHost({name, operation, arguments, this});
}

Value HostRecord::comFunc(std::string_view operation, const Value& arguments) {
  return askHost({name, operation, unpacked(arguments), this, true});
}

}  // namespace kingdom
