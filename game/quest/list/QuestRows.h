// Which rows a list of quests has, and in which order. A row that the tables lack raises.
#pragma once

#include "game/core/rules/Waves.h"
#include "game/model/union/UnionSchedule.h"
#include "game/quest/data/MainQuestData.h"

namespace game {

struct QuestMissionData;

struct QuestRow {
    using WaveParam = Utils::WaveSummary;

    // Without progress it is locked.
    static QuestRow Of(const QuestListData& master, bool isHard, const MainQuestData::Quest* progress);
    // Not always the most frequent element: one that comes later in the enumeration wins only from an earlier slot.
    static WaveParam GetWaveParam(const QuestWaveData& wave);

    int QuestId() const;
    std::array<bool, 3> Missions() const { return server ? server->mission : std::array<bool, 3>{}; } // achieved
    int TryLimit() const; // a day; 0 or less for none
    std::optional<int> TriesLeft() const; // today; nothing without a limit or progress

    const QuestListData* questMaster = nullptr;
    const QuestBattleData* battleMaster = nullptr; // these three are empty for a story
    std::array<const QuestMissionData*, 3> missionMaster{};
    std::vector<WaveParam> listWaveParam;
    std::optional<MainQuestData::Quest> server;
    UnionBattle::UnionReceiveScheduleInfo scheduleInfo; // of a union quest that is on
    bool isLock = false, isHard = false;
};

struct QuestRows {
    using Schedules = std::span<const UnionBattle::UnionReceiveScheduleInfo>;

    // These have the latest quest first.
    static QuestRows OfChapter(const MainQuestData& progress, int chapter);
    static QuestRows OfCharacter(const MainQuestData& progress, int charaId); // with the next one, locked
    static QuestRows OfEvent(const MainQuestData& progress, const EventListData& event);
    // All in `normal`: the weekly quests, the unions, the other open ones, the other locked ones.
    static QuestRows OfMaterial(const MainQuestData& progress, int materialId, Schedules schedules);

    std::vector<QuestRow> normal, hard;
};

} // namespace game
