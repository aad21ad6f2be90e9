/*
 * Shows a quest's missions and possible drops. Open reads the tables, puts the drops in nodeList
 * and gives the scrolling list its row count. Each icon then looks up its own entry in the
 * window's nodeList by index, and a tap passes that same index back to the window.
 */
#include "game/quest/list/MainQuestDetailWindow.h"

#include "engine/ui/Text.h"
#include "game/core/rules/RewardRarity.h"
#include "game/core/rules/Waves.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/quests/QuestMissionData.h"
#include "game/present/RewardDetail.h"
#include "game/present/RewardIcon.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {

REGISTER(MainQuestDetailWindow)
REGISTER(MainQuestDetailWindowNode)

std::vector<MainQuestDetailWindow::Node> MainQuestDetailWindow::DropsOf(const QuestBattleData& battle)
{
    std::vector<Node> drops;
    for (const QuestWaveData::Drop& drop : Utils::GetDrop(battle))
        drops.push_back({drop.kind, drop.masterId, GetRewardRarity(drop.kind, drop.masterId)});
    // Pairs sort upwards, so the rarity is negated to put the highest first within a kind. Drops
    // equal in both keep the battle's order, as the sort is stable.
    std::ranges::stable_sort(drops, {}, [](const Node& each) { return std::pair(each.kind, -ToInt(each.rarity)); });
    return drops;
}

void MainQuestDetailWindow::Open(
    int questId, int battleId, std::array<bool, 3> missions, MainManager& mainManager, Callback<> onComplete)
{
    this->mainManager = mainManager;
    this->onComplete = std::move(onComplete);
    const QuestBattleData& battle = Tables().GetQuestBattleDataTable().At(battleId);
    titleText->text = Tables().GetQuestListDataTable().At(questId).quest_name;
    for (int i = 0; i < std::ssize(missions); ++i) {
        missionTexts[i]->text = Tables().GetQuestMissionDataTable().At(battle.GetMissionId(i)).text;
        SetActive(missionImages[i], missions[i]);
    }
    // Must precede SetItemCount, which takes its number from this list.
    nodeList = DropsOf(battle);

    Host().MoveToBack(); // under the windows that it opens
    UIWindowBase::Open();
    const int columns = infinite->ItemBase().GetChildCount();
    // Rounds up, so that a part-filled last row counts: 7 drops in 5 columns give (7 + 4) / 5 = 2
    // rows, and no drops give 0.
    infinite->SetItemCount((static_cast<int>(nodeList.size()) + columns - 1) / columns, 0);
}

void MainQuestDetailWindow::OnClickClose()
{
    Close();
    onComplete();
}

void MainQuestDetailWindow::OnClickPressButton(int index)
{
    const Node& drop = nodeList.at(index);
    Run(CoOpenRewardDetail(mainManager, drop.kind, drop.masterId));
}

void MainQuestDetailWindowNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const MainQuestDetailWindow::Node* drop = ShowEntryOf(orner->nodeList);
    // Cells beyond the last drop end here, such as the last 3 of 10 when there are 7 drops.
    if (!drop)
        return;
    icon->UpdateIcon(*orner->mainManager->poolManager, drop->kind, drop->masterId);
}

void MainQuestDetailWindowNode::OnClick()
{
    orner->OnClickPressButton(itemIndex);
}

} // namespace game
