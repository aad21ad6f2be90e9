/*
 * Puts the expedition places on their markers and remembers them for lookup.
 * MainExpeditionMap::Init joins each marker with a table row and a server entry, keeps the result
 * as a MainExpeditionParam and passes it to the marker, whose tap hands it to the page. Each Init
 * discards the places of the one before.
 */
#include "game/events/expedition/MainExpeditionMap.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/utils/HasTable.h"
#include "game/data/master/CSVAccessor.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MainExpeditionStageObject)
REGISTER(MainExpeditionMap)

PictureAddress StagePictureOf(int stageId)
{
    // Stage 7 becomes 0007, used as both the last part of the path and the picture's name.
    const std::string name = fmt::format("{:04}", stageId);
    return PictureAddress::In("image/expedition_detail/" + name, name);
}

void MainExpeditionStageObject::Init(const MainExpeditionParam& place, Callback<> onTap)
{
    const bool isLocked = place.status == MainExpeditionParam::LOCKED;
    onClick = std::move(onTap);
    button->SetInteravtable(!isLocked);
    // Stage 1 uses the first sprite. A stage outside the list keeps the sprite it has.
    if (place.master.stage_id >= 1 && place.master.stage_id <= std::ssize(buttonSprite))
        picture->sprite = buttonSprite[place.master.stage_id - 1];
    picture->color = isLocked ? colorLocked : Color{1, 1, 1, 1};

    titleText->text = place.master.stage_title;
    timeRequiredText->text = fmt::format("{}時間", place.Hours());
    achievementText->text = fmt::format("{}%", place.achievementRate);
    SetActive(questionObj, isLocked);
    SetActive(stageInfoObj, !isLocked);
    SetActive(newObj, place.status == MainExpeditionParam::NEW);
    SetActive(nextObj, !isLocked && !place.IsExplored());
    // The percentage and the mark for 100 exclude each other.
    SetActive(achievementText, !place.IsExplored());
    SetActive(achievementNum100Obj, place.IsExplored());
}

void MainExpeditionMap::Init(
    const SharedList<ReceiveExploreList::ExploreListParam>& entries, Callback<const MainExpeditionParam&> onClickStage)
{
    expeditionParam.clear();
    // Without the table no row is looked up, and all the markers end up hidden.
    const bool hasTable = Utils::HasTable<ExpeditionStageData>("探索データがない");
    for (size_t index = 0; index < expeditionStageObject.size(); ++index) {
        // The marker's position decides everything: marker 0 takes row id 1 and the server's entry
        // 0. The server's list must therefore be in id order, as no id is compared here.
        const auto id = static_cast<int>(index) + 1;
        const ExpeditionStageData* master = hasTable ? Tables().GetExpeditionStageDataTable().Find(id) : nullptr;
        const bool exists = master && index < entries.size();
        SetActive(expeditionStageObject[index], exists);
        if (!exists)
            continue;
        const auto& entry = *entries[index];
        // Holds a copy of the row, so it does not depend on the table staying loaded.
        const MainExpeditionParam place{*master, entry.achievementRate, entry.status, entry.remainingNum};
        expeditionParam.push_back(place);
        // Captured by value, since the list grows during this loop and is cleared by the next
        // Init.
        expeditionStageObject[index]->Init(place, [onClickStage, place] { onClickStage(place); });
    }
}

const MainExpeditionParam* MainExpeditionMap::Find(int stageId) const
{
    const auto found =
        std::ranges::find(expeditionParam, stageId, [](const auto& place) { return place.master.stage_id; });
    // The pointer leads into the list and holds only until the next Init. Null means that no shown
    // place has this stage id.
    return found == expeditionParam.end() ? nullptr : &*found;
}

} // namespace game
