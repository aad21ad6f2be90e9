/*
 * Speaks the server's protocol by hand: it packs, pads, encrypts and signs a request, sends it
 * with libcurl, and takes the reply apart in the reverse order. Send does one such exchange, and
 * Ask also demands success. Post keeps the session cookie and the phase id of a reply for the next
 * request, so the order of requests matters. The fixture Playing starts with an account made and
 * logged in.
 */
#include "tests/support/ServerDevice.h"

#include "server/base/BigEndian.h"
#include "server/base/Crypto.h"
#include "server/base/Days.h"
#include "server/base/MessagePack.h"

#include <curl/curl.h>

namespace server {
namespace {

// libcurl takes any count other than the one it passed as a failure, and breaks off the transfer.
size_t Append(char* bytes, size_t, size_t count, std::string* body)
{
    body->append(bytes, count);
    return count;
}

} // namespace

// One curl handle serves all transfers and is freed with the device.
Device::Device(const Server& server)
    : keys(Keys::From(ReadJson(PackBesideProgram() / "settings.json"))),
      url(server.Url()),
      curl(curl_easy_init(), curl_easy_cleanup)
{
}

Fetched Device::Fetch(const std::string& path, const std::optional<std::string>& body)
{
    return Transfer(path, body, nullptr);
}

Fetched Device::PostNothing(const std::string& path)
{
    return Transfer(path, std::nullopt, "POST");
}

Fetched Device::Transfer(const std::string& path, const std::optional<std::string>& body, const char* method)
{
    Fetched fetched;
    CURL* transfer = curl.get();
    // The empty "Expect:" keeps libcurl from adding that header and waiting for a go-ahead before
    // it sends a body.
    curl_slist* headers = curl_slist_append(curl_slist_append(nullptr, "Expect:"), "X-Device-Id: phone");
    if (!extraHeader.empty())
        headers = curl_slist_append(headers, extraHeader.c_str());
    // Drops the options of the transfer before, such as its body, but keeps the open connection.
    curl_easy_reset(transfer);
    curl_easy_setopt(transfer, CURLOPT_URL, (url + path).c_str());
    // Null leaves the choice to libcurl: GET, or POST once a body is set below.
    curl_easy_setopt(transfer, CURLOPT_CUSTOMREQUEST, method);
    // An empty proxy also overrules one named in the environment.
    curl_easy_setopt(transfer, CURLOPT_PROXY, "");
    // Without this, libcurl would resolve "/../" in a path before sending it.
    curl_easy_setopt(transfer, CURLOPT_PATH_AS_IS, 1L);
    curl_easy_setopt(transfer, CURLOPT_HTTPHEADER, headers);
    curl_easy_setopt(transfer, CURLOPT_COOKIE, cookie.c_str());
    curl_easy_setopt(transfer, CURLOPT_TIMEOUT_MS, timeoutMilliseconds);
    curl_easy_setopt(transfer, CURLOPT_WRITEFUNCTION, Append);
    curl_easy_setopt(transfer, CURLOPT_WRITEDATA, &fetched.body);
    if (!trustedCertificate.empty())
        curl_easy_setopt(transfer, CURLOPT_CAINFO, trustedCertificate.c_str());
    if (body) {
        // The size is given because a frame may contain zero bytes. The data is not copied, so
        // `body` must outlive the transfer.
        curl_easy_setopt(transfer, CURLOPT_POSTFIELDSIZE, static_cast<long>(body->size()));
        curl_easy_setopt(transfer, CURLOPT_POSTFIELDS, body->data());
    }

    // A failed transfer does not throw: the caller finds the code in `error`, and status 0 if no
    // response came.
    fetched.error = curl_easy_perform(transfer);
    curl_easy_getinfo(transfer, CURLINFO_RESPONSE_CODE, &fetched.status);
    for (curl_header* header = nullptr; (header = curl_easy_nextheader(transfer, CURLH_HEADER, -1, header));)
        fetched.headers[header->name] = header->value;
    curl_slist_free_all(headers);
    return fetched;
}

std::string Device::Payload(const Value& body) const
{
    std::string payload;
    AppendBigEndian(payload, phaseId, 4);
    payload += Pack(body);
    // From 1 to a whole block, so the last byte can always tell the count. With blocks of 16, 30
    // bytes get 2 more and 32 get 16.
    const size_t padding = BlockSize - payload.size() % BlockSize;
    return payload + std::string(padding - 1, '?') + static_cast<char>(padding);
}

std::string Device::Frame(const std::string& payload) const
{
    std::string rest;
    AppendBigEndian(rest, appRevision, 8);
    AppendBigEndian(rest, dataVersion, 8);
    // A new one for each frame; it travels unencrypted before the payload, as the other side needs
    // it to decrypt.
    const std::string iv = RandomBytes(BlockSize);
    rest += iv + Encrypt(payload, keys.client, iv);
    return Sign(rest, keys.hmac) + rest;
}

ReplyFrame Device::Post(const std::string& path, const std::string& frame)
{
    const Fetched fetched = Fetch(path + "/?num=0", frame);
    // Keeps the pair without its attributes: "a=1; Path=/" becomes "a=1".
    if (const std::string setCookie = FieldOf(fetched.headers, "Set-Cookie"); !setCookie.empty())
        cookie = setCookie.substr(0, setCookie.find(';'));

    ByteReader outer{fetched.body};
    // Take moves `rest` on, so the signature is checked against all that follows it.
    if (const auto signature = outer.Take(DigestSize); signature != Sign(outer.rest, keys.hmac))
        throw std::runtime_error("wrong signature");
    const auto iv = outer.Take(BlockSize);
    std::string payload = Decrypt(outer.rest, keys.server, iv);
    // The cast matters where char is signed: a count above 127 would turn negative.
    payload.resize(payload.size() - static_cast<uint8_t>(payload.back()));

    ByteReader inner{payload};
    // The low half is the result, and the high half is passed on unshifted: 0x00020001 gives 1 and
    // 0x00020000.
    const auto word = static_cast<uint32_t>(inner.BigEndian(4));
    phaseId = inner.BigEndian(4);
    return {static_cast<Result>(word & 0xffff), word & 0xffff0000, phaseId, Unpack(inner.rest)};
}

ReplyFrame Device::Send(const std::string& path, const Value& body)
{
    return Post(path, Frame(Payload(body)));
}

Value Device::Ask(const std::string& path, const Value& body)
{
    const ReplyFrame reply = Send(path, body);
    if (reply.result != Result::Success)
        throw std::runtime_error(fmt::format("{}: result {}, {}", path, int(reply.result), ToJson(reply.body)));
    return reply.body;
}

void Device::CreateAccount()
{
    Ask("/initial/createSession");
    const Value account = Ask("/initial/create", List("Phone+OS", 2, ""));
    playerId = account[0].Long();
    loginKey = account[1];
    Ask("/initial/activate");
}

Value Device::Login()
{
    // Cookie and phase id belong to the old session; the login starts a new one.
    cookie.clear();
    phaseId = 0;
    Ask("/initial/createSession");
    return Ask("/main/login", List(playerId, loginKey, "Phone+OS", 2, ""));
}

ErrorCode ErrorOf(const ReplyFrame& reply)
{
    return static_cast<ErrorCode>(reply.result == Result::Error ? reply.body[0].Int() : 0);
}

Playing::Playing()
{
    device.CreateAccount();
    device.Login();
}

void Playing::BeginTheNextSeason()
{
    server.AdvanceClock(14 * Day);
    device.Fetch("/master_data/download/?version=0");
    // Frame writes this version into every request, so it must be set before the login.
    device.dataVersion = server.DataVersion();
    device.Login();
}

bool Playing::Refuses(const std::string& path, const Value& body)
{
    // Taken before the request, so that a change made despite the error shows.
    const Player before = Me();
    return ErrorOf(device.Send(path, body)) == ErrorCode::InvalidData && Me() == before;
}

} // namespace server
