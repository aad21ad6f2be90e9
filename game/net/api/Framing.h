// The frames of the game API. Integers are big-endian, and the last byte of a payload counts its padding.
//
//     request   HMAC(32)  app revision(8)  data version(8)  IV(16)  AES-CBC( phase(4)  body  padding )
//     reply     HMAC(32)                                    IV(16)  AES-CBC( result(4)  next phase(4)  body  padding )
//
// The keys are the settings api.hmacKey, api.aesKeyClient and api.aesKeyServer, read on first use.
#pragma once

#include "engine/io/MessagePack.h"
#include "game/Prelude.h"
#include "game/net/api/Protocol.h"

namespace game {

class SendServerClass;

// What ends a request for good, with the number that the player is shown.
class NetworkError : public Error {
public:
    explicit NetworkError(Protocol::ErrorCode code);
    Protocol::ErrorCode code;
};

struct ReplyFrame {
    Protocol::Result result;
    uint32_t flags;
    Bytes msg;
};

// Both ways raise nothing but a NetworkError.
class Framing {
public:
    Bytes Seal(const SendServerClass& request, int64_t appRevision, int64_t dataVersion);
    ReplyFrame Open(ByteView frame);

    // Nothing unless the message is one MessagePack array.
    static std::optional<PackDocument> UnpackMsg(Bytes msg);

    // Every reply brings the one that the next request must carry.
    uint32_t phaseId = 0;

private:
    Bytes Encrypt(ByteView body, ByteView iv);
    Bytes GetSendBytes(ByteView encrypted, ByteView iv, int64_t appRevision, int64_t dataVersion);
    ByteView GetRecvBytes(ByteView frame);
    Bytes Decrypt(ByteView signedPart);
    ReplyFrame ParseRecv(Bytes payload);

    Bytes hmacKey, aesKeyClient, aesKeyServer;
};

} // namespace game
