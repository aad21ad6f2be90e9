/*
 * Runs the story page as a small state machine whose state is the cookie: a status, a chosen cover
 * and an open section. The table of tabs maps a status to its list, and the panel, the title and
 * the animations are derived from that. A click builds the next cookie and hands it to
 * CoChangeView, which plays the old panel out, stores the cookie and plays the new panel in.
 * Loading fills the four lists first and then restores a stored view without waiting for
 * animations.
 */
#include "game/story/screens/MainStoryHome.h"

#include "engine/format/Numbers.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/device/MovieManager.h"
#include "game/framework/kro/Debug.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/quest/ScenarioMessages.h"
#include "game/sound/SoundManager.h"
#include "game/story/screens/StoryScrollView.h"
#include "game/story/screens/StorySectionNode.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(MainStoryHome)

namespace {

constexpr auto STORY_HOME_TITLE = "ストーリー", MOVIE_TITLE = "オープニング";
constexpr auto ANIM_IN = "ButtonLayer5@In", ANIM_OUT = "ButtonLayer5@Out";
constexpr auto ANIM_RIGHT_IN = "Layer@InRight", ANIM_RIGHT_OUT = "Layer@OutRight";
constexpr auto SCENE_NAME = "main";

constexpr std::pair<const char*, float> MOVIES[] = {{"tutorial.mp4", 1}, {"opening.mp4", 0.7f}}; // with the volume

} // namespace

// A tab has one status for its covers and one for its sections. The movies have the same for both,
// so ShowsSections stays false for them.
const MainStoryHome::Tab MainStoryHome::TABS[] = {
    {Status::Chapter, Status::Section, "メインシナリオ", &MainStoryHome::scrollScenario},
    {Status::Character, Status::CharaSection, "キャラシナリオ", &MainStoryHome::scrollCharaStory},
    {Status::Movie, Status::Movie, MOVIE_TITLE, &MainStoryHome::scrollMovie},
    {Status::Event, Status::EventSection, "イベントシナリオ", &MainStoryHome::scrollEventStory},
};

Task MainStoryHome::CoLoad(PageParam param)
{
    mainManager->header->SetTitle(STORY_HOME_TITLE);
    co_await CoFillLists();
    const Cookie stored = Main::EditCookie<Cookie>();
    // The stored view counts only on the way back from a story or from another page; otherwise the
    // page starts at home.
    ShowAtOnce(stored.backToStory || param->pageState == PageState::BACK_PAGE ? stored : Cookie());
    RaiseUpper();
}

Task MainStoryHome::CoFillLists()
{
    const auto progress = co_await AskServer(SendScenarioProgress{});
    // The server's number is that of the next quest: 12 means that quests up to 11 are done.
    scrollScenario->SetShelf(StoryShelf::OfMainStory(progress->mainScenarioId - 1));
    scrollCharaStory->SetShelf(StoryShelf::OfCharacters(progress->charaScenarioProgress));
    scrollEventStory->SetShelf(StoryShelf::OfEvents(progress->eventScenarioProgress));
    scrollMovie->SetShelf(StoryShelf::OfMovies());
}

void MainStoryHome::Exit(PageParam param)
{
    viewChange.Stop();
    LowerUpper();
    LoadingPage::Exit(std::move(param));
}

void MainStoryHome::ShowAtOnce(Cookie view)
{
    Hide(animeStoryHome);
    for (const Tab& tab : TABS) {
        Hide((this->*tab.list)->coverPanel);
        Hide((this->*tab.list)->sectionPanel);
    }
    // Leaves out the section and the flag of the way back, so that they serve for one return only.
    // It must come before Enter, which reads the remembered view.
    Remember({view.status, view.cover});
    Enter();
    // Sections count from 1, and 0 stands for none. The upper bound also covers a list that has
    // become shorter.
    if (ShowsSections() && view.section >= 1 && view.section <= std::ssize(List().sectionList))
        List().sectionList[view.section - 1]->OpenDropDown();
}

Task MainStoryHome::CoChangeView(Cookie view)
{
    const TouchHold hold;
    // Taken before Remember, since Panel follows the remembered view and would then name the
    // coming one.
    const Ref<AnimatorWrapper> leaving = Panel();
    leaving->Play(FindTab() ? ANIM_RIGHT_OUT : ANIM_OUT);
    Remember(view);
    co_await Until([&] { return leaving->IsEndAnim(); });
    Hide(leaving);
    const Ref<AnimatorWrapper> coming = Enter();
    co_await Until([&] { return coming->IsEndAnim(); });
}

