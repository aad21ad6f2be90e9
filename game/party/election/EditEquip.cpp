/*
 * Hands out the owned weapons and accessories to a row of units, and works out which units a new
 * distribution touches. GetElectionResult sets up a sorted shelf for each kind, from which the
 * units take in turn the best piece they can wear. GetChanges then reduces before and after to the
 * differences, and GetChangedUnits adds the labyrinth units that lose a piece. Throughout, 0 means
 * no piece, while UNCHANGED means that a slot is left alone.
 */
#include "game/party/election/EditEquip.h"

#include "game/core/rules/EquipParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/kinds/AbilityStatus.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/equipment/EquipCondition.h"
#include "game/model/Weapon.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"

namespace game::EditEquip {
namespace {

// In this namespace Weapon is a slot, which is why the model's type is written game::Weapon below.
constexpr Slot SLOTS[] = {Weapon, Accessory};

// The election's view of a unit.
struct EditSortEquipParam {
    const UnitListData* row;
    int technic;
    Equipment worn;
    std::array<bool, 2> mayChange; // by Slot
};

EditSortEquipParam ViewOf(const Labyrinth::LabyrinthUnitInfo& unit)
{
    // Weapon before accessory in both pairs, since they are indexed by Slot.
    return {&Tables().GetUnitListDataTable().At(unit.masterId), unit.technic, {unit.weaponUId, unit.accessoryUId},
        {unit.isEquipWeapon, unit.isEquipAccessory}};
}

std::optional<EditSortEquipParam> FindUnit(int id, Type type)
{
    const Param& param = Share::Get().param;
    if (type == Type::Labyrinth) {
        const auto unit = param.labyrinthInfo.GetUnitInfo(id);
        return unit ? std::optional(ViewOf(*unit)) : std::nullopt;
    }
    const auto unit = param.GetStockUnitInfo(id);
    if (!unit)
        return std::nullopt;
    // A unit of the stock has no fixed pieces, so both slots may change.
    return {{&Tables().GetUnitListDataTable().At(unit->masterId), unit->technic, GetByStock(id), {true, true}}};
}

int64_t KeyOf(const AbilityStatus& status, IndexType indexType)
{
    // With 300 HP and 120 attack the key is 300 for HP, 120 for ATTACK and 420 for any other type.
    // The first operand is 64 bits wide, so the sum is too.
    return int64_t{indexType != IndexType::ATTACK ? status.hp : 0} + (indexType != IndexType::HP ? status.atk : 0);
}

// The pieces of one kind that are still to be had, the best first.
template <class Row>
class Shelf {
public:
    void Add(int64_t uniqueId, const Row& row, int64_t key) { pieces.push_back({uniqueId, &row, key}); }

    void Arrange()
    {
        // The rarity decides only between equal keys; if that is equal too, the order of the stock
        // remains.
        std::ranges::stable_sort(
            pieces, std::greater(), [](const Piece& piece) { return std::pair(piece.key, piece.row->rarity); });
    }

    void Withdraw(int64_t uniqueId)
    {
        std::erase_if(pieces, [=](const Piece& piece) { return piece.uniqueId == uniqueId; });
    }

    int64_t TakeFor(const EditSortEquipParam& unit)
    {
        // The first fit is the best one only because Arrange has run before.
        const auto best = std::ranges::find_if(pieces,
            [&](const Piece& piece) { return EquipCondition::Check(*piece.row, *unit.row, unit.technic).CanEquip(); });
        // Copied before the withdrawal, which erases the piece and makes the iterator invalid. If
        // nothing fits, the 0 matches no piece and the shelf stays as it is.
        const int64_t uniqueId = best != pieces.end() ? best->uniqueId : 0;
        Withdraw(uniqueId);
        return uniqueId;
    }

private:
    struct Piece {
        int64_t uniqueId;
        const Row* row;
        int64_t key;
    };

