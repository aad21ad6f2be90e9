/*
 * Adopts a received identity in memory, key and user id together, and then wipes the place it came
 * from.
 */
#include "game/core/state/SaveLogin.h"

#include "game/core/state/Share.h"

namespace game {

void SaveLogin::OverWriteLoginKey()
{
    loginKey = transferLoginKey;
    publicUserId = transferUserId;
    ClearTransferKey();
}

void SaveLogin::ClearTransferKey()
{
    transferLoginKey = {};
    transferUserId = 0;
}

void SaveLink::OverWriteLoginKey()
{
    SaveLogin& login = Share::Get().saveLogin;
    login.loginKey = linkLoginKey;
    login.publicUserId = linkUserId;
    ClearLinkKey();
}

// Fields not named here return to their defaults, the old identity and both flags included.
void SaveLink::ClearLinkKey()
{
    *this = {.sendLoginKey = sendLoginKey, .sendUserId = sendUserId};
}

} // namespace game
