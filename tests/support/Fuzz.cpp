/*
 * Picks a sample at random, damages a copy one to four times and hands it to the decoder, until
 * the time is up or the test has failed. The samples must not be empty as a list.
 */
#include "tests/support/Fuzz.h"

#include "engine/base/Error.h"
#include "engine/io/Encoding.h"

#include <random>

namespace test {
namespace {

using engine::Bytes;

constexpr unsigned SEED = 20180209;
constexpr uint8_t EDGE_BYTES[] = {0x00, 0x01, 0x7F, 0x80, 0xC0, 0xDD, 0xFF};

// Needs non-empty input, since the position is taken modulo its size.
void Damage(Bytes& input, std::mt19937& random)
{
    const size_t position = random() % input.size();
    // One to eight bytes, cut off at the end: at position 7 of 10, at most three.
    const size_t length = std::min<size_t>(1 + random() % 8, input.size() - position);
    const auto at = input.begin() + position;
    switch (random() % 8) {
    case 0: input.resize(position); break;
    case 1: input.erase(at, at + length); break;
    case 2: {
        // Copied first, because inserting a vector's own range into itself isn't allowed.
        const Bytes piece(at, at + length);
        input.insert(input.begin() + random() % input.size(), piece.begin(), piece.end());
        break;
    }
    case 3: std::fill_n(at, length, EDGE_BYTES[random() % std::size(EDGE_BYTES)]); break;
    case 4: *at = EDGE_BYTES[random() % std::size(EDGE_BYTES)]; break;
    case 5: *at ^= 1 << random() % 8; break;
    default: *at = random();
    }
}

} // namespace

void Fuzz(const std::vector<Bytes>& samples, const std::function<void(const Bytes&)>& decode)
{
    const char* seconds = getenv("TANDEM_FUZZ_SECONDS");
    const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds ? atof(seconds) : 1);
    std::mt19937 random(SEED);
    do {
        Bytes input = samples[random() % samples.size()];
        // A cut at position 0 leaves nothing, and then no further blow may follow.
        for (int blows = 1 + random() % 4; blows > 0 && !input.empty(); --blows)
            Damage(input, random);
        try {
            decode(input);
        } catch (const engine::Error&) {
            // Refusing is right.
        } catch (const std::exception& error) {
            // FAIL also returns from Fuzz; the hex text allows the input to be decoded again by
            // itself.
            FAIL() << error.what() << " on " << engine::ToHex(input);
        }
    } while (std::chrono::steady_clock::now() < end && !testing::Test::HasFailure());
}

} // namespace test
