/*
 * Keeps the client's labyrinth state in step with the server and with finished battles.
 * SetLocalData rebuilds the lists from a server reply, while UpdateLocalData works a waiting
 * battle result from the shared Param into the existing records. Both leave out units that are no
 * longer owned, since LabyrinthUnitInfo::Set raises for them, and both end by counting the open
 * stigma slots anew.
 */
#include "game/model/labyrinth/LabyrinthInfo.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/framework/kro/Debug.h"
#include "game/model/labyrinth/ServerLabyrinthInfo.h"

namespace game::Labyrinth {
namespace {

template <class Record>
std::shared_ptr<Record> FindByMasterId(const std::vector<std::shared_ptr<Record>>& list, int masterId)
{
    // The projection reaches through the shared pointer, and the first match is returned as a
    // shared owner, so it outlives a rebuild of the list.
    auto found = std::ranges::find(list, masterId, &Record::masterId);
    return found == list.end() ? nullptr : *found;
}

bool IsOwned(const LabyrinthUnitInfo& unit)
{
    return Share::Get().param.GetStockUnitInfo(unit.masterId) != nullptr;
}

bool OpensStigmaSlot(const LabyrinthMagicStoneInfo& stone)
{
    const MagicStoneListData* row = Tables().GetTable<MagicStoneListData>().Find(stone.masterId);
    // A stone counts once even if several of its abilities are the expansion; one without a master
    // row opens nothing.
    return row && std::ranges::count(row->abilities, SkillParam::StatusType::STIGMA_EQUIP_EXPANSION) != 0;
}

} // namespace

std::shared_ptr<LabyrinthUnitInfo> LabyrinthInfo::GetUnitInfo(int masterId) const
{
    return FindByMasterId(unitInfoList, masterId);
}

std::shared_ptr<LabyrinthMagicStoneInfo> LabyrinthInfo::GetMagicStoneInfo(int masterId) const
{
    return FindByMasterId(magicStoneInfoList, masterId);
}

void LabyrinthInfo::SetLocalData(const ServerLabyrinthInfo& info)
{
    Share::Get().param.gameToMain.labyrinth.Clear();
    bonusInfo = info.bonus;

    unitInfoList.clear();
    for (const LabyrinthUnitInfo& reported : info.unitInfoList) {
        if (!IsOwned(reported))
            continue;
        auto unit = std::make_shared<LabyrinthUnitInfo>();
        unit->Set(reported);
        unitInfoList.push_back(unit);
    }
    SetParties(info.partyInfoList);

    magicStoneInfoList.clear();
    for (const LabyrinthMagicStoneInfo& stone : info.magicStoneInfoList)
        magicStoneInfoList.push_back(std::make_shared<LabyrinthMagicStoneInfo>(stone));
    SearchStigmaEquipExpansionRunes();
}

void LabyrinthInfo::SetParties(const std::vector<Party>& parties)
{
    // Clear sets the index to 0, so the player's selection is carried across it.
    int current = partyInfo.currentPartyIndex;
    partyInfo.Clear();
    partyInfo.currentPartyIndex = current;
    for (Party& party : partyInfo.parties) {
        // Matching goes by partyIndex, not by position in the reply. A party that wasn't reported
        // stays empty with its default name, and a reported index outside 0 to 8 is ignored.
        auto reported = std::ranges::find(parties, party.partyIndex, &Party::partyIndex);
        if (reported != parties.end())
            party = *reported;
    }
}

void LabyrinthInfo::UpdateLocalData()
{
    GameToMain::Labyrinth& result = Share::Get().param.gameToMain.labyrinth;
    // Results go in before the units are derived again below, because the new sortieCount decides
    // whether the stored hit points are kept.
    for (const PartyLabyrinthNet& fought : result.partyList)
        ApplyBattle(fought);
    if (!result.partyList.empty() && result.isGetBonus)
        bonusInfo = result.bonusInfo;
    // Emptied once applied, so that a second call doesn't apply the same battle again.
    result.Clear();

    std::erase_if(unitInfoList, [](const auto& unit) { return !IsOwned(*unit); });
    for (const auto& unit : unitInfoList)
        unit->Set(*unit);
    SearchStigmaEquipExpansionRunes();
}

void LabyrinthInfo::ApplyBattle(const PartyLabyrinthNet& fought)
{
    auto unit = GetUnitInfo(fought.masterId);
    if (!unit)
        return;
    unit->hp = fought.hp;
    unit->maxHp = fought.hpMax;
    unit->sortieCount = fought.sortieCount;
    // Only a slot that held something is locked; one that was empty in the battle stays open.
    if (unit->weaponUId != 0)
        unit->isEquipWeapon = false;
    if (unit->accessoryUId != 0)
        unit->isEquipAccessory = false;
}

void LabyrinthInfo::SearchStigmaEquipExpansionRunes()
{
    // Counting starts afresh at the one slot that needs no stone. Two expansion stones give 3, the
    // maximum; a third is logged and leaves it at 3.
    stigmaEquipCount = 1;
    for (const auto& stone : magicStoneInfoList) {
        if (!OpensStigmaSlot(*stone))
            continue;
        if (stigmaEquipCount < MAX_STIGMA_EQUIP)
            ++stigmaEquipCount;
        else
            Debug::LogError("装備枠拡張ルーンの設定数に不正があります");
    }
}

} // namespace game::Labyrinth
