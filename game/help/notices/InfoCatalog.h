// The notices of one list reply, in the server's order, and the lists and pages that the window makes of them.
#pragma once

#include "game/model/InfomationData.h"

namespace game {

class InfoCatalog {
public:
    static constexpr int NEW_LIST_MAX = 10; // of every category's list
    static constexpr int PAST_LIST_MAX = 20;

    using CATEGORY = InfomationData::CATEGORY;
    using Indices = std::vector<int>;

    struct Notice : InfomationData {
        bool isMarked = false; // the mark goes with the tap, `isNew` only when the page has come
    };

    void Add(const InfomationData& data) { notices.push_back({data, data.isNew}); }
    Notice& At(int index) { return notices.at(index); }

    Indices CategoryList(CATEGORY category) const;
    // Only what the category's list shows counts.
    bool HasMark(CATEGORY category) const;
    Indices Banners() const;

    int PageCount() const;
    Indices PageList(int page) const; // from 1

    void SetRead(int id);
    void SetAllRead();
    int UnreadCount() const;

private:
    int Count() const { return static_cast<int>(notices.size()); }

    std::vector<Notice> notices;
};

} // namespace game
