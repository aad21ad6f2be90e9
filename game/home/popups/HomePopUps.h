// The queue of what pops up on the home page, one after the other, as the server's reply asks for it. The page keeps
// nothing of its own about what was seen. Leaving the page ends the queue.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class HomePacks;
class MainMypageHome;

class HomePopUps : public Component {
public:
    void Begin();
    void End() { queue.Stop(); }
    void ReleaseWindows();
    bool IsRunning() const { return queue.IsRunning(); }

    // No part of the queue: the list of tips and the help on the chosen one, in turn, until the list is closed.
    Task CoBeginnerTips();

private:
    template <class Window>
    TaskOf<Ref<Window>> CoCreate();

    Task CoQueue();
    Task CoCountdownLoginBonus();
    Task CoLoginBonus();
    Task CoCampaignBonus();
    Task CoInfoCheck();
    Task CoReview();
    Task CoStartDashPopup();
    Task CoEventPopup();

    Ref<MainMypageHome> page;
    Ref<HomePacks> packs;
    TaskHandle queue;

    DESCRIBE(HomePopUps, (Component), page, packs)
};

} // namespace game
