// A text in a buffer of fixed capacity, for save records, which must keep their length.
#pragma once

#include "game/Prelude.h"

namespace game::Kro {

struct StringByte {
    explicit StringByte(int capacity = 0) : b(capacity), length(capacity) {}

    void Clear(); // zeroes the bytes and keeps the length
    bool IsZero() const;
    void Set(std::string_view text); // one that doesn't fit is logged and changes nothing
    std::string Get() const;

    Bytes b;
    int length;

    DESCRIBE(StringByte, (), b, length)

private:
    ByteView Used() const;
};

} // namespace game::Kro
