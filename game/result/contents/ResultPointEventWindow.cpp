/*
 * Turns a point total into pages, each pairing a reward just reached with the step after it.
 * SetParam stores the points, lists the pages, fills in the totals and shows the first page;
 * TurnPage then shows one more after each close until listReward is empty. The pages hold pointers
 * into the master table, which must outlive them.
 */
#include "game/result/contents/ResultPointEventWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/core/rules/KindParamExt.h"
#include "game/core/rules/Rewards.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/present/RewardIcon.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/MainPoolManager.h"

namespace game {
namespace {

using Step = EventRewardData::Param;

std::vector<const Step*> StepsOf(int eventId)
{
    std::vector<const Step*> steps;
    if (const EventRewardData* table = Tables().GetEventRewardData().Find(EventRewardType::ACHIVEMENT_POINT)) {
        for (const Step& step : table->dicEventReward) {
            // Steps without a reward are left out, as SetIcon reads the first reward unchecked.
            if (step.event_id == eventId && !step.listReward.empty())
                steps.push_back(&step);
        }
    }
    std::ranges::stable_sort(steps, {}, &Step::need_val);
    return steps;
}

} // namespace

REGISTER(ResultPointEventWindow)

void ResultPointEventWindow::SetParam(const PointEventParam& points)
{
    if (points.eventId == 0) {
        SetNotParam();
        return;
    }
    NoteParam();
    param = points;
    ListRewards();
    ShowPoints();
    SetReward(true);
}

void ResultPointEventWindow::ListRewards()
{
    const std::vector<const Step*> steps = StepsOf(param.eventId);
    const auto stepAt = [&](auto place) { return place != steps.end() ? *place : nullptr; };
    // The first step whose need is above the total, so a need equal to the total counts as
    // reached.
    const auto ahead = std::ranges::upper_bound(steps, param.nowPointA, {}, &Step::need_val);
    listReward.clear();
    for (auto step = steps.begin(); step != ahead; ++step) {
        // Reached by this gain and not before it. With steps at 100, 200 and 300, a total of 250
        // and a gain of 200, the total was 50, so the pages are 100 with 200 next, and 200 with
        // 300 next. A gain of 30, from 220, reaches nothing and leaves one page with only 300
        // ahead.
        if ((*step)->need_val > param.nowPointA - param.addPointA)
            listReward.push_back({*step, stepAt(step + 1)});
    }
    // SetReward takes the front page, so there has to be at least one.
    if (listReward.empty())
        listReward.push_back({nullptr, stepAt(ahead)});
}

void ResultPointEventWindow::ShowPoints()
{
    texAddPointA->text = fmt::format("+{}pt", param.addPointA);
    texAfterPointA->text = std::to_string(param.nowPointA);

    const ItemListData* currency = Tables().GetItemListDataTable().Find(Utils::GetPointEventItemID(param.eventId));
    SetActive(objCurrency, currency != nullptr);
    if (!currency)
        return;
    texAddPointB->text =
        fmt::format("+{}{}", param.addPointB, KindParamExt::NumName(KindParam::Category::Item, currency->id));
    texAfterPointB->text = std::to_string(Utils::GetItemNum(currency->id)); // with what the chests held
    texAddPointNameB->text = "【" + currency->name + "】";
    texAfterPointNameB->text = currency->name;
    ShowPicture(*imageCurrency, PictureAddress::GetItemIconURL(currency->id));
}

void ResultPointEventWindow::SetReward(bool isFirst)
{
    // Copied out before the erase, which destroys the page.
    const auto [reached, next] = listReward.front();
    listReward.erase(listReward.begin());
    SetActive(objMiddle, isFirst);
    textTitle->text = isFirst ? "獲得ポイント" : "確認";

    SetActive(objGet, reached != nullptr);
    if (reached) {
        SetIcon(*reached, *iconGet, *textGetNum);
        textGetPoint->text = fmt::format("{}pt報酬", reached->need_val);
    }
    SetActive(objNext, next != nullptr);
    SetActive(objComp, next == nullptr);
    if (next)
        SetIcon(*next, *iconNext, *textNextNum);
    // An early page may name a next step that is already reached: 200 at a total of 250 gives -50,
    // shown as 0.
    textNextPoint->text =
        next ? fmt::format("あと{}pt", std::max<int64_t>(next->need_val - param.nowPointA, 0)) : "あと 0pt";
}

void ResultPointEventWindow::SetIcon(const Step& step, RewardIcon& icon, Text& amount) const
{
    const RankingReward& reward = step.listReward.front();
    icon.UpdateIcon(*Manager().poolManager, reward.type, reward.mid);
    amount.text = fmt::format("×{}", reward.num);
}

bool ResultPointEventWindow::TurnPage()
{
    if (listReward.empty())
        return false;
    SetReward(false);
    return true;
}

} // namespace game
