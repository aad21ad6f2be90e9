/*
 * Stands between the game and the real carrier, and treats requests and sockets by the state of a
 * single gap. The gap is first due, then begins through Break or a matching request, and ends by
 * the real-time clock. A request is passed on, fails a frame later, or is held and sent again.
 * Opened sockets are remembered, so that the beginning of a gap can close them.
 */
#include "tests/support/PhoneLine.h"

#include "engine/base/Clock.h"
#include "engine/scene/Component.h"

namespace engine {
namespace {

constexpr char NO_LINE[] = "There is no line";

// In a later frame, as every answer.
Task CoFail(std::shared_ptr<HttpTransfer::State> state)
{
    co_await NextFrame();
    state->Finish({.isUnsent = true, .error = NO_LINE});
}

} // namespace

void PhoneLine::Break(Gap next)
{
    gap = std::move(next);
    end = 0;
    isDue = true;
    if (gap.from.empty() && gap.kind != Gap::AnswerLost)
        Begin();
}

bool PhoneLine::IsBroken() const
{
    return Clock::RealTime() + Clock::TOLERANCE < end;
}

void PhoneLine::Begin()
{
    isDue = false;
    end = Clock::RealTime() + gap.seconds;
    // The list is emptied before the callbacks run, as one of them may open a socket at once and
    // so add to it during the loop. The end is set by then too, so such a socket finds the line
    // broken.
    for (const Socket& socket : std::exchange(sockets, {})) {
        if (socket.line)
            socket.closed(""); // as after a hang-up
    }
}

void PhoneLine::Send(HttpRequest request, std::shared_ptr<HttpTransfer::State> state)
{
    const bool isFirst = isDue && request.url.find(gap.from) != std::string::npos;
    if (isFirst)
        Begin();
    // The request that begins an AnswerLost gap passes although the line is already broken. The
    // server handles it, and Pass discards the answer if it comes before the gap's end.
    if (!IsBroken() || (isFirst && gap.kind == Gap::AnswerLost))
        Pass(std::move(request), std::move(state));
    else
        RunDetached(gap.kind == Gap::Held ? CoHold(std::move(request), std::move(state)) : CoFail(std::move(state)));
}

void PhoneLine::Pass(HttpRequest request, std::shared_ptr<HttpTransfer::State> state)
{
    // The line is checked when the answer comes, not when the request leaves, so a gap that begins
    // in between loses it too. The pointer is raw because a shared one, kept in the state's own
    // callback, would keep the state alive for good.
    state->onDone = [this, raw = state.get(), onDone = state->onDone] {
        if (IsBroken() && gap.kind != Gap::Held)
            raw->response = {.error = NO_LINE};
        onDone();
    };
    Carrier::Send(std::move(request), std::move(state));
}

Task PhoneLine::CoHold(HttpRequest request, std::shared_ptr<HttpTransfer::State> state)
{
    co_await While([this] { return IsBroken(); });
    // Goes through Send again and not straight to Pass, since another gap may be due by now.
    if (!state->dropped)
        Send(std::move(request), std::move(state));
}

std::unique_ptr<WebSocketLine> PhoneLine::Open(Url url, std::string cookie, WebSocketLine::Listener listener)
{
    // Copied before the listener is moved away, for Begin to call later.
    const auto closed = listener.closed;
    auto line = Carrier::Open(IsBroken() ? Url() : std::move(url), std::move(cookie), std::move(listener));
    sockets.push_back({line.get(), closed});
    return line;
}

} // namespace engine
