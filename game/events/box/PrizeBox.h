// The box of an event as the client knows it: the server's last list, less what has been drawn since.
// A prize that the tables lack is left out.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/RarityParam.h"
#include "game/net/messages/events/EventPointMessages.h"

namespace game {

struct PointGachaLineupData;

struct PrizeBox {
    static constexpr int numMultiMax = 100, numLowMax = 10;

    struct Prize {
        const PointGachaLineupData* dataLineup = nullptr;
        int stockNow = 0;
    };
    // One distinct prize of a draw.
    struct Drawn {
        const PointGachaLineupData* dataLineup = nullptr;
        int stack = 1;
        RarityParam::Rarity rarity = RarityParam::Rarity::N; // known once its cell has been drawn
    };
    // What the two buttons draw.
    struct Counts {
        int numLow = 1, numMulti = 1;
    };

    void Fill(const SharedList<EventGachaNet>& list);
    void Take(const std::vector<int>& lineupIds);

    int TotalStock() const;
    int TotalStockMax() const;
    Counts CountsFor(int pointStock, int price) const;

    std::vector<Prize> listGacha;
    std::vector<Drawn> listGetNode; // of the last draw
};

std::string StockText(int stock, int stockMax); // red at 0

} // namespace game
