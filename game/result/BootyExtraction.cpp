/*
 * Turns the server's drops and growths into result lines and windows, and books them into the
 * model on the way. Drops go first, then summon growth, then unit growth, and they share one
 * `booty`, to whose `listDrop` new lines are appended. A window belongs to the line added last, so
 * AddWindow has to follow its AddLine directly. Growth is only summed up per master ID during the
 * loops and is booked once they are over.
 */
#include "game/result/BootyExtraction.h"

#include "game/core/rules/Rewards.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/framework/kro/Debug.h"

namespace game {
namespace {

using KindParam::Category;
using WindowType = BootyParam::WindowType;

Param& Model()
{
    return Share::Get().param;
}

template <class Kind>
Kind KnownOrPlain(Kind value, Kind last)
{
    // A value outside the range from zero to `last` turns into the enum's zero value; both ends
    // are checked, so a negative number is caught too.
    return value >= Kind{} && value <= last ? value : Kind{};
}

// `source` tells the chest and the reason.
ResultDropParam& AddLine(BootyParam& booty, Category category, int id, int stock, const auto& source)
{
    ResultDropParam& line = booty.listDrop.emplace_back();
    line.Set(id, category, stock, KnownOrPlain(source.spType, ResultSpecialDropType::TOUGH),
        KnownOrPlain(source.treasureColor, TreasureColor::RED));
    return line;
}

// For the last line, and the last entry of that list.
void AddWindow(BootyParam& booty, WindowType type, const auto& list)
{
    // The window keeps the position of the entry just appended, so a list that now holds three
    // gives index 2. Neither list may be empty here.
    booty.listWindow.emplace_back().SetWindowResultDrop(type, static_cast<int>(list.size()) - 1, booty.listDrop.back());
}

std::optional<int> StockOf(const DropNet& drop)
{
    // The first five kinds come singly and count as 1 whatever `addVal` holds; the next four carry
    // their amount in it. Any other kind yields nullopt, on which ExtractDrop leaves the drop out.
    switch (drop.dropType) {
    case Category::Unit:
    case Category::Summon:
    case Category::Weapon:
    case Category::Accessory:
    case Category::MagicStone: return 1;
    case Category::Material:
    case Category::Item:
    case Category::Gold:
    case Category::Diamond: return drop.addVal;
    default: return std::nullopt;
    }
}

void ExtractDrop(const DropNet& drop, BootyParam& booty)
{
    const std::optional<int> stock = StockOf(drop);
    if (!stock || !Utils::IsKnown(drop.dropType, drop.masterId))
        return;
    AddLine(booty, drop.dropType, drop.masterId, *stock, drop).isNew = drop.isNew;
    // Asked before Give runs below, so that this drop itself can't influence the answer.
    if (drop.dropType == Category::Unit && Utils::IsNotGetSameChara(drop.masterId)) {
        booty.listFirstChara.push_back(drop.masterId);
        AddWindow(booty, WindowType::FIRST_CHARA, booty.listFirstChara);
    }
    Utils::Give({.category = drop.dropType,
        .masterId = drop.masterId,
        .num = *stock,
        .uniqueId = drop.uniqueId,
        .unixTime = drop.getTime,
        .isPaid = true});
}

void ExtractSummonGrow(const SummongGrowNet& net, BootyParam& booty)
{
    if (!Utils::IsKnown(Category::Summon, net.masterId))
        return;
    AddLine(booty, Category::Summon, net.masterId, 1, net);
    // Growth is booked only at the end of ExtractAddStockParam, so `arousal` is still the value
    // before it. If nothing is found the line above stays, but neither an entry nor a window is
    // made.
    const auto owned = Model().GetStockSummonInfo(net.masterId);
    const auto entry = std::ranges::find(booty.listSummonGrow, net.masterId, &SummonGrowParam::summonMasterId);
    if (!owned) {
        Debug::LogWarning("自動合成が行われた神獣の情報を取得出来ませんでした");
    } else if (entry == booty.listSummonGrow.end()) {
        booty.listSummonGrow.push_back({net.masterId, owned->arousal, net.addArousal, net.addMedal});
        AddWindow(booty, WindowType::SUMMON_GROW, booty.listSummonGrow);
    } else {
        // A summon that grew before in this reply keeps its entry, its starting `arousal` and its
        // one window; only the gains are summed. Gains of 1 and 2 show as one growth of 3.
        entry->addArousal += net.addArousal;
        entry->addMedal += net.addMedal;
    }
}

void ExtractUnitGrow(const UnitGrowNet& net, BootyParam& booty)
{
    if (!Utils::IsKnown(Category::Unit, net.masterId))
        return;
    AddLine(booty, Category::Unit, net.masterId, 1, net);
    const auto entry = std::ranges::find(booty.listUnitGrow, net.masterId, &UnitGrowParam::masterId);
    if (entry == booty.listUnitGrow.end()) {
        // The reply holds the new values, so the old ones are worked out: `newLimit` 3 with
        // `addLimit` 1 is stored as 2 plus 1. A later record with 4 and 1 only raises the gain to
        // 2, which again ends at 4. The start comes from the first record, so records of one unit
        // must arrive in the order of their growth.
        booty.listUnitGrow.push_back({net.masterId, net.newLimit - net.addLimit, net.addLimit,
            net.newTechnic - net.addTechnic, net.addTechnic, net.addMedal});
        AddWindow(booty, WindowType::UNIT_GROW, booty.listUnitGrow);
    } else {
        entry->addLimit += net.addLimit;
        entry->addTechnic += net.addTechnic;
        entry->addMedal += net.addMedal;
    }
}

} // namespace

BootyParam ExtractAddStockParam(const BootyNet& net)
{
    BootyParam booty;
    for (const auto& drop : net.listDrop)
        ExtractDrop(*drop, booty);
    for (const auto& growth : net.listGrowSummon)
        ExtractSummonGrow(*growth, booty);
    for (const auto& growth : net.listGrowUnit)
        ExtractUnitGrow(*growth, booty);
    // Booking waits for the merged entries, so each summon or unit is booked once with its total.
    std::ranges::for_each(booty.listSummonGrow, Utils::StockSummonGrow);
    std::ranges::for_each(booty.listUnitGrow, Utils::StockUnitGrow);

    // Sorting must wait until here, because AddWindow takes the last line of `listDrop` as the one
    // just added. The window indexes point into the other lists, whose order stays as it is.
    booty.listDrop = SortDropList(std::move(booty.listDrop));
    booty.listWindow = SortBootyWindow(std::move(booty.listWindow));
    return booty;
}

std::vector<PartyExpParam> ExtractPartyExp(const SharedList<PartyExpNet>& net)
{
    std::vector<PartyExpParam> lines;
    for (const auto& each : net) {
        if (const auto unit = Model().GetStockUnitInfo(each->uniqueId)) {
            // `nowExp` already includes the gain: with 1200 now and 200 gained, the line starts
            // from 1000.
            unit->exp = each->nowExp;
            lines.push_back({each->uniqueId, each->riseExp, each->nowExp - each->riseExp, each->posId});
        }
    }
    return lines;
}

void ApplyPointEvent(const PointEventParam& points)
{
    if (points.eventId == 0)
        return;
    Model().openEventId = points.eventId;
    // A currency ID of 0 skips only the stock; the event is open by then all the same.
    if (const int currency = Utils::GetPointEventItemID(points.eventId))
        Model().SetStockItem(currency, points.nowPointB);
}

std::vector<int> UnitsIn(const BootyParam& booty)
{
    std::vector<int> ids;
    for (const ResultDropParam& line : booty.listDrop) {
        // Growth lines count as well, since they have the same category. Lines for units 7, 9 and
        // 7 give 7 and 9, in the order of the list.
        if (line.typeDrop == Category::Unit && !std::ranges::count(ids, line.dropId))
            ids.push_back(line.dropId);
    }
    return ids;
}

} // namespace game
