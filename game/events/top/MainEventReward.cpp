/*
 * Builds the current event's reward list from the master tables and shows it one tab at a time.
 * Init picks the tab group by the kind of event and prepares the scroll content; ShowList then
 * turns the chosen tab into a type, fills `steps` and resets the content. The rows hold no data of
 * their own: they look up the page above them and read their entry from `steps`, so that vector
 * has to be filled before the content is reset.
 */
#include "game/events/top/MainEventReward.h"
#include "game/present/RewardDetail.h"

#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/events/EventRewardData.h"
#include "game/data/records/events/RaidData.h"
#include "game/events/PrizeIcon.h"
#include "game/ui/lists/MeasuredList.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {
namespace {

using enum EventRewardType;

// The order is that of the toggle group's buttons, since GetTrueNum() is the index into it; a
// button without an entry here makes `at` throw.
constexpr std::array POINT_TABS{ACHIVEMENT_POINT, RANKING_POINT};
constexpr std::array RAID_TABS{ACHIVEMENT_TOTAL_DEFEAT, RANKING_TOTAL_DEFEAT, RANKING_SELF_CALL_DEFEAT};
// By EventRewardType.
constexpr std::array CAPTIONS{"累計ポイント", "累計ポイント", "累計討伐数", "レイドポイント", "自発討伐数"};

std::string BossName(int eventId)
{
    const RaidBossData* boss =
        Tables().GetRaidBossDataTable().FindFirst([&](const RaidBossData& row) { return row.event_id == eventId; });
    // An event without a boss row gives an empty name, and the title then starts at its fixed
    // words.
    return boss ? Tables().GetMonsterDataTable().At(boss->monster_id).name : "";
}

std::string TitleOf(const EventRewardData::Param& step, EventRewardType type)
{
    switch (type) {
    case ACHIVEMENT_POINT: return fmt::format("累計ポイント　{}pt", step.need_val);
    case ACHIVEMENT_TOTAL_DEFEAT: return fmt::format("{}累計討伐数　{}体", BossName(step.event_id), step.need_val);
    case RANKING_SELF_CALL_DEFEAT: return fmt::format("{}自発討伐数　{}体", BossName(step.event_id), step.need_val);
    default:
        return step.upper_val == step.need_val ? fmt::format("{}位", step.upper_val)
                                               : fmt::format("{}位　〜　{}位", step.upper_val, step.need_val);
    }
}

} // namespace

REGISTER(MainEventReward)
REGISTER(MainEventRewardNode)
REGISTER(MainEventRewardNodeParent)

std::vector<MainEventReward::RewardParam> MainEventReward::StepsOf(
    int eventId, EventRewardType type, int64_t totalPoint)
{
    std::vector<RewardParam> steps;
    for (const EventRewardData::Param& row : Tables().GetEventRewardData().At(type).dicEventReward) {
        // Only point steps can be marked as reached, and reaching the exact value counts: 500
        // points reach a step of 500.
        if (row.event_id == eventId)
            steps.push_back(
                {TitleOf(row, type), row.listReward, type == ACHIVEMENT_POINT && totalPoint >= row.need_val});
    }
    // false sorts before true, and the stable sort keeps the table's order within both groups.
    // With 250 points the steps 100, 200, 300 become 300, 100, 200.
    std::ranges::stable_sort(steps, {}, &RewardParam::isGets);
    return steps;
}

void MainEventReward::Init(PageParam param)
{
    InitStaging();
    Run(CoInit(std::move(param)));
}

Task MainEventReward::CoInit(PageParam param)
{
    const auto& event = CurrentEvent().eventListData;
    // Without an event record the page falls back to the point tabs.
    isRaid = event && event->event_type == EventDataType::RAID;
    SetActive(togglesinglePoint, !isRaid);
    SetActive(togglesingleRaid, isRaid);
    (isRaid ? togglesingleRaid : togglesinglePoint)->ChangeButtonFlag(0, false);
    // Positions are remembered only until the next Init, after which each tab starts from 0 again.
    dicScrollParam.clear();
    steps.clear();
    contentExReward->itemMax = 0;
    co_await contentExReward->CoInit();
    ShowList();
    BasePageStagind::Init(param);
}

void MainEventReward::OnClickChangeScroll()
{
    // `typeReward` still names the tab being left; ShowList overwrites it, so the position has to
    // be stored first.
    dicScrollParam[typeReward] = contentExReward->GetScrollPosition();
    ShowList();
}

// Of a raid event the player's own figures are not known.
void MainEventReward::ShowList()
{
    const int64_t points = Share::Get().param.userInfo.eventTotalPoint;
    typeReward = isRaid ? RAID_TABS.at(togglesingleRaid->GetTrueNum()) : POINT_TABS.at(togglesinglePoint->GetTrueNum());
    steps = StepsOf(CurrentEvent().Id, typeReward, points);
    contentExReward->ResetContent(static_cast<int>(steps.size()));
    // Comes after the reset, so that the position applies to the new rows. A tab not opened before
    // has no entry, and operator[] makes one of 0.
    contentExReward->SetScrollPosition(dicScrollParam[typeReward]);
    contentExReward->PlayRise();
    textTargetNumTitle->text = CAPTIONS.at(static_cast<size_t>(typeReward));
    textTargetNum->text = isRaid ? "---" : fmt::format("{}pt", points);
}

void MainEventRewardNode::UpdateNode(const RankingReward& reward, bool isGet, bool isLast)
{
    rootIcon->Set(reward.type, reward.mid);
    textRewardInfo->text = fmt::format("{}×{}", GetRewardName(reward.type, reward.mid), reward.num);
    SetActive(objGetStamp, isGet);
    SetActive(objBorder, !isLast);
}

void MainEventRewardNodeParent::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const MainEventReward::RewardParam* step = ShowEntryOf(Host().FindAbove<MainEventReward>()->steps);
    if (!step)
        return;
    textTitle->text = step->title;
    SetActive(objDark, step->isGets);
    const size_t cells = std::min(step->listReward.size(), listNode.size());
    // Runs over all cells, not just the filled ones, because the row may have shown a step with
    // more rewards before.
    for (size_t cell = 0; cell < listNode.size(); ++cell) {
        SetActive(listNode[cell], cell < cells);
        if (cell < cells)
            listNode[cell]->UpdateNode(step->listReward[cell], step->isGets, cell + 1 == cells);
    }
    // With the default sizes a step of two rewards is 58 + 2 × 103 = 264 high.
    Host().SetHeight(baseSize + rewardSize * static_cast<float>(cells));
}

} // namespace game
