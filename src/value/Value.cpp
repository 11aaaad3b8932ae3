/*
 * Implements a dynamic value: flags and numbers sit in a small union, while everything from text
 * on lives in a counted box that all copies share. Constructors and factories build a box and
 * assign it over the empty value; readers check the kind first and fall back to an empty result.
 * Writing goes into the shared box, so other copies see it. Large dictionaries keep late entries
 * in a sorted tail, which has to be merged by `order()` before the entries are walked. Operations
 * by name go through `target()`, whose error quotes the last question that got no object.
 */
#include "value/Value.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <cstring>
#include <limits>
#include <ostream>

#include "value/Json.h"
#include "value/lastAsked.h"

namespace kingdom {

// Stays until the next such question replaces it, so an error may quote one that was asked much
// earlier.
std::string lastAsked;

std::string tellLastAsked() { return lastAsked.empty() ? "" : "; the game was asked last for " + lastAsked; }

namespace {

// The result is a view into the caller's text. For "  ab " the first other character is at 2 and
// the last at 3, so 3 - 2 + 1 = 2 characters remain.
std::string_view trimmed(std::string_view text) {
  const auto first = text.find_first_not_of(" \t\r\n");
  if (first == std::string_view::npos) return {};
  return text.substr(first, text.find_last_not_of(" \t\r\n") - first + 1);
}

template <class T>
bool spells(std::string_view text, T& number) {
  // `from_chars` accepts neither leading blanks nor a plus sign, so both are taken off first.
  text = trimmed(text);
  if (text.starts_with('+')) text.remove_prefix(1);
  if (text.empty()) return false;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // The whole text has to be used up: "12a" fails although `number` is 12 by then. Callers must
  // look at the result before the number.
  return error == std::errc() && end == text.data() + text.size();
}

/// Whether the same word stands at a place of two texts.
template <class Word>
bool isSameAt(const char* a, const char* b, std::size_t place) {
  Word first = 0;
  Word second = 0;
  // Copying the bytes allows any place in the text; reading through a cast pointer would need an
  // aligned one.
  std::memcpy(&first, a + place, sizeof first);
  std::memcpy(&second, b + place, sizeof second);
  return first == second;
}

/// Nearly all keys are so short that their first and last word cover them. A call to compare them would take as long as
/// the whole search.
inline bool isSame(const std::string& key, std::string_view other) {
  const std::size_t size = key.size();
  if (size != other.size()) return false;
  const char* a = key.data();
  const char* b = other.data();
  if (size > 16) return key == other;
  // The two words may overlap: with 11 characters they cover 0 to 7 and 3 to 10. Beyond 16 they
  // would leave a gap in the middle, hence the limit above.
  if (size >= 8) return isSameAt<std::uint64_t>(a, b, 0) && isSameAt<std::uint64_t>(a, b, size - 8);
  if (size >= 4) return isSameAt<std::uint32_t>(a, b, 0) && isSameAt<std::uint32_t>(a, b, size - 4);
  return key == other;
}

bool isBefore(const Value::Entry& a, const Value::Entry& b) { return a.first < b.first; }

/// Where the entry of a key is, or belongs, among some that are in order.
Value::Dictionary::iterator placeOf(Value::Dictionary::iterator first, Value::Dictionary::iterator last,
                                    std::string_view key) {
  // Halves the range, so it must be sorted. The result may be `last` or an entry with a greater
  // key; whoever looks for the key itself has to compare.
  return std::partition_point(first, last, [&](const auto& entry) { return entry.first < key; });
}

}  // namespace

template <class T>
struct Value::Box : Shared {
  explicit Box(T content) : content(std::move(content)) {}
  T content;
};

// The cast is unchecked. T must be exactly what was boxed for the kind: `std::string` for Text,
// `List` for List, `Ref<Object>` for Object.
template <class T>
T& Value::boxed() const {
  return static_cast<Box<T>*>(content.shared)->content;
}

/// The entries of a dictionary, in the order of their keys. A large one would have to move too many for every new key,
/// so there the new ones wait behind the others, in an order of their own, until there are enough of them to be worth
/// it or somebody reads them all.
struct Value::Table : Shared {
  explicit Table(Dictionary entries) : entries(std::move(entries)) {}

