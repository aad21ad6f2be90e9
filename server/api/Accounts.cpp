/*
 * Creates accounts, logs players in and moves accounts between devices, storing login keys and
 * codes only as fingerprints. StepFor maps a path to a step, which works on a copy of the player
 * and stores it at the end if something changed. Creating an account or redeeming a code leaves
 * the player's id and the new key's fingerprint in the session; the activation that follows in the
 * same session checks both against the stored player. Login and the activation of a transfer end
 * in Admit, which binds the session to the player and disables that player's other sessions.
 */
#include "server/api/Accounts.h"

#include "server/base/Crypto.h"
#include "server/rules/Closing.h"
#include "server/rules/Records.h"
#include "server/rules/Words.h"

namespace server {
namespace {

// The client takes no other lengths.
constexpr size_t TransferCodeLength = 10;
constexpr size_t LinkCodeLength = 8;

// OwnAccount and AlreadyLinked are both 2, so the meaning of the number depends on the endpoint:
// RedeemCode answers with the first, CheckLink with the second.
enum class CodeResult { Accepted, Wrong, OwnAccount, AlreadyLinked = 2 };

// The client knows no sub-result for this; it shows the number.
constexpr int UnknownAccount = 1;

std::string NewCode(size_t length)
{
    constexpr std::string_view Letters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789"; // none that look alike
    std::string code = RandomBytes(length);
    // The alphabet has 32 letters and 256 is a multiple of 32, so each letter stands for exactly 8
    // byte values and none is favoured. A byte of 200 gives 200 % 32 = 8, the letter J. An
    // alphabet whose length does not divide 256 would skew the codes.
    for (char& letter : code)
        letter = Letters[static_cast<uint8_t>(letter) % Letters.size()];
    return code;
}

// The device text and the platform number stand side by side in several requests.
void CheckDevice(const Value& request, size_t position)
{
    Require(request[position].Is<std::string>() && request[position + 1].Int() == AndroidPlatform,
        "the device text and the platform number 2 were expected", ErrorCode::ValidateFailed);
}

void Retire(std::string& key, std::set<std::string>& retired)
{
    // An empty key means that there is none, so it must not enter the set. The exchange empties
    // the field, which stops the retired key from logging in.
    if (!key.empty())
        retired.insert(std::exchange(key, ""));
}

void CompleteTransfer(Credentials& credentials)
{
    // Both old keys are retired before transferKey overwrites ownKey, or the old device would be
    // told of an unknown account instead of a transfer. Clearing the rest spends the transfer code
    // and cancels a link that was redeemed but not yet activated.
    Retire(credentials.ownKey, credentials.transferredKeys);
    Retire(credentials.linkedKey, credentials.transferredKeys);
    credentials.ownKey = std::exchange(credentials.transferKey, "");
    credentials.transferCode = credentials.linkCode = credentials.linkKey = "";
}

// Expects the fingerprint of a key, not the key. The live keys come first; after them, the set
// that holds a retired key tells why its device was shut out. A linkKey still waiting for
// ActivateLink is refused too, with a sub-result of its own.
Value LoginVerdict(const Credentials& credentials, const std::string& key)
{
    if (SameSecret(key, credentials.ownKey) || SameSecret(key, credentials.linkedKey))
        return SubResult::Success;
    if (credentials.transferredKeys.contains(key))
        return SubResult::TransferFailed;
    if (credentials.unlinkedKeys.contains(key))
        return SubResult::DataUnlinked;
    return SameSecret(key, credentials.linkKey) ? Value(SubResult::DataLinkExecuted) : Value(UnknownAccount);
}

} // namespace

Accounts::Accounts(Players& players, Sessions& sessions, Game& game) : players(players), sessions(sessions), game(game)
{
}

Accounts::Step Accounts::StepFor(const std::string& path)
{
    static const std::map<std::string, Step> steps = {
        {"/initial/create", &Accounts::Create},
        {"/initial/activate", &Accounts::Activate},
        {"/main/login", &Accounts::Login},
        {"/transfer/create", &Accounts::IssueTransferCode},
        {"/transfer/newExecute", &Accounts::Transfer},
        {"/transfer/existExecute", &Accounts::Transfer},
        {"/transfer/activation", &Accounts::ActivateTransfer},
        {"/link/create", &Accounts::IssueLinkCode},
        {"/link/newExecuteCheck", &Accounts::CheckLink},
        {"/link/existExecuteCheck", &Accounts::CheckLink},
        {"/link/newExecute", &Accounts::Link},
        {"/link/existExecute", &Accounts::Link},
        {"/link/activate", &Accounts::ActivateLink},
    };
    return steps.contains(path) ? steps.at(path) : nullptr;
}

Value Accounts::Create(const Visit& visit)
{
    CheckDevice(visit.request, 0);
    const std::string key = RandomBytes(LoginKeySize);
    Player player = game.NewPlayer(players.NextId(), visit.now);
    // From here on the key counts for login; only its fingerprint is stored, while the reply
    // carries the key itself.
    player.credentials.ownKey = Fingerprint(key);
    players.Save(player);
    visit.session.awaitedPlayerId = player.id;
    visit.session.awaitedKey = player.credentials.ownKey;
    return List(player.id, Binary{key});
}

Value Accounts::Activate(const Visit& visit)
{
    // Confirms the awaited key and changes nothing, so a second activation in the same session
    // passes as well.
    Awaited(visit, &Credentials::ownKey);
    return List();
}

Value Accounts::Login(const Visit& visit)
{
    CheckDevice(visit.request, 2);
    const std::string key = Fingerprint(visit.request[1].Bytes());
    const Player* known = players.Find(visit.request[0].Long());
    if (!known)
        return List(UnknownAccount);

    // A device that was stopped between a transfer and its activation comes with the new key.
    Player player = *known;
    // This has to precede the verdict: it turns the new key into ownKey, which LoginVerdict then
    // accepts. If the verdict is a refusal, the changed copy is simply thrown away.
    if (SameSecret(key, player.credentials.transferKey))
        CompleteTransfer(player.credentials);
    if (const Value verdict = LoginVerdict(player.credentials, key); verdict != SubResult::Success)
        return List(verdict);

    CloseWhatHasEnded(player, visit.now);
    Call call = game.Begin(visit.request, player, visit.now);
    const Value reply = LoginReply(call);
    game.commons.Keep(player);
    // The session is admitted last, so a login that fails while the reply is built neither stores
    // the player nor disables the sessions on other devices.
    Admit(visit.session, player.id, key);
    return reply;
}

// A slip in the tables may forbid it. That keeps nobody out, and it is tried again at the next login.
void Accounts::CloseWhatHasEnded(Player& player, int64_t now)
{
    const Player before = player;
    const Value nothing = List();
    Call call = game.Begin(nothing, player, now);
    try {
        CloseSeason(call);
        ClosePowerRanking(call);
    } catch (const Refusal&) {
        // A closing may have failed halfway, so both the player and the changes to what players
        // share are put back. Only a Refusal is swallowed; other exceptions end the login.
        player = before;
        game.commons.Drop();
    }
}

Value Accounts::IssueTransferCode(const Visit& visit)
{
    return List(visit.session.playerId, IssueCode(visit, &Credentials::transferCode));
}

Value Accounts::Transfer(const Visit& visit)
{
    return RedeemCode(visit, &Credentials::transferCode, &Credentials::transferKey, &Credentials::transferredKeys);
}

Value Accounts::ActivateTransfer(const Visit& visit)
{
    CheckDevice(visit.request, 0);
    // A repeated activation fails here, because CompleteTransfer has emptied transferKey.
    Player player = Awaited(visit, &Credentials::transferKey);
    CompleteTransfer(player.credentials);
    players.Save(player);
    Admit(visit.session, player.id, visit.session.awaitedKey);
    return List();
}

Value Accounts::IssueLinkCode(const Visit& visit)
{
    return List(IssueCode(visit, &Credentials::linkCode));
}

Value Accounts::CheckLink(const Visit& visit)
{
    const Player* owner = CodeOwner(visit, &Credentials::linkCode);
    if (!owner)
        return List(CodeResult::Wrong);
    // An existing link is only reported. Link does not look at it, so redeeming the code anyway
    // lets ActivateLink replace the linked device.
    return List(owner->credentials.linkedKey.empty() ? CodeResult::Accepted : CodeResult::AlreadyLinked);
}

Value Accounts::Link(const Visit& visit)
{
    return RedeemCode(visit, &Credentials::linkCode, &Credentials::linkKey, &Credentials::unlinkedKeys);
}

Value Accounts::ActivateLink(const Visit& visit)
{
    CheckDevice(visit.request, 0);
    Player player = Awaited(visit, &Credentials::linkKey);
    Credentials& credentials = player.credentials;
    // Only the linked key is replaced; ownKey, the device that issued the code, stays valid. The
    // session is not admitted here, so its player remains what it was until a login.
    Retire(credentials.linkedKey, credentials.unlinkedKeys);
    credentials.linkedKey = std::exchange(credentials.linkKey, "");
    credentials.linkCode.clear();
    players.Save(player);
    return List();
}

std::string Accounts::IssueCode(const Visit& visit, Secret code)
{
    const bool isInvitation = code == &Credentials::linkCode;
    const std::string text = NewCode(isInvitation ? LinkCodeLength : TransferCodeLength);
    // Find is not checked for null: Api lets these paths through only when the session has a
    // player, whom Admit has set.
    Player player = *players.Find(visit.session.playerId);
    // ActivateLink retires whatever is in linkedKey. With A as own and B as linked key, a code
    // issued by B makes B own and A linked, so linking C retires A and keeps B and C.
    if (isInvitation && SameSecret(visit.session.key, player.credentials.linkedKey)) // or the new one replaces it
        std::swap(player.credentials.ownKey, player.credentials.linkedKey);
    // A new code overwrites the one before it, which stops working at once.
    player.credentials.*code = Fingerprint(text);
    players.Save(player);
    return text;
}

const Player* Accounts::CodeOwner(const Visit& visit, Secret code) const
{
    // NewCode uses capitals only, so a code typed in small letters must be raised before it is
    // compared. An unknown player and a wrong code both give null.
    const std::string given = Fingerprint(InCapitals(visit.request[1].Text()));
    const Player* player = players.Find(visit.request[0].Long());
    return player && SameSecret(given, player->credentials.*code) ? player : nullptr;
}

// Retires the key of a device that has redeemed the code before, but never activated it.
Value Accounts::RedeemCode(const Visit& visit, Secret code, Secret key, std::set<std::string> Credentials::* retired)
{
    const Player* owner = CodeOwner(visit, code);
    if (!owner)
        return List(CodeResult::Wrong);
    if (owner->id == visit.session.playerId)
        return List(CodeResult::OwnAccount);

    const std::string newKey = RandomBytes(LoginKeySize);
    Player player = *owner;
    // The code stays good until the activation, so it can be redeemed twice. The second time, the
    // first device's pending key is retired and its session can no longer activate.
    Retire(player.credentials.*key, player.credentials.*retired);
    player.credentials.*key = Fingerprint(newKey);
    players.Save(player);
    visit.session.awaitedPlayerId = player.id;
    visit.session.awaitedKey = player.credentials.*key;
    return List(CodeResult::Accepted, Binary{newKey});
}

Player Accounts::Awaited(const Visit& visit, Secret key) const
{
    // The stored key may have changed since the session received its own, through another
    // redemption or a finished activation; then the request is refused.
    const Player* player = players.Find(visit.session.awaitedPlayerId);
    Require(player && SameSecret(player->credentials.*key, visit.session.awaitedKey), "there is nothing to activate");
    return *player;
}

// A player plays on one device at a time.
void Accounts::Admit(Session& session, int64_t playerId, const std::string& key)
{
    // The |= leaves sessions that are already disabled as they are. The current session is
    // skipped, so logging in twice on one device does not lock it out.
    sessions.ForEach([&](Session& other) { other.isDisabled |= &other != &session && other.playerId == playerId; });
    session.playerId = playerId;
    session.key = key;
}

} // namespace server
