// tandem-server: runs the local server until it is interrupted, or with --while-locked until nobody holds a lock on
// that file any more. It then keeps the lock to its end, so that a latecomer waits and can begin anew.

#include "server/Server.h"
#include "server/base/Json.h"

#include <csignal>
#include <fcntl.h>
#include <fmt/format.h>
#include <random>
#include <span>
#include <sys/file.h>
#include <unistd.h>

namespace {

constexpr const char* Usage = "usage: tandem-server [--port N] [--state DIR] [--pack DIR] [--settings FILE] "
                              "[--seed N] [--tls] [--quiet] [--while-locked FILE]";

void Print(const std::string& line)
{
    fmt::print("{}\n", line);
    // Into a pipe or a file the output is buffered in blocks, and a program waiting for this line
    // would not see it in time.
    std::fflush(stdout);
}

void StopWhenUnlocked(const char* file)
{
    // The descriptor is deliberately left open, as closing it would give up the lock. The thread
    // waits in flock until the other holders are gone, then sends the signal that sigwait in main
    // takes. It inherits the blocked signals, so the options must be read after main has blocked
    // them.
    std::thread([lock = open(file, O_RDWR | O_CLOEXEC)] {
        if (flock(lock, LOCK_EX) == 0)
            kill(getpid(), SIGTERM);
    }).detach();
}

server::Options ReadOptions(std::span<char*> arguments)
{
    server::Options options{.pack = server::PackBesideProgram(), .seed = std::random_device()(), .log = Print};
    std::optional<int> port;
    for (auto next = arguments.begin(); next != arguments.end();) {
        const std::string name = *next++;
        // Takes the argument after the name and steps over it; a name at the very end raises the
        // usage text.
        const auto value = [&] { return next != arguments.end() ? *next++ : throw std::runtime_error(Usage); };
        if (name == "--port")
            port = std::stoi(value());
        else if (name == "--state")
            options.state = value();
        else if (name == "--pack")
            options.pack = value();
        else if (name == "--settings")
            options.settings = value();
        else if (name == "--seed")
            options.seed = std::stoul(value());
        else if (name == "--tls")
            options.tls = true;
        else if (name == "--quiet")
            options.log = nullptr;
        else if (name == "--while-locked")
            StopWhenUnlocked(value());
        else
            throw std::runtime_error(Usage);
    }

    // Filled in after the loop, as they depend on the pack, which may come in any position. With
    // "--pack /srv/pack" alone the state is in /srv/server-state and the settings are
    // /srv/pack/settings.json.
    if (options.state.empty())
        options.state = options.pack.parent_path() / "server-state";
    if (options.settings.empty())
        options.settings = options.pack / "settings.json";
    // The settings are read here only without --port. An optional tells "--port 0" from no port at
    // all.
    options.port = port ? *port : server::ReadJson(options.settings).At("localServer").At("port").Int();
    return options;
}

} // namespace

int main(int count, char** arguments)
try {
    // Blocked before another thread exists, so that only sigwait receives them.
    sigset_t stops;
    sigemptyset(&stops);
    sigaddset(&stops, SIGINT);
    sigaddset(&stops, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &stops, nullptr);

    const server::Options options = ReadOptions({arguments + 1, arguments + count});
    const server::Server server(options);
    Print(fmt::format("The local server, for playing and testing on this machine only, is at {}", server.Url()));
    Print(fmt::format(
        "Players are kept in {}; curl {}/control/help lists its faults.", options.state.string(), server.Url()));
    if (options.tls)
        Print(fmt::format("Its certificate is {}", server.CertificateFile().string()));

    int received = 0;
    // A signal that came during the start is still pending and is taken at once. Returning from
    // here, rather than dying of the signal, lets the server's destructor run.
    sigwait(&stops, &received);
} catch (const std::exception& error) {
    fmt::print(stderr, "tandem-server: {}\n", error.what());
    return 1;
}
