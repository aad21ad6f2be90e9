// The name and comment, the picture book, and the options.

#include "server/rules/Growth.h"
#include "server/rules/Levels.h"
#include "server/rules/Records.h"
#include "server/rules/Words.h"

namespace server {
namespace {

// Answers requests that change or read what the player has set, and puts the picture book
// together. The setters write straight into the player, and a refused name or comment leaves the
// old one in place. The book is built on each request from what the player owns and from the
// equipment once owned.
constexpr int MaxNameLength = 8;
constexpr int MaxCommentLength = 100;

Value SetName(Call& call)
{
    const std::string& name = call.request[0].Text();
    // An empty name is refused here, whereas SetComment passes an empty comment on to
    // IsAcceptable. Either refusal is reported as a banned word.
    if (name.empty() || !IsAcceptable(call, name, MaxNameLength))
        return List(SubResult::BannedWord);
    call.player.name = name;
    return List(SubResult::Success);
}

Value SetComment(Call& call)
{
    const std::string& comment = call.request[0].Text();
    if (!IsAcceptable(call, comment, MaxCommentLength))
        return List(SubResult::BannedWord);
    call.player.comment = comment;
    return List(SubResult::Success);
}

Value Agree(Call& call)
{
    call.player.preferences.hasAgreed = true;
    return List(SubResult::Success);
}

Value SetBundleVersion(Call& call)
{
    call.player.preferences.bundleVersion = call.request[0].Long();
    return List();
}

Value GetPushes(Call& call)
{
    return ListOf(call.player.preferences.pushes);
}

Value SetPushes(Call& call)
{
    call.player.preferences.pushes = {call.request[0].Bool(), call.request[1].Bool(), call.request[2].Bool()};
    return GetPushes(call);
}

// The picture book holds all that the player has ever owned. Only equipment can go again.
Value GetBook(Call& call)
{
    const auto unitPage = [&](const auto& entry) {
        const TreeGains tree = GainsOfTree(call, entry.first);
        return List(entry.first, UnitLevel(call, entry.first), entry.second.technic, tree.skill, tree.ability);
    };
    const auto summonPage = [](const auto& entry) { return List(entry.first, entry.second.arousal); };
    // This is a copy, so adding the current pieces does not touch the player's own record. The
    // sets hold each design once: a former weapon 5 and two owned ones make a single 5.
    std::map<Kind, std::set<int>> designs = call.player.formerEquipment;
    for (const auto& [uniqueId, piece] : call.player.equipment)
        designs[piece.kind].insert(piece.id);
    return List(ListOf(call.player.units, unitPage), ListOf(call.player.summons, summonPage),
        ListOf(designs[Kind::Weapon]), ListOf(designs[Kind::Accessory]));
}

} // namespace

const Subject profileRules({
    {"/profile/setName", SetName},
    {"/profile/setComment", SetComment},
    {"/book/list", GetBook},
    {"/agreement/agree", Agree},
    {"/bundle/set", SetBundleVersion},
    {"/option/getPushConfig", GetPushes},
    {"/option/setPushConfig", SetPushes},
});

} // namespace server