    std::vector<Piece> pieces;
};

Shelf<WeaponListData> OwnedWeapons(IndexType indexType)
{
    Shelf<WeaponListData> shelf;
    for (const auto& owned : Share::Get().param.stockWeaponInfoList) {
        game::Weapon weapon;
        Utils::SetParamWeapon(weapon, owned->masterId, owned->strVal, owned->abilityNo);
        AbilityStatus status;
        EquipStatusGetter::GetWeaponAbilityStatus(status, nullptr, weapon);
        // The shelf keeps a pointer to the table's row, not a copy.
        shelf.Add(owned->uniqueId, Tables().GetWeaponListDataTable().At(owned->masterId), KeyOf(status, indexType));
    }
    shelf.Arrange();
    return shelf;
}

Shelf<AccessoryListData> OwnedAccessories(IndexType indexType)
{
    Shelf<AccessoryListData> shelf;
    for (const auto& owned : Share::Get().param.stockAccessoryInfoList) {
        AbilityStatus status;
        EquipStatusGetter::GetAccessoryAbilityStatus(status, nullptr, owned->masterId);
        shelf.Add(owned->uniqueId, Tables().GetAccessoryListDataTable().At(owned->masterId), KeyOf(status, indexType));
    }
    shelf.Arrange();
    return shelf;
}

// Earlier units choose first: if two can wear the same best piece, the first gets it and the
// second the next that fits. The results stand at the same indices as the units.
template <class Row>
void Elect(Shelf<Row> shelf, Slot slot, std::span<const int> targetUnits, Type type, std::vector<Equipment>& result)
{
    if (type == Type::Labyrinth) {
        // Fixed pieces of all elected units leave the shelf before anyone chooses, including those
        // of units that aren't targets; otherwise a target could take one. Pieces that may change
        // stay available even while worn, so a unit outside the targets can lose its own.
        for (const auto& elected : Share::Get().param.labyrinthInfo.unitInfoList) {
            if (const EditSortEquipParam unit = ViewOf(*elected); !unit.mayChange[slot])
                shelf.Withdraw(unit.worn[slot]);
        }
    }
    for (size_t index = 0; index < targetUnits.size(); ++index) {
        // A fixed slot reports what it wears, so it shows up as unchanged later. A unit that isn't
        // found keeps the initial entry.
        if (const auto unit = FindUnit(targetUnits[index], type))
            result[index][slot] = unit->mayChange[slot] ? shelf.TakeFor(*unit) : unit->worn[slot];
    }
}

// The master id of the labyrinth unit that wears the piece, or 0.
int LabyrinthWearer(Slot slot, int64_t uniqueId)
{
    // Must not be asked about 0, which would match the first unit with an empty slot.
    for (const auto& unit : Share::Get().param.labyrinthInfo.unitInfoList) {
        if (ViewOf(*unit).worn[slot] == uniqueId)
            return unit->masterId;
    }
    return 0;
}

} // namespace

std::vector<Equipment> GetElectionResult(std::span<const int> targetUnits, IndexType indexType, Type editType)
{
    std::vector<Equipment> result(targetUnits.size());
    Elect(OwnedWeapons(indexType), Weapon, targetUnits, editType, result);
    Elect(OwnedAccessories(indexType), Accessory, targetUnits, editType, result);
    return result;
}

Equipment GetByStock(int64_t uniqueId)
{
    const auto unit = Share::Get().param.GetStockUnitInfo(uniqueId);
    return unit ? Equipment{unit->weaponUid, unit->accessoryUid} : Equipment{};
}

Equipment GetByLabyrinth(int masterId)
{
    const auto unit = FindUnit(masterId, Type::Labyrinth);
    return unit ? unit->worn : Equipment{};
}

Changes GetChanges(std::span<const int> units, std::span<const Equipment> before, std::span<const Equipment> after)
{
    Changes changes;
    // The three spans run in parallel, so `before` and `after` must be at least as long as
    // `units`.
    for (size_t index = 0; index < units.size(); ++index) {
        if (before[index] == after[index])
            continue;
        // From {5, 8} to {5, 9} gives {UNCHANGED, 9}; from {5, 8} to {5, 0} gives {UNCHANGED, 0},
        // which takes the accessory off.
        for (const Slot slot : SLOTS)
            changes[units[index]][slot] = after[index][slot] != before[index][slot] ? after[index][slot] : UNCHANGED;
    }
    return changes;
}

Changes GetChangedUnits(const Changes& changes)
{
    // Entries are added to a copy, so the loop over `changes` isn't disturbed and `changes` still
    // tells which units had an entry of their own.
    Changes widened = changes;
    for (const auto& [unitId, pieces] : changes) {
        for (const Slot slot : SLOTS) {
            // Wearers are looked up in the model, so this has to run before the changes are
            // applied there.
            const int loser = pieces[slot] != UNCHANGED && pieces[slot] != 0 ? LabyrinthWearer(slot, pieces[slot]) : 0;
            // A loser with its own entry is skipped, as that entry already says what it will wear.
            if (loser == 0 || changes.Find(loser))
                continue;
            // Created only once, so a unit that loses both pieces keeps the first 0 when the
            // second is set. If unit 20 loses just its weapon to unit 10, it ends as {0,
            // UNCHANGED}.
            if (!widened.Find(loser))
                widened[loser] = {UNCHANGED, UNCHANGED};
            widened[loser][slot] = 0;
        }
    }
    return widened;
}

} // namespace game::EditEquip
