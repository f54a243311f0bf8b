/*
 * Runs the game as a child process with its output and errors in one file, which can be read while
 * it runs. The process id is kept until Wait has collected the exit state; Send and HasEnded need
 * a child that has not been waited for.
 */
#include "tests/harness/ProgramRun.h"

#include "tests/harness/Places.h"

#include <fcntl.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cerrno>
#include <csignal>
#include <fstream>
#include <iterator>
#include <system_error>

namespace Harness {

ProgramRun::ProgramRun(std::vector<std::string> options) : m_output(m_folder.Path() / "output") {
    std::string program = Program();
    std::vector<char*> texts{program.data()};
    for (std::string& option : options)
        texts.push_back(option.data());
    // execv finds the end of the arguments by this null pointer.
    texts.push_back(nullptr);
    // The copies made by dup2 stay open in the game, while this descriptor closes itself on execv.
    const int output = open(m_output.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0600);

    m_process = fork();
    if (m_process < 0)
        throw std::system_error(errno, std::generic_category(), "fork");
    if (m_process == 0) {
        // Ends the game even if the test dies without running the destructor.
        prctl(PR_SET_PDEATHSIG, SIGKILL);
        dup2(output, STDOUT_FILENO);
        dup2(output, STDERR_FILENO);
        execv(program.c_str(), texts.data());
        // Only reached if execv fails. It leaves without running the exit handlers copied from the
        // test.
        _exit(127);
    }
    close(output);
}

ProgramRun::~ProgramRun() {
    if (m_process == 0)
        return;
    Send(SIGKILL);
    Wait();
}

bool ProgramRun::HasEnded() const {
    siginfo_t info{};
    // WNOWAIT leaves the exit state for Wait to collect. While the child runs, si_pid stays 0.
    waitid(P_PID, static_cast<id_t>(m_process), &info, WEXITED | WNOHANG | WNOWAIT);
    return info.si_pid != 0;
}

void ProgramRun::Send(int signal) {
    kill(m_process, signal);
}

int ProgramRun::Wait() {
    int state = 0;
    waitpid(m_process, &state, 0);
    m_process = 0;
    // An exit code of 1 gives 1, and an end by SIGKILL gives -9.
    return WIFSIGNALED(state) ? -WTERMSIG(state) : WEXITSTATUS(state);
}

std::string ProgramRun::Output() {
    std::ifstream file(m_output);
    return {std::istreambuf_iterator<char>(file), {}};
}

}  // namespace Harness
