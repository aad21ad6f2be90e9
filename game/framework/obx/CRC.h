// CRC-32 and CRC-16/MCRF4XX of the same bytes, which may come in pieces. Nothing in the game uses it yet.
#pragma once

#include "engine/base/Bytes.h"
#include "game/Prelude.h"

namespace game::Obx::Util {

class CRC {
public:
    using Result = std::array<uint8_t, 6>; // the two sums, most significant byte first

    void Initialize()
    {
        crc32Value = 0;
        crc16Value = CRC16_MASK;
    }
    void HashCore(ByteView bytes);
    Result HashFinal(); // and begins anew
    Result ComputeHash(ByteView bytes);

    // Of the last result; 0 before the first.
    uint32_t CRC32Sum() const { return crc32Sum; }
    uint16_t CRC16Sum() const { return crc16Sum; }

private:
    static constexpr uint16_t CRC16_MASK = 0xFFFF;

    uint32_t crc32Value = 0, crc32Sum = 0;
    uint16_t crc16Value = CRC16_MASK, crc16Sum = 0;
};

} // namespace game::Obx::Util
