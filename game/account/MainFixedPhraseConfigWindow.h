// The option page's window for fixed phrases, of which there are none to set. Nothing opens it.
#pragma once

#include "game/ui/framework/BaseWindow.h"

namespace game {

class MainFixedPhraseConfigWindow : public BaseWindow {
public:
    void onClickBackButton(int returnOption)
    {
        if (returnOption == 1)
            OnClosed();
    }

    DESCRIBE(MainFixedPhraseConfigWindow, (BaseWindow), onClickBackButton)
};

} // namespace game
