// The labyrinth's battles and stories. However a battle ends, it costs each unit a sortie and the player its toll.
// Wounds stay on both sides, unless the player retires.
//
// Every monster beaten fills the gauge of its colour, and each point there adds a percent: red to gold, blue to
// crystals, green to the units' experience.

#include "server/rules/Booty.h"
#include "server/rules/Deeds.h"
#include "server/rules/Labyrinth.h"
#include "server/rules/Levels.h"
#include "server/rules/Stock.h"

#include <fmt/format.h>

namespace server {
namespace {

constexpr int Crystal = 89, LightStone = 90;
constexpr int StoryDiamonds = 10;
// 25 monsters fill an empty gauge, and a full one doubles what it raises.
constexpr int BonusPerMonster = 4, FullGauge = 100;
// For each level of each monster.
constexpr int GoldPerLevel = 40, PlayerExpPerLevel = 1, UnitExpPerLevel = 20;
constexpr int LevelsPerCrystal = 3;
constexpr int BossWeight = 8; // it counts for so many monsters

enum class Outcome { Clear = 1, GameOver, TimeOver, Retire };

// What a battle has brought; nothing, unless it was won.
struct Gains {
    int exp = 0, unitExp = 0, gold = 0, crystals = 0, lightStones = 0;
    std::array<int, Missions> diamonds{};
    std::vector<Drop> drops;
};

// Start passes false and so asks for all that the battle demands; End passes true and charges for
// it only where consume_type is 1. Anything else has to be in hand but is kept.
std::vector<Goods> TollAt(Call& call, const Row& icon, bool onlyIfUsedUp)
{
    const Row& battle = call.tables.RowOrEmpty(Master::LabyrinthBattles, icon.Int("icon_target_id"));
    if (onlyIfUsedUp && battle.Int("consume_type") != 1)
        return {};
    return battle.Slots(5, "item_type{}", "item_id{}", "item_num{}");
}

// An election that has run out tells the client to leave, as a season's end does.
Value Start(Call& call)
{
    if (!IsElected(call))
        return List(SubResult::NoOpen, List(), List());
    const int iconId = call.request[0].Int(), party = call.request[1].Int();
    const Row& icon = ReachedIcon(call, iconId, IconType::Quest);
    // Pays from a copy, to learn whether the toll could be paid. The player's own stock is charged
    // in End.
    if (Player spare = call.player; !Pay(spare, TollAt(call, icon, false)))
        return List(SubResult::NoItem, List(), List());

    Value units = List();
    for (const Value& entry : call.request[2].Items()) {
        CorpsUnit& unit = ElectedUnit(call, entry[0].Int());
        Require(unit.sorties > 0 && std::ranges::count(CorpsPartyNumber(call, party).units, unit.id) != 0,
            "the unit cannot go");
        // Before its first sortie a unit takes its full HP from the client. Later the stored HP
        // counts, so wounds carry over and the told figure is ignored.
        if (unit.sorties == unit.maxSorties)
            unit.hp = unit.maxHp = entry[1].Long();
        units.Add(List(unit.id, unit.maxHp, unit.hp));
    }
    Require(units.Size() > 0, "nobody goes");
    QuestRun& run = call.player.labyrinth.run;
    // Replaces whatever run was still open. The drops are rolled now and kept, so that End hands
    // out the ones the client was shown.
    run = {.questId = iconId,
        .party = party,
        .device = call.device,
        .drops = RollDrops(call, BattleAt(call, icon), false)};
    return List(SubResult::Success, units, ListOf(run.drops, DropRecord));
}

Value BeginBattle(Call& call)
{
    Labyrinth& labyrinth = call.player.labyrinth;
    Require(labyrinth.run.questId != 0 && call.request[0] == labyrinth.run.questId, "that battle was not started");
    // From here on End treats retiring as a real outcome. Nothing is charged yet; End does that.
    labyrinth.run.isPaid = true;
    return List(SubResult::Success, ListOf(labyrinth.places[labyrinth.run.questId].monsters));
}

// Answers the sum of their levels.
int FillGauge(Call& call, const Row& battle)
{
    int levels = 0;
    for (const Row* wave : WavesOf(call, battle)) {
        for (int slot = 1; slot <= 3; ++slot) {
            const int id = wave->Int(fmt::format("monster{}_id", slot));
            if (id == 0)
                continue;
            const std::string element = call.tables.RowOrEmpty(Master::Monsters, id).Text("element");
            int& gauge = call.player.labyrinth.bonus[element == "FIRE" ? Red : element == "WATER" ? Blue : Green];
            gauge = std::min(gauge + BonusPerMonster, FullGauge);
            // A boss weighs eight times here but counts as one monster for the gauge: two monsters
            // of level 10 and a boss of 12 give 10 + 10 + 96 = 116.
            const bool isBoss = wave->Int(fmt::format("boss_flag{}", slot)) != 0;
            levels += wave->Int(fmt::format("level{}", slot)) * (isBoss ? BossWeight : 1);
        }
    }
    return levels;
}

Gains Win(Call& call, const QuestRun& run, const Row& battle)
{
    Place& place = call.player.labyrinth.places[run.questId];
    // Taken before FillGauge adds to the gauges, so this battle's monsters raise the gains of
    // later ones.
    const auto bonus = call.player.labyrinth.bonus;
    const int levels = FillGauge(call, battle);
    // Multiplies first, so that the fraction is dropped once, at the end: for 116 levels and a red
    // gauge of 20, gold is 4640 * 120 / 100 = 5568.
    const auto raised = [&](int amount, Colour colour) { return amount * (FullGauge + bonus[colour]) / FullGauge; };
    // The place is marked as cleared in the same step that grants the light stone, so later
    // victories bring none. Crystals are rounded down before they are raised: 116 levels give 38,
    // and a blue gauge of 50 makes that 57.
    Gains gains{.exp = PlayerExpPerLevel * levels,
        .unitExp = raised(UnitExpPerLevel * levels, Green),
        .gold = raised(GoldPerLevel * levels, Red),
        .crystals = raised(levels / LevelsPerCrystal, Blue),
        .lightStones = std::exchange(place.isCleared, true) ? 0 : 1,
        .drops = run.drops};
    for (int mission = 0; mission < Missions; ++mission) {
        // The client's word is asked first, so a mission it missed stays open. One already done
        // brings 0.
        if (call.request[5][mission].Bool() && !std::exchange(place.missions[mission], true))
            gains.diamonds[mission] = battle.Int(fmt::format("reward{}", mission + 1));
    }
    // The next visit meets fresh monsters rather than those a lost battle left behind.
    place.monsters = {};
    CountVictory(call, battle, 1);
    if (IsBossAt(call, call.tables.RowOrEmpty(Master::LabyrinthIcons, run.questId)))
        CountDeed(call, "labyrinths");
    return gains;
}

// Goes by the stored party, not by what the client reports, so a unit left out of the report still
// loses its sortie. The experience is 0 unless the battle was won.
Value BringHome(Call& call, const QuestRun& run, Outcome outcome, int exp)
{
    Value records = List();
    for (int slot = 0; slot < PartySize; ++slot) {
        const int id = CorpsPartyNumber(call, run.party).units[slot];
        if (std::ranges::count(call.player.labyrinth.corps, id, &CorpsUnit::id) == 0)
            continue;
        CorpsUnit& unit = ElectedUnit(call, id);
        for (const Value& told : call.request[3].Items()) {
            if (told[0] == id && outcome != Outcome::Retire) {
                unit.maxHp = told[1].Int();
                unit.hp = std::max(told[2].Int(), 0);
            }
        }
        unit.sorties = std::max(unit.sorties - 1, 0);
        // Whatever the unit carried is bound to it from its first sortie on; an empty place stays
        // open.
        unit.isWeaponFixed = unit.weapon != 0;
        unit.isAccessoryFixed = unit.accessory != 0;
        const int64_t added = AddUnitExp(call, id, exp);
        records.Add(List(id, unit.maxHp, unit.hp, unit.sorties, call.OwnedUnit(id).exp, added, slot));
    }
    return records;
}

Value PayOut(Call& call, const Place& place, const Gains& gains, const Value& units, const std::vector<Goods>& toll)
{
    Value missions = List();
    for (int mission = 0; mission < Missions; ++mission) {
        Give(call, {Kind::Diamond, 0, gains.diamonds[mission]});
        missions.Add(List(place.missions[mission], gains.diamonds[mission]));
    }
    AddPlayerExp(call, gains.exp);
    Give(call, {Kind::Gold, 0, gains.gold});
    const Value gold = List(call.player.gold, gains.gold), booty = CollectBooty(call, gains.drops);
    const auto gain = [&](int item, int count) {
        Give(call, {Kind::Item, item, count});
        return List(Count(call.player, Kind::Item, item), count);
    };
    const Value own = List(gain(Crystal, gains.crystals), gain(LightStone, gains.lightStones));
    // The client takes these counts last, so they are those at the very end.
    const Value passes = ListOf(toll, [&](const Goods& paid) { return PaidRecord(call.player, paid); });
    return List(SubResult::Success, missions, List(call.player.exp, gains.exp), units, gold, passes, booty, own,
        ListOf(call.player.labyrinth.bonus));
}

// [icon, outcome, party, units, monsters, missions]. To give up a battle that never began does no harm, nor one that an
// update has taken.
Value End(Call& call)
{
    const auto outcome = static_cast<Outcome>(call.request[1].Int());
    Labyrinth& labyrinth = call.player.labyrinth;
    if (labyrinth.run.questId == 0 || call.request[0] != labyrinth.run.questId)
        return outcome == Outcome::Clear ? List(SubResult::AlreadyExecuted) : PayOut(call, {}, {}, List(), {});
    // Takes the run out before anything is decided, so a repeated request finds none and is not
    // paid twice.
    const QuestRun run = std::exchange(labyrinth.run, {});
    const Row& icon = call.tables.RowOrEmpty(Master::LabyrinthIcons, run.questId);
    // Asked before the season, so such a battle can be given up after the season's end as well.
    if (outcome == Outcome::Retire && (!run.isPaid || IsLost(call, icon)))
        return PayOut(call, {}, {}, List(), {});
    if (!IsInSeason(call))
        return List(SubResult::NoOpen);

    std::vector<Goods> toll = TollAt(call, icon, true);
    // What the player can no longer pay does not undo the battle; the toll is then emptied so the
    // reply shows nothing as paid.
    if (!Pay(call.player, toll))
        toll.clear();
    Place& place = labyrinth.places[run.questId];
    // A lost battle keeps the monsters' wounds as the client tells them. Win clears them, and
    // retiring leaves the earlier ones in place.
    if (outcome == Outcome::GameOver || outcome == Outcome::TimeOver)
        place.monsters = Restore<decltype(place.monsters)>(call.request[4]);
    const Gains gains = outcome == Outcome::Clear ? Win(call, run, BattleAt(call, icon)) : Gains();
    return PayOut(call, place, gains, BringHome(call, run, outcome, gains.unitExp), toll);
}

Value ReadStory(Call& call)
{
    const int iconId = call.request[0].Int();
    if (!IsInSeason(call))
        return List(SubResult::NoOpen, List(0));
    ReachedIcon(call, iconId, IconType::Scenario);
    // The flag is set as it is read, so the ten diamonds come with the first reading alone.
    const int diamonds = std::exchange(call.player.labyrinth.places[iconId].isCleared, true) ? 0 : StoryDiamonds;
    Give(call, {Kind::Diamond, 0, diamonds});
    return List(SubResult::Success, List(diamonds));
}

const Subject sortieRules({
    {"/labyrinth_quest/start", Start},
    {"/labyrinth_quest/battle", BeginBattle},
    {"/labyrinth_quest/end", End},
    {"/labyrinth_quest/scenario", ReadStory},
});

} // namespace

} // namespace server
