/*
 * Turns the window's boxes into flags and back, so that ticking nothing filters nothing.
 */
#include "game/ui/sorting/SortFilter.h"

#include "game/Prelude.h"

namespace game {

void SortFilter::SetBoxes(std::vector<bool> ticked)
{
    if (ticked.size() != flags.size())
        Raise("A filter of {} values cannot take {} boxes", flags.size(), ticked.size());
    // Boxes 0,0,0 become flags 1,1,1 and are shown as 0,0,0 again; boxes 1,1,1 stay ticked.
    falseUI = std::ranges::count(ticked, true) == 0;
    flags = falseUI ? std::vector<bool>(ticked.size(), true) : std::move(ticked);
}

std::vector<bool> SortFilter::Boxes() const
{
    return falseUI ? std::vector<bool>(flags.size(), false) : flags;
}

bool SortFilter::IsInUse() const
{
    const auto shown = std::ranges::count(flags, true);
    // Of 5 flags, 2 on means in use; 0 or 5 on does not.
    return shown > 0 && shown < std::ssize(flags);
}

} // namespace game
