// Events, raids and expeditions.
#include "engine/base/Clock.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/events/raid/RaidListing.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/RaidBattleMessages.h"
#include "game/ui/framework/Main.h"
#include "game/ui/page_inputs/MainEvent.h"
#include "server/Server.h"
#include "server/player/Player.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

constexpr int STAR_GATHERING = 1, CLOUD_EATER = 2, POINTS = 640;

// Page and event are template arguments, so that each combination is a plain function without
// parameters, and the lambdas inside can use them without a capture.
template <SubPage PAGE, int EVENT>
void ShowEventPage()
{
    ShowPage(PAGE, [] {
        // The server's player and the client's copy get the same 640 points, so that both sides
        // agree. The assignment replaces the whole record of the event, and the fields not named
        // go back to their defaults.
        Service<server::Server>().EditPlayer(
            [](server::Player& player) { player.ventures.events[EVENT] = {.hasVisited = true, .points = POINTS}; });
        Share::Get().param.userInfo.eventTotalPoint = POINTS;
        MainEvent::Store(EVENT);
        return nullptr;
    });
}

Task CoJoinRaid()
{
    MainEvent::Store(CLOUD_EATER);
    SendRaidList list;
    list.raidEventId = CLOUD_EATER;
    // The first raid of the answer goes into the cookie. The call to at throws if the server lists
    // none, so the sample player needs an open raid.
    Main::SetCookie(RaidConfirmCookie{RaidListing::Of(CLOUD_EATER, *(co_await AskServer(list))->list.at(0))});
}

// The clock goes back for its beginning, not ahead for its end, which might bring a new day.
Task CoWinRaid()
{
    // In seconds. The server's clock goes back by this much before the raid is joined and forward
    // by the same after the start, so the blow falls at the present time, half an hour into the
    // fight.
    constexpr int HALF_AN_HOUR = 1800;
    Service<server::Server>().AdvanceClock(-HALF_AN_HOUR);
    co_await CoJoinRaid();
    // A copy of the listing that CoJoinRaid has just left in the cookie, so it stays the same
    // through the requests that follow.
    const RaidListing boss = Main::EditCookie<RaidConfirmCookie>().param;
    Share::Get().saveQB.raid = {.sessionId = boss.uniqueId, .bossDataId = boss.raidBossDataId};
    SendRaidBattleStart start;
    start.raidBossUniqueId = boss.uniqueId;
    start.partyNo = 1;
    co_await AskServer(start);
    Service<server::Server>().AdvanceClock(HALF_AN_HOUR);
    SendRaidBattleUpdate blow;
    blow.raidBossUniqueId = boss.uniqueId;
    // One blow worth all the HP in the listing, so a single update is enough to finish the boss.
    blow.totalDamage = static_cast<int>(boss.bossHp);
    co_await AskServer(blow);
}

// The preparation is stepped through inside the function given to ShowPage, so its requests are
// answered and its cookie is set before that function returns.
template <SubPage PAGE, Task (*PREPARE)()>
void ShowRaidPage()
{
    ShowPage(PAGE, [] {
        StepThrough(PREPARE());
        return nullptr;
    });
}

const Showcase top("Prefab/Page/EventHome", ShowEventPage<SubPage::EventHome, STAR_GATHERING>);
// The same page as above; only the event differs, and the raid's event brings out the raid's part
// of it.
const Showcase raidTop("Prefab/Main/Event/EventHomeRaidUI", ShowEventPage<SubPage::EventHome, CLOUD_EATER>);
const Showcase ranking("Prefab/Page/EventRanking", ShowEventPage<SubPage::EventRanking, STAR_GATHERING>);
const Showcase rewards("Prefab/Page/EventReward", ShowEventPage<SubPage::EventReward, STAR_GATHERING>);
const Showcase box("Prefab/Page/EventGacha", ShowEventPage<SubPage::EventGacha, STAR_GATHERING>);
const Showcase raids("Prefab/Page/RaidList", ShowRaidPage<SubPage::RaidList, CoWinRaid>);
// To confirm a raid it is enough to have joined it, while the list and the result want one that
// has been won.
const Showcase raidConfirm("Prefab/Page/RaidConfirm", ShowRaidPage<SubPage::RaidConfirm, CoJoinRaid>);
const Showcase raidResult("Prefab/Page/RaidResult", ShowRaidPage<SubPage::RaidResult, CoWinRaid>);

const Showcase voyage("Prefab/Main/Expedition/DetailWindow", [] {
    ShowPage(SubPage::ExpeditionHome, [] {
        Service<server::Server>().EditPlayer([](server::Player& player) {
            // The end is counted from the moment of showing, not from program start: 4980 seconds
            // leave 1 hour and 23 minutes to go.
            player.ventures.expeditions = {.place = 2, .end = Clock::UnixTime() + 4980, .rates = {{1, 100}, {2, 50}}};
        });
        return nullptr;
    });
});

} // namespace
} // namespace gallery
