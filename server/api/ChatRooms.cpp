/*
 * Carries chat between open lines and the guilds' histories. Open admits a line under its number,
 * and Receive and Poll look it up with at(), so they need a number that Open accepted and Close
 * has not dropped. All three go through InRoom, which checks session and membership afresh each
 * time. Messages reach a line only when it is polled: Receive adds to the guild's chat, and Poll
 * picks out what lies beyond the line's sentUpTo.
 */
#include "server/api/ChatRooms.h"

#include "server/base/MessagePack.h"
#include "server/rules/Friends.h"
#include "server/rules/Guilds.h"
#include "server/rules/Users.h"
#include "server/rules/Words.h"

namespace server {
namespace {

constexpr int LongestMessage = 400;
constexpr int64_t QuietSeconds = 45; // after which a sample player speaks

void Chatter(Call& call, Guild& guild)
{
    const Users users(call);
    std::vector<int64_t> samples = KeysOf(guild.members);
    std::erase_if(samples, [&](int64_t id) { return !users.At(id).isSample; });
    if (samples.empty())
        return;
    const Value remarks = call.File("/shared/chatter");
    const Value& remark = remarks[call.Roll(remarks.Size())];
    const bool isText = remark.Is<std::string>();
    // A remark in the table is either a text or a stamp's number; a stamp goes out with an empty
    // text, as in Receive.
    guild.Say(users.At(samples[call.Roll(samples.size())]), isText ? remark.Text() : "",
        isText ? NoStamp : remark.Int(), call.now);
}

// Why the message cannot be said; empty if it can.
std::string Objection(Call& call, const std::string& text, int stamp)
{
    // An empty text marks a stamp, so the stamp is only looked at then. One sent beside a text is
    // ignored, and Receive passes NoStamp on.
    if (text.empty())
        return call.player.stamps.contains(stamp) ? "" : "そのスタンプは送信できません。";
    return IsAcceptable(call, text, LongestMessage) ? "" : "使用できない言葉が含まれています。";
}

} // namespace

ChatRooms::ChatRooms(Players& players, Sessions& sessions, Game& game)
    : players(players), sessions(sessions), game(game)
{
}

bool ChatRooms::InRoom(const Line& line, int64_t now, const std::function<void(Call&, Guild&)>& step)
{
    const Session* session = sessions.Find(line.cookie);
    const Player* known = session && !session->isDisabled ? players.Find(session->playerId) : nullptr;
    if (!known)
        return false;

    // The step works on a copy that is not written back to players, so changes to the player's own
    // fields end with this call.
    Player player = *known;
    const Value nothing = List();
    Call call = game.Begin(nothing, player, now);
    // Drop comes before the guild is looked up and Keep after the step has returned, so a step
    // that throws never reaches Keep.
    game.commons.Drop();
    Guild* guild = Guilds::Current(call).Find(line.guild);
    if (!guild || !guild->members.contains(player.id))
        return false;
    step(call, *guild);
    game.commons.Keep();
    return true;
}

bool ChatRooms::Open(int number, const HttpRequest& request, int64_t now)
{
    Line line{.cookie = FieldOf(request.headers, "cookie"),
        .guild = std::atoi(FieldOf(request.query, "room_id").c_str()),
        .opened = now};
    // Stays false when InRoom refuses without running the step, so one test covers both a wrong id
    // and a player who may not enter.
    bool isWhoTheySay = false;
    InRoom(line, now, [&](Call& call, Guild& guild) {
        isWhoTheySay = FieldOf(request.query, "public_user_id") == std::to_string(call.player.id);
        line.sentUpTo = guild.historyGiven[call.player.id];
    });
    if (!isWhoTheySay || (request.path != "/ws/" && request.path != "/ws"))
        return false;
    lines[number] = line;
    return true;
}

void ChatRooms::Receive(int number, const std::string& frame, int64_t now)
{
    Line& line = lines.at(number);
    const Value message = Unpack(frame);
    // The result is not needed: if the player has lost the room, the message is dropped and the
    // next Poll ends the line.
    InRoom(line, now, [&](Call& call, Guild& guild) {
        const std::string& text = message[0].Text();
        if (const std::string objection = Objection(call, text, message[1].Int()); !objection.empty())
            line.outbox.push_back(Pack(ChatLine{.text = objection, .time = now}.Frame()));
        else
            guild.Say(Users(call).At(call.player.id), text, text.empty() ? message[1].Int() : NoStamp, now);
    });
}

std::optional<std::vector<std::string>> ChatRooms::Poll(int number, int64_t now)
{
    Line& line = lines.at(number);
    const bool stays = InRoom(line, now, [&](Call& call, Guild& guild) {
        // Silence counts from the later of the line's opening and the last message. Opened at 1000
        // with a last message at 1030, the room gets a remark at 1075, not at 1074. This runs
        // before the loop, so that the remark can go out in the same poll.
        if (now - std::max(line.opened, guild.chat.empty() ? 0 : guild.chat.back().time) >= QuietSeconds)
            Chatter(call, guild);
        const std::set<int64_t>& blocked = Friends::Current(call).Of(call.player.id).blocked;
        for (const ChatLine& said : guild.chat) {
            if (said.serial > line.sentUpTo && !blocked.contains(said.user))
                line.outbox.push_back(Pack(said.Frame()));
        }
        // Passes over blocked messages too, so lifting a block later does not bring them up on
        // this line.
        line.sentUpTo = guild.LastSerial();
    });
    // The exchange empties the outbox, objections from Receive included, so each frame is handed
    // out once.
    return stays ? std::optional(std::exchange(line.outbox, {})) : std::nullopt;
}

} // namespace server
