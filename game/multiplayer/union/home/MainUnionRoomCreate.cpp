/*
 * Turns the form's settings into a room on the server. CoLoad prepares the party panel and the
 * settings window from the session's `roomData`; CoClickCreateRoom checks the party, writes the
 * chosen settings into `roomData`, sends it and, on success, adds the ids from the reply and goes
 * on to the room's page. A refusal leaves the player on this page with the settings still on show.
 */
#include "game/multiplayer/union/home/MainUnionRoomCreate.h"

#include "game/data/master/Common.h"
#include "game/multiplayer/union/home/MainUnionSetRoomWindow.h"
#include "game/multiplayer/union/home/RoomPartyPanel.h"
#include "game/multiplayer/union/model/UnionTexts.h"
#include "game/multiplayer/union/net/RoomRequests.h"
#include "game/party/windows/PartyRestriction.h"
#include "game/sound/SoundManager.h"
#include "game/spending/RestrictionObject.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {
namespace {

// Null for a result without a text of its own; CoClickCreateRoom then shows no dialog.
const char* Refusal(SubResult result)
{
    switch (result) {
    case SubResult::NO_ITEM: return "アイテムが足りません";
    case SubResult::NO_DIAMOND: return "ダイヤが不足しているため\n作成できませんでした";
    case SubResult::NO_OPEN: return "開催期間ではないため\n作成できませんでした";
    case SubResult::BANNED_WORD: return UnionBattle::BannedWordMessage;
    default: return nullptr;
    }
}

} // namespace

REGISTER(MainUnionRoomCreate)

Task MainUnionRoomCreate::CoLoad()
{
    mainManager->header->SetTitle(Room().roomData.title);
    restrictionObject->Set(Room().roomData.unionId);
    co_await partyPanel->CoInit(mainManager);
    co_await windowSetRoom->CoInit(mainManager);
}

void MainUnionRoomCreate::Dispose()
{
    partyPanel->Release();
    UnionPage::Dispose();
}

void MainUnionRoomCreate::OnClick_Reset()
{
    PlaySound("OK2");
    windowSetRoom->Reset();
}

Task MainUnionRoomCreate::CoClickCreateRoom()
{
    // The party is checked first, so a party that does not fit the boss changes no `roomData` and
    // sends no request.
    if (!PartyRestriction::CheckUnion(Room().roomData.unionId, PartyRestriction::CONST_MESSAGE_UNION_CREATE))
        co_return;
    PlaySound("OK2");
    // The request is built from `roomData`, so the form's settings have to be in it before the
    // call.
    Room().SetRoomDetail(windowSetRoom->Chosen());
    const auto reply = co_await UnionBattle::CoSendRoomCreate(Room().roomData);
    if (reply->subResult == SubResult::SUCCESS) {
        // Both ids are stored before the room's page opens.
        Room().roomData.roomId = reply->roomId;
        Room().roomData.sessionId = reply->sessionId;
        mainManager->main->SetPage(SubPage::UnionBattleRoom, {}, FadeType::Page, Main::HistoryType::None);
    } else if (const char* refusal = Refusal(reply->subResult)) {
        CommonDialog().PresetOpenClose(Common::COMMON_TITLE, refusal);
    }
}

} // namespace game
