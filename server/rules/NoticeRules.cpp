// The notices of shared/notices, and which of them the player has read.

#include "server/rules/Call.h"

#include <fmt/format.h>

namespace server {
namespace {

constexpr size_t UnreadPosition = 5;

Value ListNotices(Call& call)
{
    Value notices = call.File("/shared/notices");
    for (Value& notice : notices.Items())
        notice.Items().at(UnreadPosition) = !call.player.preferences.readNotices.contains(notice[0].Int());
    return notices;
}

std::set<int> NoticeIds(Call& call)
{
    std::set<int> ids;
    for (const Value notices = call.File("/shared/notices"); const Value& notice : notices.Items())
        ids.insert(notice[0].Int());
    return ids;
}

Value ReadNotice(Call& call)
{
    const int id = call.request[0].Int();
    // An unknown id is turned away before the insert, so it doesn't enter readNotices.
    if (!NoticeIds(call).contains(id))
        return List("", SubResult::NoOpen, false);
    const bool wasUnread = call.player.preferences.readNotices.insert(id).second;
    return List(call.File(fmt::format("/pages/{}.html", id)), SubResult::Success, wasUnread);
}

Value ReadAll(Call& call)
{
    // Replaces the set instead of adding to it, which also drops the ids of notices that are gone.
    call.player.preferences.readNotices = NoticeIds(call);
    return List();
}

} // namespace

// Counts over the present notices, so read ids whose notices are gone don't lower the number.
int UnreadNotices(Call& call)
{
    const auto isUnread = [&](int id) { return !call.player.preferences.readNotices.contains(id); };
    return static_cast<int>(std::ranges::count_if(NoticeIds(call), isUnread));
}

const Subject noticeRules(
    {{"/information/list", ListNotices}, {"/information/detail", ReadNotice}, {"/information/readAll", ReadAll}});

} // namespace server
