// The small pictures of statuses and ailments. Those of elements, jobs and races are declared in BattleUtils.h.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/SkillParam.h"

namespace engine {
class Sprite;
}

namespace game::BattleSprites {

// Types without a picture of their own share one. NONE has none, unless it is an ability's.
std::shared_ptr<Sprite> GetSprite(SkillParam::StatusType type, bool isAbility);
std::shared_ptr<Sprite> OfAilment(SkillParam::StatusType ailment); // stacked or not

} // namespace game::BattleSprites
