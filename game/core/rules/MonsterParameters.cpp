/*
 * Fills a monster's record from its master row, with attack and hit points grown to the given
 * level and the other figures copied unchanged.
 */
#include "game/core/rules/MonsterParameters.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/model/Chara.h"

namespace game::Utils {
namespace {

// The grouping matters: the server expects exactly these 32-bit results.
float Grown(int baseValue, float share, float acceleration, int lv)
{
    // At level 1 the growth falls away and the base remains. A base of 100 with a share of 0.1 and
    // an acceleration of 0.5 gives 100 + 10 * (10 + 5) = 250 at level 11.
    auto base = static_cast<float>(baseValue);
    auto levels = static_cast<float>(int64_t{lv} - 1);
    return base + levels * (base * share + levels * acceleration);
}

} // namespace

void SetMonsterParam(Chara& chara, int monsterId, int lv)
{
    const MonsterData& row = Tables().GetMonsterDataTable().At(monsterId);
    chara.masterId = monsterId;
    chara.attack = engine::ToInt(Grown(row.attack, row.coef_attack, row.gro_coef_attack, lv));
    // Both are set together, so the monster starts with full hit points.
    chara.hp = chara.hpMax = ToInt64(Grown(row.hp, row.coef_hp, row.gro_coef_hp, lv));
    chara.defense = row.defense;
    chara.speed = row.speed;
    chara.criticalPercent = row.critical_percent;
    chara.evasionPercent = row.evasion_percent;
    chara.physicalResist = row.physical_resist;
    chara.magicResist = row.magic_resist;
    chara.poisonResist = row.poison_resist;
    chara.paralysisResist = row.paralysis_resist;
    chara.phantomResist = row.phantom_resist;
    chara.silentResist = row.silent_resist;
    chara.sleepResist = row.sleep_resist;
}

} // namespace game::Utils
