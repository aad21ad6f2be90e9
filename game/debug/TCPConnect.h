// A plain TCP client for messages in frames: "veyra@", the bytes, "@end\n". What lies between frames is dropped.
//
// The socket never blocks but in `Write`, and is looked at once a frame, so all callbacks come on the main thread.
// Any failure is told with code 0 and closes the connection. That the other side has closed goes unnoticed.
#pragma once

#include "engine/base/Bytes.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class TCPConnect : public Component {
public:
    static constexpr std::string_view S_CODE = "veyra@", E_CODE = "@end\n";

    struct Result {
        int code = 0; // 1 for success
        Bytes bytes;
    };
    using OnResult = Callback<const Result&>;

    // While there is a connection, another is refused.
    void Connect(const std::string& address, int port, OnResult onConnect, OnResult onRead);
    void Write(ByteView bytes); // as they are: the caller frames them
    void DisConnect();
    bool IsConnect() const { return isConnected; }

    int timeOutTime = 5000; // milliseconds

private:
    void OnUpdate() override;
    void OnDestroy() override { DisConnect(); }
    void Open(const std::string& address, int port);
    void CheckConnected();
    void Read();
    void HandOverFrames();
    void CatchException(const Error& error, OnResult pending);

    OnResult cbConnect, cbRead;
    int handle = -1;
    bool isConnected = false;
    double deadline = 0; // of connecting
    std::string buffer;

    DESCRIBE(TCPConnect, (Component), timeOutTime)
};

} // namespace game
