/*
 * Works out the hp and attack of a party from the tables, and makes up the players whom the server
 * plays. StrengthOf goes through the first party and lets AddUnit add each unit's grown figures,
 * its tree and its ability, then what it wears; abilities all end in AddAbility, which sorts a
 * value by its type. SamplePlayer goes the other way and derives a whole player from a rank and a
 * partner. Both work through a Call made for that player, so that units and equipment are looked
 * up there and not with the caller.
 */
#include "server/rules/Forces.h"

#include "server/rules/Growth.h"
#include "server/rules/Levels.h"
#include "server/rules/Withdrawals.h"

#include <fmt/format.h>

#include <cmath>
#include <cstdlib>

namespace server {
namespace {

constexpr Table Abilities{"AbilityData"}; // the general ones by the number of their type
constexpr Table WeaponGrowth{"WeaponStrengthData", "str_val"};
constexpr int UnitExpPerPlayerExp = 35; // as quests give it
constexpr int RanksPerLimitBreak = 20, RanksBetweenUnits = 3;
constexpr int FirstOwnWeapon = 3000; // of unit 0
// In the order of the party's slots; the first gives way to a partner who isn't among them.
constexpr std::array<int, PartySize> Companions = {424, 425, 21, 25, 29, 421};

// In 32-bit floats, as the client works it out.
int Grown(const Row& unit, const char* base, const char* growth, int level)
{
    const auto figure = [&](const char* column) { return std::strtof(unit.Text(column).c_str(), nullptr); };
    // Level 1 has the bare base, and fractions are cut off: base 100 and growth 2.5 make 107 at
    // level 4.
    return static_cast<int>(figure(base) + figure(growth) * static_cast<float>(level - 1));
}

// Types other than these add nothing, and ALL_STATUS_UP adds the value to both figures.
void AddAbility(Call& call, Strength& strength, int id, int value)
{
    const std::string type = call.tables.At(Abilities, id).Text("ability_type");
    if (type == "HP_UP" || type == "HP_SMALL" || type == "ALL_STATUS_UP")
        strength.hp += value;
    if (type == "ATTACK_UP" || type == "ATTACK_SMALL" || type == "ALL_STATUS_UP")
        strength.attack += value;
}

// The ability that was granted to a weapon doesn't grow with it.
void AddWeapon(Call& call, Strength& strength, const Equipment& weapon)
{
    // In the order of the names given to Enumerator below, whose result is the index.
    constexpr const char* Curves[] = {"grow1_fast", "grow2_bansei", "grow3_normal", "grow4_special"};
    const Row& design = call.tables.At(Master::Weapons, weapon.id);
    const char* curve = Curves[design.Enumerator("grow_type", {"Fast", "Bansei", "Normal", "Special"})];
    const double factor = std::atof(call.tables.At(WeaponGrowth, weapon.strength).Text(curve).c_str());
    // Whole thousandths let the rest be done in integers, rounding down: a factor of 1.255 turns
    // an attack of 333 into 417.
    const auto thousandths = static_cast<int>(std::lround(1000 * factor));
    const auto grown = [&](const char* column) { return design.Int(column) * thousandths / 1000; };
    strength.attack += grown("attack");
    AddAbility(call, strength, design.Int("ability1"), grown("ability1_base"));
    if (weapon.ability != 0) {
        // The number of the granted ability is part of the column's name: 2 reads abi2_type and
        // abi2_value.
        const std::string granted = fmt::format("abi{}_", weapon.ability);
        AddAbility(call, strength, design.Int(granted + "type"), design.Int(granted + "value"));
    }
}

void AddAccessory(Call& call, Strength& strength, const Equipment& accessory)
{
    // An accessory's strength isn't looked at: both abilities count with their base values.
    const Row& design = call.tables.At(Master::Accessories, accessory.id);
    AddAbility(call, strength, design.Int("ability1"), design.Int("ability1_base"));
    AddAbility(call, strength, design.Int("ability2"), design.Int("ability2_base"));
}

void AddUnit(Call& call, Strength& strength, int64_t id)
{
    const Row& row = call.tables.At(Master::Units, id);
    const TreeGains tree = GainsOfTree(call, id);
    strength.hp += Grown(row, "base_hp", "gro_hp", UnitLevel(call, id)) + tree.hp;
    strength.attack += Grown(row, "base_atk", "gro_atk", UnitLevel(call, id)) + tree.attack;
    const int ability = row.Int("ability_id");
    // The tree decides which column holds the ability's value, so an ability of 3 there reads
    // min_lv3.
    AddAbility(call, strength, ability, call.tables.At(Abilities, ability).Int(fmt::format("min_lv{}", tree.ability)));

    const Unit& unit = call.OwnedUnit(id);
    // 0 means that nothing is worn.
    if (unit.weapon != 0)
        AddWeapon(call, strength, call.OwnedEquipment(unit.weapon));
    if (unit.accessory != 0)
        AddAccessory(call, strength, call.OwnedEquipment(unit.accessory));
}

} // namespace

Strength StrengthOf(const Call& call, Player& player)
{
    Call theirs = call.As(player);
    Strength strength;
    for (const int64_t id : player.parties[0].units) {
        try {
            // AddUnit works on a copy, so a refusal halfway through leaves no part of that unit in
            // the sum.
            Strength more = strength;
            if (id != 0)
                AddUnit(theirs, more, id);
            strength = more;
        } catch (const Refusal&) {
            // A unit that the tables tell only half of counts for nothing. It would keep everybody out of a login.
        }
    }
    return strength;
}

Player SamplePlayer(const Call& call, int rank, int partner)
{
    Player player;
    Call theirs = call.As(player);
    player.exp = call.tables.At(Master::PlayerRanks, rank).Long("sum_str");
    player.partner = partner;

    auto party = Companions;
    // Partner 21 is a companion already and keeps slot 2, as no unit may stand in the party twice.
    // Partner 7 would replace 424.
    if (std::ranges::count(party, partner) == 0)
        party[0] = partner;
    std::ranges::copy(party, player.parties[0].units.begin());
    for (int slot = 0; slot < PartySize; ++slot) {
        const int id = party[slot];
        // The unit's number is also the key of its weapon: unit 424 wears equipment 424, which is
        // of design 3424.
        player.equipment[id] = {.id = FirstOwnWeapon + id};
        player.units[id].weapon = id;
        // Later slots are a little ahead: at rank 50 the first four units have limit 2 and the
        // last two limit 3. It stops at 4.
        player.units[id].limit = std::min((rank + slot * RanksBetweenUnits) / RanksPerLimitBreak, 4);
    }
    FollowTables(player, call.tables);
    for (const auto& [id, unit] : player.units)
        AddUnitExp(theirs, id, UnitExpPerPlayerExp * player.exp);
    return player;
}

} // namespace server
