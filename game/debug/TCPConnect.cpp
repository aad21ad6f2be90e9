#include "game/debug/TCPConnect.h"

#include "engine/base/Clock.h"

#include <cstring>
#include <netdb.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace game {

REGISTER(TCPConnect)

namespace {

bool IsWritable(int handle, int milliseconds)
{
    pollfd wanted{.fd = handle, .events = POLLOUT};
    return poll(&wanted, 1, milliseconds) > 0;
}

[[noreturn]] void Fail(std::string_view what, int error = errno)
{
    Raise("TCPConnect: {}: {}", what, std::strerror(error));
}

} // namespace

void TCPConnect::Connect(const std::string& address, int port, OnResult onConnect, OnResult onRead)
{
    if (!onConnect || !onRead)
        return Log::Warning("TCPConnect:There is no call back.");
    cbConnect = std::move(onConnect);
    cbRead = std::move(onRead);
    if (handle >= 0) {
        cbConnect({});
        return;
    }
    buffer.clear();
    deadline = Clock::Time() + timeOutTime / 1000;
    try {
        Open(address, port);
    } catch (const Error& error) {
        CatchException(error, cbConnect);
    }
}

void TCPConnect::Open(const std::string& address, int port)
{
    const addrinfo wanted{.ai_socktype = SOCK_STREAM};
    addrinfo* found = nullptr;
    if (const int error = getaddrinfo(address.c_str(), std::to_string(port).c_str(), &wanted, &found))
        Raise("TCPConnect: {}: {}", address, gai_strerror(error));
    const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> peer(found, freeaddrinfo);
    handle = socket(peer->ai_family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    if (handle < 0 || (connect(handle, peer->ai_addr, peer->ai_addrlen) < 0 && errno != EINPROGRESS))
        Fail("connect");
}

void TCPConnect::OnUpdate()
try {
    if (isConnected)
        Read();
    else if (handle >= 0)
        CheckConnected();
} catch (const Error& error) {
    CatchException(error, isConnected ? cbRead : cbConnect);
}

void TCPConnect::CheckConnected()
{
    if (IsWritable(handle, 0)) {
        int error = 0;
        socklen_t size = sizeof error;
        if (getsockopt(handle, SOL_SOCKET, SO_ERROR, &error, &size) < 0 || error != 0)
            Fail("connect", error);
        isConnected = true;
        cbConnect({1});
    } else if (Clock::Time() >= deadline) {
        DisConnect();
        cbConnect({});
    }
}

void TCPConnect::Read()
{
    std::array<char, 1024> piece;
    const ssize_t count = recv(handle, piece.data(), piece.size(), 0);
    if (count < 0 && errno != EAGAIN && errno != EINTR)
        Fail("read");
    if (count > 0) {
        buffer.append(piece.data(), count);
        HandOverFrames();
    }
}

void TCPConnect::HandOverFrames()
{
    while (isConnected) {
        const size_t start = buffer.find(S_CODE);
        if (start == buffer.npos)
            return;
        const size_t first = start + S_CODE.size(), end = buffer.find(E_CODE, first);
        if (end == buffer.npos)
            return;
        const Result message{1, ToBytes(std::string_view(buffer).substr(first, end - first))};
        buffer.erase(0, end + E_CODE.size());
        if (!cbRead(message))
            Raise("TCPConnect: the reader has failed");
    }
}

void TCPConnect::Write(ByteView bytes)
try {
    while (isConnected && !bytes.empty()) {
        if (!IsWritable(handle, timeOutTime))
            Fail("write", ETIMEDOUT);
        const ssize_t count = send(handle, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (count < 0)
            Fail("write");
        bytes = bytes.subspan(count);
    }
} catch (const Error& error) {
    CatchException(error, cbRead);
}

void TCPConnect::DisConnect()
{
    isConnected = false;
    if (handle >= 0)
        close(std::exchange(handle, -1));
}

// Closed first, so that the callback may connect again.
void TCPConnect::CatchException(const Error& error, OnResult pending)
{
    Log::Warning("{}", error.what());
    DisConnect();
    pending({});
}

} // namespace game
