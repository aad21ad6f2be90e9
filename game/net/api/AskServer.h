// A request whose busy sign goes with the reply, even if the task that waited for it has ended meanwhile. For windows
// that the player can close while they wait: `const auto reply = co_await AskServer(SendFriendList{});`
#pragma once

#include "game/net/api/Network.h"

namespace game {

template <class Send>
Signal<Network::ReplyTo<Send>> AskServer(Send request, Network::Flags flags = Network::DefaultFlags)
{
    Signal<Network::ReplyTo<Send>> answer;
    const auto onReply = [answer](Network::ReplyTo<Send> reply) {
        Api().Indicator(false);
        answer(std::move(reply));
    };
    Api().Connect(std::move(request), onReply, flags);
    return answer;
}

} // namespace game
