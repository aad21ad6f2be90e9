/*
 * Keeps the sessions in a map under their whole "name=value" cookie. The map's nodes stay put, so
 * pointers and references handed out survive later calls of Open.
 */
#include "server/api/Sessions.h"

#include "server/base/Crypto.h"

#include <sstream>

namespace server {

Session& Sessions::Open(int64_t day)
{
    constexpr size_t TokenSize = 16;
    const std::string cookie = "session=" + ToHex(RandomBytes(TokenSize));
    return sessions[cookie] = {.cookie = cookie, .day = day};
}

Session* Sessions::Find(const std::string& cookies)
{
    std::istringstream all(cookies);
    // Splits at semicolons and skips the space before each piece: "a=1; session=ab" is tried as
    // "a=1", then "session=ab".
    for (std::string cookie; std::getline(all >> std::ws, cookie, ';');) {
        if (const auto found = sessions.find(cookie); found != sessions.end())
            return &found->second;
    }
    return nullptr;
}

void Sessions::EndAll()
{
    sessions.clear();
}

void Sessions::ForEach(const std::function<void(Session&)>& visit)
{
    for (auto& [cookie, session] : sessions)
        visit(session);
}

} // namespace server
