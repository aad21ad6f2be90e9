// The page machine.
#include "game/ui/framework/Main.h"

#include "engine/graphics/Camera.h"
#include "engine/scene/FailureWatch.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "game/assets/AtlasAccessor.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/ui/frame/MainFooter.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/BasePage.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/PageTable.h"
#include "game/ui/global/ErrorDialog.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/icons/MainPoolManager.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {
namespace {

// An empty answer raises, which CoChangePage turns into a return to the title.
TaskOf<Ref<Object>> CoLoadPageTemplate(SubPage id)
{
    const std::string path = "Prefab/Page/" + NameOf(id);
    Signal<std::shared_ptr<Template>> loaded;
    Resources::LoadLater<Template>(path, loaded);
    if (const std::shared_ptr<Template> found = co_await loaded)
        co_return found->Root();
    Raise("There is no template {}", path);
}

// Waits for the page to report a state. The page works in tasks of its own, whose failures would
// not surface here, so the watch ends a wait that could otherwise last forever. The state is
// tested again afterwards: a page that got there passes even if a task failed.
Task CoAwaitState(Ref<BasePage> page, BasePage::State state, FailureWatch watch)
{
    co_await Until([&] { return page->state == state || watch.HasSeenFailure(); });
    if (page->state != state)
        Raise("A task of {} has failed before {}", page->Host().name, NameOf(state));
}

} // namespace

REGISTER(Main)

void Main::SetPage(SubPage id, PageParam param, FadeType fadeType, HistoryType historyType, bool connectMypage)
{
    SetPage(id, std::move(param), nullptr, fadeType, historyType, connectMypage);
}

void Main::SetPage(
    SubPage id, PageParam param, PageParam exitParam, FadeType fadeType, HistoryType historyType, bool connectMypage)
{
    Request({id, std::move(param), std::move(exitParam), fadeType, historyType, connectMypage}, PageState::NEXT_PAGE);
}

void Main::SetPageBefore(FadeType fadeType)
{
    SetPageBefore(nullptr, nullptr, fadeType);
}

void Main::SetPageBefore(PageParam param, PageParam exitParam, FadeType fadeType)
{
    Request({GetBeforeHistory(), std::move(param), std::move(exitParam), fadeType, HistoryType::Remove, false},
        PageState::BACK_PAGE);
}

// Refuses while a change runs, and refuses the page already on show. Empty is refused too, which
// makes a step back without a history do nothing.
bool Main::IsChangePage(SubPage id) const
{
    const bool isBusy = isChange || isChangeScene || Api().ErrorFlag();
    return !isBusy && id > SubPage::Empty && id < SubPage::Max && id != currentPageId;
}

void Main::Request(Change change, PageState pageState)
{
    if (!IsChangePage(change.id))
        return;
    // Pages may rely on a parameter, so a missing one is replaced by a plain record. One passed in
    // by the caller is written to directly.
    for (PageParam* param : {&change.initParam, &change.exitParam}) {
        if (!*param)
            *param = std::make_shared<BasePageParam>();
        (*param)->pageState = pageState;
    }
    change.initParam->beforePageId = currentPageId;
    change.initParam->fadeType = change.fadeType;
    change.exitParam->nextPageId = change.id;
    pageChange = Run(CoChangePage(std::move(change)));
    CommonDialog().CloseDisplaced();
}

// isChange stays true from here to the end of each path, and keeps IsChangePage from admitting a
// second change.
Task Main::CoChangePage(Change change)
{
    isChange = true;
    if (!co_await CoMayLeave(change.exitParam)) {
        // Nothing has been faded, hidden or recorded yet, so a refusal needs no EndChange.
        isChange = false;
        BlockTouches(false);
        co_return;
    }
    const TouchHold hold;
    try {
        co_await CoReplacePage(std::move(change));
    } catch (...) {
        Log::CurrentException();
        // Needed on failure too: with isChange left true, every later request would be refused.
        EndChange();
        ReturnToTitleAfterError();
        co_return;
    }
    EndChange();
}

TaskOf<bool> Main::CoMayLeave(PageParam exitParam)
{
    const Ref<BasePage> page = GetCurrentPage();
    if (!page)
        co_return true;
    const TouchHold hold;
    co_await Run(page->CoCheckExit(std::move(exitParam)));
    // The state is the page's answer. It stays PageLocked after a refusal, so the page's next
    // CoCheckExit has to set it back before it can be left.
    co_return page->state != BasePage::State::PageLocked;
}

// Until the new page is ready, currentPageId names the old one. CoLeavePage, CacheLeftPage and
// UpdateHistory all read it, so they must run before it is set.
Task Main::CoReplacePage(Change change)
{
    const MainConst* row = FindPageRow(change.id);
    const bool clears = row && row->isClearHistory;

    co_await CoFadeOut(change.fadeType);
    if (GetCurrentPage()) {
        co_await CoLeavePage(change.exitParam);
        CacheLeftPage(clears);
    }
    UpdateHistory(change.historyType, clears);
    co_await NextFrame();
    // After CacheLeftPage, so that what only a destroyed page used can go before the next template
    // is loaded.
    Resources::ReleaseUnused();
    if (change.connectMypage)
        co_await CoServerHeaderFooter();

    const Ref<BasePage> page = co_await CoPreparePage(change.id);
    currentPageId = change.id;
    Hide(mainManager->objIconEffect);
    // Comes before Init, or the row would overwrite a title or music that the page sets for
    // itself.
    if (row)
        DressFrame(*row);
    mainManager->costManager->SetBuyDiaComplete({});
    // A cached page still carries the state of its last leaving. None makes the wait below depend
    // on this Init alone.
    page->state = BasePage::State::None;
    // Made before Init, so that it also sees a task that fails straight away.
    const FailureWatch watch(page->Host());
    page->Init(change.initParam);
    co_await CoAwaitState(page, BasePage::State::FinishInit, watch);
}

