/*
 * Draws the card from a master id and an arousal alone: the icon goes through the inherited slot,
 * and the skill's name and description come from a Summon that is worked out anew on each call.
 */
#include "game/party/support/SupportSummon.h"

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/rules/SummonParameters.h"
#include "game/model/CharaIconParam.h"
#include "game/model/Summon.h"

namespace game {

REGISTER(SupportSummon)

void SupportSummon::Set(MainPoolManager& pool, int masterId, int arousal, bool isFriend)
{
    SummonIconParam icon;
    icon.Set(masterId, arousal, false, 0);
    Draw(pool, icon);

    Summon summon;
    Utils::SetParamSummon(summon, masterId, arousal);
    skillText->text = summon.skill.name;
    descriptionText->text = summon.skill.description;
    SetActive(friendMark, isFriend);
}

} // namespace game
