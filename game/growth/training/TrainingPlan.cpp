/*
 * Reckons what a choice of items would do to one unit or summon, without touching its record. The
 * constructors list the items for the kind, Add, Remove and the max methods set their counts, and
 * AfterUnit applies the counts to a copy. UnitNode::Of turns that copy into level, stats and caps,
 * by which IsAtCap decides whether more may be added. Owned counts and gold are asked for on each
 * call and not stored, so they follow a booked reply.
 */
#include "game/growth/training/TrainingPlan.h"

#include "game/core/rules/Levels.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/units/RarityData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/growth/training/CombinationValue.h"
#include "game/model/Chara.h"

#include <fmt/format.h>

namespace game {

namespace {

using RarityParam::Rarity;

// Each item id stands beside the name of the constant that holds its gold price.
constexpr std::pair<int, const char*> LVUP_ITEMS[] = {
    {56, "EGG_NEED_GOLD_N"}, {57, "EGG_NEED_GOLD_R"}, {58, "EGG_NEED_GOLD_SR"}, {59, "EGG_NEED_GOLD_SSR"}};
// Runs parallel to the two id lists below: R goes with items 4 and 7, SR with 5 and 8, SSR with 6
// and 9. A unit of another rarity can use none of them.
constexpr std::array ITEM_RARITIES{Rarity::R, Rarity::SR, Rarity::SSR};
constexpr std::array LIMIT_ITEM_IDS{4, 5, 6}, TECHNIC_ITEM_IDS{7, 8, 9};
constexpr int AROUSAL_ITEM_ID = 10;

Rarity RarityOf(const StockUnitInfo& unit)
{
    return Tables().GetUnitListDataTable().At(unit.masterId).rarity;
}

int64_t OwnedGold()
{
    return Share::Get().param.userInfo.Gold();
}

} // namespace

UnitNode UnitNode::Of(StockUnitInfo stock)
{
    Chara chara;
    Utils::SetParamCharaNonEquip(chara, stock);
    const RarityData& caps = Utils::CapsOf(RarityOf(stock));
    // The values must keep the order of UnitNode's fields. The level cap is worked out from the
    // record's own limit, so a copy with a raised limit yields the coming cap.
    return {chara.lv, Utils::GetUnitMaxLevel(caps.rarity, stock.limit), chara.exp, chara.hp, chara.attack,
        stock.technic, caps.max_technic, stock.limit, caps.max_limit};
}

int64_t UnitNode::ExpToNextLevel() const
{
    return Utils::GetUnitNeedExp(lv + 1) - exp;
}

float UnitNode::ShareOfLevel() const
{
    // With thresholds of 100 and 300 and an exp of 150, 50 is gained and 150 is missing, which
    // gives 0.25. The lower bound of 1 prevents a division by zero.
    const int64_t gained = exp - Utils::GetUnitNeedExp(lv);
    return static_cast<float>(gained) / static_cast<float>(std::max<int64_t>(gained + ExpToNextLevel(), 1));
}

int TrainingPlan::ItemNode::Owned() const
{
    return Utils::GetItemNum(id);
}

TrainingPlan::TrainingPlan(std::shared_ptr<StockUnitInfo> trained, Kind kind) : kind(kind), unit(std::move(trained))
{
    if (kind == Kind::Lv) {
        for (const auto& [id, price] : LVUP_ITEMS)
            items.push_back({.id = id,
                .exp = Tables().GetItemListDataTable().At(id).number,
                .gold = Common::GetCommonConstant(price)});
        return;
    }
    const auto& ids = kind == Kind::Limit ? LIMIT_ITEM_IDS : TECHNIC_ITEM_IDS;
    for (size_t row = 0; row < ids.size(); ++row)
        items.push_back({.id = ids[row], .useFlag = ITEM_RARITIES[row] == RarityOf(*unit)});
}

TrainingPlan::TrainingPlan(std::shared_ptr<StockSummonInfo> trained)
    : kind(Kind::Arousal), summon(std::move(trained)), items{{.id = AROUSAL_ITEM_ID}}
{
}

bool TrainingPlan::CanAdd(size_t index) const
{
    const ItemNode& item = items.at(index);
    // The cap is tested with the chosen items counted in, so the last one may overshoot. If 100
    // exp are missing and an item gives 80, a second can be added but not a third.
    return item.useFlag && item.count < item.Owned() && !IsAtCap();
}

bool TrainingPlan::Add(size_t index)
{
    if (!CanAdd(index) || items[index].count >= MAX_ITEM_CNT)
        return false;
    ++items[index].count;
    return true;
}

bool TrainingPlan::Remove(size_t index)
{
    if (items.at(index).count == 0)
        return false;
    --items[index].count;
    return true;
}

void TrainingPlan::ClearCount()
{
    for (ItemNode& item : items)
        item.count = 0;
}

void TrainingPlan::ChooseMax()
{
    if (kind == Kind::Lv)
        return ChooseMaxExp();
    // Limit has no branch here, as CanChooseMax is false for it; any unit that gets this far is
    // measured by its technic.
    const int room =
        summon ? MAX_AROUSAL - summon->arousal : Utils::CapsOf(RarityOf(*unit)).max_technic - unit->technic;
    for (ItemNode& item : items) {
        // Only one item is usable in these plans, so it may take all the room: with room for 3,
        // owning 5 chooses 3 and owning 2 chooses 2.
        if (item.useFlag)
            item.count = std::clamp(room, 0, item.Owned());
    }
}

void TrainingPlan::ChooseMaxExp()
{
    CombinationValue combination;
    for (const ItemNode& item : items)
        combination.Set(item.id, item.Owned(), item.exp, item.gold);
    // The exp missing up to the level cap that the present limit allows.
    const int64_t need = Utils::GetUnitNeedExp(Utils::GetUnitMaxLevel(RarityOf(*unit), unit->limit)) - unit->exp;
    // The result may leave items out, and those must not keep an earlier count.
    ClearCount();
    for (const CombinationValue::Data& chosen : combination.Cul(need, OwnedGold()))
        std::ranges::find(items, chosen.id, &ItemNode::id)->count = chosen.count;
}

int TrainingPlan::Count() const
{
    int sum = 0;
    for (const ItemNode& item : items)
        sum += item.count;
    return sum;
}

int64_t TrainingPlan::GetItemExp() const
{
    int64_t sum = 0;
    for (const ItemNode& item : items)
        sum += item.count * item.exp;
    return sum;
}

int64_t TrainingPlan::GetNeedGold() const
{
    int64_t sum = 0;
    // Widened before multiplying: 50,000 items at 50,000 gold make 2.5 billion, more than a 32-bit
    // int holds.
    for (const ItemNode& item : items)
        sum += int64_t{item.count} * item.gold;
    return sum;
}

// For a unit's plan only, since it dereferences `unit`.
StockUnitInfo TrainingPlan::AfterUnit() const
{
    StockUnitInfo after = *unit;
    after.exp += GetItemExp();
    after.limit += kind == Kind::Limit ? Count() : 0;
    after.technic += kind == Kind::Technic ? Count() : 0;
    return after;
}

bool TrainingPlan::IsUpperSummon() const
{
    return summon && Tables().GetSummonListDataTable().At(summon->masterId).is_upper;
}

bool TrainingPlan::IsAtCap() const
{
    // An upper summon counts as capped whatever its arousal, which blocks every Add.
    if (summon)
        return IsUpperSummon() || AfterArousal() >= MAX_AROUSAL;
    const UnitNode after = UnitNode::Of(AfterUnit());
    return kind == Kind::Lv   ? after.IsAtCap()
        : kind == Kind::Limit ? after.limit >= after.maxLimit
                              : after.technic >= after.maxTechnic;
}

bool TrainingPlan::CanChooseMax() const
{
    return kind != Kind::Limit
        && std::ranges::any_of(items, [](const ItemNode& item) { return item.useFlag && item.Owned() > 0; });
}

bool TrainingPlan::CanAfford() const
{
    return GetNeedGold() <= OwnedGold();
}

std::string TrainingPlan::Warning() const
{
    // No warning while something is chosen, even at the cap: the reset button hides behind a
    // warning, and the choice could not be taken back.
    if (Count() > 0 || (!IsAtCap() && HasItem()))
        return "";
    if (!IsAtCap())
        return "使えるアイテムがありません。\n同じ仲間に出会うと上がります。";
    // Has to come before the general messages, since an upper summon is also reported as at the
    // cap.
    if (IsUpperSummon())
        return fmt::format("上位神獣に{}は使用できません", Tables().GetItemListDataTable().At(AROUSAL_ITEM_ID).name);
    return kind == Kind::Lv ? "最大Lvに達しています。これ以上強化できません。"
                            : "最大値に達しています。これ以上強化できません。";
}

// Asks whether an item fits, not whether any is owned; a fitting item with an empty stock brings
// no warning.
bool TrainingPlan::HasItem() const
{
    return std::ranges::any_of(items, &ItemNode::useFlag);
}

} // namespace game
