// The fixture of every test of a page or of what the pages share: logged in at a server of its own, and standing in the
// Main scene.
#pragma once

#include "game/ui/framework/BasePage.h"
#include "game/ui/framework/Main.h"
#include "tests/support/BlankPages.h"
#include "tests/support/Online.h"

namespace game {

// Logged in, and ready to fetch bundles. The test prepares what it needs and then enters the scene itself.
class BeforeMainScene : public OnlineGame {
public:
    // Both return when the page stands and nothing moves any more.
    void EnterMain(SubPage first = SubPage::MypageHome);
    void Open(SubPage id, PageParam param = {});

    static MainManager* FindHub(); // null in any other scene
    static MainManager& Hub();
    static Main& Pages() { return *Hub().main; }
    template <class T = BasePage>
    static T& Page()
    {
        return Ref<BasePage>(Pages().GetCurrentPage())->At<T>();
    }

protected:
    void Start() override;
};

// On a blank page with header and footer, and no way back. The server has forgotten the requests so far.
class MainScene : public BeforeMainScene {
public:
    static constexpr SubPage firstPage = BLANK_PAGE;

protected:
    void Start() override;
};

// The same for a player with every mode open and plenty to spend.
class GrownPlayer : public MainScene {
protected:
    GrownPlayer() { isGrown = true; }
};

} // namespace game