  // The scan of a small dictionary needs no order; the search in a larger one relies on both its
  // parts being sorted.
  Dictionary::iterator find(std::string_view key) {
    if (entries.size() > 16) return search(key);
    // Looking at every key is quicker than halving a few.
    return std::find_if(entries.begin(), entries.end(), [&](const auto& entry) { return isSame(entry.first, key); });
  }

  /// For a large dictionary. It stands apart so that `find` is short enough to be inlined.
  Dictionary::iterator search(std::string_view key);

  // The key must not be there yet; `set` looks for it first. Below 64 entries no tail exists,
  // since `erase` merges before it shrinks the table, so the whole range can be searched for the
  // place.
  void insert(std::string_view key, Value value) {
    const bool isLarge = entries.size() >= 64;
    const auto first = isLarge ? entries.end() - waiting : entries.begin();
    entries.emplace(placeOf(first, entries.end(), key), key, std::move(value));
    if (isLarge) ++waiting;
    // Lets the tail grow to about the square root of the size. Starting from 64 entries, the ninth
    // new one triggers the merge: 9 * 9 = 81 > 73, while 8 * 8 = 64 was not above 72.
    if (waiting * waiting > std::ssize(entries)) order();
  }

  void erase(std::string_view key) {
    // Merging first keeps `waiting` right when the entry was in the tail. It also moves entries,
    // so the key is looked up again afterwards. The key must exist, as the end cannot be erased.
    order();
    entries.erase(find(key));
  }

  void order() {
    const auto late = entries.end() - std::exchange(waiting, 0);
    // When the first late key follows the last ordered one, the two parts already form one sorted
    // range. Keys that arrive in ascending order therefore cost no merge.
    if (late != entries.end() && isBefore(*late, *std::prev(late))) {
      std::inplace_merge(entries.begin(), late, entries.end(), isBefore);
    }
  }

