// The union mode: its home, the bosses, the rooms and the lobby.
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/multiplayer/union/boss/CoopSelectWindows.h"
#include "game/multiplayer/union/home/ScheduleWindow.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/widgets/ButtonEx.h"
#include "tests/support/MainScene.h"
#include "tests/support/SampleGame.h"
#include "tests/support/UnionRooms.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;
using Role = UnionBattle::MyselfInfo::State;

// Opens a union page as the given role. The callback fills the session's cookie and then supplies
// the page's parameter, so the role, quest and boss data are in place when the page receives it.
// The role is captured by value.
void ShowAs(Role role, SubPage page)
{
    ShowPage(page, [role] {
        const int64_t now = Service<server::Server>().Now();
        MainUnion& session = Main::EditCookie<MainUnion>();
        session.myself.state = role;
        session.SetQuest(DODON_NORMAL + 2, UnionBattle::Difficulty::EXPERT);
        // The period starts one day before the server's time and ends six days after it, so the
        // boss is current whenever the gallery runs. With now at 1,000,000 it lasts from 913,600
        // to 1,518,400.
        session.unionBossInfo.Fill({{1, now - 86400, now + 6 * 86400}});
        session.unionBossInfo.selectGroup = UnionBattle::Group::WIND;
        return PageParam();
    });
}

void ShowLobby()
{
    ShowPage(SubPage::UnionBattleRoom, [] {
        Share::Get().param.unionRoom.boostSelect = 1;
        SeatInRoom(Service<server::Server>(), true, {4, 7});
        // The stamp goes to the third member, so SeatInRoom has to run first and leave at least
        // three in the room.
        EditRoom(Service<server::Server>(), [](server::Room& room) { room.members[2].stamp = 5; });
        return PageParam();
    });
}

void ShowResult()
{
    // The battle is won on the server inside the callback, before the page's parameter is
    // returned, so there is a result to show.
    ShowPage(SubPage::UnionResult, [] {
        WinUnionBattle(Service<server::Server>());
        return PageParam();
    });
}

// Calls the button's onClick directly, without pointer input, and then lets two seconds pass so
// that whatever it opens can settle. The name is passed by value because the coroutine is
// suspended during that time.
Task CoPress(std::string button)
{
    MainScene::Page().At<ButtonEx>(button).onClick();
    co_await Seconds(2);
}

void Press(std::string button)
{
    StepThrough(CoPress(std::move(button)));
}

// Creates the window through the hub and waits for it. The stock item is set before Open, so the
// window opens with the item already in the player's state.
Task CoOpenDifficulties()
{
    const auto window = co_await MainScene::Hub().mainShare->CoCreate<CoopDifficultySelectWindow>();
    Share::Get().param.SetStockItem(103, 1);
    window->Open(1, MainScene::Hub(), {});
}

// Must stay above the showcases that use it: globals in one file are initialised in the order of
// their definition, and the entries below build their paths from this string. Being a std::string,
// it can also be joined to a literal with +.
const std::string WINDOWS = "Prefab/Main/UnionBattle/";

const Showcase bosses("Prefab/Page/CoopBossList", [] { ShowAs(Role::NONE, SubPage::CoopBossList); });
const Showcase stages(
    "Prefab/Page/UnionBattleStageSelect", [] { ShowAs(Role::HOST, SubPage::UnionBattleStageSelect); });
const Showcase create(
    "Prefab/Page/UnionBattleRoomSelectHost", [] { ShowAs(Role::HOST, SubPage::UnionBattleRoomSelectHost); });
// This entry and the next show their pages as a guest, whereas the stage and room creation pages
// above are shown as the host.
const Showcase simple(
    "Prefab/Page/CoopRoomList_Simple", [] { ShowAs(Role::NORMAL_GUEST, SubPage::CoopRoomList_Simple); });
const Showcase guest(
    "Prefab/Page/UnionBattleRoomSelectGuest", [] { ShowAs(Role::NORMAL_GUEST, SubPage::UnionBattleRoomSelectGuest); });
const Showcase result("Prefab/Page/UnionResult", ShowResult);
const Showcase lobby("Prefab/Page/UnionBattleRoom", ShowLobby);

// The window is reached through a button of the page that leads to it, not created from its own
// template. The search skips hidden buttons, so it depends on which visible button it meets first.
const Showcase mode(WINDOWS + "CoopModeSelectWindow", [] {
    ShowAs(Role::NONE, SubPage::CoopBossList);
    MainScene::Page().Host().FindBelow<ButtonEx>(Hidden::Skipped)->onClick();
});
// Unlike its neighbours, this window is created by a coroutine and not by pressing a button, with
// the boss list opened first as its background.
const Showcase difficulty(WINDOWS + "CoopDifficultySelectWindow", [] {
    ShowAs(Role::HOST, SubPage::CoopBossList);
    StepThrough(CoOpenDifficulties());
});
const Showcase stageDifficulty(WINDOWS + "MainUnionSelectDiffWindow", [] {
    ShowAs(Role::HOST, SubPage::UnionBattleStageSelect);
    MainScene::Page().Host().FindBelow<ButtonEx>(Hidden::Skipped)->onClick();
});
// The page has to be open before Press, which looks for the button by name on the current page.
const Showcase boost(WINDOWS + "UnionDropBoostWindow", [] {
    ShowAs(Role::HOST, SubPage::UnionBattleRoomSelectHost);
    Press("BoostButton");
});
const Showcase byNumber(WINDOWS + "CoopSearchRoomWindow", [] {
    ShowPage(SubPage::UnionBattleHome);
    Press("SearchButton");
});
const Showcase filter(WINDOWS + "UnionSearchWindow", [] {
    ShowPage(SubPage::CoopRoomList);
    Press("SearchButton");
});
const Showcase schedule("Prefab/Main/Quest/ScheduleWindow", [] {
    ShowPage(SubPage::QuestEvent);
    // Create hands over the finished window through a callback, so Open is called there and not
    // after this statement.
    MainScene::Hub().mainShare->Create<ScheduleWindow>(
        [](Ref<ScheduleWindow> window) { window->Open(ScheduleWindow::ScheduleType::Event); });
});
// This entry and the next start from the same lobby; they differ in the button pressed there.
const Showcase settings(WINDOWS + "RoomSetWindow", [] {
    ShowLobby();
    Press("ButtonDetail");
});
const Showcase party(WINDOWS + "RoomPartyWindow", [] {
    ShowLobby();
    Press("Slot2");
});

} // namespace
} // namespace gallery
