/*
 * Fills a map from names to objects on the first request and answers from it afterwards.
 */
#include "game/ui/widgets/Layout.h"

namespace game {

REGISTER(Layout)

void Layout::Init()
{
    once = true;
    dic.clear();
    // Of two parts with one name the first is kept, as `emplace` replaces nothing.
    for (Object* part : parts) {
        if (part)
            dic.emplace(part->name, part);
    }
}

Object* Layout::GetParts(const std::string& key)
{
    if (!once)
        Init();
    const auto found = dic.find(key);
    return found == dic.end() ? nullptr : found->second.Get();
}

} // namespace game
