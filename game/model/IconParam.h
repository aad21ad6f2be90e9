// What an icon shows. A screen fills a record of a derived kind, or of its own kind derived from one of those, and
// hands it to a CharaIcon or an ItemIcon, which copies it. The kinds are in CharaIconParam.h, ItemIconParam.h and
// EquipIconParam.h; lists of mixed kinds tell them apart with dynamic_cast.
#pragma once

#include <memory>
#include <vector>

namespace game {

struct IconParam {
    virtual ~IconParam() = default;

    int masterId = 0;
    bool flagDark = false; // the thing is not available

protected:
    IconParam() = default;
    IconParam(const IconParam&) = default;
    IconParam& operator=(const IconParam&) = default;
};

using IconParamList = std::vector<std::shared_ptr<IconParam>>;

} // namespace game
