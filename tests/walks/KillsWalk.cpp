// A real client and a real server, each in a process of its own, are ended at random moments around every request that
// spends or gives. After each start the game goes on, the books agree, nothing was paid for without being received, and
// nothing was paid for or received twice.
//
//     TANDEM_SEED=12 TANDEM_KILLS=1000 ./run --walk kills
//
// Each life of the client goes on where the last one ended, judges what became of its last deed, and is ended in or
// after the next. A seed repeats the deeds and the moments, as far as real time does.
#include "engine/io/Files.h"
#include "server/player/Player.h"
#include "tests/support/Environment.h"
#include "tests/support/Online.h"
#include "tests/support/SecondClient.h"
#include "tests/walks/MortalLife.h"

#include <csignal>
#include <fstream>
#include <sys/prctl.h>

namespace game {
namespace {

using server::Player;
using WallClock = std::chrono::steady_clock;

constexpr char PORT[] = "TANDEM_LIFE_PORT";

server::Options ServerOptions(const std::string& folder, int port)
{
    return {.port = port, .state = folder + "/server", .settings = SettingsFile(), .clock = [] {
                return BareGame::startTime;
            }};
}

TEST(MortalServer, DISABLED_Life)
{
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    server::Server server(ServerOptions(std::getenv(MortalLife::FOLDER), FromEnvironment(PORT, 0)));
    server.EditPlayer([](Player& player) { // as it is always the same day, the shops would soon be empty
        player.purchases.packs.clear();
        player.purchases.exchanged.clear();
    });
    pause();
}

class MortalWalk : public Stage {
protected:
    MortalWalk()
    {
        if (!mkdtemp(folder.data()))
            Raise("Cannot make {}", folder);
        for (const char* part : {"/paid", "/passing"})
            std::filesystem::create_directory(folder + part);
        Files::UseDataFolder(folder);
        const server::Account account = Furnish();
        variables = SecondClient::Equip(folder, account);
        variables.push_back(std::string(MortalLife::FOLDER) + "=" + folder);
        variables.push_back("TMPDIR=" + folder + "/passing");
        variables.push_back(fmt::format("{}={}", PORT, port));
    }

    ~MortalWalk() override { std::filesystem::remove_all(folder); }

    // Begins the world, with a player who has plenty of everything. Nobody's time passes.
    server::Account Furnish()
    {
        server::Server server(ServerOptions(folder, 0));
        port = server.Port();
        LoadSettingsFor(server);
        const server::Account account = server.CreateAccount();
        server.GrowPlayer();
        server.EditPlayer([](Player& player) {
            player.ap = player.equipmentSlots = PLENTY;
            player.gold = 100 * PLENTY;
            player.freeDiamonds = 5 * PLENTY; // with many more, the shop sells none
            player.preferences.birthMonth = 1990 * 12;
            for (std::map<int, int>* stacks : {&player.materials, &player.items}) {
                for (auto& [id, count] : *stacks)
                    count = PLENTY;
            }
        });
        return account;
    }

    std::unique_ptr<TestProcess> Begin(const std::string& testName, int life = 0) const
    {
        std::vector<std::string> all = variables;
        all.push_back(fmt::format("{}={}", MortalLife::NUMBER, life));
        return std::make_unique<TestProcess>(testName, folder + "/" + testName, all);
    }

    // A life of the client. It may ask for the server's end, and the server begins another life at once.
    void Live(int life)
    {
        const auto end = WallClock::now() + LONGEST_LIFE;
        const std::string wish = folder + "/end-server";
        const auto client = Begin(MortalLife::TEST, life);
        while (!client->AwaitEnd(0.002) && WallClock::now() < end) {
            if (std::filesystem::remove(wish)) {
                ++serverKills;
                server.reset();
                server = Begin("MortalServer.DISABLED_Life");
            }
        }
        const bool hasEndedWell = life == 0 ? client->status == 0 : client->WasKilled();
        if (!hasEndedWell || client->Output().find(": Failure") != std::string::npos)
            ADD_FAILURE() << "Life " << life << ":\n" << client->Output();
        for (const auto& left : std::filesystem::directory_iterator(folder + "/passing"))
            std::filesystem::remove_all(left);
    }

    void Tell(int lives) const
    {
        std::map<std::string, int> outcomes;
        std::ifstream file(folder + "/outcomes");
        for (std::string line; std::getline(file, line);)
            ++outcomes[line];
        fmt::print("{} kills of the game, {} of the server; afterwards the last deed was", lives, serverKills);
        for (const auto& [outcome, count] : outcomes)
            fmt::print(" {} {},", outcome, count);
        fmt::print("\n");
    }

    static constexpr int PLENTY = 90'000;
    static constexpr std::chrono::seconds LONGEST_LIFE{300};

    std::string folder = std::filesystem::temp_directory_path() / "tandem-lives-XXXXXX";
    std::vector<std::string> variables;
    int port = 0, serverKills = 0;
    std::unique_ptr<TestProcess> server;
};

TEST_F(MortalWalk, Kills)
{
    constexpr std::chrono::seconds USUAL_TIME{90};
    fmt::print("TANDEM_SEED={}\n", FromEnvironment("TANDEM_SEED", 7));
    std::fflush(stdout);
    const int wanted = FromEnvironment("TANDEM_KILLS", 0);
    const auto end = WallClock::now() + USUAL_TIME;
    server = Begin("MortalServer.DISABLED_Life");
    int lives = 0;
    while (!HasFailure() && (wanted > 0 ? lives < wanted : WallClock::now() < end))
        Live(++lives);
    if (!HasFailure())
        Live(0);
    Tell(lives);
}

} // namespace
} // namespace game
