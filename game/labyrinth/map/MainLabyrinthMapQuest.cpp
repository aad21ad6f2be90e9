/*
 * Runs the panel of a tapped quest or scenario place. Open copies the icon id, quest id and
 * missions, and the buttons work from these copies. isOpen tells a first opening from a change of
 * contents and makes a second Close harmless, while isLockTapClose keeps the panel open under the
 * quest's detail window. OnUpdate watches for a touch outside and closes the panel.
 */
#include "game/labyrinth/map/MainLabyrinthMapQuest.h"

#include "engine/input/Input.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenPoints.h"
#include "engine/ui/Text.h"
#include "game/assets/AtlasAccessor.h"
#include "game/core/rules/Waves.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/labyrinth/LabyrinthRestrictionData.h"
#include "game/data/records/labyrinth/LabyrinthTypeData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/labyrinth/Season.h"
#include "game/labyrinth/map/MainLabyrinthMap.h"
#include "game/labyrinth/map/MainLabyrinthMapFloor.h"
#include "game/labyrinth/map/MainLabyrinthMapQuestItem.h"
#include "game/quest/list/MainQuestDetailWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"

namespace game {

REGISTER(MainLabyrinthMapQuest)

void MainLabyrinthMapQuest::Init(MainLabyrinthMap& page)
{
    map = &page;
    // Both flags are reset on entry, as a detail window left open earlier could have kept the lock
    // set.
    isOpen = isLockTapClose = false;
    Hide(obj);
}

void MainLabyrinthMapQuest::Open(int labyrinthTypeBattleDataId, bool isScenario, std::array<bool, 3> missions)
{
    const auto& battle = Tables().GetTable<LabyrinthTypeBattleData>().At(labyrinthTypeBattleDataId);
    const QuestListData& quest = Tables().GetQuestListDataTable().At(battle.quest_id());
    // A tap on another place while the panel is open only plays the sound; the contents are
    // replaced below either way.
    if (std::exchange(isOpen, true))
        PlaySound(soundOpen);
    else
        UIWindowBase::Open();

    iconId = Labyrinth::Season().lastLabyrinthIconDataId;
    questId = battle.quest_id();
    this->missions = missions;
    battleObject->SetActive(!isScenario);
    scenarioObject->SetActive(isScenario);
    headerText->text = isScenario ? "" : quest.quest_name;
    if (isScenario)
        scenarioTitleText->text = quest.quest_name;
    else
        DrawBattle(quest, battle.restriction_id);
    item->DrawItem(*map->mainManager, battle);
}

void MainLabyrinthMapQuest::DrawBattle(const QuestListData& quest, int restrictionId)
{
    // The title here is the name of the battle's restriction; the quest's own name stands in the
    // header.
    questTitleText->text = Tables().GetTable<LabyrinthRestrictionData>().At(restrictionId).name;
    // There can be three mission objects at most, since missions.at throws beyond that.
    for (size_t i = 0; i < missionObjects.size(); ++i)
        missionObjects[i]->SetActive(missions.at(i));

    const std::vector<Utils::WaveSummary> waves = Utils::GetWaveElementAndBossArray(quest, false);
    AtlasAccessor& atlas = *map->mainManager->main->atlasAccessor;
    // With 5 images and 3 waves, the last two images are hidden. Waves beyond the number of images
    // are not drawn.
    for (size_t i = 0; i < waveElementImages.size(); ++i) {
        SetActive(waveElementImages[i], i < waves.size());
        if (i < waves.size())
            waveElementImages[i]->sprite = atlas.GetAtlasElement(waves[i].element, waves[i].isBoss);
    }
}

void MainLabyrinthMapQuest::Close()
{
    // Without this check, closing a closed panel would take the tap mark off whichever icon has
    // it.
    if (!std::exchange(isOpen, false))
        return;
    // 0 serves as the id of no icon, so the mark goes from all of them.
    map->floor->OnTapEffect(0);
    UIWindowBase::Close({}, false);
}

void MainLabyrinthMapQuest::OnClickClose()
{
    PlaySound(soundClose);
    Close();
}

// Places without a quest can be tapped beside the open panel, which goes on showing its own.
void MainLabyrinthMapQuest::OnClickQuestButton()
{
    // The party window sends the season's last icon with the quest start, so it has to be this
    // panel's icon again.
    Labyrinth::Season().lastLabyrinthIconDataId = iconId;
    map->OnClickQuestBanner(questId, true);
}

void MainLabyrinthMapQuest::OnClickQuestDetailButton()
{
    // Locked before the detail opens and unlocked by its callback, so a touch meant for the detail
    // doesn't close this panel beneath it.
    isLockTapClose = true;
    MainManager& manager = *map->mainManager;
    manager.mainShare->Get<MainQuestDetailWindow>()->Open(questId,
        Tables().GetQuestListDataTable().At(questId).battle_id, missions, manager,
        Guard(this, [this] { isLockTapClose = false; }));
}

void MainLabyrinthMapQuest::OnUpdate()
{
    // The objects under the finger are looked up only on a fresh touch with the panel open and
    // unlocked.
    if (isOpen && !isLockTapClose && Input::WentDown() && IsOutside(Input::Position()))
        OnClickClose();
}

bool MainLabyrinthMapQuest::IsOutside(Vec2 screenPoint) const
{
    // A button or touch area anywhere counts as inside, so a tap on another control leaves the
    // panel open. The frame is known by its name alone, which no object outside the panel should
    // share. A point with nothing under it is outside.
    return std::ranges::none_of(ObjectsAt(screenPoint), [this](const Object* hit) {
        return hit->name == frame->name || hit->Find<ButtonEx>() || hit->Find<TouchArea>();
    });
}

} // namespace game
