// Big-endian integers in byte strings. Reading past the end raises BadValue.
#pragma once

#include "server/base/Value.h"

namespace server {

inline void AppendBigEndian(std::string& bytes, uint64_t number, size_t width)
{
    while (width-- > 0)
        bytes += static_cast<char>(number >> (8 * width));
}

// Takes bytes off the front of a view, which must outlive it.
struct ByteReader {
    std::string_view rest;

    std::string_view Take(size_t count)
    {
        if (count > rest.size())
            throw BadValue("the bytes end too early");
        const std::string_view taken = rest.substr(0, count);
        rest.remove_prefix(count);
        return taken;
    }

    uint64_t BigEndian(size_t width)
    {
        uint64_t number = 0;
        for (const char byte : Take(width))
            number = number << 8 | static_cast<uint8_t>(byte);
        return number;
    }
};

} // namespace server
