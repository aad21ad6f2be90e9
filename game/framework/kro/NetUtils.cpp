/*
 * Turns bytes and texts into their transport spellings and back, mostly by handing them to the
 * engine, and picks single values out of a query string. The number lookups go through
 * `FindKeyStr` and convert what it finds.
 */
#include "game/framework/kro/NetUtils.h"

#include "engine/device/Device.h"
#include "engine/format/Strings.h"
#include "engine/format/Url.h"
#include "engine/format/Utf16.h"
#include "engine/io/Encoding.h"
#include "game/framework/kro/Utils.h"

namespace game::Kro::NetUtils {

bool IsNetwork()
{
    return Service<Device>().Network() != Reachability::None;
}

std::string Base64Encode(ByteView bytes)
{
    return ToBase64(bytes);
}

std::optional<Bytes> Base64Decode(std::string_view text)
{
    return FromBase64(text);
}

std::string UrlEncode(std::string_view text)
{
    return FormEncode(text);
}

std::string UrlDecode(std::string_view text)
{
    // Escapes can spell any bytes, so the check for UTF-8 has to come after the decoding.
    return ValidUtf8(FormDecode(text));
}

std::optional<Bytes> Hex2Bin(std::string_view text)
{
    // The length is tested first, so callers can tell the two failures apart: an empty result
    // here, an exception for bad digits.
    if (text.size() % 2 != 0) {
        Log::Message("[NG]hex2Bin len={}", text.size());
        return {};
    }
    auto bytes = FromHex(text);
    if (!bytes)
        Raise("Hex2Bin: not hexadecimal");
    return bytes;
}

std::string Bin2Hex(ByteView bytes)
{
    return ToUpper(ToHex(bytes));
}

std::string Bin2Hex(std::string_view text)
{
    std::string digits;
    // A unit takes at least two digits and at most four: "A" gives "41", U+3042 gives "3042".
    for (char16_t unit : ToUtf16(text))
        digits += fmt::format("{:02X}", static_cast<int>(unit));
    return digits;
}

std::string FindKeyStr(std::string_view query, std::string_view key)
{
    const size_t position = query.find(key);
    if (position == query.npos)
        return "";
    const std::string_view rest = query.substr(position + key.size());
    // In "a=1&b=22" the key "b=" gives "22": no "&" follows, and `substr` then takes everything to
    // the end.
    return std::string(rest.substr(0, rest.find('&')));
}

int FindKeyInt(std::string_view query, std::string_view key)
{
    return Utils::StringToInt(FindKeyStr(query, key));
}

float FindKeyFloat(std::string_view query, std::string_view key)
{
    return Utils::StringToFloat(FindKeyStr(query, key));
}

} // namespace game::Kro::NetUtils
