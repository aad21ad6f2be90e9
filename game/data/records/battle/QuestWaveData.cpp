/*
 * Reads a wave's monsters, drops and positions from numbered columns, and derives the list of
 * drops to show. The member GetDrop walks the slots as loaded and uses the static GetDrop as its
 * filter, so a change to which drops count as showable belongs in the static one.
 */
#include "game/data/records/battle/QuestWaveData.h"

#include "game/data/master/Columns.h"

namespace game {

void QuestWaveData::Declare(Columns& columns)
{
    columns.Lenient("wave_id", wave_id);
    Numbered(monsters, 1, [&](int n, Monster& monster) {
        columns.Lenient({"monster{}_id", n}, monster.id);
        columns.Lenient({"boss_flag{}", n}, monster.boss_flag);
        columns.Lenient({"level{}", n}, monster.level);
        // Only x and z have columns, so the offset's y keeps its initial value.
        columns.Lenient({"monster{}_offset_x", n}, monster.offset.x);
        columns.Lenient({"monster{}_offset_z", n}, monster.offset.z);
        // Two numbers make up the name, the monster's and then the slot's, both from 1. The last
        // drop of the last monster is read from monster3_item15_category_id and
        // monster3_item15_id.
        Numbered(monster.drops, 1, [&](int slot, Drop& drop) {
            columns.Lenient({"monster{}_item{}_category_id", n, slot}, drop.kind);
            columns.Lenient({"monster{}_item{}_id", n, slot}, drop.masterId);
        });
    });
    Numbered(unitOffsets, 0, [&](int n, engine::Vec3& offset) {
        columns.Optional({"unit{}_x", n}, offset.x);
        columns.Optional({"unit{}_z", n}, offset.z);
    });
    Numbered(hpOffsets, 0, [&](int n, engine::Vec3& offset) {
        columns.Optional({"hp{}_x", n}, offset.x);
        columns.Optional({"hp{}_y", n}, offset.y);
        columns.Optional({"hp{}_z", n}, offset.z);
    });
}

std::vector<QuestWaveData::Drop> QuestWaveData::GetDrop() const
{
    std::vector<Drop> list;
    for (const Monster& monster : monsters) {
        for (const Drop& drop : monster.drops) {
            // The static overload only serves as a test here, since it would return the same pair.
            // Two drops are the same when both kind and masterId match, and the first one met
            // keeps its place. Searching the list each time is cheap, as three monsters with 15
            // slots give at most 45 entries.
            if (GetDrop(drop.kind, drop.masterId) && std::ranges::find(list, drop) == list.end())
                list.push_back(drop);
        }
    }
    return list;
}

std::optional<QuestWaveData::Drop> QuestWaveData::GetDrop(KindParam::Category kind, int masterId)
{
    using KindParam::Category;
    // The range check relies on the order of the enumerators: a category inserted between Unit and
    // Item would be accepted without a change here. MagicStone is named separately.
    const bool hasTable = (kind >= Category::Unit && kind <= Category::Item) || kind == Category::MagicStone;
    if (!hasTable || masterId < 1)
        return std::nullopt;
    return Drop{kind, masterId};
}

} // namespace game
