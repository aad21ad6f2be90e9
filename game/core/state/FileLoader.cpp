/*
 * Downloads files from the content host, stores them in the data folder and judges by a list of
 * SHA-256 hashes whether a stored copy will do. CoLoadVersion has to come first, since CoLoad with
 * the hash check refuses names that the list doesn't hold. Both fetch through CoDownload and save
 * through Write, which encrypts the list alone. GetUrl is the test for a usable copy, and CoLoad
 * skips the download when it passes. All loads share `progress` and `isFinish`, so they must not
 * overlap.
 */
#include "game/core/state/FileLoader.h"

#include "engine/base/Clock.h"
#include "engine/format/Format.h"
#include "engine/format/Strings.h"
#include "engine/io/Crypto.h"
#include "engine/io/Encoding.h"
#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "engine/net/Http.h"
#include "engine/scene/Waits.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Aes.h"
#include "game/core/utils/Parsing.h"
#include "game/data/master/Common.h"
#include "game/framework/kro/Utils.h"

namespace game {
namespace {

using VersionData = FileLoader::VersionData;
using VersionList = FileLoader::VersionList;

constexpr float COMPLETE = 100;
constexpr double PATIENCE = 30; // seconds without a byte

std::string Key()
{
    return Settings::Text("fileCache.key");
}

std::string Iv()
{
    return Settings::Text("fileCache.iv");
}

Bytes EncryptBytes(ByteView plain)
{
    // Raises if the configured key or start value doesn't fit the cipher. Write catches that and
    // answers false.
    return Crypto::Encrypt(plain, AsBytes(Key()), AsBytes(Iv())).value();
}

std::optional<Bytes> DecryptBytes(ByteView cipher)
{
    return Crypto::Decrypt(cipher, AsBytes(Key()), AsBytes(Iv()));
}

std::string PathOf(const std::string& file)
{
    bool isList = file == FileLoader::VERSION_FILE;
    return FileLoader::DirectoryPath() + "/" + (isList ? FileLoader::GetEncryptFileName(file) + ".bin" : file);
}

// Lines of "name, hash, version". Nothing if one has too few fields or repeats a name.
std::optional<VersionList> ParseList(ByteView content)
{
    VersionList list;
    // A line end of "\r\n" becomes two line feeds, and the empty line between them is skipped
    // below. Spaces go everywhere, so "a, 9f, 3" is read as "a,9f,3".
    for (const std::string& line : Split(Replace(Replace(AsText(content), " ", ""), "\r", "\n"), '\n')) {
        if (line.empty())
            continue;
        std::vector<std::string> fields = Split(line, ',');
        if (fields.size() < 3 || !list.Add(fields[0], {fields[0], fields[1], Utils::ToInt(fields[2], 0)}))
            return std::nullopt;
    }
    return list;
}

VersionList ReadStoredList()
{
    std::optional<Bytes> stored = Files::Read(PathOf(FileLoader::VERSION_FILE));
    std::optional<Bytes> plain = stored ? DecryptBytes(*stored) : std::nullopt;
    // A stored list that is absent, unreadable or damaged counts as empty, and FlagChanges then
    // flags every entry.
    return plain ? ParseList(*plain).value_or(VersionList()) : VersionList();
}

// Line by line, not by name.
void FlagChanges(VersionList& list, const VersionList& before)
{
    // Both lists advance in step. If a, b, c becomes a, x, b, c, then x meets b, b meets c and c
    // meets the end, so b and c are flagged along with x although their own data is the same.
    auto old = before.begin();
    for (auto& [name, entry] : list) {
        entry.isUpdate = old == before.end() || old->first != name || old->second.hash != entry.hash
            || old->second.version != entry.version;
        if (old != before.end())
            ++old;
    }
}

bool Write(const std::string& file, ByteView content)
{
    return Try([&] {
        if (file == FileLoader::VERSION_FILE)
            Files::Write(PathOf(file), EncryptBytes(content));
        else
            Files::Write(PathOf(file), content);
    });
}

} // namespace

std::string VersionData::ToString() const
{
    return Format("[VersionData: fileName={0}, hash={1}, version={2}]", fileName, hash, version);
}

std::string FileLoader::DirectoryPath()
{
    return Kro::Utils::CurrentPath("Data");
}

std::string FileLoader::GetServerURL()
{
    return DataLoader::ASSET_BUNDLE_SERVER_URL(Common::LATEST_BUNDLE_VERSION()) + "movie/";
}

std::string FileLoader::GetEncryptFileName(std::string_view name)
{
    // For a name that is empty or all backslashes the search gives npos; the cap at the size turns
    // that into an empty name.
    name.remove_prefix(std::min(name.find_first_not_of('\\'), name.size()));
    // Base64 can contain "/", which would split the path. With it removed the name can't be
    // decoded again, only computed anew from the same input.
    return Replace(Aes::EncryptString(name, Key(), Iv()), "/", "");
}

std::string FileLoader::HashOf(ByteView content)
{
    return ToHex(Crypto::Sha256(content));
}

std::string FileLoader::GetUrl(const std::string& file, bool hashCheck, bool asFileUrl)
{
    std::string path = PathOf(file);
    if (!Files::IsPlainPath(file) || !Files::IsFile(path))
        return "";
    if (VersionData* entry = versionList.Find(file)) {
        // The exchange clears the flag, so the next call gets past this line and the hash below
        // decides.
        if (hashCheck && std::exchange(entry->isUpdate, false))
            return "";
        // A file that the list names must match its hash even without `hashCheck`. One that the
        // list doesn't name is taken as it is.
        std::optional<Bytes> content = Files::Read(path);
        if (!content || HashOf(*content) != entry->hash)
            return "";
    }
    return asFileUrl ? "file://" + path : path;
}

void FileLoader::DeleteFile(const std::string& file)
{
    if (std::string path = GetUrl(file, false, false); !path.empty())
        Files::Delete(path);
}

TaskOf<bool> FileLoader::CoLoadVersion()
{
    std::optional<Bytes> content = co_await CoDownload(VERSION_FILE);
    std::optional<VersionList> list = content ? ParseList(*content) : std::nullopt;
    if (!list)
        co_return false;
    // The stored list must be read before Write replaces it, or nothing would ever differ.
    FlagChanges(*list, ReadStoredList());
    if (!Write(VERSION_FILE, *content))
        co_return false;
    versionList = std::move(*list);
    co_return true;
}

TaskOf<bool> FileLoader::CoLoad(std::string file, bool hashCheck, bool force)
{
    bool isRefused = !Files::IsPlainPath(file) || (hashCheck && !versionList.Contains(file));
    // GetUrl can clear the update flag, so it is asked only when its answer matters, not for a
    // refused or forced load.
    if (isRefused || (!force && !GetUrl(file, hashCheck, true).empty())) {
        progress = isRefused ? 0 : COMPLETE;
        isFinish = true;
        co_return !isRefused;
    }
    std::optional<Bytes> content = co_await CoDownload(file);
    co_return content.has_value() && Store(file, *content, hashCheck);
}

TaskOf<std::optional<Bytes>> FileLoader::CoDownload(std::string file)
{
    isFinish = false;
    HttpTransfer transfer({.url = GetServerURL() + file});
    int64_t received = 0;
    for (double lastProgress = Clock::RealTime(); !transfer.IsDone() && Clock::RealTime() < lastProgress + PATIENCE;) {
        progress = transfer.Progress() * COMPLETE;
        co_await NextFrame();
        // Any new bytes restart the wait. If the count reads 0, 4096, 4096, the second reading
        // renews the 30 seconds and the third doesn't.
        if (const int64_t now = transfer.ReceivedBytes(); std::exchange(received, now) != now)
            lastProgress = Clock::RealTime();
    }
    isFinish = true;
    // The loop also ends when patience runs out; a transfer that isn't done by then has failed.
    if (!transfer.IsDone() || !transfer.Response().error.empty())
        co_return std::nullopt;
    progress = COMPLETE;
    co_return std::move(transfer.Response().body);
}

bool FileLoader::Store(const std::string& file, ByteView content, bool hashCheck)
{
    // The content is on disk before its hash is compared. A mismatch leaves the file there but
    // flags its entry, and GetUrl turns it down by flag or hash.
    if (!Write(file, content))
        return false;
    VersionData* entry = versionList.Find(file);
    bool isSound = !hashCheck || (entry && HashOf(content) == entry->hash);
    if (entry)
        entry->isUpdate = !isSound;
    return isSound;
}

} // namespace game
