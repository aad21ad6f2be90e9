/*
 * Keeps the page at zero alpha until all that it shows has arrived, then fades it in. Init clears
 * the session and starts CoInit, which lets the server calls and the pictures run while it creates
 * the two shared windows, and waits for all of them before the fade. CoCallServer fills
 * `unionBossInfo` in MainUnion, from which it draws the group buttons and which OnGroupButton
 * reads again on a tap. The three ways to another page meet in CoNextPage, and Dispose gives the
 * shared windows back.
 */
#include "game/multiplayer/union/home/MainUnionHome.h"

#include "engine/ui/Graphic.h"
#include "engine/ui/Group.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/multiplayer/union/UnionPage.h"
#include "game/multiplayer/union/home/ScheduleWindow.h"
#include "game/multiplayer/union/lists/CoopSearchRoomWindow.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/RoomEntryMessages.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/tutorial/TutorialPopup.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/Tell.h"

namespace game {
namespace {

// A picture's position is its group's number, so SPRITE_NAMES and `groupButtons` must keep the
// same order. With fewer than seven buttons, `at` in CoLoadBundleTopImage throws.
constexpr std::array SPRITE_NAMES = {"event", "fire", "water", "earth", "wind", "light", "dark"};
constexpr int FADE_FRAMES = 10;

} // namespace

REGISTER(MainUnionHome)

void MainUnionHome::Init(PageParam param)
{
    // Must come before CoInit, whose server reply is stored in this same MainUnion.
    MainUnion::Get(*mainManager->main).Clear();
    Share::Get().param.party.ClearSupport();
    opacity->alpha = 0;
    Show(obj);
    Run(CoInit(std::move(param)));
}

// Takes `param` by value because the coroutine goes on after Init has returned, when a reference
// to Init's own parameter would dangle.
Task MainUnionHome::CoInit(PageParam param)
{
    Signal<bool> background;
    mainManager->main->bgManager->Set(UnionPage::BACKGROUND, background);
    const TaskHandle server = Run(CoCallServer()), pictures = Run(CoLoadBundleTopImage());
    scheduleWindow = co_await mainManager->mainShare->CoCreate<ScheduleWindow>();
    coopSearchRoomWindow = co_await mainManager->mainShare->CoCreate<CoopSearchRoomWindow>();
    co_await coopSearchRoomWindow->CoInit(mainManager);
    co_await background;
    co_await server;
    co_await pictures;
    co_await CoFade();
    BasePage::Init(param);
    TutorialPopup::Open(TutorialPopupID::COOP, *mainManager);
}

Task MainUnionHome::CoCallServer()
{
    auto schedules = AskServer(SendUnionRoomSchedulesTime{});
    auto invitations = AskServer(SendUnionRoomHasInvited{});
    // A single open invitation is enough for the badge; it does not wait for the schedules.
    SetActive(inviteBadge, (co_await invitations)->hasInvitedNum > 0);
    const auto reply = co_await schedules;

    UnionBattle::UnionBossInfo& bosses = MainUnion::Get(*mainManager->main).unionBossInfo;
    bosses.Fill(reply->scheduleList);
    // `group` counts along with the buttons, so the button at position 2 shows the state of the
    // group with value 2.
    for (int group = 0; const Ref<Object>& button : groupButtons) {
        const bool isOpen = bosses.HasBosses(static_cast<UnionBattle::Group>(group++));
        // Both states are written in full for every button, so nothing from an earlier state is
        // left on it.
        button->At("Open").SetActive(isOpen);
        button->At("Resting").SetActive(!isOpen);
        button->At<Graphic>("Picture").material = isOpen ? nullptr : grayscale;
    }
}

Task MainUnionHome::CoLoadBundleTopImage()
{
    // The handles are collected first and awaited afterwards, so the seven loads overlap instead
    // of running one after another.
    std::vector<TaskHandle> loads;
    for (size_t group = 0; group < SPRITE_NAMES.size(); ++group) {
        loads.push_back(Run(CoShowPicture(groupButtons.at(group)->At<Graphic>("Picture"),
            PictureAddress::In("image/union/top/atlas", SPRITE_NAMES[group]), {.isHeavyCheck = true})));
    }
    for (const TaskHandle& load : loads)
        co_await load;
}

Task MainUnionHome::CoFade()
{
    // Starts at 1 and includes FADE_FRAMES, so alpha goes 0.1, 0.2 and so on, and ends at exactly
    // 1.
    for (int frame = 1; frame <= FADE_FRAMES; ++frame) {
        opacity->alpha = static_cast<float>(frame) / FADE_FRAMES;
        co_await NextFrame();
    }
}

void MainUnionHome::Dispose()
{
    // Null if the page is left before CoInit has created the window.
    if (coopSearchRoomWindow)
        coopSearchRoomWindow->Dispose();
    mainManager->mainShare->Release<CoopSearchRoomWindow>();
    mainManager->mainShare->Release<ScheduleWindow>();
    BasePage::Dispose();
}

Task MainUnionHome::CoNextPage(SubPage page, Role role)
{
    Signal<bool> mayGoOn;
    mainManager->costManager->CheckQuest(0, mayGoOn);
    // A refusal ends here, before the role or the page has changed.
    if (!co_await mayGoOn)
        co_return;
    PlaySound("OK2");
    // Set before SetPage, so that the next page finds the role in place.
    MainUnion::Get(*mainManager->main).myself.state = role;
    mainManager->main->SetPage(page, {}, FadeType::Page);
}

void MainUnionHome::OnInviteButton()
{
    Run(CoNextPage(SubPage::CoopRoomList, Role::INVITED_GUEST));
}

void MainUnionHome::OnFindSummonButton()
{
    PlaySound("OK2");
    Run(CoNextPage(SubPage::CoopRoomList, Role::NORMAL_GUEST));
}

void MainUnionHome::OnGroupButton(UnionBattle::Group group)
{
    UnionBattle::UnionBossInfo& bosses = MainUnion::Get(*mainManager->main).unionBossInfo;
    // A resting group's button still takes taps; it answers with a message and leaves
    // `selectGroup` as it was.
    if (!bosses.HasBosses(group)) {
        Tell("現在開催されておりません");
        return;
    }
    PlaySound("OK2");
    bosses.selectGroup = group;
    Run(CoNextPage(SubPage::CoopBossList, Role::NONE));
}

void MainUnionHome::OnScheduleButton()
{
    scheduleWindow->Open(ScheduleWindow::ScheduleType::Coop);
}

void MainUnionHome::OnSearchButton()
{
    coopSearchRoomWindow->Open();
}

} // namespace game