Task Main::CoFadeOut(FadeType fadeType)
{
    if (fadeType == FadeType::None)
        co_return;
    Signal dark;
    (fadeType == FadeType::Page ? fadePage : GlobalUI::Get().fade)->Out(dark, true);
    co_await dark;
}

Task Main::CoLeavePage(PageParam exitParam)
{
    const Ref<BasePage> page = GetCurrentPage();
    // A page that is already disposed of is not taken through Exit again, but the pool is still
    // emptied.
    if (page && page->state != BasePage::State::FinishDispose) {
        const FailureWatch watch(page->Host());
        // When called again during an exit, this skips Exit and just waits for the state the first
        // call is after.
        if (!std::exchange(isExiting, true)) // a change of scene may take over in the middle of it
            page->Exit(std::move(exitParam));
        co_await CoAwaitState(page, BasePage::State::FinishExit, watch);
        isExiting = false;
        page->Dispose();
    }
    mainManager->poolManager->ReleaseAll();
}

void Main::CacheLeftPage(bool clears)
{
    // Keeps the list in order of leaving, the latest last: with A, B, C in it, leaving A gives B,
    // C, A, and B is the first to go when there are too many. When the history is cleared the
    // limit is 0, so the page just left is destroyed as well.
    std::erase(cacheList, currentPageId);
    cacheList.push_back(currentPageId);
    while (cacheList.size() > (clears ? 0 : CACHE_PAGE_COUNT)) {
        DestroyPage(cacheList.front());
        cacheList.erase(cacheList.begin());
    }
    if (clears) {
        mainManager->poolManager->ClearResource();
        mainManager->mainShare->ReleaseAll(false);
    }
}

void Main::DestroyPage(SubPage id)
{
    // The brackets add an empty entry for an unknown id; the erase below removes it again.
    if (BasePage* page = pages[id])
        Destroy(page->Host());
    pages.erase(id);
}

// Clearing outranks the type. Going from A to B adds A; the step back to A then takes A off, as it
// is the current page again, and B is not recorded. Before the first page there is nothing to add.
void Main::UpdateHistory(HistoryType historyType, bool clears)
{
    if (clears)
        Past() = {};
    else if (historyType == HistoryType::Remove)
        Past().TakeLast();
    else if (historyType == HistoryType::Add && currentPageId != SubPage::Empty)
        Past().Add(currentPageId);
}

TaskOf<Ref<BasePage>> Main::CoPreparePage(SubPage id)
{
    // A cached page is only hung up again and keeps its fields from the last visit, so its Init
    // has to refresh what it shows.
    if (BasePage* cached = pages[id]) {
        cached->Host().SetParent(pageLower);
        co_return cached;
    }
    const Ref<Object> original = co_await CoLoadPageTemplate(id);
    BasePage& page = Copy(original->At<BasePage>(), pageLower);
    page.mainManager = mainManager;
    pages[id] = page;
    co_return page;
}

void Main::DressFrame(const MainConst& row)
{
    // An empty title or music in the row leaves the present one standing.
    if (!row.pageTitle.empty())
        mainManager->header->SetTitle(std::string(row.pageTitle));
    ShowFrame(row.header, row.footer);
    if (!row.bgm.empty())
        PlaySound(row.bgm == MainConst::HOME_BGM ? GetBgmMypage() : std::string(row.bgm));
}

void Main::ShowFrame(bool header, bool footer)
{
    if (header)
        mainManager->header->In();
    else
        mainManager->header->Out();
    if (footer)
        mainManager->footer->In();
    else
        mainManager->footer->Out();
}

void Main::EndChange()
{
    isChange = false;
    BlockTouches(false);
    // A page may have asked for another scene meanwhile, whose fade this would undo.
    if (isChangeScene)
        return;
    // Both fades are lifted, as the type of the change is not known here.
    fadePage->In({}, true);
    GlobalUI::Get().fade->In({}, true);
    if (std::exchange(firstPageFlag, false))
        Share::Get().sceneManagerVeyra->HideTips();
}

bool Main::IsCovered() const
{
    return fadePage->IsOut() || GlobalUI::Get().fade->IsOut();
}

// Null before the first page has been made, so callers must test it.
BasePage* Main::GetCurrentPage() const
{
    const auto found = pages.find(currentPageId);
    return found == pages.end() ? nullptr : found->second.Get();
}

void Main::CallFunction(std::any param)
{
    if (BasePage* page = GetCurrentPage())
        page->Function(std::move(param));
}

SubPage Main::GetBeforeHistory() const
{
    // The test comes first because an empty history has no last entry to read.
    return IsSetPageBefore() ? GetHistory().back() : SubPage::Empty;
}

MainSceneData& Main::Cookie()
{
    return Share::Get().param.mainSceneData;
}

} // namespace game
