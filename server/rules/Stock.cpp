/*
 * Changes a player's stock: taking payment, handing out goods and filling the present box. Give
 * sends units and summons to their own functions, equipment through one call for each piece, and
 * the rest to GiveStack; each path returns receipts that tell what was new and what duplicates
 * brought. Pay tests a whole price before it touches the player, and Take then does the
 * subtracting without a check of its own. Stacks live in maps where a missing id means none, so
 * changes to them go through AddToStack. Presents only wait in the box and leave the stock as it
 * is.
 */
#include "server/rules/Stock.h"

#include "server/rules/Levels.h"

namespace server {
namespace {

constexpr int MaxAmount = 9999;
constexpr int MedalsPerRarity = 5;

void Add(int& stock, int64_t count, int64_t maximum)
{
    // The sum is made in 64 bits, so it cannot overflow before the cap: 9,999,990 and 20 more
    // under MaxStack give 9,999,999. There is no lower bound, so whoever passes a negative count
    // must know that enough is there.
    stock = static_cast<int>(std::min(stock + count, maximum));
}

void AddToStack(std::map<int, int>& stacks, int id, int count)
{
    // The brackets create a missing stack at 0, and the erase below removes one that ends at 0, so
    // no empty stacks stay behind.
    Add(stacks[id], count, MaxStack);
    if (stacks[id] == 0)
        stacks.erase(id);
}

// Expects that Pay has found enough of everything. Kinds not named here are left alone.
void Take(Player& player, const Goods& goods)
{
    if (goods.kind == Kind::Material || goods.kind == Kind::Item) {
        AddToStack(goods.kind == Kind::Material ? player.materials : player.items, goods.id, -goods.count);
    } else if (goods.kind == Kind::Gold) {
        player.gold -= goods.count;
    } else if (goods.kind == Kind::Diamond) {
        // With 30 free and 50 paid diamonds, a price of 40 takes all 30 free ones and 10 paid
        // ones.
        const int free = std::min(goods.count, player.freeDiamonds);
        player.freeDiamonds -= free;
        player.paidDiamonds -= goods.count - free;
    }
}

// One step for each duplicate, up to the maximum. Says how many there were.
int Raise(int& value, int duplicates, int maximum)
{
    // From 97 with a maximum of 99, five duplicates give 2 steps. A value already above the
    // maximum gives 0 and is not lowered. Duplicates must not be negative, or the bounds of the
    // clamp would cross.
    const int steps = std::clamp(maximum - value, 0, duplicates);
    value += steps;
    return steps;
}

int GiveMedals(Call& call, const Row& duplicate, int count, std::string_view keyword)
{
    // The lowest rarity is 0 and would bring nothing, hence the minimum of 1. Two SSR duplicates,
    // rarity 3, bring 2 * 15 = 30 medals. The result is this full number even if the stack was
    // capped.
    const int medals = count * std::max(1, MedalsPerRarity * static_cast<int>(duplicate.GetRarity()));
    AddToStack(call.player.items, call.tables.ItemWith("MEDAL", keyword), medals);
    return medals;
}

Receipt GiveUnit(Call& call, const Goods& units)
{
    // Looked up first, so that an unknown id is refused before the player is changed.
    const Row& row = call.tables.At(Master::Units, units.id);
    // A unit already owned is left as it is, with its growth and its first date.
    const auto [entry, isNew] = call.player.units.try_emplace(units.id, Unit{.obtained = call.now});
    Receipt receipt{units, isNew};
    // isNew counts as 1: three copies of a new unit are the unit and 2 duplicates, three of an
    // owned one are 3 duplicates.
    if (const int duplicates = units.count - isNew; duplicates > 0) {
        const Row& caps = CapsOf(call, units.id);
        receipt.addedLimit = Raise(entry->second.limit, duplicates, caps.Int("max_limit"));
        receipt.addedTechnic = Raise(entry->second.technic, duplicates, caps.Int("max_technic"));
        receipt.medals = GiveMedals(call, row, duplicates, "unit");
    }
    return receipt;
}

Receipt GiveSummon(Call& call, const Goods& summons)
{
    const Row& row = call.tables.At(Master::Summons, summons.id);
    const auto [entry, isNew] = call.player.summons.try_emplace(summons.id, Summon{.obtained = call.now});
    Receipt receipt{summons, isNew};
    if (const int duplicates = summons.count - isNew; duplicates > 0) {
        // A summon grows in arousal alone, which the receipt carries as addedLimit.
        receipt.addedLimit = Raise(entry->second.arousal, duplicates, MaxArousal);
        receipt.medals = GiveMedals(call, row, duplicates, "summon");
    }
    return receipt;
}

Receipt GiveEquipment(Player& player, Kind kind, int id, int64_t now)
{
    // Has to be asked before the piece is added, or the piece would find itself and never be new.
    const bool isNew = std::ranges::none_of(
        player.equipment, [&](const auto& owned) { return owned.second.kind == kind && owned.second.id == id; });
    // Each piece has an entry of its own, even beside an equal one. The counter only rises here,
    // so a number is not given twice.
    player.equipment[++player.lastEquipmentId] = {.kind = kind, .id = id, .obtained = now};
    return {{kind, id}, isNew, player.lastEquipmentId};
}

void GiveStampSeries(Call& call, int series)
{
    for (const auto& [id, stamp] : call.tables.Rows(Master::Stamps)) {
        if (stamp.Int("series_list_id") == series)
            call.player.stamps.insert(id);
    }
}

// What has no row at present joins the rest that is put away.
std::map<int, int>& StacksFor(Call& call, const Goods& goods)
{
    Player& player = call.player;
    // Count looks only at the player's own maps, so what goes to the withdrawn ones neither counts
    // as owned nor pays for anything.
    const bool isKnown = call.tables.Has(goods);
    if (goods.kind == Kind::Material)
        return isKnown ? player.materials : player.withdrawn.materials;
    return isKnown ? player.items : player.withdrawn.items;
}

Receipt GiveStack(Call& call, const Goods& goods)
{
    Player& player = call.player;
    // Counted before the switch below adds to it.
    const Receipt receipt{goods, Count(player, goods.kind, goods.id) == 0};
    switch (goods.kind) {
    case Kind::Material:
    case Kind::Item: AddToStack(StacksFor(call, goods), goods.id, goods.count); break;
    case Kind::Gold: Add(player.gold, goods.count, MaxMoney); break;
    case Kind::Diamond: Add(player.freeDiamonds, goods.count, MaxMoney); break;
    case Kind::Stamp: GiveStampSeries(call, goods.id); break;
    // Used up at once: its number goes to AddAp and no item is stored.
    case Kind::AutoItem: AddAp(call, call.tables.At(Master::Items, goods.id).Int("number")); break;
    // A stone already owned keeps its entry and date.
    case Kind::MagicStone: player.labyrinth.stones.try_emplace(goods.id, MagicStone{.obtained = call.now}); break;
    default: break;
    }
    return receipt;
}

// The game itself names whatever else a present holds.
std::string TitleOf(Call& call, const Goods& goods)
{
    switch (goods.kind) {
    case Kind::Stamp: return call.tables.At(Master::StampSeries, goods.id).Text("series_name");
    case Kind::AutoItem: return call.tables.At(Master::Items, goods.id).Text("name");
    default: return "";
    }
}

} // namespace

int Amount(const Value& count)
{
    // The lower bound also keeps a negative count from turning a price into a gain.
    Require(count.Int() >= 1 && count.Int() <= MaxAmount, "a count is out of range");
    return count.Int();
}

int Count(const Player& player, Kind kind, int id)
{
    switch (kind) {
    case Kind::Material: return player.materials.contains(id) ? player.materials.at(id) : 0;
    case Kind::Item: return player.items.contains(id) ? player.items.at(id) : 0;
    case Kind::Gold: return player.gold;
    case Kind::Diamond: return player.freeDiamonds + player.paidDiamonds;
    // Kinds that are not counted give 0, so Pay refuses a price that asks for some of them,
    // equipment aside.
    default: return 0;
    }
}

bool Pay(Player& player, const std::vector<Goods>& price)
{
    // On a copy, since the price may name one stack twice.
    Player after = player;
    // With 5 in a stack that is named twice for 3 each, the first leaves 2 in the copy and the
    // second fails, while the player still has 5. An empty price is paid at once.
    for (const Goods& goods : price) {
        // The caller has to remove the pieces itself.
        if (IsEquipment(goods.kind))
            continue;
        // A negative count would pass the comparison and then add to the stock in Take.
        if (goods.count < 0 || Count(after, goods.kind, goods.id) < goods.count)
            return false;
        Take(after, goods);
    }
    for (const Goods& goods : price)
        Take(player, goods);
    return true;
}

bool PayDiamonds(Player& player, int count, bool paidOnly)
{
    if (!paidOnly)
        return Pay(player, {{Kind::Diamond, 0, count}});
    if (count < 0 || player.paidDiamonds < count)
        return false;
    player.paidDiamonds -= count;
    return true;
}

int TakeOff(Player& player, int64_t uniqueId)
{
    // Stops at the first match, since a piece is held in one slot at most. The id must not be 0,
    // which marks an empty slot and would match one.
    for (auto& [id, unit] : player.units) {
        for (int64_t* slot : {&unit.weapon, &unit.accessory}) {
            if (*slot == uniqueId) {
                *slot = 0;
                return id;
            }
        }
    }
    return 0;
}

bool HasRoomForEquipment(const Player& player, int pieces)
{
    // Give does not look at this limit, so it has to be asked beforehand.
    return std::ssize(player.equipment) + pieces <= player.equipmentSlots;
}

std::vector<Receipt> Give(Call& call, const Goods& goods)
{
    if (goods.kind == Kind::Unit)
        return {GiveUnit(call, goods)};
    if (goods.kind == Kind::Summon)
        return {GiveSummon(call, goods)};
    if (!IsEquipment(goods.kind))
        return {GiveStack(call, goods)};

    std::vector<Receipt> receipts;
    // At most the first piece can be new, since the next ones find it among the equipment. A count
    // of 0 gives no receipts.
    while (std::ssize(receipts) < goods.count)
        receipts.push_back(GiveEquipment(call.player, goods.kind, goods.id, call.now));
    return receipts;
}

void SendPresent(Call& call, const Goods& goods, std::string reason, Present::Source source)
{
    auto& presents = call.player.presents;
    // The map is ordered, so its last key is the greatest: after 3 and 7 comes 8.
    const int id = presents.empty() ? 1 : presents.rbegin()->first + 1;
    presents[id] = {goods, TitleOf(call, goods), std::move(reason), source, call.now};
}

} // namespace server
