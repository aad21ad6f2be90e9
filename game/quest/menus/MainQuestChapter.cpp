/*
 * Runs the chapter page: CoInit builds nodeList from the server's data, the pager shows it, and a
 * click opens the quest list of a chapter. Pager, map and clicks share the index into nodeList, so
 * its order must not change without setting the pages again. After a chapter's opening, further
 * notices follow one after the other in CoUpdateOpenChapter.
 */
#include "game/quest/menus/MainQuestChapter.h"

#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/CoUtils.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/quest/QuestMapMessages.h"
#include "game/net/messages/quest/ScenarioMessages.h"
#include "game/quest/DifficultySwitch.h"
#include "game/quest/QuestPager.h"
#include "game/quest/list/MainQuestInductionOpinion.h"
#include "game/quest/list/MainQuestList.h"
#include "game/quest/menus/ChapterOpening.h"
#include "game/quest/menus/MainQuestMap.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {

REGISTER(MainQuestChapter)

Task MainQuestChapter::CoInit(PageParam param)
{
    co_await CoEnter(param, STORY_BG);
    co_await map->CoInit(questParam->chapterNum);
    RaiseUpper();
    // Set before the chapters are shown, because their banners ask IsHard while they are filled.
    difficulty->Set(!questParam->capterHardList.empty(), Share::Get().save.isHardButton);
    ShowChapters();

    if (const int state = questParam->chapterState; ChapterOpening::IsState(state)) {
        // Reported to the server before the state is cleared; the cleared state keeps the opening
        // from playing again with the same data.
        co_await AskServer(SendQuestPlayed{});
        questParam->chapterState = 0;
        // Not awaited, so the page finishes its setup while the opening plays. The diamonds are
        // announced at its end, or right away in the other branch.
        Run(CoUpdateOpenChapter(state));
    } else {
        Run(questParam->CoAnnounceDiamonds());
    }
    GuideTo("Quest3", [this] { OnClickNodeButton(0); });
    BasePageStagind::Init(param);
}

void MainQuestChapter::ShowChapters()
{
    nodeList.clear();
    for (const MainQuestData::Capter& chapter : questParam->capterNormalList) {
        const MainQuestData::Capter* hard = questParam->FindHardCapter(chapter.no);
        nodeList.push_back({chapter, hard ? std::optional(*hard) : std::nullopt});
    }
    // The rest of the page takes the front as the newest chapter.
    std::ranges::reverse(nodeList);
    if (!nodeList.empty())
        Main::EditCookie<Cookie>().chapter = nodeList.front().normal.no;
    pager->SetPages(static_cast<int>(nodeList.size()), 0);
}

Task MainQuestChapter::CoUpdateOpenChapter(int state)
{
    const auto kind = static_cast<ChapterOpening::State>(state);
    const int chapter = questParam->chapterNum;
    Ref<Object> original;
    {
        // Touches are held just while the prefab loads. The block ends before CoPlay, which waits
        // for a tap.
        const TouchHold hold;
        original = co_await CoUtils::CoResourcesLoad(ChapterOpening::PATH);
    }
    // If the prefab doesn't come, the staging is skipped but the notices below still appear.
    if (original) {
        const Ref<ChapterOpening> opening = Copy(original->At<ChapterOpening>(), upper);
        co_await opening->CoPlay(kind, chapter, map);
        Destroy(opening->Host());
    }
    co_await questParam->CoAnnounceDiamonds();
    if (questParam->server->reviewFlag)
        co_await CoAskForOpinion();
    // No new chapter has opened here, so the next one is announced as coming soon: after chapter
    // 12, the text names 13.
    if (kind == ChapterOpening::State::HardModeOnly)
        CommonDialog().PresetOpenOk("", fmt::format("{}章　近日公開予定\nお楽しみに！", chapter + 1));
}

Task MainQuestChapter::CoAskForOpinion()
{
    const auto window = co_await mainManager->mainShare->CoCreate<MainQuestInductionOpinion>();
    if (!window)
        co_return;
    // Lives in this coroutine until it is answered, so the window can refer to it that long.
    Signal answered;
    window->Open(*mainManager, answered);
    co_await answered;
}

void MainQuestChapter::Exit(PageParam param)
{
    LowerUpper();
    // Read before the base class leaves the page.
    DifficultySwitch::Remember(IsHard());
    mainManager->mainShare->Release<MainQuestInductionOpinion>();
    QuestPage::Exit(std::move(param));
}

void MainQuestChapter::Dispose()
{
    map->Release();
    QuestPage::Dispose();
}

bool MainQuestChapter::IsHard() const
{
    return difficulty->IsHard();
}

void MainQuestChapter::ChangeScrollPage(int index)
{
    map->SetPositionTween(nodeList.at(index).normal.no, Ease::OutSine, 1);
}

void MainQuestChapter::SetDifficult(bool isHard)
{
    // The argument isn't needed: the banners read the mode from IsHard when they are refreshed.
    pager->list->UpdateItem();
}

void MainQuestChapter::OnClickNodeButton(int nodeIndex)
{
    const int chapter = nodeList.at(nodeIndex).normal.no;
    // Overwrites the newest chapter, which ShowChapters had put there.
    Main::EditCookie<Cookie>().chapter = chapter;
    MainQuestList::SetParamMainQuest(*mainManager, 0, chapter, true);
    Go(SubPage::QuestList);
}

void MainQuestChapter::OnClickBack()
{
    PlaySound("WindowClose");
    GoBack(SubPage::QuestHome, FadeType::Page);
}

void MainQuestChapter::DebugAddChapter()
{
    constexpr int CHAPTERS = 6;
    // Numbers go on from the list's size: two chapters get 3 to 6 appended. A list of six or more
    // stays as it is, and the current page is kept.
    while (std::ssize(nodeList) < CHAPTERS)
        nodeList.push_back({{static_cast<int>(nodeList.size()) + 1, MainQuestData::Badge::New}});
    pager->SetPages(static_cast<int>(nodeList.size()), pager->NowPage());
}

} // namespace game
