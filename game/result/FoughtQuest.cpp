/*
 * Looks the fought quest up afresh on each call and stores nothing. DueEpilogue must therefore be
 * asked while `isClearedQuest` still tells the state before this win.
 */
#include "game/result/FoughtQuest.h"

#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/quests/ScenarioData.h"

namespace game::FoughtQuest {
namespace {

constexpr int FALLBACK_BATTLE = 1;

const QuestListData* Quest()
{
    return Tables().GetQuestListDataTable().Find(Share::Get().saveQB.questId);
}

} // namespace

std::string DueEpilogue()
{
    const bool isFirstWin = Quest() && !Share::Get().saveQB.isHard && !Share::Get().save.isClearedQuest;
    // An epilogue ID without a scenario row counts as none.
    return isFirstWin && Tables().GetScenarioDataTable().Contains(Quest()->epilogue_id) ? Quest()->epilogue_id : "";
}

int MissionId(int battleId, int index)
{
    // Only the ID 0 falls back to battle 1; another ID without a row gives mission 0.
    const QuestBattleData* battle = Tables().GetQuestBattleDataTable().Find(battleId != 0 ? battleId : FALLBACK_BATTLE);
    return battle ? battle->GetMissionId(index) : 0;
}

} // namespace game::FoughtQuest
