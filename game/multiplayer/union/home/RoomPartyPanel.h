// What the player will bring into a room: the current party, the way to its editor, and the drop boost.
#pragma once

#include "engine/scene/Object.h"
#include "game/model/BasePageParam.h"

namespace game {

class MainManager;
class SimplePartyWindow;
class UnionDropBoostWindow;

class RoomPartyPanel : public Component {
public:
    // On every entry of its page. A boost that the player can no longer pay for is given up.
    Task CoInit(Ref<MainManager> manager);
    void Release();
    int TotalPower() const;

private:
    void OnClickEditButton();
    void OnClickBoostButton();
    void CallbackBoost(int selectIndex);

    Ref<SimplePartyWindow> partyWindow;
    Ref<Object> boostMarks;
    bool showsToggles = true;
    bool editFades = false;

    Ref<MainManager> mainManager;
    Ref<UnionDropBoostWindow> dropBoostWindow;

    DESCRIBE(RoomPartyPanel, (Component), partyWindow, boostMarks, showsToggles, editFades, OnClickEditButton,
        OnClickBoostButton)
};

} // namespace game
