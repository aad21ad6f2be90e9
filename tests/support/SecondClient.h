// A second real client, in a process of its own, that plays against the test's server:
//
//     TEST_F(Duet, DISABLED_Guest) { …; SecondClient::Tell("won"); }     // logs in as the account that it was given
//     TEST_F(Duet, TwoPlayTogether)
//     {
//         SecondClient guest(server.CreateAccount(), "Duet.DISABLED_Guest");
//         …
//         EXPECT_EQ(guest.Finish(), "won");
//     }
//
// Both run their frames as fast as they can, so they meet only where one waits for what the other does. If a fixture
// calls `KeepPace` after each frame, neither gets ahead, and game time is enough to wait by, on a busy machine too.
// The second's own `server` is idle: it reaches the shared one only as a player does.
#pragma once

#include "server/Server.h"
#include "tests/support/TestProcess.h"

namespace game {

class SecondClient {
public:
    // After the test's own settings are loaded.
    SecondClient(const server::Account& account, const std::string& testName, const std::string& brief = "");
    SecondClient(const SecondClient&) = delete;
    ~SecondClient(); // ends it, if it still runs

    bool HasEnded() { return process->HasEnded(); }
    // Waits for its end, and answers what it told. If its test failed, so does this one, with its output.
    std::string Finish(int realSeconds = 300);
    void KeepPace();

    // Writes into the folder what a client in a process of its own starts from: this account, and the settings that the
    // test has loaded. Tells the environment variables that lead it there.
    static std::vector<std::string> Equip(const std::string& folder, const server::Account& account);

    // In the second process.
    static std::optional<server::Account> GivenAccount();
    static std::string Brief();
    static void Tell(const std::string& words);
    static void KeepPaceWithFirst();

private:
    std::string folder;
    int line = -1; // to the second's standard input
    std::optional<TestProcess> process;
};

} // namespace game
