/*
 * Builds the profiles of everybody a player can meet and turns them into rows for the client. Two
 * shared files give the sample players and the townsfolk modelled on them, and stored players are
 * reduced to the same User. Users gathers them in one map by id, where a later kind replaces an
 * earlier one. AsPlayer goes the other way, from a profile to a full Player, and Power is worked
 * out from that.
 */
#include "server/rules/Users.h"

#include "server/base/Days.h"
#include "server/rules/Extremes.h"
#include "server/rules/Forces.h"
#include "server/rules/Friends.h"
#include "server/rules/Levels.h"
#include "server/rules/Stock.h"

namespace server {
namespace {

constexpr int64_t FirstTownsman = 101;
constexpr int LargestPower = 9'999'999;

// Fields are filled by position, so a row's columns must keep the order in which User declares its
// members. The closing true is isSample.
User Sample(const Value& record)
{
    return {record[0].Long(), record[1].Text(), record[2].Int(), record[3].Text(), record[4].Long(), record[5].Int(),
        record[6].Int(), record[7].Int(), record[8].Int(), record[9].Int(), true};
}

// Each takes after one of the sample players, and is weaker than the one before.
User Townsman(User model, int number, std::string name)
{
    model.id = FirstTownsman + number;
    model.name = std::move(name);
    model.comment = "よろしくお願いします。";
    // The division drops the remainder: numbers 0, 1, 2 and 3 get ranks 70, 69, 67 and 66. From 46
    // on the rank stays at 1.
    model.rank = std::max(70 - number * 3 / 2, 1);
    model.lastLogin -= number * Hour;
    return model;
}

User Real(Call& call, Player player)
{
    // The rank is worked out from a call in the player's own name, while the time last seen comes
    // from the caller's.
    Call theirs = call.As(player);
    // A lent summon counts only if it is still owned. With none, the first party's summon is
    // shown.
    const auto lent = std::ranges::find_if(player.lentSummons, [&](int id) { return player.summons.contains(id); });
    const int summon = lent != player.lentSummons.end() ? *lent : player.parties[0].summon;
    return {player.id, player.name, PlayerRank(theirs), player.comment, Friends::Current(call).Of(player.id).seen,
        static_cast<int>(player.partner), summon, player.summons[summon].arousal, player.title};
}

} // namespace

Player User::AsPlayer(Call& call) const
{
    // A User that isn't a sample holds too little to play with, so the stored player is looked up.
    // An id that nobody has gives an empty Player.
    if (!isSample) {
        const Player* known = id == call.player.id ? &call.player : call.commons.FindPlayer(id);
        return known ? *known : Player();
    }
    Player player = SamplePlayer(call, rank, partner);
    player.summons[summon].arousal = arousal;
    player.lentSummons[0] = summon;
    return player;
}

int User::Power(Call& call) const
{
    if (isSample && call.commons.Edit<Extremes>().areShown)
        return LargestPower;
    Player player = AsPlayer(call);
    return StrengthOf(call, player).Power();
}

Value User::Record(Call& call) const
{
    return List(id, name, rank, comment, lastLogin, partner, summon, arousal, RelevanceOf(call, id), title, titleValue,
        Power(call));
}

std::vector<User> SampleUsers(Call& call)
{
    std::vector<User> users;
    for (const Value records = call.File("/shared/users"); const Value& record : records.Items())
        users.push_back(Sample(record));
    if (call.commons.Edit<Extremes>().areShown) {
        for (User& user : users) {
            user.name = LongestName;
            user.rank = HighestRank;
            user.comment = LongestComment();
            user.arousal = MaxArousal;
        }
    }
    return users;
}

User SampleUser(Call& call, int64_t id)
{
    const std::vector<User> users = SampleUsers(call);
    const auto found = std::ranges::find(users, id, &User::id);
    // With no rows at all, at(0) throws.
    return found != users.end() ? *found : users.at(0);
}

Users::Users(Call& call) : call(call)
{
    const std::vector<User> samples = SampleUsers(call);
    for (const User& user : samples)
        all[user.id] = user;
    int number = 0;
    for (const Value names = call.File("/shared/townsfolk"); const Value& name : names.Items()) {
        // With ten samples, number 12 gets id 113, takes after sample 2 and has rank 52.
        all[FirstTownsman + number] = Townsman(samples[number % samples.size()], number, name.Text());
        ++number;
    }
    for (const auto& [id, player] : call.commons.AllPlayers())
        all[id] = Real(call, player);
    // The caller comes last, so the state in this call replaces the entry made from the stored
    // players.
    all[call.player.id] = Real(call, call.player);
}

User Users::At(int64_t id) const
{
    return Find(id) ? *Find(id) : User{.id = id, .name = "旅に出た灯守"};
}

Value Users::Records(const std::vector<int64_t>& ids) const
{
    Value records = List();
    for (const int64_t id : ids) {
        if (const User* user = Find(id))
            records.Add(user->Record(call));
    }
    return records;
}

} // namespace server
