/*
 * Passes calls on to ReferenceHost, but lets a mood decide whether a call is answered as usual,
 * refused with an Error, or answered with nonsense. Calls to the notification center are exempt.
 * Records in honest answers are wrapped, so that reading their properties later depends on the
 * mood of that moment too.
 */
#include "UnreliableHost.h"

namespace kingdom {

namespace {

/// A record of the game whose properties are as unreliable as its answers.
class UnreliableRecord : public Object {
 public:
  UnreliableRecord(Ref<HostRecord> record, UnreliableHost& host) : record(std::move(record)), host(host) {}

  std::string_view kind() const override { return record->kind(); }
  bool can(std::string_view operation) const override { return record->can(operation); }
  Value call(std::string_view operation, const Arguments& arguments) override {
    return record->call(operation, arguments);
  }
  Value getProperty(std::string_view name) const override {
    // The mood is asked anew at each read. Only Lies changes the result; under Refuses the true
    // property is still given.
    return host.mood() == UnreliableHost::Mood::Lies ? host.nonsense() : record->getProperty(name);
  }
  void setProperty(std::string_view name, const Value& value) override { record->setProperty(name, value); }

 private:
  Ref<HostRecord> record;
  // A reference, so the host must outlive the records it hands out.
  UnreliableHost& host;
};

}  // namespace

Value UnreliableHost::handle(const HostCall& call) {
  // Who hears of what is the ground on which all else is judged.
  if (call.object == "CCSafeNotificationCenter") {
    const Value answer = ReferenceHost::handle(call);
    if (call.operation == "postNotification") meanwhile();
    return answer;
  }
  if (call.operation == "isFunOpenByKey") {
    if (!data.has("switches")) data.set("switches", Value::dictionary());
    Value switches = data["switches"];
    const std::string key = call[0].text();
    // isSwitchedOn is asked only about a key without an entry, and before the mood is, so even a
    // refused question can settle a switch.
    if (!switches.has(key)) switches.set(key, isSwitchedOn());
  }
  const Mood now = mood();
  // A refused call never reaches ReferenceHost. A lie does: the call takes effect and only its
  // answer is replaced.
  if (now == Mood::Refuses) throw Error("the game refuses " + std::string(call.operation));
  const Value answer = ReferenceHost::handle(call);
  if (call.operation == "sendCMD") meanwhile();
  if (now == Mood::Lies) return nonsense();
  const auto record = answer.object<HostRecord>();
  return record ? Value(make<UnreliableRecord>(record, *this)) : answer;
}

}  // namespace kingdom
