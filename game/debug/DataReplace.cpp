/*
 * Overwrites single master records in memory with fixed test values. The public functions build a
 * record and hand it to Replace, which makes a new table from the old one and stores it in its
 * place. A list of the replaced keys is kept for each record type, because a test record can't be
 * counted on to be found by its own id.
 */
#include "game/debug/DataReplace.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/battle/SkillEffectData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/framework/kro/Debug.h"

namespace game::BattleUtils {

namespace {

// A test record may bear another id than its key.
template <class Row>
struct Replaced {
    std::vector<int> keys;
};

template <class Row>
void Replace(int id, Row row)
{
    const auto& old = Tables().GetTable<Row>();
    MasterDictionary<int, Row> table;
    for (const Row& each : old) {
        // Copies rows that are stored under their own id. After SummonMasterReplace(7) the row
        // under key 7 bears id 1; Find(1) then gives another row or none, so that row is skipped
        // here and copied by its key below.
        if (each.id != id && old.Find(each.id) == &each)
            table.Add(each.id, Row(each));
    }
    for (const int key : Service<Replaced<Row>>().keys) {
        if (key != id && old.Contains(key))
            table.Add(key, Row(old.At(key)));
    }
    Service<Replaced<Row>>().keys.push_back(id);
    table.Add(id, std::move(row));
    // old refers to the table that Store replaces, so the copying must be finished by now.
    Tables().Store(std::move(table));
}

} // namespace

void SkillDataReplace(int id)
{
    Debug::LogError(fmt::format("#スキルマスターデータ書き換え id={}", id));
    SkillData skill = Tables().GetSkillDataTable().At(id);
    // exchange returns the effect id that the skill had, and the record of that effect is
    // overwritten below.
    const int oldEffect = std::exchange(skill.effect_id, 69);
    skill.name = "書き換え";
    Replace(id, skill);
    SkillEffectDataReplace(oldEffect);
}

void SkillEffectDataReplace(int id)
{
    Debug::LogError(fmt::format("#SkillEffectDataReplace id={}", id));
    SkillEffectData effect;
    effect.id = id;
    effect.file_name = "ef_eleazia_skill_top";
    effect.node[0] = {.end_time = 5, .effect_type = SkillEffectData::EffectType::TRIGGER};
    Replace(id, effect);
}

void SummonMasterReplace(int id)
{
    Debug::LogError(fmt::format("#神獣マスターデータ書き換え id={}", id));
    SummonListData summon;
    // The record bears id 1 whatever key it is stored under, which is the case that Replace keeps
    // its list of keys for.
    summon.id = summon.picture_book_id = 1;
    summon.cutin_id = 4600;
    summon.model_id = 90000;
    summon.summon_name = "ペルーダ";
    summon.rarity = RarityParam::Rarity::SSR;
    summon.element = ElementParam::Element::FIRE;
    summon.summon_time = 60;
    summon.atlas_name = "atlas_0001";
    summon.skill_name = "ヴォルカノンサージ";
    summon.skill_description = "敵全体に火属性の物理大ダメージ";
    summon.skills[0] = {.id = 90101, .arousal = 1};
    summon.treaty_name = "猛火の呪印";
    summon.treaty_description = "火属性のHPが{0}%、攻撃が{1}%上昇";
    Replace(id, summon);
}

} // namespace game::BattleUtils
