/*
 * Disables the enabled views and remembers them, so a repeated Take lists none of those still held
 * twice; Release skips any that no longer exist.
 */
#include "game/ui/lists/ScrollHold.h"

#include "engine/controls/ScrollView.h"
#include "engine/scene/Object.h"

namespace game {

void ScrollHold::Take(const Object& root, const Object& window)
{
    for (ScrollView* view : root.AllBelow<ScrollView>(Hidden::Skipped)) {
        if (view->IsEnabled() && !view->Host().IsBelow(window)) {
            view->SetEnabled(false);
            allScrolls.push_back(view);
        }
    }
}

void ScrollHold::Release()
{
    for (const Ref<ScrollView>& view : std::exchange(allScrolls, {})) {
        if (view)
            view->SetEnabled(true);
    }
}

} // namespace game
