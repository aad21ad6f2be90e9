/*
 * Keeps the endpoint rows in two maps, by id for replies and by request class for packing.
 * Constants in the message files fill them before `main`.
 */
#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

struct Table {
    std::unordered_map<ConnectID, Endpoint> byId;
    std::unordered_map<std::type_index, Endpoint> byRequest;
};

// Built on first use, since the order in which source files initialize their constants is not
// fixed.
Table& TheTable()
{
    static Table table;
    return table;
}

template <class Rows, class Key>
const Endpoint* Find(const Rows& rows, const Key& key)
{
    const auto found = rows.find(key);
    return found == rows.end() ? nullptr : &found->second;
}

} // namespace

EndpointRows::EndpointRows(std::initializer_list<Endpoint> rows)
{
    for (const Endpoint& row : rows) {
        // `emplace` keeps the first row of an id, so a second kind of request adds only to
        // `byRequest`.
        TheTable().byId.emplace(row.id, row);
        if (row.request)
            TheTable().byRequest.emplace(*row.request, row);
    }
}

const Endpoint* FindEndpoint(ConnectID id)
{
    return Find(TheTable().byId, id);
}

const Endpoint* FindEndpoint(const std::type_info& request)
{
    return Find(TheTable().byRequest, std::type_index(request));
}

std::shared_ptr<ReceiveServerClass> Deserialize(ConnectID id, const PackValue& body)
{
    // Looked up outside the `try` so that the handler can log the path.
    const Endpoint* endpoint = FindEndpoint(id);
    try {
        if (!endpoint)
            Raise("The endpoint {} has no row", ToInt(id));
        return endpoint->parser(body);
    } catch (...) {
        Log::CurrentException(endpoint ? endpoint->path : "");
        return nullptr;
    }
}

} // namespace game
