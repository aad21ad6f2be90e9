// The socket of one guild's chat room, and what the player has written while there was none.
//
// Every `Connect` makes a new line, and nothing is heard of an older one, nor of any once this has gone. A frame that
// is no message is logged and dropped.
#pragma once

#include "engine/net/WebSocket.h"
#include "game/Prelude.h"

namespace game {

struct ChatParam;

class ChatConnection {
public:
    static constexpr int NO_STAMP = -1;

    // On the host and port of the game's API.
    static std::string AddressOf(const std::string& apiUrl, int groupId, int64_t publicUserId);

    void Connect(int groupId);
    void Close();
    bool IsOpening() const { return isOpening; }
    bool IsOpen() const { return ws && ws->IsOpen(); }
    // Whether the server still answers.
    void Ping(Callback<bool> onResult);
    // At once if the line is open, and else as soon as one is.
    void Send(std::string_view text, int stampId);

    Callback<const ChatParam&> onMessage;
    Callback<bool> onLost; // once for a line that ends by itself; true after an error

private:
    void Flush();
    void Receive(const Bytes& frame) const;

    std::unique_ptr<WebSocket> ws;
    std::vector<Bytes> kept;
    bool isOpening = false, hasFailed = false;
};

} // namespace game
