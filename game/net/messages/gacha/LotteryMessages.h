// The gachas on offer, their rates and the player's past draws.
#pragma once

#include "game/data/kinds/GachaParam.h"
#include "game/model/StockInfo.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveLotteryStatus : ReceiveServerClass {
    // Whether a draw may be made, for each way of paying.
    struct Type {
        GachaParam::LotteryStatus pay{}; // with paid diamonds only
        GachaParam::LotteryStatus diamond{};
        GachaParam::LotteryStatus item{};
        GachaParam::LotteryStatus free{};
    };

    struct Status {
        int mid = 0;
        Type type1; // the single draw
        Type type2; // the multiple draw
        GachaParam::LotteryStatus clover{};
        GachaParam::LotteryStatus collabo{};
        int remainingNumType1 = 0; // -1 for no limit
        int remainingNumType2 = 0;
        int info_id = 0; // the notice behind the detail button
        int64_t endTime = 0;
    };

    SharedList<Status> statusList;
    int diamond = 0; // the paid ones
    int freeDiamond = 0;
    SharedList<StockItemInfo> ticketList;

    void Read(const PackValue& body);
    void Log() const;
};

struct SendLotteryStatus : Request<ConnectID::LOTTERY_STATUS, ReceiveLotteryStatus> {};

struct ReceiveLotteryHistory : ReceiveServerClass {
    static constexpr BodyShape SHAPE = BodyShape::List;

    struct HistoryData {
        int unitId = 0;
        std::string gachaName;
        int64_t time = 0;

        DESCRIBE(HistoryData, (), unitId, gachaName, time)
    };

    SharedList<HistoryData> historyList;

    DESCRIBE(ReceiveLotteryHistory, (), historyList)
};

struct SendLotteryHistory : Request<ConnectID::LOTTERY_HISTORY, ReceiveLotteryHistory> {};

struct ReceiveLotteryRate : ReceiveServerClass {
    // In percent.
    struct Data {
        float rateN = 0;
        float rateR = 0;
        float rateSR = 0;
        float rateSSR = 0;
        float rateUR = 0;
        OrderedMap<int, float> rateUnit; // the line-up, by the units' master ids
    };

    Data data;

    void Read(const PackValue& body);
};

struct SendLotteryRate : Request<ConnectID::LOTTERY_RATE, ReceiveLotteryRate> {
    int id = 0;
    bool isCloverTicket = false;

    DESCRIBE(SendLotteryRate, (), id, isCloverTicket)
};

} // namespace game
