#pragma once

#include "tests/harness/TemporaryFolder.h"

#include <sys/types.h>

#include <string>
#include <vector>

namespace Harness {

// Runs the game in a separate process. It is ended with the test at the latest.
class ProgramRun {
public:
    explicit ProgramRun(std::vector<std::string> options);
    ~ProgramRun();
    ProgramRun(const ProgramRun&) = delete;
    ProgramRun& operator=(const ProgramRun&) = delete;

    bool HasEnded() const;
    void Send(int signal);
    int Wait();            // returns the exit code, or the negative signal number if a signal has ended it
    std::string Output();  // the output so far, including errors

private:
    TemporaryFolder m_folder;
    std::string m_output;
    pid_t m_process = 0;
};

}  // namespace Harness
