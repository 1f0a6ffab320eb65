#pragma once

#include <poll.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <functional>
#include <string>

// Does something in a process of its own, as the fights of one process share clocks and chance. It can go on meanwhile.
class Child {
 public:
  explicit Child(const std::function<std::string()>& work) {
    int ends[2];
    if (pipe(ends) != 0) return;
    process_ = fork();
    if (process_ == 0) {
      close(ends[0]);
      const std::string said = work();
      for (std::size_t sent = 0; sent < said.size();) {
        sent += std::max<ssize_t>(write(ends[1], said.data() + sent, said.size() - sent), 0);
      }
      _exit(0);
    }
    close(ends[1]);
    end_ = ends[0];
  }
  void Kill() { kill(process_, SIGKILL); }
  bool IsDone() const {
    pollfd end{end_, POLLIN, 0};
    return poll(&end, 1, 0) > 0;
  }
  // What it has said, once it is done.
  std::string Wait() {
    std::string said;
    char part[4096];
    for (ssize_t size; (size = read(end_, part, sizeof part)) > 0;) said.append(part, size);
    close(end_);
    waitpid(process_, nullptr, 0);
    return said;
  }

 private:
  pid_t process_ = -1;
  int end_ = -1;
};
