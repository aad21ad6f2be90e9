// The thread behind HttpTransfer: one per world, started by the first request.
#pragma once

#include "engine/base/MainThread.h"
#include "engine/net/Http.h"

#include <atomic>
#include <map>
#include <mutex>
#include <thread>

namespace engine {

struct HttpTransfer::State {
    // Both threads. Each sets one of these two and then reads the other, so that nothing leaves after a `GiveUp` that
    // has said it did not.
    std::atomic<bool> dropped = false, hasLeft = false;
    std::atomic<int64_t> received = 0;
    std::atomic<int64_t> expected = 0;

    // The main thread alone.
    void Finish(HttpResponse answer);
    bool done = false;
    HttpResponse response;
    Callback<> onDone;
};

class HttpClient {
public:
    HttpClient();
    ~HttpClient();

    void Start(HttpRequest request, std::shared_ptr<HttpTransfer::State> state);
    void Wake(); // to notice a dropped request

private:
    class Job;

    void Serve();
    void TakeNewJobs();
    void FinishJobs();

    void* multi;
    std::mutex mutex;
    std::vector<std::unique_ptr<Job>> newJobs;
    std::map<void*, std::unique_ptr<Job>> running; // by libcurl's handle; the thread's alone
    std::atomic<bool> stopping = false;
    std::thread thread;
};

} // namespace engine
