/*
 * Fills the middle of the event's top page from the server's reply and the tables. Each SetUI
 * decides by the phase which buttons show, then gives the currency's item id to an EventCurrency,
 * which both panels use in the same way. The panels keep no data of the event, so a new phase
 * shows only after another SetUI.
 */
#include "game/events/top/EventHomePanels.h"
#include "game/present/RewardDetail.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/core/rules/KindParamExt.h"
#include "game/core/rules/Rewards.h"
#include "game/core/state/Stock.h"
#include "game/data/kinds/EventRewardType.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventRewardData.h"
#include "game/data/records/events/PointEventData.h"
#include "game/data/records/events/RaidData.h"
#include "game/events/EventPage.h"
#include "game/events/PrizeIcon.h"
#include "game/net/messages/events/EventPointMessages.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {
namespace {

// The two phases in which the event can no longer be played but is not yet at END.
bool IsClosing(EventNet::Phase phase)
{
    return phase == EventNet::Phase::AGGREGATING || phase == EventNet::Phase::EPILOGUE;
}

// An event without a closing story gives false in every phase.
bool OffersEpilogue(const MainEvent& event, EventNet::Phase phase)
{
    return IsClosing(phase) && event.eventTopData && !event.eventTopData->end_scenario_id.empty();
}

} // namespace

REGISTER(EventCurrency)
REGISTER(EventHomePointUI)
REGISTER(EventHomeRaidUI)

void EventCurrency::Set(int itemId)
{
    textNum->text = std::to_string(Utils::GetItemNum(itemId));
    // Id 0 stops here, before names and a picture are looked up for an item that does not exist.
    if (itemId == 0) {
        textName->text.clear();
        return ClearPicture(*imageCurrency);
    }
    textName->text = GetRewardName(KindParam::Category::Item, itemId);
    textCountName->text = KindParamExt::NumName(KindParam::Category::Item, itemId);
    ShowPicture(*imageCurrency, PictureAddress::GetItemBodyURL(itemId));
}

void EventHomePointUI::SetUI(const MainEvent& event, const ReceiveEventPointTop& top)
{
    textTotalPoint->text = std::to_string(top.pointA);
    // The two buttons are tested apart: while the event is closing, one without a closing story
    // shows neither.
    SetActive(objEventQuestButton, !IsClosing(top.phase));
    SetActive(objEpilogueButton, OffersEpilogue(event, top.phase));
    ShowRank(top);
    ShowNextReward(event.Id, top.pointA);

    // The row is used unchecked, so this panel is only for events that the point table knows. Its
    // type shows at most one of the two buttons.
    const PointEventData& dataPoint = Tables().GetPointEventDataTable().At(event.Id);
    SetActive(buttonBoxGacha, dataPoint.point_type == PointEventType::GACHA);
    SetActive(buttonExchange, dataPoint.point_type == PointEventType::EXCHANGE);
    currency->Set(Utils::GetPointEventItemID(dataPoint));
}

// While points are counted a notice replaces the rank. Otherwise rank 57 shows as 57 with its
// addition, and rank 0 as the text for unranked without it.
void EventHomePointUI::ShowRank(const ReceiveEventPointTop& top)
{
    const bool isCounting = top.phase == EventNet::Phase::AGGREGATING;
    SetActive(textAggregating, isCounting);
    SetActive(textTotalRank, !isCounting);
    SetActive(objTotalPointRankAdd, !isCounting && top.myRank != 0);
    textTotalRank->text = top.myRank == 0 ? "圏外" : std::to_string(top.myRank);
}

// Takes the first fitting step in table order, which is the nearest goal only if the steps stand
// by rising need_val. A step that is exactly reached counts as done: with 1200 points a step at
// 1200 is passed over, and one at 1500 shows 300 to go.
void EventHomePointUI::ShowNextReward(int eventId, int64_t points)
{
    const auto& steps = Tables().GetEventRewardData().At(EventRewardType::ACHIVEMENT_POINT).dicEventReward;
    const EventRewardData::Param* next = steps.FindFirst([&](const EventRewardData::Param& step) {
        return step.event_id == eventId && step.need_val > points && !step.listReward.empty();
    });
    SetActive(objNextIcon, next);
    SetActive(objComplete, !next);
    if (!next)
        return;
    textNextRewardPoint->text = fmt::format("あと\n{}pt", next->need_val - points);
    // The search skipped steps without rewards, so there is a first one; any others of the step
    // are not shown.
    rootIcon->Set(next->listReward[0].type, next->listReward[0].mid);
}

void EventHomeRaidUI::SetUI(const MainEvent& event, EventNet::Phase phase)
{
    SetActive(objEpilogueButton, OffersEpilogue(event, phase));
    // The map button gives way to the epilogue button. When the event is closing without a story
    // it stays in view, but dark and out of use.
    SetActive(objRaidMapButton, !OffersEpilogue(event, phase));
    objRaidMapButton->SetInteravtable(!IsClosing(phase));
    objRaidMapButton->ChangeImageColorWithChild(IsClosing(phase) ? colorDark : Color{1, 1, 1, 1});

    const RaidMapData* map =
        Tables().GetRaidMapDataTable().FindFirst([&](const RaidMapData& row) { return row.event_id == event.Id; });
    // An event without a map row passes 0 and so shows no currency.
    currency->Set(map ? map->raid_item_id : 0);
}

} // namespace game
