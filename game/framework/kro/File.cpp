/*
 * Turns a record into bytes and back for one save file. Save writes the record as NRBF, seals it
 * and hands it to Files; Load reads, opens and checks the content before it parses it. The steps
 * in between report trouble by raising, and Save and Load catch that, log it and answer false.
 * Seal and Open choose their format by the same test, so a file has to be loaded with the key
 * settings it was saved with.
 */
#include "game/framework/kro/File.h"

#include "engine/io/Nrbf.h"
#include "game/framework/kro/Aes.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/kro/FileUtils.h"
#include "game/framework/kro/Utf16.h"

namespace game::Kro {
namespace {

constexpr size_t CRC_SIZE = 4;

Bytes CrcField(ByteView payload)
{
    const uint32_t crc = FileUtils::GetCRC16(payload);
    // Low byte first, then two zero bytes to fill the four: a CRC of 0x1234 is stored as 34 12 00
    // 00.
    return {static_cast<uint8_t>(crc), static_cast<uint8_t>(crc >> 8), 0, 0};
}

Bytes Require(std::optional<Bytes> bytes, std::string_view step)
{
    if (!bytes)
        Raise("{} NG", step);
    return std::move(*bytes);
}

} // namespace

void File::SetFileName(std::string newFilename, std::string newKey, std::string newIv)
{
    filename = std::move(newFilename);
    key = std::move(newKey);
    iv = std::move(newIv);
}

bool File::Save(const void* record, const ValueType& type)
{
    if (log)
        Log::Message("{}", Utf16::KRO_FILE_SAVE);
    try {
        // The content is complete before Write is called, so a failure to encrypt never touches
        // the file.
        Files::Write(filename, Seal(WriteNrbf(record, type)), sync);
        return true;
    } catch (const std::exception& error) {
        Dev::Log(fmt::format("Save() {}", error.what()));
        return false;
    }
}

bool File::Load(const void* present, void* loaded, const ValueType& type)
{
    if (log)
        Log::Message("{}", Utf16::KRO_FILE_LOAD);
    try {
        const Bytes payload = Open(Require(Files::Read(filename), "Read"));
        // The present record is serialised just to learn its length. Once a load has passed this
        // test, later ones skip it, so the record may change its length from then on.
        if (!initCheck && payload.size() != WriteNrbf(present, type).size())
            Raise("Size NG");
        initCheck = true;
        ReadNrbf(payload, loaded, type);
        return true;
    } catch (const std::exception& error) {
        Dev::Log(fmt::format("Load() {}", error.what()));
        return false;
    }
}

void File::CheckKey() const
{
    // Raises within Save's or Load's try block, so a key of the wrong length shows up there as
    // false. The message gives lengths, not the key.
    if (!Aes::IsKeyCheck(key, iv))
        Raise("KEY={},IV={} NG", key.size(), iv.size());
}

Bytes File::Seal(ByteView payload) const
{
    if (IsEncrypted()) {
        CheckKey();
        return Require(Aes::Encrypt(payload, AsBytes(key), AsBytes(iv)), "Encrypt");
    }
    Bytes content = CrcField(payload);
    content.insert(content.end(), payload.begin(), payload.end());
    return content;
}

Bytes File::Open(ByteView content) const
{
    if (IsEncrypted()) {
        CheckKey();
        return Require(Aes::Decrypt(content, AsBytes(key), AsBytes(iv)), "Decrypt");
    }
    // The size is tested first, because first() and subspan() need at least four bytes. Content of
    // exactly four is an empty payload.
    if (content.size() < CRC_SIZE || !std::ranges::equal(content.first(CRC_SIZE), CrcField(content.subspan(CRC_SIZE))))
        Raise("CRC NG");
    return {content.begin() + CRC_SIZE, content.end()};
}

} // namespace game::Kro
