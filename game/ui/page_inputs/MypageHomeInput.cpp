/*
 * Keeps the home page's request settings in its cookie, which is edited in place.
 */
#include "game/ui/page_inputs/MypageHomeInput.h"

#include "game/ui/framework/Main.h"

namespace game {

// Every field but the background returns to its default value.
void MypageHomeInput::Cookie::ClearNetworkFlags()
{
    *this = {.currentBgName = currentBgName};
}

void MypageHomeInput::SetParam(MainManager& mainManager, Network::Flags connectFlags, bool isIndicator)
{
    GetCookie().flags = connectFlags;
    GetCookie().isIndicator = isIndicator;
}

MypageHomeInput::Cookie& MypageHomeInput::GetCookie()
{
    return Main::EditCookie<Cookie>();
}

} // namespace game
