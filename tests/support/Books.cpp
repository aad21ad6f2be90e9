/*
 * Compares the game's model with a fresh login reply by turning each into the same kind of ledger,
 * a map from an entry's name to its values as text. The two BooksOf overloads read differently
 * named fields but must use the same entry names and order of values, or equal states would look
 * different. DifferencesInTheBooks then walks the union of both ledgers and words each mismatch.
 */
#include "tests/support/Books.h"

#include "engine/base/Clock.h"
#include "engine/io/MessagePack.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/net/messages/account/LoginMessages.h"
#include "server/Server.h"

namespace game {
namespace {

class Books {
public:
    // Joins the values with spaces, so that ("diamonds", 5, "paid", 20, "free") is stored as "5
    // paid 20 free". A second value for the same entry replaces the first.
    void Enter(const std::string& entry, const auto&... values)
    {
        entries[entry] = fmt::to_string(fmt::join(std::array{fmt::to_string(values)...}, " "));
    }

    void Enter(const StockUnitInfo& unit)
    {
        const EvolTreeInfo& tree = *unit.evoltree;
        // The acquired nodes of the tree become one run of digits, such as 101 for the first and
        // third of three.
        Enter(fmt::format("unit {}", unit.uniqueId), "exp", unit.exp, "limit", unit.limit, "technic", unit.technic,
            "wears", unit.weaponUid, unit.accessoryUid, "favourite", unit.flagFavorite, "tree", tree.lv,
            fmt::format("{:d}", fmt::join(tree.acquires, "")));
    }

    void Enter(const StockWeaponInfo& weapon)
    {
        Enter(fmt::format("weapon {}", weapon.uniqueId), weapon.masterId, "strength", weapon.strVal, "ability",
            weapon.abilityNo, "locked", weapon.flagFavorite);
    }

    void Enter(const StockAccessoryInfo& piece)
    {
        Enter(fmt::format("accessory {}", piece.uniqueId), piece.masterId, "locked", piece.flagFavorite);
    }

    void Enter(const StockSummonInfo& summon) { Enter(fmt::format("summon {}", summon.masterId), summon.arousal); }
    void Enter(const StockMaterialInfo& stack) { EnterStack("material", stack.masterId, stack.stockNum); }
    void Enter(const StockItemInfo& stack) { EnterStack("item", stack.masterId, stack.stockNum); }

    // Picks the Enter overload by the element type of each list; the lists hold pointers, hence
    // the dereference.
    void EnterAll(const auto&... lists)
    {
        (std::ranges::for_each(lists, [this](const auto& record) { this->Enter(*record); }), ...);
    }

    void EnterParties(const Party::Table& parties, const Party::Names& names)
    {
        // Parties are numbered from 1 in the entries, so index 0 is "party 1".
        for (size_t index = 0; index < parties.size(); ++index)
            Enter(fmt::format("party {}", index + 1), names[index], fmt::format("{}", fmt::join(parties[index], ",")));
    }

    // The two sides count AP from different moments, so both are brought up to the same.
    void EnterAp(int ap, int most, int64_t since, int64_t now)
    {
        // A moment that lies ahead of now counts as no time passed, not as AP lost.
        const int64_t regained = std::max<int64_t>(now - since, 0) / UserInfo::SECONDS_PER_AP;
        // AP at or above the maximum stay as they are, and regained ones stop at it: 10 of 12 with
        // five regained gives 12, while 15 of 12 remains 15.
        Enter("ap", ap >= most ? ap : std::min<int64_t>(ap + regained, most), "of", most);
    }

    // A missing entry reads as "none", so something that only one side owns shows up as a
    // difference.
    std::string At(const std::string& entry) const { return entries.contains(entry) ? entries.at(entry) : "none"; }

    std::map<std::string, std::string> entries;

private:
    void EnterStack(std::string_view kind, int id, int count)
    {
        // A stack of zero is left out, which makes a used-up stack equal to one that the other
        // side doesn't list at all.
        if (count > 0)
            Enter(fmt::format("{} {}", kind, id), count);
    }
};

// The game's side. Any entry added here needs its twin in the overload for the login reply, with
// the same name and the same order of values.
Books BooksOf(const Param& model, int64_t now)
{
    const UserInfo& user = model.userInfo;
    Books books;
    books.EnterAll(model.stockUnitInfoList, model.stockSummonInfoList, model.stockWeaponInfoList,
        model.stockAccessoryInfoList, model.stockMaterialInfoList, model.stockItemInfoList);
    books.EnterParties(model.party.edit, model.party.partyName);
    books.EnterAp(user.ap, user.apMax, user.apTime, now);
    books.Enter("gold", user.Gold());
    books.Enter("diamonds", user.payDiamond, "paid", user.freeDiamond, "free");
    books.Enter("exp", user.exp);
    books.Enter("partner", user.partnerUnitUId);
    books.Enter("equipment slots", model.stockEquipMax);
    books.Enter("lent summons", fmt::format("{}", fmt::join(user.lendingsId, ",")));
    return books;
}

Books BooksOf(const ReceiveMainLogin& login, int64_t now)
{
    Books books;
    books.EnterAll(
        login.unitList, login.summonList, login.weaponList, login.accessoryList, login.materialList, login.itemList);
    books.EnterParties(login.edit, login.partyName);
    books.EnterAp(login.nowAp, login.maxAp, login.apTime, now);
    books.Enter("gold", login.gold);
    books.Enter("diamonds", login.payDiamond, "paid", login.freeDiamond, "free");
    books.Enter("exp", login.userExp);
    books.Enter("partner", login.partnerUid);
    books.Enter("equipment slots", login.maxEquip);
    books.Enter("lent summons", fmt::format("{}", fmt::join(login.supportSummons, ",")));
    return books;
}

} // namespace

std::vector<std::string> DifferencesInTheBooks(server::Server& server, const std::vector<std::string>& exceptions)
{
    const Param& model = Share::Get().param;
    const Bytes body = server.LoginBody(model.userInfo.public_userId);
    const PackDocument document(body);
    ReceiveMainLogin login;
    login.Read(document.Root());

    // Both ledgers need one common moment for their AP; the later of the two clocks is taken,
    // since either may be ahead.
    const int64_t now = std::max(Clock::UnixTime(), server.Now());
    const Books ours = BooksOf(model, now), theirs = BooksOf(login, now);
    // Only the keys of this union matter. The insert keeps our value where both sides have an
    // entry, and the comparison below looks up each side again.
    auto all = ours.entries;
    all.insert(theirs.entries.begin(), theirs.entries.end());

    std::vector<std::string> differences;
    for (const auto& [entry, value] : all) {
        // Exceptions are prefixes: "unit" drops every unit, and "item 1" also drops "item 11".
        const bool isExcepted = std::ranges::any_of(exceptions, [&](auto& start) { return entry.starts_with(start); });
        if (!isExcepted && ours.At(entry) != theirs.At(entry))
            differences.push_back(
                fmt::format("{}: {} in the game, {} at the server", entry, ours.At(entry), theirs.At(entry)));
    }
    return differences;
}

} // namespace game
