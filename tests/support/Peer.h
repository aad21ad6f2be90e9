// The other end of a TCP connection, on a free port of the loopback. Nothing here waits.
#pragma once

#include <array>
#include <netinet/in.h>
#include <string>
#include <sys/socket.h>
#include <unistd.h>
#include <utility>

namespace test {

class Peer {
public:
    Peer()
    {
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        auto* plain = reinterpret_cast<sockaddr*>(&address);
        if (bind(door, plain, size) == 0 && listen(door, 4) == 0 && getsockname(door, plain, &size) == 0)
            port = ntohs(address.sin_port);
    }
    Peer(const Peer&) = delete;
    ~Peer()
    {
        close(line);
        close(door);
    }

    // The next connection takes the place of the last.
    bool Accept()
    {
        const int next = accept4(door, nullptr, nullptr, SOCK_NONBLOCK);
        if (next >= 0)
            close(std::exchange(line, next));
        return next >= 0;
    }

    void Send(std::string_view text) const { send(line, text.data(), text.size(), MSG_NOSIGNAL); }

    std::string Receive() const
    {
        std::array<char, 4096> piece;
        const ssize_t count = recv(line, piece.data(), piece.size(), 0);
        return count > 0 ? std::string(piece.data(), count) : "";
    }

    int port = 0;

private:
    int door = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0), line = -1;
};

} // namespace test
