/*
 * Fills one cell of the list of offers and hands its tap or long press on to the page. The cell
 * keeps no offer of its own: it finds the page among the objects above it and reads the page's
 * `shown` by `itemIndex`, so what it draws, takes or opens depends on the list the page holds at
 * that moment.
 */
#include "game/party/support/MainSupportSummonSelectNode.h"

#include "engine/ui/Text.h"
#include "game/framework/kro/Date.h"
#include "game/party/support/MainSupportSummonSelect.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/CharaIcon.h"

namespace game {
namespace {

constexpr int64_t MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR, WEEK = 7 * DAY;

// Rounds down to whole units: 3,599 seconds are 59分, 3,600 are 1時間 and 90,000 are 1日.
std::string Ago(int64_t seconds)
{
    if (seconds >= WEEK)
        return "7日以上";
    if (seconds >= DAY)
        return fmt::format("{}日", seconds / DAY);
    return seconds >= HOUR ? fmt::format("{}時間", seconds / HOUR) : fmt::format("{}分", seconds / MINUTE);
}

} // namespace

REGISTER(MainSupportSummonSelectNode)

std::string MainSupportSummonSelectNode::LastLoginTimeToString(int64_t lastLogin)
{
    const int64_t now = Kro::Date::GetUnixTime();
    // The clamp keeps the difference between 0 and one week. A login of 0 therefore reads as 7日以上,
    // and one ahead of the clock as 0分.
    return fmt::format("最終ログイン：　{}前", Ago(now - std::clamp(lastLogin, now - WEEK, now)));
}

void MainSupportSummonSelectNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const SupportParam* offer = ShowEntryOf(Page().shown);
    if (!offer)
        return;
    Page().mainManager->poolManager->Keep(iconChara, *root).UpdateIcon(offer->iconSummon);
    SetActive(groupMark, offer->user.IsGroupMember());
    SetActive(friendMark, offer->user.IsFriend());
    userName->text = fmt::format("{}　Rank {}", offer->user.name, offer->user.rank);
    summonName->text = offer->summonName;
    description->text = offer->comment;
    lastLoginTime->text = LastLoginTimeToString(offer->user.lastLoginTime);
}

MainSupportSummonSelect& MainSupportSummonSelectNode::Page() const
{
    return *Host().FindAbove<MainSupportSummonSelect>();
}

void MainSupportSummonSelectNode::GotoNextPage()
{
    // `at` throws if the list has become shorter than this cell's index.
    Page().GotoNextPage(Page().shown.at(itemIndex));
}

void MainSupportSummonSelectNode::OpenDetailWindow()
{
    Page().OpenDetailWindow(Page().shown.at(itemIndex).iconSummon);
}

} // namespace game
