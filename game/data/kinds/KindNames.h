// The built-in words, picture names and colours of the battle's kinds. Empty for a number that names none.
// The names of status types come from their table: SkillStatusType::StatusTypeName.
#pragma once

#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/MonsterParam.h"
#include "game/data/kinds/SkillParam.h"

#include <string_view>

namespace game::SkillParamExt {

std::string_view TargetTypeName(SkillParam::TargetType target);
std::string_view SkillTypeName(SkillParam::SkillType type);

} // namespace game::SkillParamExt

namespace game::ElementParamExt {

// The letter and the number that stand for the element in the names of pictures; without one the number is -1.
std::string_view PathPart(ElementParam::Element element);
int PathId(ElementParam::Element element);
std::string_view RimColor(ElementParam::Element element); // "#RRGGBBAA"
std::string_view Element2Name(ElementParam::Element2 element);

} // namespace game::ElementParamExt

namespace game::MonsterParamExt {

std::string_view AttackTypeName(MonsterParam::AttackType type);

} // namespace game::MonsterParamExt

namespace game::MonsterBBParamExt {

std::string_view StatusTypeName(MonsterBBParam::StatusType type);

} // namespace game::MonsterBBParamExt
