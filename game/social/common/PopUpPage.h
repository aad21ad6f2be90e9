// A page that keeps its own windows in "Obj/Upper", and may show one of several layers at a time.
#pragma once

#include "game/ui/framework/LoadingPage.h"

namespace game {

class PopUpPage : public LoadingPage {
public:
    void Exit(PageParam param) override;

protected:
    struct LayerAnim {
        const char *out, *in;
    };
    static constexpr LayerAnim ONWARDS{"Layer@OutLeft", "Layer@InRight"}, BACKWARDS{"Layer@OutRight", "Layer@InLeft"},
        IN_PLACE{"Layer@OutRight", "Layer@InRight"};

    // Call it first in an override.
    Task CoLoad(PageParam param) override;
    // Slides the page out, runs the change, and slides it in again.
    Task CoChangeLayer(LayerAnim motion, Callback<> change);
    // For a page that has no title in the table of pages.
    void ShowTitle(std::string title);

    DESCRIBE(PopUpPage, (LoadingPage))
};

} // namespace game
