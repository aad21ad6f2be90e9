// HTTP and HTTPS requests. They run on a thread of their own, several at once; their answers reach the main thread at
// the start of a later frame.
//
// Certificates are checked, against the file of the setting "api.caFile" when there is one. No cookies are kept, and
// there is no limit on how long an answer may take: who needs one watches Progress. A POST goes out once: whether to
// repeat one that was never answered is for its sender to say.
#pragma once

#include "engine/base/Bytes.h"
#include "engine/base/Callback.h"
#include "engine/format/Url.h"

#include <memory>

namespace engine {

using HttpHeaders = std::vector<std::pair<std::string, std::string>>;

struct HttpRequest {
    std::string url;
    std::optional<Bytes> body; // with one a POST, without a GET
    HttpHeaders headers; // one with an empty value is sent empty

    static HttpRequest Form(std::string url, const FormFields& fields);
};

struct HttpResponse {
    int status = 0; // 0 when no answer came
    bool isUnsent = false; // the request has not left this device: nobody can have served it
    std::string error; // empty on success; a status from 400 on is an error too
    Bytes body;
    HttpHeaders headers; // the status line is among them as "STATUS"

    std::string Text() const;
    // The last header of that name, in any case of letters.
    std::optional<std::string> Header(std::string_view name) const;
};

// One request under way. Destroying it drops the request, and `onDone` is then never called.
class HttpTransfer {
public:
    explicit HttpTransfer(HttpRequest request, Callback<> onDone = {});
    HttpTransfer(const HttpTransfer&) = delete;
    HttpTransfer& operator=(const HttpTransfer&) = delete;
    ~HttpTransfer();

    // Drops the request early. True if it has not left this device, and never will: nobody can have served it.
    bool GiveUp();

    bool IsDone() const;
    float Progress() const; // 0 to 1; 0 while the length is unknown
    int64_t ReceivedBytes() const;
    HttpResponse& Response(); // empty until done

    struct State;

private:
    std::shared_ptr<State> state;
};

} // namespace engine
