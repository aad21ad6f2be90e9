// The base of the two windows that tell what a duplicate has given the unit or summon that the player owns.
#pragma once

#include "game/growth/duplicate/AutoGrowEffect.h"
#include "game/party/windows/PartySlot.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace game {

class MainManager;

class AutoGrowWindow : public UIWindowBase {
public:
    void OnClickClose() override { Close(closed); }

protected:
    static std::string After(int value); // in the colour of a gain

    // Opens the window, and ends when it has closed.
    Task CoStand();
    virtual void OnClick_OK();

    Ref<AutoGrowEffect> effect;
    Ref<PartySlot> icon;

private:
    Signal<> closed;

    DESCRIBE(AutoGrowWindow, (UIWindowBase), effect, icon, OnClick_OK)
};

} // namespace game
