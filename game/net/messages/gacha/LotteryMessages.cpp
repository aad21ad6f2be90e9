/*
 * Registers the gacha requests and decodes the status and rate replies. Both replies are read by
 * position, so the order of the targets in each braced list must match the server's arrays. Small
 * parsers turn the nested parts into status entries and a map of rates, and Log prints a status
 * that has been read.
 */
#include "game/net/messages/gacha/LotteryMessages.h"

#include "game/net/messages/base/Endpoints.h"
#include "game/net/messages/base/StockParsers.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendLotteryStatus>("/lottery/status"),
    Endpoint::Repeatable<SendLotteryHistory>("/lottery/history"),
    Endpoint::Repeatable<SendLotteryRate>("/lottery/rate"),
};

// Pay, diamond and item come together for each draw, but both free states follow only after clover
// and collabo, so this order differs from the struct's.
std::shared_ptr<ReceiveLotteryStatus::Status> ParseLotteryCommonStatus(const PackValue& element)
{
    auto status = std::make_shared<ReceiveLotteryStatus::Status>();
    auto& single = status->type1;
    auto& multiple = status->type2;
    Wire::Read(element,
        {status->mid, single.pay, single.diamond, single.item, multiple.pay, multiple.diamond, multiple.item,
            status->clover, status->collabo, single.free, multiple.free, status->remainingNumType1,
            status->remainingNumType2, status->info_id, status->endTime});
    return status;
}

// Flattens the groups into one map: [[[1, 0.5]], [[2, 0.3], [3, 0.2]]] gives the three entries 1,
// 2 and 3, and the grouping is lost.
OrderedMap<int, float> ParseUnitRates(const PackValue& groups)
{
    OrderedMap<int, float> rates;
    for (const PackValue& group : groups) {
        for (const PackValue& pair : group) {
            // Add refuses an id it already holds, even from another group, so a repeated unit
            // raises an error instead of one rate hiding the other.
            if (!rates.Add(pair[0].Int(), pair[1].Float()))
                Raise("A unit has two rates");
        }
    }
    return rates;
}

std::string Print(const ReceiveLotteryStatus::Type& type)
{
    return fmt::format("{},{},{},{}", ToInt(type.pay), ToInt(type.diamond), ToInt(type.item), ToInt(type.free));
}

} // namespace

void ReceiveLotteryStatus::Read(const PackValue& body)
{
    // The two diamond counts share one nested array between the gachas and the tickets.
    Wire::Read(body,
        {Wire::Each(statusList, ParseLotteryCommonStatus), {diamond, freeDiamond},
            Wire::Each(ticketList, ParseStockItem)});
}

void ReceiveLotteryStatus::Log() const
{
    Log::Message("{:*<93}", "");
    Log::Message("ガチャステータスを取得 結果表示");
    for (const auto& status : statusList) {
        Log::Message("mid:{} type1:{} type2:{} clover:{} collabo:{}", status->mid, Print(status->type1),
            Print(status->type2), ToInt(status->clover), ToInt(status->collabo));
    }
    Log::Message("有償ダイヤモンド所持数: {}", diamond);
    Log::Message("無償ダイヤモンド所持数: {}", freeDiamond);
    for (const auto& ticket : ticketList)
        Log::Message("{}", ticket->ToString());
    Log::Message("{:*<93}", "");
}

void ReceiveLotteryRate::Read(const PackValue& body)
{
    Wire::Read(body,
        {{data.rateN, data.rateR, data.rateSR, data.rateSSR, data.rateUR}, Wire::By(data.rateUnit, ParseUnitRates)});
}

} // namespace game
