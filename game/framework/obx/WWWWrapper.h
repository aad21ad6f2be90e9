// One web request that is made anew when it stalls, and perhaps stores what it got. Its owner runs the watch; the
// caller polls:
//
//     const auto request = WWWWrapper::Load(*this, url, 3, 10);
//     co_await While([&] { return request->isProcessing(); });
//
// A failure is not retried. Letting go of the wrapper drops the request.
#pragma once

#include "engine/assets/BundleManifest.h"
#include "engine/net/Http.h"
#include "engine/scene/Component.h"
#include "game/framework/obx/FileUtils.h"

namespace game::Obx {

class WWWWrapper : public Referent {
public:
    using Pointer = std::unique_ptr<WWWWrapper>;

    static constexpr int64_t STATUS_UNKNOWN = -1, STATUS_200_SUCCESS = 200;

    // `timeout` is the longest stall, in seconds of game time.
    static Pointer Load(Component& owner, std::string url, int retryCnt, float timeout);
    static Pointer DownloadFile(
        Component& owner, std::string url, int retryCnt, float timeout, WriteFileInfo writeFile);
    static Pointer LoadFromCacheOrDownload(
        Component& owner, std::string url, BundleHash hash, int retryCnt, float timeout);
    static Pointer ApiAccess(Component& owner, std::string url, std::optional<Bytes> postBytes, HttpHeaders headers,
        int retryCnt, float timeout);

    const HttpResponse& WWW() const { return response; } // empty until it has finished
    bool isDone() const { return HasRequest() && hasFinished && (!writeFileInfo.isEnable() || writeFileInfo.isWrited); }
    float progress() const;
    bool isTimeout() const { return HasRequest() && tryCnt > retryCnt; }
    std::string error() const; // "" for none
    bool isProcessing() const { return !isDone() && error().empty(); }
    int64_t status() const;
    bool isLocalLoad() const;
    std::string DumpResponseHeaders() const;
    void Dispose();

private:
    WWWWrapper(HttpRequest request, int retryCnt, float timeout);
    static Pointer Start(Component& owner, WWWWrapper* made);
    Task CheckForTimeOut();
    TaskOf<bool> CoTry(); // false after a stall
    bool HasRequest() const; // logs it if not: somebody asks after the disposal
    bool ReadLocally();
    void Store();

    HttpRequest request;
    int retryCnt, tryCnt = 0;
    float timeout;
    std::optional<BundleHash> hash;
    WriteFileInfo writeFileInfo;
    std::optional<HttpTransfer> transfer;
    HttpResponse response;
    std::string errorMessage; // of the write
    TaskHandle routine;
    bool hasFinished = false;
};

} // namespace game::Obx
