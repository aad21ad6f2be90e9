#include "server/rules/SampleUser.h"

#include "server/rules/Friends.h"

#include <algorithm>

namespace server {

SampleUser SampleUser::Find(Call& call, int64_t id)
{
    const Value users = call.File("/shared/users");
    const auto found = std::ranges::find_if(users.Items(), [id](const Value& user) { return user[0] == id; });
    const Value& user = found != users.Items().end() ? *found : users[0];
    return {user[0], user[1], user[2], user[3], user[4], user[5], user[6], user[7], RelevanceOf(call, user[0].Long()),
        user[9], user[10]};
}

} // namespace server
