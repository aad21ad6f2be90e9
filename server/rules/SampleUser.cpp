/*
 * Reads the shared list of sample players and makes a record of one of them by id. The list and
 * the record both come through one loader, so the switch for extreme values shows in either.
 */
#include "server/rules/SampleUser.h"

#include "server/rules/Friends.h"
#include "server/rules/Levels.h"
#include "server/rules/Stock.h"

#include <algorithm>

namespace server {

std::string LongestComment()
{
    // The phrase has ten characters, so this comes to 100 of them, or 300 bytes in UTF-8.
    constexpr int TENTHS = 10;
    std::string comment;
    for (int i = 0; i < TENTHS; ++i)
        comment += "よろしくお願いします";
    return comment;
}

Value SampleUsers(Call& call)
{
    Value users = call.File("/shared/users");
    if (call.commons.Edit<Extremes>().areShown) {
        for (Value& user : users.Items()) {
            user.Items()[1] = LongestName;
            user.Items()[2] = HighestRank;
            user.Items()[3] = LongestComment();
            user.Items()[7] = MaxArousal;
        }
    }
    return users;
}

SampleUser SampleUser::Find(Call& call, int64_t id)
{
    const Value users = SampleUsers(call);
    const auto found = std::ranges::find_if(users.Items(), [id](const Value& user) { return user[0] == id; });
    const Value& user = found != users.Items().end() ? *found : users[0];
    // Column 8 is passed over: the relation depends on who asks and is worked out anew.
    return {user[0], user[1], user[2], user[3], user[4], user[5], user[6], user[7], RelevanceOf(call, user[0].Long()),
        user[9], user[10]};
}

} // namespace server
