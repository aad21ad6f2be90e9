// The evolution tree. Which icons touch which is drawn by the client and not checked here.

#include "server/rules/Growth.h"
#include "server/rules/Levels.h"
#include "server/rules/Stock.h"

#include <fmt/format.h>

namespace server {
namespace {

// What the master_data_id of a STATUS icon points to.
constexpr Table Statuses{"EvolTreeStatus"};

constexpr int CostSlots = 4;
// With any other code a shortage of materials makes Acquire refuse.
constexpr int PayShortageWithDiamonds = 1;

using Icons = std::array<bool, TreeIcons>;

int MapId(Call& call, int64_t unitId, int level)
{
    // Levels count from 1. A level without a column reads as 0, by which Acquire knows that the
    // tree ends.
    return call.tables.At(Master::Trees, unitId).Int(fmt::format("map_id{}", level));
}

const Row& IconOf(Call& call, int64_t unitId, int level, int slot)
{
    const Row& map = call.tables.At(Master::TreeMaps, MapId(call, unitId, level));
    // Slots count from 0 and columns from 1, so slot 0 is icon_id1.
    return call.tables.At(Master::TreeIcons, map.Int(fmt::format("icon_id{}", slot + 1)));
}

// What a set of icons asks for together. Level and technic are the highest demand of any icon,
// while costs add up: 3 and 4 of one material become one stack of 7.
struct Needs {
    int level = 0;
    int technic = 0;
    std::map<std::pair<Kind, int>, int> stacks;
};

Needs NeedsFor(Call& call, int64_t unitId, const Icons& wanted)
{
    const Unit& unit = call.OwnedUnit(unitId);
    Needs needs;
    for (int slot = 0; slot < TreeIcons; ++slot) {
        // The wanted icons are the whole state after the change, so those already acquired must be
        // among them.
        Require(wanted[slot] || !unit.treeIcons[slot], "an icon cannot be given back");
        if (!wanted[slot] || unit.treeIcons[slot])
            continue;
        // Only icons of the level the unit is at can be acquired, and only the new ones are
        // charged.
        const Row& icon = IconOf(call, unitId, unit.treeLevel, slot);
        needs.level = std::max(needs.level, icon.Int("need_level"));
        needs.technic = std::max(needs.technic, icon.Int("need_technic"));
        for (const Goods& cost : icon.Slots(CostSlots, "item_type{}", "item_id{}", "item_num{}"))
            needs.stacks[{cost.kind, cost.id}] += cost.count;
    }
    return needs;
}

// Lowers the materials in the price to what the player has, and returns the diamonds that make up for the rest.
int ReplaceShortage(Call& call, std::vector<Goods>& price)
{
    int diamonds = 0;
    for (Goods& goods : price) {
        // Compares with the whole stock, which is right because the price names each stack once.
        const int missing = goods.count - Count(call.player, goods.kind, goods.id);
        if (goods.kind == Kind::Material && missing > 0) {
            // If 10 are needed, 7 are owned and one costs 5 diamonds, this adds 15 diamonds and
            // leaves 7 in the price. Other kinds keep their full count, and Pay refuses them when
            // they are short.
            diamonds += missing * call.tables.At(Master::Materials, goods.id).Int("evoltree_diamond");
            goods.count -= missing;
        }
    }
    // A material the player has none of is now at 0 and would only clutter the reply.
    std::erase_if(price, [](const Goods& goods) { return goods.count == 0; });
    return diamonds;
}

// Values of the same type add up over the icons. Other types change nothing.
void AddStatus(TreeGains& gains, const Row& status)
{
    if (status.Text("evol_type") == "HP")
        gains.hp += status.Int("value");
    else if (status.Text("evol_type") == "ATTACK")
        gains.attack += status.Int("value");
}

// The common path of both requests: work out the needs, turn them into a price, pay it, then set
// the icons.
Value Acquire(Call& call, const Icons& wanted, int diamondCode)
{
    const int64_t unitId = call.request[0].Long();
    Unit& unit = call.OwnedUnit(unitId);
    Needs needs = NeedsFor(call, unitId, wanted);
    Require(UnitLevel(call, unitId) >= needs.level, "the unit's level is too low");
    if (needs.technic > unit.technic) {
        // Missing technic is bought with items, one for each point: a need of 30 with 25 reached
        // costs 5. They are added to the stack, since an icon may cost the same item.
        needs.stacks[{Kind::Item, TechnicItemFor(call, unitId)}] += needs.technic - unit.technic;
        unit.technic = needs.technic;
    }

    std::vector<Goods> price;
    for (const auto& [stack, count] : needs.stacks)
        price.push_back({stack.first, stack.second, count});
    // Must follow the technic items, so that the price is complete. Those are items, not
    // materials, and are never replaced by diamonds.
    const int diamonds = diamondCode == PayShortageWithDiamonds ? ReplaceShortage(call, price) : 0;
    Require(Pay(call.player, price) && PayDiamonds(call.player, diamonds), "the player cannot pay for the icons");

    unit.treeIcons = wanted;
    // A full level leads to the next with no icons yet. On the last level there is no further map,
    // so the icons stay set.
    if (std::ranges::all_of(wanted, std::identity()) && MapId(call, unitId, unit.treeLevel + 1) != 0) {
        ++unit.treeLevel;
        unit.treeIcons = {};
    }
    // Shows the state after a level-up, and the price as it was really taken, without what
    // diamonds replaced.
    return List(unit.treeLevel, ListOf(unit.treeIcons),
        ListOf(price, [](const Goods& used) { return List(used.kind, used.id, used.count); }),
        diamonds > 0 ? List(call.player.paidDiamonds, call.player.freeDiamonds, diamonds) : List());
}

Value AcquireSome(Call& call)
{
    Icons wanted;
    // Sets every slot, which is needed because the array starts uninitialized.
    for (int slot = 0; slot < TreeIcons; ++slot)
        wanted[slot] = call.request[1][slot].Bool();
    return Acquire(call, wanted, call.request[2].Int());
}

Value AcquireAll(Call& call)
{
    Icons wanted;
    // Naming icons that are already acquired is harmless, as NeedsFor skips them.
    wanted.fill(true);
    return Acquire(call, wanted, call.request[1].Int());
}

Value GetTree(Call& call)
{
    const Unit& unit = call.OwnedUnit(call.request[0].Long());
    return List(unit.treeLevel, ListOf(unit.treeIcons, [](bool isAcquired) { return isAcquired ? 1 : 0; }));
}

} // namespace

TreeGains GainsOfTree(Call& call, int64_t unitId)
{
    const Unit& unit = call.OwnedUnit(unitId);
    TreeGains gains;
    // Runs through all icons of all levels up to the present one, numbered in one row: place 0 is
    // slot 0 of level 1, place TreeIcons is slot 0 of level 2.
    for (int place = 0; place < unit.treeLevel * TreeIcons; ++place) {
        const int level = place / TreeIcons + 1, slot = place % TreeIcons;
        // Earlier levels were left only when full, so just the present one has to be checked icon
        // by icon.
        if (level == unit.treeLevel && !unit.treeIcons[slot])
            continue;
        const Row& icon = IconOf(call, unitId, level, slot);
        const std::string type = icon.Text("icon_type");
        // Skill and ability icons name the level they lead to, so the highest counts and the order
        // does not matter. Status icons add up instead.
        if (type == "SKILL")
            gains.skill = std::max(gains.skill, icon.Int("next_level"));
        else if (type == "ABILITY")
            gains.ability = std::max(gains.ability, icon.Int("next_level"));
        else if (type == "STATUS")
            AddStatus(gains, call.tables.At(Statuses, icon.Int("master_data_id")));
    }
    return gains;
}

const Subject treeRules({{"/evoltree/get", GetTree}, {"/evoltree/set", AcquireSome}, {"/evoltree/setAll", AcquireAll}});

} // namespace server
