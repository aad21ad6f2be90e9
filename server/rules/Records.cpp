/*
 * Turns the player's state into the positional lists that replies carry. A field is known by its
 * place alone, so none may be left out or moved: what is missing is sent as a zero, a blank or an
 * empty list. The small records are the parts of the larger ones, with LoginReply putting nearly
 * all of them together. Most only read, but whatever includes an AP record also brings the
 * player's AP up to date.
 */
#include "server/rules/Records.h"

#include "server/rules/Levels.h"
#include "server/rules/Stock.h"
#include "server/rules/UnionBattle.h"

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
    // A statement of its own before the list, because the arguments below read the time and points
    // that it changes.
    RegainAp(call);
    return List(call.player.apTime, MaxAp(call), call.player.ap);
}

// The change is only reported here, not applied; the caller has to have done that with AddAp.
Value ApRecord(Call& call, int change)
{
    Value record = ApRecord(call);
    record.Add(change);
    return record;
}

Value StatusRecord(Call& call)
{
    const Player& player = call.player;
    return List(ApRecord(call), player.exp, player.gold, player.paidDiamonds, player.freeDiamonds);
}

Value ShownUnitRecord(Call& call, int64_t unitId, int slot)
{
    const Unit& unit = call.OwnedUnit(unitId);
    // A unit without a weapon or accessory gets a blank piece, which keeps the record's length.
    // The piece's own id is sent here, whereas UnitRecord sends the reference that the unit holds.
    const Equipment weapon = unit.weapon != 0 ? call.OwnedEquipment(unit.weapon) : Equipment();
    const Equipment accessory = unit.accessory != 0 ? call.OwnedEquipment(unit.accessory) : Equipment();
    return List(unitId, UnitLevel(call, unitId), unit.exp, unit.technic, unit.limit, weapon.id, weapon.ability,
        weapon.strength, accessory.id, List(unit.treeLevel, ListOf(unit.treeIcons)), slot);
}

Value ShownPartyRecords(Call& call)
{
    Value records = List();
    for (int slot = 0; slot < PartySize; ++slot) {
        // Empty places are skipped but still counted: units 11, 0, 12 give records for slots 1 and
        // 3.
        if (const int64_t unitId = call.player.parties[0].units[slot])
            records.Add(ShownUnitRecord(call, unitId, slot + 1));
    }
    return records;
}

Value StackRecords(Call& call, const std::vector<Goods>& goods, Kind kind)
{
    Value records = List();
    for (const Goods& stack : goods) {
        // This is the number held now, not the number gained, so the goods must have been added
        // before. A stack listed twice gives two records with the same count.
        const int count = Count(call.player, kind, stack.id);
        if (stack.kind == kind)
            records.Add(kind == Kind::Material ? List(stack.id, count, call.now) : List(stack.id, count));
    }
    return records;
}

Value EquipmentRecords(const Player& player, Kind kind)
{
    Value records = List();
    for (const auto& [uniqueId, piece] : player.equipment) {
        // Weapons have six fields; accessories lack strength and ability and have four.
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
        // Unlike in ShownPartyRecords, an empty place is sent as 0, so that the summon and the
        // name keep their positions.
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
    // Each unfinished run is told as its id and the device it was started on, or as an empty list
    // when the id is 0, as PullOut leaves it for a raid.
    const RaidRun& raid = player.ventures.raid;
    const Value raidRun = raid.raidId != 0 ? List(raid.raidId, raid.device) : List();
    const Value questRun = player.run.questId != 0 ? List(player.run.questId, player.run.device) : List();
    const QuestRun& sortie = player.labyrinth.run;
    const Value labyrinthRun = sortie.questId != 0 ? List(sortie.questId, sortie.device) : List();

    return List(SubResult::Success, ListOf(player.units, UnitRecord), ListOf(player.summons, SummonRecord),
        ListOf(player.items, itemRecord), ListOf(player.materials, materialRecord),
        EquipmentRecords(player, Kind::Weapon), EquipmentRecords(player, Kind::Accessory), PartyRecords(player),
        ListOf(player.lentSummons), player.id, player.partner, player.name, player.exp, player.comment, player.gold,
        player.paidDiamonds, player.freeDiamonds, player.equipmentSlots, ApRecord(call), ListOf(player.stamps),
        !player.preferences.hasAgreed, player.tutorialStep, ListOf(player.preferences.seenPopups),
        UnionBattleRecord(call), questRun, raidRun, labyrinthRun);
}

} // namespace server
