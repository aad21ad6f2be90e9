// A content that is a pop-up window. A tap elsewhere does nothing to it: it ends when the player has closed it.
#pragma once

#include "game/result/BaseResultContent.h"

namespace game {

class ResultWindowContent : public BaseResultContent {
protected:
    // Fills the window anew, if it has more to tell before it closes.
    virtual bool TurnPage() { return false; }

private:
    Task CoStaging() override { return CoEngulf(CoStand()); }
    Task CoStand();
    void onClickClose() { closePressed(); }

    Signal<> closePressed;

    DESCRIBE(ResultWindowContent, (BaseResultContent), onClickClose)
};

} // namespace game
