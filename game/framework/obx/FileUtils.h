// Whole files by their full paths, perhaps encrypted (AES-CBC) and perhaps a compressed record (NRBF, then DEFLATE).
// They have no header. An empty key or IV means no encryption.
//
// Failures raise, a damaged file's too. A write that fails leaves the old file as it was.
#pragma once

#include "engine/io/Compression.h"
#include "engine/io/Nrbf.h"
#include "game/framework/kro/Aes.h"

namespace game::Obx {

namespace Aes = Kro::Aes;

namespace FileUtils {

void Write(const std::string& path, ByteView bytes, std::string_view key = "", std::string_view iv = "");
Bytes Read(const std::string& path); // as it is stored
std::optional<Bytes> Decrypt(ByteView bytes, std::string_view key, std::string_view iv);
Bytes ReadInflated(const std::string& path, std::string_view key, std::string_view iv);
// In all subfolders too. The pattern may have "*" and "?".
void Delete(const std::string& folder, std::string_view pattern);

template <class T>
void WriteWithCompress(const std::string& path, const T& record, std::string_view key = "", std::string_view iv = "")
{
    Write(path, Deflate(ToNrbf(record)), key, iv);
}

template <class T>
T ReadWithDecompress(const std::string& path, std::string_view key = "", std::string_view iv = "")
{
    return FromNrbf<T>(ReadInflated(path, key, iv));
}

} // namespace FileUtils

// Where a download is to be stored.
struct WriteFileInfo {
    bool isEnable() const { return !path.empty(); }
    // Deletes the old file first, and raises only if that fails.
    bool WriteFile(ByteView bytes, std::string& error);

    std::string path;
    bool isEncrypt = false;
    std::string aesKey, aesIV;
    bool isWrited = false;
};

} // namespace game::Obx
