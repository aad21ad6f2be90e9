/*
 * Runs one request through a routine on the owner while the caller polls the state.
 * `CheckForTimeOut` first looks for a local file or a cached bundle, and otherwise makes transfers
 * until one ends or the tries run out. The body lands in `response` and is then stored if asked.
 * `tryCnt`, `hasFinished` and the two error texts are what the polled methods judge by.
 */
#include "game/framework/obx/WWWWrapper.h"

#include "engine/assets/BundleCache.h"
#include "engine/base/Clock.h"
#include "engine/format/Numbers.h"
#include "engine/format/Strings.h"
#include "engine/io/Files.h"
#include "engine/scene/Waits.h"
#include "game/framework/kro/Debug.h"

namespace game::Obx {

namespace {

constexpr std::string_view LOCAL = "file://";

} // namespace

WWWWrapper::WWWWrapper(HttpRequest request, int retryCnt, float timeout)
    : request(std::move(request)), retryCnt(std::max(retryCnt, 0)), timeout(timeout)
{
}

WWWWrapper::Pointer WWWWrapper::Start(Component& owner, WWWWrapper* made)
{
    // Takes ownership before the routine starts, so `made` is freed if `Run` raises.
    Pointer wrapper(made);
    wrapper->routine = owner.Run(wrapper->CheckForTimeOut());
    return wrapper;
}

WWWWrapper::Pointer WWWWrapper::Load(Component& owner, std::string url, int retryCnt, float timeout)
{
    return ApiAccess(owner, std::move(url), {}, {}, retryCnt, timeout);
}

WWWWrapper::Pointer WWWWrapper::DownloadFile(
    Component& owner, std::string url, int retryCnt, float timeout, WriteFileInfo writeFile)
{
    auto* made = new WWWWrapper({std::move(url)}, retryCnt, timeout);
    // Set before `Start`, because the routine relies on it.
    made->writeFileInfo = std::move(writeFile);
    return Start(owner, made);
}

WWWWrapper::Pointer WWWWrapper::LoadFromCacheOrDownload(
    Component& owner, std::string url, BundleHash hash, int retryCnt, float timeout)
{
    auto* made = new WWWWrapper({std::move(url)}, retryCnt, timeout);
    made->hash = hash;
    return Start(owner, made);
}

WWWWrapper::Pointer WWWWrapper::ApiAccess(
    Component& owner, std::string url, std::optional<Bytes> postBytes, HttpHeaders headers, int retryCnt, float timeout)
{
    return Start(owner, new WWWWrapper({std::move(url), std::move(postBytes), std::move(headers)}, retryCnt, timeout));
}

Task WWWWrapper::CheckForTimeOut()
{
    const bool isLocal = ReadLocally();
    while (!isLocal && !co_await CoTry()) {
        // With `retryCnt` 2 the third stall ends it: `hasFinished` stays false, and 3 > 2 makes
        // `isTimeout` true.
        if (++tryCnt > retryCnt)
            co_return;
    }
    hasFinished = true;
    if (response.error.empty())
        Store();
}

TaskOf<bool> WWWWrapper::CoTry()
{
    transfer.emplace(request);
    // Thousandths, or bytes while the length is unknown.
    const auto mark = [&] {
        // Bytes are negative so that they cannot be mistaken for thousandths: a quarter done is
        // 250, while 4096 bytes of unknown length are -4096.
        return progress() > 0 ? static_cast<int64_t>(progress() * 1000) : -transfer->ReceivedBytes();
    };
    int64_t lastMark = 0;
    for (double lastProgress = Clock::Time(); !transfer->IsDone();) {
        // Any change restarts the clock, so a slow transfer that keeps moving can outlast
        // `timeout` many times over.
        if (const int64_t now = mark(); std::exchange(lastMark, now) != now) {
            lastProgress = Clock::Time();
        } else if (Clock::Time() - lastProgress > timeout) {
            transfer.reset();
            co_return false;
        }
        co_await NextFrame();
    }
    response = std::move(transfer->Response());
    // True means that the transfer ended, even if with an error in the response.
    co_return true;
}

bool WWWWrapper::ReadLocally()
{
    const bool isFile = request.url.starts_with(LOCAL);
    std::optional<Bytes> body;
    if (isFile)
        body = Files::Read(request.url.substr(LOCAL.size()));
    else if (hash)
        body = BundleCache::Read(request.url, *hash);
    if (body)
        response.body = std::move(*body);
    else if (isFile)
        response.error = "Cannot read " + request.url;
    // An unreadable file still counts as handled, with its error set, and is not requested from
    // the network. A cache miss returns false and leads to a download.
    return body || isFile;
}

void WWWWrapper::Store()
try {
    // A body from the cache came without a transfer, so it is not stored again.
    if (hash && transfer)
        BundleCache::Store(request.url, *hash, response.body);
    if (writeFileInfo.isEnable())
        writeFileInfo.WriteFile(response.body, errorMessage);
} catch (const Error& failure) {
    // Kept as text, so that `error` reports it and `isProcessing` turns false; a poller would
    // otherwise wait for a write that never completes.
    errorMessage = failure.what();
}

bool WWWWrapper::HasRequest() const
{
    if (request.url.empty())
        Debug::LogError("WWWクラスがnullです。正しいプロパティが取得できません。");
    return !request.url.empty();
}

float WWWWrapper::progress() const
{
    if (!HasRequest())
        return 0;
    // Asked before the transfer, since a file or cached bundle has none and would read as 0.
    if (hasFinished)
        return 1;
    return transfer ? transfer->Progress() : 0;
}

std::string WWWWrapper::error() const
{
    // A missing request hides a timeout, and a timeout hides the response's error; a failed write
    // is added on a new line.
    const std::string ofRequest =
        !HasRequest() ? "Not Found WWW Process." : isTimeout() ? "内部タイムアウト" : response.error;
    return ofRequest + (errorMessage.empty() ? "" : "\n" + errorMessage);
}

int64_t WWWWrapper::status() const
{
    if (!HasRequest())
        return STATUS_UNKNOWN;
    const std::optional<std::string> line = response.Header("STATUS");
    if (!line) {
        Debug::LogError("WWW.responseHeaders に STATUS "
                        "が存在しません。\n正しいステータスが取得できません。¥nローカルへのアクセスの場合にこのエラーに"
                        "なる場合があります。");
        return STATUS_UNKNOWN;
    }
    // "HTTP/1.1 404 Not Found" gives the second word, "404", and so 404.
    const std::vector<std::string> words = Split(*line, ' ');
    if (words.size() < 2 || words[1].size() < 3)
        return STATUS_UNKNOWN;
    const std::optional<int64_t> code = ParseLong(words[1].substr(0, 3));
    if (!code)
        Debug::LogError("long.TryParseできませんでした。 statusline=" + *line);
    return code.value_or(STATUS_UNKNOWN);
}

bool WWWWrapper::isLocalLoad() const
{
    return HasRequest() && Contains(request.url, LOCAL);
}

std::string WWWWrapper::DumpResponseHeaders() const
{
    std::string lines;
    for (const auto& [key, value] : response.headers)
        lines += fmt::format("key:{} Value:{}\n", key, value);
    return lines;
}

void WWWWrapper::Dispose()
{
    // Stopped first, because the routine would otherwise resume on a transfer that is gone.
    routine.Stop();
    transfer.reset();
    // The empty address is what `HasRequest` takes as the sign of disposal.
    request = {};
    response = {};
    hasFinished = false;
}

} // namespace game::Obx
