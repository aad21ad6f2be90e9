#include "game/quest/list/MainQuestDetailWindow.h"

#include "engine/ui/Text.h"
#include "game/core/rules/Waves.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/quests/QuestMissionData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/inventory/GoodsDetail.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/present/RewardIcon.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {

REGISTER(MainQuestDetailWindow)
REGISTER(MainQuestDetailWindowNode)

namespace {

using Category = KindParam::Category;

RarityParam::Rarity RarityOf(const QuestWaveData::Drop& drop)
{
    switch (drop.kind) {
    case Category::Unit: return Tables().GetUnitListDataTable().At(drop.masterId).rarity;
    case Category::Summon: return Tables().GetSummonListDataTable().At(drop.masterId).rarity;
    case Category::Weapon: return Tables().GetWeaponListDataTable().At(drop.masterId).rarity;
    case Category::Accessory: return Tables().GetAccessoryListDataTable().At(drop.masterId).rarity;
    case Category::Material: return Tables().GetMaterialListDataTable().At(drop.masterId).rarity;
    case Category::MagicStone: return Tables().GetTable<MagicStoneListData>().At(drop.masterId).rarity;
    default: return RarityParam::Rarity::N;
    }
}

} // namespace

std::vector<MainQuestDetailWindow::Node> MainQuestDetailWindow::DropsOf(const QuestBattleData& battle)
{
    std::vector<Node> drops;
    for (const QuestWaveData::Drop& drop : Utils::GetDrop(battle))
        drops.push_back({drop.kind, drop.masterId, RarityOf(drop)});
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
    nodeList = DropsOf(battle);

    Host().MoveToBack(); // under the windows that it opens
    UIWindowBase::Open();
    const int columns = infinite->ItemBase().GetChildCount();
    infinite->SetItemCount((static_cast<int>(nodeList.size()) + columns - 1) / columns, 0);
}

void MainQuestDetailWindow::OnClickClose()
{
    Close();
    onComplete();
}

Task MainQuestDetailWindow::OnClickPressButton(Node drop)
{
    if (drop.kind == Category::Unit)
        (co_await UnitDetailWindow::CoCreate(mainManager))->OpenNotHaveUnitDetailWindow(drop.masterId);
    else if (drop.kind == Category::Summon)
        (co_await mainManager->mainShare->CoCreate<SummonDetailWindow>())
            ->OpenNotHaveSummonDetailWindow(drop.masterId, *mainManager, 0);
    else if (drop.kind == Category::MagicStone)
        (co_await mainManager->mainShare->CoCreate<ItemDetailWindow>())
            ->OpenMagicStoneWindow(drop.masterId, 1, *mainManager);
    else
        OpenNotHaveDetail(*mainManager, drop.kind, drop.masterId);
}

void MainQuestDetailWindowNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const MainQuestDetailWindow::Node* drop = ShowEntryOf(orner->nodeList);
    if (!drop)
        return;
    icon->UpdateIcon(*orner->mainManager->poolManager, drop->kind, drop->masterId);
}

void MainQuestDetailWindowNode::OnClick()
{
    orner->Run(orner->OnClickPressButton(orner->nodeList.at(itemIndex)));
}

} // namespace game
