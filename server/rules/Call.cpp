#include "server/rules/Call.h"

#include "server/rules/Records.h"
#include "server/rules/ReplyFiles.h"

namespace server {
namespace {

// What a reply file may ask about the player.
const Rules& Facts()
{
    static const Rules facts = {
        {"player.id", [](Call& call) -> Value { return call.player.id; }},
        {"player.name", [](Call& call) -> Value { return call.player.name; }},
        {"player.status", StatusRecord},
    };
    return facts;
}

Value Fact(Call& call, const std::string& name)
{
    constexpr std::string_view Request = "request.";
    if (name.starts_with(Request)) {
        const size_t position = std::stoul(name.substr(Request.size()));
        return position < call.request.Size() ? call.request[position] : Value();
    }
    if (!Facts().contains(name))
        throw BadValue("there is no placeholder @" + name);
    return Facts().at(name)(call);
}

} // namespace

Value Call::File(const std::string& path)
{
    return files.Read(path, now, [this](const std::string& name) { return Fact(*this, name); });
}

} // namespace server
