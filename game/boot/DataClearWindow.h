// The title's way to repair a damaged download: it throws away all that was downloaded, so that the next start fetches
// it again. The account and the save records stay.
#pragma once

#include "game/ui/framework/UIWindowBase.h"

namespace game {

class DataClearWindow : public UIWindowBase {
public:
    // Tells, once closed, whether the player had the data cleared, be it with or without success.
    void Open(Callback<bool> onResult);

    void OnClickClose() override { OnClickReturn(); }

private:
    void OnClickOK();
    void OnClickReturn();
    Task CoClear();

    Callback<bool> onResult;

    DESCRIBE(DataClearWindow, (UIWindowBase), OnClickOK, OnClickReturn)
};

} // namespace game
