// The fixtures of tests that talk to a local server of their own, over real sockets. Its clock begins where the game's
// does, and stands still until the test advances it.
#pragma once

#include "game/net/api/Network.h"
#include "server/Server.h"
#include "tests/support/Game.h"

namespace game {

// The packed settings, or the file that TANDEM_SETTINGS in the environment names.
std::string SettingsFile();
// Loads them, with all that points to the usual local server sent to this one.
void LoadSettingsFor(const server::Server& server);

// With the sample tables, and without an account.
class ServedGame : public BareGame {
public:
    explicit ServedGame(server::Options options = {.clock = [] { return startTime; }});

    // Fills the model from the server, as the device's player or else as a new one who has finished the tutorial.
    // Call it again after `server.EditPlayer`. The server forgets the requests so far.
    void LogIn();

    // Sends a request and lets the game run until the reply has come.
    template <class Send>
    Network::ReplyTo<Send> Ask(Send request, Network::Flags flags = Network::CheckNoneFlags)
    {
        const auto reply = Api().Connect(std::move(request), flags, Network::IndicatorId::NONE);
        StepUntil([&] { return reply.HasCome(); });
        return reply.Result();
    }

    // Does what asks the server for `path`, loses the reply, and ends the session before the game asks again.
    void LoseReplyAndSession(const std::string& path, const std::function<void()>& ask);

    server::Server server;

protected:
    void Start() override;

    bool isGrown = false; // the new player of `LogIn`
};

// The same, logged in, also after a Restart.
class OnlineGame : public ServedGame {
protected:
    void Start() override;
};

} // namespace game
