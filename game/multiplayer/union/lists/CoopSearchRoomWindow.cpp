/*
 * Finds a room by its number and joins it with the party shown in the window. DrawRoom switches
 * between the search and the result by whether `found` holds a room; CoClickEntryButton then works
 * on that room. CoInit must run before Open, and Dispose releases the party panel.
 */
#include "game/multiplayer/union/lists/CoopSearchRoomWindow.h"

#include "engine/controls/InputField.h"
#include "game/core/utils/Parsing.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/multiplayer/union/home/RoomPartyPanel.h"
#include "game/multiplayer/union/lists/RoomEntry.h"
#include "game/multiplayer/union/lists/RoomInfo.h"
#include "game/multiplayer/union/model/UnionTexts.h"
#include "game/party/windows/PartyRestriction.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/Tell.h"

namespace game {

REGISTER(CoopSearchRoomWindow)

Task CoopSearchRoomWindow::CoInit(Ref<MainManager> manager)
{
    mainManager = manager;
    co_await partyPanel->CoInit(manager);
}

void CoopSearchRoomWindow::Open()
{
    UIWindowBase::Open();
    inputField->SetText("");
    // Forgets the room of the last search, so the window starts with the search again.
    DrawRoom(std::nullopt);
}

void CoopSearchRoomWindow::Dispose()
{
    partyPanel->Release();
}

void CoopSearchRoomWindow::DrawRoom(std::optional<MainUnionRoomFindParam> room)
{
    found = std::move(room);
    SetActive(search, !found);
    SetActive(result, found.has_value());
    if (found)
        roomInfo->UpdateNode(*mainManager, *found);
}

Task CoopSearchRoomWindow::CoClickSearchButton()
{
    PlaySound("OK2");
    // Text that is no number is sent as 0.
    const FoundRooms rooms = co_await UnionBattle::CoSendRoomFindById(Utils::ToInt(inputField->GetText(), 0));
    if (rooms.empty())
        Tell(UnionBattle::NoRoomMessage);
    else
        DrawRoom(rooms.front());
}

Task CoopSearchRoomWindow::CoClickEntryButton()
{
    // Needs a room in `found`; DrawRoom shows `result` only when there is one.
    if (!PartyRestriction::CheckUnion(found->unionId, PartyRestriction::CONST_MESSAGE_UNION_JOIN))
        co_return;
    PlaySound("OK2");
    if (!co_await RoomEntry::CoJoin(mainManager->main, *found, partyPanel->TotalPower()))
        co_return;
    // Set only once the join has succeeded, so a failed one leaves the role as it was, and before
    // the page for choosing support opens.
    MainUnion::Get(*mainManager->main).myself.state = UnionBattle::MyselfInfo::State::FIND_GUEST;
    RoomEntry::GoChooseSupport(*mainManager->main);
}

} // namespace game
