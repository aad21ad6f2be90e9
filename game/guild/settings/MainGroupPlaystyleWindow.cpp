/*
 * Carries a play style between the panel's controls and a PlayStyleParam, and turns its positions
 * into master row ids. SetPlayStyleParam and GetPlayStyleParam must mirror each other, or a stored
 * entry would come back changed.
 */
#include "game/guild/settings/MainGroupPlaystyleWindow.h"

#include "engine/controls/InputField.h"
#include "game/data/kinds/GroupPlaystyle.h"
#include "game/data/records/player/GuildData.h"
#include "game/social/common/PlayerText.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(MainGroupPlaystyleWindow)

namespace {

constexpr int LONGEST_GROUP_NAME = 16;

} // namespace

// Callers unpack the result by position, so the order time, mood, experience is fixed.
std::array<int, 3> PlayStyleParam::Ids() const
{
    return {GroupUtils::ParsePlaystyleId(GroupPlaystyle::ActiveTime, activeTime),
        GroupUtils::ParsePlaystyleId(GroupPlaystyle::Mood, mood),
        GroupUtils::ParsePlaystyleId(GroupPlaystyle::Experience, experience)};
}

void MainGroupPlaystyleWindow::SetPlayStyleParam(const PlayStyleParam& param)
{
    TakeOnlyWords(*groupNameInput, LONGEST_GROUP_NAME);
    Rewrite(*groupNameInput, param.groupName);
    activeTime->ChangeButtonFlag(param.activeTime, false);
    mood->ChangeButtonFlag(param.mood, false);
    experience->ChangeButtonFlag(param.experience, false);
    // Position 0 stands for automatic acceptance: true selects 0, and GetPlayStyleParam reads 0
    // back as true.
    application->ChangeButtonFlag(param.autoApplication ? 0 : 1, false);
}

PlayStyleParam MainGroupPlaystyleWindow::GetPlayStyleParam() const
{
    return {groupNameInput->GetText(), activeTime->GetTrueNum(), mood->GetTrueNum(), experience->GetTrueNum(),
        application->GetTrueNum() == 0};
}

} // namespace game
