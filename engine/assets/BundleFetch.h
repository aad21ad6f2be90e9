// One bundle on its way, from the cache or from the host. It is checked and decoded off the main thread, and is done
// in a later frame, with a bundle whose pictures are ready to be drawn, or with an error. Destroying the fetch drops
// it.
//
// A damaged file in the cache is removed and fetched anew. A damaged download is an error and is never stored.
#pragma once

#include "engine/assets/BundleManifest.h"
#include "engine/base/Bytes.h"
#include "engine/base/Callback.h"
#include "engine/base/Workers.h"

namespace engine {

class Bundle;
class HttpTransfer;

class BundleFetch : private Referent {
public:
    struct Request {
        std::string name;
        std::string url;
        std::optional<BundleHash> hash; // with one the fetch goes through the cache
        uint32_t crc = 0; // 0 asks for no check
        bool forCacheOnly = false; // nothing is decoded, and a file that cannot be stored is an error
        LoadPriority priority = LoadPriority::Normal; // of checking and decoding
    };

    explicit BundleFetch(Request request);
    BundleFetch(const BundleFetch&) = delete;
    ~BundleFetch() override;

    float Progress() const; // 0 to 1
    bool IsDone() const;
    const std::string& ErrorText() const { return error; }
    bool IsAnswered() const; // the host has said something, be it a refusal
    const std::shared_ptr<Bundle>& Result() const { return bundle; }

private:
    struct Checked;
    using Continuation = void (BundleFetch::*)(Checked&);

    void Check(Checked fetched, Continuation next);
    void OnCachedFileChecked(Checked& checked);
    void Download();
    void OnDownloaded();
    void OnDownloadChecked(Checked& checked);

    Request request;
    std::unique_ptr<HttpTransfer> transfer;
    std::shared_ptr<Bundle> bundle;
    std::string error;
};

} // namespace engine
