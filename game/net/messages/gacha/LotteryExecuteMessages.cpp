/*
 * Turns the reply to a draw into the units drawn, the bonuses that came with them and the
 * lottery's new status. Read unpacks the same body twice: once for the status at its head, then
 * for the units and the group of bonuses. Each kind of bonus has its own list and its own parser,
 * and NewBonus stamps the category on it. Gold and diamonds are single values instead of lists, so
 * they go through ParseMoney.
 */
#include "game/net/messages/gacha/LotteryExecuteMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendLotteryExecute>("/lottery/execute"),
};

using Draw = ReceiveLotteryExecute;
using KindParam::Category;

// The category does not travel; it follows from the list in which the bonus arrived. Bonus needs a
// `category` field and a default constructor.
template <class Bonus>
std::shared_ptr<Bonus> NewBonus(Category category)
{
    auto bonus = std::make_shared<Bonus>();
    bonus->category = category;
    return bonus;
}

std::shared_ptr<Draw::Unit> ParseUnit(const PackValue& element)
{
    auto unit = std::make_shared<Draw::Unit>();
    // Dereferenced at once, so a new Draw::Unit must already own its unitInfo.
    StockUnitInfo& stock = *unit->unitInfo;
    Wire::Read(element,
        {stock.uniqueId, stock.masterId, stock.limit, stock.technic, unit->isNew, unit->autoSynthesisLimit,
            unit->autoSynthesisTechnic, unit->autoSynthesisMedal, unit->autoSynthesisTechnicOverflow, stock.unixGetTime,
            unit->magnification});
    return unit;
}

std::shared_ptr<Draw::Weapon> ParseWeapon(const PackValue& element)
{
    auto bonus = NewBonus<Draw::Weapon>(Category::Weapon);
    StockWeaponInfo& stock = bonus->stockWeapon;
    Wire::Read(element, {stock.uniqueId, stock.masterId, stock.unixGetTime, bonus->isPopupWindow});
    return bonus;
}

std::shared_ptr<Draw::Accessory> ParseAccessory(const PackValue& element)
{
    auto bonus = NewBonus<Draw::Accessory>(Category::Accessory);
    StockAccessoryInfo& stock = bonus->stockAccessory;
    Wire::Read(element, {stock.uniqueId, stock.masterId, stock.unixGetTime, bonus->isPopupWindow});
    return bonus;
}

std::shared_ptr<Draw::Material> ParseMaterial(const PackValue& element)
{
    auto bonus = NewBonus<Draw::Material>(Category::Material);
    StockMaterialInfo& stock = bonus->stockMaterial;
    // The stack and the amount added are separate values: a stockNum of 30 with an addNum of 5
    // means that 5 were added, not that 35 are held.
    Wire::Read(element, {stock.masterId, stock.stockNum, bonus->addNum, stock.unixAddTime, bonus->isPopupWindow});
    return bonus;
}

std::shared_ptr<Draw::Item> ParseItem(const PackValue& element)
{
    auto bonus = NewBonus<Draw::Item>(Category::Item);
    // Like a material, but without a time.
    Wire::Read(element, {bonus->stockItem.masterId, bonus->stockItem.stockNum, bonus->addNum, bonus->isPopupWindow});
    return bonus;
}

// Of several entries the last counts.
template <class Money, Category category, int Money::* stock>
Money ParseMoney(const PackValue& entries)
{
    // With no entries the defaults are returned and the category is not set here. With {100, 10,
    // true} and then {150, 50, false}, the result is a stock of 150 and an addNum of 50: the
    // amounts are not summed.
    Money money;
    for (const PackValue& entry : entries) {
        money.category = category;
        // The member pointer lets one function fill stockGoldNum or stockDiamondNum.
        Wire::Read(entry, {money.*stock, money.addNum, money.isPopupWindow});
    }
    return money;
}

} // namespace

void ReceiveLotteryExecute::Read(const PackValue& body)
{
    status = UnPack<ReceiveLotteryStatus>(body); // the first three positions
    // The skips stand for the positions that the status has taken. If ReceiveLotteryStatus gains
    // or loses a position at the head of the body, their number has to change too, or the units
    // would be read from the wrong place.
    Wire::Read(body,
        {Wire::Skip(), Wire::Skip(), Wire::Skip(), Wire::Each(unitList, ParseUnit),
            {
                popUpTitle,
                Wire::Each(weaponList, ParseWeapon),
                Wire::Each(accessoryList, ParseAccessory),
                Wire::Each(materialList, ParseMaterial),
                Wire::Each(itemList, ParseItem),
                Wire::By(goldParsm, ParseMoney<Gold, Category::Gold, &Gold::stockGoldNum>),
                Wire::By(diamondParsm, ParseMoney<Diamond, Category::Diamond, &Diamond::stockDiamondNum>),
            }});
}

void ReceiveLotteryExecute::Log() const
{
    Log::Message("{:*<93}", "");
    Log::Message("ガチャ引き 結果表示");
    // Of the things won, only units and items are logged.
    for (const auto& unit : unitList)
        Log::Message("{} isNew:{}", unit->unitInfo->ToString(), unit->isNew);
    for (const auto& item : itemList)
        Log::Message("{} addNum:{}", item->stockItem.ToString(), item->addNum);
    // The status is set by Read, so the check covers a reply that has not been read yet.
    if (status)
        status->Log();
    Log::Message("{:*<93}", "");
}

} // namespace game
