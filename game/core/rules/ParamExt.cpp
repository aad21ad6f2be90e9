/*
 * Translates enumeration values and character ids into display words, picture numbers, voice
 * numbers and asset names. Most answers come from arrays indexed by the value's own number, so
 * their order has to follow the enumeration, and at() raises for a number past the end. Asset
 * names come from the unit table or, for the story's special enemies, from a fixed list.
 * CharaId2EnemyId builds on CharaId2EnemyId2, which in turn uses CompareUnitIdentificationName.
 */
#include "game/core/rules/ParamExt.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/units/UnitListData.h"

namespace game {
namespace {

constexpr int FIRST_SPECIAL_ENEMY = 80000;
constexpr int ENEMY_WITH_UNIT_VOICE = 8;

struct SpecialEnemy {
    int iconId;
    const char* name;
};

// Ids below FIRST_SPECIAL_ENEMY never reach this list, so an entry with a smaller id would not be
// found.
constexpr SpecialEnemy SPECIAL_ENEMIES[] = {
    {80007, "bel_001"},
    {80008, "luc_001"},
    {80009, "ech_001"},
    {80010, "hal_001"},
    {80018, "god_001"},
    {999997, "kev_001"},
    {999998, "ger_001"},
    {999999, "gam_001"},
    {1000000, "air_001"},
};

} // namespace

std::string ParamExt::NotationName(UnitParam::Sex sex)
{
    return std::array{"男", "女", ""}.at(ToInt(sex));
}

// The two jobs after MAX have neither a name nor a picture.
std::string ParamExt::NotationName(UnitParam::Job job)
{
    return std::array{"騎士", "戦士", "弓士", "支援", "魔法", "回復", "", "", ""}.at(ToInt(job));
}

int ParamExt::PathId(UnitParam::Job job)
{
    // The numbers are one higher than the job's own, and -1 stands for a job without a picture.
    return std::array{1, 2, 3, 4, 5, 6, -1, -1, -1}.at(ToInt(job));
}

bool ParamExt::CheckPhysical(UnitParam::Job job)
{
    return job != UnitParam::Job::Mage && job != UnitParam::Job::Healer;
}

int ParamExt::CharaId2VoiceEnum(int charaId)
{
    // The position is the character id, from 0 to 46. Ids 0 and 26 have no voice and give -1; a
    // special enemy's id, such as 80007, raises.
    constexpr std::array VOICES{-1, 2088, 3243, 2804, 3082, 2732, 3171, 3141, 2178, 3377, 2254, 3010, 2340, 2980, 2630,
        2672, 2762, 3213, 3052, 2702, 3347, 2478, 2280, 2386, 2934, 2310, -1, 2028, 2448, 2148, 2118, 2570, 3419, 2600,
        2862, 3317, 2540, 2058, 2892, 2208, 2237, 2369, 2415, 2507, 2845, 2963, 3300};
    return VOICES.at(charaId);
}

std::string ParamExt::CompareUnitIdentificationName(int iconId)
{
    // Several units can belong to one character, so the order of the table decides whose name is
    // taken.
    for (const UnitListData& unit : Tables().GetUnitListDataTable()) {
        if (unit.chara_id == iconId)
            return unit.identification_name;
    }
    return "";
}

std::string ParamExt::CharaId2EnemyId2(int iconId)
{
    // An id of 0 skips the unit table and, being absent from the special list too, gives an empty
    // name.
    if (iconId != 0 && iconId < FIRST_SPECIAL_ENEMY)
        return CompareUnitIdentificationName(iconId);
    auto found = std::ranges::find(SPECIAL_ENEMIES, iconId, &SpecialEnemy::iconId);
    return found == std::end(SPECIAL_ENEMIES) ? "" : found->name;
}

void ParamExt::CharaId2EnemyId(int iconId, std::string& identificationName, std::string& identificationEnemyName)
{
    // The enemy name has to be set first, because the unit name is copied from it. For icon 8 both
    // are the same; for any other icon the unit name is emptied.
    identificationEnemyName = CharaId2EnemyId2(iconId);
    identificationName = iconId == ENEMY_WITH_UNIT_VOICE ? identificationEnemyName : "";
}

std::string WaponParamExt::NotationName(WeaponParam::WeaponCategory category)
{
    constexpr std::array NAMES{
        "騎士剣", "騎士槍", "戦士剣", "両手斧", "大弓", "短弓", "治療", "バフ", "スタッフ", "ロッド", "短剣", "手裏剣"};
    return NAMES.at(ToInt(category));
}

std::string WaponParamExt::GrowTypeName(WeaponParam::GrowType type)
{
    return std::array{"早熟", "晩成", "通常", "特殊"}.at(ToInt(type));
}

UnitParam::Job WaponParamExt::EquipJob(WeaponParam::WeaponCategory category)
{
    return Tables().GetWeaponJobTable().At(category).job;
}

std::string RelevanceEx::NotationName(Relevance relevance)
{
    return std::array{"あなた", "フレンド", "フレンド申請", ""}.at(ToInt(relevance));
}

int TreasureColorExt::SortPriority(TreasureColor color)
{
    // The numbers fall from 300 to 1 over the first four colours, but the fifth gets 9999, the
    // largest.
    return std::array{300, 200, 100, 1, 9999}.at(ToInt(color));
}

} // namespace game
