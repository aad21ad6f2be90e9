/*
 * Carries two running sums from one HashCore call to the next, so pieces must come in order;
 * HashFinal packs and resets them.
 */
#include "game/framework/obx/CRC.h"

#include "game/framework/kro/FileUtils.h"

#include <zlib.h>

namespace game::Obx::Util {

void CRC::HashCore(ByteView bytes)
{
    // zlib answers a null buffer with its starting value, which would wipe the sum so far.
    if (!bytes.empty())
        crc32Value = static_cast<uint32_t>(crc32_z(crc32Value, bytes.data(), bytes.size()));
    crc16Value = static_cast<uint16_t>(Kro::FileUtils::GetCRC16(bytes, crc16Value));
}

CRC::Result CRC::HashFinal()
{
    crc32Sum = crc32Value;
    crc16Sum = crc16Value;
    Initialize();
    Result result;
    // Sums 0x11223344 and 0x5566 make 0x112233445566, written from the last byte backwards.
    uint64_t both = uint64_t{crc32Sum} << 16 | crc16Sum;
    for (auto byte = result.rbegin(); byte != result.rend(); ++byte, both >>= 8)
        *byte = static_cast<uint8_t>(both);
    return result;
}

CRC::Result CRC::ComputeHash(ByteView bytes)
{
    HashCore(bytes);
    return HashFinal();
}

} // namespace game::Obx::Util
