#pragma once

#include <string>
#include <string_view>

#include "host/Host.h"
#include "value/Value.h"

namespace kingdom {

/// A record of the game: a player, an item, a city. Its operations stand under its kind.
class HostRecord : public Object {
 public:
  explicit HostRecord(std::string kind, Value properties = Value::dictionary())
      : name(std::move(kind)), properties(std::move(properties)) {}

  std::string_view kind() const override { return name; }
  bool can(std::string_view operation) const override { return theHost().provides(name, operation); }
  Value call(std::string_view operation, const Arguments& arguments) override;
  Value comFunc(std::string_view operation, const Value& arguments) override;
  Value getProperty(std::string_view property) const override { return properties[property]; }
  void setProperty(std::string_view property, const Value& value) override { properties.set(property, value); }

 private:
  std::string name;
  Value properties;
};

}  // namespace kingdom
