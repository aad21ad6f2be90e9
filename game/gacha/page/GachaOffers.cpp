/*
 * Keeps the list of gachas and the table of their tickets, both built from the server's statuses.
 * Build starts both anew, while Update changes the entries in place after a draw. Both go through
 * InOrder, which joins each status with its master row, and through RegisterTickets. Tickets get
 * their stock only from CountTickets, so that has to run before the stock is asked for. The
 * pointers that the lookups return lead into these lists and don't outlast a change to them.
 */
#include "game/gacha/page/GachaOffers.h"

#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"

#include <algorithm>

namespace game {

namespace {

// Without those that the tables lack.
std::vector<GachaHeldParam> InOrder(const GachaOffers::Statuses& statuses)
{
    std::vector<GachaHeldParam> gachas;
    for (const auto& status : statuses) {
        if (const GachaData* gacha = Tables().GetGachaDataTable().Find(status->mid))
            gachas.push_back({*gacha, *status});
    }
    // Stable, so gachas with an equal sort stay in the server's order.
    std::ranges::stable_sort(gachas, {}, [](const GachaHeldParam& gacha) { return gacha.data.sort; });
    return gachas;
}

// The name and the kind of the group that a member belongs to.
std::pair<std::string, TabID> GroupOf(const GachaData& member)
{
    if (member.tab_type == "属性")
        return {"タブ表示属性ガチャルート", TabID::Tab};
    if (member.tab_type == "クラス")
        return {"タブ表示クラスガチャルート", TabID::Tab};
    // Whatever has neither of the two types above lands in the limited group, also when its own
    // kind is Tab.
    return {"タブ表示期間限定ガチャルート", TabID::LimitedTab};
}

void Replace(std::vector<GachaHeldParam>& entries, const GachaHeldParam& gacha)
{
    for (GachaHeldParam& entry : entries) {
        // Groups must be told apart first: a group carries the gacha_id of its first member, and
        // the comparison below would overwrite the whole group with that member.
        if (!entry.listGachaData.empty()) {
            Replace(entry.listGachaData, gacha);
            entry.status = entry.listGachaData.front().status;
        } else if (entry.data.gacha_id == gacha.data.gacha_id) {
            // Compared by gacha_id, not id, so the row of a later step takes the place of the
            // earlier one.
            entry = gacha;
        }
    }
}

} // namespace

void GachaOffers::Build(const Statuses& statuses, bool leavesOutEnded)
{
    *this = {};
    for (const GachaHeldParam& gacha : InOrder(statuses)) {
        // Comes before the filter, so the tickets of an ended gacha are registered too.
        RegisterTickets(gacha);
        if (leavesOutEnded && gacha.IsOver())
            continue;
        // Gachas of a kind up to None get no entry and are reached through their ticket alone.
        if (gacha.Kind() == TabID::Tab || gacha.Kind() == TabID::LimitedTab)
            AddToGroup(gacha);
        else if (gacha.Kind() > TabID::None)
            gachaList.push_back(gacha);
    }
}

void GachaOffers::AddToGroup(const GachaHeldParam& member)
{
    const auto [name, kind] = GroupOf(member.data);
    // The name identifies the group, so members with the same tab type meet in one entry.
    auto group = std::ranges::find(gachaList, name, [](const GachaHeldParam& entry) { return entry.data.name; });
    if (group == gachaList.end()) {
        const GachaData& first = member.data;
        // Added at the end. As the gachas arrive sorted, the group stands where its first member
        // would.
        group = gachaList.insert(group, {.status = member.status});
        GachaData& row = group->data;
        // The group borrows these from its first member, so its id is also that of a member; Find
        // takes account of this.
        std::tie(row.id, row.gacha_id, row.banner_id, row.sort) =
            std::tie(first.id, first.gacha_id, first.banner_id, first.sort);
        row.name = name;
        row.tab_id = static_cast<int>(kind);
    }
    group->listGachaData.push_back(member);
}

void GachaOffers::Update(const Statuses& statuses)
{
    for (const GachaHeldParam& gacha : InOrder(statuses)) {
        RegisterTickets(gacha);
        // Only replaces: a gacha that has no entry yet isn't added here.
        if (gacha.Kind() > TabID::None)
            Replace(gachaList, gacha);
    }
}

void GachaOffers::Follow(LotteryParam& lottery, int drawnId, const Statuses& statuses)
{
    const GachaData* drawn = Tables().GetGachaDataTable().Find(drawnId);
    // The lottery stays wholly unchanged when the drawn row is unknown.
    if (!drawn)
        return;
    lottery.status = LotteryStatus::CLOSE; // unless it is still on offer
    for (const GachaHeldParam& gacha : InOrder(statuses)) {
        // The next step is the following id within the same series: after 101, row 102 counts only
        // if both share a gacha_id.
        const bool isNextStep = gacha.data.id == drawnId + 1 && gacha.data.gacha_id == drawn->gacha_id;
        if (gacha.data.id != drawnId && !isNextStep)
            continue;
        // If the statuses hold both the drawn row and the next step, the one later in the sort
        // order stays.
        lottery.masterId = gacha.data.id;
        lottery.status = GetStatus(lottery.type, gacha.status);
        lottery.step = gacha.data.step;
        lottery.remainNum = isNextStep ? 0 : gacha.status.remainingNumType2;
    }
}

void GachaOffers::RegisterTickets(const GachaHeldParam& gacha)
{
    const bool isTicketOnly = gacha.Kind() <= TabID::None;
    // For a ticket-only gacha the second item is replaced by 0, which the test below skips.
    for (const int item : {gacha.data.type1.item, isTicketOnly ? 0 : gacha.data.type2.item}) {
        if (item < 1 || !Tables().GetItemListDataTable().Contains(item))
            continue;
        // One entry for each item, however many gachas take it.
        auto ticket = std::ranges::find(ticketTable, item, &GachaTicketParam::masterId);
        if (ticket == ticketTable.end())
            ticket = ticketTable.insert(ticket, {item, isTicketOnly});
        // With several ticket-only gachas for one item, the last one registered is kept.
        if (isTicketOnly)
            ticket->gacha = gacha;
    }
}

void GachaOffers::CountTickets()
{
    for (GachaTicketParam& ticket : ticketTable)
        ticket.stockNum = Utils::GetItemNum(ticket.masterId);
}

const GachaTicketParam* GachaOffers::FindTicket(int itemId) const
{
    const auto found = std::ranges::find(ticketTable, itemId, &GachaTicketParam::masterId);
    return found == ticketTable.end() ? nullptr : &*found;
}

int GachaOffers::TicketStock(int itemId) const
{
    // An item that isn't registered counts as none in stock.
    return FindTicket(itemId) ? FindTicket(itemId)->stockNum : 0;
}

std::vector<GachaTicketParam> GachaOffers::ListedTickets() const
{
    std::vector<GachaTicketParam> listed;
    std::ranges::copy_if(ticketTable, std::back_inserter(listed), &GachaTicketParam::ticketTab);
    return listed;
}

bool GachaOffers::HasTicket() const
{
    return std::ranges::any_of(ticketTable, [](const auto& ticket) { return ticket.ticketTab && ticket.stockNum > 0; });
}

const GachaHeldParam* GachaOffers::Find(int masterId) const
{
    for (const GachaHeldParam& entry : gachaList) {
        // Members come before their group: the group has its first member's id and would otherwise
        // be returned in that member's place.
        for (const GachaHeldParam& member : entry.listGachaData) {
            if (member.data.id == masterId)
                return &member;
        }
        if (entry.data.id == masterId)
            return &entry;
    }
    return nullptr;
}

bool GachaOffers::CheckDuration(const LotteryParam& lottery) const
{
    const GachaHeldParam* gacha = Find(lottery.masterId);
    // A lottery that isn't in the list counts as still running.
    return !gacha || !gacha->IsOver();
}

} // namespace game
