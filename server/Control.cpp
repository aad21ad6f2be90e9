/*
 * Turns a request under the control path into a call on the Server. One table holds each command's
 * name, sample argument and function, and serves both the lookup and the help text, so a new row
 * is enough to add a command. The Server's methods take its lock themselves, so `Control` has to
 * be called without it.
 */
#include "server/Control.h"

#include "server/base/Json.h"

#include <fmt/format.h>

namespace server {
namespace {

struct Command {
    std::string_view name;
    std::string_view argument;
    // Lambdas without captures turn into this plain pointer, which lets the table be constexpr.
    void (*run)(Server&, const Value&);
};

constexpr Command Commands[] = {
    {"fail", R"({"path": "/main/login", "times": 2, "result": 1})",
        [](Server& server, const Value& fault) { server.Fail(Fault::From(fault)); }},
    {"recover", "", [](Server& server, const Value&) { server.Recover(); }},
    {"maintenance", R"("the message, empty to end it")",
        [](Server& server, const Value& message) { server.SetMaintenance(message.Text()); }},
    {"endSessions", "", [](Server& server, const Value&) { server.EndSessions(); }},
    {"disableSessions", "", [](Server& server, const Value&) { server.DisableSessions(); }},
    {"newDay", "", [](Server& server, const Value&) { server.StartNewDay(); }},
    {"publishAssets", "", [](Server& server, const Value&) { server.PublishAssets(); }},
    {"publishData", "", [](Server& server, const Value&) { server.PublishData(); }},
    {"publishApp", R"({"revision": 1600000000, "required": true})",
        [](Server& server, const Value& app) {
            server.PublishApp(app.At("revision").Long(), app.At("required").Bool());
        }},
    {"grow", "", [](Server& server, const Value&) { server.GrowPlayer(); }},
    {"maxOut", "", [](Server& server, const Value&) { server.MaxOutPlayer(); }},
    {"advanceClock", "3600", [](Server& server, const Value& seconds) { server.AdvanceClock(seconds.Int()); }},
};

// A browser lets any page send a form here, and a page may give this machine's address a name of its own.
bool ComesFromAWebPage(const Fields& headers)
{
    // Cuts the port off at the last colon: `localhost:18640` gives `localhost`. Without a colon
    // `rfind` gives `npos`, and the whole text stays.
    const std::string address = FieldOf(headers, "host"), name = address.substr(0, address.rfind(':'));
    return headers.contains("origin") || headers.contains("sec-fetch-site")
        || (name != "127.0.0.1" && name != "localhost");
}

std::string Usage()
{
    std::string usage = "GET /control/requests, or POST one of:";
    for (const Command& command : Commands)
        usage += fmt::format("\n  {}{} {}", ControlPath, command.name, command.argument);
    return usage;
}

} // namespace

HttpResponse Control(Server& server, const HttpRequest& request)
{
    if (ComesFromAWebPage(request.headers))
        return PlainText(403, "No browser may do this. Use curl on this machine.");
    // `Server::Handle` passes on only paths that start with `ControlPath`, so the cut is in range:
    // `/control/fail` gives `fail`.
    const std::string name = request.path.substr(ControlPath.size());
    // Comes ahead of the POST test, as it only reads.
    if (name == "requests")
        return PlainText(200, fmt::to_string(fmt::join(server.Paths(), "\n")));

    const Command* command = std::ranges::find(Commands, name, &Command::name);
    if (command == std::end(Commands) || request.method != "POST")
        return PlainText(404, Usage());
    try {
        // An empty body becomes a default Value, which the commands without an argument ignore. A
        // `BadValue` thrown on the way is answered with 400 and its message.
        command->run(server, request.body.empty() ? Value() : ParseJson(request.body));
        return PlainText(200, "Done.");
    } catch (const BadValue& error) {
        return PlainText(400, error.what());
    }
}

} // namespace server
