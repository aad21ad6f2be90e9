/*
 * Runs the game's server on this machine, for tests and for a person at the control address.
 * `State` holds the data and the rules, and the methods that change players, sessions or tables
 * take its one mutex first. A request comes from the listener to `Handle`, which sets the
 * conditions, takes a fault if one is due, lets `Route` pick who answers, and remembers the
 * exchange. New master data goes through `TakeNewTables`, which also brings the players into line.
 * The mutex isn't recursive, so a method that holds it must not call another that locks.
 */
#include "server/Server.h"

#include "server/Control.h"
#include "server/api/Api.h"
#include "server/api/ChatRooms.h"
#include "server/api/Samples.h"
#include "server/base/Crypto.h"
#include "server/base/Files.h"
#include "server/base/Json.h"
#include "server/base/MessagePack.h"
#include "server/host/FileHost.h"
#include "server/host/MasterData.h"
#include "server/http/HttpListener.h"
#include "server/rules/Closing.h"
#include "server/rules/Deeds.h"
#include "server/rules/GrownPlayer.h"
#include "server/rules/Records.h"
#include "server/rules/Shop.h"
#include "server/rules/Withdrawals.h"

#include <deque>
#include <fmt/chrono.h>
#include <mutex>

namespace server {
namespace {

constexpr size_t RememberedRequests = 5000;

Options WithDefaults(Options options, const TemporaryFolder& scratch)
{
    if (options.state.empty())
        options.state = scratch.path;
    if (options.pack.empty())
        options.pack = PackBesideProgram();
    // Comes after the pack, as the default lies inside it: the pack `a/pack` gives
    // `a/pack/settings.json`.
    if (options.settings.empty())
        options.settings = options.pack / "settings.json";
    if (!options.clock)
        options.clock = [] { return int64_t{std::time(nullptr)}; };
    return options;
}

// A POST to `/main/login` with status 200, a failed result of 7 and the problem "no session" gives
// `POST /main/login 200, result 7: no session`. A success without a problem ends after the status.
std::string LogLine(const Exchange& exchange)
{
    std::string line = fmt::format("{} {} {}", exchange.http.method, exchange.http.path, exchange.status);
    if (exchange.reply.result != Result::Success)
        line += fmt::format(", result {}", static_cast<int>(exchange.reply.result));
    if (!exchange.problem.empty())
        line += ": " + exchange.problem;
    return line;
}

} // namespace

std::filesystem::path PackBesideProgram()
{
    // Linux's link to the running program, so the place doesn't depend on the working directory.
    return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "pack";
}

struct Server::State {
    explicit State(Options wanted) : options(WithDefaults(std::move(wanted), scratch)) { TakeNewTables(); }

    // Members are built in the order they are declared, and later ones take earlier ones:
    // `WithDefaults` needs the scratch path, and the folders below come from the options. A member
    // moved up could be handed something not yet built.
    TemporaryFolder scratch;
    Options options;
    FileLock lock{options.state / "server.lock"}; // two servers would give the same ids to different players
    Keys keys = Keys::From(ReadJson(options.settings));
    FileHost files{options.pack / "host"};
    MasterData masterData{options.pack / "host/master", options.state / "master.json", keys.hmac, options.clock()};
    Players players{options.state};
    Commons commons{options.state, players};
    Game game{options.pack / "replies", masterData.Files(), commons, options.seed};
    Api api{keys, players, game};
    ChatRooms chat{players, api.sessions, game};
    Faults faults;
    std::deque<Exchange> seen;
    // Atomic, as `Now` and `AdvanceClock` use it without the mutex.
    std::atomic<int64_t> clockOffset = 0;
    std::optional<Certificate> certificate;

    std::mutex mutex; // guards all above
    // Declared last, so it is also the first to be destroyed, ahead of the state that its handlers
    // use.
    std::optional<HttpListener> listener;

