/*
 * Builds requests, reads answers, and is the main thread's side of a request under way. The
 * constructor passes one shared State to the Carrier along with the request; Finish later stores
 * the answer there and then calls onDone. Sharing the State lets the handle go while the request
 * still runs.
 */
#include "engine/net/Http.h"

#include "engine/base/Service.h"
#include "engine/format/Strings.h"
#include "engine/format/Utf16.h"
#include "engine/net/Carrier.h"

namespace engine {

HttpRequest HttpRequest::Form(std::string url, const FormFields& fields)
{
    return {std::move(url), ToBytes(JoinQuery(fields)), {{"Content-Type", "application/x-www-form-urlencoded"}}};
}

std::string HttpResponse::Text() const
{
    return ValidUtf8(AsText(body));
}

std::optional<std::string> HttpResponse::Header(std::string_view name) const
{
    for (auto header = headers.rbegin(); header != headers.rend(); ++header) {
        if (EqualsIgnoreCase(header->first, name))
            return header->second;
    }
    return {};
}

HttpTransfer::HttpTransfer(HttpRequest request, Callback<> onDone) : state(std::make_shared<State>())
{
    state->onDone = std::move(onDone);
    Service<Carrier>().Send(std::move(request), state);
}

HttpTransfer::~HttpTransfer()
{
    GiveUp();
}

bool HttpTransfer::GiveUp()
{
    state->onDone = {};
    state->dropped = true;
    // Without this the client's thread would notice the drop only at its next event or after an
    // idle second.
    if (HttpClient* client = FindService<HttpClient>(); client && !state->done)
        client->Wake();
    return !state->hasLeft;
}

void HttpTransfer::State::Finish(HttpResponse answer)
{
    response = std::move(answer);
    done = true;
    // Emptied before the call, because the callback may destroy the transfer, and GiveUp then
    // assigns to onDone.
    std::exchange(onDone, {})();
}

bool HttpTransfer::IsDone() const
{
    return state->done;
}

float HttpTransfer::Progress() const
{
    if (state->done)
        return 1;
    // Read once, as another thread may change it between test and division; 300 of 1200 gives
    // 0.25.
    const int64_t expected = state->expected;
    return expected > 0 ? std::min(static_cast<float>(state->received) / static_cast<float>(expected), 1.0f) : 0;
}

int64_t HttpTransfer::ReceivedBytes() const
{
    return state->received;
}

HttpResponse& HttpTransfer::Response()
{
    return state->response;
}

} // namespace engine
