/*
 * Sorts the pieces named in a JSON table into two books, `work` for those to await and `ignore`
 * for those to leave alone. `Init` fills both after deleting the pieces on disk. `OnDownloaded`
 * then marks a piece and queues its combined file, and a single `CoCheck` routine works through
 * that queue, moving the pieces of each finished file from `work` to `ignore`.
 */
#include "game/framework/obx/SplitFileManager.h"

#include "engine/format/Strings.h"
#include "engine/io/Files.h"
#include "engine/io/JsonRecords.h"
#include "engine/scene/Waits.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/obx/BundleVersionManager.h"

namespace game::Obx::SplitFileSystem {

namespace {

// Holds its own copy of the list, since it runs across frames. The first failure raises and leaves
// the rest undeleted.
Task CoDeletePieces(std::vector<std::string> pieces)
{
    for (const std::string& piece : pieces) {
        const std::string path = LocalPathOf(piece);
        if (!Files::Delete(path) || !Files::Delete(path + AssetBundleSystem::BundleVersionManager::VERSION_DATA_EXT))
            Raise("Cannot delete {}", path);
        co_await NextFrame();
    }
}

} // namespace

void SplitFileManager::InitStart()
{
    Run([]() -> Task { co_await NextFrame(); }());
}

Task SplitFileManager::Init(std::string json)
{
    const JsonDocument document(json);
    OrderedMap<std::string, SplitFileInfo> listed;
    for (const auto& [name, value] : document.Root().Members()) {
        const SplitFileInfo& info = listed[std::string(name)] = FromJson<SplitFileInfo>(value);
        // Called only for its check: a refused name raises here, before the table is stored or a
        // file deleted.
        std::ranges::for_each(info.SplitFileNameList, LocalPathOf);
    }
    table = listed;
    for (const auto& [key, info] : listed) {
        co_await CoDeletePieces(info.SplitFileNameList);
        for (const std::string& piece : info.SplitFileNameList) {
            if (isFileDiffTable(info))
                work[piece] = {.combined = key};
            else
                ignore.insert(piece);
        }
    }
    // Set last, so a deletion that raises leaves it false.
    isInited = true;
}

std::vector<std::string> SplitFileManager::GetManagedCombineFile() const
{
    std::vector<std::string> keys;
    // `value()` throws while no table is stored.
    for (const auto& [key, info] : table.value())
        keys.push_back(key);
    return keys;
}

std::vector<std::string> SplitFileManager::GetCombineFileNamesNeedDownLoad() const
{
    std::vector<std::string> pieces;
    for (const auto& [key, info] : table.value())
        std::ranges::copy_if(info.SplitFileNameList, std::back_inserter(pieces),
            [&](const std::string& piece) { return !IsIgnoreExist(piece); });
    return pieces;
}

std::optional<std::vector<std::string>> SplitFileManager::GetRelationFileList(const std::string& name) const
{
    if (!table) {
        Debug::LogError("初期化が済んでいません");
        return std::nullopt;
    }
    return IsTableExist(name) ? table->At(name).SplitFileNameList : std::vector{name};
}

std::string SplitFileManager::GetCombineFileName(const std::string& file) const
{
    const size_t dot = file.rfind('.');
    // The key is the name without its last extension: "a.sfb" looks up "a".
    const std::string key = dot == file.npos ? file : Replace(file, file.substr(dot), "");
    return IsTableExist(key) ? table->At(key).CombineFileName : "";
}

void SplitFileManager::OnDownloaded(const std::string& piece)
{
    // Asked before `work`, so a piece that comes again after its file was handled brings a
    // warning, not an error.
    if (IsIgnoreExist(piece))
        return Debug::LogWarning("除外ファイルがダウンロードされました。file=" + piece);
    if (!work.contains(piece))
        return Debug::LogError("管理外ファイルが呼ばれました。:" + piece);
    work[piece].loaded = true;
    if (std::ranges::count(combineCheckQueue, work[piece].combined) == 0)
        combineCheckQueue.push_back(work[piece].combined);
    if (!checkRoutine.IsRunning())
        checkRoutine = Run(CoCheck());
}

Task SplitFileManager::CoCheck()
{
    while (!work.empty()) {
        co_await Until([&] { return !combineCheckQueue.empty(); });
        const std::string key = combineCheckQueue.front();
        const std::vector<std::string> pieces = table->At(key).SplitFileNameList;
        // `contains` goes first, because `work[piece]` would insert an entry for a piece that is
        // already handled.
        for (const std::string& piece : pieces)
            co_await Until([&] { return !work.contains(piece) || work[piece].loaded; });
        co_await CoCombine(key);
        // Popped only now, so that pieces arriving during the waits find the key still queued and
        // do not add it twice.
        combineCheckQueue.pop_front();
        for (const std::string& piece : pieces) {
            work.erase(piece);
            ignore.insert(piece);
        }
    }
    // Reached once no piece is awaited, so no file loses its pieces before its turn.
    for (const std::string& key : GetManagedCombineFile())
        co_await CoDeletePieces(table->At(key).SplitFileNameList);
}

Task SplitFileManager::CoCombine(std::string)
{
    co_await NextFrame();
}

} // namespace game::Obx::SplitFileSystem
