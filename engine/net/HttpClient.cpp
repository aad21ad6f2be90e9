/*
 * Carries requests with libcurl on one thread that serves them all. Start builds a Job, which owns
 * an easy handle, and queues it; Serve moves queued jobs into `running`, lets libcurl work on
 * them, and removes those that are finished or dropped. Meanwhile libcurl calls the Job's static
 * functions, which gather the answer, until Finish posts it to the main thread. The mutex covers
 * `newJobs` alone.
 */
#include "engine/net/HttpClient.h"

#include "engine/format/Strings.h"
#include "engine/io/Settings.h"

#include <curl/curl.h>

namespace engine {
namespace {

constexpr long CONNECT_MILLISECONDS = 30'000; // for who waits without a limit; the game's own are shorter
constexpr long MAX_REDIRECTS = 5;
constexpr long MAX_CONNECTIONS_PER_HOST = 8;
constexpr int IDLE_MILLISECONDS = 1000;
constexpr size_t MAX_BODY_SIZE = size_t{1} << 30;
constexpr int FIRST_ERROR_STATUS = 400;

} // namespace

// libcurl holds pointers to the job and its error buffer, so a Job must not move in memory; the
// containers hold it by unique_ptr.
class HttpClient::Job {
public:
    Job(HttpRequest asked, std::shared_ptr<HttpTransfer::State> state, const std::string& caFile)
        : state(std::move(state)), request(std::move(asked))
    {
        Set(CURLOPT_URL, request.url.c_str());
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        // An empty proxy overrides one that the environment names, which would look for this
        // address on its own device.
        if (Url::Parse(request.url).value_or(Url{}).IsOnThisDevice())
            Set(CURLOPT_PROXY, "");
        Set(CURLOPT_NOSIGNAL, 1L);
        Set(CURLOPT_CONNECTTIMEOUT_MS, CONNECT_MILLISECONDS);
        Set(CURLOPT_QUICK_EXIT, 1L); // or the end of one that still looks up its host would hold up all others
        Set(CURLOPT_ERRORBUFFER, errorText);
        // With a folder of certificates libcurl would read them all again for each connection.
        Set(CURLOPT_CAPATH, static_cast<char*>(nullptr));
        if (!caFile.empty())
            Set(CURLOPT_CAINFO, caFile.c_str());
        Set(CURLOPT_PREREQFUNCTION, &OnConnected);
        Set(CURLOPT_PREREQDATA, this);
        Set(CURLOPT_HEADERFUNCTION, &OnHeader);
        Set(CURLOPT_HEADERDATA, this);
        Set(CURLOPT_WRITEFUNCTION, &OnData);
        Set(CURLOPT_WRITEDATA, this);
        SetMethod();
        SetHeaders();
    }

    // The handle must have left `multi` by now. The header list goes last, since libcurl does not
    // copy it.
    ~Job()
    {
        curl_easy_cleanup(handle);
        curl_slist_free_all(headers);
    }

    // May run only once, as it moves the response out. The posted work has its own reference to
    // the State and so can outlive the job. Status 404 with the reason "Not Found" gives the error
    // "404 Not Found".
    void Finish(CURLcode result)
    {
        long status = 0;
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        response.status = static_cast<int>(status);
        response.isUnsent = !state->hasLeft;
        if (result != CURLE_OK)
            response.error = errorText[0] ? errorText : curl_easy_strerror(result);
        else if (status >= FIRST_ERROR_STATUS)
            response.error = fmt::format("{} {}", status, reason);
        MainThread::Post(
            [state = state, response = std::move(response)]() mutable { state->Finish(std::move(response)); });
    }

    CURL* const handle = curl_easy_init();
    const std::shared_ptr<HttpTransfer::State> state;

private:
    void Set(CURLoption option, auto value) { curl_easy_setopt(handle, option, value); }

    void SetMethod()
    {
        // A POST is not told to follow redirects, so a 302 comes back as its answer.
        if (request.body) {
            unsent = *request.body;
            Set(CURLOPT_POST, 1L);
            Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(unsent.size()));
            Set(CURLOPT_READFUNCTION, &OnSend);
            Set(CURLOPT_READDATA, this);
        } else {
            Set(CURLOPT_FOLLOWLOCATION, 1L);
            Set(CURLOPT_MAXREDIRS, MAX_REDIRECTS);
            Set(CURLOPT_REDIR_PROTOCOLS_STR, request.url.starts_with("http:") ? "http,https" : "https");
        }
    }

    void SetHeaders()
    {
        // Takes out the header with which libcurl would announce a large body and wait for the
        // server's word.
        headers = curl_slist_append(nullptr, "Expect:");
        for (const auto& [name, value] : request.headers) {
            // "Name;" is libcurl's spelling of an empty header. A line end in a value would begin another header.
            std::string line = value.empty() ? name + ";" : name + ": " + value;
            std::erase_if(line, [](char letter) { return letter == '\r' || letter == '\n'; });
            headers = curl_slist_append(headers, line.c_str());
        }
        Set(CURLOPT_HTTPHEADER, headers);
    }

