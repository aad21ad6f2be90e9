// The page on which unlocked stories are read again, and the opening movies played. From its home view a tab leads to a
// list of covers, and a cover to its sections.
//
// Every view is written into the cookie. The page shows it again when it comes back from a story or from another page,
// and goes home when the menu puts a new cookie in its place.
#pragma once

#include "game/ui/framework/LoadingPage.h"
#include "game/ui/page_inputs/StoryHomeInput.h"

namespace game {

class MovieManager;
class StoryScrollView;

class MainStoryHome : public LoadingPage, public StoryHomeInput {
public:
    void Exit(PageParam param) override;

    void OnClickCover(std::string id);
    void SelectScenario(const std::string& scenarioKey);

private:
    struct Tab {
        Status covers, sections;
        const char* title;
        Ref<StoryScrollView> MainStoryHome::* list;
    };
    static const Tab TABS[];

    void OnUpdate() override;
    void OnClickBack() override;
    void onClickScenarioButton() { OnClickTab(Status::Chapter); }
    void onClickCharaStoryButton() { OnClickTab(Status::Character); }
    void onClickMovieButton() { OnClickTab(Status::Movie); }
    void onClickEventStoryButton() { OnClickTab(Status::Event); }
    void onBackCharaStoryButton() { viewChange = Run(CoChangeView({})); }
    void onClickMoviePlayButton(int movieNum);
    void OnClickTab(Status status);

    Task CoLoad(PageParam param) override;
    Task CoFillLists();
    void ShowAtOnce(Cookie view);
    Task CoChangeView(Cookie view);
    void Remember(Cookie view);
    AnimatorWrapper& Enter();
    std::string Title() const;

    const Tab* FindTab() const; // null at home
    StoryScrollView& List() const { return *(this->*FindTab()->list); }
    bool ShowsSections() const;
    AnimatorWrapper& Panel() const;

    Ref<AnimatorWrapper> animeStoryHome;
    Ref<StoryScrollView> scrollScenario, scrollCharaStory, scrollMovie, scrollEventStory;
    Ref<MovieManager> movie;
    Cookie sCookie; // what shows
    TaskHandle viewChange;

    DESCRIBE(MainStoryHome, (LoadingPage), animeStoryHome, scrollScenario, scrollCharaStory, scrollMovie,
        scrollEventStory, movie, onClickScenarioButton, onClickCharaStoryButton, onClickMovieButton,
        onClickEventStoryButton, onBackCharaStoryButton)
};

} // namespace game
