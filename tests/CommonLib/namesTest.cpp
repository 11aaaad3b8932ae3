// The layer calls some things by names in text: steps of the log-in, screens, events, buttons. All that stand in the
// sources are held against what the layer has. Nothing is listed here.

#include <filesystem>
#include <fstream>
#include <regex>
#include <sstream>

#include "CommonLib/modules.h"
#include "GameFixture.h"

namespace kingdom {
namespace {

namespace fs = std::filesystem;

struct Source {
  // Written with "/" on each platform, since the tests compare it with "host/" and with the paths
  // in #include lines.
  std::string path;  ///< below src/
  std::string text;  ///< without comments
};

const std::vector<Source>& sources() {
  // Runs once, on the first call; the tests after it share the result.
  static const std::vector<Source> all = [] {
    std::vector<Source> found;
    const fs::path root = fs::path(PROJECT_FOLDER) / "src";
    for (const auto& file : fs::recursive_directory_iterator(root)) {
      if (file.path().extension() != ".cpp" && file.path().extension() != ".h") continue;
      std::ifstream lines(file.path());
      std::string text;
      for (std::string line; std::getline(lines, line);) {
        const auto start = line.find_first_not_of(' ');
        // Drops empty lines and those that begin with "//" after spaces. A comment behind code
        // stays in, so a quoted name there is checked like any other.
        if (start != std::string::npos && line.compare(start, 2, "//") != 0) text += line + "\n";
      }
      found.push_back({fs::relative(file.path(), root).generic_string(), std::move(text)});
    }
    return found;
  }();
  return all;
}

/// What the groups of a pattern hold wherever it is found, with the file.
struct Match {
  std::string file;
  std::smatch::value_type::string_type whole, first, second;
};
// A pattern with fewer than two groups leaves the others empty, so callers can read both fields
// with any pattern. The results are copies and do not depend on the source text.
std::vector<Match> matches(const Source& source, const std::regex& pattern) {
  std::vector<Match> all;
  for (std::sregex_iterator it(source.text.begin(), source.text.end(), pattern), end; it != end; ++it)
    all.push_back({source.path, it->str(), it->size() > 1 ? it->str(1) : "", it->size() > 2 ? it->str(2) : ""});
  return all;
}
std::vector<Match> matches(const std::regex& pattern) {
  std::vector<Match> all;
  for (const auto& source : sources()) {
    if (source.path.starts_with("host/")) continue;  // the names of the game's own objects
    for (auto& match : matches(source, pattern)) all.push_back(std::move(match));
  }
  return all;
}

/// One slip of a finger: another letter, one too many or too few, two that changed places, a capital or a "_".
bool isSlip(std::string a, std::string b) {
  // Case and "_" are taken out first, so names that differ only in these count as a slip. So do
  // equal names, which the caller has to rule out itself.
  for (auto* name : {&a, &b}) {
    std::erase(*name, '_');
    std::ranges::transform(*name, name->begin(), [](unsigned char c) { return std::tolower(c); });
  }
  if (a.size() > b.size()) std::swap(a, b);
  if (b.size() - a.size() > 1) return false;
  // The first place where the names differ, or the length of the shorter one when it is the
  // beginning of the longer.
  const auto i = static_cast<std::size_t>(std::ranges::mismatch(a, b).in1 - a.begin());
  // substr() throws when it starts behind the end, which i + 1 and i + 2 can do, so the start is
  // held to the length.
  const auto rest = [](const std::string& name, std::size_t from) { return name.substr(std::min(from, name.size())); };
  // One letter too many: for "bag" and "baug" i is 2, and "g" is left of both once the "u" is
  // skipped.
  if (a.size() < b.size()) return rest(a, i) == rest(b, i + 1);
  // Either one letter was replaced and the rest agrees, or two neighbours changed places: for
  // "bnak" and "bank" i is 1, the pairs cross, and "k" is left of both.
  return rest(a, i + 1) == rest(b, i + 1) ||
         (i + 1 < a.size() && a[i] == b[i + 1] && a[i + 1] == b[i] && rest(a, i + 2) == rest(b, i + 2));
}

TEST(NamesTest, AFeatureThatIsThereAnswersWhatIsAskedOfIt) {
  // Takes only whole quoted texts with a single dot. File names such as "icon.png" and the
  // server's commands look the same and are sorted out below.
  static const std::regex operation(R"re("([A-Za-z]\w*)\.([A-Za-z]\w*)")re");
  static const std::regex fileName(R"re(ccbi|png|jpg|plist|json|atlas|lua)re");
  static const std::regex command(R"re((?:LuaCommandBase>?\(|\.name = )"([\w.]+)")re");
  std::vector<Match> asked = matches(operation);
  std::set<std::string> commands;  // of the server, which has names of its own
  for (const auto& sent : matches(command)) commands.insert(sent.first);
  static const std::regex news(R"re(News = "([\w.]+)")re");  // a notification that is called like an operation
  for (const auto& posted : matches(news)) commands.insert(posted.first);
  std::erase_if(asked, [&](const Match& name) {
    return std::regex_match(name.second, fileName) || commands.contains(name.first + "." + name.second);
  });

  // An owner is known when a source file outside host/ bears its name, or when at least one of the
  // names asked of it is there. The second rule covers features that share a file with others.
  std::set<std::string> features;
  for (const auto& source : sources()) {
    if (!source.path.starts_with("host/")) features.insert(fs::path(source.path).stem());
  }
  for (const auto& name : asked) {
    if (hasGlobal(name.first + "." + name.second)) features.insert(name.first);
  }
  for (const auto& [file, whole, owner, wanted] : asked) {
    if (hasGlobal(owner + "." + wanted) || isModuleLoaded(owner + "." + wanted)) continue;
    // Only a known owner can lack something. An unknown one may be a feature that does not exist
    // here, and asking for it is no fault.
    EXPECT_FALSE(features.contains(owner)) << file << " asks for " << whole << ", which " << owner << " lacks";
    for (const auto& feature : features) {
      // An unknown owner fails only if it is one slip away from a known feature. Names of six
      // letters or fewer are left out, as they resemble each other by chance.
      if (feature != owner && owner.size() > 6 && isSlip(owner, feature))
        ADD_FAILURE() << file << " asks for " << whole << "; did it mean " << feature << "?";
    }
  }
}

TEST(NamesTest, EveryPathLeadsToAScreen) {
  static const std::regex path(R"re("((?:game|commonView)\.[\w.]+)")re");
  // The pattern has one group, so the last name is bound to an empty text and not used.
  for (const auto& [file, whole, asked, none] : matches(path)) {
    EXPECT_TRUE(isModuleLoaded(asked)) << file << " names " << whole << ", which nobody has registered";
  }
}

TEST(NamesTest, EveryEventThatTheLayerFiresIsHeard) {
  static const std::regex fired(R"re(onFireEvent\("(\w+)")re");
  const auto events = eventNames();
  // Searches each source by itself, so that those below host/, which the other matches() skips,
  // are read too.
  for (const auto& source : sources()) {
    for (const auto& event : matches(source, fired))
      EXPECT_TRUE(std::ranges::binary_search(events, event.first)) << event.file << " fires " << event.first;
  }
}

TEST(NamesTest, EveryCallbackOfALayoutBelongsToAButton) {
  static const std::regex handler(R"re(\b(?:on|before)\("(\w+)")re");
  // Takes the last quoted name in an OUTLET. No quote or closing bracket may come before it, which
  // keeps the match inside a single declaration.
  static const std::regex button(R"re(OUTLET\([^")]*"(\w+)"\))re");
  static const std::regex include(R"re(#include "([^"]+)")re");
  std::map<std::string, std::vector<Match>> declared;  // by file; many share a header
  for (const auto& source : sources()) declared[source.path] = matches(source, button);
  for (const auto& source : sources()) {
    const auto handlers = matches(source, handler);
    if (handlers.empty()) continue;
    std::set<std::string> buttons;
    // An include that names no file below src/, such as a library header, gets an empty entry here
    // and adds no buttons. Only direct includes are followed, so a button must be declared in the
    // source itself or in a header that it names.
    const auto note = [&](const std::string& path) {
      for (const auto& outlet : declared[path]) buttons.insert(outlet.first);
    };
    note(source.path);
    for (const auto& header : matches(source, include)) note(header.first);
    for (const auto& callback : handlers)
      EXPECT_TRUE(buttons.contains(callback.first)) << source.path << ": no OUTLET declares " << callback.first;
  }
}

}  // namespace
}  // namespace kingdom
