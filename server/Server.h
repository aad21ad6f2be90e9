// The local game server: the game API, the master data, the content host and the support desk on one loopback port.
// It is made for playing and testing on this machine, not for running a service.
//
//     server::Server server;                                   // a free port, a throw-away state folder
//     Settings::Set("api.url", server.Url());
//     server.Fail({.path = "/main/login", .result = server::Result::Retry});
//     …
//     EXPECT_THAT(server.Paths(), ElementsAre("/initial/createSession", "/main/login", "/main/login"));
//
// It serves on a thread of its own from construction to destruction; every operation may be called from any other.
// The constructor raises when the port or the state folder is taken, or a file that it starts from is damaged. See
// README.md beside this.
#pragma once

#include "server/api/Exchange.h"
#include "server/api/Fault.h"

#include <filesystem>
#include <memory>

namespace server {

struct Call;
struct Player;

struct Options {
    int port = 0; // 0: a free one
    std::filesystem::path state; // where players are kept; empty: a folder that goes with the server
    std::filesystem::path pack; // empty: pack/ beside the program
    std::filesystem::path settings; // for the keys; empty: the pack's settings.json
    bool tls = false; // https, with a certificate of its own making
    uint32_t seed = 1; // of drops and draws
    std::function<int64_t()> clock; // Unix seconds, called on the server's thread; empty: the system's
    std::function<void(const std::string& line)> log; // a line a request, never with its body; empty: none
};

std::filesystem::path PackBesideProgram();

struct Account {
    int64_t id = 0;
    std::vector<uint8_t> loginKey;
};

class Server {
public:
    explicit Server(Options options = {});
    ~Server();

    int Port() const;
    std::string Url() const; // "http://127.0.0.1:18640"
    std::filesystem::path CertificateFile() const; // with `tls`: what a client must trust

    // Faults. One that is used up goes by itself.
    void Fail(Fault fault);
    void Recover();

    // What happens to a running service.
    void SetMaintenance(std::string message); // empty ends it
    void EndSessions(); // the client logs in again by itself
    void DisableSessions(); // as when another device logs in
    void StartNewDay(); // for the sessions now open; midnight in Japan does the same
    void PublishAssets(); // tells the sessions now open that there are new bundles
    void PublishApp(int64_t revision, bool isRequired);
    void PublishData(const Fields& changedFiles = {}); // the next version; {"UnitListData.json", its text}
    void PublishFile(const std::string& path, std::string bytes); // on the content host
    int64_t DataVersion() const;

    int64_t Now() const;
    void AdvanceClock(int64_t seconds);

    // Players (server/player/Player.h). Id 0 means the newest; an unknown one raises.
    Account CreateAccount(); // as after a first start: terms agreed, a name given, the tutorial finished
    void GrowPlayer(int64_t id = 0); // opens every mode and gives plenty to spend; the game sees it at its next login
    void MaxOutPlayer(int64_t id = 0); // likewise, with the largest numbers and the longest names that there can be
    Player GetPlayer(int64_t id = 0) const;
    void EditPlayer(const std::function<void(Player&)>& edit, int64_t id = 0);
    // Runs as a rule of that player would (server/rules/Call.h), to read or change what the players share.
    void Act(const std::function<void(Call&)>& rule, int64_t id = 0);

    // The latest requests, oldest first; all, or those whose path contains the text.
    std::vector<Exchange> Requests(const std::string& path = "") const;
    std::vector<std::string> Paths() const;
    void ForgetRequests();

    // The MessagePack body with which an endpoint answers a typical request of a new player, for tests of parsers and
    // screens; or with which it answers the same request the second time. It needs no session and changes no player.
    // Raises for a path that is no endpoint.
    std::vector<uint8_t> SampleBody(const std::string& path, bool isSecond = false);
    // Likewise what a login of that player would bring now.
    std::vector<uint8_t> LoginBody(int64_t id = 0);

private:
    struct State;

    HttpResponse Handle(const HttpRequest& request);

    std::unique_ptr<State> state;
};

} // namespace server
