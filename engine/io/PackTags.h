// The first bytes of MessagePack's values. Where a kind has several widths, the wider ones follow its narrowest.
#pragma once

#include <cstdint>

namespace engine::PackTag {

enum : uint8_t {
    ShortMap = 0x80, // the short forms hold their length in the low bits
    ShortArray = 0x90,
    ShortText = 0xA0,
    Nil = 0xC0,
    False = 0xC2,
    True = 0xC3,
    Binary8 = 0xC4,
    Extension8 = 0xC7,
    Float = 0xCA,
    Double = 0xCB,
    Unsigned8 = 0xCC,
    Signed8 = 0xD0,
    FixedExtension1 = 0xD4,
    Text8 = 0xD9,
    Array16 = 0xDC,
    Map16 = 0xDE,
    SmallNegative = 0xE0,
};

} // namespace engine::PackTag
