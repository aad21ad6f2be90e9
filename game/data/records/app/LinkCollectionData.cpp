#include "game/data/records/app/LinkCollectionData.h"

#include "game/data/master/Columns.h"

namespace game {

void LinkCollectionData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Lenient("type", type);
    columns.Text("banner_name", banner_name);
    columns.Text("url", url);
}

} // namespace game
