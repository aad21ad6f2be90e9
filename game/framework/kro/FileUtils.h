// Whole files by their full paths. Saving raises when it fails; nothing else does.
#pragma once

#include "game/Prelude.h"

namespace game::Kro::FileUtils {

void SaveBin(const std::string& filename, ByteView bytes);
void SaveStr(const std::string& filename, std::string_view text);

std::optional<Bytes> LoadBin(const std::string& filename);
std::string LoadStr(const std::string& filename); // "" when missing
std::optional<std::vector<std::string>> LoadStrings(const std::string& filename); // split at every line feed

bool IsFile(const std::string& filename);
void Delete(const std::string& filename);
int64_t GetFileSize(const std::string& filename);

// CRC-16/MCRF4XX. A range outside the bytes raises.
uint32_t GetCRC16(ByteView bytes, uint32_t crc = 0xFFFF); // or going on from the sum of what came before
uint32_t GetCRC16(ByteView bytes, int offset, int count);
bool ChcekCRC16(const std::string& filename, int expected);

} // namespace game::Kro::FileUtils
