/*
 * Turns statuses, ailments, elements, jobs and monster races into the small sprites of the battle
 * screen. A status type is looked up in constant tables that yield a short name, and the name is
 * loaded as a sprite from one resource folder. Ailments try a table of their own first and fall
 * back on the general one. Pictures of element and job come from the battle resource's atlas
 * instead, and a monster gets either one of those or a race picture, depending on its record.
 */
#include "game/battle/hud/BattleSprites.h"

#include "engine/format/Format.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/Resources.h"
#include "game/assets/AtlasAccessor.h"
#include "game/battle/flow/BattleResource.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/data/records/battle/MonsterData.h"

namespace game {
namespace {

using enum SkillParam::StatusType;

constexpr std::string_view GENERIC = "special";

// A row that leaves out `ofAbility` gives the generic picture when the status comes from an
// ability: POISON is "poison" for a skill but "special" for an ability.
struct StatusPicture {
    SkillParam::StatusType type;
    std::string_view ofSkill, ofAbility = GENERIC;
};

// The search takes the first match, so a second row for the same type would have no effect. A type
// without a row, such as BURN, gets the generic picture.
constexpr StatusPicture PICTURES[] = {
    {POISON, "poison"},
    {SLEEP, "sleep"},
    {PARALYSIS, "paralysis"},
    {SILENT, "silent"},
    {PHANTOM, "phantom"},
    {HP1, "hp1"},
    {BUFF_ATTACK, "attack-up"},
    {BUFF_DEFENSE, "defense-up", "physical-resist"},
    {BUFF_SPEED, "speed-up"},
    {BUFF_AILMENT_RESIST, "resist-up"},
    {BUFF_CRITICAL, "critical-up"},
    {BUFF_EVASION, "evasion-up"},
    {BUFF_POISON_RESIST, "poison-resist"},
    {BUFF_SLEEP_RESIST, "sleep-resist"},
    {BUFF_PARALYSIS_RESIST, "paralysis-resist"},
    {BUFF_SILENT_RESIST, "silent-resist"},
    {BUFF_PHANTOM_RESIST, "phantom-resist"},
    {DEBUFF_ATTACK, "attack-down"},
    {DEBUFF_DEFENSE, "defense-down"},
    {DEBUFF_SPEED, "speed-down"},
    {DEBUFF_AILMENT_RESIST, "resist-down"},
    {BUFF_FIRE_RESIST, "fire-resist"},
    {BUFF_WATER_RESIST, "water-resist"},
    {BUFF_SOIL_RESIST, "earth-resist"},
    {BUFF_WIND_RESIST, "wind-resist"},
    {BUFF_LIGHT_RESIST, "light-resist"},
    {BUFF_DARKNESS_RESIST, "dark-resist"},
    {SOMETIME_TWICE_ATTACK, "twice"},
    {SOMETIME_THREE_ATTACK, "thrice"},
    {DAMAGE_REFLECTION_FIRE, "fire-reflection"},
    {DAMAGE_REFLECTION_WATER, "water-reflection"},
    {DAMAGE_REFLECTION_SOIL, "earth-reflection"},
    {DAMAGE_REFLECTION_WIND, "wind-reflection"},
    {DAMAGE_REFLECTION_LIGHT, "light-reflection"},
    {DAMAGE_REFLECTION_DARKNESS, "dark-reflection"},
    {DAMAGE_REFLECTION_ALL, "any-reflection"},
    {REGEN, "regen"},
    {PERCENT_REGEN, "regen"},
    {HP_UP, "hp-up"},
    {SHIELD, GENERIC, "shield"},
    {FIRST_ATTACK, "first-attack", "first-attack"},
    {PHYSICAL_RESIST_UP, "physical-resist", "physical-resist"},
    {PHYSICAL_DEFENSE_UP, "physical-resist", "physical-resist"},
    {MAGIC_RESIST_UP, "magic-resist", "magic-resist"},
    {MAGIC_DEFENSE_UP, "magic-resist", "magic-resist"},
    {ALL_ELEMENT_DEFENCE, "any-resist"},
    {SUMMON_GAUGE_SHORTENING, "summon"},
    {REVENGE, GENERIC, "revenge"},
    {INSECT_POISON, GENERIC, "insect-poison"},
};

// OfAilment looks here before it turns to PICTURES. INSECT_POISON is in both tables: here it is
// "insect-poison", while GetSprite gives a skill's one the generic picture.
constexpr std::pair<SkillParam::StatusType, std::string_view> STACKED_AILMENTS[] = {{BURN, "burn"}, {FREEZE, "freeze"},
    {LACERATION, "laceration"}, {INSECT_POISON, "insect-poison"}, {DEPRESSION, "depression"}, {WEAKNESS, "weakness"},
    {CURSE, "curse"}, {BLEEDING, "bleeding"}};

std::shared_ptr<Sprite> Named(std::string_view name)
{
    return Resources::Load<Sprite>("Prefab/Battle/Status/" + std::string(name));
}

template <class Enum>
bool IsBefore(Enum value, Enum end)
{
    // The range starts at the enum's zero value and leaves out `end` itself.
    return value >= Enum{} && value < end;
}

} // namespace

std::shared_ptr<Sprite> BattleSprites::GetSprite(SkillParam::StatusType type, bool isAbility)
{
    // An ability's NONE goes on to the search, finds no row and ends with the generic picture.
    if (type == NONE && !isAbility)
        return nullptr;
    const auto* picture = std::ranges::find(PICTURES, type, &StatusPicture::type);
    if (picture == std::end(PICTURES))
        return Named(GENERIC);
    return Named(isAbility ? picture->ofAbility : picture->ofSkill);
}

std::shared_ptr<Sprite> BattleSprites::OfAilment(SkillParam::StatusType ailment)
{
    for (const auto& [type, name] : STACKED_AILMENTS) {
        if (type == ailment)
            return Named(name);
    }
    return GetSprite(ailment, false);
}

std::shared_ptr<Sprite> BattleUtils::GetUnitElementJob(
    BattleResource& resource, ElementParam::Element element, UnitParam::Job job)
{
    // Both values must lie in range before they select a picture in the atlas, so element NONE
    // gives no sprite.
    if (!IsBefore(element, ElementParam::Element::NONE) || !IsBefore(job, UnitParam::Job::MAX))
        return nullptr;
    return resource.atlasAccessor->GetAtlasElement(element, job);
}

std::shared_ptr<Sprite> BattleUtils::GetMonsterRaceSprite(
    BattleResource& resource, ElementParam::Element element, const MonsterData* monster)
{
    // A monster with a nonzero icon_id is pictured as a unit is, by element and job; the others
    // get a race picture.
    if (monster && monster->icon_id != 0)
        return GetUnitElementJob(resource, element, monster->job);
    if (!monster || !IsBefore(element, ElementParam::Element::MAX))
        return nullptr;
    // Races count from 1 in the picture names, and 0 stands for a value out of range: element 2
    // with race value 3 gives "race-2-4".
    const int race =
        IsBefore(monster->race_type, MonsterParam::RaceType::MAX) ? static_cast<int>(monster->race_type) + 1 : 0;
    return Named(Format("race-{0}-{1}", static_cast<int>(element), race));
}

} // namespace game
