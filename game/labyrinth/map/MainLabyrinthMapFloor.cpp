/*
 * Builds the icons and lines of a floor as copies of two templates, then hands the states in each
 * server reply down to them. Set comes first and fills the map of icons by id; SetLines reads it
 * to find both ends of a line, and updates, tap marks and lookups go through it too. Release
 * empties both containers and has to come before a second Set, which would otherwise add the lines
 * again.
 */
#include "game/labyrinth/map/MainLabyrinthMapFloor.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/labyrinth/LabyrinthTypeData.h"
#include "game/labyrinth/map/MainLabyrinthMapBg.h"
#include "game/net/messages/labyrinth/ServerLabyrinthMap.h"

namespace game {
namespace {

using enum LabyrinthIconData::IconType;

// The first, or null.
template <class Entry>
const Entry* EntryFor(const std::vector<Entry>& entries, int iconId)
{
    // The result points into the caller's list, so it holds no longer than the reply does.
    const auto found = std::ranges::find(entries, iconId, &Entry::labyrinthIconDataId);
    return found != entries.end() ? &*found : nullptr;
}

// Starts from the defaults at every reply, so nothing of an icon's earlier state is left over.
MainLabyrinthMapIcon::Data StateOf(const LabyrinthIconData& row, const Labyrinth::ServerLabyrinthMap& reply)
{
    MainLabyrinthMapIcon::Data data;
    const auto* battle = Tables().GetTable<LabyrinthTypeBattleData>().Find(row.icon_target_id);
    // icon_target_id leads to a different table for each type (for a save point,
    // LabyrinthTypeSaveData), so a battle row found under the same number counts for a quest
    // alone.
    if (battle && row.labyrinth_icon_type == Quest)
        data.battleType = battle->labyrinth_battle_type;
    if (const auto* info = EntryFor(reply.iconInfoList, row.id)) {
        const bool looksClear = row.labyrinth_icon_type == HiddenMap || row.labyrinth_icon_type == NormalMap;
        // A listed way to the other layer counts as cleared whatever its status: Released (1)
        // becomes Cleared (3), and the icon doesn't glow.
        data.status = looksClear ? MainLabyrinthMapIcon::Cleared : info->status;
        data.missions = info->missions;
        data.achievementRate = info->achievementRate;
    }
    if (const auto* treasure = EntryFor(reply.treasureInfoList, row.id)) {
        data.isExistsTreasure = true;
        data.isGetTreasure = treasure->isGet;
    }
    return data;
}

} // namespace

REGISTER(MainLabyrinthMapFloor)

void MainLabyrinthMapFloor::Set(
    const std::vector<MainLabyrinthLoadJson::IconData>& layout, Callback<const MainLabyrinthMapIcon&> onClick)
{
    for (const MainLabyrinthLoadJson::IconData& entry : layout) {
        const LabyrinthIconData* row = Tables().GetTable<LabyrinthIconData>().Find(entry.id);
        // Of two layout entries with the same id, the first wins.
        if (!row || icons.contains(entry.id))
            continue;
        MainLabyrinthMapIcon& icon = Copy(*baseIcon, bgManager->Layer(row->isHiddenMap()).FindChild("Icons"));
        icon.Host().name = fmt::format("{:04}", row->id);
        icon.Host().anchoredPosition = Vec2(entry.positionX, entry.positionY);
        icon.dbIconData = *row;
        icon.onClick = onClick;
        icons[row->id] = &icon;
    }
    // Needs the finished map, since a line may join any two of the icons.
    SetLines();
}

void MainLabyrinthMapFloor::SetLines()
{
    for (const LabyrinthIconLineData& row : Tables().GetTable<LabyrinthIconLineData>()) {
        // The check also keeps the operator[] below from adding an empty entry.
        if (!icons.contains(row.from_icon_id) || !icons.contains(row.to_icon_id))
            continue;
        MainLabyrinthMapIcon& from = *icons[row.from_icon_id];
        // A line lies on the layer of its start, whichever layer its end is on.
        MainLabyrinthMapLine& line =
            Copy(*baseLine, bgManager->Layer(from.dbIconData.isHiddenMap()).FindChild("Lines"));
        // Ids 3 and 7 give "from3_to7_iconDataId3".
        line.Host().name = fmt::format("from{0}_to{1}_iconDataId{0}", row.from_icon_id, row.to_icon_id);
        line.Init(from, *icons[row.to_icon_id]);
        lineList.emplace_back(&line);
    }
}

void MainLabyrinthMapFloor::Release()
{
    // The member is already empty when the first object is destroyed.
    for (const auto& [id, icon] : std::exchange(icons, {}))
        Destroy(&icon->Host());
    for (const auto& line : std::exchange(lineList, {}))
        Destroy(&line->Host());
}

void MainLabyrinthMapFloor::UpdateMapItem(const Labyrinth::ServerLabyrinthMap& reply)
{
    // Icons go before lines, because UpdateLine reads the new states of its two ends.
    for (const auto& [id, icon] : icons)
        icon->UpdateIcon(StateOf(icon->dbIconData, reply));
    for (const auto& line : lineList)
        line->UpdateLine();
}

void MainLabyrinthMapFloor::OnTapEffect(int iconId)
{
    for (const auto& [id, icon] : icons)
        icon->DrawTapIconObject(id == iconId);
}

const MainLabyrinthMapIcon* MainLabyrinthMapFloor::Find(int iconId) const
{
    const auto found = icons.find(iconId);
    return found != icons.end() ? found->second.Get() : nullptr;
}

} // namespace game
