/*
 * Serves the pages and slots that show magic stones: it picks the owned ones of a type, sorts
 * them, draws them and opens their detail window. The stones come from the season, while type and
 * rarity come from the master table. Lists are handed out as copies, so sorting one leaves the
 * season's order alone.
 */
#include "game/labyrinth/magic_stones/OwnedStones.h"

#include "game/data/master/CSVAccessor.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/labyrinth/Season.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/icons/ItemIconParam.h"
#include "game/ui/sorting/ListSort.h"
#include "game/ui/sorting/SortedPlaces.h"

namespace game {

StoneList OwnedStones(MagicStoneType type)
{
    StoneList stones;
    for (const auto& stone : Labyrinth::Season().magicStoneInfoList) {
        const MagicStoneListData* row = Tables().GetTable<MagicStoneListData>().Find(stone->masterId);
        if (row && row->magic_stone_type == type)
            stones.push_back(*stone);
    }
    return stones;
}

StoneList SortStones(const StoneList& stones, const MagicStoneSort& settings)
{
    ListSort::Rows<MagicStoneSort> rows;
    // Each row carries its place in the input, by which the sorted rows lead back to their stones:
    // places 2, 0, 1 give the third stone, then the first, then the second. The rarity needs a
    // master row for each stone, which OwnedStones has seen to.
    for (int place = 0; const auto& [masterId, level, time] : stones)
        rows.push_back({place++, masterId, time, Tables().GetTable<MagicStoneListData>().At(masterId).rarity, level});
    StoneList sorted;
    for (const int place : ListSort::PlacesOf(ListSort::SortMagicStone(rows, settings)))
        sorted.push_back(stones[place]);
    return sorted;
}

void DrawStone(ItemIcon& icon, const Labyrinth::LabyrinthMagicStoneInfo& stone, bool isDark)
{
    MagicStoneIconParam param;
    param.SetIcon(stone.masterId, stone.level);
    param.flagDark = isDark;
    icon.UpdateIcon(param, true);
}

void OpenOwnedStone(MainManager& manager, int masterId, Callback<> onLeave)
{
    const auto stone = Labyrinth::Season().GetMagicStoneInfo(masterId);
    if (!stone)
        return;
    ItemDetailWindow::CallbackWindowChangePage onChange;
    if (onLeave) {
        onChange = [onLeave, hub = &manager](int id, ItemDetailType type) {
            // Must run before the page changes, so that what it notes is there for the return.
            onLeave();
            Utils::TransPageByItemDetail(*hub, id, type);
        };
    }
    // The level is read when the window is ready, not when it was asked for.
    manager.mainShare->Create<ItemDetailWindow>([=, hub = &manager](Ref<ItemDetailWindow> window) {
        window->OpenMagicStoneWindow(masterId, stone->level, *hub, onChange);
    });
}

const char* NotHaveText(MagicStoneType type)
{
    return type == MagicStoneType::Stigma ? "所持しているスティグマはありません" : "所持しているルーンはありません";
}

} // namespace game
