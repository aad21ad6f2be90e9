/*
 * Binds the columns of the tips and of their background pictures, and gives the display name of a
 * tip category. The record keeps its category as a plain int, so a caller has to convert it to the
 * enum before asking for the name.
 */
#include "game/data/records/app/TipsData.h"

#include "game/data/kinds/Slots.h"
#include "game/data/master/Columns.h"

namespace game {

void TipsData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Text("tips_text", tips_text);
    columns.Strict("tips_category", tips_category);
}

void TipsBgData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Strict("is_show", IsOne{is_show});
    columns.Text("asset_name", asset_name);
}

std::string_view TipsParamExt::NotationName(Tips::TipsCategory category)
{
    // The position in this list is the enum's value, so EXPEDITION, 3, gives the fourth name. A
    // category added before MAX needs its name at the same position and a larger array size.
    static constexpr std::array<std::string_view, 6> NAMES{"-", "バトル", "育成", "探索", "その他", "クエスト"};
    return Slot(NAMES, category);
}

} // namespace game
