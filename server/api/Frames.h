// Opens request frames and seals reply frames. Shares no code with the client's side, on purpose.
//
//   request   HMAC(32) | app revision(8) | data version(8) | IV(16) | AES( phase id(4) | body | padding )
//   reply     HMAC(32) | IV(16) | AES( flags and result(4) | next phase id(4) | body | padding )
#pragma once

#include "server/api/Fault.h"
#include "server/api/Protocol.h"
#include "server/base/Value.h"

namespace server {

struct Keys {
    std::string hmac, client, server;

    // From the "api" section of a settings file. Raises on a key of the wrong length.
    static Keys From(const Value& settings);
};

struct RequestFrame {
    int64_t appRevision = 0;
    int64_t dataVersion = 0;
    uint32_t phaseId = 0;
    Value body;
};

struct ReplyFrame {
    Result result = Result::Success;
    uint32_t flags = 0;
    uint32_t phaseId = 0;
    Value body = List();
};

// Raises a Refusal that says what is wrong: signature, length, padding or body.
RequestFrame OpenRequest(std::string_view frame, const Keys& keys);

// Applies the kinds of damage that lie under the signature.
std::string SealReply(const ReplyFrame& reply, const Keys& keys, Damage damage = Damage::None);

} // namespace server
