/*
 * Stores and loads whole files, encrypted when both a key and an IV are given. ReadInflated chains
 * Read, Decrypt and Inflate, which undoes what WriteWithCompress stores. Empty results of the
 * helpers become raised errors here, but Decrypt hands its own on, and WriteFile turns a failed
 * write into false and a text.
 */
#include "game/framework/obx/FileUtils.h"

#include "engine/io/Files.h"

#include <fnmatch.h>

namespace game::Obx {

namespace {

// 16 << 20 is 16,777,216 bytes (16 MiB), the bound given to Inflate for an unpacked record.
constexpr size_t LARGEST_RECORD = 16 << 20;

Bytes Encrypted(ByteView bytes, std::string_view key, std::string_view iv)
{
    std::optional<Bytes> cipher = Aes::Encrypt(bytes, AsBytes(key), AsBytes(iv));
    if (!cipher)
        Raise("A key of {} bytes and an IV of {} don't encrypt", key.size(), iv.size());
    return std::move(*cipher);
}

void Remove(const std::string& path)
{
    if (!Files::Delete(path))
        Raise("Cannot delete {}", path);
}

} // namespace

void FileUtils::Write(const std::string& path, ByteView bytes, std::string_view key, std::string_view iv)
{
    // Encryption ends before Files::Write is entered, so a key that doesn't fit raises while the
    // old file is still untouched.
    if (key.empty() || iv.empty())
        Files::Write(path, bytes);
    else
        Files::Write(path, Encrypted(bytes, key, iv));
}

Bytes FileUtils::Read(const std::string& path)
{
    std::optional<Bytes> bytes = Files::Read(path);
    if (!bytes)
        Raise("Cannot read {}", path);
    return std::move(*bytes);
}

std::optional<Bytes> FileUtils::Decrypt(ByteView bytes, std::string_view key, std::string_view iv)
{
    if (key.empty() || iv.empty())
        return Bytes(bytes.begin(), bytes.end());
    return Aes::Decrypt(bytes, AsBytes(key), AsBytes(iv));
}

Bytes FileUtils::ReadInflated(const std::string& path, std::string_view key, std::string_view iv)
{
    const std::optional<Bytes> packed = Decrypt(Read(path), key, iv);
    std::optional<Bytes> bytes = packed ? Inflate(*packed, LARGEST_RECORD) : std::nullopt;
    if (!bytes)
        Raise("{} is damaged, or has another key", path);
    return std::move(*bytes);
}

void FileUtils::Delete(const std::string& folder, std::string_view pattern)
{
    for (const std::string& path : Files::List(folder, Files::Depth::All)) {
        // Only the name after the last slash is matched: in "/a/b.dat" that slash is at 2, so the
        // name starts at 3. Without a slash, `npos` + 1 wraps to 0 and the whole path is the name.
        if (fnmatch(std::string(pattern).c_str(), path.c_str() + path.rfind('/') + 1, 0) == 0)
            Remove(path);
    }
}

bool WriteFileInfo::WriteFile(ByteView bytes, std::string& error)
{
    // This stays outside the `try`, so a failed deletion reaches the caller as an error, while a
    // failed encryption or write returns false with the old file already gone.
    Remove(path);
    error.clear();
    try {
        Files::Write(path, isEncrypt ? Encrypted(bytes, aesKey, aesIV) : Bytes(bytes.begin(), bytes.end()));
    } catch (const Error& failure) {
        error = failure.what();
        return false;
    }
    return isWrited = true;
}

} // namespace game::Obx
