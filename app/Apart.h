#pragma once

#include <sys/types.h>

#include <cstdio>
#include <functional>
#include <string>

namespace kingdom {

/// Work in a process of its own, which can neither end its caller nor hold it up for ever.
class Apart {
 public:
  /// Starts at once. It is broken off, and tells where it was, after so many seconds of computing or with more than a
  /// gigabyte.
  explicit Apart(const std::function<void()>& work, int seconds = 20);
  ~Apart();
  Apart(const Apart&) = delete;
  Apart& operator=(const Apart&) = delete;

  /// Waits for the end. True unless the work crashed, threw, leaked or took too long.
  bool succeeds();
  /// All that it wrote to `stderr`, with the reason of its failure last.
  std::string said() const;

 private:
  std::FILE* output;
  pid_t process;
};

}  // namespace kingdom
