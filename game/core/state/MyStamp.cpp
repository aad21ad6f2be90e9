#include "game/core/state/MyStamp.h"

#include "game/core/state/Save.h"
#include "game/core/state/Share.h"

namespace game {

std::array<int, MyStamp::RECENT_USE_STAMP_NUM> MyStamp::RecentUseStamp() const
{
    return Share::Get().save.recentUseStamp;
}

void MyStamp::AddRecentUseStamp(int id)
{
    auto& recent = Share::Get().save.recentUseStamp;
    // The stamp leaves its own place, or takes that of the oldest.
    auto place = std::find(recent.begin(), recent.end() - 1, id);
    *place = id;
    std::rotate(recent.begin(), place, place + 1);
    Share::Get().FileSave();
}

} // namespace game
