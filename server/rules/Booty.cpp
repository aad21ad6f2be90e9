/*
 * Turns a battle's row into what its monsters drop, and the drops into the lists of a reply.
 * WavesOf finds the waves that CanBeFought, CountVictory and RollDrops walk through. RollDrops
 * only draws; the player gains nothing until CollectBooty takes the drops one by one, gives each
 * and files its record in the list for its kind. DropRecord and CollectBooty both ask ChestFor, so
 * the battle and the result name the same chest for a drop.
 */
#include "server/rules/Booty.h"

#include "server/rules/Deeds.h"
#include "server/rules/Stock.h"

#include <fmt/format.h>

namespace server {
namespace {

constexpr int MaxWaves = 10;
constexpr int MonstersPerWave = 3;
constexpr int DropSlots = 15;
constexpr int WinsPerCompanion = 10;

enum class Chest { Brown, Silver, Gold, Purple, Red };
// The order is part of the reply: each value is the position of its list in what CollectBooty
// returns, and ListCount, being last, gives their number.
enum BootyList {
    NewUnits,
    GrownUnits,
    NewSummons,
    GrownSummons,
    Weapons,
    Accessories,
    Materials,
    Items,
    Gold,
    Diamonds,
    MagicStones,
    ListCount
};

bool IsCompanion(const Goods& goods)
{
    return goods.kind == Kind::Unit || goods.kind == Kind::Summon;
}

Chest ChestFor(const Drop& drop)
{
    const Goods& goods = drop.goods;
    // The reason outranks the kind, so a boosted weapon lies in a red chest and not in a silver
    // one.
    if (drop.reason == DropReason::Boost)
        return Chest::Red;
    if (IsCompanion(goods) || goods.kind == Kind::MagicStone)
        return Chest::Gold;
    return IsEquipment(goods.kind) ? Chest::Silver : Chest::Brown;
}

std::vector<Goods> DropsOfMonster(Call& call, const Row& wave, int monster, bool isFirstClear)
{
    // The doubled braces survive this format as a single pair: monster 2 gives "monster2_item{}_",
    // which leaves room for the slot number.
    const std::string slot = fmt::format("monster{}_item{{}}_", monster);
    std::vector<Goods> dropped, candidates;
    for (const Goods& goods : wave.Slots(DropSlots, slot + "category_id", slot + "id", "")) {
        // Looks at the stones the player has while rolling. Nothing is given yet at that point, so
        // two monsters of one battle can both drop the same new stone.
        const bool isNewStone = goods.kind == Kind::MagicStone && !call.player.labyrinth.stones.contains(goods.id);
        // After the first clear a companion falls when the roll from 0 to 9 is 0, one time in ten;
        // on the first clear no number is drawn for it. The range of kinds below relies on the
        // order in which Kind declares them.
        if (isNewStone || (IsCompanion(goods) && (isFirstClear || call.Roll(WinsPerCompanion) == 0)))
            dropped.push_back(goods);
        else if (goods.kind >= Kind::Weapon && goods.kind <= Kind::Item)
            candidates.push_back(goods);
    }
    // Roll needs at least one candidate: with a count of 0, its count - 1 would wrap around to the
    // largest size_t.
    if (!candidates.empty())
        dropped.push_back(candidates[call.Roll(candidates.size())]);
    return dropped;
}

// Picks the list for a receipt and lays out the record that list expects. It must run after the
// goods are given, because units and summons are looked up in the player for their present values.
std::pair<BootyList, Value> BootyRecord(Call& call, const Receipt& receipt, DropReason reason, Chest chest)
{
    const auto [kind, id, count] = receipt.goods;
    if (kind == Kind::Unit && receipt.isNew)
        return {NewUnits, List(id, id, call.now, reason, chest)};
    if (kind == Kind::Unit) {
        const Unit& unit = call.player.units[id];
        return {GrownUnits,
            List(id, id, unit.limit, receipt.addedLimit, unit.technic, receipt.addedTechnic, receipt.medals, call.now,
                reason, chest)};
    }
    if (kind == Kind::Summon && receipt.isNew)
        return {NewSummons, List(id, call.now, reason, chest)};
    if (kind == Kind::Summon) {
        const int arousal = call.player.summons[id].arousal;
        return {GrownSummons, List(id, arousal, receipt.addedLimit, receipt.medals, call.now, reason, chest)};
    }
    if (IsEquipment(kind)) {
        return {kind == Kind::Weapon ? Weapons : Accessories,
            List(receipt.uniqueId, id, call.now, reason, chest, receipt.isNew)};
    }
    // Shows the level of a freshly made stone, not one read from the player.
    if (kind == Kind::MagicStone)
        return {MagicStones, List(id, MagicStone().level, call.now, reason, chest)};
    if (kind == Kind::Material)
        return {Materials, List(id, count, call.now, reason, chest, receipt.isNew)};
    if (kind == Kind::Gold || kind == Kind::Diamond)
        return {kind == Kind::Gold ? Gold : Diamonds, List(count, reason, chest)};
    return {Items, List(id, count, reason, chest, receipt.isNew)};
}

// Diamonds out of a chest count as paid ones, unlike those of the present box.
Receipt Collect(Call& call, const Goods& goods)
{
    if (goods.kind != Kind::Diamond)
        return Give(call, goods).front();
    call.player.paidDiamonds += goods.count;
    return {goods};
}

} // namespace

const Row& BattleOf(Call& call, int questId, bool isHard)
{
    const Row& quest = call.tables.RowOrEmpty(Master::Quests, questId);
    return call.tables.RowOrEmpty(Master::Battles, quest.Int(isHard ? "battle_hard_id" : "battle_id"));
}

bool CanBeFought(Call& call, const Row& battle)
{
    // WavesOf stands an empty row in for a wave the tables lack, and its wave_id of 0 gives it
    // away here.
    const auto isKnown = [&](const Row* wave) {
        for (int monster = 1; monster <= MonstersPerWave; ++monster) {
            const int id = wave->Int(fmt::format("monster{}_id", monster));
            if (id != 0 && !call.tables.Has(Master::Monsters, id))
                return false;
        }
        return wave->Int("wave_id") != 0;
    };
    return battle.Int("battle_id") != 0 && std::ranges::all_of(WavesOf(call, battle), isKnown);
}

std::vector<const Row*> WavesOf(Call& call, const Row& battle)
{
    std::vector<const Row*> waves;
    for (int number = 1; number <= MaxWaves; ++number) {
        // Unused columns are skipped without leaving a gap: with only wave1 and wave3 set, the
        // latter becomes the second wave, also in the numbers that RollDrops hands out.
        if (const int id = battle.Int(fmt::format("wave{}", number)); id > 0)
            waves.push_back(&call.tables.RowOrEmpty(Master::Waves, id));
    }
    return waves;
}

void CountVictory(Call& call, const Row& battle, int times)
{
    CountDeed(call, "wins", times);
    for (const Row* wave : WavesOf(call, battle)) {
        for (int monster = 1; monster <= MonstersPerWave; ++monster) {
            // Counts by place, not by kind: a monster standing in three places of a battle won
            // twice adds 6 to its deed.
            if (const int id = wave->Int(fmt::format("monster{}_id", monster)))
                CountDeed(call, fmt::format("monster {}", id), times);
        }
    }
}

std::vector<Drop> RollDrops(Call& call, const Row& battle, bool isFirstClear)
{
    std::vector<Drop> drops;
    for (int number = 0; const Row* wave : WavesOf(call, battle)) {
        ++number;
        for (int monster = 1; monster <= MonstersPerWave; ++monster) {
            if (wave->Int(fmt::format("monster{}_id", monster)) == 0)
                continue;
            for (const Goods& goods : DropsOfMonster(call, *wave, monster, isFirstClear))
                drops.push_back({number, monster, goods});
        }
    }
    return drops;
}

Value DropRecord(const Drop& drop)
{
    constexpr int PlainMotion = 0, RareMotion = 2;
    return List(drop.wave, drop.enemy, ChestFor(drop), IsCompanion(drop.goods) ? RareMotion : PlainMotion);
}

Value CollectBooty(Call& call, const std::vector<Drop>& drops)
{
    // All lists are there from the start, so that an empty one still holds its position.
    Value::Array lists(ListCount, List());
    for (const Drop& drop : drops) {
        if (!call.tables.Has(drop.goods)) // any more
            continue;
        // Collect is an argument and so runs before the body of BootyRecord: the record tells of
        // the player after the gift, and a second copy of a unit is judged against what the first
        // one left.
        const auto [list, record] = BootyRecord(call, Collect(call, drop.goods), drop.reason, ChestFor(drop));
        lists[list].Add(record);
    }
    return lists;
}

} // namespace server
