/*
 * Spawns a program, which posix_spawnp looks up in PATH, without waiting for its end.
 */
#include "engine/device/desktop/Launch.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace engine {

bool Launch(std::vector<std::string> arguments)
{
    std::vector<char*> pointers;
    for (std::string& argument : arguments)
        pointers.push_back(argument.data());
    pointers.push_back(nullptr);

    pid_t child = 0;
    if (posix_spawnp(&child, pointers[0], nullptr, nullptr, pointers.data(), environ) != 0)
        return false;
    // An ended child stays as a zombie until it is waited for; the detached thread does that
    // without holding up the caller.
    std::thread([child] { waitpid(child, nullptr, 0); }).detach();
    return true;
}

} // namespace engine
