/*
 * Runs another client in a child process, and talks with it through a temporary folder and a
 * socket pair. The constructor writes brief, account and settings into the folder and starts the
 * named test with a variable that leads there; the static functions read those files on the other
 * side and write the answer. The socket carries nothing but the bytes that keep both in pace.
 */
#include "tests/support/SecondClient.h"

#include "engine/base/Clock.h"
#include "engine/io/Files.h"

#include <gtest/gtest.h>

#include <fstream>
#include <sstream>
#include <sys/socket.h>

namespace game {
namespace {

// That it is set also marks a process as the second client.
constexpr char FOLDER_VARIABLE[] = "TANDEM_SECOND_CLIENT";

// A missing file reads as empty, so Finish answers "" when nothing was told.
std::string Read(const std::string& path)
{
    return (std::ostringstream() << std::ifstream(path).rdbuf()).str();
}

// Once a second of game time, each waits until the other has come as far. Who hung up is no longer waited for.
void MeetAtTheSecond(int line)
{
    // Both send before they receive, so they cannot block each other. MSG_NOSIGNAL turns a closed
    // line into a failed send, where a signal would end the process.
    char sign = 0;
    if (engine::Clock::Frame() % engine::Clock::FRAME_RATE == 0 && send(line, &sign, 1, MSG_NOSIGNAL) == 1)
        recv(line, &sign, 1, 0);
}

} // namespace

SecondClient::SecondClient(const server::Account& account, const std::string& testName, const std::string& brief)
    : folder(std::filesystem::temp_directory_path() / "tandem-second-XXXXXX")
{
    // Puts the real name in place of the X's, in the string itself.
    if (!mkdtemp(folder.data()))
        throw std::runtime_error("No folder for a second client");
    std::ofstream(folder + "/brief") << brief;
    int ends[2];
    if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0)
        throw std::runtime_error("No line to a second client");
    line = ends[0];
    process.emplace(testName, folder + "/output", Equip(folder, account), ends[1]);
    // While this copy stayed open, the end of the second process would not show on the line.
    close(ends[1]);
}

SecondClient::~SecondClient()
{
    // The process goes first, as it may still be writing into the folder.
    process.reset();
    close(line);
    std::filesystem::remove_all(folder);
}

std::vector<std::string> SecondClient::Equip(const std::string& folder, const server::Account& account)
{
    const std::string settings = folder + "/settings.json";
    // Throws if the file is there already, so a folder can be equipped once.
    std::filesystem::copy_file(engine::Files::TemporaryFolder() + "/local-settings.json", settings);
    std::ofstream(folder + "/account") << account.id << ' '
                                       << std::string(account.loginKey.begin(), account.loginKey.end());
    return {std::string(FOLDER_VARIABLE) + "=" + folder, "TANDEM_SETTINGS=" + settings};
}

std::string SecondClient::Finish(int realSeconds)
{
    // Wakes a second client that waits for the next meeting; otherwise each would wait for the
    // other here.
    shutdown(line, SHUT_RDWR);
    process->AwaitEnd(realSeconds);
    EXPECT_EQ(process->status, 0) << "The second client:\n" << process->Output();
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
    // The first blank parts id and key: "12 a b" gives 12 and "a b".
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
