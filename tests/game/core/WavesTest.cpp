/*
 * Checks what is derived from the waves of a battle: the element and boss mark that sum up a wave,
 * and the drops and wave rows gathered for a whole battle. The tests put small tables in place and
 * pass records or battle ids to the functions.
 */
#include "tests/support/Game.h"

#include "game/core/rules/Waves.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/quests/QuestBattleData.h"

namespace game {
namespace {

using namespace Utils;
using ElementParam::Element;
using KindParam::Category;

using Waves = BareGame;

TEST_F(Waves, AWaveShowsItsBossOrItsMostFrequentElement)
{
    constexpr int HOT = 1, WET = 2, BOSS = 1;
    SetTable(&MonsterData::id, {{.id = HOT, .element = Element::FIRE}, {.id = WET, .element = Element::WATER}});
    // Bosses outrank numbers, so one fire boss beats two water monsters, and of two bosses the
    // later one decides. A tie of one each goes to FIRE, which comes first. A boss mark on monster
    // id 0 does not count, as the slot is empty.
    const std::pair<std::array<QuestWaveData::Monster, 3>, WaveSummary> cases[] = {
        {{{{HOT}, {WET}, {WET}}}, {Element::WATER, false}},
        {{{{}, {HOT}, {WET}}}, {Element::FIRE, false}},
        {{{{HOT, BOSS}, {WET}, {WET}}}, {Element::FIRE, true}},
        {{{{HOT, BOSS}, {WET}, {WET, BOSS}}}, {Element::WATER, true}},
        {{{{0, BOSS}}}, {Element::NONE, false}},
    };
    for (const auto& [monsters, summary] : cases)
        EXPECT_EQ(GetWaveElementAndBoss({.monsters = monsters}), summary);
}

TEST_F(Waves, AMissingWaveSpoilsTheBattleButNotItsListOfDrops)
{
    QuestWaveData first{.wave_id = 1}, second{.wave_id = 2};
    // The same material drops in both waves, so the list must name it once, at its first place.
    first.monsters[0].drops[0] = second.monsters[2].drops[3] = {Category::Material, 100};
    second.monsters[0].drops[0] = {Category::Item, 100};
    // Wave 9 has no row. GetDrop passes over it and still collects from 1 and 2, whereas
    // GetWaveData gives nothing at all for this battle.
    QuestBattleData battle{.battle_id = 1, .wave = {1, 9, 2}};
    SetTable(&QuestWaveData::wave_id, {first, second});
    SetTable(&QuestBattleData::battle_id, {battle, {.battle_id = 2, .wave = {2, 1}}});

    EXPECT_EQ(GetDrop(battle), (std::vector<QuestWaveData::Drop>{{Category::Material, 100}, {Category::Item, 100}}));
    EXPECT_TRUE(GetWaveData(1).empty());
    // The waves follow the battle's own order 2, 1, so the second is wave 1 whatever the order in
    // the table.
    EXPECT_EQ(GetWaveData(2).at(1)->wave_id, 1);
    EXPECT_TRUE(GetRewardData(1).empty());
}

} // namespace
} // namespace game