    // Runs at the start and whenever the master data changes. Except in the constructor, the
    // caller has to hold the mutex. The events shared by all come first, between `Drop` and
    // `Keep`; then each player is brought into line with the new tables and saved.
    void TakeNewTables()
    {
        game.tables.Forget(masterData.SeasonEnd());
        const Value nothing = List();
        Player player;
        Call call = game.Begin(nothing, player, options.clock() + clockOffset);
        commons.Drop();
        FollowEvents(call);
        commons.Keep();
        for (const auto& [id, known] : players.All()) {
            // The call was begun with `player`, so copying the next one into that variable lets
            // the same call serve them all.
            player = known;
            FollowTables(player, game.tables);
            FollowSales(call);
            FollowExchanges(call);
            FollowLimitedAchievements(call);
            players.Save(player);
        }
    }

    HttpResponse Route(Exchange& exchange, const Fault& fault)
    {
        const HttpRequest& request = exchange.http;
        // Stands ahead of the GET test, or the file host would get a GET for this path. The
        // renewal comes before the download, so players and tables have already been brought up to
        // date when the client receives the data.
        if (request.path == "/master_data/download") {
            if (masterData.Renew(api.conditions.now))
                TakeNewTables();
            return masterData.Download(request);
        }
        if (request.method == "GET")
            return files.Get(request.path);
        if (request.path == "/Apis/mail" || request.path == "/Apis/feedback")
            return PlainText(200, "Received. The local server sends no mail.");
        return api.Answer(exchange, fault);
    }

    template <class Operation>
    auto InChat(Operation operation)
    {
        // Wraps an operation of the chat rooms for the listener: it takes the mutex, then adds the
        // current time as the last argument. `std::invoke` accepts both member functions and the
        // lambda below.
        return [this, operation](int line, const auto&... given) {
            const std::scoped_lock lock(mutex);
            return std::invoke(operation, chat, line, given..., options.clock() + clockOffset);
        };
    }

    SocketHandler ChatHandler()
    {
        // `Close` takes no time, so this lambda swallows the one that `InChat` adds.
        const auto close = [](ChatRooms& rooms, int line, int64_t) { rooms.Close(line); };
        return {InChat(&ChatRooms::Open), InChat(&ChatRooms::Receive), InChat(&ChatRooms::Poll), InChat(close)};
    }

    void Remember(Exchange exchange)
    {
        // Logged first, because the exchange is moved away below. The mutex is held here, so the
        // log function must not call a method of the Server that locks.
        if (options.log)
            options.log(LogLine(exchange));
        // At 5000 kept exchanges the oldest makes room for the new one.
        if (seen.size() == RememberedRequests)
            seen.pop_front();
        seen.push_back(std::move(exchange));
    }

    const Player& PlayerWith(int64_t id) const
    {
        // An id of 0 stands for the newest player. The result is a reference, so callers copy the
        // player while they still hold the mutex.
        if (const Player* player = players.Find(id != 0 ? id : players.NewestId()))
            return *player;
        throw std::runtime_error("the server has no such player");
    }

