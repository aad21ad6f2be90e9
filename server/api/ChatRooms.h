// The guilds' chats, behind the WebSocket at /ws/?room_id=…&public_user_id=….
//
// A line needs the cookie of that player's session, and the player must belong to the guild; it ends when either is no
// longer so. What is said goes into the guild's history, and from there to every line of the room, the sender's too,
// but for those who have blocked the sender. What is turned down is answered to the sender alone.
// While somebody listens, the guild's sample players now and then say something.
#pragma once

#include "server/api/Sessions.h"
#include "server/http/Http.h"
#include "server/player/Players.h"
#include "server/rules/Game.h"

namespace server {

class ChatRooms {
public:
    ChatRooms(Players& players, Sessions& sessions, Game& game);

    bool Open(int line, const HttpRequest& request, int64_t now);
    void Receive(int line, const std::string& frame, int64_t now);
    // The frames that the line has not had yet; none at all if it is to end.
    std::optional<std::vector<std::string>> Poll(int line, int64_t now);
    void Close(int line) { lines.erase(line); }

private:
    struct Line {
        std::string cookie;
        int guild = 0;
        int64_t sentUpTo = 0;
        int64_t opened = 0;
        std::vector<std::string> outbox;
    };

    // Runs the step as a rule of the line's player. False, without it, if they may not be in the room.
    bool InRoom(const Line& line, int64_t now, const std::function<void(Call&, struct Guild&)>& step);

    Players& players;
    Sessions& sessions;
    Game& game;
    std::map<int, Line> lines;
};

} // namespace server
