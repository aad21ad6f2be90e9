// The parsers against the local server, whose replies are written without them.
#include "game/net/messages/base/Endpoints.h"
#include "server/Server.h"
#include "tests/support/Fuzz.h"
#include "tests/support/Game.h"
#include "tests/support/SampleTables.h"

namespace game {
namespace {

// Indices from the body down to one value.
using Place = std::vector<size_t>;

// Copies `value`, but with an empty map, which no position takes, at `place`.
void WriteSpoiled(PackWriter& writer, const PackValue& value, std::optional<std::span<const size_t>> place)
{
    // An empty place means that this very value is the target, while no place at all means that
    // the target lies elsewhere and the value is copied as it is.
    if (place && place->empty())
        return writer.Map(0);
    switch (value.GetKind()) {
    case PackValue::Kind::Bool: return writer.Bool(value.Bool());
    case PackValue::Kind::Integer: return writer.Integer(value.Long());
    case PackValue::Kind::Real: return writer.Double(value.Double());
    case PackValue::Kind::Text: return writer.Text(value.Text());
    case PackValue::Kind::Binary: return writer.Binary(value.Binary());
    case PackValue::Kind::Array: break;
    default: return writer.Nil();
    }
    writer.Array(value.Size());
    for (size_t index = 0; index < value.Size(); index++) {
        // front() is allowed because an empty place has returned above. For the place [1][0], the
        // item at index 1 gets the rest, [0], and the others get none.
        const bool isOnTheWay = place && place->front() == index;
        WriteSpoiled(writer, value[index], isOnTheWay ? std::optional(place->subspan(1)) : std::nullopt);
    }
}

void FindPlaces(const PackValue& array, Place& place, std::vector<Place>& places)
{
    // Long lists are tried up to index 29. This limits the work, as each place costs a copy and a
    // parse of the whole body, but a record with more than 30 positions would not be covered in
    // full.
    constexpr size_t LONGER_THAN_ANY_RECORD = 30;
    for (size_t index = 0; index < std::min(array.Size(), LONGER_THAN_ANY_RECORD); index++) {
        const PackValue& value = array[index];
        place.push_back(index);
        // Arrays with items are entered and not listed themselves. An empty array has nothing to
        // enter, so it counts as a value to be spoiled.
        if (value.IsArray() && value.Size() > 0)
            FindPlaces(value, place, places);
        else
            places.push_back(place);
        // `place` is shared by the whole recursion, so each index has to be taken off again before
        // the next one is added.
        place.pop_back();
    }
}

class ServerReplies : public BareGame {
protected:
    void Start() override
    {
        BareGame::Start();
        LoadSampleTables();
    }

    static std::vector<const Endpoint*> ApiEndpoints()
    {
        std::vector<const Endpoint*> endpoints;
        for (int id = engine::ToInt(ConnectID::INITIAL_CREATE_SESSION); id <= engine::ToInt(ConnectID::WEB_VIEW_TICKET);
            id++) {
            // Ids without a row are skipped here; EndpointsTest.cpp pins down which ones they are.
            if (const Endpoint* endpoint = FindEndpoint(static_cast<ConnectID>(id)))
                endpoints.push_back(endpoint);
        }
        return endpoints;
    }

    Bytes Sample(const Endpoint& endpoint) { return server.SampleBody(std::string(endpoint.path)); }

    // The places of a reply where damage goes unnoticed, as "/path [1][0]".
    std::vector<std::string> Unread(const Endpoint& endpoint, const PackValue& body)
    {
        Place start;
        std::vector<Place> places;
        FindPlaces(body, start, places);

        std::vector<std::string> unread;
        // Spoils one place at a time, so that a missing complaint can be put down to that place.
        // The reply is of no interest; what counts is whether an error was logged, and taking the
        // errors clears them for the next place.
        for (const Place& place : places) {
            PackWriter writer;
            WriteSpoiled(writer, body, place);
            const PackDocument spoiled(writer.Take());
            Deserialize(endpoint.id, spoiled.Root());
            if (TakeErrors().empty())
                unread.push_back(fmt::format("{} [{}]", endpoint.path, fmt::join(place, "][")));
        }
        return unread;
    }

