/*
 * Reads and writes enumeration fields as plain ints, and declares numbered item triples.
 */
#include "game/data/master/Columns.h"

namespace game {

int Columns::EnumField::Get() const
{
    int value = 0;
    // The field's real type is unknown here; copying bytes avoids reading an enumeration through
    // an int pointer. Field admits only int-sized enumerations, so the sizes agree.
    std::memcpy(&value, place, sizeof value);
    return value;
}

void Columns::EnumField::Set(int value) const
{
    std::memcpy(place, &value, sizeof value);
}

void Columns::Items(std::span<ItemInfo> items, const char* category, const char* id, const char* num)
{
    Numbered(items, 1, [&](int n, ItemInfo& item) {
        Lenient({category, n}, item.category);
        Lenient({id, n}, item.id);
        Lenient({num, n}, item.num);
    });
}

} // namespace game
