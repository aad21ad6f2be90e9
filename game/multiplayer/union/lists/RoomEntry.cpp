/*
 * Turns a chosen room or a request for any fitting room into an entry, and records the result in
 * the session. Both ways in write through `SetRoomData`, and only after the server has accepted,
 * so a failure leaves the session's room as it was. `GoChooseSupport` relies on that record: it
 * takes the boss's element and the session id from there, so it must come after a successful
 * entry.
 */
#include "game/multiplayer/union/lists/RoomEntry.h"

#include "game/core/rules/Levels.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/multiplayer/union/model/UnionTexts.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"

namespace game::RoomEntry {
namespace {

using namespace UnionBattle;

void SetRoomData(Main& main, int questId, Difficulty difficulty, int roomId, int64_t sessionId)
{
    MainUnion& session = MainUnion::Get(main);
    session.SetQuest(questId, difficulty);
    session.roomData.roomId = roomId;
    session.roomData.sessionId = sessionId;
}

} // namespace

bool CheckJoin(MyselfInfo::State role, int totalPower, int powerRank)
{
    // A smaller rank number meets a stricter limit: a limit of 4 admits ranks 4 and 3 and refuses
    // 5.
    return role == MyselfInfo::State::INVITED_GUEST || Utils::GetBattlePowerRank(totalPower) <= powerRank;
}

TaskOf<bool> CoJoin(Ref<Main> main, MainUnionRoomFindParam room, int totalPower)
{
    // Checked before the server is asked, so a party that is too weak causes no request. The role
    // comes from the session, not from the caller.
    if (!CheckJoin(MainUnion::Get(*main).myself.state, totalPower, room.powerRank)) {
        co_await Tell(EntryNotFoundMessage);
        co_return false;
    }
    // The list entry supplies the session id, while the room's number comes from the server's
    // answer. No number means no entry.
    const std::optional<int> roomId = co_await CoCheckEntryRoom(room.sessionId);
    if (roomId)
        SetRoomData(*main, room.questId, room.difficulty, *roomId, room.sessionId);
    co_return roomId.has_value();
}

TaskOf<bool> CoAutoJoin(Ref<Main> main, std::vector<int> unionIds, BitDifficulty bit)
{
    const auto reply = co_await CoSendRoomAutoJoin(std::move(unionIds), bit);
    if (reply->result != EntryResult::SUCCESS) {
        // Too few diamonds has a message of its own; any other failure shares the general one.
        co_await Tell(reply->result == EntryResult::NODIAMOND ? EntryNoDiamondMessage : AutoEntryFailedMessage);
        co_return false;
    }
    SetRoomData(*main, reply->questId, reply->difficulty, reply->roomId, reply->sessionId);
    co_return true;
}

void GoChooseSupport(Main& main)
{
    MainUnion& session = MainUnion::Get(main);
    // The lobby's `Init` ends this with `FinishStatusAPI`, so the status calls span the time spent
    // choosing a support.
    session.CallStatusAPI(main);
    // Tells the support page where to go next and what to show. The page reads this cookie, so it
    // is set before `SetPage`.
    SupportSummonSelectCookie::Set({.bg = main.bgManager->currentBgName,
        .id = SubPage::UnionBattleRoom,
        .enemyElement = session.bossElement,
        .type = SupportType::UNION,
        .fade = FadeType::Page,
        .uSessionId = session.roomData.sessionId,
        .isHistory = true});
    main.SetPage(SubPage::SupportSummonSelect);
}

} // namespace game::RoomEntry
