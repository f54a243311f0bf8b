/*
 * Open checks the scheme and the characters of an address, then hands it to m_opener, which is
 * OpenOnDesktop unless SetOpener has replaced it.
 */
#include "engine/system/Links.h"

#include "engine/base/Text.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <thread>

namespace Engine {
namespace {

bool OpenOnDesktop(const std::string& address) {
    std::string program = "xdg-open", argument = address;
    char* arguments[] = {program.data(), argument.data(), nullptr};
    pid_t process = 0;
    if (posix_spawnp(&process, program.c_str(), nullptr, nullptr, arguments, environ) != 0)
        return false;
    // Someone has to wait for the child process, or it would remain as a zombie after its exit.
    // Its exit status is dropped, so the result covers the launch alone.
    std::thread([process] {
        waitpid(process, nullptr, 0);
    }).detach();  // the browser may run for as long as the page is open
    return true;
}

}  // namespace

Links::Links() : m_opener(OpenOnDesktop) {}

bool Links::Open(const std::string& address) {
    const std::string scheme = LowerAscii(address.substr(0, address.find(':')));
    if (scheme != "http" && scheme != "https" && scheme != "mailto")
        return false;
    // Spaces and control characters are refused. Bytes above 127 pass, because the comparison is
    // unsigned.
    const bool isClean =
        std::none_of(address.begin(), address.end(), [](unsigned char c) { return c <= ' ' || c == 127; });
    return isClean && m_opener(address);
}

}  // namespace Engine
