/*
 * Keeps the downloaded zip and its unpacked files in the temporary folder, and reads the version,
 * the digests and the tables from there. Write must come first, then Extract; the reading methods
 * work on the extracted folder. The paths are fixed, so two archives alive at once would delete
 * each other's files.
 */
#include "game/data/master/MasterArchive.h"

#include "engine/format/Numbers.h"
#include "engine/format/Strings.h"
#include "engine/io/Compression.h"
#include "engine/io/Encoding.h"
#include "engine/io/Files.h"
#include "game/Prelude.h"

namespace game {
namespace {

constexpr const char* VERSION_FILE_NAME = "version";
constexpr const char* HASH_FILE_NAME = "hash";
constexpr std::string_view TABLE_EXTENSION = ".json";

Bytes ReadWhole(const std::string& path)
{
    std::optional<Bytes> content = Files::Read(path);
    if (!content)
        Raise("Cannot read {}", path);
    return std::move(*content);
}

// The colon is tested as well, since on Windows it can set off a drive, as in "C:name".
bool IsTopLevelName(std::string_view name)
{
    const bool hasDrive = name.find(':') != std::string_view::npos;
    return Files::IsPlainName(name) && !hasDrive;
}

} // namespace

MasterArchive::MasterArchive()
    : zipPath(Files::TemporaryFolder() + "/json.zip"), folder(Files::TemporaryFolder() + "/unzip")
{
    Clear();
}

MasterArchive::~MasterArchive()
{
    Clear();
}

void MasterArchive::Clear() const
{
    Files::Delete(zipPath);
    Files::DeleteTree(folder);
}

void MasterArchive::Write(ByteView zip)
{
    Files::Write(zipPath, zip);
}

void MasterArchive::Extract()
{
    const std::optional<std::vector<ZipEntry>> entries = Unzip(ReadWhole(zipPath));
    if (!entries)
        Raise("The master data's archive is damaged, or names a file outside itself");
    // The folder must not exist yet, so that no older table is taken for a changed one. A second
    // Extract on the same object therefore raises.
    if (Files::IsFolder(folder) || !Files::MakeFolder(folder))
        Raise("Cannot make an empty {}", folder);
    for (const ZipEntry& entry : *entries) {
        // Other entries are skipped silently, not treated as errors.
        if (IsTopLevelName(entry.name))
            Files::Write(folder + "/" + entry.name, entry.content);
    }
}

int64_t MasterArchive::GetVersion() const
{
    return ParseLong(Files::ReadText(folder + "/" + VERSION_FILE_NAME).value_or("")).value_or(0);
}

std::vector<MasterArchive::Listed> MasterArchive::Unchanged() const
{
    std::vector<Listed> list;
    for (const std::string& line : Lines(AsText(ReadWhole(folder + "/" + HASH_FILE_NAME)))) {
        const std::vector<std::string> fields = Split(line, ',');
        // The line "AbilityData.json,0a1b" becomes the name AbilityData with the two bytes 0a and
        // 1b. Fields after the second are ignored; a line without a comma, or without valid hex,
        // raises.
        const std::optional<Bytes> digest = fields.size() >= 2 ? FromHex(fields[1]) : std::nullopt;
        if (!digest)
            Raise("\"{}\" is no table with a digest", line);
        list.push_back({Replace(fields[0], TABLE_EXTENSION, ""), *digest});
    }
    return list;
}

std::vector<std::string> MasterArchive::Changed() const
{
    std::vector<std::string> names;
    for (const std::filesystem::path file : Files::List(folder)) {
        // The extension keeps "version" and "hash" out of the list.
        if (file.extension() == TABLE_EXTENSION)
            names.push_back(file.stem());
    }
    return names;
}

Bytes MasterArchive::ReadTable(const std::string& name) const
{
    return ReadWhole(fmt::format("{}/{}{}", folder, name, TABLE_EXTENSION));
}

} // namespace game
