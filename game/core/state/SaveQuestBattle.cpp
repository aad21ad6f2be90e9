/*
 * Resets the battle record in part or as a whole, and reaches its numbered counts by index. The
 * counts are separate fields in the file, so tables of member pointers turn a grade or kind into
 * the right one. Clear changes memory only, and its caller has to save.
 */
#include "game/core/state/SaveQuestBattle.h"

#include "engine/base/Clock.h"
#include "game/core/state/Share.h"

namespace game {
namespace {

using Record = SaveQuestBattle;
// The position in the table is the grade, so the order matters.
constexpr std::array TREASURE_COUNTS{&Record::treasure0Count, &Record::treasure1Count, &Record::treasure2Count};
constexpr std::array CHEER_COUNTS{
    &Record::cheer0Count, &Record::cheer1Count, &Record::cheer2Count, &Record::cheer3Count};

bool IsIndex(int index, const auto& list)
{
    return index >= 0 && index < std::ssize(list);
}

} // namespace

void SaveQuestBattle::Clear()
{
    // Copied, not moved: that leaves the fighters where they are.
    const SaveQuestBattle cleared{.unionSessionId = -1,
        .loadingTimeDefault = loadingTimeDefault,
        .loadingTimeUnion = loadingTimeUnion,
        .loadingTimeRaid = loadingTimeRaid};
    *this = cleared;
    // These four are cleared in place, after the plain fields have been assigned.
    unitCharaArray.Clear();
    monsterCharaArray.Clear();
    raid.Clear();
    labyrinth.Clear();
}

void SaveQuestBattle::NotifyCountClear()
{
    summonCount = 0;
    tandemCount = 0;
    dieCount = 0;
    Share::Get().FileSaveQB();
}

void SaveQuestBattle::ResumeClearSave()
{
    // Only the flags and the state change. Counts, fighters and the rest of the battle stay in the
    // record and are written with it.
    state = State::FINISH;
    waveFinish = true;
    resumeReq = false;
    isBattleContinue = false;
    initOnce = false;
    Share::Get().FileSaveQB();
}

int SaveQuestBattle::GetTreasureCount(int grade) const
{
    return IsIndex(grade, TREASURE_COUNTS) ? this->*TREASURE_COUNTS[grade] : 0;
}

int SaveQuestBattle::GetCheerCount(int kind) const
{
    return IsIndex(kind, CHEER_COUNTS) ? this->*CHEER_COUNTS[kind] : 0;
}

void SaveQuestBattle::SetCheerCount(int kind, int count)
{
    if (IsIndex(kind, CHEER_COUNTS))
        this->*CHEER_COUNTS[kind] = count;
}

void SaveQuestBattle::SetTime(float startTime)
{
    float elapsed = static_cast<float>(Clock::RealTime()) - startTime;
    // The newest loading weighs half and older ones fade. With an average of 4 seconds, a loading
    // of 6 gives 5, and one of 3 after that gives 4. From the initial 0, a first loading of 6
    // gives 3.
    auto takeInto = [=](float& average) { average = (elapsed + average) * 0.5f; };
    switch (questType) {
    case QuestType::Union: return takeInto(loadingTimeUnion);
    case QuestType::Raid: return takeInto(loadingTimeRaid);
    default: return takeInto(loadingTimeDefault);
    }
}

} // namespace game
