// The page of a popularity election. Voting there uses up tickets, so closing asks the server how many are left.
#pragma once

#include "game/help/notices/InfoWebArea.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace game {

class InfoElectionWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("InfoElectionWindow");

    // `id` is the event's. `onComplete` gets true as the window begins to close.
    void Open(Callback<bool> onComplete, int id, bool sound = true);
    void OnClickClose() override;

private:
    static constexpr int NO_EVENT = -1;

    Ref<InfoWebArea> descriptionArea;
    Callback<bool> complete;
    int eventId = NO_EVENT;

    DESCRIBE(InfoElectionWindow, (UIWindowBase), descriptionArea)
};

// Of a link it follows only the way to the browser.
class InfoElectionDescriptionArea : public InfoWebArea {
    Task CoOpenDescription(int id) override;

    Ref<InfoElectionWindow> owner;

    DESCRIBE(InfoElectionDescriptionArea, (InfoWebArea), owner)
};

} // namespace game
