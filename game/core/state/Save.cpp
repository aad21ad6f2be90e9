/*
 * Resets the main save record to its defaults and lets reserve slots be read or written only under
 * an index that has a name.
 */
#include "game/core/state/Save.h"

#include "game/core/state/SaveSort.h"
#include "game/framework/kro/Debug.h"

namespace game {
namespace {

// A value added to the enum must be added here too, or it reads -1 and setting it only logs an
// error.
bool IsReserved(Save::ReserveIntIndex index)
{
    using enum Save::ReserveIntIndex;
    constexpr std::array RESERVED{First, EpFullNotification, CoopSoundNotification, CoopVibrateNotification,
        SupportSummonFilter, MypageSlideMenu, IsEventHardButton, DiamondsBeforeContinue, OnceMobageLinkPrompt,
        DebugBundlePath, End};
    return std::ranges::count(RESERVED, index) != 0;
}

} // namespace

void Save::Clear()
{
    *this = {};
    // Has to follow the reset above, which sets every reserve slot to 0.
    SetReserveInt(ReserveIntIndex::EpFullNotification, 1);
    SetReserveInt(ReserveIntIndex::MypageSlideMenu, 1);

    SaveSort defaults;
    defaults.Clear();
    // SaveSort has 256 places and this record 23, so only the first 23 are copied.
    std::copy_n(defaults.sortContent.begin(), sortContent.size(), sortContent.begin());
    std::copy_n(defaults.sortOrder.begin(), sortOrder.size(), sortOrder.begin());
}

int Save::GetReserveInt(ReserveIntIndex index) const
{
    return IsReserved(index) ? reserveInt[static_cast<int>(index)] : -1;
}

void Save::SetReserveInt(ReserveIntIndex index, int value)
{
    if (IsReserved(index))
        reserveInt[static_cast<int>(index)] = value;
    else
        Debug::LogError("指定した番号はReserveIntIndex内に予約番号がありません");
}

} // namespace game
