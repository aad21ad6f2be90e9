/*
 * Sends the requests for finding, creating and entering rooms and readies their replies for the
 * screens. The three searches share RowsOf, which joins each room with the quest and boss tables.
 * Creating, joining and auto-joining start from Entering, which adds the current party from Share,
 * and then fill in their own fields. CoCheckEntryRoom and CoSendRoomSetSupport pass the server's
 * verdict to CoCheckEntryResult, which shows a dialog for a refusal it has a text for, while
 * creating and auto-joining hand back the raw reply.
 */
#include "game/multiplayer/union/net/RoomRequests.h"

#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/UnionData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/multiplayer/union/model/UnionTexts.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/RoomMessages.h"
#include "game/party/windows/PartyRestriction.h"
#include "game/ui/global/Tell.h"

namespace game::UnionBattle {
namespace {

// The boss is found through the quest: the room gives a questId, the quest row a union_id, and
// that the boss row. If either row is missing, the room is dropped, so the result can be shorter
// than the reply.
FoundRooms RowsOf(const ReceiveUnionBaseClass& reply)
{
    FoundRooms rows;
    for (const auto& room : reply.roomList) {
        const auto& [host, info] = *room;
        const QuestListData* quest = Tables().GetQuestListDataTable().Find(info.questId);
        const auto* boss = quest ? Tables().GetUnionBattleBossDataTable().Find(quest->union_id) : nullptr;
        if (!boss)
            continue;
        rows.push_back({.sessionId = info.sessionId,
            .questId = info.questId,
            .unionId = quest->union_id,
            .difficulty = info.difficulty,
            .bossName = boss->summon_name,
            .needRank = quest->need_rank,
            .userNum = info.userNum,
            .powerRank = info.limitPower,
            .comment = info.comment,
            .userName = host.name,
            .charaMasterId = host.partnerUnitMId,
            .ship = info.ship});
    }
    return rows;
}

// Units keep their slot numbers: if slot 0 is empty, units[0] stays as constructed and the unit of
// slot 1 still goes to units[1]. Both summons are cleared first, so a missing one goes out as
// none; the support summon is left for CoSendRoomCreate to fill.
SendParty CurrentParty()
{
    const Param& model = Share::Get().param;
    const Party::Slots& slots = model.party.edit[model.party.Current()];
    SendParty party;
    party.summon = party.support = std::nullopt;
    for (int slot = 0; slot < Party::UNIT_SLOTS; ++slot) {
        if (const auto unit = model.GetStockUnitInfo(slots[slot])) {
            Chara chara;
            Utils::SetParamChara(chara, *unit);
            party.units[slot] = {
                chara.masterId, chara.lv, chara.technic, chara.attack, BattleUtils::SafeCast(chara.hp)};
        }
    }
    if (const auto summon = model.GetStockSummonInfo(static_cast<int>(slots[Party::SUMMON_SLOT])))
        party.summon = {summon->masterId, summon->arousal};
    return party;
}

// Send must have partnerUnitMId, party and boostSelect. A partner that isn't in stock is sent as
// 0.
template <class Send>
Send Entering()
{
    const Param& model = Share::Get().param;
    const auto partner = model.GetStockUnitInfo(model.userInfo.partnerUnitUId);
    Send request;
    request.partnerUnitMId = partner ? partner->masterId : 0;
    request.party = CurrentParty();
    request.boostSelect = model.unionRoom.boostSelect;
    return request;
}

// True for SUCCESS alone. A result with no entry in the map ends in false without a dialog, so a
// new kind of refusal needs its text here.
TaskOf<bool> CoCheckEntryResult(EntryResult result)
{
    const std::map<EntryResult, std::string> refusals = {{EntryResult::STARTED, EntryStartedMessage},
        {EntryResult::LEAVED, EntryLeavedMessage}, {EntryResult::FULL, EntryFullMessage},
        {EntryResult::NOTFOUND, EntryNotFoundMessage}, {EntryResult::NODIAMOND, EntryNoDiamondMessage},
        {EntryResult::BAN, fmt::format("{}\n{}", LeaveHostMessage2, GuestBackMessage)}};
    if (refusals.contains(result))
        co_await Tell(refusals.at(result));
    co_return result == EntryResult::SUCCESS;
}

} // namespace

TaskOf<FoundRooms> CoSendRoomFind(std::vector<int> unionIds)
{
    SendUnionRoomFind request;
    request.unionIdList = std::move(unionIds);
    co_return RowsOf(*co_await AskServer(request));
}

TaskOf<FoundRooms> CoSendRoomFindById(int roomId)
{
    SendUnionRoomFindById request;
    request.roomId = roomId;
    co_return RowsOf(*co_await AskServer(request));
}

TaskOf<FoundRooms> CoSendRoomInvited()
{
    co_return RowsOf(*co_await AskServer(SendUnionRoomInvited{}));
}

TaskOf<std::shared_ptr<ReceiveUnionRoomCreate>> CoSendRoomCreate(RoomData roomData)
{
    const Party::Support& support = Share::Get().param.party.support;
    auto request = Entering<SendUnionRoomCreate>();
    request.questId = roomData.questId;
    request.difficulty = roomData.difficulty;
    request.limitPower = roomData.detail.limitPower;
    request.isPrivateRoom = roomData.detail.isPrivateRoom;
    request.isBulkInvite = roomData.detail.isBulkInviteFriend;
    request.comment = roomData.detail.comment;
    request.supportUserUId = support.userId;
    // A masterId of 0 stands for no chosen support; party.support then stays empty, as
    // CurrentParty left it.
    if (support.masterId != 0)
        request.party.support = {support.masterId, support.arousal};
    co_return co_await AskServer(request, Network::MasterDataOnlyFlag);
}

TaskOf<std::optional<int>> CoCheckEntryRoom(int64_t sessionId)
{
    auto request = Entering<SendUnionRoomJoin>();
    request.sessionId = sessionId;
    const auto reply = co_await AskServer(request, Network::MasterDataOnlyFlag);
    if (!co_await CoCheckEntryResult(reply->result))
        co_return std::nullopt;
    co_return reply->roomId;
}

TaskOf<std::shared_ptr<ReceiveUnionRoomAutoJoin>> CoSendRoomAutoJoin(std::vector<int> unionIds, BitDifficulty bit)
{
    // Has to run before the list is moved into the request. The list may come out empty and is
    // sent all the same.
    std::erase_if(unionIds, [](int id) { return !PartyRestriction::CheckUnion(id, ""); });
    auto request = Entering<SendUnionRoomAutoJoin>();
    request.unionIdList = std::move(unionIds);
    request.bit = bit;
    co_return co_await AskServer(request, Network::MasterDataOnlyFlag);
}

TaskOf<bool> CoSendRoomSetSupport(int64_t sessionId)
{
    SendUnionRoomSetSupport request;
    request.sessionId = sessionId;
    request.support = Share::Get().param.party.support;
    const auto reply = co_await AskServer(request, Network::MasterDataOnlyFlag);
    // Has to come before CoCheckEntryResult, whose text for NODIAMOND speaks of boosting and would
    // not fit here; the caller gets false without a dialog.
    if (reply->result == EntryResult::NODIAMOND) // naming a summon costs none
        co_return false;
    co_return co_await CoCheckEntryResult(reply->result);
}

} // namespace game::UnionBattle
