/*
 * Reads a Tandem's row and offers its conditions in two ways. types and indexs give compact lists
 * without the unused entries, while GetTandemTypes and GetTandemIndexs read one slot by its
 * position and may answer NO_ENTRY. A position in a compact list is therefore not always a slot
 * number.
 */
#include "game/data/records/battle/TandemSkillData.h"

#include "game/data/kinds/Slots.h"
#include "game/data/master/Columns.h"

namespace game {
namespace {

std::vector<int> EntriesInUse(const TandemSkillData& tandem, int TandemSkillData::Condition::* half)
{
    std::vector<int> entries;
    for (const auto& condition : tandem.conditions) {
        // Only -1 is left out, because 0 is a real value, such as the element type or any rarity.
        // Types of 0, -1 and 2 give the list 0, 2. Each half is filtered on its own, so the two
        // lists line up only if a condition has both halves set or neither.
        if (condition.*half != TandemSkillData::NO_ENTRY)
            entries.push_back(condition.*half);
    }
    return entries;
}

} // namespace

void TandemSkillData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Lenient("tandem_id", tandem_id);
    // A table may carry this value under either name; weapon_strval wins if both are there, and lv
    // is asked for only in its absence.
    columns.Optional(columns.Has("weapon_strval") ? "weapon_strval" : "lv", weapon_strval);
    columns.Text("tandem_name", name);
    columns.Text("description", description);
    columns.Strict("effect_id", effect_id);
    columns.Text("sound_key", sound_key);
    columns.Strict("skill_type", skill_type);
    columns.Strict("damage", damage);
    Numbered(conditions, 1, [&](int n, Condition& condition) {
        columns.Strict({"type{}", n}, condition.type);
        columns.Strict({"index{}", n}, condition.index);
    });
    columns.Lenient("tiling_x", tiling_x);
    columns.Lenient("tiling_y", tiling_y);
    columns.Lenient("offset_x", offset_x);
    columns.Lenient("offset_y", offset_y);
}

std::vector<int> TandemSkillData::types() const
{
    return EntriesInUse(*this, &Condition::type);
}

std::vector<int> TandemSkillData::indexs() const
{
    return EntriesInUse(*this, &Condition::index);
}

int TandemSkillData::GetTandemTypes(int index) const
{
    return Slot(conditions, index).type;
}

int TandemSkillData::GetTandemIndexs(int index) const
{
    return Slot(conditions, index).index;
}

TandemSkillData TandemSkillData::SetSample()
{
    // Designated initialisers must follow the order of the fields in the struct, so moving a field
    // there means moving it here. Fields left out, such as damage and the tiling, keep their
    // defaults. All six conditions are set, so types gives six entries of 1 and indexs gives 1, 1,
    // 0, 5, 4, 3.
    return {.id = 9999,
        .tandem_id = 177,
        .weapon_strval = 1,
        .name = "テスト",
        .description = "テストタンデム",
        .effect_id = 8,
        .sound_key = "SE_Tandem",
        .skill_type = 50821,
        .conditions = {{{1, 1}, {1, 1}, {1, 0}, {1, 5}, {1, 4}, {1, 3}}}};
}

} // namespace game
