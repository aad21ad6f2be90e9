#include "server/rules/Records.h"

namespace server {
namespace {

Value UnitRecord(const std::pair<const int, Unit>& entry)
{
    const auto& [id, unit] = entry;
    return List(id, id, 0, unit.exp, unit.isFavorite, unit.technic, unit.limit, unit.weapon, unit.accessory,
        List(unit.treeLevel, ListOf(unit.treeIcons)), unit.obtained);
}

Value SummonRecord(const std::pair<const int, Summon>& entry)
{
    return List(entry.first, entry.second.arousal, entry.second.obtained);
}

} // namespace

Value ApRecord(Call& call)
{
    return List(call.player.apTime, 20, call.player.ap);
}

Value StatusRecord(Call& call)
{
    const Player& player = call.player;
    return List(ApRecord(call), player.exp, player.gold, player.paidDiamonds, player.freeDiamonds);
}

Value EquipmentRecords(const Player& player, Kind kind)
{
    Value records = List();
    for (const auto& [uniqueId, piece] : player.equipment) {
        if (piece.kind == kind && kind == Kind::Weapon)
            records.Add(List(uniqueId, piece.id, piece.strength, piece.ability, piece.isFavorite, piece.obtained));
        else if (piece.kind == kind)
            records.Add(List(uniqueId, piece.id, piece.isFavorite, piece.obtained));
    }
    return records;
}

Value PartyRecords(const Player& player)
{
    Value records = List();
    for (const Party& party : player.parties) {
        Value record = List(records.Size() + 1);
        for (const int64_t unit : party.units)
            record.Add(unit);
        record.Add(party.summon);
        record.Add(party.name);
        records.Add(record);
    }
    return records;
}

Value LoginReply(Call& call)
{
    const Player& player = call.player;
    const auto itemRecord = [](const auto& stack) { return List(stack.first, stack.second); };
    const auto materialRecord = [&](const auto& stack) { return List(stack.first, stack.second, call.now); };
    const Value noUnionBattle = List(0, 0);
    const Value questRun = player.run.questId != 0 ? List(player.run.questId, player.run.device) : List();
    const Value noRun = List();

    return List(SubResult::Success, ListOf(player.units, UnitRecord), ListOf(player.summons, SummonRecord),
        ListOf(player.items, itemRecord), ListOf(player.materials, materialRecord),
        EquipmentRecords(player, Kind::Weapon), EquipmentRecords(player, Kind::Accessory), PartyRecords(player),
        ListOf(player.lentSummons), player.id, player.partner, player.name, player.exp, player.comment, player.gold,
        player.paidDiamonds, player.freeDiamonds, player.equipmentSlots, ApRecord(call), ListOf(player.stamps),
        !player.preferences.hasAgreed, player.tutorialStep, ListOf(player.preferences.seenPopups), noUnionBattle,
        questRun, noRun, noRun);
}

} // namespace server