    static int OnConnected(Job* job, char*, char*, int, int)
    {
        job->state->hasLeft = true;
        return job->state->dropped ? CURL_PREREQFUNC_ABORT : CURL_PREREQFUNC_OK;
    }

    // Gets one line a call. Each status line starts the list anew, so after a redirect only the
    // last answer's headers remain. The reason follows the second blank: "HTTP/1.1 404 Not Found"
    // gives "Not Found", and "HTTP/2 200" gives none.
    static size_t OnHeader(char* data, size_t, size_t size, Job* job)
    {
        const std::string_view line = Trim({data, size});
        if (line.starts_with("HTTP/")) {
            const size_t blank = line.find(' ', line.find(' ') + 1);
            job->reason = blank == line.npos ? "" : line.substr(blank + 1);
            job->response.headers = {{"STATUS", std::string(line)}};
        } else if (const size_t colon = line.find(':'); colon != line.npos) {
            job->response.headers.emplace_back(line.substr(0, colon), Trim(line.substr(colon + 1)));
        }
        return size;
    }

    // Handed out once only. Given the whole body, libcurl posts it again by itself when a connection that it has used
    // before hangs up, although the server may have done what was asked.
    static size_t OnSend(char* space, size_t, size_t size, Job* job)
    {
        // With 20,000 bytes left and room for 16,384, the next call hands out the other 3,616.
        // After that the part is empty, and 0 tells libcurl that no more comes.
        const ByteView part = job->unsent.first(std::min(size, job->unsent.size()));
        std::ranges::copy(AsText(part), space);
        job->unsent = job->unsent.subspan(part.size());
        return part.size();
    }

    static size_t OnData(char* data, size_t, size_t size, Job* job)
    {
        Bytes& body = job->response.body;
        // Taking fewer bytes than were offered makes libcurl end the transfer with an error.
        if (body.size() + size > MAX_BODY_SIZE)
            return 0;
        const ByteView arrived = AsBytes({data, size});
        body.insert(body.end(), arrived.data(), arrived.data() + size);
        curl_off_t length = 0;
        curl_easy_getinfo(job->handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
        job->state->expected = length;
        job->state->received = std::ssize(body);
        return size;
    }

    HttpRequest request;
    ByteView unsent;
    HttpResponse response;
    std::string reason;
    curl_slist* headers = nullptr;
    char errorText[CURL_ERROR_SIZE] = "";
    MainThread::PendingWork pending;
};

// The static runs libcurl's global set-up once for the process. The thread starts last, because
// Serve uses `multi` at once.
HttpClient::HttpClient()
{
    [[maybe_unused]] static const CURLcode initialised = curl_global_init(CURL_GLOBAL_DEFAULT);
    multi = curl_multi_init();
    curl_multi_setopt(multi, CURLMOPT_MAX_HOST_CONNECTIONS, MAX_CONNECTIONS_PER_HOST);
    thread = std::thread([this] { Serve(); });
}

// The flag goes up before the wake-up, or the loop might sleep again. Only after the join may this
// thread touch `running`, and each handle must leave `multi` before its job is destroyed.
HttpClient::~HttpClient()
{
    stopping = true;
    Wake();
    thread.join();
    for (const auto& [handle, job] : running)
        curl_multi_remove_handle(multi, handle);
    running.clear();
    curl_multi_cleanup(multi);
}

void HttpClient::Start(HttpRequest request, std::shared_ptr<HttpTransfer::State> state)
{
    auto job = std::make_unique<Job>(std::move(request), std::move(state), Settings::Find("api.caFile").value_or(""));
    const std::lock_guard lock(mutex);
    newJobs.push_back(std::move(job));
    Wake();
}

void HttpClient::Wake()
{
    // One of the few libcurl calls that may come from another thread. It also counts when no poll
    // is waiting: the next one then returns at once.
    curl_multi_wakeup(multi);
}

void HttpClient::Serve()
{
    while (!stopping) {
        TakeNewJobs();
        int active = 0;
        curl_multi_perform(multi, &active);
        FinishJobs();
        curl_multi_poll(multi, nullptr, 0, IDLE_MILLISECONDS, nullptr);
    }
}

void HttpClient::TakeNewJobs()
{
    const std::lock_guard lock(mutex);
    for (auto& job : newJobs) {
        curl_multi_add_handle(multi, job->handle);
        running.emplace(job->handle, std::move(job));
    }
    newJobs.clear();
}

void HttpClient::FinishJobs()
{
    // Gathered first and removed afterwards, since a message is no longer valid once its handle
    // has left `multi`. A dropped job goes too, finished or not.
    std::set<CURL*> finished;
    for (int left = 0; const CURLMsg* message = curl_multi_info_read(multi, &left);) {
        running.at(message->easy_handle)->Finish(message->data.result);
        finished.insert(message->easy_handle);
    }
    std::erase_if(running, [&](const auto& entry) {
        const bool over = finished.contains(entry.first) || entry.second->state->dropped;
        if (over)
            curl_multi_remove_handle(multi, entry.first);
        return over;
    });
}

} // namespace engine
