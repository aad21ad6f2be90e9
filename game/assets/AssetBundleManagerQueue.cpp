// The way of a request through AssetBundleManagerAsync: examined, queued or merged, downloaded, delivered or failed.
// No callback runs while a list is being walked, so a callback may do anything to the manager but destroy it.
#include "game/assets/AssetBundleManagerAsync.h"

#include "engine/base/Clock.h"
#include "engine/scene/Waits.h"
#include "game/assets/DataLoader.h"

namespace game {
namespace {

void CallbackSucceseLoadInfo(const AssetBundleManagerAsync::LoadInfo& request, std::shared_ptr<Bundle> bundle)
{
    // A download still gets its keys, but with a null bundle, because it holds no reference that
    // would keep the bundle loaded.
    if (request.isDownloadOnly)
        bundle = nullptr;
    LoadResult result{{request.assetName, bundle}};
    if (!request.subAssetName.empty())
        result.emplace(request.subAssetName, bundle);
    request.callbackSuccess(result);
}

} // namespace

void AssetBundleManagerAsync::LoadAsset(LoadInfo request)
{
    newRequests.push_back(std::move(request));
}

void AssetBundleManagerAsync::DownloadBundle(LoadInfo request)
{
    request.isDownloadOnly = true;
    newRequests.push_back(std::move(request));
}

// What is asked for in a frame is begun at its end, so that a small file is there in the next.
Task AssetBundleManagerAsync::CoUpdate()
{
    for (;;) {
        Try([&] {
            // Both calls can run callbacks. What those ask for lands in newRequests and is sorted
            // after the wait below, still in this frame.
            ServeFromMemory();
            UpdateDownloadingWWW();
        });
        co_await EndOfFrame();
        Try([&] {
            UpdateDownloadQueue();
            StartQueuedDownloads();
        });
        co_await NextFrame();
    }
}

std::shared_ptr<Bundle> AssetBundleManagerAsync::FindInMemory(const LoadInfo& request) const
{
    // Index bundles count as absent even when loaded, so that a request for one always leads to a
    // transfer.
    return IsMustDownload(request.bundleName) ? nullptr : loadedAssetBundles.Find(request.bundleName);
}

void AssetBundleManagerAsync::ServeFromMemory()
{
    // What the callbacks of this pass ask for waits for the next.
    size_t next = 0;
    // left counts the requests present at the start, and next points at the one to examine. With A
    // and C loaded but not B, A is served at index 0, B is passed over, and C is served at index
    // 1. The second condition ends the pass if a callback has emptied the list.
    for (size_t left = newRequests.size(); left > 0 && next < newRequests.size(); --left) {
        const std::shared_ptr<Bundle> loaded = FindInMemory(newRequests[next]);
        if (!loaded) {
            ++next;
            continue;
        }
        // Taken out before it is answered, as the callback may change newRequests.
        LoadInfo request = std::move(newRequests[next]);
        newRequests.erase(newRequests.begin() + next);
        DoneDownloadingWWW(std::move(request), loaded);
    }
}

void AssetBundleManagerAsync::UpdateDownloadQueue()
{
    const auto isInMemory = [this](const LoadInfo& request) { return FindInMemory(request) != nullptr; };
    // Moves the requests that memory can serve to the front, in their order. They stay in
    // newRequests for ServeFromMemory, and the rest, wanted, is queued or merged.
    const auto wanted = std::ranges::stable_partition(newRequests, isInMemory);
    for (LoadInfo& request : wanted) {
        const std::string name = request.bundleName;
        // The insertion succeeds only for the first request of a bundle, which then leads the
        // transfer; later ones wait in the shared list. For an index bundle the insertion is not
        // even tried.
        if (IsMustDownload(name) || underWay.insert(name).second)
            downloadQueue.push_back(std::move(request));
        else
            sameRequestDownloadingWWW[name].push_back(std::move(request));
    }
    newRequests.erase(wanted.begin(), wanted.end());
}

void AssetBundleManagerAsync::StartQueuedDownloads()
{
    // Requests for an index bundle are not merged, and take turns instead.
    const auto mayStart = [&](const LoadInfo& request) {
        return request.pauseEnd <= Clock::RealTime()
            && std::ranges::none_of(downloadingWWW,
                [&](const LoadingWWW& download) { return download.loadInfo.bundleName == request.bundleName; });
    };
    while (downloadingWWW.size() < MAX_SAME_TIME_DOWNLOADS) {
        // Takes the oldest request that may start, so one in its pause does not hold up those
        // behind it.
        const auto next = std::ranges::find_if(downloadQueue, mayStart);
        if (next == downloadQueue.end())
            return;
        LoadInfo request = std::move(*next);
        downloadQueue.erase(next);
        RequestDownloadingWWW(std::move(request));
    }
}

void AssetBundleManagerAsync::RequestDownloadingWWW(LoadInfo request)
{
    // Refers into request, so it must not be used once request is moved into the new entry below.
    const std::string& name = request.bundleName;
    BundleFetch::Request fetch{.name = name, .url = AddTimeStampUrl(GetBundleURL(name)), .priority = threadPriority};
    if (!IsMustDownload(name)) {
        fetch.hash = GetHash(name);
        fetch.crc = GetCRC(name);
        fetch.forCacheOnly = request.isDownloadOnly;
    }
    // The time without progress is counted from now. Left at 0, it could exceed TIME_OUT at the
    // first check.
    downloadingWWW.push_back({.fetch = std::make_unique<BundleFetch>(std::move(fetch)),
        .loadInfo = std::move(request),
        .progressLastUpdateTime = Clock::Time()});
}

void AssetBundleManagerAsync::UpdateDownloadingWWW()
{
    for (LoadingWWW& download : downloadingWWW)
        download.Update();
    for (;;) {
        // Searches from the start after each ended transfer, because the callbacks it led to may
        // have changed the list. For the same reason the entry is moved out and erased before it
        // is handled.
        const auto next = std::ranges::find_if(downloadingWWW, &LoadingWWW::HasEnded);
        if (next == downloadingWWW.end())
            return;
        LoadingWWW ended = std::move(*next);
        downloadingWWW.erase(next);
        // Any answer proves that the line is back, so the lighter requests pause again after a
        // failure.
        if (ended.fetch->IsAnswered())
            lostUntil = 0;
        if (const std::shared_ptr<Bundle> bundle = ended.fetch->Result())
            DoneDownloadingWWW(std::move(ended.loadInfo), bundle);
        else
            UpdateDownloadError(std::move(ended.loadInfo), *ended.fetch);
    }
}

std::vector<AssetBundleManagerAsync::LoadInfo> AssetBundleManagerAsync::TakeSharing(LoadInfo first)
{
    std::vector<LoadInfo> requests{std::move(first)};
    // Extracting removes the shared list as a whole, so that nobody in it is answered twice.
    // Without one, the result holds first alone.
    if (auto sharing = sameRequestDownloadingWWW.extract(requests.front().bundleName))
        std::ranges::move(sharing.mapped(), std::back_inserter(requests));
    return requests;
}

void AssetBundleManagerAsync::DoneDownloadingWWW(LoadInfo first, const std::shared_ptr<Bundle>& fetched)
{
    const std::string name = first.bundleName;
    // A transfer led by a download only fills the cache, so loads that joined it can be answered
    // now only if the bundle was in memory already.
    const bool isLoaded = !first.isDownloadOnly || loadedAssetBundles.Find(name);
    // Comes before any request is put back or any callback runs; otherwise a new request for this
    // bundle would join a transfer that is over.
    underWay.erase(name);

    std::vector<LoadInfo> served = TakeSharing(std::move(first));
    if (!isLoaded) { // the loads among them now come from the cache
        // Puts the downloads in front and returns the loads behind them. If a download led and a
        // load and another download joined, the two downloads are answered now, and the load goes
        // back to newRequests for a transfer of its own.
        const auto loads = std::ranges::stable_partition(served, &LoadInfo::isDownloadOnly);
        std::ranges::move(loads, std::back_inserter(newRequests));
        served.erase(loads.begin(), loads.end());
    }

    // All references first, or a callback that gives its own back would unload the bundle for the others.
    for (const LoadInfo& request : served) {
        if (!request.isDownloadOnly)
            loadedAssetBundles.AddReference(name, fetched);
    }
    const std::shared_ptr<Bundle> bundle = loadedAssetBundles.Find(name);
    for (const LoadInfo& request : served)
        CallbackSucceseLoadInfo(request, bundle);
}

// What would lead to the title has its own patience, also if it joined a request that has nearly lost its own.
void AssetBundleManagerAsync::LetHeavyLead(LoadInfo& request)
{
    const auto sharing = sameRequestDownloadingWWW.find(request.bundleName);
    if (request.isHeavyCheck || sharing == sameRequestDownloadingWWW.end())
        return;
    const auto heavy = std::ranges::find_if(sharing->second, &LoadInfo::isHeavyCheck);
    // Only the leader's retryCount is looked at. If a light request with 4 retries leads and a
    // heavy one with 0 has joined, the swap lets the heavy one go on from 0, while the light one
    // waits among the sharing.
    if (heavy != sharing->second.end())
        std::swap(request, *heavy);
}

double AssetBundleManagerAsync::PauseAfter(const LoadInfo& unanswered) const
{
    // The index is the number of retries made so far, so it has to be below RETRY_COUNT_MAX. After
    // two retries the pause is 1.5 seconds, or 3 for a heavy request; over all five it comes to 8
    // or 16.
    const double pause = PAUSES.at(unanswered.retryCount);
    if (unanswered.isHeavyCheck)
        return pause * HEAVY_PATIENCE;
    return Clock::RealTime() < lostUntil ? 0 : pause;
}

void AssetBundleManagerAsync::UpdateDownloadError(LoadInfo request, const BundleFetch& failed)
{
    const std::string& errorText = failed.ErrorText(); // empty if the download stalled
    // Only an error without an answer calls for a pause. A stall, or an error that the host did
    // answer, is tried again as soon as a transfer is free.
    const bool isUnanswered = !errorText.empty() && !failed.IsAnswered();
    // Has to come before the count is checked, since it can change whose count that is.
    LetHeavyLead(request);
    if (request.retryCount < RETRY_COUNT_MAX) {
        // Worked out before the count goes up, so the first failure takes the first pause. The
        // bundle stays in underWay, and new requests can still join during the pause.
        request.pauseEnd = isUnanswered ? Clock::RealTime() + PauseAfter(request) : 0;
        ++request.retryCount;
        downloadQueue.push_back(std::move(request));
        return;
    }
    if (isUnanswered)
        lostUntil = Clock::RealTime() + WITHOUT_PAUSES;
    Log::Warning("{}", errorText.empty() ? fmt::format("The bundle {} stalled", request.bundleName) : errorText);
    // A callback may ask for the same bundle again, and that request has to start a new transfer.
    underWay.erase(request.bundleName);
    if (request.isLoadDummy) {
        request.bundleName = BundleName(DataLoader::IMAGE_DUMMY_BUNDLE_NAME);
        request.assetName = DataLoader::DEFAULT_ASSET_NAME;
        // Cleared so that a failure of the placeholder itself is final, instead of asking for the
        // placeholder again and again.
        request.isLoadDummy = false;
        request.retryCount = 0;
        newRequests.push_back(std::move(request));
        return;
    }
    const std::vector<LoadInfo> told = TakeSharing(std::move(request));
    const ERROR_CODE code = errorText.empty() ? ERROR_CODE::TIME_OUT : ERROR_CODE::RETRY_OVER_LIMIT;
    // Recorded before the callbacks, so they already find the error in place. One heavy request
    // among those told is enough to make it heavy, whoever led.
    downloadError.push_back({code, told.front(), std::ranges::any_of(told, &LoadInfo::isHeavyCheck)});
    for (const LoadInfo& each : told)
        each.callbackFailed();
}

void AssetBundleManagerAsync::LoadingWWW::Update()
{
    // Compared before the new value is stored. If progress stays at 0.4, the old time stands, and
    // once more than 20 seconds have passed IsTimeout ends the transfer.
    if (fetch->Progress() > progress)
        progressLastUpdateTime = Clock::Time();
    progress = fetch->Progress();
}

double AssetBundleManagerAsync::LoadingWWW::GetProgressStopTime() const
{
    return Clock::Time() - progressLastUpdateTime;
}

} // namespace game
