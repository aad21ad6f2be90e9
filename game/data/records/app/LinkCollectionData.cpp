/*
 * Maps a banner of the link collection to its columns, and offers a fixed list of such rows.
 */
#include "game/data/records/app/LinkCollectionData.h"

#include "game/data/master/Columns.h"

namespace game {

void LinkCollectionData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    // A cell that does not fit leaves the type at 0, which is URL.
    columns.Lenient("type", type);
    columns.Text("banner_name", banner_name);
    columns.Text("url", url);
}

std::vector<LinkCollectionData> LinkCollectionData::TestDataList()
{
    // Covers each type, a banner that repeats, and a URL row without an address.
    return {
        {.id = 1, .type = Type::URL, .banner_name = "0001", .url = "https://example.com/"},
        {.id = 2, .type = Type::Twitter, .banner_name = "0002"},
        {.id = 3, .type = Type::Lobi, .banner_name = "0003"},
        {.id = 4, .type = Type::URL, .banner_name = "0001", .url = "https://example.com/news"},
        {.id = 5, .type = Type::URL, .banner_name = "0001"},
    };
}

} // namespace game