    // The clock stands still at startTime, so two answers to the same request can't differ by the
    // time of day.
    server::Server server{{.clock = [] { return startTime; }}};
};

TEST_F(ServerReplies, EveryReplyIsReadToItsLastPosition)
{
    // The places that may stay unread. The expression has to match the whole text, path and
    // indices, so another position of the same reply is still reported.
    const auto isMeantToBeUnread =
        testing::MatchesRegex(R"(/main/login \[1\]\[[0-9]+\]\[2\])" // a unit's ability
                              R"(|/(blacklist/list|guild_request/applyList) \[[0-9]+\]\[3\])" // a user's comment
                              R"(|/guild/get \[1\]\[13\]\[[0-9]+\]\[3\])"
                              R"(|/guild_chat/join \[1\].*)" // a message that can't be read is left out
                              R"(|/raid_battle/multiResult \[2\]\[[0-9]+\]\[2\])"); // a user's rank

    for (const Endpoint* endpoint : ApiEndpoints()) {
        SCOPED_TRACE(endpoint->path);
        const PackDocument body(Sample(*endpoint));
        const bool isRead = Deserialize(endpoint->id, body.Root()) != nullptr;
        // Clears the errors as well, which Unread relies on: one left over would make the first
        // place look as if it were read.
        EXPECT_THAT(TakeErrors(), testing::IsEmpty()) << body.Root().ToString();
        if (isRead)
            EXPECT_THAT(Unread(*endpoint, body.Root()), testing::Each(isMeantToBeUnread));
    }
}

TEST_F(ServerReplies, WhatIsRepeatableIsAnsweredTheSameAgain)
{
    // Repeatable endpoints whose second answer rightly differs, because the first one has already
    // used up the news or changed the state.
    const std::set<std::string_view> tellsNewsOnce{"/information/detail", "/equipment/getRecipe", "/event_point/top",
        "/raid/top", "/labyrinth/top", "/guild_request/hasNew", "/purchase/execute", "/room/close"};
    const std::set<std::string_view> neverTheSame{"/lottery/history", "/room/status"};
    for (const Endpoint* endpoint : ApiEndpoints()) {
        if (!endpoint->isRepeatable || tellsNewsOnce.contains(endpoint->path) || neverTheSame.contains(endpoint->path))
            continue;
        const std::string path(endpoint->path);
        // The order matters: the first body comes from a fresh request, the second from asking the
        // same server again. They are compared as text, so that a failure shows both.
        const PackDocument first(server.SampleBody(path)), second(server.SampleBody(path, true));
        EXPECT_EQ(second.Root().ToString(), first.Root().ToString()) << path;
    }
}

// The first byte of an input chooses the parser, so that damage also sends bodies to the wrong ones.
TEST_F(ServerReplies, FuzzAllParsers)
{
    std::vector<Bytes> samples;
    for (const Endpoint* endpoint : ApiEndpoints()) {
        samples.push_back(Sample(*endpoint));
        // The id has to fit into one byte. A number above 255 would be cut and lead to another
        // endpoint's parser.
        samples.back().insert(samples.back().begin(), static_cast<uint8_t>(endpoint->id));
    }
    test::Fuzz(samples, [&](const Bytes& input) {
        // Damage can leave an input empty or with an id that has no row. Both are skipped, since
        // there is no parser to run.
        const Endpoint* endpoint = input.empty() ? nullptr : FindEndpoint(static_cast<ConnectID>(input.front()));
        if (endpoint) {
            const PackDocument body(Bytes(input.begin() + 1, input.end()));
            // Calls the parser itself, with no look at the result: a damaged body may be refused,
            // but it must not crash.
            endpoint->parser(body.Root());
        }
    });
    // Damaged bodies are bound to leave errors, which say nothing about the test and are dropped.
    TakeErrors();
}

} // namespace
} // namespace game
