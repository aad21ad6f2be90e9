// The pane that shows the summon borrowed for the coming battle. A shared window: the screen hangs it where it wants
// it.
#pragma once

#include "game/party/windows/SummonWindow.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class SupportSummonWindow : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("SupportSummonWindow");

    Task CoInit(Ref<MainManager> manager);
    void SetMyself(); // the player's choice
    void SetOther(int masterId, int arousal, bool isFriend = false, bool isGroupMember = false);
    void Release();

    SummonEvent summonClickEvent, summonPressEvent;

private:
    Ref<Object> obj;
    Ref<SummonWindow> summonWindow;

    DESCRIBE(SupportSummonWindow, (Component), obj, summonWindow)
};

} // namespace game
