/*
 * Drives the playback with one coroutine, CoPlay, which waits in turn for the contents of each
 * node and for the player. Taps come in through OnPointerClick: they skip contents or, while the
 * touch prompt is up, fire `next`, on which CoAwaitNext is waiting. InitFirstState must run before
 * Start, as it gathers the `contents` that Stop, IsEngulfed and the skipping go through.
 */
#include "game/result/ResultBase.h"

#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/CoUtils.h"
#include "game/core/utils/ScreenGeometry.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/result/BootyExtraction.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

using StagingState = BaseResultContent::StagingState;

REGISTER(ResultPageNode)
REGISTER(ResultPage)
REGISTER(ResultBase)

std::vector<BaseResultContent*> ResultPageNode::Contents() const
{
    std::vector<BaseResultContent*> all = Host().AllBelow<BaseResultContent>();
    std::erase_if(all, std::mem_fn(&BaseResultContent::IsLeftOut));
    return all;
}

Task ResultPageNode::CoPlay()
{
    const std::vector<BaseResultContent*> contents = Contents();
    // A node without contents makes no sound, and its wait below ends at once, as 0 equals 0.
    if (!contents.empty() && typeInSE != ResultInSEType::NONE)
        PlaySound(typeInSE == ResultInSEType::PAGE_IN ? "Move" : "WindowOpen");
    for (BaseResultContent* content : contents)
        content->StartStaging();
    co_await Until([&] {
        return std::ranges::count(contents, StagingState::EXIT, &BaseResultContent::StateStaging)
            == std::ssize(contents);
    });
}

bool ResultPage::IsLeftOut() const
{
    // Also true for a page with no contents at all, since all_of holds for an empty list.
    return std::ranges::all_of(Host().AllBelow<BaseResultContent>(), &BaseResultContent::IsLeftOut);
}

Task ResultPage::CoPageLeave()
{
    AnimatorWrapper& anim = At<AnimatorWrapper>();
    anim.Play("Page@Leave");
    // The page is hidden only when the animation has ended, or it would vanish at once.
    co_await Until([&] { return anim.IsEndAnim(); });
    Hide(Host());
}

void ResultBase::InitFirstState()
{
    // An earlier playback has to end before the contents it works with are gathered anew.
    playing.Stop();
    contents.clear();
    for (BaseResultContent* content : Host().AllBelow<BaseResultContent>())
        contents.emplace_back(content)->Rewind();
    for (const ResultPage* page : Host().AllBelow<ResultPage>())
        Hide(page->Host());
    Hide(objTouch);
    ShowButtons(false);
}

void ResultBase::DownloadUnits(const BootyParam& booty)
{
    if (std::vector<int> units = UnitsIn(booty); !units.empty())
        download = Share::Get().utils->Run(CoUtils::CoDownLoadUnitAssetBundles(std::move(units)));
}

void ResultBase::Start(Callback<> callEnd)
{
    playing = Run(CoPlay(std::move(callEnd)));
}

void ResultBase::Stop()
{
    playing.Stop();
    for (const Ref<BaseResultContent>& content : contents)
        content->Stop();
}

Task ResultBase::CoPlay(Callback<> callEnd)
{
    std::vector<ResultPage*> pages = Host().AllBelow<ResultPage>();
    // Done before the loop so that `pages.back()` is the last page really shown. That page never
    // leaves and stays visible behind the buttons.
    std::erase_if(pages, std::mem_fn(&ResultPage::IsLeftOut));
    for (ResultPage* page : pages) {
        Show(page->Host());
        page->At<AnimatorWrapper>().Play("Page@Enter");
        for (ResultPageNode* node : page->Host().AllBelow<ResultPageNode>())
            co_await node->CoPlay();
        if (page == pages.back())
            break;
        co_await CoAwaitNext(objTouch);
        PlaySound("Swipe");
        co_await page->CoPageLeave();
    }
    co_await CoAnnounceHiddenQuest();
    ShowButtons(true);
    // With an OK button the touch prompt stays hidden, so a tap elsewhere doesn't confirm the
    // result. Without one the prompt comes up and any tap will do.
    co_await CoAwaitNext(objOK ? nullptr : objTouch);
    PlaySound("OK2");
    co_await CoCheckDownloadUnit();
    callEnd();
}

Task ResultBase::CoAwaitNext(Ref<Object> prompt)
{
    // A fresh signal, set before the prompt shows, so that only a press from now on counts.
    next = {};
    Show(prompt);
    co_await next;
    Hide(prompt);
}

Task ResultBase::CoAnnounceHiddenQuest()
{
    if (releaseHiddenID == 0)
        co_return;
    const QuestListData& quest = Tables().GetQuestListDataTable().At(releaseHiddenID);
    co_await CommonDialog().PresetOpenOk(
        Common::COMMON_TITLE, quest.quest_name + " " + quest.title + "が出現しました。");
}

Task ResultBase::CoCheckDownloadUnit()
{
    // The indicator comes up only if the download outlasts the playback.
    if (download.HasEnded())
        co_return;
    GlobalUI::Get().indicator->Show(true);
    co_await download;
    GlobalUI::Get().indicator->Show(false);
}

void ResultBase::ShowButtons(bool isFinished)
{
    SetActive(objOK, isFinished);
    // Retry needs all three: the playback is over, the reply allows it, and the quest is marked as
    // cleared.
    SetActive(objRetry, isFinished && canRetry && Share::Get().save.isClearedQuest);
    SetActive(objSkip, !isFinished);
}

bool ResultBase::IsEngulfed() const
{
    // One content in this state is enough to hold back taps for the whole result.
    return std::ranges::any_of(
        contents, [](const auto& content) { return content->StateStaging() == StagingState::ENGULF_PAUSE; });
}

bool ResultBase::IsTap(const PointerEvent& event) const
{
    // Each axis is measured by itself: with a threshold of 10 a move of 8 by 8 is still a tap,
    // while 11 by 0 isn't. The press must also be shorter than `tapTimeLimit`, counted from
    // OnPointerDown.
    const Vec2 move = glm::abs(Utils::GetPerResolutionVector(event.position - event.pressPosition));
    return event.time - timeIn < tapTimeLimit && move.x <= tapThreshold && move.y <= tapThreshold;
}

void ResultBase::OnPointerClick(const PointerEvent& event)
{
    if (!IsTap(event) || IsEngulfed())
        return;
    if (objTouch->IsActive())
        NextPage();
    bool hasSkipped = false;
    // `|=` calls Skip on every content, where `||` would stop calling after the first that
    // skipped. The sound then plays once, however many did.
    for (const Ref<BaseResultContent>& content : contents)
        hasSkipped |= content->Skip();
    if (hasSkipped)
        PlaySound("Select");
}

} // namespace game
