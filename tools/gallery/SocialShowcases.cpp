// The windows of friends, stamps and guilds.
#include "engine/scene/World.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/guild/block/BlackListWindow.h"
#include "game/guild/chat/MainGroupChat.h"
#include "game/guild/info/MainGroupInfo.h"
#include "game/guild/notice/MainGroupNotice.h"
#include "game/guild/requests/GroupRequestPages.h"
#include "game/social/LinkCollectionWindow.h"
#include "game/social/invite/InviteWindow2.h"
#include "game/social/stamps/StampDetailWindow.h"
#include "game/social/stamps/StampWindow.h"
#include "game/ui/framework/BasePage.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "tests/support/BlankPages.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// Asks the present world each time instead of keeping the answer, because every showcase runs in a
// world of its own. The result is dereferenced at once, so a page must have been shown before.
MainManager& Hub()
{
    return *World::Get().Find<MainManager>();
}

// Creates the window, opens it and waits one second, so that its opening motion is under way or
// over when the stepping ends.
template <class Window>
Task CoShowShared(void (*open)(Window&))
{
    open(*co_await Hub().mainShare->CoCreate<Window>());
    co_await Seconds(1);
}

// The blank page comes first because CoShowShared needs the hub as soon as it starts.
template <class Window>
void ShowShared(void (*open)(Window&))
{
    ShowPage(BLANK_PAGE);
    StepThrough(CoShowShared(open));
}

// The recent stamp is added before the window is initialised and opened, so the window can find
// it. The frame is switched on for this sample, and the blank page's "Back" object is hidden.
const Showcase stamps(StampWindow::SHARED.path, [] {
    ShowShared<StampWindow>([](StampWindow& window) {
        Share::Get().param.stamp.AddRecentUseStamp(2);
        Hub().main->ShowFrame(true, false);
        Hide(Hub().main->GetCurrentPage()->At("Back"));
        window.Init({});
        window.Open();
    });
});

const Showcase series(StampDetailWindow::SHARED.path,
    [] { ShowShared<StampDetailWindow>([](StampDetailWindow& window) { window.Open(2); }); });

// Init passes the hub and comes before Open, which selects the tab to show.
const Showcase invitation(InviteWindow2::SHARED.path, [] {
    ShowShared<InviteWindow2>([](InviteWindow2& window) {
        window.Init(Hub());
        window.Open(InviteWindow2::Tab::Friend, {}, false, false);
    });
});

const Showcase links(LinkCollectionWindow::SHARED.path,
    [] { ShowShared<LinkCollectionWindow>([](LinkCollectionWindow& window) { window.Open({}); }); });

// The person to block is made up on the spot as a ChatParam, so no chat has to be opened first.
const Showcase blockAndReport(BlackListWindow::SHARED.path, [] {
    ShowShared<BlackListWindow>([](BlackListWindow& window) {
        window.OpenWindow(Hub(), ChatParam{.name = "ミチル", .iconId = 429, .publicUserId = 6});
    });
});

// The pages of the guild that a new player leads.
template <class Cookie>
void ShowGuildPage(Cookie cookie)
{
    // The cookie's type names its page through KEY, so page and cookie cannot be mismatched. The
    // cookie is captured by value and left before the page opens, and the null result means that
    // the page gets no parameter besides it.
    ShowPage(Cookie::KEY, [cookie] {
        Main::SetCookie(cookie);
        return nullptr;
    });
}

// This sample and the three after it all ask for guild 1, so they depend on the same sample guild.
const Showcase info("Prefab/Page/GroupInfo", [] { ShowGuildPage(MainGroupInfo::Cookie{1}); });
const Showcase chat("Prefab/Page/GroupChat", [] { ShowGuildPage(MainGroupChat::Cookie{1}); });
const Showcase board(
    "Prefab/Page/GroupNotice", [] { ShowGuildPage(MainGroupNotice::Cookie{1, "ランタン通り商店会", true}); });
// The inner braces fill a part nested in the cookie, which is where groupId belongs.
const Showcase applications(
    "Prefab/Page/GroupApplication", [] { ShowGuildPage(MainGroupApplication::Cookie{{.groupId = 1}}); });

} // namespace
} // namespace gallery
