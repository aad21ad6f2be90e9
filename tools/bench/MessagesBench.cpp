/*
 * Times how long a very large login reply takes to be opened, unpacked and turned into records.
 * The body is built from nested lists and sealed once with the server's own code before the loop,
 * so only the client's side is timed. Each round opens the same frame again.
 */
#include "engine/io/Encoding.h"
#include "engine/io/Settings.h"
#include "engine/scene/World.h"
#include "game/net/api/Framing.h"
#include "game/net/messages/base/Endpoints.h"
#include "server/api/Frames.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

using server::List;
using server::Value;

constexpr int64_t TIME = 1'518'156'000;

// Calls make with the numbers 1 to count and gathers the results in an array, which is empty for a
// count of 0.
template <class Make>
Value Many(int count, Make make)
{
    Value::Array elements;
    for (int number = 1; number <= count; number++)
        elements.push_back(make(number));
    return elements;
}

// A player who has collected far more than anyone will.
Value LoginBody()
{
    // The flags alternate from false, so six of the twelve are set.
    const Value tree = List(3, Many(12, [](int icon) { return icon % 2 == 0; }));
    const Value units = Many(
        4000, [&](int id) { return List(id, id, 0, 1'234'567, false, 50, 4, 100'000 + id, 200'000 + id, tree, TIME); });
    const Value summons = Many(1000, [](int id) { return List(id, 4, TIME); });
    const Value items = Many(1000, [](int id) { return List(id, 999); });
    const Value materials = Many(3000, [](int id) { return List(id, 999, TIME); });
    const Value weapons = Many(10500, [](int id) { return List(100'000 + id, id, 20, 3, false, TIME); });
    const Value accessories = Many(7000, [](int id) { return List(200'000 + id, id, false, TIME); });
    const Value parties = Many(20, [](int number) { return List(number, 1, 2, 3, 4, 5, 6, 1, "パーティ"); });
    const Value popups = Many(7, [](int) { return true; });
    // The values go by place alone, without names, so adding or leaving out one shifts all that
    // follow.
    return List(0, units, summons, items, materials, weapons, accessories, parties, List(1, 2, 3, 4, 5, 6), 100'000'001,
        1, "アカリ", 900, "", 100, 20, 30, 200, List(TIME, 80, 35), List(1, 2), false, 240, popups, List(0, 0), List(),
        List(), List());
}

// Turns a setting written in hex into the raw bytes of a key; value() throws if the text cannot be
// decoded.
std::string Key(const std::string& setting)
{
    return std::string(AsText(FromHex(Settings::Text(setting)).value()));
}

// From the frame's bytes to the reply's records, and their release.
void LoginReply(benchmark::State& state)
{
    World world;
    const server::Keys keys{Key("api.hmacKey"), Key("api.aesKeyClient"), Key("api.aesKeyServer")};
    const std::string frame = server::SealReply({.body = LoginBody()}, keys);
    Framing framing;
    for (auto _ : state) {
        const PackDocument body(framing.Open(AsBytes(frame)).msg);
        if (!Deserialize(ConnectID::MAIN_LOGIN, body.Root()))
            state.SkipWithError("The reply is unreadable");
    }
    // The size of the sealed frame, not of the body inside it.
    state.counters["KB"] = frame.size() / 1024.0;
}
BENCHMARK(LoginReply)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace game
