/*
 * Looks a stamp id up in the tables and shows the picture found.
 */
#include "game/social/stamps/Stamp.h"

#include "engine/ui/Graphic.h"
#include "game/assets/PictureAddress.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/StampData.h"

namespace game {

void Stamp::SetID(int stampId)
{
    const StampData* row = Tables().GetStampDataTable().Find(stampId);
    // A stamp whose series is missing counts as unknown too. The fields are then reset, so a Stamp
    // given a new id keeps nothing of the old one.
    const bool isKnown = row && Tables().GetStampSeriesDataTable().Contains(row->series_list_id);
    seriesListId = isKnown ? row->series_list_id : 0;
    subId = isKnown ? row->sub_stamp_id : 0;
    name = isKnown ? row->stamp_name : "";
}

void Stamp::ShowOn(Graphic& graphic) const
{
    if (IsEmpty())
        ClearPicture(graphic);
    else
        ShowPicture(graphic, PictureAddress::GetStampURL(seriesListId, subId), {.keepsBundle = true});
}

} // namespace game
