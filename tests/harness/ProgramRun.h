#pragma once

#include "tests/harness/TemporaryFolder.h"

#include <sys/types.h>

#include <string>
#include <vector>

namespace Harness {

// The game as a process of its own, started as a player starts it. It ends with the test at the latest.
class ProgramRun {
public:
    explicit ProgramRun(std::vector<std::string> options);
    ~ProgramRun();
    ProgramRun(const ProgramRun&) = delete;
    ProgramRun& operator=(const ProgramRun&) = delete;

    bool HasEnded() const;
    void Send(int signal);
    int Wait();            // its exit code; or, when a signal has ended it, that signal's number below zero
    std::string Output();  // so far, errors included

private:
    TemporaryFolder m_folder;
    std::string m_output;
    pid_t m_process = 0;
};

}  // namespace Harness
