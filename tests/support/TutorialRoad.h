// The way through the tutorial, for a player who touches only what the game points at:
//
//     BeginANewGame();
//     FollowUntil(Utils::IsTutorialEnd);
#pragma once

#include "tests/support/QuestRoad.h"

namespace game {

// `skips` also passes over the movie and the first battle.
class TutorialRoad : public QuestRoad {
public:
    template <class T>
    static T* Shown()
    {
        return World::Get().Find<T>();
    }

    // From the title of an empty data folder through the terms, the download and the choice of a name.
    void BeginANewGame();

    int ServersStep() const;
    // Does what is asked until that holds, within these seconds of game time. False, with a failure, if it never does.
    bool FollowUntil(const std::function<bool()>& isThere, double seconds = 600);
    bool FollowTo(int step);
    void ExpectAFreeHomePage();

    bool takesPictures = false, isRestless = false;
    std::vector<std::string> pointedAt; // the controls under the hand
    std::vector<int> cuts;              // of the first battle

private:
    void Picture(const std::string& name);
    void DoWhatIsAsked();
    void WatchTheMemory();
    bool ListenToTheGuide();
    bool FollowTheHand();
    bool DrawTheTandem();
    void PressOn();

    int looks = 0;
};

} // namespace game
