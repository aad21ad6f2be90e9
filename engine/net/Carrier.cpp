/*
 * Passes requests to the shared HttpClient and opens WebSocket lines, which the caller then owns.
 * Each line is given the `api.caFile` setting as found at that moment, or an empty text.
 */
#include "engine/net/Carrier.h"

#include "engine/base/Service.h"
#include "engine/io/Settings.h"

namespace engine {

void Carrier::Send(HttpRequest request, std::shared_ptr<HttpTransfer::State> state)
{
    Service<HttpClient>().Start(std::move(request), std::move(state));
}

std::unique_ptr<WebSocketLine> Carrier::Open(Url url, std::string cookie, WebSocketLine::Listener listener)
{
    return std::make_unique<WebSocketLine>(
        std::move(url), std::move(cookie), Settings::Find("api.caFile").value_or(""), std::move(listener));
}

} // namespace engine
