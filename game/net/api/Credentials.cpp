/*
 * Copies a login key only if its length fits, as std::ranges::copy wouldn't stop at the end of the
 * key, and lets a task wait for the push token.
 */
#include "game/net/api/Credentials.h"

#include "game/core/state/Share.h"
#include "game/device/NotificationManager.h"

namespace game {

std::optional<LoginKey> ToLoginKey(ByteView bytes)
{
    LoginKey key;
    if (bytes.size() != key.size())
        return {};
    std::ranges::copy(bytes, key.begin());
    return key;
}

TaskOf<std::string> CoPushToken()
{
    Signal<std::string> token;
    Share::Get().notificationManager->GetToken(token);
    co_return co_await token;
}

} // namespace game
