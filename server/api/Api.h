// The game API: checks a request's frame, versions, session and phase id, has it answered, and seals the reply.
#pragma once

#include "server/api/Accounts.h"
#include "server/api/Exchange.h"

namespace server {

class Api {
public:
    struct Conditions {
        int64_t now = 0;
        int64_t dataVersion = 0;
        int64_t newestAppRevision = CurrentAppRevision;
        int64_t oldestAppRevision = CurrentAppRevision;
        std::string maintenance; // the message; empty while there is none
        std::string url; // the server's own
    };

    Api(Keys keys, Players& players, Game& game);

    // Fills in the exchange's request, reply and problem. Never raises for what a request holds.
    HttpResponse Answer(Exchange& exchange, const Fault& fault);

    Conditions conditions;
    Sessions sessions;

private:
    ReplyFrame Serve(Exchange& exchange, Session* session, const Fault& fault);
    ReplyFrame Decide(const Exchange& exchange, Session* session, const Fault& fault);
    Value Body(const Exchange& exchange, Session* session, bool hasEffect);
    void CheckVersions(const Exchange& exchange) const;
    uint32_t FlagsFor(const Exchange& exchange, Session& session) const;
    Value MaintenanceBody() const;

    Keys keys;
    Players& players;
    Game& game;
    Accounts accounts;
};

} // namespace server
