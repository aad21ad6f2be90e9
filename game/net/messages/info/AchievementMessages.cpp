/*
 * Registers the achievement requests and flattens the server's lists per tab into one list, for
 * progress and history alike. The requests with and without a tab share a path and a reply type.
 */
#include "game/net/messages/info/AchievementMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendAchievementList>("/achievement/list"),
    Endpoint::Repeatable<SendAchievementListAll>("/achievement/list"),
    Endpoint::Repeatable<SendAchievementHistory>("/achievement/history"),
    Endpoint::Repeatable<SendAchievementHistoryAll>("/achievement/history"),
    Endpoint::Of<SendAchievementReceive>("/achievement/receive"),
    Endpoint::Of<SendAchievementNotify>("/achievement/notify"),
};

using Achievement::Common::Tab;

template <class Entry>
void ReadTabs(const PackValue& body, SharedList<Entry>& list)
{
    // Indexed by the tab's number, so the three tabs must keep the values 0 to 2.
    std::array<SharedList<Entry>, 3> tabs;
    Wire::ReadValue(body, tabs);
    for (const Tab tab : {Tab::LIMITED, Tab::MAIN, Tab::DAILY}) {
        for (const auto& entry : tabs[ToInt(tab)]) {
            // The group's position tells the tab, so it is noted before the groups are merged.
            entry->tab = tab;
            list.push_back(entry);
        }
    }
}

} // namespace

void ReceiveAchievementList::Read(const PackValue& body)
{
    ReadTabs(body, list);
}

void ReceiveAchievementHistory::Read(const PackValue& body)
{
    ReadTabs(body, list);
}

} // namespace game
