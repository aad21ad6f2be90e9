#include "game/help/notices/InfoCatalog.h"

namespace game {

InfoCatalog::Indices InfoCatalog::CategoryList(CATEGORY category) const
{
    Indices list;
    for (int index = 0; index < Count() && std::ssize(list) < NEW_LIST_MAX; ++index) {
        if (category == CATEGORY::NEW || notices[index].category == category)
            list.push_back(index);
    }
    return list;
}

bool InfoCatalog::HasMark(CATEGORY category) const
{
    return std::ranges::any_of(CategoryList(category), [&](int index) { return notices[index].isMarked; });
}

InfoCatalog::Indices InfoCatalog::Banners() const
{
    Indices list;
    for (int index = 0; index < Count(); ++index) {
        if (notices[index].isBanner)
            list.push_back(index);
    }
    return list;
}

int InfoCatalog::PageCount() const
{
    return (Count() + PAST_LIST_MAX - 1) / PAST_LIST_MAX;
}

InfoCatalog::Indices InfoCatalog::PageList(int page) const
{
    Indices list;
    for (int index = (page - 1) * PAST_LIST_MAX; index < std::min(page * PAST_LIST_MAX, Count()); ++index)
        list.push_back(index);
    return list;
}

void InfoCatalog::SetRead(int id)
{
    for (Notice& notice : notices) {
        if (notice.id == id)
            notice.isNew = false;
    }
}

void InfoCatalog::SetAllRead()
{
    for (Notice& notice : notices)
        notice.isNew = notice.isMarked = false;
}

int InfoCatalog::UnreadCount() const
{
    return static_cast<int>(std::ranges::count(notices, true, &Notice::isNew));
}

} // namespace game
