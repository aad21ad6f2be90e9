/*
 * Brings one bundle from the cache or the network to an opened Bundle or an error text. The
 * constructor picks the way: a cached file goes straight to Check, anything else through Download
 * first. Check opens the file on a worker and hands the outcome to a continuation, which sets the
 * result or, for a bad cached file, turns to Download. Callers poll IsDone before they use the
 * result.
 */
#include "engine/assets/BundleFetch.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/BundleCache.h"
#include "engine/base/Error.h"
#include "engine/io/Compression.h"
#include "engine/io/Files.h"
#include "engine/net/Http.h"

namespace engine {
namespace {

std::shared_ptr<Bundle> Open(const BundleFetch::Request& request, ByteView file)
{
    if (request.crc != 0 && Crc32(file) != request.crc)
        Raise("The bundle {} does not match its checksum", request.name);
    auto bundle = std::make_shared<Bundle>(request.name, file);
    if (!request.forCacheOnly)
        bundle->Prepare();
    return bundle;
}

} // namespace

struct BundleFetch::Checked {
    Bytes file;
    std::string path; // in the cache, of a file that is yet to be read
    std::shared_ptr<Bundle> bundle;
    std::string error;
};

BundleFetch::BundleFetch(Request wanted) : request(std::move(wanted))
{
    const auto cached = request.hash ? BundleCache::Find(request.name, *request.hash) : std::nullopt;
    if (cached)
        Check({.path = *cached}, &BundleFetch::OnCachedFileChecked);
    else
        Download();
}

BundleFetch::~BundleFetch() = default;

float BundleFetch::Progress() const
{
    // A failure is done as well and shows as 1. While a cached file is checked there is no
    // transfer, which shows as 0.
    if (IsDone())
        return 1;
    return transfer ? transfer->Progress() : 0;
}

bool BundleFetch::IsAnswered() const
{
    return transfer && transfer->Response().status != 0;
}

bool BundleFetch::IsDone() const
{
    return bundle ? bundle->IsReady() : !error.empty();
}

void BundleFetch::Check(Checked fetched, Continuation next)
{
    // Used by the worker first and by the continuation after it. The worker has its own copy of
    // the request, so it needs nothing of the fetch itself.
    const auto checked = std::make_shared<Checked>(std::move(fetched));
    const auto open = [checked, request = request] {
        try {
            // A file that cannot be read becomes empty bytes. Their checksum is 0, which fails
            // against any checksum asked for.
            if (!checked->path.empty())
                checked->file = Files::ReadOnAnyThread(checked->path).value_or(Bytes());
            checked->bundle = Open(request, checked->file);
        } catch (const std::exception& failure) {
            checked->error = failure.what();
        }
    };
    RunInBackground(open, Guard(this, [this, checked, next] { (this->*next)(*checked); }), request.priority);
}

void BundleFetch::OnCachedFileChecked(Checked& checked)
{
    bundle = checked.bundle;
    if (bundle)
        return;
    Log::Warning("{}, and leaves the cache", checked.error);
    BundleCache::Remove(request.name);
    Download();
}

void BundleFetch::Download()
{
    transfer = std::make_unique<HttpTransfer>(HttpRequest{.url = request.url}, [this] { OnDownloaded(); });
}

void BundleFetch::OnDownloaded()
{
    HttpResponse& response = transfer->Response();
    if (response.error.empty())
        Check({.file = std::move(response.body)}, &BundleFetch::OnDownloadChecked);
    else
        error = fmt::format("The bundle {} did not arrive: {}", request.name, response.error);
}

void BundleFetch::OnDownloadChecked(Checked& checked)
{
    try {
        if (checked.bundle && request.hash)
            BundleCache::Store(request.name, *request.hash, checked.file);
    } catch (const Error& failure) {
        checked.error = fmt::format("The bundle {} cannot be kept: {}", request.name, failure.what());
        // Who needs the bundle now can play on with a full disk.
        if (request.forCacheOnly)
            checked.bundle = nullptr;
        else
            Log::Warning("{}", checked.error);
    }
    bundle = checked.bundle;
    // A bundle that could not be stored but is still handed out leaves error empty, so ErrorText
    // tells of no failure beside a usable result.
    if (!bundle)
        error = checked.error;
}

} // namespace engine
