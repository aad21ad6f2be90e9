/*
 * Turns the server's answer to a draw into the records that the pages show, and answers questions
 * about a gacha's time, type and status. LocalGacha::Book is the way in: it books the units and
 * the extra items into the player's stock while it collects them for display. As it changes the
 * stock, it must run once for each reply. The remaining functions only read their arguments and
 * the clock.
 */
#include "game/gacha/page/GachaRecords.h"

#include "engine/base/Clock.h"
#include "game/core/rules/Rewards.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/GrowParam.h"
#include "game/net/messages/gacha/LotteryExecuteMessages.h"
#include "game/present/RewardDetail.h"

#include <algorithm>

namespace game {

namespace {

using enum LotteryType;
using RarityParam::Rarity;

GachaUnitParam BookUnit(const ReceiveLotteryExecute::Unit& drawn)
{
    const StockUnitInfo& unit = *drawn.unitInfo;
    // At needs the row; Book lets only known units get here.
    const Rarity rarity = Tables().GetUnitListDataTable().At(unit.masterId).rarity;
    if (drawn.isNew) {
        Share::Get().param.AddStockUnit(unit);
    } else {
        UnitGrowParam growth;
        // The reply holds the values after the merge, so the gain is subtracted to get those
        // before. A limit of 3 with a gain of 1 is booked as 2 plus 1.
        growth.Set(unit.masterId, unit.limit - drawn.autoSynthesisLimit, drawn.autoSynthesisLimit,
            unit.technic - drawn.autoSynthesisTechnic, drawn.autoSynthesisTechnic, 0, 0);
        Utils::StockUnitGrow(growth);
    }
    return {unit.masterId, rarity, unit, drawn.isNew, drawn.autoSynthesisLimit, drawn.autoSynthesisTechnic,
        drawn.autoSynthesisMedal, drawn.autoSynthesisTechnicOverflow, drawn.magnification};
}

std::vector<GetItemParam> BookItems(const ReceiveLotteryExecute& reply)
{
    std::vector<GetItemParam> items;
    // Only adds a line to the display list; take also puts the goods into the stock.
    const auto list = [&](const ReceiveLotteryExecute::Bonus& bonus, int id = 0, int64_t uid = 0) {
        items.push_back(
            {bonus.category, id, uid, GetRewardName(bonus.category, id), bonus.addNum, bonus.isPopupWindow});
    };
    const auto take = [&](const ReceiveLotteryExecute::Bonus& bonus, int id, int64_t uid = 0, int64_t time = 0) {
        // Unknown goods are neither listed nor given.
        if (!Utils::IsKnown(bonus.category, id))
            return;
        list(bonus, id, uid);
        Utils::Give(
            {.category = bonus.category, .masterId = id, .num = bonus.addNum, .uniqueId = uid, .unixTime = time});
    };
    // Weapons and accessories have a unique id and a time, materials only a time, and items
    // neither; what is lacking goes in as 0.
    for (const auto& bonus : reply.weaponList)
        take(*bonus, bonus->stockWeapon.masterId, bonus->stockWeapon.uniqueId, bonus->stockWeapon.unixGetTime);
    for (const auto& bonus : reply.accessoryList)
        take(*bonus, bonus->stockAccessory.masterId, bonus->stockAccessory.uniqueId, bonus->stockAccessory.unixGetTime);
    for (const auto& bonus : reply.materialList)
        take(*bonus, bonus->stockMaterial.masterId, 0, bonus->stockMaterial.unixAddTime);
    for (const auto& bonus : reply.itemList)
        take(*bonus, bonus->stockItem.masterId);
    // Gold and diamonds are listed with id 0 and not passed to Give. An amount of 0 gets no line.
    if (reply.goldParsm.addNum > 0)
        list(reply.goldParsm);
    if (reply.diamondParsm.addNum > 0)
        list(reply.diamondParsm);
    return items;
}

} // namespace

bool GachaHeldParam::IsOver() const
{
    // Kinds up to Regular don't end, whatever endTime says. For the others the second of endTime
    // itself still counts as open.
    return Kind() > TabID::Regular && status.endTime < Clock::UnixTime();
}

LotteryParam LotteryParam::Of(const GachaData& row, LotteryType type, LotteryStatus status, int ticketId, int remainNum)
{
    // The values are matched by position, so they must keep the order of the fields in
    // LotteryParam.
    return {row.id, ticketId, static_cast<TabID>(row.tab_id), status, row.step, remainNum, type, row.popup_title};
}

LotteryType LotteryParam::TypeToSend() const
{
    // Without a ticket the type goes out unchanged. The two special tickets decide by their id
    // alone, so they are tested before the type is looked at.
    if (ticketId <= 0)
        return type;
    if (ticketId == CLOVER_TICKET_ID)
        return TYPE_CLOVER;
    if (ticketId == COLLABO_TICKET_ID)
        return TYPE_COLLABO;
    // Any other ticket turns a diamond draw into the item draw of the same size, and for TYPE2 a
    // paid one too. A TYPE1_PAY stays as it is.
    if (type == TYPE2_DIA || type == TYPE2_PAY)
        return TYPE2_ITEM;
    return type == TYPE1_DIA ? TYPE1_ITEM : type;
}

bool LotteryParam::IsTicketOnly() const
{
    // Goes by the type and not by ticketId; TYPE2_ITEM isn't among these.
    return type == TYPE1_ITEM || type == TYPE_CLOVER || type == TYPE_COLLABO;
}

Rarity GachaUnitParam::ShownAs() const
{
    // A UR is shown as SSR, and whatever lies below R as R.
    return std::clamp(rarity, Rarity::R, Rarity::SSR);
}

LocalGacha LocalGacha::Book(const ReceiveLotteryExecute& reply)
{
    LocalGacha draw;
    for (const auto& unit : reply.unitList) {
        // Skips units without master data, which BookUnit couldn't look up.
        if (Utils::IsKnown(KindParam::Category::Unit, unit->unitInfo->masterId))
            draw.unitList.push_back(BookUnit(*unit));
    }
    draw.itemList = BookItems(reply);
    return draw;
}

bool LocalGacha::HasSSR() const
{
    // Counts by the shown rarity, so a UR makes this true as well.
    return std::ranges::count(unitList, Rarity::SSR, &GachaUnitParam::ShownAs) > 0;
}

LotteryStatus GetStatus(LotteryType type, const GachaStatus& status)
{
    switch (type) {
    case TYPE1_PAY: return status.type1.pay;
    case TYPE1_DIA: return status.type1.diamond;
    case TYPE1_ITEM: return status.type1.item;
    case TYPE2_PAY: return status.type2.pay;
    case TYPE2_DIA: return status.type2.diamond;
    case TYPE2_ITEM: return status.type2.item;
    case TYPE_CLOVER: return status.clover;
    case TYPE_COLLABO: return status.collabo;
    case TYPE1_FREE: return status.type1.free;
    case TYPE2_FREE: return status.type2.free;
    // A type without a status of its own counts as closed.
    default: return LotteryStatus::CLOSE;
    }
}

} // namespace game
