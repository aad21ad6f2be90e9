/*
 * Ties a game to a server that lives in the same fixture. Start chooses the data folder, points
 * the settings at that server, starts the bare game and loads the sample tables, in this order;
 * OnlineGame then logs in as well. The login is kept in the save, which later starts use again.
 */
#include "tests/support/Online.h"

#include "engine/format/Strings.h"
#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "game/core/state/SaveLogin.h"
#include "game/net/api/Credentials.h"
#include "tests/support/SampleTables.h"
#include "tests/support/SecondClient.h"

namespace game {

std::string SettingsFile()
{
    const char* named = std::getenv("TANDEM_SETTINGS");
    return named && *named ? named : Files::PackagedFolder() + "/settings.json";
}

void LoadSettingsFor(const server::Server& server)
{
    Settings::Load(SettingsFile());
    const std::string usual = "http://127.0.0.1:" + Settings::Find("localServer.port").value_or("none");
    const std::string redirected = Files::TemporaryFolder() + "/local-settings.json";
    Files::WriteText(redirected, Replace(Files::ReadText(SettingsFile()).value(), usual, server.Url()));
    Settings::Load(redirected);
}

ServedGame::ServedGame(server::Options options) : server(std::move(options)) {}

void ServedGame::Start()
{
    Files::UseDataFolder(dataFolder);
    LoadSettingsFor(server);
    BareGame::Start();
    LoadSampleTables();
}

void ServedGame::LogIn()
{
    SaveLogin& login = Share::Get().saveLogin;
    // An id other than 0 comes from an earlier login, so a second call fetches the same player
    // anew and creates no account.
    if (login.publicUserId == 0) {
        const server::Account account = SecondClient::GivenAccount().value_or(server.CreateAccount());
        if (isGrown)
            server.GrowPlayer();
        login.publicUserId = account.id;
        login.loginKey = ToLoginKey(account.loginKey).value();
        Share::Get().FileSaveLogin();
    }
    if (!Await(Api().CoLogin(true)))
        Raise("The login failed");
    Api().Indicator(false);
    server.ForgetRequests();
}

void ServedGame::LoseReplyAndSession(const std::string& path, const std::function<void()>& ask)
{
    server.Fail({.path = path, .times = 2, .damage = server::Damage::CutShort});
    // Must come before `ask`: the wait below ends with the first noted request for `path`, and an
    // older one would end it too early.
    server.ForgetRequests();
    ask();
    StepUntil([&] { return !server.Requests(path).empty(); });
    server.EndSessions();
}

void OnlineGame::Start()
{
    ServedGame::Start();
    LogIn();
}

} // namespace game