    void FlagSessions(uint32_t flag)
    {
        // Adds to the flags, so a session can carry a new day and a bundle update at once.
        api.sessions.ForEach([flag](Session& session) { session.flags |= flag; });
    }
};

Server::Server(Options options) : state(std::make_unique<State>(std::move(options)))
{
    // Held to the end, so a request that arrives as soon as the listener is up waits until the
    // listener and the URL are in place.
    const std::scoped_lock lock(state->mutex);
    if (state->options.tls)
        state->certificate = Certificate::Issue(state->scratch.path);
    state->listener.emplace(
        state->options.port, state->certificate, [this](const HttpRequest& request) { return Handle(request); },
        state->ChatHandler());
    // `Url` asks the listener for its port, so this can't come before the listener exists.
    state->api.conditions.url = Url();
}

Server::~Server()
{
    // Goes first, as its handlers still reach into the state. The mutex is not taken, since a
    // handler may be waiting for it.
    state->listener.reset();
}

HttpResponse Server::Handle(const HttpRequest& request)
{
    Exchange exchange{request};
    std::string& path = exchange.http.path;
    // `/main/login/` counts as `/main/login` for faults, routes and the record, while a lone `/`
    // stays.
    if (path.size() > 1 && path.ends_with('/'))
        path.pop_back();
    // Answered before the lock, as the commands take it themselves and would otherwise wait for
    // good. Control requests are therefore not remembered, and no fault hits them.
    if (path.starts_with(ControlPath))
        return Control(*this, exchange.http);

    const std::scoped_lock lock(state->mutex);
    state->api.conditions.now = Now();
    state->api.conditions.dataVersion = state->masterData.Version();

    // A fault that swallows the request keeps it from `Route`, so nothing changes on the server.
    // With others the request is routed first and the response spoilt afterwards.
    const Fault fault = state->faults.Take(path);
    HttpResponse response = fault.SwallowsRequest() ? HttpResponse() : state->Route(exchange, fault);
    // Uses the server's own time, so an advanced clock shows in the header too. A clock of 0 gives
    // `Thu, 01 Jan 1970 00:00:00 GMT`.
    response.headers["Date"] = fmt::format("{:%a, %d %b %Y %H:%M:%S} GMT", fmt::gmtime(Now()));
    fault.Spoil(response);

    // Read after `Spoil`, so the record holds the status as the fault left it.
    exchange.status = response.status;
    state->Remember(std::move(exchange));
    return response;
}

int Server::Port() const
{
    return state->listener->Port();
}

std::string Server::Url() const
{
    return fmt::format("{}://127.0.0.1:{}", state->certificate ? "https" : "http", Port());
}

std::filesystem::path Server::CertificateFile() const
{
    // Without TLS there is no certificate, and `value` throws.
    return state->certificate.value().file;
}

void Server::Fail(Fault fault)
{
    const std::scoped_lock lock(state->mutex);
    state->faults.Add(std::move(fault));
}

void Server::Recover()
{
    const std::scoped_lock lock(state->mutex);
    state->faults.Clear();
}

void Server::SetMaintenance(std::string message)
{
    const std::scoped_lock lock(state->mutex);
    state->api.conditions.maintenance = std::move(message);
}

void Server::EndSessions()
{
    const std::scoped_lock lock(state->mutex);
    state->api.sessions.EndAll();
    state->listener->Wake();
}

void Server::DisableSessions()
{
    const std::scoped_lock lock(state->mutex);
    // The sessions stay in the list and are only marked, unlike in `EndSessions`.
    state->api.sessions.ForEach([](Session& session) { session.isDisabled = true; });
}

void Server::StartNewDay()
{
    const std::scoped_lock lock(state->mutex);
    // Only flags the sessions; the clock stays where it is.
    state->FlagSessions(Flag::NewDay);
}

void Server::PublishAssets()
{
    const std::scoped_lock lock(state->mutex);
    state->FlagSessions(Flag::BundleUpdate);
}

void Server::PublishApp(int64_t revision, bool isRequired)
{
    const std::scoped_lock lock(state->mutex);
    state->api.conditions.newestAppRevision = revision;
    // A required revision is both the newest and the oldest one accepted. One that isn't required
    // sets the oldest back to `CurrentAppRevision`, which also ends an earlier requirement.
    state->api.conditions.oldestAppRevision = isRequired ? revision : CurrentAppRevision;
}

void Server::PublishData(const Fields& changedFiles)
{
    const std::scoped_lock lock(state->mutex);
    state->masterData.Publish(changedFiles);
    // Under the same lock as the publishing, so no request meets new data with players not yet
    // adjusted to it.
    state->TakeNewTables();
}

void Server::PublishFile(const std::string& path, std::string bytes)
{
    const std::scoped_lock lock(state->mutex);
    state->files.Put(path, std::move(bytes));
}

int64_t Server::DataVersion() const
{
    const std::scoped_lock lock(state->mutex);
    return state->masterData.Version();
}

int64_t Server::Now() const
{
    // Takes no lock, as `Handle` and others call it while they hold the mutex.
    return state->options.clock() + state->clockOffset;
}

void Server::AdvanceClock(int64_t seconds)
{
    // Steps add up: 3600 twice puts the server two hours ahead of its clock.
    state->clockOffset += seconds;
    state->listener->Wake();
}

Account Server::CreateAccount()
{
    const std::scoped_lock lock(state->mutex);
    const std::string key = RandomBytes(LoginKeySize);
    // The id is drawn and the player saved under one lock, so two calls can't get the same id. The
    // player keeps only the key's fingerprint; the key itself goes out in the returned account.
    Player player = SamplePlayer(state->game, state->players.NextId(), Now());
    player.credentials.ownKey = Fingerprint(key);
    state->players.Save(player);
    return {player.id, {key.begin(), key.end()}};
}

void Server::GrowPlayer(int64_t id)
{
    Act(Grow, id);
}

void Server::MaxOutPlayer(int64_t id)
{
    Act(MaxOut, id);
}

void Server::Act(const std::function<void(Call&)>& rule, int64_t id)
{
    const std::scoped_lock lock(state->mutex);
    // The rule works on a copy. If it throws, `Keep` isn't reached and the stored player stays as
    // it was.
    Player player = state->PlayerWith(id);
    const Value nothing = List();
    Call call = state->game.Begin(nothing, player, Now());
    state->commons.Drop();
    rule(call);
    state->commons.Keep(player);
    state->listener->Wake();
}

Player Server::GetPlayer(int64_t id) const
{
    const std::scoped_lock lock(state->mutex);
    return state->PlayerWith(id);
}

void Server::EditPlayer(const std::function<void(Player&)>& edit, int64_t id)
{
    // An id of 0 is settled here, once. The save goes by the copy's own id, so a player created
    // during the edit doesn't change who is saved.
    Player player = GetPlayer(id);
    edit(player); // unlocked, as it may well ask the server something
    const std::scoped_lock lock(state->mutex);
    state->players.Save(player);
}

std::vector<Exchange> Server::Requests(const std::string& path) const
{
    const std::scoped_lock lock(state->mutex);
    std::vector<Exchange> matches;
    // Matches any part of the path: `/main` finds `/main/login`, and an empty text finds every
    // exchange still kept.
    std::ranges::copy_if(state->seen, std::back_inserter(matches),
        [&](const Exchange& exchange) { return exchange.http.path.find(path) != path.npos; });
    return matches;
}

std::vector<std::string> Server::Paths() const
{
    const std::scoped_lock lock(state->mutex);
    std::vector<std::string> paths;
    for (const Exchange& exchange : state->seen)
        paths.push_back(exchange.http.path);
    return paths;
}

void Server::ForgetRequests()
{
    const std::scoped_lock lock(state->mutex);
    state->seen.clear();
}

std::vector<uint8_t> Server::SampleBody(const std::string& path, bool isSecond)
{
    const std::scoped_lock lock(state->mutex);
    const std::string bytes = Pack(SampleReply(state->game, path, Now(), isSecond));
    return {bytes.begin(), bytes.end()};
}

std::vector<uint8_t> Server::LoginBody(int64_t id)
{
    const std::scoped_lock lock(state->mutex);
    // A copy that is never saved, so building the reply leaves the stored player alone.
    Player player = state->PlayerWith(id);
    const Value nothing = List();
    Call call = state->game.Begin(nothing, player, Now());
    const std::string bytes = Pack(LoginReply(call));
    return {bytes.begin(), bytes.end()};
}

} // namespace server
