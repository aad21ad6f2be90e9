// The transport of the game API and of the master data: one request a call, without retries and without framing.
//
// A request is carried by an object of the present scene, or below `parent`. It goes out at the end of the frame, and
// its callback comes once, in a later frame; or never, when the carrier goes first.
#pragma once

#include "engine/net/Http.h"
#include "engine/scene/Task.h"
#include "game/Prelude.h"

namespace game::Kro::Http {

struct Param;
using Callback = engine::Callback<const Param&>;

enum class Code {
    Error = -1, // no line, a refused certificate, a status from 400 on
    Timeout = 0, // also before the end
    Success = 1,
};

struct Param {
    std::string url;
    Callback callback;
    std::optional<Bytes> post;
    Code code = Code::Timeout;
    // Called in place of `callback` when the carrier goes first.
    engine::Callback<> onLost;
    double pause = 0; // real seconds before it goes out

    // The reply is there during the callback only. After a time-out it only says whether the request has left.
    HttpResponse www;
    const HttpResponse& GetWWW() const { return www; }
    std::string WWWText() const { return www.Text(); }
    const Bytes& WWWBytes() const { return www.body; }
    int WWWBytesLength() const { return code == Code::Timeout ? -1 : static_cast<int>(www.body.size()); }
};

// Sent with every POST, as it stands when that goes out. A GET has none of them.
OrderedMap<std::string, std::string>& Header();

// With a body a POST, without a GET.
std::shared_ptr<Param> Connect(
    std::string url, Callback callback, std::optional<Bytes> body = {}, Object* parent = nullptr);
Task CoConnect(std::string url, Callback callback, std::optional<Bytes> body = {});
void Reconnect(const Param& param);

// A request that makes no progress for so many seconds of game time is given up. 20 at first.
void SetTimeout(float seconds);
// A trace to the developers' log; `text` shows bodies rather than their lengths.
void SetLog(bool flag, bool text);

} // namespace game::Kro::Http
