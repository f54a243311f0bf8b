#pragma once

#include "engine/running/Runtime.h"
#include "engine/system/Store.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <functional>

namespace Harness {

// Plays in another process, which is killed as soon as its progress is stored. `play` must leave its game
// open, and may end the process with _exit to fail the test.
inline void PlayAndDie(const std::function<void()>& play) {
    const pid_t process = fork();
    if (process == 0) {
        play();
        Engine::Current().GetStore().Flush();
        kill(getpid(), SIGKILL);
    }
    int status = 0;
    waitpid(process, &status, 0);
    ASSERT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL);
}

}  // namespace Harness