void MainStoryHome::Remember(Cookie view)
{
    sCookie = std::move(view);
    Main::SetCookie(sCookie);
    mainManager->header->SetTitle(Title());
}

AnimatorWrapper& MainStoryHome::Enter()
{
    // The rows are built before the panel is shown, from the shelf of the chosen cover.
    if (ShowsSections())
        List().ShowSectionList(sCookie.cover);
    Show(Panel().Host());
    Panel().Play(FindTab() ? ANIM_RIGHT_IN : ANIM_IN);
    return Panel();
}

std::string MainStoryHome::Title() const
{
    // Cover "0" is the opening; cover "3" gives "第3章".
    if (sCookie.status == Status::Section)
        return sCookie.cover == "0" ? MOVIE_TITLE : fmt::format("第{}章", sCookie.cover);
    if (sCookie.status == Status::CharaSection) {
        const auto isChosen = [&](const UnitListData& unit) { return unit.identification_name == sCookie.cover; };
        if (const UnitListData* unit = Tables().GetUnitListDataTable().FindFirst(isChosen))
            return unit->unit_name;
    }
    return FindTab() ? FindTab()->title : STORY_HOME_TITLE;
}

// The menu cannot open a page that is on the screen, so only its cookie arrives.
void MainStoryHome::OnUpdate()
{
    const bool isAtRest = state == State::FinishInit && !viewChange.IsRunning();
    // Starts once, because the change remembers Home and FindTab is null from then on.
    if (isAtRest && FindTab() && Main::EditCookie<Cookie>().status == Status::Home)
        viewChange = Run(CoChangeView({}));
}

void MainStoryHome::OnClickTab(Status status)
{
    PlaySound("OK2");
    viewChange = Run(CoChangeView({status}));
}

void MainStoryHome::OnClickCover(std::string id)
{
    PlaySound("OK2");
    // Movies have no sections, so their cover's id is a number that plays at once.
    if (sCookie.status == Status::Movie)
        onClickMoviePlayButton(RequireInt(id));
    else
        viewChange = Run(CoChangeView({FindTab()->sections, std::move(id)}));
}

void MainStoryHome::OnClickBack()
{
    if (!FindTab())
        return LoadingPage::OnClickBack();
    PlaySound("WindowClose");
    // Goes up one level: from sections to their covers, from covers to home.
    viewChange = Run(CoChangeView({ShowsSections() ? FindTab()->covers : Status::Home}));
}

void MainStoryHome::onClickMoviePlayButton(int movieNum)
{
    // The number is an index into MOVIES, so the ids given out by StoryShelf::OfMovies must stay
    // within it.
    const auto& [file, volume] = MOVIES[movieNum];
    Share::Get().soundMgr->StopBgm(0);
    movie->AddFile(file);
    movie->Play(file, mainManager, true, volume);
}

void MainStoryHome::SelectScenario(const std::string& scenarioKey)
{
    Debug::Log("シナリオを再生 " + scenarioKey);
    const auto& sections = List().sectionList;
    const auto open = std::ranges::find_if(sections, &StorySectionNode::GetFlagOpenSection);
    // With the third section open this stores 3. With none open it stores the size plus one, which
    // ShowAtOnce takes for no section.
    Remember({sCookie.status, sCookie.cover, static_cast<int>(open - sections.begin()) + 1, true});

    Panel().Play(ANIM_RIGHT_OUT);
    Share::Get().param.gameToMain.Clear();
    mainManager->main->ChangeSceneAdv(scenarioKey, SCENE_NAME, SubPage::StoryHome, true);
}

const MainStoryHome::Tab* MainStoryHome::FindTab() const
{
    for (const Tab& tab : TABS) {
        if (tab.covers == sCookie.status || tab.sections == sCookie.status)
            return &tab;
    }
    return nullptr;
}

bool MainStoryHome::ShowsSections() const
{
    return FindTab() && FindTab()->covers != sCookie.status;
}

AnimatorWrapper& MainStoryHome::Panel() const
{
    if (!FindTab())
        return *animeStoryHome;
    return *(ShowsSections() ? List().sectionPanel : List().coverPanel);
}

} // namespace game
