// The sample players in a union battle. Three of them tire the easiest boss out by themselves in about three minutes;
// against a harder one they hit less and fall sooner.

#include "server/rules/UnionBattle.h"

namespace server {
namespace {

constexpr int SecondsStanding = 300, SummonSeconds = 30;
constexpr int SecondsForAnAttack = 40; // a party's whole attack: they leave most of the fight to the real players
constexpr int SecondsUntilAnInvitation = 40; // that one holds a ready summon back for a real player's burst
constexpr int SecondsOfASummon = 8; // as many ordinary ones as its damage is worth
constexpr int SecondsUntilAHostContinues = 5;
constexpr int BreakPoints = 2, BlockPoints = 3; // a second
constexpr std::array Stamps = {1, 5, 3, 2}; // by slot

void UseSummon(UnionBattle& battle, int slot, int damage)
{
    Fighter& fighter = battle.fighters[slot];
    const int id = fighter.who.summon.id;
    const int readyAt = fighter.summonAt + SummonSeconds;
    fighter.isSummonReady = {battle.clock >= readyAt, battle.clock >= SummonSeconds};
    const bool joins = !battle.burst.empty() && battle.Left(battle.burstEnd) < UnionBattle::BurstSeconds - 2 * slot;
    if (id == 0 || !fighter.isSummonReady[0] || !(joins || battle.clock >= readyAt + SecondsUntilAnInvitation))
        return;
    battle.Summon(slot, id, 0);
    battle.Summon(slot, id, damage);
    battle.Announce({Feat::Type::Summon, slot, id});
    fighter.damage += damage;
    fighter.summonAt = battle.clock;
}

// As a host, one pays for a single continue.
void LieDown(UnionBattle& battle, int slot)
{
    const int waited = UnionBattle::ContinueSeconds - battle.Left(battle.continueEnd);
    if (battle.continueEnd == 0)
        battle.Cheer(slot);
    else if (slot == 0 && battle.continues == 0 && waited >= SecondsUntilAHostContinues)
        battle.Continue();
}

} // namespace

void LetSampleFight(UnionBattle& battle, int slot)
{
    Fighter& fighter = battle.fighters[slot];
    if (fighter.hp == 0)
        return LieDown(battle, slot);

    const int hardship = 1 + battle.difficulty;
    const int damage = fighter.who.attack / SecondsForAnAttack / hardship;
    fighter.damage += damage;
    fighter.breakPoints += battle.Left(battle.breakEnd) == 0 ? BreakPoints : 0;
    fighter.blockPoints += battle.hasAura ? BlockPoints : 0;
    UseSummon(battle, slot, damage * SecondsOfASummon);
    if (battle.clock % 50 == 6 + 3 * slot)
        battle.ShowStamp(slot, Stamps[slot]);

    fighter.hp = std::max(fighter.hp - 1 - fighter.who.hp * hardship / (SecondsStanding - 20 * slot), 0);
    fighter.cheerAt = battle.clock + UnionBattle::CheerSeconds;
}

} // namespace server
