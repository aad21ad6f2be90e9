/*
 * Joins the server's entries with the master tables and files the resulting rows by tab. Both
 * SetItemList overloads clear what the reply covers, add its entries and then sort every tab; for
 * challenges the locked beginner missions go in between, so they are sorted along with the rest.
 */
#include "game/present/achievement/AchievementLists.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/AchievementData.h"

namespace game::Achievement {

using Common::AchievementParam;

template <class Entry>
void AchievementLists::Add(Entry entry, auto... more)
{
    const AchievementData* row = Tables().GetTable<AchievementData>().Find(entry.achievementId);
    const auto& rewards = Tables().GetTable<AchievementRewardData>();
    const auto reward = std::ranges::find(rewards, entry.achievementId, &AchievementRewardData::achievement_id);
    // An entry without its rows costs one line in the log and not the whole list. If several
    // rewards carry the id, the first is used.
    if (!row || reward == rewards.end())
        return Log::Warning("The tables lack the achievement {} or its reward", entry.achievementId);
    // Ids 1 to 30 move to the beginner tab whatever tab the server gave. This precedes Parse, so
    // that the parsed row is made from the corrected tab.
    if (entry.achievementId >= MIN_BEGINNER_ID && entry.achievementId <= MAX_BEGINNER_ID)
        entry.tab = Tab::BEGINNER;
    (*this)[entry.tab].list.push_back(entry.Parse(*row, *reward, more...));
}

void AchievementLists::InitList(std::optional<Tab> only)
{
    isFetched = true;
    for (const Tab tab : ValuesOf<Tab>()) {
        // A full reply resets the scroll position too; a partial one empties only the rows. A
        // reply for MAIN clears BEGINNER as well, since its missions arrive with it.
        if (!only)
            (*this)[tab] = {};
        else if (ServerTab(tab) == only)
            (*this)[tab].list.clear();
    }
}

void AchievementLists::SetItemList(const SharedList<Common::ListData>& entries, std::optional<Tab> only)
{
    InitList(only);
    for (const auto& entry : entries)
        Add(*entry, false);
    AddLockedMissions();
    for (Common::ParamData& data : tableData) {
        // False sorts before true, hence the negation to put achieved rows first.
        std::ranges::stable_sort(data.list, {}, [](const AchievementParam& row) {
            return std::tuple(!row.flagAchievement, row.sortNumber, row.achievementId);
        });
    }
}

void AchievementLists::AddLockedMissions()
{
    const std::vector<AchievementParam>& missions = (*this)[Tab::BEGINNER].list;
    if (missions.empty())
        return;
    // Starts after the first mission the server listed, which is still in front because sorting
    // comes later. With 4 in front, ids 5 to 30 that aren't there yet are added; 1 to 3 are left
    // out. Add extends the very vector that `missions` refers to, so no iterator may be kept
    // across it.
    for (int id = missions.front().achievementId + 1; id <= MAX_BEGINNER_ID; ++id) {
        if (std::ranges::count(missions, id, &AchievementParam::achievementId) == 0)
            Add(Common::ListData{{.achievementId = id}}, true);
    }
}

void AchievementLists::SetItemList(const SharedList<Common::HistoryData>& entries, std::optional<Tab> only)
{
    InitList(only);
    for (const auto& entry : entries)
        Add(*entry);
    for (Common::ParamData& data : tableData)
        std::ranges::stable_sort(data.list, std::greater(), &AchievementParam::unixTime);
}

int AchievementLists::CountClaimable(Tab tab) const
{
    // Rows of the history don't count, though they were achieved.
    return static_cast<int>(std::ranges::count_if(tableData.at(ToInt(tab)).list,
        [](const AchievementParam& row) { return row.flagAchievement && row.current == Common::Current::CHALLENGE; }));
}

} // namespace game::Achievement
