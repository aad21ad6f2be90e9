#include "server/rules/Stock.h"

#include "server/rules/Levels.h"

namespace server {
namespace {

constexpr int MaxAmount = 9999;
constexpr int MedalsPerRarity = 5;

void Add(int& stock, int64_t count, int64_t maximum)
{
    stock = static_cast<int>(std::min(stock + count, maximum));
}

void AddToStack(std::map<int, int>& stacks, int id, int count)
{
    Add(stacks[id], count, MaxStack);
    if (stacks[id] == 0)
        stacks.erase(id);
}

void Take(Player& player, const Goods& goods)
{
    if (goods.kind == Kind::Material || goods.kind == Kind::Item) {
        AddToStack(goods.kind == Kind::Material ? player.materials : player.items, goods.id, -goods.count);
    } else if (goods.kind == Kind::Gold) {
        player.gold -= goods.count;
    } else if (goods.kind == Kind::Diamond) {
        const int free = std::min(goods.count, player.freeDiamonds);
        player.freeDiamonds -= free;
        player.paidDiamonds -= goods.count - free;
    }
}

// Raises the value by one unless it is at its maximum, and says by how much.
int Step(int& value, int maximum)
{
    const int step = value < maximum ? 1 : 0;
    value += step;
    return step;
}

int GiveMedals(Call& call, const Row& duplicate, std::string_view keyword)
{
    const int medals = std::max(1, MedalsPerRarity * static_cast<int>(duplicate.GetRarity()));
    AddToStack(call.player.items, call.tables.ItemWith("MEDAL", keyword), medals);
    return medals;
}

Receipt GiveUnit(Call& call, int id)
{
    const Row& row = call.tables.At(Master::Units, id);
    const auto [entry, isNew] = call.player.units.try_emplace(id, Unit{.obtained = call.now});
    Receipt receipt{{Kind::Unit, id}, isNew};
    if (!isNew) {
        receipt.addedLimit = Step(entry->second.limit, CapsOf(call, id).Int("max_limit"));
        receipt.addedTechnic = Step(entry->second.technic, CapsOf(call, id).Int("max_technic"));
        receipt.medals = GiveMedals(call, row, "unit");
    }
    return receipt;
}

Receipt GiveSummon(Call& call, int id)
{
    const Row& row = call.tables.At(Master::Summons, id);
    const auto [entry, isNew] = call.player.summons.try_emplace(id, Summon{.obtained = call.now});
    Receipt receipt{{Kind::Summon, id}, isNew};
    if (!isNew) {
        receipt.addedLimit = Step(entry->second.arousal, MaxArousal);
        receipt.medals = GiveMedals(call, row, "summon");
    }
    return receipt;
}

Receipt GiveEquipment(Player& player, Kind kind, int id, int64_t now)
{
    const bool isNew = std::ranges::none_of(
        player.equipment, [&](const auto& owned) { return owned.second.kind == kind && owned.second.id == id; });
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

Receipt GiveStack(Call& call, const Goods& goods)
{
    Player& player = call.player;
    const Receipt receipt{goods, Count(player, goods.kind, goods.id) == 0};
    switch (goods.kind) {
    case Kind::Material: AddToStack(player.materials, goods.id, goods.count); break;
    case Kind::Item: AddToStack(player.items, goods.id, goods.count); break;
    case Kind::Gold: Add(player.gold, goods.count, MaxMoney); break;
    case Kind::Diamond: Add(player.freeDiamonds, goods.count, MaxMoney); break;
    case Kind::Stamp: GiveStampSeries(call, goods.id); break;
    case Kind::AutoItem: AddAp(call, call.tables.At(Master::Items, goods.id).Int("number")); break;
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
    default: return 0;
    }
}

bool Pay(Player& player, const std::vector<Goods>& price)
{
    // On a copy, since the price may name one stack twice.
    Player after = player;
    for (const Goods& goods : price) {
        if (IsEquipment(goods.kind))
            continue;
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
    return std::ssize(player.equipment) + pieces <= player.equipmentSlots;
}

std::vector<Receipt> Give(Call& call, const Goods& goods)
{
    if (goods.kind != Kind::Unit && goods.kind != Kind::Summon && !IsEquipment(goods.kind))
        return {GiveStack(call, goods)};

    std::vector<Receipt> receipts;
    for (int copy = 0; copy < goods.count; ++copy) {
        if (IsEquipment(goods.kind)) {
            receipts.push_back(GiveEquipment(call.player, goods.kind, goods.id, call.now));
            continue;
        }
        const Receipt one = goods.kind == Kind::Unit ? GiveUnit(call, goods.id) : GiveSummon(call, goods.id);
        if (receipts.empty() || receipts.back().isNew)
            receipts.push_back(one);
        else
            receipts.back().AddCopy(one);
    }
    return receipts;
}

void SendPresent(Call& call, const Goods& goods, std::string reason, Present::Source source)
{
    auto& presents = call.player.presents;
    const int id = presents.empty() ? 1 : presents.rbegin()->first + 1;
    presents[id] = {goods, TitleOf(call, goods), std::move(reason), source, call.now};
}

} // namespace server
