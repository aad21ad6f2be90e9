// A way in which the server is told to fail:
//
//     server.Fail({.path = "/main/login", .times = 3, .damage = Damage::HangUp});
//     server.Fail({.path = "/main/mypage", .flags = Flag::NewDay});
//     server.Fail({.path = "crc", .times = Fault::Always, .status = 404});
#pragma once

#include "server/api/Protocol.h"
#include "server/base/Value.h"
#include "server/http/Http.h"

#include <functional>
#include <optional>

namespace server {

enum class Damage {
    None,

    // The request is lost: it has no effect on the server.
    NoAnswer,
    HangUp,

    // The request has its effect and the answer suffers, a reply or a file alike. A frame that is posted again gets the
    // reply it missed, without a second effect.
    CutShort,
    Stall, // half-way
    Empty,
    Corrupt, // one byte of the body differs: a wrong signature, Content-Hash or checksum
    NoHeaders, // no Set-Cookie, Content-Hash or Date

    // Replies only, and correctly signed.
    BadCipher,
    BadPadding,
};

struct Fault {
    static constexpr int Always = -1;

    std::string path; // hits the requests whose path contains this; empty hits all
    int times = 1;

    std::chrono::milliseconds delay{0};
    Damage damage = Damage::None;
    std::optional<int> status; // an HTTP error in place of the answer

    // The rest is for the game API. With any of the first four the request has no effect on the player.
    std::optional<Result> result; // any 16-bit number
    std::optional<int> error; // result Error with this number
    std::optional<Value> body; // in place of the reply's, an array or not
    std::optional<int> subResult; // the usual reply, with this at `subResultAt`
    int subResultAt = 0;
    uint32_t flags = 0; // set beside the server's own
    std::function<void(Value& body)> edit; // changes the usual reply, on the server's thread

    // From the JSON that the control address takes: the members by name, `delay` in milliseconds.
    static Fault From(const Value& description);

    bool SwallowsRequest() const;

    // Applies what can happen to any response on its way.
    void Spoil(HttpResponse& response) const;
};

// The faults that wait for their requests. Of several that match, the oldest is used up first.
class Faults {
public:
    void Add(Fault fault);
    void Clear();

    // A harmless fault when none matches.
    Fault Take(const std::string& path);

private:
    std::vector<Fault> waiting;
};

} // namespace server
