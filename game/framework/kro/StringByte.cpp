/*
 * Holds text in a buffer of fixed size, of which the first `length` bytes count.
 */
#include "game/framework/kro/StringByte.h"

#include "game/framework/kro/Debug.h"
#include "game/framework/kro/Utils.h"

namespace game::Kro {

void StringByte::Clear()
{
    std::ranges::fill(b, 0);
}

bool StringByte::IsZero() const
{
    return std::ranges::all_of(Used(), [](uint8_t byte) { return byte == 0; });
}

void StringByte::Set(std::string_view text)
{
    // A text that is too long is logged, and the former content stays.
    if (text.size() > b.size())
        return Debug::LogError(fmt::format("str.length={} ({}/{})", text, b.size(), text.size()));
    Utils::StringToByteEx(text, b, length);
}

std::string StringByte::Get() const
{
    return Utils::ByteToString(Used());
}

// The length comes from a file.
ByteView StringByte::Used() const
{
    // A length below 0 counts as 0, and one beyond the buffer as the whole buffer.
    return ByteView(b).first(std::clamp<int64_t>(length, 0, std::ssize(b)));
}

} // namespace game::Kro
