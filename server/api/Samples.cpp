/*
 * Makes example replies by playing endpoints on a fresh player. SampleReply sets up the player and
 * the table of samples, and Play follows the table's "after" entries back to the first call, then
 * answers them in order, all on the same player.
 */
#include "server/api/Samples.h"

#include "server/base/Days.h"
#include "server/rules/Records.h"

namespace server {
namespace {

constexpr int64_t SampleId = 100'000'001;

Value Play(
    Game& game, const Value& samples, const std::string& path, Player& player, int64_t now, bool isSecond = false)
{
    const Value nothing = Value::Object{};
    const Value& sample = samples.Find(path) ? samples.At(path) : nothing;
    // A second play runs the path once in full, "after" included, and then again: login, buy, buy.
    // The chain of "after" entries must not lead back to itself.
    if (isSecond)
        Play(game, samples, path, player, now);
    else if (const Value* before = sample.Find("after"))
        Play(game, samples, before->Text(), player, now);

    // A reply written in the table stands in for the game's answer; each item "key" becomes a
    // binary of 32 bytes.
    if (const Value* reply = sample.Find("reply")) {
        const auto withKey = [](const Value& item) {
            return item == "key" ? Binary{std::string(LoginKeySize, 'k')} : item;
        };
        return ListOf(reply->Items(), withKey);
    }
    const Value request = sample.Find("request") ? sample.At("request") : List();
    Call call = game.Begin(request, player, now);
    return path == "/main/login" ? LoginReply(call) : game.Answer(path, call);
}

} // namespace

Player SamplePlayer(Game& game, int64_t id, int64_t now)
{
    Player player = game.NewPlayer(id, now);
    player.name = "アカリ";
    player.tutorialStep = TutorialFinished;
    player.preferences.hasAgreed = true;
    player.preferences.seenPopups.fill(true);
    player.mornings.lastDay = DayOf(now);
    return player;
}

Value SampleReply(Game& game, const std::string& path, int64_t now, bool isSecond)
{
    game.commons.Drop();
    Player player = SamplePlayer(game, SampleId, now);
    const Value samples = game.Begin(List(), player, now).File("/shared/samples");
    return Play(game, samples, path, player, now, isSecond);
}

} // namespace server
