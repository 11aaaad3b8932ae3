/*
 * Reads the JSON files of a folder in the order of their paths and merges them into one account:
 * dictionaries in depth, lists end to end. Equal plain values may be repeated, differing ones are
 * an Error.
 */
#include "SampleAccount.h"

#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

#include "value/Json.h"

namespace kingdom {

namespace {

void merge(Value& account, const Value& feature) {
  for (const auto& [key, value] : feature.entries()) {
    // Shares its content with the entry in the account, so merging into it or adding to it changes
    // the account itself.
    Value known = account[key];
    if (!known) {
      account.set(key, value);
    } else if (known.isDictionary() && value.isDictionary()) {
      merge(known, value);
    } else if (known.isList() && value.isList()) {
      for (const auto& item : value.items()) known.add(item);
    } else if (known != value) {
      throw Error("another file has set \"" + std::string(key) + "\" already");
    }
  }
}

}  // namespace

Value readSampleAccount(const std::string& folder) {
  std::set<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::directory_iterator(folder)) {
    if (entry.path().extension() == ".json") files.insert(entry.path());
  }
  Value account = Value::dictionary();
  for (const auto& file : files) {
    std::ostringstream text;
    text << std::ifstream(file).rdbuf();
    try {
      merge(account, json(text.str()));
    } catch (const Error& error) {
      throw Error(file.string() + ": " + error.what());
    }
  }
  return account;
}

}  // namespace kingdom
