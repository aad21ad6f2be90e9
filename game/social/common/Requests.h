// Short ways to fill the requests that name only a player or a guild.
#pragma once

namespace game {

template <class Send>
Send ForUser(int64_t userId)
{
    Send request;
    request.userId = userId;
    return request;
}

template <class Send>
Send ForGroup(int groupId)
{
    Send request;
    request.groupId = groupId;
    return request;
}

template <class Send>
Send ForMember(int groupId, int64_t userId)
{
    Send request = ForGroup<Send>(groupId);
    request.userId = userId;
    return request;
}

} // namespace game
