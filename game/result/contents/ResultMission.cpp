/*
 * Shows the earlier clears at once in SetParam, then lights the new ones in CoStaging and lets
 * CoStamp finish. The missions, their texts and their stars share one index.
 */
#include "game/result/contents/ResultMission.h"

#include "engine/ui/Text.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestMissionData.h"
#include "game/sound/SoundManager.h"

namespace game {
namespace {

constexpr auto STAMP = "CompStamp";
constexpr float TIME_STAMP_SE = 0.4f; // when it meets the paper

} // namespace

REGISTER(ResultMission)

void ResultMission::SetParam(std::span<const ResultMissionParam> mission)
{
    NoteParam();
    missions.assign(mission.begin(), mission.end());
    // One entry per text line: a surplus is cut and gaps get default entries, so the index fits
    // both lists.
    missions.resize(textMissions.size());
    for (size_t index = 0; index < missions.size(); ++index) {
        const QuestMissionData* row = Tables().GetQuestMissionDataTable().Find(missions[index].missionId);
        textMissions[index]->text = row ? row->text : "";
        SetActive(animMission.at(index), missions[index].flagBeforeMisson);
    }
    Hide(animComp);
}

Task ResultMission::CoStaging()
{
    const bool wasComplete = std::ranges::all_of(missions, &ResultMissionParam::flagBeforeMisson);
    if (wasComplete) {
        Show(animComp);
        // Starts at the end of the animation, as this stamp has already landed.
        animComp->Play(STAMP, 1, 0, 1);
    }
    co_await CoDelay();
    bool hasChimedSinceTap = false;
    for (size_t index = 0; index < missions.size(); ++index) {
        if (missions[index].flagBeforeMisson || !missions[index].flagMisson)
            continue;
        Show(animMission[index]);
        animMission[index]->Play("Light@Flash");
        // The exchange gives the old value and stores whether the staging is skipped. Without a
        // tap each star chimes; if the tap comes after the second of four, the third still chimes
        // and the fourth is silent.
        if (!std::exchange(hasChimedSinceTap, IsSkipped()))
            PlaySound("ShineCrystal");
        co_await CoDelay();
    }
    if (!wasComplete && std::ranges::all_of(missions, &ResultMissionParam::flagMisson))
        co_await CoStamp();
}

Task ResultMission::CoStamp()
{
    Show(animComp);
    animComp->Play(STAMP);
    co_await CoWaitFor(animComp, TIME_STAMP_SE);
    if (!IsSkipped())
        PlaySound("SE_915");
    co_await CoWaitFor(animComp);
    animComp->Seek(1);
    co_await CoDelay();
}

} // namespace game
