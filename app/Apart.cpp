/*
 * Forks a child that runs the work, with its stderr going into a temporary file, while the parent
 * returns at once. In the child a profiling timer calls look() ten times per second of processor
 * time, which ends the work by a signal when time or memory runs out. The exit status carries the
 * verdict to succeeds(), and the file carries the words to said().
 */
#include "Apart.h"

#include <fcntl.h>
#include <sys/time.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdlib>
#include <cstring>
#include <exception>

#include "value/Object.h"

extern "C" int __lsan_do_recoverable_leak_check() __attribute__((weak));
extern "C" const char* __ubsan_default_options() { return "print_stacktrace=1"; }

namespace kingdom {

namespace {

constexpr int looksPerSecond = 10;
constexpr long mostPages = 400'000;  ///< beside what a checked build takes anyway
volatile sig_atomic_t looksLeft;

long pagesInUse() {
  char text[64] = {};
  const int usage = open("/proc/self/statm", O_RDONLY);
  const bool isRead = read(usage, text, sizeof text - 1) > 0;
  close(usage);
  const char* second = isRead ? std::strchr(text, ' ') : nullptr;
  return second ? std::strtol(second, nullptr, 10) : 0;
}

/// Breaks off where the work is now, which a checked build tells.
void look(int) {
  // Twenty seconds allow 200 looks; the one that brings the count to 0 ends the work.
  looksLeft = looksLeft - 1;
  if (looksLeft <= 0 || pagesInUse() > mostPages) raise(SIGSEGV);
}

void lookAgainAndAgain(int seconds) {
  looksLeft = seconds * looksPerSecond;
  struct sigaction action {};
  action.sa_handler = look;
  action.sa_flags = SA_RESTART;
  sigaction(SIGPROF, &action, nullptr);
  const timeval pause{.tv_sec = 0, .tv_usec = 1'000'000 / looksPerSecond};
  const itimerval timer{pause, pause};
  setitimer(ITIMER_PROF, &timer, nullptr);
}

bool leaks() { return __lsan_do_recoverable_leak_check && __lsan_do_recoverable_leak_check() != 0; }

[[noreturn]] void carryOut(const std::function<void()>& work) {
  try {
    work();
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    _exit(1);
  }
  _exit(leaks() ? 1 : 0);
}

}  // namespace

Apart::Apart(const std::function<void()>& work, int seconds) : output(std::tmpfile()) {
  if (!output) throw Error("no temporary file can be made");
  // Text still in the buffers would be copied into the child, which could then write it a second
  // time.
  std::fflush(nullptr);
  process = fork();
  if (process < 0) throw Error("no process can be started");
  if (process > 0) return;
  dup2(fileno(output), STDERR_FILENO);
  lookAgainAndAgain(seconds);
  carryOut(work);
}

Apart::~Apart() {
  succeeds();
  std::fclose(output);
}

bool Apart::succeeds() {
  int status = 1;
  return process > 0 && waitpid(process, &status, 0) == std::exchange(process, 0) && status == 0;
}

std::string Apart::said() const {
  // The child shares this file's position, so call this after succeeds(), when the child no longer
  // writes.
  std::rewind(output);
  std::string text;
  char block[4096];
  for (std::size_t read; (read = std::fread(block, 1, sizeof block, output)) > 0;) text.append(block, read);
  return text;
}

}  // namespace kingdom
