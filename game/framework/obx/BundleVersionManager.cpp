/*
 * Keeps two tables by path: newTable holds the server's list, currentTable what the records on the
 * device say. SetList replaces the first and has Load rebuild the second from the disk; then
 * GetDiffList and IsNeedDownload can tell what to fetch, and DataUpdate notes a finished download
 * on disk and in the table. isPathHash decides the file names, so it must have the same value when
 * files are written and when they are looked up.
 */
#include "game/framework/obx/BundleVersionManager.h"

#include "engine/format/Strings.h"
#include "engine/format/Utf16.h"
#include "engine/io/Files.h"
#include "engine/io/JsonRecords.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/obx/FileUtils.h"
#include "game/framework/obx/ResourceUtil.h"

namespace game::Obx::AssetBundleSystem {

namespace {

using enum DLDataType;

// Runs over UTF-16 units in unsigned arithmetic, which may wrap, and prints the result as a signed
// number, so a name can begin with a minus. "ab" gives 97 * 31 + 98 = 3105.
std::string HashOf(const std::string& path)
{
    uint32_t hash = 0;
    for (const char16_t unit : ToUtf16(path))
        hash = hash * 31 + unit;
    return std::to_string(static_cast<int32_t>(hash));
}

bool IsAmong(DLDataType type, std::initializer_list<DLDataType> types)
{
    return std::ranges::count(types, type) > 0;
}

std::optional<AssetVersionData> ReadVersionFile(const std::string& file)
try {
    auto data = FileUtils::ReadWithDecompress<AssetVersionData>(file);
    // Load uses this path as a key, and file names are later built from it, so a record whose path
    // fails the check is dropped like an unreadable one.
    return Files::IsPlainPath(data.path.value_or("")) ? std::optional(data) : std::nullopt;
} catch (const Error&) {
    return std::nullopt;
}

} // namespace

// Leaves the tables as they are; Load has to run afterwards for currentTable to match the emptied
// folder.
void BundleVersionManager::DeleteAll()
{
    if (!Files::DeleteTree(ResourceUtil::PlatformLocalPath()))
        Raise("Cannot delete {}", ResourceUtil::PlatformLocalPath());
}

void BundleVersionManager::SetList(std::string_view json)
{
    const JsonDocument document(json);
    // Filled apart from newTable, so that an error in the middle of the JSON leaves the previous
    // list in force.
    Table listed;
    for (const auto& [name, value] : document.Root().Members()) {
        const std::string path(name);
        listed[path] = FromJson<AssetVersionData>(value);
        // Called for the errors they raise. Both the key and the path inside the entry are tested,
        // as either can become a file name later; an entry without a path is tested by its key
        // again.
        LocalPathOf(path);
        LocalPathOf(listed[path].path.value_or(path));
    }
    newTable = std::move(listed);
    hasList = true;
    Load();
}

void BundleVersionManager::Load()
{
    currentTable.clear();
    // Must come before the listing, as the folder may not exist yet, for instance after DeleteAll.
    Files::MakeFolder(ResourceUtil::PlatformLocalPath());
    for (const std::string& file : Files::List(ResourceUtil::PlatformLocalPath(), Files::Depth::All)) {
        const auto data = file.ends_with(VERSION_DATA_EXT) ? ReadVersionFile(file) : std::nullopt;
        // GM, ABM and ZIP are not taken up, so after a Load listed files of these types appear in
        // GetDiffList again.
        if (data && IsAmong(data->GetDataType(), {AB, MP4, TXT, JSN, SFB}))
            currentTable.Add(*data->path, *data);
    }
}

void BundleVersionManager::Dispose()
{
    currentTable.clear();
    newTable.clear();
}

void BundleVersionManager::AddVerionData(const AssetVersionData& data)
{
    if (!hasList)
        return Debug::LogError("最新のリストが空です。呼び出すタイミングを見なおして下さい。");
    LocalPathOf(data.path.value_or(""));
    if (!newTable.Add(*data.path, data))
        Raise("{} is listed already", *data.path);
}

void BundleVersionManager::DataUpdate(const std::string& path, bool encrypt)
try {
    // The old entry goes first: if writing the record fails, the path is missing from currentTable
    // and IsNeedDownload keeps asking for the file.
    currentTable.Remove(path);
    // A file outside the list gets a record of just its path and the encryption mark. Having no
    // time stamp, it equals no listed entry.
    AssetVersionData unlisted{.path = path};
    AssetVersionData* listed = newTable.Find(path);
    if (!listed)
        Log::Warning("最新のリストに無いファイルを更新しています。({})", path);
    // This refers to the entry in newTable itself, so the mark is set there too. Equals ignores
    // it, so no difference arises.
    AssetVersionData& data = listed ? *listed : unlisted;
    data.encrypt = encrypt;
    WriteFile(data, isPathHash);
} catch (const Error& error) {
    Debug::LogError(fmt::format("{}::{}\n{}", path, IsManagementFile(path) ? "True" : "False", error.what()));
}

BundleVersionManager::Table BundleVersionManager::GetDiffList() const
{
    Table changed;
    for (const auto& [path, latest] : newTable) {
        if (const AssetVersionData* current = currentTable.Find(path); !current || !current->Equals(latest))
            changed.Add(path, latest);
    }
    return changed;
}

// Needs the list to be set: with an empty newTable, whatever currentTable holds and spare doesn't
// name is deleted. The entries stay in currentTable until the next Load.
void BundleVersionManager::DeleteUnManagedFiles(const std::vector<std::string>& spare) const
{
    for (const auto& [path, data] : currentTable) {
        if (IsManagementFile(path) || std::ranges::count(spare, path) > 0)
            continue;
        // The record is deleted first. If the download then can't be deleted, it is left without a
        // record and counts as missing after the next Load.
        if (!Files::Delete(VDFilePath(path, isPathHash)) || !Files::Delete(GetDLFileFullPath(path, isPathHash)))
            Raise("Cannot delete {}", path);
    }
}

std::optional<AssetVersionData> BundleVersionManager::ReadFile(const std::string& path, bool isHash) const
{
    const AssetVersionData* current = currentTable.Find(path);
    // The disk is asked for files that currentTable lacks, such as those of the types that Load
    // passes over.
    return current ? *current : ReadVersionFile(VDFilePath(path, isHash));
}

void BundleVersionManager::WriteFile(const AssetVersionData& data, bool isHash)
{
    const std::string path = data.path.value_or("");
    // Written before the table changes, so a failed write doesn't leave an entry that the disk
    // lacks.
    FileUtils::WriteWithCompress(VDFilePath(path, isHash), data);
    currentTable[path] = data;
}

std::string BundleVersionManager::GetDLFileFullPath(const std::string& path, bool isHash)
{
    return LocalPathOf(isHash ? HashOf(path) : path);
}

std::string BundleVersionManager::VDFilePath(const std::string& path, bool isHash)
{
    const size_t dot = path.rfind('.');
    const bool hasExtension = dot != path.npos && path.substr(dot).starts_with(VERSION_DATA_EXT);
    // The extension is added after hashing: with hashed names "ab" lies in "3105" and its record
    // in "3105.VD".
    return GetDLFileFullPath(path, isHash) + (hasExtension ? "" : VERSION_DATA_EXT);
}

bool BundleVersionManager::IsNeedDownload(const std::string& path) const
{
    const AssetVersionData *current = currentTable.Find(path), *latest = newTable.Find(path);
    // The record, the download and the entry in currentTable must all be there; if one is missing
    // the answer is true, even for a path that isn't listed.
    if (!Files::IsFile(VDFilePath(path, isPathHash)) || !Files::IsFile(GetDLFileFullPath(path, isPathHash)) || !current)
        return true;
    if (!latest)
        Log::Warning("最新のリストに無いファイルを比較しています。({})", path);
    // A file that is present but not listed is left alone, as there is nothing to compare it with.
    return latest && !current->Equals(*latest);
}

bool BundleVersionManager::IsListedAs(const std::string& path, std::initializer_list<DLDataType> types) const
{
    const AssetVersionData* latest = newTable.Find(path);
    return !latest || IsAmong(latest->GetDataType(), types);
}

bool BundleVersionManager::IsNeedBundleLoad(const std::string& path) const
{
    return IsListedAs(path, {GM, AB, ABM});
}

bool BundleVersionManager::IsNeedEncrypt(const std::string& path) const
{
    return IsListedAs(path, {GM, AB, ABM, TXT, JSN, SFB});
}

bool BundleVersionManager::IsCombineFile(const std::string& path) const
{
    return IsListedAs(path, {SFB});
}

bool BundleVersionManager::IsEncrypt(const std::string& path) const
{
    return currentTable.Contains(path) && currentTable.At(path).encrypt;
}

int64_t BundleVersionManager::GetFileSize(const std::string& path) const
{
    // This is the size the list states, not that on the disk. 0 can mean unlisted as well as a
    // size that is no number.
    return IsManagementFile(path) ? newTable.At(path).FileSize() : 0;
}

} // namespace game::Obx::AssetBundleSystem
