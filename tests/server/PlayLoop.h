// What the tests of the rules have in common: a new player who goes through the play loop over a real socket, on the
// sample tables.
#pragma once

#include "tests/support/ServerDevice.h"

namespace server {

class PlayLoop : public Playing {
protected:
    void Edit(const std::function<void(Player&)>& edit) { server.EditPlayer(edit); }

    void ClearUpTo(int lastQuest)
    {
        Edit([&](Player& player) {
            for (int id = 1; id <= lastQuest; ++id)
                player.progress.quests[id] = {.isCleared = true};
        });
    }

    Value Start(int quest, int type = 0) { return Ask("/quest/start", List(type, quest, 1, 31, 2)); }
    Value Win(const Value& missions = List(true, true, true)) { return Ask("/quest/end", List(0, missions)); }
    Value Ap() { return Ask("/main/getFrameInfo")[0][0]; }

    // What came with this reason: [kind, count].
    Value Sent(const std::string& reason, int64_t player = 0) const
    {
        Value sent = List();
        for (const Player who = server.GetPlayer(player != 0 ? player : device.playerId);
            const auto& [id, present] : who.presents) {
            if (present.message == reason)
                sent.Add(List(present.goods.kind, present.goods.count));
        }
        return sent;
    }

    Value GachaStatus(int id)
    {
        for (const Value status = Ask("/lottery/status"); const Value& entry : status[0].Items()) {
            if (entry[0] == id)
                return entry;
        }
        return {};
    }
};

} // namespace server
