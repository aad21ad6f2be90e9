#include "server/rules/Forces.h"

#include "server/rules/Levels.h"

#include <cstdlib>

namespace server {
namespace {

constexpr Table Abilities{"AbilityData"};
constexpr int UnitExpPerPlayerExp = 5; // as quests give it
constexpr int RanksPerLimitBreak = 20;
constexpr int FirstOwnWeapon = 3000; // of unit 0
constexpr std::array<int, PartySize> Companions = {424, 425, 21, 25, 29, 421};

// In 32-bit floats, as the client works it out.
int Grown(const Row& unit, const char* base, const char* growth, int level)
{
    const auto figure = [&](const char* column) { return std::strtof(unit.Text(column).c_str(), nullptr); };
    return static_cast<int>(figure(base) + figure(growth) * static_cast<float>(level - 1));
}

void AddOwnAbility(Strength& strength, const Row& ability)
{
    const std::string type = ability.Text("ability_type");
    const int value = ability.Int("min_lv1");
    if (type == "HP_UP" || type == "ALL_STATUS_UP")
        strength.hp += value;
    if (type == "ATTACK_UP" || type == "ALL_STATUS_UP")
        strength.attack += value;
}

} // namespace

Strength StrengthOf(const Call& call, Player& player)
{
    Call theirs = call.As(player);
    Strength strength;
    for (const int64_t id : player.parties[0].units) {
        if (id == 0)
            continue;
        const Row& unit = call.tables.At(Master::Units, id);
        const int level = UnitLevel(theirs, id);
        strength.hp += Grown(unit, "base_hp", "gro_hp", level);
        strength.attack += Grown(unit, "base_atk", "gro_atk", level);
        AddOwnAbility(strength, call.tables.At(Abilities, unit.Int("ability_id")));
        if (const int64_t weapon = theirs.OwnedUnit(id).weapon)
            strength.attack += call.tables.At(Master::Weapons, theirs.OwnedEquipment(weapon).id).Int("attack");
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
    if (std::ranges::count(party, partner) == 0)
        party[0] = partner;
    std::ranges::copy(party, player.parties[0].units.begin());
    for (const int id : party) {
        player.equipment[id] = {.id = FirstOwnWeapon + id};
        player.units[id].weapon = id;
        player.units[id].limit = std::min(rank / RanksPerLimitBreak, 4);
        AddUnitExp(theirs, id, UnitExpPerPlayerExp * player.exp);
    }
    return player;
}

} // namespace server
