/*
 * Stores master data encrypted in the saved folder, one file for each name, with the version kept
 * in the same way. Save and LoadBytes use the same path, key and initial vector, so what one
 * writes the other can read.
 */
#include "game/data/master/MasterCache.h"

#include "engine/format/Numbers.h"
#include "engine/io/Crypto.h"
#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "game/core/state/FileLoader.h"

namespace game::MasterCache {
namespace {

// Shares the names' space with the tables, so no table may be called "version".
constexpr const char* VERSION_NAME = "version";

Bytes Secret(const std::string& setting)
{
    return ToBytes(Settings::Text(setting));
}

} // namespace

// Names and contents are encrypted as those of the other downloaded files are.
std::string PathOf(const std::string& name)
{
    return Files::SavedFolder() + "/" + FileLoader::GetEncryptFileName(name) + ".bin";
}

void Save(const std::string& name, ByteView content)
{
    // When encryption gives no result, value() throws before anything is written.
    Files::Write(PathOf(name), Crypto::Encrypt(content, Secret("fileCache.key"), Secret("fileCache.iv")).value());
}

std::optional<Bytes> LoadBytes(const std::string& name)
{
    const std::optional<Bytes> stored = Files::Read(PathOf(name));
    // A file that cannot be read gives nullopt.
    return stored ? Crypto::Decrypt(*stored, Secret("fileCache.key"), Secret("fileCache.iv")) : std::nullopt;
}

void SaveVersion(int64_t version)
{
    Save(VERSION_NAME, AsBytes(std::to_string(version)));
}

int64_t LoadVersion()
{
    // A missing version ends up as 0, which is also what follows DeleteVersion.
    return ParseLong(AsText(LoadBytes(VERSION_NAME).value_or(Bytes()))).value_or(0);
}

void DeleteVersion()
{
    Files::Delete(PathOf(VERSION_NAME));
}

} // namespace game::MasterCache
