// Setting up, releasing and asking. The way of a request is in AssetBundleManagerQueue.cpp.
#include "game/assets/AssetBundleManagerAsync.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/BundleCache.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/format/Dates.h"
#include "engine/format/Numbers.h"
#include "engine/format/Strings.h"
#include "engine/scene/Component.h"
#include "game/framework/kro/Debug.h"

namespace game {
namespace {

constexpr const char* PLATFORM_FOLDER = "Android";
constexpr const char* MANIFEST_ASSET = "assetbundlemanifest";
constexpr const char* CRC_LIST = "crc";
// Held without the extension, which IsMustDownload appends before it compares.
constexpr std::array INDEX_BUNDLES = {
    CRC_LIST, "version", "download_size_first", "download_size_all", "file_list_first"};

// The key must be the assetName of the request, since at() throws for one that was not delivered.
std::shared_ptr<TextAsset> TextOf(const LoadResult& result, const std::string& assetName)
{
    return result.at(assetName)->Load<TextAsset>(assetName);
}

} // namespace

AssetBundleManagerAsync::AssetBundleManagerAsync(Component& owner, const std::string& url)
{
    Initialize(url);
    updateTask = owner.Run(CoUpdate());
}

AssetBundleManagerAsync::~AssetBundleManagerAsync()
{
    Dispose();
}

void AssetBundleManagerAsync::Dispose()
{
    // The task stops first, so that no step of it runs on what is cleared next. The dropped
    // requests are let go without a callback, unlike in ClearState.
    updateTask.Stop();
    DropRequests();
    UnloadBundleAll();
}

void AssetBundleManagerAsync::Initialize(const std::string& url)
{
    isInitCRC = false;
    // The folder is joined on directly: "a/" becomes "a/Android/".
    baseURL = url + PLATFORM_FOLDER + "/";
    // Requests left from an earlier call would otherwise still answer, and put their older
    // manifest or checksums in place of the new ones.
    DropRequestsFor(PLATFORM_FOLDER);
    DropRequestsFor(BundleName(CRC_LIST));
    // The manifest skips the queue and its limit on transfers. Its success leads to OnManifest,
    // then SetupCRC, then OnCRC; IsInitialize turns true no sooner than that.
    RequestDownloadingWWW({.bundleName = PLATFORM_FOLDER,
        .assetName = MANIFEST_ASSET,
        .callbackSuccess = [this](const LoadResult& result) { OnManifest(result); },
        .callbackFailed = [this] { errorInitialize = true; }});
}

// Nobody is told. underWay and the shared requests are left alone, which is enough only for
// bundles that IsMustDownload covers, as those are never entered there.
void AssetBundleManagerAsync::DropRequestsFor(const std::string& bundleName)
{
    const auto isForIt = [&](const LoadInfo& request) { return request.bundleName == bundleName; };
    std::erase_if(newRequests, isForIt);
    std::erase_if(downloadQueue, isForIt);
    std::erase_if(downloadingWWW, [&](const LoadingWWW& download) { return isForIt(download.loadInfo); });
}

void AssetBundleManagerAsync::OnManifest(const LoadResult& result)
{
    const std::shared_ptr<TextAsset> text = TextOf(result, MANIFEST_ASSET);
    manifest = text ? BundleManifest::Parse(text->text) : std::nullopt;
    // Parsing has taken what it needs from the text, so the reference that came with the delivery
    // is given back at once.
    UnloadBundle(PLATFORM_FOLDER, false);
    if (manifest)
        SetupCRC();
    else
        errorInitialize = true;
}

void AssetBundleManagerAsync::SetupCRC()
{
    // OnCRC keeps the reference of the list it received, so one from an earlier round is given
    // back here.
    UnloadBundle(BundleName(CRC_LIST), false);
    LoadAsset({.bundleName = BundleName(CRC_LIST),
        .assetName = CRC_LIST,
        .callbackSuccess = [this](const LoadResult& result) { OnCRC(result); },
        .callbackFailed = [this] { errorInitialize = true; }});
}

void AssetBundleManagerAsync::OnCRC(const LoadResult& result)
{
    const std::shared_ptr<TextAsset> text = TextOf(result, CRC_LIST);
    const std::vector<std::string> lines = Lines(text ? text->text : "");
    const std::vector<std::string> names = GetBundleNames();
    bool isSound = text != nullptr;
    crc.clear();
    // Line i holds the checksum of the manifest's i-th name, so both must be in the same order.
    // With names a and b and lines "7" and "-1", a gets 7, while the second value does not fit 32
    // unsigned bits and makes the whole list count as failed. A name beyond the last line gets no
    // entry.
    for (size_t i = 0; i < std::min(names.size(), lines.size()); ++i) {
        const int64_t value = ParseLong(lines[i]).value_or(-1);
        isSound = isSound && std::in_range<uint32_t>(value);
        crc[names[i]] = static_cast<uint32_t>(value);
    }
    isInitCRC = isSound;
    errorInitialize = !isSound;
}

bool AssetBundleManagerAsync::IsInitialize() const
{
    return manifest && isInitCRC && BundleCache::IsReady();
}

void AssetBundleManagerAsync::UnloadBundle(const std::string& bundleName, bool unloadAllLoadedObjects)
{
    loadedAssetBundles.Release(bundleName, unloadAllLoadedObjects);
}

void AssetBundleManagerAsync::UnloadBundleAll()
{
    loadedAssetBundles.ReleaseAll();
}

void AssetBundleManagerAsync::UnloadBundleAll_ExclusionBGM()
{
    loadedAssetBundles.ReleaseAllBut("sound/bgm");
}

void AssetBundleManagerAsync::CleanCache()
{
    if (!BundleCache::Clear())
        Raise("The bundle cache could not be emptied");
}

void AssetBundleManagerAsync::ClearState()
{
    UnloadBundleAll();
    // Errors and lists are emptied before the first callback runs, so whatever a callback asks for
    // anew is kept. If the manifest or the checksums were still on their way, their callback sets
    // errorInitialize.
    downloadError.clear();
    for (const LoadInfo& request : DropRequests())
        request.callbackFailed();
}

// Collects running transfers first, then those sharing them, then the queued and the new.
// Exchanging each list for an empty one also ends the fetches, which go with the old list.
std::vector<AssetBundleManagerAsync::LoadInfo> AssetBundleManagerAsync::DropRequests()
{
    std::vector<LoadInfo> dropped;
    for (LoadingWWW& download : std::exchange(downloadingWWW, {}))
        dropped.push_back(std::move(download.loadInfo));
    for (auto& [name, sharing] : std::exchange(sameRequestDownloadingWWW, {}))
        std::ranges::move(sharing, std::back_inserter(dropped));
    for (std::deque<LoadInfo>* waiting : {&downloadQueue, &newRequests})
        std::ranges::move(std::exchange(*waiting, {}), std::back_inserter(dropped));
    // A name left in here would make the next request for that bundle join a transfer that no
    // longer exists, and wait for it in vain.
    underWay.clear();
    return dropped;
}

void AssetBundleManagerAsync::ClearFirstError()
{
    if (IsError())
        downloadError.pop_front();
}

std::vector<std::string> AssetBundleManagerAsync::GetBundleNames() const
{
    return manifest ? manifest->Names() : std::vector<std::string>();
}

BundleHash AssetBundleManagerAsync::GetHash(const std::string& bundleName) const
{
    return manifest ? manifest->HashOf(bundleName) : BundleHash{};
}

uint32_t AssetBundleManagerAsync::GetCRC(const std::string& bundleName) const
{
    const auto found = crc.find(bundleName);
    // The condition covers both tests, so found is read only if there is an entry. A result of 0
    // means that no checksum is known, as for the checksum list itself.
    return found == crc.end() || Contains(bundleName, BundleName(CRC_LIST)) ? 0 : found->second;
}

std::string AssetBundleManagerAsync::GetManifestNameBundle()
{
    return PLATFORM_FOLDER;
}

bool AssetBundleManagerAsync::IsMustDownload(const std::string& bundleName)
{
    const std::string extension = BundleName("");
    // Compares by substring, so a longer name that merely contains one of these counts too. Such
    // bundles are fetched without hash or checksum and are not merged with others.
    return Contains(bundleName, PLATFORM_FOLDER) || std::ranges::any_of(INDEX_BUNDLES, [&](const char* index) {
        return Contains(bundleName, index + extension);
    });
}

std::string AssetBundleManagerAsync::AddTimeStampUrl(const std::string& url)
{
    constexpr int SUFFIXES = 10000;
    const char separator = Contains(url, "?") ? '&' : '?';
    // "a/b" gets "?t=" and "a/b?v=1" gets "&t=", followed by the time to the second and a random
    // number. The number sets apart requests made within one second, so that a cache along the way
    // is unlikely to answer with an old copy.
    return fmt::format(
        "{}{}t={}{}", url, separator, FormatDate(Clock::Now(), "yyyyMMddHHmmss"), Random::Range(0, SUFFIXES));
}

void AssetBundleManagerAsync::SettingMaterialShader(Object* obj)
{
    if (!obj)
        Debug::Log("SettingSharedMaterialShaderが無駄に呼び出されてる。 obj = null");
}

} // namespace game