  Dictionary entries;
  std::ptrdiff_t waiting = 0;
};

Value::Dictionary::iterator Value::Table::search(std::string_view key) {
  const auto late = entries.end() - waiting;
  auto place = placeOf(entries.begin(), late, key);
  // Only a miss in the front part leads to the tail. `late` is compared first because it may be
  // the end, which has no key to read.
  if (place == late || place->first != key) place = placeOf(late, entries.end(), key);
  return place != entries.end() && place->first == key ? place : entries.end();
}

Value::Table& Value::table() const { return *static_cast<Table*>(content.shared); }

Value::Value(std::string text) : Value(Kind::Text, new Box(std::move(text))) {}

// A null pointer stays nothing, whereas "" becomes a text that is empty.
Value::Value(const char* text) {
  if (text) *this = std::string(text);
}

Value::Value(std::initializer_list<Field> fields) {
  Dictionary entries;
  entries.reserve(fields.size());
  for (const auto& [key, value] : fields) entries.emplace_back(key, value);
  *this = dictionary(std::move(entries));
}

// A null reference stays nothing, so an object value holds a real object. `target` and
// `getProperty` follow the pointer without asking again.
Value::Value(Ref<Object> object) {
  if (object) *this = Value(Kind::Object, new Box(std::move(object)));
}

Value Value::dictionary(Dictionary entries) {
  if (!std::is_sorted(entries.begin(), entries.end(), isBefore)) {
    // Stable, so that entries with one key keep their given order and the last can be told from
    // the others.
    std::stable_sort(entries.begin(), entries.end(), isBefore);
  }
  auto end = entries.begin();
  for (auto entry = entries.begin(); entry != entries.end(); ++entry) {
    // Closes the gaps in one pass: b=1, a=2, b=3 is sorted to a=2, b=1, b=3 and ends as a=2, b=3.
    // If the last entry of a key is nothing, the key disappears, even when an earlier one had a
    // value.
    const bool isLast = std::next(entry) == entries.end() || std::next(entry)->first != entry->first;
    if (!isLast || entry->second.isNothing()) continue;
    // Nothing has been dropped so far when both are the same, and an entry must not be moved onto
    // itself.
    if (end != entry) *end = std::move(*entry);
    ++end;
  }
  entries.erase(end, entries.end());
  return {Kind::Dictionary, new Table(std::move(entries))};
}

Value Value::list(List items) { return {Kind::List, new Box(std::move(items))}; }

bool Value::flag() const {
  switch (held) {
    case Kind::Nothing: return false;
    case Kind::Flag:
    case Kind::Integer: return content.integer != 0;
    case Kind::Number: return content.number != 0;
    // The text is compared as it stands, without trimming or counting: "0.0" and " 0" are true.
    case Kind::Text: return !textRef().empty() && textRef() != "0" && textRef() != "false";
    default: return true;
  }
}

std::int64_t Value::wholePart() const {
  std::int64_t whole = 0;
  // "3.9" and "1e3" spell no integer, so they go by way of `number()` and give 3 and 1000. So does
  // a text too large for 64 bits, which then ends at the bound.
  return isText() && spells(textRef(), whole) ? whole : toInteger(number());
}

double Value::number() const {
  switch (held) {
    case Kind::Flag:
    case Kind::Integer: return static_cast<double>(content.integer);
    case Kind::Number: return content.number;
    case Kind::Text: return toNumber(textRef());
    default: return 0;
  }
}

std::string Value::text() const {
  switch (held) {
    case Kind::Flag: return content.integer ? "true" : "false";
    case Kind::Integer: return std::to_string(content.integer);
    case Kind::Number: return numberText(content.number);
    default: return textRef();
  }
}

const std::string& Value::textRef() const {
  static const std::string none;
  // `none` lives on, but a reference to a real text holds only while some value shares its box.
  return isText() ? boxed<std::string>() : none;
}

Ref<Object> Value::object() const { return isObject() ? boxed<Ref<Object>>() : nullptr; }

Value Value::operator[](std::string_view key) const {
  if (!isDictionary()) return {};
  const auto found = table().find(key);
  return found == table().entries.end() ? Value() : found->second;
}

Value Value::operator[](std::size_t index) const {
  const auto& all = items();
  return index < all.size() ? all[index] : Value();
}

std::size_t Value::size() const { return isDictionary() ? entries().size() : items().size(); }

const Value::Dictionary& Value::entries() const& {
  static const Dictionary none;
  if (!isDictionary()) return none;
  // Even this reading call may move entries, so iterators and references from before it are no
  // longer good after an insertion.
  table().order();
  return table().entries;
}

const Value::List& Value::items() const& {
  static const List none;
  return isList() ? boxed<List>() : none;
}

// `*this` is copied into the result, which keeps the box in use after the passing value has gone.
// `as_const` picks the overload that returns a reference.
Value::Kept<Value::Dictionary> Value::entries() && { return {*this, std::as_const(*this).entries()}; }
Value::Kept<Value::List> Value::items() && { return {*this, std::as_const(*this).items()}; }

Value& Value::set(std::string_view key, Value value) {
  // Only this value becomes a dictionary; earlier copies of the nothing do not share it.
  if (isNothing()) *this = dictionary();
  if (!isDictionary()) throw Error("no dictionary to write \"" + std::string(key) + "\" into");
  const auto found = table().find(key);
  if (found != table().entries.end()) {
    // The old value moves into the parameter and is destroyed only after the table is finished, as
    // its destructor may run code that uses this dictionary.
    std::swap(found->second, value);
    if (!found->second) table().erase(key);
  } else if (value) {
    table().insert(key, std::move(value));
  }
  return *this;
}

Value& Value::add(Value item) {
  if (isNothing()) *this = list();
  if (!isList()) throw Error("no list to add to");
  boxed<List>().push_back(std::move(item));
  return *this;
}

void Value::clear() {
  if (isDictionary()) {
    table().waiting = 0;
    // The entries move into a temporary first, so whatever their destructors run finds an empty
    // dictionary. Clearing also frees one that holds itself, whose count would otherwise never
    // reach zero.
    std::exchange(table().entries, {});
  }
  if (isList()) std::exchange(boxed<List>(), {});
}

// The copied vector still shares its inner boxes until each is replaced by a copy. A value that
// holds itself must not come here, because the recursion would not end.
Value Value::copy() const {
  if (isDictionary()) {
    Dictionary copies = entries();
    for (auto& [key, value] : copies) value = value.copy();
    return dictionary(std::move(copies));
  }
  if (isList()) {
    List copies = items();
    for (auto& item : copies) item = item.copy();
    return list(std::move(copies));
  }
  return *this;
}

Value Value::invoke(const Arguments& arguments) const {
  if (!isFunction()) return {};
  // The function may overwrite the very variable it was called from; this copy keeps its box until
  // it returns.
  const Value alive = *this;
  return static_cast<Function*>(alive.content.shared)->run(arguments);
}

Object& Value::target(std::string_view operation) const {
  if (!isObject()) {
    throw Error("\"" + std::string(operation) + "\" called on no object" + tellLastAsked());
  }
  return *boxed<Ref<Object>>();
}

Value Value::comFunc(std::string_view operation, const Value& arguments) const {
  return target(operation).comFunc(operation, arguments);
}

Value Value::getProperty(std::string_view name) const {
  if (!isObject()) return {};
  const Object& object = *boxed<Ref<Object>>();
  Value found = object.getProperty(name);
  // These are the answers on which a following call finds no object. Asking a nothing leaves the
  // note alone, so in a chain it names the first property that was missing.
  if (found.isNothing() || found.isDictionary()) lastAsked.assign(object.kind()).append(" ").append(name);
  return found;
}

void Value::setProperty(std::string_view name, const Value& value) const { target(name).setProperty(name, value); }

bool operator==(const Value& a, const Value& b) {
  if (a.isNumber() && b.isNumber() && a.kind() != b.kind()) return a.number() == b.number();
  if (a.kind() != b.kind()) return false;
  switch (a.kind()) {
    case Value::Kind::Nothing: return true;
    case Value::Kind::Number: return a.content.number == b.content.number;
    case Value::Kind::Text: return a.textRef() == b.textRef();
    // The same box is equal without a look inside, which also ends the comparison of a dictionary
    // that holds itself. Otherwise `entries()` sorts both, so the order of insertion does not
    // matter.
    case Value::Kind::Dictionary: return a.content.shared == b.content.shared || a.entries() == b.entries();
    case Value::Kind::List: return a.content.shared == b.content.shared || a.items() == b.items();
    case Value::Kind::Object: return a.object() == b.object();
    default: return a.content.integer == b.content.integer;
  }
}

std::ostream& operator<<(std::ostream& out, const Value& value) { return out << toJson(value); }

const Value& Arguments::operator[](std::size_t index) const {
  static const Value nothing;
  return index < values.size() ? values[index] : nothing;
}

double toNumber(std::string_view text, double fallback) {
  double number = 0;
  // `from_chars` also reads "inf" and "nan"; these give the fallback too.
  return spells(text, number) && std::isfinite(number) ? number : fallback;
}

std::int64_t toInteger(double number) {
  constexpr auto most = static_cast<double>(Value::largestInteger);
  // NaN has no order for `clamp`, and casting a number outside the integer's range is undefined,
  // so both are dealt with before the cast. 2.9 gives 2 and -2.9 gives -2.
  return std::isnan(number) ? 0 : static_cast<std::int64_t>(std::clamp(number, -most, most));
}

std::string numberText(double number) {
  // From 1e15 on whole numbers take the other way too: 1e15 becomes "1e+15", while 0.1 + 0.2
  // becomes "0.3".
  if (number == std::trunc(number) && std::abs(number) < 1e15) return std::to_string(static_cast<std::int64_t>(number));
  char text[40];
  std::snprintf(text, sizeof text, "%.14g", number);
  return text;
}

Value Object::call(std::string_view operation, const Arguments&) {
  throw Error(std::string(kind()) + " has no operation \"" + std::string(operation) + "\"");
}

Value Object::comFunc(std::string_view operation, const Value& arguments) {
  return call(operation, unpacked(arguments));
}

Value Object::getProperty(std::string_view) const { return {}; }

void Object::setProperty(std::string_view name, const Value&) {
  throw Error(std::string(kind()) + " has no property \"" + std::string(name) + "\" to write");
}

Arguments unpacked(const Value& dictionary) {
  Value::List values;
  for (const auto& [key, value] : dictionary.entries()) {
    // A key that spells no number gives 0 and a negative one is raised to 0, so both are refused
    // below.
    const auto place = static_cast<std::size_t>(std::max(toNumber(key), 0.0));
    if (place == 0 || place > 99) throw Error("\"" + key + "\" is no argument position");
    // Keys come in the order of texts, "10" before "2", so the list may be long enough already.
    // From "1" and "3" it gets three places, the second of them nothing.
    if (values.size() < place) values.resize(place);
    values[place - 1] = value;
  }
  return Arguments(std::move(values));
}

}  // namespace kingdom
