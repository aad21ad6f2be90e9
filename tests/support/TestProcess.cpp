/*
 * Starts the running test program again with a filter for one test, and follows that child by
 * waitpid. The constructor spawns it, HasEnded polls it without blocking, and AwaitEnd, WasKilled
 * and the destructor go by the status stored there. A child can be waited for only once, so that
 * stored status also keeps later calls from asking again.
 */
#include "tests/support/TestProcess.h"

#include <csignal>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <spawn.h>
#include <sstream>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace game {
namespace {

std::vector<char*> Pointers(std::vector<std::string>& texts)
{
    // These point into the given strings, which must outlive the spawn unchanged. The null at the
    // end closes the list, as posix_spawn expects.
    std::vector<char*> pointers;
    for (std::string& text : texts)
        pointers.push_back(text.data());
    pointers.push_back(nullptr);
    return pointers;
}

} // namespace

TestProcess::TestProcess(
    const std::string& testName, std::string outputFile, std::vector<std::string> variables, int input)
    : outputFile(std::move(outputFile))
{
    std::vector<std::string> arguments{std::filesystem::read_symlink("/proc/self/exe"),
        "--gtest_also_run_disabled_tests", "--gtest_filter=" + testName};
    for (char** variable = environ; *variable; ++variable) {
        if (!std::string_view(*variable).starts_with("GTEST_")) // which would shard its one test away
            variables.push_back(*variable);
    }
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    if (input != -1)
        posix_spawn_file_actions_adddup2(&actions, input, STDIN_FILENO);
    posix_spawn_file_actions_addopen(
        &actions, STDOUT_FILENO, this->outputFile.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    // The actions run in the order they were added, so standard output must lead to the file
    // before standard error is made its copy.
    posix_spawn_file_actions_adddup2(&actions, STDOUT_FILENO, STDERR_FILENO);
    const int error = posix_spawn(
        &id, arguments[0].c_str(), &actions, nullptr, Pointers(arguments).data(), Pointers(variables).data());
    posix_spawn_file_actions_destroy(&actions);
    if (error != 0)
        throw std::runtime_error("No process could be started for " + testName);
}

TestProcess::~TestProcess()
{
    if (!HasEnded()) {
        kill(id, SIGKILL);
        waitpid(id, nullptr, 0);
    }
}

bool TestProcess::HasEnded()
{
    // While the child runs, waitpid answers 0 and the status stays empty. The raw code is kept: an
    // exit with 1 reads 256, a SIGKILL reads 9.
    if (int code = 0; !status && waitpid(id, &code, WNOHANG) == id)
        status = code;
    return status.has_value();
}

bool TestProcess::AwaitEnd(double realSeconds)
{
    using namespace std::chrono;
    for (const auto end = steady_clock::now() + duration<double>(realSeconds); !HasEnded();) {
        if (steady_clock::now() > end)
            return false;
        std::this_thread::sleep_for(5ms);
    }
    return true;
}

std::string TestProcess::Output() const
{
    return (std::ostringstream() << std::ifstream(outputFile).rdbuf()).str();
}

} // namespace game
