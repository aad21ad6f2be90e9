/*
 * Shows a guest the rooms that suit the role found in the session, and takes the player on from
 * there. The role is copied once in `CoLoad` and then decides the title, the request, the filter
 * and which controls are visible. Entering a room goes through `RoomEntry`, and `NextPage` then
 * picks the lobby or the support choice.
 */
#include "game/multiplayer/union/lists/MainUnionRoomList.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/multiplayer/union/lists/RoomEntry.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/ErrorDialog.h"

namespace game {

REGISTER(MainUnionRoomList)

Task MainUnionRoomList::CoLoad()
{
    const std::map<Role, std::string> titles = {{Role::NORMAL_GUEST, "募集中ルーム一覧"},
        {Role::INVITED_GUEST, "招待ルーム一覧"}, {Role::FIND_GUEST, "ルーム検索"}};
    // Must be set before the inherited `CoLoad`, which calls `CoFind` and `IsShown`; both depend
    // on it.
    role = Room().myself.state;
    if (!titles.contains(role))
        co_return ReturnToTitleAfterError();
    mainManager->header->SetTitle(titles.at(role));
    SetActive(autoJoinButton, role == Role::NORMAL_GUEST);
    SetActive(levelTab, role != Role::FIND_GUEST);
    co_await MainCoopRoomList_Simple::CoLoad();
    // The inherited load has filtered by the stored difficulties. `SetDifficulty` narrows them to
    // the session's one without telling a listener, hence the second `UpdateItems`.
    if (role != Role::FIND_GUEST)
        levelTab->SetDifficulty(Room().roomData.difficulty);
    UpdateItems();
}

TaskOf<FoundRooms> MainUnionRoomList::CoFind()
{
    if (role == Role::FIND_GUEST)
        return UnionBattle::CoSendRoomFindById(Main::EditCookie<Cookie>().findRoomId);
    return role == Role::INVITED_GUEST ? UnionBattle::CoSendRoomInvited() : MainCoopRoomList_Simple::CoFind();
}

bool MainUnionRoomList::IsShown(const MainUnionRoomFindParam& room) const
{
    // A room looked up by number is shown whatever its difficulty. The player's rank is not tested
    // here, unlike in the inherited method; `RoomInfo` disables the button of a room that needs
    // more.
    return role == Role::FIND_GUEST || levelTab->Has(room.difficulty);
}

bool MainUnionRoomList::CanAutoJoin() const
{
    using enum UnionBattle::Difficulty;
    // Stricter than the inherited test: a choice made up of other difficulties alone does not
    // enable the button.
    return levelTab->Has(NORMAL) || levelTab->Has(HARD) || levelTab->Has(EXPERT);
}

Task MainUnionRoomList::CoCheckJoin(MainUnionRoomFindParam room)
{
    // Decides only about the sound. `CoJoin` makes its own check and tells the player if the party
    // is too weak.
    if (RoomEntry::CheckJoin(role, partyPanel->TotalPower(), room.powerRank))
        PlaySound("OK2");
    // A failed entry may mean that the list is out of date, so it is asked for again.
    if (!co_await RoomEntry::CoJoin(mainManager->main, room, partyPanel->TotalPower()))
        co_return co_await CoUpdateRoomList();
    // `CoJoin` writes the quest and the ids into the session but not these two, so they are copied
    // from the list entry.
    Room().roomData.detail.limitPower = room.powerRank;
    Room().roomData.detail.comment = room.comment;
    NextPage();
}

Task MainUnionRoomList::CoClickAutoJoinButton()
{
    PlaySound("OK2");
    if (co_await RoomEntry::CoAutoJoin(mainManager->main, Bosses(), levelTab->Bit()))
        NextPage();
}

void MainUnionRoomList::NextPage()
{
    // A support that is already in the party makes the choice of one needless, so the player goes
    // straight to the lobby.
    if (Share::Get().param.party.support.userId != 0)
        mainManager->main->SetPage(SubPage::UnionBattleRoom, {}, FadeType::Page);
    else
        RoomEntry::GoChooseSupport(*mainManager->main);
}

} // namespace game
