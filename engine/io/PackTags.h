// The first bytes of MessagePack's values. Where a kind has several widths, the wider ones follow its narrowest.
#pragma once

#include <cstdint>

namespace engine::PackTag {

constexpr uint8_t ShortMap = 0x80; // the short forms hold their length in the low bits
constexpr uint8_t ShortArray = 0x90;
constexpr uint8_t ShortText = 0xA0;
constexpr uint8_t Nil = 0xC0;
constexpr uint8_t False = 0xC2;
constexpr uint8_t True = 0xC3;
constexpr uint8_t Binary8 = 0xC4;
constexpr uint8_t Extension8 = 0xC7;
constexpr uint8_t Float = 0xCA;
constexpr uint8_t Double = 0xCB;
constexpr uint8_t Unsigned8 = 0xCC;
constexpr uint8_t Signed8 = 0xD0;
constexpr uint8_t FixedExtension1 = 0xD4;
constexpr uint8_t Text8 = 0xD9;
constexpr uint8_t Array16 = 0xDC;
constexpr uint8_t Map16 = 0xDE;
constexpr uint8_t SmallNegative = 0xE0;

} // namespace engine::PackTag
