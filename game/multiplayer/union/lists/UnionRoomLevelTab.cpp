/*
 * Keeps a set of difficulties in step with its switches, the bosses in question and the player's
 * rank. A change of bosses recomputes the locks and drops locked difficulties from the choice.
 * `Choose` is where the choice is stored, both here and in the shared settings, and the switches
 * are redrawn from it. Invited mode changes the local set alone, so the stored choice survives it.
 */
#include "game/multiplayer/union/lists/UnionRoomLevelTab.h"

#include "engine/controls/Toggle.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/sound/SoundManager.h"

namespace game {
namespace {

using namespace UnionBattle;

// Empty if the player may choose it.
std::string LockOf(const std::vector<int>& bosses, int difficulty)
{
    // One quest within reach is enough, so the lowest rank counts. If the bosses' quests of this
    // difficulty need ranks 30 and 20, rank 25 passes and rank 15 is told RANK20.
    std::optional<int> lowestRank;
    for (const QuestListData& quest : Tables().GetQuestListDataTable()) {
        if (quest.coop_diff == difficulty && std::ranges::count(bosses, quest.union_id) > 0)
            lowestRank = std::min(lowestRank.value_or(quest.need_rank), quest.need_rank);
    }
    // None of the bosses has a quest of this difficulty, which no rank can change, so the text
    // names no rank.
    if (!lowestRank)
        return "該当の神獣では\n選択できません";
    return Share::Get().param.userInfo.Rank() < *lowestRank ? fmt::format("開放条件\n RANK{}以上", *lowestRank) : "";
}

void Lock(Toggle& tab, bool isLocked, std::string reason)
{
    tab.SetInteractable(!isLocked);
    tab.At("Lock").SetActive(isLocked);
    // Label and reason take turns. A lock without a reason, as in invited mode, keeps the label
    // visible.
    tab.At("Label").SetActive(reason.empty());
    tab.At<Text>("Reason").text = std::move(reason);
}

} // namespace

REGISTER(UnionRoomLevelTab)

void UnionRoomLevelTab::Init(const std::vector<int>& unionIds)
{
    // With an empty list `ChangeBoss` returns at once, and these two values are what remains.
    bosses.clear();
    bit = ALL_DIFFICULTIES;
    ChangeBoss(unionIds);
}

void UnionRoomLevelTab::ChangeBoss(const std::vector<int>& unionIds)
{
    if (unionIds.empty())
        return;
    bosses = unionIds;
    CheckButton();
}

void UnionRoomLevelTab::ChangeInvitedMode(bool isInvited)
{
    // Leaving invited mode recomputes the locks and takes the choice back from the shared
    // settings.
    if (!isInvited)
        return CheckButton();
    for (const Ref<Toggle>& tab : tabs)
        Lock(*tab, true, "");
    // Set directly, not through `Choose`, which would overwrite the player's stored choice with
    // all difficulties.
    bit = ALL_DIFFICULTIES;
}

void UnionRoomLevelTab::SetDifficulty(Difficulty difficulty)
{
    const auto index = static_cast<size_t>(difficulty);
    // A locked difficulty leaves nothing chosen, and a value beyond the switches changes nothing.
    // The result replaces the stored choice.
    if (index < tabs.size())
        Choose(ToInt(BitDifficulty::NONE) | (tabs[index]->IsInteractable() ? ToInt(ToBit(difficulty)) : 0));
}

void UnionRoomLevelTab::CheckButton()
{
    int unlocked = 0;
    for (int difficulty = 0; difficulty < std::ssize(tabs); ++difficulty) {
        const std::string reason = LockOf(bosses, difficulty);
        Lock(*tabs[difficulty], !reason.empty(), reason);
        if (reason.empty())
            unlocked |= ToInt(ToBit(static_cast<Difficulty>(difficulty)));
    }
    // Keeps what is both stored and unlocked. If NORMAL and HARD are stored and HARD is locked,
    // NORMAL remains, and `Choose` stores it, so HARD does not return by itself once it is
    // unlocked.
    Choose(ToInt(Share::Get().param.unionRoom.bit) & unlocked);
}

void UnionRoomLevelTab::Choose(int bits)
{
    Share::Get().param.unionRoom.bit = bit = static_cast<BitDifficulty>(bits);
    // The switches are set without notice, so drawing the choice does not count as a click and
    // flip it again.
    for (int difficulty = 0; const Ref<Toggle>& tab : tabs)
        tab->SetOn(Has(static_cast<Difficulty>(difficulty++)), Notify::No);
}

void UnionRoomLevelTab::OnClickTab(Difficulty difficulty)
{
    PlaySound("Swipe");
    // Flips the one difficulty and leaves the others. Listeners are told afterwards, so they read
    // the new choice.
    Choose(ToInt(bit) ^ ToInt(ToBit(difficulty)));
    onChanged();
}

} // namespace game
