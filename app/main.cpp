#include <unistd.h>

#include <cstdlib>
#include <fstream>
#include <iostream>
#include <random>

#include "CommonLib/print.h"
#include "Console.h"
#include "RandomPlayer.h"

namespace {

/// Plays on with new seeds until one finds a fault, or one game again.
int playRandomly(const char* wanted) {
  std::uint64_t seed = wanted ? std::strtoull(wanted, nullptr, 10) : std::random_device()();
  kingdom::printSink = [](const std::string&) {};
  while (true) {
    std::cout << "seed " << seed << std::endl;
    kingdom::RandomPlayer player(seed);
    player.play(3000);
    const auto faults = player.finish();
    for (const auto& fault : faults) std::cout << fault << "\n";
    if (!faults.empty() || wanted) return faults.empty() ? 0 : 1;
    ++seed;
  }
}

}  // namespace

/// kingdom_console [SCRIPT]: plays the lines of a script, or what a person types.
/// kingdom_console --random [SEED]: plays without sense.
int main(int count, char** arguments) {
  if (count > 1 && std::string_view(arguments[1]) == "--random") {
    return playRandomly(count > 2 ? arguments[2] : nullptr);
  }
  std::ifstream script;
  if (count > 1) {
    script.open(arguments[1]);
    if (!script) {
      std::cerr << "cannot read " << arguments[1] << "\n";
      return 2;
    }
  }
  const bool isPerson = count == 1 && isatty(STDIN_FILENO);
  std::istream& in = count > 1 ? script : std::cin;
  try {
    kingdom::Console console(SAMPLE_ACCOUNT, std::cout);
    if (isPerson) std::cout << kingdom::Console::help();
    int number = 0;
    for (std::string line; (isPerson && std::cout << "> " << std::flush, std::getline(in, line));) {
      ++number;
      if (line == "quit") break;
      if (!isPerson) std::cout << "> " << line << "\n";
      if (!console.run(line) && !isPerson) {
        std::cerr << "stopped at line " << number << "\n";
        return 1;
      }
    }
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 2;
  }
}
