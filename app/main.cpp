#include <unistd.h>

#include <fstream>
#include <iostream>

#include "Console.h"

/// kingdom_console [SCRIPT]: plays the lines of a script, or what a person types.
int main(int count, char** arguments) {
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
    kingdom::Console console(ACCOUNT_FILE, std::cout);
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
