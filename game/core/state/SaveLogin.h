// Who this device is to the server, and the identities on their way to it by a transfer or a link.
// No operation here writes a file: the caller does, with Share::FileSaveLogin and FileSaveLink. Names, types and order
// of the fields are the files' format: with any other, every player's account is lost at the update.
#pragma once

#include "game/Prelude.h"

namespace game {

using LoginKey = std::array<uint8_t, 32>;

struct SaveLogin {
    LoginKey loginKey = {};
    int64_t publicUserId = 0;
    LoginKey transferLoginKey = {}; // received, not yet adopted
    int64_t transferUserId = 0;

    void Clear() { *this = {}; }
    void OverWriteLoginKey(); // adopts the transferred identity
    void ClearTransferKey();

    DESCRIBE(SaveLogin, (), loginKey, publicUserId, transferLoginKey, transferUserId)
};

struct SaveLink {
    LoginKey sendLoginKey = {}; // of the sending side
    int64_t sendUserId = 0;
    LoginKey linkLoginKey = {}; // received, not yet adopted
    int64_t linkUserId = 0;
    bool isReturnNewUser = false;
    bool isSendingActivate = false;
    LoginKey linkOldLoginKey = {}; // from before the link
    int64_t linkOldUserId = 0;

    void Clear() { *this = {}; }
    void OverWriteLoginKey(); // adopts the linked identity into the global login record
    void ClearLinkKey(); // all but the sending side

    DESCRIBE(SaveLink, (), sendLoginKey, sendUserId, linkLoginKey, linkUserId, isReturnNewUser, isSendingActivate,
        linkOldLoginKey, linkOldUserId)
};

} // namespace game
