/*
 * Answers one HTTP exchange of the game API, from the encoded request to the sealed reply. Answer
 * finds or opens the session, Serve decodes the request and turns exceptions into error replies,
 * Decide applies faults and the checks on versions, maintenance and session, and Body runs the
 * endpoint. Each session remembers its phase id, its last request and its last reply. A request
 * must carry the phase id of the reply before it, and one that is resent byte for byte gets the
 * remembered reply without running again.
 */
#include "server/api/Api.h"

#include "server/base/Days.h"

namespace server {
namespace {

enum class Access {
    NewSession, // opens one, whatever the cookie says
    Anyone, // with a session or without
    Session,
    Player,
};

// A path that is not listed needs a logged-in player, so a new endpoint is closed to others until
// it is added here.
Access AccessTo(const std::string& path)
{
    static const std::map<std::string, Access> exceptions = {
        {"/initial/createSession", Access::NewSession},
        {"/transfer/newExecute", Access::NewSession},
        {"/link/newExecute", Access::NewSession},
        {"/link/newExecuteCheck", Access::Anyone},
        {"/maintenance/get", Access::Anyone},
        {"/version/get", Access::Anyone},
        {"/information/getTitleInfo", Access::Anyone},
        {"/information/notifyTwitterAchievement", Access::Anyone},
        {"/sample/repeat", Access::Anyone},
        {"/initial/create", Access::Session},
        {"/initial/activate", Access::Session},
        {"/main/login", Access::Session},
        {"/transfer/activation", Access::Session},
        {"/link/activate", Access::Session},
    };
    return exceptions.contains(path) ? exceptions.at(path) : Access::Player;
}

// What the title needs to tell of a maintenance, with its links.
bool StaysOpenInMaintenance(const std::string& path)
{
    return path == "/initial/createSession" || path == "/maintenance/get"
        || path == "/information/notifyTwitterAchievement";
}

void CheckSession(const Exchange& exchange, const Session* session)
{
    const Access access = AccessTo(exchange.http.path);
    // A path open to anyone skips the checks only when there is no session; with one, the phase id
    // must still match.
    if (access == Access::NewSession || (access == Access::Anyone && !session))
        return;
    Require(session, "the cookie names no session", ErrorCode::InvalidSession);
    Require(exchange.request.phaseId == session->phaseId, "the phase id is not the last reply's",
        ErrorCode::InvalidPhaseId);
    Require(access != Access::Player || session->playerId != 0, "nobody is logged in", ErrorCode::InvalidSession);
}

ReplyFrame Refuse(Exchange& exchange, ErrorCode code, const std::string& problem)
{
    exchange.problem = problem;
    return {.result = Result::Error, .body = List(code, problem)};
}

// Never the next number, and never 0: a client that counts by itself or forgets the id is found out.
uint32_t NextPhase(uint32_t phaseId)
{
    // Unsigned arithmetic wraps, and the final | 1 makes the result odd, hence never 0. From 1 it
    // gives 69069 + 16909060 = 16978129.
    return (phaseId * 69069 + 0x01020304) | 1;
}

} // namespace

// Accounts keeps references and gets this object's own sessions, so a session that Admit disables
// is the one that Decide later turns away.
Api::Api(Keys keys, Players& players, Game& game)
    : keys(std::move(keys)), players(players), game(game), accounts(players, sessions, game)
{
}

HttpResponse Api::Answer(Exchange& exchange, const Fault& fault)
{
    HttpResponse response{.headers = {{"Content-Type", "application/octet-stream"}}};
    Session* session = sessions.Find(FieldOf(exchange.http.headers, "cookie"));
    const bool opensSession = AccessTo(exchange.http.path) == Access::NewSession;
    if (opensSession)
        session = &sessions.Open(DayOf(conditions.now));

    // The cookie can be decided only afterwards, because an accepted code sets awaitedPlayerId
    // during this call. Without a new cookie or a session, the reply repeats the request's phase
    // id.
    exchange.reply = Serve(exchange, session, fault);

    // A client keeps its old cookie after a refused code, so its old phase id must stay good too.
    if (opensSession && (exchange.http.path == "/initial/createSession" || session->awaitedPlayerId != 0))
        response.headers["Set-Cookie"] = session->cookie + "; Path=/; HttpOnly";
    else if (opensSession || !session)
        exchange.reply.phaseId = exchange.request.phaseId;

    // Damage is applied only to what goes out. The session has already stored the intact reply, so
    // a repeat sent without the fault gets it whole.
    response.body = SealReply(exchange.reply, keys, fault.damage);
    return response;
}

ReplyFrame Api::Serve(Exchange& exchange, Session* session, const Fault& fault)
{
    ReplyFrame reply;
    // A client that missed a reply sends the same bytes again, still with the older phase id,
    // which CheckSession would refuse. Returning the stored reply early also spares the endpoint a
    // second run and leaves the phase id alone.
    const bool isRepeat = session && !session->lastRequest.empty() && session->lastRequest == exchange.http.body;
    try {
        exchange.request = OpenRequest(exchange.http.body, keys);
        if (isRepeat)
            return session->lastReply;
        reply = Decide(exchange, session, fault);
    } catch (const Refusal& refusal) {
        reply = Refuse(exchange, refusal.code, refusal.what());
    } catch (const BadValue& error) {
        reply = Refuse(exchange, ErrorCode::ValidateFailed, error.what());
    } catch (const std::exception& error) {
        reply = Refuse(exchange, ErrorCode::Unknown, error.what());
    }

    // Errors pass through here as well: they carry the fault's flags, advance the phase id and are
    // stored for a repeat.
    reply.flags |= fault.flags;
    if (session) {
        reply.phaseId = session->phaseId = NextPhase(session->phaseId);
        session->lastRequest = exchange.http.body;
        session->lastReply = reply;
    }
    return reply;
}

ReplyFrame Api::Decide(const Exchange& exchange, Session* session, const Fault& fault)
{
    // These faults answer before any check and without running the endpoint, so they work even for
    // a request that would have been refused.
    if (fault.error)
        return {.result = Result::Error, .body = fault.body.value_or(List(*fault.error, "told to fail"))};
    if (fault.result || fault.body) {
        const Value usual = fault.result == Result::InMaintenance ? MaintenanceBody() : List();
        return {.result = fault.result.value_or(Result::Success), .body = fault.body.value_or(usual)};
    }

    // The order decides what the client hears: an app that is too old learns that first, and
    // during maintenance a missing session is not reported.
    CheckVersions(exchange);
    if (!conditions.maintenance.empty() && !StaysOpenInMaintenance(exchange.http.path))
        return {.result = Result::InMaintenance, .body = MaintenanceBody()};
    CheckSession(exchange, session);
    // This holds for a login too. A disabled session stays so, and the client has to open another
    // through /initial/createSession.
    if (session && session->isDisabled)
        return {.result = Result::SessionDisabled};

    // A forced sub-result stands for a failure, so the endpoint's changes are not kept. The list
    // grows if needed: with one item and subResultAt 2 it becomes three long, while a longer list
    // keeps its length.
    ReplyFrame reply{.body = Body(exchange, session, !fault.subResult)};
    if (fault.subResult) {
        Value::Array& items = reply.body.Items();
        items.resize(std::max<size_t>(items.size(), fault.subResultAt + 1));
        items.at(fault.subResultAt) = *fault.subResult;
    }
    if (fault.edit)
        fault.edit(reply.body);
    // CheckSession has made sure that these paths have a session, so the dereference is sound.
    if (AccessTo(exchange.http.path) == Access::Player)
        reply.flags = FlagsFor(exchange, *session);
    return reply;
}

Value Api::Body(const Exchange& exchange, Session* session, bool hasEffect)
{
    const std::string& path = exchange.http.path;
    const Value& request = exchange.request.body;
    if (path == "/initial/createSession")
        return List();
    if (path == "/sample/repeat")
        return request;
    if (path == "/maintenance/get")
        return MaintenanceBody();
    if (path == "/version/get")
        return List(conditions.newestAppRevision, "新しいアプリが届いています。\nストアから更新してください。");

    game.commons.Drop(); // what a refused request left
    // It stands in when there is no session, as may happen for /link/newExecuteCheck. It is a
    // named object so that the conditional yields the session itself; with a temporary it would
    // yield a copy.
    Session none;
    // Account steps store their changes themselves, so without effect they are not run at all.
    if (const Accounts::Step step = Accounts::StepFor(path))
        return hasEffect ? (accounts.*step)({request, session ? *session : none, conditions.now}) : List();

    const Player* known = players.Find(session ? session->playerId : 0);
    // The endpoint works on a copy, which Keep stores only if the answer succeeds; an exception
    // loses it. Without a known player a blank one is used and never kept.
    Player player = known ? *known : Player();
    Call call = game.Begin(request, player, conditions.now, FieldOf(exchange.http.headers, "x-device-id"));
    Value body = game.Answer(path, call);
    if (known && hasEffect)
        game.commons.Keep(player);
    return body;
}

void Api::CheckVersions(const Exchange& exchange) const
{
    const RequestFrame& request = exchange.request;
    // With revisions 38 to 40 in use, 41 and 0 do not exist, 37 is too old, and 38 to 40 pass.
    Require(request.appRevision > 0 && request.appRevision <= conditions.newestAppRevision,
        "there is no such app revision", ErrorCode::InvalidAppRevision);
    Require(request.appRevision >= conditions.oldestAppRevision, "the app is too old", ErrorCode::TooOldAppRevision);

    // A device that comes with the data of another server must get as far as the download that replaces it.
    const bool mayBeAhead = AccessTo(exchange.http.path) != Access::Player;
    // With master data at version 5, a request that claims 6 passes at login but is refused at a
    // player's endpoint.
    Require(request.dataVersion >= 0 && (mayBeAhead || request.dataVersion <= conditions.dataVersion),
        "there is no such master data version", ErrorCode::InvalidDataRevision);
}

uint32_t Api::FlagsFor(const Exchange& exchange, Session& session) const
{
    const RequestFrame& request = exchange.request;
    // Set before the flags are worked out and kept for the rest of the session, so the home page
    // stops announcing notices once they were fetched.
    session.hasSeenNotices |= exchange.http.path == "/notice/get";

    uint32_t flags = session.flags;
    if (exchange.http.path == "/main/mypage" && !session.hasSeenNotices)
        flags |= Flag::NotificationUpdate;
    if (request.dataVersion != 0 && request.dataVersion < conditions.dataVersion) // 0: it has not loaded any yet
        flags |= Flag::DataUpdate;
    if (request.appRevision < conditions.newestAppRevision)
        flags |= Flag::AppUpdate;
    // The session's day was set when it was opened. Nothing here moves it on, so the flag comes
    // with each player reply after the day has changed.
    if (session.day < DayOf(conditions.now))
        flags |= Flag::NewDay;
    return flags;
}

Value Api::MaintenanceBody() const
{
    // The end is reckoned anew for each reply, one hour from now, so it moves along for as long as
    // the maintenance lasts. The message is empty when none is set.
    return List(conditions.now, conditions.now + Hour, conditions.maintenance, conditions.url + "/web/official.html",
        conditions.url + "/web/news.html");
}

} // namespace server
