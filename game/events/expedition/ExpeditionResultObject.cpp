/*
 * Plays the result of a finished expedition and works out whether it has opened another place.
 * CoStartResult asks the server for the result, fills the result window, waits for the player and
 * fades the window out, then returns the opened stage or 0. AnnounceRelease is a separate step, so
 * the caller can refresh its map between the two.
 */
#include "game/events/expedition/ExpeditionResultObject.h"

#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/data/master/CSVAccessor.h"
#include "game/events/expedition/MainExpeditionMap.h"
#include "game/net/api/AskServer.h"
#include "game/result/BootyExtraction.h"
#include "game/result/ResultBase.h"
#include "game/result/contents/ResultBooty.h"
#include "game/result/contents/ResultExpeditionInfo.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/global/FadeAway.h"

namespace game {
namespace {

constexpr int LAST_STAGE_THAT_OPENS_ONE = 5;

int ReleasedBy(const ReceiveExploreResult& result)
{
    // Widened before adding, so the sum cannot overflow an int.
    const int64_t after = int64_t{result.nowAchiveRate} + result.addAchiceRate;
    constexpr int FULL = MainExpeditionParam::ACHIEVEMENT_RATE_MAX;
    // Only the result that crosses 100 opens a place: 80 plus 20 does, 60 plus 30 falls short, and
    // 100 plus 5 was already full. Expeditions with an id above 5 report nothing.
    if (result.nowAchiveRate >= FULL || after < FULL || result.expeditionId > LAST_STAGE_THAT_OPENS_ONE)
        return 0;
    const ExpeditionStageData* next = Tables().GetExpeditionStageDataTable().FindFirst(
        [&](const ExpeditionStageData& place) { return place.release_criteria == result.expeditionId; });
    // No stage waiting on this expedition gives 0, the same answer as no release.
    return next ? next->stage_id : 0;
}

} // namespace

REGISTER(ExpeditionResultObject)

TaskOf<int> ExpeditionResultObject::CoStartResult(Ref<MainManager> manager)
{
    const auto reply = co_await AskServer(SendExploreResult{});
    const BootyParam booty = ExtractAddStockParam(reply->bootyNet);

    Show(obj);
    obj->managerMain = manager;
    obj->InitFirstState();
    obj->DownloadUnits(booty);
    // Takes the rate from before this expedition and the gain separately, not their sum.
    obj->Content<ResultExpeditionInfo>().SetParam(reply->nowAchiveRate, reply->addAchiceRate);
    obj->Content<ResultBooty>().SetParam(booty, ResultBooty::TitleType::DROP);

    AnimatorWrapper& anim = obj->At<AnimatorWrapper>();
    anim.Play("Window@Open");
    // The opening animation has to end before the result starts to play.
    co_await Until([&] { return anim.IsEndAnim(); });
    // Lives in this coroutine until the result fires it, so each playing waits on a signal of its
    // own.
    Signal<> seen;
    obj->Start(seen);
    co_await seen;
    co_await NextFrame(); // the result's own task has ended
    co_await CoFadeAway(obj->Host());
    co_return ReleasedBy(*reply);
}

void ExpeditionResultObject::AnnounceRelease(int stageId)
{
    // Expects a stage id that CoStartResult returned, not its 0 for no release.
    windowRelease->Open();
    textStageWindow->text = Tables().GetExpeditionStageDataTable().At(stageId).stage_title;
    ShowPicture(*imageStageWindow, StagePictureOf(stageId));
}

} // namespace game
