/*
 * Looks up the restriction of a quest or union boss in the master tables and shows its name in the
 * label.
 */
#include "game/spending/RestrictionObject.h"

#include "engine/ui/Text.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/UnionData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/quest/data/Restriction.h"

namespace game {

REGISTER(RestrictionObject)

void RestrictionObject::Set(int questId, bool isHard)
{
    Show(RestrictionOf(Tables().GetQuestListDataTable().At(questId), isHard));
}

void RestrictionObject::Set(int unionId)
{
    Show(Tables().GetQuestRestrictionDataTable().Find(
        Tables().GetUnionBattleBossDataTable().At(unionId).restriction_id));
}

void RestrictionObject::Show(const QuestRestrictionData* restriction)
{
    // A null record and one with id 0 both mean no restriction and hide the object; only null must
    // also skip the text, as there is no name to read.
    Host().SetActive(restriction && restriction->id != 0);
    if (restriction)
        criteria->text = fmt::format("<size=18px><color=red>{}</color></size>", restriction->name);
}

} // namespace game
