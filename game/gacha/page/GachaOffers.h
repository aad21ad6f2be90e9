// The gachas on offer and the tickets for them: the server's statuses, merged with the master rows.
// A status without a master row is a data error and raises.
#pragma once

#include "game/gacha/page/GachaRecords.h"

namespace game {

class GachaOffers {
public:
    using Statuses = SharedList<GachaStatus>;

    // Anew, in the order of the rows' `sort`, with the members of each tab group behind one entry.
    void Build(const Statuses& statuses, bool leavesOutEnded = false);
    // After a draw: every entry stays in its place, and that of a step-up series moves on to its present step.
    void Update(const Statuses& statuses);
    // Moves the lottery on to what one more draw after that of `drawnId` would be.
    static void Follow(LotteryParam& lottery, int drawnId, const Statuses& statuses);

    void CountTickets(); // from the model
    const GachaTicketParam* FindTicket(int itemId) const;
    int TicketStock(int itemId) const;
    std::vector<GachaTicketParam> ListedTickets() const;
    bool HasTicket() const; // one of those

    // Among the entries and the members of groups.
    const GachaHeldParam* Find(int masterId) const;
    // False once the time of a limited gacha is up.
    bool CheckDuration(const LotteryParam& lottery) const;

    std::vector<GachaHeldParam> gachaList;

private:
    void AddToGroup(const GachaHeldParam& member);
    void RegisterTickets(const GachaHeldParam& gacha);

    std::vector<GachaTicketParam> ticketTable;
};

} // namespace game
