// The endpoints that decide who a session's player is: creation, login, data transfer and device link.
//
// A transfer hands the account to a new key and retires all others. A link adds one device to the one that issued the
// code, and retires any other. Either key counts only from its activation, so a device that is interrupted before loses
// nothing.
#pragma once

#include "server/api/Sessions.h"
#include "server/player/Players.h"
#include "server/rules/Game.h"

namespace server {

class Accounts {
public:
    struct Visit {
        const Value& request;
        Session& session;
        int64_t now;
    };
    using Step = Value (Accounts::*)(const Visit&);

    Accounts(Players& players, Sessions& sessions, Game& game);

    // Null for a path that is none of these endpoints.
    static Step StepFor(const std::string& path);

private:
    Value Create(const Visit& visit);
    Value Activate(const Visit& visit);
    Value Login(const Visit& visit);
    void CloseWhatHasEnded(Player& player, int64_t now);
    Value IssueTransferCode(const Visit& visit);
    Value Transfer(const Visit& visit);
    Value ActivateTransfer(const Visit& visit);
    Value IssueLinkCode(const Visit& visit);
    Value CheckLink(const Visit& visit);
    Value Link(const Visit& visit);
    Value ActivateLink(const Visit& visit);

    using Secret = std::string Credentials::*;
    std::string IssueCode(const Visit& visit, Secret code);
    const Player* CodeOwner(const Visit& visit, Secret code) const;
    Value RedeemCode(const Visit& visit, Secret code, Secret key, std::set<std::string> Credentials::* retired);
    Player Awaited(const Visit& visit, Secret key) const;
    void Admit(Session& session, int64_t playerId, const std::string& key);

    Players& players;
    Sessions& sessions;
    Game& game;
};

} // namespace server
