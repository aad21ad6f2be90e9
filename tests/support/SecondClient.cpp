#include "tests/support/SecondClient.h"

#include "engine/base/Clock.h"
#include "engine/io/Files.h"

#include <gtest/gtest.h>

#include <csignal>
#include <fcntl.h>
#include <fstream>
#include <spawn.h>
#include <sstream>
#include <sys/socket.h>
#include <sys/wait.h>
#include <thread>

namespace game {
namespace {

constexpr char FOLDER_VARIABLE[] = "TANDEM_SECOND_CLIENT";

std::string Read(const std::string& path)
{
    return (std::ostringstream() << std::ifstream(path).rdbuf()).str();
}

std::vector<char*> Pointers(std::vector<std::string>& texts)
{
    std::vector<char*> pointers;
    for (std::string& text : texts)
        pointers.push_back(text.data());
    pointers.push_back(nullptr);
    return pointers;
}

// Once a second of game time, each waits until the other has come as far. Who hung up is no longer waited for.
void MeetAtTheSecond(int line)
{
    char sign = 0;
    if (engine::Clock::Frame() % engine::Clock::FRAME_RATE == 0 && send(line, &sign, 1, MSG_NOSIGNAL) == 1)
        recv(line, &sign, 1, 0);
}

} // namespace

SecondClient::SecondClient(const server::Account& account, const std::string& testName, const std::string& brief)
    : folder(std::filesystem::temp_directory_path() / "tandem-second-XXXXXX")
{
    if (!mkdtemp(folder.data()))
        throw std::runtime_error("No folder for a second client");
    std::filesystem::copy_file(engine::Files::TemporaryFolder() + "/local-settings.json", folder + "/settings.json");
    std::ofstream(folder + "/brief") << brief;
    std::ofstream(folder + "/account") << account.id << ' '
                                       << std::string(account.loginKey.begin(), account.loginKey.end());

    std::vector<std::string> arguments{std::filesystem::read_symlink("/proc/self/exe"),
        "--gtest_also_run_disabled_tests", "--gtest_filter=" + testName};
    std::vector<std::string> variables{
        std::string(FOLDER_VARIABLE) + "=" + folder, "TANDEM_SETTINGS=" + folder + "/settings.json"};
    for (char** variable = environ; *variable; ++variable) {
        if (!std::string_view(*variable).starts_with("GTEST_")) // which would shard its one test away
            variables.push_back(*variable);
    }
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0)
        throw std::runtime_error("No line to a second client");
    line = ends[0];
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, ends[1], STDIN_FILENO);
    posix_spawn_file_actions_addopen(&actions, STDOUT_FILENO, (folder + "/output").c_str(), O_WRONLY | O_CREAT, 0600);
    posix_spawn_file_actions_adddup2(&actions, STDOUT_FILENO, STDERR_FILENO);
    const int error = posix_spawn(
        &process, arguments[0].c_str(), &actions, nullptr, Pointers(arguments).data(), Pointers(variables).data());
    posix_spawn_file_actions_destroy(&actions);
    close(ends[1]);
    if (error != 0)
        throw std::runtime_error("A second client could not be started");
}

SecondClient::~SecondClient()
{
    if (!HasEnded()) {
        kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
    }
    close(line);
    std::filesystem::remove_all(folder);
}

bool SecondClient::HasEnded()
{
    if (int code = 0; !status && waitpid(process, &code, WNOHANG) == process)
        status = code;
    return status.has_value();
}

std::string SecondClient::Finish(int realSeconds)
{
    using namespace std::chrono;
    shutdown(line, SHUT_RDWR);
    for (const auto end = steady_clock::now() + seconds(realSeconds); !HasEnded() && steady_clock::now() < end;)
        std::this_thread::sleep_for(20ms);
    EXPECT_EQ(status, 0) << "The second client:\n" << Read(folder + "/output");
    return Read(folder + "/told");
}

void SecondClient::KeepPace()
{
    MeetAtTheSecond(line);
}

void SecondClient::KeepPaceWithFirst()
{
    if (std::getenv(FOLDER_VARIABLE))
        MeetAtTheSecond(STDIN_FILENO);
}

std::optional<server::Account> SecondClient::GivenAccount()
{
    const char* given = std::getenv(FOLDER_VARIABLE);
    if (!given)
        return {};
    const std::string text = Read(std::string(given) + "/account");
    return server::Account{std::stoll(text), {text.begin() + text.find(' ') + 1, text.end()}};
}

std::string SecondClient::Brief()
{
    const char* given = std::getenv(FOLDER_VARIABLE);
    return given ? Read(std::string(given) + "/brief") : "";
}

void SecondClient::Tell(const std::string& words)
{
    if (const char* given = std::getenv(FOLDER_VARIABLE))
        std::ofstream(std::string(given) + "/told") << words;
}

} // namespace game
