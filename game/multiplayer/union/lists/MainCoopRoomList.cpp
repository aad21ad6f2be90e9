/*
 * Runs a room list that switches between the rooms of the selected bosses and the player's
 * invitations. Loading takes the boss schedule, settles the selection kept in the shared settings,
 * sets up the difficulty tab from it and then asks for rooms. The mode lives in the session's
 * role, which `CoFind` reads to choose its request, so a switch of mode changes the role first and
 * asks afterwards. The search window only proposes a selection; it is stored here and passed on to
 * the tab, the button's label and the next request.
 */
#include "game/multiplayer/union/lists/MainCoopRoomList.h"

#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/multiplayer/union/UnionViews.h"
#include "game/multiplayer/union/lists/UnionSearchWindow.h"
#include "game/net/api/AskServer.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"

namespace game {
namespace {

UnionBattle::UnionRoom& Settings()
{
    return Share::Get().param.unionRoom;
}

} // namespace

REGISTER(MainCoopRoomList)

Task MainCoopRoomList::CoLoad()
{
    co_await partyPanel->CoInit(mainManager);
    const auto reply = co_await AskServer(SendUnionRoomSchedulesTime{});
    Room().unionBossInfo.Fill(reply->scheduleList);
    Settings().openUnionIdList = UnionBattle::UnionIdsOf(reply->scheduleList);
    Settings().hasFilter &= !Settings().selectUnionIdList.empty(); // to select none holds for one visit
    // Without a filter the selection is replaced by the bosses now on schedule, so one that has
    // joined the schedule since the last visit is included.
    if (!Settings().hasFilter)
        Settings().selectUnionIdList = Settings().openUnionIdList;

    levelTab->Init(Bosses());
    // Has to follow `Init`, which sets all difficulties: in normal mode this call works out the
    // locks and brings back the stored choice, in invited mode it locks the switches.
    ChangeInvitedMode(IsInvited());
    CheckSearchButtonText();
    co_await CoUpdateRoomList();
}

std::vector<int> MainCoopRoomList::Bosses() const
{
    return Settings().selectUnionIdList;
}

TaskOf<FoundRooms> MainCoopRoomList::CoFind()
{
    if (IsInvited())
        co_return co_await UnionBattle::CoSendRoomInvited();
    // In normal mode the way to the invitations shows only while the server reports at least one.
    SetActive(listChangeButton, (co_await AskServer(SendUnionRoomHasInvited{}))->hasInvitedNum > 0);
    co_return co_await MainCoopRoomList_Simple::CoFind();
}

void MainCoopRoomList::ChangeInvitedMode(bool isInvited)
{
    Room().myself.state = isInvited ? Role::INVITED_GUEST : Role::NORMAL_GUEST;
    mainManager->header->SetTitle(isInvited ? "招待ルーム一覧" : "ルーム一覧");
    ShowOnlyChild(*listChangeMarks, isInvited);
    // `CoFind` leaves this button alone in invited mode, so it is shown here; otherwise the player
    // might have no switch back to the normal list.
    if (isInvited)
        Show(listChangeButton);
    searchButton->SetInteravtable(!isInvited);
    levelTab->ChangeInvitedMode(isInvited);
}

void MainCoopRoomList::CheckSearchButtonText()
{
    const auto isSelected = [](int id) { return std::ranges::count(Settings().selectUnionIdList, id) > 0; };
    // A filter that covers every open boss counts as none. With bosses 1, 2 and 3 open, a
    // selection of 1, 2, 3 reads OFF and one of 1, 2 reads ON.
    const bool hasAll = !Settings().hasFilter || std::ranges::all_of(Settings().openUnionIdList, isSelected);
    Text& label = searchButton->At<Text>("Label");
    label.text = hasAll ? "絞り込み OFF" : "絞り込み ON";
    label.outlineColor = hasAll ? unfilteredColor : filteredColor;
}

void MainCoopRoomList::OnClickListChangeButton()
{
    PlaySound("Swipe");
    ChangeInvitedMode(!IsInvited());
    Run(CoUpdateRoomList());
}

Task MainCoopRoomList::CoClickSearchButton()
{
    if (!co_await searchWindow->CoAsk(mainManager))
        co_return;
    // Both settings must be stored before the lines below, since `Bosses`, the label and the
    // request read them. If nothing was picked, the tab keeps its former bosses while the request
    // goes out with an empty list.
    Settings().selectUnionIdList = searchWindow->SearchUnionIds();
    Settings().hasFilter = searchWindow->IsFilter();
    levelTab->ChangeBoss(Bosses());
    CheckSearchButtonText();
    co_await CoUpdateRoomList();
}

void MainCoopRoomList::OnClickRoomCreateButton()
{
    Room().unionBossInfo.listType = UnionBattle::ListType::FILTER;
    MainCoopRoomList_Simple::OnClickRoomCreateButton();
}

void MainCoopRoomList::OnClickBack()
{
    // After the support choice, one step back would lead to that choice again, so the player is
    // taken to the home page instead.
    if (mainManager->main->GetBeforeHistory() == SubPage::SupportSummonSelect)
        GoBackTo(SubPage::UnionBattleHome);
    else
        MainCoopRoomList_Simple::OnClickBack();
}

} // namespace game
