// A bare client for the server's own tests: libcurl over a real socket, and frames put together by hand.
#pragma once

#include "server/Server.h"
#include "server/base/Json.h"
#include "server/player/Player.h"

#include <gmock/gmock.h>

namespace server {

struct Fetched {
    int error = 0; // libcurl's
    long status = 0;
    Fields headers;
    std::string body;
};

class Device {
public:
    explicit Device(const Server& server);

    // A POST when there is a body.
    Fetched Fetch(const std::string& path, const std::optional<std::string>& body = std::nullopt);
    // As "curl -X POST" does it: without data, and without saying so.
    Fetched PostNothing(const std::string& path);

    std::string Payload(const Value& body) const;
    std::string Frame(const std::string& payload) const;
    ReplyFrame Post(const std::string& path, const std::string& frame);
    ReplyFrame Send(const std::string& path, const Value& body = List());

    // The body of a reply that must be a success.
    Value Ask(const std::string& path, const Value& body = List());

    void CreateAccount();
    Value Login();

    const Keys keys;
    std::string url;
    std::string trustedCertificate;
    long timeoutMilliseconds = 20'000;
    int64_t appRevision = CurrentAppRevision;
    int64_t dataVersion = 0;
    uint32_t phaseId = 0;
    std::string cookie;
    std::string extraHeader; // "Name: value"
    int64_t playerId = 0;
    Value loginKey;

private:
    Fetched Transfer(const std::string& path, const std::optional<std::string>& body, const char* method);

    std::unique_ptr<void, void (*)(void*)> curl;
};

// 0 for a reply that is no Error.
ErrorCode ErrorOf(const ReplyFrame& reply);

// A server whose clock stands still at noon in Japan, and a new player who is logged in.
class Playing : public testing::Test {
protected:
    static constexpr int64_t Noon = 1'798'254'000;

    Playing();

    Value Ask(const std::string& path, const Value& body = List()) { return device.Ask(path, body); }
    Player Me() const { return server.GetPlayer(device.playerId); }

    // Once the present one is over: the game starts again, and fetches the tables.
    void BeginTheNextSeason();

    // True when the server answers with an error and the player stays as before.
    bool Refuses(const std::string& path, const Value& body);

    Server server{{.clock = [] { return Noon; }}};
    Device device{server};
};

} // namespace server
