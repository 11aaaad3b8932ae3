/*
 * Runs either a batch of random games or a console. For "--random" main hands over to
 * playRandomly, which gives each seed an Apart of its own; otherwise it feeds the lines of a
 * script or of standard input to one Console. The exit code is 1 when a game had a fault or a line
 * failed with no person typing, and 2 when the script cannot be read or an exception ends the
 * console.
 */
#include <unistd.h>

#include <chrono>
#include <cstdlib>
#include <deque>
#include <fstream>
#include <iostream>
#include <random>
#include <thread>

#include "Apart.h"
#include "CommonLib/print.h"
#include "Console.h"
#include "RandomPlayer.h"

namespace {

/// Plays so many games at once as there are cores, and tells of each that finds a fault.
int playRandomly(std::uint64_t games, std::uint64_t seed) {
  struct Game {
    std::uint64_t seed;
    std::unique_ptr<kingdom::Apart> play;
  };
  kingdom::printSink = [](const std::string&) {};
  const kingdom::RandomAccount account(SOURCES, SAMPLE_ACCOUNT);
  // hardware_concurrency may answer 0 when it does not know. Without at least 1 no game would
  // start, and the loop would take the front of an empty queue.
  const std::size_t atOnce = std::max(1u, std::thread::hardware_concurrency());
  std::uint64_t failed = 0;
  std::uint64_t played = 0;
  auto told = std::chrono::steady_clock::now();
  std::deque<Game> running;
  // Fills the free places first, then takes the result of one game. Three games from seed 1 on two
  // cores go: start 1, start 2, finish 1, start 3, finish 2, finish 3.
  for (const std::uint64_t end = seed + games; seed < end || !running.empty();) {
    if (seed < end && running.size() < atOnce) {
      running.push_back({seed, std::make_unique<kingdom::Apart>([&] { playRandomGame(account, seed, std::cerr); })});
      ++seed;
      continue;
    }
    // Results are taken in the order of the seeds, even if a later game is done sooner.
    auto& [number, play] = running.front();
    if (!play->succeeds()) {
      ++failed;
      const std::string said = play->said();
      std::cout << "\n=== seed " << number << "\n" << (games == 1 ? said : kingdom::lastSteps(said));
      std::cout << "=== all of it: ./play --random 1 " << number << std::endl;
    } else if (games == 1) {
      std::cout << play->said();
    }
    running.pop_front();
    ++played;
    // Looked at only after a game is finished, so the pause between two messages can be longer
    // than ten seconds.
    if (const auto now = std::chrono::steady_clock::now(); now - told > std::chrono::seconds(10)) {
      std::cerr << played << " of " << games << " games, " << failed << " with a fault" << std::endl;
      told = now;
    }
  }
  std::cout << games << " games, " << failed << " with a fault" << std::endl;
  return failed == 0 ? 0 : 1;
}

}  // namespace

/// kingdom_console [SCRIPT]: plays the lines of a script, or what a person types.
/// kingdom_console --random [COUNT [SEED]]: so many games without sense, from that seed on.
int main(int count, char** arguments) {
  if (count > 1 && std::string_view(arguments[1]) == "--random") {
    // strtoull gives 0 for text that is no number, so such a COUNT plays no game and ends with 0.
    return playRandomly(count > 2 ? std::strtoull(arguments[2], nullptr, 10) : 100,
                        count > 3 ? std::strtoull(arguments[3], nullptr, 10) : std::random_device()());
  }
  std::ifstream script;
  if (count > 1) {
    script.open(arguments[1]);
    if (!script) {
      std::cerr << "cannot read " << arguments[1] << "\n";
      return 2;
    }
  }
  // Input from a pipe counts as a script: its lines are echoed and the first failure stops it,
  // while a person gets a prompt and may go on after a mistake.
  const bool isPerson = count == 1 && isatty(STDIN_FILENO);
  std::istream& in = count > 1 ? script : std::cin;
  try {
    kingdom::Console console(SAMPLE_ACCOUNT, std::cout);
    if (isPerson) {
      console.pause = 0.5;
      std::cout << kingdom::Console::help();
    }
    int number = 0;
    // The comma operator prints the prompt before each read, yet only getline decides whether the
    // loop goes on.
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
