// The sessions that the server has opened, known by their cookies. They live in memory: a restart ends them all.
#pragma once

#include "server/api/Frames.h"

#include <map>

namespace server {

struct Session {
    std::string cookie; // "name=value", as the client sends it back
    uint32_t phaseId = 0; // what the next request must carry
    int64_t playerId = 0; // 0 until the login
    std::string key; // the fingerprint of the one that it logged in with
    int64_t awaitedPlayerId = 0; // the account being created, taken over or linked
    std::string awaitedKey; // the fingerprint of the key that this session was given for it
    int64_t day = 0; // of its opening
    uint32_t flags = 0; // set on every reply until the session ends
    bool hasSeenNotices = false;
    bool isDisabled = false;

    // For a frame that is posted again because its reply was lost.
    std::string lastRequest;
    ReplyFrame lastReply;
};

// A reference stays good until EndAll.
class Sessions {
public:
    Session& Open(int64_t day);
    Session* Find(const std::string& cookies); // as a request brings them: a load balancer on the way adds its own
    void EndAll();

    void ForEach(const std::function<void(Session&)>& visit);

private:
    std::map<std::string, Session> sessions;
};

} // namespace server
