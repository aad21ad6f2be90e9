// The one way for a screen to ask the server:
//
//     const auto reply = co_await AskServer(SendShopBuy{…});
//     if (!co_await CoJudge(reply->subResult))      // SubResultJudge.h; the player has been told why
//         co_return;
//
// The busy sign goes with the reply, even if the task that waited for it has ended meanwhile. Only a reply ends the
// wait: `Network` deals with every failure itself.
#pragma once

#include "game/net/api/Network.h"

namespace game {

template <class Send>
[[nodiscard]] Signal<Network::ReplyTo<Send>> AskServer(Send request, Network::Flags flags = Network::FlagsFor<Send>,
    Network::IndicatorId indicator = Network::IndicatorId::BLACK_ALL)
{
    Signal<Network::ReplyTo<Send>> answer;
    const auto onReply = [answer, indicator](Network::ReplyTo<Send> reply) {
        if (indicator != Network::IndicatorId::NONE) // else it is another request's
            Api().Indicator(false);
        answer(std::move(reply));
    };
    Api().Connect(std::move(request), onReply, flags, indicator);
    return answer;
}

} // namespace game
