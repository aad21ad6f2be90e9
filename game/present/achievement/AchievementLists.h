// The rows of one view of the achievement page, tab by tab. An entry whose rows the tables lack is left out.
#pragma once

#include "game/model/SharedList.h"
#include "game/model/present/AchievementEntries.h"
#include "game/model/present/AchievementParam.h"

namespace game::Achievement {

class AchievementLists {
public:
    using Tab = Common::Tab;

    static constexpr int MIN_BEGINNER_ID = 1, MAX_BEGINNER_ID = 30;

    // The server lists the beginner missions among the main ones.
    static Tab ServerTab(Tab tab) { return tab == Tab::BEGINNER ? Tab::MAIN : tab; }

    // A reply for all tabs, or for the one tab of the server that is named. Challenges are ordered achieved first, and
    // the beginner missions that are still to come are added as locked; the history is ordered newest first.
    void SetItemList(const SharedList<Common::ListData>& entries, std::optional<Tab> only);
    void SetItemList(const SharedList<Common::HistoryData>& entries, std::optional<Tab> only);

    Common::ParamData& operator[](Tab tab) { return tableData.at(ToInt(tab)); }
    int CountClaimable(Tab tab) const;

    bool isFetched = false;

private:
    void InitList(std::optional<Tab> only);
    void AddLockedMissions();
    template <class Entry>
    void Add(Entry entry, auto... more);

    std::array<Common::ParamData, 4> tableData;
};

} // namespace game::Achievement
