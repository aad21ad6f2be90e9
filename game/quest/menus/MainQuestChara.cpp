/*
 * Lists the characters that have quests of their own, with their progress, in the order the player
 * chose. NodesOf joins the tables, the progress and the owned units into nodeList;
 * UpdateQuestCharaSort derives sortNodeList from it, and that is the list clicks refer to. A new
 * sort can therefore start from nodeList without reading the tables again.
 */
#include "game/quest/menus/MainQuestChara.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/quest/list/MainQuestList.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/sorting/ListSort.h"
#include "game/ui/sorting/PageSort.h"

namespace game {

REGISTER(MainQuestChara)

namespace {

using Node = MainQuestChara::Node;
using Quest = MainQuestData::Quest;

void TakeQuests(Node& node, const std::vector<Quest>& quests, int total)
{
    // A story has no missions to complete, so it is done once it isn't new.
    const auto isDone = [](const Quest& each) {
        return !each.newFlag && (each.missionComplete || !HasBattle(each.Master()));
    };
    node.open = true;
    // Counts quests that are open but not cleared yet.
    node.newCount = std::ranges::count(quests, false, &Quest::clearFlag);
    // The quests still to open: with 5 in the table and 3 open, this is 2.
    node.notClearQuest = total - static_cast<int>(quests.size());
    if (std::ranges::all_of(quests, isDone))
        node.missionState = node.notClearQuest == 0 ? Node::MissionState::AllDone : Node::MissionState::OpenOnesDone;
}

} // namespace

// Ranks by what is left to do. 5 has an uncleared open quest. With those cleared, 4 has missions
// left and quests to open, 3 just quests to open, 2 just missions, and 1 nothing. 0 remains for a
// character that isn't open.
int MainQuestChara::Node::NotAchievedPriority() const
{
    if (newCount >= 1)
        return 5;
    if (missionState == MissionState::AllDone)
        return 1;
    if (notClearQuest >= 1)
        return missionState == MissionState::OpenOnesDone ? 3 : 4;
    return missionState == MissionState::None && open ? 2 : 0;
}

std::vector<Node> MainQuestChara::NodesOf(const MainQuestData& progress)
{
    // All by character.
    std::map<int, const UnitListData*> units;
    std::map<int, std::vector<Quest>> openQuests;
    std::map<int, int> totals;
    std::map<int, int64_t> times;
    for (const UnitListData& unit : Tables().GetUnitListDataTable()) {
        if (unit.is_chara_quest)
            units.try_emplace(unit.chara_id, &unit);
    }
    for (const Quest& quest : progress.charaQuestList)
        openQuests[quest.Master().chara_id].push_back(quest);
    // Adds 1 for a character quest and 0 for other types.
    for (const QuestListData& row : Tables().GetQuestListDataTable())
        totals[row.chara_id] += row.quest_type == QuestType::Character;
    for (const auto& owned : Share::Get().param.stockUnitInfoList) {
        // The newest acquisition among the character's units. A character without one gets time 0
        // below.
        int64_t& latest = times[Tables().GetUnitListDataTable().At(owned->masterId).chara_id];
        latest = std::max(latest, owned->unixGetTime);
    }

    std::vector<Node> nodes;
    for (const auto& [charaId, unit] : units) {
        Node& node = nodes.emplace_back(Node{.listData = unit, .unixTime = times[charaId]});
        if (openQuests.contains(charaId))
            TakeQuests(node, openQuests[charaId], totals[charaId]);
    }
    // Open characters come first; within both parts the order by character id from the map is
    // kept.
    std::ranges::stable_partition(nodes, &Node::open);
    return nodes;
}

Task MainQuestChara::CoInit(PageParam param)
{
    co_await CoEnter(param);
    // Has to come before the list is built, which reads the sort settings.
    co_await sort->CoInit(mainManager, {SortPageType::QuestChara_CharaQuest});
    nodeList = NodesOf(*questParam);
    UpdateQuestCharaSort(posScroll);
    BasePageStagind::Init(param);
}

void MainQuestChara::UpdateQuestCharaSort(float scrollPosition)
{
    ListSort::Rows<CharaQuestSort> rows;
    // The row carries a copy of the node beside its sort keys, and the copy is taken out again
    // after sorting.
    for (const Node& node : nodeList)
        rows.push_back({node, node.unixTime, node.NotAchievedPriority(), node.open, node.listData->job});
    sortNodeList.clear();
    for (const auto& row : ListSort::SortCharaQuest(rows, sort->Settings<CharaQuestSort>()))
        sortNodeList.push_back(std::any_cast<Node>(row.obj));

    // One scroll item is a line of several characters, so the count is rounded up: 10 characters
    // in 4 columns need (10 + 3) / 4 = 3 lines.
    const int columns = infinite->ItemBase().GetChildCount();
    infinite->SetItemCount((static_cast<int>(sortNodeList.size()) + columns - 1) / columns, scrollPosition);
}

void MainQuestChara::OnClickNodeButton(int nodeIndex)
{
    // Saved before leaving, since CoInit passes it back to the list.
    posScroll = infinite->GetScrollPosition();
    MainQuestList::SetParamCharaQuest(*mainManager, 0, sortNodeList.at(nodeIndex).listData->chara_id, true);
    Go(SubPage::QuestList);
}

void MainQuestChara::OnClickBack()
{
    PlaySound("WindowClose");
    GoBack(SubPage::QuestHome, Pages().IsSetPageBefore() ? FadeType::None : FadeType::Page);
}

} // namespace game
